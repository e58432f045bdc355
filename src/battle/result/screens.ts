import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { ModuleMgr, mvc } from '#mvc'

declare module '#names' {
  interface Views extends Record<(typeof views)[number], BattleCacheData> {}
  interface Asked {
    battleResult: {
      /** Its record of a whole match. */
      topBattleModule: { getResultData(): object | undefined }
      ActBossSuccess: BattleCacheData
      CrazyChampionResultView: BattleCacheData
      FighterBiogFailedView: BattleCacheData
      FighterBiogSuccessView: BattleCacheData
      TopBattleResultWin: object
    }
  }
}
const views = [
  'BattleNewSuccessView',
  'BattleSuccessTowerView',
  'BattleImmortalPalaceSuccessView',
  'BattleNewFailView',
  'BattleStatisticsView',
] as const
mvc.later(() => import('./success'), 'BattleNewSuccessView', 'BattleSuccessTowerView', 'BattleImmortalPalaceSuccessView')
mvc.later(() => import('./fail'), 'BattleNewFailView')
mvc.later(() => import('./statistics'), 'BattleStatisticsView')

interface Screens {
  won: string
  lost: string
  /** What it opens with in place of the entry. */
  param?: (entry: BattleCacheData) => unknown
}
const [WON, LOST] = ['BattleNewSuccessView', 'BattleNewFailView']
const both = (name: string) => ({ won: name, lost: name })

/** Which screen tells how a fight of some kind ended. Features put in theirs; all other kinds share two. */
export const resultScreens: Record<number, Screens> = {
  [B.TOWER_FIGHT]: { won: 'BattleSuccessTowerView', lost: LOST },
  [B.FOREST]: { won: 'BattleSuccessTowerView', lost: LOST },
  [B.NINTH_TOWER]: { won: 'BattleImmortalPalaceSuccessView', lost: LOST },
  [B.MYTH_STORY]: { won: 'FighterBiogSuccessView', lost: 'FighterBiogFailedView' },
  [B.ACT_BOSS]: both('ActBossSuccess'),
  [B.SEVEN_DAYS_CELE_BOSS]: both('ActBossSuccess'),
  [B.CRAZY_CHAMPION_ATK]: both('CrazyChampionResultView'),
  [B.CRAZY_CHAMPION_DEF]: both('CrazyChampionResultView'),
  [B.TOP_BATTLE]: { ...both('TopBattleResultWin'), param: () => ModuleMgr.topBattleModule?.getResultData() },
  [B.NEWFIGHTER_BAttle]: both(LOST),
  [B.FIGHTERACTSTAR_AKT]: both(LOST),
}
/** A chase goes on until it is won or lost. */
export const goesOn = ({ type, result }: BattleCacheData) => type === B.CHASE_DEER && result > 1

export const openResult = (entry: BattleCacheData) => {
  if (goesOn(entry)) return mvc.send('BATTLE_END', entry) // but nobody was there to go on
  const { won, lost, param } = resultScreens[entry.type] ?? { won: WON, lost: LOST }
  const open = mvc.open as (name: string, param: unknown) => void
  open(entry.result === 1 ? won : lost, param?.(entry) ?? entry)
}
