import { mvc, type Views } from '#mvc'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { gradeAt, guardOf, MOST, yunMengBox, yunMengShop, yunMengTask } from '#realm/tables/pve/marsh'
import { heroes, sampleRows } from '#samples'
import { DB } from '#state'
import './marsh.module'
import * as views from './marsh.views'

mvc.reg(...Object.values(views))
sampleRows({ factors, fighter, yunMengBox, yunMengShop, yunMengTask })
const db = DB.ins.yunMengDB
const lineup = heroes.slice(0, 5).map(({ tid, stars }) => ({ key: tid, value: 999, valueStr: String(stars) }))
const foe = (pos: number) => {
  const { reward, first } = guardOf(gradeAt(pos), 0)
  const shown = [...lineup.slice(pos % 5), ...lineup]
  return {
    id: pos,
    pos,
    diff: gradeAt(pos),
    fightValue: 99_999_999,
    lineup: shown.slice(0, 5),
    first: first.length,
    rewards: [...first, ...reward].map((one) => ({ type: 2, extra: 0, ...one })),
  }
}
const show = (name: keyof Views & `YunMeng${string}`, param?: () => unknown) => () => {
  DB.ins.serverTimeDB.getZeroTime = () => 1000 * (DB.ins.serverTimeDB.nowServerSecond + 80_000)
  db.info = {
    monsterLineups: Array.from({ length: MOST }, (_, i) => foe(i + 1)),
    altarNum: 99,
    activeNum: 60,
    receivedActive: [1],
    sweep: 1,
    resetTimes: 10,
    receivedTasks: [2],
    shop: [1, 2, 3].map((key) => ({ key, value: Number(key === 2) })),
    task: [1, 2, 3, 4, 5, 6].map((key) => ({ key, value: key === 3 ? 99 : 2 })),
  }
  mvc.open(name as 'YunMengMainView', param?.() as undefined)
  return mvc.getView(name)!.container!
}
export const YunMengMainView = show('YunMengMainView')
export const YunMengActView = show('YunMengActView', () => db.npcInfo.at(-1))
export const YunMengJiTanView = show('YunMengJiTanView')
export const YunMengShopView = show('YunMengShopView')
export const YunMengTaskView = show('YunMengTaskView')
