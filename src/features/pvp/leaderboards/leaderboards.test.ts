import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { said, shown } from '#said'
import { standIn } from '#samples'
import { set } from '#set'
import { DB, HeroInfo, setTabDatas } from '#state'
import './leaderboards.module'
import type { RankWin } from './leaderboards.views'
import type { RankAwardWin } from './targets.views'

const sort = (reward = 0) => ({ sId: 0, reward, icon: '1:榜', maxRank: 5, praise: 1 })
setTabDatas({
  rank: { 1: { id: 1, sort: { 1: sort(7), 5: sort(), 6: sort() } } },
  rankReward: { 7: { taskId: { 1: { sce: '达到{0}', num: 5, rankingReward: [] }, 2: { sce: '', num: 6, rankingReward: [] } } } },
  mainIns: { 30305: { chapter: 3, ins: 5 } },
})
DB.ins.playerInfo = set(new HeroInfo(), { playerId: 12, fightValue: 70 })
const db = DB.ins.rankDB
const somebody = [{ playerId: 3, playerName: '甲', head: '', vip: 0, time: 0 }]
const target = (taksId: number, status: number, isReached = true) => ({ taksId, status, data: isReached ? somebody : [] })

test.each([
  ['reached and unclaimed', [target(1, 1), target(2, 0), target(3, 0, false)], true],
  ['only behind one that nobody has reached', [target(1, 0, false), target(2, 0)], false],
  ['all claimed', [target(1, 1)], false],
  ['none', [], false],
])('targets call when one is %s', (_, targets, isRed) => {
  db.setTargets(7, targets)
  expect([db.rankRed.get(7), db.isSortRed(1, 1), db.isSortRed(1, 6)]).toEqual([isRed, isRed, false])
})

test('claiming several marks those alone, and another kind of target leaves the window as it is', async () => {
  const dataList = [target(1, 1), target(2, 0, false), target(3, 0), target(4, 0)]
  server.answer = (sender, [type, ids]) => (sender.endsWith('Receive') ? { type, taksId: ids } : { type, dataList })
  mvc.open('RankAwardWin', 7)
  const { ui } = await shown<RankAwardWin>('RankAwardWin')
  const names = () => ui.list.dataSource.map(({ isClaimed, first }) => `${first ? 'reached' : 'open'}${isClaimed ? ' claimed' : ''}`)
  pass(200)
  expect(names()).toEqual(['reached', 'reached', 'open', 'reached claimed'])
  server.push('RANKTASK_INFO', { type: 8, dataList: [] })
  ui.getBtn.tap()
  pass(200)
  expect([server.asked.at(-1), names()]).toEqual([
    'rankTask_RankTaskReceive 7 3,4',
    ['open', 'reached claimed', 'reached claimed', 'reached claimed'],
  ])
  pass(600)
  ui.getBtn.tap()
  expect(said.at(-1)).toBe('当前无可领取的奖励')
})

test('a late answer never takes the place of the board that is looked at; a like counts once', async () => {
  const entry = (rank: number, playerId: number) => ({ rank, playerId, playerName: `${playerId}`, score: 90 - rank, extend: '1-1' })
  server.answer = (sender, [mainType, sort, rank]) =>
    sender.endsWith('Like')
      ? { mainType, sort, rank, likeState: 4, remainLikeTimes: 2 }
      : { mainType, sort, list: [entry(1, 3), entry(3, 12)], likeState: 0, remainLikeTimes: 3 }
  mvc.open('RankWin', { type: 1, id: 1 })
  const { ui } = await shown<RankWin>('RankWin')
  const places = () => ui.list.dataSource.map(({ playerId = 0 }) => playerId)
  expect([places(), ui.fighter2.visible, ui.rankLv.text]).toEqual([[3, 0, 12, 0, 0], false, '我的排行：3'])
  ui.like3.tap()
  pass(200)
  expect([ui.like3.disabled, ui.like1.disabled, ui.likeTxt3.text]).toEqual([true, false, '1'])

  server.push('RANK_GET_SPECIFIC_LIST', { mainType: 1, sort: 6, list: [] })
  db.setBoard({ mainType: 1, sort: 6, list: [], likeState: 7, remainLikeTimes: 0 })
  pass(200)
  expect([places()[0], ui.like1.disabled]).toEqual([3, false])

  standIn('newArenaDB', { checkIsOpen: () => false })
  ui.tabList.selectedIndex = 1
  pass(200)
  expect([server.asked.at(-1), places()[0]], 'a closed arena has told nothing').toEqual(['rank_RankGetSpecificList 1 5', 3])
})

test('values are told as their boards count them', () => {
  const told = (sort: number, value: number, kind = 1) => db.getTypeValue(kind, sort, value)
  expect([told(2, 30_305), told(4, 7), told(5, 8), told(1, 0), told(3, 9, 7)]).toEqual([
    '通关:<br/>第三章5关',
    '通关层数:7',
    '积分:8',
    '',
    '评分:9',
  ])
  expect([db.getMyData(1, 1).power, db.getMyData(1, 6).power, db.getRankTabData(3, 1)]).toEqual(['战力:70', '积分:0', null])
})
