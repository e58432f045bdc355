import type { getEightSects } from '#features/world/eight-sects/eight-sects.store'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { functionIcon, icon, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

extend(functionOpen, { [PC.FACTION]: { name: '八派论武', playerLv: 27 } })
/** In the city: the battle field has a place of its own for it. */
const SEAT = TOP.slice(1)
extend(functionIcon, { 3100: icon(PC.FACTION, SEAT, 9, 0, ['论武', 'mountain-war']) })
extend(system, { [PC.FACTION]: { name: '八派论武', functionId: PC.FACTION, linkID: PC.FACTION, gives: ['eightSects'] } })

const SECTS = ['天师道', '太平道', '药王谷', '墨家', '万蛊门', '昆仑派', '莲华宗', '剑阁派']
const ELDERS = [303, 404, 105, 301, 204, 205, 104, 403, 102, 302, 401, 402]
export const STAGES = 5
export const battleOf = (sect: number, stage: number) => 310_000 + 10 * sect + stage
export const eightSects = table<typeof getEightSects>()(
  Object.fromEntries(
    SECTS.map((name, i) => {
      const sect = i + 1
      const stages = Array.from({ length: STAGES }, (_, n) => {
        const [id, img] = [n + 1, ELDERS[(3 * i + n) % ELDERS.length]!]
        hold(battleOf(sect, id), 16 + 12 * id + i, img)
        const reward2 = things([JADE, 40 * id], id % 2 ? [SCROLL, 10 * id] : [PILL, 5 * id], [COIN, 30_000 * id])
        return [id, { id, img, battle: battleOf(sect, id), reward2 }] as const
      })
      return [sect, { sect, name1: `${name}长老`, reward1: things([PLAQUE, 2], [TALLY, 1], [SUMMONS, 5]), sid: Object.fromEntries(stages) }]
    }),
  ),
)
