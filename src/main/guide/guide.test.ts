/*
 * These tests lead the one shared guide module the way a player would. `tell` or a notice says
 * which guide is due, `on` puts named buttons on the screen, and `shown` lets time pass and reads
 * the step that has come of it. A step is then finished by `goNextStep` or by a tap. The guide,
 * DB.ins, the server and the layers are shared by all tests: beforeEach resets part of them, and a
 * test that changes more, such as the city or a window, has to put it back itself. The last test
 * compares the guide tables with the source text.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { App, pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { TouchEvent } from '#engine/touch'
import { Box, Button, Image } from '#kit'
import '#main/campaign/chapter.module'
import { ChapterEndWin } from '#main/campaign/chapter.views'
import '#main/tasks/tasks.module'
import { ModuleMgr, MvcConst, mvc, RootContainer, View } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { functionIcon } from '#realm/tables/functionIcon'
import { functionOpen } from '#realm/tables/functionOpen'
import { functionAdvance, taskGuide, taskGuideFunction } from '#realm/tables/main/taskGuide'
import { system } from '#realm/tables/system'
import { said } from '#said'
import { set } from '#set'
import '#shared'
import { DB, LORD_STAGE, PC } from '#state'
import { Velmarch } from '#state/login'
import { HeroInfo } from '#state/player'
import { setTabDatas } from '#state/tables'
import { GuideModule } from './guide.module'
import './previews.module'
import { FunOpenTip } from './fun-open.views'
import type { GuideSkipUI } from './guide.layout'
import { GuideChat, placeOf } from './guide-chat'
import { GuideView } from './guide-view'
import { NewGuideView } from './new-guide-view'
import './host-guide.module'
import { WxGuideView } from './host-guide.views'

// Features add their functions to the common tables.
import.meta.glob(['/realm/tables/**/*.ts', '!**/*.test.ts'], { eager: true })

/**
 * An empty main screen under the name that beforeEach opens.
 */
class MainTopView extends View {
  static NAME = 'MainTopView'
  override init() {
    this.initContainer(new Box())
  }
}
// Registered by class, these views are there right after `mvc.open`. The tests read them in the
// same breath and don't wait for an import.
mvc.reg(MainTopView, FunOpenTip, WxGuideView, ChapterEndWin)
for (const name of ['log', 'debug', 'error'] as const) vi.spyOn(console, name).mockReturnValue() // there are no pictures
const guide = ModuleMgr.guideModule
const { rootContainer, guideLayer } = RootContainer.getInstance()
App.stage.addChild(rootContainer)
const taps: string[] = []
/**
 * In the order of the names given to `on`, so tests tap `controls[0]` for the first name.
 */
let controls: Button[] = []
/** These controls can be tapped now, and no others. */
const on = (...names: string[]) => {
  // The old buttons go first, or a name from an earlier screen could still be found.
  for (const one of controls) one.destroy()
  controls = names.map((name) => {
    // The guide finds a control by its `guide` name. The button reaches from 500 to 580 downwards,
    // which the drag test relies on for its taps.
    const button = RootContainer.getInstance().viewLayer.addChild(set(new Button(), { guide: name, width: 200, height: 80, y: 500 }))
    button.setClickHandler(() => void taps.push(name))
    return button
  })
}
/** The step that shows. */
const shown = (wait = 300) => {
  pass(wait)
  // 0 means that GuideView is hidden. A step to be dragged is shown by NewGuideView, so it reads
  // as 0 here too.
  return GuideView.getInstance().isHide ? 0 : guide.currInfo.step
}
/**
 * Later calls keep what earlier ones have set. After beforeEach there is no data yet, and
 * spreading undefined adds nothing. `more` comes last and wins.
 */
const tell = (guideId: number, more: object = {}) =>
  DB.ins.taskDB.setInfo({ ...DB.ins.taskDB.taskInfo.data!, id: 1, guideId, chapter: 0, nextMainInsId: 30101, ...more })
const { timer } = App
/**
 * How many timers run while no guide does. Tests compare with it to see that a finished guide has
 * left none behind.
 */
let idle = 0

beforeEach(() => {
  setTabDatas({ factors: { 1: { value: '1' } }, taskGuide, taskGuideFunction })
  DB.ins.playerInfo = set(new HeroInfo(), { level: 1 })
  mvc.open('MainTopView')
  // Whatever the last test left running ends here, before its buttons are taken away by `on()`.
  guide.end()
  on()
  set(guide.currInfo, { taskId: 0, step: 0 })
  set(DB.ins, { isInBattleScene: false, isBattle: false })
  Velmarch.ins.registerStatus = 1
  guide.mIndex = 6
  DB.ins.taskDB.taskInfo.data = undefined
  // Both arrays are emptied in place, because the click handlers keep pushing to the same `taps`.
  server.asked.length = taps.length = 0
  // Timers left from the last test get time to run out before they are counted, or `idle` would be
  // too high.
  pass(2000)
  idle = timer.count
})

test('a finger leads to the first victory, also after a defeat', () => {
  on('挑战关卡')
  tell(2)
  expect(shown()).toBe(2)
  guide.goNextStep('FIGHT_BTN')
  on('一键上阵', '点击挑战按钮')
  expect(shown()).toBe(3)
  guide.goNextStep('CLICK_UP_ALL')
  expect(shown()).toBe(4)
  on() // the fight
  expect(shown(5000)).toBe(0)
  on('挑战关卡') // lost
  // The guide had reached step 4, but the button of step 2 is back, so it goes back as well.
  expect(shown(2000)).toBe(2)
  guide.goNextStep('FIGHT_BTN')
  on('一键上阵', '点击挑战按钮')
  // Both buttons are there again. Step 3 was finished before the defeat and isn't asked for twice,
  // so 4 follows 2.
  expect(shown()).toBe(4)
  guide.jumpGuide = true
  expect(shown()).toBe(0)
  guide.jumpGuide = false
  // `jumpGuide` only hides the guide; the step is kept and shows again.
  expect(shown()).toBe(4)
})

test('what the player does in his own way counts as well', () => {
  tell(2)
  guide.goNextStep('FIGHT_BTN')
  on('一键上阵', '点击挑战按钮')
  expect(shown()).toBe(3)
  on() // he has chosen the heroes one by one, and wins
  // The server is already at 6, yet step 5 comes first below, because the window it closes is
  // still open.
  tell(6)
  set(DB.ins, { isInBattleScene: true })
  expect(shown(9000)).toBe(0)
  on('点击结算关闭')
  expect(shown()).toBe(5)
  guide.goNextStep('CLICK_RESULT_CLOSE')
  set(DB.ins, { isInBattleScene: false })
  on('点击通关奖励')
  expect(shown()).toBe(6)
  on('点击结算关闭') // another result, or the same one late
  // A step that is finished shows again when its control does, even after a later one has been on
  // show.
  expect(shown()).toBe(5)
  guide.goNextStep('CLICK_RESULT_CLOSE')
  on('日常任务') // the reward was claimed somewhere else
  // Step 6 was never reported as done. The server's 10 is enough to leave it.
  tell(10)
  expect(shown(2000)).toBe(10)
})

test('closing a window claims nothing; what closes by itself needn’t be closed', () => {
  on('点击通关奖励')
  tell(6)
  guide.goNextStep('CLICK_GAMEOVER')
  on('通关奖励领取', '前四个通关奖励窗口关闭')
  expect(shown()).toBe(7)
  guide.goNextStep('CHALLENGEPRIME_CLOSE')
  guide.goNextStep('CLICK_REWARD_CLOSE') // of something else
  on('点击通关奖励', '日常任务')
  // Step 7 was closed, but the server still says 6, so the reward is open and the finger returns
  // to it.
  expect(shown(2000)).toBe(6)
  guide.goNextStep('CLICK_GAMEOVER')
  guide.goNextStep('CLICK_GAMEOVER_ITEM1')
  tell(10)
  on('点击通关奖励', '日常任务') // the connection broke, and no window has come
  // The button of step 6 is still there. What the server says outweighs it.
  expect(shown(2000)).toBe(10)
})

test('nobody is sent away from a draw before he has seen whom it brought', () => {
  on('单次招募', '点击返回')
  tell(15)
  guide.goNextStep('SINGLE_OPEN')
  tell(18)
  // The way back is on the screen and the server is at 18, but step 16 has not been seen yet, so
  // nothing points to the way back.
  expect(shown(1000)).toBe(0)
  on('点击武将弹窗关闭', '点击返回')
  expect(shown()).toBe(16)
  guide.goNextStep('ZHAOMU_ONE_CLOSE')
  expect(shown()).toBe(17)
})

test('a task that is done by the way leaves the next step to be done', () => {
  tell(22)
  for (const done of ['ROLE_BTN', 'SELECT_FIRST_GENERAL', 'GENERAL_WEAR']) guide.goNextStep(done)
  on('武将升级按钮', '点击返回')
  // Steps 22 to 24 are done when the task becomes complete. The guide must not jump to the way
  // back, which is there too, but go on with 25.
  mvc.send('Task_Can_Complete', 1)
  expect(shown()).toBe(25)
})

test('while a screen is on its way, nobody is sent back to where he has just tapped', () => {
  tell(22)
  guide.goNextStep('ROLE_BTN')
  on('阵容按钮')
  // As long as a view is opening, the missing control of the next step is no reason to go back.
  // Once the mock is gone, the guide returns to 22.
  const opening = vi.spyOn(mvc, 'isOpening').mockReturnValue(true)
  expect(shown(4000)).toBe(0)
  opening.mockRestore()
  expect(shown(2000)).toBe(22)
})

test('it begins where the server says, tells it how far the player is, and leaves nothing behind', () => {
  on('日常任务')
  tell(29)
  expect(shown()).toBe(29)
  expect(server.asked).toContain('task_TaskGuideStep 30 29')
  // A newer number from the server doesn't cut off the step that is showing.
  tell(30)
  expect(shown(2000)).toBe(29)
  guide.goNextStep('DAILY_TAB')
  // After the last step nothing shows, no timer is left, no step is set, and the game no longer
  // counts as being guided.
  expect([shown(), timer.count, guide.currInfo.cfg, DB.ins.isGuiding]).toEqual([0, idle, undefined, false])
  // Neither pair starts a guide: level 1 with step 30, nor level 6 with step 2. The data is
  // cleared each time, so `tell` acts as a first message.
  for (const [level, step] of [
    [1, 30],
    [6, 2],
  ] as const) {
    DB.ins.playerInfo.level = level
    DB.ins.taskDB.taskInfo.data = undefined
    tell(step)
    expect([shown(), timer.count]).toEqual([0, idle])
  }
})

test('on another tab it points to the way back, but brings the player there only once', () => {
  const tabs: number[] = []
  // `tabs` is also the owner of the listener, so `mvc.offs(tabs)` can remove it at the end.
  mvc.on('CHANGE_MAIN_VIEW', (tab) => void tabs.push(tab), tabs)
  guide.mIndex = 0
  on('探索按钮')
  tell(2)
  expect([shown(1000), tabs]).toEqual([0, []]) // the clouds haven't opened yet
  set(DB.ins.otherDB, { cityOpen: true, viewNum: 1 })
  // One change to tab 6 is sent, and the finger shows as well.
  expect([shown(3000), tabs]).toEqual([2, [6]])
  guide.mIndex = 6
  on('挑战关卡')
  expect(shown()).toBe(2)
  guide.goNextStep('FIGHT_BTN')
  guide.mIndex = 0
  on('探索按钮') // he has left the lineup for the city
  // The control of step 3 isn't on this tab. The step is kept and the finger points to the button
  // that leads back.
  expect(shown(2000)).toBe(3)
  // beforeEach doesn't reset `otherDB`, so the city has to be closed here for the tests that
  // follow.
  set(DB.ins.otherDB, { cityOpen: false, viewNum: 0 })
  mvc.offs(tabs)
})

test('a tap on the way to what a guide shows isn’t one on it', () => {
  set(DB.ins.otherDB, { cityOpen: true, viewNum: 1 })
  on('主城按钮')
  DB.ins.playerInfo.level = 9
  // The new level comes first, then the old one. From 8 to 9 only the guide of level 9 is due.
  mvc.send('ROLE_LEVEL_CHANGE', 9, 8)
  expect(shown(2000)).toBe(1001)
  // This button only leads to the tab of the target, so step 1001 stays. The tap on the target
  // itself ends the guide, and `level` falls to 0.
  controls[0]!.tap()
  guide.mIndex = 0
  on('点击试炼塔')
  expect([shown(), guide.currInfo.level]).toEqual([1001, 9])
  controls[0]!.tap()
  expect([shown(), guide.currInfo.level]).toEqual([0, 0])
  set(DB.ins.otherDB, { cityOpen: false, viewNum: 0 })
})

test('guides to functions begin with the level, wait for fights to end and for each other, and can be skipped', () => {
  on('封地按钮')
  DB.ins.playerInfo.level = 12
  // Set before the notice, so that the guide is due during the fight and has to wait for its end.
  DB.ins.isBattle = true
  mvc.send('ROLE_LEVEL_CHANGE', 12, 10)
  expect(shown()).toBe(0)
  DB.ins.isBattle = false
  expect([shown(), guide.currInfo.level, DB.ins.newGuideDB.getGuide()]).toEqual([1001, 12, 12])
  guide.goNextStep('CLICK_LAND')
  on('点击神器')
  expect(shown()).toBe(1002)
  controls[0]!.tap()
  on('试炼按钮') // he has risen over two levels
  // The rise from 10 to 12 made two guides due. The higher one came first, and 11 follows as soon
  // as it is finished.
  expect([shown(), guide.currInfo.level]).toEqual([1001, 11])
  guide.skip()
  expect([shown(), timer.count]).toEqual([0, idle])
})

test('guides to functions outlast a page that is loaded anew', () => {
  on('封地按钮')
  DB.ins.playerInfo.level = 12
  mvc.send('ROLE_LEVEL_CHANGE', 12, 10)
  // A second module stands for the page after loading: it knows nothing but what `newGuideDB` has
  // kept, which is level 12 with 11 and 12 due.
  const loaded = new GuideModule()
  loaded.takeServer()
  expect([loaded.currInfo.level, DB.ins.newGuideDB.getDue()]).toEqual([12, [11, 12]])
  loaded.skip()
  guide.skip()
  const again = new GuideModule()
  again.takeServer()
  expect(again.currInfo.level).toBe(0)
})

test('a guide steps aside for the news of the next function', () => {
  on('挑战关卡')
  tell(2)
  // While `state` is 1 there may be news to announce, and the guide hides. Step 2 returns when it
  // is 0 again.
  const seen = [0, 1, 0].map((state) => {
    DB.ins.funOpenTipDB.state = state
    return shown(2000)
  })
  expect(seen).toEqual([2, 0, 2])
})

test('whoever leaves the way to a function again and again is left alone', () => {
  DB.ins.playerInfo.level = 12
  mvc.send('ROLE_LEVEL_CHANGE', 12, 11)
  // Each round leaves at the second step, and the next one finds the guide back at 1001. Three
  // such returns are accepted, the last of them after the loop; the fourth ends the guide.
  for (let times = 0; times < 3; times++) {
    on('封地按钮')
    expect([shown(2000), guide.currInfo.level]).toEqual([1001, 12])
    guide.goNextStep('CLICK_LAND')
    on('点击神器')
    shown()
  }
  on('封地按钮')
  expect(shown(2000)).toBe(1001)
  guide.goNextStep('CLICK_LAND')
  expect([shown(2000), guide.currInfo.cfg]).toEqual([0, undefined])
})

test('a guide to something that is over leaves the player alone, and lets others speak to him', () => {
  DB.ins.playerInfo.level = 12
  mvc.send('ROLE_LEVEL_CHANGE', 12, 11)
  expect([shown(5000), guide.currInfo.level, guide.isQuiet]).toEqual([0, 12, false])
  // None of its controls turns up. After 5 seconds the guide still waits, after 15 it is given up
  // and `isQuiet` is true again.
  expect([shown(10_000), guide.currInfo.cfg, guide.isQuiet]).toEqual([0, undefined, true])
  mvc.send('ROLE_LEVEL_CHANGE', 12, 11)
  expect([shown(), guide.currInfo.level], 'the next one has its own time').toEqual([0, 12])
  on('封地按钮') // it answers that there is nothing to do any more
  // The taps change nothing, so the step comes back. After the third one the guide gives up, which
  // is the 0 at the end.
  for (const step of [1001, 1001, 1001, 0]) {
    expect(shown(1500)).toBe(step)
    controls[0]!.tap()
  }
})

test('who taps the house that is lit has tapped its signboard', () => {
  on('主城按钮', '点击试炼塔')
  const [, sign] = controls
  const house = RootContainer.getInstance().viewLayer.addChild(new Button())
  // `guideArea` names a larger area that stands for the control. A tap on it finishes the step
  // like one on the sign.
  sign!.guideArea = house
  DB.ins.playerInfo.level = 9
  mvc.send('ROLE_LEVEL_CHANGE', 9, 8)
  expect([shown(2000), guide.currInfo.level]).toEqual([1001, 9])
  house.tap()
  // The house isn't in `controls`, so `on` would not remove it.
  house.destroy()
  expect([shown(), guide.currInfo.cfg]).toEqual([0, undefined])
})

test('the server calls for a guide when there is something to do; whoever is led somewhere else goes there first', () => {
  set(DB.ins.otherDB, { cityOpen: true, viewNum: 1 })
  guide.mIndex = 0
  DB.ins.playerInfo.level = 9
  mvc.send('ROLE_LEVEL_CHANGE', 9, 8)
  // The call arrives while the guide of level 9 is due. It is kept and begins when that one is
  // finished.
  server.push('TASK_GUIDE_TRIGGER', { guideId: PC.FORGE_ID })
  on('点击试炼塔', '天工炉入口')
  expect([shown(2000), guide.currInfo.level]).toEqual([1001, 9])
  controls[0]!.tap()
  expect([shown(), guide.currInfo.level]).toEqual([1001, PC.FORGE_ID])
  guide.skip()
  set(DB.ins.otherDB, { cityOpen: false, viewNum: 0 })
})

test('a tap anywhere counts as one on the target, until that has been in vain', () => {
  on('挑战关卡')
  tell(2)
  shown()
  // The lowest child of the guide's box, which lies over the screen and catches taps. It is looked
  // up at each call.
  const veil = () => guideLayer.getChildAt<Box>(0).getChildAt<Box>(0)
  for (let i = 0; i < 3; i++) {
    expect(veil().visible).toBe(true)
    veil().tap()
    expect(shown(600)).toBe(2)
  }
  // Each tap on the veil was passed on to the button. After three without progress the veil goes,
  // and the player can touch what he likes.
  expect([taps, veil().visible]).toEqual([['挑战关卡', '挑战关卡', '挑战关卡'], false])
  for (const hidden of [{ alpha: 0 }, { visible: false }]) {
    set(controls[0]!, hidden)
    // A target that can't be seen counts as absent, so the guide leaves the layer altogether.
    expect([shown(), guideLayer.numChildren]).toEqual([0, 0])
  }
})

test('what is to be dragged: a hand shows the way, and a tap beside the target doesn’t count on it', () => {
  // Step 2 as it is in the table, with a way of 300 points to the right added.
  const drag = { ...taskGuide[1]!.guideStep[2]!, startPos: [0, 900], endPos: [300, 900] } as const
  setTabDatas({ taskGuide: { 1: { guideStep: { 2: drag } } } })
  on('挑战关卡')
  tell(2)
  // GuideView is hidden and NewGuideView shows in its place.
  expect([shown(), NewGuideView.getInstance().isHide]).toEqual([0, false])
  const layer = guideLayer.getChildAt<Box>(0)
  const hand = layer.children.find((one) => one instanceof GuideChat)!
  const { x } = hand
  pass(100)
  // Both ends of the way are at 900, so the hand moves sideways only.
  expect([hand.x > x, hand.y]).toEqual([true, 900])
  pass(1000)
  // The way is over and the hand is back at the button, which begins at 500.
  expect(hand.y).toBeLessThan(600)
  const veil = layer.getChildAt<Box>(0)
  const tapAt = (stageX: number, stageY: number) => {
    // A tap carries no position. NewGuideView remembers the place from the beginning of the touch,
    // so this has to come first.
    veil.emit(TouchEvent.TOUCH_BEGIN, { stageX, stageY } as never)
    veil.tap()
    // Longer than the 900 ms for which the screen is dark after a miss. Until then another miss is
    // ignored.
    pass(1000)
  }
  tapAt(600, 1000)
  expect([taps, said]).toEqual([[], ['请点击手指处完成指引']])
  // 50 and 540 lie within the button, so this tap is passed on to it.
  tapAt(50, 540)
  expect(taps).toEqual(['挑战关卡'])
  setTabDatas({ taskGuide: { 1: { guideStep: { 2: { ...drag, startPos: [-1, -1] } } } } })
  expect(shown(), 'nothing is to be dragged').toBe(2)
})

test('the highest function that has opened is announced once, and leads there by itself', () => {
  const row = { des: '', icon: '', type: 1, para: 7 }
  // At level 20 on day 3, 25 is still too high and 19 waits for day 9. Of 15 and 20, which are
  // due, only the higher is announced.
  const rows = [
    [15, 1],
    [20, 2],
    [25, 1],
    [19, 9],
  ]
  setTabDatas({
    functionAdvance: Object.fromEntries(rows.map(([level, days], i) => [i, { ...row, level, days }])),
    functionOpen: { 7: { playerLv: 12 } },
  })
  on('封地按钮', '游历')
  DB.ins.playerInfo.level = 20
  const day = vi.spyOn(DB.ins.serverTimeDB, 'getNowDayTime').mockReturnValue(3)
  DB.ins.isInBattleScene = true
  mvc.send('ROLE_LEVEL_CHANGE', 20, 19)
  pass(3000)
  expect(mvc.getView('FunOpenTip')).toBeUndefined()
  set(DB.ins, { isInBattleScene: false, isNextChapter: true })
  pass(600)
  expect(mvc.getView('FunOpenTip'), 'it would lie over the next fight').toBeUndefined()
  DB.ins.isNextChapter = false
  App.stage.emit('pointerdowncapture' as never, {} as never)
  // The touch has only just happened, so neither the guide nor the news shows yet. Both need a
  // quiet moment.
  expect([shown(900), mvc.getView('FunOpenTip')], 'the guide begins after it').toEqual([0, undefined])
  pass(1500)
  const view = mvc.getView('FunOpenTip') as FunOpenTip
  expect([view.param.level, view.ui.closeLabel.text, guide.isFree, guide.isQuiet]).toEqual([20, '30秒后自动关闭', true, false])
  // Level 20 is now remembered as announced, so the new day finds nothing due and `state` stays 0.
  mvc.send('DAILY_RESET')
  // The window closes by itself within this time, as its label says.
  expect([DB.ins.funOpenTipDB.state, shown(30_000)]).toEqual([0, 0])
  expect([shown(600), mvc.getView('FunOpenTip')]).toEqual([1001, undefined])
  const emblem = RootContainer.getInstance().topLayer.children.find((one) => one instanceof Image) as Image
  const { y } = emblem
  pass(500)
  expect(emblem.y > y, 'flies to its place').toBe(true)
  guide.end()
  expect([shown(600), guide.currInfo.level], 'what the level itself has brought').toEqual([1001, 20])
  day.mockRestore()
})

test('after a chapter’s last fight comes its end, then the news of a function: never both at once', () => {
  setTabDatas({
    functionAdvance: { 1: { level: 31, days: 1, des: '', icon: '', type: 0, para: 7 } },
    mainIns: { 30110: { insId: 30110, chapter: 1, insType: LORD_STAGE } },
  })
  const open = () => ['ChapterEndWin', 'FunOpenTip'].filter((name) => mvc.getView(name)?.isOpen)
  // `funOpenTipDB` still remembers level 20 from the test before. Only a higher level is news,
  // which is why this test takes 31 and the next one 32.
  DB.ins.playerInfo.level = 31
  DB.ins.isInBattleScene = true
  mvc.send('ROLE_LEVEL_CHANGE', 31, 30)
  pass(300)
  // The victory is reported while the battle scene is still open. Both windows wait until it is
  // left, and the end of the chapter goes first.
  mvc.send('BATTLE_END', { type: BattleType.MAIN_INS_FIGHT, result: 1, param: '30110' } as never)
  DB.ins.isInBattleScene = false
  pass(3000)
  expect(open()).toEqual(['ChapterEndWin'])
  mvc.getView('ChapterEndWin')!.close()
  pass(3000)
  expect(open()).toEqual(['FunOpenTip'])
  mvc.send('BATTLE_END', { type: BattleType.MAIN_INS_FIGHT, result: 1, param: '30110' } as never) // of a fight that went on unseen
  pass(3000)
  // The news is open already, so the end of the chapter waits for it this time.
  expect(open()).toEqual(['FunOpenTip'])
  mvc.getView('FunOpenTip')!.close()
  pass(3000)
  expect(open()).toEqual(['ChapterEndWin'])
  mvc.getView('ChapterEndWin')!.close()
})

test('the news of a function waits until the player has closed the drawer of the city', () => {
  const { otherDB, playerInfo } = DB.ins
  setTabDatas({ functionAdvance: { 1: { level: 32, days: 1, des: '', icon: '', type: 0, para: 7 } } })
  Object.assign(otherDB, { cityOpen: true, cityTopIconFold: true })
  playerInfo.level = 32
  // A new day looks for news just as a new level does, but makes no guide due.
  mvc.send('DAILY_RESET')
  pass(2000)
  // The view may not exist yet or may exist closed; `!!` makes false of both.
  expect(!!mvc.getView('FunOpenTip')?.isOpen).toBe(false)
  otherDB.cityTopIconFold = false
  pass(2000)
  expect(!!mvc.getView('FunOpenTip')?.isOpen).toBe(true)
  mvc.getView('FunOpenTip')!.close()
  otherDB.cityOpen = false
})

test('nothing opens by itself while the player chooses from the drawer of the city', () => {
  const { otherDB } = DB.ins
  const told: string[] = []
  Object.assign(otherDB, { cityOpen: true, cityTopIconFold: true })
  // Kept back for as long as `cityTopIconFold` is true, then called once.
  guide.whenQuiet(() => void told.push('news'))
  pass(2000)
  expect(told).toEqual([])
  otherDB.cityTopIconFold = false
  pass(2000)
  expect(told).toEqual(['news'])
  otherDB.cityOpen = false
})

test('windows that open by themselves come one after the other, also while they still load', async () => {
  class Offer extends View {
    static NAME = 'Offer'
    override layer = MvcConst.MAIN_TOP_LAYER
  }
  const told: string[] = []
  mvc.later(async () => ({ Offer }), 'Offer' as never)
  guide.whenQuiet(() => mvc.open('Offer' as never))
  guide.whenQuiet(() => void told.push('the next one'))
  pass(2000)
  // The import settles only when the test yields. `pass` runs straight through and can't bring
  // that about.
  await vi.waitFor(() => expect(mvc.getView('Offer')?.isOpen).toBe(true))
  pass(2000)
  // The second call waits for the window of the first to close, not just for it to open.
  expect(told).toEqual([])
  mvc.closeView('Offer' as never)
  pass(2000)
  expect(told).toEqual(['the next one'])

  class News extends Offer {
    static override NAME = 'News'
  }
  mvc.later(async () => ({ News }), 'News' as never)
  guide.whenQuiet(() => mvc.open('News' as never))
  // The player opens something while News is loading. It must wait its turn after the import too,
  // and opens once Offer is closed.
  mvc.open(Offer)
  await vi.waitFor(() => expect(mvc.getView('News')).toBeDefined())
  pass(5000)
  expect(mvc.getView('News')?.isOpen, 'the player has gone on while it loaded').toBe(false)
  mvc.closeView(Offer)
  pass(2000)
  expect(mvc.getView('News')?.isOpen).toBe(true)
  mvc.closeView('News' as never)
})

test('who reads how to come back gets a reward, after the last page', () => {
  // The server answers with what it was asked, so the reward counts as claimed only after
  // `ask(true)`.
  server.answer = (_, [claimed]) => ({ claimed: Number(claimed), rewards: [] })
  ModuleMgr.hostGuideModule.ask(false)
  mvc.open('WxGuideView')
  const { rightBtn, btn } = (mvc.getView('WxGuideView') as WxGuideView).ui
  // Only the first page has been read, so this tap must not reach the server.
  btn.tap()
  // Three turns lead from the first page to the fourth.
  for (let i = 0; i < 3; i++) {
    pass(600)
    rightBtn.tap()
  }
  expect(spots.row('icon')).toContain(3001)
  pass(600)
  btn.tap()
  pass(200)
  // Two requests: the question at the beginning and the claim. The early tap would have made a
  // third.
  expect([server.asked.filter((one) => one.includes('HostGuide')).length, btn.label, spots.row('icon')]).toEqual([2, '已领取', []])
})

test('whoever has unsealed the records is shown once what to do with the open book', () => {
  guide.callFun?.() // still sealed
  on('点击三国志', '点击三国志等级')
  expect(shown()).toBe(0)
  mvc.send('THREEK_UNLOCK_SUCC')
  // The notice alone isn't enough; the guide begins with the next `callFun`.
  expect(shown()).toBe(0) // the book comes with the server's answer
  guide.callFun?.()
  expect(shown()).toBe(1001)
  controls[0]!.tap()
  expect(shown()).toBe(1002)
  controls[1]!.tap()
  guide.callFun?.()
  // Once both steps are done, a further call shows nothing.
  expect(shown()).toBe(0)
})

test('a touch anywhere gives the player his bright screen back; the finger stays', () => {
  on('点击通关奖励')
  tell(6)
  expect(shown()).toBe(6)
  // From the back to the front: the veil, the light, the adviser and the hand.
  const [, light, adviser, hand] = guideLayer.getChildAt<Box>(0).children as Box[]
  expect([light!.visible, adviser!.visible, adviser!.touchEnabled]).toEqual([true, true, true])
  App.stage.emit('pointerdowncapture' as never, {} as never)
  // Two seconds later the light and the adviser are still gone, while step 6 and its hand remain.
  expect([shown(2000), light!.visible, adviser!.visible, hand!.visible]).toEqual([6, false, false, true])
})

test('whoever reads slowly can skip a guide, but goes on reading what the adviser says', () => {
  on('封地按钮')
  // A target from 480 to 1380 leaves little room for the adviser and the button that skips.
  set(controls[0]!, { y: 480, height: 900 })
  DB.ins.playerInfo.level = 12
  mvc.send('ROLE_LEVEL_CHANGE', 12, 11)
  expect(shown(6000)).toBe(1001)
  const [, , adviser, ...more] = guideLayer.getChildAt<Box>(0).children as Box[]
  const { skipImg } = more.find((one) => 'skipImg' in one) as InstanceType<typeof GuideSkipUI>
  // The button begins below the adviser's lower edge, so neither covers the other.
  expect(placeOf(skipImg).y).toBeGreaterThan(placeOf(adviser!).y + adviser!.height)
  guide.skip()
})

test('in a window that has become wider the hand still points at what keeps its place at the left', () => {
  on('挑战关卡')
  tell(2)
  expect(shown()).toBeGreaterThan(0)
  const hands = guideLayer.getChildAt<Box>(0)
  guideLayer.x = 84
  mvc.send('STAGE_RESIZE')
  pass(1000)
  // The layer has moved by 84 and its content by -84, which add up to 0: the hand stays over the
  // target.
  expect(hands.x).toBe(-84)
  guideLayer.x = 0
})

test('every step can be found and finished somewhere in the game', () => {
  // Vite reads these patterns when it builds, so they must be written out here. `?raw` gives the
  // text of the files instead of running them.
  const files = import.meta.glob<string>(['/src/{battle,cells,features,framework,main,windows}/**/*.ts', '!**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  const code = Object.values(files).join('\n')
  const guides = [...Object.values(taskGuide), ...Object.values(taskGuideFunction)]
  const steps = guides.flatMap(({ guideStep }) => Object.values(guideStep)).filter(({ guideType }) => guideType !== 1)
  const news = Object.values(functionAdvance)
  // Each announced function must open at the very level of its news, and that level must have a
  // guide.
  expect(news.filter(({ level, para }) => functionOpen[para]?.playerLv !== level || !taskGuideFunction[level])).toEqual([])
  const names = new Set([...Object.values(functionIcon), ...Object.values(system)].map(({ name }) => name))
  // A control's name is either written in the code in single quotes, taken from the icon or system
  // tables, or made from a slot.
  const isThere = (icon: string) => code.includes(`'${icon}'`) || names.has(icon) || icon.startsWith('hero/slot/')
  // Comparing lists instead of counts makes a failure show which steps are missing.
  expect(steps.filter(({ icon, type }) => !isThere(icon) || !(type.startsWith('TAP') || code.includes(`'${type}'`)))).toEqual([])
})
