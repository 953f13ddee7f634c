/** The server's answer in place of a record that it does not give. */
export class Refusal {
  constructor(readonly message: string) {}
}

type Found<P> = { readonly [K in keyof P]: Exclude<P[K], Refusal | undefined> }

/** All of the parts, or what came in place of the first that is missing. */
export function whole<P extends object>(parts: P): Found<P> | Refusal | undefined {
  const missing = Object.values(parts).filter((part) => part === undefined || part instanceof Refusal)
  return missing.length === 0 ? (parts as Found<P>) : (missing[0] as Refusal | undefined)
}
