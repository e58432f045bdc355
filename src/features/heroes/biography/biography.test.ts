import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import { BoneMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { confirm, hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import '#battle/battle.module'
import './biography.module'
import type { FighterBiogLevelAwardView } from './awards.views'
import type { FighterBiogInsView, FighterBiogMainView, FighterBiogSecondView } from './biography.views'
import { FighterBiogRedPoint as Red } from './red-points'
import type { FighterBiogFailedView } from './results.views'

const TYPE = 1
const HERO = 201
const VOLUME = 7
const FIRST = 71
const SECOND = 72
const rewards = { rewardCli: '[1,1,500];[1,3,300]', extraRewardCli: '[1,2,10]' }
const stage = { name: '', battleId: 1, condition: [1], extraCondition: [], ...rewards, extraAttr: [] }
setTabDatas({
  factors: { 32801: { value: '20;20;40;40;60;60' }, 77: { value: '8,gear,2;[5,heroes,3];[6,shut,3];1001,recruit,1' } },
  system: { 1: { name: '招募', functionId: 1001 }, 2: { name: '装备', functionId: 8 }, 3: { name: '武将', functionId: 5 } },
  fighter: { [HERO]: { name: '关羽', camp: 2, modelId: '' } },
  myType: { [TYPE]: { type: TYPE, fighter: { [HERO]: { contain: [VOLUME] } } } },
  mythChapter: {
    [VOLUME]: {
      writings: VOLUME,
      chapter: {
        [FIRST]: { nameChapter: '一', reward: [], contain: [711, 712, 713] },
        [SECOND]: { nameChapter: '二', reward: [], contain: [721] },
      },
    },
  },
  mythIns: { 711: stage, 712: stage, 713: stage, 721: stage },
  myLv: Object.fromEntries([0, 1, 2, 3, 4, 5, 6, 999].map((lv) => [lv, { lv, score: lv, reward: [], attr: [] }])),
})
BoneMgr.ins().load = async () => undefined // nothing is drawn here
const { biogDB } = DB.ins
const base = { attrs: [], score: 0, buyNum: 0, fightNum: 3, lv: 5, lvReward: [1, 2, 3, 4, 5], chapterReward: [], extraAttrIns: [] }
const pair = (key: number, value: number) => ({ key, value, valueStr: '' })
/** His first chapter is open; of its stages the first is won with all that it asks for, the second without. */
const story = (won = [pair(711, 2), pair(712, 1)]) => {
  const chapters = [
    { writings: VOLUME, chapterId: FIRST, unLock: 2, ins: won },
    { writings: VOLUME, chapterId: SECOND, unLock: 0, ins: [] },
  ]
  return { type: TYPE, fightId: HERO, unLock: 2, chapters }
}
let told = { ...base }
server.answer = (sender) => {
  if (sender.endsWith('BaseInfo')) return told
  if (sender.endsWith('PartnerHistoryInfo')) return { historyData: [story()] }
  if (sender.endsWith('BuyFightNum')) {
    ModuleMgr.fighterBiogModule.requestBuyTimes() // a tap before the answer must not pay again
    return { buyNum: 1, fightNum: 1 }
  }
  return undefined
}
beforeEach(() => {
  said.length = server.asked.length = 0
  DB.ins.functionIds = [PC.FIGHTERBIOG]
  told = { ...base }
  biogDB.baseInfo = { ...base }
  biogDB.biogInfo = { [TYPE]: [story()] }
})

test('stages open one after the other, and dots show only what is still to be won', () => {
  const [place] = biogDB.chaptersOf(TYPE, HERO) as [ReturnType<typeof biogDB.chaptersOf>[number]]
  const of = (ask: (insId: number) => boolean) => place.contain.filter(ask)
  const states = () => [
    of((id) => biogDB.checkInsFinish(place, id)),
    of((id) => biogDB.checkInsBattle(place, id)),
    of((id) => Red.fighterBiogByInsId(place, id)),
  ]
  expect(states()).toEqual([[711], [712, 713], [713]])
  expect([Red.checkFighterBiogAllRedPoint(), Red.fighterBiogLvReward()]).toEqual([true, false])
  biogDB.baseInfo = { ...base, fightNum: 0 }
  expect(states()[2], 'an attempt can be bought').toEqual([713])
  biogDB.baseInfo = { ...base, fightNum: 0, buyNum: 6 }
  expect([states()[2], Red.checkFighterBiogAllRedPoint()]).toEqual([[], false])
  biogDB.baseInfo.chapterReward = [pair(FIRST, 1)]
  expect(Red.fighterBiogByFighterId(TYPE, HERO)).toBe(true)
  biogDB.baseInfo.chapterReward = [pair(FIRST, 2)]
  biogDB.baseInfo.lvReward = [1, 2, 3, 4]
  expect([Red.fighterBiogByFighterId(TYPE, HERO), Red.checkFighterBiogAllRedPoint()]).toEqual([false, true])
})

test('an attempt is bought once it is asked for, or never asked about again', async () => {
  told.fightNum = biogDB.baseInfo!.fightNum = 0
  hold({ 2: 60 })
  mvc.open('FighterBiogSecondView', { type: TYPE, id: HERO })
  const view = await shown<FighterBiogSecondView>('FighterBiogSecondView')
  const left = view.ui.stages.dataSource.map(({ items }) => items.flatMap(({ id, num, state }) => (state ? [] : `${num} of ${id}`)))
  expect(left).toEqual([[], ['10 of 2'], ['500 of 1', '300 of 3', '10 of 2']])
  const fight = () => {
    pass(500)
    view.ui.stages.cells[2]!.opBtn.tap()
  }
  fight()
  expect(said).toEqual(['是否花费20玉币进行购买1次挑战机会？'])
  hold({ 2: 10 })
  confirm()
  expect(server.asked.filter((one) => one.includes('Buy'))).toEqual([])
  hold({ 2: 60 })
  fight()
  confirm(true)
  pass(200)
  const bought = () => [server.asked.filter((one) => one.includes('Buy')).length, biogDB.checkChallengeTime()]
  expect(bought()).toEqual([1, true])
  const { btnFight } = (await shown<FighterBiogInsView>('FighterBiogInsView')).ui
  biogDB.baseInfo!.fightNum = 0 // fought, but not with all that the stage asks for
  pass(500)
  btnFight.tap()
  expect(bought()).toEqual([2, true])
  biogDB.baseInfo!.fightNum = 0
  biogDB.baseInfo!.buyNum = 6
  fight()
  expect(said.at(-1)).toBe('今日购买次数已达上限')
  view.close()
})

test('a level waits for the end of its fight; rewards that can be taken come first', async () => {
  const info = { oldLv: 4, newLv: 5, oldAttr: [], newAttr: [pair(31, 5)] }
  const isTold = () => !!mvc.getView('FighterBiogLevelUpView')?.isOpen
  await shown('FighterBiogMainView')
  const tell = () => void server.push('PARTNER_HISTORY_LV_UO_MSG', info)
  const { answer } = server
  server.answer = tell // before the record of the fight
  ModuleMgr.battleNewModule.requestBattle(BattleType.MYTH_STORY, '')
  server.answer = answer
  DB.ins.isBattle = true
  tell()
  await shown('FighterBiogLevelUpView')
  expect(isTold()).toBe(false)
  DB.ins.isBattle = false
  const end = (type: number) => mvc.send('BATTLE_END', { type } as Parameters<typeof mvc.send<'BATTLE_END'>>[1])
  end(BattleType.TOWER_FIGHT)
  await shown('FighterBiogLevelUpView')
  expect(isTold()).toBe(false)
  end(BattleType.MYTH_STORY)
  await shown('FighterBiogLevelUpView')
  expect(isTold()).toBe(true)
  mvc.getView('FighterBiogLevelUpView')!.close()
  expect(biogDB.levelInfo).toBeUndefined()

  biogDB.baseInfo!.lvReward = [1, 2, 3]
  mvc.open('FighterBiogLevelAwardView')
  const { ui } = await shown<FighterBiogLevelAwardView>('FighterBiogLevelAwardView')
  expect(ui.awardList.dataSource.map(({ title, state }) => `${title.match(/\d/)} ${state}`)).toEqual([
    ...['4 take', '5 take', '6 shut'],
    ...['1 done', '2 done', '3 done'],
  ])
})

test('a card opens its story, and then shows it', async () => {
  server.answer = () => ({ historyData: [{ ...story(), unLock: 1 }] })
  mvc.open('FighterBiogMainView')
  const { ui } = await shown<FighterBiogMainView>('FighterBiogMainView')
  const card = () => ui.list.cells[0]!
  expect([card().openBtn.visible, card().redImg.visible]).toEqual([true, true])
  server.answer = (sender) => (sender.endsWith('BaseInfo') ? told : { data: story() })
  card().tap()
  pass(200)
  expect([...server.asked, card().openBtn.visible, card().noteLb.text]).toEqual([
    `partnerhistory_PartnerHistoryInfo ${TYPE}`,
    `partnerhistory_PartnerOpenHistory ${TYPE} ${HERO}`,
    'partnerhistory_PartnerHistoryBaseInfo',
    false,
    '已通关 2/4',
  ])
})

test('a defeat advises what the table lists, as far as it is open', async () => {
  DB.ins.functionIds = [1001, 5, 8]
  const { report } = sampleFight('biography')
  mvc.open('FighterBiogFailedView', new BattleCacheData(1, report, BattleType.MYTH_STORY, { param: '1_201_7_71_711' }))
  const { ui } = await shown<FighterBiogFailedView>('FighterBiogFailedView')
  expect(ui.list.dataSource.map(({ text, icon }) => [text, icon])).toEqual([
    ['招募', 'battleFail/recruit.png'],
    ['装备', 'battleFail/gear.png'],
    ['武将', 'battleFail/heroes.png'],
  ])
})

test('a tab calls as soon as the server tells of something new there, until its list has come', () => {
  let historyData: object[] | undefined
  server.answer = () => historyData && { historyData }
  biogDB.biogInfo = {}
  biogDB.redFromServer = 1 // the fifth type's
  server.push('PARTNER_UNLOCK_HISTORY_MSG', { type: TYPE })
  expect([biogDB.redFromServer, Red.checkFighterBiogRedPoint(TYPE)]).toEqual([17, true])
  historyData = []
  ModuleMgr.fighterBiogModule.requestBiogInfo(TYPE)
  expect([biogDB.redFromServer, Red.checkFighterBiogRedPoint(TYPE)]).toEqual([1, false])
})
