import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, doneLast, goal, offer } from '#play'
import { DB, defineTable, type Item } from '#state'

/** Gifts for whoever reaches a level; there are only so many of each. */
export const { levelRewardRows } = defineTable<{ id: number; lv: number; reward: Item[]; quantity: number }>()('levelReward')

export class LevelGiftsDB {
  id = 0
  info?: Reply<'LEVEL_REWARD_INFO'>

  setInfo(info: Reply<'LEVEL_REWARD_INFO'>) {
    this.info = info
    mvc.send('LEVELPACKAGE_UPDATE_INFO')
  }
  /** What has changed for one of them. */
  update({ data }: Reply<'LEVEL_REWARD_GET'>) {
    if (this.info) this.setInfo({ list: [...this.info.list.filter(({ id }) => id !== data.id), data] })
  }
  /** What the server has told of one of them. */
  getLevelRewardDataVo = (id: number) => this.info?.list.find((one) => one.id === id)
  getGifts() {
    const { level: value } = DB.ins.playerInfo
    const rows = levelRewardRows().map(({ id, lv: level, reward: items, quantity }) => {
      const { status = 0, remainNum: left = quantity } = this.getLevelRewardDataVo(id) ?? {}
      const claim = () => ModuleMgr.levelGiftsModule.getLevelPackReward(id)
      const row =
        status || left > 0
          ? goal({ items, value, target: level, claimed: status > 0, claim, tips: { shut: '未达成奖励条件' } })
          : offer({ items, left, labels: { done: '已领完' }, tips: { done: '奖励剩余为0' } })
      return { level, left, title: `升级达到${level}级(${value}/${level})`, ...row }
    })
    return doneLast(rows)
  }
  checkLevelPackageTabRed = () => anyToTake(this.getGifts())
}
