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
/** A stage of the main story. */
export interface MainIns {
  insId: number
  chapter: number
  /** Its number in the chapter, and in the whole story. */
  ins: number
  insNum: number
  /** The player's level that it takes. */
  level?: number
  /** 2: the chapter's last fight, against its lord. */
  insType: number
  name: string
  battleId: number[]
  /** What the idle heroes earn a minute while this is the last stage cleared, as "[kind,id,amount]". */
  showT: string
  /** What clearing it gives, and what may be found on it. */
  showA: string
  showP: number[]
}
export const { getMainIns, mainInsRows } = defineTable<MainIns>()('mainIns')
export const { getVipAccess } = defineTable<{ accessTimesDes: Record<number, { type: number; value: number }> }>()('vipAccess')
/** Steps of the guides that begin at a level. */
export const { getTaskGuideFunctionGuideStep } = defineTable<{ guideStep: Record<number, object> }>()('taskGuideFunction', 'guideStep')
/** Ways that lead somewhere in the game. `linkID` is the place, which several rows may share. */
export const { getSystem, systemRows } = defineTable<{ name: string; functionId: number; linkID?: number }>()('system')
/** An entrance of the main screen. */
export interface IconRow {
  id: number
  functionId: number
  /** The player's level from which on it shows. */
  displayLevel: number
  /** Where it may stand: the main screen counts its rows and columns. */
  seat: number[]
  sort: number
  /** Above 0 it stands in a halo. */
  effect: number
  /** Without one, the function's. */
  name?: string
  /** Its disc: an emblem and a family. */
  icon?: string
}
export const { getFunctionIcon } = defineTable<IconRow>()('functionIcon')
