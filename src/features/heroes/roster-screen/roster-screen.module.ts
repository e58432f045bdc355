import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, MainTab, PC } from '#state'
import '#features/heroes/roster/cultivation.module'

declare module '#names' {
  interface Notices {
    /** The roster turns to one of its pages; `id`: what that page begins with. */
    ROLE_MAIN_OPNE: [to: { index: number; id?: number }]
  }
  interface Views {
    /** The page that shows first. */
    NewRoleMainView: { type: number } | undefined
  }
}

mvc.later(() => import('./roster-screen.views'), PC.HEROES_ID, 'NewRoleMainView')
mvc.on('ROLE_MAIN_OPNE', ({ index }) => mvc.open('NewRoleMainView', { type: index }))
/** What can be done for those who fight. */
const isAnyRed = () => DB.ins.roleDB.battlePids.some((pid) => spots.red('hero', DB.ins.roleDB.getFighterInfo(pid)!))
spots.add('roster/0', { page: async () => (await import('./roster-screen.views')).NewRoleBagView, red: isAnyRed })
spots.add(`route/${PC.HEROES_ID}`, { open: () => mvc.send('CHANGE_MAIN_VIEW', MainTab.HEROES) })
spots.add(`tab/${MainTab.HEROES}`, { red: () => spots.red('roster') })
