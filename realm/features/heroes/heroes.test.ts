/*
 * Checks how heroes grow, merge, return and dress, through the same requests a client sends. What
 * the realm foretells in a preview is compared with what then happens. One player serves all
 * tests, so the later ones first empty his heroes, and some his bag and values too. Refused
 * requests answer with a code above 10,000.
 */
import { expect, test } from 'vitest'
import type { Item } from '#state/items'
import { playerWith } from '../../server/test-player'
import bag from '../gear/bag'
import own, { heroes, heroOf } from './heroes'
import hub from './hub'
import skins from './skins'

const { player, ask, give } = playerWith(1_000_008, own, hub, bag, skins)

test('a hero rises to his cap, breaks through and wins stars, each for its price, and is as strong as was foretold', () => {
  const { pid } = heroes({ player })[0]!
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  const TOO_DEAR = 10_053
  const first = hero().fightValue
  // He cannot pay yet, and the next check shows that a refusal leaves level and strength as they
  // were.
  expect(ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 0, 6)).toBeGreaterThan(10_000)
  expect([hero().level, hero().fightValue]).toEqual([1, first])
  give([1, 1_000_000], [3, 1_000_000], [100_001, 99], [1013, 99])
  expect(ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 0, 20)).toMatchObject({ level: 20 })
  // He now has plenty to pay with, and level 21 lies beyond the cap, so the price must not be the
  // reason given.
  expect(ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 0, 21)).not.toBe(TOO_DEAR)
  expect(ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 1, 1)).toMatchObject({ level: 1, type: 1 })
  expect([hero().level, hero().breachLevel, hero().fightValue > 1.7 * first]).toEqual([20, 1, true])
  // The level is lifted by hand so that it cannot be what stops a second step to breach level 1;
  // it is put back for the preview.
  hero().level = 60
  expect(ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 1, 1), 'the same again').toBeGreaterThan(10_000)
  hero().level = 20

  // 刘备 with four stars takes a copy with four and one of his camp.
  give([206, 1, 4], [204, 1, 4], [303, 1, 4])
  // The hero himself is a 206 as well, so the copy has to be looked for from the end.
  const [copy, camp, stranger] = [206, 204, 303].map((tid) => heroes({ player }).findLast((one) => one.tid === tid)!.pid)
  const preview = ask('PARTNER_GENERAL_ATTR_PREVIEW', pid, 20, 5, 1, 2, []) as { attrInfo: { key: number; value: number }[] }
  // In order: a helper of another camp, none at all, the hero as his own copy, one copy too many,
  // and the same hero used twice.
  for (const wrong of [
    [[copy], [stranger]],
    [[copy], []],
    [[pid], [camp]],
    [[copy, camp], [camp]],
    [[copy], [copy]],
  ])
    expect(ask('PARTNER_GENERAL_STAR_UP', pid, ...wrong, [], [], []), String(wrong)).toBeGreaterThan(10_000)
  // The first hero and the three given are still there, so the refusals have spent nobody.
  expect(heroes({ player }).length).toBe(4)
  ask('PARTNER_GENERAL_LOCK', copy, true)
  expect(ask('PARTNER_GENERAL_STAR_UP', pid, [copy], [camp], [], [], [])).toBeGreaterThan(10_000)
  ask('PARTNER_GENERAL_LOCK', copy, false)
  expect(ask('PARTNER_GENERAL_STAR_UP', pid, [copy], [camp], [], [], [])).toMatchObject({ star: 5, ownPid: [copy], campCost: [camp] })
  expect(heroes({ player }).map(({ tid }) => tid)).toEqual([206, 303])
  // The preview was asked for before the star was won, and leaves out attributes that are 0.
  expect(preview.attrInfo.map(({ value }) => value)).toEqual(heroOf({ player } as never, pid).attributes!.filter(Boolean))
})

test('heroes are let go for what was foretold, and many rise at once or none', () => {
  const list = () => heroes({ player })
  const ids = (tid: number) => list().flatMap((hero) => (hero.tid === tid ? hero.pid : []))
  // Emptied in place, because this array is the player's own list.
  list().length = 0
  player.bag = {}
  player.values = { 2: 1000 }
  give([204, 4, 4], [205, 4, 4], [1013, 8])
  const [a1, a2, a3, a4] = ids(204)
  const [b1, b2, b3, b4] = ids(205)
  // An order names the hero, the stars he is to reach, then his copies and his helpers from the
  // camp.
  const texts = [`${a1}_5_[${a2}]_[${b3}]_[]_[]_[]`, `${b1}_5_[${b2}]_[${a3}]_[]_[]_[]`]
  // The second order now wants b3, whom the first one spends. The first would succeed alone, yet
  // heroes and items must stay at 8.
  expect(ask('PARTNER_GENERAL_COMPOUND', [texts[0], texts[1]!.replace(`${a3}`, `${b3}`)])).toBeGreaterThan(10_000)
  expect([list().length, player.bag[1013]]).toEqual([8, 8])
  expect(ask('PARTNER_GENERAL_COMPOUND', texts)).toMatchObject({ list: [{ star: 5 }, { star: 5 }] })
  // Two orders spend two heroes each and use up all 8 of item 1013 between them.
  expect([list().map(({ pid }) => pid), player.bag[1013] ?? 0]).toEqual([[a1, a4, b1, b4], 0])

  const { rewards } = ask('PARTNER_GENERAL_RETURNS', [a1, b4], 1) as { rewards: { id: number; num: number }[] }
  ask('PARTNER_GENERAL_LOCK', b4, true)
  expect(ask('PARTNER_GENERAL_RETURN', [a1, b4], 1)).toBeGreaterThan(10_000)
  ask('PARTNER_GENERAL_LOCK', b4, false)
  ask('PARTNER_GENERAL_RETURN', [a1, b4], 1)
  // Some rewards are kept among the values, others in the bag. The totals equal the rewards
  // because he held none of these before.
  expect(rewards.map(({ id }) => player.values[id] ?? player.bag[id])).toEqual(rewards.map(({ num }) => num))
  expect(list().map(({ pid }) => pid)).toEqual([a4, b1])

  const level = 30
  give([1, 1e6], [3, 1e6], [100_001, 99])
  // Copied, since the player's values change in place.
  const before = { ...player.values }
  ask('PARTNER_GENERAL_LEVEL_OR_BREAK', b1, 0, 20)
  ask('PARTNER_GENERAL_LEVEL_OR_BREAK', b1, 1, 1)
  ask('PARTNER_GENERAL_LEVEL_OR_BREAK', b1, 0, level)
  ask('PARTNER_GENERAL_RETURN', [b1], 2)
  expect(list().at(-1)).toMatchObject({ level: 1, breachLevel: 0 })
  // All that the levels and the breakthrough cost has come back; starting anew itself takes 30 of
  // value 2.
  expect(player.values).toEqual({ ...before, 2: before[2]! - 30 })
})

test('a piece of equipment is with one hero at a time, one in each place, and adds to his strength', () => {
  heroes({ player }).length = 0
  give([206, 1, 4], [204, 1, 4], [3001, 1], [3006, 1])
  const [liubei, zhangfei] = heroes({ player })
  const [sword, glaive] = (ask('EQUIP_LIST') as { equips: { mid: number }[] }).equips.map(({ mid }) => mid)
  const weapons = () => heroes({ player }).map(({ equips }) => equips?.[0]?.value ?? 0)
  const bare = liubei!.fightValue
  // The second argument is 0 to put on and 1 to take off.
  const wear = (mid?: number, hero = liubei) => ask('UP_OR_DOWN_NEW_EQUIP', mid, 0, hero!.pid)
  wear(sword)
  wear(glaive)
  expect([weapons(), liubei!.fightValue > bare]).toEqual([[glaive, 0], true])
  // The glaive leaves the first hero without being taken off, and his strength falls to what it
  // was bare: the sword it replaced does not return.
  wear(glaive, zhangfei)
  expect([weapons(), liubei!.fightValue]).toEqual([[0, glaive], bare])
  // It is with the other hero by now, so this one cannot take it off.
  expect(ask('UP_OR_DOWN_NEW_EQUIP', glaive, 1, liubei!.pid)).toBeGreaterThan(10_000)
  ask('UP_OR_DOWN_NEW_EQUIP', glaive, 1, zhangfei!.pid)
  expect(weapons()).toEqual([0, 0])
})

test('who goes back gets what his steps took, a linked spirit only begins anew, and who becomes another chooses his talents again', () => {
  const list = heroes({ player })
  list.length = 0
  player.bag = {}
  player.values = { 2: 1000, 12: 1000 }
  give([201, 1, 11], [701, 1, 8], [101, 2, 5])
  const [guanyu, spirit, ...copies] = list
  const pids = copies.map(({ pid }) => pid)
  const { rewards } = ask('PARTNER_GENERAL_RETURNS', [guanyu!.pid], 3) as { rewards: Item[] }
  const before = rewards.find(({ id }) => id === 201)!.num
  // One step in star2 must add exactly one copy of 201 to what is given back.
  Object.assign(guanyu!, { star2: [4] })
  const after = ask('PARTNER_GENERAL_RETURNS', [guanyu!.pid], 3) as { rewards: Item[] }
  expect(after.rewards.find(({ id }) => id === 201)!.num).toBe(before + 1)

  Object.assign(spirit!, { level: 9, linkPid: guanyu!.pid })
  // While linked he may not go back by kind 3; kind 2 resets his level and keeps the link.
  expect(ask('PARTNER_GENERAL_RETURN', [spirit!.pid], 3)).toBeGreaterThan(10_000)
  ask('PARTNER_GENERAL_RETURN', [spirit!.pid], 2)
  expect(heroOf({ player } as never, spirit!.pid)).toMatchObject({ level: 1, linkPid: guanyu!.pid })

  Object.assign(heroOf({ player } as never, guanyu!.pid), { mifa: [{ key: 4, value: 141, valueStr: '2' }] })
  ask('PARTNER_GENERAL_DISPLACE', pids, 101, guanyu!.pid)
  // He keeps his 11 stars, and the talent's place stays with its valueStr while the choice in it
  // is cleared to 0.
  expect(heroOf({ player } as never, guanyu!.pid)).toMatchObject({ tid: 101, stars: 11, mifa: [{ key: 4, value: 0, valueStr: '2' }] })
})

test('whoever joins his copies wears what they wear', () => {
  heroes({ player }).length = 0
  give([201, 1, 5], [1023, 50])
  ask('FIGHTER_SKIN_UNLOCK', 201, 1)
  give([201, 1, 5], [206, 1, 4])
  // The second 201 came after the skin was unlocked and wears it unasked; the 206 has none.
  expect(heroes({ player }).map(({ wearSkin }) => wearSkin)).toEqual([1, 1, 0])
})

test('a spirit who leaves gives back what his own skill has taken', () => {
  heroes({ player }).length = 0
  give([701, 1, 5])
  const [spirit] = heroes({ player })
  // Asks for the forecast alone, so the spirit stays and can be valued twice.
  const worth = () => {
    const { rewards } = ask('PARTNER_GENERAL_RETURNS', [spirit!.pid], 1) as { rewards: Item[] }
    return Object.fromEntries(rewards.map(({ id, num }) => [id, num]))
  }
  const before = worth()
  spirit!.lingSkill = 3 // ten scrolls, then twenty and a copy of five stars
  // The scrolls make 10 + 20 = 30 of item 1012, and the copy is worth 250 of item 10.
  expect(worth()).toEqual({ ...before, 1012: 30, 10: before[10]! + 250 })
})
