/*
 * Tests the ranking window and the places worked out behind it, with module, store and view
 * running together against the fixture's fake server. The tables must be loaded and the window
 * registered before `show` opens it by name.
 */
import { expect, test, vi } from 'vitest'
import { mvc } from '#mvc'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './land-war.module'
import { placeIn } from './merits'
import { LandWarRankMainView, type LandWarRankRewardView, LandWarRankView } from './merits.views'
import { RANKING } from './rules'
import { show, tables } from './war.fixture'

sampleRows(tables)
mvc.reg(LandWarRankMainView)

test('the page shows the ranking that was asked for last, and each turn asks anew', () => {
  const view = show('LandWarRankMainView') as LandWarRankMainView
  const now = () => view.page!
  const { typeList, tabBtn } = view.ui
  // Nothing is awaited: the fake server's answer has already filled the page when `show` returns.
  expect([now() instanceof LandWarRankView, now().ui.visible]).toEqual([true, true])
  expect((now() as LandWarRankView).ui.campList.dataSource).toHaveLength(3)
  typeList.selectedIndex = 1
  expect((now() as LandWarRankView).ui.campBox.visible).toBe(false)
  tabBtn.selectedIndex = 1
  const { ui } = now() as LandWarRankRewardView
  const shown = ui.list.dataSource
  expect([ui.visible, shown.length > 0]).toEqual([true, true])
  // The attacks are chosen by now, so an answer for the camps must leave the list alone; `toBe`
  // checks that it is the very same array.
  mvc.send('LANDWAR_RANK_INFO', RANKING.camps)
  expect(ui.list.dataSource, 'an answer that comes late').toBe(shown)
})

test('camps with the same score keep the order of the answer', () => {
  // Camps 1, 2 and 3 score 50, 80 and 80: camp 2 leads, camp 3 follows as the later of the equals,
  // and camp 1 is third.
  const rank1 = [50, 80, 80].map((value, i) => ({ key: i + 1, value, valueStr: '' }))
  DB.ins.landWarDB.setRank({ rank1, rankData: [] } as never)
  const places = [1, 2, 3].map((camp) => {
    vi.spyOn(DB.ins.landWarDB, 'myCampId', 'get').mockReturnValue(camp)
    return placeIn(RANKING.camps)
  })
  expect(places).toEqual([3, 1, 2])
})

test('players stand by what they are ranked by also where the answer names no places', () => {
  const { playerId } = DB.ins.playerInfo
  // `rank` holds the count that players are ranked by, not a place: 9 beats 5, so the player comes
  // first.
  const rankData = [
    { playerId: playerId + 1, rank: 5 },
    { playerId, rank: 9 },
  ]
  DB.ins.landWarDB.setRank({ rank1: [], rankData } as never)
  expect(placeIn(RANKING.attacks)).toBe(1)
})
