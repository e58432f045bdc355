import type { RankEntry } from '#cells/rank-cell'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { PC, rowsOf } from '#state'
import { getTemplateActivity } from '#state/events.tables'
import { placesText } from '#state/texts'

const READY = 1
const CLAIMED = 2

/** One of the acts in which players gather points: toward goals, and for a place in the ranking. */
export class WealthAct {
  /** The row of its goals. */
  id = 0
  info?: Reply<'TEMPLATE_ACTIVITY_INFO'>
  constructor(readonly func: number) {}

  private get tab() {
    return getTemplateActivity(this.id)
  }
  setInfo(info: Reply<'TEMPLATE_ACTIVITY_INFO'>) {
    this.info = info
    mvc.send('WEALTHY_INFO_UPDATE')
  }
  update({ keyValue }: Reply<'TEMPLATE_ACTIVITY_REWARD'>) {
    if (this.info) this.setInfo({ ...this.info, list: this.info.list.map((one) => (one.key === keyValue.key ? keyValue : one)) })
  }
  getGoals = () =>
    inOrder(
      rowsOf(this.tab?.sId).map(({ id, title, points: target, reward: items, jump }) => {
        const { value = 0, valueStr = '' } = this.info?.list.find(({ key }) => key === id) ?? {}
        const claim = () => ModuleMgr.wealthModule.getWealthyActReward(this.func, id)
        const state = Number(valueStr)
        const row = goal({ items, value: state, target: READY, claimed: state === CLAIMED, claim, way: jump })
        return { title, value: Math.min(value, target), target, ...row }
      }),
    )
  getPlaces = () => (this.tab?.places ?? []).map(({ rank: [first = 0, last], reward: items }) => ({ rank: placesText(first, last), items }))
  checkWealthyActPoint = () => anyToTake(this.getGoals())
}
export const acts = [PC.WEALTHY_ACT1, PC.WEALTHY_ACT2, PC.WEALTHY_ACT3].map((func) => new WealthAct(func))

/** There `rank` is what a player has gathered, and `extend2` his place. */
export const entryOf = ({
  rank: score,
  extend2: rank,
  head: playerHead,
  ...one
}: Reply<'TEMPLATE_ACTIVITY_RANK'>['myRank']): RankEntry => ({
  ...one,
  rank,
  score,
  playerHead,
})
