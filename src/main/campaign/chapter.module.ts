import { App } from '#base'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { Module, ModuleMgr, mvc } from '#mvc'
import { DB, getMainIns, LORD_STAGE } from '#state'
import './campaign.store'

declare module '#names' {
  interface Modules {
    chapterModule: ChapterModule
  }
  interface Views {
    /** The chapter that has been won. */
    ChapterEndWin: number
  }
}
mvc.later(() => import('./chapter.views'), 'ChapterEndWin')

const LOOK = 500
/** Tells how the story goes on when the lord of a chapter is beaten, as soon as the player is back on the main screen. */
export class ChapterModule extends Module {
  private timer = -1
  /** A chapter whose end the player hasn't been told of. */
  won = 0
  override init() {
    mvc.on('BATTLE_END', (entry) => {
      const { type, result, isRePlay, param } = entry as BattleCacheData
      const stage = type === BattleType.MAIN_INS_FIGHT && !isRePlay && result === 1 && getMainIns(Number(param))
      if (!stage || stage.insType !== LORD_STAGE) return
      this.won = stage.chapter
      this.timer = App.timer.doLoop(LOOK, this.tell, this, null, this.timer)
    })
  }
  private readonly isFree = () => !!ModuleMgr.guideModule?.isFree && !mvc.getView('FunOpenTip')?.isOpen && !DB.ins.isBattle
  private tell() {
    if (!this.isFree()) return
    App.timer.clearTimer(this.timer)
    mvc.announce(() => {
      mvc.open('ChapterEndWin', this.won)
      this.won = 0
    }, this.isFree)
  }
}
ModuleMgr.chapterModule = new ChapterModule()
