import { equip } from '#realm/tables/gear/equip'
import { DB, EquipDataVo, type EquipRecord } from '#state'

const none = { key: 0, value: 0, valueStr: '' }
const NEW = {
  strengthLv: 0,
  refineLv: 0,
  zhuLv: 0,
  artificeLevel: 0,
  star: 0,
  talismanRank: 1,
  isWear: 0,
  belondTo: 0,
  stones: [],
  refineAttr: [],
  professionAttr: none,
}
/** The bag holds these pieces and no others. */
export const put = (pieces: (Partial<EquipRecord> & { mid: number; itemId: number })[]) => {
  const { equipMap } = DB.ins.bagDB
  equipMap.clear()
  for (const one of pieces) equipMap.put(one.mid, new EquipDataVo({ ...NEW, quaity: equip[one.itemId]!.quality, ...one } as EquipRecord))
}
