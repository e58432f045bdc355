/*
 * Takes one hero through the whole life of a soul: waking, levels, stars, skills, a change of
 * branch, falling asleep and the return of what was spent. Many refusals are tried just before a
 * call that succeeds, which shows the condition that was lacking. Later steps use the levels,
 * skills and items left by the earlier ones.
 */
import { expect, test } from 'vitest'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { PILL, SCROLL, SOUL } from '../../tables/things'
import { type Hero, heroes, raise } from './heroes'
import hub from './hub'
import answers from './war-soul'

const GUANYU = 201
const ZHANGFEI = 204
const GANNING = 303
const REFUSED = expect.any(Number)

test('a soul is raised to the top: level by level, then with heroes, never with him who is raised', () => {
  const { player, ask, give } = playerWith(1_000_041, answers, hub)
  const add = (tid: number, stars = 5) => {
    give([tid, 1, stars])
    return heroes({ player }).at(-1)!.pid
  }
  const pid = add(GUANYU, 9)
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  // Strength without a soul, to compare with at the end.
  const bare = hero().fightValue
  give([SOUL, 100_000], [PILL, 999], [SCROLL, 99])
  expect(ask('PARTNER_GENERAL_SOUL_LEVEL_UP', pid)).toEqual(REFUSED)
  expect(ask('PARTNER_GENERAL_ACTIVE_SOUL', add(GUANYU, 6), 1, [], [add(ZHANGFEI)])).toEqual(REFUSED)
  expect(ask('PARTNER_GENERAL_ACTIVE_SOUL', pid, 1, [], [add(GANNING)])).toEqual(REFUSED)
  expect(ask('PARTNER_GENERAL_ACTIVE_SOUL', pid, 1, [], [add(ZHANGFEI)])).toMatchObject({ branch: 1 })

  expect(ask('PARTNER_GENERAL_SWITCH_SOUL_SKILL', pid, 1, 81211), 'its place is closed').toEqual(REFUSED)
  expect(ask('PARTNER_GENERAL_SWITCH_SOUL_SKILL', pid, 0, 81111)).toEqual({ fighterId: pid, skillId: 81111 })
  for (let star = 1; star < 5; star++) {
    // The soul wakes at level 1, so the first star has 5 steps up to level 6 and the later ones 6
    // each: 1 + 5 + 6 + 6 + 6 = 24.
    for (let level = 0; level < (star > 1 ? 6 : 5); level++) {
      const { fightValue } = hero()
      expect(ask('PARTNER_GENERAL_SOUL_STAR_UP', pid, [], [])).toEqual(REFUSED)
      expect(ask('PARTNER_GENERAL_SOUL_LEVEL_UP', pid)).toHaveProperty('level')
      expect(hero().fightValue).toBeGreaterThan(fightValue)
    }
    expect(ask('PARTNER_GENERAL_SOUL_LEVEL_UP', pid)).toEqual(REFUSED)
    const own = star > 1 ? [add(GUANYU)] : []
    const camp = star > 2 ? [add(ZHANGFEI), add(ZHANGFEI)] : [add(ZHANGFEI)]
    const before = heroes({ player }).length
    // He offers himself as the copy. The count below also shows that this refused try cost no
    // hero.
    if (own.length) expect(ask('PARTNER_GENERAL_SOUL_STAR_UP', pid, [pid], camp)).toEqual(REFUSED)
    expect(ask('PARTNER_GENERAL_SOUL_STAR_UP', pid, own, camp)).toMatchObject({ star: star + 1, ownPid: own, campCost: camp })
    expect(heroes({ player })).toHaveLength(before - own.length - camp.length)
  }
  // The skill set as 81111 at star 1 has grown to 81113 without a new choice.
  expect(ask('PARTNER_GENERAL_GET_SOUL_INFO', pid)).toEqual({ branch: 1, level: 24, star: 5, skills: [81113, 0, 0] })

  // Another branch is free, and the first one still has its skills.
  for (const branch of [2, 1]) expect(ask('PARTNER_GENERAL_SWITCH_SOUL_BRANCH', pid, branch)).toMatchObject({ branch })
  const scrolls = player.bag[SCROLL]
  // This place already has a skill, so the change costs scrolls.
  expect(ask('PARTNER_GENERAL_SWITCH_SOUL_SKILL', pid, 0, 81123)).toMatchObject({ skillId: 81123 })
  expect(player.bag[SCROLL]).toBeLessThan(scrolls!)
  const valueWith = (change: Partial<Hero>) => {
    turn(player, (me) => {
      raise(me, pid, change)
      return undefined
    })
    return hero().fightValue
  }
  // Six stars are too few for the soul. Taking the branch away as well changes nothing more, so a
  // sleeping soul adds no strength.
  const asleep = valueWith({ stars: 6 })
  expect([asleep < bare, valueWith({ soulBranch: 0 })], 'it sleeps when he loses its stars').toEqual([true, asleep])

  const souls = player.values[SOUL]!
  // RETURNS only tells what RETURN will give, so the number told must match the real gain.
  const { rewards } = ask('PARTNER_GENERAL_RETURNS', [pid], 1) as { rewards: { id: number; num: number }[] }
  ask('PARTNER_GENERAL_RETURN', [pid], 1)
  const back = player.values[SOUL]! - souls
  expect([back > 5980, rewards.find(({ id }) => id === SOUL)?.num], 'its levels come back, and are told before').toEqual([true, back])
})
