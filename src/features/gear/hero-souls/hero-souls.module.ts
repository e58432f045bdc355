import { counts } from '#features/heroes/roster/red-points'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, pay, spots } from '#play'
import { DB, PC } from '#state'
import './hero-souls.messages'
import './hero-souls.store'
import type { GeneralSoulData } from './hero-souls.store'
import { getFighterSoulStar } from './hero-souls.tables'
import { ACTIVATE, RISE, SoulPutType } from './rules'

/** A hero's place for a soul. */
export interface Place {
  pid: number
  slot: number
}
declare module '#names' {
  interface Notices {
    GENERAL_SOUL_LIST_INIT: []
    /** Souls have woken. */
    GENERAL_SOUL_LIST_ADD: []
    /** They have risen, or gone to others. */
    GENERAL_SOUL_LIST_UPDATE: []
  }
  interface Modules {
    generalSoulModule: GeneralSoulModule
  }
  interface Views {
    GeneralSoulMainView: undefined
    /** `type` 1: in a hero's place, 2: in the catalogue, 3: only to be looked at. */
    GeneralSoulShowTipsView: { data: GeneralSoulData; type: number; place?: Place }
    GeneralSoulUpPrevView: GeneralSoulData
    GeneralSoulResultView: { data: GeneralSoulData; type: number }
    GeneralSoulChangeView: Place
    GeneralSoulChangeRobView: Place & { data: GeneralSoulData }
    GeneralSoulProView: undefined
  }
}
const views = [
  'GeneralSoulMainView',
  'GeneralSoulShowTipsView',
  'GeneralSoulUpPrevView',
  'GeneralSoulResultView',
  'GeneralSoulChangeView',
  'GeneralSoulChangeRobView',
  'GeneralSoulProView',
] as const
mvc.later(() => import('./hero-souls.views'), ...views)
const WAY = 180_001
const db = () => DB.ins.generalSoulDB
const entrance = { func: PC.GENERAL_SOUL, open: () => mvc.open('GeneralSoulMainView') }
spots.add(`fief/${WAY}`, { ...entrance, red: () => db().checkRedpoint() })
spots.add(`route/${WAY}`, entrance)
spots.add('hero/tab/4', {
  func: PC.GENERAL_SOUL,
  shown: ({ vo }) => !vo.failureTime,
  red: (hero) => counts(hero) && db().getCanInsertSoulDatas(hero).length > 0,
  page: async () => (await import('./hero-souls.page')).GeneralSoulView,
})
/** Of the server's news: these souls have come, others have changed. */
const NEW = 1

export class GeneralSoulModule extends Module {
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(
      MsgConst.S_FIGHTER_SOUL_DATA_MSG,
      ({ type, fighterSouls }) => {
        db().updateSoulData(fighterSouls)
        mvc.send(type === NEW ? 'GENERAL_SOUL_LIST_ADD' : 'GENERAL_SOUL_LIST_UPDATE')
      },
      this,
    )
  }
  sendSoulList = () =>
    MsgFun.fighterSoul_FighterSoulList((list) => {
      db().initSoulList(list)
      mvc.send('GENERAL_SOUL_LIST_INIT')
    })
  override takeServer = keepFresh({ func: PC.GENERAL_SOUL, ask: this.sendSoulList })
  sendActSoul = (soul: number) => this.payFor(soul, 0, ACTIVATE)
  sendUpSoul = (soul: number, star: number) => this.payFor(soul, star + 1, RISE)
  private payFor(soul: number, star: number, type: number) {
    const next = getFighterSoulStar(soul, star)
    if (next) pay(next.cost, () => this.sendAdvance(soul, type))
  }
  private sendAdvance = (soul: number, kind: number) =>
    this.step(request(MsgFun.fighterSoul_FighterSoulActivateOrStarUp, soul, kind), ({ type, tableId, fighterSoulLevel }) => {
      const data = db().getSoulDataById(tableId)
      db().updateFigterSoullLevel(fighterSoulLevel)
      if (data) mvc.open('GeneralSoulResultView', { data, type })
    })
  /** `from`: the hero who loses it, for a soul that possesses as many as it can. */
  sendPutOn = (pid: number, soul: number, slot: number, from = 0) => this.sendPutSoul(SoulPutType.ON, pid, slot, soul, from)
  sendPutOff = (pid: number, soul: number, slot: number) => this.sendPutSoul(SoulPutType.OFF, pid, slot, soul)
  sendPutSoul = (type: number, pid: number, slot: number, soul = 0, from = 0) =>
    MsgFun.fighterSoul_UpOrDownFighterSoul(type, soul, pid, from, slot, () => mvc.closeView('GeneralSoulChangeRobView'))
  oneKeyPutOn = (pid: number, souls: number[] = []) => this.sendOneKey(SoulPutType.ON, pid, souls)
  onKeyPutOff = (pid: number, souls: number[] = []) => this.sendOneKey(SoulPutType.OFF, pid, souls)
  sendOneKey = (type: number, pid: number, souls: number[]) => MsgFun.fighterSoul_AllUpOrDownFighterSoul(type, souls, pid)
}
ModuleMgr.generalSoulModule = new GeneralSoulModule()
