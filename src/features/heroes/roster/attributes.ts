/*
 * Gathers a hero's attributes from his growth, equipment, totems and suits into lists of ids and
 * numbers. Flat values and rates are kept apart throughout: each getter is asked for one kind, and
 * the two getters by info add up the sources for theirs. The remaining helpers turn lists or a
 * server's answer into maps and rows to show.
 */
import type { Share } from '#play/players'
import { AttributeUtils, asItems, DB, factorText, getAttrName, type Item, valueAt } from '#state'
import type { FighterInfo } from './fighter-info'
import { grow } from './grow'
import { getGeneralBreach, getGeneralStarStar } from './heroes.tables'

const WHOLE = 10_000
const FLAT = 1
const RATE = 2
/**
 * An id without a known name counts as flat.
 */
const isRate = (id: number) => !!getAttrName(id)?.rate
/** Shares count as parts of one. */
const ofKind = (list: readonly Item[], kind: number) =>
  list.filter(({ id }) => isRate(id) === (kind === RATE)).map((one) => (kind === RATE ? { ...one, num: one.num / WHOLE } : one))
/**
 * A missing number becomes 0, and if an id occurs twice the last one wins; nothing is added up
 * here.
 */
const toMap = <T extends { id: number }>(list: readonly T[], read: (one: T) => number | undefined) =>
  Object.fromEntries(list.map((one) => [one.id, read(one) ?? 0]))

/** A hero's attributes as lists, and the rows of the window that tells them. */
export const GeneralAttrUtils = {
  // Level, stars and breach are passed in rather than read from the hero, so a state he has not
  // reached can be worked out too.
  getGeneralAttr: (hero: FighterInfo, level: number, stars: number, breach: number, kind: number) =>
    ofKind(grow(hero.tab, level, getGeneralBreach(breach), getGeneralStarStar(hero.tab.starLib ?? 0, stars)), kind),
  getGeneralEquipAttr: ({ vo }: FighterInfo, kind: number) =>
    ofKind(AttributeUtils.mergeAttrs((vo.equips ?? []).flatMap(({ value }) => (value > 0 ? DB.ins.bagDB.getEquipArr(value) : []))), kind),
  getGeneralSuitAttr: ({ vo }: FighterInfo, kind: number) => ofKind(DB.ins.bagDB.getFihterSuitAttr(vo.pid), kind),
  getGeneralAttrByInfo: (hero?: FighterInfo | null) => all(hero, FLAT),
  getGeneralSpecialAttrByInfo: (hero?: FighterInfo | null) => all(hero, RATE),
  translateAttr: (list: readonly Partial<Share>[]) => toMap(list as Share[], ({ para }) => para),
  translateAttr2: (list: readonly Partial<Item>[]) => toMap(list as Item[], (one) => one.num),
  // Keys below 31, unknown ones and rates are left out, in that order.
  getGeneralAttrByInfo2: (answer: Pairs) => asItems(answer.filter(({ key }) => key >= FIRST_SHOWN && getAttrName(key) && !isRate(key))),
  /** Those of a list, 0 for what he lacks. */
  getGeneralSpecialAttrByInfo2: (answer: Pairs) =>
    factorText(SPECIAL)
      .split(';')
      .filter(Boolean)
      .map((id) => ({ id: Number(id), num: GeneralAttrUtils.isShowAttr(Number(id), answer) })),
  isShowAttr: (id: number, answer: Pairs) => valueAt(answer, id),
}
type Pairs = readonly { key: number; value: number }[]
const FIRST_SHOWN = 31
const SPECIAL = 107

/**
 * Null means that there is no hero, unlike an empty list. This and the constants above stand below
 * the object that uses them, which works because they are read only when a method is called.
 */
const all = (hero: FighterInfo | null | undefined, kind: number) => {
  if (!hero) return null
  const { level = 0, stars = 0, breachLevel = 0 } = hero.vo
  const U = GeneralAttrUtils
  // Rates are already parts of one before they are added: 2500 and 500 become 0.25 and 0.05 and
  // make 0.3. Totems join only the flat sum, and as they come, without passing ofKind.
  return [
    U.getGeneralEquipAttr(hero, kind),
    kind === FLAT ? (DB.ins.totemsDB?.getTotalAttr(hero.camp) ?? []) : [],
    U.getGeneralSuitAttr(hero, kind),
  ].reduce<Item[]>((sum, more) => AttributeUtils.addAttribute2(sum, more), U.getGeneralAttr(hero, level, stars, breachLevel, kind))
}
