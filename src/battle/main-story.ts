import { ModuleMgr } from '#mvc'
import { DB } from '#state/db'
import { getMainIns } from '#state/functions.tables'
import { tip } from '#state/say'
import { factorText } from '#state/tables'
import { BattleType } from './battle-type'
import { fights } from './kinds'

/** From this level on its fights may be skipped, or with a pack that says so. */
const SKIP_LEVEL = 30_100

const isBarred = () => {
  const { payInfo, jumpBattleRechargeKey = 0 } = DB.ins.firstRechargeDB ?? {}
  return DB.ins.playerInfo.level < Number(factorText(SKIP_LEVEL)) && !payInfo?.[jumpBattleRechargeKey]?.value
}

fights.add(BattleType.MAIN_INS_FIGHT, {
  title: '主线剧情',
  isListed: true,
  editor() {
    const stage = DB.ins.worldMapDB?.getCurInsTab()
    return { battleParam: String(stage?.insId ?? ''), teamNum: stage?.battleId?.length || 1, showBtnSave: !stage } // the story may have been told
  },
  enemy({ param }) {
    const { name = '', chapter, ins } = getMainIns(Number(param)) ?? {}
    return name.endsWith(`·${ins}`) ? name : `${name}${chapter}-${ins}`
  },
  skip: () => DB.ins.showActivity(),
  isBarred,
  maySkip() {
    if (isBarred()) tip(`等级达到${factorText(SKIP_LEVEL)}级或购买首充献礼后可跳过`)
    return !isBarred()
  },
  news: ({ param }) => ({ title: getMainIns(Number(param))?.name }),
  /** Whoever went on from the last stage goes on from this one, too, unless there is news to read or somebody shows him another way. */
  isAutomatic(entry) {
    const { battleDB, playerInfo } = DB.ins
    return battleDB.onward === entry?.param && playerInfo.level <= playerInfo.oldLevel && !ModuleMgr.guideModule?.currInfo.cfg
  },
  next({ param }) {
    const { worldMapDB, playerInfo } = DB.ins
    const stage = worldMapDB?.getCurInsTab()
    const fought = getMainIns(Number(param))
    if (!stage || (fought && stage.chapter !== fought.chapter)) return // the end of a chapter is told on the main screen
    return (stage.level ?? 0) <= playerInfo.level && stage.insId !== Number(param) ? stage.insId : undefined
  },
})
