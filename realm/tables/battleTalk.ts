import type { getBattleTalk } from '#battle/battle.tables'
import { battle } from './battle'
import { fighter } from './fighter'
import { mainIns } from './mainIns'
import { monsterNew } from './monsterNew'
import { table } from './rows'

const BOSS = 2
/** The lord of each chapter speaks before he strikes. */
export const battleTalk = table<typeof getBattleTalk>()(
  Object.fromEntries(
    Object.values(mainIns)
      .filter(({ insType }) => insType === BOSS)
      .map(({ insId }) => {
        const { npcId: para } = monsterNew[Number(battle[insId]!.wave[1].monShow[0]!.match(/,(\d+)/)![1])]!
        return [insId, { talk: { 1: { para, des: `${fighter[para]!.name}在此，谁敢与我一战！` } } }]
      }),
  ),
)
