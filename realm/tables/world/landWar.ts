import type { getLandWarCity, getLandWarSeason } from '#features/world/land-war/land-war.tables'
import { ATTACK_ORDER, MERIT, MOST_ORDERS, MOVE_ORDER } from '#features/world/land-war/rules'
import { PC } from '#state/function-ids'
import { functionOpen } from '../functionOpen'
import { itemNew, money } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, SCROLL } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 30
extend(functionOpen, { [PC.LAND_WAR]: { name: '国战', playerLv: LEVEL }, [PC.LAND_WAR_PASS]: { name: '国战战令', playerLv: LEVEL } })
extend(system, {
  [PC.LAND_WAR]: { name: '国战', functionId: PC.LAND_WAR, linkID: PC.LAND_WAR, gives: ['landWarCity', ATTACK_ORDER, MOVE_ORDER] },
})
extend(itemNew, {
  [ATTACK_ORDER]: money('进攻令', 'tally', 5, '国战中调遣大本营的同袍攻打城池，每次消耗一枚。每15分钟恢复一枚。'),
  [MOVE_ORDER]: money('迁城令', 'banner', 5, '国战中调遣同袍入驻城池，或迁入交战中的城池时消耗。每15分钟恢复一枚。'),
})
extend(tipsShow, {
  231001: {
    text: '各服主公分属三大阵营，争夺天下城池，每两周一个赛季。<br/>从驻扎的城池出发，可攻打相邻的敌城：击败城中所有守军即可占领；也可沿己方城池迁入友城驻防。<br/>城池为驻军提供属性加成，并定时产出收益，离线时最多积存12小时；四面皆敌的城池陷入“十面埋伏”，加成降低。<br/>大本营中的同袍可听候调遣，进攻与入驻各耗一枚令牌，入驻交战中的城池耗两枚；令牌随时间恢复。<br/>当一个阵营占领过多城池时，其余阵营将结为联盟。',
  },
})

/** City, pass or harbour: 1 and 2 are large, 4 are passes, 5 harbours. */
type Kind = 1 | 2 | 3 | 4 | 5 | 'base'
/** Where each stands on a map of 2560 points, and who holds it when a season begins. */
const CITIES: [name: string, x: number, y: number, kind: Kind, camp: number][] = [
  ['许昌', 1524, 965, 'base', 1],
  ['成都', 589, 1337, 'base', 2],
  ['建业', 2101, 1178, 'base', 3],
  ['洛阳', 1372, 819, 1, 1],
  ['长安', 919, 889, 1, 1],
  ['邺城', 1670, 594, 2, 1],
  ['襄阳', 1382, 1187, 2, 2],
  ['江陵', 1347, 1380, 2, 3],
  ['汉中', 898, 1084, 2, 2],
  ['下邳', 1985, 937, 2, 1],
  ['寿春', 1883, 1113, 2, 1],
  ['柴桑', 1746, 1429, 3, 3],
  ['长沙', 1481, 1607, 2, 3],
  ['零陵', 1316, 1813, 3, 2],
  ['桂阳', 1500, 1934, 3, 3],
  ['武陵', 1256, 1560, 3, 2],
  ['永安', 1124, 1327, 4, 2],
  ['江州', 817, 1447, 2, 2],
  ['建宁', 571, 1932, 3, 2],
  ['天水', 711, 804, 3, 2],
  ['武威', 453, 465, 3, 0],
  ['晋阳', 1503, 445, 2, 1],
  ['蓟城', 1844, 218, 2, 1],
  ['襄平', 2402, 150, 3, 0],
  ['南皮', 1796, 410, 3, 1],
  ['北海', 2132, 567, 3, 1],
  ['濮阳', 1828, 768, 3, 1],
  ['宛城', 1299, 1005, 3, 1],
  ['上庸', 1122, 1131, 4, 2],
  ['庐江', 1925, 1305, 3, 3],
  ['吴郡', 2296, 1284, 3, 3],
  ['会稽', 2186, 1456, 2, 3],
  ['建安', 1989, 1745, 3, 3],
  ['南海', 1516, 2188, 2, 3],
  ['交趾', 827, 2281, 3, 3],
  ['苍梧', 1280, 2118, 3, 3],
  ['永昌', 138, 1978, 3, 0],
  ['云南', 315, 1792, 3, 2],
  ['越嶲', 423, 1583, 3, 2],
  ['朱提', 630, 1699, 4, 2],
  ['剑阁', 683, 1158, 4, 2],
  ['武都', 600, 975, 4, 2],
  ['潼关', 1146, 857, 4, 1],
  ['虎牢关', 1598, 780, 4, 1],
  ['安定', 886, 675, 3, 1],
  ['朔方', 926, 279, 3, 0],
  ['云中', 1209, 150, 3, 0],
  ['上党', 1444, 634, 4, 1],
  ['河东', 1216, 671, 3, 1],
  ['代郡', 1613, 240, 4, 1],
  ['北平', 2087, 186, 3, 0],
  ['琅琊', 2060, 753, 3, 1],
  ['广陵', 2203, 1003, 3, 1],
  ['江夏', 1563, 1309, 2, 3],
  ['豫章', 1736, 1624, 3, 3],
  ['庐陵', 1687, 1816, 3, 3],
  ['鄱阳', 1960, 1502, 5, 3],
  ['临海', 2250, 1644, 5, 3],
  ['西平', 315, 652, 3, 0],
  ['金城', 582, 641, 3, 1],
  ['张掖', 217, 303, 3, 0],
  ['汶山', 433, 1187, 4, 2],
  ['涪陵', 1027, 1530, 3, 2],
  ['牂牁', 886, 1792, 3, 2],
  ['郁林', 1054, 2071, 3, 0],
  ['合浦', 1103, 2304, 5, 3],
  ['汝南', 1652, 1128, 3, 1],
  ['谯郡', 1754, 952, 3, 1],
  ['泰山', 1902, 583, 4, 1],
  ['东莱', 2361, 537, 5, 1],
  ['上郡', 1142, 465, 3, 0],
  ['雁门', 1386, 276, 4, 1],
]
type Place = (typeof CITIES)[number]
const far = (a: Place, b: Place) => Math.hypot(a[1] - b[1], a[2] - b[2])
const LONGEST = 480
/** Neighbours: nothing lies between them. */
const joined = (a: Place, b: Place) =>
  a !== b && far(a, b) < LONGEST && CITIES.every((c) => c === a || c === b || far(a, c) ** 2 + far(c, b) ** 2 > far(a, b) ** 2)

/** What a city's picture takes, and how far its middle lies from its corner. */
const HALF = 95
const FOOT = 96
const PLACES = { base: 0, 1: 24, 2: 18, 3: 12, 4: 8, 5: 8 }
const GAIN = { base: 0, 1: 1500, 2: 1200, 3: 1000, 4: 2000, 5: 1000 }
/** How much a city pays those who stand in it, by its kind. */
const PAY = { base: 1, 1: 4, 2: 3, 3: 2, 4: 2, 5: 3 }
/** What a garrison gains: less damage taken, or more life or strength. */
const GAINS = [44, 45, 46]
const HALF_LOST = 5000
export const landWarCity = table<typeof getLandWarCity>()(
  Object.fromEntries(
    CITIES.map((city, i) => {
      const [name, x, y, kind, alliance] = city
      return [
        i + 1,
        {
          name,
          alliance,
          icon: kind === 'base' ? `base${alliance}` : `city0${kind}`,
          identify: Number(kind === 'base'),
          location: { x: x - HALF, y: y - FOOT },
          link: CITIES.flatMap((other, to) => (joined(city, other) ? [to + 1] : [])),
          garrison: PLACES[kind],
          garrisonAttr: kind === 'base' ? [] : [{ id: GAINS[i % GAINS.length]!, add: GAIN[kind], low: HALF_LOST }],
          rawer1: [
            { id: COIN, num: 1000 * PAY[kind] },
            { id: MERIT, num: PAY[kind] },
          ],
          rawerTime1: [10],
          rawer2: kind === 'base' ? [] : [{ id: SCROLL, num: PAY[kind] }],
          rawerTime2: 60,
        },
      ]
    }),
  ),
)

/** A road bends a little, always to the same side, whoever marches on it. */
const road = ([, ax, ay]: Place, [, bx, by]: Place, bend: number) => {
  const [mx, my] = [(ax + bx) / 2 + (by - ay) * bend, (ay + by) / 2 - (bx - ax) * bend]
  return [0.2, 0.35, 0.5, 0.65, 0.8].flatMap((t) =>
    [
      [ax, mx, bx],
      [ay, my, by],
    ].map(([from, by, to]) => Math.round((1 - t) ** 2 * from! + 2 * t * (1 - t) * by! + t * t * to!)),
  )
}
/** By the city where a march begins, then by the one where it ends. */
export const landWarCityPath = table<() => { link: Record<number, { linkPath: number[] }> }>()(
  Object.fromEntries(
    CITIES.map((from, i) => [
      i + 1,
      {
        link: Object.fromEntries(
          CITIES.flatMap((to, k) => (joined(from, to) ? [[k + 1, { linkPath: road(from, to, i < k ? 0.1 : -0.1) }]] : [])),
        ),
      },
    ]),
  ),
)

/** Whose holders the peddler visits: 襄阳. */
const MARKET = 7
const MINUTES = 15
export const landWarSeason = table<typeof getLandWarSeason>()({
  1: {
    alliance: 34,
    migrateItem: [
      { id: MOVE_ORDER, num: 1 },
      { id: MOVE_ORDER, num: 2 },
    ],
    battleItem: [ATTACK_ORDER, MOVE_ORDER].map((id) => ({ id, num: MOST_ORDERS })),
    itemRecover: [MINUTES, MINUTES],
    shopCityId: MARKET,
  },
})
