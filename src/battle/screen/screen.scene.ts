/*
 * Sets up the fight screen and its cut-ins in fixed states, one for each exported scene. The
 * tables get their sample rows and the views are registered while the module loads; a view opens
 * when its scene is called, which returns the container to be shown. The fights are made from
 * seeds, so the same scene gets the same teams each time.
 */
import { BattleType as B } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { mvc } from '#mvc'
import { sampleFight } from '#realm/fights/fight'
import { artifactNew } from '#realm/tables/gear/artifactNew'
import '#realm/tables/gear/attendant'
import { buffNew } from '#realm/tables/battle/buffNew'
import { campAttr } from '#realm/tables/battle/campAttr'
import { effectnew } from '#realm/tables/battle/effectnew'
import { effectshownew } from '#realm/tables/battle/effectshownew'
import { fightRes } from '#realm/tables/battle/fightRes'
import { skillNew } from '#realm/tables/battle/skillNew'
import { beautyBase } from '#realm/tables/gear/beauties'
import { godBeastDress } from '#realm/tables/gear/godBeast'
import { mainIns } from '#realm/tables/main/mainIns'
import { items, sampleRows } from '#samples'
import '#battle/battle.module'
import { CallBack } from '#base'
import { DB } from '#state/db'
import { BattleMainView as Screen } from './battle-main-view'
import * as cutIns from './cut-ins'

sampleRows({ artifactNew, beautyBase, buffNew, campAttr, effectnew, effectshownew, fightRes, godBeastDress, mainIns, skillNew })
// Takes whatever cut-ins exports, so a value exported there that is no view would be registered
// too.
mvc.reg(Screen, ...Object.values(cutIns))
const open = (teams: number[], round: number, type: number = B.MAIN_INS_FIGHT) => {
  const reports = teams.map((seed) => sampleFight(seed).report)
  const entries = DB.ins.battleDB.createBattleCacheData(type, { reports, param: '30305' })
  // Set before the view opens, so that it finds the fight already at that round.
  Object.assign(entries[0]!, { curRound: round, curIndex: 3 })
  mvc.open('BattleMainView', { msg: entries[0]!, isBossWarn: false })
  return mvc.getView('BattleMainView')!
}
export const BattleMainView = () => {
  const view = open([7], 4)
  // Changing the number alone is not enough here; the message after it announces the new total.
  DB.ins.battleDB.showTotalDamage = 1_234_567
  mvc.send('BATTLE_TOTAL_DAMAGE_CHANGE')
  return view.container!
}
export const BattleMainViewTeams = () => open([7, 8, 9], 0).container!
// Registered on loading, not within the scene, so the rule is there before the fight opens.
fights.add(B.INVADE_BOSS, {
  face: () => 401,
  status: () => ({ text: '本次伤害：9999.99万', share: 0.6 }),
  prize: () => ({ ...items[0]!, text: '9999.99万', isReady: true }),
  tool: { label: '锦囊', open: () => {} },
})
export const BattleMainViewStatus = () => open([7], 4, B.INVADE_BOSS).container!
/**
 * Gives back a function, so nothing opens before the scene is called. The name is checked against
 * the exports, but the param is not checked against the view.
 */
const show =
  <N extends keyof typeof cutIns>(name: N, param: object) =>
  () => {
    mvc.open(name, param as never)
    return mvc.getView(name)!.container!
  }
/**
 * No fight waits behind these scenes, yet the views expect a callback to run on closing.
 */
const callBack = CallBack.create(() => {})
/**
 * Takes the first skill of that type and throws when the table has none.
 */
const skillOf = (id: number) => Object.values(skillNew).find(({ type }) => type === id)!.id
export const BattleArtifactSkillWarnView = show('BattleArtifactSkillWarnView', { skillId: skillOf(4), skinId: 0, callBack })
export const BattleBeautySkillWarnView = show('BattleBeautySkillWarnView', {
  skillId: skillOf(4),
  beastData: { beautyRefIds: [1, 2, 3] },
  callBack,
})
export const BattleGodBeastSkillWarnView = show('BattleGodBeastSkillWarnView', { skillId: skillOf(4), skinId: 1, callBack })
export const BattleBossShowView = show('BattleBossShowView', { rid: 'lvbu', name: '虎牢关·吕布' })
/**
 * Looks for a skill that has a floatType, since the path of its picture is made from it.
 */
export const BattleSceneSkillText = show('BattleSceneSkillText', {
  isSelf: true,
  rid: 'guanyu',
  skillTab: { floatType: Object.values(skillNew).find(({ floatType }) => floatType)!.floatType },
  callBack,
})
/**
 * Gives the first of three entries; the line-up reaches the others through its siblings.
 */
const teams = (type: number, battleId = 0) => {
  const reports = [7, 8, 9].map((seed) => sampleFight(seed).report)
  return DB.ins.battleDB.createBattleCacheData(type, { reports, battleId })[0]!
}
export const BattleMulShowView = show('BattleMulShowView', teams(B.NINTH_TOWER))
/**
 * Keyed by the battleId that the last scene passes, 1.
 */
const battleTalk = {
  1: { talk: {}, story: [{ para: 102, des: '汉室气数已尽，诸侯各怀异心，足下区区数千兵马，也敢渡河来战，撞我河北带甲百万之师？' }] },
}
sampleRows({ battleTalk })
export const BattleGuideStoryView = show('BattleGuideStoryView', teams(B.MAIN_INS_FIGHT, 1))
