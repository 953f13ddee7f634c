import { component } from '../../../framework/component'

export const initState = () => ({})

export type AnalyseState = Readonly<ReturnType<typeof initState>>

/** The tab "数据". */
export const AnalyseComponent = component<AnalyseState>({ buildView: () => null })
