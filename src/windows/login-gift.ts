import { StringUtils, TimeUtils } from '#base'
import type { Air } from '#cells/air.layout'
import { fill, float } from '#cells/feast'
import { DAYS } from '#cells/feast.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import type { Skin } from '#framework/pictures'
import { MvcConst } from '#mvc'
import { countdown } from '#play/countdown'
import { tellItem } from '#play/rewards'
import { type Row, setButton } from '#play/rows'
import { DB } from '#state/db'
import { getItemNew, type Item } from '#state/items'
import { drawLoginDay, type loginGiftUI } from './login-gift.layout'

/** One of the two lines of a login gift: seven days, of which the first ones have been reached. */
export interface LoginLine {
  bg: Skin
  heading: Skin
  days: () => (Row & { cost?: Item })[]
  red: () => boolean
  /** It has something to take, though its dot may be out. */
  ready?: () => boolean
  /** Beneath the prize: a few words, or the server second at which the line ends. */
  note: () => string | number
  /** The player has turned to it. */
  seen?: () => void
  /** Sells the other line as well. */
  more?: () => Row | undefined
}
const SECOND = 1

/** The window of a login gift. It opens with the line to begin with; else with the one that has something to take. */
export const loginGift = (layout: ReturnType<typeof loginGiftUI>, lines: readonly [LoginLine, LoginLine], air: Air, guide = '') =>
  class LoginGift extends panel(layout)<number | undefined> {
    override layer = MvcConst.TIP_LAYER
    override isClickBlank = true
    private line = 0
    /** The day that the player has chosen. Until then it is the next that brings something. */
    private day?: number
    /** The day that he has asked for. Once he has it, the next one follows; a refusal leaves him where he is. */
    private asked?: number

    override init() {
      super.init()
      const { ui } = this
      fill(ui.airBox, air)
      float(ui.grandImg)
      ui.bottomBox.guide = guide
      ui.bottomBox.setClickHandler(() => this.close())
      ui.tabBtn.initItems()
      ui.tabBtn.selectHandler = (line: number) => this.turnTo(line)
      for (const day of DAYS)
        ui[`day${day}`].setClickHandler(() => {
          this.day = day - 1
        })
    }
    override onOpen(line?: number) {
      const wanted = DB.ins.showActivity() ? (line ?? lines.findIndex(({ red, ready = red }) => ready())) : 0
      this.ui.tabBtn.selectedIndex = Math.max(0, wanted)
      super.onOpen(line)
    }
    private turnTo(line: number) {
      this.line = line
      this.day = this.asked = undefined
      lines[line]!.seen?.()
    }
    override draw() {
      const { ui, line } = this
      const { bg, heading, days, note, more } = lines[line]!
      const hasTabs = DB.ins.showActivity()
      ui.tabBtn.visible = hasTabs
      ui.red1.visible = hasTabs && lines[0].red()
      ui.red2.visible = hasTabs && lines[SECOND].red()
      ui.bg.skin = bg
      ui.imgBanner.skin = heading

      const rows = days()
      if (rows[this.asked ?? -1]?.state === 'done') {
        if (this.day === this.asked) this.day = undefined
        this.asked = undefined
      }
      const next = ['take', 'open', 'shut'].map((state) => rows.findIndex((row) => row.state === state)).find((at) => at >= 0)
      const chosen = this.day ?? next ?? rows.length - 1
      for (const [i, day] of DAYS.entries()) {
        const { items: [item] = [], state = 'shut' } = rows[i] ?? {}
        drawLoginDay(ui[`day${day}`], {
          day,
          item,
          name: getItemNew(item?.id ?? 0)?.name ?? '',
          selected: i === chosen,
          state: state === 'take' || state === 'done' ? state : 'later',
        })
      }
      const row = rows[chosen]
      const [grand] = row?.items ?? []
      ui.nameLb.text = ['第', StringUtils.numToChn(chosen + 1), '天'].join('\n')
      ui.grandImg.skin = ImgUrlUtil.getMiddleItemById(grand?.id)
      ui.grandImg.setClickHandler(() => grand && tellItem(grand))
      ui.list.dataSource = row?.items ?? []
      ui.btnOK.visible = !!row
      ui.imgCostIcon.skin = row?.state === 'done' ? '' : ImgUrlUtil.getMiddleItemById(row?.cost?.id)
      if (row)
        setButton(ui.btnOK, {
          ...row,
          tap: () => {
            if (row.state !== 'done') this.asked = chosen
            row.tap()
          },
        })
      const other = hasTabs && more?.()
      ui.btnBuyP.visible = ui.imgDiscountFlag.visible = !!other
      if (other) setButton(ui.btnBuyP, other)
      const words = note()
      if (typeof words === 'string') countdown(ui.timeLb, 0, undefined, words)
      else countdown(ui.timeLb, words, (left) => `剩余时间：${TimeUtils.format4(left)}`, '活动已结束')
    }
  }
