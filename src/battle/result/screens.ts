import { App } from '#base'
import type { BattleCacheData } from '#battle/entry'
import { fights, isLost } from '#battle/kinds'
import { resources } from '#engine/resources'
import { filesOf } from '#framework/live'
import { mvc } from '#mvc'
import { ResMgr } from '#res'
import { DB } from '#state/db'

declare module '#names' {
  interface Views extends Record<(typeof views)[number], BattleCacheData> {}
}
const victories = ['BattleNewSuccessView', 'BattleSuccessTowerView', 'BattleImmortalPalaceSuccessView'] as const
const views = [...victories, 'BattleNewFailView', 'BattleStatisticsView'] as const
/** Comes with a fight: whoever has seen that doesn't wait for how it has ended. */
export const fetchResults = async () => Object.assign({}, ...(await Promise.all([import('./success'), import('./fail')])))
/** The board for that, once the fight itself has all that it needs: on a slow line the result would stand there without it. */
export const fetchBoard = async (entry: BattleCacheData) => {
  const { BattleFailUI, BattleSuccessUI } = await import('./result.layout')
  await resources.calm()
  for (const file of filesOf(entry.result ? BattleSuccessUI : BattleFailUI)) ResMgr.ins.load(file, () => {})
}
mvc.later(fetchResults, ...victories, 'BattleNewFailView')
mvc.later(() => import('./statistics'), 'BattleStatisticsView')

/** Some fights go on, wave after wave, until they are won or lost. */
export const goesOn = ({ result }: BattleCacheData) => result > 1

/** The player reads how a fight has ended: the tower's is over by then, and a skipped one had no screen at all. */
export const readsResult = () => views.some((one) => mvc.getView(one)?.openFlag)
const PAUSE = 300
/** Fights may end together, as when the line was cut. Who still reads of one hears of the next one after it, once he sees no other. */
const tell = (name: (typeof views)[number], entry: BattleCacheData, hasWaited = false) => {
  const { isInBattleScene, battleDB } = DB.ins
  const seesAnother = hasWaited && isInBattleScene && battleDB.curBattleCacheData?.siblings !== entry.siblings
  if (seesAnother || readsResult()) App.timer.doOnce(PAUSE, () => tell(name, entry, true))
  else mvc.open(name, entry)
}
export const openResult = (entry: BattleCacheData) => {
  if (goesOn(entry)) return mvc.send('BATTLE_END', entry) // but nobody was there to go on
  const { result, success = 'BattleNewSuccessView' } = fights.of(entry.type)
  if (result) return result(entry)
  tell(isLost(entry) ? 'BattleNewFailView' : success, entry)
}
