/*
 * Plays whole fights against the real views and managers and checks what the player sees, may do
 * and is told. Time is moved by hand with frame(), so waits of seconds pass at once and in a known
 * order. The views, the managers and DB.ins are shared by all tests, which is why most of them
 * close what they opened and put back what they replaced. Some changes stay on purpose or by
 * order, such as the rules given to fights.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { frame } from '#engine/clock'
import { filesOf, panel } from '#framework/live'
import { layout } from '#layout'
import { MovieMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { sampleFight } from '#realm/fights/fight'
import { buffNew } from '#realm/tables/battle/buffNew'
import { PreLoadMgr } from '#res'
import '#samples'
import { set } from '#set'
import { DB } from '#state/db'
import { setTabDatas } from '#state/tables'
import '#battle/battle.module'
import { BattleType as B } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { roundsLeft } from './artifacts'
import { BattleMainViewUI } from './battle-main.layout'
import { BattleMainView } from './battle-main-view'
import { BattleBossShowView, BattleGuideStoryView, BattleMulShowView } from './cut-ins'
import * as cutIns from './cut-ins.layout'
import { sideNames } from './names'
import { maySkip, nextSpeed, waysOut } from './skip'

mvc.reg(BattleMainView, BattleBossShowView, BattleGuideStoryView, BattleMulShowView)
const value = (text: string) => ({ value: text })
setTabDatas({
  buffNew,
  factors: { 30100: value('20'), 30101: value('7'), 30700: value('5'), 30937: value('30105_1;0_0') },
  battleType: { [B.FIGHTERPUSH]: { jump: 0 } },
  mainIns: { 30105: { chapter: 1, ins: 5 } },
})
/**
 * Tips and alerts end up here instead of on the screen, so that a test can read them.
 */
const told: string[] = []
set(ModuleMgr.noticeModule, { showTips: (text: string) => void told.push(text), showAlert: (text: string) => told.push(text) })
const { report } = sampleFight(7)
/**
 * An entry made directly, without battleDB, for questions that need no open view.
 */
const fight = (type: number, param = '', isRePlay = false) => set(new BattleCacheData(1, report, type, { param }), { isRePlay })
const { battleDB } = DB.ins
beforeEach(() => {
  // Emptied in place, because the two notice functions hold on to this very array.
  told.length = 0
  DB.ins.playerInfo.level = 10
  DB.ins.playerInfo.vip = 0
})

test('artifacts act one after the other, and again after their rest', () => {
  const rounds = [0, 1, 2, 3, 4, 5, 6]
  // Slot 1 with a rest of 2: one round to wait, its turn in round 1, then 2 and 1 to wait until
  // round 4.
  expect([0, 1, 2].map((slot) => rounds.map((round) => roundsLeft(slot, round, 2)))).toEqual([
    [0, 2, 1, 0, 2, 1, 0],
    [1, 0, 2, 1, 0, 2, 1],
    [2, 1, 0, 2, 1, 0, 2],
  ])
})

test('the fury of artifacts shows where a record tells of it', () => {
  // Both records belong to side 2, so their 40 and 40 add up to 80 there, while side 1 has no
  // record and shows nothing rather than 0.
  const fury = (side: number) => ({ artifactId: 21, refId: 1, skinId: 0, position: 1, battleCamp: side, fury: 40 })
  const [entry] = battleDB.createBattleCacheData(B.RELIC, { reports: [{ ...report, artifacts: [fury(2), fury(2)] }] })
  mvc.open('BattleMainView', { msg: entry!, isBossWarn: false })
  const { ui } = mvc.getView(BattleMainView)!
  expect([ui.txtFury2.text, ui.txtFury1.text]).toEqual(['80', ''])
  mvc.getView('BattleMainView')!.close()
})

// Checked twice, because a window can be open when the fight begins or be opened while it plays.
test('a window gives way to a fight that was on its way, and to the result of one that was seen; the screen beneath stays', () => {
  class Screen extends panel(layout(10, 10, [])) {
    static NAME = 'TestScreen'
    /**
     * Level and layer are the difference that matters: this one is a screen and stays, the other
     * lies on the layer of tips and goes.
     */
    override lv = MvcConst.VIEW_LV_1
  }
  class Window extends panel(layout(10, 10, [])) {
    static NAME = 'TestWindow'
    override layer = MvcConst.TIP_LAYER
  }
  mvc.reg(Screen, Window)
  mvc.open(Screen)
  mvc.open(Window)
  const [entry] = battleDB.createBattleCacheData(B.RELIC, { reports: [report] })
  mvc.open('BattleMainView', { msg: entry!, isBossWarn: false })
  // A function, as it is asked again after the fight has ended.
  const areOpen = () => [!!mvc.getView(Screen)?.isOpen, !!mvc.getView(Window)?.isOpen]
  expect(areOpen()).toEqual([true, false])
  mvc.open(Window)
  BattleNewMgr.getIns().end(entry!)
  expect(areOpen()).toEqual([true, false])
  mvc.getView('BattleMainView')!.close()
  // The fight leaves this screen open, so it has to be closed by hand.
  mvc.closeView(Screen)
})

test('whoever leaves a replay stays where he chose it; a fight is left for the main screen', () => {
  // Listens without replacing, so the messages still do their work.
  const ways = vi.spyOn(mvc, 'send')
  const left = ['replay', 'looked back from its result', 'fight'].map((what) => {
    ways.mockClear()
    const [entry] = battleDB.createBattleCacheData(B.RELIC, { reports: [report] }, what === 'replay', 1)
    // Makes the second case differ from the third, as both are created without the replay flag.
    entry!.isClientRePlay = what.startsWith('looked')
    mvc.open('BattleMainView', { msg: entry!, isBossWarn: false })
    mvc.getView(BattleMainView)!.ui.btnExit.tap()
    // Leaving sends other messages too; these two tell where the player ends up.
    return ways.mock.calls.map(([name]) => name).filter((name) => name === 'CHANGE_MAIN_VIEW' || name === 'BATTLE_END')
  })
  // Restored before the check, so that a failure does not leave the spy behind for later tests.
  ways.mockRestore()
  expect(left).toEqual([['BATTLE_END'], [], ['CHANGE_MAIN_VIEW']])
})

test('who may leave or skip a fight, and what others are told', () => {
  // Read by the rule when it is asked, so changing it further down changes the answer.
  let isPaid = false
  fights.add(B.TOWER_FIGHT, { skip: () => DB.ins.playerInfo.level >= 20, maySkip: () => isPaid })
  fights.add(B.LAND_WAR_ATK, { skip: () => true, isClosed: true })
  // The level is 10 here and the rule wants 20.
  expect(waysOut(fight(B.TOWER_FIGHT))).toEqual({ exit: true, skip: false })
  expect(waysOut(fight(B.TOWER_FIGHT, '', true)).skip, 'whatever is seen again').toBe(true)
  expect(waysOut(fight(B.LAND_WAR_ATK))).toEqual({ exit: false, skip: true })
  // The row of this type has jump 0, which holds even for a replay.
  expect(waysOut(fight(B.FIGHTERPUSH, '', true)).skip, 'the table alone decides').toBe(false)
  // One message in all: asking waysOut four times before has told the player nothing.
  expect([maySkip(fight(B.MAIN_INS_FIGHT)), told]).toEqual([false, ['等级达到20级或购买首充献礼后可跳过']])
  const ways = () => [B.MAIN_INS_FIGHT, B.TOWER_FIGHT, B.LAND_WAR_ATK].map((type) => maySkip(fight(type)))
  DB.ins.firstRechargeDB = { payInfo: { 7: { value: 1 } }, jumpBattleRechargeKey: 7 } as unknown as typeof DB.ins.firstRechargeDB
  // The payment opens the story fight but not the tower, whose own rule still says no. A replay of
  // the tower may be skipped all the same.
  expect([ways(), maySkip(fight(B.TOWER_FIGHT, '', true))]).toEqual([[true, false, true], true])
  isPaid = true
  DB.ins.playerInfo.level = 20
  // Now both rules of the tower agree: maySkip through isPaid, and waysOut through the level.
  expect([ways(), waysOut(fight(B.TOWER_FIGHT)).skip]).toEqual([[true, true, true], true])
})

test('the screen tells whom the player fights, and what its feature has to say', () => {
  // Asked before the rule below is added, so the name has to come from the first fighter on the
  // enemy side.
  const first = sideNames(fight(B.RELIC))[1]
  expect(first, 'whoever stands there first').not.toBe('')
  fights.add(B.RELIC, {
    // A single name is that of the enemy; a pair gives both sides and is taken as it is. The param
    // decides which of them comes back.
    enemy: ({ param }) => (param ? ['甲', '乙'] : '丙'),
    status: (_, damage) => ({ text: `伤害${damage}`, share: 0.5 }),
    prize: ({ result }) => (result ? { id: 1, num: 1, text: '可领取', isReady: true } : undefined),
  })
  expect([sideNames(fight(B.RELIC))[1], sideNames(fight(B.RELIC, '1'))]).toEqual(['丙', ['甲', '乙']])
  // A targetName on the entry goes before the rule, which would answer 丙 here.
  const shownAgain = Object.assign(fight(B.RELIC), { targetName: '丁' })
  expect(sideNames(shownAgain)[1], 'a report names whom it tells of, whoever was fought since').toBe('丁')
  expect(sideNames(Object.assign(shownAgain, { targetName: ['戊', '丁'] })), 'the fight of a comrade').toEqual(['戊', '丁'])
  // The result is needed for the prize, since the rule gives none without it.
  const [entry] = battleDB.createBattleCacheData(B.RELIC, { reports: [report], result: 1 })
  mvc.open('BattleMainView', { msg: entry!, isBossWarn: false })
  const { ui } = mvc.getView(BattleMainView)!
  // Nothing has been played yet, so the damage in the text is 0.
  expect([ui.specialLb.text, ui.specialBar.width, ui.prizeBox.visible, ui.prizeLb.text]).toEqual(['伤害0', 214, true, '可领取'])
  mvc.getView('BattleMainView')!.close()
})

test('a ranking that was put out of the way stays there in the next fight, and tells of the same', () => {
  const open = () => {
    const [entry] = battleDB.createBattleCacheData(B.RELIC, { reports: [report], result: 1 })
    mvc.open('BattleMainView', { msg: entry!, isBossWarn: false })
    return mvc.getView(BattleMainView)!
  }
  // Reads the place of the title and the name of the kind: the first tells of folding, the second
  // of the ranking chosen.
  const stateOf = ({ ui }: BattleMainView) => [ui.ranking.rankTitleBox.x, ui.ranking.txtKind.text]
  const first = open()
  expect(stateOf(first)).toEqual([0, '输出排行'])
  first.ui.ranking.btnHide.tap()
  first.ui.ranking.boxRefresh.tap()
  first.close()
  const next = open()
  // The title is at its end at once, because a new ranking is folded without a slide. The choice
  // outlives this test as well.
  expect(stateOf(next)).toEqual([-236, '承伤排行'])
  next.close()
})

test('speeds open with stages of the story or with VIP', () => {
  // Sets the speed of now and asks for the next one, with the stage as the param of the fight.
  const from = (speed: number, stage: number) => {
    battleDB.battleSpeed = speed
    return nextSpeed(fight(B.MAIN_INS_FIGHT, String(stage)))
  }
  // Stage 30105 itself does not open speed 2, the one after it does. From 2 it goes to 3 and from
  // 3 back to 1, even at a lower stage.
  expect([from(1, 30105), from(1, 30106), from(2, 30101), from(3, 30101)]).toEqual([undefined, 2, 3, 1])
  expect(told).toEqual(['通关1-5或vip1开启'])
  const { taskDB } = DB.ins
  // Other fights have no stage in their param, so the progress of the player is asked instead. It
  // is put back right after the check.
  Object.assign(DB.ins, { taskDB: { taskInfo: { data: { chapter: 30_105 } } } })
  battleDB.battleSpeed = 1
  expect(nextSpeed(fight(B.RELIC)), 'elsewhere as soon as that stage is won').toBe(2)
  Object.assign(DB.ins, { taskDB })
  DB.ins.playerInfo.vip = 1
  expect(from(1, 30101)).toBe(2)
  // beforeEach does not reset the speed, and the times in the tests below count on 1.
  battleDB.battleSpeed = 1
})

test('another team takes the place of the one that fights; what cannot be shown is over', () => {
  const driver = BattleNewMgr.getIns()
  const teams = battleDB.createBattleCacheData(B.NINTH_TOWER, { reports: [report, sampleFight(8).report] })
  const [first, second] = teams as [BattleCacheData, BattleCacheData]
  mvc.open('BattleMainView', { msg: first, isBossWarn: false })
  frame(300)
  const { ui } = mvc.getView(BattleMainView)!
  ui.temList.cells[1]!.tap()
  // The driver has moved to the second team. The first is not finished by that, but its statistics
  // are gone.
  expect([driver.cacheData === second, first.isFinish, battleDB.getDamageMap(first.type, first.key)]).toEqual([true, false, undefined])
  mvc.getView('BattleMainView')!.close()
  expect([DB.ins.isInBattleScene, DB.ins.isBattle]).toEqual([false, false])

  // A fighter that is undefined cannot be put on the stage.
  const broken = battleDB.createBattleCacheData(B.FRIEND_FIGHT, { reports: [{ ...report, fighters: [undefined as never] }] })[0]!
  // The failure is expected to be logged, so the console is kept quiet while the view opens.
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  mvc.open('BattleMainView', { msg: broken, isBossWarn: false })
  logged.mockRestore()
  expect(broken.isFinish).toBe(true)
})

test('the lord of a chapter passes once his picture is there, or without it before anyone tires of waiting', () => {
  // Holds the callbacks of the loading, so that the test decides when a picture arrives, and
  // whether it does.
  const arrivals: ((isThere?: boolean) => void)[] = []
  vi.spyOn(PreLoadMgr.getIns(), 'loadBattleBossShowRes').mockImplementation((_, come) => void arrivals.push((is = true) => come(is)))
  setTabDatas({ mainIns: { 30110: { chapter: 1, ins: 10, insType: 2 } } })
  const isThere = () => !!mvc.getView('BattleBossShowView')?.isOpen
  const begin = () => {
    const [entry] = battleDB.createBattleCacheData(B.MAIN_INS_FIGHT, { reports: [report], param: '30110' })
    mvc.open('BattleMainView', { msg: entry!, isBossWarn: true })
    return isThere()
  }
  const after = (go: () => unknown) => {
    go()
    return isThere()
  }
  // The picture comes, the boss appears, and 1000 ms later his 822 are over. Waiting longer does
  // not bring him back.
  expect([begin(), after(() => arrivals[0]!()), after(() => frame(1000)), after(() => frame(3000))]).toEqual([false, true, false, false])
  // Nothing comes, so he appears within 3000 ms without his picture. When it arrives after he has
  // passed, he is not shown again.
  expect([begin(), after(() => frame(3000)), after(() => frame(1000)), after(() => arrivals[1]!())]).toEqual([false, true, false, false])
  // A loading that reports failure does not hold him up either.
  expect([begin(), after(() => arrivals.at(-1)!(false))]).toEqual([false, true])
  const { ui } = mvc.getView('BattleBossShowView') as BattleBossShowView
  expect(ui.imgRole.skin, 'somebody stands there all the same').toBe('role/battleResult/guanyu.png')
  mvc.getView('BattleMainView')!.close()
})

test('on a slow line a fight begins without its films, but not before those who stand there are seen, unless they never come', () => {
  const arrivals: (() => void)[] = []
  // No film ever loads by itself. Those whose path contains _idle are kept to be answered later,
  // the others stay unanswered.
  const load = vi.spyOn(MovieMgr.getInstance(), 'load').mockImplementation((_, url, done) => {
    if (url.includes('_idle')) arrivals.push(done as () => void)
  })
  const begun = vi.spyOn(BattleNewMgr.getIns(), 'ready')
  const after = (ms: number) => {
    // In steps of 200 ms, so that what one frame sets off can go on in the next.
    for (let left = ms; left > 0; left -= 200) frame(200)
    return begun.mock.calls.length > 0
  }
  const begin = () => {
    begun.mockClear()
    const [entry] = battleDB.createBattleCacheData(B.RELIC, { reports: [report] })
    mvc.open('BattleMainView', { msg: entry!, isBossWarn: false })
    return after(5000)
  }
  // Five seconds without the idle films are not enough to begin without them.
  expect(begin()).toBe(false)
  for (const arrive of arrivals) arrive()
  expect(after(200)).toBe(true)
  // The second fight gets no answer at all: still waiting after 5 seconds, begun by 14.
  expect([begin(), after(9000)]).toEqual([false, true])
  load.mockRestore()
  begun.mockRestore()
  mvc.getView('BattleMainView')!.close()
})

test('no cut-in holds up its fight for a picture of its own', () => {
  const { BattleArtifactSkillWarnViewUI, BattleBeautySkillWarnViewUI, BattleGodBeastSkillWarnViewUI, SceneSkillTextUI } = cutIns
  const layouts = [BattleArtifactSkillWarnViewUI, BattleBeautySkillWarnViewUI, BattleGodBeastSkillWarnViewUI, SceneSkillTextUI]
  // What the main screen brings along is there before the first skill, so the cut-ins may name
  // these files and no others.
  const brought = filesOf(BattleMainViewUI)
  expect(layouts.flatMap((one) => filesOf(one)).filter((file) => !brought.includes(file))).toEqual([])
})

test('what comes before a fight goes on by itself, and is gone with the fight', () => {
  const isOpen = (...names: ('BattleGuideStoryView' | 'BattleMulShowView')[]) => names.map((name) => !!mvc.getView(name)?.isOpen)
  const all = ['BattleGuideStoryView', 'BattleMulShowView'] as const
  const begin = (battleId: number) => {
    const reports = [report, sampleFight(8).report]
    const [entry] = battleDB.createBattleCacheData(B.NINTH_TOWER, { reports, battleId })
    mvc.open('BattleMainView', { msg: entry!, isBossWarn: true })
    return isOpen(...all)
  }
  const after = (ms: number) => {
    for (let left = ms; left > 0; left -= 500) frame(500)
    return isOpen(...all)
  }
  // Each line has five characters and stands for 1800 + 700 = 2500 ms, so the two take 5000.
  const story = [202, 0].map((para) => ({ para, des: '来将通名！' }))
  setTabDatas({ battleTalk: { 1: { talk: {}, story }, 2: { talk: {}, story } } })
  // At 2000 the talk is on. At 6000 it has ended and the line-up, begun at 5000, still has time
  // left of its 2400. At 10000 both are over.
  expect([begin(1), after(2000), after(4000), after(4000)]).toEqual([
    [true, false],
    [true, false],
    [false, true],
    [false, false],
  ])
  expect(begin(1), 'its story has been told').toEqual([false, true])
  // Another battleId has a story of its own, not told yet.
  expect(begin(2)).toEqual([true, false])
  // Closed in the middle of the talk, which has to go with it.
  mvc.getView('BattleMainView')!.close()
  expect(isOpen(...all)).toEqual([false, false])
})

test('whoever turns to another team while all are announced sees its fight begin once', () => {
  const [, second] = battleDB.createBattleCacheData(B.NINTH_TOWER, { reports: [report, sampleFight(8).report] })
  // Starts with the first team, although the second is the one to be chosen.
  mvc.open('BattleMainView', { msg: second!.siblings[0]!, isBossWarn: true })
  const begun = vi.spyOn(BattleNewMgr.getIns(), 'ready')
  // Tapped without any time passing, so the announcement is still on.
  mvc.getView(BattleMainView)!.ui.temList.cells[1]!.tap()
  for (let left = 8000; left > 0; left -= 100) frame(100)
  // As texts, since two calls with equal arguments would still be two different arrays to a Set.
  const actions = begun.mock.calls.map(String)
  // Without this a fight that never began would pass the next check, as an empty list has no
  // doubles.
  expect(actions.length).toBeGreaterThan(2)
  expect(new Set(actions).size).toBe(actions.length)
  begun.mockRestore()
  mvc.getView('BattleMainView')!.close()
})
