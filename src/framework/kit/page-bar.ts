import { App } from '#base'
import { set } from '#set'
import { Button } from './button'
import { Component, watch } from './component'
import { Label } from './label'
import { call, type Handler } from './settings'
import { turn } from './turn'

/** Turns pages with two buttons, wherever they are, and says on which page the player is. */
export class PageBarControl {
  changePageCallBack?: Handler
  private page = 1
  private total = 1
  constructor(
    private readonly prev: Button,
    private readonly next: Button,
    private readonly label?: Label,
  ) {
    for (const button of [prev, next]) button.ansTime = 0 // who leafs through taps fast
    prev.setClickHandler(() => this.turn(-1))
    next.setClickHandler(() => this.turn(1))
    this.changed()
  }
  private turn(way: number) {
    turn(this, () => {
      this.curPage += way
    })
  }
  get curPage() {
    return this.page
  }
  set curPage(page: number) {
    if (page < 1 || page > this.total) return
    this.page = page
    this.changed()
    call(this.changePageCallBack)
  }
  get totalPage() {
    return this.total
  }
  set totalPage(total: number) {
    if (total < 1) return
    this.total = total
    this.curPage = Math.min(this.page, total)
  }
  private changed() {
    App.render.callLater(this.draw, this)
  }
  private draw() {
    this.prev.disabled = this.page === 1
    this.next.disabled = this.page === this.total
    if (this.label) this.label.text = `${this.page}/${this.total}`
  }
  destroy() {
    App.render.removeLater(this.draw, this)
    for (const button of [this.prev, this.next]) button.setClickHandler(() => {})
    this.changePageCallBack = undefined
  }
}

/** "2/5" between a button back and one on. */
export class PageBar extends Component {
  declare skin: string
  /** The room for the text between the buttons. */
  declare interval: number
  declare size: number
  declare private prev: Button
  declare private next: Button
  declare private text: Label
  declare private pages: PageBarControl

  override createChildren() {
    this.prev = this.ac(new Button())
    this.next = this.ac(new Button())
    this.text = this.ac(set(new Label(), { align: 'center' }))
    this.pages = new PageBarControl(this.prev, this.next, this.text)
  }
  setChangePageCallBack<T>(run: (value: T) => unknown, value?: T) {
    this.pages.changePageCallBack = () => run(value as T)
  }
  get curPage() {
    return this.pages.curPage
  }
  set curPage(page: number) {
    this.pages.curPage = page
  }
  get totalPage() {
    return this.pages.totalPage
  }
  set totalPage(total: number) {
    this.pages.totalPage = total
  }
  override refresh() {
    const { prev, next, text, skin, interval, size } = this
    prev.skin = skin && `${skin}$prevBtn`
    set(next, { skin: skin && `${skin}$nextBtn`, x: prev.width + interval })
    set(text, { size, x: prev.width, width: interval || 50, height: prev.height || 15 })
  }
}
watch(PageBar, { skin: '', interval: 0, size: 12 })
