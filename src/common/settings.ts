const env = import.meta.env ?? {}

/** Fixed when the app is built; the defaults suit the stand-in server. */
export const settings = {
  /** Address of the server's operations; ends in "api/". */
  apiBase: env.VITE_API_BASE ?? '/api/',
  versionBase: env.VITE_VERSION_BASE ?? '/version/',
  /** Shared with the server for signing requests; never sent. */
  appKey: env.VITE_APP_KEY ?? 'abcdefgh',
  buildNumber: env.VITE_BUILD_NUMBER ?? '1',
  /** Web pages that the app shows. */
  privacyUrl: env.VITE_PRIVACY_URL ?? '/privacy_policy.html',
  aboutUrl: env.VITE_ABOUT_URL ?? '/single/app_about.html',
}
