import { component } from '../../../framework/component'

export const initState = () => ({})

export type HomeState = Readonly<ReturnType<typeof initState>>

/** The tab "工作台". */
export const HomeComponent = component<HomeState>({ buildView: () => null })
