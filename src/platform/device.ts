/** Whether the app runs on an iPhone or iPad. */
export const isIos = () => /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent ?? '')
