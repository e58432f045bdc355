/*
 * Checks the tournament's module, store and views together against a fake server. Tests either
 * call the module and count what reached `server.asked`, or push a message and look at the store,
 * the notices or the open view. Replies are built from `info`, `stage`, `sides` and `bets`, which
 * are shared and partly changed on the way, as are the DB and the open views. The order of the
 * tests therefore matters.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import '#battle/battle.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { set } from '#set'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import type { HegemonyTop32BattleTabUI, HegemonyTop32ViewUI } from './bracket.layout'
import { PHASE, QUIZ_COIN } from './rules'
import './tournament.module'
import { stageText } from './tournament.store'
import type { HegemonyBarrageTipsView, HegemonyContentView } from './tournament.views'

const OWN = 1_000_001
const OTHER = 900_000_002
const THIRD = 900_000_003
// Season 1 belongs to the first realm and season 2 to the second, so a test changes realm just by
// sending another id. The single limit of season 1, 10 to 15, is what the expected cap of 25 rests
// on.
setTabDatas({
  functionOpen: { [PC.HEGEMONY_ID]: { name: '争霸', playerLv: 1 } },
  itemNew: { [QUIZ_COIN]: { name: '竞猜币', icon: 'dice' } },
  arenaHegemony: { 1: { realm: 1, oddsLimit: [{ min: 10, max: 15 }] }, 2: { realm: 2, oddsLimit: [] } },
})
Object.assign(DB.ins, { playerInfo: set(new HeroInfo(), { playerId: OWN, level: 9 }) })
DB.ins.functionIds.push(PC.HEGEMONY_ID)
const db = DB.ins.hegemonyDB
const module = ModuleMgr.hegemonyModule
const info = { state: 1, id: 1, matchStage: 1, round: 2, remainNum: 1, likeTargets: [] as number[] }
const stage = { matchStage: 1, round: 2, timeStage: PHASE.bet, time: 99 }
let sides = [OTHER, THIRD]
/**
 * Replies hand out this very array, so it has to be emptied in place and not replaced.
 */
const bets: { key: number; value: number }[] = []
// A bet is recorded first and then falls through to the last return, so its reply already contains
// it.
server.answer = (sender, [id, num]) => {
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('StageInfo')) return stage
  if (sender.endsWith('Like')) return { playerId: id, likeNum: 5, remainNum: 0 }
  if (sender.endsWith('Bet')) bets.push({ key: id as number, value: num as number })
  return { competitors: sides.map((playerId) => ({ playerId })), totals: [10, 30], betList: bets }
}
/**
 * Counts over the whole run, as the list is not emptied between tests. The space in 'WarArenaBet '
 * keeps longer names, such as one ending in BetInfo, out of the count.
 */
const asked = (what: string) => server.asked.filter((one) => one.includes(what)).length
beforeEach(() => {
  hold({ [QUIZ_COIN]: 100 })
  module.takeServer()
})

test('a stage is called by its name, the selection also by its round; another realm wears a sign', () => {
  expect([stageText(stage), stageText({ matchStage: 1, round: 0 }), stageText({ matchStage: 6, round: 0 })]).toEqual([
    '选拔赛第2回合',
    '选拔赛',
    '决赛',
  ])
  expect(spots.get('arena/1')?.corner?.()).toBe('')
  // With season 2 the same record is kept, but `checkMainInfo(1)` gives undefined, since it now
  // belongs to the other realm.
  server.push('ARENA_HEGEMONY_GET_INFO', { ...info, id: 2 })
  expect([spots.get('arena/1')?.corner?.(), db.checkMainInfo(1), db.arenaHegemonyInfo?.id]).toEqual(['跨服', undefined, 2])
})

test('the first realm may tell of itself in its own words', () => {
  // The fields have other names here: season 1 must arrive as the id, and stage 3 as the
  // matchStage that reads '16强'. `likeTargets` is missing from the message, yet `isLike` calls
  // `includes` on it, so the list must have been filled in before it is kept.
  server.push('WAR_ARENA_INFO', { isOpen: 1, season: 1, stage: 3, round: 0, starTime: 9, remainNum: 2 })
  expect([db.getStageName(), db.checkMainInfo(1)?.remainNum, db.arenaHegemonyInfo, db.isLike(OTHER)]).toEqual(['16强', 2, undefined, false])
})

test('bets stay below their limit, within their phase, and never against oneself', () => {
  module.requestWarArenaMatchInfo()
  module.requestWarArenaBet(OTHER)
  module.requestWarArenaBet(THIRD)
  expect([asked('WarArenaBet '), db.getBetData(OTHER), db.getMaxBetData()]).toEqual([2, 10, 25])
  // The third bet meets the cap of 25: the count of requests stays at 2 and a message appears
  // instead.
  module.requestWarArenaBet(OTHER)
  expect([asked('WarArenaBet '), said.at(-1)]).toEqual([2, '本回合下注已达上限'])
  // Clearing the bets rules out the cap as the reason for the next two refusals. The first is for
  // betting on the opponent in one's own match, the second for betting in the battle phase.
  bets.length = 0
  sides = [OWN, OTHER]
  module.requestWarArenaMatchInfo()
  module.requestWarArenaBet(OTHER)
  server.push('WAR_ARENA_STAGE_INFO', { ...stage, timeStage: PHASE.battle })
  module.requestWarArenaBet(OWN)
  expect([asked('WarArenaBet '), ...said.slice(-2)]).toEqual([2, '自己的对决只能押自己获胜', '竞猜阶段方可下注'])
})

test('who has been liked stays so, and no like is sent without one left', () => {
  module.requestWarArenaLike(OTHER)
  // By now no like is left either, but the player hears that this one was liked before: that check
  // comes first.
  module.requestWarArenaLike(OTHER)
  module.requestWarArenaLike(THIRD)
  expect([asked('Like'), db.isLike(OTHER), ...said.slice(-2)]).toEqual([1, true, '今日该玩家已经被点赞', '今日点赞次数已用完'])
})

test('a new phase brings what the page on display shows', async () => {
  mvc.open('HegemonyContentView', 1)
  const { ui } = await shown<HegemonyContentView>('HegemonyContentView')
  const before = asked('MatchInfo')
  // No caption price is set in these tables, hence the hidden chat button. The count is compared
  // with the one before, as opening the page may have asked already.
  server.push('WAR_ARENA_STAGE_INFO', { ...stage, matchStage: 3, round: 0 })
  expect([asked('MatchInfo') - before, ui.chatBtn.visible]).toEqual([1, false])
  pass(200)
  expect(ui.topLab.text).toBe('16强')
})

test('the beginning and the end of each phase are told once', () => {
  const told: unknown[] = []
  mvc.on('HEGEMONY_BEIGIN_GAME', () => told.push('begins'))
  mvc.on('HEGEMONY_STAGE_ENDTIME', (phase) => told.push(phase))
  // Only the step from 0 to 1 is a beginning; the repeated 1 tells nothing.
  for (const state of [0, 1, 1]) server.push('ARENA_HEGEMONY_GET_INFO', { ...info, state })
  for (const timeStage of [PHASE.bet, PHASE.battle, PHASE.battle, PHASE.prepare])
    server.push('WAR_ARENA_STAGE_INFO', { ...stage, timeStage })
  // The notice names the phase that has ended, so bet is told when battle arrives, and battle when
  // prepare does. The second battle in a row changes nothing.
  expect(told).toEqual(['begins', PHASE.bet, PHASE.battle])
})

test('the group on display is named, the last four have no group', async () => {
  // The view is still open on another page from an earlier test. Pages once built stay in
  // `contentBox` hidden, which is why the visible one is looked for.
  mvc.closeView('HegemonyContentView')
  mvc.open('HegemonyContentView', 2)
  const { ui } = await shown<HegemonyContentView>('HegemonyContentView')
  const tree = ui.contentBox.children.find(({ visible }) => visible) as InstanceType<typeof HegemonyTop32ViewUI>
  const groups = tree.contentBox.childAt(0) as InstanceType<typeof HegemonyTop32BattleTabUI>
  const named = (tapped?: { tap(): void }) => {
    tapped?.tap()
    return ui.topLab2.text
  }
  // Leaving for the last four and coming back returns to group B, not to A: the page remembers its
  // group.
  expect([named(), named(groups.rightBtn), named(tree.labBox1), named(tree.labBox2)]).toEqual(['A组', 'B组', '', 'B组'])
})

test('whoever has typed nothing sends and pays for no caption', async () => {
  mvc.open('HegemonyBarrageTipsView')
  const { ui } = await shown<HegemonyBarrageTipsView>('HegemonyBarrageTipsView')
  ui.okBtn.tap()
  expect([said.at(-1), asked('WarArenaChat')]).toEqual(['请输入内容', 0])
})
