import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { starBuildingReward } from '#realm/tables/pve/stargazing'
import { items, sampleRows } from '#samples'
import { DB } from '#state'
import { type Kind, STARS } from './rules'
import '#features/recruit/recruit/recruit.module'
import './stargazing.module'
import { StarTowerRewardView, StarTowerView } from './stargazing.views'

mvc.reg(StarTowerView, StarTowerRewardView)
DB.ins.functionIds.push(STARS)
sampleRows({ factors, functionOpen, itemNew, starBuildingReward })
const db = DB.ins.starTowerDB
const page = (kind: Kind) => () => {
  const info = {
    type: kind,
    notAvailableGrids: [3, 6],
    nextFreeRefreshTime: DB.ins.serverTimeDB.nowServerSecond + 28_700,
    point: 640,
    drawnTargetRewards: [1],
    gridInfos: items.slice(2, 10).map(({ id, num }) => ({ key: id, value: num })),
  }
  server.answer = () => info
  db.infos[kind] = info
  mvc.open('StarTowerView', kind)
  return mvc.getView('StarTowerView')!.container!
}
export const StarTowerTab1 = page(1)
export const StarTowerTab2 = page(2)
/** Ten stars have answered. */
export const StarTowerTen = () => {
  const rewards = [...items, ...items].slice(0, 10).map(({ id, num }) => ({ type: 2, id, num, extra: 0 }))
  ModuleMgr.starTowerModule.drawn[1].reply({
    type: 1,
    times: 10,
    girds: [],
    rewards,
    scoreRewards: rewards.slice(0, 1),
    notAvailableGrids: [],
    point: 650,
  })
  return mvc.getView('StarTowerRewardView')!.container!
}
