/*
 * Runs the war module's attack and move commands against a fake server and checks what is said,
 * opened and sent. Notices and `mvc.open` are replaced by recorders, and `splice(0)` empties a
 * list as it is read, so later checks see just what is new. The station and the chosen formation
 * outlast a test.
 */
import { beforeEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import '#battle/battle.module'
import '#battle/formation/arraying.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { itemNew } from '#realm/tables/itemNew'
import { landWarCity, landWarSeason } from '#realm/tables/world/landWar'
import { DB, setTabDatas } from '#state'
import './land-war.module'
import { MOVE_ORDER } from './rules'

setTabDatas({ itemNew, landWarCity, landWarSeason })
const { LAND_WAR_ATK: KIND } = BattleType
const { landWarDB: db } = DB.ins
const { landWarModule: war } = ModuleMgr
const said: string[] = []
let confirm = () => {}
Object.assign(ModuleMgr, {
  noticeModule: {
    showTips: (text: string) => said.push(text),
    // Tags are stripped from the question, and its second handler is kept, so that a test can
    // agree later through `confirm`.
    showAlert: (text: string, _: string, [, yes]: [null, (choice: unknown, ticked: boolean) => void]) => {
      said.push(text.replace(/<.*?>/g, ''))
      confirm = () => yes(1, false)
    },
  },
})
const opened: string[] = []
mvc.open = ((view: string) => opened.push(view)) as never
const PEACEFUL = 4
const AT_WAR = 5
let station = 1
const field = (orders: number) => ({
  activityTableId: 1,
  mid: 1,
  endTime: 9e9,
  attackReward: orders,
  movementReward: orders,
  myGarrisonCellId: station,
  myAlliance: 1,
  cellBaseData: [PEACEFUL, AT_WAR].map((id) => ({ id, alliance: 1, garrison: 2, warEndTime: id === AT_WAR ? 9e12 : 0 })),
})
const told = (orders: number) => server.push('LAND_WAR_BASE_INFO', field(orders))
/** Where the player stands now, it tells only when asked. */
server.answer = (sender, [city, player]) => {
  // Player 0 is the player himself, and just his own move changes the station; sending 9 leaves it
  // alone.
  if (sender.endsWith('Station') && !player) station = Number(city)
  return sender.endsWith('BaseInfo') ? field(3) : { attackReward: 3, movementReward: 3 }
}
/**
 * Requests that merely look something up are dropped, leaving the commands.
 */
const sent = () => server.asked.splice(0).filter((one) => !/Info|List/.test(one))
beforeEach(() => {
  // Comes before the clearing, so that nothing this push sets off is counted in a test.
  told(3)
  for (const list of [said, opened, server.asked]) list.length = 0
  db.jumpBattle = false
})

test('an attack begins in the formation editor where somebody defends; skipped, or by another, it goes out at once', () => {
  war.sendAtkCity(PEACEFUL)
  expect([opened.splice(0), sent()]).toEqual([['ArrayingView'], []])
  db.jumpBattle = true
  war.sendAtkCity(PEACEFUL)
  expect([said.splice(0), opened.splice(0), sent()], 'nobody has been chosen').toEqual([['需要先设置出战阵容'], ['ArrayingView'], []])
  // With a fighter and a formation in place, the skipped attack can go out.
  Object.assign(DB.ins, { roleDB: { getFighterInfo: () => ({ vo: { tid: 201 } }) } })
  DB.ins.arrayingDB.setParamData(KIND, [{ key: 1, camp: 1, list: [77] }])
  war.sendAtkCity(PEACEFUL)
  db.jumpBattle = false
  war.sendAtkCity(PEACEFUL, 9)
  // The last part is city and player: `4_0` is his own attack, `4_9` that of player 9, who needs
  // no editor even with skipping off.
  expect([opened, sent()]).toEqual([[], ['fight_StartBattle 79 4_0', 'fight_StartBattle 79 4_9']])
  told(0)
  war.sendAtkCity(PEACEFUL, 9)
  expect([said, sent()]).toEqual([['进攻令不足'], []])
})

test('a city without defenders falls without a fight, and the map is asked for', () => {
  server.push('NEW_FIGHT_RECORD', { type: KIND, param: '4_0', result: 1 })
  // Reads `server.asked` directly, because `sent` would filter out this very request.
  expect([said, server.asked]).toEqual([['城中无人驻守，已兵不血刃拿下'], ['landwar_LandWarBaseInfo']])
})

test('moving costs an order where there is war, and always for whoever is sent', () => {
  war.sendMoveCity(PEACEFUL)
  expect(db.myGarrisonCellId).toBe(PEACEFUL)
  war.sendMoveCity(PEACEFUL, 9)
  expect([said, sent()]).toEqual([[], ['landwar_LandWarStation 4 0', 'landwar_LandWarStation 4 9']])
  told(3)
  war.sendMoveCity(AT_WAR, 9)
  // The question alone sends nothing; the move goes out after `confirm`.
  expect([said.splice(0), sent()]).toEqual([['城池处于交战状态,需要消耗2个迁城令进行迁入,是否迁入?'], []])
  confirm()
  expect(sent()).toEqual(['landwar_LandWarStation 5 9'])
  told(0)
  war.sendMoveCity(AT_WAR)
  // Without orders he is refused outright, before any question.
  expect([said, sent(), DB.ins.bagDB.getItemNumById(MOVE_ORDER)]).toEqual([['迁城令不足'], [], 0])
})
