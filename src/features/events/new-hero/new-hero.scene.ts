/*
 * Shows each window of the trial filled with sample data, one exported function for each picture.
 * Tables and views are registered while the module loads; each function then puts info and tasks
 * into the shared trial, opens a window and returns what is to be shown.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import '#realm/tables/main/idle'
import * as tables from '#realm/tables/events/newHero'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './new-hero.module'
import { Lotus } from './lotus'
import type { NewFighterActServerView } from './new-hero.views'
import * as views from './new-hero.views'

mvc.reg(...Object.values(views))
const { SEED, petalWeights, trialGoals, ...rows } = tables
sampleRows({ ...rows, activityControl, charge, fighter, itemNew })
const trial = set(DB.ins.newFighterActDB, { id: 12 })
const info = { activityId: 1_120_000, endTime: 2_591_999, buyGift: [1], present: [3, 8], maxDamege: 123_456_789 }
/**
 * `status` is 1 for task 4 alone, so the store counts that one as claimed; the others differ by
 * how far they have got.
 */
const task = [1, 2, 3, 4].map((taskId) => ({ taskId, status: Number(taskId === 4), nowNum: [1, 1, 99, 300][taskId - 1]! }))
server.answer = () => ({ ...info, task, rank: [] })

/**
 * Info has to be set before the window opens: the main view closes itself without it, and the
 * board draws nothing.
 */
const open = <N extends keyof Views>(name: N, param: Views[N], more: Partial<typeof info> = {}) => {
  trial.setInfo({ ...info, ...more })
  trial.setTasks(task)
  mvc.open(name as 'NewFighterActServerView', param as typeof trial)
  return mvc.getView(name)!
}
const show =
  (
    name: 'NewFighterActServerView' | 'NewFighterActGiftView' | 'NewFighterActTaskView' | 'NewFighterActRewardView',
    more?: Partial<typeof info>,
  ) =>
  () =>
    open(name, trial, more).container!
export const NewHero = () => open('NewFighterActMainView', undefined).container!
export const PresentBoard = show('NewFighterActServerView')
/**
 * With nothing opened yet, `price` comes out with `num: 0`, so the button offers a free opening.
 */
export const PresentBoardFree = show('NewFighterActServerView', { present: [] })
/**
 * Starts the light directly, without a draw from the server. The closed places are the ten less 3
 * and 8, which `info.present` holds, and 6 is where it shall rest. `open` runs at once; what it
 * returns is the listener that stops the light when the window is removed.
 */
export const PresentBoardRuns = () => {
  const { ui } = open('NewFighterActServerView', trial) as NewFighterActServerView
  ui.once(
    'removed',
    new Lotus(ui).open(6, [1, 2, 4, 5, 6, 7, 9, 10], () => {}),
  )
  return ui
}
export const TrialPacks = show('NewFighterActGiftView')
export const TrialTasks = show('NewFighterActTaskView')
export const DamageLevels = show('NewFighterActRewardView')
export const TrialRanking = () => open('NewFighterActRankWin', { trial, page: 1 }).container!
