/*
 * Plays the ranking races through against a fake server: the icon and the tabs, the secrecy of
 * recharged amounts, and the notice of a new place. Tables are filled once for all tests, while
 * the clock, the player and the open functions are set anew before each. A test fills in the
 * replies, pushes what runs, and lets time pass before it reads the window.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BoneMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import { ActRankType, RankName } from './races'
import './ranking-race.module'
import type { ActRankChangeWin, ActRankMainView } from './ranking-race.views'

const { RANK_CHARGE, RANK_CHARGE_NEW } = ActRankType

BoneMgr.ins().load = async () => undefined // nothing is drawn here
const DAY = 86_400
const OPENED = 1_700_000_000
/**
 * Midnight UTC of the day the server opened. Days count from 1, so dawn plus 7 days is the start
 * of day 8.
 */
const dawn = OPENED - (OPENED % DAY)
const POWER = 5
const ME = 1_000_001
const OTHER = 1_000_002
const run = (kind: number, openTime: number, closeTime: number) => ({
  funcId: RankName[kind]!.funId,
  mainId: 1,
  openType: 1,
  openTime,
  closeTime,
})
const prize = [{ id: 5, num: 1 }]
const band = (rank: [number, number], need: number) => ({ rank, need, rankingReward: prize })
const bands = { id: { 1: band([1, 1], 500), 2: band([2, 4], 100) } }
// On day 8 just the first row of announcements counts, with one race that is open and one that
// opens on day 9. The second row waits for day 9.
setTabDatas({
  activityControl: { 5: run(POWER, 8, 14), 2: run(RANK_CHARGE, 8, 9), 101: run(RANK_CHARGE_NEW, 8, 20), 6: run(6, 9, 12) },
  openServerRank: { [POWER]: bands, [RANK_CHARGE]: bands, 6: bands },
  sprintRank: { [POWER]: { maxRank: 4, gift: 0 }, [RANK_CHARGE]: { maxRank: 4, gift: 0 } },
  chargeRank: { 1: { subId: { 1: { rank: [{ min: 1, max: 3 }], need: 60, rankingReward: prize } } } },
  sprintRankProphesy: {
    1: { day: 8, subId: { 1: { activityControl: 6, pic: 1 }, 2: { activityControl: 5, pic: 1 } } },
    2: { day: 9, subId: { 1: { activityControl: 101, pic: 1 } } },
  },
})
const entry = (rank: number, playerId: number, score: number) => ({ rank, playerId, playerName: `甲${rank}`, score, level: 9 })
const reply: Record<number, object> = {}
// Sprint rankings are answered by the kind asked for; whatever else is asked gets the recharge
// reply.
server.answer = (sender, [type]) => (sender.startsWith('sprint') ? reply[type as number] : reply[RANK_CHARGE_NEW])
/**
 * Row 5 of the control table belongs to kind 5, so the kind can be pushed as the id of the running
 * event. An announced race counts as running only if the two agree.
 */
const runs = (...kinds: number[]) => {
  server.push('ACTIBITY_CONTROL_INFO', { list: kinds.map((kind) => ({ key: RankName[kind]!.funId, value: kind })) })
  pass(200)
}
const rows = ({ ui }: ActRankMainView) => ui.list.cells.map(({ nameTxt, desTxt }) => `${nameTxt.text} ${desTxt.text}`)

beforeEach(() => {
  Object.assign(DB.ins, { playerInfo: { playerId: ME, name: '我', level: 9, head: '' } })
  DB.ins.serverTimeDB.init(dawn + 7 * DAY + 60, OPENED, 0)
  DB.ins.functionIds = [PC.ACTRANK, ...Object.values(RankName).map(({ funId }) => funId)]
  ModuleMgr.actRankModule.takeServer()
})

test('races come and go with their icon; what is announced leads to them', async () => {
  runs()
  expect(spots.row('icon')).toEqual([295]) // one is announced
  runs(POWER, RANK_CHARGE)
  // The recharge race closes on day 9 and the power race on day 14, so the order follows the end,
  // not the order of the push.
  expect(DB.ins.actRankDB.getRaces().map(({ kind }) => kind)).toEqual([RANK_CHARGE, POWER])
  reply[POWER] = { type: POWER, list: [entry(1, OTHER, 900)], myScore: 70 }
  spots.open('icon/295')
  const view = await shown<ActRankMainView>('ActRankMainView')
  const { ui } = view
  // The window begins with the announcements, and for these no ranking is asked.
  expect([ui.heraldList.cells.length, ui.rankBox.visible, server.asked.some((one) => one.startsWith('sprint'))]).toEqual([2, false, false])
  ui.heraldList.cells[1]!.goto.tap() // the jade race begins tomorrow
  expect(said.at(-1)).toMatch(/后开启$/)
  ui.heraldList.cells[0]!.goto.tap()
  pass(700)
  // Place 1 is held; places 2 to 4 are free and show the 100 their band needs. The player is not
  // in the list, so the 70 comes from `myScore`.
  expect([rows(view), ui.rankTxt.text, ui.desTxt.text]).toEqual([
    ['甲1 战力:900', '上榜条件 战力:100', '上榜条件 战力:100', '上榜条件 战力:100'],
    '未上榜',
    '战力:70',
  ])
  runs(RANK_CHARGE) // what the player looked at is over
  expect(ui.heraldList.visible).toBe(true)
  // By day 21 nothing runs and nothing is announced, so no tab is left and the window closes
  // itself.
  DB.ins.serverTimeDB.init(dawn + 20 * DAY, OPENED, 0)
  runs()
  expect([spots.row('icon'), mvc.getView('ActRankMainView')?.isOpen]).toEqual([[], undefined])
})

test('what others have recharged is told to their neighbours alone; each race keeps its own ranking', async () => {
  runs(POWER, RANK_CHARGE)
  reply[POWER] = { type: POWER, list: [], myScore: 0 }
  reply[RANK_CHARGE] = { type: RANK_CHARGE, list: [entry(1, ME, 900), entry(2, OTHER, 800), entry(3, OTHER + 1, 700)], myScore: 900 }
  mvc.open('ActRankMainView', RANK_CHARGE)
  const view = await shown<ActRankMainView>('ActRankMainView')
  pass(700)
  // The player holds place 1: place 2 is a neighbour and shows its amount, place 3 keeps only its
  // name. Place 4 has no holder, so its condition can be told.
  const secret = ['甲1 充值:900元', '甲2 充值:800元', '甲3 ', '上榜条件 充值:100元']
  expect(rows(view)).toEqual(secret)
  DB.ins.actRankDB.setSprintRank(reply[POWER] as never) // a late one
  pass(200)
  expect(rows(view)).toEqual(secret)
})

test('a new place in the recharge ranking is told once', async () => {
  runs(RANK_CHARGE_NEW)
  const own = { playerId: ME, playerName: '我', rank: 600, extend2: 3, extend: '1-1' }
  reply[RANK_CHARGE_NEW] = { rank: [own], myRank: own, beforeRank: 0, currentRank: 3 }
  mvc.open('ActRankMainView', RANK_CHARGE_NEW)
  const { ui } = await shown<ActRankMainView>('ActRankMainView')
  const told = await shown<ActRankChangeWin>('ActRankChangeWin')
  expect([told.ui.nameLb1.text, told.ui.nameLb2.text, told.ui.imgArrow.skin]).toEqual(['未上榜', '第3名', 'share_json.share_arrowUp'])
  expect([ui.item0.nameLab.text, ui.item2.nameLab.text, ui.desTxt.text]).toEqual(['虚位以待', '我', '充值:600元'])
  told.close()
  // The reply lists nobody, yet the store adds the player's own entry, and place 57 is shown
  // although the bands end at 3. Both places are equal, so no second window opens.
  reply[RANK_CHARGE_NEW] = { rank: [], myRank: { ...own, extend2: 57 }, beforeRank: 57, currentRank: 57 } // behind the last one listed
  ModuleMgr.actRankModule.getRanking(RANK_CHARGE_NEW)
  pass(200)
  expect([mvc.getView('ActRankChangeWin')?.isOpen, ui.rankTxt.text]).toEqual([undefined, '57'])
})
