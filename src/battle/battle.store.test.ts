import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { resources } from '#engine/resources'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { MsgFun } from '#net/messages'
import { said } from '#said'
import '#shared'
import { DB, setTabDatas } from '#state'
import { BattleType as B } from './battle-type'
import './battle.module'
import { BattleCacheData } from './entry'
import { type BattleAction, type BattleEvent, BuffEvent, type Report } from './events'
import { onScreen, results } from './fights.fixture'
import { fights } from './kinds'
import { BattleNewMgr } from './playback/battle-new-mgr'
import { BattleActionEffectData } from './playback/effect-data'
import { traceLife } from './playback/trace'
import { sideNames } from './screen/names'

const { battleDB } = DB.ins
const driver = BattleNewMgr.getIns()
const ended: unknown[] = []
mvc.on('BATTLE_END', (entry) => void ended.push((entry as BattleCacheData).param))

const HP = 1
const event = (type: number, unitId: number, value: number, extra = 0, ...inner: BattleAction[]): BattleEvent => {
  return { type, unitId, value, extra, actionDataList: inner }
}
const action = (unitId: number, ...events: BattleEvent[]): BattleAction => {
  return { unitId, skillId: 1, buffId: -1, effectResults: [{ effectId: 1, events }] }
}
const report = (rounds: BattleAction[][], whoWin = 2): Report => ({
  fighters: [
    [1, 4],
    [2, 2],
    [101, 2],
    [102, 2],
  ].map(([unitId = 0, position = 0]) => {
    const battleCamp = unitId < 100 ? 2 : 1
    return { unitId, refId: 200 + unitId, skinId: 0, instanceId: 0, level: 1, star: 1, hp: 300, maxHp: 1000, battleCamp, position }
  }),
  artifacts: [],
  beasts: [],
  beauties: [],
  rounds: rounds.map((actions, round) => ({ round, actions })),
  whoWin,
})
const short = () => report([[action(1, event(HP, 101, -10))], [action(101, event(HP, 1, -10))]])
const record = (type: number, param: string, count = 1, result = 1) => {
  return { type, param, result, battleCamp: 2, reports: Array.from({ length: count }, short) }
}
const receive = (...of: Parameters<typeof record>) => server.push('NEW_FIGHT_RECORD', record(...of))
const closeScreen = () => mvc.getView('BattleMainView')?.close()
const keys = (type: number) => battleDB.getBattleCacheDataList(type, true).map(({ key }) => key)

beforeEach(() => {
  closeScreen()
  battleDB.isJump = false
  battleDB.deleteBattleCacheData(B.TOP_BATTLE)
  for (const entry of battleDB.unfinished) driver.drop(entry)
  ended.length = said.length = results.length = server.asked.length = 0
})

test('teams fight one after the other, and the result comes once, after the last', () => {
  receive(B.NINTH_TOWER, '1_1', 2)
  expect([keys(B.NINTH_TOWER), onScreen()?.key]).toEqual([[1, 2], 1])
  driver.end(onScreen()!, true)
  expect([onScreen()?.key, results]).toEqual([2, []])
  pass(3000)
  expect([onScreen(), results, ended, keys(B.NINTH_TOWER)]).toEqual([undefined, ['BattleNewSuccessView'], ['1_1'], []])
})

test('fights go on unseen while somebody wants to see none', () => {
  battleDB.isContinueBattle = true
  receive(B.RELIC, '5')
  expect([onScreen(), results]).toEqual([undefined, []])
  pass(12_000)
  expect(results).toHaveLength(1)
  battleDB.isContinueBattle = false
})

test('who wants only the result gets it at once, and the next fight is shown again, even one that nobody asked for', () => {
  const skip = (...of: Parameters<typeof record>) => {
    DB.ins.isNextChapter = true // on the way from a victory
    server.answer = () => record(...of)
    ModuleMgr.battleModule.showBattle(of[0], 7, 1, '', true)
    expect([server.asked.at(-1), onScreen(), DB.ins.isNextChapter]).toEqual([`fight_StartBattle ${of[0]} 7`, undefined, false])
    receive(B.RELIC, 'shown')
    expect(onScreen()?.param).toBe('shown')
    closeScreen()
  }
  skip(B.RELIC, 'skipped', 2, 0)
  expect(results).toEqual(['BattleNewFailView'])
  skip(B.LAND_WAR_ATK, 'nobody stood there', 0)
  server.answer = () => {
    receive(B.NEWTEAM_COPY, 'a comrade was faster')
    return record(B.RELIC, 'own')
  }
  ModuleMgr.battleModule.showBattle(B.RELIC, 7, 1, '', true)
  expect(onScreen()?.param).toBe('a comrade was faster')
})

test('a fight that comes during another kind goes on unseen; a newer one of its kind ends it without a screen', () => {
  receive(B.ARENA_FIGHT, 'first')
  receive(B.RELIC, 'unseen')
  receive(B.RELIC, 'newer')
  expect([onScreen()?.param, ended, results]).toEqual(['first', ['unseen'], []])
  pass(9000)
  expect([ended.sort(), results.length]).toEqual([['first', 'newer', 'unseen'], 2])
})

fights.add(B.TOP_BATTLE, { unseen: 'ends', isKept: true, isChosen: true })
test.each([
  ['the result of a comrade’s fight', B.RELIC],
  ['that of a fight which nobody could have left', B.TOP_BATTLE],
])('%s waits until no other fight is on the screen', (_, kind) => {
  const long = report([Array.from({ length: 90 }, () => action(1, event(HP, 101, -1)))])
  server.push('NEW_FIGHT_RECORD', { type: B.ARENA_FIGHT, param: 'own', reports: [long] })
  receive(kind, 'comrade')
  pass(3000)
  expect([onScreen()?.param, results]).toEqual(['own', []])
  driver.end(onScreen()!)
  pass(2000)
  expect([ended, results.length]).toEqual([['own', 'comrade'], 2])
})

test('a fight whose ground is slow to come begins at its beginning, though another one goes on unseen', async () => {
  receive(B.RELIC, 'left')
  driver.exit(onScreen()!)
  let come = () => {}
  const ground = new Promise<void>((arrive) => {
    come = arrive
  })
  const picture = vi.spyOn(resources, 'picture').mockReturnValueOnce(ground as never)
  receive(B.ARENA_FIGHT, 'seen')
  pass(2500)
  come()
  await vi.waitFor(() => expect(onScreen()).toMatchObject({ param: 'seen', curRound: 0, curIndex: 1 }))
  picture.mockRestore()
})

test('of two fights whose grounds come together the first goes on unseen', async () => {
  pass(1000) // no other fight goes on any more
  const picture = vi.spyOn(resources, 'picture')
  for (const kind of [B.ARENA_FIGHT, B.RELIC]) {
    picture.mockReturnValueOnce(Promise.resolve() as never)
    receive(kind, `${kind}`)
  }
  await vi.waitFor(() => expect(onScreen()?.type).toBe(B.RELIC))
  pass(20_000)
  expect(ended.sort()).toEqual([`${B.ARENA_FIGHT}`, `${B.RELIC}`])
  picture.mockRestore()
})

test('a fight that is left is over within ten seconds, at once if it can’t go on unseen', () => {
  receive(B.TOP_BATTLE, 'ladder', 3)
  driver.exit(onScreen()!)
  expect([results, keys(B.TOP_BATTLE)]).toEqual([['BattleNewSuccessView'], [1, 2, 3]])
  const long = report([Array.from({ length: 90 }, () => action(1, event(HP, 101, -1)))])
  for (const [type, teams] of [
    [B.NORMAL_FIGHT, 1],
    [B.ARENA_FIGHT, 1],
    [B.NINTH_TOWER, 3],
  ] as const) {
    server.push('NEW_FIGHT_RECORD', { type, param: `left ${type}`, reports: Array.from({ length: teams }, () => long) })
    driver.exit(onScreen()!)
    pass(5000)
    expect(ended).not.toContain(`left ${type}`)
    pass(5000)
    expect(ended).toContain(`left ${type}`)
  }
})

test('a fight over which another one’s result has led away goes on unseen', () => {
  const late = new BattleCacheData(1, short(), B.MAIN_INS_FIGHT, { param: 'late' })
  const leave = [() => driver.exit(late), closeScreen, () => ModuleMgr.battleModule.startBattle(B.RELIC, 'next', true)]
  server.answer = () => record(B.RELIC, 'next')
  for (const [i, go] of leave.entries()) {
    receive(B.ARENA_FIGHT, `left ${i}`)
    go()
    expect(onScreen()?.param).toBe(i === 2 ? 'next' : undefined)
    pass(10_000)
    expect(ended).toContain(`left ${i}`)
  }
})

test('whoever leaves as a team has ended gets the result of all', () => {
  receive(B.NINTH_TOWER, 'late', 2)
  const [first, second] = battleDB.getBattleCacheDataList(B.NINTH_TOWER)
  first!.isFinish = true
  driver.endAll(first!)
  expect([second!.isFinish, results, ended]).toEqual([true, ['BattleNewSuccessView'], ['late']])
})

test('a late result closes neither a replay nor the next fight; the deeds of all teams count', () => {
  receive(B.ARENA_FIGHT, 'left', 2)
  const [left] = battleDB.getBattleCacheDataList(B.ARENA_FIGHT)
  server.answer = () => ({ type: B.ARENA_FIGHT, reportId: 1, reports: [short()] })
  driver.exit(onScreen()!)
  ModuleMgr.battleNewModule.requestReplayBattle(2, 1)
  driver.endAll(left!)
  expect([ended, onScreen()?.isRePlay]).toEqual([['left'], true])
  expect([battleDB.getDeeds(left!).length, battleDB.totalDamage]).toEqual([8, 20])
  expect([battleDB.getDeeds(onScreen()!).length, battleDB.totalDamage]).toEqual([4, 10])
})

test('a hero who fights on against the next team is told of once, with all that he did', () => {
  const reports = [short(), short()]
  for (const { fighters } of reports) for (const one of fighters) one.instanceId = one.battleCamp === 2 ? one.unitId : 0
  const [entry] = battleDB.createBattleCacheData(B.THREE_BATTLE, { reports })
  const deeds = battleDB.getDeeds(entry!)
  expect(deeds.map(({ unitId }) => unitId)).toEqual([2, 101, 102, 1, 101, 102])
  expect(deeds.find(({ unitId }) => unitId === 1)).toMatchObject({ damage1: 20, damage2: 20 })
  battleDB.deleteBattleCacheData(B.THREE_BATTLE)
})

test('a refused fight leaves nothing waiting for its end', () => {
  receive(B.NORMAL_FIGHT, 'won')
  DB.ins.isNextChapter = true
  closeScreen()
  expect(DB.ins.isBattle).toBe(true) // the next one is on its way
  server.answer = () => undefined
  ModuleMgr.battleModule.showBattle(B.NORMAL_FIGHT, 8)
  expect([DB.ins.isBattle, DB.ins.isInBattleScene, DB.ins.isNextChapter]).toEqual([false, false, false])
})

test('while a fight is on its way no other is asked for, seen or skipped; one that never comes isn’t waited for any longer', () => {
  const { battleNewModule } = ModuleMgr
  const ask = vi.spyOn(MsgFun, 'fight_StartBattle').mockReturnValue(undefined)
  for (const isJump of [false, true]) {
    ask.mockClear()
    for (const stage of [8, 9]) battleNewModule.requestBattle(B.NORMAL_FIGHT, stage, isJump)
    const before = battleNewModule.awaited
    pass(13_000)
    expect([ask.mock.calls.length, before, battleNewModule.awaited]).toEqual([1, isJump ? 0 : B.NORMAL_FIGHT, 0])
  }
  DB.ins.battleDB.isJump = false
  ask.mockRestore()
})

test('the ground of a fight stays until the next one comes, or is refused', () => {
  const goOn = (reply?: object) => {
    let meanwhile: unknown
    server.answer = () => {
      driver.end(onScreen()!)
      meanwhile = onScreen()?.param
      return reply
    }
    ModuleMgr.battleModule.startBattle(B.NORMAL_FIGHT, 'next')
    return [meanwhile, onScreen()?.param]
  }
  receive(B.NORMAL_FIGHT, 'first')
  expect(goOn({ type: B.NORMAL_FIGHT, param: 'next', reports: [short()] })).toEqual(['first', 'next'])
  expect(goOn()).toEqual(['next', undefined])
  expect([ended, DB.ins.isInBattleScene]).toEqual([['first', 'next'], false])
})

test('a chase goes on from wave to wave, and ends where none comes', () => {
  server.answer = () => ({})
  receive(B.CHASE_DEER, 'wave 1', 1, 2)
  pass(6000)
  const [wave] = battleDB.getBattleCacheDataList(B.CHASE_DEER, true)
  expect([onScreen(), ended]).toEqual([wave, []])
  vi.spyOn(MsgFun, 'fight_StartBattle').mockReturnValueOnce(undefined)
  ModuleMgr.battleNewModule.requestBattle(B.FRIEND_FIGHT, 7) // meanwhile he challenges a friend
  ModuleMgr.battleNewModule.continueBattle(wave!, '', 3)
  expect(server.asked.at(-1)).toBe('fight_StartBattle 59 3')
  receive(B.CHASE_DEER, 'wave 2', 1, 0)
  pass(6000)
  expect([ended, results]).toEqual([['wave 2'], ['BattleNewFailView']])
  receive(B.CHASE_DEER, 'wave 3', 1, 2)
  pass(6000)
  server.answer = () => undefined
  ModuleMgr.battleNewModule.continueBattle(onScreen()!, '', 4)
  expect(ended).toEqual(['wave 2', 'wave 3'])
})

test('a chase goes on when the line is back', () => {
  receive(B.CHASE_DEER, 'wave 1', 1, 2)
  const ask = vi.spyOn(MsgFun, 'fight_StartBattle').mockReturnValueOnce(undefined)
  const goOn = (entry: BattleCacheData) => ModuleMgr.battleNewModule.continueBattle(entry, '', 2)
  mvc.on('BATTLE_NEW_SUCC', goOn)
  ModuleMgr.battleNewModule.takeServer()
  mvc.off('BATTLE_NEW_SUCC', goOn)
  expect([ask.mock.lastCall?.[1], ended]).toEqual(['2', []])
})

test('the enemy keeps his name and the player his former best, also if the server tells meanwhile what has come of the fight', () => {
  let [holder, best] = ['吕布', 5]
  fights.add(B.MINE_FIGHT, { enemy: () => holder, best: () => best })
  receive(B.MINE_FIGHT, '10101')
  ;[holder, best] = ['主公自己', 9]
  expect([sideNames(onScreen()!)[1], onScreen()!.best]).toEqual(['吕布', 5])
})

test('a replay shows the fight that was asked for, as often as it is; the last ten stay', () => {
  server.answer = (_, [, reportId]) => ({ type: B.TOP_BATTLE, reportId, reports: [short(), short()] })
  const ask = (id: number) => ModuleMgr.battleNewModule.requestReplayBattle(2, id, 2, '吕布', '401')
  for (const id of [1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]) ask(id)
  expect(onScreen()).toMatchObject({ key: 2, extralParam: 11, targetName: '吕布', isFinish: false })
  const kept = [1, 2, 11].map((id) => !!battleDB.getBattleCacheData(B.TOP_BATTLE, id, 2, true))
  expect([kept, battleDB.getBattleCacheData(B.TOP_BATTLE, 2)]).toEqual([[false, true, true], undefined])
  closeScreen()
  server.answer = () => undefined
  ask(12)
  expect([DB.ins.isBattle, DB.ins.isInBattleScene]).toEqual([false, false])
})

test('whoever sees a fight of two teams again sees both, then how it has ended; of a match the one that he has chosen', () => {
  const seen = (type: number, index: number) => {
    server.answer = () => ({ type, reportId: 1, reports: [short(), short()] })
    ModuleMgr.battleNewModule.requestReplayBattle(4, 1, index)
    const all: BattleCacheData[] = []
    for (let entry = onScreen(); entry; entry = onScreen()) {
      all.push(entry)
      driver.end(entry, true)
    }
    return [all.map(({ key }) => key), results.splice(0).length, battleDB.getDeeds(all[0]!).length]
  }
  expect(seen(B.MINE_FIGHT, 1)).toEqual([[1, 2], 1, 8])
  expect(seen(B.TOP_BATTLE, 2)).toEqual([[2], 1, 4])
})

test('a fight from which a replay takes the screen goes on unseen, and its result is told after that', () => {
  receive(B.ARENA_FIGHT, 'own')
  server.answer = () => ({ type: B.ARENA_FIGHT, reportId: 1, reports: [short()] })
  ModuleMgr.battleNewModule.requestReplayBattle(8, 1)
  pass(1000)
  expect([onScreen()?.isRePlay, results]).toEqual([true, []])
  driver.exit(onScreen()!, false)
  pass(10_000)
  expect([ended, results.length]).toEqual([['own'], 1])
})

test('life, buffs and ranking are those of the moment at which a fight is opened again', () => {
  const back = action(101, event(HP, 1, -20, -102))
  const entry = new BattleCacheData(
    1,
    report([
      [action(1, event(HP, 101, -1200), event(BuffEvent.ADDBUFF, 101, 5)), action(1, event(HP, 101, 50))],
      [action(1, event(HP, 102, -300, -2, back)), action(2, event(HP, 102, -7)), action(2, event(HP, 102, -9))],
    ]),
    B.ARENA_FIGHT,
    {},
  )
  const at = (curRound: number, curIndex: number) => {
    Object.assign(entry, { curRound, curIndex })
    battleDB.resetBattleEntityStatic(entry)
    const rows = battleDB.getDamageMap(entry.type, 1)!.map(({ value }) => value)
    return [[1, 101, 102].map((unit) => battleDB.getEntityHp(entry, unit)[0]), rows]
  }
  expect(at(0, 1)).toEqual([
    [1000, 1000, 1000],
    [0, 0, 0, 0],
  ])
  // The counter-attack counts, for the one whom it names; a fallen one who is healed begins at 0.
  expect(at(1, 3)).toEqual([
    [980, 50, 700],
    [1200, 300, 0, 20],
  ])
  expect([1, 2, 102].map((unit) => battleDB.getBattleRank(0, unit, entry.type, 1))).toEqual([1, 2, 3])
  expect(battleDB.getRoundByBuffId(5, 101, entry)).toBe(0)

  const list = [...battleDB.getDamageStatistics(entry).values()]
  const best = battleDB.getEntityStatisticsMax(list, 1, true)!
  expect([battleDB.totalDamage, battleDB.getTotalDamage(list), best[1].unitId, best[1].damage1, best[1].reHp]).toEqual([
    1516, 1516, 1, 1500, 50,
  ])
  fights.add(B.FOREST, { wounds: true })
  expect(new BattleCacheData(1, short(), B.FOREST, {}).startHp(short().fighters[0]!)).toBe(300)
})

test('the foremost target is the later of two who stand alike, and never who acts', () => {
  receive(B.RELIC, '5')
  const events = [1, 101, 102].map((unitId) => event(HP, unitId, -10))
  const data = new BattleActionEffectData({ effectId: 1, events }, 1, -1)
  const front = [2, 102, 0].map((unitId) => {
    driver.curFromUnitId = unitId
    return [battleDB.getTargetIdByMinPos(data), battleDB.getColumTargetPos(data)]
  })
  expect(front).toEqual([
    [102, [101, 102]],
    [101, [101, 102]],
    [1, [1, 1]],
  ])
  expect(battleDB.getTargetRowIdxList(data)).toEqual([1, 0])
})

test('films are loaded ahead from the side on which they will be seen', () => {
  setTabDatas({ npcNew: { 201: { model: 'soldier' }, 301: { model: 'soldier' } } })
  const entry = new BattleCacheData(1, short(), B.ARENA_FIGHT, {})
  const standing = [1, 101].map((unitId) => battleDB.getEntityResName(unitId, entry)[0])
  expect(standing.map((url) => url?.split('_').at(-1))).toEqual(['ne', 'es'])
})

test('the enemy’s places come from the battle table', () => {
  setTabDatas({ battle: { 7: { para: 1, wave: { 1: { monShow: ['[2,206001]', '[9,201001]'] } } } } })
  expect([battleDB.getMonsterTabById(7), battleDB.getMonsterTabById(8).length]).toEqual([[0, 206_001, 0, 0, 0, 0, 0, 0, 201_001], 9])
})

test('developers read what a whole report does to one unit, also where one blow sets off another', () => {
  const blow = event(HP, 1, -5, 0, action(1, event(HP, 101, -30)))
  const rounds = [[action(1, event(HP, 101, -100)), action(101, blow)], [action(102, event(HP, 101, 40), event(2, 101, 50))]]
  expect(traceLife(new BattleCacheData(1, report(rounds), B.RELIC, {}), 101)).toEqual([
    'unitId为101的hp：910,maxHp:1050,damage:130,reHp:40',
    'unitId为101在0回合受到伤害：100',
    'unitId为101在0回合受到伤害：30',
    'unitId为101在1回合受到回血：40',
    'unitId为101在1回合受到血量上限变化（新增）：50',
  ])
})
