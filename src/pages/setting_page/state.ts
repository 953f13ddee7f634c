export const initState = () => ({
  /** The app looks for a newer version, or offers the one that it has found. */
  isBusy: false,
})

export type SettingState = Readonly<ReturnType<typeof initState>>
