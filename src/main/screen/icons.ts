import { TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { glow } from '#cells/lively'
import type { Point } from '#engine/display'
import { Tween } from '#engine/tween'
import { Box } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, spots } from '#play'
import { set } from '#set'
import { DB, getFunctionIcon, getFunctionOpen, type IconRow, MainTab } from '#state'
import { roughly } from '#state/texts'
import { isRed, visit } from './dots'
import { MainBtnBubbleUI, MainBtnUI } from './icons.layout'

/** Where an entrance may stand: on the battle field in a row above or at the right, in the city in one of the others. */
const SEAT = { field: 1, top: 2, people: 3, fieldRight: 5, left: 7, daily: 8, more: 20 }
/** As many as find room. */
const ROOM = { top: 6, people: 5, daily: 5, field: 4, fieldRight: 4 }

/** What is open now, in its order. */
const open = () =>
  spots
    .row('icon')
    .map(getFunctionIcon)
    .filter((row): row is IconRow => !!row && DB.ins.playerInfo.level >= row.displayLevel)
    .sort((a, b) => a.sort - b.sort || a.id - b.id)
const at = (all: IconRow[], seat: number) => all.filter((row) => row.seat.includes(seat))

const onField = (all: IconRow[]) => ({
  top: at(all, SEAT.field).slice(0, ROOM.field),
  right: at(all, SEAT.fieldRight).slice(0, ROOM.fieldRight),
})
export const fieldIcons = () => onField(open())
const isOnlyThere = ({ seat }: IconRow) => seat.every((one) => one === SEAT.field || one === SEAT.fieldRight)
/** `more` waits behind the plus: what belongs there, and what finds no room in its own seat. */
export const cityIcons = () => {
  const all = open()
  const [top, people, daily] = (['top', 'people', 'daily'] as const).map((seat) => at(all, SEAT[seat]).slice(0, ROOM[seat]))
  const { top: above, right } = onField(all)
  const shown = new Set([...top!, ...people!, ...daily!, ...[...above, ...right].filter(isOnlyThere)])
  return { top: top!, people: people!, daily: daily!, more: all.filter((row) => !shown.has(row)) }
}
export const isAnyRed = (rows: IconRow[]) => rows.some(({ id }) => isRed(`icon/${id}`))
/** Whether anything calls into the city, also what is folded away there; or to the battle field, if it stands nowhere else. */
export const allMainBtnRed = (tab: number = MainTab.CITY) =>
  tab === MainTab.CITY
    ? Object.values(cityIcons()).some(isAnyRed)
    : tab === MainTab.FIELD && isAnyRed(Object.values(fieldIcons()).flat().filter(isOnlyThere))

/** What the guide does when an icon comes into view, or asks for when it is tapped. */
const STEPS: Record<number, string> = {
  137: 'SGZ_BTN',
  145: 'DAILYTASK',
  146: 'CLICK_LOGIN',
  414: 'DAILY_TEN',
  522: 'CLICK_ADVENTURE',
  531: 'CLICK_WELFARE',
  546: 'CLICK_SUPER_PACKAGE',
}
/** Steps that wait for a place in the story: the main task, and the guide's step in it. */
const ONLY_AT: Record<number, readonly [task: number, step: number]> = { 137: [51, 2], 145: [53, 7], 414: [53, 3] }

const HOUR = 3600
/** Seconds count in the last hour only: with hours before them, the times of two neighbours run into each other. */
export const shortTime = (seconds: number) => (seconds < HOUR ? TimeUtils.diffTimeFormat('mm:ss', seconds) : roughly(seconds).join(''))
/** A dot has room for two digits. */
const MOST = 99
/** An entrance. */
export class MainBtn extends MainBtnUI {
  private bubble?: InstanceType<typeof MainBtnBubbleUI>
  constructor(readonly row: IconRow) {
    super()
    const { id, functionId, name } = row
    this.iconImg.skin = ImgUrlUtil.getFuncIcon(id)
    this.glowImg.visible = row.effect > 0
    if (this.glowImg.visible) glow(this.glowImg)
    this.nameLb.text = name || getFunctionOpen(functionId)?.name || ''
    this.name = `icon${id}`
    this.guide = this.nameLb.text
    this.setClickHandler(() => {
      if (STEPS[id]) ModuleMgr.guideModule?.goNextStep(STEPS[id])
      visit(`icon/${id}`)
      spots.open(`icon/${id}`)
    })
  }
  draw() {
    const place = `icon/${this.row.id}`
    const spot = spots.get(place)
    const isDue = isRed(place)
    const waiting = isDue ? (spot?.count?.() ?? 0) : 0
    this.redDot.visible = isDue && !waiting
    this.countBox.visible = waiting > 0
    this.countLb.text = String(Math.min(waiting, MOST))

    const end = spot?.end?.() ?? 0
    this.timeLb.visible = end > DB.ins.serverTimeDB.nowServerSecond
    if (this.timeLb.visible) countdown(this.timeLb, end, shortTime)
    const rate = this.timeLb.visible ? undefined : spot?.rate?.()
    this.rateLb.text = rate?.join('/') ?? ''
    this.timeBox.visible = this.timeLb.visible || !!rate

    this.cornerLb.text = spot?.corner?.() ?? ''
    this.cornerBox.visible = !!this.cornerLb.text
    this.say(spot?.bubble?.() ?? '')
  }
  /** Towards the middle of the screen, over its neighbours. */
  private say(words: string) {
    if (!words) {
      this.bubble?.destroy()
      this.bubble = undefined
      return
    }
    this.bubble ??= this.ac(new MainBtnBubbleUI())
    const { bubble } = this
    const { x, y } = this.toGlobal({ x: 0, y: 0 })
    const [isRight, isAbove] = [x > 320, y < 560]
    set(bubble.bubbleImg, {
      scaleX: isRight ? -1 : 1,
      x: isRight ? bubble.width : 0,
      scaleY: isAbove ? -1 : 1,
      y: isAbove ? bubble.height : 0,
    })
    set(bubble, { x: isRight ? 92 - bubble.width : 0, y: isAbove ? 86 : -72 })
    set(bubble.txtContent, { text: words, y: isAbove ? 20 : 4 })
    if (this.parent?.children.at(-1) !== this) this.parent?.addChild(this)
  }
  /** The guide may have waited for it. */
  greet() {
    const { id } = this.row
    const step = STEPS[id]
    const [task, at] = ONLY_AT[id] ?? []
    const { taskInfo } = DB.ins.taskDB ?? {}
    if (!step || (task && (taskInfo?.taskId !== task || taskInfo.step !== at))) return
    if (id === 137) mvc.send('CHANGE_MAIN_VIEW', MainTab.FIELD, true, false)
    ModuleMgr.guideModule?.onNextStep(step)
  }
}

const QUICK = 80
/** Entrances in a row, a column or a grid. Those that come grow out of the fold's button, and those that go return there. */
export class Icons extends Box {
  private readonly buttons = new Map<number, MainBtn>()
  override initialize() {
    this.touch = 'through'
  }
  get(id: number) {
    return this.buttons.get(id)
  }
  show(rows: IconRow[], placeOf: (index: number) => Point, fold?: Point) {
    const wanted = new Set(rows.map(({ id }) => id))
    for (const [id, button] of this.buttons) {
      if (wanted.has(id)) continue
      this.buttons.delete(id)
      if (fold)
        Tween.get(button)
          .to(fold, QUICK)
          .call(() => button.destroy())
      else button.destroy()
    }
    for (const [i, row] of rows.entries()) {
      const { x, y } = placeOf(i)
      let button = this.buttons.get(row.id)
      if (!button) {
        button = this.ac(new MainBtn(row))
        this.buttons.set(row.id, button)
        if (fold) {
          button.position.set(fold.x, fold.y)
          Tween.get(button).to({ x, y }, QUICK)
        } else button.position.set(x, y)
        button.greet()
      } else if (!fold) button.position.set(x, y)
      button.draw()
    }
  }
}
