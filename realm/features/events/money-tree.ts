/*
 * Gives gold for shaking a tree, some times a day for nothing and then for jade, and opens chests
 * by the number of shakes. Both requests work on one record a day, so a chest has to be opened on
 * the day its shakes were made.
 */
import { FREE, MOST, PRICE } from '#features/events/money-tree/rules'
import { PC } from '#state/function-ids'
import { vipLevel } from '../../server/credit'
import { answers, COIN, claim, INGOT, LEVEL, type Me, pick, refuse, today } from '../../server/play'
import { DROP, goldAward, LUCK } from '../../tables/events/goldAward'
import { factors, SHOW } from '../../tables/factors'

const TREE = 1
const numberIn = (factor: number) => Number(factors[factor]!.value)
const tree = today('moneyTree', () => ({ useTimes: 0, freeTimes: 0, totalGold: 0, vipGold: 0, openedChests: [] as number[] }))
const shake = (me: Me) => {
  const times = Number(pick(Object.keys(LUCK), (one) => LUCK[Number(one)]!))
  const plain = DROP.base + DROP.level * (me.player.values[LEVEL] ?? 1)
  // Rounded down for a single shake before it is multiplied: plain 1005, a rate of 10 and level 3
  // give 301, and luck 2 makes the bonus 602.
  const more = Math.floor((plain * DROP.vip * vipLevel(me)) / 100)
  tree(me).vipGold += more * times
  return { key: (plain + more) * times, value: times }
}

export default answers(PC.LUCKGOLD, {
  MONEY_TREE_GET_INFO: (me) => ({ id: TREE, ...tree(me) }),
  MONEY_TREE_SHAKE(me, times) {
    if (times !== 1 && times !== 10) refuse('badCount')
    const mine = tree(me)
    // Ten shakes with one of three free ones used: min(10, 3 - 1) = 2 free, 8 paid.
    const free = Math.min(times, numberIn(FREE) - mine.freeTimes)
    if (mine.useTimes + times > numberIn(FREE) + numberIn(MOST)) refuse('soldOut')
    if (times > free) me.take([{ id: INGOT, num: (times - free) * numberIn(PRICE) }])
    mine.freeTimes += free
    mine.useTimes += times
    const goldList = Array.from({ length: times }, () => shake(me))
    const num = goldList.reduce((sum, { key }) => sum + key, 0)
    mine.totalGold += num
    me.give([{ id: COIN, num }])
    const { openedChests, ...told } = mine
    return { ...told, goldList, times }
  },
  MONEY_TREE_OPEN_CHEST(me, chestId) {
    const { condition, reward } = goldAward[TREE]!.id[chestId] ?? refuse('unknown')
    if (tree(me).useTimes < condition) refuse('early')
    claim(tree(me).openedChests, chestId)
    me.give(reward, SHOW.window)
    return { chestId }
  },
})
