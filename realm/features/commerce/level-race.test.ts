import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import type { Me } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { speed, stages } from '../../tables/commerce/speed'
import { COUNT } from '../../tables/task'
import { stage } from '../main/stages'
import levelRace from './level-race'

/** Does something so often, as if a request had brought it. */
const doing = (deed: number, times: number) => ({ MAIL_READ: (me: Me) => void me.did(deed, times) }) as never
afterEach(() => {
  clock.shift = 0
})

test('the race knows the place that a player was told last', () => {
  goTo(15)
  const { ask, player } = playerWith(1_000_575, levelRace, doing(COUNT.stages, 1))
  expect(ask('CHECKPOINT_SPEED_GET_INFO')).toMatchObject({ beforeRank: 0, currentRank: 0 })
  stage({ player }).next = stages.at(-1)!
  ask('MAIL_READ')
  expect(ask('CHECKPOINT_SPEED_GET_INFO')).toMatchObject({ beforeRank: 0, currentRank: 1 })
  const { list } = ask('CHECKPOINT_SPEED_GET_INFO') as { list: { score: number }[] }
  expect(list[0]).toMatchObject({ playerId: player.id, score: stages.at(-2) })
  expect(Object.values(speed[1]!.id).every(({ condition }) => stages.includes(condition))).toBe(true)
})
