import { mvc } from '#mvc'
import { server } from '#net/fake'
import { personalInsNew } from '#realm/tables/dailyCopies'
import { fighter } from '#realm/tables/fighter'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './daily-copies.module'
import { NewDailyCopyView as View } from './daily-copies.views'

mvc.reg(View)
sampleRows({ fighter, functionOpen, itemNew, personalInsNew })
server.answer = () => ({})
const show = (type: number, won: number, remainFreeTimes: number) => () => {
  const passDifficulties = [1, 2, 3, 4, 5, 6].slice(0, won)
  Object.assign(DB.ins.playerInfo, { level: 42 })
  DB.ins.isOpenFunc = () => true
  DB.ins.newdailyDB.dailyCopyDatas = [1, 2, 3, 4].map((type) => ({ type, passDifficulties, remainFreeTimes, remainBuyTimes: 3 }))
  mvc.open('NewDailyCopyView', type)
  return mvc.getView('NewDailyCopyView')!.container!
}
export const NewDailyCopyView = show(1, 3, 2)
export const NewDailyCopyPaid = show(3, 5, 0)
export const NewDailyCopyFirst = show(2, 0, 2)
export const NewDailyCopyBooks = show(4, 6, 2)
