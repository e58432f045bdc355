import type { getBattleTalk } from '#battle/battle.tables'
import { mainIns } from './mainIns'
import { armies } from './npcNew'
import { table } from './rows'

const BOSS = 2
/** The lord of each chapter speaks before he strikes. */
export const battleTalk = table<typeof getBattleTalk>()(
  Object.fromEntries(
    Object.values(mainIns)
      .filter(({ insType }) => insType === BOSS)
      .map(({ insId, chapter }) => {
        const { lord, words } = armies[chapter - 1]!
        return [insId, { talk: { 1: { para: lord, des: words } } }]
      }),
  ),
)
