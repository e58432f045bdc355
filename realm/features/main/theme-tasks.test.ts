/*
 * Plays the title event to its end: task counts are set to their goals, the final reward is
 * refused until the task rewards are taken, and the title can then be worn.
 */
import { expect, test } from 'vitest'
import type { Reply } from '#net/messages'
import { doneOf } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { dressUp } from '../../tables/heroes/dressUp'
import { TITLE, themeTaskD } from '../../tables/main/themeTasks'
import lord from '../heroes/lord'
import themeTasks from './theme-tasks'

test('whoever has done all tasks of the title event wears the title that it shows', () => {
  const { ask, player } = playerWith(1_000_782, themeTasks, lord)
  const { subId, show } = themeTaskD[1]!
  // The lifetime counts are written directly, since the feature reads its progress from there.
  for (const { taskType, num } of Object.values(subId)) doneOf.ever({ player })[taskType] = num
  expect(ask('THEME_TASK_D_CLAIM_FINAL_REWARD')).toBeTypeOf('number')
  for (const id of Object.keys(subId)) ask('THEME_TASK_D_CLAIM_TASK_REWARD', Number(id))
  ask('THEME_TASK_D_CLAIM_FINAL_REWARD')
  ask('DRESSUP_WEAR', TITLE)
  expect([(ask('LEAD_INFO') as Reply<'LEAD_INFO'>).title, dressUp[TITLE]!.name]).toEqual([TITLE, show])
})
