/*
 * Loses the answers to five deeds on purpose and checks that their results still reach the client.
 * `lose` holds answers back, runs the deed, waits until the server's own data show it, and only
 * then breaks the line. The spy on `mvc.open` gathers reward windows over the whole test, so the
 * expected numbers run on from one deed to the next.
 */
import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { pendants } from '#realm/features/gear/pendants'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL } from '#realm/server/play'
import { DB } from '#state/db'
import type { GetRewardInfo } from '#state/item-info'
import { enterRealm, found, openWindow, rest, sayYes, soon } from './realm.fixture'

// Vitest lifts this call above the imports, so whatever they load already gets the table of the
// fixture.
vi.mock('#features/recruit/card-table/table', () => import('#features/recruit/card-table/table.fixture'))
const TRANSFORMER = 12
const INVITATION = 1102
const PENDANT = 5001
const CRYSTAL = 5104
const TEN = 2
const MERIT = 1041

test('when a line breaks before an answer, the player still sees what he got, once, and open windows know of it', async () => {
  const { player, act } = await enterRealm('lost', true)
  sayYes()
  await act('value', { id: LEVEL, num: 120 })
  for (const id of [TRANSFORMER, INVITATION, CRYSTAL, MERIT]) await act('give', { id, num: 100 })
  await act('give', { id: PENDANT, num: 1 })
  const { tenRepeatModule, fighterSwitchModule } = ModuleMgr
  const { tenRepeatDB, fighterSwitchDB } = DB.ins
  await soon(() => expect(tenRepeatDB.dataList.length).toBe(5))
  tenRepeatModule.requestTenRepeatRecruit(TEN)
  await found(() => tenRepeatDB.canTake(TEN))
  await rest(15_000) // features ask one after the other, and events that have just begun bring something, too
  // The spy still opens the windows; it starts only now, so that those of the login aren't
  // counted.
  const shown = vi.spyOn(mvc, 'open')
  const prizes = () =>
    (shown.mock.calls as unknown[][]).flatMap(([name, param]) => (name === 'GetRewardView' ? [(param as GetRewardInfo).rewardList] : []))

  /** Runs it while answers are late, and breaks the line once the server has done it. */
  const lose = async (run: () => void, isDone: () => void) => {
    // The order matters: the delay must be on before the deed, and the line may break only after
    // `isDone`, or the request itself could be lost instead of its answer.
    await act('slow', { ms: 5000 })
    run()
    await soon(isDone)
    await act('drop')
    await act('slow', { ms: 0 })
    await rest(5000)
  }
  const owned = () => heroes({ player }).length
  const before = owned()
  await lose(
    () => tenRepeatModule.requestTenRepeatReward(TEN),
    () => expect(owned()).toBe(before + 10),
  )
  expect(prizes().map((list) => list.length)).toEqual([10])
  mvc.closeView('GetRewardView')

  await openWindow('FighterSwitchMainView')
  const { vo } = await found(() =>
    [1, 2, 3].flatMap(fighterSwitchDB.heroesOf, fighterSwitchDB).find(({ tab }) => fighterSwitchDB.checkTalent(tab.talent)),
  )
  await lose(
    () => fighterSwitchModule.switch(vo.pid),
    () => expect(player.values[TRANSFORMER]).toBeLessThan(100),
  )
  // Though the answer was lost, the client knows that a switch is pending and for which hero.
  // Confirming it sets the id back to 0 and brings the second reward window.
  expect([fighterSwitchDB.fighterRefId > 0, fighterSwitchDB.usedFighterId]).toEqual([true, vo.pid])
  await lose(fighterSwitchModule.confirm, () => expect(heroes({ player }).some(({ pid }) => pid === vo.pid)).toBe(false))
  expect([fighterSwitchDB.fighterRefId, prizes().length]).toEqual([0, 2])

  const [pendant] = pendants({ player })
  await lose(
    () => ModuleMgr.preciousModule.refine(pendant!.mid),
    () => expect(pendant!.itemId).not.toBe(PENDANT),
  )
  // Refining changes the pendant's `itemId` but not its `mid`, so `mid` finds it on both sides.
  expect(DB.ins.bagDB.getPreciousByMid(pendant!.mid)?.itemId).toBe(pendant!.itemId)
  expect(prizes(), 'he had it already').toHaveLength(2)
  const rises = () => shown.mock.calls.filter(([name]) => String(name) === 'LeadOfficialUpView').length
  await lose(ModuleMgr.leadModule.requestLeadOfficialUp, () => expect(player.bag[MERIT]).toBeLessThan(100))
  expect([rises(), prizes().length], 'the window of his new office tells what it has brought').toEqual([1, 2])
})
