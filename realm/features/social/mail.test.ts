/*
 * Tests letters, and the settings a player can change, through requests and the replies to them.
 * The first player is shared by the tests, so his bag and letters carry over, and gains are
 * measured against a count taken before. Letters are posted inside a `turn`, as another feature
 * would do it.
 */
import { afterEach, expect, test } from 'vitest'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { BAG_SIZE, INGOT, turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { equip } from '../../tables/gear/equip'
import { VALIDITY } from '../../tables/social/mail'
import { RENEWAL } from '../../tables/social/settings'
import '../gear/bag'
import mail, { post } from './mail'
import settings from './settings'

const { player, ask } = playerWith(1_000_001, mail, settings)
const send = (title: string, ...items: { id: number; num: number }[]) =>
  turn(player, (me) => {
    post(me, title, '', ...items)
    return undefined
  })
const mails = () => (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails
const titles = () => mails().map(({ title }) => title)
/**
 * `post` adds the scribe after a semicolon when a title has none, so only the beginning can be
 * compared.
 */
const idOf = (title: string) => mails().find((mail) => mail.title.startsWith(title))!.id
const bag = (id: number) => player.bag[id] ?? 0
afterEach(() => {
  clock.shift = 0
})

test('what lies in a mail is taken once, and never thrown away', () => {
  ask('MAIL_EXTRACT', 0)
  ask('MAIL_DELETE', 0)
  // Id 0 stands for all letters. The welcome gift was taken, which also marks it read, and then
  // deleted. The other letter holds nothing but is unread, so it stays.
  expect(titles(), 'unread').toEqual(['行军须知;三国书吏'])
  send('赏', { id: 1001, num: 2 })
  send('礼', { id: 1001, num: 3 })
  send('信')
  const before = bag(1001)
  ask('MAIL_READ', idOf('赏'))
  ask('MAIL_DELETE', 0)
  // Read is not enough: two items still lie in it, so deleting is refused and all four letters
  // remain.
  expect([typeof ask('MAIL_DELETE', idOf('赏')), titles().length]).toEqual(['number', 4])
  ask('MAIL_EXTRACT', idOf('赏'))
  expect([typeof ask('MAIL_EXTRACT', idOf('赏')), bag(1001) - before]).toEqual(['number', 2])
  expect(ask('MAIL_EXTRACT', 0)).toMatchObject({ ids: [idOf('礼')], rewards: [{ id: 1001, num: 3 }] })
  expect([typeof ask('MAIL_EXTRACT', 0), bag(1001) - before]).toEqual(['number', 5])
  ask('MAIL_DELETE', 0)
  expect(titles()).toEqual(['信;三国书吏', '行军须知;三国书吏'])
  // One day past the time letters are kept. The old ones go, read or not, while the new letter is
  // dated by the moved clock.
  clock.shift = (VALIDITY + 1) * 86_400_000
  send('新;鸿雁')
  expect(titles()).toEqual(['新;鸿雁'])
})

test('a letter for which there is no room keeps nobody from taking the others', () => {
  player.values[BAG_SIZE] = 0
  const [sword] = Object.keys(equip).map(Number)
  const before = bag(1001)
  // Either all of a letter is taken or nothing. The sword has no room, so the 1001 beside it must
  // not reach the bag either.
  send('剑', { id: 1001, num: 1 }, { id: sword!, num: 1 })
  send('粮', { id: 1001, num: 2 })
  // Taking everything at once fails, so letters are tried singly and the second gets through. Next
  // time only the sword's letter is left, and the refusal itself comes back.
  expect([ask('MAIL_EXTRACT', 0), ask('MAIL_EXTRACT', 0), bag(1001) - before]).toEqual([
    { ids: [idOf('粮')], rewards: [expect.objectContaining({ id: 1001, num: 2 })] },
    errors.equipsFull.code,
    2,
  ])
  player.values[BAG_SIZE] = 1
  expect([ask('MAIL_EXTRACT', 0), bag(1001) - before]).toEqual([expect.objectContaining({ ids: [idOf('剑')] }), 3])
})

test('what the client tells is checked: heads that nobody has, codes twice, settings without end', () => {
  const refused = (...request: Parameters<typeof ask>) => typeof ask(...request) === 'number'
  expect([refused('UPDATE_PLAYER_HEAD', 0, 0, '101'), refused('UPDATE_PLAYER_HEAD', 0, 0, 'sex:2:')]).toEqual([true, true])
  expect(ask('UPDATE_PLAYER_HEAD', 0, 0, 'sex:1:')).toEqual({ head: 'sex:1:' })
  // Every object inherits something called `constructor`, so a careless lookup would take it for a
  // code.
  expect([ask('ACTIVE_CODE_GET', 'constructor'), refused('ACTIVE_CODE_GET', 'TAOYUAN'), refused('ACTIVE_CODE_GET', 'TAOYUAN')]).toEqual([
    { list: [] },
    false,
    true,
  ])
  ask('CONSTANT_SETTING', 5, 6, '1')
  ask('CONSTANT_SETTING', 6, 7, '2026-12-24')
  // Values of type 5 are joined into one text, and a later value for the same key replaces the
  // earlier.
  expect(ask('CONSTANT_SETTING', 5, 5, '0')).toMatchObject({ type: 5, strValue: '5_0,6_1' })
  expect([refused('CONSTANT_SETTING', 5, 9, '1'), refused('CONSTANT_SETTING', 6, 1, 'x'.repeat(999))]).toEqual([true, true])
  expect(ask('CONSTANT_INFO')).toMatchObject({ clientSets: '5_0,6_1', values: [{ key: 7, valueStr: '2026-12-24' }] })
})

test('another name and another sex are paid for; whose name it is keeps it', () => {
  const other = playerWith(1_000_002, settings)
  Object.assign(other.player, { name: '他人', head: 'sex:1:' })
  // Enough for exactly two changes. The refused names must therefore cost nothing, and the last
  // change of sex fails for want of money.
  other.player.values[INGOT] = 2 * RENEWAL.num
  player.name = '本人'
  // In turn: taken, taken but for an invisible mark, nothing visible at all, a space inside, and
  // seven characters.
  const bad = ['本人', '本人\u034f', '\u3164', 'a b', '七个字太长了吧']
  expect(bad.map((name) => typeof other.ask('PLAYER_RENAME', name))).toEqual(bad.map(() => 'number'))
  expect([other.ask('PLAYER_RENAME', '新人'), other.player.name]).toEqual([{ name: '新人' }, '新人'])
  expect([other.ask('PLAYER_CHANGE_SEX'), other.player.head]).toEqual([{ sex: 2, head: 'sex:2:' }, 'sex:2:'])
  expect([typeof other.ask('PLAYER_CHANGE_SEX'), other.player.sex, other.player.values[INGOT] ?? 0]).toEqual(['number', 2, 0])
})
