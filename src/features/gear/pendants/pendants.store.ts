import { getSkillNew } from '#cells/cards'
import { drawItem, type ItemBox } from '#cells/draw-item'
import { ColorQuality, DB, factorText, getGemUpgrade, getTreasureQuality, type PreciousDataVo } from '#state'
import type { AttrLine } from './entries.layout'
import { type Entry, getAttrVal, isFixed, rangeOf, WHOLE, worthOf } from './rules'

declare module '#names' {
  interface Stores {
    preciousDB: PreciousDB
  }
}
const RECAST_FROM = 25_002
const BLESSING = 24_002
const FIVE = 5

/** What the workshop knows of the player. */
export class PreciousDB {
  /** Won by combining; enough of it brings a reward. */
  pcsLuckVal = 0
  /** So much of it brings the reward. */
  blessingNeed = () => Number(factorText(BLESSING)) || Number.POSITIVE_INFINITY
  isBlessed = () => this.pcsLuckVal >= this.blessingNeed()
  /** By pendant: how near a lucky recast is. */
  readonly luck = new Map<number, number>()
  /** The pendant with which the workshop's next page begins. */
  jumpInfo = 0
  getAll = () => DB.ins.bagDB.getAllPrecious().filter(({ vo, etab }) => vo && etab)
  /** Five that nobody wears can become a better one. */
  checkPreciousRed = () => {
    const counts = new Map<number, number>()
    for (const { itemId, vo, etab } of this.getAll()) if (etab!.newId && !vo!.wear) counts.set(itemId, (counts.get(itemId) ?? 0) + 1)
    return [...counts.values()].some((count) => count >= FIVE)
  }
  get combineRed() {
    return Number(this.checkPreciousRed())
  }

  getAttrVal = getAttrVal
  getPreciousBaseAttr = (id: number) => {
    const pendant = DB.ins.bagDB.getPreciousByMid(id)
    return pendant?.vo?.attr.map((entry) => attrOf(pendant, entry)) ?? []
  }
  /** What a gem beside the pendants does. */
  getGemSkill = (gem: number) => getSkillNew(getGemUpgrade(gem)?.skillId ?? 0)
  getColors = ColorQuality.getColorByQuality
  getColorsStr = ColorQuality.getColorStringByQuality
  /** An attribute's colour tells how near to its best it is, in ten-thousandths. */
  getAttrColor2 = (share: number) => this.getColors(gradeOfShare(share))
  getAttrColorStr = (share: number) => this.getColorsStr(gradeOfShare(share))
  getpfName = (fightType: number) => DB.ins.newRoleDB.POSTION_NAME[fightType] ?? ''
  getCampName = (camp: number) => DB.ins.newRoleDB.nameDic[camp] ?? ''
}
const gradeOfShare = (share: number) => 20 + 10 * Math.max(0, Math.min(4, Math.floor((5 * share) / WHOLE)))
DB.ins.preciousDB = new PreciousDB()

export const isRecastable = ({ vo, etab }: PreciousDataVo) =>
  !!vo && (etab?.quality ?? 0) >= Number(factorText(RECAST_FROM)) && !isFixed(vo.refine)
export const isCustomisable = ({ vo, etab }: PreciousDataVo) => !!vo && !vo.wear && !isFixed(vo.refine) && !!etab?.madeA1?.length

export const attrOf = ({ vo, etab }: PreciousDataVo, entry: Entry): NonNullable<AttrLine['attr']> => {
  const num = worthOf(getTreasureQuality(vo!.initialItemId), entry, vo!.refineAttrValue)
  const { max: most } = rangeOf(etab, entry.attrId)
  return { id: entry.attrId, num, most, p: most ? (WHOLE * num) / most : WHOLE }
}
/** With its refinements in the corner. */
export const drawPendant = (ui: ItemBox, pendant?: PreciousDataVo) => {
  drawItem(ui, pendant)
  if (pendant?.vo?.refine) ui.numLabel.text = `+${pendant.vo.refine}`
}
