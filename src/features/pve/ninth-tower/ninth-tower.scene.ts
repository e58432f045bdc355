/*
 * Opens the palace's windows on sample data, with a fake server in place of a real one. Loading it
 * registers the views, fills the tables and sets the server's answer. The exports are functions
 * made by `show`: a call rewrites the shared `impDB`, opens the view by name and returns its
 * container. Because that state is shared, a later call replaces what an earlier one set.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { defeatCondition } from '#realm/tables/battle/defeatCondition'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { mainIns } from '#realm/tables/main/mainIns'
import { longevityTarget, longevityTemple } from '#realm/tables/pve/longevity'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import './ninth-tower.module'
import './chapters.page'
import './stones.page'
import * as views from './ninth-tower.views'

mvc.reg(...Object.values(views))
sampleRows({ defeatCondition, factors, fighter, itemNew, longevityTarget, longevityTemple, mainIns })
/**
 * Scores run down from 240 to 236; the rank window shows them as stars and counts the places
 * itself.
 */
const rank = [1, 2, 3, 4, 5].map((place) => ({ rank: 241 - place, playerId: place, playerName: player, level: 99, fashionId: 1, sex: 1 }))
server.answer = (sender) => (sender.endsWith('RankInfo') ? { rank } : undefined)
/** `done`: stages of the second chapter. */
const show =
  <N extends keyof Views & `${'Imp' | 'Ninth'}${string}`>(name: N, param?: Views[N], done = 4) =>
  () => {
    const db = DB.ins.impDB
    // Stars vary with the index: the first stage gets [1, 0, 0], the second and third [1, 1, 1],
    // the fourth [1, 1, 0]. Four stages make 9 stars, ten make 23.
    const stages = (count: number) => Array.from({ length: count }, (_, i) => ({ key: i + 1, list: [1, i % 4 ? 1 : 0, i % 3 ? 1 : 0] }))
    db.ninthChapterInfo = [1, 2, 3, 4, 5, 6, 7, 8].map((difficulty) => ({
      difficulty,
      type: Number(difficulty < 3),
      keyLists: stages(difficulty === 1 ? 10 : difficulty === 2 ? done : 0),
      targetBox: difficulty === 1 ? [{ key: 1, value: 2, valueStr: '' }] : [],
      difficultyCheckBox: [{ key: 4, value: 2, valueStr: '' }],
      drawDifficultyCheckBox: 0,
    }))
    // Has to follow the new chapter info, where `choose` looks for the first stage that isn't
    // cleared: 4 done selects stage 5, none selects 1, and 10 stays at 10.
    db.choose(2)
    Object.assign(db, { ninthTimes: 3, ninthBuyTimes: 1 })
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const ImpMainView = show('ImpMainView')
export const NinthTowerView = show('NinthTowerMainView', 0)
export const NinthTowerChapterView = show('NinthTowerMainView', 1)
export const NinthTowerChapterFirst = show('NinthTowerMainView', 1, 0)
export const NinthTowerChapterLast = show('NinthTowerMainView', 1, 10)
export const NinthTowerBoxPreView = show('NinthTowerBoxPreView', 3)
export const NinthTowerRewardView = show('NinthTowerRewardView', 1)
export const NinthTowerGetView = show('NinthTowerGetView', 1)
/**
 * Chapter 4 is closed in the sample, so it has conditions to tell of.
 */
export const NinthTowerTipsView = show('NinthTowerTipsView', 4)
export const NinthTowerTimesAddView = show('NinthTowerTimesAddView')
export const NinthTowerRankView = show('NinthTowerRankView')
