/*
 * Sets up a temple with two branches, where one INCENSE pays in either. The item is registered
 * here under id 1103, the same id the recruit module's tally shop sells, so the number must stay
 * equal in both places.
 */
import type { getTempleGod } from '#features/recruit/temple/temple.store'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { CHEST, ORE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

export const HALLS = 533
const INCENSE = 1103
const NAME = '仙魔神殿'
extend(itemNew, { [INCENSE]: item('通灵香', 'censer', 5, '焚香叩殿，仙魔赐宝。') })
extend(functionOpen, { [HALLS]: { name: NAME, playerLv: 10 } })
extend(functionIcon, { [HALLS]: icon(HALLS, MORE, 5, 0, ['神殿', 'censer-people']) })
extend(system, { [HALLS]: { name: NAME, functionId: HALLS, linkID: HALLS, gives: [] } })

/**
 * The title is built from condition, so text and goal can't drift apart: task(5, INCENSE, 2) reads
 * 累计寻宝5次 and gives back 2 INCENSE.
 */
const task = (condition: number, id: number, num: number) => ({ title: `累计寻宝${condition}次`, condition, award: [{ id, num }] })
export const templeGod = table<typeof getTempleGod>()({
  2: {
    cost: [{ id: INCENSE, num: 1 }],
    branch: {
      1: { name: '仙殿', host: 'zuoci', preview: things([PEACH, 1], [PLAQUE, 1], [PILL, 3], [TONIC, 5], [1020, 10], [ORE, 10]) },
      2: { name: '魔殿', host: 'lvbu', preview: things([CHEST, 1], [TALLY, 2], [SUMMONS, 1], [SCROLL, 5], [1022, 20], [ORE, 15]) },
    },
    achieve: { 1: task(5, INCENSE, 2), 2: task(20, 1011, 2), 3: task(50, 1015, 20), 4: task(100, 1003, 3), 5: task(200, 1014, 3) },
  },
})
