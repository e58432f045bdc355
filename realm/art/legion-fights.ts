// Where the legion fights: its practice ground, the bandits' lair, the land between two legions.
import { emblem } from './emblem'
import { hero } from './heroes'
import { alpha, C, dark, glow, layer, mix, P, type Pen, ramp, rng, text, texture, tools } from './kit'
import { palisade, pool, ring } from './legion-camp'
import { CAMP as CAMPS } from './palette'
import { ACTION, cutParts, drawPuppet } from './puppet'
import { ground, lampLight, MOOD, mist, pine, range, rimmed, SCENE } from './scene'
import { base, lit, roof, storey, type Work } from './town'

/** Whose camps are fought for, and who holds them: by the numbers of the heroes' camps. */
const FORTS: Record<number, [camp: keyof typeof CAMPS, general: string]> = {
  1: ['wei', 'zhangliao'],
  2: ['shu', 'guanyu'],
  3: ['wu', 'zhouyu'],
  5: ['shen', 'lingguan'],
  6: ['mo', 'lvbu'],
}
/** Feet in the middle, 240 wide: a gate in the camp's colours, its general before it. */
const fort = (w: Work, n: number) => {
  const { t, x, lamp } = w
  // `n` has to be a key of `FORTS`. There is no 4, and the exclamation mark does not check: an
  // unknown number makes the destructuring throw.
  const [camp] = FORTS[n]!
  const { name, color, deep } = CAMPS[camp]
  // Poles and banners come before the walls and roof, so that the gate stands in front of them.
  // `s` mirrors the cloth, which hangs inwards from 100 to 52.
  for (const s of [-1, 1]) {
    t.line(`M${s * 100} 0L${s * 100}-318`, '#2d1a12', 6)
    t.pom(s * 100, -322, 6, C.gold)
    t.cut(`M${s * 100}-308L${s * 52}-304L${s * 56}-150L${s * 76}-164L${s * 100}-150Z`, color, { rim: 2, cut: 1.4 })
  }
  base(w, 0, 0, 214, 20)
  const wall = P(
    'M-98-20L-92-128L-80-128L-80-140L-62-140L-62-128L-42-128L-42-140L-22-140L-22-128L22-128L22-140L42-140L42-128L62-128L62-140L80-140L80-128L92-128L98-20Z',
  )
  t.cut(wall, '#b39a74', {
    motif: () => {
      // Nine courses of stone, 13 apart, from -33 up to -137, the last one just under the top of
      // the battlements at -140.
      for (let j = 1; j < 10; j++) t.line(`M-100 ${-20 - j * 13}L100 ${-20 - j * 13}`, alpha('#3a241a', 0.4), 1.2)
    },
  })
  // The arch in the deep colour is 12 wider on each side than the light set into it, which leaves
  // the gate its frame.
  t.cut('M-50-20L-50-84C-50-122 50-122 50-84L50-20Z', deep, { rim: 2.4 })
  lamp('M-38-20L-38-80C-38-108 38-108 38-80L38-20Z', '#f0b060')
  // The storey starts at -134, a little below the battlements' top, and ends at -134 - 42 = -176.
  // The roof starts at -174, so the two overlap by 2 and leave no gap.
  storey(w, 0, -134, 128, 42, 5, color)
  roof(w, 0, -174, 196, 40, mix(color, '#1c1411', 0.25), 0.5)
  // A loop of its own for the names: only their place is mirrored, to -77 and 77, about the middle
  // of the banners, while the characters stay readable on both.
  for (const s of [-1, 1])
    text(x, name, s * 77, -262, { size: 36, font: 'Brush', color: '#fff1cf', align: 'center', stroke: deep, width: 5 })
}

/** A keep on its hill; 220 wide, its feet at (0, 0). */
const keep = (w: Work, color: string, deep: string, broken: boolean) => {
  // The hill is common to both states. A broken keep then gets its ruin and fires and leaves
  // early; the code after that branch is the whole keep alone.
  const { t, x, lamp } = w
  t.cut('M-104 6C-92-26-60-38 0-40C60-38 92-26 104 6Q0 26-104 6Z', broken ? '#6f6450' : '#8f9a62', { rim: 1.8, cut: 0.8 })
  if (broken) {
    t.cut('M-74-10L-72-58L-60-52L-54-76L-40-64L-34-40L-18-46L-12-24L6-30L14-52L30-44L34-66L48-74L54-56L70-50L74-10Z', '#7a6a5a', {
      rim: 2,
      motif: () => {
        for (let j = 1; j < 7; j++) t.line(`M-80 ${-10 - j * 11}L80 ${-10 - j * 11}`, alpha('#1c1214', 0.5), 1.4)
      },
    })
    t.line('M-52-12L-20-84M-8-14L-34-70M24-10L58-92M44-12L20-62', '#2b1a16', 6)
    // A fallen piece of roof in the owner's colour, darkened. It is the one part of the ruin that
    // still shows whose keep it was.
    t.cut('M-70-8L-10-40L-2-28L-60 2Z', dark(color, 0.5), { rim: 1.6 })
    for (const [px, y, r] of [
      [-30, -30, 22],
      [34, -34, 26],
      [2, -16, 18],
    ] as const) {
      // The glow lies under its flame and reaches twice its size. For the fire of size 26 at y -34
      // that is 52 all round, with the flame going from -26 up to -60.
      glow(x, px, y, r * 2, '#ff7a2c', 0.8)
      t.fill(
        `M${px - r * 0.4} ${y + 8}Q${px - r * 0.6} ${y - r * 0.4} ${px} ${y - r}Q${px + r * 0.6} ${y - r * 0.4} ${px + r * 0.4} ${y + 8}Z`,
        '#ffb04a',
      )
    }
    // Without this the whole towers and walls would be painted over the ruin.
    return
  }
  // The side towers start at 56 and the wall, drawn after them, reaches 58 at its foot, so it
  // covers their inner edges and no gap opens.
  for (const s of [-1, 1]) {
    t.cut(`M${s * 56}-8L${s * 90}-8L${s * 86}-70L${s * 60}-70Z`, '#b8a07a', { rim: 1.6 })
    lamp(`M${s * 68}-34L${s * 78}-34L${s * 78}-54L${s * 68}-54Z`)
    roof(w, s * 73, -68, 46, 22, color, 0.2)
  }
  t.cut('M-58-6L-54-74L54-74L58-6Z', '#cbb48a', {
    rim: 2,
    motif: () => {
      for (let j = 1; j < 7; j++) t.line(`M-60 ${-6 - j * 11}L60 ${-6 - j * 11}`, alpha('#3a241a', 0.4), 1.2)
    },
  })
  t.cut('M-17-5L-17-32C-17-48 17-48 17-32L17-5Z', deep, { rim: 2, cut: 0 })
  storey(w, 0, -74, 84, 26, 4, color)
  roof(w, 0, -98, 128, 32, color, 0.46)
}
/** From one keep's gate to the next one's. */
const trail = (x: Pen, w: number, h: number) => {
  // The bends follow the size given, but both ends stay 20 inside the corners, so that half the
  // widest stroke, 15, still fits in the picture.
  const d = P(`M20 20C${w * 0.24} ${h * 0.7} ${w * 0.7} ${h * 0.3} ${w - 20} ${h - 20}`)
  x.lineCap = 'round'
  for (const [wide, color] of [
    [30, alpha('#5a3a22', 0.4)],
    [23, '#f3e2b4'],
  ] as const) {
    x.strokeStyle = color
    x.lineWidth = wide
    x.stroke(d)
  }
  x.strokeStyle = alpha('#a5281d', 0.75)
  x.lineWidth = 5
  // Round caps add half the line's width at each end: a dash of 13 shows as 18 and a gap of 15 as
  // 10. The dash pattern and cap stay set on the pen, so a solid line drawn after this call would
  // come out dashed.
  x.setLineDash([13, 15])
  x.stroke(d)
}

/** Rocks, each lit from the side where the torches burn. */
const crag = (x: Pen, seed: string, cx: number, foot: number, w: number, h: number, color: string) => {
  // The seed fixes outline and cracks together. They share one `r`, so another number of outline
  // points would also move the cracks.
  const [t, r] = [tools(x), rng(seed)]
  const d = [`M${-w / 2} ${h / 2}`]
  for (let i = 1; i < 18; i++) {
    const u = (i / 18) * 2 - 1
    // Height falls from the middle to the sides by the power 1.9: full at u 0, about a fifth at
    // the first point, u -0.89. The random factor of 0.86 to 1.04 roughens it, so a rock of 640
    // peaks near 550 to 666 above its foot.
    d.push(`L${(u * w) / 2 + r.range(-0.02, 0.02) * w} ${h / 2 - h * (1 - Math.abs(u) ** 1.9) * r.range(0.86, 1.04)}`)
  }
  x.save()
  // The origin is the rock's middle, which lets the cracks be spread as shares of width and height
  // round zero. Half the height is taken off so that the lower edge still lands on `foot`.
  x.translate(cx, foot - h / 2)
  t.cut(`${d.join('')}L${w / 2} ${h / 2}Z`, color, {
    rim: 2.6,
    cut: 1.6,
    lit: '#a9b58a',
    motif: () => {
      for (let i = 0; i < 34; i++)
        t.line(`M${r.range(-0.45, 0.45) * w} ${r.range(-0.4, 0.4) * h}l${r.range(-20, 20)} ${r.range(30, 90)}`, alpha('#0d1614', 0.42), 3)
    },
  })
  x.restore()
}

export const FIGHTS = {
  /** By day, when friends fight each other for practice. */
  practiceFort: (w: number, h: number, { n }: { n: number }) =>
    layer(w, h, (x) => {
      // The fort is 240 wide, and 260 leaves 10 at each side. The other measures take the same
      // `s`, so the height should grow along with the width.
      const s = w / 260
      // A dark colour turns the pool of light into a shadow on the ground. It goes first, under
      // the gate.
      pool(x, w / 2, h - 18 * s, w * 0.52, 0.6, '#4a2a1a')
      x.drawImage(
        layer(w, h, (g) => lit(g, w, h, false, [w / 2, h - 20 * s], (work) => fort(work, n), { scale: s })),
        0,
        0,
      )
      // The general's feet are 8 * s lower than the gate's, which puts him in front of it, and he
      // is 4 * s left of the middle.
      x.translate(w / 2 - 4 * s, h - 12 * s)
      // Set after the gate has been drawn, so the shadow belongs to the general alone. It need not
      // be reset, as nothing follows on this layer.
      x.shadowColor = 'rgba(20,8,4,.7)'
      x.shadowBlur = 12 * s
      // The pen is moved but not scaled here, so the size goes into `cutParts`.
      drawPuppet(x, cutParts(hero(FORTS[n]![1]), 0.84 * s), ACTION.idle.pose(0.1))
    }),
  /** Sand between stands of weapons; as large as the camp's ground. */
  drillGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = { ...MOOD.dawn, ground: ['#efd6a2', '#cf9f66'] as [string, string] }
      x.scale(w / 960, h / 1700)
      x.drawImage(SCENE.battlefield(960, 1700, { mood: 'dawn', seed: 'practice', horizon: 0.36 }), 0, 0)
      ground(x, 960, 600, 1100, m, 'practice')
      // The same shift as in the camp's ground: from here on positions count from the corner of
      // the 720 by 1280 stage.
      x.translate(120, 210)
      const work = { x, t: tools(x), lamp: () => {} }
      palisade(work, -130, 850, 560, 60, 13)
      for (const [rx, ry, color] of [
        [420, 150, alpha('#8a5a34', 0.5)],
        [410, 144, '#f4e2b6'],
        [330, 112, alpha('#b3402c', 0.55)],
        [322, 108, '#f4e2b6'],
      ] as const) {
        x.fillStyle = color
        x.fill(ring(360, 880, rx, ry))
      }
      for (const s of [-1, 1])
        for (const [i, of] of (['target', 'drum', 'shield'] as const).entries()) {
          // Mirrored round x 360, the middle of the stage. The first stand goes to 60 and 660, the
          // middle one a little further out, to 50 and 670, following the oval.
          const [px, y] = [360 + s * [300, 310, 296][i]!, [770, 900, 1024][i]!]
          pool(x, px, y + 34, 60, 0.5, '#4a2a1a')
          emblem(x, of, px, y, 96)
        }
      // seen on tall phones only
      for (const [of, px, size] of [
        ['spear', 96, 118],
        ['glaive', 168, 118],
        ['halberd', 240, 118],
        ['drum', 360, 126],
        ['axe', 480, 118],
        ['sword', 552, 118],
        ['bow', 624, 118],
      ] as const) {
        // The shadow lies 52 below the weapon's centre and grows with its size.
        pool(x, px, 1204, size * 0.5, 0.45, '#4a2a1a')
        emblem(x, of, px, 1152, size)
      }
      // The shift is still in force, so 720 by 1280 covers the stage and not the margin round it.
      lampLight(x, 720, 1280, { cy: 0.5, edge: 0 })
    }),
  /** Soldiers at their drill: a row for each camp, eight steps each. */
  campDrill: (w: number, h: number) =>
    layer(w, h, (x) => {
      for (const [row, camp] of ['wei', 'shu', 'wu'].entries()) {
        const parts = cutParts(hero(`${camp}_spearman`), 0.4)
        for (let i = 0; i < 8; i++) {
          x.save()
          x.beginPath()
          // Fixed cells of 150 by 116, eight across and three down, so the sheet needs 1200 by
          // 348. The clip stops a long spear from showing in the next step.
          x.rect(i * 150, row * 116, 150, 116)
          x.clip()
          x.translate(i * 150 + 52, row * 116 + 108)
          drawPuppet(x, parts, ACTION.thrust.pose(i / 8))
          x.restore()
        }
      }
    }),
  /** A keep of the war between two legions: blue is one's own, red the enemy's. */
  warKeep: (w: number, h: number, { own = false, broken = false }: { own?: boolean; broken?: boolean }) =>
    layer(w, h, (x) => {
      // One scale from the width serves both states. The feet are 24 * s above the lower edge,
      // which leaves room for the hill's rounded foot, 16 * s at its lowest.
      const s = w / 220
      const [color, deep] = own ? ['#2c6796', '#12293f'] : ['#a93224', '#3c120e']
      lit(x, w, h, false, [w / 2, h - 24 * s], (work) => keep(work, color, deep, broken), { scale: s })
    }),
  warPennon: (w: number, h: number, { color }: { color: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.line(`M8 6L8 ${h}`, '#2d1a12', 5)
      t.pom(8, 7, 6, C.gold)
      // The cloth keeps its height from 14 to 54 whatever `h` is; a taller picture only lengthens
      // the pole.
      t.cut(`M9 14C24 8 36 22 ${w - 3} 14L${w - 12} 34L${w - 3} 54C36 60 24 46 9 54Z`, color, { rim: 1.8, cut: 1.2 })
    }),
  warTrail: (w: number, h: number, { flip = false }: { flip?: boolean }) =>
    layer(w, h, (x) => {
      if (flip) {
        // Moving by `w` and then mirroring maps x 20 to w - 20, so the trail runs from upper right
        // to lower left instead.
        x.translate(w, 0)
        x.scale(-1, 1)
      }
      trail(x, w, h)
    }),
  /** The land of the war from above. Its pieces join one beneath the other. */
  warLand: (w: number, h: number) =>
    layer(w, h, (x) => {
      const [r, m] = [rng('war'), { ...MOOD.dawn, mist: '#d8c48e' }]
      x.fillStyle = '#d9c58c'
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#7f9a62', { seed: 'war', n: 512, cell: 128, octaves: 5, lo: 0.42, hi: 0.75, max: 0.6, scale: h / 512 })
      texture(x, w, h, '#8a6a3c', { seed: 'war2', n: 512, cell: 64, octaves: 5, lo: 0.5, hi: 0.9, max: 0.35, scale: h / 512 })
      const things: [y: number, draw: () => void][] = []
      const put = (y: number, draw: () => void) => {
        // Three copies, one height apart, let a thing cut off at one edge go on at the other. With
        // h 1000, a tree at 980 also stands at -20 and 1980, and the copy at -20 shows at the top
        // what the lower edge cut off.
        for (const shift of [-h, 0, h])
          things.push([
            y + shift,
            () => {
              x.save()
              x.translate(0, shift)
              draw()
              x.restore()
            },
          ])
      }
      for (let i = 0; i < 13; i++) {
        // The hills alternate between the right and left side and are spread evenly down the
        // height, a thirteenth apart, which leaves the middle open.
        const [cx, y, wide] = [(i % 2 ? w * 0.86 : w * 0.06) + r.range(-70, 70), (i * h) / 13, r.range(170, 260)]
        put(y, () => {
          x.save()
          x.translate(cx - wide / 2, 0)
          range(x, `war${i}`, wide, y, r.range(90, 150), m, { depth: 0.12, count: 2 })
          x.restore()
          x.save()
          x.translate(cx, y + 14)
          // A flat veil in a colour close to the ground's blurs the foot of the hill. For a hill
          // 200 wide it reaches 160 sideways and about 26 up and down.
          x.scale(1, 0.16)
          glow(x, 0, 0, wide * 0.8, '#cfc08a', 1, wide * 0.4)
          x.restore()
        })
      }
      for (let i = 0; i < 26; i++) {
        const side = r.range(0.02, 0.3)
        // Place and size are drawn before `put`, so the three copies of a pine agree. `side` stays
        // between 0.02 and 0.3, so no tree is centred between 0.3 and 0.7 of the width.
        const [cx, y, s] = [w * (i % 2 ? side : 1 - side), r() * h, r.range(0.45, 0.7)]
        put(y, () => {
          x.globalAlpha = 0.7
          pine(x, cx, y, s, m)
          // Put back at once, because the next thing in the sorted list may be a hill that has to
          // be solid.
          x.globalAlpha = 1
        })
      }
      // Sorted with the copies already included, so overlaps across the seam follow the same order
      // as elsewhere.
      for (const [, draw] of things.sort((a, b) => a[0] - b[0])) draw()
    }),
  /** Two legions face each other: the left one blue, the right one red. */
  warVersus: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The second half is the first one mirrored, in red. Its slanted inner edge is mirrored as
      // well: the halves overlap by 28 at the top and stand 28 apart at the foot.
      for (const s of [0, 1]) {
        x.save()
        if (s) {
          x.translate(w, 0)
          x.scale(-1, 1)
        }
        const side = P(`M-4-4L${w / 2 + 14}-4L${w / 2 - 14} ${h - 12}L40 ${h - 12}L20 ${h - 30}L-4 ${h - 30}Z`)
        x.fillStyle = ramp(x, 0, 0, 0, h, s ? ['#b03526', '#4c130e'] : ['#2f6da6', '#12293f'])
        x.fill(side)
        // The clip needs its own save and restore. If it were still in force for the gold edge,
        // the outer half of that line would be lost.
        x.save()
        x.clip(side)
        for (let i = 0; i < 5; i++) t.curl(118 + i * 62, h * 0.72, 1.5, i % 2 ? 1 : -1, s ? '#8f2a1c' : '#2a5a88')
        x.restore()
        x.strokeStyle = C.gold
        x.lineWidth = 3
        x.stroke(side)
        x.restore()
      }
      // Drawn after both halves so that it covers the place where they meet; the emblem has the
      // same centre.
      const disk = ring(w / 2, h / 2 - 6, 46)
      t.cut(disk, '#2a120d', { rim: 3 })
      t.line(disk, C.gold, 3.4)
      emblem(x, 'duel', w / 2, h / 2 - 6, 84)
    }),
  /** Two generals who will meet soon; made for 700 by 400. */
  warEve: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Scaled by the width alone, so the picture keeps its proportions and the height should be
      // 4/7 of the width.
      const s = w / 700
      x.scale(s, s)
      glow(x, 350, 200, 200, '#ffb662', 0.9)
      // `side` sends the cloth outwards from its pole and picks the colour: 1 is blue and to the
      // left, -1 red and to the right.
      for (const [px, y, side] of [
        [150, 150, 1],
        [230, 110, 1],
        [470, 110, -1],
        [550, 150, -1],
      ] as const) {
        const t = tools(x)
        t.line(`M${px} ${y - 90}L${px} 380`, '#2d1a12', 6)
        t.cut(
          `M${px} ${y - 84}L${px - side * 62} ${y - 78}L${px - side * 48} ${y - 52}L${px - side * 62} ${y - 24}L${px} ${y - 30}Z`,
          side > 0 ? '#2c6796' : '#a93224',
          { rim: 2, cut: 1.4 },
        )
      }
      for (const [who, px, flip] of [
        ['zhangliao', 208, 1],
        ['lvbu', 492, -1],
      ] as const) {
        x.save()
        x.translate(px, 386)
        // Mirrored after moving, so the general turns round on his own spot. 208 and 492 lie
        // equally far from the middle at 350.
        x.scale(flip, 1)
        x.shadowColor = 'rgba(20,8,4,.7)'
        x.shadowBlur = 14
        drawPuppet(x, cutParts(hero(who), 1.24), ACTION.skill.pose(0.2))
        x.restore()
      }
    }),
  /** How hard a keep is to take, from bronze to gold. */
  warBanner: (w: number, h: number, { n }: { n: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // `n` runs from 1 to 3 and chooses the colour as well as the number of swords; beyond that
      // there is no colour to find.
      const color = ['#3f7d5c', '#2c6796', '#a5281d'][n - 1]!
      t.line(`M6 8L${w - 6} 8`, '#3a2015', 8)
      for (const px of [7, w - 7]) t.dot(px, 8, 6, C.gold)
      t.cut(`M14 10L${w - 14} 10L${w - 14} ${h - 34}L${w / 2} ${h - 6}L14 ${h - 34}Z`, color, {
        rim: 2.2,
        cut: 1.6,
        motif: () => {
          t.line(`M26 20L${w - 26} 20L${w - 26} ${h - 40}L${w / 2} ${h - 17}L26 ${h - 40}Z`, C.gold, 2.4)
        },
      })
      // The row stays centred for any count, 26 apart: two swords stand at -13 and 13, three at
      // -26, 0 and 26.
      for (let i = 0; i < n; i++) emblem(x, 'sword', w / 2 + (i - (n - 1) / 2) * 26, 54, 62)
    }),
  /** A cave in the mountains behind sharpened stakes; laid out like the camp's ground. */
  banditLair: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = {
        ...MOOD.night,
        sky: ['#10191f', '#28403f', '#5f7a5c', '#b9a66a'],
        top: '#1c3330',
        body: '#38534a',
        foot: '#6a7a5a',
        mist: '#8c9a72',
        ground: ['#5a6048', '#20281f'] as [string, string],
      }
      x.scale(w / 960, h / 1700)
      x.fillStyle = ramp(x, 0, 0, 0, 1100, m.sky)
      x.fillRect(0, 0, 960, 1100)
      texture(x, 960, 1100, '#0d1418', { seed: 'lair', n: 512, cell: 128, octaves: 5, sx: 3, lo: 0.42, hi: 0.8, max: 0.7, scale: 1.8 })
      // Only downwards this time: x still counts from the layer's left edge, and its middle is
      // 480, not 360.
      x.translate(0, 260)
      range(x, 'lair1', 960, 640, 420, m, { depth: 0.35, count: 5 })
      mist(x, 960, 640, 200, m.mist, 0.7, 'lair')
      // The two side rocks come first and the middle one overlaps them, from 100 to 280 on the
      // left. All three stand on 900, as does the mouth of the cave.
      crag(x, 'lair1', 40, 900, 480, 640, '#33433c')
      crag(x, 'lair2', 930, 900, 480, 700, '#2f3e38')
      crag(x, 'lair3', 480, 900, 760, 720, '#45564a')
      const t = tools(x)
      t.fill('M236 900C226 600 320 452 480 440C640 452 734 600 724 900Z', '#0a0f0e')
      glow(x, 480, 760, 320, '#e2562a', 0.55)
      for (const s of [-1, 1]) {
        x.save()
        x.translate(480 + s * 130, 396)
        // Turns the two axes towards each other by mirroring one of them. The skull follows after
        // the loop and lies over both.
        x.scale(-s, 1)
        emblem(x, 'axe', 0, 0, 150)
        x.restore()
      }
      emblem(x, 'skull', 480, 366, 190)
      // The ground starts at 860, 40 above the feet of the rocks and the cave, and so hides their
      // straight lower edges.
      ground(x, 960, 860, 840, m, 'lair')
      for (const [from, to] of [
        [-10, 210],
        [750, 970],
      ] as const) {
        x.save()
        x.translate((from + to) / 2, 930)
        // Both rows are drawn round zero and then moved. Since a log's height comes from its x,
        // this makes the two rows alike. 220 divided by 22 is exactly ten logs, so none reaches
        // past the end, and 210 to 750 stays open before the cave.
        palisade({ x, t, lamp: () => {} }, -110, 110, 0, 150, 22)
        x.restore()
      }
      for (const [px, y, side] of [
        [206, 930, 1],
        [754, 930, -1],
      ] as const) {
        x.save()
        x.translate(px, y)
        t.line('M0 0L0-330', '#1c1410', 9)
        t.cut(`M0-320L${-side * 84}-312L${-side * 66}-270L${-side * 88}-206L0-216Z`, '#5a7a3e', { rim: 2.4, cut: 1.6 })
        // `side` moves the character onto its cloth without mirroring it.
        text(x, '匪', -side * 38, -266, { size: 52, font: 'Brush', color: '#f3e6c0', align: 'center', stroke: '#16200f', width: 6 })
        x.restore()
      }
      pool(x, 480, 960, 430, 0.7, '#ff8a3c')
      // These heights are in the shifted coordinates, where the picture ends at 1440. The shade is
      // cut off there at about 390/550 of its way, near 0.57 instead of 0.8.
      x.fillStyle = ramp(x, 0, 1050, 0, 1600, [alpha('#0a100e', 0), alpha('#0a100e', 0.8)])
      x.fillRect(0, 1050, 960, 550)
    }),
  /** Blue and red ground for two flags; made for 620 by 240. */
  warPair: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        for (const [from, color, deep] of [
          [0, '#2f6da6', '#12293f'],
          [1, '#b03526', '#3c120e'],
        ] as const) {
          x.fillStyle = ramp(x, 0, 0, 0, h, [color, deep])
          // Both shapes use the same slanted seam, from w / 2 + 24 at the top to w / 2 - 24 at the
          // bottom, so neither gap nor overlap appears. At w 620 that is 334 to 286.
          x.fill(from ? P(`M${w / 2 + 24} 0L${w} 0L${w} ${h}L${w / 2 - 24} ${h}Z`) : P(`M0 0L${w / 2 + 24} 0L${w / 2 - 24} ${h}L0 ${h}Z`))
        }
        glow(x, w / 2, h * 0.42, h * 0.6, '#ffd27a', 0.8)
        emblem(x, 'duel', w / 2, h * 0.42, h * 0.5)
      }),
    ),
}
