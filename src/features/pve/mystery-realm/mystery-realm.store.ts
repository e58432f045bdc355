import { getMonsterNew, getNpcNew } from '#battle/battle.tables'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { withHp } from '#features/pve/land/wounds'
import type { Reply } from '#net/messages'
import { DB, defineTable, factorText, type Item, valueAt } from '#state'
import { type Land, landOf } from './islets'
import { EVENT, FORKS_FROM, isLast, type Prize, SECOND, THIRD, ULTIMATE } from './rules'

export const { getMystery } = defineTable<{ name: string; layer: Record<number, { id: number; cell: number[] }>; box: Item[] }>()('mystery')
/** What can happen on a node, by kind. */
export const { getMysteryLib, getMysteryLibSubId } = defineTable<{
  subId: Record<
    number,
    {
      name: string
      battleId: number
      reward: Prize[]
      /** Its first is what a ware costs, in jade. */
      price: number[]
      item: Item[]
      discount: number
      employId: number
      desc: string
      icon: number
    }
  >
}>()('mysteryLib', 'subId')

type Info = Reply<'MYSTERY_INFO'>
export type Node = Info['mysteryData'][number]
export type Guest = Info['hireFighter'][number]
export interface Wounded {
  hero: FighterInfo
  hpRate: number
  isGuest: boolean
}

const lands = new WeakMap<object, Land>()
const nowhere: NonNullable<ReturnType<typeof getMystery>>['layer'] = {}
/** A map as its table lays it out. */
const landAt = (map: number) => {
  const layer = getMystery(map)?.layer ?? nowhere
  const land = lands.get(layer) ?? landOf(Object.values(layer).map(({ cell }) => cell))
  lands.set(layer, land)
  return land
}

/** The hero as whom somebody is for hire. */
export const heroOf = (employId: number) => {
  const { npcId = 0 } = getMonsterNew(employId) ?? {}
  return Number(getNpcNew(npcId)?.model) || npcId
}
const best = (by: (hero: FighterInfo) => number) =>
  DB.ins.newRoleDB.getSortCards(true).reduce<FighterInfo | undefined>((most, one) => (most && by(most) >= by(one) ? most : one), undefined)

/** Maps one above the other: from islet to islet, each with something on it, and what the heroes suffer stays with them. */
export class MysteryDB {
  info?: Info
  fightValues: Info['partneredHpMap'] = []
  /** How strong those are whose window is open. */
  monStar = 0
  monLevel = 0
  /** The node whose window is open. */
  chosen?: Node
  enemy = ''

  // ---- The map

  /** The map that the player is on, or on which he will begin. */
  get land() {
    return landAt(this.info?.id || 1)
  }
  getMysteryDataByLocation = (node: number) => this.info?.mysteryData.find(({ cellId }) => cellId === node)
  kindOf = (node: number) => this.getMysteryDataByLocation(node)?.keyValue[0]?.key ?? EVENT.fight
  rowOf(node: number) {
    const [event] = this.getMysteryDataByLocation(node)?.keyValue ?? []
    return event && getMysteryLibSubId(event.key, event.value)
  }
  /** How strong those are who bar the way there. */
  powerAt = (node: number) => Number(this.getMysteryDataByLocation(node)?.keyValue[0]?.valueStr) || 0
  /** Whether the player came through there. */
  checkCell = (node: number) => !!this.info?.tasLayer.some(({ key, value }) => key === this.land.layerOf(node) && value === node)
  /** Whether the next step may lead there. */
  isNext = (node: number) => !!this.info && !this.info.WaitCheckBuff.length && this.land.getRelevance(this.info.location).includes(node)
  /** Once the player stands elsewhere, or the realm has begun anew, whatever was open about a node is settled. */
  get standing() {
    const { nextResetTime = 0, id = 0, location = 0 } = this.info ?? {}
    return [nextResetTime, id, location].join()
  }
  isCanOper = () => !!this.chosen && this.isNext(this.chosen.cellId)
  /** The third stretch of a run leads over one of two maps. */
  mapOf = (stretch: number) => (stretch === THIRD && this.info?.id === ULTIMATE ? ULTIMATE : stretch)
  /** How many layers there are up to the end of a stretch. */
  layersTo = (stretch: number): number => (stretch > 0 ? this.layersTo(stretch - 1) + landAt(this.mapOf(stretch)).cells.length : 0)
  getTotalLayerNum = () => this.layersTo(THIRD)
  get passed() {
    const { id = 1, tasLayer = [] } = this.info ?? {}
    return this.layersTo(Math.min(id, THIRD) - 1) + tasLayer.length
  }
  private isThrough = () => !!this.info && this.info.location === this.land.last
  /** From the first islet to the last map's gate. */
  isUnderWay = () => this.passed > 0 && !(this.isThrough() && isLast(this.info!.id))
  isCanReceiveBoxReward = (map: number) => this.isThrough() && this.info!.id === map && !this.info!.boxReward.includes(map)
  /** To which maps the gate leads. */
  getCanCheckNextId(): readonly number[] {
    const { id = 0, checkPointNum = 0 } = this.info ?? {}
    if (!this.isThrough() || isLast(id)) return []
    return id === SECOND && checkPointNum >= Number(factorText(FORKS_FROM)) ? [id + 1, id + 2] : [id + 1]
  }
  isGetedAll = () => this.isThrough() && isLast(this.info!.id) && this.info!.boxReward.includes(this.info!.id)
  /** What waits: a chest. */
  checkRed = () => !!this.info && this.isCanReceiveBoxReward(this.info.id)

  // ---- Heroes

  private makeHireFightInfo({ employId, level, stars, fightValue }: Guest) {
    return DB.ins.roleDB.lend({ tid: heroOf(employId), level, stars, fightValue })
  }
  getHireFighterInfoList = () => (this.info?.hireFighter ?? []).map((guest) => this.makeHireFightInfo(guest))
  /** Who can fight here, with what is left of each. */
  getFighters() {
    const { partneredHpMap = [], hireFighter = [] } = this.info ?? {}
    const guests = this.getHireFighterInfoList()
    const hp = new Map([
      ...partneredHpMap.map(({ key, value }) => [key, value] as const),
      ...guests.map(({ vo }, i) => [vo.pid, hireFighter[i]!.hp] as const),
    ])
    return withHp([...guests, ...DB.ins.newRoleDB.getSortCards(true)], hp)
  }
  /** Whom the way has hurt; those who have joined come last. */
  getWounded(all = false): Wounded[] {
    const wounded = this.getFighters().flatMap((hero) => {
      const hpRate = Math.round(100 * (hero.discHp ?? 1))
      const isGuest = hero.vo.pid < 0
      return hpRate < 100 || (all && isGuest) ? [{ hero, hpRate, isGuest }] : []
    })
    return wounded.sort((a, b) => Number(a.isGuest) - Number(b.isGuest))
  }
  /** Whoever is for hire knows as much as the player's best. */
  getMaxStarLvlFighterInfo = () => best(({ vo }) => vo.stars)
  getMaxLvlFighterInfo = () => best(({ vo }) => vo.level)
  getHireFigtValue = (employId: number) => valueAt(this.fightValues, employId)
  getEnemyName = () => this.enemy || undefined
}
DB.ins.mysteryDB = new MysteryDB()
