import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { set } from '#set'
import { DB, type Item, PC, tip } from '#state'
import './affairs.messages'
import './affairs.store'
import type { AffairDB } from './affairs.store'

declare module '#names' {
  interface Notices {
    AFFAIR_INFO: []
    AFFAIR_BOOK_SELECTED: []
    AFFAIR_FIGHT_FAIL: []
  }
  interface Modules {
    affairModule: AffairModule
  }
  interface Stores {
    affairDB: AffairDB
  }
  interface Views {
    AffairMainView: undefined
    AffairPrivilegePopView: undefined
    AffairBookView: undefined
    AffairBookSuccView: readonly Item[]
    AffairEventTipView: undefined
    AffairEventView: undefined
    AffairEventSuccView: { rewards: readonly Item[]; star: number }
    AffairFightView: undefined
    AffairLevyView: undefined
    AffairLevyFightSuccView: undefined
  }
}
mvc.later(() => import('./affairs.views'), PC.AFFAIR, 'AffairMainView', 'AffairPrivilegePopView')
mvc.later(() => import('./book.views'), 'AffairBookView', 'AffairBookSuccView')
mvc.later(() => import('./event.views'), 'AffairEventTipView', 'AffairEventView', 'AffairEventSuccView')
mvc.later(() => import('./levy.views'), 'AffairFightView', 'AffairLevyView', 'AffairLevyFightSuccView')

const db = DB.ins.affairDB
const { AFFAIR_JIAOFEI: BANDITS, AFFAIR_LEVY: VILLAGE } = BattleType
spots.add('mansion/affair', { func: PC.AFFAIR, open: () => mvc.open('AffairMainView'), red: db.hasDuty })
fights.add(BANDITS, {
  title: '剿灭土匪',
  func: PC.AFFAIR,
  skip: () => true,
  begins: () => mvc.closeView('AffairFightView'),
  home: () => mvc.open('AffairMainView'),
})
fights.add(VILLAGE, {
  title: '征战地区',
  func: PC.AFFAIR,
  skip: () => true,
  home: () => {
    mvc.open('AffairMainView')
    mvc.open('AffairLevyView')
  },
})

export class AffairModule extends Module {
  override takeServer = keepFresh({ func: PC.AFFAIR, ask: () => this.requestAffairInfo(), fights: [BANDITS, VILLAGE] })
  override init() {
    mvc.on('BATTLE_END', this.foughtOut, this)
  }
  private foughtOut({ type, result, isRePlay }: { type: number; result?: number; isRePlay?: boolean }) {
    if (isRePlay || (type !== BANDITS && type !== VILLAGE)) return
    if (result === 0) {
      mvc.send('AFFAIR_FIGHT_FAIL')
      if (type === VILLAGE) mvc.closeView('AffairLevyView')
    } else if (type === VILLAGE) {
      tip('解锁成功')
      mvc.open('AffairLevyFightSuccView')
    }
  }
  requestAffairInfo = () =>
    MsgFun.affair_AffairGetInfo((info) => {
      db.msgInfo = info
      if (!db.getFightTimes()) mvc.closeView('AffairFightView')
      if (!db.getEventTimes()) mvc.closeView('AffairEventTipView')
      mvc.send('AFFAIR_INFO')
    })
  requestAffairBook = (book: number, answers: string) =>
    MsgFun.affair_AffairBook(book, answers, ({ remainTimes, rewards, nextId }) => {
      const { msgInfo } = db
      if (!msgInfo) return
      msgInfo.bookTimes = remainTimes
      if (!db.getBookTimes()) mvc.closeView('AffairBookView')
      if (rewards.length) {
        msgInfo.bookId = nextId
        mvc.open('AffairBookSuccView', rewards)
      } else tip('修撰失败')
      mvc.send('AFFAIR_INFO')
    })
  requestAffairEvent = (event: number, answers: string) =>
    MsgFun.affair_AffairEvent(event, answers, ({ nextId, remainTimes, rewards, awardStar: star }) => {
      if (db.msgInfo) set(db.msgInfo, { eventId: nextId, eventTimes: remainTimes })
      mvc.closeView('AffairEventView')
      mvc.send('AFFAIR_INFO')
      mvc.open('AffairEventSuccView', { rewards, star })
    })
  requestAffairLevy = (village: number) =>
    MsgFun.affair_AffairLevy(village, ({ levyIds, rewards }) => {
      if (db.msgInfo) db.msgInfo.levyIds = levyIds
      mvc.send('AFFAIR_INFO')
      GlobalFuc.showReward2(rewards)
    })
  requestAffairOneKey = () =>
    MsgFun.affair_AffairOneKey(({ totalReward }) => {
      GlobalFuc.showReward2(totalReward)
      this.requestAffairInfo()
    })
  fightBandits = () => prepareFight(BANDITS, '')
  attack(village: number) {
    db.selectLevyId = village
    prepareFight(VILLAGE, village)
  }
}
ModuleMgr.affairModule = new AffairModule()
