/*
 * Lists the looks of the player's own figure, keyed by sex and then by dress, with their gains and
 * the way each is unlocked. `dress` sets the defaults of a look won without payment, and what a
 * caller passes as `more` is laid over them. Number 3 is the court dress for both sexes, and
 * `roleOfficial` refers to it by that number, so it must keep its place.
 */
import { FASHION } from '#features/heroes/lord/kinds'
import type { FashionRow, getRoleInfo } from '#play/players'
import { AttributeType } from '#state/texts'
import { table } from '../rows'
import { SILK } from '../things'

const { LIFE, ATTACK } = AttributeType
/**
 * Attack is a tenth of life, 300 giving 30, so life should be a multiple of ten to keep it whole.
 */
const gains = (life: number) => [
  { id: LIFE, num: life },
  { id: ATTACK, num: life / 10 },
]
/** The first is everybody's own. */
const dress = (look: string, name: string, life: number, more: Partial<FashionRow>) => ({
  model: look,
  icon: look,
  smallIcon: look,
  pic: look,
  name,
  show: 1,
  type: FASHION.own,
  skinAtrr: life ? gains(life) : [],
  unLockType: 1,
  ...more,
})
/**
 * Holds no price: each row that spreads this adds its own in `para`.
 */
const BOUGHT = { unLockType: 2, desc: '消耗蜀锦解锁' }
/** Won with an office: see `roleOfficial`. */
const COURT = { unLockType: 1, desc: '升至太守可得' }
/**
 * Here `para` is the id of the hero who must be owned, written as a string, not a price.
 */
const heroLook = (look: string, name: string, hero: number, life = 300) =>
  dress(look, name, life, { type: FASHION.hero, unLockType: 3, para: String(hero), desc: `拥有${name}解锁` })

/** The player's own figure by sex and dress. */
export const roleInfo = table<typeof getRoleInfo>()({
  1: {
    skinId: {
      1: dress('liubei', '布衣', 0, { desc: '初始拥有' }),
      2: dress('liubei_warrior', '戎装', 300, { ...BOUGHT, para: `[2,${SILK},20]` }),
      3: dress('liubei_scholar', '朝服', 500, COURT),
      4: dress('liubei_emperor', '冕服', 1000, { ...BOUGHT, para: `[2,${SILK},50]`, time: 72 }),
      5: heroLook('zhaoyun', '赵云', 203, 800),
      6: heroLook('guanyu', '关羽', 201),
      7: heroLook('zhuge', '诸葛亮', 202),
      8: heroLook('zhouyu', '周瑜', 301),
      9: heroLook('lvbu', '吕布', 401),
    },
  },
  2: {
    skinId: {
      1: dress('sunshangxiang', '布衣', 0, { desc: '初始拥有' }),
      2: dress('sunshangxiang_court', '戎装', 300, { ...BOUGHT, para: `[2,${SILK},20]` }),
      3: dress('sunshangxiang_empress', '朝服', 500, COURT),
      4: dress('diaochan_moon', '霓裳', 1000, { ...BOUGHT, para: `[2,${SILK},50]`, time: 72 }),
      5: heroLook('diaochan', '貂蝉', 402, 800),
      6: heroLook('zhenji', '甄姬', 104),
      7: heroLook('sunshangxiang', '孙尚香', 302),
    },
  },
})
