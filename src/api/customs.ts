import type { Context } from '../framework/component'
import { maps } from '../model/record'
import { read } from './operation'
import { dataListIfAny } from './result'

const customs = read('v1/system/custom/getCustoms', dataListIfAny(maps))

/** Descriptions of the form fields that the company has added to a module; nothing when no answer tells them. */
export const customsOf = (module: string) => (context: Context) => customs(context, { module, property: 'show' })
