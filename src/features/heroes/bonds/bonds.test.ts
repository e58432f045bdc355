import { beforeEach, expect, test } from 'vitest'
import { BoneMgr } from '#media'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import type { Reply } from '#net/messages'
import bonds from '#realm/features/heroes/bonds'
import { everybodyGains, heroes, timesWon } from '#realm/features/heroes/heroes'
import { type Me, Refusal, turn } from '#realm/server/play'
import { type Player, world } from '#realm/server/world'
import { attrName } from '#realm/tables/attrName'
import { relation, relationF } from '#realm/tables/heroes/relation'
import { hold } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/roster.messages'
import './bonds.module'

const SCROLL = 1012
BoneMgr.ins().load = async () => undefined // nothing is drawn here
setTabDatas({ attrName, relation, relationF })
const player = { id: 1_000_012, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[player.id] = player
const { fighterAttachDB } = DB.ins
const asked = <T>(ask: (me: Me) => T) => {
  let reply: T | undefined
  try {
    turn(player, (me) => {
      reply = ask(me)
      return undefined
    })
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
  return reply
}
const refresh = () => {
  const { relationData } = asked((me) => bonds.RELATION_INFO!(me)) as Reply<'RELATION_INFO'>
  const { relationFetterData } = asked((me) => bonds.RELATION_FETTER_INFO!(me)) as Reply<'RELATION_FETTER_INFO'>
  Object.assign(fighterAttachDB, { roleInfo: relationData, attachInfo: relationFetterData })
  hold({ [SCROLL]: player.bag[SCROLL] ?? 0 })
}
beforeEach(() => {
  Object.assign(player, { own: {}, bag: { [SCROLL]: 200 } })
})

test('the client offers what the server grants', () => {
  const tids = Object.keys(relationF).map(Number)
  let risen = 0
  heroes({ player }) // the first one comes now, else he would be won between question and answer
  for (let round = 0; round < 40; round++) {
    for (const tid of tids) timesWon({ player })[tid] = Math.floor(Math.random() * round)
    refresh()
    for (const tid of tids) {
      const granted = asked((me) => bonds.RELATION_ACTIVATE!(me, tid, fighterAttachDB.heroGrade(tid) + 1))
      expect(!!granted, `hero ${tid}`).toBe(fighterAttachDB.checkRoleCanUp(tid))
    }
    for (const bond of Object.values(relation)) {
      refresh()
      const granted = asked((me) => bonds.RELATION_FETTER_ACTIVATE!(me, bond.id, fighterAttachDB.gradeOf(bond.id) + 1))
      expect(!!granted, `bond ${bond.id}`).toBe(fighterAttachDB.canRise(bond))
      risen += Number(!!granted)
    }
  }
  expect(risen).toBeGreaterThan(10)
})

test('each hero gains what the window of all bonds says', () => {
  const attributes = () =>
    asked((me) => {
      everybodyGains(me)
      return [...heroes(me)[0]!.attributes!]
    })!
  const before = attributes()
  const income = Object.values(relation).find(({ type }) => type === 2)!
  player.own.bonds = { bonds: { [income.id]: 3 }, heroes: { 201: 5, 206: 2 } }
  refresh()
  const after = attributes()
  expect(fighterAttachDB.total).toHaveLength(2)
  for (const { id, num } of fighterAttachDB.total) expect(after[id]! - before[id]!, attrName[id]!.name).toBe(num)
})

test('dots lead to what can be done, income counts only for heroes, and a bond of a later day waits', () => {
  const income = Object.values(relation).find(({ type }) => type === 2)!
  const later = Object.values(relation).find(({ show }) => show > 1)!
  DB.ins.serverTimeDB.getNowDayTime = () => 1
  refresh()
  expect([fighterAttachDB.entryRed, fighterAttachDB.getJbAdd(3)]).toEqual([false, 0])
  const [first] = later.relevance
  hold({})
  server.push('GET_FIGHTER_ACQ_NUM', { keyValue: [{ key: first!, value: 1, valueStr: '' }] })
  expect(fighterAttachDB.checkSkillRed(later.id)).toBe(true)
  expect(fighterAttachDB.bonds).not.toContain(later)
  fighterAttachDB.attachInfo = [{ key: income.id, value: 2, valueStr: '' }]
  expect([1, 3, 4].map((id) => fighterAttachDB.getJbAdd(id))).toEqual([0, 400, 0])
})

test('a bond that rises while its heroes are asked for keeps its grade', () => {
  const { fighterAttachModule } = ModuleMgr
  const entry = (value: number) => ({ key: 1, value, valueStr: '' })
  server.answer = (sender) => {
    if (sender.endsWith('FetterInfo')) return { relationFetterData: [entry(0)] }
    if (sender.endsWith('FetterActivate')) return { id: 1, KeyValue: entry(1) }
    fighterAttachModule.attachGradeActive(1, 1)
    return { relationData: [] }
  }
  fighterAttachModule.getInfo()
  expect(fighterAttachDB.gradeOf(1)).toBe(1)
})
