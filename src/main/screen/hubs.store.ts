import { DB } from '#state'
import { defineTable } from '#state/tables'

declare module '#names' {
  interface Stores {
    bottomDB: MainBottomDB
  }
}

/** Which features a hub gathers, as "way;way". */
export const { getTrialMain } = defineTable<{ funs: string }>()('trialMain')
export interface HubRow {
  id: number
  /** The way to the feature, or its function. */
  funs: number
  /** Until the feature says what it is called. */
  name: string
  desc: string
  /** What can be won there. */
  reward: { id: number; num: number }[]
}
export const { getPractice, practiceRows } = defineTable<HubRow>()('practice')
export const { getPractice2, practice2Rows } = defineTable<HubRow>()('practice2')

/** A building of a hub. */
export interface FiefBuildVo {
  /** Picks its pictures. */
  build_id: number
  x: number
  y: number
  /** Where its flag stands. */
  fx: number
  fy: number
  isFlip: number
  name: string
  /** What the hub has placed there. */
  systemid?: number
}
const at = (build_id: number, x: number, y: number, fx: number, fy: number, name: string, isFlip = 0): FiefBuildVo => ({
  build_id,
  x,
  y,
  fx,
  fy,
  isFlip,
  name,
})

/** Where the hubs have their buildings. */
export class MainBottomDB {
  readonly position: Record<number, FiefBuildVo> = {
    1: at(1, 0, 352, 271, 82, '添宝阁'),
    2: at(2, 433, 162, 94, 110, '武\n\n魂'),
    3: at(3, 441, 505, 85, 105, '神\n\n器'),
    4: at(4, 341, 880, 247, 101, '共鸣水晶'),
    5: at(5, -3, 696, 260, 124, ''),
  }
  readonly legion_position: Record<number, FiefBuildVo> = {
    1: at(1, 69, 485, 82, 27, '军团大厅'),
    2: at(2, 377, 224, 46, -42, '军团科技'),
    3: at(3, -1, 210, 244, 10, '军团活动'),
    4: at(4, 523, 537, -4, -58, '军资库', 1),
    5: at(5, 0, 986, 144, 27, '军团商店', 1),
    6: at(6, 504, 761, 58, 20, '军团建设', 1),
    7: at(7, 0, 824, 78, 13, '聚贤阁', 1),
  }
  /** The ways of a hub, in the order of its buildings. */
  getBuilds = (hub: number) => getTrialMain(hub)?.funs.split(';')
}
DB.ins.bottomDB = new MainBottomDB()
