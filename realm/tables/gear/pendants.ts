import type { getTreasureRefine, getTreasureWash } from '#features/gear/pendants/pendants.tables'
import type { getTreasureQuality } from '#state/gear'
import { AttributeType } from '#state/texts'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COIN } from '../things'
import { tipsShow } from '../tipsShow'
import { treasureSkill } from './treasureSkill'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const SAND = 5101
const LOCK = 5102
const MARROW = 5103
const CINNABAR = 5104
const pendant = (name: string, icon: string, grade: number, des: string) =>
  item(name, icon, grade, des, { itemType: KIND.treasure, bagType: 3 })
extend(itemNew, {
  5011: pendant('青玉佩', 'jadeFish', 3, '山间青玉琢成，佩戴后提升武将属性。'),
  5012: pendant('碧玉佩', 'jadeFish', 4, '碧色通透，可重铸属性与技能。'),
  5013: pendant('紫玉佩', 'jadeFish', 5, '紫气东来，重铸时可锁定属性与技能。'),
  5021: pendant('和氏璧·华', 'jade', 8, '精炼一重的和氏璧，光华夺目。'),
  5022: pendant('和氏璧·天', 'jade', 9, '精炼二重的和氏璧，受命于天。'),
  [SAND]: item('琢玉砂', 'ore', 4, '重铸玉佩所需的细砂。'),
  [LOCK]: item('锁玉扣', 'padlock', 5, '重铸玉佩时，可锁定一条属性或技能。'),
  [MARROW]: item('天工玉髓', 'geode', 7, '定制玉佩的属性与技能时消耗。'),
  [CINNABAR]: item('昆吾石', 'crystal', 7, '坚逾精金，用于精炼玉佩。'),
  5110: item('玉匣', 'gift', 4, '匣中藏有五枚青玉佩与些许琢玉砂。', {
    useType: 1,
    out: [
      [KIND.treasure, 5011, 5],
      [KIND.item, SAND, 20],
    ],
    label: 8,
  }),
})
extend(functionOpen, {
  8010: { name: '玉佩定制', playerLv: 30 },
  8011: { name: '玉佩精炼', playerLv: 20 },
})
extend(factors, {
  // luck by grade; the blessing of combinations and what it brings; grades from which a recast allows locks, and is possible at all
  24001: { value: '60:20,70:30' },
  24002: { value: '20' },
  24003: { value: `[2,5110,1];[2,${LOCK},5];[2,${CINNABAR},3]` },
  24004: { value: '50' },
  25002: { value: '40' },
})
extend(tipsShow, {
  52704: {
    text: '重铸会随机产生新的属性与技能，保存后替换原有的。<br/>锁定的属性与技能不会改变，每多锁定一条，消耗随之增加。<br/>幸运值集满后，可自选三个技能，下次重铸必得其一。',
  },
  52706: { text: '可为玉佩的每条属性与技能指定结果，每指定一条消耗一份材料。<br/>未定制的属性与技能将随机重铸一次，结果立即生效。' },
  52705: {
    text: '五枚相同的玉佩可合成一枚更高品质的玉佩。<br/>锁定其中一枚，可保留它的技能。<br/>每次合成增加1点祝福值，集满后可领取奖励。',
  },
})

/** By the place of an entry: what it may be. */
export const POOLS = [
  [LIFE, ATTACK, DEFENCE],
  [CRIT, 42, 43, 44],
  [45, 46],
]
/** What a grade gives at most; refined ones twice and four times as much as what they were made of. */
const mostOf = (id: number, grade: number) => {
  const { [id]: base = 60 } = { [LIFE]: 450, [ATTACK]: 60, [DEFENCE]: 35 }
  return base * (grade > 7 ? 7 * 2 ** (grade - 7) : grade)
}
/** The skills that a grade can have are as good as itself. */
export const skillsOf = (grade: number) =>
  Object.values(treasureSkill)
    .filter(({ type }) => type === Math.min(5, grade - 2))
    .map(({ id }) => id)

const CHOSEN = 60
const NEXT: Record<number, number> = { 5011: 5012, 5012: 5013, 5013: 5002, 5002: 5001 }
const GRADE: Record<number, number> = { 5011: 3, 5012: 4, 5013: 5, 5002: 6, 5001: 7, 5021: 8, 5022: 9 }
const kind = (grade: number, newId = 0) => {
  const isChosen = 10 * grade >= CHOSEN
  const options = (place: number) => (isChosen ? POOLS[place]!.map((id) => ({ id, num: id })) : [])
  return {
    quality: 10 * grade,
    newId,
    range: POOLS.flat().map((id) => ({ id, min: Math.round(0.4 * mostOf(id, grade)), max: mostOf(id, grade) })),
    consumeH: newId && grade > 3 ? [{ id: LOCK, num: grade - 2 }] : [],
    costR: [
      { id: SAND, num: 2 * grade },
      { id: COIN, num: 1000 * grade },
    ],
    costRH: [{ id: LOCK, num: 1 }],
    costA: isChosen ? [{ id: MARROW, num: grade - 4 }] : [],
    madeA1: options(0),
    madeA2: options(1),
    madeA3: options(2),
    madeS1: isChosen ? skillsOf(grade) : [],
    madeS2: isChosen ? skillsOf(grade - 1) : [],
    wishSkill: isChosen ? 100 + grade : 0,
  }
}
export const treasureQuality = table<typeof getTreasureQuality>()(
  Object.fromEntries(Object.entries(GRADE).map(([id, grade]) => [id, kind(grade, NEXT[Number(id)])])),
)
export const treasureRefine = table<typeof getTreasureRefine>()({
  5001: { next: 5021, cost: [{ id: CINNABAR, num: 10 }] },
  5021: { next: 5022, cost: [{ id: CINNABAR, num: 30 }] },
})
/** Choices bring what stands last. The best is left to luck. */
const GOOD = [6000, 9000]
export const treasureWash = table<typeof getTreasureWash>()({
  ...Object.fromEntries(POOLS.flat().map((attr) => [attr, { attr, souId: { 1: { attrRange: GOOD } } }])),
  ...Object.fromEntries([6, 7, 8, 9].map((grade) => [100 + grade, { souId: numbered(skillsOf(grade).map((skillId) => ({ skillId }))) }])),
})
