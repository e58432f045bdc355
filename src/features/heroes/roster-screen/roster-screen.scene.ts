/*
 * Shows the roster screen with few heroes, with many, and with long names and high levels. Each
 * scene makes its own heroes and stores, opens the main view and returns its layout.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { fighter } from '#realm/tables/fighter'
import { heroes, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import './roster-screen.module'
import * as views from './roster-screen.views'

mvc.reg(views.NewRoleMainView)
server.answer = () => ({ ranks: [{ key: 1, value: 8 }] })

/** So many heroes; of the first of them the lineup is made. */
const show = (count: number, more: Partial<HeroRecord> = {}) => {
  const roleDB = new RoleDB()
  const all = Array.from({ length: count }, (_, i) => {
    const { tid, stars } = heroes[i % heroes.length]!
    // In long lists stars fall from 15 to no less than 4. Levels fall by 9 from 260: the 29th hero
    // has 8, and from the 30th on the floor of 1 holds.
    const own = { pid: i + 1, tid, stars: count > 9 ? Math.max(4, 15 - Math.floor(i / 2.2)) : stars, level: Math.max(1, 260 - 9 * i) }
    return { equips: [], treasure: [], attributes: [], fightValue: 999_999 - i, ...own, ...more } as unknown as HeroRecord
  })
  roleDB.addFighter(all)
  standIn('arrayingDB', { isInMainInsArraying: ({ vo }: { vo: { pid: number } }) => vo.pid < 6 })
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB(), vipRight: () => 500 })
  mvc.open('NewRoleMainView')
  const view = mvc.getView(views.NewRoleMainView)!
  // The view normally survives closing; here it must not, or the next scene would find this one's
  // page.
  view.isCloseDestroy = true
  return view.ui
}
export const RosterYoung = () => show(5)
export const RosterLate = () => show(500)
export const RosterLong = () => {
  // The first row fills in fields that another row lacks; the long name then replaces each row's
  // own.
  const [first] = Object.values(fighter)
  sampleRows({
    fighter: Object.fromEntries(Object.keys(fighter).map((id) => [id, { ...first, ...fighter[Number(id)], name: '神·诸葛武侯' }])),
  })
  return show(40, { level: 1000, failureTime: 1 })
}
