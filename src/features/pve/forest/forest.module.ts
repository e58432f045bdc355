import '#battle/battle.messages'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, spots } from '#play'
import { set } from '#set'
import { DB, type Item, MainTab, PC } from '#state'
import './forest.messages'
import { type ForestDB, type Good, getAncientForestEventSubId } from './forest.store'
import { EVENT, findsIn, SECRET } from './rules'

/** What a kill has brought besides: its kind (`EVENT`), and which of them. */
export interface Find {
  type: number
  subId: number
}
declare module '#names' {
  interface Notices {
    FOREST_INFO: []
    /** Somebody has fallen; what that brought is known. */
    FOREST_BATTLE: []
    FOREST_ID_REWARD: []
    FOREST_ROLE_RESUR: [pid: number]
    FOREST_ROLE_SELECT: []
    FOREST_SHOP_INFO: [shop: Reply<'ANCIENT_SHOP_INFP'>]
    FOREST_SHOP_BUY: [shops: readonly Good[]]
    /** 1 to 3: a drug, 4: the crossbow. */
    FOREST_USEDRUG: [thing: number]
    FOREST_EXIT: []
  }
  interface Modules {
    forestModule: ForestModule
  }
  interface Stores {
    forestDB: ForestDB
  }
  interface Views {
    ForestMainView: undefined
    ForestSelectWin: undefined
    ForestEventWin: number
    ForestGetEventWin: Find
    ForestAttrWin: undefined
    ForestShopWin: undefined
    ForestShopSetWin: undefined
    ForestShowWin: undefined
    ForestAwardShop: undefined
    ForestRewardWin: undefined
    ForestRankWin: undefined
  }
}
mvc.later(
  () => import('./forest.views'),
  PC.FOREST,
  'ForestMainView',
  'ForestSelectWin',
  'ForestEventWin',
  'ForestGetEventWin',
  'ForestAttrWin',
  'ForestRewardWin',
  'ForestRankWin',
)
mvc.later(() => import('./shops.views'), 'ForestShopWin', 'ForestShopSetWin', 'ForestShowWin', 'ForestAwardShop')

const db = DB.ins.forestDB
const KIND = BattleType.FOREST
const ROW = 6
spots.add(`trial/${ROW}`, { func: PC.FOREST, red: db.checkRed })
fights.add(KIND, {
  title: '远古之森',
  func: PC.FOREST,
  tab: MainTab.TRIALS,
  wounds: true,
  success: 'BattleSuccessTowerView',
  enemy: () => db.enemyName,
  home: () => mvc.open('ForestMainView'),
})

export class ForestModule extends Module {
  /** Not shown yet. The state that comes next tells of it still, also after a defeat. */
  private find?: Find & { items: Item[] }
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_ANCIENT_INFO, this.ancientInfoBack, this)
    cmds.on(MsgConst.S_ANCIENT_FIGHT_REWARD, this.ancientFightRewardBack, this)
    mvc.on('BATTLE_END', ({ type, isRePlay }) => {
      if (type === KIND && !isRePlay) this.afterKill()
    })
  }
  override takeServer = keepFresh({
    func: PC.FOREST,
    ask: () => this.getInfo(),
    due: () => db.info?.resetTime ?? Number.POSITIVE_INFINITY,
  })
  getInfo() {
    MsgFun.ancient_AncientInfo()
    this.drawGoal(0)
  }
  private ancientInfoBack(info: Reply<'ANCIENT_INFO'>) {
    db.info = info
    mvc.send('FOREST_INFO')
  }
  private ancientFightRewardBack({ difficulty, layerId, type, id, subId, partnerInfo }: Reply<'ANCIENT_FIGHT_REWARD'>) {
    const { effect } = getAncientForestEventSubId(id, subId) ?? {}
    this.find = { type, subId, items: effect ? findsIn(effect, layerId) : [] }
    if (!db.info) return
    set(db.info, { difficulty, layerId, lastType: type, lastId: id, lastSubId: subId, partnerInfo })
    mvc.send('FOREST_BATTLE')
  }
  /** What he left behind is shown first, then comes the next one. */
  afterKill() {
    const { find } = this
    this.find = undefined
    if (find && find.type >= EVENT.drug) return mvc.open('ForestGetEventWin', find)
    if (find?.items.length) GlobalFuc.showReward(find.items)
    MsgFun.ancient_AncientInfo()
  }

  upPartner = (pids: number[]) =>
    MsgFun.ancient_AncientUpPartner(pids, ({ partnerInfo }) => {
      if (db.info) db.info.partnerInfo = partnerInfo
      mvc.send('FOREST_ROLE_SELECT')
    })
  useDrug = (pid: number, kind: number, done: () => void) =>
    MsgFun.ancient_AncientIncPartnerHp(pid, kind, ({ partnerInfo, hpid }) => {
      if (!db.info) return
      db.info.partnerInfo = partnerInfo
      db.info.sceneStage = db.info.sceneStage.map((one) => (one.key === hpid ? { ...one, value: one.value - 1 } : one))
      mvc.send('FOREST_ROLE_SELECT')
      done()
    })
  shoot = (done: (percent: number) => void) => MsgFun.ancient_AncientKillMonster(({ value }) => done(value))
  raise = (pid: number) =>
    MsgFun.ancient_AncientResurgence(pid, ({ partnerInfo, resurgenceNum, pid: risen }) => {
      if (db.info) set(db.info, { partnerInfo, resurgenceNum })
      mvc.send('FOREST_ROLE_RESUR', risen)
    })
  askCleared = (part: number, layer: number, show: (count: number) => void) =>
    MsgFun.ancient_AncientGetCustom(part, layer, ({ customsNumber }) => show(customsNumber))
  askPower = (battle: number, show: (power: number) => void) =>
    MsgFun.common_FightValueByBattleId(battle, ({ fightValue }) => show(fightValue))
  askRanking = (show: (list: Reply<'ANCIENT_RANK_LIST'>['list']) => void) => MsgFun.ancient_AncientRankList(({ list }) => show(list))
  /** Into the next part of the wood. */
  goOn = () => MsgFun.ancient_AncientNextLayer(() => MsgFun.ancient_AncientInfo())
  fight = (pid: number, isSkipped: boolean) => ModuleMgr.battleModule.showBattle(KIND, pid, 1, '', isSkipped)

  shopInfo = (shop: number) =>
    MsgFun.ancient_AncientShopInfo(shop, (reply) => {
      db.shopSave = reply.checkedUids
      if (reply.type === SECRET) db.stock(reply.shops)
      mvc.send('FOREST_SHOP_INFO', reply)
    })
  buy = (shop: number, uids: number[]) =>
    MsgFun.ancient_AncientShopBuy(shop, uids, ({ type, shops, ids, rewards }) => {
      GlobalFuc.showReward(rewards)
      if (type === SECRET) {
        db.stock(shops)
        db.shopSave = db.shopSave.filter((uid) => !ids.includes(uid))
      }
      mvc.send('FOREST_SHOP_BUY', shops)
    })
  saveChecked = (uids: number[], done: () => void) =>
    MsgFun.ancient_AncientShopChecked(uids, (saved) => {
      db.shopSave = saved.uids
      done()
    })
  /** 0 only asks which were claimed. */
  drawGoal = (id: number) =>
    MsgFun.ancient_AncientLayerIdDrawReward(id, ({ keyLists }) => {
      for (const { key, value } of keyLists) db.rewardMap.set(key, value)
      mvc.send('FOREST_ID_REWARD')
    })
}
ModuleMgr.forestModule = new ForestModule()
