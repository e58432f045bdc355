/*
 * Plays through the roster screen as one long test: heroes and ranks arrive from the fake server,
 * cards are read and tapped, the lineup is emptied, and the list is sifted by camp. The steps
 * build on each other, so their order matters. What the guide hears and which heroes are opened is
 * collected in two lists.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import type { FighterSiftView } from '#cells/sift'
import { ModuleMgr, mvc, View } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { spots } from '#play'
import { fighter } from '#realm/tables/fighter'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import './roster-screen.module'
import type { NewRoleBagView, NewRoleMainView } from './roster-screen.views'

const steps: string[] = []
const opened: number[] = []
class NewRoleCultivateView extends View<Views['NewRoleCultivateView']> {
  static NAME = 'NewRoleCultivateView'
  /**
   * Notes who was opened and calls back at once, since the roster tells the guide its step only
   * through this callback.
   */
  override onOpen({ info, initCallBack }: Views['NewRoleCultivateView']) {
    opened.push(info.vo.pid)
    initCallBack?.()
  }
}
mvc.reg(NewRoleCultivateView)
setTabDatas({ fighter })
Object.assign(ModuleMgr, { guideModule: { goNextStep: (step: string) => void steps.push(step) } })
let fielded = [3]
// All five heroes are above level 1, so each has something to do; that only one card shows a dot
// proves that the lineup decides.
spots.add('hero/tab/99', { red: ({ vo }) => vo.level > 1 })
Object.assign(DB.ins, {
  functionIds: [],
  isOpenFunc: () => true,
  vipRight: () => 500,
  arrayingDB: { isInMainInsArraying: ({ vo }: { vo: { pid: number } }) => fielded.includes(vo.pid) },
})

test('the player’s heroes, those who fight first; whoever is tapped has his screen', async () => {
  server.answer = () => ({
    ranks: [
      { key: 2, value: 8 },
      { key: 1, value: 11 },
    ],
  })
  const tids = [201, 101, 205, 401, 202]
  server.push('PARTNER_BASE_BO', { partnerInfos: tids.map((tid, i) => ({ pid: i + 1, tid, level: 9 - i, stars: 5 })) })
  mvc.open('NewRoleMainView')
  const view = await shown<NewRoleMainView>('NewRoleMainView')
  const ui = view.ui.mc.childAt(0) as unknown as NewRoleBagView['ui']
  pass(200) // the ranks have come
  // The list also holds empty places, whose card is hidden; they are left out.
  const cells = () => ui.cellList.cells.filter(({ commonUI }) => commonUI.visible)
  const tell = () => cells().map((cell) => [cell.commonUI.txtName.text, cell.rankBox.visible, cell.redImg.visible, cell.guide])
  expect(ui.txtSize.text).toBe('容量:5/500')
  // Pid 3 comes first with level 7 because he fights. Rank 8 is shown for pid 2, while rank 11 of
  // pid 1 lies beyond the last one shown.
  expect(tell()).toEqual([
    ['黄忠', false, true, '选择第一个武将'],
    ['关羽', false, false, '选择第二个武将'],
    ['曹操', true, false, '选择第三个武将'],
    ['吕布', false, false, ''],
    ['诸葛亮', false, false, ''],
  ])
  for (const cell of cells().slice(2, 4)) cell.tap()
  // The third card reports its step to the guide, the fourth has none; the first entry comes from
  // opening the page.
  expect([opened, steps]).toEqual([
    [2, 4],
    ['ROLE_BTN', 'GENERAL_SELECT_INDEX_2'],
  ])

  fielded = []
  mvc.send('ARRAYING_EDIT_INFO', false)
  pass(200)
  // With nobody fighting, pid 1 with the highest level leads, and the dot on the main tab goes
  // out.
  expect([cells()[0]!.commonUI.txtName.text, spots.red('tab/1')]).toEqual(['关羽', false])

  const sift = ui.siftBox.childAt(0) as unknown as FighterSiftView
  const names = (index: number) => {
    sift.ui.campList.selectedIndex = index
    return cells().map((cell) => cell.commonUI.txtName.text)
  }
  // The entries are evaluated from left to right, so each look at the empty notice belongs to the
  // camp chosen just before it.
  expect([names(2), ui.noneShowBox.visible, names(3), ui.noneShowBox.visible]).toEqual([['关羽', '黄忠', '诸葛亮'], false, [], true])
  expect(ui.txtSize.text).toBe('容量:5/500')

  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 6, tid: 701, level: 1, stars: 5, linkPid: 2 }] })
  expect([names(1), cells()[1]!.commonUI.imgCamp.skin], 'a linked spirit is of his partner’s camp').toEqual([
    ['曹操', '于吉'],
    'common_json.smallcamp_1',
  ])
})
