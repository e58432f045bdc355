import { counts } from '#features/heroes/roster/red-points'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { DB, getAttrName, type Item, rowsOf, valueAt } from '#state'
import {
  blacksmithAttrRows,
  blacksmithBlessRows,
  blacksmithRows,
  getBlacksmith,
  getBlacksmithSkin,
  type SkinRow,
} from './divine-smith.tables'
import { mastery, specialShare } from './mastery'

type Info = Reply<'BLACKSMITH_INFO'>
export type Master = Info['blacksmithDatas'][number]
const HOUR = 3600
const powerOf = (attrs: readonly Item[]) => attrs.reduce((sum, { id, num }) => sum + ((getAttrName(id)?.power ?? 0) * num) / 10_000, 0)

export class BlacksmithDB {
  info?: Info
  take(change: Partial<Info>) {
    this.info = { blacksmithDatas: [], blessDatas: [], holes: [], ...this.info, ...change }
    mvc.send('BLACKSMITH_MAIN_INFO')
  }
  takeMaster(one: Master) {
    this.take({ blacksmithDatas: this.masters.map((known) => (known.blacksmithId === one.blacksmithId ? one : known)) })
  }

  /** All of them, also before the first step. */
  get masters(): Master[] {
    return blacksmithRows().map(
      ({ id }) =>
        this.info?.blacksmithDatas.find(({ blacksmithId }) => blacksmithId === id) ?? {
          blacksmithId: id,
          lv: 0,
          exp: 0,
          wearSkin: 0,
          skins: [],
        },
    )
  }
  getMaster = (id: number) => this.masters.find(({ blacksmithId }) => blacksmithId === id)
  get level() {
    return this.masters.reduce((sum, { lv }) => sum + lv, 0)
  }
  nextOf = ({ blacksmithId, lv }: Master) => getBlacksmith(blacksmithId)?.lv[lv + 1]
  attrsOf = ({ blacksmithId, lv, exp }: Master) => mastery(getBlacksmith(blacksmithId)!, lv, exp)
  /** What he adds to the lineup. */
  fightOf(master: Master) {
    const heroes = DB.ins.roleDB.getAllFighter().filter(counts).length
    const attrs = mastery(getBlacksmith(master.blacksmithId)!, master.lv, master.exp, (num) => num) // only the sum is a whole number
    return Math.ceil(powerOf([...attrs, ...(this.wornBy(master)?.att ?? [])])) * Math.max(1, heroes)
  }
  /** What the masters' special bonuses add to so much of a thing. */
  calcAddValue = (type: number, value: number) => {
    const masters = this.info ? this.masters.map(({ blacksmithId, lv }) => ({ row: getBlacksmith(blacksmithId)!, lv })) : []
    return Math.ceil((value * specialShare(masters, blacksmithAttrRows(), type)) / 10_000)
  }
  canRise = (master: Master) => {
    const next = this.nextOf(master)
    return !!this.info && !!next && !shortOf(next.cost)
  }

  skinsOf({ blacksmithId, wearSkin, skins }: Master) {
    const now = DB.ins.serverTimeDB.nowServerSecond
    return rowsOf<SkinRow>(getBlacksmithSkin(blacksmithId)?.skinId).map((row) => {
      const end = skins.find(({ key }) => key === row.id)?.value
      const isOwned = end === 0 || (end ?? 0) > now
      return {
        ...row,
        isOwned,
        isWorn: isOwned && row.id === wearSkin,
        left: !isOwned ? '' : end ? `${Math.ceil((end - now) / HOUR)}小时后过期` : '永久皮肤',
        red: !!this.info && !isOwned && !shortOf(row.cost),
      }
    })
  }

  /** Nothing once its time has run out. */
  wornBy = (master: Master) => this.skinsOf(master).find(({ isWorn }) => isWorn)

  /** Attributes that are activated one after the other. */
  get points() {
    const all = blacksmithBlessRows().flatMap(({ id: level, gs }) => gs.map((attr) => ({ ...attr, level })))
    return all.map((one, i) => {
      const index = i + 1
      const isActive = !!this.info?.holes.includes(index)
      return { ...one, index, isActive, red: !!this.info && !isActive && this.level >= one.level }
    })
  }
  /** Places for heroes whose equipment gives more. */
  get slots() {
    return blacksmithBlessRows()
      .filter(({ hole }) => hole)
      .map(({ id: level }, i) => {
        const pid = valueAt(this.info?.blessDatas, i + 1)
        return { index: i + 1, level, pid, isOpen: this.level >= level, red: !!this.info && !pid && this.level >= level }
      })
  }
  /** How much more, now and at the next level. */
  get blessing() {
    const rows = blacksmithBlessRows()
    return { now: rows.findLast(({ id }) => id <= this.level), next: rows.find(({ id }) => id > this.level) }
  }

  mastersRed = () => this.masters.some((master) => this.canRise(master) || this.skinsOf(master).some(({ red }) => red))
  slotsRed = () => this.slots.some(({ red }) => red)
  blessRed = () => this.points.some(({ red }) => red) || this.slotsRed()
}
DB.ins.blacksmithDB = new BlacksmithDB()
