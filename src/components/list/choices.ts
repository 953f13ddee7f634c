import type { Context } from '../../framework/component'
import type { JsonMap } from '../../model/record'
import { Refusal } from '../../model/refusal'
import { Loader } from '../waiting_panel/loader'

/** Each has "label" and "value" and, in a tree, "children". */
export type ChoiceList = readonly JsonMap[]
/** Nothing when nothing came. */
export type GetChoices = (context: Context) => Promise<ChoiceList | Refusal | undefined>

/** Something to choose from that the server knows. What stayed away can be asked for again. */
export class Choices extends Loader {
  list?: ChoiceList

  constructor(private readonly get: GetChoices) {
    super()
  }

  async load(context: Context): Promise<void> {
    if (this.list) return
    await this.run(async () => {
      const found = await this.get(context)
      if (!(found instanceof Refusal)) this.list = found
      return found
    })
  }
}
