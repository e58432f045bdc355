/*
 * Works out which fighter a result praises and draws his name, damage, share and picture.
 * `drawBest` stores the deeds of the fight in `battleDB` and then places the picture; `standBest`
 * can also run alone when the window changes its size.
 */
import { StringUtils } from '#base'
import type { BattleCacheData } from '#battle/entry'
import { ANYBODY, nameOf } from '#battle/screen/names'
import type { BattleStatisticsVO } from '#battle/statistics'
import type { Box, Image, Label } from '#kit'
import { PreLoadMgr } from '#res'
import { set } from '#set'
import { DB } from '#state/db'
import { BEST } from './result.layout'

interface BestParts {
  /** The room that he has. */
  stageBox: Box
  imgMvp: Image
  txtMvpName: Label
  txtMvpDamage: Label
}
const FEET = 20
const MOST = 1.35
/** Who of the player's heroes did the most, and his share of it all. */
export const bestOf = (deeds: readonly BattleStatisticsVO[]) => {
  const { battleDB, fighterSkinDB } = DB.ins
  const [damage = 0, best] = battleDB.getEntityStatisticsMax(deeds) ?? []
  // Without deeds both numbers are 0, and the check keeps 0 / 0 from showing as NaN. 250 of 1000
  // gives 25.00%.
  const total = battleDB.getTotalDamage(deeds)
  return {
    name: nameOf(best?.refId),
    damage: `${StringUtils.numberToShortString(damage)}(${(total ? (damage / total) * 100 : 0).toFixed(2)}%)`,
    picture: best?.refId && fighterSkinDB?.getSkinRes(best.refId, best.skinId ?? 0),
  }
}
export const drawBest = (ui: BestParts, entry: BattleCacheData) => {
  const { battleDB } = DB.ins
  battleDB.statisticsList = battleDB.getDeeds(entry)
  const { name, damage, picture } = bestOf(battleDB.statisticsList)
  ui.txtMvpName.text = name
  ui.txtMvpDamage.text = damage
  if (picture) {
    ui.imgMvp.skin = `role/battleResult/${picture}.png`
    // The answer may come after the window is gone, hence the look at `destroyed`.
    PreLoadMgr.getIns().loadBattleBossShowRes(picture, (isThere) => {
      if (!isThere && !ui.imgMvp.destroyed) ui.imgMvp.skin = `role/battleResult/${ANYBODY}.png`
    })
  }
  standBest(ui)
}
/** As large as the screen leaves room for him. */
export const standBest = (ui: Pick<BestParts, 'stageBox' | 'imgMvp'>) => {
  const room = ui.stageBox.height - FEET
  const size = Math.min(MOST, room / (BEST.h + 70))
  // `y` plus the height is `room` at any size, so he stands `FEET` above the lower edge of the
  // box.
  set(ui.imgMvp, { width: BEST.w * size, height: BEST.h * size, x: -60 * size, y: room - BEST.h * size })
}
