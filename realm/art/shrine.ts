// Where the gods of war have their seats: three terraces of stone, and their hall above the clouds.
import { FOOT, far, HIGH, haze, heaven, LEFT, lamp, rays, sea, TOP, WIDE } from './ground'
import { alpha, C, dark, glow, light, P, type Pen, ramp, tools } from './kit'
import { MOOD } from './scene'
import { base, flag, lantern, lit, roof, storey } from './town'

/** From the highest: where somebody stands on it, and how far it reaches. */
const TERRACES = [
  [352, 300],
  [592, 560],
  [862, 800],
] as const
const WALL = 104
const STONE = '#a98a6c'

export const SHRINE = {
  shrine(x: Pen) {
    const t = tools(x)
    heaven(x, ['#3a1420', '#7a2a26', '#c8642f', '#f0b060', '#c98a5a', '#5a2f2c'], 'shrine')
    glow(x, 360, 160, 420, '#ffe0a0', 0.8)
    rays(
      x,
      [360, 170],
      1300,
      '#ffe6b0',
      0.22,
      [-2.7, -2.2, -1.6, -1, -0.4].map((at) => [at, 0.09] as [number, number]),
    )
    far(x, 'shrine', 640, 330, { ...MOOD.dusk, top: '#5a2430', body: '#a3563f', foot: '#dc9a62' }, { depth: 0.4, count: 6 })
    haze(x, 520, 200, '#f6cf98', 0.6, 'shrine')
    sea(x, 470, 560, 2, '#f3d3a4', '#a8603c', 'shrine')
    x.save()
    x.translate(-120, -210)
    lit(x, WIDE, HIGH, false, [480, 210 + 262], (w) => {
      base(w, 0, 0, 420, 26, '#c8ab80')
      storey(w, 0, -24, 330, 74, 7, '#a3321f', 3)
      roof(w, 0, -92, 470, 74, '#2f6a62', 0.56)
      storey(w, 0, -156, 190, 38, 5)
      roof(w, 0, -190, 300, 70, '#2f6a62', 0.4)
      for (const s of [-1, 1]) lantern(w, s * 176, -80, 1.8)
    })
    x.restore()
    for (const [y, wide] of TERRACES) {
      const [a, top] = [wide / 2, y + 20]
      const deep = y === TERRACES[2][0] ? FOOT - top : WALL + 150
      x.fillStyle = ramp(x, 0, top, 0, top + Math.min(deep, 420), [light(STONE, 0.2), STONE, dark(STONE, 0.55)])
      x.fill(P(`M${360 - a} ${top}L${360 + a} ${top}L${360 + a + 40} ${top + deep}L${360 - a - 40} ${top + deep}Z`))
      for (let j = 1; j * 30 < deep; j++) {
        t.line(`M${360 - a - j * 4} ${top + j * 30}L${360 + a + j * 4} ${top + j * 30}`, alpha('#2b140d', 0.3), 2)
        for (let px = 360 - a + (j % 2) * 36; px < 360 + a; px += 72)
          t.line(`M${px} ${top + j * 30}L${px} ${top + j * 30 + 30}`, alpha('#2b140d', 0.22), 2)
      }
      // what one stands on
      x.fillStyle = ramp(x, 0, y - 34, 0, top, ['#e9cfa2', '#cda878'])
      x.fill(P(`M${360 - a + 26} ${y - 34}L${360 + a - 26} ${y - 34}L${360 + a + 8} ${top}L${360 - a - 8} ${top}Z`))
      t.line(`M${360 - a - 8} ${top}L${360 + a + 8} ${top}`, C.gold, 5)
      t.line(`M${360 - a - 8} ${top + 6}L${360 + a + 8} ${top + 6}`, '#3a1a12', 3)
    }
    // one stair leads up through them all
    for (const [from, to] of [
      [TERRACES[0][0] + 20, TERRACES[1][0] - 34],
      [TERRACES[1][0] + 20, TERRACES[2][0] - 34],
    ] as const) {
      x.fillStyle = ramp(x, 0, from, 0, to, ['#e3c08c', '#b98a5e'])
      x.fill(P(`M300 ${from}L420 ${from}L446 ${to}L274 ${to}Z`))
      for (let k = 1; k < 12; k++) {
        const at = from + ((to - from) * k) / 12
        const half = 60 + (26 * k) / 12
        t.line(`M${360 - half} ${at}L${360 + half} ${at}`, alpha('#4a2416', 0.5), 2.4)
      }
      for (const s of [-1, 1]) t.line(`M${360 + s * 60} ${from}L${360 + s * 86} ${to}`, dark(STONE, 0.3), 9)
    }
    x.save()
    x.translate(-120, -210)
    lit(x, WIDE, HIGH, false, [480, 210], (w) => {
      for (const [y, wide] of TERRACES) for (const s of [-1, 1]) flag(w, s * (wide / 2 - 12), y + 22, 120, '#a3281c', '武', -s)
    })
    x.restore()
    haze(x, 1010, 200, '#f0c08a', 0.35, 'steps')
    lamp(x, { cy: 0.3, edge: 0.5, warm: 0.1 })
    x.fillStyle = ramp(x, 0, 880, 0, FOOT, ['rgba(30,10,8,0)', 'rgba(30,10,8,.55)'])
    x.fillRect(LEFT, TOP + 1090, WIDE, HIGH)
  },
}
