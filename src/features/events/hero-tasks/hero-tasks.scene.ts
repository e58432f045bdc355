import { mvc } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { heroAccomplish } from '#realm/tables/heroes/heroAccomplish'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import './hero-tasks.module'
import * as views from './hero-tasks.views'

mvc.reg(...Object.values(views))
sampleRows({ factors, heroAccomplish, itemNew })
const db = DB.ins.limitTaskDB
const show = (stateOf: (i: number) => number) => () => {
  DB.ins.functionIds.push(PC.LIMIT_TASK)
  Object.assign(db, { startTime: 0, endTime: 2_591_999 })
  const data = Object.values(heroAccomplish).map(({ id, para }, i) => ({
    key: id,
    value: stateOf(i) ? para : 1,
    valueStr: String(stateOf(i)),
  }))
  server.answer = () => ({ data, fightReward: 0 })
  db.setInfo({ data, fightReward: 0 })
  mvc.open('LimitTaskView')
  return mvc.getView('LimitTaskView')!.container!
}
export const HeroTasks = show((i) => (i === 2 ? 1 : i < 2 ? 2 : 0))
export const HeroTasksThrough = show(() => 2)
