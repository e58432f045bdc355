/*
 * Checks the crystal from both sides. The first test plays the server's rules on a player record
 * of its own, through turns that either pass or are refused. The others drive the client: pushed
 * messages fill the stores, then a window, the red dot or the count of open places is read. The
 * client tests share DB.ins, so each sets the fields it depends on.
 */
import { expect, test } from 'vitest'
import '#features/heroes/roster/roster.messages'
import type { NewRoleBreakSkillTips } from '#features/heroes/hero/break.views'
import '#features/heroes/hero/hero.module'
import { mvc, type View } from '#mvc'
import { server } from '#net/fake'
import { heroes, heroOf, raise } from '#realm/features/heroes/heroes'
import resonance from '#realm/features/heroes/resonance'
import { LEVEL, type Me, Refusal, turn } from '#realm/server/play'
import { type Player, world } from '#realm/server/world'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter, skillOf } from '#realm/tables/fighter'
import { resonance as table } from '#realm/tables/heroes/resonance'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import './resonance.module'

setTabDatas({ fighter, resonance: table, skillNew })
const player = { id: 1_000_014, values: { [LEVEL]: 20 }, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[player.id] = player
const accepts = (run: (me: Me) => unknown) => {
  try {
    turn(player, (me) => void run(me))
    return true
  } catch (error) {
    // Only a Refusal counts as a no; another error is thrown on, so that a broken rule cannot pass
    // for a refused one.
    if (!(error instanceof Refusal)) throw error
    return false
  }
}
/**
 * Pids follow the order of this list from 1: the first five become the lenders, 6 and 7 are two
 * heroes of the same tid, and 8 is a spirit.
 */
const tids = [201, 101, 301, 202, 102, 206, 206, 701]
const place = (pos: number, pid: number) => accepts((me) => resonance.RESONANCE_PLACE!(me, pos, pid))

test('who stands in the crystal has what the weakest lender has, until he leaves; then his place rests', () => {
  const owned = tids.map((tid, i) => ({ pid: i + 1, tid, level: i < 5 ? 40 + i : 1, breachLevel: i < 5 ? 2 : 0, stars: 4, fightValue: 0 }))
  heroes({ player }).splice(0, 99, ...owned)
  const of = (pid: number) => heroes({ player }).find((hero) => hero.pid === pid)!
  // The calls run in order and build on each other. Refused are a lender, a spirit and a place not
  // yet open at level 20; then pid 6 enters place 0, after which that place is taken for pid 7 and
  // pid 6 cannot stand in a second one.
  expect([place(0, 1), place(0, 8), place(5, 6), place(0, 6), place(0, 7), place(1, 6)]).toEqual([false, false, false, true, false, false])
  expect([of(6).level, of(6).resonanceLevel, of(6).resonanceBreachLevel]).toEqual([1, 40, 2])
  accepts((me) => raise(me, 1, { level: 60 }))
  // Lender 1 rose from 40 to 60, so the least is now the 41 of lender 2, and the hero in the
  // crystal follows without being placed again.
  expect(of(6).resonanceLevel).toBe(41)
  const { attributes } = of(6)
  accepts((me) => resonance.RESONANCE_REMOVE!(me, 0))
  expect([of(6).resonance, of(6).resonanceLevel, of(6).attributes![31]! < attributes![31]!]).toEqual([0, 0, true])
  // Place 0 still rests after the removal, but the hero himself is free at once for place 1.
  expect([place(0, 6), place(1, 6)]).toEqual([false, true])
  expect(accepts((me) => heroOf(me, 99))).toBe(false)
})

test('who comes into the crystal hears which skill that opens, if it does', async () => {
  const come = async (resonanceBreachLevel: number) => {
    server.push('PARTNER_BASE_BO', {
      partnerInfos: [{ pid: 1, tid: 201, level: 1, resonance: 1, resonanceLevel: 50, resonanceBreachLevel }],
    })
    mvc.open('ResonanceTipWin', 1)
    return shown<View>('ResonanceTipWin')
  }
  const next = () => mvc.getView('NewRoleBreakSkillTips')
  ;(await come(1)).onClickImagBlank()
  ;(await come(3)).close()
  // Breach level 1 brings no skill, and the window at level 3 was closed without a tap on the
  // blank, so nothing may have followed yet.
  expect(next(), 'on the way elsewhere').toBeFalsy()
  ;(await come(3)).onClickImagBlank()
  const { ui } = await shown<NewRoleBreakSkillTips>('NewRoleBreakSkillTips')
  expect([ui.skillName.text, ui.upImg.visible]).toEqual([skillNew[skillOf(201, 1)]!.name, true])
})

test('before it is known who lends, no dot calls for heroes', () => {
  Object.assign(DB.ins, {
    playerInfo: { level: 99 },
    vipRight: () => 0,
    arrayingDB: { isInTeam: () => true, isInMainInsArraying: () => true },
  })
  server.push('PARTNER_BASE_BO', { partnerInfos: [201, 101].map((tid, i) => ({ pid: i + 1, tid, level: i * 9 + 1 })) })
  const red = (resonanceList: number[]) => {
    Object.assign(DB.ins.resonanceDB, { resonanceList })
    return DB.ins.resonanceDB.checkRed()
  }
  // The heroes have levels 1 and 10. Without lenders the lent level is 0 and nobody is below it;
  // with pid 2 lending it is 10, and pid 1 would rise.
  expect([red([]), red([2])]).toEqual([false, true])
})

test('places open with the level, more for nobles, never more than there are', () => {
  const open = (level: number, more: number) => {
    Object.assign(DB.ins, { playerInfo: { level }, vipRight: () => more })
    return DB.ins.resonanceDB.canOpenGrid()
  }
  // The extra places are added to those of the level and capped at the number of rows: level 99
  // opens 8, and 5 more would make 13, but there are 11.
  expect([open(1, 0), open(1, 1), open(25, 0), open(25, 2), open(99, 0), open(99, 2), open(99, 5)]).toEqual([0, 1, 4, 6, 8, 10, 11])
  open(25, 2)
  // With 2 extra places, index 6 needs a row whose location is at least 5, which comes at level
  // 30. Index 10 would need 9, which no row reaches, so there is no level to name.
  expect([6, 9, 10].map(DB.ins.resonanceDB.levelFor)).toEqual([30, 60, undefined])
})
