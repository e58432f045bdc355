/*
 * Plays the terrace against a fake server: a roster is pushed, windows are opened and tapped, and
 * then the texts said, the requests sent and the windows themselves are compared. The rules for
 * choosing heroes are also tried without windows, on random rosters. The tests share one `DB`, one
 * server and the open windows. Before each of them the answer, the logs and the fighters are
 * reset, but not the roster or the windows, so a test musters its own heroes and closes what would
 * be in its way.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BoneMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import type { Partly } from '#net/codec'
import { server } from '#net/fake'
import type { Reply } from '#net/messages'
import { rng } from '#realm/art/random'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { generalStar, generalStarPhase } from '#realm/tables/heroes/generals'
import { fighterDisplace } from '#realm/tables/heroes/hub'
import { confirm, hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import type { FighterInfo } from '#state/hero'
import { HeroInfo } from '#state/player'
import './hub.module'
import { StarUp } from './hub.store'
import type {
  TongquetaiAlert,
  TongquetaiBackAlert,
  TongquetaiDisplaceView,
  TongquetaiMainView,
  TongquetaiOneKeyView,
  TongquetaiStarView,
  TongquetaiXianJiView,
} from './hub.views'

setTabDatas({ factors, fighter, fighterDisplace, functionOpen: {}, generalStar, generalStarPhase })
// Plenty of these items, so that a star fails for want of heroes and not of means.
hold({ 2: 1e6, 12: 1e6, 1013: 1e6 })
DB.ins.functionIds.push(90143)
DB.ins.playerInfo = new HeroInfo()
BoneMgr.ins().load = async () => undefined // nothing is drawn here
/**
 * Looked up at each call below, so a test may simply assign another list.
 */
let fighting: number[] = []
// The day stands still at 9, and with it whatever is compared with the day, such as who can be had
// in exchange.
Object.assign(DB.ins, {
  arrayingDB: { isInTeam: () => false, isInMainInsArraying: ({ vo }: FighterInfo) => fighting.includes(vo.pid) },
  serverTimeDB: { nowServerSecond: 0, getNowDayTime: () => 9 },
})
type Hero = Partly<Reply<'PARTNER_BASE_BO'>['partnerInfos'][number]> & { pid: number }
/**
 * The list is emptied first, or heroes of an earlier test would remain beside the new ones. Level
 * 1 is a default that a hero's own level overrides.
 */
const muster = (heroes: Hero[]) => {
  DB.ins.roleDB._fighterList.clear()
  server.push('PARTNER_BASE_BO', { partnerInfos: heroes.map((hero) => ({ level: 1, ...hero })) })
}
const heroOf = (pid: number) => DB.ins.roleDB.getFighterInfo(pid)!
/**
 * The arguments of each request whose line contains `sender`, without the first word. It matches
 * any part of the line, so a short name may catch more than one kind of request.
 */
const sent = (sender: string) => server.asked.filter((line) => line.includes(sender)).map((line) => line.split(' ').slice(1).join(' '))

/** Raises whoever is asked for. */
const answer = (sender: string, [first]: unknown[]) => {
  if (!sender.endsWith('Compound')) return {}
  // "1_5_[2]_[3]_[]_[]_[]" becomes pid 1 with five stars, `ownPid` [2], `campCost` [3] and three
  // empty lists. An empty pair of brackets has no digits, so `match` gives null and the list falls
  // back to [].
  const list = (first as string[]).map((text) => {
    const [pid, star, ...kinds] = text.split('_')
    const [ownPid, campCost, otherCost, aCost, specificCost] = kinds.map((kind) => kind.match(/\d+/g)?.map(Number) ?? [])
    return { pid: Number(pid), star: Number(star), ownPid, campCost, otherCost, aCost, specificCost }
  })
  return { list }
}
beforeEach(() => {
  server.answer = answer
  // Emptied in place, because the fake server and the helpers go on writing to these same arrays.
  server.asked.length = said.length = 0
  fighting = []
})

test('in 2,000 rosters neither a star nor a batch takes a hero who is kept, or anybody twice', () => {
  const chance = rng('terrace')
  const tids = Object.keys(fighter).map(Number)
  let stars = 0
  let batches = 0
  for (let round = 0; round < 2000; round++) {
    // Gives 1 with the chance `share`, otherwise 0, which serves as a flag and as a factor.
    const one = (share: number) => Number(chance.range(0, 1) < share)
    // Many heroes share six kinds and three numbers of stars, so copies are frequent enough for
    // stars to be possible.
    const heroes = Array.from({ length: 8 + Math.floor(chance.range(0, 40)) }, (_, i) => ({
      pid: i + 1,
      tid: tids[Math.floor(chance.range(0, 6))]!,
      stars: 4 + Math.floor(chance.range(0, 3)),
      lock: one(0.1),
      linkPid: 99 * one(0.1),
      failureTime: one(0.1),
      resonance: one(0.1),
      level: one(0.1) ? 60 : 1,
    }))
    // Set before the muster, so that nothing worked out from the new roster rests on the fighters
    // of the last round.
    fighting = heroes.filter(() => one(0.1)).map(({ pid }) => pid)
    muster(heroes)
    // Judged from the raw rows and not by the store's own rules, which would otherwise confirm
    // themselves. Pids count from 1, hence the index `pid - 1`.
    const isKept = ({ vo }: FighterInfo) => {
      const { lock, linkPid, failureTime } = heroes[vo.pid - 1]!
      return !!(lock || linkPid || failureTime) || fighting.includes(vo.pid)
    }
    // Chooses from everybody, kept heroes included, so the picks themselves have to leave those
    // out.
    const single = new StarUp(heroOf(1 + Math.floor(chance.range(0, heroes.length))))
    single.picks.fill()
    const batch = DB.ins.tongquetaiDB.getStarCostOneKeyList().resultList
    const spent = [single.getStarCostSelectList(), batch.flatMap((row) => row.getStarCostSelectList())] as const
    // The raised stand in one list with the spent, so a hero who rises in one row and is used up
    // in another counts as a double. The single star and the batch are separate proposals and may
    // share heroes.
    const taken = [
      [single.hero, ...spent[0]],
      [...batch.map(({ hero }) => hero), ...spent[1]],
    ]
    expect(spent.flat().filter(isKept)).toEqual([])
    // A batch is stricter than a single star: heroes with resonance and grown ones stay out of it
    // too.
    expect(spent[1].filter(({ vo }) => vo.resonance || (vo.level ?? 0) > 50)).toEqual([])
    expect(taken.map((all) => new Set(all).size)).toEqual(taken.map((all) => all.length))
    stars += Number(single.picks.complete)
    batches += batch.length
  }
  expect(Math.min(stars, batches)).toBeGreaterThan(200) // else it has shown nothing
})

/**
 * Closes the window first, so that each test starts with a fresh one on the page it wants.
 */
const page = async <P>(type: number) => {
  mvc.closeView('TongquetaiMainView')
  mvc.open('TongquetaiMainView', type)
  const main = await shown<TongquetaiMainView>('TongquetaiMainView')
  // The page is loaded on its own, after the window, and `now` is read only when this wait is
  // over.
  await shown('')
  return (main as unknown as { pages: { now: P } }).pages.now
}
const copies = (tid: number, stars: number, ...pids: number[]) => pids.map((pid) => ({ pid, tid, stars }))

test('a star: a refusal or a lost line changes no choice, the answer spends the chosen', async () => {
  // Hero 1 needs one copy of himself and one hero of his camp.
  muster([...copies(201, 4, 1, 2), ...copies(204, 4, 3, 4)])
  const { ui } = await page<TongquetaiStarView>(1)
  ui.btnOK.tap()
  expect(said).toEqual(['武将不足'])
  // Fills each demand the way a player does, through the picker and its button.
  const fill = async () => {
    for (const slot of [ui.cost0, ui.cost1]) {
      slot.tap()
      const picker = await shown<{ ui: { addBtn: { tap(): void } }; close(): void }>('TongquetaiSelectView')
      picker.ui.addBtn.tap()
      picker.close()
    }
    pass(600)
  }
  await fill()
  // The tags that colour the numbers are cut away.
  const counts = () => [ui.cost0, ui.cost1].map(({ txtNum }) => txtNum.text.replace(/<[^>]*>/g, ''))
  server.answer = () => undefined
  // The second round shows that the button works again after a failure, and the equal texts that
  // the same heroes are still chosen.
  for (let i = 0; i < 2; i++) {
    ui.btnOK.tap()
    pass(600)
    expect(counts()).toEqual(['1/1', '1/1'])
  }
  const [first, second] = sent('Compound')
  expect(second).toBe(first)
  server.answer = answer
  ui.btnOK.tap()
  pass(2000)
  // Four heroes less the two spent leave two, and the page asks for a copy again.
  expect([DB.ins.roleDB._fighterList.size(), counts()[0]]).toEqual([2, '0/1'])
})

test('others choose heroes for the page as its picker does: nobody serves two demands, or one that he does not fit', () => {
  muster([...copies(201, 4, 1, 2), ...copies(204, 4, 3)])
  const { tongquetaiDB: db } = DB.ins
  db.choice = new StarUp(heroOf(1))
  const [own, camp] = db.choice.slots
  // Refused, as 3 is no copy of hero 1. Then 2 fills the own demand, is turned down for the camp
  // because he already serves, and 3 takes that place.
  db.addStarCostSelect(own!, heroOf(3))
  db.addStarCostSelect(own!, heroOf(2))
  db.addStarCostSelect(camp!, heroOf(2))
  db.addStarCostSelect(camp!, heroOf(3))
  expect(db.getParam(heroOf(1).tab, 5)).toBe('1_5_[2]_[3]_[]_[]_[]')
  // Hero 2 sits in the own demand, which is kind 1. Asked on behalf of kind 2 the store names that
  // slot, on behalf of kind 1 nothing.
  expect([db.getStarCostInfoByPid(2, 1), db.getStarCostInfoByPid(2, 2)]).toEqual([undefined, own])
  db.clearStarCostSelect(1, own!.star)
  // He is not in this slot, so nothing may change: 3 stays.
  db.removeStarCostSelect(camp!, heroOf(2))
  expect([1, 2].map((kind) => db.getStarCostSelectList(kind).map(({ vo }) => vo.pid))).toEqual([[], [3]])
})

test('a batch needs two; unticked rows stay, and a refusal frees the button', async () => {
  // Four pairs give two rows, with a price of 4 each: 8 together, and 4 once a row is unticked.
  muster([...copies(204, 4, 1, 2), ...copies(206, 4, 3, 4), ...copies(104, 4, 5, 6), ...copies(105, 4, 7, 8)])
  mvc.open('TongquetaiOneKeyView', 0)
  const { ui } = await shown<TongquetaiOneKeyView>('TongquetaiOneKeyView')
  expect(ui.list1.cells).toHaveLength(2)
  expect(ui.costLab.text).toMatch(/\/8$/)
  ui.list1.cells[0]!.checkBox.tap()
  pass(200)
  expect(ui.costLab.text, 'the price of those that are ticked').toMatch(/\/4$/)
  server.answer = () => undefined
  for (let i = 0; i < 2; i++) {
    pass(600)
    ui.btnOK.tap()
  }
  // Within one text a group ends in "]_" or at its end, so "]," occurs only between two texts. One
  // part means that the ticked row alone was sent, both times.
  expect(sent('Compound').map((texts) => texts.split('],').length)).toEqual([1, 1])
  server.answer = answer
  pass(600)
  ui.btnOK.tap()
  pass(600)
  expect([ui.list1.cells.length, ui.noneBox.visible]).toEqual([0, true]) // one alone is no batch
})

test('whoever was unticked stays so once the others of the batch have risen', async () => {
  mvc.closeView('TongquetaiOneKeyView')
  // Sixteen heroes with pids in step: 1 to 4 are the first kind, 5 to 8 the second.
  muster([204, 206, 104, 105].flatMap((tid, i) => copies(tid, 4, ...[1, 2, 3, 4].map((n) => 4 * i + n))))
  mvc.open('TongquetaiOneKeyView', 0)
  const { ui } = await shown<TongquetaiOneKeyView>('TongquetaiOneKeyView')
  const ticks = () => ui.list1.dataSource.map(({ ticked }) => ticked)
  expect(ticks()).toEqual([true, true, true, true])
  // The upper two rows are left out, so the lower two rise and the rest must still be unticked.
  for (const row of [0, 1]) ui.list1.cells[row]!.checkBox.tap()
  pass(600)
  ui.btnOK.tap()
  pass(600)
  expect(ticks()).toEqual([false, false])
  mvc.closeView('TongquetaiOneKeyView')
})

test('heroes let go: linked and lent ones say why, who is locked meanwhile stays', async () => {
  muster([
    ...copies(206, 3, 1, 2),
    ...copies(204, 4, 3),
    ...copies(101, 5, 4),
    ...copies(201, 4, 7),
    { pid: 8, tid: 204, stars: 4, level: 60 },
    { pid: 5, tid: 102, stars: 4, linkPid: 9 },
    { pid: 6, tid: 102, stars: 4, failureTime: 9 },
  ])
  const { ui } = await page<TongquetaiXianJiView>(2)
  // Cells are found by their hero, as their order is the page's own affair and a cell may be
  // without one.
  const cellOf = (pid: number) => ui.cellList.cells.find(({ dataSource }) => dataSource.hero?.vo.pid === pid)!
  cellOf(5).tap()
  cellOf(6).tap()
  ui.btnOk.tap()
  expect(said).toEqual(['该武将当前正在与灵武将链接，无法操作', '试用武将，无法操作', '请选择一个武将'])
  pass(600)
  // Chooses 1, 2 and 3. The five stars of 4 are not among those let go in numbers, and 8 is too
  // far grown.
  ui.btnAll.tap()
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 2, tid: 206, stars: 3, lock: 1 }] })
  pass(600)
  expect(ui.txtNum.text).toBe('已选择：2')
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 2, tid: 206, stars: 3 }] })
  pass(600)
  expect(ui.txtNum.text).toBe('已选择：2') // unlocked again, but not chosen again
  ui.btnOk.tap()
  const { ui: alert } = await shown<TongquetaiAlert>('TongquetaiAlert')
  alert.btnOk.tap()
  // The space at the end keeps out `GeneralReturns`, the request for the preview that the alert
  // has made before.
  const asked = sent('GeneralReturn ')
  // Pids 1 and 3, and another 1 for the kind, dismissal. Sorting makes the order of the arguments
  // irrelevant.
  expect(asked.map((line) => line.match(/\d+/g)!.map(Number).sort())).toEqual([[1, 1, 3]])
})

test('before a rebirth only what comes back for this hero shows', async () => {
  muster([
    { pid: 1, tid: 201, stars: 5, level: 40 },
    { pid: 2, tid: 204, stars: 5, level: 50 },
  ])
  const returns = { rewards: [{ type: 1, id: 2, num: 500, extra: 0 }] }
  const ask = async (pid: number) => {
    ModuleMgr.tongquetaiModule.openReliveAlert(heroOf(pid))
    return shown<TongquetaiBackAlert>('TongquetaiBackAlert')
  }
  server.answer = () => returns
  const first = await ask(1)
  expect(first.ui.itemBox.dataSource).toHaveLength(1)
  first.close()
  pass(600)
  // The second window gets no preview of its own, so anything it shows could only come from the
  // notice meant for hero 1.
  server.answer = () => undefined
  const second = await ask(2)
  mvc.send('TONGQUETAI_GETREWARD', returns, [1]) // late
  expect(second.ui.itemBox.dataSource).toEqual([])
  second.close()
})

// Both sides of a band's edge: the last band that begins at or below the level counts, so 29 still
// pays 10 and 30 already pays 30.
test.each([
  [1, 10],
  [29, 10],
  [30, 30],
  [100, 100],
  [119, 100],
])('a rebirth at level %i costs %i', (level, num) => {
  expect(DB.ins.tongquetaiDB.getReliveCost(level)).toEqual({ id: 2, num })
})

test('a hero is exchanged for copies of one other', async () => {
  // Hero 1 can become 101 or 102. Pid 5 has a star too many and is not offered, nor is 6.
  muster([...copies(201, 10, 1), ...copies(101, 5, 2, 3), ...copies(102, 5, 4), ...copies(101, 6, 5), ...copies(501, 5, 6)])
  const { ui } = await page<TongquetaiDisplaceView>(5)
  ui.cellList.cells[0]!.tap()
  ui.costItem.tap()
  const { ui: picker } = await shown<{ ui: { list: TongquetaiDisplaceView['ui']['cellList'] } }>('TongquetaiDisplaceSelecteView')
  const choose = (pid: number) => {
    picker.list.cells.find(({ dataSource }) => dataSource.hero?.vo.pid === pid)!.tap()
    pass(600)
  }
  // The 0 stands for a cell without a hero.
  expect(picker.list.dataSource.map(({ hero }) => hero?.vo.pid ?? 0).sort()).toEqual([0, 2, 3, 4])
  choose(2)
  // Turned down, since 2 is already chosen and all materials must be copies of one hero.
  choose(4)
  expect(said).toEqual(['请选择相同的武将'])
  // One copy is chosen and two are needed, so nothing is sent yet.
  ui.btnOK.tap()
  expect(said.at(-1)).toBe('材料武将不足')
  choose(3)
  pass(600)
  ui.btnOK.tap()
  expect(said.at(-1)).toContain('并消耗2名')
  // `false` is not a no here: the request goes out all the same.
  confirm(false)
  // The materials in either order, then the hero he becomes, then the pid of the one who is
  // exchanged.
  expect(sent('Displace')).toEqual([expect.stringMatching(/^(2,3|3,2) 101 1$/)])
})
