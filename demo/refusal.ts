/** Ends an operation: the user is shown the message. */
export class Refusal extends Error {}
