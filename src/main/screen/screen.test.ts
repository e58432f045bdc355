/*
 * Tests the main screen as a whole: its bars, tabs, entrances, red dots and the news that come up
 * by themselves, with real views over small tables and a fake server. Before each test the tables
 * and the player's level are set back and the field is opened. Views, spots, the list `red` and
 * the rest of `DB.ins` live on from one test to the next, so a test closes or restores what would
 * disturb the others. Time moves on through `pass`, and views that are imported on demand are
 * awaited with `vi.dynamicImportSettled`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { App, pass } from '#base'
import '#battle/battle.module'
import { CAPTURED, TouchEvent } from '#engine/touch'
import { Box } from '#kit'
import '#main/tasks/stage-rewards.module'
import { ModuleMgr, MvcConst, mvc, RootContainer, View } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { Setup } from '#res'
import { said, shown } from '#said'
import { set } from '#set'
import { DB, PC } from '#state'
import { HeroInfo } from '#state/player'
import { setTabDatas } from '#state/tables'
import { openedBetween } from '#windows/reward'
import { MainCityView } from './city.views'
import * as hubs from './hubs.views'
import { cityIcons, fieldIcons, type MainBtn } from './icons'
import type { StopTipsView } from './offers'
import { MainAttrChangeAlert, rolled } from './rise'
import './screen.module'
import type { MainTopView } from './top.views'

/** A full screen of some feature, with a way back of its own. */
class Bag extends View {
  /**
   * `mvc` finds the view by this name. It is no key of `Views`, hence the casts to
   * `'TrialMainView'` where the tests open it.
   */
  static NAME = 'Bag'
  /**
   * The level makes this a full screen, which takes the place of an open hub. `Window` keeps the
   * default and lies over what is there.
   */
  override lv = MvcConst.VIEW_LV_1
  override init() {
    this.initContainer(new Box())
  }
}
class Window extends View {
  static NAME = 'Window'
  /**
   * An instance copies this when it is made, so a test must close the window, set the value and
   * open it again.
   */
  static isBare = false
  override isBare = Window.isBare
  override init() {
    this.initContainer(new Box())
  }
}
mvc.reg(Bag, Window, MainCityView, ...Object.values(hubs))
/**
 * Entrances with an id over 90 appear from level 50 on. The tests start at level 30 and raise it
 * to bring them in.
 */
const icon = (id: number, seat: number[], sort = id) => ({ id, functionId: 0, displayLevel: id > 90 ? 50 : 1, seat, sort, effect: 0 })
/**
 * As the expectations below show, seats 1 and 2 belong to the city's top row, 3 to the people, 8
 * to the daily row, 5 to the right side of the field and 20 to the place behind the plus.
 */
const icons = Object.fromEntries(
  [
    ...[1, 2, 3, 4, 5, 6, 7, 8].map((id) => icon(id, [1, 2, 20])),
    icon(20, [20]),
    icon(30, [3]),
    icon(31, [3]),
    icon(80, [5, 8]),
    icon(97, [5]),
    icon(98, [1]),
    icon(99, [2]),
  ].map((row) => [row.id, row]),
)
/**
 * The spots read this variable anew whenever they are asked, so a test changes the dots by
 * assigning another list. The last one assigned stays for the tests that follow.
 */
let red = ['20', '80']
// A place below `icon/80`: its red dot counts for the entrance as well, but as a reason of its
// own.
spots.add('icon/80/news', { red: () => red.includes('news') })
// `void` keeps the arrow from returning the new length of `said`, which is what `push` gives back.
for (const id of Object.keys(icons)) spots.add(`icon/${id}`, { open: () => void said.push(`icon ${id}`), red: () => red.includes(id) })

server.answer = () => ({})
DB.ins.playerInfo = set(new HeroInfo(), { level: 30, name: '主公' })
const isOpen = (name: string) => !!mvc.getView(name)?.isOpen
/**
 * Goes to a tab by message, without touching the bar, and gives delayed work 50 ms to finish.
 */
const tab = (index: number) => {
  mvc.send('CHANGE_MAIN_VIEW', index, true, false)
  pass(50)
}
beforeEach(async () => {
  // The array is shared with the module that fills it, so it is emptied in place.
  said.length = 0
  // The trial and the fief ask for level 10. The mansion has no row at all, which makes it a tab
  // that is not open yet.
  const open = { 1: { name: '战场' }, ...Object.fromEntries([PC.TRIAL_ID, PC.FIEF_ID].map((id) => [id, { name: '封地', playerLv: 10 }])) }
  // Factor 88 holds three groups for the tips of a resting player: functions 1, the trial and 99.
  // The last has no row in `functionOpen`, so its button stays hidden.
  setTabDatas({
    functionIcon: icons,
    functionOpen: open,
    factors: { 67: { value: '5' }, 88: { value: `1,a,37001,${PC.TRIAL_ID},b,1,99,c,2` } },
    practice: {},
    practice2: {},
    trialMain: {},
  })
  set(DB.ins, { isNewRole: false, isInBattleScene: false })
  DB.ins.playerInfo.level = 30
  if (!isOpen('MainTopView')) mvc.open('MainMenuView')
  // Views registered with `mvc.later` must have arrived before a test reads them without waiting.
  await vi.dynamicImportSettled()
  tab(6)
})

test('every entrance can be reached: what finds no room in its row waits behind the plus', () => {
  const ids = (rows: { id: number }[]) => rows.map(({ id }) => id)
  const { top, people, daily, more } = cityIcons()
  // Eight entrances ask for the top row, which has room for six. So 7 and 8 go behind the plus,
  // ahead of 20, which has no other seat.
  expect([top, people, daily, more].map(ids)).toEqual([[1, 2, 3, 4, 5, 6], [30, 31], [80], [7, 8, 20]])
  expect(ids(fieldIcons().right)).toEqual([80])
  // Now 98 and 99 count, too. They do not name seat 20, yet they must end up behind the plus, as
  // the six places go to lower `sort` values.
  DB.ins.playerInfo.level = 50
  expect(ids(cityIcons().more)).toEqual([7, 8, 20, 98, 99])
})

test('folded entrances are a tap away, and tell of their red dots', () => {
  tab(0)
  const view = mvc.getView('MainCityView') as MainCityView
  const { btnShow, btnArrow, btnHide, drawerBox, drawerVeil, drawerPanel, activeArea, rightArea, bottomActiveArea2 } = view.ui
  // Hides the imported `shown` within this test. It gives the ids in four areas: top row, drawer,
  // people and daily row.
  const shown = () => {
    pass(500) // a button hears no second tap at once
    return [activeArea, drawerPanel.getContentBox(), rightArea, bottomActiveArea2].map((area) =>
      area.children.flatMap(({ children }) => children as MainBtn[]).map(({ row }) => row.id),
    )
  }
  const atRest = [[1, 2, 3, 4, 5, 6], [], [30, 31], [80]]
  // The plus has a point because 20, which is red, waits behind it.
  expect([shown(), drawerBox.visible, btnShow.showPoint]).toEqual([atRest, false, true])
  btnShow.tap()
  expect(btnShow.rotation, 'it turns there by and by').toBe(0)
  // The order within the list matters: `shown()` lets 500 ms pass, and only then is the rotation
  // read, which has reached 45 by that time.
  expect([shown()[1], drawerBox.visible, btnShow.showPoint, btnShow.rotation]).toEqual([[7, 8, 20], true, false, 45])
  drawerVeil.tap()
  btnArrow.tap()
  btnHide.tap()
  // With both folded, 30 is all that is left of the people, and the daily row is empty. `btnHide`
  // bears a point for the hidden 80, which is red.
  expect([shown(), btnHide.showPoint]).toEqual([[atRest[0], [], [30], []], true])
  // Unfolding is more than a check: the following test reaches for the first button of the daily
  // row.
  btnArrow.tap()
  btnHide.tap()
  expect(shown()).toEqual(atRest)
})

test('what the player has been to and left as it was shows no dot until that has gone out', () => {
  tab(0)
  const { bottomActiveArea2 } = (mvc.getView('MainCityView') as MainCityView).ui
  // The dots are not redrawn at once on the message, so the time has to pass before one is read.
  const dot = () => {
    mvc.send('MAINBTN_RED')
    pass(1200)
    return (bottomActiveArea2.children[0]!.children[0] as MainBtn).redDot.visible
  }
  expect(dot()).toBe(true)
  ;(bottomActiveArea2.children[0]!.children[0] as MainBtn).tap()
  // Place 80 is still red, but the tap has marked that as seen.
  expect(dot()).toBe(false)
  red = ['20', '80', 'news']
  expect(dot(), 'something else has come there').toBe(true)
  // This step is needed for the next: once the dot's reason has gone, the place forgets that it
  // was seen, and the same 80 counts as new.
  red = ['20']
  expect(dot()).toBe(false)
  red = ['20', '80']
  expect(dot()).toBe(true)
})

test('what calls on the battle field alone calls to it from the city, too', () => {
  spots.add('quick-battle/9', { red: () => red.includes('quick') })
  tab(0)
  // At this level entrance 97 is there, which has no seat but the field's.
  DB.ins.playerInfo.level = 50
  const { fBtn8 } = (mvc.getView('MainTopView') as MainTopView).ui
  const calls = [['80'], ['97'], ['quick']].map((some) => {
    red = some
    mvc.send('MAINBTN_RED')
    pass(1200)
    return fBtn8.redDot.visible
  })
  // 80 also has a seat in the city and can call from there, so the field's tab stays quiet. 97 and
  // the quick battle are found on the field alone.
  expect(calls).toEqual([false, true, true])
})

test('a tab opens its screen, a closed one says why, and beginners stay in their first fights', async () => {
  tab(3)
  expect([isOpen('TrialMainView'), DB.ins.otherDB.viewNum]).toEqual([true, 1])
  // Level 5 is below the 10 that the fief asks for, so tab 5 names the condition, while tab 2 has
  // no row to name one from. Neither refusal closes the trial.
  DB.ins.playerInfo.level = 5
  tab(5)
  tab(2)
  expect([isOpen('FiefMainView'), isOpen('TrialMainView')]).toEqual([false, true])
  expect(said).toEqual(['封地玩家等级10开启', '尚未开放'])
  DB.ins.isInBattleScene = true
  const { fBtn4 } = (await shown<{ ui: { fBtn4: { tap(): void } } }>('MainTopView')).ui
  // The refusal during a first fight is tried with a real tap on the bar, not with the message
  // that `tab` sends.
  fBtn4.tap()
  expect([said.at(-1), isOpen('MainCityView')]).toEqual(['新手战斗中无法进行该操作', false])
})

test('closing any screen leads back to where the player was', () => {
  tab(0)
  expect([isOpen('MainCityView'), DB.ins.otherDB.cityOpen]).toEqual([true, true])
  tab(5)
  mvc.open('Bag' as 'TrialMainView')
  pass(50)
  // The hub gives way to the full screen, while the city below stays open. Closing `Bag` must then
  // bring back the hub, not just the city.
  expect([isOpen('FiefMainView'), isOpen('MainCityView')]).toEqual([false, true])
  mvc.getView('Bag')!.close()
  pass(50)
  expect([isOpen('FiefMainView'), isOpen('MainCityView')]).toEqual([true, true])
  mvc.getView('FiefMainView')!.close()
  pass(50)
  expect([isOpen('FiefMainView'), mvc.getView('MainCityView')!.container!.visible]).toEqual([false, true])
  const hub = () => isOpen('EpicMainView')
  mvc.open('EpicMainView')
  mvc.open('Bag' as 'TrialMainView')
  pass(50)
  // Kept now, since closing `Bag` on the next line brings the hub back.
  const wasLeft = !hub()
  mvc.getView('Bag')!.close()
  pass(50)
  expect([wasLeft, hub()]).toEqual([true, true])
  mvc.getView('EpicMainView')!.close()
  pass(50)
  expect(hub(), 'also a hub of the city, until it is closed itself').toBe(false)
  tab(6)
  expect([isOpen('MainCityView'), mvc.getView('MainMenuView')!.container!.visible]).toEqual([false, true])
})

test('windows lie over the bars, and the bars over the screen below', () => {
  tab(0)
  mvc.open('Window' as 'TrialMainView')
  // Named from the lowest to the highest, so their indexes among the layer's children must rise.
  const names = ['MainCityView', 'MainTopView', 'Window']
  const { viewLayer } = RootContainer.getInstance()
  const order = names.map((name) => viewLayer.children.indexOf(mvc.getView(name)!.container!))
  expect(order).toEqual([...order].sort())
  // Each turn needs a new instance to take up `isBare`. The currencies are hidden under a bare
  // window and shown with the other kind.
  const currencies = [true, false].map((isBare) => {
    mvc.getView('Window')!.close()
    Window.isBare = isBare
    mvc.open('Window' as 'TrialMainView')
    return (mvc.getView('MainTopView') as MainTopView).ui.moneyBox.visible
  })
  expect(currencies).toEqual([false, true])
  mvc.getView('Window')!.close()
})

test('screens reach to the edges of a window that changes, also those that open again only later', async () => {
  const resize = (wpx: number) => {
    set(Setup, { wpx })
    RootContainer.getInstance().fit()
    pass(50)
  }
  const { bottomArea } = (await shown<MainTopView>('MainTopView')).ui
  tab(0)
  const { btnArrow } = (mvc.getView('MainCityView') as MainCityView).ui
  // Either the part itself or the box around it may have moved, so both offsets are added.
  const places = () => [bottomArea, btnArrow].map((one) => one.x + (one.parent?.x ?? 0))
  const before = places()
  tab(6)
  // The window changes while the city is closed, so the city has to catch up when it opens. The
  // change back to 0 comes while it is open.
  resize(120)
  tab(0)
  expect(places()).toEqual([before[0]! - 120, before[1]! + 120])
  resize(0)
  expect(places()).toEqual(before)
})

test('who rests for long is shown short ways on, unless he has refused them for today', async () => {
  const rest = async () => {
    // A tap anywhere counts as a sign of life, so the rest is measured from here.
    App.stage.emit(CAPTURED.get(TouchEvent.TOUCH_TAP) as never, { target: App.stage } as never)
    pass(200_000)
    await vi.dynamicImportSettled()
    return isOpen('StopTipsView')
  }
  expect(await rest()).toBe(false) // too low
  DB.ins.playerInfo.level = 40
  expect(await rest()).toBe(true)
  const { ui } = mvc.getView('StopTipsView') as StopTipsView
  // A hidden button gives `false` in place of its text, as the third does for function 99.
  expect([ui.btn1, ui.btn2, ui.btn3].map(({ visible, nameLb }) => visible && nameLb.text)).toEqual(['战场', '封地', false])
  ui.btn1.tap()
  expect([isOpen('StopTipsView'), await rest()]).toEqual([false, true])
  ;(mvc.getView('StopTipsView') as StopTipsView).ui.check.selected = true
  mvc.getView('StopTipsView')!.close()
  expect(await rest()).toBe(false)
  DB.ins.playerInfo.playerId = 2
  expect(await rest()).toBe(true) // another player of the same device
  mvc.getView('StopTipsView')!.close()
})

test('only the digits that a change may touch roll', () => {
  // A change of 4567 has four digits, so the last four roll and 123 stands still. The change of
  // -11,500 has more digits than 500, so all three roll. In the last case one digit rolls, and at
  // 19 it shows 9.
  expect([rolled(1_234_567, 4567, 0), rolled(500, -11_500, 0), rolled(1_234_567, 7, 19)]).toEqual(['1231010', '010', '1234569'])
})

test('a change of the fight value is told at once, or after the fight in which it came, but not after the one before which the player made it', async () => {
  // The alert is a single shared instance. The spy records the calls and keeps it from showing,
  // until it is restored at the end.
  const show = vi.spyOn(MainAttrChangeAlert.getInstance(), 'show').mockReturnValue()
  const top = await shown<MainTopView>('MainTopView')
  const grow = (fightValue: number, isBattle = false) => {
    set(DB.ins, { isBattle }).playerInfo.fightValue = fightValue
    top.draw()
    pass(500)
  }
  // Brings the view to a known value. What this step itself may tell is cleared away before the
  // counting starts.
  grow(1000)
  show.mockClear()
  grow(1200)
  // The 3800 arrive together with the fight, so they were made before it and are dropped. The next
  // 30 come during the fight, wait, and are told by `grow(5030)` after it.
  grow(5000, true)
  grow(5030, true)
  expect(show.mock.calls).toEqual([[200]])
  grow(5030)
  grow(4900)
  expect(show.mock.calls).toEqual([[200], [30], [-130]])
  show.mockRestore()
})

test('a rise in level is told once, from the level that the player saw last', () => {
  const { otherDB, playerInfo } = DB.ins
  mvc.send('ROLE_LEVEL_CHANGE', 31, 30)
  mvc.send('ROLE_LEVEL_CHANGE', 32, 31)
  // The second message finds 30 already there and leaves it, so a rise over several levels is told
  // from where it began.
  expect(otherDB.levelAlert).toBe(30)
  playerInfo.level = 32
  otherDB.levelAlert = 0
  mvc.send('LEVEL_UP_ALERT')
  expect(isOpen('LevelUpAlert')).toBe(false)
  expect(ModuleMgr.screenModule).toBeTruthy()
})

test('a rise in level names what has opened, though not every level announces something', () => {
  const info = (when: string) => ['icon', when, '', when]
  setTabDatas({
    expLeader: { 5: { info: info('8级开启') }, 6: { info: [] }, 7: { info: '' }, 8: { info: info('9级开启') }, 9: { info: '' } },
  })
  // The level in the text decides, not the number of the row: row 5 speaks of level 8, so it is
  // silent for a rise to 6 and appears for one to 8. Rows with empty news add nothing.
  const opened = [
    [5, 6],
    [5, 8],
    [5, 9],
  ].map(([from, to]) => openedBetween(from!, to!).map(([, name]) => name))
  expect(opened).toEqual([[], ['8级开启'], ['8级开启', '9级开启']])
})

test('a rise in level is celebrated by itself, but neither over a fight nor before its result, which is still on its way', async () => {
  const look = async () => {
    // Long enough for three turns of the loop that looks every 500 ms whether it may celebrate.
    pass(1500)
    await vi.dynamicImportSettled()
    return isOpen('LevelUpAlert')
  }
  DB.ins.isInBattleScene = true
  // Sent just once. The loop keeps asking until nothing stands in the way, so the later looks need
  // no new message.
  mvc.send('ROLE_LEVEL_CHANGE', 33, 32)
  expect(await look()).toBe(false)
  DB.ins.isInBattleScene = false
  // Stands for a view that is still being opened, such as the result of the fight.
  const isOpening = vi.spyOn(mvc, 'isOpening').mockReturnValue(true)
  expect(await look()).toBe(false)
  isOpening.mockRestore()
  expect(await look()).toBe(true)
  mvc.closeView('LevelUpAlert')
  // Having been shown, the alert leaves `levelAlert` at 0, so it does not come a second time.
  expect([await look(), DB.ins.otherDB.levelAlert]).toEqual([false, 0])
})

test('a hub shows what a feature has to say on its own line, wherever the server lists that', () => {
  const line = (id: number, funs: number) => ({ id, funs, name: '', desc: '', reward: [] })
  setTabDatas({ practice: { 1: line(1, PC.FIEF_ID), 2: line(2, PC.TRIAL_ID) } })
  spots.add('trial/1', { func: PC.TRIAL_ID, note: () => '今日开启' })
  tab(3)
  const { list } = (mvc.getView('TrialMainView') as hubs.TrialMainView).ui
  expect(list.dataSource.map(({ note }) => note)).toEqual(['', '今日开启'])
})
