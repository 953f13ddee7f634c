import { type Field, type RecordOf, record, text } from './record'

/** What stands behind the first "：", or all of it. */
const behindColon: Field<string> = (json, key) => {
  const line = text(json, key)
  return line.slice(line.indexOf('：') + 1)
}

/** The company's plan and the day it ends. */
export const Company = record({ total: behindColon, endtime: text })
export type Company = RecordOf<typeof Company>
