import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, offer } from '#play'
import { DB, defineTable, factorText, type Item, pricesIn, valueAt } from '#state'
import { ENERGY, isEasy, SPIRITS } from './rules'

export const { yunMengTaskRows } = defineTable<{
  id: number
  name: string
  desc: string
  need: number
  /** How many points it adds for the chests. */
  active: number
  reward: Item[]
}>()('yunMengTask')
export const { yunMengBoxRows } = defineTable<{ id: number; num: number; reward: Item[] }>()('yunMengBox')
export const { getYunMengShop } = defineTable<{ item: Item; price: Item; limit: number; discount: string }>()('yunMengShop')

type Info = Reply<'YMS_GET_INFO'>
const EMPTY: Info = {
  monsterLineups: [],
  altarNum: 0,
  activeNum: 0,
  receivedActive: [],
  sweep: 0,
  shop: [],
  task: [],
  receivedTasks: [],
  resetTimes: 0,
}
/** A marsh full of people who don't want to be found, its altar, and a woman who sells what she has fished out of it. */
export class YunMengDB {
  info: Info = EMPTY
  /** The player hasn't been there since he came into the game. */
  onceRed = true
  /** She has something new: she shows it as soon as the fight is over. */
  isNeedShop = false

  get npcInfo() {
    return this.info.monsterLineups.map(({ id, pos, diff, fightValue, lineup, rewards, first }) => ({
      id,
      pos,
      diff,
      fighterVue: fightValue,
      monArr: lineup.map((lineupData) => ({ lineupData })),
      awdList: rewards.map((item, i) => ({ item, isShow: i < first })),
    }))
  }
  at = (place: number) => this.npcInfo.find(({ pos }) => pos === place)
  get resetTimes() {
    return this.info.resetTimes
  }
  countOf = (grade: number) => this.info.monsterLineups.filter(({ diff }) => diff === grade).length
  getIsCanSweep = () => this.info.monsterLineups.some(({ diff }) => isEasy(diff))

  get jiTanInfo() {
    return { curJiFen: this.info.altarNum, maxJiFen: Number(factorText(ENERGY)) || 1 }
  }
  /** What the altar may give. */
  get spirits() {
    return pricesIn(factorText(SPIRITS))
  }
  getJiTanRed = () => this.jiTanInfo.curJiFen >= this.jiTanInfo.maxJiFen

  get taskInfo() {
    const { task, receivedTasks } = this.info
    return yunMengTaskRows().map(({ id, name: title, desc, need: target, active, reward: items }) => {
      const value = Math.min(target, valueAt(task, id))
      const claim = () => ModuleMgr.yunMengModule.receiveTask(id)
      return {
        title,
        value,
        target,
        desc: `${desc}，活跃+${active}`,
        ...goal({ items, value, target, claimed: receivedTasks.includes(id), claim, labels: { shut: '进行中' } }),
      }
    })
  }
  get boxInfo() {
    const { activeNum: value, receivedActive } = this.info
    return yunMengBoxRows().map(({ id, num: need, reward: items }) => {
      const claim = () => ModuleMgr.yunMengModule.receiveActive(id)
      return { need, tips: `活跃达到${need}可领取`, ...goal({ items, value, target: need, claimed: receivedActive.includes(id), claim }) }
    })
  }
  getTaskRed = () => anyToTake([...this.taskInfo, ...this.boxInfo])

  get shopInfo() {
    return this.info.shop.flatMap(({ key: id, value }) => {
      const row = getYunMengShop(id)
      if (!row) return []
      const { item, price, limit, discount: zheKouStr } = row
      const take = () => ModuleMgr.yunMengModule.buyShop(id)
      return { item, coin: price.id, zheKouStr, ...offer({ items: [item], left: limit - value, price: [price], take }) }
    })
  }
  getRed = () => this.getJiTanRed() || this.getTaskRed() || this.onceRed

  update(info: Info) {
    const known = this.info.shop.map(({ key }) => key)
    if (this.info !== EMPTY && info.shop.some(({ key }) => !known.includes(key))) this.isNeedShop = true
    this.info = info
    for (const notice of ['YUNMENG_DOT', 'YUNMENG_JITAN_UPDATE', 'YUNMENG_SHOPBUY_UPDATE'] as const) mvc.send(notice)
  }
}
DB.ins.yunMengDB = new YunMengDB()
