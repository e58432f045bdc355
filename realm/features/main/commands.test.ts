/*
 * Checks the chat commands by sending them as one player, first without and then with a
 * developer's seat. A refused message shows as a number, which is what `send` tests.
 */
import { expect, test } from 'vitest'
import type { Reply } from '#net/messages'
import { LEVEL, lines, type Seat } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { gmCode } from '../../tables/social/gmCode'
import chat from '../social/chat'
import './commands'
import { heroes } from '../heroes/heroes'
import '../heroes/general-star-road'
import mail from '../social/mail'
import '../pvp/three-player-battle'
import '../pvp/tournament'

test('developers have their commands, and nobody else', () => {
  const { player, ask } = playerWith(1_000_001, chat, mail)
  const seat = (isDeveloper: boolean) => void lines.set(player.id, { isDeveloper, send() {}, drop() {}, kick() {} } as Seat)
  const send = (text: string) => typeof ask('CHAT_BY_CHANNEL', 0, text) !== 'number'
  const mails = () => (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails.length
  const codes = Object.values(gmCode).map(({ code }) => code)
  seat(false)
  expect(codes.filter(send)).toEqual([])
  seat(true)
  // The two extra texts must fail: a property name that objects inherit is no command, and hero 9
  // is expected to be unknown.
  expect([...codes, '/gm constructor', '/gm hero add 9'].filter(send)).toEqual(codes)
  // Read after all codes have run, so it shows their joint effect on bag, level, last hero and
  // mailbox.
  expect([player.bag[1001], player.values[LEVEL], heroes({ player }).at(-1), mails() >= 300]).toEqual([
    ...[10, 60, expect.objectContaining({ tid: 201, level: 100, stars: 10 }), true],
  ])
})
