import { component } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'

export const initState = (_args: Arguments) => ({})

export type OfficeState = Readonly<ReturnType<typeof initState>>

/** The tab "待办". */
export const OfficeComponent = component<OfficeState>({ buildView: () => null })
