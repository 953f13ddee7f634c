/** The device's clock, in milliseconds since 1970. A test may set another. */
export const clock = { now: (): number => Date.now() }
