import { BattleType as B } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import type { BattleRecord } from '#battle/events'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { attrName } from '#realm/tables/attrName'
import { battle } from '#realm/tables/battle/battle'
import { defeatCondition } from '#realm/tables/battle/defeatCondition'
import { effectnew } from '#realm/tables/battle/effectnew'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { npcNew } from '#realm/tables/battle/npcNew'
import { factors } from '#realm/tables/factors'
import { myLv, myType, mythChapter, mythFighterAttr, mythIns } from '#realm/tables/heroes/biography'
import { RECRUIT } from '#realm/tables/recruit/recruit'
import { system } from '#realm/tables/system'
import { items, sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import '#battle/battle.module'
import * as awards from './awards.views'
import './biography.module'
import * as screens from './biography.views'
import * as results from './results.views'

mvc.reg(...Object.values(awards), ...Object.values(screens), ...Object.values(results))
DB.ins.functionIds.push(PC.HEROES_ID, RECRUIT)
sampleRows({ attrName, battle, defeatCondition, effectnew, factors, monsterNew, npcNew })
sampleRows({ system })
sampleRows({ mythChapter, mythFighterAttr, mythIns, myLv, myType })
const GUANYU = 201
const [FIRST, SECOND, THIRD] = Object.keys(mythChapter[GUANYU]!.chapter).map(Number) as [number, number, number]
const chapter = (chapterId: number, unLock: number, won: readonly number[] = []) => ({
  writings: GUANYU,
  chapterId,
  unLock,
  ins: won.map((value, i) => ({ key: chapterId * 10 + i + 1, value, valueStr: '' })),
})
const pair = (key: number, value: number) => ({ key, value, valueStr: '' })
const db = DB.ins.biogDB
const lay = (fightNum: number) => {
  Object.assign(DB.ins, { fighterSkinDB: new FighterSkinDB() })
  set(db, {
    baseInfo: {
      attrs: [pair(31, 9840), pair(33, 1230), pair(34, 480)],
      score: 982,
      buyNum: 2,
      fightNum,
      lv: 12,
      lvReward: [1, 2, 3],
      chapterReward: [pair(FIRST, 1)],
      extraAttrIns: [FIRST * 10 + 1],
    },
    biogInfo: {
      1: Object.keys(myType[1]!.fighter).map((hero, i) => ({
        type: 1,
        fightId: Number(hero),
        unLock: Number(hero) === GUANYU ? 2 : i % 3,
        chapters: Number(hero) === GUANYU ? [chapter(FIRST, 2, [2, 2, 2]), chapter(SECOND, 2, [2, 1]), chapter(THIRD, 0)] : [],
      })),
    },
    levelInfo: { oldLv: 11, newLv: 12, oldAttr: [pair(31, 1320), pair(33, 165)], newAttr: [pair(31, 1440), pair(33, 180), pair(34, 72)] },
  })
}
server.answer = () => undefined
const show =
  <N extends keyof Views & `FighterBiog${string}`>(name: N, param?: Views[N], fightNum = 3) =>
  () => {
    lay(fightNum)
    mvc.open(name as 'FighterBiogSecondView', param as Views['FighterBiogSecondView'])
    return mvc.getView(name)!.container!
  }
const hero = { type: 1, id: GUANYU }
const place = { type: 1, hero: GUANYU, writings: GUANYU }
export const FighterBiogMainView = show('FighterBiogMainView')
export const FighterBiogSecondView = show('FighterBiogSecondView', hero, 0)
export const FighterBiogInsView = show('FighterBiogInsView', { ...place, chapterId: SECOND, insId: SECOND * 10 + 3 })
export const FighterBiogChapterAwardView = show('FighterBiogChapterAwardView', hero)
export const FighterBiogLevelAwardView = show('FighterBiogLevelAwardView')
export const FighterBiogTotalAttr = show('FighterBiogTotalAttr')
export const FighterBiogLevelUpView = show('FighterBiogLevelUpView')

const { report } = sampleFight('biography')
const end = (name: 'FighterBiogSuccessView' | 'FighterBiogFailedView', result: number, star: number[]) => {
  const record = {
    result,
    param: `1_201_201_${FIRST}_${FIRST}3`,
    rewards: items.slice(0, 3) as BattleRecord['rewards'],
    extraInfo: { star } as BattleRecord['extraInfo'],
  }
  return show(name, new BattleCacheData(1, report, B.MYTH_STORY, record))
}
const { condition, extraCondition } = mythIns[FIRST * 10 + 3]!
export const FighterBiogSuccessView = end('FighterBiogSuccessView', 1, [...condition, ...extraCondition])
export const FighterBiogFailedView = end('FighterBiogFailedView', 0, condition)
