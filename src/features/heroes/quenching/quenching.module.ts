import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, PC, tip } from '#state'
import '#features/heroes/roster/cultivation.module'
import type { HeroPickWin } from '#windows/hero-pick'
import type { Slot } from './quenching.tables'
import { checkQuenchingRed } from './red-points'

declare module '#names' {
  interface Views {
    QuenchingMainView: FighterInfo
    QuenchingSelectView: HeroPickWin['param']
    /** What a kind of his skills has brought. */
    QuenchingAccAttrWin: { info: FighterInfo; type: Slot }
    QuenchingResultWin: { pid: number; type: number }
  }
}
mvc.later(() => import('./quenching.views'), 'QuenchingMainView', 'QuenchingSelectView', 'QuenchingAccAttrWin', 'QuenchingResultWin')
spots.add('hero/growth/quenching', {
  func: PC.QUENCHINGID,
  red: checkQuenchingRed,
  open: (hero) => {
    const { newRoleDB } = DB.ins
    if (newRoleDB.checkQcParas(hero.vo.level, hero.vo.stars)) mvc.open('QuenchingMainView', hero)
    else tip(`需求武将达到${newRoleDB.getQcParasLevel()}级且${newRoleDB.getQcParasStar()}星`)
  },
})
