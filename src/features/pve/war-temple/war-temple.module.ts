import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, prepareFight, spots } from '#play'
import { DB, PC } from '#state'
import { readChallenge } from './rules'
import './war-temple.messages'
import { WarTempleDB } from './war-temple.store'
import { warTempleRows } from './war-temple.tables'

declare module '#names' {
  interface Notices {
    WARTEMPLE_INFO: []
  }
  interface Modules {
    warTempleModule: WarTempleModule
  }
  interface Stores {
    warTempleDB: WarTempleDB
  }
  interface Views {
    WarTempleMainView: undefined
    /** The seat. */
    WarTempleFightView: number
    WarTempleRecordView: { id: number; num: number }
  }
}
mvc.later(() => import('./war-temple.views'), PC.WARTEMPLE, 'WarTempleMainView', 'WarTempleFightView', 'WarTempleRecordView')

const db = new WarTempleDB()
DB.ins.warTempleDB = db
spots.add('epic/7', { func: PC.WARTEMPLE, red: db.checkRed })
const guardOf = (param: string) => {
  const { id, num } = readChallenge(param)
  return warTempleRows().find(({ key }) => key[0] === id && key[1] === num)?.showFighter
}
fights.add(BattleType.WAR_TEMPLE, {
  title: '战神殿',
  func: PC.WARTEMPLE,
  enemy: ({ param }) => nameOf(guardOf(param)),
  // The first fight is shown; this tells of them all.
  news: ({ extraInfo }) => ({ title: `挑战进化成功${extraInfo?.challengerFinalScore ?? 0}次` }),
  home: () => mvc.open('WarTempleMainView'),
})

export class WarTempleModule extends Module {
  override takeServer = keepFresh({ func: PC.WARTEMPLE, ask: () => this.requestInfo(), fights: [BattleType.WAR_TEMPLE] })
  requestInfo = () =>
    MsgFun.warTemple_WarTempleInfo((info) => {
      db.info = info
      mvc.send('WARTEMPLE_INFO')
    })
  requestRecord = (id: number, num: number, show: (records: Reply<'WAR_TEMPLE_HISTORY_FIGHT'>['data']) => void) =>
    MsgFun.warTemple_WarTempleHistoryFight(id, num, ({ data }) => show(data))
  toFight = (id: number, num: number) => prepareFight(BattleType.WAR_TEMPLE, `${id}_${num}_${db.fights}`)
}
ModuleMgr.warTempleModule = new WarTempleModule()
