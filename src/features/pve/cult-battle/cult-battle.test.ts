/*
 * Plays the cult battle from victory to reward against a fake server, with pass() moving the time
 * on by milliseconds. `won` and `info` stand for what the server knows; the tests change them in
 * place and the client learns of it with its next request. The second test goes on from the fight
 * number and the open window that the first one leaves, so their order matters.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { Net } from '#net/socket'
import { noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './cult-battle.module'
import type { CultBattleMainView } from './cult-battle.views'
import type { CultBattleWinView } from './win.views'

const won = { fight: 0, lvId: 0, grade: 0, isFirst: 0 }
const info = { residueActNum: 1, residueBuyActNum: 0, allActNum: 5, tiers: [] as { key: number; value: number }[], won }
const item = { type: 2, id: 5, num: 1 }
/**
 * `before` is the tier that has to be won first, and grade 3 or better opens this one.
 */
const tier = (before: number) => ({ battleId: 0, hero: 'lvbu', showReward: [], firstReward: [{ id: 6, num: 1 }], unLock: [before, 3] })
DB.ins.functionIds.push(PC.CULTBATTLE_ID)
setTabDatas({ cultTier: { 1: tier(0), 2: tier(1) }, functionOpen: { [PC.CULTBATTLE_ID]: { name: '' } } })
server.answer = (sender) => {
  // The clone keeps the client's copy apart from the server's, so a change to `won` stays unseen
  // until the info is asked for again.
  if (sender.endsWith('BattleInfo')) return structuredClone(info)
  if (sender.endsWith('DrawCard')) return { item, others: Array(5).fill(item) }
  return { list: [{ key: 1, value: 2 }] }
}
/**
 * Counts over both tests, as nothing empties the list here; later checks compare with an earlier
 * count.
 */
const drawn = () => server.asked.filter((one) => one.includes('DrawCard')).length

test('each victory deals its cards once, when the player is back; one of them is turned, by him or by itself', async () => {
  ModuleMgr.cultBattleModule.takeServer()
  pass(300)
  Object.assign(info, { tiers: [{ key: 1, value: 2 }], residueActNum: 0 })
  Object.assign(won, { fight: 1, lvId: 1, grade: 2, isFirst: 1 })
  mvc.send('BATTLE_END', { type: BattleType.CULT_BATTLE } as never)
  pass(300)
  expect(mvc.getView('CultBattleWinView')?.isOpen).toBeFalsy() // he looks at something else

  mvc.open('CultBattleMainView')
  const { ui } = await shown<CultBattleMainView>('CultBattleMainView')
  expect(ui.list.cells.map(({ btn }) => btn.label)).toHaveLength(2)
  noteOpenings()
  const cards = await shown<CultBattleWinView>('CultBattleWinView')
  cards.ui.item5.card.tap()
  // The second tap must do nothing: a card is chosen already, so only one request goes out.
  cards.ui.item2.card.tap()
  // Long enough for the chosen card, which takes 300 ms to turn, but too short for the others,
  // which start at 800 ms.
  pass(400)
  expect([drawn(), cards.ui.item5.isGetImg.visible, cards.ui.item2.getBox.visible]).toEqual([1, true, false])
  pass(1000)
  expect([cards.ui.item2.getBox.visible, cards.ui.item2.isGetImg.visible]).toEqual([true, false])
  said.length = 0
  // Outlasts the 3000 ms for which all cards stay open. Closing then brings up the first rewards,
  // since isFirst is 1.
  pass(4000)
  expect([cards.isOpen, said]).toEqual([false, ['CultFirstGetAwdView']]) // what the first victory has brought

  won.lvId = 0
  ModuleMgr.cultBattleModule.sweep(1)
  expect(said.at(-1)).toBe('挑战次数不足')
  Object.assign(won, { fight: 2, lvId: 1, isFirst: 0 })
  ModuleMgr.cultBattleModule.getCultBattleInfo()
  await shown('CultBattleWinView')
  // Twelve seconds outlast the countdown of ten, after which the first card is chosen by itself.
  // The 2 includes the draw of the first fight.
  for (let i = 0; i < 12; i++) pass(1000)
  expect(drawn()).toBe(2)
})

test('a draw that is refused can be tried again; one whose answer was cut off ends the window; one that was cut off is dealt anew', async () => {
  const cards = async () => {
    // A new fight number is needed each time, since a fight that was dealt is not dealt again.
    Object.assign(won, { fight: won.fight + 1, lvId: 1 })
    ModuleMgr.cultBattleModule.getCultBattleInfo()
    return shown<CultBattleWinView>('CultBattleWinView')
  }
  // Lets the card window left open by the test before put itself away.
  pass(5000)
  const { answer } = server
  const refused = await cards()
  server.answer = (sender, args) => (sender.endsWith('DrawCard') ? undefined : answer(sender, args))
  refused.ui.item2.card.tap()
  pass(200)
  server.answer = answer
  refused.ui.item3.card.tap()
  pass(400)
  expect(refused.ui.item3.isGetImg.visible).toBe(true)
  pass(5000)

  const cut = await cards()
  const before = drawn()
  // With lvId 0 the window takes its card for turned: it closes and sends no draw of its own.
  won.lvId = 0 // the server has heard of it
  ModuleMgr.cultBattleModule.getCultBattleInfo()
  pass(200)
  expect([cut.isOpen, drawn() - before]).toEqual([false, 0])

  const away = await cards()
  server.answer = (sender, args) => (sender.endsWith('DrawCard') ? undefined : answer(sender, args))
  // Closing without a choice asks for the first card, and that request gets no answer.
  away.close()
  server.answer = answer
  // Losing the line while the window is closed forgets the dealt fight, so the same number can be
  // dealt once more.
  Net.open('').onclose?.({} as CloseEvent)
  Net.connect('')
  ModuleMgr.cultBattleModule.getCultBattleInfo()
  expect(await shown('CultBattleWinView')).toBeTruthy() // the card that nobody has turned isn't lost
})
