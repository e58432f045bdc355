import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import type { StepRow } from '#features/heroes/roster/heroes.tables'
import { NewRoleInfoRedPoint } from '#features/heroes/roster/red-points'
import '#features/heroes/roster/cultivation.module'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB } from '#state'
import type { HeroPickWin } from '#windows/hero-pick'

declare module '#names' {
  interface Notices {
    /** The player has chosen whom to link to the spirit on the screen. */
    SELECT_LINK_FIGHTER: [hero: FighterInfo]
    /** He has chosen whom to give for a star. */
    UPDATE_NEWROLE_STAR_MAIN_UPDATE: []
  }
  interface Views {
    NewRoleStarSelectView: HeroPickWin['param']
    NewRoleStarSecondActiveView: { info: FighterInfo; step: number; subTab: StepRow }
    NewRoleStarSecondProView: FighterInfo
    NewRoleStarTipsView: FighterInfo
    /** `type` 1: a step is taken (`star2`); else all of them, and a star is won. */
    NewRoleStarSecondSuccView: { type: number; info: FighterInfo; star2?: number; star?: number }
    NewRoleLinkSelectView: FighterInfo | undefined
    NewRoleLinkDetailView: { info: FighterInfo; partner: FighterInfo }
    /** `attr` and `stars`: what he had before. */
    NewRoleLinkResultView: { curInfo: FighterInfo; attr: FighterInfo['attr']; stars: number }
    NewRoleLinkSkillTipsView: { tid: number; curLv: number; sid: number }
  }
}
const STARS = 2
const views = () => import('./star-up.views')
mvc.later(views, 'NewRoleStarSelectView', 'NewRoleStarSecondActiveView', 'NewRoleStarSecondProView')
mvc.later(() => import('./risen.views'), 'NewRoleStarTipsView', 'NewRoleStarSecondSuccView')
mvc.later(
  () => import('./link.views'),
  'NewRoleLinkSelectView',
  'NewRoleLinkDetailView',
  'NewRoleLinkResultView',
  'NewRoleLinkSkillTipsView',
)
mvc.on('LINK_FIGHTER_RESULT', (_kind, pid, attr, stars) => {
  const curInfo = DB.ins.roleDB.getFighterInfo(pid)
  if (curInfo) mvc.open('NewRoleLinkResultView', { curInfo, attr, stars })
})
spots.add(`hero/tab/${STARS}`, {
  page: async () => (await views()).NewRoleStarView,
  red: (hero) => NewRoleInfoRedPoint.checkFighterStarRedPoint(hero),
})
