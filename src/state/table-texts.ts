import { set } from '#set'
import { ItemInfo } from './item-info'
import type { Item } from './items'
import { factorText } from './tables'

/** A reward text: "[kind,id,count]", with or without its brackets. */
export interface Reward extends Item {
  type: number
  /** What follows the count. */
  extends?: string
}

/** A reward as a table lists it, with what single screens note on it. */
export class RewardBiao {
  declare id: number | null
  declare num: number | null
  declare type: number | null
  declare wb: unknown
  declare ys: unknown
  constructor({ id, num, type, wb = null, ys = null }: Item & { type: number; wb?: unknown; ys?: unknown }) {
    Object.assign(this, { id, num, type, wb, ys })
  }
  destroy() {
    Object.assign(this, { id: null, num: null, type: null, wb: null, ys: null })
  }
}

/** An attribute and its value; a percentage counts in hundredths. */
export class Attr {
  constructor(
    public id = 0,
    public num = 0,
  ) {}
}

const told = new Set<string>()
/** A broken text may be read at every redraw. */
const refuse = (text: string): undefined => {
  if (!told.has(text)) console.warn(`unreadable: ${text}`)
  told.add(text)
}
const parts = (text: string) => text.replace(/[[\]]/g, '').split(',')
/** An empty part is no number, though `Number` takes it for 0. */
const number = (part = '') => (part.trim() ? Number(part) : Number.NaN)

/** Reads the short texts in which tables hold rewards, attributes and small maps. What can't be read gives nothing. */
export const Str2Object = {
  getRewardByStr(text?: string | null): Reward | undefined {
    if (!text) return
    const [type, id, num = '1', ...more] = parts(text)
    const reward = { type: number(type), id: number(id), num: number(num) }
    if (!Object.values(reward).every(Number.isFinite)) return refuse(text)
    return more.length ? { ...reward, extends: more.join() } : reward
  },
  /** Its parts as texts: `param1`, `param2` … */
  getRewardByStr2(text?: string | null): Record<`param${number}`, string> | undefined {
    if (!text) return
    return Object.fromEntries(parts(text).map((part, i) => [`param${i + 1}`, part]))
  },
  /** "[id,value]" */
  getAttrByStr(text?: string | null, skip = -1): Attr | undefined {
    if (!text) return
    const [id, num] = text.slice(1, -1).split(',').map(number)
    if (!Number.isFinite(id) || !Number.isFinite(num)) return refuse(text)
    return id === skip ? undefined : new Attr(id, num)
  },
  getAttListByStr: (texts?: readonly string[] | null, skip = -1) =>
    (texts ?? []).flatMap((text) => Str2Object.getAttrByStr(text, skip) ?? []),
  /** "key:value;key:value"; a value is a number, a list, a quoted text, or such a map in braces. */
  getObjByMapStr<V = number>(text?: string | null): Record<string, V> | undefined {
    if (!text) return
    const pairs = text.replace(/;\s*$/, '').replaceAll(';', ',')
    const quoted = pairs.replace(/"[^"]*"|[^\s:{[,"]+(?=\s*:)/g, (part) => (part.startsWith('"') ? part : `"${part}"`))
    try {
      return JSON.parse(`{${quoted}}`)
    } catch {
      refuse(text)
    }
  },
  /** What the mark in a cell's corner says. */
  getJiaoStrByJiaoType(kind?: number | string): string | undefined {
    if (!kind || kind === '0') return
    const marks = factorText(48)
      .split(';')
      .map((pair) => pair.split(':'))
    return marks.find(([id]) => id === String(kind))?.[1]
  },
  /** Every three numbers, whatever stands between them, are a kind, an id and a count. `number`: how they are written. */
  getRewardArr(text?: string | null, number = /\d+/g) {
    const numbers = (text?.match(number) ?? []).map(Number)
    return Array.from({ length: Math.floor(numbers.length / 3) }, (_, i) => {
      const [type, id, num] = numbers.slice(3 * i) as [number, number, number]
      return set(new ItemInfo(id, num), { type })
    })
  },
}
/** All rewards in a text: "[kind,id,count];[kind,id,count]". */
export const rewardsIn = (text = '') => text.split(';').flatMap((one) => Str2Object.getRewardByStr(one) ?? [])
