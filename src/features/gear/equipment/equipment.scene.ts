/*
 * Prepares the three equipment windows with sample data that strains their layout: a long name,
 * five-digit attributes, high levels and full lists of extras. The tables, pieces and hero are
 * made once on loading. Each export is a function that puts the hero stores in place, opens its
 * window and returns the container.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { attrName } from '#realm/tables/attrName'
import { equip } from '#realm/tables/gear/equip'
import { equipRefine, equipWash } from '#realm/tables/gear/forge'
import { sampleRows } from '#samples'
import { DB, EquipDataVo } from '#state'
import './equipment.module'
import * as views from './equipment.views'

mvc.reg(...Object.values(views))
const SWORD = 3001
const attr = [31, 33, 34, 41].map((id) => ({ id, num: 99_999 }))
const row = { ...equip[SWORD]!, name: '九转鎏金狮蛮甲', attr, suit: [9], occupation: 1 }
// One row under three ids; only the sword is bound to kind 1, the others carry -1.
sampleRows({
  attrName,
  equipRefine,
  equipWash,
  equip: Object.fromEntries([SWORD, 3004, 3006].map((id) => [id, { ...row, id, occupation: id === SWORD ? 1 : -1 }])),
})
const piece = (mid: number, itemId: number) =>
  new EquipDataVo({
    mid,
    itemId,
    belondTo: 0,
    fightValue: 99_999,
    strengthLv: 99,
    professionDecide: 1,
    professionAttr: { key: 1, value: 2500, valueStr: '' },
    refineLv: 15,
    refineAttr: [31, 41, 43, 45, 33, 44].map((key) => ({ key, value: 5, valueStr: '9999' })),
    randAttr: { key: 41, value: 1250, valueStr: '' },
  } as ConstructorParameters<typeof EquipDataVo>[0] & object)
const pieces = [SWORD, 3004, 3006].map((id, i) => piece(900 + i, id))
// Only the first piece is worn by hero 1. The others stay free, as the window for changing needs
// pieces to offer.
pieces[0]!.vo!.belondTo = 1
for (const one of pieces) DB.ins.bagDB.equipMap.put(one.vo!.mid, one)
const roleDB = new RoleDB()
roleDB.addFighter([{ pid: 1, tid: 201, level: 95, stars: 9, breachLevel: 0, equips: [], attributes: [] } as object as HeroRecord])

const show =
  <N extends keyof typeof views & keyof Views>(name: N, param: Views[N]) =>
  () => {
    // Set at each call, so the window finds this hero even if the stores were replaced after
    // loading.
    Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
    // The casts only quiet the compiler, which can't pair a generic name with its parameter; the
    // signature of `show` has checked that already.
    mvc.open(name as 'EquipInfoView2', param as Views['EquipInfoView2'])
    return mvc.getView(name)!.container!
  }
export const EquipInfoView2 = show('EquipInfoView2', { itemInfo: pieces[0], type: 3, pid: 1, part: 1 })
export const NewEquipChangeView = show('NewEquipChangeView', { itemInfo: pieces[0], type: 3, pid: 1, part: row.type })
export const EquipProfessionAlert = show('EquipProfessionAlert', 900)
