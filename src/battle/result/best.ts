import { StringUtils } from '#base'
import type { BattleCacheData } from '#battle/entry'
import { nameOf } from '#battle/screen/names'
import type { Image, Label } from '#kit'
import { DB } from '#state/db'

interface BestParts {
  imgMvp: Image
  txtMvpName: Label
  txtMvpDamage: Label
}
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
}
