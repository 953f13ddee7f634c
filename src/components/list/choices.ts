import type { Context } from '../../framework/component'
import type { JsonMap } from '../../model/record'
import { Loader } from '../waiting_panel/loader'

/** Each has "label" and "value" and, in a tree, "children". */
export type ChoiceList = readonly JsonMap[]
/** Nothing when nothing came. */
export type GetChoices = (context: Context) => Promise<ChoiceList | undefined>

/** Something to choose from that the server knows. What stayed away can be asked for again. */
export class Choices extends Loader {
  list?: ChoiceList

  constructor(private readonly get: GetChoices) {
    super()
  }

  async load(context: Context): Promise<void> {
    if (!this.list) await this.run(async () => (this.list = await this.get(context)))
  }
}
