/*
 * Fills the sheets for goals, server rewards, lucky players and the damage ranking from `invadeDB`
 * and its tables. Each `draw` turns table rows and the player's progress into the rows that the
 * layouts expect. Claims and the ranking go through the invade module, while the sheets themselves
 * change nothing in the store.
 */
import { StringUtils } from '#base'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, rowsOf, tip } from '#state'
import { damageRankWin } from '#windows/rank'
import { getInvadeBoss, getInvadeBossRank } from './invading-boss.store'
import { InvadeTargetViewUI, invadeLuckViewUI, invadeRewardViewUI, type Target } from './rewards.layout'

const db = DB.ins.invadeDB
const short = StringUtils.numberToShortString
/**
 * A state's place here is its sort key, so goals to claim come first and claimed ones last.
 * Sorting is stable: equal states keep the table's order.
 */
const ORDER = ['take', 'shut', 'done'] as const

export class InvadeTargetView extends panel(InvadeTargetViewUI) {
  static NAME = 'InvadeTargetView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    // `claimable` is read at the click, not at `init`, so one request carries the ids that are
    // open by then.
    this.ui.btnAll.setClickHandler(() => ModuleMgr.invadeModule.getTargetReward(...db.claimable))
  }
  override draw() {
    const { rewardTaskId = [], totalDamage = 0 } = db.invadeVo ?? {}
    // The getter filters the table on every read, so one result serves all rows.
    const { claimable } = db
    // `done` is tested first. A goal whose damage is reached but whose period no longer runs is
    // not claimable, and so falls to `shut`.
    const stateOf = (id: number) => (rewardTaskId.includes(id) ? 'done' : claimable.includes(id) ? 'take' : 'shut')
    this.ui.btnAll.disabled = !claimable.length
    this.ui.list.dataSource = db.targets
      .map(
        ({ id, need, sce, reward }): Target => ({
          words: sce.replace('{0}', short(need)),
          progress: `${short(totalDamage)}/${short(need)}`,
          items: reward,
          state: stateOf(id),
          take: () => (claimable.includes(id) ? ModuleMgr.invadeModule.getTargetReward(id) : tip('尚未达成')),
        }),
      )
      .sort((a, b) => ORDER.indexOf(a.state) - ORDER.indexOf(b.state))
  }
}

export class InvadeRewardView extends panel(invadeRewardViewUI) {
  static NAME = 'InvadeRewardView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    // A grade counts once the damage exceeds its lower bound: with bounds 0, 10 and 20, a damage
    // of 15 reaches the second, and 0 reaches none.
    const reached = db.getReached()
    // Comparing ids works only while they rise with the damage in the table.
    ui.list.dataSource = db.grades.map(({ id, harmLimitShow: [from = 0, to = 0], reward }) => ({
      level: id,
      harm: `${short(from)}~${short(to)}`,
      reward,
      isReached: id <= (reached?.id ?? 0),
    }))
    ui.rankLb.text = reached ? `${reached.id}档` : ''
    ui.rewardList.dataSource = reached?.reward ?? []
    ui.tips2.visible = !reached
  }
}

const WINNERS = 3
export class InvadeLuckyView extends panel(invadeLuckViewUI) {
  static NAME = 'InvadeLuckyView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    const winners = db.invadeVo?.luckPlayerInfo ?? []
    // The gifts are those of the running or next period, whereas the names come from the server's
    // info.
    ui.list.dataSource = getInvadeBoss(db.getShowId())?.luckReward ?? []
    ui.headList.dataSource = winners.slice(0, WINNERS)
    tellNone(ui.nonBox, winners.length ? '' : '没有上一期的幸运儿')
  }
}

/** Who has hurt the elephant most. */
export class InvadeRankWin extends damageRankWin({
  label: '累积伤害:',
  own: '我的排名',
  tip: '活动结束后，奖励通过邮件发放',
  // The server's `rank` holds the damage and `extend2` the place. A row with `rank` 98,650,000 and
  // `extend2` 1 becomes score 98,650,000 at place 1; the new fields must follow the spread to
  // replace the old.
  ask: (show) =>
    ModuleMgr.invadeModule.getInvadeRank(({ rank }) => show(rank.map((one) => ({ ...one, score: one.rank, rank: one.extend2 })))),
  best: () => db.invadeVo?.totalDamage ?? 0,
  places: () => rowsOf(getInvadeBossRank(db.getShowId())?.id),
}) {
  static override NAME = 'InvadeRankWin'
  override layer = MvcConst.TIP_LAYER
}
