/*
 * Fills the board of one fight for one side at a time. Opening it stores the fight's deeds in
 * battleDB.statisticsList, and each choice of a side then reads that shared list again to set the
 * name, portrait, result mark and rows.
 */
import { StringUtils } from '#base'
import { ENEMY } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import type { Fighter } from '#battle/events'
import { isLost } from '#battle/kinds'
import { modelOf, rowOf } from '#battle/scene/fighters'
import { nameOf, sideNames } from '#battle/screen/names'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { DB } from '#state/db'
import { BattleStatisticsViewUI, type Deeds } from './result.layout'

const OWN = 0
/**
 * A bar's filling, from 0 to 1: 50 of 200 gives 0.25, and a highest value of 0 gives an empty bar
 * instead of a division by zero.
 */
const share = (value: number, most: number) => (most > 0 ? Math.min(1, value / most) : 0)

/** Who of both sides dealt, healed and took how much. */
export class BattleStatisticsView extends panel(BattleStatisticsViewUI)<BattleCacheData> {
  static NAME = 'BattleStatisticsView'
  override layer = MvcConst.TOP_ALERT_LAYER
  override lv = MvcConst.VIEW_LV_3
  override onOpen(entry: BattleCacheData) {
    super.onOpen(entry)
    const { battleDB } = DB.ins
    // Must be stored before a side is chosen, since setCurInx and deedsOf both read it.
    battleDB.statisticsList = battleDB.getDeeds(entry)
    this.ui.sides.selectHandler = (side: number) => this.setCurInx(side)
    this.ui.sides.selectedIndex = OWN
  }
  setCurInx(side: number) {
    const { ui, param: entry } = this
    const { battleDB, playerInfo } = DB.ins
    const isOwn = side === OWN
    // With battleCamp ENEMY the own side takes name 1 and the other name 0; otherwise it is the
    // reverse.
    const isRight = isOwn === (entry.battleCamp === ENEMY) // who sees a defence of his again stands there
    const name = sideNames(entry)[isRight ? 1 : 0]
    ui.txtName.text = name
    const fighters = battleDB.statisticsList.flatMap(({ fighter, isSelf }) => (fighter && isSelf === isOwn ? [fighter] : []))
    const isPlayer = name === playerInfo.name
    // An own side under another name than the player's gets no head, so the first fighter's model
    // is shown.
    const rival = isOwn ? '' : entry.targetHeadIcon || entry.extraInfo?.targetHead
    const head = isPlayer ? playerInfo.head : rival
    // Where no player stands, whoever is the first of them does.
    ui.imgIcon.skin = isPlayer || head ? ImgUrlUtil.getRoleHead(head) : `item/head/${modelOf(fighters[0]?.refId ?? 0)}.png`
    // The mark belongs to the side shown: a lost fight gives 'fail' on the own side and 'win' on
    // the other.
    ui.imgResult.skin = `battleStatistics_json.battleStatistics_${isLost(entry) === isOwn ? 'fail' : 'win'}`
    ui.list.dataSource = fighters.map((one) => this.deedsOf(one))
  }
  private deedsOf(fighter: Fighter): Deeds {
    const { refId, skinId, star } = fighter
    const { battleDB } = DB.ins
    // Found by identity, which works because the rows carry the very fighter objects of this list.
    const done = battleDB.statisticsList.find((one) => one.fighter === fighter)
    // Runs before the maxima are read below, and gets the list of both sides, not only the one
    // shown.
    done?.setMax(battleDB.statisticsList)
    const { damage1 = 0, damage1Max = 0, reHp = 0, reHpMax = 0, damage2 = 0, damage2Max = 0 } = done ?? {}
    const values = [
      ['伤害', damage1, damage1Max],
      ['治疗', reHp, reHpMax],
      ['承伤', damage2, damage2Max],
    ] as const
    return {
      tid: refId,
      camp: rowOf(refId)?.camp,
      skin: skinId,
      stars: star,
      name: nameOf(refId),
      values: values.map(([what, value, most]) => [`${what} ${StringUtils.numberToShortString(value)}`, share(value, most)]),
    }
  }
}
