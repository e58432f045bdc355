import { getGodBeastDress, godBeastDressRows } from '#battle/battle.tables'
import type { Reply } from '#net/messages'
import { DB, factorText, getGodBeastLing, type Item, type Price, priceIn } from '#state'
import { getGodBeastLv, getGodBeastSlot, getGodBeastTalentSkillLv, godBeastLingHatchRows, godBeastSlotRows } from './holy-beast.tables'
import { ALL_EGGS, EGGS_CARD, elixirGains, FACTOR, PASSIVE, usesAt } from './rules'

export type HolyBeastInfoVo = Reply<'GOD_BEAST_GET_INFO'>
/** `wearPos` 0: it rests. `selected`: to be taken apart. */
export type HolyBeastLingVo = HolyBeastInfoVo['ling'][number] & { selected?: boolean }
declare module '#names' {
  interface Stores {
    holyBeastDB: HolyBeastDB
  }
}
/** A place in which eggs hatch. */
export interface Nest {
  /** 0: none lies there. */
  egg: number
  endTime: number
  isOpen: boolean
  isReady: boolean
  /** It is free, and the player has an egg. */
  isWanted: boolean
}
export class HolyBeastDB {
  holyBeastInfo: HolyBeastInfoVo | null = null
  /** When that was so: what has hatched since is news. */
  private told = 0
  /** The place for which a spirit is looked for; 0: the first free one. */
  holyBeastSoltFlag = 0
  /** The player chooses spirits to be taken apart. */
  holyBeastBreakFlag = false

  init() {
    this.holyBeastSoltFlag = 0
  }
  take(info: HolyBeastInfoVo) {
    const [before, chosen] = [this.holyBeastInfo, this.chosen.map(({ lingId }) => lingId)]
    this.holyBeastInfo = info
    for (const spirit of this.getAllLing()) spirit.selected = chosen.includes(spirit.lingId) // an egg hatches while the player chooses
    this.told = DB.ins.serverTimeDB.nowServerSecond
    return !!before && info.stage > before.stage
  }
  /** When the next egg hatches. */
  nextHatch = () =>
    Math.min(...(this.holyBeastInfo?.eggs ?? []).map(({ endTime }) => (endTime > this.told ? endTime : Number.POSITIVE_INFINITY)))

  getAllLing = (): HolyBeastLingVo[] => this.holyBeastInfo?.ling ?? []
  getLingVoByPid = (lingId: number) => this.getAllLing().find((one) => one.lingId === lingId) ?? null
  getActiveLing = () => this.getAllLing().filter(({ wearPos }) => wearPos > 0 && wearPos < PASSIVE)
  getPasstiveLing = () => this.getAllLing().filter(({ wearPos }) => wearPos >= PASSIVE)
  getLingDataBySolt = (pos: number) => this.getAllLing().find(({ wearPos }) => wearPos === pos) ?? null
  getWearSkin = () => this.holyBeastInfo?.dresses.find(({ wear }) => wear) ?? null
  getDressVo = (dressId: number) => this.holyBeastInfo?.dresses.find((one) => one.dressId === dressId) ?? null
  isSkinUnlocked = (dressId: number) => !!this.getDressVo(dressId)?.unlock

  /** Who is where. */
  get places() {
    return godBeastSlotRows()
      .map(({ id }) => this.getLingDataBySolt(id)?.lingId ?? 0)
      .join()
  }
  /** As many as the table names. */
  get passivePlaces() {
    return godBeastSlotRows().flatMap(({ id }) => (id < PASSIVE ? [] : id))
  }

  /** The stage that still has to be reached before a place opens; 0: it is open. */
  lockOf(place: number) {
    const stage = getGodBeastSlot(place)?.breakNum ?? Number.POSITIVE_INFINITY
    return (this.holyBeastInfo?.stage ?? 0) >= stage ? 0 : stage
  }
  /** Where a spirit out of the bag goes; nothing: every open place is taken. */
  freePlace = () => this.holyBeastSoltFlag || godBeastSlotRows().find(({ id }) => !this.lockOf(id) && !this.getLingDataBySolt(id))?.id

  /** Some places for eggs are open to all, the rest to holders of the card. */
  nest(place: number): Nest {
    const { itemId: egg, endTime } = this.holyBeastInfo?.eggs[place - 1] ?? { itemId: 0, endTime: 0 }
    const isFree = place <= Number(factorText(FACTOR.eggs)) || DB.ins.newrechargeDB.getPrivilegeValue(EGGS_CARD, ALL_EGGS) > 0
    return {
      egg,
      endTime,
      isOpen: egg > 0 || isFree,
      isReady: egg > 0 && endTime <= DB.ins.serverTimeDB.nowServerSecond,
      isWanted: !egg && isFree && godBeastLingHatchRows().some(({ id }) => DB.ins.bagDB.getItemNumById(id) > 0),
    }
  }
  /** Those in the bag, the best first. */
  get resting() {
    const star = ({ configId }: HolyBeastLingVo) => Number(getGodBeastLing(configId)?.star ?? 0)
    return this.getAllLing()
      .filter(({ wearPos }) => !wearPos)
      .sort((a, b) => star(b) - star(a) || a.configId - b.configId)
  }
  /** Those to be taken apart. */
  get chosen() {
    return this.resting.filter(({ selected }) => selected)
  }
  /** Begins or ends the choice of those; none is chosen yet. */
  choose(breaks: boolean) {
    this.holyBeastBreakFlag = breaks
    for (const spirit of this.getAllLing()) spirit.selected = false
  }

  /** What the beast's next step costs: a level, or a stage; nothing at the top. */
  get step() {
    const row = this.holyBeastInfo && getGodBeastLv(this.holyBeastInfo.level)
    if (!row?.cost.length) return undefined
    const breaks = this.holyBeastInfo!.stage < row.order
    return { breaks, cost: breaks ? row.breakCost : row.cost }
  }
  /** That of its next level, or of the one after so many more; nothing where a new stage is due first. */
  levelCost = (later = 0) => {
    const { level = 0, stage = 0 } = this.holyBeastInfo ?? {}
    const row = getGodBeastLv(level + later)
    return row?.cost.length && row.order <= stage ? row.cost : undefined
  }
  /** How many levels its stage still allows. */
  get levelsLeft() {
    const { level = 0, stage = 0 } = this.holyBeastInfo ?? {}
    let next = level
    for (let row = getGodBeastLv(next); row?.cost.length && row.order <= stage; row = getGodBeastLv(next)) next++
    return next - level
  }
  get elixir() {
    const { danNum = 0, level = 0 } = this.holyBeastInfo ?? {}
    const one = priceIn(factorText(FACTOR.elixir))
    const row = getGodBeastLv(level)
    return { one, used: danNum, most: row ? usesAt(row, one) : 0, gains: elixirGains(factorText(FACTOR.gains), danNum) }
  }
  /** A skin's talent at its level, and at the next one. */
  talentOf(dressId = this.getWearSkin()?.dressId ?? 0) {
    const group = getGodBeastDress(dressId)?.skill ?? 0
    const level = this.getDressVo(dressId)?.skillLevel || 1
    return { level, now: getGodBeastTalentSkillLv(group, level), next: getGodBeastTalentSkillLv(group, level + 1) }
  }
  /** What a spirit's next star takes, itself not counted; nothing at the top. */
  starCost({ configId, wearPos }: HolyBeastLingVo): Price[] | undefined {
    const row = getGodBeastLing(configId)
    if (!row?.nextStar) return undefined
    return row.upCost.map(({ id, num }) => ({ id, num, has: DB.ins.bagDB.getItemNumById(id) - Number(id === configId && !wearPos) }))
  }
  /** What all unlocked skins give. */
  get skinGains(): Item[] {
    return godBeastDressRows().flatMap(({ id, attr }) => (this.isSkinUnlocked(id) ? attr : []))
  }
}
DB.ins.holyBeastDB = new HolyBeastDB()
