import { Once } from '../../framework/once'
import { Refusal } from '../../model/refusal'

/** Fetches what a screen cannot do without, once at a time, however often it is asked. */
export class Loader extends Once {
  /** Why the server does not give what was asked for last: asking again would not help. */
  refusal?: Refusal

  override run(request: () => Promise<unknown>): Promise<void> {
    return super.run(async () => {
      const found = await request()
      this.refusal = found instanceof Refusal ? found : undefined
    })
  }
}
