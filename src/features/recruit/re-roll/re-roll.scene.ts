import { mvc } from '#mvc'
import { crazyRecruit } from '#realm/tables/recruit/crazyRecruit'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './re-roll.module'
import * as views from './re-roll.views'

mvc.reg(...Object.values(views))
sampleRows({ crazyRecruit })
const ten = [101, 102, 103, 203, 204, 205, 301, 302, 303, 304].map((id) => ({ type: 4, id, num: 1, extra: 5 }))
DB.ins.crazyRecruitDB.roundInfoList = [
  { round: 1, recruitTimes: 3, state: 0, saves: [{ rewards: ten }, { rewards: ten }, { rewards: ten }], last: ten },
]
export const CrazyRecruitView = () => {
  mvc.open('CrazyRecruitView')
  return mvc.getView('CrazyRecruitView')!.container!
}
export const CrazyRecruitSaveView = () => {
  mvc.open('CrazyRecruitSaveView', { name: '当前结果', key: -1, recordData: { rewards: ten } })
  return mvc.getView('CrazyRecruitSaveView')!.container!
}
