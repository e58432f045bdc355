/*
 * Sets the client's offer against the server's rules on 60 random rosters. Both sides get the same
 * heroes, then one hero picked by chance is sent to be transformed, and the server must accept him
 * exactly when the client would have offered him. After an acceptance the result is confirmed and
 * the swap is checked on the server's side.
 */
import { expect, test } from 'vitest'
import { server } from '#net/fake'
import { canSpend } from '#play'
import { heroes } from '#realm/features/heroes/heroes'
import transformation from '#realm/features/heroes/transformation'
import { type Me, Refusal, turn } from '#realm/server/play'
import { type Player, world } from '#realm/server/world'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { fighterSwitch } from '#realm/tables/heroes/fighterSwitch'
import { DB, setTabDatas } from '#state'
import './transformation.module'

const ORDER = 12
const SOUL = 10
setTabDatas({ factors, fighter, fighterSwitch })
Object.assign(DB.ins, { arrayingDB: { isInTeam: () => false, isInMainInsArraying: () => false } })
const player = { id: 1_000_013, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[player.id] = player
/**
 * Runs one request as a turn of the player and tells whether it was accepted. Only a Refusal
 * counts as a no; another error is thrown on, so a crash can't pass for a refusal.
 */
const accepts = (run: (me: Me) => unknown) => {
  try {
    turn(player, (me) => void run(me))
    return true
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return false
  }
}
/** He was rolled back from more stars. */
const raised = { skillRefine: [{ key: 1, value: 1, valueStr: '3' }], soulBranch: 2, soulLevel: 9, soulStar: 2, stoneLv: 4 }
const one = (chance: number) => Number(Math.random() < chance)

test('on whatever roster, those who are offered can become others, and nobody else is lost', () => {
  const { fighterSwitchDB, newRoleDB } = DB.ins
  let changed = 0
  for (let round = 0; round < 60; round++) {
    // Every round starts with 50 of ORDER and ends an accepted one with 0, so a leftover from the
    // round before would spoil the count.
    Object.assign(player, { values: { [ORDER]: 50 }, own: {} })
    // One hero for each row of fighter. A star too many, a lock, a resonance, a link or a loan
    // comes to each by chance, so that many reasons for refusal meet in one roster.
    const owned = Object.values(fighter).map(({ id: tid, initialStar }, i) => ({
      pid: i + 1,
      tid,
      level: 30,
      stars: initialStar + one(0.2),
      fightValue: 0,
      lock: one(0.1),
      resonance: one(0.1),
      linkPid: one(0.1),
      failureTime: 4e9 * one(0.1),
      ...raised,
    }))
    heroes({ player }).splice(0, 99, ...owned)
    server.push('PARTNER_BASE_BO', { partnerInfos: owned })
    const listed = [1, 2, 3].flatMap((camp) => fighterSwitchDB.heroesOf(camp))
    // heroesOf also lists heroes whom the view shows gray, so checkTalent and canSpend must narrow
    // the list to those who can really be chosen.
    const offered = listed.filter((hero) => fighterSwitchDB.checkTalent(hero.tab.talent) && canSpend(hero)).map(({ vo }) => vo.pid)
    const { pid, tid } = owned[Math.floor(Math.random() * owned.length)]!
    expect(
      accepts((me) => transformation.PARTNER_GENERAL_TRANSFORM!(me, pid)),
      `${tid}`,
    ).toBe(offered.includes(pid))
    if (!offered.includes(pid)) continue
    expect(accepts((me) => transformation.PARTNER_GENERAL_TRANSFORM!(me, pid))).toBe(false) // one waits
    expect(accepts((me) => transformation.PARTNER_GENERAL_TRANSFORM_CONFIRM!(me))).toBe(true)
    const [left] = owned.filter((hero) => !heroes({ player }).some((now) => now.pid === hero.pid))
    const come = heroes({ player }).at(-1)!
    expect([left!.pid, heroes({ player }).length, player.values[ORDER] ?? 0]).toEqual([pid, owned.length, 0])
    // The newcomer is another hero at the same level 30, with the stars that the old one began
    // with.
    expect([come.tid === tid, come.level, come.stars]).toEqual([false, 30, fighter[tid]!.initialStar])
    expect([come, player.values[SOUL] ?? 0]).toMatchObject([raised, 0])
    changed++
  }
  // Most rounds may end in a refusal; without this the test would pass even if nobody were ever
  // transformed.
  expect(changed).toBeGreaterThan(5)
  expect(newRoleDB.getCardsByCamp(0).length).toBeGreaterThan(0)
})
