import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { fighter } from '#realm/tables/fighter'
import { dressUp } from '#realm/tables/heroes/dressUp'
import { itemNew } from '#realm/tables/itemNew'
import { warTemple, warTempleHall } from '#realm/tables/pve/warTemple'
import { heroes, player, sampleRows } from '#samples'
import { DB } from '#state'
import './war-temple.module'
import * as views from './war-temple.views'

mvc.reg(...Object.values(views))
sampleRows({ dressUp, fighter, itemNew, warTemple, warTempleHall })
const db = DB.ins.warTempleDB
const record = {
  playerName: player,
  fightValue: 99_999_999,
  evolutions: 10,
  fightTime: 1_700_000_000,
  pkId: 1,
  fightPartnerInfo: heroes.slice(0, 5).map(({ tid, stars }) => ({ key: tid, value: 999, valueStr: String(stars) })),
}
const show =
  <N extends keyof Views & `WarTemple${string}`>(name: N, param: Views[N], data = [record, record, record]) =>
  () => {
    const held = { wearPlayerId: 1, wearPlayerName: player, evolved: 3, best: 12 }
    const seats = Object.values(warTemple).map(({ key: [id, num] }, i) => ({ id, num, ...(i < 5 && held) }))
    db.info = { times: 20, seats: seats as NonNullable<typeof db.info>['seats'] }
    server.answer = (sender) => (sender.endsWith('Info') ? db.info : { data })
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const WarTempleMainView = show('WarTempleMainView', undefined)
export const WarTempleFightView = show('WarTempleFightView', 4)
export const WarTempleRecordView = show('WarTempleRecordView', { id: 1, num: 1 })
export const WarTempleNoRecord = show('WarTempleRecordView', { id: 1, num: 1 }, [])
