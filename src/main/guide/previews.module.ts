import { App } from '#base'
import type { Component } from '#kit'
import { Module, ModuleMgr, mvc } from '#mvc'
import { DB, defineTable } from '#state'
import './guide.module'
import { GuideChat, placeOf } from './guide-chat'

/** Announces a function at a level. `type` 1: the guide leads to it, else `para` is a way there. */
export interface Advance {
  level: number
  /** The server's first day on which it is due. */
  days: number
  des: string
  icon: string
  type: number
  para: number
}
const { functionAdvanceRows } = defineTable<Advance>()('functionAdvance')

declare module '#names' {
  interface Stores {
    funOpenTipDB: FunOpenTipDB
  }
  interface Modules {
    falseGuideModule: FalseGuideModule
  }
  interface Views {
    FunOpenTip: Advance
  }
}
mvc.later(() => import('./fun-open.views'), 'FunOpenTip')

const isFree = () => ModuleMgr.guideModule.isFree && !ModuleMgr.guideModule.isChoosing
/** The player's setting that holds the level announced last. */
const ANNOUNCED = 0

/** Which functions have opened that the player hasn't been told of. */
export class FunOpenTipDB {
  /** 1: there may be something to announce. */
  state = 0
  private announced = 0
  /** What is announced as soon as it may be. */
  private next?: Advance
  private get due() {
    const last = Math.max(this.announced, Number(ModuleMgr.settingModule?.getValue(ANNOUNCED)) || 0)
    const { level } = DB.ins.playerInfo
    const day = DB.ins.serverTimeDB.getNowDayTime()
    return functionAdvanceRows().filter((row) => row.level > last && row.level <= level && row.days <= day)
  }
  getNextOpenTip = () => this.due.length > 0
  /** The highest one. Those below it are never announced. */
  getFunOpenTipData() {
    const row = this.due.sort((a, b) => a.level - b.level).at(-1)
    if (!row) return
    this.announced = row.level
    ModuleMgr.settingModule?.saveClient(ANNOUNCED, row.level)
    return row
  }
  showFunOpenTip() {
    if (!this.state) return
    const isWaiting = !!this.next
    this.next = this.getFunOpenTipData() ?? this.next
    if (!this.next) this.state = 0
    else if (!isWaiting) mvc.announce(() => this.open(), isFree)
  }
  private open() {
    const { next } = this
    this.state = 0
    this.next = undefined
    if (next) mvc.open('FunOpenTip', next)
  }
  /** The guide to it begins once it has been read. */
  get isTold() {
    return !!this.state || !!mvc.getView('FunOpenTip')?.openFlag
  }
}
DB.ins.funOpenTipDB = new FunOpenTipDB()

const LOOK = 500
/** A finger that hints at the next fight, for players who rest; and news of functions, once nothing else is open. */
export class FalseGuideModule extends Module {
  /** 1 towards the battle field, 2 on it. */
  toWarStep = 0
  private guide?: GuideChat
  private timer = -1
  override init() {
    for (const notice of ['ROLE_LEVEL_CHANGE', 'DAILY_RESET'] as const) mvc.on(notice, this.announce, this)
  }
  private announce() {
    if (!DB.ins.funOpenTipDB.getNextOpenTip()) return
    DB.ins.funOpenTipDB.state = 1
    this.timer = App.timer.doLoop(LOOK, this.tell, this, null, this.timer)
  }
  private tell() {
    // The rise itself comes first, and how the story goes on.
    if (!isFree() || DB.ins.otherDB.levelAlert || ModuleMgr.chapterModule?.won) return
    App.timer.clearTimer(this.timer)
    DB.ins.funOpenTipDB.showFunOpenTip()
  }

  showToWar() {
    if (!ModuleMgr.guideModule.isQuiet) return
    if (this.toWarStep === 1) mvc.send('MAIN_CITY_WAIT_GUIDE', true)
    if (this.toWarStep === 2) mvc.send('MAIN_MENU_WAIT_GUIDE')
  }
  /** It lies where the control lies, and goes with it. */
  showFalseGuide(target: Component) {
    if (!target.parent) return
    if (!this.guide || this.guide.destroyed) this.guide = new GuideChat() // it went with the screen that it was on
    this.guide.point(target.parent as Component, placeOf(target))
  }
  hideGuide() {
    if (this.guide && !this.guide.destroyed) this.guide.stop()
  }
}
ModuleMgr.falseGuideModule = new FalseGuideModule()
