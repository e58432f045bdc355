/*
 * Tests how pieces are stacked, counted and chosen for strengthening, first on Strengthening alone
 * and then through the window and the fake server. Small tables keep the sums easy: a piece of
 * item 1 is worth 50, one of item 2 is worth 30, and half of a piece's own experience passes on.
 * Each test starts by filling the bag anew with put.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { confirm, said, shown } from '#said'
import { DB, EquipDataVo, setTabDatas } from '#state'
import './strengthen.module'
import type { RoleEquipUpView } from './strengthen.views'
import { Strengthening } from './strengthening'

/**
 * The cost of each single level, so the levels are reached at 100, 300 and 600 in total.
 */
const forgingLv = [100, 200, 300].map((exp, i) => ({ lv: i + 1, exp }))
setTabDatas({
  equip: { 1: { exp: 50, type: 1, forgingLv, attr: [{ id: 2, num: 100 }], forgingValue: [{ id: 2, para: 1000 }] }, 2: { exp: 30 } },
  factors: { 2713: { value: 5000 } },
  itemNew: { 1: { name: '剑' }, 2: { name: '甲' } },
})
type Piece = NonNullable<EquipDataVo['vo']>
/**
 * Empties the bag before filling it, so a second call in a test also makes pieces disappear. The
 * default quality of 30 lies below the bound for automatic filling.
 */
const put = (...pieces: (Partial<Piece> & { mid: number })[]) => {
  const { equipMap } = DB.ins.bagDB
  equipMap.clear()
  for (const one of pieces)
    equipMap.put(
      one.mid,
      new EquipDataVo({ itemId: 1, quaity: 30, strengthLv: 0, exp: 0, isWear: 0, stones: [], ...one } as unknown as Piece),
    )
}
const counts = ({ stacks }: Strengthening) => stacks.map(({ chosen, mids }) => `${chosen}/${mids.length}`)
beforeEach(() => {
  // Setting the length empties the shared arrays in place, so the imported names keep pointing to
  // them.
  server.asked.length = said.length = 0
})

test('equal free pieces lie in one stack, the lesser ones first; what they learnt passes on in part', () => {
  // Piece 1 is the one that grows and 3 is worn, so neither is offered. Piece 6 has the lowest
  // quality and comes first, and 5 lies apart for its experience.
  put({ mid: 1 }, { mid: 2 }, { mid: 3, isWear: 1 }, { mid: 4 }, { mid: 5, exp: 500 }, { mid: 6, itemId: 2, quaity: 20 })
  const of = new Strengthening(1)
  expect(of.stacks.map(({ mids }) => mids)).toEqual([[6], [2, 4], [5]])
  of.change(of.stacks[2]!, 1)
  // 50 for the piece itself and 500 * 5000 / 10000 = 250 of what it had learnt.
  expect([of.progress.has, of.mids]).toEqual([50 + 250, [5]])
})

test.each([
  // level and experience of the piece, how many of 50 are given; then level on the label, level reached
  [0, 0, 1, 0, 0],
  [0, 0, 2, 0, 1], // exactly full
  [0, 0, 3, 1, 1],
  [1, 100, 4, 1, 2],
  [1, 150, 4, 2, 2],
  [2, 300, 6, 2, 3],
  [1, 100, 0, 1, 1],
])('level %i with %i, given %i pieces: shows %i, reaches %i', (strengthLv, exp, given, shown, reached) => {
  // The nine others form one stack. Level 1 with 100 and four of them makes 300, which pays for
  // 100 and 200 exactly: level 2 is reached, yet the label stays at 1. With 150 there are 50 left
  // over, and the label shows 2.
  put({ mid: 1, strengthLv, exp }, ...Array.from({ length: 9 }, (_, i) => ({ mid: i + 2 })))
  const of = new Strengthening(1)
  for (let i = 0; i < given; i++) of.change(of.stacks[0]!, 1)
  expect(of.progress).toMatchObject({ shown, reached })
})

test('filling goes on from what is chosen, up to the next level; at the top nothing more is taken', () => {
  put({ mid: 1, strengthLv: 1, exp: 100 }, ...Array.from({ length: 12 }, (_, i) => ({ mid: i + 2 })))
  const of = new Strengthening(1)
  // One piece gives 50 of the 200 that level 2 needs, so filling adds three. The second filling
  // finds nothing missing.
  of.change(of.stacks[0]!, 1)
  of.fill()
  of.fill()
  expect(counts(of)).toEqual(['4/12'])
  // Six more pieces make ten, and 100 + 500 = 600 is the top. The last two taps are refused. The
  // stack is fetched anew each time, since it carries the count from when it was read.
  for (let i = 0; i < 8; i++) of.change(of.stacks[0]!, 1)
  expect([counts(of), said.at(-1)]).toEqual([['10/12'], '等级已满'])
  of.change(of.stacks[0]!, -1)
  expect(of.mids).toHaveLength(9)
  // Nine are still noted for the stack, but it has one piece left, so the count is cut down to
  // that.
  put({ mid: 1, strengthLv: 1, exp: 100 }, { mid: 2 }) // the others have left the bag
  expect(of.mids).toEqual([2])
  of.piece!.vo!.exp = 150 // it has grown: the choice begins anew
  expect(of.mids).toEqual([])
})

test('nothing that has been worked on goes by itself, and what is chosen by hand is asked about', async () => {
  // Two pieces would be needed for the 100, but 3 is the only one that is taken: 2 is refined, 4
  // has quality 50, and 5 has experience of its own.
  put({ mid: 1 }, { mid: 2, refineLv: 9 }, { mid: 3 }, { mid: 4, quaity: 50 }, { mid: 5, exp: 3 })
  const of = new Strengthening(1)
  of.fill()
  expect(of.mids).toEqual([3])
  mvc.open('RoleEquipUpView', DB.ins.bagDB.getEquipByMid(1)!)
  const { list, raise } = (await shown<RoleEquipUpView>('RoleEquipUpView')).ui
  list.cells.find(({ dataSource }) => dataSource.mids[0] === 2)!.item.tap()
  pass(600)
  raise.upBtn.tap()
  // Until the question is confirmed, nothing has been sent.
  expect([said, server.asked]).toEqual([['剑（精炼+9）曾经培养，确定消耗吗？'], []])
  confirm()
  expect(server.asked).toHaveLength(1)
  mvc.closeView('RoleEquipUpView')
})

test('a refusal leaves the choice; the answer reaches the bag even when the window has closed', async () => {
  put({ mid: 1 }, { mid: 2 }, { mid: 3 }, { mid: 4 })
  mvc.open('RoleEquipUpView', DB.ins.bagDB.getEquipByMid(1)!)
  const view = await shown<RoleEquipUpView>('RoleEquipUpView')
  const { btnAuto, raise, list } = view.ui
  raise.upBtn.tap()
  expect(said).toEqual(['未选择装备'])
  btnAuto.tap()
  pass(600)
  // An answer of undefined plays the refusal. Pieces 2 and 3 stay chosen and can be sent again.
  server.answer = () => undefined
  raise.upBtn.tap()
  pass(600)
  expect([server.asked, list.dataSource[0]!.chosen]).toEqual([['equip_EquipNewStrengthUp 1 2,3'], 2])
  server.answer = () => {
    // The window closes before the reply is handed back, so the bag can only learn of it through
    // the module.
    view.close()
    return { level: 1, exp: 100, consumeMids: [2, 3] }
  }
  raise.upBtn.tap()
  expect(DB.ins.bagDB.getAllEquip().map(({ vo }) => [vo!.mid, vo!.strengthLv])).toEqual([
    [1, 1],
    [4, 0],
  ])
})
