/*
 * Opens the formation screens on sample data. Loading it registers the views and fills tables and
 * stores; the exported scenes are functions that do nothing until they are called, then open one
 * screen and return its container. `edit` and `open` both go through `show`, which lends the
 * screen the heroes of `muster` and gives back the former ones once it is removed.
 */
import { fights } from '#battle/kinds'
import type { Component } from '#kit'
import { mvc } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { campAttr } from '#realm/tables/battle/campAttr'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { beautyBase } from '#realm/tables/gear/beauties'
import { mainIns } from '#realm/tables/main/mainIns'
import { campRanks } from '#realm/tables/pvp/campRanks'
import { ownHeroes, sampleRows, standIn } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import './arraying.module'
import { ArrayingView as Editor } from './arraying-view'
import type { ArrayingViewVO } from './arraying-vo'
import { asksOf } from './rules'
import {
  ArrayingBeautyView as Beauties,
  CampAttrView as Bonuses,
  ChangeArrayingView as Formations,
  ArrayingTeamView as Teams,
} from './side-panels'

// Registered at once, besides the late loading in the module, because a scene reads the view's
// container right after opening it.
mvc.reg(Editor, Beauties, Bonuses, Formations, Teams)
sampleRows({ attrName, beautyBase, campAttr, campRanks, mainIns, skillNew, artifactNew: { 1: { showIcon: 'sword' } } })
/**
 * Index 6 is found as pid 7, who has no life left and stands in neither sample lineup.
 */
const roster = ownHeroes().map((hero, i) => set(hero, { discHp: i === 6 ? 0 : 0.6 }))
const cards = { getSortCardsInArraying: () => roster, getCardsByCampInArraying: () => roster, nameDic: { 2: '蜀' } }
/** From now on these heroes are the player's. */
export function muster() {
  // The caller has to run the returned functions to undo this. Pid 0, an empty place, finds no
  // hero.
  return [standIn('newRoleDB', cards), standIn('roleDB', { getFighterInfo: (pid: number) => roster[pid - 1] })]
}
const show = (open: () => Component) => {
  const back = muster() // other scenes have heroes of their own
  const ui = open()
  ui.once('removed', () => {
    for (const restore of back) restore()
  })
  return ui
}
set(DB.ins.fighterSkinDB!, { getSkinName: (tid: number) => fighter[tid]!.name })
DB.ins.functionIds.push(PC.ARTIFACT, PC.BEAUTY_ID)
const beauty = (id: number, mutualHeadIcon: string) => ({
  id,
  isLock: 1,
  skillName: '倾国倾城',
  skillLv: 99,
  skillId: 204001,
  mutualHeadIcon,
})
const beauties = [beauty(1, 'diaochan'), beauty(2, 'zhenji'), beauty(3, 'sunshangxiang')]
// Beauties 1 and 2 form group 7, and 3 belongs to none. The cast hides from the types that other
// members are absent.
DB.ins.beautyDB = {
  mainListInfo: { get: (id: number) => beauties[id - 1], values: () => beauties },
  beautyBattleInfo: { 1: { type: 2, id: 7 }, 47: undefined },
  mutualInfo: { 7: [1, 2] },
  findGroupIndex: (id: number) => (id < 3 ? 7 : 0),
  getGroupName: () => '月下双姝',
} as unknown as typeof DB.ins.beautyDB

const lineups = [
  { key: 1, camp: 1, list: [1, 2, 3, 0, 4, 0, 0, 5, 0] },
  { key: 2, camp: 2, list: [6, 0, 8, 0, 9, 0, 0, 0, 0] },
]
// All three kinds get the same two teams, so a scene with three teams opens with nothing kept for
// the third.
DB.ins.arrayingDB.setParamDataList([1, 47, 48], lineups)
sampleRows({
  defeatCondition: {
    1: { described: '至少上阵三名蜀国武将', type: [210], limit: [2], num: [3] },
    2: { described: '每队至少上阵两名谋士，并且全员存活', type: [200], limit: [3], num: [2] },
  },
})
// Without `wounds` the cells would hide their life bars in this kind of fight.
fights.add(47, { wounds: true })
const edit =
  (type: number, more: Partial<ArrayingViewVO> = {}) =>
  () =>
    show(() => {
      // `more` comes last and wins. `getArrayingVo` has by then derived `showBtnFight` from
      // `showBtnSave`, so a scene that changes one must give both.
      mvc.open('ArrayingView', { ...DB.ins.arrayingDB.getArrayingVo(type), ...more })
      // Sent once the view is open and can hear it. Artifact 1 is the one with a sample row.
      mvc.send('ARTIFACT_ARRANGEINFO', [1, 0, 0])
      return mvc.getView('ArrayingView')!.container!
    })
export const ArrayingView = edit(1)
export const ArrayingViewTeams = edit(48, { teamNum: 3, teamTabLabels: '队伍1,队伍2,队伍3', asks: asksOf([1, 2]) })
/**
 * Looked up by pid: 2 is on guard, 3 rests, and those beyond the list are free.
 */
export const ArrayingViewWounded = edit(47, { busy: (pid) => [0, 0, -1, 86_399][pid] ?? 0, wake: () => {} })
export const ArrayingViewDefences = edit(1, { type: 2, showBtnFight: false, showBtnSave: true })
const open =
  <N extends 'CampAttrView' | 'ArrayingBeautyView' | 'ChangeArrayingView' | 'ArrayingTeamView'>(name: N, param: unknown) =>
  () =>
    show(() => {
      // The cast switches off the check of `param` against the view's own type.
      mvc.open(name, param as never)
      return mvc.getView(name)!.container!
    })
/**
 * The two lists pair up by position: tid 203 goes with pid 9.
 */
export const CampAttrView = open('CampAttrView', { tids: [201, 202, 203, 101, 301], pids: [1, 4, 9, 10, 2] })
export const ArrayingBeautyView = open('ArrayingBeautyView', 1)
export const ChangeArrayingView = open('ChangeArrayingView', { callBack: () => {}, curUseingCampData: { ...campRanks[2], id: 2 } })
// Early enough for the team scene above, too, which reads its title only when called.
fights.add(48, { title: '军团试炼之地' })
export const ArrayingTeamView = open('ArrayingTeamView', { callBack: () => {} })
