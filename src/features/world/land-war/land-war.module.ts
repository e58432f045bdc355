import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, pay, prepareFight, spots } from '#play'
import { ColorQuality, DB, getItemNew, type Item, PC, tip } from '#state'
import './land-war.messages'
import type { LandWarDB } from './land-war.store'
import './land-war.store'
import { type CityRow, getLandWarCity, getLandWarStore } from './land-war.tables'
import { ATTACK_ORDER, aimText, MOVE_ORDER, readAim } from './rules'

declare module '#names' {
  interface Notices {
    LANDWAR_MAIN_INFO: []
    LANDWAR_CITY_INFO: []
    /** The map has changed; true: the player has moved into another city. */
    LANDWAR_CITY_INFO_UPDATE: [hasMoved: boolean]
    LANDWAR_MY_STATION_CHANGE: []
    /** Orders: after one was used; after they were counted. */
    LANDWAR_STATION: []
    LANDWAR_ATK_MOV_REWARD_CHANGE: []
    LANDWAR_SHOP_INFO: []
    LANDWAR_TASK_INFO: []
    LANDWAR_UPDATE_TASK_INFO: []
    LANDWAR_BPTASK_INFO: []
    LANDWAR_UPDATE_BPTASK_INFO: []
    /** What the cities have brought. */
    LANDWAR_RAWER_REWARD: []
    LANDWAR_UPDATE_DISPLAYER: []
    LANDWAR_RANK_INFO: [kind: number]
    LANDWAR_LOGS: []
    LANDWAR_CLICK_MINIMAP_CITY: [city: number]
    LANDWAR_CLICK_DISPATH_ITEM: [player: number, dispatchEndTime: number, city: number]
    LANDWAR_CITY_PATH_EDITOR: [city: CityRow]
  }
  interface Modules {
    landWarModule: LandWarModule
  }
  interface Stores {
    landWarDB: LandWarDB
  }
  interface Views {
    LandWarMainView: undefined
    LandWarCityView: CityRow
    /** 1: to attack the city, 2: to move into it. */
    LandWarDispatchView: { type: number; cityId: number }
    LandWarMinimapView: undefined
    LandWarRankMainView: undefined
    LandWarFightTaskView: undefined
    LandWarShopLimitView: undefined
    LandWarIntroduceView: undefined
    LandWarBPMainView: undefined
  }
}

mvc.later(() => import('./city-window.views'), 'LandWarCityView')
mvc.later(() => import('./dispatch.views'), 'LandWarDispatchView')
mvc.later(() => import('./minimap.views'), 'LandWarMinimapView')
mvc.later(() => import('./merits.views'), 'LandWarRankMainView', 'LandWarFightTaskView', 'LandWarShopLimitView', 'LandWarIntroduceView')
mvc.later(() => import('./pass.views'), 'LandWarBPMainView')
mvc.later(() => import('./map.views'), PC.LAND_WAR, 'LandWarMainView')

/** They have nothing to offer between two seasons. */
const ofSeason = [
  'LandWarMinimapView',
  'LandWarDispatchView',
  'LandWarRankMainView',
  'LandWarFightTaskView',
  'LandWarShopLimitView',
  'LandWarBPMainView',
  'LandWarPassBuyView',
] as const

const db = DB.ins.landWarDB
const { LAND_WAR_ATK: ATTACK, LAND_WAR_DEF: DEFENCE } = BattleType
fights.add(ATTACK, {
  title: '国战',
  func: PC.LAND_WAR,
  isClosed: true,
  skip: () => true,
  isSkipped: () => db.jumpBattle,
  news({ param, result }) {
    const { city } = readAim(param)
    const isTaken = db.getCampRelateWithMine(db.getCitysVo(city)?.alliance ?? 0)
    return result === 1 ? { title: isTaken ? `占领${getLandWarCity(city)?.name}` : '击败守军' } : {}
  },
  begins: ({ reports }) => void (reports.length || ModuleMgr.landWarModule.doBattleEnd()),
  /** Whoever was sent fights under his own name. */
  enemy({ param, extraInfo }) {
    const sent = db.landWarPlayerDatas.find(({ playerId }) => playerId === readAim(param).player)
    return sent && [sent.playerName, extraInfo?.targetName ?? '']
  },
})
fights.add(DEFENCE, { title: '国战防守', func: PC.LAND_WAR, isListed: true, editor: () => ({ showBtnSave: true }) })
spots.add('epic/3', {
  func: PC.LAND_WAR,
  red: () => !db.isOffDuty() && (db.income.length > 0 || db.showTaskRp() || db.showBPTaskRp() || db.showBPRp()),
})

/** For the player's own move into a city at war it is the first, for somebody whom he sends the second. */
const costOf = (items: readonly Item[] = [], player: number) => items[player ? 1 : 0]

export class LandWarModule extends Module {
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_LAND_WAR_BASE_INFO, this.mainInfoBack, this)
    cmds.on(MsgConst.S_LAND_WAR_BATTLE_ITEM, this.battleItemBack, this)
    cmds.on(MsgConst.S_LAND_WAR_RAWER_INFO, ({ rewards }) => {
      db.income = rewards
      mvc.send('LANDWAR_RAWER_REWARD')
    })
    cmds.on(MsgConst.S_LAND_WAR_TASK_INFO, (info) => this.taskInfoBack(info))
    cmds.on(MsgConst.S_LAND_WAR_BPTASK_INFO, (tasks) => {
      db.setBPTasks(tasks)
      mvc.send('LANDWAR_BPTASK_INFO')
    })
    cmds.on(MsgConst.S_LAND_WAR_SHOP_INFO, ({ goods }) => {
      db.bought = goods
      mvc.send('LANDWAR_SHOP_INFO')
    })
  }
  override takeServer = keepFresh(
    {
      func: PC.LAND_WAR,
      ask: () => {
        this.sendMainInfo()
        this.sendRawerInfo()
        this.sendShopInfo()
      },
      fights: [ATTACK],
      due: () => db.endTime || db.nextTime || Number.POSITIVE_INFINITY,
    },
    { func: PC.LAND_WAR, ask: () => this.sendBattleItem(), due: () => Math.min(...db.recoverAt) },
    { func: PC.LAND_WAR, ask: () => this.sendTaskInfo(), on: ['TASK_INFO_UPDATE'] },
    { func: PC.LAND_WAR_PASS, ask: () => this.sendBPTaskInfo(), on: ['TASK_INFO_UPDATE'] },
    { func: PC.LAND_WAR, owner: () => !db.isOffDuty(), fights: [ATTACK], views: ofSeason, over: '本赛季国战已结束' },
  )

  // ---- The map
  sendMainInfo = () => MsgFun.landwar_LandWarBaseInfo()
  private mainInfoBack(info: Reply<'LAND_WAR_BASE_INFO'>) {
    const wasMoving = db.isMoving
    db.updateMainInfo(info)
    const hasMoved = wasMoving && !db.isMoving
    mvc.send('LANDWAR_MAIN_INFO')
    if (hasMoved) mvc.send('LANDWAR_MY_STATION_CHANGE')
    mvc.send('LANDWAR_CITY_INFO_UPDATE', hasMoved)
  }
  sendCityInfo = (city: number) =>
    MsgFun.landwar_LandWarCityInfo(city, ({ city }) => {
      db.selectCityInfo = city
      mvc.send('LANDWAR_CITY_INFO')
    })
  sendBattleItem = () => MsgFun.landwar_LandWarBattleItem()
  private battleItemBack(orders: Reply<'LAND_WAR_BATTLE_ITEM'>) {
    db.setOrders(orders)
    mvc.send('LANDWAR_ATK_MOV_REWARD_CHANGE')
  }

  // ---- Into a city
  /** `player`: whom he sends in his place. */
  sendAtkCity(city: number, player = 0) {
    const attack = () => this.sendChallenge(aimText(city, player))
    if (player) this.spend({ id: db.activityConf?.battleItem[0]?.id ?? ATTACK_ORDER, num: 1 }, attack)
    else attack()
  }
  /** `param`: as `aimText` writes it. */
  sendChallenge(param: string) {
    const { city, player } = readAim(param)
    const start = () => {
      if (player || (DB.ins.arrayingDB.getParamData(ATTACK)?.fighterNum ?? 0) > 0)
        // whom he sends brings heroes of his own
        return ModuleMgr.battleNewModule.requestBattle(ATTACK, param, db.jumpBattle)
      tip('需要先设置出战阵容')
      prepareFight(ATTACK, param)
    }
    if (!db.jumpBattle && db.getCitysVo(city)?.garrison && !player) prepareFight(ATTACK, param)
    else start()
  }
  /** Nobody stood there: the city has fallen without a fight. */
  doBattleEnd() {
    tip('城中无人驻守，已兵不血刃拿下')
    this.sendMainInfo()
  }
  sendMoveCity(city: number, player = 0) {
    const vo = db.getCitysVo(city)
    if (!vo) return
    const move = () => this.sendStation(city, player)
    if (!db.isWarState(vo.warEndTime)) {
      if (player) this.spend({ id: db.activityConf?.battleItem[1]?.id ?? MOVE_ORDER, num: 1 }, move)
      else move()
      return
    }
    if (!db.activityConf) return
    const cost = costOf(db.activityConf.migrateItem, player) ?? { id: MOVE_ORDER, num: 0 }
    const { name = '迁城令', itemQuality = 0 } = getItemNew(cost.id) ?? {}
    const what = `${cost.num}个<font color='#${ColorQuality.getColorStringByQuality(itemQuality)}'>${name}</font>`
    this.spend(cost, move, `城池处于交战状态,需要消耗${what}进行迁入,是否迁入?`)
  }
  private spend(cost: Item, send: () => void, question?: string) {
    const short = () => tip(`${getItemNew(cost.id)?.name ?? '迁城令'}不足`)
    pay([cost], send, { short, ...(question && { ask: question, once: 'landWarMove' }) })
  }
  sendStation = (city: number, player: number) => {
    if (!player) db.isMoving = true
    const moved = (orders: Reply<'LAND_WAR_STATION'>) => {
      db.setOrders(orders)
      mvc.send('LANDWAR_STATION')
      this.sendMainInfo()
    }
    MsgFun.landwar_LandWarStation(city, player, moved, undefined, () => {
      db.isMoving = false
    })
  }
  sendDisplayers = () =>
    MsgFun.landwar_LandWarDisplayerList(({ players }) => {
      db.landWarPlayerDatas = players
      mvc.send('LANDWAR_UPDATE_DISPLAYER')
    })
  /** Who may send the player somewhere: one of `ORDERS`. */
  sendDispatchType = (type: number) =>
    MsgFun.landwar_LandWarDispatchType(type, ({ disType }) => {
      db.disType = disType
      mvc.send('LANDWAR_LOGS')
    })
  sendLogs = () =>
    MsgFun.landwar_LandWarLogList((logs) => {
      db.logs = logs
      mvc.send('LANDWAR_LOGS')
    })

  // ---- What it brings
  private sendRawerInfo = () => MsgFun.landwar_LandWarRawerInfo()
  sendDrawReward = () => MsgFun.landwar_LandWarDrawReward(this.sendRawerInfo)
  sendRank = (kind: number) =>
    MsgFun.landwar_LandWarRankInfo(kind, (ranking) => {
      db.setRank(ranking)
      mvc.send('LANDWAR_RANK_INFO', kind)
    })
  sendTaskInfo = () => MsgFun.landwar_LandWarTaskInfo()
  private taskInfoBack(info: Reply<'LAND_WAR_TASK_INFO'>, notice: 'LANDWAR_TASK_INFO' | 'LANDWAR_UPDATE_TASK_INFO' = 'LANDWAR_TASK_INFO') {
    db.initTaskInfo(info)
    mvc.send(notice)
  }
  sendTaskReward = (task: number) => MsgFun.landwar_LandWarTaskReward(task, (info) => this.taskInfoBack(info, 'LANDWAR_UPDATE_TASK_INFO'))
  sendStageReward = (stage: number) =>
    MsgFun.landwar_LandWarStageReward(stage, (info) => this.taskInfoBack(info, 'LANDWAR_UPDATE_TASK_INFO'))
  sendBPTaskInfo = () => MsgFun.landwar_LandWarBPTaskInfo()
  sendBPTaskReward = (kind: number, task: number) =>
    MsgFun.landwar_LandWarBPTaskReward(kind, task, ({ type, task }) => {
      db.noteBPTask(type, task)
      mvc.send('LANDWAR_UPDATE_BPTASK_INFO')
      ModuleMgr.battlePassModule?.getBattlePassInfo(PASS.landWar) // it rises by that
    })
  sendShopInfo = () => MsgFun.landwar_LandWarShopInfo()
  sendBuyShopItem(goods: number, count = 1) {
    MsgFun.landwar_LandWarBuyShop(db.mid, goods, count, this.doBuyShopItem)
    const item = getLandWarStore(goods)?.item[0]?.id
    const [attack = ATTACK_ORDER, move = MOVE_ORDER] = db.activityConf?.battleItem.map(({ id }) => id) ?? []
    if (item === attack || item === move) this.sendBattleItem()
  }
  private doBuyShopItem = ({ id, num }: Reply<'LAND_WAR_BUY_SHOP'>) => {
    db.bought = [...db.bought.filter((one) => one.id !== id), { id, num }]
    mvc.send('LANDWAR_SHOP_INFO')
  }
}
ModuleMgr.landWarModule = new LandWarModule()
