// The map of the land war: the nine lands as an old picture map, and what stands on it.

import { CAMPS } from '#features/world/land-war/borders'
import { SHORE, SIZE, soft } from '#features/world/land-war/shore'
import { landWarCity, landWarCityPath } from '../tables/world/landWar'
import { emblem } from './emblem'
import {
  alpha,
  brushChar,
  C,
  type Canvas,
  dark,
  foil,
  glow,
  layer,
  light,
  mix,
  Path2D,
  type Pen,
  type Point,
  ramp,
  rng,
  TAU,
  text,
  texture,
  tools,
} from './kit'
import { boat, cityWall, cloud, hall, lampLight, MOOD, pine, range, rimmed } from './scene'

/**
 * The dawn mood with another ground. range, pine and cityWall receive it too, so what stands on
 * the map shares its colours. The cast keeps the pair a tuple; without it the literal would be
 * typed string[].
 */
const LAND = { ...MOOD.dawn, ground: ['#efdcae', '#dcbf86'] as [string, string] }
const SEA = ['#2f6f80', '#17445c']
const WATER = '#2f7486'
const INK = '#3a2416'

/** From the spring to the mouth, and how wide they are there. */
const RIVERS: Record<string, [wide: number, color: string, way: Point[]]> = {
  wei: [
    15,
    '#a5843c',
    [
      [593, 795],
      [727, 846],
      [888, 897],
      [949, 867],
      [1132, 821],
    ],
  ],
  yellow: [
    30,
    '#b98a3a',
    [
      ...([
        [-60, 815],
        [45, 861],
        [240, 955],
        [346, 978],
        [300, 826],
        [408, 719],
        [542, 689],
        [680, 542],
        [801, 416],
        [834, 254],
      ] as Point[]),
      ...([
        [979, 146],
        [1146, 151],
        [1248, 216],
        [1239, 397],
        [1182, 592],
        [1146, 783],
        [1283, 813],
        [1489, 809],
        [1655, 784],
      ] as Point[]),
      ...([
        [1785, 683],
        [1846, 575],
        [1945, 505],
        [2090, 486],
      ] as Point[]),
    ],
  ],
  han: [
    17,
    WATER,
    [
      [728, 1057],
      [933, 1096],
      [1105, 1082],
      [1274, 1114],
      [1402, 1216],
      [1475, 1302],
      [1586, 1359],
    ],
  ],
  huai: [
    17,
    WATER,
    [
      [1478, 1150],
      [1674, 1157],
      [1874, 1141],
      [1998, 1049],
      [2101, 954],
      [2272, 878],
    ],
  ],
  xiang: [
    15,
    WATER,
    [
      [1299, 1957],
      [1366, 1793],
      [1438, 1681],
      [1469, 1563],
      [1448, 1479],
    ],
  ],
  gan: [
    15,
    WATER,
    [
      [1634, 1940],
      [1681, 1741],
      [1766, 1633],
      [1806, 1510],
      [1782, 1437],
    ],
  ],
  min: [
    13,
    WATER,
    [
      [490, 1049],
      [515, 1216],
      [580, 1389],
      [644, 1550],
    ],
  ],
  jialing: [
    13,
    WATER,
    [
      [745, 952],
      [757, 1109],
      [773, 1288],
      [808, 1459],
    ],
  ],
  pearl: [
    24,
    WATER,
    [
      [541, 2037],
      [787, 2142],
      [1053, 2142],
      [1290, 2188],
      [1437, 2235],
      [1576, 2314],
    ],
  ],
  liao: [
    15,
    WATER,
    [
      [2613, -54],
      [2454, 44],
      [2345, 165],
    ],
  ],
  yangtze: [
    38,
    WATER,
    [
      ...([
        [-60, 1150],
        [56, 1374],
        [156, 1653],
        [226, 1804],
        [364, 1851],
        [491, 1723],
        [645, 1562],
        [790, 1472],
        [936, 1435],
      ] as Point[]),
      ...([
        [1033, 1348],
        [1208, 1338],
        [1317, 1414],
        [1469, 1466],
        [1587, 1371],
        [1713, 1447],
        [1839, 1388],
        [1987, 1272],
      ] as Point[]),
      ...([
        [2107, 1153],
        [2211, 1180],
        [2390, 1205],
      ] as Point[]),
    ],
  ],
}
const LAKES: [x: number, y: number, w: number, h: number][] = [
  [1452, 1506, 64, 30],
  [1786, 1470, 44, 36],
  [2236, 1262, 44, 28],
  [228, 640, 54, 26],
]
/** Where ranges rise, and how high. */
const RANGES: [height: number, at: Point[]][] = [
  [
    112,
    [
      [743, 947],
      [860, 968],
      [1040, 988],
      [1150, 975],
      [1253, 950],
    ],
  ],
  [
    96,
    [
      [820, 1199],
      [968, 1199],
      [1090, 1230],
      [1233, 1249],
    ],
  ],
  [
    100,
    [
      [1549, 561],
      [1583, 434],
      [1595, 334],
      [1306, 566],
      [1304, 389],
    ],
  ],
  [
    128,
    [
      ...([
        [60, 511],
        [75, 701],
        [120, 910],
        [94, 1048],
        [290, 1095],
        [180, 1190],
        [251, 1325],
        [85, 1281],
        [292, 1465],
      ] as Point[]),
      ...([
        [56, 1507],
        [20, 1700],
        [304, 1601],
        [58, 1816],
        [120, 1960],
        [150, 380],
      ] as Point[]),
    ],
  ],
  [
    92,
    [
      [1104, 1415],
      [1168, 1641],
      [1011, 1714],
      [1179, 1761],
      [1180, 1934],
      [1398, 2016],
      [1615, 2039],
      [1752, 1974],
    ],
  ],
  [
    96,
    [
      [1852, 1881],
      [1845, 1699],
      [2056, 1625],
      [2131, 1717],
      [2105, 1406],
      [2071, 1511],
      [1708, 1273],
    ],
  ],
  [
    84,
    [
      [717, 632],
      [1013, 564],
      [683, 380],
      [560, 560],
      [470, 420],
      [432, 2059],
      [727, 1896],
      [471, 1803],
      [688, 2175],
      [284, 2175],
    ],
  ],
  [
    84,
    [
      [944, 1943],
      [560, 2290],
      [300, 2370],
      [110, 2260],
      [760, 2360],
      [1180, 2290],
      [1960, 1820],
      [2010, 560],
    ],
  ],
]
/** Too large to be read as a word, as on old maps. */
const LANDS: [sign: string, x: number, y: number][] = [
  ['凉', 470, 560],
  ['雍', 830, 740],
  ['并', 1390, 300],
  ['幽', 1880, 190],
  ['冀', 1690, 560],
  ['青', 2090, 640],
  ['兖', 1690, 900],
  ['豫', 1560, 1080],
  ['徐', 2020, 930],
  ['荆', 1290, 1560],
  ['扬', 1960, 1530],
  ['益', 430, 1420],
  ['交', 900, 2300],
]
const WALL: Point[] = [
  [150, 300],
  [320, 340],
  [470, 330],
  [610, 300],
  [760, 190],
  [900, 90],
  [1080, 76],
  [1290, 96],
  [1420, 150],
  [1600, 190],
  [1800, 150],
  [1960, 180],
  [2110, 230],
]

/**
 * Joins the points with straight lines. The path stays open: a stroke does not link its ends,
 * while clip and isPointInPath treat it as closed.
 */
const through = (points: readonly Point[]) => {
  const p = new Path2D()
  for (const at of points) p.lineTo(...at)
  return p
}
/**
 * Middle points of the cities on the map, 95 being half of the 190 points in which CITY draws.
 * roads looks a city up as cities[id - 1], which holds as long as the ids run from 1 without a
 * gap; integer keys are listed in rising order.
 */
const cities = Object.values(landWarCity).map(({ location: { x, y } }): Point => [x + 95, y + 96])
/**
 * True when a point keeps clear of the cities. Round each lies an ellipse with half axes wide + 92
 * and high + 66, its middle 10 above the city. For a pine, with 6 and 8, the half width is 98:
 * level with that middle, 100 to the side gives 1.04 and passes, 90 gives 0.84 and fails.
 */
const free = ([px, py]: Point, wide: number, high: number) =>
  cities.every(([x, y]) => ((px - x) / (wide + 92)) ** 2 + ((py - y + 10) / (high + 66)) ** 2 > 1)

const sea = (x: Pen) => {
  const shore = through(SHORE)
  // The water is the shore closed by two corners on the right, first the lower and then the upper.
  // SHORE therefore has to run from north to south, or the outline would cross itself; wet in
  // paintMap closes the land side on the same assumption.
  const water = through([...SHORE, [2800, 2660], [2800, 200]])
  x.save()
  x.clip(water)
  x.fillStyle = ramp(x, 1900, 0, 2560, 900, [light(SEA[0]!, 0.12), SEA[0]!, SEA[1]!])
  x.fillRect(0, 0, SIZE, SIZE)
  texture(x, SIZE, SIZE, '#8fc2b8', { seed: 'sea', cell: 64, octaves: 5, sx: 4, lo: 0.5, hi: 0.9, max: 0.3, n: 512, scale: 2 })
  // scales of waves, clearer near the land
  x.lineWidth = 1.8
  // Rows 34 apart, odd ones shifted by 28, half a step, so that the arcs interlock like scales.
  // The grid starts at x 760 and spreads over land as well; the clip drops what falls outside the
  // water. The arcs from 1.12 to 1.88 pi are the upper part of a circle, as canvas angles run
  // clockwise.
  for (let row = 0; row < 76; row++)
    for (let i = 0; i < 36; i++) {
      const [px, py] = [760 + i * 56 + (row % 2) * 28, 100 + row * 34]
      x.strokeStyle = alpha('#cfe6d4', 0.2)
      for (const r of [25, 16]) {
        x.beginPath()
        x.arc(px, py + 8, r, Math.PI * 1.12, Math.PI * 1.88)
        x.stroke()
      }
    }
  // Shallow water in three bands. The strokes are centred on the shore and the clip removes the
  // landward half, so they reach 60, 37 and 18 out; where they overlap the light adds up and is
  // strongest at the edge.
  for (const [wide, a] of [
    [120, 0.14],
    [74, 0.18],
    [36, 0.28],
  ] as const) {
    x.strokeStyle = alpha('#bfe0cc', a)
    x.lineWidth = wide
    x.stroke(shore)
  }
  x.restore()
  x.strokeStyle = INK
  x.lineWidth = 4
  x.stroke(shore)
  x.strokeStyle = alpha('#fff0c4', 0.75)
  x.lineWidth = 1.6
  x.stroke(shore)
}
const river = (x: Pen, [wide, color, way]: [number, string, Point[]]) => {
  const line = soft(way)
  x.lineCap = 'round'
  // A stroke has one width, so the river is drawn piece by piece and widens on the way. For wide
  // 38, halfway along gives 38 * (0.16 + 0.84 * 0.5 ** 0.7), about 25.7. The extra for the banks
  // grows over the first six pieces, which lets the spring start thin. Round caps fill the joints.
  const pull = (more: number, ink: string) => {
    x.strokeStyle = ink
    for (let i = 1; i < line.length; i++) {
      x.lineWidth = wide * (0.16 + 0.84 * (i / line.length) ** 0.7) + more * Math.min(1, i / 6)
      x.beginPath()
      x.moveTo(...line[i - 1]!)
      x.lineTo(...line[i]!)
      x.stroke()
    }
  }
  // Bank, ink and water are three full passes. Laying the three for one piece before going on to
  // the next would put the ink of that next piece across water already drawn.
  pull(9, mix('#f6e7bd', LAND.ground[1], 0.2))
  pull(4, INK)
  pull(0, color)
  // what glints in the middle
  x.lineWidth = 1.7
  x.strokeStyle = alpha('#f6efcf', 0.62)
  for (let i = 2; i < line.length - 2; i += 3) {
    const [[ax, ay], [bx, by]] = [line[i]!, line[i + 1]!]
    x.beginPath()
    x.moveTo(ax, ay)
    x.lineTo(ax + (bx - ax) * 0.8, ay + (by - ay) * 0.8)
    x.stroke()
  }
}
const lake = (x: Pen, [cx, cy, w, h]: (typeof LAKES)[number]) => {
  const p = new Path2D()
  for (let i = 0; i <= 40; i++) {
    const a = (i / 40) * TAU
    // The radius swings between 0.78 and 1.22 of its base. The whole numbers 3 and 5 bring both
    // waves back to their start after a full turn, so the outline closes without a step. The
    // lake's position sets the phases, which varies the shapes but keeps them the same when
    // painted again.
    const k = 1 + 0.14 * Math.sin(a * 3 + cx) + 0.08 * Math.sin(a * 5 + cy)
    p.lineTo(cx + Math.cos(a) * w * k, cy + Math.sin(a) * h * k)
  }
  p.closePath()
  x.fillStyle = WATER
  x.fill(p)
  x.strokeStyle = INK
  x.lineWidth = 2.4
  x.stroke(p)
  x.strokeStyle = alpha('#f6efcf', 0.5)
  x.lineWidth = 1.6
  for (const [dx, dy] of [
    [-0.4, -0.2],
    [0.1, 0.1],
    [-0.2, 0.4],
  ] as const) {
    x.beginPath()
    x.arc(cx + dx * w, cy + dy * h + 8, 10, Math.PI * 1.15, Math.PI * 1.85)
    x.stroke()
  }
}
const roads = (x: Pen) => {
  x.lineCap = 'round'
  x.lineJoin = 'round'
  const all = Object.entries(landWarCityPath).flatMap(([from, { link }]) =>
    Object.entries(link).flatMap(([to, { linkPath: way }]) => {
      // A link is taken from the side of the lower number and skipped from the other, so a road
      // listed at both ends is drawn once: 3 to 7 counts, 7 to 3 does not. A link that stands only
      // under the higher number would not appear.
      if (Number(from) > Number(to)) return []
      // linkPath is flat, x and y in turn, and gets no shift like the cities: [600, 700, 640, 720]
      // gives two points between the two ends.
      const pairs = Array.from({ length: way.length / 2 }, (_, i): Point => [way[i * 2]!, way[i * 2 + 1]!])
      return [through([cities[Number(from) - 1]!, ...pairs, cities[Number(to) - 1]!])]
    }),
  )
  // The dark edges of all the roads are laid before the light surface of any, so crossings merge
  // instead of showing one road's edge across another.
  for (const [wide, color] of [
    [13, alpha(INK, 0.34)],
    [9, '#f8eccb'],
  ] as const) {
    x.strokeStyle = color
    x.lineWidth = wide
    for (const one of all) x.stroke(one)
  }
  x.strokeStyle = alpha('#8a5a30', 0.7)
  x.lineWidth = 2
  x.setLineDash([11, 11])
  for (const one of all) x.stroke(one)
  x.setLineDash([])
}
/** The wall in the north, with its watchtowers. */
const longWall = (x: Pen) => {
  const t = tools(x)
  const line = soft(WALL, 10)
  for (const [wide, dy, color] of [
    [19, 0, INK],
    [14, 0, '#a98b62'],
    [4, -6, '#d8bd8c'],
  ] as const) {
    x.lineWidth = wide
    x.strokeStyle = color
    // roads leaves round caps behind. Butt caps are needed for the battlements below: round ones
    // would add 3 to both ends of a dash 7 long and leave 1 of the 7 between them.
    x.lineCap = 'butt'
    x.stroke(through(line.map(([px, py]): Point => [px, py + dy])))
  }
  x.setLineDash([7, 7])
  x.strokeStyle = '#6a4a30'
  x.lineWidth = 6
  x.stroke(through(line.map(([px, py]): Point => [px, py - 10])))
  x.setLineDash([])
  for (let i = 6; i < line.length; i += 9) {
    const [px, py] = line[i]!
    t.cut(`M${px - 13} ${py + 12}L${px - 11} ${py - 24}L${px + 11} ${py - 24}L${px + 13} ${py + 12}Z`, '#bfa172', { rim: 1.6, cut: 0.8 })
    t.cut(`M${px - 20} ${py - 22}L${px} ${py - 42}L${px + 20} ${py - 22}Z`, '#7c2a1c', { rim: 1.5, cut: 0.8 })
  }
}

/**
 * Paints the layers from the ground up. The sea follows the rivers and covers what runs past the
 * shore; roads and wall come next, then mountains and trees, ships, names and clouds, and last the
 * lamp light over the whole. The seed of r is fixed, so its values repeat each time, but an extra
 * call to it shifts the ones that follow.
 */
const paintMap = (): Canvas =>
  layer(SIZE, SIZE, (x) => {
    const r = rng('nine lands')
    const m = LAND
    x.fillStyle = ramp(x, 0, 0, 0, SIZE, [mix(m.ground[0], '#d8d2b0', 0.4), m.ground[0], mix(m.ground[0], '#cfd09a', 0.45)])
    x.fillRect(0, 0, SIZE, SIZE)
    texture(x, SIZE, SIZE, '#7fa07a', { seed: 'land', cell: 128, octaves: 5, lo: 0.5, hi: 0.85, max: 0.36, n: 512, scale: 5 })
    texture(x, SIZE, SIZE, '#9a6a38', { seed: 'dust', cell: 64, octaves: 5, sx: 3, lo: 0.52, hi: 0.88, max: 0.24, n: 512, scale: 2 })
    x.globalAlpha = 0.15
    for (const [sign, px, py] of LANDS) {
      const word = brushChar(sign, 210, { color: '#5a2a14', dry: 0.5, seed: sign, bleed: 0 })
      x.drawImage(word, px - word.width / 2, py - word.height / 2)
    }
    x.globalAlpha = 1
    for (const one of Object.values(RIVERS)) river(x, one)
    for (const one of LAKES) lake(x, one)
    sea(x)
    roads(x)
    longWall(x)
    // Mountains and pines are gathered with the y of their foot and painted later from the top of
    // the map down, so that what stands nearer covers what stands behind, whichever loop it came
    // from.
    const things: [y: number, draw: () => void][] = []
    for (const [high, all] of RANGES)
      for (const [i, [px, py]] of all.entries()) {
        // Both sizes are drawn before the test, so a mountain that is refused has still used its
        // two numbers, and the ones after it do not change when a city moves.
        const [wide, tall] = [r.range(150, 210), high * r.range(0.85, 1.15)]
        if (!free([px, py - tall * 0.4], wide * 0.36, tall * 0.4)) continue
        things.push([
          py,
          () => {
            x.save()
            x.translate(px - wide / 2, 0)
            range(x, `${high}${i}${px}`, wide, py, tall, m, { depth: 0.04, count: 3 })
            x.restore()
          },
        ])
      }
    // Near a river or off the land. A river is tested by its smoothed points, within its width
    // plus 22. The land is the shore moved 26 left and 20 up and closed along the left edge, so
    // trees also keep a strip of coast free.
    const wet = (px: number, py: number) =>
      Object.values(RIVERS).some(([wide, , way]) => soft(way, 4).some(([a, b]) => Math.hypot(a - px, b - py) < wide + 22)) ||
      !x.isPointInPath(through([...SHORE.map(([a, b]): Point => [a - 26, b - 20]), [-99, 2700], [-99, -99], [2800, -99]]), px, py)
    // These are 330 attempts, not 330 trees: a place that is refused is not replaced by another.
    for (let i = 0; i < 330; i++) {
      const at: Point = [r.range(20, 2400), r.range(120, 2520)]
      const s = r.range(0.34, 0.52)
      if (free(at, 6, 8) && !wet(...at)) things.push([at[1], () => pine(x, ...at, s, m)])
    }
    for (const [, draw] of things.sort((a, b) => a[0] - b[0])) draw()
    for (const [px, py, s] of [
      [2440, 760, 0.2],
      [2450, 1700, 0.24],
      [2120, 2290, 0.22],
      [2080, 400, 0.13],
    ] as const)
      ship(x, px, py, s)
    for (const [sign, px, py] of [
      ['渤海', 2130, 330],
      ['东海', 2462, 1010],
      ['南海', 1830, 2400],
    ] as const) {
      x.globalAlpha = 0.7
      for (const [i, one] of [...sign].entries()) {
        const word = brushChar(one, sign === '渤海' ? 54 : 84, { color: '#f3d991', dry: 0.4, seed: sign, bleed: 0 })
        x.drawImage(word, px - word.width / 2, py + i * word.height * 0.74 - word.height / 2)
      }
      x.globalAlpha = 1
    }
    emblem(x, 'compass', 2330, 2350, 190)
    for (const [px, py, s] of [
      [2260, 2110, 1.5],
      [2480, 1380, 1.1],
      [1560, 2490, 1.3],
      [2480, 420, 0.9],
    ] as const)
      cloud(x, px, py, s, alpha('#f4e6c2', 0.82), alpha('#b98f4e', 0.8))
    lampLight(x, SIZE, SIZE, { edge: 0.3, warm: 0.12 })
  })
/**
 * The mast is 320 high in its own units, so at s 0.2 it is 64 on the map. The hull comes from
 * boat, which is handed the place and the scale itself and so has to stand after restore; inside,
 * both would apply twice.
 */
const ship = (x: Pen, px: number, py: number, s: number) => {
  const t = tools(x)
  x.save()
  x.translate(px, py)
  x.scale(s, s)
  t.line('M-20-10L-20-330', '#3a241a', 14)
  t.cut('M-20-330C-150-300-170-190-150-90C-90-60 60-60 120-100C150-190 110-290-20-330Z', '#efdcae', {
    rim: 6,
    cut: 3,
    motif: () => t.line('M-160-250L130-250M-170-190L140-190M-165-130L130-130', '#a5824f', 7),
  })
  x.restore()
  boat(x, px, py, s)
}
/**
 * Painted at the first call of wholeMap and kept for warMap, hungMap and warTale. The canvas is
 * shared, so callers may copy from it but must never draw on it. The first call has to wait until
 * the module has been evaluated, as paintMap uses ship, which is defined below it.
 */
let map: Canvas | undefined
/** All of its pieces are cut from one picture. */
const wholeMap = () => (map ??= paintMap())

/** What the camps call themselves, by number. */
const SIGNS = ['', '魏', '蜀', '吴', '群', '晋', '燕']
/**
 * The remainder keeps a high camp number within the colours, so it reuses one of them; the number
 * must not be negative.
 */
const colorOf = (camp: number) => CAMPS[camp % CAMPS.length]!

/** A banner that streams to the right; its pole stands at (0, 0). */
const banner = (x: Pen, high: number, color: string, sign = '') => {
  const t = tools(x)
  const s = high / 74
  x.save()
  x.scale(s, s)
  t.line('M0 0L0-74', '#24120c', 6)
  t.line('M0-2L0-72', '#b98a4a', 2.6)
  t.cut('M1-71C16-78 26-64 46-70L42-52L48-34C30-28 18-40 1-34Z', color, { rim: 1.8, cut: 1.2 })
  t.dot(0, -76, 4, C.gold)
  if (sign) text(x, sign, 23, -52, { size: 25, font: 'Heavy', color: '#fff1cf', align: 'center', stroke: dark(color, 0.55), width: 3 })
  x.restore()
}
const tent = (x: Pen, color: string) => {
  const t = tools(x)
  t.cut('M-17 0L0-23L17 0Z', '#ead8ac', { rim: 1.7, cut: 0 })
  t.cut('M-5 0L0-14L5 0Z', '#3a2416', { rim: 0.6, cut: 0 })
  t.cut('M-17 0L0-23L-6 0Z', color, { rim: 1.4, cut: 0 })
  t.line('M0-22L0-34', '#24120c', 2)
  t.cut('M0-34L13-30L0-25Z', color, { rim: 1.1, cut: 0 })
}
const gateway = (x: Pen, cx: number, foot: number, s: number) => {
  const t = tools(x)
  t.cut(
    `M${cx - 12 * s} ${foot}L${cx - 12 * s} ${foot - 14 * s}C${cx - 12 * s} ${foot - 27 * s} ${cx + 12 * s} ${foot - 27 * s} ${cx + 12 * s} ${foot - 14 * s}L${cx + 12 * s} ${foot}Z`,
    '#2a1610',
    {
      rim: 1.6,
      cut: 0.8,
    },
  )
  t.fill(
    `M${cx - 6 * s} ${foot}L${cx - 6 * s} ${foot - 13 * s}C${cx - 6 * s} ${foot - 20 * s} ${cx + 6 * s} ${foot - 20 * s} ${cx + 6 * s} ${foot - 13 * s}L${cx + 6 * s} ${foot}Z`,
    '#f3a64c',
  )
}
/** Each stands with its foot at `foot`, in the middle of 190 points. */
const CITY: Record<string, (x: Pen, foot: number) => void> = {
  base1: (x, foot) => palace(x, foot, '#2a5a8c'),
  base2: (x, foot) => palace(x, foot, '#2f7a52'),
  base3: (x, foot) => palace(x, foot, '#a3321f'),
  city01(x, foot) {
    // The houses come before the wall and have their feet at foot - 22, while the wall is 26 high,
    // so it hides where they stand. The gatehouse, the gate and the corner towers follow in front
    // of it. The other walled cities keep the order of buildings, wall, gate.
    hall(x, 54, foot - 22, 0.62, { floors: 1, bays: 2 })
    hall(x, 136, foot - 22, 0.62, { floors: 1, bays: 2 })
    hall(x, 95, foot - 20, 0.78, { floors: 2, bays: 3 })
    cityWall(x, 16, 174, foot, 26, LAND)
    hall(x, 95, foot - 22, 0.5, { floors: 1, bays: 3, roof: '#7c2a1c' })
    gateway(x, 95, foot, 0.9)
    for (const px of [20, 170]) hall(x, px, foot - 24, 0.34, { floors: 1, bays: 2, roof: '#7c2a1c' })
  },
  city02(x, foot) {
    hall(x, 66, foot - 18, 0.56, { floors: 1, bays: 2, roof: '#4c6f80' })
    hall(x, 122, foot - 18, 0.7, { floors: 2, bays: 2 })
    cityWall(x, 28, 162, foot, 23, LAND)
    hall(x, 95, foot - 20, 0.44, { floors: 1, bays: 3, roof: '#7c2a1c' })
    gateway(x, 95, foot, 0.8)
  },
  city03(x, foot) {
    hall(x, 72, foot - 14, 0.6, { floors: 1, bays: 2, roof: '#4c6f80' })
    hall(x, 120, foot - 14, 0.7, { floors: 1, bays: 3 })
    cityWall(x, 36, 154, foot, 20, LAND)
    gateway(x, 95, foot, 0.72)
  },
  /** A gate between two rocks. */
  city04(x, foot) {
    x.save()
    range(x, 'pass1', 74, foot, 84, LAND, { depth: 0, count: 1 })
    // range starts at x 0, so the second rock is moved: the two cover 0 to 74 and 116 to 190. The
    // wall from 50 to 140 closes the gap and runs 24 into both.
    x.translate(116, 0)
    range(x, 'pass2', 74, foot, 78, LAND, { depth: 0, count: 1 })
    x.restore()
    cityWall(x, 50, 140, foot + 2, 32, LAND)
    hall(x, 95, foot - 28, 0.56, { floors: 1, bays: 3, roof: '#7c2a1c' })
    gateway(x, 95, foot + 2, 0.9)
  },
  city05(x, foot) {
    const t = tools(x)
    for (let i = 0; i < 6; i++) t.line(`M${56 + i * 14} ${foot - 14}L${56 + i * 14} ${foot + 4}`, '#4a2c1a', 4)
    t.cut(`M48 ${foot - 10}L136 ${foot - 10}L136 ${foot - 18}L48 ${foot - 18}Z`, '#a8794a', { rim: 1.6, cut: 0 })
    hall(x, 84, foot - 16, 0.6, { floors: 1, bays: 3 })
    ship(x, 140, foot, 0.13)
  },
}
const palace = (x: Pen, foot: number, roof: string) => {
  for (const px of [38, 152]) hall(x, px, foot - 26, 0.62, { floors: 1, bays: 2, roof })
  hall(x, 95, foot - 24, 0.74, { floors: 2, bays: 4, roof })
  cityWall(x, 4, 186, foot, 30, LAND)
  hall(x, 95, foot - 26, 0.56, { floors: 1, bays: 3, roof })
  gateway(x, 95, foot, 1)
  for (const px of [10, 180]) hall(x, px, foot - 28, 0.4, { floors: 1, bays: 2, roof })
}

export const WAR_LAND = {
  /** A piece of the war map, or all of it in small. */
  warMap: (w: number, h: number, { piece }: { piece?: number }) =>
    layer(w, h, (x) => {
      // Piece 0 is the upper left, 1 the upper right, 2 and 3 the row below; the test is against
      // undefined because 0 is a real piece. Pieces are taken at full size, so w and h have to be
      // half of the map for the four to cover it.
      if (piece === undefined) x.drawImage(wholeMap(), 0, 0, w, h)
      else x.drawImage(wholeMap(), -(piece % 2) * w, -Math.floor(piece / 2) * h)
    }),
  /** The middle of the map, mounted on brocade between two rods. */
  hungMap: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#8a2a1c', '#5c1710'])
      x.fillRect(0, 0, w, h)
      for (let i = 0; i < 12; i++) {
        const turn = i % 2 ? 1 : -1
        for (const py of [36, h - 32]) t.curl(((i + 0.5) * w) / 12 - 6 * turn, py, 1, turn, '#b8763a')
      }
      const [left, top, wide, high] = [22, 54, w - 44, h - 108]
      const map = wholeMap()
      // The height of the strip that has the same proportions as the frame, so nothing is
      // stretched. A frame of 400 by 300 and a map of 2000 by 2000 give 1500; of the 500 left over
      // 0.42 is skipped at the top, so the strip starts at 210.
      const share = (map.width * high) / wide
      x.drawImage(map, 0, (map.height - share) * 0.42, map.width, share, left, top, wide, high)
      x.fillStyle = alpha('#f3dca0', 0.3) // old silk
      x.fillRect(left, top, wide, high)
      x.lineWidth = 3
      x.strokeStyle = foil(x, w, h)
      x.strokeRect(left, top, wide, high)
      for (const py of [0, h - 16]) {
        x.fillStyle = ramp(x, 0, py, 0, py + 16, ['#6b3a1c', '#c9924a', '#3a1a0c'])
        x.fillRect(0, py, w, 16)
      }
    }),
  /** As high as 0.7 of its width; its foot stands a little above the lower edge. */
  warCity: (w: number, h: number, { city }: { city: string }) =>
    layer(w, h, (x) => {
      x.scale(w / 190, w / 190)
      // After the scaling the drawing is 190 wide whatever w is, and the foot lies 14 above the
      // lower edge. With h at 0.7 of w that is 133 - 14 = 119.
      const foot = (h * 190) / w - 14
      x.save()
      x.translate(95, foot)
      x.scale(1, 0.18)
      glow(x, 0, 0, 99, '#4a2812', 0.85)
      x.restore()
      // An unknown city leaves just the shadow on the ground.
      CITY[city]?.(x, foot)
    }),
  /** A general's tent, open and lit, under his camp's banner. */
  armyTent: (w: number, h: number, { camp }: { camp: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const color = colorOf(camp)
      x.scale(w / 220, w / 220)
      x.save()
      x.translate(110, 204)
      x.scale(1, 0.16)
      glow(x, 0, 0, 108, '#1a0a06', 0.85)
      x.restore()
      t.line('M110 60L110 8', '#24120c', 6)
      t.cut('M112 10L152 20L112 34Z', color, { rim: 2, cut: 0 })
      t.cut('M14 204L38 112C60 90 90 70 110 52C130 70 160 90 182 112L206 204Z', '#ead8ac', {
        rim: 3,
        cut: 1.4,
        motif: () => {
          for (const px of [-72, -44, 44, 72]) t.line(`M110 50L${110 + px * 1.3} 206`, alpha(color, 0.85), 9)
        },
      })
      t.cut('M34 122L38 108C60 88 92 68 110 50C128 68 160 88 182 108L186 122C160 134 140 122 110 136C80 122 60 134 34 122Z', color, {
        rim: 2.6,
        cut: 1.4,
      })
      t.cut('M74 204C80 170 92 150 110 140C128 150 140 170 146 204Z', '#2a140e', { rim: 2.4, cut: 0 })
      x.fillStyle = ramp(x, 0, 150, 0, 204, ['#ffcf7a', '#e8843c'])
      x.fill(new Path2D('M86 204C90 178 98 162 110 154C122 162 130 178 134 204Z'))
    }),
  campFlag: (w: number, h: number, { camp }: { camp: number }) =>
    layer(w, h, (x) => {
      // The knob of a banner reaches 80 for a height of 74, so there must be room above. In a flag
      // 86 high the banner gets 74 and a scale of 1; its foot is at 84 and the knob ends at 4.
      x.translate(6, h - 2)
      banner(x, h - 12, colorOf(camp), SIGNS[camp])
    }),
  warTent: (w: number, h: number, { camp }: { camp: number }) =>
    layer(w, h, (x) => {
      x.translate(w / 2, h - 3)
      x.scale(w / 40, w / 40)
      tent(x, colorOf(camp))
    }),
  /** A city on the small map. */
  warDot: (w: number, h: number, { camp }: { camp: number }) =>
    layer(w, h, (x) => {
      const p = new Path2D()
      p.arc(w / 2, h / 2, w / 2 - 2.5, 0, TAU)
      x.fillStyle = colorOf(camp)
      x.fill(p)
      x.strokeStyle = '#2a130c'
      x.lineWidth = 4
      x.stroke(p)
      // Camp 0 gets the duller ring. The dark ring beneath reaches 2 past the radius, which is why
      // 2.5 is taken off: half a point stays free at the edge.
      x.strokeStyle = camp ? '#ffedbd' : '#c9bd9e'
      x.lineWidth = 1.8
      x.stroke(p)
    }),
  /** One of the arrows that show where an army can march; it points to the right. */
  warMarch: (w: number, h: number) =>
    layer(w, h, (x) => {
      const p = new Path2D(`M3 3L${w * 0.52} 3L${w - 3} ${h / 2}L${w * 0.52} ${h - 3}L3 ${h - 3}L${w * 0.42} ${h / 2}Z`)
      x.lineJoin = 'round'
      x.strokeStyle = '#3a0d08'
      x.lineWidth = 5
      x.stroke(p)
      x.fillStyle = ramp(x, 0, 0, w, 0, ['#c9311f', '#ff8a4a'])
      x.fill(p)
      x.strokeStyle = '#ffe9b0'
      x.lineWidth = 1.8
      x.stroke(p)
    }),
  /** Points down to a place on a map; what it holds lies in its round head. */
  mapPin: (w: number, h: number) =>
    layer(w, h, (x) => {
      const r = w / 2 - 5
      const p = new Path2D()
      // Goes clockwise over the top from 0.78 to 2.22 pi, about 259 degrees, and leaves the lower
      // part open; the line to the tip and closePath make the two flanks. The round head takes
      // nearly w of the height, so h has to be clearly larger for the tip to show.
      p.arc(w / 2, r + 5, r, Math.PI * 0.78, Math.PI * 2.22)
      p.lineTo(w / 2, h - 4)
      p.closePath()
      x.shadowColor = 'rgba(20,8,4,.6)'
      x.shadowBlur = 6
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#c93b2a', '#7f1a13'])
      x.fill(p)
      x.shadowColor = 'transparent'
      x.lineJoin = 'round'
      x.strokeStyle = '#2a0d08'
      x.lineWidth = 5
      x.stroke(p)
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 2.6
      x.stroke(p)
    }),
  /** Spears from all sides. */
  warSiege: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.translate(w / 2, h / 2)
      for (let i = 0; i < 10; i++) {
        const a = ((i + 0.5) / 10) * TAU
        x.save()
        x.translate(Math.cos(a) * (w / 2 - 26), Math.sin(a) * (h / 2 - 24))
        // The spear is drawn pointing right and turned towards the middle. Its place is about (cos
        // a * w / 2, sin a * h / 2), so the way back has both signs reversed; w and h are needed
        // because in a frame that is not square the angle a is not the direction.
        x.rotate(Math.atan2(-Math.sin(a) * h, -Math.cos(a) * w))
        t.line('M-20 0L8 0', '#2a130c', 7)
        t.line('M-20 0L8 0', '#b8743a', 3.6)
        t.cut('M6-8L24 0L6 8L10 0Z', '#f2e6ca', { rim: 1.8, cut: 0 })
        t.cut('M-2-7L8 0L-2 7Z', C.cinnabar, { rim: 1.2, cut: 0 })
        x.restore()
      }
    }),
  /** How the land is fought over, told in five pictures. */
  warTale: (w: number, h: number, { page }: { page: number }) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        x.save()
        x.scale(1.5, 1.5)
        // Upper left corner of the part that is shown, in map points. At 1.5 times the size, a
        // picture 900 wide shows 600 of them. page counts from 1, and a page without an entry
        // makes the destructuring throw.
        const [left, top] = TALE_AT[page - 1]!
        x.drawImage(wholeMap(), -left, -top)
        x.restore()
        TALES[page - 1]!(x, w, h)
        // The shade comes after the figures, so it darkens them as well where they come near the
        // edge.
        x.drawImage(taleEdge(w, h), 0, 0)
      }),
    ),
}

/** Which part of the map lies beneath each. */
const TALE_AT: Point[] = [
  [1150, 1050],
  [700, 1100],
  [1300, 700],
  [1000, 1500],
  [1500, 1150],
]
const taleEdge = (w: number, h: number) =>
  layer(w, h, (x) => {
    const shade = x.createRadialGradient(w / 2, h / 2, h * 0.4, w / 2, h / 2, h * 0.78)
    shade.addColorStop(0, alpha('#2a1008', 0))
    shade.addColorStop(1, alpha('#2a1008', 0.75))
    x.fillStyle = shade
    x.fillRect(0, 0, w, h)
  })
const placed = (x: Pen, what: Canvas, cx: number, foot: number) =>
  x.drawImage(what, Math.round(cx - what.width / 2), Math.round(foot - what.height))
const town = (x: Pen, city: string, cx: number, foot: number, wide: number, camp = 0) => {
  placed(x, WAR_LAND.warCity(wide, Math.round(wide * 0.7), { city }), cx, foot)
  if (!camp) return
  x.save()
  // At wide 300 the pole stands 102 right of the middle and 90 above the foot, and the banner is
  // 132 high.
  x.translate(cx + wide * 0.34, foot - wide * 0.3)
  banner(x, wide * 0.44, colorOf(camp), SIGNS[camp])
  x.restore()
}
/** Arrows from one place to the next. */
const march = (x: Pen, from: Point, to: Point, count: number) => {
  const arrow = WAR_LAND.warMarch(58, 47)
  for (let i = 0; i < count; i++) {
    // Half a step in, so that no arrow lies on either end: five arrows come at 0.1, 0.3, 0.5, 0.7
    // and 0.9 of the way.
    const k = (i + 0.5) / count
    x.save()
    x.translate(from[0] + (to[0] - from[0]) * k, from[1] + (to[1] - from[1]) * k)
    x.rotate(Math.atan2(to[1] - from[1], to[0] - from[0]))
    x.drawImage(arrow, -29, -23)
    x.restore()
  }
}
/**
 * One scene for each entry of TALE_AT, found by the same page - 1, so both lists must keep the
 * same length and order. Places follow w and h, but sizes such as 300 are fixed, so a much smaller
 * picture would be crowded.
 */
const TALES: ((x: Pen, w: number, h: number) => void)[] = [
  (x, w, h) => {
    town(x, 'base1', w / 2, h * 0.5, 300, 1)
    town(x, 'base2', w * 0.27, h * 0.88, 270, 2)
    town(x, 'base3', w * 0.74, h * 0.88, 270, 3)
  },
  (x, w, h) => {
    town(x, 'city04', w * 0.76, h * 0.4, 280)
    march(x, [w * 0.36, h * 0.68], [w * 0.68, h * 0.42], 5)
    placed(x, WAR_LAND.armyTent(250, 223, { camp: 2 }), w * 0.26, h * 0.92)
    for (const [i, px] of [0.52, 0.68, 0.84].entries())
      placed(x, WAR_LAND.warTent(84, 84, { camp: 2 }), w * px, h * (0.92 - (i % 2) * 0.04))
  },
  (x, w, h) => {
    glow(x, w / 2, h * 0.5, 260, '#ff9a3c', 0.75)
    town(x, 'city01', w / 2, h * 0.66, 330, 3)
    placed(x, WAR_LAND.warSiege(560, 400), w / 2, h * 0.84)
    emblem(x, 'duel', w / 2, h * 0.2, 120)
  },
  (x, w, h) => {
    town(x, 'city02', w / 2, h * 0.56, 360, 2)
    for (const [thing, px, size] of [
      ['coins', 0.2, 130],
      ['chest', 0.5, 170],
      ['rice', 0.8, 130],
    ] as const) {
      glow(x, w * px, h * 0.78, size * 0.72, '#ffe39a', 0.95)
      emblem(x, thing, w * px, h * 0.78, size)
    }
  },
  (x, w, h) => {
    glow(x, w / 2, h * 0.44, 320, '#ffe39a', 0.9)
    // The tallest banner comes last, so it lies over the other two where they meet.
    for (const [camp, px, high] of [
      [1, 0.24, 230],
      [3, 0.66, 230],
      [2, 0.42, 340],
    ] as const) {
      x.save()
      x.translate(w * px, h * 0.72)
      banner(x, high, colorOf(camp), SIGNS[camp])
      x.restore()
    }
    emblem(x, 'royalChest', w / 2, h * 0.8, 190)
  },
]
