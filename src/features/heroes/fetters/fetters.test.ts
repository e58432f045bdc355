import { expect, test } from 'vitest'
import '#features/heroes/roster/cultivation.module'
import { server } from '#net/fake'
import fetters from '#realm/features/heroes/fetters'
import { heroes } from '#realm/features/heroes/heroes'
import { turn } from '#realm/server/play'
import { type Player, world } from '#realm/server/world'
import { fighter } from '#realm/tables/fighter'
import { together } from '#realm/tables/heroes/together'
import { said } from '#said'
import { DB, setTabDatas } from '#state'
import './fetters.module'
import { ALL, ANY_TWO } from './fetters.store'

setTabDatas({ fighter, together })
const LATER = 4_000_000_000
const player = { id: 1_000_009, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[player.id] = player
const accepts = (id: number, type: number, star: number) => {
  try {
    turn(player, (me) => void fetters.FETTERS_ACT!(me, id, type, star))
    return true
  } catch {
    return false
  }
}

test('the client offers what the server grants, on whatever roster', () => {
  const { fettersDB, newRoleDB, roleDB } = DB.ins
  let granted = 0
  for (let round = 0; round < 60; round++) {
    const all = Object.keys(fighter).map(Number)
    const owned = all
      .filter(() => Math.random() < 0.7)
      .map((tid, i) => ({
        pid: i + 1,
        tid,
        level: 1,
        fightValue: 0,
        stars: 3 + Math.floor(Math.random() * 9),
        failureTime: Math.random() < 0.1 ? LATER : 0, // only lent
      }))
    heroes({ player }).splice(0, 99, ...owned)
    server.push('PARTNER_BASE_BO', { partnerInfos: owned })
    expect(roleDB.getAllFighter()).toHaveLength(owned.length)
    for (const fetter of newRoleDB.yokeCfg)
      for (const type of [ANY_TWO, ALL]) {
        const best = fettersDB.reach(fetter, type)
        const above = Object.keys(fetter.level)
          .map(Number)
          .find((star) => star > best)
        if (above) expect(accepts(fetter.id, type, above), `${fetter.name} ${above}`).toBe(false)
        const offered = fettersDB.canRise(fetter, type)
        expect(accepts(fetter.id, type, best), `${fetter.name} ${best}`).toBe(offered)
        if (!offered) continue
        server.push('FETTERS_ACT', { id: fetter.id, type, star: best })
        expect([fettersDB.levelOf(fetter, type), fettersDB.canRise(fetter, type)]).toEqual([best, false])
        granted++
      }
  }
  expect(granted).toBeGreaterThan(20)
  expect(new Set(said)).toEqual(new Set(['激活成功！', '升级成功！']))
})

test('only the level that holds counts, and equal attributes are one', () => {
  const { fettersDB, newRoleDB } = DB.ins
  const bonus = (attrId: number, tant: number) => [{ attrId, tant }]
  const fetter = {
    id: 99,
    name: '',
    fightid: [],
    level: { 4: { award: bonus(31, 100), awardy: [] }, 5: { award: bonus(31, 150), awardy: bonus(31, 50) } },
  }
  expect(fettersDB.total(fetter)).toEqual([])
  newRoleDB.yokeInfo.set(99, { tow: 5, four: 5 })
  expect(fettersDB.total(fetter)).toEqual(bonus(31, 200))
})

test('a first level may be a high one, and of a fetter that nobody has asked about', () => {
  said.length = 0
  for (const star of [5, 8]) server.push('FETTERS_ACT', { id: 98, type: ANY_TWO, star })
  expect([said, DB.ins.newRoleDB.yokeInfo.get(98)]).toEqual([['激活成功！', '升级成功！'], { tow: 8, four: 0 }])
})
