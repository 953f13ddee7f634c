const env = import.meta.env ?? {}

/** Fixed when the app is built; the defaults suit the stand-in server. */
export const settings = {
  /** Address of the server's operations; ends in "api/". */
  apiBase: env.VITE_API_BASE ?? '/api/',
  versionBase: env.VITE_VERSION_BASE ?? '/version/',
  /** Shared with the server for signing requests; never sent. */
  appKey: env.VITE_APP_KEY ?? 'abcdefgh',
  buildNumber: env.VITE_BUILD_NUMBER ?? '1',
  /** The map service: its web interface with the key for it, the pictures of its map, and whom to name as their source. */
  mapBase: env.VITE_MAP_BASE ?? '/map/',
  mapKey: env.VITE_MAP_KEY ?? '',
  mapTiles: env.VITE_MAP_TILES ?? '/map/tiles/{z}/{x}/{y}.svg',
  mapCredit: env.VITE_MAP_CREDIT ?? '示例地图',
  /** Stands in for a place that the map service does not know: latitude, longitude and city. */
  mapDefault: env.VITE_MAP_DEFAULT ?? '30.2741,120.1551,杭州市',
  /** Pictures of the home board for a company without its own. */
  banners: (env.VITE_BANNERS ?? '/files/banner/1.svg,/files/banner/2.svg,/files/banner/3.svg').split(','),
  /** Web pages that the app shows. */
  privacyUrl: env.VITE_PRIVACY_URL ?? '/privacy_policy.html',
  aboutUrl: env.VITE_ABOUT_URL ?? '/single/app_about.html',
}
