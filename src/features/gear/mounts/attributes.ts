import { AttributeUtils, getAttrName, type Item } from '#state'
import { getHorse, getHorseStarStar, getHorseTalentOrderId } from './mounts.tables'

/** What a mount gives its rider, by where that comes from. */
export const HorseAttrUtils = {
  calAttr: (...lists: (readonly Item[])[]) => AttributeUtils.addAttribute([], lists.flat()),
  calHorseBaseAttr: (id: number) => getHorse(id)?.attr ?? [],
  calHorseLevelAttr: (id: number, level = 1) => (getHorse(id)?.upAttr ?? []).map(({ id, num }) => ({ id, num: num * level })),
  /** A tier gives all that those before it gave. */
  calTalenAttr: (id: number, talent = 1) => getHorseTalentOrderId(id, talent)?.talentAttr ?? [],
  calHorseStarAttr: (id: number, star = 1) => getHorseStarStar(id, star)?.starAttr ?? [],
  calHorseTotalAttr(id: number, level = 0, talent = 0, star = 0) {
    const { calAttr, calHorseBaseAttr, calHorseLevelAttr, calTalenAttr, calHorseStarAttr } = HorseAttrUtils
    const gains = calAttr(calHorseBaseAttr(id), calHorseLevelAttr(id, level), calTalenAttr(id, talent), calHorseStarAttr(id, star))
    return gains.filter(({ num }) => num)
  },
  calHorseCap(id: number, level: number, star: number, talent: number) {
    const weigh = (attr: number) => (getAttrName(attr) ? (getAttrName(attr)?.power ?? 0) : 1)
    const gains = HorseAttrUtils.calHorseTotalAttr(id, level, talent, star)
    return Math.floor(gains.reduce((sum, { id, num }) => sum + num * weigh(id), 0) / 10_000)
  },
}
