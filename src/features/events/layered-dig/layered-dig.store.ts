import { CallBack, storage } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, doneLast, goal, offer, shortOf, tellItem } from '#play'
import { DB, type Item, PC, rowsOf, tip, valueAt } from '#state'
import { getSecretTreasure, getSecretTreasureExcavate, getSecretTreasureExcavateSubId } from './layered-dig.tables'
import { findsAt, grown, isCleared, lastLayer, passedLayers, TREASURE } from './rules'

/** A broken block: its place, and the row of what it held with the number there. */
export type Broken = Reply<'SECRE_TREASURE_GET_INFO'>['layersData'][number]
export interface DigCell {
  index: number
  type?: number
  reward?: Item[]
  bomb?: number
}

/** Layer beneath layer, each to be dug up cell by cell. */
export class SecretTreasureDB {
  /** The event's row. */
  id = 0
  info?: Reply<'SECRE_TREASURE_GET_INFO'>

  setInfo(info: Reply<'SECRE_TREASURE_GET_INFO'>) {
    this.info = info
    mvc.send('SECRETTREASURE_INFO')
  }
  addBroken(cell: Broken) {
    const { info } = this
    if (info) this.setInfo({ ...info, layersData: [...info.layersData.filter(({ key }) => key !== cell.key), cell] })
  }
  getCurrSecTrea = () => getSecretTreasure(this.id)
  getRewardAddPec = () => this.getCurrSecTrea()?.bonus ?? 0
  get cost() {
    return this.getCurrSecTrea()?.cost ?? []
  }
  private get at() {
    return { layers: this.info?.layers ?? 1, dug: this.info?.layersData.length ?? 0 }
  }
  /** How many layers there are. */
  get last() {
    const row = this.getCurrSecTrea()
    return row ? lastLayer(row) : 1
  }
  isClearance = () => {
    const row = this.getCurrSecTrea()
    return !!row && isCleared(row, this.at)
  }
  canGoDeeper = () => !!this.info && this.at.dug >= (this.getCurrSecTrea()?.times ?? 0) && !this.isClearance()
  private get passed() {
    const row = this.getCurrSecTrea()
    return row ? passedLayers(row, this.at) : 0
  }

  /** What a find consists of, by its row and its number there. */
  findOf(id: number, sub: number) {
    const one = getSecretTreasureExcavateSubId(id, sub)
    return one && { type: getSecretTreasureExcavate(id)?.type, reward: grown(one.reward, this.getRewardAddPec()), bomb: one.bomb }
  }
  /** The cells of this layer. Those that are still shut have nothing but their place. */
  get layaersList(): DigCell[] {
    const { layersData = [] } = this.info ?? {}
    return Array.from({ length: this.getCurrSecTrea()?.times ?? 0 }, (_, index) => {
      const dug = layersData.find(({ key }) => key === index)
      return { index, ...(dug && this.findOf(dug.value.key, dug.value.value)) }
    })
  }
  private poolAt(layer: number, isTreasure: boolean) {
    const row = this.getCurrSecTrea()
    if (!row || !this.info) return []
    return [...new Set(findsAt(row, layer))].flatMap((id) => {
      const { type, subId } = getSecretTreasureExcavate(id) ?? {}
      return (type === TREASURE) === isTreasure ? rowsOf(subId).flatMap(({ reward }) => grown(reward, this.getRewardAddPec())) : []
    })
  }
  /** What else this layer may hold, and its treasures. */
  getExcavateRewardList1 = () => this.poolAt(this.at.layers, false)
  getExcavateRewardList2 = () => this.poolAt(this.at.layers, true)
  getExcavateAllTreasure = () => {
    const all = Array.from({ length: this.last }, (_, i) => ({ layer: i + 1, treasureReward: this.poolAt(i + 1, true) }))
    return all.filter(({ treasureReward }) => treasureReward.length)
  }

  // ---- What the player would like of each layer, kept on his device until the event ends

  /** No cookie: those are forgotten with the day. */
  private get wishes() {
    return `${DB.ins.playerInfo.playerId}${PC.SECRET_TREASURE}`
  }
  private get chosen() {
    const [end, text = ''] = (storage.get(this.wishes) ?? '').split(' ')
    const all = Number(end) > DB.ins.serverTimeDB.nowServerSecond ? text.split('/').filter(Boolean) : []
    return new Map(all.map((one) => one.split('#').map(Number) as [number, number]))
  }
  getRewardSelect = (layer: number) => this.chosen.get(layer) ?? -1
  setRewardSelect(layer: number, index: number) {
    const all = [...this.chosen.set(layer, index)].sort(([a], [b]) => a - b)
    storage.set(this.wishes, `${this.info?.endTime ?? 0} ${all.map(([layer, index]) => `${layer}#${index}/`).join('')}`)
    mvc.send('SECRETTREASURE_INFO')
  }
  private choose(layer: number, list: Item[]) {
    const take = (index: number) => this.setRewardSelect(layer, index)
    const selectIndex = this.getRewardSelect(layer) + 1
    mvc.open('ItemSelectedView', {
      list,
      selectIndex,
      okName: '确认',
      titleName: '自选奖励',
      useSelParm: true,
      callBack: new CallBack(take),
    })
  }

  getTaskInfo = (layer: number) => this.info?.taskIds.find(({ key }) => key === layer)
  getRewardList = () => {
    const { passed } = this
    const all = rowsOf(this.getCurrSecTrea()?.rewards).map(({ id: layer, reward, select }) => {
      const claimed = this.getTaskInfo(layer)
      const choice = claimed ? claimed.value : this.getRewardSelect(layer)
      const claim = () => {
        if (select.length && !select[choice]) tip('请先选择自选奖励')
        else ModuleMgr.secretTreasureModule.reqReceiveTaskReward(layer, Math.max(0, choice))
      }
      const lead = () => mvc.closeView('SecretTreasureReward')
      const mine = {
        item: select[choice],
        isChoice: !claimed,
        tap: () => (claimed ? tellItem(select[choice]!) : this.choose(layer, select)),
      }
      return {
        title: `通过秘境寻宝${layer}层`,
        note: `（${passed}/${layer}）`,
        choices: [...(select.length ? [mine] : []), ...reward.map((item) => ({ item, tap: () => tellItem(item) }))],
        ...goal({ items: reward, value: passed, target: layer, claimed: !!claimed, claim, lead }),
      }
    })
    return doneLast(all)
  }
  getGiftInfo = (id: number) => valueAt(this.info?.buyGift, id)
  getGiftList = () => {
    const all = rowsOf(this.getCurrSecTrea()?.gifts).map(({ id, name, reward, only, chargeId, currency }) => {
      const left = only ? Math.max(0, only - this.getGiftInfo(id)) : undefined
      return {
        title: name,
        note: only ? `(每日限购${left}/${only}次)` : '（无限购）',
        coin: chargeId ? 0 : (currency[0]?.id ?? 0),
        choices: reward.map((item) => ({ item, tap: () => tellItem(item) })),
        ...offer({
          items: reward,
          left,
          price: chargeId || (currency.length ? currency.slice(0, 1) : 0),
          labels: { take: '免费' },
          tips: { done: '限购次数已用完' },
          take: () => ModuleMgr.secretTreasureModule.reqReceiveFreeGift(id),
        }),
      }
    })
    return doneLast(all)
  }

  canDig = () => !!this.info && this.at.dug < (this.getCurrSecTrea()?.times ?? 0) && !shortOf(this.cost)
  hasGift = () => anyToTake(this.getGiftList())
  hasReward = () => anyToTake(this.getRewardList())
  secretTreasureRed = () => this.canDig() || this.canGoDeeper() || this.hasGift() || this.hasReward()
}
DB.ins.secretTreasureDB = new SecretTreasureDB()
