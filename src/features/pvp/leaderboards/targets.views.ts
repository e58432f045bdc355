import { StringUtils, TimeUtils } from '#base'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { nameColor } from '#play'
import { DB, tip } from '#state'
import { RankAwardFiveWinUI, RankAwardWinUI } from './leaderboards.layout'
import { CAMP_TOWERS, type RankAchiever, type RankTaskRecord, SORT } from './leaderboards.store'
import { getRankRewardTaskId } from './leaderboards.tables'

const db = DB.ins.rankDB
const CLAIMED = 1
/** Their targets call from the towers, too. */
const TOWERS = [SORT.tower, ...CAMP_TOWERS]
const isReady = ({ data, status }: RankTaskRecord) => data.length > 0 && status !== CLAIMED
/** What can be claimed first, then what nobody has reached, then the rest. */
const turnOf = (one: RankTaskRecord) => (isReady(one) ? 0 : one.status === CLAIMED ? 2 : 1)

/** What a board's targets bring everybody, once somebody has reached them. */
export class RankAwardWin extends panel(RankAwardWinUI)<number> {
  static NAME = 'RankAwardWin'
  override layer = MvcConst.MAIN_TOP_LAYER
  override isClickBlank = true
  private get targets() {
    return db.rankTask.get(this.param) ?? []
  }
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => {
      const ready = this.targets.filter(isReady).map(({ taksId }) => taksId)
      if (ready.length) ModuleMgr.rankModule.claim(this.param, ready)
      else tip('当前无可领取的奖励')
    })
  }
  override onOpen(type: number) {
    super.onOpen(type)
    db.nowRewardType = type
    mvc.on('MAIN_RANK_DOT', this.tellTowers, this)
    ModuleMgr.rankModule.getRankNotice(type)
  }
  override onClose() {
    super.onClose()
    db.nowRewardType = 0
  }
  private tellTowers(type: number) {
    if (type === this.param && TOWERS.includes(type)) mvc.send('UPDATE_TOWER_RED')
  }
  override draw() {
    this.ui.getBtn.gray = !this.targets.some(isReady)
    this.ui.list.dataSource = [...this.targets]
      .sort((a, b) => turnOf(a) - turnOf(b))
      .map((target) => {
        const { taksId, status, data } = target
        const { sce = '', num = 0, rankingReward: [prize = { id: 0, num: 0 }] = [] } = getRankRewardTaskId(this.param, taksId) ?? {}
        const [first] = data
        return {
          title: StringUtils.formate(sce, null, num),
          prize,
          first: first && {
            head: first.head,
            name: first.playerName,
            id: first.playerId,
            color: nameColor(first.vip),
          },
          isClaimed: status === CLAIMED,
          claim: () => ModuleMgr.rankModule.claim(this.param, [taksId]),
          look: () => mvc.open('RankAwardFiveWin', data),
        }
      })
  }
}

/** Who has reached a target first. */
export class RankAwardFiveWin extends panel(RankAwardFiveWinUI)<RankAchiever[]> {
  static NAME = 'RankAwardFiveWin'
  override layer = MvcConst.MAIN_TOP_LAYER
  override isClickBlank = true
  override draw() {
    const { ui, param } = this
    ui.tips.visible = !param.length
    ui.list.dataSource = param.map(({ playerId: id, head, playerName: name, time }, i) => ({
      place: i + 1,
      id,
      head,
      name,
      time: TimeUtils.getServerTimeYmd7(time * 1000),
    }))
  }
}
