import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { privilegeGift, privilegeNew } from '#realm/tables/commerce/privileges'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { totemP, totemR } from '#realm/tables/pve/totemTrial'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import '#features/commerce/privilege-cards/privilege-cards.module'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import '#realm/tables/pve/tower'
import './totem-trial.module'
import * as views from './totem-trial.views'

mvc.reg(...Object.values(views))
sampleRows({ factors, fighter, itemNew, privilegeGift, privilegeNew, totemP, totemR })
const db = DB.ins.totemFightDB
DB.ins.newRoleDB = new NewRoleDB()
const rank = [1, 2, 3, 4].map((n) => ({ playerId: n, playerName: player, rank: 1000 - n, level: 99, extend: '1-1' }))
const show =
  (name: keyof Views & `Totem${string}`, cleared = 0) =>
  () => {
    const info = {
      buyNum: 1,
      fightNum: 2,
      score: 99_999,
      layerInfo: [1, 2, 3, 5, 6].map((key) => ({ key, value: cleared, valueStr: '0' })),
      completeTimes: [{ key: 1, value: 9 }],
    }
    server.answer = (sender) => (sender.endsWith('RankInfo') ? { rank, myRank: { playerId: 1, rank: 998 } } : info)
    Object.assign(db, { info, campId: 1 })
    DB.ins.serverTimeDB.getNowDay = () => 1
    DB.ins.playerInfo.fightValue = 1e9
    mvc.open(name)
    return mvc.getView(name)!.container!
  }
export const TotemFightEntryView = show('TotemFightEntryView')
export const TotemFightMainView = show('TotemFightMainView', 6)
export const TotemFightFirst = show('TotemFightMainView')
export const TotemFightBuyView = show('TotemFightBuyView')
export const TotemFightPrivilegePopView = show('TotemFightPrivilegePopView')
export const TotemFightRankView = show('TotemFightRankView')
