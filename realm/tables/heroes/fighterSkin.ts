/*
 * Builds the hero skins with their attributes, prices and replaced skills. A skin's quality drives
 * its price and its gains at levels 0 to 5, and its id is used to look up the skills that belong
 * to it.
 */
import type { getFighterSkin } from '#play/players'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { skillsUnder } from '../../fights/skills'
import { skillOf } from '../fighter'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { SILK } from '../things'

const { LIFE, ATTACK } = AttributeType
const TOP = 5
extend(functionOpen, { [PC.FIGHTER_SKIN]: { name: '皮肤', playerLv: 5 } })

/**
 * At quality 80 a skin costs 40 SILK and gives 800 life and 80 attack at level 0, six times that
 * at level 5. Recycling then returns 20 + 20 = 40. An odd half of quality would make the price a
 * fraction, so keep quality even.
 */
const skin = (fighter: number, look: string, name: string, quality: number, time = -1) => ({
  fighter,
  name,
  rid: look,
  modelId: look,
  gdNew: `portrait-${look}`,
  quality,
  time,
  cost: [{ id: SILK, num: quality / 2 }],
  lv: Object.fromEntries(
    Array.from({ length: TOP + 1 }, (_, level) => [
      level,
      {
        attrOwn: [
          { id: LIFE, num: 10 * quality * (level + 1) },
          { id: ATTACK, num: quality * (level + 1) },
        ],
        attrAll: [{ id: LIFE, num: quality * (level + 1) }],
        costLv: [{ id: SILK, num: 10 * level }],
        recycle: [{ id: SILK, num: Math.floor(quality / 4) + 4 * level }],
      },
    ]),
  ),
})
const SKINS = {
  1: skin(201, 'guanyu_saint', '武圣临凡', 80),
  2: skin(201, 'guanyu_night', '单刀赴会', 70, 72),
  3: skin(203, 'zhaoyun_dragon', '银龙照胆', 80),
  4: skin(101, 'caocao_emperor', '魏武帝', 80),
  5: skin(206, 'liubei_emperor', '昭烈帝', 70),
  6: skin(402, 'diaochan_moon', '闭月', 80),
}
/** Some skins make another skill of their hero's, at each of its steps. */
export const fighterSkin = table<typeof getFighterSkin>()(
  Object.fromEntries(
    Object.entries(SKINS).map(([id, row]) => {
      // Old and new skills are paired by step. A skin without skills of its own gets an empty list
      // and an empty description.
      const skills = skillsUnder(row.fighter, Number(id))
      const skill = skills.map(({ id: now }, step) => ({ old: skillOf(row.fighter, step), now }))
      return [id, { ...row, skill, skillDes: skills[0] ? `${skills[0].name}：${skills[0].des}` : '' }]
    }),
  ),
)
