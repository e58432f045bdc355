import type { getLegionRedPacket } from '#features/legion/red-packets/red-packets.tables'
import { table } from '../rows'
import { JADE, things } from '../things'
import { DRAWING, legionPlace, PACKET, SERVICE } from './legion'

legionPlace(518, '军团红包')

export const legionRedPacket = table<typeof getLegionRedPacket>()({
  1: {
    price: things([PACKET, 1]),
    value: things([JADE, 60]),
    shares: 6,
    limit: 10,
    text: '礼轻情意重，见者有份！',
    award: things([SERVICE, 60]),
  },
  2: {
    price: things([JADE, 200]),
    value: things([JADE, 200]),
    shares: 10,
    limit: 5,
    text: '恭喜发财！全军团的兄弟姐妹都有份，先到先得，手慢无。',
    award: things([SERVICE, 300], [DRAWING, 5]),
  },
  3: {
    price: things([JADE, 1000]),
    value: things([JADE, 1000]),
    shares: 20,
    limit: 3,
    text: '千金散尽还复来！今日军中大庆，不醉不归。',
    award: things([SERVICE, 1500], [DRAWING, 30]),
  },
})
