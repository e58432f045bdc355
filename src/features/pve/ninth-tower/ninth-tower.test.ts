/*
 * Plays through the stone soldiers' windows against a fake server: progress and boxes, sweeps and
 * their price, the chapter a window opens on, and the warning before a fight. The tests change
 * `stars` or `open`, call `ask` to bring that into the store, and then read the store, the
 * controls, the requests sent or the messages said. Store, server and messages are shared and not
 * reset between tests, so their order matters.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { defeatCondition } from '#realm/tables/battle/defeatCondition'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { longevityTarget, longevityTemple } from '#realm/tables/pve/longevity'
import { confirm, hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#battle/battle.module'
import '#battle/formation/arraying.module'
import './ninth-tower.module'
import type { NinthTowerBoxPreView, NinthTowerMainView, NinthTowerTimesAddView } from './ninth-tower.views'
import type { NinthTowerChapterView } from './stones.page'

const db = DB.ins.impDB
setTabDatas({ defeatCondition, factors, itemNew, longevityTarget, longevityTemple })
DB.ins.playerInfo = { level: 30 } as never
/** Of the first chapter, a stage after the other. */
let stars: number[][] = []
let open = 2
/**
 * Every stage has key 0 here, which does no harm: the store finds a stage by its position in the
 * list, not by its key.
 */
const chapter = (difficulty: number) => ({
  difficulty,
  type: Number(difficulty <= open),
  targetBox: [],
  difficultyCheckBox: [],
  drawDifficultyCheckBox: 0,
  keyLists: difficulty === 1 ? stars.map((list) => ({ key: 0, list })) : [],
})
// The order of the checks matters little, as the endings differ: requests for info get three
// chapters and one sweep, a purchase gets one sweep left and one bought, and the rest get back the
// numbers they sent.
server.answer = (sender, [difficulty, targetId]) => {
  if (sender.endsWith('Info')) return { longevityTierInfo: [1, 2, 3].map(chapter), challengesNumber: 1, buyChallengesNumber: 0 }
  return sender.endsWith('BuyChallengesNumber') ? { challengesNumber: 1, buyChallengesNumber: 1 } : { difficulty, targetId }
}
const ask = () => {
  ModuleMgr.impModule.getNinthTowerInfo()
  pass(200)
}

test('a victory leads to the next stage, further ones stay closed, and a box opens once', async () => {
  stars = [
    [1, 1, 1],
    [1, 0, 1],
  ]
  ask()
  db.jumpNithTowerChapter(1)
  const window = await shown<NinthTowerMainView>('NinthTowerMainView')
  pass(200)
  const page = window.ui.mc.children[0] as unknown as NinthTowerChapterView['ui']
  expect([page.title.text, page.barLb.text, db.ninthTier]).toEqual(['第1章', '5/30', 3])
  // Stage 3 was chosen and was also the next to clear, so this victory moves the choice on to 4;
  // the stars go from 5 to 8.
  stars.push([1, 1, 1])
  ask()
  expect([db.ninthTier, db.starsOf(1)]).toEqual([4, 8])
  // Stage 2 is no longer the next one, which is 4, so `setInfo` leaves the choice alone when the
  // new star arrives.
  db.ninthTier = 2 // again, for its last star
  stars[1] = [1, 1, 1]
  ask()
  expect([db.ninthTier, db.starsOf(1), db.hasBox(1)]).toEqual([2, 9, false])
  // One more star makes 10, just what the first box asks for.
  stars.push([1, 0, 0])
  ask()
  expect([db.hasBox(1), db.checkRedPoint()]).toEqual([true, true])
  const tap = (box: 1 | 2) => {
    pass(600)
    page[`box${box}`].imgBox.tap()
  }
  tap(1)
  expect([db.hasBox(1), db.boxesOf(1).map(({ state }) => state)]).toEqual([false, ['done', 'shut', 'shut']])
  pass(200)
  // With 10 stars, box 1 (10 of 10) is claimed and shows its stamp, while box 2 (10 of 20) still
  // lacks stars and shows the grey button.
  for (const [box, stamp, missing] of [
    [1, true, false],
    [2, false, true],
  ] as const) {
    tap(box)
    const { ui } = await shown<NinthTowerBoxPreView>('NinthTowerBoxPreView')
    expect([ui.barLb.text, ui.imgGet.visible, ui.closeBtn.visible]).toEqual([expect.stringContaining(`(10/${10 * box})`), stamp, missing])
    mvc.closeView('NinthTowerBoxPreView')
  }
})

test('a stage with all its stars is swept; without a time left the player is asked for its price, which is paid once', async () => {
  hold({ 2: 100 })
  stars = [
    [1, 1, 1],
    [1, 0, 1],
  ]
  ask()
  db.jumpNithTowerChapter(1)
  const window = await shown<NinthTowerMainView>('NinthTowerMainView')
  pass(200)
  const { btnSweep } = (window.ui.mc.children[0] as unknown as NinthTowerChapterView['ui'])!
  // Keeps the requests for sweeps and purchases and cuts off their common prefix, so that a sweep
  // of chapter 1, stage 1 reads "Sweep 1 1".
  const sent = () => server.asked.filter((one) => /Sweep|Buy/.test(one)).map((one) => one.slice('longevity_Longevity'.length))
  const sweep = () => {
    btnSweep.tap()
    pass(600)
  }
  db.ninthTier = 2
  sweep()
  expect([said.at(-1), sent()]).toEqual(['三星通关后方可扫荡', []])
  db.ninthTier = 1
  sweep()
  expect([sent(), db.ninthTimes]).toEqual([['Sweep 1 1'], 0])
  sweep()
  const { ui } = await shown<NinthTowerTimesAddView>('NinthTowerTimesAddView')
  ui.btnGo.tap()
  // The purchase is the second request and no third follows. With one bought, `sale` already names
  // the next price, 30.
  expect([sent().length, db.ninthTimes, db.sale().price, !!mvc.getView('NinthTowerTimesAddView')?.isOpen]).toEqual([2, 1, 30, false])
  // The last test expects no messages before its first warning.
  said.length = 0
})

test('the window opens on the furthest chapter, also if the story has opened it just now; then it stays where the player is', async () => {
  mvc.closeView('NinthTowerMainView')
  open = 1
  ask()
  // The store still takes chapter 1 for the furthest when the window opens; the window's own
  // request then brings chapter 2, and it has to move on to that.
  open = 2
  mvc.open('NinthTowerMainView')
  await shown('NinthTowerMainView')
  pass(200)
  expect(db.nowNinthChapter).toBe(2)
  // `setInfo` keeps the chapter that is chosen, so a third one opening doesn't pull the player out
  // of the second.
  open = 3
  ask()
  expect(db.nowNinthChapter).toBe(2)
})

test('whoever goes without what a star asks for is told, and may go', () => {
  const sent: unknown[] = []
  // Records the orders to fight instead of starting them, so `sent` counts the battles that were
  // let through.
  ModuleMgr.arrayingModule.becomeBattle = (order) => void sent.push(order.param)
  DB.ins.arrayingDB.teamOf = () => undefined
  const begin = () =>
    fights.of(BattleType.NINTH_TOWER).editor!().btnFightFun!({ type: 48, teamNum: 2, aIds: [], param: '1_1', isNoNpc: false })
  const asksForCamp = (stage: number) => longevityTemple[1]!.tier[stage]!.condition.some((id) => id < 100)
  const all = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
  db.choose(1)
  db.ninthTier = all.find((stage) => !asksForCamp(stage))!
  begin()
  expect([sent.length, said]).toEqual([1, []])
  // With no team set up, the condition of such a stage isn't met: the question is asked and `sent`
  // stays at 1 until `confirm` lets the second order through.
  db.ninthTier = all.find(asksForCamp)!
  begin()
  expect([sent.length, said]).toEqual([1, [expect.stringMatching(/^至少上阵1名.国武将，是否继续挑战$/)]])
  confirm()
  expect(sent.length).toBe(2)
  expect(mvc.getView('NinthTowerMainView')).toBeDefined()
})
