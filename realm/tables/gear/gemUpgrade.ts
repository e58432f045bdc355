import { PC } from '#state/function-ids'
import type { getGemUpgrade } from '#state/gear'
import { AttributeType } from '#state/texts'
import { factors } from '../factors'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN } from '../things'
import { graded, type Kind } from './treasureSkill'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const SAND = 5101
const REMOVAL = 30905
extend(factors, { [REMOVAL]: { value: `[1,${COIN},20000]` } })

const GEMS: [gem: string, icon: string, skill: Kind][] = [
  ['琥珀', 'gem', ['凝血', '生命提高#点', { id: LIFE, num: 300 }]],
  ['玛瑙', 'ruby', ['战意', '攻击提高#点', { id: ATTACK, num: 40 }]],
  ['黑曜石', 'geode', ['磐石', '防御提高#点', { id: DEFENCE, num: 26 }]],
  ['猫眼石', 'crystal', ['洞察', '暴击率提高#%', { id: CRIT, num: 180 }]],
]
const skills = graded(
  GEMS.map(([, , skill]) => skill),
  81_000,
)
/** The button of the bag's window that leads to the next one. */
const rising = { buttonId: 5, id: 80_901 }
/** Three of a gem make the next one. */
const THREE = 3
const gems = skills.map(({ id: skillId, kind, type, des, gain }) => {
  const [gem, icon] = GEMS[kind]!
  const id = 5200 + 10 * kind + type
  const next = type < 5 ? id + 1 : 0
  const row = {
    quality: 10 * (type + 1),
    skillId,
    consumeEquip: [{ id: SAND, num: 5 * type }],
    consume: next
      ? [
          { id, num: THREE },
          { id: COIN, num: 5000 * type },
        ]
      : [],
    guide: next,
  }
  const more = { jump: next ? [rising] : [] }
  return { id, row, gain, thing: item(`${'一二三四五'[type - 1]}级${gem}`, icon, type + 1, `镶入玉佩旁的宝石插槽，${des}。`, more) }
})
extend(itemNew, Object.fromEntries(gems.map(({ id, thing }) => [id, thing])))
// The better ones are made in the bag.
extend(system, {
  [rising.id]: { name: '宝石升级', functionId: PC.BAG_ID, linkID: PC.BAG_ID, gives: gems.flatMap(({ row }) => row.guide || []) },
})
export const gemUpgrade = table<typeof getGemUpgrade>()(Object.fromEntries(gems.map(({ id, row }) => [id, row])))
export const gainOfGem = (gem: number) => gems.find(({ id }) => id === gem)?.gain
