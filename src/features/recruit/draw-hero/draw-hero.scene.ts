import { mvc, type Views } from '#mvc'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { drawC, drawCBp, drawCLib, drawCTask } from '#realm/tables/recruit/drawHero'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './draw-hero.module'
import './draw-hero.pages'
import * as views from './draw-hero.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, charge, drawC, drawCBp, drawCLib, drawCTask, functionOpen, itemNew })
const info = {
  activityId: 2047,
  endTime: 2591940,
  allTimes: 120,
  limitTimes: 20,
  buyIntegralGift: 1,
  integral: 310,
  integralTasks: [1, 2],
  tasks: [1, 2, 3],
  buyShops: [{ key: 1, value: 1 }],
  accumulateTasks: [1],
  buyGift: [{ key: 2, value: 3 }],
  records: Array.from({ length: 40 }, (_, i) => ({ itemId: i % 9 ? 1013 : 401, itemNum: 3, time: 1_800_000_000 + i })),
}
const shown =
  (tab: number, more: Partial<typeof info> = {}) =>
  () => {
    set(DB.ins.drawGenDB, { id: 1, info: { ...info, ...more } })
    mvc.open(views.DrawGenMainView, tab)
    return mvc.getView('DrawGenMainView')!.container!
  }
export const DrawGenDraw = shown(1)
export const DrawGenPass = shown(2)
export const DrawGenPassUnsold = shown(2, { buyIntegralGift: 0 })
export const DrawGenShop = shown(3)
export const DrawGenGoals = shown(4)
export const DrawGenGifts = shown(5)
const show = (name: keyof Views & `DrawGen${string}`) => () => {
  set(DB.ins.drawGenDB, { id: 1, info: info })
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const DrawGenTasks = show('DrawGenIngetrlGiftView')
export const DrawGenStages = show('DrawGenPreView2')
export const DrawGenPool = show('DrawGenPreView')
export const DrawGenRecords = show('DrawGenRecordView')
