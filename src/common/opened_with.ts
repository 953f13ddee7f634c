import type { Arguments } from '../framework/navigator'
import { isMap, type JsonMap } from '../model/record'

/** What a screen may be opened with, each part 0 or empty where the opener gave none. */
export interface OpenedWith {
  /** Openers give a number or its text. */
  readonly id: number
  readonly name: string
  readonly detail: JsonMap
}

export function readArguments({ id, name, detail }: Arguments): OpenedWith {
  const number = Number(id ?? 0)
  return {
    id: Number.isSafeInteger(number) && number > 0 ? number : 0,
    name: String(name ?? ''),
    detail: isMap(detail) ? detail : {},
  }
}
