/*
 * Works out what a hero wears in one of six places and how that place is to be shown. `gearAt`
 * finds the piece by its id, turns it into icon, quality and mark, and adds the lock, the red dot
 * and the tap. It reads the shared `DB` at each call and keeps nothing itself.
 */
import { ImgUrlUtil } from '#cells/img-url-util'
import { NewRoleInfoRedPoint } from '#features/heroes/roster/red-points'
import { ModuleMgr, mvc } from '#mvc'
import type { Hero, Worn } from '#play'
import { DB, type EquipDataVo, type PreciousDataVo, valueAt } from '#state'

/** Places 1 to 4 hold equipment, the two behind them pendants. */
const PENDANTS = 4
export const GEAR = [1, 2, 3, 4, 5, 6] as const
const ON_A_HERO = 3

const pieceAt = ({ vo }: Hero, place: number) => {
  const { bagDB } = DB.ins
  const isPendant = place > PENDANTS
  // Pendants count from 1 again in a list of their own: place 5 reads `treasure` at 1, place 6 at
  // 2. An id of 0 yields no piece.
  const id = isPendant ? valueAt(vo.treasure, place - PENDANTS) : valueAt(vo.equips, place)
  return id > 0 ? (isPendant ? bagDB.getPreciousByMid(id) : bagDB.getEquipByMid(id)) : undefined
}
/** Why nothing can be worn there yet; empty: it can. */
export const lockOf = (hero: Hero, place: number) => {
  const lacks = DB.ins.newRoleDB.lacksFor(place, hero)
  return lacks.length ? `${lacks.join('且\n')}解锁` : ''
}

const isEquip = (piece: EquipDataVo | PreciousDataVo): piece is EquipDataVo => 'profession' in piece
const wornOf = (piece: EquipDataVo | PreciousDataVo): Worn => {
  const moving = DB.ins.bagDB.getIconEffectRes(piece.itemId)
  const look = { icon: ImgUrlUtil.getItemIcon(piece.icon), moving }
  if (!isEquip(piece))
    return { ...look, q: (piece.etab?.quality ?? piece.itemQuality) / 10, mark: piece.vo?.refine ? `+${piece.vo.refine}` : '' }
  const { quaity, newStar: stars, refineLv } = piece.vo ?? {}
  const [camp] = piece.etab?.camp ?? []
  const marks = { camp: camp?.camp, kind: piece.profession }
  // A quality that is missing or 0 gives way to the item's own; either is divided by ten, so 50
  // becomes 5.
  return { ...look, ...marks, q: (quaity || piece.itemQuality) / 10, stars, mark: refineLv ? `精炼+${refineLv}` : '' }
}
/** What he wears there or might wear, and the window that tells more of it. */
export const gearAt = (hero: Hero, part: number) => {
  const itemInfo = pieceAt(hero, part)
  const isPendant = part > PENDANTS
  const lock = lockOf(hero, part)
  const window = itemInfo ? (isPendant ? 'PreciousInfoView' : 'EquipInfoView2') : isPendant ? 'PreciousChangeView' : 'NewEquipChangeView'
  // A worn piece can be opened even where the place is locked; an empty place needs the lock gone
  // and no `failureTime`.
  const isOpen = itemInfo || (!lock && !hero.vo.failureTime)
  const tap = () => {
    mvc.open(window, { itemInfo, part, pid: hero.vo.pid, type: ON_A_HERO })
    if (itemInfo) ModuleMgr.guideModule?.goNextStep('GENERAL_EQUIP_INDEX_0')
  }
  const red = !lock && NewRoleInfoRedPoint.checkFighterSingleEquipRedPoint(part, hero)
  return { id: part, lock, red, ...(itemInfo && wornOf(itemInfo)), tap: isOpen && mvc.knows(window) ? tap : undefined }
}
