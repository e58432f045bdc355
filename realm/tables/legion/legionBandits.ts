import type { getSendarmed } from '#features/legion/bandits/bandits.tables'
import { FACTOR } from '#features/legion/bandits/rules'
import { factors } from '../factors'
import { extend, table } from '../rows'
import { COIN, JADE, things } from '../things'
import { tipsShow } from '../tipsShow'
import { DRAWING, LAMP, legionPlace, SERVICE } from './legion'

legionPlace(511, '军团剿匪', { playerLv: 21, gives: ['sendarmed'] })
extend(factors, {
  [FACTOR.mostBuffs]: { value: '10' },
  [FACTOR.buffPrice]: { value: '50' },
  [FACTOR.mostFights]: { value: '16' }, // those that are free, and all that the highest VIP level may buy
  [FACTOR.freeFights]: { value: '2' },
  [FACTOR.buff]: { value: '500' },
  [FACTOR.prices]: { value: '[20,40,60,80,100]' },
})

extend(tipsShow, {
  511001: {
    text: '全军团共同讨伐各层匪首，匪首损失的生命不会恢复，击败后即可进入下一层。<br/>每次挑战无论胜负皆有奖励，击败匪首者另有犒赏。<br/>挑战过后，可按上次的伤害直接扫荡。<br/>击鼓助威可提升全军团的伤害。<br/>每周一匪寇重新集结，层数、助威与伤害排行随之重置。',
  },
})

const LEADERS = [404, 105, 303, 403, 204, 401]
const LAYERS = 50
/** How strong he is who holds a layer. */
export const levelAt = (layer: number) => 16 + 2 * layer
export const sendarmed = table<typeof getSendarmed>()(
  Object.fromEntries(
    Array.from({ length: LAYERS }, (_, i) => {
      const layer = i + 1
      const icon = LEADERS[i % LEADERS.length]!
      const award = things([SERVICE, 60 + 2 * layer], [DRAWING, 3 + Math.floor(layer / 5)], [COIN, 10_000 + 1000 * layer])
      const prize = things([JADE, 20], [LAMP, 1])
      return [layer, { id: layer, icon, award, prize }]
    }),
  ),
)
