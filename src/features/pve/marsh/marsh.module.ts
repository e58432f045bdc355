import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { DB, MainTab } from '#state'
import './marsh.messages'
import type { YunMengDB } from './marsh.store'
import './marsh.store'
import { MARSH } from './rules'

export type Npc = YunMengDB['npcInfo'][number]
declare module '#names' {
  interface Notices {
    YUNMENG_DOT: []
    YUNMENG_JITAN_UPDATE: []
    YUNMENG_SHOPBUY_UPDATE: []
    /** Looks for somebody of a grade. */
    YUNMENG_MAP_MOVE: [grade: number]
  }
  interface Modules {
    yunMengModule: YunMengModule
  }
  interface Stores {
    yunMengDB: YunMengDB
  }
  interface Views {
    YunMengMainView: undefined
    YunMengActView: Npc
    YunMengJiTanView: undefined
    YunMengShopView: undefined
    YunMengTaskView: undefined
  }
}
mvc.later(
  () => import('./marsh.views'),
  MARSH,
  'YunMengMainView',
  'YunMengActView',
  'YunMengJiTanView',
  'YunMengShopView',
  'YunMengTaskView',
)
const db = DB.ins.yunMengDB
const KIND = BattleType.YUNMENG_BATTLE
const ROW = 8
spots.add(`trial/${ROW}`, { func: MARSH, red: db.getRed })
fights.add(KIND, {
  title: '云梦泽',
  func: MARSH,
  tab: MainTab.TRIALS,
  home: () => mvc.open('YunMengMainView'),
})

export class YunMengModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_YMS_GET_INFO, (info: Reply<'YMS_GET_INFO'>) => db.update(info))
    mvc.on('BATTLE_NEW_SUCC', ({ type }) => void (type === KIND && this.getInfo())) // what she has fished out shows after the fight
    mvc.on('BATTLE_EXIT_SCENE', () => {
      if (db.isNeedShop && db.shopInfo.length && mvc.getView('YunMengMainView')?.isOpen) mvc.open('YunMengShopView')
    })
  }
  override takeServer = keepFresh({
    func: MARSH,
    ask: () => this.getInfo(),
    fights: [KIND],
    canFight: (pos) => !!db.at(Number(pos)),
  })
  getInfo = () => MsgFun.yms_YmsGetInfo()
  private readonly won = ({ rewards }: Reply<'YMZ_ALTAR_RAFFLE'>) => {
    GlobalFuc.showReward(rewards)
    this.getInfo()
  }
  clickJiTan = () => MsgFun.yms_YmzAltarRaffle(this.won)
  /** Somebody else takes the place of whoever hides there. */
  resetNpc = (pos: number) => MsgFun.yms_YmzResetMonsters(pos, this.getInfo)
  buyShop = (id: number) => MsgFun.yms_YmzByShop(id, this.getInfo)
  receiveTask = (id: number) => MsgFun.yms_YmzReceiveTask(id, this.getInfo)
  receiveActive = (id: number) => MsgFun.yms_YmzReceiveActive(id, this.getInfo)
  sweep = () => MsgFun.yms_YmzSweep(this.won)
  toFight = (pos: number) => prepareFight(KIND, String(pos))
}
ModuleMgr.yunMengModule = new YunMengModule()
