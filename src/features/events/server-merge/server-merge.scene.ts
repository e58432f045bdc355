import { mvc } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import * as tables from '#realm/tables/events/mergeServer'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './server-merge.module'
import * as views from './server-merge.views'

mvc.reg(...Object.values(views))
const { mergeServer, mergeServerL, mergeServerG, mergeServerT, mergeServerM, mergeServerS } = tables
sampleRows({ charge, itemNew, mergeServer, mergeServerL, mergeServerG, mergeServerT, mergeServerM, mergeServerS })
server.answer = (sender) => (sender.endsWith('GetInfo') ? info : {})

const info = {
  endTime: 604_799,
  openDays: 3,
  rewardState: 0,
  score: 55,
  receivedDays: [1],
  loginGifts: [1],
  receivedTasks: [1],
  receivedScores: [20],
  shopData: [{ key: 3, value: 5 }],
  indulgenceData: [{ key: 2, value: 3 }],
  taskData: [1, 2, 4, 7].map((key) => ({ key, value: 3 * key })),
}
const open = (name: 'MergeServerMainView' | 'MergeServerTargetPreView', page?: number) => () => {
  Object.assign(DB.ins.mergeServerDB, { id: 1, info })
  mvc.open(name, page as never)
  return mvc.getView(name)!.container!
}
export const MergeReward = open('MergeServerMainView', 0)
export const MergeDays = open('MergeServerMainView', 1)
export const MergeOffers = open('MergeServerMainView', 2)
export const MergeGoals = open('MergeServerMainView', 3)
export const MergeTasks = open('MergeServerMainView', 4)
export const MergeShop = open('MergeServerMainView', 5)
export const MergeTargets = open('MergeServerTargetPreView')
