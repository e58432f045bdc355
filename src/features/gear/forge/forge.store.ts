import { mvc } from '#mvc'
import { Picks } from '#play'
import { attrRows, ColorQuality, DB, type Item } from '#state'
import { THREE } from './combining'
import { canCombine, combinable, idOf, isFree, type Owned, PLACES, piecesOf } from './pieces'

declare module '#names' {
  interface Notices {
    EQUIP_FORGE_RED: []
    /** Other pieces have been chosen for the fire; `isDone`: it has taken them. */
    UPDATE_FORGE_EQUIP_SEL: [isDone?: boolean]
  }
  interface Stores {
    newForgeDB: NewForgeDB
  }
}

/** So many are melted down at once. */
export const MOST = 15
const freeIds = () => PLACES.flatMap((place) => piecesOf(place, isFree).map(idOf))
/** What lies before the fire, and what others ask of the forge. */
export class NewForgeDB {
  /** The place of a hero whose pieces are combined. */
  place = PLACES[0]!
  /** The item of the chosen ones: three equal pieces become the next one. */
  private item = 0
  private readonly equal = new Picks<Owned>(
    [{ num: THREE, fits: ({ itemId }) => itemId === this.item }],
    () => piecesOf(this.place, canCombine),
    idOf,
  )
  get selItems() {
    return this.equal.of(0)
  }
  addForgeEquipCombine(piece: Owned) {
    if (!this.selItems.length) this.item = piece.itemId
    if (!this.selItems.includes(piece)) this.equal.toggle(0, piece)
    mvc.send('UPDATE_FORGE_EQUIP_SEL')
  }
  removeForgeEquipCombine(piece: Owned) {
    if (this.selItems.includes(piece)) this.equal.toggle(0, piece)
    mvc.send('UPDATE_FORGE_EQUIP_SEL')
  }
  clearCombine = () => this.equal.clear(0)

  private readonly unwanted = new Picks<number>([{ num: MOST, fits: () => true }], freeIds, (mid) => mid)
  /** What is to be melted down. */
  get smeltItems() {
    return this.unwanted.of(0)
  }
  /** False: no more of them fit into the fire. */
  addSmeltEquip = (mid: number) => this.smeltItems.includes(mid) || this.unwanted.toggle(0, mid)
  removeSmeltEquip = (mid: number) => this.smeltItems.includes(mid) && this.unwanted.toggle(0, mid)
  clearSmelt = () => this.unwanted.clear(0)

  /** 1 for each place with something to combine, in the order of the forge. */
  get redMap() {
    const red = combinable()
    return PLACES.map((place) => Number(red.has(place)))
  }
  /** Whether anything can be combined. */
  checkForgeRed = () => combinable().size > 0
  /** Whoever shows its dot looks again. */
  updateForgeRed() {
    mvc.send('EQUIP_FORGE_RED')
  }
  getRefineColor2 = ColorQuality.getColorByQuality
  /** A piece's attributes at its level, and at the one that is chosen; nothing: there is none above. */
  transformAttr = (now: Item[], next: Item[] = now) => attrRows(now, next)
}
DB.ins.newForgeDB = new NewForgeDB()
