/*
 * Sets up sample data and exports one scene for each state of the beauty windows worth seeing.
 * Each scene first resets the stores, then works out its parameter, opens the view and returns its
 * container.
 */
import { mvc, type Views } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { factors } from '#realm/tables/factors'
import { beautyAppointment, beautyBase, beautyFavour, beautySkill } from '#realm/tables/gear/beauties'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './beauties.module'
import * as views from './beauties.views'

mvc.reg(...Object.values(views))
sampleRows({ factors, attrName, beautyBase, beautyAppointment, beautyFavour, beautySkill, itemNew, skillNew })
const { beautyDB } = DB.ins
/**
 * The other levels follow from the date level: 20 gives 100 gifts and favour 10, where it is
 * capped, while 1 gives 5 gifts and favour 0.
 */
const her = (id: number, level: number, skillLv = 1) => ({
  id,
  isLock: 1,
  dateLv: level,
  dateExp: 10,
  giftLv: 5 * level,
  favorLv: Math.min(10, level - 1),
  skillLv,
})
const stores = () => {
  // Other scenes put theirs in its place.
  Object.assign(DB.ins, { beautyDB })
  beautyDB.take([her(1, 20, 10), her(2, 9, 4), her(3, 6, 2), her(4, 1), her(5, 3)])
  beautyDB.takeLinks({
    groups: [
      { key: 1, list: [1, 2, 0] },
      { key: 2, list: [3] },
    ],
    lineups: [],
  })
  // Comes after the links, because it copies the saved group 1 into the draft.
  beautyDB.edit(1)
  for (const id of [1, 2, 3, 4]) DB.ins.bagDB.updateItem({ itemId: 460_000 + id, num: 99 })
}
const show =
  <N extends keyof Views & `Beauty${string}`>(name: N, param: () => unknown) =>
  () => {
    // Must run before `param`, which may change the fresh data, as the scene without beauties
    // does.
    stores()
    mvc.open(name as 'BeautyMutualSelectView', param() as number)
    return mvc.getView(name)!.container!
  }
const one = (id: number) => () => beautyDB.mainListInfo.get(id)!
export const Beauties = show('BeautyMainView', () => 0)
export const BeautiesNone = show('BeautyMainView', () => {
  // Overwrites the same five beauties; the next scene's reset brings them back.
  beautyDB.take([1, 2, 3, 4, 5].map((id) => ({ ...her(id, 1), isLock: 0 })))
  return 0
})
export const BeautyAlbum = show('BeautyMainView', () => 1)
export const BeautyLinks = show('BeautyMainView', () => 2)
export const BeautySums = show('BeautyMainView', () => 3)
export const BeautyInfo = show('BeautyMainInfoView', one(1))
export const BeautyDate = show('BeautyDateView', one(2))
export const BeautyFavor = show('BeautyFavorView', one(4))
export const BeautySkill = show('BeautySkillView', one(2))
export const BeautySkillTop = show('BeautySkillView', one(1))
export const BeautyGift = show('BeautyGiftView', one(2))
/**
 * The parameter is a place counted from 0, so this picks for the third.
 */
export const BeautyPicker = show('BeautyMutualSelectView', () => 2)
