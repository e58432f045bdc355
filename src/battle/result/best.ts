import { StringUtils } from '#base'
import type { BattleCacheData } from '#battle/entry'
import { nameOf } from '#battle/screen/names'
import type { Box, Image, Label } from '#kit'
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
const [FEET, MOST] = [20, 1.35]
/** Shows who of the player's heroes did the most, and his share of it all. */
export const drawBest = (ui: BestParts, entry: BattleCacheData) => {
  const { battleDB, fighterSkinDB } = DB.ins
  const all = battleDB.getDeeds(entry)
  battleDB.statisticsList = all
  const [, best] = battleDB.getEntityStatisticsMax(all) ?? []
  ui.txtMvpName.text = best ? nameOf(best.refId) : ''
  const damage = best?.damage1 ?? 0
  const share = battleDB.totalDamage ? (damage / battleDB.totalDamage) * 100 : 0
  ui.txtMvpDamage.text = `${StringUtils.numberToShortString(damage)}(${share.toFixed(2)}%)`
  const picture = best?.refId && fighterSkinDB?.getSkinRes(best.refId, best.skinId ?? 0)
  if (picture) ui.imgMvp.skin = `role/battleResult/${picture}.png`
  const room = ui.stageBox.height - FEET
  const size = Math.min(MOST, room / (BEST.h + 70))
  set(ui.imgMvp, { width: BEST.w * size, height: BEST.h * size, x: -60 * size, y: room - BEST.h * size })
}
