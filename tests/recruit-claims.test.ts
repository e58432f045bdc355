/*
 * Brings a player to the point where eight different rewards of recruiting wait for him, then
 * claims each twice in a row and checks that the server gave it once. Every entry of the claims
 * table pairs a client-side tap, undefined while nothing waits, with a count read from the
 * server's own record of the player. The draws and payments at the start have to come first, since
 * they are what earns the rewards. A shop with a limit is tried at the end.
 */
import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { LEVEL } from '#realm/server/play'
import { DB } from '#state/db'
import { enterRealm, found, soon } from './realm.fixture'

// Vitest lifts this call above the imports, so the client gets the fixture in place of the real
// table from its first import on.
vi.mock('#features/recruit/card-table/table', () => import('#features/recruit/card-table/table.fixture'))
const PLAQUE = 1011
const INVITATION = 1102
const INCENSE = 1103
const HELD = 100

test('whatever recruiting brings besides is claimed once, however often it is tapped', async () => {
  const { player, act } = await enterRealm('claims')
  await act('value', { id: LEVEL, num: 60 })
  for (const id of [PLAQUE, INVITATION, INCENSE]) await act('give', { id, num: HELD })
  const own = <T>(name: string) => player.own[name] as T
  const during = <T>(name: string) => player.spans[name]!.state as T
  const { recruitModule, templeGodModule, tenRepeatModule, fixedBonusModule } = ModuleMgr
  const { recruitDB, templeGodDB, tenRepeatDB, timeDrawDB, tlRecruitDB, thousandWishDB, fixedBonusDB, newrechargeDB } = DB.ins
  await soon(() => {
    expect([recruitDB.isOpenLimitRecruit(), !!timeDrawDB.info, !!tlRecruitDB.info, !!thousandWishDB.info]).not.toContain(false)
    expect([!!fixedBonusDB.info, tenRepeatDB.dataList.length, DB.ins.bagDB.getItemNumById(INCENSE)]).toEqual([true, 5, HELD])
  })
  templeGodModule.switch(1)
  await soon(() => expect(templeGodDB.branch).toBe(1))
  templeGodModule.treasure(1, 10)
  tenRepeatModule.requestTenRepeatRecruit(2)
  fixedBonusModule.requestSelectWish(fixedBonusDB.getShowFighterList()[0]!.id)
  for (const [pool, draws] of [
    [2, 10],
    [3, 10],
  ] as const) {
    recruitModule.draw(pool, draws)
    await soon(() => expect(mvc.getView('RecruitTenAlert')?.isOpen).toBe(true))
    // Closed before the next pool is drawn from; otherwise the window of the first ten would
    // satisfy the wait for the second.
    mvc.closeView('RecruitTenAlert')
  }
  await act('pay', { charge: 11022 })

  // Gives undefined while no row can be taken. found() relies on that to go on waiting, and the
  // later check to see that nothing is left.
  const toTake = (rows: { state: string; tap: () => void }[]) => rows.find(({ state }) => state === 'take')?.tap
  /** What waits, and how often the server has given it. */
  const claims: Record<string, [tap: () => (() => void) | undefined, given: () => number]> = {
    'points of recruiting': [() => () => recruitModule.claimScore(2, 1), () => own<{ boxes: number[] }>('recruits').boxes.length],
    'a pack that came with great draws': [
      () => toTake(recruitDB.getGiftList()),
      () => own<{ taken: Record<number, number> }>('recruitGifts').taken[1] ?? 0,
    ],
    'the temple': [() => toTake(templeGodDB.getAchieveList()), () => own<{ achieveIds: number[] }>('temple').achieveIds.length],
    'ten who were drawn until they pleased': [
      () => (tenRepeatDB.canTake(2) ? () => tenRepeatModule.requestTenRepeatReward(2) : undefined),
      () => own<{ taken: number[] }>('tens').taken.length,
    ],
    'draws for a time': [
      () => toTake(timeDrawDB.getRewardTimes(3)),
      () => during<{ rewardTimeId: number }>('limitedRecruit').rewardTimeId / 10,
    ],
    'the number of recruits': [
      () => (tlRecruitDB.checkRecruitNormalRedPoint() ? ModuleMgr.timeLimitedRecruitModule.requestRecruitAward : undefined),
      () => during<{ rewardGotTimes: number }>('recruitCounts').rewardGotTimes,
    ],
    'a day of a thousand wishes': [() => toTake(thousandWishDB.getDayList()), () => own<{ claimed: number[] }>('carnival').claimed.length],
    'ten draws a day': [
      () => toTake([newrechargeDB.getSuperGift(recruitDB.recruitPrivilegeId)]),
      () => during<number[]>('superGiftsToday').length,
    ],
  }
  // Answers now take 800 ms, so the second take() is called before the client has heard of the
  // first.
  await act('slow', { ms: 800 })
  for (const [about, [tap, given]] of Object.entries(claims)) {
    const take = await found(tap)
    expect(given(), about).toBe(0)
    take()
    take()
    await soon(() => expect(given(), about).toBeGreaterThan(0))
  }
  await act('slow', { ms: 0 })
  await soon(() => {
    // The points are left out because their entry returns a tap whatever has been claimed, and the
    // number of recruits is left out as well.
    const again = Object.keys(claims).filter((about) => claims[about]![0]() && !/points|number/.test(about))
    expect(again, 'what is claimed no longer waits').toEqual([])
  })
  // Counted once more after the late answers are in, so that a second grant which came behind the
  // first is noticed too. For the draws for a time, a rewardTimeId of 10 counts as 1.
  for (const [about, [, given]] of Object.entries(claims)) expect(given(), about).toBe(1)

  await act('pay', { charge: 123 })
  await soon(() => expect(recruitDB.giftList).toEqual({ 1: 1, 2: 1 }))

  // The hall of the camps sells no more than it says.
  const [TALLY, GOOD] = [1104, 4]
  await act('give', { id: TALLY, num: 200 })
  const held = player.bag[PLAQUE]!
  ModuleMgr.shogunModule.buy(GOOD, 20)
  // The first purchase uses up the limit of 20, so this one must change nothing. 100 of TALLY are
  // still in the bag then, and PLAQUE has grown by 20, not 21.
  ModuleMgr.shogunModule.buy(GOOD, 1)
  await soon(() => expect(DB.ins.shogunRecruitDB.getShopList().find(({ state }) => state === 'done')?.limit).toContain('0/20'))
  expect([player.bag[TALLY], player.bag[PLAQUE]! - held]).toEqual([100, 20])
})
