import { priceTag } from '#features/recruit/card-table/draw-bar'
import { type Show, showOf } from '#features/recruit/card-table/shows'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, lastPassed, oneByOne, pay, spots } from '#play'
import { DB, tip } from '#state'
import { type Count, KINDS, type Kind, STARS } from './rules'
import './stargazing.messages'
import { StarTowerDB } from './stargazing.store'

declare module '#names' {
  interface Notices {
    UPDATE_STAR_TOWER_INFO: []
    UPDATE_STAR_TOWER_RED: []
    /** The light sets out for what has been drawn. */
    STAR_REWARD_BACK: [drawn: Reply<'STAR_BUILDING_LUCKY_DRAW'>]
    STAR_TARGET_REWARD_BACK: [target: Reply<'STAR_BUILDING_GET_TARGET_REWARD'>]
    STAR_REWARD_AGAIN: [kind: Kind]
  }
  interface Modules {
    starTowerModule: StarTowerModule
  }
  interface Stores {
    starTowerDB: StarTowerDB
  }
  interface Views {
    /** The kind to begin with. */
    StarTowerView: Kind | undefined
    StarTowerRewardView: Views['RecruitTenAlert']
  }
}
mvc.later(() => import('./stargazing.views'), STARS, 'StarTowerView', 'StarTowerRewardView')

const db = new StarTowerDB()
DB.ins.starTowerDB = db
spots.add('icon/501', { func: STARS, red: () => spots.red('star-tower') })
for (const kind of KINDS)
  spots.add(`star-tower/${kind}`, {
    func: STARS,
    red: () => db.checkStarTowerRed(kind),
    page: async () => (await import('./stargazing.views'))[`StarTowerTab${kind}`],
  })
/** The stars answer by night, the sun by day. */
const SHOWS: Record<Kind, Show> = {
  1: showOf('stars', 0x9fc4ff, 'zhuge', 'simayi', 'zhouyu'),
  2: showOf('stars', 0xffb45a, 'zuoci', 'zhaoyun', 'machao'),
}

export class StarTowerModule extends Module {
  /** One for each ring: a tab that is turned must not take the other's prize. */
  readonly drawn = { 1: this.drawOf(1), 2: this.drawOf(2) }
  private readonly step = oneByOne()
  override takeServer = keepFresh({
    func: STARS,
    ask: () => this.getAllStarTowerInfo(),
    due: () => lastPassed(KINDS.map((kind) => db.freeAt(kind))),
  })
  private drawOf(kind: Kind) {
    return new Draw<Reply<'STAR_BUILDING_LUCKY_DRAW'>>(({ times, rewards, scoreRewards, notAvailableGrids, point }) => {
      db.update(kind, { notAvailableGrids, point })
      const count = times > 1 ? 10 : 1
      const extraRewards = GlobalFuc.showReward(scoreRewards, false)
      const again = () => ({
        label: `再来${count}次`,
        price: priceTag(db.costOf(kind, count)),
        tap: () =>
          pay([db.costOf(kind, count)], () => {
            mvc.closeView('StarTowerRewardView') // the light travels first
            mvc.send('STAR_REWARD_AGAIN', kind)
            this.getReward(kind, count)
          }),
      })
      mvc.open('StarTowerRewardView', { rewards, extraRewards, again, show: SHOWS[kind] })
    })
  }
  getAllStarTowerInfo() {
    for (const kind of KINDS) this.getStarTowerInfo(kind)
  }
  getStarTowerInfo = (kind: Kind, then = () => {}) =>
    MsgFun.starbuilding_StarBuildingGetInfo(kind, (info) => {
      db.infos[kind] = info
      mvc.send('UPDATE_STAR_TOWER_INFO')
      then()
    })
  getReward(kind: Kind, count: Count) {
    this.drawn[kind].ask((back, refused) => {
      const take = (reply: Reply<'STAR_BUILDING_LUCKY_DRAW'>) => {
        back(reply)
        mvc.send('STAR_REWARD_BACK', reply)
      }
      MsgFun.starbuilding_StarBuildingLuckyDraw(kind, count, take, undefined, refused)
    })
  }
  getTargetReward = (kind: Kind, id: number) =>
    MsgFun.starbuilding_StarBuildingGetTargetReward(kind, id, (reply) => {
      GlobalFuc.showReward(reply.rewards)
      mvc.send('STAR_TARGET_REWARD_BACK', reply)
      this.getStarTowerInfo(kind) // after the last one points begin anew
    })
  refreshInfo(kind: Kind, then?: () => void) {
    if (this.drawn[kind].isBusy) return
    const cost = db.refreshCost(kind)
    // Lasts until the new state is there: what still shows as free would be paid for unasked.
    const send = () =>
      this.step<void>((back, refused) => {
        const renew = () => {
          tip('刷新成功')
          this.getStarTowerInfo(kind, back)
        }
        MsgFun.starbuilding_StarBuildingRefreshReward(kind, renew, undefined, refused)
      }, then)
    pay(cost, send, cost[0] && { ask: `是否花费${cost[0].num}玉币刷新奖励？`, once: 'stars' })
  }
}
ModuleMgr.starTowerModule = new StarTowerModule()
