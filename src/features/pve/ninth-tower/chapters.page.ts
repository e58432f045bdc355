import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, tip } from '#state'
import { ninthTowerViewUI } from './ninth-tower.layout'
import './ninth-tower.module'

const db = DB.ins.impDB

/** All chapters with their stars, or what they wait for. */
export class NinthTowerView extends page(ninthTowerViewUI) {
  override onTabOpen() {
    super.onTabOpen()
    this.ui.list.vMoveToIndex(Math.max(0, db.furthest - 1))
    ModuleMgr.guideModule?.goNextStep('CLICK_NINE_TOWER')
  }
  override draw() {
    this.ui.list.dataSource = db.getChapters().map(({ difficulty: chapter, bg: picture }) => {
      const isOpen = db.isOpen(chapter)
      return {
        chapter,
        picture,
        stars: db.starsOf(chapter),
        most: db.mostStars(chapter),
        red: db.chapterRed(chapter),
        waits: isOpen && db.hasBox(chapter),
        taken: db.boxesOf(chapter).every(({ state }) => state === 'done'),
        locked: isOpen ? undefined : db.conditionsOf(chapter) || ' ',
        prize: () => mvc.open('NinthTowerRewardView', chapter),
        tap() {
          if (!isOpen) return tip('此章节未解锁')
          ModuleMgr.guideModule?.goNextStep('CLICK_NINE_TOWER_CHAPTER1')
          db.jumpNithTowerChapter(chapter)
        },
      }
    })
  }
}
