import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { FighterInfo, HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { page } from '#framework/live'
import { layout, name } from '#layout'
import { mvc } from '#mvc'
import { spots } from '#play'
import { heroes } from '#samples'
import { DB } from '#state'
import './hero.module'
import { GROWTH, SLOTS, TABS, TOOLS } from './hero.layout'
import * as views from './hero.views'

mvc.reg(...Object.values(views))

/** Everything that will ever hang on the screen, or as little as a new player has. */
let late = true
const shown = () => late
const mark = { shown, red: () => true, open: () => {} }
for (const id of Object.keys(GROWTH)) if (!spots.get(`hero/growth/${id}`)) spots.add(`hero/growth/${id}`, mark)
for (const id of Object.keys(TOOLS)) if (!spots.get(`hero/tool/${id}`)) spots.add(`hero/tool/${id}`, { open: () => {} })
const WORN = [{ icon: 'item/big/horse.png', q: 7, mark: '45级', stars: 6 }, { icon: 'item/big/banner.png', q: 6, mark: '30级' }, {}]
for (const [i, id] of SLOTS.entries()) if (!spots.get(`hero/slot/${id}`)) spots.add(`hero/slot/${id}`, { ...mark, worn: () => WORN[i]! })
const EmptyPage = class extends page(layout(720, 376, { nameLb: name('') })) {}
for (const id of TABS)
  if (!spots.get(`hero/tab/${id}`)) spots.add(`hero/tab/${id}`, { shown: () => late || id < 3, page: async () => EmptyPage })

const roleDB = new RoleDB()
const record = (tid: number, pid: number, more: Partial<HeroRecord>) =>
  ({ pid, tid, equips: [], treasure: [], attributes: [], ...more }) as unknown as HeroRecord
roleDB.addFighter([
  ...heroes.slice(1).map(({ tid }, i) => record(tid, i + 10, { level: 50, stars: 5, fightValue: 9999 })),
  record(201, 1, { level: 240, stars: 14, fightValue: 128_456_789 }),
  record(101, 2, { level: 18, stars: 5, fightValue: 12_840 }),
])
const show =
  (pid: number, index = 0, isLate = true) =>
  async () => {
    Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB() })
    late = isLate
    mvc.open('NewRoleCultivateView', { info: roleDB.getFighterInfo(pid) as FighterInfo, index })
    return mvc.getView('NewRoleCultivateView')!.container!
  }
export const HeroScreenLate = show(1)
export const HeroScreenYoung = show(2, 0, false)
