/** The server's answer in place of a record that it does not give. */
export class Refusal {
  constructor(readonly message: string) {}
}
