import { FighterInfo, type HeroRecord } from '#features/heroes/roster/fighter-info'
import { mvc } from '#mvc'
import { charge } from '#realm/tables/charge'
import { giftCultivate } from '#realm/tables/commerce/giftCultivate'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import './open-server-packs.module'
import { GiftCultivateView } from './open-server-packs.views'

mvc.reg(GiftCultivateView)
sampleRows({ charge, fighter, giftCultivate, itemNew })
export const OpenServerPacks = () => {
  const hero = new FighterInfo({ tid: 201, level: 1, stars: 13 } as HeroRecord)
  Object.assign(DB.ins.newRoleDB, { getSortCards: () => [hero] })
  DB.ins.functionIds = [...DB.ins.functionIds, PC.GIFT_CULTIVATE]
  DB.ins.giftCultivateDB.info = { shopIds: [{ key: 1, list: [1] }] }
  mvc.open('GiftCultivateView', undefined)
  return mvc.getView('GiftCultivateView')!.container!
}
