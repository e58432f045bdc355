import type { getMine, getMineData, getMineRank, getMineRankReward, getMineRobber } from '#features/world/gem-mines/gem-mines.store'
import { AREAS, BANDS, FIRST_MINES, MINE_PRICES, MINES, RAID_PRICE, REST_PRICE, SHOP } from '#features/world/gem-mines/rules'
import { PROMPT } from '#windows/prompt-kinds'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { addPrompt } from '../promptTop'
import { extend, table } from '../rows'
import { addShop, sale } from '../shopNew'
import { system } from '../system'
import { JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 24
/** Raids of a day, and how many more can be bought. */
export const RAIDS = 5
export const MOST_BOUGHT = 10
/** What a fight that its guards lose takes from a mine. */
export const BLOW = 50
extend(functionOpen, { [MINES]: { name: '宝矿之争', playerLv: LEVEL } })
extend(system, {
  [MINES]: { name: '宝矿之争', functionId: MINES, linkID: MINES, gives: ['mineData', 'mineRobber', 'mineRankReward'] },
})
addPrompt(PROMPT.mine, MINES, ['geode', '矿脉失守', '守军不敌来犯之敌，请主公速往夺回！'])
extend(factors, { [MINE_PRICES]: { value: '300;600;1000' }, [RAID_PRICE]: { value: '30' }, [REST_PRICE]: { value: '10' } })
extend(tipsShow, {
  960001: {
    text: `三条矿线，各有十处矿区；占领过上一级矿区，方可进入下一级。<br/>派武将占矿后，矿脉自行产出，满八小时止，须及时采集。<br/>击败守军即可占领无主之矿；抢夺他人矿脉、讨伐山贼，每次消耗一次抢夺次数，每日${RAIDS}次。<br/>每胜一场，矿脉守备减${BLOW}，归零则易主，并可夺走三成产出。<br/>驻守的武将不可再占他矿，撤离或战败后须休整片刻，布阵时点选可加速。<br/>采集与夺矿可得积分，每周按个人与军团积分排名，奖励通过邮件发放。初始可占${FIRST_MINES}处矿脉。`,
  },
})

const CRYSTAL = 28

export const mine = table<typeof getMine>()({
  1: {
    blocGain: [
      { num: 2, gain: 500 },
      { num: 3, gain: 1000 },
      { num: 5, gain: 2000 },
    ],
  },
})
const GEMS = ['青石', '翡翠', '碧波', '紫晶', '琥珀', '赤焰', '黄金', '灵玉', '云霞', '天星']
const STARS = [3, 4, 4, 5, 5, 6, 6, 7, 8, 9]
/** What the guards of an area are worth, and everybody whom one meets there. */
export const powerAt = (area: number) => 10 + 7 * area
/** From this one on it takes two teams. */
const TWO_TEAMS = 5
const battleAt = (area: number, team: number) => MINES * 1000 + 10 * area + team
/** Whoever is left where the guards have gone. */
export const leftAt = (area: number) => battleAt(area, 9)
export const mineData = table<typeof getMineData>()(
  Object.fromEntries(
    GEMS.map((gem, i) => {
      const area = i + 1
      const teams = area < TWO_TEAMS ? [1] : [1, 2]
      for (const team of teams) hold(battleAt(area, team), powerAt(area), [105, 204, 303, 205][(i + team) % 4]!)
      hold(leftAt(area), Math.round(0.6 * powerAt(area)), 105, 2)
      return [
        area,
        {
          areaName: `${gem}矿区`,
          areaIcon: area,
          areaLv: area,
          mineName: `${gem}矿脉`,
          mineIcon: area,
          mineNume: 10,
          defense: BLOW * Math.ceil(area / 4),
          occupyRawer: things([CRYSTAL, 2 + area], [ORE, 1 + Math.ceil(area / 2)]),
          occupyScores: [2 + area, 20 + 10 * area],
          fighterStar: STARS[i]!,
          battleId: teams.map((team) => battleAt(area, team)),
          time: 8 * 3600,
        },
      ]
    }),
  ),
)

/** Who roams an area, by his place there, and as whom. */
const ROBBERS = [
  ['黄巾盗首', 9141],
  ['西凉悍匪', 9241],
  ['赤兔游侠', 9341],
  ['河北流寇', 9441],
] as const
const LIFE = 45
const BLOWS = 46
export const robberOf = (area: number, place: number) => 10 * area + place
export const mineRobber = table<typeof getMineRobber>()(
  Object.fromEntries(
    Array.from({ length: AREAS * BANDS }, (_, i) => {
      const [area, place] = [1 + Math.floor(i / BANDS), 1 + (i % BANDS)]
      const [name, icon] = ROBBERS[place - 1]!
      const battleId = battleAt(area, 4 + place)
      hold(battleId, powerAt(area) - 4 + 2 * place, icon)
      return [
        robberOf(area, place),
        {
          name,
          icon,
          battleId,
          scores: 10 * area + 10 * place,
          add: things([LIFE, 100 * place], [BLOWS, 50 * place]),
          gain: [500 + 500 * place, 3600 * (1 + Math.ceil(place / 2))],
          reward: things([CRYSTAL, 10 + 5 * area], [place % 2 ? SCROLL : PILL, 1 + Math.ceil(area / 2)], [JADE, 5 + 5 * place]),
        },
      ]
    }),
  ),
)

const PLAYERS = 1
const LEGIONS = 2
export const mineRank = table<typeof getMineRank>()({ [PLAYERS]: { maxRank: 50 }, [LEGIONS]: { maxRank: 20 } })
const band = (rank: number[], jade: number, crystals: number, ...more: [id: number, num: number][]) => ({
  rank,
  reward: things([JADE, jade], [CRYSTAL, crystals], ...more),
})
export const mineRankReward = table<typeof getMineRankReward>()({
  [PLAYERS]: {
    id: {
      1: band([1], 500, 1000, [PLAQUE, 3]),
      2: band([2], 400, 800, [PLAQUE, 2]),
      3: band([3], 300, 700, [PLAQUE, 2]),
      4: band([4, 10], 200, 500, [PLAQUE, 1]),
      5: band([11, 20], 150, 400, [SUMMONS, 3]),
      6: band([21, 50], 100, 300, [SUMMONS, 2]),
    },
  },
  [LEGIONS]: {
    id: {
      1: band([1], 300, 600, [TALLY, 1]),
      2: band([2], 250, 500, [SUMMONS, 5]),
      3: band([3], 200, 400, [SUMMONS, 4]),
      4: band([4, 10], 150, 300, [SUMMONS, 2]),
      5: band([11, 20], 100, 200, [SUMMONS, 1]),
    },
  },
})

/** For artifacts. */
const SKY_IRON = 131_011
addShop(SHOP, {
  name: '宝矿商店',
  group: 3,
  playerLv: LEVEL,
  coin: CRYSTAL,
  desc: '矿口的老掌柜只认矿晶，给的却都是实在货。',
  goods: [
    sale(SUMMONS, 1, 200, { only: 3 }),
    sale(SCROLL, 10, 150, { only: 5 }),
    sale(PILL, 3, 180, { only: 3 }),
    sale(1006, 5, 80, { only: 10 }),
    sale(ORE, 20, 60, { only: 10 }),
    sale(TALLY, 1, 900, { only: 1 }),
    sale(PLAQUE, 1, 1500, { only: 1 }),
    sale(SKY_IRON, 20, 100, { only: 5 }),
  ],
})
