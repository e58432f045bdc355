import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal } from '#play'
import { set } from '#set'
import { DB, defineTable, type Item, rowsOf, tip } from '#state'
import { CHECKPOINTS, LAST } from './rules'

interface FirstReward extends Item {
  /** The wave that brings it. */
  need: number
}
/** By camp: what a hunting party needs, and its layers with what their first conqueror gets, and what their box holds each day. */
export const { getLszl, getLszlLayer, lszlRows } = defineTable<{
  id: number
  limit: [camp: number, count: number]
  rankId: number
  layer: Record<number, { rewardF: FirstReward[]; rewardD: Item[] }>
}>()('lszl', 'layer')
/** Good advice, by what it is about and how good it is. */
export const { getLszlBuffSubId } = defineTable<{ subId: Record<number, { value: number; desc: string; icon: number; color: number }> }>()(
  'lszlBuff',
  'subId',
)
/** What the places of a ranking bring. */
export const { getLszlRank } = defineTable<{ places: Record<number, { rank: number[]; reward: Item[] }> }>()('lszlRank')

export type Offer = Reply<'LSZL_GET_LAYER_BUFF_LIST'>['buffList'][number]
/** Foes flee through the steppe from layer to layer; whoever hunts them takes his wounds along. */
export class ChaseDeerDB {
  camp = 0
  layerNum = 0
  info?: Reply<'LSZL_GET_INFO'>
  /** The layer that is fought for, and how far the hunt has come in it; 0: none is under way. */
  curFightLayerNum = 0
  clientWaveNum = 0
  checkBuffList: readonly Offer[] = []
  /** The server second at which another camp's turn comes. */
  end = 0
  /** Since the last day the box wasn't opened, and the player hasn't looked. */
  onceRed = true

  getFirstCampRewardInfo = (camp: number) => this.info?.firstList.find((one) => one.camp === camp)
  getFirstRewardInfo = (camp: number, layer: number) => this.getFirstCampRewardInfo(camp)?.layerList.find((one) => one.layer === layer)
  isCanReceive = (camp: number, layer: number, need: number) => !!this.getFirstRewardInfo(camp, layer)?.checkpoints.includes(need)
  /** So far the player has come in a layer. */
  reachedIn(camp: number, layer: number) {
    const { layer: last = 0, checkpoint = 0 } = this.getFirstCampRewardInfo(camp) ?? {}
    const known = last > layer ? LAST : last === layer ? checkpoint : 0
    return camp === this.camp && layer === this.curFightLayerNum ? Math.max(known, this.clientWaveNum) : known
  }
  isReceived = (camp: number, layer: number, need: number) => !this.isCanReceive(camp, layer, need) && this.reachedIn(camp, layer) >= need

  getFirstRewards(camp: number, layer: number) {
    return (getLszlLayer(camp, layer)?.rewardF ?? []).map(({ need, ...item }) => ({
      need,
      ...goal({
        items: [item],
        value: this.reachedIn(camp, layer),
        target: need,
        claimed: this.isReceived(camp, layer, need),
        claim: () => ModuleMgr.chaseDeerModule.requestReceiveFirstReward(camp, layer, need),
      }),
    }))
  }
  isHaveCanReceive = (camp: number, layer: number) => anyToTake(this.getFirstRewards(camp, layer))
  isHadAllReceived = (camp: number, layer: number) => this.getFirstRewards(camp, layer).every(({ state }) => state === 'done')
  isCampRed = (camp: number) => !!this.getFirstCampRewardInfo(camp)?.layerList.some(({ checkpoints }) => checkpoints.length)
  /** Prizes wait, maybe in layers of a camp whose turn is over. */
  isFirstRed = () => this.getCampList().some(this.isCampRed)
  /** What a hunt that goes on brings next. */
  getShowNextReward(wave: number) {
    const all = this.getFirstRewards(this.camp, this.curFightLayerNum)
    return all.find(({ state }) => state === 'take') ?? all.find(({ state, need }) => state !== 'done' && need >= wave)
  }
  /** The layers of a camp: where something can be taken first, what is through with last. */
  getFirstRewardList(camp: number) {
    return rowsOf(getLszl(camp)?.layer)
      .map(({ id: layerId }) => ({
        layerId,
        rewards: this.getFirstRewards(camp, layerId),
        order: this.isHaveCanReceive(camp, layerId) ? 0 : this.isHadAllReceived(camp, layerId) ? 2 : 1,
      }))
      .sort((a, b) => a.order - b.order || a.layerId - b.layerId)
  }

  getMaxWaveNum = () => LAST
  getCampList = () => lszlRows().map(({ id }) => id)
  /** The last layer that was cleared. */
  getCurLayer() {
    const { layer = 0, checkpoint = 0 } = this.getFirstCampRewardInfo(this.camp) ?? {}
    return checkpoint >= LAST ? layer : layer - 1
  }
  checkAll = () => this.getCurLayer() >= rowsOf(getLszl(this.camp)?.layer).length
  /** What today's box holds. */
  getBox = () => getLszlLayer(this.camp, this.getCurLayer())?.rewardD ?? []
  canOpenBox = () => !!this.info && !this.info.drawBox && this.getCurLayer() > 0

  /** Whom the present camp wants in the party. */
  get ask() {
    const [camp, count] = getLszl(this.camp)?.limit ?? [0, 0]
    return { text: `至少上阵${count}个${DB.ins.newRoleDB.nameDic[camp] ?? ''}武将（{0}/${count})`, of: [{ camp, count }] }
  }
  checkCamp(showTip = false) {
    const { isMet, text } = DB.ins.arrayingDB.answerTo(this.ask)
    if (!isMet && showTip) tip(text)
    return !!isMet
  }

  /** A wave has fallen just now. */
  updateCurCampFirstCheckpoint() {
    const { info, camp, curFightLayerNum: layer, clientWaveNum: wave } = this
    if (!info || !layer) return
    const mine = this.getFirstCampRewardInfo(camp) ?? { camp, layer: 0, checkpoint: 0, layerList: [] }
    if (!info.firstList.includes(mine)) info.firstList.push(mine)
    if (mine.layer > layer || (mine.layer === layer && mine.checkpoint >= wave)) return // he has been here before
    set(mine, { layer, checkpoint: wave })
    if (!CHECKPOINTS.includes(wave)) return
    const waiting = mine.layerList.find((one) => one.layer === layer)
    if (waiting) waiting.checkpoints.push(wave)
    else mine.layerList.push({ layer, checkpoints: [wave] })
    this.tell()
  }
  updateFirstRewardInfo({ camp, layer, checkpoint }: Reply<'LSZL_RECEIVE_FIRST_REWARD'>) {
    const waiting = this.getFirstRewardInfo(camp, layer)
    if (waiting) waiting.checkpoints = waiting.checkpoints.filter((wave) => wave !== checkpoint)
    this.tell()
  }
  private tell() {
    mvc.send('CHASEDEER_FIRSTREWARD')
    mvc.send('CHASEDEER_RED')
  }
  checkRed = () => this.onceRed || this.canOpenBox() || this.isFirstRed()
  isHunting = (entry: { type: number }) => entry.type === BattleType.CHASE_DEER
}
DB.ins.chaseDeerDB = new ChaseDeerDB()
