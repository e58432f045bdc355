import { mvc } from '#mvc'
import { server } from '#net/fake'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { personalInsNew } from '#realm/tables/pve/dailyCopies'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './daily-copies.module'
import { NewDailyCopyView as View } from './daily-copies.views'

mvc.reg(View)
sampleRows({ fighter, itemNew, personalInsNew })
const names = ['铜钱副本', '经验副本', '灵石副本', '兵书副本']
sampleRows({ functionOpen: Object.fromEntries(names.map((name, i) => [1301 + i, { name }])) })
server.answer = () => ({})
const show = (type: number, won: number, remainFreeTimes: number) => () => {
  const passDifficulties = [1, 2, 3, 4, 5, 6].slice(0, won)
  DB.ins.newdailyDB.dailyCopyDatas = [1, 2, 3, 4].map((type) => ({ type, passDifficulties, remainFreeTimes, remainBuyTimes: 3 }))
  mvc.open('NewDailyCopyView', 1300 + type)
  return mvc.getView('NewDailyCopyView')!.container!
}
export const NewDailyCopyView = show(1, 3, 2)
export const NewDailyCopyPaid = show(3, 5, 0)
export const NewDailyCopyFirst = show(2, 0, 2)
export const NewDailyCopyBooks = show(4, 6, 2)
