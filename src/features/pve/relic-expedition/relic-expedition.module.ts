import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { DB, MainTab } from '#state'
import './relic-expedition.messages'
import type { RelicDB } from './relic-expedition.store'
import './relic-expedition.store'
import { RELICS } from './rules'

declare module '#names' {
  interface Notices {
    UPDATE_RELIC_INFO: []
    /** Whose hero comes along. */
    UPDATE_RELIC_HIRE_INFO: [owner: number]
    UPDATE_RELIC_SUPPORT_INFO: [pid: number]
    UPDATE_RELIC_SELL: [goods: number]
  }
  interface Modules {
    relicModule: RelicModule
  }
  interface Stores {
    relicDB: RelicDB
  }
  interface Views {
    RelicSelectView: undefined
    RelicMainView: undefined
    /** The halt whose pass is to be forced. */
    RelicChallangeView: number
    /** "goods_state" */
    RelicEventView: string[]
    RelicSupportView: undefined
    RelicGainView: undefined
  }
}
mvc.later(
  () => import('./relic-expedition.views'),
  'RelicSelectView',
  'RelicMainView',
  'RelicChallangeView',
  'RelicEventView',
  'RelicSupportView',
  'RelicGainView',
)
const db = DB.ins.relicDB
const KIND = BattleType.RELIC
const ROW = 5
const enter = () => mvc.open(db.relicInfo?.difficulty ? 'RelicMainView' : 'RelicSelectView')
spots.add(`trial/${ROW}`, { func: RELICS, red: db.checkRed, underWay: db.isUnderWay })
spots.add(`route/${RELICS}`, { func: RELICS, open: enter })
fights.add(KIND, {
  title: '过关斩将',
  func: RELICS,
  tab: MainTab.TRIALS,
  wounds: true,
  keepsLent: true,
  editor: () => ({ fighterInfoList: db.getFighters() }),
  enemy: () => db.enemy || undefined,
  isSkipped: () => db.isJump,
  home: enter,
})

export class RelicModule extends Module {
  override takeServer = keepFresh({
    func: RELICS,
    ask: () => this.getRelicInfo(),
    fights: [KIND],
    canFight: (tier) => db.isUnderWay() && Number(tier) === db.nextStage,
    due: () => db.relicInfo?.resetTime ?? Number.POSITIVE_INFINITY,
  })
  getRelicInfo = () =>
    MsgFun.vestige_VestigeInfo((info) => {
      db.relicInfo = info
      mvc.send('UPDATE_RELIC_INFO')
    })
  selectLevel = (level: number) =>
    MsgFun.vestige_VestigeCheckDifficulty(level, ({ difficulty }) => {
      if (db.relicInfo) db.relicInfo.difficulty = difficulty
      const isHere = mvc.getView('RelicSelectView')?.isOpen
      mvc.closeView('RelicSelectView')
      if (isHere) mvc.open('RelicMainView')
      this.getRelicInfo()
    })
  hireFighter = (owner: number, pid: number) =>
    MsgFun.vestige_VestigeHirePartner(owner, pid, ({ playerId, currentHirePartnerInfo }) => {
      db.hireNum++
      if (db.relicInfo) db.relicInfo.currentHirePartnerInfo = currentHirePartnerInfo
      mvc.send('UPDATE_RELIC_HIRE_INFO', playerId)
    })
  supportFighter = (pid: number) => MsgFun.vestige_VestigeDispatchPartner(pid, (lent) => mvc.send('UPDATE_RELIC_SUPPORT_INFO', lent.pid))

  /** Whoever has gone on finds the trader where he is. */
  private trade = ({ sell }: { sell: string[] }) =>
    void (sell.length && mvc.getView('RelicMainView')?.isOpen && mvc.open('RelicEventView', sell))
  /** Opens a chest, out of which a trader may climb. */
  challangeStage = (difficulty: number, tier: number) => {
    db.selStage = tier
    MsgFun.vestige_VestigeRewardFight(difficulty, tier, (chest) => {
      this.trade(chest)
      this.getRelicInfo()
    })
  }
  getBoxInfo = (tier: number) => {
    db.selStage = tier
    MsgFun.vestige_VestigeSellInfo(tier, this.trade)
  }
  itemBuy = (tier: number, goods: number) =>
    MsgFun.vestige_VestigeSell(tier, goods, ({ goodsId, rewards }) => {
      GlobalFuc.showReward(rewards)
      mvc.send('UPDATE_RELIC_SELL', goodsId)
      this.getRelicInfo()
    })
  getMonsterHp = (tier: number) =>
    MsgFun.vestige_VestigeMonsterHpInfo(
      tier,
      mvc.ifStillHere(({ info, insId }) => {
        db.hpList = info
        mvc.open('RelicChallangeView', insId)
      }),
    )
  toFight = (tier: number) => prepareFight(KIND, tier)
}
ModuleMgr.relicModule = new RelicModule()
