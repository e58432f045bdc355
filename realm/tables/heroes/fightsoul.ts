/*
 * Builds the war souls: three branches with five stars each, a shared ladder of levels, and the
 * skills that open as stars are gained. Star rows carry their skills as a string of ids, which the
 * loop at the end reads back through choicesAt to name each skill and record what it raises. That
 * loop therefore has to run after fightsoulConsume is built, and gainOfSoulSkill has nothing to
 * return before it.
 */
import { choicesAt } from '#features/heroes/war-soul/rules'
import type { getFightsoulConsume, getFightsoulUp } from '#features/heroes/war-soul/war-soul.tables'
import { AttributeType } from '#state/texts'
import { skillNew } from '../battle/skillNew'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { PILL, SCROLL, SOUL } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { 521: { name: '战魂', playerLv: 10 } })
extend(tipsShow, {
  41841: {
    text: '武将达到7星后，可消耗材料解锁一种战魂，之后可随时免费切换。<br/>战魂升至当前星级的等级上限后，即可升星，提升属性加成与技能等级。<br/>战魂达到指定星级后，可在解锁的格子中选择战魂技能。',
  },
})

const { LIFE, ATTACK, DEFENCE } = AttributeType
const TOP = 5
/**
 * Star n has 6 × n as its condition, so the fifth star stands at level 30.
 */
const LEVELS_A_STAR = 6

/** What the skills of a branch raise, two for each of its three places. */
const WORDS = { [LIFE]: '生命', [ATTACK]: '攻击', [DEFENCE]: '防御' }
const BASE = { [LIFE]: 800, [ATTACK]: 120, [DEFENCE]: 40 }
interface Branch {
  name: string
  /** Of life, attack and defence, in hundredths, for each star. */
  more: [life: number, attack: number, defence: number]
  /**
   * Two skills for each place, in order, so a branch needs exactly six; the loop below finds them
   * by position.
   */
  skills: [name: string, id: keyof typeof WORDS][]
}
const BRANCHES: Branch[] = [
  {
    name: '七杀',
    more: [4, 10, 4],
    skills: [
      ['斩铁', ATTACK],
      ['饮血', LIFE],
      ['裂阵', ATTACK],
      ['狂澜', DEFENCE],
      ['噬魂', ATTACK],
      ['不死', LIFE],
    ],
  },
  {
    name: '天府',
    more: [10, 4, 8],
    skills: [
      ['金城', DEFENCE],
      ['厚土', LIFE],
      ['铜墙', DEFENCE],
      ['反戈', ATTACK],
      ['长生', LIFE],
      ['镇魂', DEFENCE],
    ],
  },
  {
    name: '天机',
    more: [6, 8, 6],
    skills: [
      ['洞察', ATTACK],
      ['先机', DEFENCE],
      ['借势', LIFE],
      ['妙算', ATTACK],
      ['星移', DEFENCE],
      ['通玄', ATTACK],
    ],
  },
]
/** The stars at which a place opens; each second star after it raises its skills. */
const OPENS = [1, 2, 4]
/**
 * One digit for each part, so none may pass 9: branch 2, place 3, choice 1, level 1 is 82311.
 */
const skillId = (branch: number, place: number, choice: number, level: number) => 80_000 + 1000 * branch + 100 * place + 10 * choice + level
const skillsAt = (branch: number, star: number) =>
  OPENS.flatMap((opens, i) => {
    // Places that are still closed are left out. At star 4 the first two places are at level 2 and
    // the third has just opened at level 1, so branch 1 starts with 11:81112;12:81122.
    const level = 1 + Math.floor((star - opens) / 2)
    return star < opens ? [] : [1, 2].map((choice) => `${10 * (i + 1) + choice}:${skillId(branch, i + 1, choice, level)}`)
  }).join(';')

const gains = new Map<number, { id: number; num: number }>()
/** What a skill of a soul raises. */
export const gainOfSoulSkill = (id: number) => gains.get(id)

/**
 * The last star has nothing above it, so its item and hero costs are empty. Heroes in expend are
 * asked for only at stars 2 to 4. Star 3 of the first branch gives 100 × 3 × 10 = 3000 for attack.
 */
const star = (branch: number, n: number) => ({
  condition: LEVELS_A_STAR * n,
  attr: [LIFE, ATTACK, DEFENCE].map((id, i) => ({ id, num: 100 * n * BRANCHES[branch - 1]!.more[i]! })),
  itemID: n < TOP ? [{ id: PILL, num: 5 * n }] : [],
  expend: n > 1 && n < TOP ? [{ num: 1, star: 5 }] : [],
  expendItemID: n < TOP ? [{ num: n > 2 ? 2 : 1, star: 5 }] : [],
  consumeSkill: [{ id: SCROLL, num: 2 * n }],
  skill: skillsAt(branch, n),
})
export const fightsoulConsume = table<typeof getFightsoulConsume>()(
  Object.fromEntries(
    BRANCHES.map(({ name }, i) => [i + 1, { name, lv: numbered(Array.from({ length: TOP }, (_, n) => star(i + 1, n + 1))) }]),
  ),
)
/**
 * Has 31 rows, one more than the 30 levels that five stars cover. Attributes are totals for the
 * level, and the SOUL cost climbs from 40 to 640.
 */
export const fightsoulUp = table<typeof getFightsoulUp>()(
  Object.fromEntries(
    Array.from({ length: TOP * LEVELS_A_STAR + 1 }, (_, i) => [
      i + 1,
      {
        attr: [
          { id: LIFE, num: 150 * (i + 1) },
          { id: ATTACK, num: 22 * (i + 1) },
          { id: DEFENCE, num: 8 * (i + 1) },
        ],
        consume: [{ id: SOUL, num: 40 + 20 * i }],
      },
    ]),
  ),
)

// Branch, choice and level count from 0 here, but place from 1, which is why the others are
// shifted where they are used.
for (const [branch, { skills }] of BRANCHES.entries())
  for (const place of [1, 2, 3])
    for (const [choice, { steps }] of choicesAt(fightsoulConsume[branch + 1]!.lv, place).entries())
      for (const [level, { id }] of steps.entries()) {
        // Place 2 with the second choice is skills[3]. In the first branch that is a defence
        // skill, and its second step gives 40 × 2 × 2 = 160, the same number for the gain and the
        // description.
        const [name, attribute] = skills[2 * (place - 1) + choice]!
        const num = BASE[attribute]! * place * (level + 1)
        gains.set(id, { id: attribute, num })
        extend(skillNew, { [id]: { name, icon: name, des: `${WORDS[attribute]}提高${num}点`, type: 1, floatType: '' } })
      }
