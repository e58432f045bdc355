/*
 * Plays the celebration through its real module, store and views against a fake server and small
 * tables. Taps lead to requests, `pass` moves the time on so that replies and redraws can happen,
 * and the checks read labels, dots and the store. The replies in `info`, `wish` and `tasks` are
 * shared by the tests, so what one of them changes stays for the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { confirm, hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import '#battle/battle.module'
import '#battle/formation/arraying.module'
import '#features/heroes/roster/role.module'
import '#main/tasks/tasks.store'
import './celebration.module'
import type * as Views from './celebration.views'

const { SEVEN_DAYS_CELE_PASS: STAGE } = BattleType
const LAMP = 29
const prize = [{ id: 5, num: 1 }]
/**
 * With `need` 3 a progress of 3 is enough; `condition` names the task that follows.
 */
const task = (type: number, condition?: number) => ({ type, taskType: 7, need: 3, award: prize, condition })
const page = (name: string) => ({ name, roundId: 1 })
// The gaps matter: days 1 and 3 have rows but day 2 has none, wishes can be chosen in places 1 and
// 2 but not 3, and task 1 is followed by task 3.
setTabDatas({
  taskTypeNew: { 7: { requirement: '招募{0}次', system: [{ system: 3 }] } },
  activityControl: { 9: { funcId: PC.SEVEN_DAYS_CELE, mainId: 1 } },
  sevenCelebration: {
    1: { page: { 1: page('签'), 2: page('务'), 3: page('店'), 4: page('关'), 5: page('兽'), 6: page('愿') }, showRoleId: 203 },
  },
  sevenCelebrationLogin: { 1: { days: { 1: { showAward: prize }, 3: { showAward: prize } } } },
  sevenCelebrationTask: { 1: { id: { 1: task(1, 3), 2: task(1), 3: task(1), 4: task(2) } } },
  sevenCelebrationExchange: { 1: { id: { 1: { price: [{ id: LAMP, num: 10 }], award: prize, only: 1 } } } },
  sevenCelebrationChallenge: { 1: { difficulty: 1, fighterRound: 1, reward: prize } },
  sevenCelebrationFighter: {
    1: { fighterId: { 203: { fighterLv: 60, fighterStar: 6, fightValue: 9 }, 201: { fighterLv: 60, fighterStar: 6, fightValue: 8 } } },
  },
  sevenCelebrationWish: { 1: { id: { 1: { select: prize }, 2: { select: prize }, 3: {} } } },
  campRanks: { 1: { id: 1, position: '2;4;6', name: '', icon: '' } },
  fighter: { 201: { id: 201, name: '甲', camp: 2 }, 203: { id: 203, name: '乙', camp: 2 } },
})
let info = {
  endTime: 0,
  loginDays: 1,
  loginRewardStates: [0],
  exchangeTimes: [] as object[],
  chapterReceiveState: 0,
  checkpoint: 0,
  lineupConfig: '',
}
let wish = { wishNum: 1, selectList: [] as object[] }
/**
 * Tasks 1, 3 and 4 have reached the 3 they need; task 2 stands at 1.
 */
const tasks = { taskList: [1, 2, 3, 4].map((key) => ({ key, value: key === 2 ? 1 : 3 })), preList: [] as number[] }
server.answer = (sender, [id]) => {
  if (sender.endsWith('TaskList')) return tasks
  if (sender.endsWith('WishInfo')) return wish
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('CelebrationWish')) return { place: 2, rewards: [{ type: 1, id: 5, num: 1 }], wishNum: 0 }
  // Echoes the first argument under three names, so one reply serves the claims of days, tasks and
  // goods alike.
  return { day: id, taskId: id, shopId: id, chapterReceiveState: 1 }
}
/**
 * The name must follow the common prefix directly, so 'Wish' counts the wishes made but not
 * `GetWishInfo` or `SelectWish`.
 */
const asked = (name: string) => server.asked.filter((one) => one.startsWith(`sevencelebration_SevenCelebration${name}`)).length

beforeEach(() => {
  hold({ [LAMP]: 10 })
  const { SEVEN_DAYS_CELE1: a, SEVEN_DAYS_CELE2: b, SEVEN_DAYS_CELE3: c, SEVEN_DAYS_CELE4: d, SEVEN_DAYS_CELE5: e } = PC
  // SEVEN_DAYS_CELE6, the beast's function, is left out, which is why its lantern is refused
  // below.
  DB.ins.functionIds = [PC.SEVEN_DAYS_CELE, a, b, c, d, e]
  info = { ...info, endTime: DB.ins.serverTimeDB.nowServerSecond + 9999 }
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.SEVEN_DAYS_CELE, value: 9 }] })
  ModuleMgr.sevenDaysCeleModule.takeServer()
  pass(300)
})

test('each page says what waits there, until it is taken; the boss’s is still closed', async () => {
  expect([spots.row('icon'), spots.red('icon/900')]).toEqual([[900], true])
  spots.open('icon/900')
  const { ui } = await shown<Views.SevenDaysCeleMainView>('SevenDaysCeleMainView')
  const reds = () => [ui.item1, ui.item2, ui.item3, ui.item4, ui.item5, ui.item6].map(({ redImg }) => Number(redImg.visible)).join('')
  // One digit for each page: day 1, the finished tasks, the unvisited shop and the wish are
  // waiting, the stages and the beast are not.
  expect(reds()).toBe('111001')
  ui.item5.clickBox.tap()
  expect(said.at(-1)).toBe('尚未开放')

  ui.item1.clickBox.tap()
  const days = await shown<Views.SevenDaysLoginWin>('SevenDaysLoginWin')
  days.ui.item1.tap()
  pass(300)
  const { item1, item2, item3 } = days.ui
  // Day 2 has no row and is hidden; day 3 needs three logins and there was one. Just the first
  // page's dot has gone.
  expect([item1.tipLb.text, item2.visible, item3.tipLb.text, reds()]).toEqual(['已领取', false, '时辰未到', '011001'])

  ui.item3.clickBox.tap()
  const shop = await shown<Views.SevenDaysShopWin>('SevenDaysShopWin')
  pass(300)
  expect(reds()).toBe('010001') // seen is enough
  shop.ui.list.cells[0]!.tap()
  // The tap merely asks the player; the request goes out after `confirm`.
  expect(asked('Exchange')).toBe(0)
  confirm()
  pass(300)
  // The good may be had once, so 1 - 1 leaves 0.
  expect([asked('Exchange'), shop.ui.list.cells[0]!.limitLb.text]).toEqual([1, '剩余次数：0'])
})

test('a claimed task gives way to the one that follows it', async () => {
  mvc.open('SevenDaysTaskWin')
  const { ui } = await shown<Views.SevenDaysTaskWin>('SevenDaysTaskWin')
  pass(300)
  const labels = () => ui.list.cells.map(({ getBtn }) => getBtn.label)
  // Task 1 can be taken and task 2 is at 1 of 3. Task 3 waits behind task 1, and task 4 belongs to
  // the daily tab.
  expect([labels(), ui.list.cells[0]!.desLb.text]).toEqual([['领 取', '前 往'], '招募3次'])
  ui.list.cells[0]!.getBtn.tap()
  pass(700)
  // The labels are the same but the first row is now task 3: task 1 is claimed and has a
  // successor, so it has gone.
  expect([labels(), DB.ins.sevenDaysCeleDB.taskInfo?.preList]).toEqual([['领 取', '前 往'], [1]])
  ui.list.cells[0]!.getBtn.tap()
  pass(700)
  // Task 3 has no successor, so it stays as claimed and sinks beneath the open task.
  expect(labels()).toEqual(['前 往', '已领取'])
})

test('stages are prepared with lent heroes, and as they stood last; their places are kept', async () => {
  const { arrayingDB } = DB.ins
  const { sevenDaysCeleDB } = DB.ins
  const pids = () => sevenDaysCeleDB.getPassOnLineData().pids
  // The formation's positions are '2;4;6', and the leader takes the first of them: place 2, which
  // is index 1.
  expect(pids()).toEqual([0, -203, 0, 0, 0, 0, 0, 0, 0]) // its leader alone
  info = { ...info, lineupConfig: '1|0_0_0_203_0_201_0_0_0|3_5_7' }
  ModuleMgr.sevenDaysCeleModule.getSevenDaysCeleInfo()
  pass(300)
  // The saved line-up holds 203 and 201 as plain numbers; they come back negative because lent
  // heroes are numbered below 0.
  expect([pids(), sevenDaysCeleDB.getLineConfig().artList]).toEqual([
    [0, 0, 0, -203, 0, -201, 0, 0, 0],
    [3, 5, 7],
  ])
  ModuleMgr.sevenDaysCeleModule.toStage(1)
  await shown('ArrayingView')
  expect(arrayingDB.getEditParam(STAGE)[0]?.s).toBe('1_1_[0,0,0,-203,0,-201,0,0,0]')
  const [leader, other] = [-203, -201].map((pid) => arrayingDB.getFighterCard(pid)!)
  arrayingDB.oneDown(leader!)
  // The leader stays where he is, while the other lent hero can be taken out, which leaves a 0 in
  // his place.
  expect(said.at(-1)).toBe('该武将无法下阵')
  arrayingDB.oneDown(other!)
  expect(arrayingDB.getEditParam(STAGE)[0]?.s).toBe('1_1_[0,0,0,-203,0,0,0,0,0]')
})

test('a stage that is won counts at once, and the sixth calls to the chest for all of them; a lost one changes nothing', () => {
  const told: (number | string)[] = []
  // `told` serves both as the record and as the owner by which `offs` removes the two listeners.
  mvc.on('SEVENDAYSCELE_RED', (page) => void told.push(page), told)
  mvc.on('SEVENDAYSCELE_PASS', () => void told.push('won'), told)
  const end = (result: number, challengerFinalScore: number) =>
    mvc.send('BATTLE_END', Object.assign({ type: STAGE, result }, { extraInfo: { challengerFinalScore } }))
  end(1, 5)
  end(0, 5)
  end(1, 6)
  mvc.offs(told)
  // The fifth victory just reports itself, the defeat adds nothing, and the sixth sends page 4
  // before its own notice.
  expect([told, DB.ins.sevenDaysCeleDB.passNum]).toEqual([['won', 4, 'won'], 6])
})

test('a wish needs something in each place, and comes true once', async () => {
  mvc.open('SevenDaysWishView')
  const { ui } = await shown<Views.SevenDaysWishView>('SevenDaysWishView')
  pass(300)
  ui.oneBtn.tap()
  // A wish is left, but nothing has been chosen yet, so no request goes out.
  expect([said.at(-1), asked('Wish')]).toEqual(['请选择祈愿道具！', 0])
  // Places 1 and 2 are enough, since place 3 offers nothing to choose.
  wish = { wishNum: 1, selectList: [1, 2].map((key) => ({ key, value: 5 })) }
  ModuleMgr.sevenDaysCeleModule.getWishInfo()
  pass(700)
  ui.oneBtn.tap()
  pass(300)
  ui.oneBtn.tap() // while the light still wanders
  expect(ui.oneBtn.gray).toBe(true)
  // Set for the request that follows the draw; otherwise that reply would bring the spent wish
  // back.
  wish = { ...wish, wishNum: 0 }
  // Time enough for the light to finish, in small steps so that its timers run one after another.
  for (let i = 0; i < 60; i++) pass(100)
  expect([asked('Wish'), DB.ins.sevenDaysCeleDB.wishInfo?.wishNum, ui.oneBtn.gray]).toEqual([1, 0, true])
})
