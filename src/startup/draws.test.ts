import { expect, test, vi } from 'vitest'
import { DB } from '#state/db'
import { enterRealm, soon } from './realm.fixture'

const [LEVEL, GONG, HELD] = [111, 1141, 900]

test('draws whose answers are late, lost or refused are paid once and shown once', async () => {
  const { player, act } = await enterRealm('draws')
  await act('value', { id: LEVEL, num: 60 })
  await act('give', { id: GONG, num: HELD })
  const { drawGenDB: db, bagDB } = DB.ins
  await soon(() => expect([db.drawGenInfo?.allTimes, bagDB.getItemNumById(GONG)]).toEqual([0, HELD]))
  const show = vi.spyOn(db, 'showDrawn').mockImplementation(() => {})
  const drawn = () => (player.own.drawHero as { allTimes: number }).allTimes
  const message = 'DRAWC_RAFFLE'
  const faults = [
    () => act('slow', { ms: 40 }),
    () => act('refuse', { message, error: 'server' }),
    () => act('refuse', { message }), // never answered
    () => act('drop'),
  ]
  for (let round = 0; round < 12; round++) {
    const [before, shown] = [drawn(), show.mock.calls.length]
    const fault = faults[round % 4]!
    if (fault !== faults[3]) await fault()
    db.draw(10)
    db.draw(10)
    if (fault === faults[3]) await fault()
    await act('refuse')
    await soon(() => {
      if (drawn() === before) db.draw(10) // as a player would who sees nothing come
      expect(db.drawGenInfo?.allTimes).toBe(before + 10)
    })
    expect([drawn(), HELD - player.bag[GONG]!]).toEqual([before + 10, before + 10])
    if (fault !== faults[3]) await soon(() => expect(show.mock.calls.length).toBe(shown + 1))
    expect(show.mock.calls.length - shown).toBeLessThanOrEqual(1)
  }
  await soon(() => expect(bagDB.getItemNumById(GONG)).toBe(player.bag[GONG]))
}, 60_000)
