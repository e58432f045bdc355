/*
 * Drives the shared store `DB.ins.arrayingDB` the way the editor does and compares the resulting
 * cells, the messages in `said` and the lineups meant for the server. A test hands its heroes to
 * `edit`, which fills roster and offer alike, then taps heroes in or out and reads the team back
 * as a string of pids. Changed teams are cleared at each `edit`, but kept ones stay in the store
 * from test to test. The order of the tests therefore matters: once a main lineup is kept, kinds
 * without their own begin with it, and several later tests call `allDown` first.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { BattleType as B } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { campAttr } from '#realm/tables/battle/campAttr'
import { campRanks } from '#realm/tables/pvp/campRanks'
import { said } from '#said'
import { set } from '#set'
import { DB, setTabDatas } from '#state'
import './arraying.module'
import type { Hero } from '#play/heroes'
import { ArrayingViewVO, type Ask } from './arraying-vo'
import { isActiveCampAttr, stepOf } from './camp-bonus'
import { asksOf } from './rules'

/**
 * Kind 1 counts as front in `arrange`; kind 3 does not and is seated on cells above 3 while there
 * is room.
 */
const FIERCE = 1
const COUNSEL = 3
let heroes: Hero[] = []
/**
 * By default nobody is a twin, linked or dead: `tid` follows `pid`, and of `discHp` just 0 means
 * fallen, so -1 is fit to fight. The cast hides fields that are absent here; code that reads
 * further ones needs them added.
 */
const hero = (
  pid: number,
  more: { tid?: number; kind?: number; camp?: number; level?: number; linkPid?: number; discHp?: number } = {},
) => {
  const { tid = pid, kind = COUNSEL, camp = 1, level = 1, linkPid = 0, discHp = -1 } = more
  const vo = { pid, tid, level, linkPid, failureTime: 0 }
  return { vo, camp, discHp, tab: { id: tid, camp, fightType: kind }, getPower: () => 100 } as unknown as Hero
}
const db = DB.ins.arrayingDB
/**
 * Reads `heroes` at the time of the call, so a test dismisses somebody by assigning a shorter
 * list, without telling the store.
 */
const find = (pid: number) => heroes.find(({ vo }) => vo.pid === pid)!
// Must run while the module loads: `asksOf([1])` in a table of cases further down is evaluated
// then, before any test starts.
setTabDatas({
  campRanks,
  campAttr,
  defeatCondition: { 1: { described: '', type: [200], limit: [FIERCE], num: [2] } },
})
set(DB.ins, { roleDB: { getFighterInfo: (pid: number) => find(pid) ?? null } as unknown as typeof DB.ins.roleDB })

/** Opens the editor's store on so many teams. Formation 1 has the cells 1, 2, 3, 5 and 8. */
const edit = (type: number, all: Hero[], teamNum = 1, more: Partial<ArrayingViewVO> = {}) => {
  // The roster comes first, because a hero with a positive pid who isn't on it is not offered
  // either. Likewise `keys` and `viewVO` must be set before `begin`, which reads the other teams,
  // the limit and `busy` from them.
  heroes = all
  db.clearTempList()
  set(db, { arrayingType: type, battleType: type, curKey: 1, keys: teamNum, fighterCardList: all, battleParam: '' })
  db.viewVO = { ...new ArrayingViewVO(), arrayingType: type, teamNum, ...more }
  db.begin(type, 1)
}
/**
 * One digit for each cell, which is readable just for pids from 0 to 9.
 */
const pids = (key = db.curKey) => db.getTempEditParam(db.arrayingType, key)?.pids.join('')
/**
 * Changing `curKey` alone would leave a team that hasn't been looked at as it is kept; `begin`
 * lays it out without those who can't fight.
 */
const turn = (key: number) => {
  db.curKey = key
  db.begin(db.arrayingType, key)
}
// Emptied in place, since messages go into this very array.
beforeEach(() => void said.splice(0))

// The first hero takes cell 1, and the second fails at a different check of `oneUp` in each case.
// A link counts from either side.
test.each([
  ['a twin', [hero(1), hero(2, { tid: 1 })], '不可上阵重复武将'],
  ['a dead hero', [hero(1), hero(2, { discHp: 0 })], '该武将已经死亡'],
  ['whom a hero of the team is linked to', [hero(1, { linkPid: 2 }), hero(2)], '链接武将不能同时上阵'],
  ['who is linked to a hero of the team', [hero(1), hero(2, { linkPid: 1 })], '链接武将不能同时上阵'],
])('%s is refused', (_, all, why) => {
  edit(B.RELIC, all)
  for (const one of all) db.oneUp(one)
  expect([pids(), said]).toEqual(['100000000', [why]])
})

test('a team takes as many as the fight allows, on open cells only, and gives up all but the fixed one', () => {
  edit(
    B.FOREST,
    [1, 2, 3, 4].map((pid) => hero(pid)),
    1,
    { fighterMaxNum: 3, fixedId: 2 },
  )
  for (const one of heroes) db.oneUp(one)
  expect([pids(), said]).toEqual(['123000000', ['上阵人数已满']])
  db.oneDown(find(2))
  db.oneDown(find(1))
  expect([pids(), said[1]]).toEqual(['023000000', '该武将无法下阵'])
  db.allDown()
  expect(pids()).toBe('020000000')
  db.oneKeyUp(heroes)
  // Hero 2 never left cell 2, so he is chosen first and uses up one of the three places; the cells
  // of the others don't matter here.
  expect(
    pids()!
      .split('')
      .filter((pid) => pid !== '0'),
  ).toHaveLength(3)
  expect(pids()![1]).toBe('2')
})

test('who is on guard, rests or has fallen neither begins in the team nor can be put there', () => {
  const all = [hero(1), hero(2), hero(3), hero(4, { discHp: 0 })]
  // Cell 4 is closed in formation 1, so hero 4 stands on cell 5.
  db.setParamData(B.MINE_FIGHT, [{ key: 1, camp: 1, list: [1, 2, 3, 0, 4, 0, 0, 0, 0] }])
  // A negative answer means on guard, a positive one resting, 0 or undefined free.
  edit(B.MINE_FIGHT, all, 1, { busy: (pid) => [0, 0, -1, 60, 0][pid]! })
  for (const one of all.slice(1)) db.oneUp(one)
  expect([pids(), said]).toEqual(['100000000', ['该武将正在驻守', '该武将正在休整', '该武将已经死亡']])
  const wake = vi.fn()
  all.push(hero(5))
  db.setParamData(B.MINE_FIGHT, [{ key: 2, camp: 1, list: [3, 5, 0, 0, 0, 0, 0, 0, 0] }]) // as it fought last
  edit(B.MINE_FIGHT, all, 2, { busy: (pid) => [0, 0, -1, 60, 0][pid]!, wake })
  // Hero 5 is refused because team 2 still holds him. Hero 3 is kept there too, but as he rests
  // that team no longer claims him, and so he gets as far as `wake`.
  for (const one of all.slice(1)) db.oneUp(one)
  expect(wake.mock.calls, 'only whoever rests can be woken').toEqual([[3]])
  const state = () => db.getBtnFightState(B.MINE_FIGHT).label
  const before = state()
  turn(2)
  // Team 2 keeps two heroes but can field one, so the button leads there until `begin` has laid it
  // out anew.
  expect([before, pids(), state()], 'the second team has lost somebody').toEqual(['下一步', '050000000', '挑战'])
})

test('a hero fights in one team only, until he is taken out of it', () => {
  edit(B.NINTH_TOWER, [hero(1), hero(2), hero(3)], 3)
  db.oneUp(find(1))
  expect(db.getBtnFightState(db.arrayingType)).toEqual({ label: '下一步', state: true })
  turn(2)
  db.oneUp(find(1))
  db.oneUp(find(2))
  expect([pids(), said, db.getFighterInTeam(find(1), db.arrayingType, 2, 3)]).toEqual([
    '200000000',
    ['该武将已在其他队伍中'],
    { can: false, key: 1 },
  ])
  turn(3)
  db.oneUp(find(3))
  expect(db.getBtnFightState(db.arrayingType)).toEqual({ label: '挑战', state: true })
  // Set without `turn`: team 1 is already being edited, and `oneDown` works on whichever team
  // `curKey` names.
  db.curKey = 1
  db.oneDown(find(1))
  db.curKey = 3
  expect(db.getBtnFightState(db.arrayingType)).toEqual({ label: '挑战', state: false })
  db.oneUp(find(1))
  expect(pids()).toBe('310000000')
})

const ask = (of: Ask['of']) => ({ asks: [{ text: '', of }] })
// Demands are served in turn, and those already chosen count for later ones. With two of the kind
// and three of camp 2, heroes 4 and 9 come first; 9 is of camp 2, so 6 and 7 suffice, and 1 fills
// the fifth place.
test.each<[string, Partial<ArrayingViewVO>, number[]]>([
  ['the first of the list', {}, [1, 2, 3, 4, 5]],
  ['three of the camp that a fight asks for, then whoever comes', ask([{ camp: 2, count: 3 }]), [1, 2, 6, 7, 8]],
  ['two of the kind that its table asks for', { asks: asksOf([1]) }, [1, 2, 3, 4, 9]],
  [
    'as many as each demand wants',
    ask([
      { kind: FIERCE, count: 2 },
      { camp: 2, count: 3 },
    ]),
    [1, 4, 6, 7, 9],
  ],
  ['nobody who is on guard or rests', { busy: (pid) => (pid === 1 ? -1 : pid === 3 ? 60 : 0) }, [2, 4, 5, 6, 7]],
])('one tap chooses %s', (_, more, wanted) => {
  const all = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((pid) =>
    hero(pid, { camp: pid > 5 ? 2 : 1, kind: pid === 4 || pid === 9 ? FIERCE : COUNSEL }),
  )
  edit(B.FOREST, all, 1, more)
  const chosen = db.getOneKeyUpFighterInfoList(heroes, B.FOREST, 1)
  expect(chosen.map(({ vo }) => vo.pid).sort()).toEqual(wanted)
})

test('one tap puts fighters in front and advisers behind them, the higher level first', () => {
  edit(B.FOREST, [hero(1), hero(2, { level: 9 }), hero(3), hero(4, { level: 5 }), hero(5, { kind: FIERCE })])
  db.oneKeyUp(heroes)
  // Hero 5 takes cell 1 as a fighter. By level 2 and 4 get the cells behind, 5 and 8, and 1 and 3
  // are left with 2 and 3.
  expect(pids()).toBe('513020040')
  db.changeFormation({ ...campRanks[2]!, id: 2 })
  // The order 5, 1, 3, 2, 4 is kept and dealt onto cells 1, 3, 5, 7 and 9.
  expect(pids()).toBe('501030204')
  db.swap(0, 2)
  expect(db.getEditParam(B.FOREST)[0]!.s).toBe('1_2_[1,0,5,0,3,0,2,0,4]')
})

test('a kind without a lineup begins with the main one, as far as its heroes are offered', () => {
  heroes = [hero(1), hero(2)]
  const told: string[] = []
  mvc.on('ARRAYING_CHANGE', () => void told.push('change'), told)
  const lineup = [{ key: 1, camp: 1, list: [1, 7, 2, 0, 0, 0, 0, 0, 0] }]
  // The second, equal lineup must not report a change, hence one entry in `told`.
  for (let i = 0; i < 2; i++) db.setParamData(B.MAIN_INS_FIGHT, lineup)
  edit(B.WAR_TEMPLE, heroes)
  // Hero 7 isn't on the roster: he is dropped from the new team, yet still counts as placed in the
  // kept one.
  expect([pids(), told.length, db.isInTeam(7), db.isInMainInsArraying(find(1))]).toEqual(['102000000', 1, true, true])
  expect(db.makeMainInsEditParam(5)).toEqual(['1_1_[1,7,2,0,5,0,0,0,0]'])
})

test('whoever has left the player no longer fills a team, and is not sent', () => {
  const lineup = [1, 2].map((key) => ({ key, camp: 1, list: [2 * key, 2 * key - 1, 0, 0, 0, 0, 0, 0, 0] }))
  db.setParamData(B.RELIC, lineup)
  edit(B.RELIC, [hero(1), hero(2), hero(3)], 2)
  heroes = heroes.slice(1)
  // Team 1 loses hero 1, who left after it was laid out; team 2, not looked at yet, loses 4, whom
  // the player never had here.
  expect(db.getEditParam(B.RELIC).map(({ s }) => s)).toEqual(['1_1_[2,0,0,0,0,0,0,0,0]', '2_1_[0,3,0,0,0,0,0,0,0]'])
  expect([db.getFighterCard(1), db.getParamData(B.RELIC)?.fighterNum, db.getBtnFightState(B.RELIC).state]).toEqual([undefined, 1, true])
  heroes = heroes.slice(0, 1)
  expect(db.getBtnFightState(B.RELIC).label).toBe('下一步')

  edit(
    B.FOREST,
    [1, 2, 3, 4, 5, 6].map((pid) => hero(pid)),
  )
  db.allDown()
  for (const one of heroes.slice(0, 5)) db.oneUp(one)
  heroes = heroes.slice(1)
  db.oneUp(find(6))
  // The pid of hero 1 is still in cell 1, but it resolves to nobody, so the team counts four and
  // the cell is free.
  expect(pids(), 'another one takes his place').toBe('623040050')
})

test('lent heroes and the robber fight, but are not told to the server as the player’s own', () => {
  edit(B.MYSTERY, [hero(-1), hero(-5)])
  db.allDown()
  db.battleParam = '12,0'
  // The robber, -1, goes to index 4, which is cell 5 and replaces the 0 in `battleParam`; the lent
  // hero, -5, goes to cell 1.
  for (const [index, one] of heroes.entries()) db.setTempEditParam(B.MYSTERY, 1, [4, 0][index]!, one, 1)
  const [team] = db.getEditParam(B.MYSTERY)
  expect([team, db.battleParam, db.robPos]).toEqual([
    { s: '1_1_[0,0,0,0,0,0,0,0,0]', isAllEmpty: false, hasEmpty: true, hasNormal: false },
    '12,5',
    5,
  ])
  // Robber, 7, 8 and 9 go to the open cells 1, 2, 3 and 5 of eight.
  expect(db.insertRob([0, 7, 0, 8, 0, 0, 0, 0, 9], 1)).toEqual([-1, 7, 8, 0, 9, 0, 0, 0])
})

test.each([
  ['four of a camp reach its second step', [1, 1, 1, 1, 2], 1, 3],
  ['one of each camp', [1, 2, 3, 4, 5], 7, 5],
  ['while it holds, the gods’ own bonus rests', [1, 2, 3, 4, 5], 5, 0],
  ['two of a camp break it', [1, 1, 2, 3, 5], 7, 0],
])('camps: %s', (_, camps, row, step) => {
  heroes = camps.map((camp, i) => hero(i + 1, { camp }))
  // With `tids` empty, the camps can be found just through the pids; the 0 stands for a free
  // place.
  const team = { tids: [], pids: [1, 2, 3, 4, 5, 0] }
  expect(stepOf({ ...campAttr[row]!, id: row }, team)).toBe(step)
  expect(isActiveCampAttr(2, [1], { tids: [1, 2], pids: [] })).toBe(false)
})

test('an empty team is not sent; while an answer is awaited, no second fight begins, and a refusal allows another', () => {
  let sent = 0
  // Asking again from inside the answer hits the moment when the first request is still pending;
  // were it let through, `sent` would exceed 2.
  server.answer = () => {
    sent++
    ModuleMgr.arrayingModule.edit(B.FOREST) // an impatient tap
    return undefined
  }
  edit(B.FOREST, [hero(1)])
  db.allDown()
  ModuleMgr.arrayingModule.edit(B.FOREST)
  expect([sent, said]).toEqual([0, ['请先上阵武将']])
  db.oneUp(find(1))
  DB.ins.battleDB.isJump = true
  for (let i = 0; i < 2; i++) ModuleMgr.arrayingModule.edit(B.FOREST)
  expect([sent, DB.ins.battleDB.isJump]).toEqual([2, false])
})

test('what a fight asks of the team is met by those who stand in it', () => {
  edit(B.MYTH_STORY, [hero(1, { camp: 2 }), hero(2, { kind: FIERCE }), hero(3, { kind: FIERCE })])
  const answer = (of: Ask['of'], text = '') => db.answerTo({ text, of })
  const isMet = (camp: number, count: number) => answer([{ camp, count }]).isMet
  db.allDown()
  expect(isMet(2, 1)).toBe(false)
  db.oneUp(find(1))
  db.oneUp(find(2))
  expect([isMet(2, 1), isMet(2, 2)]).toEqual([true, false])
  // `{0}` becomes the number present for the first demand: one fierce hero stands, two are wanted.
  expect(answer([{ kind: FIERCE, count: 2 }], '{0}/2')).toEqual({ text: '1/2', isMet: false })
  expect([answer([]).isMet, answer(undefined).isMet], 'only its end shows it; nothing to be met').toEqual([undefined, undefined])
})
