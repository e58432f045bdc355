/*
 * Drives the module, its store and its windows through a fake server: push delivers a message,
 * asked records the requests and answer supplies the replies. All tests share one store and one
 * module, so beforeEach returns them to the forming phase without a team. A test that replaces
 * server.answer has to put it back itself, because nothing else does.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import '#battle/battle.module'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc, type View } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { factors } from '#realm/tables/factors'
import { threeTogetherReward } from '#realm/tables/pvp/threeTogetherReward'
import { said, shown } from '#said'
import { set } from '#set'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import { readScores, STATUS, scoreText } from './rules'
import './three-player-battle.module'
import type { ThreeBattleZuDuiView } from './team.views'
import { PHASE } from './three-player-battle.store'
import type { ThreeBattleActView, ThreeBattleMainView } from './three-player-battle.views'

const OWN = 1_000_001
const SECOND = 900_000_002
const THIRD = 900_000_003
setTabDatas({ functionOpen: { [PC.THREE_BATTLE]: { name: '三英', playerLv: 1 } }, factors, threeTogetherReward })
Object.assign(DB.ins, {
  playerInfo: set(new HeroInfo(), { playerId: OWN, level: 30, fightValue: 100 }),
  friendDB: { getOnlineTxt: () => '' },
})
DB.ins.functionIds.push(PC.THREE_BATTLE)
const db = DB.ins.threeBattleDB
const module = ModuleMgr.threeBattleModule
/**
 * The name ends in the last digit of the id, so 900_000_002 is n2 and the player himself n1.
 */
const member = (id: number) => ({ id, name: `n${id % 10}`, head: '201', fashionInfo: '1-1', playerInfos: [], artifacts: [] })
/**
 * Counts by part of the name, so the text must be specific enough not to match other requests.
 */
const asked = (what: string) => server.asked.filter((one) => one.includes(what)).length
/**
 * The end time stays 9000 unless overridden, so that repeated infos belong to one and the same
 * phase for the module.
 */
const inform = (status: number, more = {}) => server.push('THREE_TOGETHER_GET_INFO', { status, endTime: 9000, attackTimes: 5, ...more })
/**
 * Kept beyond the push, since the module asks for the list again after many actions and must then
 * get the same team back.
 */
let armies = {}
/**
 * The first id is the captain, because a team carries his id. Without ids there are no members,
 * which the store takes for no team.
 */
const team = (...ids: number[]) => {
  armies = {
    armys: [{ id: THIRD, name: '他队', levelLimit: 40, infos: [] }],
    inviteArmys: [{ id: THIRD, infos: [] }],
    myArmy: { id: ids[0] ?? 0, name: '义军', playerinfos: ids.map(member) },
    application: [],
  }
  server.push('THREE_TOGETHER_GET_ARMY_LIST', armies)
}
// Saving seats echoes the text that was sent, a request for the army list repeats the last one,
// and everything else gets an empty reply.
server.answer = (sender, [text]) => (sender.endsWith('SetPos') ? { pos: text } : sender.endsWith('ArmyList') ? armies : {})
beforeEach(() => {
  module.takeServer()
  inform(STATUS.team)
  team()
  // Cleared last, because emptying the team of the previous test may itself tell the player
  // something.
  said.length = 0
})

test('the server’s phase shows, an unknown one changes nothing; invitations concern whoever has no team', () => {
  // A status without an entry in the store's table leaves the phase that beforeEach has set.
  inform(2)
  expect([db.isPhase(PHASE.team), db.yaoQingRed, spots.red('city/arena/5'), db.myIsCap]).toEqual([true, true, true, false])
  team(OWN)
  expect([db.yaoQingRed, db.myIsCap, db.teamYaoQingMeList]).toEqual([false, true, []])
})

test('an open screen follows the phases by itself, and asks for what each brings', async () => {
  inform(STATUS.rest)
  // Requests made by the setup are dropped, so the counts below begin with the opening of the
  // window.
  server.asked.length = 0
  mvc.open('ThreeBattleMainView')
  const { ui } = await shown<ThreeBattleMainView>('ThreeBattleMainView')
  expect([asked('GetInfo'), asked('RankList'), ui.btnBox2.visible]).toEqual([1, 0, false])
  team(OWN, SECOND)
  inform(STATUS.battle, { attackTimes: 4, refAllAttackNumTime: 100 })
  pass(200)
  // The next challenge is due at 7300: the time 100 from the info plus 7200 seconds of recovery.
  expect([asked('RankList'), ui.battleBtnBox.visible, ui.recoverBox.visible, db.nextChallenge]).toEqual([1, true, true, 7300])
  mvc.open('ThreeBattleActView')
  const offers = await shown<ThreeBattleActView>('ThreeBattleActView')
  // The same phase once more must not close the offers; only the rest that follows may.
  inform(STATUS.battle)
  expect(offers.isOpen).toBe(true)
  inform(STATUS.rest)
  expect(offers.isOpen).toBe(false)
  mvc.closeView('ThreeBattleMainView')
})

test('members hear who comes and goes, but not when a new round begins', () => {
  team(OWN, SECOND)
  team(OWN, THIRD)
  expect(said).toEqual(['n2离开了队伍', 'n3加入了队伍'])
  // The new end time differs from the 9000 of the last list, so the team that vanishes next goes
  // without a message.
  inform(STATUS.team, { endTime: 99_000 })
  team()
  expect(said.length).toBe(2)
})

test('whoever has found a team isn’t left forming one, nor asked about leaving it once he is out, nor in the hall when the fights begin', async () => {
  mvc.open('ThreeBattleTeamHallView')
  const hall = await shown<View>('ThreeBattleTeamHallView')
  mvc.open('ThreeBattleTeamSetView')
  const form = await shown<View>('ThreeBattleTeamSetView')
  // The player turns from no team to a member of another's, which closes the form for founding
  // one.
  team(SECOND, OWN)
  expect(form.isOpen).toBe(false)
  mvc.open('alertView')
  const question = await shown<View>('alertView')
  // Losing the team takes away the question but not the hall, since teams still form and he may
  // look for another.
  team()
  expect([question.isOpen, hall.isOpen]).toEqual([false, true])
  inform(STATUS.battle)
  expect(hall.isOpen).toBe(false)
})

test('a team that asks for more than the player has, or that he has asked, gets no application', () => {
  const [other] = db.teamHallList!
  // The player has level 30 and the team asks for 40. The next two calls stop at earlier checks,
  // so none of the three sends a request.
  module.teamShenQing(other!)
  module.teamShenQing({ ...other!, isShenQing: true })
  team(OWN)
  module.teamShenQing(other!)
  expect([...said, asked('ThreeTogetherApply')]).toEqual(['您不符合该队伍的审核条件', '已申请该队伍', '您当前已有队伍', 0])
})

test('seats are swapped by the captain, saved once they have changed, and followed by the others', async () => {
  team(OWN, SECOND)
  mvc.open('ThreeBattleZuDuiView')
  const { ui } = await shown<ThreeBattleZuDuiView>('ThreeBattleZuDuiView')
  expect([ui.btn3.visible, ui.btn4.visible, ui.item3.visible]).toEqual([true, false, false])
  const tap = (button: typeof ui.btn2) => {
    button.tap()
    pass(600)
  }
  // Two swaps restore the order, so the first save reports no change. A single swap then makes the
  // second save go through.
  for (const button of [ui.btn3, ui.btn3, ui.btn2, ui.btn3, ui.btn2]) tap(button)
  expect([said, db.myTeamInfo.myTeamInfo.map(({ id }) => id)]).toEqual([
    ['当前阵容未改变', '保存成功'],
    [SECOND, OWN],
  ])
  // Now another player leads, so this one only looks on and has to follow an order saved
  // elsewhere.
  team(SECOND, THIRD, OWN)
  mvc.open('ThreeBattleZuDuiView')
  const looker = await shown<ThreeBattleZuDuiView>('ThreeBattleZuDuiView')
  team(SECOND, OWN, THIRD)
  pass(200)
  expect([looker.ui.item2.nameLb.text, looker.ui.btn3.visible], 'what the captain has saved').toEqual(['n1', false])
})

test('whoever was answered or invited shows so at once, and the others stay where they are', () => {
  team(OWN)
  const two = [SECOND, THIRD].map(member)
  server.push('THREE_TOGETHER_GET_PLAYER_LIST', { armyInviteData: two, beApplicationData: two, application: [], invite: [] })
  // The list of players must not be requested again, as that would bring others; the 0 below
  // checks it.
  server.asked.length = 0
  module.shenQingPlayer(SECOND, false)
  module.invite(THIRD)
  expect([db.shenQingList.map(({ id }) => id), db.yaoQingList.map(({ extue }) => extue), asked('PlayerList')]).toEqual([
    [THIRD],
    [false, true],
    0,
  ])
  module.oneKeyremove()
  expect(db.shenQingRed).toBe(false)
})

test('opponents of an earlier list are gone as soon as others are asked for', () => {
  armies = { armys: [{ id: THIRD, infos: [] }] }
  const { answer } = server
  server.answer = () => armies
  module.getActList()
  expect(db.actList.map(({ id }) => id)).toEqual([THIRD])
  // Without a reply the callback has nothing to store, so the empty list shows that getActList
  // clears it before asking.
  server.answer = () => undefined
  module.getActList()
  expect(db.actList).toEqual([])
  server.answer = answer
})

test('whom the team can fight stays there until one of them is fought, and meanwhile no second one costs a challenge', async () => {
  inform(STATUS.battle)
  mvc.open('ThreeBattleActView')
  const offers = await shown<ThreeBattleActView>('ThreeBattleActView')
  const { answer } = server
  let record: object | undefined
  server.answer = (sender, args) => {
    if (!sender.endsWith('StartBattle')) return answer(sender, args)
    // A second fight is started while the first still waits for its answer; the count of one shows
    // that it sends nothing.
    module.fight(THIRD)
    return record
  }
  server.asked.length = 0
  module.fight(SECOND)
  expect([asked('StartBattle'), offers.isOpen]).toEqual([1, true])
  // Without a record no fight began and the offers stayed. With one the fight begins and closes
  // them.
  record = { type: BattleType.THREE_BATTLE, result: 1 }
  module.fight(SECOND)
  expect([asked('StartBattle'), offers.isOpen]).toEqual([2, false])
  server.answer = answer
})

test('the ranking tells the own team’s place, too, and counts where the server doesn’t', () => {
  team(OWN)
  const { answer } = server
  // No rank is given, so the position counts: the other team is 1, the own one 2, and that place
  // and the score 9 are copied to the own team.
  server.answer = () => ({ armys: [THIRD, OWN].map((id) => ({ id, score: 9, infos: [] })) })
  module.getRankList()
  server.answer = answer
  expect([db.rankInfo?.map(({ rank }) => rank), db.myTeamInfo.rank, db.myTeamInfo.jiFen]).toEqual([[1, 2], 2, 9])
})

test('what a fight has changed is told by its record, whatever teams are called', () => {
  // Names that contain marks such as - and | have to come through the text unchanged.
  const sides = [
    { name: '龙-吟|九霄', before: 100, after: 112 },
    { name: '7-7', before: 98, after: 98 },
  ]
  expect(readScores(scoreText(sides))).toEqual(sides)
})

test('rewards come in their order, each as far as the player is', () => {
  // After 4 challenges the first reward is already claimed (1), the second is reached but
  // unclaimed (0), and the third needs more (-1).
  server.push('THREE_TOGETHER_GET_REWARD_INFO', { challengeTimes: 4, receiveIds: [1] })
  expect(db.rewardInfo.slice(0, 3).map(({ id, stage, curNum }) => [id, stage, curNum])).toEqual([
    [1, 1, 4],
    [2, 0, 4],
    [3, -1, 4],
  ])
  expect(db.rewardRed).toBe(true)
  server.asked.length = 0
  module.getReward(2)
  expect(asked('GetRewardInfo'), 'a server may not tell of it by itself').toBe(1)
})
