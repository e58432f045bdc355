/*
 * Plays finished fights into the result windows and checks what they show, when they close and
 * where they lead. `end` registers a kind of fight, wraps the sample report in an entry and hands
 * it to `openResult`; `shown` waits for a window, and `pass` moves the engine's time. `ended`
 * gathers what was told by BATTLE_END. Windows and that list are cleared before each test, but
 * what a test puts into `DB.ins` or `ModuleMgr` stays for those after it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { BattleType as B, ENEMY } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import { type FightKind, fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { ModuleMgr, mvc, View } from '#mvc'
import { spots } from '#play'
import { sampleFight } from '#realm/fights/fight'
import { PreLoadMgr } from '#res'
import { shown } from '#said'
import { set } from '#set'
import { DB, setTabDatas } from '#state'
import '#battle/battle.module'
import type { BattleNewFailView } from './fail'
import { openResult } from './screens'
import type { BattleStatisticsView } from './statistics'
import type { BattleImmortalPalaceSuccessView, BattleNewSuccessView } from './success'

const ended: number[] = []
mvc.on('BATTLE_END', ({ type }) => void ended.push(type), ended)
const { report } = sampleFight('result')
const KIND = B.FOREST
/**
 * The kind has to be registered first, since the windows ask `fights` for news, advice and the way
 * on. A `result` of 1 is a victory, 0 a defeat.
 */
const end = (of: FightKind, result = 1) => {
  fights.add(KIND, of)
  const entry = new BattleCacheData(1, report, KIND, { result, param: '1-2' })
  openResult(entry)
  return entry
}
const screens = ['BattleNewSuccessView', 'BattleImmortalPalaceSuccessView', 'BattleNewFailView'] as const
const open = () => screens.filter((name) => mvc.getView(name)?.isOpen)
// Closing a window can itself send BATTLE_END, so the list is emptied last.
beforeEach(() => {
  DB.ins.playerInfo ??= { level: 1, exp: 0 } as typeof DB.ins.playerInfo
  for (const name of screens) mvc.getView(name)?.close()
  ended.splice(0)
})

// `before` and `after` count BATTLE_END while the window stands and once it is closed. With
// `endsAtOnce` it is sent ahead and not again, so both are 1. The last case is a defeat by its
// result, yet its `lines` bring up the window of a victory.
test.each<[string, FightKind, number, (typeof screens)[number], before: number, after: number]>([
  ['a victory', {}, 1, 'BattleNewSuccessView', 0, 1],
  ['one for whose end its feature waits', { endsAtOnce: true }, 1, 'BattleNewSuccessView', 1, 1],
  [
    'one that asked for something',
    { success: 'BattleImmortalPalaceSuccessView', news: () => ({ limits: [{ text: '甲', isMet: true }] }) },
    1,
    'BattleImmortalPalaceSuccessView',
    0,
    1,
  ],
  ['a defeat', {}, 0, 'BattleNewFailView', 0, 1],
  ['a fight in which damage alone counts', { news: () => ({ lines: ['造成伤害：5'] }) }, 0, 'BattleNewSuccessView', 0, 1],
])('%s tells once that the fight is over, and hears no tap before all of it shows', async (_, of, result, name, before, after) => {
  end(of, result)
  const view = await shown<BattleNewSuccessView>(name)
  expect(open()).toEqual([name])
  // This tap falls into the opening tween and must change nothing. The hundred pictures below, 3.3
  // seconds, let the tween finish, after which the same button closes the window.
  view.ui.btnLeft.tap()
  expect([view.isOpen, ended.length]).toEqual([true, before])
  for (let i = 0; i < 100; i++) pass(33)
  view.ui.txtLink.tap()
  const statistics = await shown<BattleStatisticsView>('BattleStatisticsView')
  expect(statistics.ui.imgResult.skin, 'they say the same').toMatch(name === 'BattleNewFailView' ? /fail$/ : /win$/)
  statistics.close()
  view.ui.btnLeft.tap()
  expect([view.isOpen, ended.length]).toEqual([false, after])
})

test('of two fights that end together the player hears one after the other, and of the second not during a third', async () => {
  end({})
  const lost = end({}, 0)
  const first = await shown<BattleNewSuccessView>('BattleNewSuccessView')
  pass(1000)
  expect(open()).toEqual(['BattleNewSuccessView'])
  // From here the player counts as being in another fight, so closing the first window mustn't
  // bring up the second. It comes once its own entry is the current one, though the flag is still
  // set.
  DB.ins.isInBattleScene = true
  first.close()
  pass(1000)
  expect(open()).toEqual([])
  DB.ins.battleDB.curBattleCacheData = lost // its own screen stands until it is told
  pass(1000)
  const last = await shown<BattleNewFailView>('BattleNewFailView')
  last.close()
  DB.ins.isInBattleScene = false
  expect(ended).toEqual([KIND, KIND])
})

test('it goes on where its feature says, by itself if it shall; with nobody left it leads home', async () => {
  const begun: unknown[] = []
  // Records the type and the stage instead of starting a fight. `next` below looks at the same
  // list: it gives '1-3' until a start has been recorded, then nothing.
  ModuleMgr.battleModule.startBattle = (...args) => void begun.push(args.slice(0, 2))
  const way: FightKind = { isAutomatic: () => true, next: () => (begun.length ? undefined : '1-3'), home: () => void begun.push('home') }
  end(way)
  const first = await shown<BattleNewSuccessView>('BattleNewSuccessView')
  expect(first.ui.btnRight.label).toBe('挑战下一关')
  // Nobody taps here: within 9.9 seconds the window has to close and start the next fight by
  // itself.
  for (let i = 0; i < 300; i++) pass(33)
  expect([first.isOpen, begun]).toEqual([false, [[KIND, '1-3']]])
  end(way)
  const last = await shown<BattleNewSuccessView>('BattleNewSuccessView')
  expect(last.ui.btnRight.label).toBe('确定')
  for (let i = 0; i < 300; i++) pass(33)
  // With no next stage the button confirms, and leaving calls `home`. The list would show it if a
  // second fight had begun.
  last.ui.btnLeft.tap()
  expect(begun).toEqual([[KIND, '1-3'], 'home'])
})

test('whoever hears a case meanwhile stays there', async () => {
  // `mvc` knows a view by its static NAME, which the nameless class gets here. While this view is
  // open, closing the result mustn't call `home`.
  mvc.reg(Object.assign(class extends View {}, { NAME: 'AffairEventView' }))
  mvc.open('AffairEventView')
  let led = 0
  end({ home: () => void led++ })
  const { ui } = await shown<BattleNewSuccessView>('BattleNewSuccessView')
  for (let i = 0; i < 100; i++) pass(33)
  ui.btnLeft.tap()
  mvc.closeView('AffairEventView')
  expect([led, open()]).toEqual([0, []])
})

test('results tell what their features say; a screen of its own takes their place', async () => {
  const limits = [{ text: '甲', isMet: false }]
  end({
    title: '战',
    success: 'BattleImmortalPalaceSuccessView',
    news: () => ({ limits, attrs: [{ id: 31, num: 5 }], rewards: [{ id: -1, num: 7 }] }),
  })
  const { ui } = await shown<BattleImmortalPalaceSuccessView>('BattleImmortalPalaceSuccessView')
  // Rewards and attributes come from the news, the title from the kind. The bar stays hidden, as
  // nothing here asks for it.
  expect([ui.txtName.text, ui.limits.dataSource, ui.rewardBox.dataSource, ui.attrBox.visible, ui.barBox.visible]).toEqual([
    ...['战', limits, [{ id: -1, num: 7 }]],
    ...[true, false],
  ])
  const scores = [{ name: '甲', before: 10, after: 5 }]
  mvc.closeView('BattleImmortalPalaceSuccessView')
  end({ news: () => ({ scores }) }, 0)
  const lost = await shown<BattleNewFailView>('BattleNewFailView')
  // Scores take the room of the list of ways, so `baseBox` is hidden.
  expect([lost.ui.scores.dataSource, lost.ui.baseBox.visible]).toEqual([scores, false])
  mvc.closeView('BattleNewFailView')
  end({ news: () => ({ limits: [...limits, ...limits, ...limits] }) }, 0)
  const { limits: list } = (await shown<BattleNewFailView>('BattleNewFailView')).ui
  // Three conditions fill the list; the lower edge of the third must lie within its height, or it
  // would be cut off.
  const last = list.cells[2]!
  expect(last.y + last.height, 'all three stars show').toBeLessThanOrEqual(list.height)
  for (const name of screens) mvc.getView(name)?.close()
  ended.splice(0)
  // A kind with a `result` of its own gets the entry and no window opens, so it has to send
  // BATTLE_END itself. The list was emptied just before because closing the earlier windows had
  // added to it.
  end({ result: (entry) => mvc.send('BATTLE_END', entry) })
  expect([open(), ended]).toEqual([[], [KIND]])
})

test('a defeat tells who could grow at once, and offers ways to that unless others fought for the player', async () => {
  // One way gets its row and an open function, so it is the one expected in the list.
  setTabDatas({ system: { 60101: { name: '武将培养', functionId: 7 } } })
  DB.ins.functionIds.push(7)
  // Number 99 is unknown to the player's heroes, which marks the comrade added below as somebody
  // else's. Of heroes 1 and 2 the red spot is for 2 alone, hence one who is ready.
  const roleDB = { battlePids: [1, 2], getFighterInfo: (pid: number) => (pid === 99 ? undefined : { vo: { pid } }) }
  Object.assign(DB.ins, { roleDB })
  spots.add('hero/tab/2', { red: ({ vo }) => vo.pid === 2 })
  end({}, 0)
  const { ui } = await shown<BattleNewFailView>('BattleNewFailView')
  const ways = ({ list, baseBox }: typeof ui) => [baseBox.visible, list.dataSource.map(({ text }) => text)]
  expect([ui.adviceLb.text, ...ways(ui)]).toEqual(['阵中1位武将可以提升，操练后再来一战', true, ['武将培养']])
  mvc.closeView('BattleNewFailView')
  const own = report.fighters.filter(({ battleCamp }) => battleCamp !== ENEMY)
  // At level 0 he would count as fallen far behind, and that advice goes before the one about
  // empty places. The expected text thus shows that he is left out.
  const comrade = { ...own[0]!, instanceId: 99, level: 0 }
  // Three of the player's own fighters stay, and the team has two places more.
  const fighters = [...report.fighters.filter((one) => !own.slice(3).includes(one)), comrade]
  openResult(new BattleCacheData(1, { ...report, fighters }, B.MAIN_INS_FIGHT, { result: 0, param: '30102' }))
  const story = await shown<BattleNewFailView>('BattleNewFailView')
  expect(story.ui.adviceLb.text, 'most of all he lacks heroes').toBe('阵中还有2个空位，添上武将胜算更大')
  mvc.closeView('BattleNewFailView')
  // Advice of the kind replaces the computed one and empties the list of ways, but `baseBox` stays
  // visible to show it.
  end({ advice: '换人' }, 0)
  const lent = await shown<BattleNewFailView>('BattleNewFailView')
  expect([lent.ui.adviceLb.text, ...ways(lent.ui)]).toEqual(['换人', true, []])
})

test('who sees again how he defended gains nothing, his own heroes are praised, and he is back where he chose it', async () => {
  let led = 0
  fights.add(KIND, { title: '战', news: () => ({ title: '积分+5' }), home: () => void led++ })
  // The player stands on the enemy's side here, so his best hero has a `unitId` above 100. The
  // record does carry a reward; the replay must hide it and, once closed, not call `home`.
  const record = { result: 1, battleCamp: ENEMY, rewards: [{ id: 1, num: 5, type: 0, extra: 0 }] }
  openResult(set(new BattleCacheData(1, report, KIND, record), { isRePlay: true }))
  const { ui } = await shown<BattleNewSuccessView>('BattleNewSuccessView')
  // Worked out apart from `bestOf`, by the highest `damage1`. `filter` makes a new array, so
  // sorting leaves the stored list in its order.
  const best = DB.ins.battleDB.statisticsList.filter(({ isSelf }) => isSelf).sort((a, b) => b.damage1 - a.damage1)[0]!
  expect([ui.txtName.text, ui.rewardBox.dataSource, best.unitId > 100, ui.txtMvpName.text]).toEqual(['战', [], true, nameOf(best.refId)])
  for (let i = 0; i < 100; i++) pass(33)
  ui.btnLeft.tap()
  expect([open(), led]).toEqual([[], 0])
})

test('a hero without a picture of his own isn’t missing from his victory', async () => {
  Object.assign(DB.ins, { fighterSkinDB: { getSkinRes: () => 'nobody' } })
  // The loader answers at once that 'nobody' has no picture, which makes `drawBest` fall back to
  // the common one.
  vi.spyOn(PreLoadMgr.getIns(), 'loadBattleBossShowRes').mockImplementation((name, come) => come(name !== 'nobody'))
  end({})
  const { ui } = await shown<BattleNewSuccessView>('BattleNewSuccessView')
  expect(ui.imgMvp.skin).toBe('role/battleResult/guanyu.png')
})

test('a stage leads on by itself for whoever went on from the one before, has no news to read and hasn’t left', () => {
  const { battleDB, playerInfo } = DB.ins
  const entry = set(new BattleCacheData(1, report, B.MAIN_INS_FIGHT, { result: 1, param: '30102' }), { isFinish: true })
  // Going on takes both: `onward` must name this very stage, and the level must equal the old one,
  // for a new level is news to read. Of the four cases the last alone meets them.
  const goesOn = (onward: string, level: number) => {
    set(battleDB, { onward })
    set(playerInfo, { level, oldLevel: 7 })
    return fights.of(B.MAIN_INS_FIGHT).isAutomatic!(entry)
  }
  expect([goesOn('', 7), goesOn('30101', 7), goesOn('30102', 8), goesOn('30102', 7)]).toEqual([false, false, false, true])
  // The same entry that has just gone on by itself no longer does after this call.
  battleDB.startAutoEndTime(entry)
  expect(fights.of(B.MAIN_INS_FIGHT).isAutomatic!(entry)).toBe(false)
})
