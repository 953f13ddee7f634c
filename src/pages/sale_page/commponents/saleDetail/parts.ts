import { listQuery } from '../../../../model/paged'

/** Asks for what belongs to an order. */
export const partsOf = ({ id }: { readonly id: unknown }) => ({ ...listQuery(), orderID: id })

/** Asks for what has to be bought for it. */
export const demandsOf = ({ id }: { readonly id: unknown }) => ({ ...listQuery(), objectID: id })
