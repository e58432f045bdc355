/*
 * Has several players talk, befriend, block and leave one another, and checks what each of them
 * then sees in the chat. The helper gives each player an ear that remembers the last message heard
 * and a voice that waits long enough between messages. Further tests cover hidden ranks and the
 * news of a rare hero.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { vip } from '../../server/credit'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { fighter } from '../../tables/fighter'
import chat from './chat'
import friends from './friends'
import '../main/lineups'
import '../heroes/lord'
import recharge from '../commerce/recharge'
import player from './player'

const WORLD = 0
const LEGION = 2
const TOO_FAST = 10_062
const UNKNOWN = 10_055
/**
 * Each arrival has its own `last`, so one player's listening doesn't use up another's news.
 */
const arrive = (id: number) => {
  const one = playerWith(id, chat, friends)
  let last = 0
  /** What is new to him since he asked last. */
  const hear = (since = last) => {
    const { chats } = one.ask('CHAT_LIST', since) as Reply<'CHAT_LIST'>
    last = chats.at(-1)?.id ?? last
    return chats.map(({ partner, isNew, said }) => [partner, isNew, said.context])
  }
  const say = (name: 'CHAT_BY_CHANNEL' | 'CHAT_TO_PERSONAL', to: number, text: string) => {
    // Three seconds pass before each message, or the next would be refused as too fast.
    clock.shift += 3000
    return one.ask(name, to, text)
  }
  return { ...one, id, hear, say }
}
afterEach(() => {
  clock.shift = 0
})

test('what was said while somebody was away is there afterwards, once, and only if he wants to hear it', () => {
  const [one, two] = [arrive(3_200_001), arrive(3_200_002)]
  // What was said before he arrived is listed but not marked as new.
  expect([one.hear().length > 0, two.hear().every(([, isNew]) => !isNew)]).toEqual([true, true])
  // The direction mark goes, the line break becomes a space and the ends are trimmed, while the
  // tags stay as plain text.
  one.say('CHAT_BY_CHANNEL', WORLD, ' 你好\u202e\n<b>甲</b> ')
  // The first of these goes through `ask`, without the wait, and so is too fast.
  expect([one.ask('CHAT_BY_CHANNEL', WORLD, '快'), one.say('CHAT_BY_CHANNEL', LEGION, '有人吗')]).toEqual([TOO_FAST, UNKNOWN])
  // The second hearing is empty because the first moved `last` on. The speaker gets his own words
  // too, but not as new.
  expect([two.hear(), two.hear(), one.hear()]).toEqual([[[0, 1, '你好 <b>甲</b>']], [], [[0, 0, '你好 <b>甲</b>']]])

  // Private words are refused until the two are friends.
  expect(one.say('CHAT_TO_PERSONAL', two.id, '在吗')).toBe(UNKNOWN)
  one.ask('FRIEND_APPLY', [two.id])
  two.ask('FRIEND_DO_APPLY', 1, [one.id])
  one.say('CHAT_TO_PERSONAL', two.id, '在吗')
  expect([two.hear(), one.hear()]).toEqual([[[one.id, 1, '在吗']], [[two.id, 0, '在吗']]])
  two.ask('CHAT_RESET_PERSONAL_UNREAD', one.id)
  // Listening from 0 brings old messages again, now marked as read.
  expect(two.hear(0).at(-1), 'read on another device').toEqual([one.id, 0, '在吗'])

  two.ask('FRIEND_BLACK', 1, one.id)
  one.say('CHAT_TO_PERSONAL', two.id, '喂')
  one.say('CHAT_BY_CHANNEL', WORLD, '喂')
  // Blocking silences the other both in private and in the world channel.
  expect(two.hear()).toEqual([])
})

test('whoever ends his role leaves friends who can still talk to each other', () => {
  const [one, gone, third] = [arrive(3_200_011), arrive(3_200_012), arrive(3_200_013)]
  for (const { id } of [gone, third]) one.ask('FRIEND_APPLY', [id])
  for (const { ask } of [gone, third]) ask('FRIEND_DO_APPLY', 1, [one.id])
  gone.say('CHAT_BY_CHANNEL', WORLD, '告辞')
  gone.say('CHAT_TO_PERSONAL', one.id, '保重')
  // Blocked before he goes, so that the black list too has somebody to lose.
  third.ask('FRIEND_BLACK', 1, gone.id)
  delete world.players[gone.id]
  const { friendInfos } = one.ask('FRIEND_LIST') as Reply<'FRIEND_LIST'>
  const ids = friendInfos.map(({ playerId }) => playerId)
  expect([ids.includes(gone.id), ids.includes(third.id), third.ask('FRIEND_LIST')]).toMatchObject([false, true, { blackInfos: [] }])
  one.say('CHAT_TO_PERSONAL', third.id, '还在吗')
  const words = (of: typeof one) => of.hear(0).map(([, , text]) => text)
  expect([words(one).includes('告辞'), words(one).at(-1), words(third).at(-1)]).toEqual([false, '还在吗', '还在吗'])
})

test('whoever hides his noble rank hides it from everybody', () => {
  const [one, two] = [playerWith(3_200_003, chat, recharge), playerWith(3_200_004, chat, player)]
  // Enough for a rank, so that there is something to hide.
  vip(one).exp = 1e6
  one.ask('HIDE_VIP_LEVEL', 1)
  one.ask('CHAT_BY_CHANNEL', WORLD, '在下无名小卒')
  const { chats } = two.ask('CHAT_LIST', 0) as Reply<'CHAT_LIST'>
  const hidden = { hideVipLevel: 1, vip: 0 } // also the colour of a name would tell it
  expect([chats.at(-1)!.said, two.ask('GET_PLAYER_INFO', 3_200_003)]).toMatchObject([hidden, hidden])
})

test('a rare hero is news once he has come, not when there was no room for him', () => {
  // The news is read only after time has been moved on by hand, in `news`.
  vi.useFakeTimers()
  const { player, give } = playerWith(3_200_005, chat)
  player.name = '幸运儿'
  const god = Number(Object.keys(fighter).find((tid) => fighter[Number(tid)]!.camp === 5 && fighter[Number(tid)]!.initialStar === 5))
  const news = () => {
    vi.advanceTimersByTime(3000)
    // The system channel is shared by the whole server, so only messages with this player's name
    // count.
    return ((world.ours['chat/system'] ?? []) as { context: string }[]).filter(({ context }) => context.includes('幸运儿')).length
  }
  // The first hero would have fitted, but the gift fails as a whole, so he mustn't be announced
  // either.
  expect(() => give([god, 1], [god, 1000])).toThrow()
  const before = news()
  give([god, 1])
  expect([before, news()]).toEqual([0, 1])
  vi.useRealTimers()
})
