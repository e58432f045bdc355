/*
 * Plays the features behind the camp's buildings against a fake server. Importing the modules puts
 * their stores into `DB.ins`; tables, player and legion are then set up once for the whole run.
 * Each test pushes a message or sets `server.answer`, acts through a view, a module or a store,
 * and compares red dots, tips in `said` and requests in `server.asked`. Stores keep their contents
 * from one test to the next, so a test has to push the state it relies on.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#features/legion/activity/activity.module'
import '#features/legion/bandits/bandits.module'
import type { LegionJiaoFeiBuff, LegionJiaoFeiBuy } from '#features/legion/bandits/bandits.views'
import { FACTOR, MAY_BUY } from '#features/legion/bandits/rules'
import '#features/legion/donation/donation.module'
import type { LegionMaterialView } from '#features/legion/donation/donation.views'
import { COSTS, GAINS } from '#features/legion/donation/rules'
import '#features/legion/membership/membership.module'
import '#features/legion/pavilion/pavilion.module'
import { BLESSING, WHOLE } from '#features/legion/pavilion/rules'
import '#features/legion/red-packets/red-packets.module'
import '#features/legion/technology/technology.module'
import './home.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { DB, HeroInfo, setTabDatas } from '#state'

const FUNCTIONS = [509, 510, 511, 512, 518, 565, 580]
const OWN = 1_000_001
const OTHER = 1_000_002
const LAMP = 71
const CLOTH = 72
const item = (name: string) => ({ name, icon: '', itemQuality: 10 })
// Prices and limits here are the source of the numbers expected below: bought challenges cost 20,
// 40 and 60, two fights are free, five is `mostFights`, and a wish is whole at 100.
setTabDatas({
  factors: {
    [COSTS]: { value: `1:[[1,1,1000]];2:[[1,${CLOTH},5]];3:[[1,2,9]]` },
    [GAINS]: { value: '1:[[1,19,10],[20],[30]]' },
    [FACTOR.mostBuffs]: { value: '2' },
    [FACTOR.buffPrice]: { value: '50' },
    [FACTOR.mostFights]: { value: '5' },
    [FACTOR.freeFights]: { value: '2' },
    [FACTOR.buff]: { value: '550' },
    [FACTOR.prices]: { value: '[20,40,60]' },
    [BLESSING]: { value: `[2,${LAMP},1]` },
    [WHOLE]: { value: '100' },
  },
  itemNew: { [LAMP]: item('灯'), [CLOTH]: item('锦') },
  majordomo: { 1: { systemId: 511, sid: { 1: { num: 1 }, 2: { num: 2 } } } },
  legionConsecrate: { 1: { id: 1, num: 20, award: [{ id: CLOTH, num: 1 }] } },
  legionTec: {
    2: {
      subId: Object.fromEntries(
        [1, 2].map((id) => [id, { id, level: id, reset: [], consume: [{ id: CLOTH, num: id }], attr: [{}, {}, {}] }]),
      ),
    },
  },
  vipAccess: { 0: { accessTimesDes: [{ type: MAY_BUY, value: 4 }] } },
})
// The 1000 in `ccy` covers all the purchases of the steward's test, which come to 120.
Object.assign(DB.ins, { playerInfo: Object.assign(new HeroInfo(), { playerId: OWN, level: 30 }), ccy: 1000, arrayingDB: { battleType: 0 } })
DB.ins.functionIds.push(...FUNCTIONS)
DB.ins.armyDB.armyData = { position: 3, data: { id: 5, level: 1, size: 3, groupName: '甲' } } as never
const { legionMainDB, legionJfDB, legionTechDB, juxianDB, legionActiveDB } = DB.ins
beforeEach(() => {
  // Both arrays are imported and shared, so they are emptied in place. `server.answer` isn't reset
  // and goes on answering until a test sets another.
  said.length = server.asked.length = 0
})

test('what was donated today is told bit by bit; who lacks something is told, and asks all the same', async () => {
  // Before the first push `position` is undefined, and `checkMaterialRed` compares it with 0
  // exactly. Unknown therefore doesn't count as nothing donated.
  expect(spots.red('legion/512'), 'nobody knows yet').toBe(false)
  const told = (position: number, donationPoint = 0) =>
    server.push('GROUP_GET_DONATION_INFO', { position, donationPoint, receivedrewards: [] })
  told(0)
  expect(spots.red('legion/512')).toBe(true)
  hold({ 1: 0, 2: 100 })
  mvc.open('LegionMaterialView')
  const { ui } = await shown<LegionMaterialView>('LegionMaterialView')
  // `position` holds a bit for each kind: 5 is binary 101, so the first and the third are given
  // and only the middle button stays.
  told(5, 20)
  pass(200)
  expect([ui.list.cells.map(({ btnGo }) => btnGo.visible), spots.red('legion/512')]).toEqual([[false, true, false], false])
  server.asked.length = 0
  server.answer = (_, [id]) => ({ rewardId: id, donationPoint: 40, position: 7 })
  ui.list.cells[1]!.btnGo.tap()
  // The player holds no cloth for the second kind, which costs five. The tip comes up, the request
  // goes out all the same, and the store takes over the 7 (binary 111) from the reply.
  expect([said, server.asked, legionMainDB.legionMaterialVo?.position]).toEqual([['锦不足'], ['group_GroupDonate 2'], 7])
  // The same box is asked for twice, yet its id may stand in `receivedrewards` only once.
  for (const _ of [1, 2]) ModuleMgr.legionMaterialModule.requestLegionMaterialBox(1)
  expect(legionMainDB.legionMaterialVo?.receivedrewards).toEqual([1])
})

test('technologies go round by round, as far as the level of the legion allows', () => {
  const [GUARD, first] = [2, { charater: 2, attrList: [] as { key: number; value: number }[] }]
  // `times` tells how often each of the three lights has been lit. The result is the next light,
  // its round, whether the legion's level allows it, and which lights are on.
  const light = (...times: number[]) => {
    legionTechDB.translateServerData([{ ...first, attrList: times.map((value, i) => ({ key: i + 1, value })) }])
    const next = legionTechDB.next(GUARD)
    return [next?.id, next?.row.id, next?.isOpen, [1, 2, 3].map((id) => legionTechDB.onLight(id, GUARD))]
  }
  // Nine cloths pay for either round, which take one and two. When the red dot goes out below, it
  // is because of the level alone.
  hold({ [CLOTH]: 9 })
  legionTechDB.translateServerData([])
  expect(legionTechDB.checkAllRedPoint(), 'a server may list only what is lit').toBe(true)
  expect(light(0, 0, 0)).toEqual([1, 1, true, [false, false, false]])
  expect([light(1, 0, 0), legionTechDB.checkAllRedPoint()]).toEqual([[2, 1, true, [true, false, false]], true])
  // With 1, 1, 1 the first round is complete, so light 1 of round 2 comes next. That round has
  // level 2 and the legion is at level 1, hence not open and no red dot.
  expect([light(1, 1, 1), legionTechDB.checkAllRedPoint()], 'the second round takes a higher level').toEqual([
    [1, 2, false, [true, true, true]],
    false,
  ])
  expect(light(2, 1, 1)[0]).toBe(2)
  expect(light(2, 2, 2)[0], 'all are lit').toBeUndefined()
})

test('challenges of the bandits: each bought one costs more, none beyond the limit of the day', async () => {
  const told = (haveBuyTimes: number, haveChallengeTimes: number, buffAddNum = 0) => {
    const info = { layer: 3, haveBuyTimes, haveChallengeTimes, buffAddNum, bossDamage: 9 }
    server.answer = () => info
    server.push('GROUP_BANDIT_INFO', info)
  }
  // Gives the price of the next purchase, the fights left, the purchases left and the red dot.
  const state = (...counts: [number, number]) => {
    told(...counts)
    return [legionJfDB.getPriceByCount(), legionJfDB.getDailyCount(), legionJfDB.toBuy, legionJfDB.checkJFRed()]
  }
  // Fights left are two free ones plus those bought, less those fought: 2 + 3 - 2 = 3 in the third
  // case. Purchases left start at 3, which is 5 - 2, and stop at 0 even when four were bought. The
  // price stays at 60 once the list of prices is used up.
  expect([state(0, 0), state(1, 3), state(3, 2), state(4, 0)]).toEqual([
    [20, 2, 3, true],
    [40, 0, 2, false],
    [60, 3, 0, true],
    [60, 6, 0, true],
  ])
  // Layer 3 has index 2, since the index counts from 0. The 550 of the table is read in
  // ten-thousandths, hence 5.5%.
  expect([legionJfDB.getCurSelectIndex(), legionJfDB.getAttrAddition()]).toEqual([2, '5.5%'])
  mvc.open('LegionJiaoFeiBuy')
  const { ui } = await shown<LegionJiaoFeiBuy>('LegionJiaoFeiBuy')
  // Four purchases are still on record here, so this tap only brings the tip. After the next push
  // one is on record, the price is 40, and the second tap does send a request.
  ui.btnOK.tap()
  told(1, 2, 2)
  pass(500)
  expect(ui.tips.text).toContain('40玉币')
  ui.btnOK.tap()
  // Two additions were told above and `mostBuffs` is 2, so this tap is turned down without a
  // request.
  mvc.open('LegionJiaoFeiBuff')
  ;(await shown<LegionJiaoFeiBuff>('LegionJiaoFeiBuff')).ui.btnOK.tap()
  expect(said).toEqual(['购买次数已经达到上限', '加成已达上限'])
  expect(server.asked, 'not every server tells by itself what has come of it').toEqual(['group_GroupBanditBuy', 'group_GroupBanditInfo'])
})

test('whoever has changed his legion sees how far the new one has come', () => {
  const { armyDB } = DB.ins
  ModuleMgr.legionJiaoFeiModule.takeServer()
  // The legion's id goes from 5 to 6, which is what `keepFresh` sees as a new owner. It stays 6
  // for the tests that follow.
  armyDB.armyData = { ...armyDB.armyData!, data: { ...armyDB.armyData!.data, id: 6 } }
  mvc.send('LEGION_GROUP_UPDATE_INFO')
  pass(200)
  server.push('GROUP_BANDIT_INFO', { layer: 2 })
  expect([legionJfDB.getCurSelectIndex(), legionJfDB.checkJFRed()]).toEqual([1, true])
})

test('the steward buys what may be bought, then strikes as often as he can, one after the other', () => {
  const { otherDB } = DB.ins
  const info = { layer: 1, bossDamage: 9, haveBuyTimes: 0, haveChallengeTimes: 1 }
  const told = () => server.push('GROUP_BANDIT_INFO', info)
  told()
  // The fake server keeps count in `info` and pushes it before it replies, so the steward's next
  // step sees the new numbers. Whatever is neither a query nor a purchase counts as a fight.
  server.answer = (sender) => {
    if (sender.endsWith('Info')) return info
    if (sender.endsWith('Buy')) info.haveBuyTimes++
    else info.haveChallengeTimes++
    told()
    return { rewards: [{ id: CLOTH, num: 2 }] }
  }
  otherDB.addMajordomoMsg(1, 2)
  // One of the two free fights is used, so one is left; the three purchases cost 120 together.
  expect([otherDB.getMajordomoTimes(1, 1)[0], otherDB.argsArr]).toEqual([1, [[3, 2, 20 + 40 + 60, 0]]])
  otherDB.sendAllMajordomoMsg()
  const [buy, sweep] = ['group_GroupBanditBuy', 'group_GroupSweepBandit']
  // Three purchases and the one fight left make four sweeps. Their rewards of two cloths each are
  // added up into a single entry of 8. Queries are filtered out, as their number doesn't matter
  // here.
  expect([server.asked.filter((one) => !one.endsWith('Info')), [...otherDB.majorRewards.values()]]).toEqual([
    [buy, buy, buy, sweep, sweep, sweep, sweep],
    [[{ id: CLOTH, num: 8 }]],
  ])
})

test('a wish waits to be made, or to be fetched; helpers are known by their whole names', () => {
  const red = (id: number, schedule: number) => {
    server.push('GROUP_JU_XIAN_PAVILION_INFO', {
      mydata: { id, schedule, playerId: OWN },
      data: [{ id: 1, schedule: 10, playerId: OTHER }],
    })
    return spots.red('legion/580')
  }
  // With no wish and no progress there is one to make; with a wish, the dot waits for 100, so 99
  // is not enough. Without a wish, progress other than 0 gives no dot.
  expect([red(0, 0), red(1, 99), red(1, 100), red(0, 100), red(0, 30)]).toEqual([true, false, true, false, false])
  // Only the part before the first underscore is cut off, so a name may hold underscores itself.
  // An entry without that part names nobody, and an empty name never matches. `isHelper` goes to
  // `map` as a bare function and must work without its object.
  juxianDB.recordInfo = { data: ['17_甲_乙', '丙'] }
  expect(['甲_乙', '甲', '丙', ''].map(juxianDB.isHelper)).toEqual([true, false, false, false])
  juxianDB.updateInfoAssist({ playerId: OTHER, data: { date: 5, schedule: 20 } as never })
  // Only the entry of the player named in the message changes; his own progress keeps the 30 of
  // the last push.
  expect([juxianDB.info!.data[0]!.schedule, juxianDB.info!.mydata.schedule]).toEqual([20, 30])
})

test('a rise in liveliness is told once, after a fight and the rewards that came with it', () => {
  const opened = vi.spyOn(mvc, 'open').mockReturnValue(undefined as never)
  const told = (level: number) => {
    server.push('GROUP_ACTIVE_INFO', { level, nextRewardLevel: 3 })
    pass(2000)
    return opened.mock.calls.length
  }
  // The rise from 1 to 2 arrives during a fight and has to be remembered, not dropped.
  DB.ins.isInBattleScene = true
  expect([told(1), told(2)]).toEqual([0, 0])
  DB.ins.isInBattleScene = false
  // Makes any view asked for look open, so the rewards seem to be still on the screen when the
  // fight ends.
  const rewards = vi.spyOn(mvc, 'getView').mockReturnValue({ isOpen: true } as never)
  mvc.send('BATTLE_END', {} as never)
  pass(2000)
  expect(opened.mock.calls).toEqual([])
  rewards.mockRestore()
  // The stub is gone before this message, so nothing looks open any more and the rise can be
  // shown. Telling level 2 once more must not open a second view.
  mvc.send('View_onClose', { name: 'getRewardView' } as never)
  pass(2000)
  expect([told(2), opened.mock.calls, legionActiveDB.legionActiveInfo.preLevel]).toEqual([1, [['LegionActiveUpView']], 1])
})

test('whoever comes too late for a red packet’s last share sees that it is empty', () => {
  const packet = { id: 1, drawState: 0, totalCount: 10, drawCount: 9 }
  server.push('GROUP_GET_RED_PACKET_LIST', { redPackets: [packet] })
  // The draw itself gets no answer, while the list now says 10 of 10. `drawState` stays 0, so the
  // dot goes out because of the count, which shows that the list was fetched again.
  server.answer = (sender) => (sender.endsWith('List') ? { redPackets: [{ ...packet, drawCount: 10 }] } : undefined)
  expect(legionMainDB.checkPackRed()).toBe(true)
  ModuleMgr.legionRedPackModule.requestGetLegionRedPack(1)
  expect(legionMainDB.checkPackRed()).toBe(false)
})
