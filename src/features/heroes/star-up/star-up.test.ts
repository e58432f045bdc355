/*
 * Plays the page of stars and its windows against a fake server: winning a star, taking steps,
 * linking a spirit, and what happens when an answer fails to come. One page serves the tests and
 * the stores live on between them, so a test first sends the heroes it needs with `muster` and
 * brings one to the screen. `server.answer` sets what comes back, `server.asked` keeps what was
 * sent, and `said` what the player was told. These are reset before each test, but open windows
 * and requests still awaited are not, which is why some tests close or wait at their end.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { frame } from '#engine/clock'
import { BoneMgr } from '#media'
import { mvc } from '#mvc'
import type { Partly } from '#net/codec'
import { server } from '#net/fake'
import type { Reply } from '#net/messages'
import { reasonsToKeep } from '#play'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { generalStar, generalStarPhase } from '#realm/tables/heroes/generals'
import type { FighterInfo } from '#state/hero'
import '#realm/tables/heroes/spirits'
import { confirm, hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import './star-up.module'
import type { NewRoleLinkDetailView, NewRoleLinkSelectView } from './link.views'
import type { NewRoleStarSecondSuccView, NewRoleStarTipsView } from './risen.views'
import {
  type NewRoleStarSecondActiveView,
  type NewRoleStarSecondProView,
  type NewRoleStarSelectView,
  NewRoleStarView,
} from './star-up.views'

const PILL = 1013
setTabDatas({ factors, fighter, generalStar, generalStarPhase, itemNew: { 1012: { name: '兵法残卷' } } })
hold({ [PILL]: 99, 1012: 20 })
BoneMgr.ins().load = async () => undefined // nothing is drawn here
/**
 * Pids of those who count as fighting. The functions below read the variable at each call, so a
 * test may put a new array here.
 */
let fighting: number[] = []
Object.assign(DB.ins, {
  arrayingDB: { isInTeam: () => false, isInMainInsArraying: ({ vo }: FighterInfo) => fighting.includes(vo.pid) },
})

type Hero = Partly<Reply<'PARTNER_BASE_BO'>['partnerInfos'][number]>
const hero = (pid: number, tid: number, stars: number, more: Hero = {}) => ({ pid, tid, stars, level: 1, attributes: [], ...more })
const muster = (...heroes: Hero[]) => server.push('PARTNER_BASE_BO', { partnerInfos: heroes })
const GUANYU = 201
const ZHANGFEI = 204
const LIUBEI = 206
const CAOCAO = 101
const YUJI = 701
const page = new NewRoleStarView()
page.init()
const { ui } = page
/**
 * Closing clears the choice made for the hero before. The pid has to be set before the page opens,
 * as it draws whoever is on the screen.
 */
const show = (pid: number) => {
  page.onTabClose()
  DB.ins.roleDB.fighterPid = pid
  page.onTabOpen()
}
/**
 * Two taps in a row are at least 800 apart, 200 after the first and 600 before the second. A test
 * that needs a tap sooner must call `tap` on the control itself.
 */
const tap = (control: { tap(): void }) => {
  pass(600)
  control.tap()
  pass(200)
}
const counts = () => ui.contentBox.cells.map(({ txtNum }) => txtNum.text.replace(/<[^>]*>/g, ''))
/**
 * The space after `sender` keeps `StarUp` from catching `StarUpSecond` and `StarUpSecondStage`
 * too. What remains is the arguments, and the spaces at their end count in the comparisons.
 */
const asked = (sender: string) =>
  server.asked.filter((line) => line.startsWith(`partnergeneral_PartnerGeneral${sender} `)).map((line) => line.slice(line.indexOf(' ') + 1))
beforeEach(() => {
  server.asked.length = said.length = 0
  server.answer = () => ({})
  fighting = []
})

test('a star takes who may be spent; a refusal leaves the choice, the answer spends it and tells what it brought', async () => {
  // Of these copies only 5 may be spent: 2 is locked, 3 is linked, and 4 is made to fight in the
  // next line.
  const copies = [hero(2, LIUBEI, 4, { lock: 1 }), hero(3, LIUBEI, 4, { linkPid: 9 }), hero(4, LIUBEI, 4), hero(5, LIUBEI, 4)]
  fighting = [4]
  // 32 is left out and becomes 0, so the window can later show an attribute that begins at
  // nothing: 0 to 20.
  const attributes = Object.assign([], { 31: 100, 33: 7 })
  muster(
    hero(1, LIUBEI, 4, { attributes: Array.from({ length: 34 }, (_, id) => attributes[id] ?? 0) }),
    ...copies,
    hero(6, ZHANGFEI, 4, { level: 51 }),
  )
  show(1)
  tap(ui.starBtn)
  expect([counts(), said]).toEqual([['0/1', '0/1'], ['请放入需要的材料']])
  const { newRoleDB } = DB.ins
  const isEnough = () => newRoleDB.checkMatrialEnough(generalStar[fighter[LIUBEI]!.starLib!]!.star[4]!, [10, 20])
  const chosen = () => [...[1, 2].map((kind) => newRoleDB.getMatrialsByType(kind)), isEnough(), newRoleDB.starFlag]
  expect(chosen()).toEqual([[], [], false, 0])
  tap(ui.btnOneKey)
  expect(chosen()).toEqual([[5], [6], true, 1])
  server.answer = () => undefined
  // The question comes in both rounds, as it is ticked away only in the second, where `i > 0` is
  // true. Both requests go out, and neither costs the player his choice, since nothing came back.
  for (let i = 0; i < 2; i++) {
    tap(ui.starBtn)
    expect(said.at(-1)).toBe('主公，升星材料中有已培养过的武将，是否继续选择？<br/>张飞（51级）')
    confirm(i > 0)
    pass(200)
  }
  expect([counts(), asked('StarUp')]).toEqual([
    ['1/1', '1/1'],
    ['1 5 6   ', '1 5 6   '],
  ])

  // The answer names 5 and 6 as spent, so four of the six heroes remain. The fifth star is won,
  // and the page goes on to the next one, which has three demands instead of two.
  server.answer = (sender) => (sender.endsWith('StarUp') ? { pid: 1, star: 5, ownPid: [5], campCost: [6] } : {})
  said.length = 0
  tap(ui.starBtn) // "no more questions" was ticked
  expect([said, DB.ins.roleDB.getFighterInfo(1)!.vo.stars, DB.ins.roleDB._fighterList.size()]).toEqual([[], 5, 4])
  expect([counts(), chosen()]).toEqual([
    ['0/1', '0/1', '0/1'],
    [[], [], false, 3],
  ])
  const { ui: told } = await shown<NewRoleStarTipsView>('NewRoleStarTipsView')
  // The new attributes come in a message of their own, after the window has opened. They must
  // still reach it: 31 goes from 100 to 150, while 33 stays at 7.
  server.push('PARTNER_ATTR_UPDATE', {
    pid: 1,
    fightValue: 9,
    attrValues: [31, 32, 33].map((attrType, i) => ({ attrType, value: [150, 20, 7][i]! })),
  })
  // Well past the moment when the window begins to tell its numbers; before it the list has no
  // rows.
  pass(2000)
  expect(told.attrList.dataSource.map(({ id, num, next }) => [id, num, next])).toEqual([
    [31, 100, 150],
    [32, 0, 20],
    [33, 7, 7],
  ])
})

test('a star whose answer was lost with the line is celebrated once the player is back; a refused one is not', async () => {
  mvc.closeView('NewRoleStarTipsView')
  const isTold = () => !!mvc.getView('NewRoleStarTipsView')?.isOpen
  // The list of heroes comes first and then the news that the scene is entered, so by then the
  // stars can tell whether the lost request went through.
  const comeBack = (stars: number) => {
    muster(hero(1, LIUBEI, stars), hero(2, LIUBEI, 4), hero(3, ZHANGFEI, 4))
    mvc.send('SCENE_ENTERED')
  }
  comeBack(4)
  show(1)
  tap(ui.btnOneKey)
  server.answer = () => undefined
  tap(ui.starBtn)
  // Four stars again: nothing was won, so nothing is told, but the request is still remembered.
  // Five stars on the next return open the window, and six on the one after do not, as that star
  // was not asked for.
  comeBack(4)
  expect([asked('StarUp'), isTold()]).toEqual([['1 2 3   '], false])
  comeBack(5)
  await shown<NewRoleStarTipsView>('NewRoleStarTipsView')
  mvc.closeView('NewRoleStarTipsView')
  comeBack(6)
  expect(isTold()).toBe(false)
  pass(15_000) // nobody waits for that answer any more
})

test('on a slow phone the won star lands beside the others', async () => {
  // (8 - 1) % 5 is 2, so `star3` is the one that falls and the last one shown.
  muster(hero(1, CAOCAO, 8))
  mvc.open('NewRoleStarTipsView', DB.ins.roleDB.getFighterInfo(1)!)
  frame(400) // the first picture takes longer than the star is awaited
  pass(2000)
  const { star1, star2, star3 } = (await shown<NewRoleStarTipsView>('NewRoleStarTipsView')).ui
  // Equal distances mean that the row had closed up before the new star was made large.
  expect(star3.x - star2.x).toBe(star2.x - star1.x)
  mvc.closeView('NewRoleStarTipsView')
})

test('one tap leaves further copies for the next star, as long as others will do', () => {
  muster(hero(1, ZHANGFEI, 4), hero(2, ZHANGFEI, 4), hero(3, ZHANGFEI, 4), hero(4, LIUBEI, 4))
  show(1)
  tap(ui.btnOneKey)
  server.answer = () => undefined
  tap(ui.starBtn)
  // Either copy may fill the first place. The second has to go to 4, although the copy left over
  // would fit there as well.
  expect(asked('StarUp')).toEqual([expect.stringMatching(/^1 [23] 4 /)])
  // The request was never answered; waiting it out keeps it from reaching into the next test.
  pass(15_000)
})

test('while an answer is on its way, a second tap asks for nothing', () => {
  muster(hero(1, LIUBEI, 4), hero(2, LIUBEI, 4), hero(3, ZHANGFEI, 4))
  show(1)
  tap(ui.btnOneKey)
  // The second tap is made from within the answer, while the first request is still open. The
  // counter lets it happen once, so a page that did ask again would fail the test instead of going
  // round without end.
  let nested = 0
  server.answer = (sender) => {
    if (sender.endsWith('StarUp') && !nested++) ui.starBtn.tap()
    return { pid: 1, star: 5, ownPid: [2], campCost: [3] }
  }
  tap(ui.starBtn)
  expect(asked('StarUp')).toHaveLength(1)
})

test('heroes who rise in steps: what a step brings and takes, and the star when all are taken', async () => {
  muster(hero(1, GUANYU, 12, { star2: [1, 2], attributes: [0, 7] }), hero(2, GUANYU, 5), hero(3, CAOCAO, 5))
  // The value depends on the step: 500 for step 0 and 500 + 200 * 4 = 1300 for step 4. The
  // difference, 800, is the gain expected of the last row.
  server.answer = (_, args) => ({
    star2: args.at(-1) as number[],
    attrInfo: [{ key: 41, value: 500 + 200 * (args.at(-1) as number[])[0]! }],
  })
  show(1)
  expect([ui.upStarBox2.visible, ui.starBtn2.visible, ui.contentBox.visible]).toEqual([true, false, false])
  tap(ui.steps.cells[0]!)
  expect(said).toEqual(['开悟·3 已被激活'])
  tap(ui.btnAdd)
  const all = await shown<NewRoleStarSecondProView>('NewRoleStarSecondProView')
  // `Previews` takes from the end of its queue, so the steps are asked backwards, one per answer,
  // and 0, against which they are measured, comes last.
  expect(asked('AttrPreview').map((line) => line.split(' ').at(-1))).toEqual(['4', '3', '2', '1', '0'])
  expect(all.ui.list.dataSource.at(-1)!.attrs).toEqual([{ id: 41, num: 800 }])
  all.close()

  tap(ui.steps.cells[3]!)
  const one = await shown<NewRoleStarSecondActiveView>('NewRoleStarSecondActiveView')
  tap(one.ui.addBtn)
  // One step is asked for, but the answer names all four as taken, which brings out the button for
  // the star at once.
  server.answer = (sender) => (sender.endsWith('SecondStage') ? { pid: 1, star: 12, star2: [1, 2, 4, 3], ownPid: [2] } : {})
  tap(one.ui.okBtn)
  expect([asked('StarUpSecondStage'), one.isOpen, ui.starBtn2.visible]).toEqual([['1 4 2    '], false, true])
  server.answer = (sender) => (sender.endsWith('StarUpSecond') ? { pid: 1, star: 13 } : {})
  tap(ui.starBtn2)
  const { vo } = DB.ins.roleDB.getFighterInfo(1)!
  // The answer has no `star2`, yet the list is empty: the steps belonged to the star just won. At
  // 13 stars the page has nothing more to offer.
  expect([vo.stars, vo.star2, ui.noneTips.visible]).toEqual([13, [], true])
  const { ui: told } = await shown<NewRoleStarSecondSuccView>('NewRoleStarSecondSuccView')
  pass(2000)
  expect(told.attrList.dataSource).toEqual([{ id: 1, num: 7, next: 7 }])
})

test('a spirit is linked to whom the player chooses, and parted for a price', async () => {
  // The choice will hold only 3 and 2, the one with the greater `fightValue` first. Hero 4 with
  // his three stars and hero 5, who is lent, are missing from it.
  muster(
    hero(1, YUJI, 5),
    hero(2, GUANYU, 9, { fightValue: 5 }),
    hero(3, CAOCAO, 6, { fightValue: 9 }),
    hero(4, LIUBEI, 3),
    hero(5, CAOCAO, 9, { failureTime: 9 }),
  )
  show(1)
  tap(ui.btnLink)
  expect(said).toEqual(['请选择要链接的武将'])
  tap(ui.addItem)
  const choice = await shown<NewRoleLinkSelectView>('NewRoleLinkSelectView')
  tap(choice.ui.okBtn)
  expect([said.at(-1), choice.ui.list.cells.map(({ txtName }) => txtName.text)]).toEqual(['请选中一个武将', ['曹操', '关羽']])
  tap(choice.ui.list.cells[1]!)
  tap(choice.ui.okBtn)
  tap(ui.btnLink)
  const detail = await shown<NewRoleLinkDetailView>('NewRoleLinkDetailView')
  tap(detail.ui.okBtn)
  expect(asked('Link')).toEqual(['1 2'])
  // The link arrives as a new list in which the two name each other and the spirit has his
  // partner's nine stars.
  muster(hero(1, YUJI, 9, { linkPid: 2 }), hero(2, GUANYU, 9, { linkPid: 1 }))
  pass(200)
  expect([ui.btnLink.visible, ui.btnUnLink.visible]).toEqual([false, true])
  mvc.closeView('NewRoleLinkResultView')
  tap(ui.btnUnLink)
  expect(said.at(-1)).toBe('是否消耗20兵法残卷取消链接？')
  confirm()
  // The pid sent is that of the partner, 2, and not the spirit's.
  expect(asked('Unlink')).toEqual(['2'])
})

test('a hero who is kept says why, and the way to him leads out of the choice', async () => {
  // This reason is not taken away again, so it would hold in tests added below; level 77 marks the
  // one hero it is meant for.
  reasonsToKeep.push({ holds: ({ vo }) => vo.level === 77, question: '是否前往？', way: ({ vo }) => void said.push(`to ${vo.pid}`) })
  muster(hero(1, LIUBEI, 4), hero(2, LIUBEI, 4, { level: 77 }))
  show(1)
  tap(ui.contentBox.cells[0]!)
  const picker = await shown<NewRoleStarSelectView>('NewRoleStarSelectView')
  tap(picker.ui.list.cells[0]!)
  confirm()
  // Going the other way closes the choice without taking the hero, so the place is still empty.
  expect([said, picker.isOpen, counts()[0]]).toEqual([['是否前往？', 'to 2'], false, '0/1'])
})
