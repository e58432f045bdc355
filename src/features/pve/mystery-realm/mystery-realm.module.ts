import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, prepareFight, spots } from '#play'
import { set } from '#set'
import { DB, MainTab, PC, tip } from '#state'
import './mystery-realm.messages'
import type { MysteryDB, Node } from './mystery-realm.store'
import './mystery-realm.store'

declare module '#names' {
  interface Notices {
    MYSTERY_INFO: []
    /** A node has been answered. */
    MYSTERY_AFTER_HANDLER: []
    /** The gate has led to the next map. */
    MYSTERY_NEXT: []
    MYSTERY_GET_FIGHTVALUE: []
    MYSTERY_GET_MON_VALUE: [reply: Reply<'MYSTERY_GET_MONSTER_VALUE'>]
  }
  interface Modules {
    mysteryModule: MysteryModule
  }
  interface Stores {
    mysteryDB: MysteryDB
  }
  interface Views {
    MysteryMainView: undefined
    MysteryFightView: Node
    MysteryBuffView: undefined
    MysteryBuyView: Node
    MysteryHelpView: Node
    MysteryRecoverView: Node
    MysteryUseMedView: undefined
    MysteryGainView: undefined
    MysteryFighterView: undefined
    /** A map. */
    MysteryRewardView: number
  }
}
mvc.later(() => import('./mystery-realm.views'), PC.MYSTERY, 'MysteryMainView', 'MysteryFightView')
mvc.later(
  () => import('./events.views'),
  'MysteryBuffView',
  'MysteryBuyView',
  'MysteryHelpView',
  'MysteryRecoverView',
  'MysteryUseMedView',
  'MysteryGainView',
  'MysteryFighterView',
  'MysteryRewardView',
)
const db = DB.ins.mysteryDB
const KIND = BattleType.MYSTERY
const ROW = 2
spots.add(`trial/${ROW}`, { func: PC.MYSTERY, red: db.checkRed, underWay: db.isUnderWay })
fights.add(KIND, {
  title: '黄天秘境',
  func: PC.MYSTERY,
  tab: MainTab.TRIALS,
  wounds: true,
  keepsLent: true,
  editor: () => ({ fighterInfoList: db.getFighters() }),
  enemy: db.getEnemyName.bind(db),
  home: () => mvc.open('MysteryMainView'),
})

export class MysteryModule extends Module {
  override takeServer = keepFresh({
    func: PC.MYSTERY,
    ask: () => this.requestInfo(),
    fights: [KIND],
    canFight: (node) => db.isNext(Number(node)),
    due: () => db.info?.nextResetTime ?? Number.POSITIVE_INFINITY,
  })
  requestInfo = () =>
    MsgFun.mystery_MysteryInfo((info) => {
      db.info = info
      mvc.send('MYSTERY_INFO')
    })
  requestEventhandle = (node: number, libId: number, subId: number, type: number, done?: () => void) =>
    MsgFun.mystery_MysteryTasLayer(node, type, libId, subId, ({ id, layerId, location, tasLayer, hireFighter }) => {
      if (db.info) set(db.info, { id, layerId, location, tasLayer, hireFighter })
      mvc.send('MYSTERY_AFTER_HANDLER')
      done?.()
      this.requestInfo() // what it did to the wounds, and which advice waits
    })
  requestNextId = (map: number) =>
    MsgFun.mystery_MysteryCheckNextId(map, () => {
      mvc.send('MYSTERY_NEXT')
      this.requestInfo()
    })
  requestBoxReward = () => MsgFun.mystery_MysteryBoxReward(this.requestInfo)
  requestCheckBuff = (libId: number, subId: number) =>
    MsgFun.mystery_MysteryCheckBuff(libId, subId, () => {
      if (db.info) db.info.WaitCheckBuff = []
      this.requestInfo()
      mvc.closeView('MysteryBuffView')
    })
  requestAddHp = () =>
    MsgFun.mystery_MysteryAddHp(({ partneredHpMap, hireFighter }) => {
      if (db.info) set(db.info, { partneredHpMap, hireFighter })
      mvc.send('MYSTERY_INFO')
      tip('武将成功恢复满血')
    })
  requestGetHireFightValue = (guests: number[]) =>
    MsgFun.mystery_MysteryGetFightValue(guests, ({ fightValue }) => {
      db.fightValues = fightValue
      mvc.send('MYSTERY_GET_FIGHTVALUE')
    })
  requestGetMonValue = (layer: number, node: number) =>
    MsgFun.mystery_MysteryGetMonsterValue(layer, node, (reply) => {
      set(db, { monStar: reply.reviseStar, monLevel: reply.reviseLevel })
      mvc.send('MYSTERY_GET_MON_VALUE', reply)
    })
  toFight = (node: number) => prepareFight(KIND, node)
}
ModuleMgr.mysteryModule = new MysteryModule()
