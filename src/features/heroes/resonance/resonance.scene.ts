/*
 * Shows the crystal's main view and its three windows with sample heroes. Each exported scene
 * fills new stores, gives the fake server the same places to answer with, opens one view by its
 * name and returns that view's container.
 */
import { NewRoleBreakSkillTips } from '#features/heroes/hero/break.views'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { resonance } from '#realm/tables/heroes/resonance'
import { heroes, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import './resonance.module'
import * as views from './resonance.views'

mvc.reg(...Object.values(views), NewRoleBreakSkillTips)
sampleRows({ resonance })
const show =
  <N extends keyof Views & `Resonance${string}`>(name: N, param: Views[N]) =>
  () => {
    const roleDB = new RoleDB()
    const lent = { resonance: 1, resonanceLevel: 240, resonanceBreachLevel: 5 }
    const own = (i: number) => ({
      pid: i + 1,
      level: i < 5 ? 240 + i : 1 + i,
      fightValue: 1,
      linkPid: 0,
      failureTime: 0,
      resonanceLevel: 0,
    })
    // The first five heroes have levels 240 to 244, so the least lent is 240. The sixth, pid 6,
    // has level 6 of his own and carries the lent 240.
    roleDB.addFighter(heroes.map(({ tid, stars }, i) => ({ tid, stars, ...own(i), ...(i === 5 && lent) }) as unknown as HeroRecord))
    standIn('arrayingDB', { isInTeam: () => false, isInMainInsArraying: () => false })
    Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB(), vipRight: () => 0 })
    // Place 0 holds pid 6, place 1 rests until second 86,399 and the others are empty. So the
    // scenes open place 2 for choosing and place 0 for leaving, while the tip takes pid 6 itself.
    const resonanceGrid = Object.keys(resonance).map((_, i) => ({ partnerPid: i ? 0 : 6, endTime: i === 1 ? 86_399 : 0 }))
    const info = { resonanceList: [1, 2, 3, 4, 5], resonanceGrid }
    Object.assign(DB.ins.resonanceDB, info)
    server.answer = () => info
    mvc.open(name as 'ResonanceSelectWin', param as number)
    return mvc.getView(name)!.container!
  }
export const Resonance = show('ResonanceMainView', undefined)
export const ResonanceSelect = show('ResonanceSelectWin', 2)
export const ResonanceDown = show('ResonanceDownWin', 0)
export const ResonanceTip = show('ResonanceTipWin', 6)
