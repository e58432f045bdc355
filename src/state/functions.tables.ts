import { defineTable } from './tables'

/** When a function of the game opens. */
export interface FunctionOpenRow {
  name: string
  close?: number
  /** Told while it is closed for good. */
  tips?: string
  playerLv?: number
  taskId?: number
  /** Day since the server opened. */
  times?: number
  /** A main stage that must be cleared. */
  mainIns?: number
}
export const { getFunctionOpen } = defineTable<FunctionOpenRow>()('functionOpen')
export const { getMainIns } = defineTable<{ chapter: number; ins: number; level?: number }>()('mainIns')
export const { getVipAccess } = defineTable<{ accessTimesDes: Record<number, { type: number; value: number }> }>()('vipAccess')
/** Steps of the guides that begin at a level. */
export const { getTaskGuideFunctionGuideStep } = defineTable<{ guideStep: Record<number, object> }>()('taskGuideFunction', 'guideStep')
/** Ways that lead somewhere in the game. `linkID` is the place, which several rows may share. */
export const { getSystem, systemRows } = defineTable<{ name: string; functionId: number; linkID?: number }>()('system')
