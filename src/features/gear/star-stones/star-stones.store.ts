import { type Hero, shortOf } from '#play'
import { DB, type GemDataVo, valueAt } from '#state'
import { openings, pairOf, partnerOf } from './rules'
import { getStoneP, stonePRows, stoneSRows } from './star-stones.tables'

export const PLACES = [1, 2, 3, 4, 5, 6]

/** All that can be worn or worked on. */
export const stonesOf = () => DB.ins.bagDB.getAllGems().filter(({ itemCfg, vo }) => itemCfg && vo)
export const stoneAt = ({ vo }: Hero, place: number): GemDataVo | undefined => {
  const id = valueAt(vo.stones, place)
  return id ? DB.ins.bagDB.getGemByMid(id) : undefined
}
/** The level with stones that opens it. */
export const opensAt = (place: number) => openings(stonePRows())[place - 1] ?? 0
export const isOpen = ({ vo }: Hero, place: number) => (vo.stoneLv ?? 0) >= opensAt(place)

/** What two stones make, at the stars of the lesser one. */
export const skillOf = (a?: GemDataVo, b?: GemDataVo) => {
  const row = a && b && pairOf(stoneSRows(), a.type, b.type)
  if (!row) return
  const star = Math.min(a.star, b.star)
  return { row, star, id: (row.skillId[star - 1] ?? row.skillId.at(-1))?.id ?? 0 }
}
const skillOfPair = (hero: Hero, pair: number) => skillOf(stoneAt(hero, 2 * pair + 1), stoneAt(hero, 2 * pair + 2))
/** Kinds that would make in this place what another pair has made already. */
export const typeBan = (hero: Hero, place: number) => {
  const partner = stoneAt(hero, partnerOf(place))
  if (!partner) return []
  const made = [0, 1, 2].flatMap((pair) => (pair === Math.floor((place - 1) / 2) ? [] : (skillOfPair(hero, pair)?.row ?? [])))
  return [1, 2, 3, 4].filter((kind) => made.some((row) => pairOf([row], partner.type, kind)))
}
/** The empty places for which there is a stone. */
export const fillable = (hero: Hero) => {
  if (hero.vo.failureTime) return []
  const empty = PLACES.filter((place) => isOpen(hero, place) && !stoneAt(hero, place))
  if (!empty.length) return []
  const kinds = [...new Set(stonesOf().flatMap(({ vo, type }) => (vo!.wear ? [] : type)))]
  return empty.filter((place) => {
    const barred = typeBan(hero, place)
    return kinds.some((kind) => !barred.includes(kind))
  })
}
export const checkRed = (hero: Hero) => {
  const next = getStoneP((hero.vo.stoneLv ?? 0) + 1)
  return !hero.vo.failureTime && ((!!next && !shortOf(next.cost)) || fillable(hero).length > 0)
}
