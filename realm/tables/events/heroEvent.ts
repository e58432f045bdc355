import type { getFighterActivityLogin, getFighterActivityShop, getFighterActivityTry } from '#features/events/hero-event/hero-event.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { battlePassDrawF } from '../commerce/passes'
import { addStarGift } from '../commerce/starGift'
import { addEvent, rounds } from '../event'
import { fighter } from '../fighter'
import { TOP } from '../functionIcon'
import { fighterTry } from '../heroes/fighterTry'
import { reward } from '../itemNew'
import { fixedBonus, fixedBonusGift, fixedBonusS } from '../recruit/fixedBonus'
import { extend, numbered, table } from '../rows'
import { BREAKSTONE, CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SILK, SUMMONS, TALLY, things } from '../things'
import { FEATURED, fighterActivity, SEED } from './newHero'

const ORDER = 12
const LAMP = 1101
/** How long one of them lasts. */
export const DAYS = 7
const runs = rounds(DAYS, 2 * DAYS, FEATURED.length)
addEvent(PC.FIGHTERACT_STAR, {
  id: 3070,
  name: '名将专场',
  playerLv: 9,
  icon: [TOP, 6, 1, ['专场', 'glaive-feast']],
  gives: ['fighterActivityShop', 'fighterActivityLogin', 'fighterActivityTry', 'newFighterActivityTask'],
  sells: [SEED],
  earns: [SEED],
  help: {
    307004:
      '从可选武将中确定一名专属武将，活动期间无法更换。<br/>专属武将每升至一个新的星级，可免费领取一份赠礼，并可购买该星级的专属礼包。',
    307003:
      '与专场武将切磋，次数不限，以单次最高伤害计算伤害等级。<br/>每天21点，伤害等级奖励通过邮件发放；活动结束后发放排名奖励。<br/>首次开启莲台馈赠免费，其后消耗金莲子，花心即是武将本人。',
  },
  runs,
})

const PACKS = 30_720
extend(charge, {
  [PACKS]: pack('超值战令', 6800),
  [PACKS + 1]: pack('置换礼包', 6800),
  [PACKS + 2]: pack('心愿礼包·壹', 600),
  [PACKS + 3]: pack('心愿礼包·贰', 6800),
  [PACKS + 4]: pack('锦衣礼包', 3000),
  [PACKS + 5]: pack('华裳礼包', 12_800),
  [PACKS + 6]: pack('神装礼包', 32_800),
})

/** Whose event it is, round by round. `skins`: those that go with the packs. */
const HEROES = [
  { title: '武圣降临', skins: [2, 1, 1], looks: ['guanyu_night', 'guanyu_saint', 'guanyu_saint'] },
  { title: '银龙出世', skins: [3, 3, 3], looks: ['zhaoyun', 'zhaoyun_dragon', 'zhaoyun_dragon'] },
  { title: '闭月倾城', skins: [6, 6, 6], looks: ['diaochan', 'diaochan_moon', 'diaochan_moon'] },
].map((one, i) => ({ ...one, tid: FEATURED[i]!, row: i + 1 }))
const byRow = <R>(of: (one: (typeof HEROES)[number]) => R) => Object.fromEntries(HEROES.map((one) => [one.row, of(one)]))
const WISHES = 1
const PASS = 2
/** Its gifts for stars: their row, and the function by which they are asked for. */
const STAR_ROW = 4
const STAR_GIFT = 5641
extend(
  fighterActivity,
  byRow(({ title: activityName, tid, row }) => ({
    activityName,
    fighterTry: row,
    fighterActivityR: WISHES + row,
    fighterBattle: tid,
    fighterShop: row,
    star: STAR_ROW,
    battlePass: PASS,
    login: 1,
  })),
)

// ---- Stars bring gifts to whom the player chooses
addStarGift(STAR_ROW, STAR_GIFT, '名将升星', [...FEATURED, 101, 202, 301], PC.FIGHTERACT_STAR)

// ---- The hero can be tried, and others exchanged
for (const { tid } of HEROES) if (!fighterTry[tid]) extend(fighterTry, { [tid]: { time: 3, star: 7 } })
const STARS = 5
const CAMPS = [1, 2, 3]
const exchanged = Object.values(fighter).filter(({ camp, initialStar }) => CAMPS.includes(camp) && initialStar === STARS)
const camp = { displace: exchanged.map(({ id }) => id), targetCamp: CAMPS }
export const fighterActivityTry = table<typeof getFighterActivityTry>()(
  byRow(({ tid }) => {
    const { modelId = '', name } = fighter[tid]!
    return {
      fighterId: tid,
      rid: modelId,
      name,
      star: STARS,
      limit: 3,
      costItem: things([ORDER, 100]),
      pic: `try_${modelId}`,
      camp: Object.fromEntries(CAMPS.map((one) => [one, camp])),
      reward: things([ORDER, 200], [PLAQUE, 5], [JADE, 680], [PILL, 20]),
      tag: 5,
      times: 2,
      chargeId: PACKS + 1,
    }
  }),
)

// ---- Wishes: the hero himself stands first
extend(
  fixedBonus,
  Object.fromEntries(
    HEROES.map(({ tid, row }) => {
      const others = [201, 203, 402, 102, 301, 501].filter((one) => one !== tid)
      return [WISHES + row, { ...fixedBonus[1]!, charge: 2, select: [tid, ...others, PEACH].map((id) => reward(id, 1)) }]
    }),
  ),
)
for (const { tid } of HEROES) if (!fixedBonusS[tid]) extend(fixedBonusS, { [tid]: { times: fixedBonusS[201]!.times } })
const DAILY = 1
const gift = (times: number, type: number, chargeId: number, ...all: [number, number][]) => ({
  times,
  type,
  chargeId,
  reward: things(...all),
})
extend(fixedBonusGift, {
  2: {
    gifts: {
      1: gift(1, DAILY, 0, [LAMP, 1]),
      2: gift(3, 2, PACKS + 2, [LAMP, 5], [JADE, 60]),
      3: gift(5, 2, PACKS + 3, [LAMP, 60], [JADE, 680], [CHEST, 1]),
    },
  },
})

// ---- Packs with skins, the pass, the days
const SHOP = [
  { name: '锦衣礼包', tone: 'blue', all: things([SILK, 45], [JADE, 300], [SUMMONS, 5]) },
  { name: '华裳礼包', tone: 'red', all: things([SILK, 120], [JADE, 1280], [PLAQUE, 8], [BREAKSTONE, 300]) },
  { name: '神装礼包', tone: 'gold', all: things([SILK, 300], [JADE, 3280], [PLAQUE, 20], [TALLY, 10], [CHEST, 3]) },
]
export const fighterActivityShop = table<typeof getFighterActivityShop>()(
  byRow(({ skins, looks }) => ({
    subId: Object.fromEntries(
      SHOP.map(({ name, tone, all }, i) => [
        i + 1,
        { chargeId: PACKS + 4 + i, name, pic: `${looks[i]}-gift-${tone}`, fighterSkinAttr: skins[i]!, reward: all },
      ]),
    ),
  })),
)
const free = things([COIN, 30_000], [SCROLL, 8], [PILL, 3], [LAMP, 1], [SUMMONS, 2], [BREAKSTONE, 60], [PLAQUE, 2])
const sold = [
  things([JADE, 100], [SCROLL, 20]),
  things([LAMP, 3], [PILL, 8]),
  things([JADE, 150], [BREAKSTONE, 100]),
  things([PLAQUE, 2], [SCROLL, 30]),
  things([LAMP, 5], [JADE, 200]),
  things([PLAQUE, 3], [BREAKSTONE, 200]),
  things([CHEST, 2], [PLAQUE, 5]),
]
extend(battlePassDrawF, {
  [PASS]: {
    charge: PACKS,
    reward: things([JADE, 680], [PLAQUE, 3]),
    days: numbered(free.map((one, i) => ({ rewardF: [one], rewardC: sold[i]! }))),
  },
})
const login = things([SUMMONS, 3], [COIN, 80_000], [SEED, 2], [SCROLL, 30], [LAMP, 3], [PILL, 15], [PLAQUE, 10])
export const fighterActivityLogin = table<typeof getFighterActivityLogin>()({
  1: { days: numbered(login.map((one) => ({ award: [one] }))) },
})
