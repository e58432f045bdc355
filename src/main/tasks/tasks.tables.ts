import { defineTable, type Item } from '#state'

/** What tasks ask for, by the number in their tables. */
export const TaskConst = {
  Type_Monster_GJ: 101,
  TALK_TO_EnterGame: 102,
  Type_Qianghua: 103,
  COPY_DONE: 104,
  ENTER_SCENE: 105,
  TASK_SPEAK: 106,
  CHANGE_EQUIP: 107,
  TYPE_LEVEL: 108,
  TYPE_FIGHTER_1: 109,
  TYPE_FIGHTER_2: 110,
  TYPE_FIGHTER_3: 111,
  TYPE_FIGHTER_4: 112,
  TYPE_STRONG: 113,
  TYPE_JL: 114,
  TYPE_DAILYINS: 115,
  TYPE_CCY: 116,
  TYPE_JLPART: 117,
  TYPE_RANKBOSS: 118,
  TYPE_WORLDBOSS: 119,
  TYPE_POWER: 120,
  TYPE_JJC: 121,
  TYPE_JJCRANK: 122,
  TYPE_DAILYINS_NUM: 123,
  TYPE_CCY_1: 124,
  TYPE_ZM: 125,
  TYPE_UPLEVEL: 126,
  TYPE_FIGHTER_LEVEL: 127,
  CHAPTER_BOX: 128,
  TYPE_TP: 129,
  TYPE_EQUIP: 130,
  TYPE_EQUIP_QH: 131,
  TYPE_SGZ_CHAPTER: 132,
  TYPE_SGWS: 133,
  TYPE_SGWS_GUAN: 134,
  TYPE_MJ: 135,
  TYPE_MJ_CHAPTER: 136,
  TYPE_ARMYLIST: 137,
  TYPE_CHARGE: 138,
  TYPE_CHARGE_2: 139,
  TYPE_CHARGE_3: 140,
  TYPE_LOGIN: 141,
  TYPE_VIP: 142,
  TYPE_CHAPTER: 143,
  TYPE_WEAR: 144,
  TYPE_RESET_WS: 145,
  TYPE_JL_LV: 146,
  TYPE_JL_NUM: 147,
  TYPE_WEAR_EQUIPT: 148,
  TYPE_HURT: 149,
  TYPE_STAR_WS: 150,
  TYPE_ZM_NUM: 151,
  TYPE_EQUIP_JL: 152,
  TYPE_BS: 153,
  TYPE_FASTER: 154,
  TYPE_FJ: 155,
  TYPE_ZM_10: 156,
  TYPE_ZMCOIN_10: 157,
  TYPE_BOSS: 158,
  TYPE_ACHIEVE: 159,
  TYPE_PET: 160,
} as const

export interface TaskRow {
  id: number
  name: string
  /** 1 daily, 2 weekly, 3 main line, 5 for clearing stages. */
  type: number
  award: Item[]
  /** Points towards the chests of its kind. */
  activity?: number
  /** What it takes: the first that is set. */
  need?: number
  num: number
  /** Mostly one of `TaskConst`. */
  taskType: number
  jumpId: number
  /** The player's level and the server's day from which on it is listed. */
  level?: number
  days?: number
}
export const { getTask, taskRows } = defineTable<TaskRow>()('task')
/**
 * `count` 1: the target is a place in a ranking, to be reached from below. `requirement`: its text, with "{0}" or "{1}" for the target.
 * `system`: where it is done.
 */
export const { getTaskTypeNew } = defineTable<{ count?: number; requirement?: string; system?: { system: number }[] }>()('taskTypeNew')
export const { getTaskActiveR, getTaskActiveRId } = defineTable<{ id: Record<number, { need: number; award: Item[] }> }>()(
  'taskActiveR',
  'id',
)
