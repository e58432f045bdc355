/*
 * Sets up dungeons for teams of three: the copies with their prizes and drops, the battle behind
 * each, and the robots who fill empty places. One list of copies drives everything, so a robot's
 * strength follows the power of the boss it will face. Building the tables also has effects
 * elsewhere, as battles and the robots' heroes are registered along the way. Copies are numbered
 * from 1, while the list is read from 0.
 */
import { COPY, isRobot, JOINS } from '#features/pvp/team-copy/rules'
import type { getMultiInsNew, getMultiRobot } from '#features/pvp/team-copy/team-copy.tables'
import { AttributeType } from '#state/texts'
import { rng } from '../../art/random'
import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { names } from '../../texts/names'
import { hold } from '../battle/holds'
import { monsterOf } from '../battle/monsterNew'
import { npcNew } from '../battle/npcNew'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { starsOfFoe } from '../heroes/generals'
import { practice } from '../main/practice'
import { parameter } from '../parameter'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, things } from '../things'
import { tipsShow } from '../tipsShow'

/**
 * Opens the feature and is also the level of the first copy, so the two cannot drift apart.
 */
const LEVEL = 25
extend(functionOpen, { [COPY]: { name: '试炼副本', playerLv: LEVEL } })
extend(system, { [COPY]: { name: '试炼副本', functionId: COPY, linkID: COPY, gives: ['multiInsNew'] } })
extend(practice, {
  9: { funs: COPY, name: '试炼副本', desc: '三人结队，各遣猛将，共破洞中凶煞', reward: things([PLAQUE, 1], [PILL, 10], [BREAKSTONE, 100]) },
})
/** Seconds until the first robot joins; the next takes as long again. */
export const JOIN_TIME = 3
// The setting lies two levels deep: the first part of the key picks the row, the second the entry
// in it. The value is stored as text.
extend(parameter, { [JOINS[0]]: { sec: { [JOINS[1]]: { value: String(JOIN_TIME) } } } })
extend(tipsShow, {
  421001: {
    text: '三人结队，合力挑战洞中凶煞。<br/>创建队伍后自动招募队友，最先入队者为队长。<br/>队长从三人的武将中点选五名出战，每人最多两名，同名武将不可同时上阵。<br/>得胜后全队皆有奖励：首次通关必得厚赏，此外每日前10次有机会得到掉落。<br/>通关过的副本可快速扫荡。',
  },
})

/** The player's level from which on each is open, who waits there, how strong he is, and how many lives he has: some are easily hurt. */
const COPIES = [
  [LEVEL, 404, 74, 8],
  [30, 303, 86, 8],
  [40, 403, 106, 4],
  [50, 105, 128, 4],
  [60, 304, 148, 12],
  [70, 205, 168, 7],
  [85, 401, 196, 4],
  [100, 204, 224, 4],
] as const
export const battleOf = (insId: number) => 750_000 + insId
/** What makes one man a match for five, in ten-thousandths more of his attributes. */
export const bossSharesOf = (insId: number) => ({
  [AttributeType.LIFE]: 10_000 * (COPIES[insId - 1]![3] - 1),
  [AttributeType.ATTACK]: 10_000,
})
/** `drops`: each with its chance in hundredths. */
export const multiInsNew = table<typeof getMultiInsNew, 'chance'>()(
  Object.fromEntries(
    COPIES.map(([level, showFighter, power], i) => {
      const insId = i + 1
      // The battle is registered together with its row, under the id that `battleOf` gives to
      // others, so a new copy needs no further step.
      hold(battleOf(insId), power, showFighter, 1)
      // Amounts grow with the copy while chances stay fixed. The third copy, with i = 2, drops
      // 50,000 coins for certain and 120 breakstones in 60 cases of 100.
      const drop = (id: number, num: number, chance: number) => ({ id, num, chance })
      return [
        insId,
        {
          insId,
          level,
          name: `${level}级试炼副本`,
          showFighter,
          reward: things([JADE, 100 + 50 * i], [PLAQUE, 2 + i], [PILL, 20 + 10 * i]),
          drops: [
            drop(COIN, 20_000 + 15_000 * i, 100),
            drop(BREAKSTONE, 60 + 30 * i, 60),
            drop(SCROLL, 10 + 5 * i, 50),
            drop(PILL, 5 + 3 * i, 40),
            drop(SUMMONS, 1, 15),
            drop(PLAQUE, 1, 10),
          ],
        },
      ]
    }),
  ),
)

/**
 * Must not exceed 10: copy 3 owns the ids 30 to 35, and an eleventh robot would take the first id
 * of copy 4.
 */
const CREWS = 6
const HEROES = 4
const SPIRIT = 7
const heroes = Object.values(fighter).flatMap(({ id, camp }) => (camp < SPIRIT ? id : []))
const calledBy = Object.values(names)
/** Heroes of robots have as many stars as their level deserves. */
const npcOf = (tid: number, star: number) => {
  // Hero and star share one number: hero 105 with 5 stars is 52,105. Stars must stay below 20, or
  // two heroes could meet on one id.
  const npcId = 50_000 + 20 * tid + star
  const { name, camp } = fighter[tid]!
  // Several robots may draw the same hero with the same stars, so the row is added only the first
  // time.
  if (!npcNew[npcId]) extend(npcNew, { [npcId]: { name, camp, star, model: String(tid) } })
  return npcId
}
/** Those who join a team for a copy. */
export const robotsOf = (insId: number) => Array.from({ length: CREWS }, (_, i) => 10 * insId + i)
export const multiRobot = table<typeof getMultiRobot>()(
  Object.fromEntries(
    COPIES.flatMap(([lordLevel, , power], i) =>
      robotsOf(i + 1).map((id, n) => {
        // Robots and players are told apart by their number alone, so a clash stops the program on
        // load instead of passing a robot off as a player.
        if (!isRobot(id)) throw new Error(`${id} is a player's number`)
        const draw = rng(`crew ${id}`)
        const tids = new Set<number>()
        while (tids.size < HEROES) tids.add(draw.pick(heroes))
        // The crew ranges from six levels below the boss's power to one below: for the first copy,
        // with power 74, that is 68 to 73.
        const level = power - 6 + n
        const star = starsOfFoe(level)
        // The inner call adds the hero's row before `monsterOf` is given its id, and the fighting
        // power is reckoned from the same hero, level and stars.
        const monster = [...tids].map((tid) => ({
          monsterID: monsterOf(npcOf(tid, star), level),
          fighting: powerOfAttributes(attributesOf({ tid, level, star })),
        }))
        // The robot's total is the sum over its four heroes, so it agrees with the list shown
        // beside it.
        const playerfighting = monster.reduce((sum, { fighting }) => sum + fighting, 0)
        const name = draw.pick(calledBy).a + draw.pick(calledBy).c
        return [id, { name, head: [...tids][0]!, level: lordLevel + n, playerfighting, monster }]
      }),
    ),
  ),
)
