/*
 * Plays the potential windows against a fake server and checks what they send, show and tell.
 * Heroes come in through the server's own push message, taps go to the real controls, and pass()
 * moves the time on, so automatic training runs without real waiting. The tests share one server
 * log, one list of spoken tips and one refusal flag, which are reset before each of them; heroes
 * stay in the roster, so a test pushes the record it needs.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { BoneMgr } from '#media'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { Net } from '#net/socket'
import { canSpend, spots } from '#play'
import { fighter } from '#realm/tables/fighter'
import { potential, potentialS } from '#realm/tables/heroes/potential'
import { hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import './potential.module'
import type { PotentialSelSkillView, PotentialView } from './potential.views'

BoneMgr.ins().load = async () => undefined // nothing is drawn here
// A hero needs 6 stars before the dot may show, and a reset gives back 8000 / 100 = 80%.
setTabDatas({ fighter, potential, potentialS, factors: { 22003: { value: '6' }, 22005: { value: '8000' }, 22006: { value: '[1,2,200]' } } })
const PILL = 1013
const SCROLL = 1012
const place = (key: number, value = 0) => ({ key, value, valueStr: '' })
const trained = (star: number, all: number, skills = [place(1)]) => ({ id: 1, star, hp: all, atk: all, def: all, skills })
/**
 * The record goes in as a push and is read back from the roster, so a test holds the hero that the
 * views would find.
 */
const owns = (pid: number, potentialData: ReturnType<typeof trained>, more: Partial<HeroRecord> = {}) => {
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid, tid: 302, stars: 9, failureTime: 0, potentialData, ...more }] })
  return DB.ins.roleDB.getFighterInfo(pid)!
}
const FIRST = 1
const OTHER = 2
const open = async (data = trained(0, 0)) => {
  pass(1000) // the bars of the last training have run
  mvc.open('PotentialView', owns(FIRST, data))
  return shown<PotentialView>('PotentialView')
}
/**
 * Reading empties the log: every call gives only what was asked since the last one, so a forgotten
 * call would spoil the next count.
 */
const sent = () => server.asked.splice(0).map((one) => one.replace('potential_', ''))
let refused = false
/** A training brings twenty of each, a star begins anew with what was trained. */
server.answer = (sender, [pid]) => {
  const { potentialData: data } = DB.ins.roleDB.getFighterInfo(pid as number)!.vo
  if (refused) return undefined
  if (sender.endsWith('PotentialUp')) return { data: trained(data.star, Math.min(60, data.hp + 20)), addValue: [] }
  return { pid, data: trained(data.star + 1, data.hp, [place(1), place(2)]), rewards: [] }
}
beforeEach(() => {
  // Both arrays are emptied in place, as the fake server and the tips go on writing to the same
  // ones.
  said.length = server.asked.length = 0
  refused = false
  DB.ins.functionIds.push(520)
  hold({ [PILL]: 99, [SCROLL]: 99, 2: 999 })
})

test('automatic training goes on until all is full; the star is left to the player', async () => {
  const view = await open()
  const { btnOK, autoCheckBox } = view.ui
  autoCheckBox.tap()
  btnOK.tap()
  expect([sent(), btnOK.label]).toEqual([['PotentialUp 1'], '停止'])
  pass(300)
  expect(sent(), 'while the bars run').toEqual([])
  // The first training brought 20 of 60, so two more fill the bars. The next look of the loop
  // finds all full and ends it without asking for a star.
  pass(5000)
  expect([sent().length, btnOK.label, autoCheckBox.visible]).toEqual([2, '升星', false])
  btnOK.tap()
  await shown('PotentialSuccView')
  expect([sent(), mvc.getView('PotentialSuccView')?.isOpen]).toEqual([['PotentialStarUp 1'], true])
  pass(200)
  expect([view.ui.txtName.text, view.ui.bars.cells[0]!.txtValue.text]).toEqual(['1星潜能', '60/120'])
})

test('automatic training ends with a refusal, with what it takes, with its tick, the line and its window', async () => {
  const view = await open()
  const { btnOK, autoCheckBox } = view.ui
  const start = () => {
    pass(1000)
    // A tap toggles the tick, and every end of automatic training takes it away, so it is set only
    // when it is missing.
    if (!autoCheckBox.selected) autoCheckBox.tap()
    btnOK.tap()
    pass(2000)
    return [sent().length, btnOK.label]
  }
  refused = true
  expect(start()).toEqual([1, '提升'])
  refused = false
  hold({ [SCROLL]: 0 })
  expect(start()).toEqual([0, '提升'])
  hold({ [SCROLL]: 99 })
  for (const end of [() => autoCheckBox.tap(), () => Net.open('').onclose?.({} as CloseEvent)]) {
    pass(1000)
    // At star 1 the bar holds 120, but the fake server stops at 60. The hero is never full here,
    // so only the end under test can stop the loop.
    owns(FIRST, trained(1, 0))
    autoCheckBox.tap()
    btnOK.tap()
    pass(700)
    end()
    // One training goes out with the tap and a second within the 700 ms; the check also empties
    // the log for the silence expected below.
    expect(sent().length).toBe(2)
    pass(5000)
    expect([sent(), btnOK.label]).toEqual([[], '提升'])
    Net.connect('')
  }
  pass(1000)
  autoCheckBox.tap()
  btnOK.tap()
  view.close()
  sent()
  pass(5000)
  expect(sent()).toEqual([])
})

test('what is answered late goes to the hero it was asked for', async () => {
  const view = await open()
  const other = owns(OTHER, trained(2, 90))
  const { answer } = server
  // The answer is wrapped so that the other hero's window opens between question and reply. The 20
  // must still land on the first hero, and the other keeps his 90.
  server.answer = (...asked) => {
    mvc.open('PotentialView', other) // the player turns to him before the answer is there
    return answer(...asked)
  }
  view.ui.btnOK.tap()
  server.answer = answer
  expect([FIRST, OTHER].map((pid) => DB.ins.roleDB.getFighterInfo(pid)!.vo.potentialData.hp)).toEqual([20, 90])
})

test('a dot shows what can be paid, and only what was trained keeps a hero from being spent', () => {
  const red = (data: ReturnType<typeof trained>, more?: Partial<HeroRecord>) => spots.red('hero/growth/potential', owns(FIRST, data, more))
  expect(red(trained(0, 10))).toBe(true)
  // Five stars are one short of the 6 set in the factors.
  expect(red(trained(0, 10), { stars: 5 })).toBe(false)
  expect(red(trained(0, 10), { failureTime: 99 })).toBe(false)
  expect(red(trained(5, 10)), 'at the top star').toBe(false)
  hold({ [PILL]: 99, [SCROLL]: 0 })
  // Scrolls pay for training and pills for a star: without scrolls a hero at 10 of 60 shows no
  // dot, while a full one does.
  expect([red(trained(0, 10)), red(trained(0, 60))]).toEqual([false, true])
  const free = (data: ReturnType<typeof trained>) => !DB.ins.potentialDB.checkCanReset(owns(FIRST, data)) && canSpend(owns(FIRST, data))
  // An empty place leaves a hero free to be spent; a skill in it, or any training, does not.
  expect([free(trained(0, 0)), free(trained(0, 0, [place(1, 2)])), free(trained(0, 5))]).toEqual([true, false, false])
})

test('what the next step lacks is told once to the pushed offers', async () => {
  const told: number[] = []
  const offers = { moduleFlag: false, notifyGiftPush: (kind: number, id: number) => void told.push(kind, id) }
  Object.assign(DB.ins, { giftPushDB: offers })
  const view = await open(trained(0, 20))
  hold({ [SCROLL]: 1 })
  // This brings him from 20 to 40 of 60. The next step is again a training, which the one scroll
  // covers, so nothing is told.
  view.ui.btnOK.tap()
  pass(1000)
  expect([told, offers.moduleFlag]).toEqual([[], true])
  hold({ [SCROLL]: 1, [PILL]: 0 })
  // Now he reaches 60 of 60, and the next step is a star, for which the pill is missing.
  view.ui.btnOK.tap()
  pass(1000)
  expect(told).toEqual([3, PILL])
  view.close()
  expect(offers.moduleFlag).toBe(false)
  Object.assign(DB.ins, { giftPushDB: undefined })
})

test('as many skills can be chosen as there are places', async () => {
  mvc.open('PotentialSelSkillView', owns(FIRST, trained(2, 0, [place(1, 3), place(2)])))
  const { ui } = await shown<PotentialSelSkillView>('PotentialSelSkillView')
  const tick = (at: number) => {
    pass(500)
    ui.list.cells[at]!.checkBox.tap()
  }
  // Skill 3 is chosen from the start, so the first tick makes two of two and the second is turned
  // down. Ticking the third cell takes skill 3 out again, which leaves skill 1 to be sent.
  tick(0)
  tick(1)
  expect([ui.txtNum.text, said]).toEqual(['可选择个数：2/2', ['已达到选择上限']])
  tick(2)
  ui.btnOK.tap()
  expect(sent()).toEqual(['PotentialCheckSkills 1 1'])
})
