import { expect, test } from 'vitest'
import { pass } from '#base'
import '#battle/battle.module'
import '#battle/formation/arraying.store'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said, shown } from '#said'
import { set } from '#set'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './battlefield-contest.module'
import type { BattleFightMainView } from './battlefield-contest.views'
import { type BattleFightRecordView, getOnlineTxt } from './records.views'

const DAY = 86_400
const clock = { nowServerSecond: DAY, getNowDayTime: () => 9 }
setTabDatas({ functionOpen: { [PC.BATTLE_FIGHT]: { name: '战场之争', playerLv: 1 } } })
Object.assign(DB.ins, { serverTimeDB: clock, playerInfo: set(new HeroInfo(), { playerId: 12, level: 9 }) })
DB.ins.functionIds.push(PC.BATTLE_FIGHT)
const info = { challengeEndTime: 2 * DAY, robEndTime: 3 * DAY, challengeTimes: 1, robTimes: 0 }
const own = { rank: 4, name: '桃园', score: 7 }
const robbery = { id: 5, win: 1, targetName: '<b>乙', read: 0, robTime: 1, fighters: [] }
server.answer = (sender, [type]) =>
  sender.endsWith('RobRecords')
    ? { records: [robbery] }
    : sender.endsWith('RankList')
      ? { type, rankList: [{ rank: type, playerName: '甲', score: 1 }], myRankData: own }
      : info

test.each([
  [0, ''],
  [DAY - 59, '59秒前'],
  [DAY - 3599, '59分钟前'],
  [DAY - 7200, '2小时前'],
  [DAY - 86_399, '23小时前'],
])('a robbery at second %i was %s', (time, text) => expect(getOnlineTxt(time)).toBe(text))

test('each phase has its fights as soon as it begins, and says so of the other; the ranking shown is that of the tab', async () => {
  mvc.open('BattleFightMainView')
  await shown('BattleFightMainView')
  const { ui } = mvc.getView('BattleFightMainView') as BattleFightMainView
  const state = () => {
    pass(1200)
    return [ui.timeBox.visible, ui.leftTime.text, ui.challengeBtn.gray, ui.fightBtn.gray, spots.red('trial/10')]
  }
  expect(state()).toEqual([true, '剩余次数:1', false, true, true])
  ui.fightBtn.tap()
  expect(said.at(-1)).toBe('当前不在抢夺阶段')

  ui.tabBtn.selectedIndex = 1
  expect([ui.tabHeadNamelbl.text, ui.rankList.dataSource.map(({ rank }) => rank), ui.rankLab.text]).toEqual(['个人名称', [2], '4'])
  own.rank = 3
  ui.tabBtn.selectedIndex = 0
  expect([ui.tabHeadNamelbl.text, ui.rankImg.visible, ui.rankLab.text]).toEqual(['军团名称', true, ''])

  clock.nowServerSecond = 2 * DAY
  expect(state()).toEqual([true, '剩余次数:0', true, false, false])
  clock.nowServerSecond = 3 * DAY
  expect(state()).toEqual([false, '剩余次数:0', true, true, false])
  mvc.closeView('BattleFightMainView')
  expect(DB.ins.battleFightDB.getRankData(1)).toEqual([])
})

test('a tap on a robbery marks it read and tells more; names are no markup', async () => {
  mvc.open('BattleFightRecordView')
  await shown('BattleFightRecordView')
  pass(200)
  const [row] = (mvc.getView('BattleFightRecordView') as BattleFightRecordView).ui.recordList.cells
  expect(row!.contentLab.text).toContain('&#60;b&#62;乙')
  row!.tap()
  await shown('BattleFightRecordInfoView')
  expect(server.asked.filter((one) => one.endsWith('ReadRobRecord 5'))).toHaveLength(1)
})
