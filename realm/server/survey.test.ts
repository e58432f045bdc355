import { expect, test } from 'vitest'
import mail from '../features/social/mail'
import { LEVEL } from './play'
import { questionnaires, surveyPage } from './survey'
import { playerWith } from './test-player'
import { world } from './world'

test('a questionnaire is answered on its page by whom it was meant for, and rewarded once', () => {
  const { player, ask } = playerWith(1_000_043, mail)
  const { player: other } = playerWith(1_000_044, mail)
  const list = (claimed = 0) => questionnaires(player, claimed)
  expect(list()).toEqual([])
  player.values[LEVEL] = 10
  const [{ url, state }] = list() as unknown as [{ url: string; state: number }]
  const query = Object.fromEntries(new URL(url, 'http://realm').searchParams)
  const open = (more = {}) => surveyPage({ ...query, ...more }, (id) => world.players[id])
  expect([state, open().match(/<fieldset>/g)?.length]).toEqual([0, 3])
  expect(
    [open({ player: String(other.id) }), open({ survey: '2' }), open({ survey: 'constructor' })].every((page) => page.includes('失效')),
  ).toBe(true)
  open({ q0: '0', q1: '1', q2: '99' })
  expect(list(1)).toMatchObject([{ state: 0 }])
  open({ q0: '0', q1: '1', q2: '2' })
  expect(list()).toMatchObject([{ state: 1 }])
  expect([list(1), list(1)]).toEqual([[], []])
  const letters = (ask('MAIL_LIST') as { mails: { title: string }[] }).mails.filter(({ title }) => title.startsWith('问卷'))
  expect(letters).toHaveLength(1)
})
