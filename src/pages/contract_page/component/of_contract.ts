import { listQuery } from '../../../model/paged'

/** Asks for what belongs to the contract that a screen was opened with. */
export const ofContract = ({ id }: { readonly id: unknown }) => ({ contract: id, ...listQuery() })
