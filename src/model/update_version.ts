import { number, type RecordOf, record, text } from './record'

/** A newer version of the app. */
export const UpdateVersion = record({
  appStoreUrl: text,
  apkUrl: text,
  versionName: text,
  content: text,
  /** 1 or more: the user cannot decline. */
  isForce: number,
})
export type UpdateVersion = RecordOf<typeof UpdateVersion>
