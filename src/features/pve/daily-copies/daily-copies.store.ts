import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { offer, type Row } from '#play'
import { DB, getFunctionOpen, getItemNew, type Item } from '#state'
import { type CopyRow, personalInsNewRows } from './daily-copies.tables'

type CopyTab = Reply<'NORMAL_INS_INFO'>['allTabs'][number]
const many = (cost: readonly Item[], times: number) => cost.map(({ id, num }) => ({ id, num: num * times }))
const priceText = ([price]: readonly Item[]) => (price ? `${price.num}${getItemNew(price.id)?.name ?? ''}` : '')

/** Stages that bring materials: each is won once, then swept every day. */
export class NewdailyDB {
  dailyCopyDatas: CopyTab[] = []

  setTab(tab: CopyTab) {
    this.dailyCopyDatas = this.dailyCopyDatas.map((one) => (one.type === tab.type ? tab : one))
    mvc.send('UPDATE_DAILYCOPY_INFO')
  }
  /** Each kind by itself, the hardest first. */
  getAllTab() {
    const all = personalInsNewRows()
    return [...new Set(all.map(({ intType }) => intType))].map((type) =>
      all.filter(({ intType }) => intType === type).sort((a, b) => b.difficulty - a.difficulty),
    )
  }
  stagesOf = (type: number) => this.getAllTab().find(([first]) => first?.intType === type) ?? []
  getDailyCopyVo = (type: number) => this.dailyCopyDatas.find((one) => one.type === type)
  timesLeft(type: number) {
    const { remainFreeTimes = 0, remainBuyTimes = 0 } = this.getDailyCopyVo(type) ?? {}
    return { free: remainFreeTimes, more: remainBuyTimes, all: remainFreeTimes + remainBuyTimes }
  }
  /** It has been won, and can be swept. */
  checkCopyFirst = (type: number, difficulty: number) => !!this.getDailyCopyVo(type)?.passDifficulties.includes(difficulty)
  isFinish = ({ intType }: Pick<CopyRow, 'intType'>) => !this.timesLeft(intType).all
  checkCondByDiff = ({ level, func }: CopyRow) => DB.ins.playerInfo.level >= level && DB.ins.isOpenFunc(func)
  /** The hardest that has been won. */
  best = (rows: readonly CopyRow[]) => rows.find(({ intType, difficulty }) => this.checkCopyFirst(intType, difficulty))

  /** What can be done with a stage now. Of those that were won, only the hardest is worth a sweep. */
  rowOf(row: CopyRow, fight: () => void, sweep: () => void): Row & { isWon: boolean } {
    const { intType, difficulty, reward: items, level, cost } = row
    const isWon = this.checkCopyFirst(intType, difficulty)
    if (!isWon) {
      const refuse = this.checkCondByDiff(row) ? undefined : `主公等级达到${level}级后开启`
      return { ...offer({ items, refuse, take: fight, labels: { take: '挑 战', shut: `${level}级开启` } }), isWon }
    }
    const { free, all } = this.timesLeft(intType)
    return {
      ...offer({
        items,
        left: all,
        price: free ? 0 : cost,
        take: sweep,
        ask: free ? undefined : `是否花费${priceText(cost)}扫荡一次？`,
        once: 'copies',
        labels: { take: '扫 荡', open: '扫 荡', done: '已扫荡' },
        tips: { done: '今日扫荡次数已用完' },
      }),
      isWon,
    }
  }
  /** All that are free; when none is, all that can be bought. */
  sweepAll({ intType, cost, reward }: CopyRow, sweep: (times: number) => void) {
    const { free, more } = this.timesLeft(intType)
    const price = many(cost, more)
    return offer({
      items: reward,
      left: free + more,
      price: free ? 0 : price,
      take: () => sweep(free || more),
      ask: free ? undefined : `是否花费${priceText(price)}扫荡${more}次？`,
      tips: { done: '今日扫荡次数已用完' },
    })
  }

  nameOf = ({ func }: CopyRow) => getFunctionOpen(func)?.name ?? ''
  /** Free sweeps wait, or whoever has to be beaten first. */
  checkTempRedPoint = (type: number) => this.timesLeft(type).free > 0 && this.stagesOf(type).some((row) => this.checkCondByDiff(row))
  checkNewDailyCopyRed = () => this.dailyCopyDatas.some(({ type }) => this.checkTempRedPoint(type))
}
