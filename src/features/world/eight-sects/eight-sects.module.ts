import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, prepareFight, spots } from '#play'
import { DB, PC } from '#state'
import './eight-sects.messages'
import type { Challenge, FactionChallengeDB } from './eight-sects.store'
import './eight-sects.store'

declare module '#names' {
  interface Notices {
    FACTION_INFO: []
    /** Another sect calls. */
    FACTION_POPUP: []
  }
  interface Modules {
    factionChallengeModule: FactionChallengeModule
  }
  interface Stores {
    factionChallengeDB: FactionChallengeDB
  }
  interface Views {
    FactionChallengeMainView: undefined
    FactionChallengeOpenView: undefined
    /** A stage. */
    FactionChallengeDetailView: number
    FactionChallengeVideoView: Challenge
  }
}
/** What shows the sect that calls. */
const shown = ['FactionChallengeDetailView', 'FactionChallengeVideoView', 'FactionChallengeMainView'] as const
mvc.later(() => import('./eight-sects.views'), PC.FACTION, ...shown, 'FactionChallengeOpenView')
const db = DB.ins.factionChallengeDB
const KIND = BattleType.FACTION
spots.add('icon/3100', { func: PC.FACTION, shown: () => db.curId > 0, red: db.checkRedpoint, end: db.getEndTime })
spots.add('menu/sects', { page: async () => (await import('./box.page')).FactionChallengeBox })
fights.add(KIND, {
  title: '八派论武',
  func: PC.FACTION,
  isClosed: true,
  skip: () => true,
  enemy: () => (db.battleName.length ? db.battleName : undefined),
  home: () => mvc.open('FactionChallengeMainView'),
})

export class FactionChallengeModule extends Module {
  override takeServer = keepFresh(
    {
      func: PC.FACTION,
      ask: () => this.sendInfo(),
      fights: [KIND],
      canFight: (stage) => Number(stage) === db.next,
      due: () => db.getEndTime() || Number.POSITIVE_INFINITY,
    },
    { func: PC.FACTION, owner: () => db.curId, fights: [KIND] }, // nobody prepares for the first elder of a sect whose gate has closed
  )
  sendInfo = () => MsgFun.eightSects_EightSectsInfo((told) => this.doInfo(told))
  /** The sect that was announced last: a server may go on calling it new. */
  private announced = 0
  private doInfo(told: Reply<'EIGHT_SECTS_INFO'>) {
    const before = db.curId
    db.setInfo(told)
    const { id = 0, status = 0 } = db.getInfo() ?? {}
    const isNew = !!status && id !== this.announced
    if (!isNew && (!before || !id || before === id)) return mvc.send('FACTION_INFO')
    if (!mvc.getView('BattleMainView')?.isOpen) {
      this.announced = id
      for (const view of shown) mvc.closeView(view)
      this.call()
    }
    mvc.send('FACTION_POPUP')
  }
  private isCalling = false
  /** Once, however many weeks have gone by meanwhile. */
  private call() {
    if (this.isCalling) return
    this.isCalling = true
    ModuleMgr.guideModule?.whenQuiet(() => {
      this.isCalling = false
      if (db.curId) mvc.open('FactionChallengeOpenView')
    })
  }
  sendChallenge(stage: number) {
    db.battleName = []
    if (db.getInfo()) prepareFight(KIND, stage)
  }
}
ModuleMgr.factionChallengeModule = new FactionChallengeModule()
