import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { LEVEL } from '../../server/play'
import { strangers } from '../../server/strangers'
import { goTo, playerWith } from '../../server/test-player'
import { levelReward } from '../../tables/commerce/levelReward'
import levelGifts from './level-gifts'

const refused = expect.any(Number)
afterEach(() => {
  clock.shift = 0
})

test('level gifts are for whoever has the level, once, and only as long as there are some left', () => {
  goTo(15)
  const [first, second] = [playerWith(1_000_571, levelGifts), playerWith(1_000_572, levelGifts)]
  const last = Object.values(levelReward).at(-1)!
  const left = last.quantity - strangers.filter(({ level }) => level >= last.lv).length
  const take = ({ ask }: typeof first) => ask('LEVEL_REWARD_GET', last.id)
  expect(take(first)).toEqual(refused)
  for (const { player } of [first, second]) player.values[LEVEL] = last.lv
  expect([take(first), take(first)]).toEqual([{ data: { id: last.id, status: 1, remainNum: left - 1 } }, refused])
  for (let id = 1; id < left; id++) {
    const other = playerWith(1_000_900 + id, levelGifts)
    other.player.values[LEVEL] = last.lv
    take(other)
  }
  expect(take(second), 'all are gone').toEqual(refused)
  goTo(43) // the next run has new ones
  expect(take(second)).toMatchObject({ data: { status: 1 } })
})
