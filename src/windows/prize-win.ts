import { TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page, panel } from '#framework/live'
import type { Cell, Label } from '#kit'
import type { Renderer } from '#layout'
import { countdown } from '#play/countdown'
import { DB } from '#state/db'
import { prizePageUI, prizeWinUI } from './prize-win.layout'

export { GiftLine, GoodCard, NamedPack, SetLine, TaskLine } from './prize-win.layout'

/** As events tell how long they last. */
export const drawTimeLeft = (label: Label, end = 0) =>
  countdown(label, end, (left) => `剩余时间：${TimeUtils.format4(left)}`, end ? '剩余时间：已结束' : '')

interface Told<C extends Cell, Param> {
  title: string
  /** How high the list is. */
  h?: number
  lines: (param: Param) => readonly C['dataSource'][]
  /** What the server should be asked when the window opens. */
  asks?: (param: Param) => void
  /** Above the list: the server second at which the event ends, or a few words. */
  end?: () => number | undefined
  note?: (param: Param) => string
  /** What is spent here: the player sees how much of it he has. */
  coin?: () => number
}
type Frame = InstanceType<ReturnType<typeof prizeWinUI<Cell>>>
const drawPrizes = <C extends Cell, Param>(ui: unknown, { lines, end, note, coin }: Omit<Told<C, Param>, 'title'>, param: Param) => {
  const { list, timeBox, timeLb, coinBox, iconImg, numLb } = ui as Frame
  if (end) drawTimeLeft(timeLb, end())
  else timeLb.text = note?.(param) ?? ''
  const item = coin?.()
  coinBox.visible = !!item
  iconImg.skin = ImgUrlUtil.getMiddleItemById(item)
  numLb.text = item ? String(DB.ins.bagDB.getItemNumById(item)) : ''
  timeBox.visible = !!timeLb.text
  list.dataSource = lines(param)
}
/** The window of what an event has to give, line by line: its packs (`GiftLine`), tasks (`TaskLine`) or goods (`GoodCard`). */
export const prizeWin = <C extends Cell, Param = void>(Line: Renderer<C>, told: Told<C, Param>) =>
  class PrizeWin extends panel(prizeWinUI(told.title, Line, told.h, told.note ? 2 : 1))<Param> {
    override currencyDisplayId = -1 // that of the screen below
    override onOpen(param: Param) {
      super.onOpen(param)
      told.asks?.(param)
    }
    override draw() {
      drawPrizes(this.ui, told, this.param)
    }
  }
/** The same as a page of a tabbed window. With a title it shows what it is about. */
export const prizePage = <C extends Cell>(Line: Renderer<C>, told: Omit<Told<C, void>, 'title' | 'asks'> & { title?: string }) =>
  class PrizePage extends page(prizePageUI(Line, told.title)) {
    override draw() {
      drawPrizes(this.ui, told, undefined)
    }
  }
