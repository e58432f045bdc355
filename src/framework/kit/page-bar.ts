import { set } from '#set'
import { Button } from './button'
import { Component, watch } from './component'
import { Label } from './label'
import { call, type Handler } from './settings'
import { turn } from './turn'

/** "2/5" between a button back and one on. */
export class PageBar extends Component {
  declare skin: string
  /** The room for the text between the buttons. */
  declare interval: number
  declare size: number
  #page = 1
  #total = 1
  #turned?: Handler
  declare private prev: Button
  declare private next: Button
  declare private text: Label

  override createChildren() {
    this.prev = this.ac(new Button())
    this.next = this.ac(new Button())
    this.text = this.ac(set(new Label(), { align: 'center' }))
  }
  override initialize() {
    this.prev.setClickHandler(() => this.turn(-1))
    this.next.setClickHandler(() => this.turn(1))
    this.changed()
  }
  private turn(way: number) {
    turn(this, () => {
      this.curPage += way
    })
  }
  setChangePageCallBack<T>(run: (value: T) => unknown, value?: T) {
    this.#turned = () => run(value as T)
  }
  get curPage() {
    return this.#page
  }
  set curPage(page: number) {
    if (page < 1 || page > this.#total) return
    this.#page = page
    this.changed()
    call(this.#turned)
  }
  get totalPage() {
    return this.#total
  }
  set totalPage(total: number) {
    if (total < 1) return
    this.#total = total
    this.curPage = Math.min(this.#page, total)
  }
  override refresh() {
    const { prev, next, text, skin, interval, size } = this
    set(prev, { skin: skin && `${skin}$prevBtn`, disabled: this.#page === 1 })
    set(next, { skin: skin && `${skin}$nextBtn`, disabled: this.#page === this.#total, x: prev.width + interval })
    const height = prev.height || 15
    set(text, { text: `${this.#page}/${this.#total}`, size, x: prev.width, width: interval || 50, height })
  }
}
watch(PageBar, { skin: '', interval: 0, size: 12 })
