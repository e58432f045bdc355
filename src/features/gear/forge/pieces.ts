import { ModuleMgr } from '#mvc'
import { shortOf } from '#play'
import { DB, type EquipDataVo, getEquip } from '#state'
import { planCombine, THREE } from './combining'

/** Where equipment is worn, in the order of the forge. */
export const PLACES = [1, 3, 2, 4]
/** Most equipment comes from the star tower. */
export const SOURCE = 'icon/501'
export type Owned = EquipDataVo & { vo: NonNullable<EquipDataVo['vo']> }

/** The lesser ones first. */
const lesser = (a: Owned, b: Owned) => a.vo.quaity - b.vo.quaity || a.itemId - b.itemId || a.vo.mid - b.vo.mid
export const piecesOf = (place: number, fits: (piece: Owned) => boolean) =>
  DB.ins.bagDB
    .getAllEquip()
    .filter((piece): piece is Owned => !!piece.vo && piece.etab?.type === place && fits(piece as Owned))
    .sort(lesser)
/** Where to begin: an empty list says little. */
export const placeWith = (fits: (piece: Owned) => boolean) => PLACES.find((place) => piecesOf(place, fits).length) ?? PLACES[0]!
export const isFree = ({ vo }: Owned) => !vo.isWear
export const canCombine = (piece: Owned) => isFree(piece) && !!piece.etab?.guide
export const idOf = ({ vo }: Owned) => vo.mid

const isNew = (piece: EquipDataVo): piece is Owned => DB.ins.bagDB.isNewEquip(piece)
const newPieces = () => DB.ins.bagDB.getAllEquip().filter(isNew)
export const newOfGrades = (grades: readonly number[]) =>
  newPieces()
    .filter(({ vo }) => grades.includes(vo.quaity))
    .sort(lesser)

/** What can be made of them, of one place or all, and what is missing for more. */
export const planNew = (place = 0) => {
  const pieces = newPieces().filter(({ etab }) => !place || etab?.type === place)
  const plan = (has: (item: number) => number) =>
    planCombine(
      pieces.map(({ vo }) => vo),
      getEquip,
      has,
    )
  const missing = () => shortOf(plan(() => Number.POSITIVE_INFINITY).cost)
  return { ...plan((item) => DB.ins.bagDB.getItemNumById(item)), missing }
}

/** The places with three equal new pieces that can be combined. */
export const combinable = () => {
  const counts = new Map<number, number>()
  for (const { itemId } of newPieces()) counts.set(itemId, (counts.get(itemId) ?? 0) + 1)
  const places = new Set<number>()
  for (const [id, count] of counts) {
    const { guide, costC = [], type } = getEquip(id) ?? {}
    if (count >= THREE && guide && !shortOf(costC)) places.add(type!)
  }
  return places
}
export const forge = () => ModuleMgr.newForgeModule
