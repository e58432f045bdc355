/*
 * Sets up two sample pictures of the strengthening window, with the real tables and a bag filled
 * for the purpose. Each export is a function that builds its scene when called and returns the
 * window's container.
 */
import { mvc } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { factors } from '#realm/tables/factors'
import { equip } from '#realm/tables/gear/equip'
import { sampleRows } from '#samples'
import { DB, EquipDataVo } from '#state'
import './strengthen.module'
import { RoleEquipUpView as View } from './strengthen.views'

mvc.reg(View)
sampleRows({ attrName, equip, factors })
type Records = NonNullable<EquipDataVo['vo']>
/**
 * Fields in more come last and so replace the defaults.
 */
const piece = (mid: number, itemId: number, more: Partial<Records> = {}) =>
  new EquipDataVo({ mid, itemId, quaity: equip[itemId]!.quality, strengthLv: 0, exp: 0, isWear: 0, ...more } as Records)
const show = (itemId: number, strengthLv: number, exp: number) => () => {
  const { equipMap } = DB.ins.bagDB
  // The keys are copied first, because the loop below removes from the same map.
  const before = [...equipMap.keys()]
  const shown = piece(9001, itemId, { strengthLv, exp })
  for (const one of before) equipMap.remove(one)
  const ids = Object.keys(equip).map(Number)
  equipMap.put(9001, shown)
  // Mids 1 to 60 stay clear of 9001, and the item ids start over when the table is shorter than
  // 60.
  for (let i = 0; i < 60; i++) equipMap.put(i + 1, piece(i + 1, ids[i % ids.length]!))
  mvc.open('RoleEquipUpView', shown)
  const view = mvc.getView('RoleEquipUpView') as View
  // Fills the choice, so that the picture shows chosen pieces where there is something to fill.
  view.ui.btnAuto.tap()
  return view.container!
}
export const RoleEquipUpView = show(3006, 2, 900)
export const RoleEquipUpTop = show(3006, 5, 99999)
