import type { BattleCacheData } from '#battle/entry'
import { fights, isLost } from '#battle/kinds'
import { mvc } from '#mvc'

declare module '#names' {
  interface Views extends Record<(typeof views)[number], BattleCacheData> {}
}
const victories = ['BattleNewSuccessView', 'BattleSuccessTowerView', 'BattleImmortalPalaceSuccessView'] as const
const views = [...victories, 'BattleNewFailView', 'BattleStatisticsView'] as const
mvc.later(() => import('./success'), ...victories)
mvc.later(() => import('./fail'), 'BattleNewFailView')
mvc.later(() => import('./statistics'), 'BattleStatisticsView')

/** Some fights go on, wave after wave, until they are won or lost. */
export const goesOn = ({ result }: BattleCacheData) => result > 1

export const openResult = (entry: BattleCacheData) => {
  if (goesOn(entry)) return mvc.send('BATTLE_END', entry) // but nobody was there to go on
  const { result, success = 'BattleNewSuccessView' } = fights.of(entry.type)
  if (result) return result(entry)
  mvc.open(isLost(entry) ? 'BattleNewFailView' : success, entry)
}
