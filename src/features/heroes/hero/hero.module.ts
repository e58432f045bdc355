import type { NewRoleSkillVo } from '#features/heroes/roster/cultivation.store'
import { NewRoleInfoRedPoint } from '#features/heroes/roster/red-points'
import { ModuleMgr, mvc } from '#mvc'
import { type Hero, spots } from '#play'
import { PC } from '#state'
import '#features/heroes/roster/cultivation.module'
import '#features/heroes/trial/trial.module'

declare module '#names' {
  interface Notices {
    /** The hero's screen shows another one. */
    HERO_TURNED: []
    /** A spirit's page leads to the one where he is linked. */
    GO_TO_LINK_FIGHTER: []
    UPDATE_NEWROLE_EQUIP_WEAR_EFFECT: []
    /** 1: many levels are offered at once; 0: no longer. */
    NEWROLE_ONEKEYUP: [shown: 0 | 1]
  }
  interface Views {
    /** `index`: the tab that shows first. */
    NewRoleCultivateView: { info: Hero; index?: number; initCallBack?: () => void; showGuide?: number }
    NewRoleSkillInfoView: NewRoleSkillVo
    /** Heroes for the next level of a spirit's own skill. */
    NewRoleLinkSkillUpCostSelectView: Views['HeroPickWin']
    NewRoleBreakView: Hero
    NewRoleBreakTipsView: Hero
    NewRoleBreakSkillTips: Hero
  }
}

mvc.later(() => import('./hero.views'), 'NewRoleCultivateView')
mvc.later(() => import('./skills.views'), 'NewRoleSkillInfoView', 'NewRoleLinkSkillUpCostSelectView')
mvc.later(() => import('./break.views'), 'NewRoleBreakView', 'NewRoleBreakTipsView', 'NewRoleBreakSkillTips')

spots.add('hero/tab/0', {
  page: async () => (await import('./level.page')).NewRoleLevelView,
  red: (hero) => NewRoleInfoRedPoint.checkFighterLvRedPoint(hero) || NewRoleInfoRedPoint.checkFighterBreakRedPoint(hero),
})
spots.add('hero/tab/1', { page: async () => (await import('./skills.views')).NewRoleSkillView })
const WORN = ['mount', 'flag', 'deputy']
spots.add('hero/tab/6', {
  func: PC.FIGHTER_TREASURE,
  shown: () => spots.row('hero/slot', WORN).length > 0,
  red: (hero) => spots.red('hero/slot', hero),
  page: async () => (await import('./treasure.page')).NewRoleTreasureView,
})
spots.add('hero/tool/lock', {
  note: ({ vo }) => (vo.lock ? '已锁' : '锁定'),
  open: ({ vo }) => ModuleMgr.newRoleModule.requestLock(vo.pid, !vo.lock),
})
