import { GeneralAttrUtils } from '#features/heroes/roster/attributes'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import type { Hero } from '#play'
import { asItems, DB, type Item, valueAt } from '#state'
import { getMagical, magicalRows } from './magical-arts.tables'
import { artGains } from './rules'

declare module '#names' {
  interface Stores {
    stuntDB: StuntDB
  }
}
export type Art = Reply<'MAGICAL_INFO'>['magical']
const PLACES = 4
const FIRST_BASIC = 31
const LAST_BASIC = 34
const FLAT = 1
const sum = (parts: readonly number[]) => parts.reduce((all, one) => all + one, 0)
/** In ten-thousandths, of which whole tenths of a percent count. */
const average = (parts: readonly number[]) => 10 * Math.floor(sum(parts) / (10 * PLACES))
/** How far it has come, in ten-thousandths. Divided last, or 7 % would read 7.01 %. */
const partOf = (value: number, most: number) => Math.ceil((value * 10_000) / most)

/** The art of the hero whose arts were opened last. */
export class StuntDB {
  stuntPid = 0
  stuntInfo?: Art

  get fighter() {
    return DB.ins.roleDB.getFighterInfo(this.stuntPid)
  }
  /** The trained attributes, as windows place them: those of the first arts that fill all places. */
  get attrsId() {
    const ids: number[] = []
    for (const { initialAttr } of magicalRows()) if (ids.length < PLACES) ids.push(...initialAttr.map(({ id }) => id))
    return ids
  }
  /** The way to all of this. */
  asfStuntInfo = ({ vo }: Pick<Hero, 'vo'>) => ModuleMgr.stuntModule.getInfo(vo.pid)

  /** Where windows place a trained attribute, or where from the last place on; -1: nowhere. */
  getPos = (id: number, isReversed = false) => (isReversed ? [...this.attrsId].reverse() : this.attrsId).indexOf(id)
  /** What an art can reach, place by place. */
  getMaxArr(tid: number, isReversed = false) {
    const most = Array.from({ length: PLACES }, () => 1)
    for (const { id, num } of getMagical(tid)?.maxAttr ?? []) if (this.getPos(id) >= 0) most[this.getPos(id, isReversed)] = num
    return most
  }
  /** A share of 1, or of a hundred. It is the same for every attribute. */
  getPercentVal = (_id: number, value: number, most: number, isPercent = false) => partOf(value, most) / (isPercent ? 100 : 10_000)
  /** As players read it: without zeros at its end. */
  getFixVal = (value: number, decimals = 2) => Number(value.toFixed(decimals))
  getAttrIcon(id: number) {
    const last = id % 10
    return last >= 1 && last <= 5 ? 30 + last : last
  }
  /** How far each attribute has come, or would change, in ten-thousandths of what it can reach. */
  getPercentVals({ tid, ...art }: Art, what: 'attrs' | 'unselectedAttrs' = 'attrs') {
    const most = this.getMaxArr(tid)
    return this.attrsId.map((id, i) => partOf(valueAt(art[what], id), most[i]!))
  }
  /** The five points of its figure, the average first: now, and with what the last tempering would change. */
  getShape(art: Art) {
    const now = this.getPercentVals(art)
    const next = this.getPercentVals(art, 'unselectedAttrs').map((change, i) => now[i]! + change)
    return { now: [average(now), ...now], next: [average(next), ...next] }
  }
  /** A grade for each tenth of the way. */
  getGrade = (art: Art) => Math.floor(this.getShape(art).now[0]! / 1000)
  isTempered = ({ attrs }: Art) => attrs.some(({ value }) => value > 0)
  getMoreAttrs = ({ magicalAttr, lifeAttr }: Art) => asItems([...magicalAttr, ...lifeAttr])

  /** What an art adds to the basic attributes of the hero. `trained`: parts of 1, by attribute. */
  getStuntAddAttr(trained: ReadonlyMap<number, number>): Item[] {
    const { fighter: hero } = this
    if (!hero) return []
    const { level, resonanceLevel = 0, breachLevel, resonanceBreachLevel = 0, stars } = hero.vo
    const own = GeneralAttrUtils.getGeneralAttr(
      hero,
      Math.max(level, resonanceLevel),
      stars,
      Math.max(breachLevel, resonanceBreachLevel),
      FLAT,
    )
    const attrs = [...trained].map(([key, part]) => ({ key, value: Math.round(part * 10_000) }))
    const gains = artGains(attrs, (id) => own.find((one) => one.id === id)?.num ?? 0)
    return own.flatMap(({ id }) => (id >= FIRST_BASIC && id <= LAST_BASIC ? { id, num: gains.find((one) => one.id === id)?.num ?? 0 } : []))
  }
}
DB.ins.stuntDB = new StuntDB()
