import type { Item } from './items'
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
/** The last stage of a chapter, against its lord. */
export const LORD_STAGE = 2
/** A stage of the main story. */
export interface MainIns {
  insId: number
  chapter: number
  /** Its number in the chapter, and in the whole story. */
  ins: number
  insNum: number
  /** The player's level that it takes. */
  level?: number
  /** `LORD_STAGE`, or another. */
  insType: number
  /** Its lord, if he is one of the heroes. */
  rid?: string | number
  name: string
  battleId: number[]
  /** What the idle heroes earn a minute while this is the last stage cleared, as "[kind,id,amount]". */
  showT: string
  /** What clearing it gives, and what may be found on it. */
  showA: string
  showP: number[]
}
export const { getMainIns, mainInsRows } = defineTable<MainIns>()('mainIns')
/** A right that a VIP level or a privilege grants. `tab`: the level before hasn't got it. */
export interface Right {
  type: number
  value: number
  tab?: number
}
export const { getVipAccess, vipAccessRows } = defineTable<{
  vipLevel: number
  accessTimesDes: Record<number, Right>
  /** The experience that it takes. */
  total: number
  /** Its gift: what that is called and known by, what it costs and brings. */
  name: string
  icon: number
  price: Item[]
  vipReward: Item[]
}>()('vipAccess')
/** A card that gives rights for a time, or for good. */
export interface CardRow {
  id: number
  name?: string
  /** Left out or 0: it is paid for with `currency`. */
  chargeId?: number
  currency?: Item[]
  reward: (string | Item)[]
  describe?: string
  /** The server's day from which on it is sold, and its place among the others. */
  day?: number
  sort?: number
  /** How it looks: an emblem and a colour, and for how long it lasts. */
  look?: string
}
export const { getPrivilegeGift, privilegeGiftRows } = defineTable<CardRow>()('privilegeGift')
/** A step of the guide for new players. */
export interface GuideStep {
  /** What the player does then ("TAP…": no more than a tap there), and under which name the guide finds where. */
  type: string
  icon: string
  /** 0: a finger points there. 1: a story is told. 2: the rest of the screen darkens, and an adviser says why. */
  guideType: number
  /** 1: it lies in the city, 2: on the battle field. */
  mainView?: number
  /** The adviser's words. */
  desc?: string
  /** The hand's own direction in degrees; it comes from below at 0. */
  dir?: number
  /** 1: a tap anywhere counts as one on the target. */
  force?: number
  /** What is to be dragged: a hand goes from one point to the other, turned by so many degrees, before it shows the target. */
  startPos?: readonly [x: number, y: number]
  endPos?: readonly [x: number, y: number]
  startDir?: number
  /** With which step the guide begins after a restart, and this step's own number. */
  restartStep?: number
  onlyId?: number
  /** Sounds when it shows, and when the target is tapped. */
  sound?: string
  music?: string
  /** The server's last day on which it shows. */
  days?: number
  /** What a story tells, as "hero:words;hero:words"; 0 is the player. The guide never goes back over it. */
  chatDes?: string
}
interface Guide {
  guideStep: Record<number, GuideStep>
}
/** The early guides, by main task. */
export const { getTaskGuide, getTaskGuideGuideStep } = defineTable<Guide>()('taskGuide', 'guideStep')
/** Guides that begin at a level. Their steps count from 1001. */
export const { getTaskGuideFunction, getTaskGuideFunctionGuideStep } = defineTable<Guide>()('taskGuideFunction', 'guideStep')
/** Ways that lead somewhere in the game. `linkID` is the place, which several rows may share. */
export const { getSystem, systemRows } = defineTable<{ name: string; functionId: number; linkID?: number }>()('system')
/** A way by its own number, or by that of the place where it ends. */
export const wayOf = (id: number) => getSystem(id) ?? systemRows().find(({ linkID }) => linkID === id)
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
