import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { heroes } from '#realm/features/heroes'
import { LEVEL } from '#realm/server/play'
import { COUNT } from '#realm/tables/task'
import { DB } from '#state/db'
import { enterRealm, soon } from './realm.fixture'

vi.mock('#features/recruit/card-table/table', () => import('#features/recruit/card-table/table.fixture'))
const [PLAQUE, INVITATION, INCENSE] = [1011, 1102, 1103]
const [HELD, ROUNDS] = [20_000, 24]

test('whatever becomes of the answers, each draw is paid once, counted once and shown once', async () => {
  const { player, act } = await enterRealm('recruiting')
  await act('value', { id: LEVEL, num: 60 })
  for (const id of [PLAQUE, INVITATION, INCENSE]) await act('give', { id, num: HELD })
  await soon(() => {
    expect(DB.ins.recruitDB.isOpenLimitRecruit()).toBe(true)
    expect(DB.ins.bagDB.getItemNumById(INCENSE)).toBeGreaterThanOrEqual(HELD)
  })
  ModuleMgr.templeGodModule.switch(1)
  await soon(() => expect(DB.ins.templeGodDB.branch).toBe(1))

  const recruits = () => (player.own.done as Record<number, number>)[COUNT.recruits] ?? 0
  const hunts = () => (player.own.temple as { totalTimes: number }).totalTimes
  const { recruitModule, shogunModule, templeGodModule } = ModuleMgr
  /** What is drawn from, what ten draws cost, who counts them, and what shows them. */
  const pools = [
    { message: 'START_RECRUIT', coin: PLAQUE, price: 10, drawn: recruits, show: 'RecruitTenAlert', draw: () => recruitModule.draw(2, 10) },
    {
      message: 'START_RECRUIT',
      coin: INVITATION,
      price: 10,
      drawn: recruits,
      show: 'RecruitTenAlert',
      draw: () => recruitModule.draw(3, 10),
    },
    { message: 'START_RECRUIT', coin: PLAQUE, price: 20, drawn: recruits, show: 'ShogunRewardWin', draw: () => shogunModule.draw(1, 10) },
    {
      message: 'XIAN_MO_TEMPLE_RECRUIT',
      coin: INCENSE,
      price: 10,
      drawn: hunts,
      show: 'GetRewardView',
      draw: () => templeGodModule.treasure(1, 10),
    },
  ] as const
  const faults = {
    late: () => act('slow', { ms: 40 }),
    refused: (message: string) => act('refuse', { message, error: 'server' }),
    unanswered: (message: string) => act('refuse', { message }),
    cut: () => {},
  }
  const opened: string[] = []
  const open = mvc.open as (name: string, param?: unknown) => void
  vi.spyOn(mvc, 'open').mockImplementation(((name: string, param?: unknown) => {
    opened.push(name)
    open(name, param)
  }) as never)

  for (let round = 0; round < ROUNDS; round++) {
    const { message, coin, price, drawn, show, draw } = pools[round % 4]!
    const fault = (Object.keys(faults) as (keyof typeof faults)[])[Math.floor(round / 4) % 4]!
    const about = `${show} ${fault}`
    const [before, held] = [drawn(), player.bag[coin]!]
    opened.length = 0
    heroes({ player }).length = 1 // else there is no more room for them
    await faults[fault](message)
    draw()
    draw()
    if (fault === 'cut') await act('drop')
    if (round % 3 === 0) mvc.closeView(show)
    await act('refuse')
    await soon(() => {
      if (drawn() === before) draw() // as a player would who sees nothing come
      expect(drawn(), about).toBe(before + 10)
      expect(DB.ins.bagDB.getItemNumById(coin), about).toBe(player.bag[coin])
    })
    expect(held - player.bag[coin]!, about).toBe(price)
    const shows = () => opened.filter((one) => one === show).length
    if (fault === 'cut') expect(shows(), about).toBeLessThanOrEqual(1)
    else await soon(() => expect(shows(), about).toBe(1))
    await act('slow', { ms: 0 })
    mvc.closeView(show)
  }
}, 120_000)
