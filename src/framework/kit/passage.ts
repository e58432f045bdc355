import { set } from '#set'
import { watch } from './component'
import { Label } from './label'
import { BAR, Panel } from './scroll'

/** A text that scrolls where it is longer than its place. */
export class Passage extends Panel {
  declare text: string
  /** Less than the usual size of texts. */
  declare size: number
  declare private written: Label
  override createChildren() {
    super.createChildren()
    this.written = this.ac(set(new Label(), { isHtml: true, wordWrap: true }))
  }
  /** Windows ask as soon as they have written it. */
  override get tall() {
    this.commitMeasure()
    return super.tall
  }
  override refresh() {
    const { written, text, size, width } = this
    if (written.text !== text) this.vScrollBar.value = 0
    set(written, { text, size, width: width - 2 * BAR })
    written.height = written.textHeight
    super.refresh()
  }
}
watch(Passage, { text: '', size: 0 })
