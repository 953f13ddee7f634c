import type { Context } from '../framework/component'
import { maps } from '../model/record'
import { read } from './operation'
import { perhapsList } from './result'

const customs = read('v1/system/custom/getCustoms', perhapsList(maps))

/** Descriptions of the form fields that the company has added to a module; nothing when no list came. */
export const customsOf = (module: string) => (context: Context) => customs(context, { module, property: 'show' })
