import { mvc } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { fighterTargetLoad } from '#realm/tables/heroes/fighterTargetLoad'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './general-star-road.module'
import * as views from './general-star-road.views'

const { TargetLoadBox, ...windows } = views
mvc.reg(...Object.values(windows))
sampleRows({ attrName, fighterTargetLoad, itemNew })
DB.ins.functionIds.push(90129)
const at = (stage: number, progress: number[], received: number[] = []) => {
  const missionList = progress.map((value, i) => ({ missionId: 100 * stage + i + 1, progress: value, received: received[i] ?? 0 }))
  const info = { stage, stageReward: 0, missionList }
  server.answer = () => info
  DB.ins.targetLoadDB.loadInfoBack(info)
}
const show = <N extends keyof Views & `Target${'Load' | 'Reward'}${string}`>(name: N, param: Views[N]) => {
  mvc.open(name as 'TargetLoadUpView', param as number)
  return mvc.getView(name)!.container!
}
const level = (id: number) => ({
  round: 1,
  lv: id,
  need: 10 * id,
  basicReward: [{ id: 1010, num: 99 }],
  highReward: [{ id: 1011, num: 99 }],
})
sampleRows({ battlePassDraw: { 10: { id: { 1: level(1), 2: level(2) } } } })
/** With a pass that has something to give. */
export const Road = () => {
  if (!DB.ins.battlePassDB)
    Object.assign(DB.ins, {
      battlePassDB: {
        infoMap: new Map([10, 7].map((kind) => [kind, { point: 99, rewardList: [] }])),
        checkFuncIsOpen: () => false,
        checkAllIsReceived: () => false,
        checkBattlePassRed: () => true,
      },
    })
  at(7, [30, 12, 79, 4999], [1])
  return show('TargetLoadView', undefined)
}
export const RoadToRise = () => {
  at(4, [15, 15, 5, 500, 5, 16], [1, 1, 1, 1, 1, 1])
  return show('TargetLoadView', undefined)
}
export const NewTitle = () => show('TargetLoadUpView', 6)
export const LastTitle = () => show('TargetLoadUpView', 8)
export const StageRewards = () => show('TargetRewardView', 6)
export const RoadOnTheField = () => {
  at(7, [30, 12, 79, 4999], [1])
  const part = new TargetLoadBox()
  part.init()
  part.onTabOpen()
  return set(part.container!, { width: 720, height: 1280 })
}
