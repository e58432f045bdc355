import { BattleType, ENEMY } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { addBout } from '#features/pvp/hub/bouts'
import '#features/pvp/hub/hub.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepFresh, nextPrice, pay, prepareFight } from '#play'
import { ask, DB, factorNumbers, factorText, GD, getItemNew, PC, rewardsIn, tip } from '#state'
import './ladder.messages'
import { CrazyChampioDB } from './ladder.store'
import { FULL, OFFERING, PRICES, PURCHASES, readSides } from './rules'

declare module '#names' {
  interface Notices {
    CRAZY_MAIN_INFO: []
    CRAZY_RANK_INFO: []
    CRAZY_BUY_TIMES_CHANGE: []
  }
  interface Modules {
    crazyChampionModule: CrazyChampionModule
  }
  interface Stores {
    crazyChampioDB: CrazyChampioDB
  }
  interface Views extends Record<(typeof windows)[number], undefined> {
    CrazyChampionResultView: BattleCacheData
  }
}
const windows = ['CrazyChampionMainView', 'CrazyChampionRankWin', 'CrazyChampionReportView', 'CrazyChampionWorshipView'] as const
mvc.later(() => import('./ladder.views'), PC.CRAZY_CHAMPION, ...windows)
mvc.later(() => import('./result.views'), 'CrazyChampionResultView')

const db = new CrazyChampioDB()
DB.ins.crazyChampioDB = db

const { CRAZY_CHAMPION_ATK: ATTACK, CRAZY_CHAMPION_DEF: DEFENCE } = BattleType
const REPLAYS = 9
addBout(3, {
  func: PC.CRAZY_CHAMPION,
  red: () => db.checkRedpoint(),
  open: () => mvc.open('CrazyChampionMainView'),
  tell() {
    if (!db.endTime()) return {}
    const { rank = 0 } = db.myChallengeData() ?? {}
    return { time: '赛季剩余：', end: db.endTime(), isOn: db.checkOpenTime(), rank: rank ? String(rank) : '未上榜' }
  },
})
for (const kind of [ATTACK, DEFENCE])
  fights.add(kind, {
    title: kind === ATTACK ? '巅峰夺魁' : '巅峰夺魁.防守',
    func: PC.CRAZY_CHAMPION,
    isClosed: true,
    skip: () => true,
    editor: () => ({ showBtnSave: kind === DEFENCE }),
    enemy({ param, battleCamp }) {
      const [attacker, defender] = readSides(param)
      return (battleCamp === ENEMY ? attacker : defender)?.name
    },
    result: (entry) => mvc.open('CrazyChampionResultView', entry),
    home: () => mvc.open('CrazyChampionMainView'),
  })

export class CrazyChampionModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_LADDER_GET_INFO, (info: Reply<'LADDER_GET_INFO'>) => {
      db.updateMainInfo(info)
      mvc.send('CRAZY_MAIN_INFO')
    })
  }
  override takeServer = keepFresh({
    func: PC.CRAZY_CHAMPION,
    ask: () => this.sendMainInfo(),
    fights: [ATTACK, DEFENCE],
    canFight: (rival) => !rival || db.canChallenge(Number(rival)),
    due: () => db.endTime() || Number.POSITIVE_INFINITY,
  })
  sendMainInfo = () => DB.ins.isOpenFunc(PC.CRAZY_CHAMPION) && MsgFun.ladder_LadderGetInfo()
  sendRankInfo = () =>
    MsgFun.ladder_LadderGetRank((ranking) => {
      db.updateRankInfo(ranking)
      mvc.send('CRAZY_RANK_INFO')
    })
  private readonly sweep = new Draw<void>(() => void this.sendMainInfo())
  /** `rival`: the id of whom the player challenges. With one tap he fights all that are left, for what they bring alone. */
  sendChallenge(oneKey = false, rival?: number) {
    if (!oneKey) {
      this.sendMainInfo() // if he has moved meanwhile, the fight is refused: behind the editor stand whom one can reach now
      return prepareFight(ATTACK, rival)
    }
    if (this.sweep.isBusy) return // the question would lie over what the last sweep brings
    ask('是否消耗所有剩余挑战次数快速挑战获得奖励？一键扫荡自身名次不会发生变化', {
      yes: () => this.sweep.ask((back, refused) => MsgFun.ladder_LadderOneKey(true, () => back(), this, refused)),
    })
  }
  /** A purchase, until the price of the next one is known. */
  private readonly buying = new Draw<void>(() => {
    db.doBuySucceed()
    mvc.send('CRAZY_BUY_TIMES_CHANGE')
  })
  /** Offers one more challenge, and tells whether it could. `showTip`: says why not. */
  sendBuyChallenge(showTip = false) {
    if (!db.endTime() || this.buying.isBusy) return false // nobody knows yet how many are left
    const refused =
      db.buyTimes() >= (factorNumbers(PURCHASES)[0] ?? 0)
        ? '挑战次数购买已达上限!'
        : db.nowChallengeTimes() >= FULL
          ? '无法继续购买新的挑战次数'
          : ''
    if (refused && showTip) tip(refused)
    if (refused) return false
    const num = nextPrice(factorNumbers(PRICES), db.buyTimes()) ?? 0
    const buy = () => this.buying.ask((back, refused) => MsgFun.ladder_LadderBuyTimes(() => back(), this, refused))
    pay([{ id: GD.Value_CCY, num }], buy, { ask: `是否使用${num}${getItemNew(GD.Value_CCY)?.name}购买一次挑战机会?` })
    return true
  }
  sendReplay = (reportId: number) => ModuleMgr.battleNewModule.requestReplayBattle(REPLAYS, reportId)
  sendWorship = (playerId: number) =>
    MsgFun.ladder_LadderWorship(playerId, () => {
      this.sendMainInfo()
      const gifts = rewardsIn(factorText(OFFERING))
      ModuleMgr.popitemModule.showPopItem(gifts.map((gift) => ({ ...gift, extra: 0 })))
    })
  editDefence = () => prepareFight(DEFENCE)
}
ModuleMgr.crazyChampionModule = new CrazyChampionModule()
