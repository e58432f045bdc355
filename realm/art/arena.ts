// What belongs to contests between players: podiums, grades, brackets, and pictures of who fights where.
import { GROUNDS, heights } from './arena-grounds'
import { type EmblemName, emblem } from './emblem'
import { hero } from './heroes'
import { alpha, brushChar, C, dark, foil, glow, layer, light, outline, P, Path2D, type Pen, ramp, rng, text, texture, tools } from './kit'
import { stand } from './portrait'
import { ACTION, type ActionName, cutParts, drawPuppet } from './puppet'
import { cloud, rimmed } from './scene'
import { box, disc } from './shapes'
import { UI } from './ui'

/** In the order of places: gold, silver, bronze. */
const METAL = [
  ['#ffe9a8', '#dca43c', '#8a5a1c', '#8c2318'],
  ['#f4f7f4', '#a9b9c0', '#5c6c78', '#264a6c'],
  ['#f2cfa4', '#bf7a44', '#74401c', '#2a5a4a'],
] as const

/** Where each contest takes place, and who fights in its picture. */
interface Bout {
  /**
   * Painted in the upper left corner of the strip, on the side that bout darkens for it.
   */
  word: string
  /**
   * A name picks a painter from GROUNDS; a number is handed to heights as its tier, so 5 means
   * heights(g, 5).
   */
  ground: keyof typeof GROUNDS | number
  /** Where the strip begins in the ground. */
  top: number
  /**
   * Drawn in list order, so a later fighter covers an earlier one; that is why the middle one of
   * three stands last. px counts in pixels of the finished strip, not of the 960 wide ground. A
   * missing action becomes 'idle'.
   */
  who: [hero: string, px: number, size: number, flip: number, action?: ActionName][]
}
/**
 * The key is whatever bout gets as `of`. The type admits every string, but bout takes the entry
 * for granted, so an unknown key throws when it is unpacked.
 */
const BOUTS: Record<string, Bout> = {
  arena: {
    word: '无双演武',
    ground: 'ring',
    top: 400,
    who: [
      ['guanyu', 420, 1.02, 1, 'run'],
      ['lvbu', 618, 1.02, -1, 'run'],
    ],
  },
  tournament: {
    word: '巅峰争霸',
    ground: 'court',
    top: 420,
    who: [
      ['dianwei', 414, 0.82, 1],
      ['zhangliao', 650, 0.82, -1],
      ['caocao', 532, 1.06, 1],
    ],
  },
  ladder: { word: '巅峰夺魁', ground: 'summit', top: 330, who: [['zhaoyun', 600, 1.1, -1, 'run']] },
  teams: {
    word: '三军争锋',
    ground: 5,
    top: 470,
    who: [
      ['ganning', 420, 0.86, 1],
      ['sunshangxiang', 650, 0.86, -1],
      ['zhouyu', 536, 1.06, 1],
    ],
  },
  three: {
    word: '三英会战',
    ground: 'orchard',
    top: 420,
    who: [
      ['guanyu', 424, 0.94, 1],
      ['zhangfei', 646, 0.94, -1],
      ['liubei', 534, 1.02, 1],
    ],
  },
}
/**
 * Draws one puppet frozen at moment t of its action, with a dark pool beneath it. px and foot give
 * the point of the ground it stands on, in the units the pen has at that time. The outer save and
 * restore keep shift, mirror and shadow from leaking into whatever is drawn next.
 */
const fighter = (x: Pen, id: string, px: number, foot: number, size: number, flip: number, action: ActionName, t: number) => {
  x.save()
  x.translate(px, foot)
  x.save()
  // Flattens a round glow into a pool: at size 1 it reaches 110 to either side but only about 24
  // up and down. The inner restore must come before the puppet, or that would be flattened as
  // well.
  x.scale(1, 0.22)
  glow(x, 0, 0, 110 * size, '#1c0c08', 0.75)
  x.restore()
  // Mirrors about px, because the shift has already been made; -1 turns the figure round without
  // moving it. Size is no part of this scale, it goes to cutParts.
  x.scale(flip, 1)
  // Canvas shadows ignore the current transform, so this blur stays 10 even where the caller has
  // scaled the pen, as trio does.
  x.shadowColor = 'rgba(20,8,4,.6)'
  x.shadowBlur = 10
  drawPuppet(x, cutParts(hero(id), size), ACTION[action].pose(t))
  x.restore()
}

/** What a grade is worth, from wood to fire. */
const GRADE: [metal: string, cloth: string, sign: EmblemName][] = [
  ['#a9794a', '#5a3a24', 'sword'],
  ['#a9b9c0', '#3a4a58', 'shield'],
  ['#e0ac4c', '#7d1f18', 'helmet'],
  ['#7fd0b0', '#1f5a4c', 'horse'],
  ['#6fb0e8', '#1c3f6e', 'banner'],
  ['#c08ae0', '#4a2266', 'duel'],
  ['#ffcf5a', '#a51f14', 'crown'],
]

export const ARENA = {
  /** Where a contest takes place: 960 by 1500, its front at 1300. */
  contest: (w: number, h: number, { of, tier = 1 }: { of?: keyof typeof GROUNDS; tier?: number }) =>
    layer(w, h, (x) => {
      // Both axes scale on their own, so a size that is not 960 to 1500 in proportion stretches
      // the ground.
      x.scale(w / 960, h / 1500)
      // A named ground wins; tier counts only when `of` is left out.
      if (of) GROUNDS[of](x)
      else heights(x, tier)
    }),
  /** Where the first three of a ranking are honoured. */
  rankScene: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => x.drawImage(ARENA.contest(960, 1500, { of: 'ring' }), 60, 560, 840, (840 * h) / w, 0, 0, w, h)),
    ),
  /** The pass from afar, with its lord before the gate. */
  siegeView: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        // The source height 960 * h / w has the proportions of the target, so nothing is
        // distorted. It starts at 600 of 1500, so h may be at most 900/960 of w before the cut
        // runs out of the ground.
        x.drawImage(ARENA.contest(960, 1500, { of: 'pass' }), 0, 600, 960, (960 * h) / w, 0, 0, w, h)
        // The feet lie 14 below the lower edge and are cut off, which brings the figure forward.
        // Its size follows the height: 1 at h = 300, 2 at h = 600.
        fighter(x, 'lvbu', w / 2, h + 14, h / 300, -1, 'idle', 0.1)
      }),
    ),
  /** The same hall behind three places, made for 700 by 800. */
  champions: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => x.drawImage(ARENA.contest(960, 1500, { of: 'fame' }), 0, 380, 960, (960 * h) / w, 0, 0, w, h)),
    ),
  /** A silk screen that hangs from a beam: a contest with its name. */
  bout: (w: number, h: number, { of }: { of: string }) =>
    layer(w, h, (x) => {
      // An unknown name fails here, before anything is painted.
      const { word, ground: on, top, who } = BOUTS[of]!
      // The ground is painted whole at its own 960 by 1500, and the strip is then cut from it, so
      // `top` always counts in those units.
      const full = layer(960, 1500, (g) => (typeof on === 'number' ? heights(g, on) : GROUNDS[on](g)))
      x.save()
      x.beginPath()
      // The same rectangle is stroked as the frame further down. Ground, fighters and shade stay
      // inside it; the restore has to come before the name, the frame and the beam, since the beam
      // reaches out to the very edges.
      x.rect(6, 12, w - 12, h - 18)
      x.clip()
      // Takes the full width and just as much height as keeps the proportions: a strip of 700 by
      // 210 shows 288 of the ground's 1500, from `top` down.
      x.drawImage(full, 0, top, 960, (h * 960) / w, 0, 0, w, h)
      // Every foot lies below the lower edge, so the clip cuts the legs. Larger fighters sink
      // deeper, 61 at size 1.02 against 49 at 0.82, which keeps heads of different sizes closer in
      // height.
      for (const [id, px, size, flip, action = 'idle'] of who) fighter(x, id, px, h + 60 * size, size, flip, action, 0.1)
      // Laid over the fighters as well as the ground: dark at the left, gone at 56 percent of the
      // width. It gives the pale name something to stand on and leaves the right side clear.
      x.fillStyle = ramp(x, 0, 0, w, 0, [
        [0, alpha('#1a0a08', 0.86)],
        [0.3, alpha('#1a0a08', 0.66)],
        [0.56, alpha('#1a0a08', 0)],
      ])
      x.fillRect(0, 0, w, h)
      x.restore()
      const name = brushChar(word, 62, { color: '#ffe9b4', dry: 0.25, bleed: 0.5 })
      x.shadowColor = '#1a0a08'
      x.shadowBlur = 12
      x.drawImage(name, 16, 18)
      // With no blur and no offset a canvas draws no shadow; without this the frame and the beam
      // would get one too.
      x.shadowBlur = 0
      const t = tools(x)
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3
      x.strokeRect(6, 12, w - 12, h - 18)
      // Comes after the frame, whose upper line at 12 runs behind this beam of 22.
      t.cut(box(0, 0, w, 22, 8), '#6a1f16', { rim: 2, cut: 1.2 })
      for (const px of [14, w - 14]) t.cut(disc(px, 11, 11), C.gold, { rim: 1.6, cut: 0 })
    }),
  /** A cloth that hangs in honour of somebody, with the sign of what he is first in. */
  honour: (w: number, h: number, { emblem: sign = 'sword' as EmblemName, color = '#7d1f18' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // A banner whose sides end 34 above the lower edge while its point hangs to 4 above it.
      const cloth = P(`M14 14L${w - 14} 14L${w - 14} ${h - 34}L${w / 2} ${h - 4}L14 ${h - 34}Z`)
      // The shadow belongs to the cloth alone, so it is dropped again before the sign and the gold
      // line.
      x.save()
      x.shadowColor = 'rgba(20,8,4,.6)'
      x.shadowBlur = 8
      x.fillStyle = ramp(x, 0, 0, 0, h, [light(color, 0.14), color, dark(color, 0.55)])
      x.fill(cloth)
      x.restore()
      // The sign is 0.9 of the width and the light spreads widely; the clip keeps both on the
      // cloth. The low alpha makes the sign look woven in, and restore ends it together with the
      // clip.
      x.save()
      x.clip(cloth)
      glow(x, w / 2, h * 0.47, w * 0.5, '#ffcf7a', 0.45)
      x.globalAlpha = 0.2
      emblem(x, sign, w / 2, h * 0.5, w * 0.9)
      x.restore()
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3
      x.stroke(P(`M24 22L${w - 24} 22L${w - 24} ${h - 42}L${w / 2} ${h - 16}L24 ${h - 42}Z`))
      // Drawn last so that the rod, from 2 to 22, covers the upper hem of the cloth at 14.
      t.cut(box(2, 2, w - 4, 20, 9), '#4a2418', { rim: 2, cut: 1.2 })
      for (const px of [12, w - 12]) t.cut(disc(px, 12, 11), C.gold, { rim: 1.6, cut: 0 })
    }),
  /** A warrant on worn paper, sealed in red. */
  wanted: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The ragged edge takes its numbers from a source named by a fixed word, not from
      // Math.random.
      const r = rng('wanted')
      const edge = new Path2D()
      // Adds one side of the sheet as n + 1 points, with k going from 0 to 1, each shifted by up
      // to 3 in both directions. As the sides lie 6 from the border, the paper stays at least 3
      // inside the picture. The very first lineTo on an empty path acts as a moveTo.
      const along = (n: number, at: (k: number) => [number, number]) => {
        for (let i = 0; i <= n; i++) {
          const [px, py] = at(i / n)
          edge.lineTo(px + r.range(-3, 3), py + r.range(-3, 3))
        }
      }
      // The four sides must run in one direction round the sheet, here clockwise, each starting at
      // the corner where the last one ended. Any other order would make the outline cross itself.
      along(26, (k) => [6 + k * (w - 12), 6])
      along(10, (k) => [w - 6, 6 + k * (h - 12)])
      along(26, (k) => [w - 6 - k * (w - 12), h - 6])
      along(10, (k) => [6, h - 6 - k * (h - 12)])
      edge.closePath()
      x.save()
      x.shadowColor = 'rgba(40,16,4,.5)'
      x.shadowBlur = 6
      x.shadowOffsetY = 2
      x.fillStyle = '#ead3a0'
      x.fill(edge)
      x.restore()
      x.save()
      x.clip(edge)
      texture(x, w, h, '#a8742c', { seed: 'wanted', cell: 128, octaves: 5, lo: 0.45, hi: 0.9, max: 0.5 })
      x.globalAlpha = 0.16
      // Nearly as high as the sheet and begun at 62 percent of its width; whatever reaches past
      // the torn edge is clipped away.
      const word = brushChar('缉', h * 0.9, { color: '#8c2318' })
      x.drawImage(word, w * 0.62, h * 0.5 - word.height / 2)
      x.restore()
      x.strokeStyle = '#7a4a20'
      x.lineWidth = 2
      x.stroke(edge)
      for (const px of [18, w - 18]) tools(x).pom(px, 18, 7, C.cinnabar)
    }),
  /** Three who belong together, at their table or calling for others; made for 700 by 560. */
  trio: (w: number, h: number, { calls = false }: { calls?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 700, h / 560)
      glow(x, 350, 300, 330, '#fff0c8', 0.75)
      const pose = calls ? 'win' : 'idle'
      fighter(x, 'guanyu', 176, 470, 1.14, 1, pose, 0.25)
      fighter(x, 'zhangfei', 524, 470, 1.14, -1, pose, 0.25)
      // Drawn after his two neighbours so that he overlaps them, though his feet stand 32 higher.
      fighter(x, 'liubei', 350, 438, 1.2, 1, pose, 0.25)
      // Those who call for others are seen whole; only the idle three get the table, which has to
      // be drawn over their legs.
      if (calls) return
      t.cut('M196 452L504 452L494 484L206 484Z', '#8a3a22', { rim: 3 })
      t.line('M232 484L224 540M468 484L476 540', '#5a2418', 15)
      t.cut('M186 436L514 436L508 456L192 456Z', '#b8502c', { rim: 2.6 })
      emblem(x, 'wine', 350, 402, 92)
      for (const px of [252, 300, 410, 456]) emblem(x, 'cups', px, 418, 54)
    }),
  /** A gate in the rock, behind which something waits. */
  niche: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Both the rock and the opening come from this one curve. The inset moves sides and crown
      // inward, but the height where the bend begins, 0.36 of h, and the floor at h - 4 stay put,
      // so the opening reaches the same floor as the rock.
      const arch = (inset: number) => {
        const [a, b, top] = [inset, w - inset, h * 0.36]
        return P(`M${a} ${h - 4}L${a} ${top}Q${a} ${inset} ${w / 2} ${inset}Q${b} ${inset} ${b} ${top}L${b} ${h - 4}Z`)
      }
      t.cut(arch(6), '#4a6068', { rim: 3.4, cut: 2, lit: '#9fd0c4' })
      for (let i = 0; i < 9; i++) {
        // Nine studs on the upper half of an ellipse: with y pointing down, the angles from 1.04
        // to 1.96 times PI pass over the top, and i = 4 gives 1.5 PI, the crown. The radii, 18
        // short of the border, place them on the rock between the insets 6 and 32.
        const a = Math.PI * (1.04 + (i / 8) * 0.92)
        t.dot(w / 2 + Math.cos(a) * (w / 2 - 18), h * 0.36 + Math.sin(a) * (h * 0.36 - 18), 4, '#8fe8c8')
      }
      const inside = arch(32)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#0e2a34', '#1f5a5c', '#0c1c24'])
      x.fill(inside)
      x.save()
      x.clip(inside)
      glow(x, w / 2, h * 0.55, w * 0.62, '#8fe8c8', 0.75)
      x.restore()
      // The lighter line is half as wide and lies on the same path, so one pixel of dark remains
      // on each side of it.
      t.line(inside, '#0a161c', 4)
      t.line(inside, alpha('#8fe8c8', 0.8), 2)
    }),
  /** A piece of ground that floats among clouds. */
  isle: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 236, h / 84)
      // The rock comes first because the ground laid over it, from 6 to 46 in height, hides its
      // straight upper edge at 26. The clouds follow last and drift in front of both.
      t.cut('M16 26C40 60 80 72 118 82C156 72 196 60 220 26Z', '#8a7458', { rim: 2.6, cut: 1.4 })
      t.cut(disc(118, 26, 106, 20), '#e9d9a8', { rim: 2.6, cut: 1.6 })
      t.line(disc(118, 26, 82, 13), alpha('#a5321f', 0.6), 3)
      cloud(x, 52, 62, 0.72, '#fffaf0', alpha('#b98f4e', 0.5))
      cloud(x, 178, 66, 0.78, '#fffaf0', alpha('#b98f4e', 0.5))
    }),
  /** Nobody knows who he is. */
  mystery: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The figure becomes a flat shadow of itself: 'source-in' keeps the new colour only where
      // something was already painted. It also clears everything else on its canvas, so this needs
      // a layer of its own, or the glow would be wiped out.
      const dim = layer(w, h, (g) => {
        g.drawImage(stand(hero('zuoci'), w, h), 0, 0)
        g.globalCompositeOperation = 'source-in'
        g.fillStyle = ramp(g, 0, 0, 0, h, ['#4a2f6c', '#1c1230'])
        g.fillRect(0, 0, w, h)
      })
      glow(x, w / 2, h * 0.45, w * 0.5, '#b07ae0', 0.6)
      x.drawImage(dim, 0, 0)
      text(x, '？', w / 2, h * 0.5, { size: h * 0.36, font: 'Brush', color: '#f3dcff', align: 'center', stroke: '#2a1738', width: 8 })
    }),
  /** Twigs of gold around a head. */
  laurel: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.translate(w / 2, h / 2)
      // Both axes use w, so the wreath stays round whatever the height is.
      x.scale(w / 180, w / 180)
      for (const s of [-1, 1])
        for (let i = 0; i < 9; i++) {
          // Measured from straight below, going up one side: the first leaf sits at 0.32, near
          // (23, 68), the ninth at 2.48, near (44, -57). The gap that remains above is where the
          // crown goes.
          const a = 0.32 + i * 0.27
          x.save()
          // The mirror has to come before shift and turn, so that the left branch repeats the
          // right one exactly.
          x.scale(s, 1)
          x.translate(Math.sin(a) * 72, Math.cos(a) * 72)
          // Turned by -a a leaf would point its tip at the middle; the further 0.4 lets it lean.
          x.rotate(-a - 0.4)
          t.cut('M0 10C-11 0-9-14 0-22C9-14 11 0 0 10Z', i % 2 ? '#e0ac4c' : '#f6d98a', { rim: 1.8, cut: 0 })
          x.restore()
        }
      emblem(x, 'crown', 0, -74, 52)
    }),
  /** What a place stands on: its upper face, and before it a board for names. Its edges stretch. */
  plinth: (w: number, h: number, { n = 1 }: { n?: number }) =>
    layer(w, h, (x) => {
      // n must be 1, 2 or 3; there is no metal for another place, and unpacking it would throw.
      const [pale, metal, deep, cloth] = METAL[n - 1]!
      x.fillStyle = ramp(x, 0, 0, 0, 26, [metal, pale])
      x.fill(P(`M22 2L${w - 22} 2L${w - 2} 26L2 26Z`))
      x.strokeStyle = deep
      x.lineWidth = 2
      x.stroke(P(`M22 2L${w - 22} 2L${w - 2} 26L2 26Z`))
      // All measures are fixed distances from the borders instead of a scale, so bevels and lines
      // keep their thickness at any size. The line inside runs from 52 to h - 12, so h has to be
      // more than 64.
      const face = P(`M8 44L${w - 8} 44L${w - 8} ${h - 2}L8 ${h - 2}Z`)
      x.fillStyle = ramp(x, 0, 40, 0, h, [cloth, dark(cloth, 0.62)])
      x.fill(face)
      x.strokeStyle = metal
      x.lineWidth = 2.4
      x.stroke(P(`M17 52L${w - 17} 52L${w - 17} ${h - 12}L17 ${h - 12}Z`))
      x.strokeStyle = dark(cloth, 0.8)
      x.lineWidth = 3
      x.stroke(face)
      // The lip is painted after the board because it overlaps the board's upper edge at 44 by two
      // pixels and covers the seam.
      x.fillStyle = ramp(x, 0, 26, 0, 46, [pale, metal, deep])
      x.fillRect(1, 26, w - 2, 20)
      x.strokeStyle = deep
      x.lineWidth = 2
      x.strokeRect(1, 26, w - 2, 20)
    }),
  /** The token of a grade; `step`: how far within it. */
  grade: (w: number, h: number, { n = 1, step = 0 }: { n?: number; step?: number }) =>
    layer(w, h, (x) => {
      // A grade above 7 keeps the colours and sign of the seventh; one below 1 finds no row and
      // throws.
      const [metal, cloth, sign] = GRADE[Math.min(n, GRADE.length) - 1]!
      const t = tools(x)
      x.scale(w / 200, h / 200)
      x.translate(100, 96)
      if (n > 2) glow(x, 0, 0, 98, metal, 0.55)
      // None up to grade 2, then one more feather a side with each grade: 1 at grade 3, 5 at grade
      // 7.
      const wings = Math.max(0, n - 2)
      for (const s of [-1, 1])
        for (let i = wings; i > 0; i--) {
          x.save()
          x.scale(s, 1)
          // Comes to 0.34 - 0.2 * i: the first feather dips slightly at 0.14, the fifth rises to
          // -0.66. The loop runs downward so that the lower ones overlap the higher.
          x.rotate(-0.16 - i * 0.2 + 0.5)
          t.cut('M40-6C64-26 84-30 98-28C90-12 70 6 42 14Z', i % 2 ? metal : light(metal, 0.35), { rim: 2.2, cut: 1.2 })
          x.restore()
        }
      // Five flames in a fan, drawn before the shield because it has to hide their roots.
      if (n > 6)
        for (const a of [-0.7, -0.35, 0, 0.35, 0.7]) {
          x.save()
          x.rotate(a)
          t.fill('M-14-58C-18-76-4-84 0-100C6-84 18-76 14-58Z', '#ff7a2c')
          t.fill('M-7-58C-9-70-2-74 0-84C3-74 9-70 7-58Z', '#ffe08a')
          x.restore()
        }
      // The first grade is a plain round; from the second on it is a shield. The same shape is cut
      // again at 0.78, leaving a rim of metal around the cloth.
      const shape = n < 2 ? disc(0, 0, 60) : P('M0-70L56-48C60 8 40 46 0 74C-40 46-60 8-56-48Z')
      t.cut(shape, metal, { rim: 4, cut: 2 })
      x.save()
      x.scale(0.78, 0.78)
      t.cut(shape, cloth, { rim: 3, cut: 2 })
      x.restore()
      emblem(x, sign, 0, -2, 84)
      // Only for grades 5 and 6; the seventh has its flames in that place.
      if (n > 4 && n < 7) t.cut('M-30-66L-34-92L-14-78L0-98L14-78L34-92L30-66Z', C.gold, { rim: 2.4, cut: 1.2 })
      for (let i = 0; i < step; i++) {
        // Keeps the row of stars centred: two stand at -13 and 13, three at -26, 0 and 26. The
        // outer ones sit a little higher, following the curve of the shield. With step 0 there are
        // none.
        const px = (i - (step - 1) / 2) * 26
        x.drawImage(UI.star(30, 30), px - 15, 70 - Math.abs(px) * 0.16)
      }
    }),
  /** One side against the other, blue against red, torn apart by their blades. */
  clash: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Seven points from top to bottom. Heights are shares of h, but the sideways offsets are
      // fixed pixels, so the rift leans from 46 right of the middle to 46 left of it at any width.
      const rip = [0, 0.22, 0.3, 0.52, 0.6, 0.82, 1].map((at, i) => [w / 2 + [46, 8, 26, -12, 10, -26, -46][i]!, h * at] as const)
      // Begins with L, so it can be joined to any starting point: both sides and the bright line
      // share it, and no gap can open between them.
      const tear = rip.map(([px, py]) => `L${px} ${py}`).join('')
      for (const [edge, colors] of [
        [0, ['#3f86c0', '#12293f']],
        [w, ['#c9402c', '#43100c']],
      ] as const) {
        const side = P(`M${edge} 0${tear}L${edge} ${h}Z`)
        x.fillStyle = ramp(x, 0, 0, 0, h, [...colors])
        x.fill(side)
        x.save()
        x.clip(side)
        // Nine faint rays from the middle to points 60 beyond the outer edge, at heights from -h /
        // 2 to 1.5 * h. The clip keeps them on their own side of the rift.
        for (let i = 0; i < 9; i++)
          t.line(`M${w / 2} ${h / 2}L${edge + (edge ? 60 : -60)} ${h * (i / 8) * 2 - h / 2}`, alpha('#fff3d6', 0.09), 16)
        x.restore()
      }
      // Starts 4 above the picture so that the blunt end of the line is not seen.
      const way = P(`M${rip[0]![0]} -4${tear}`)
      x.lineJoin = 'miter'
      x.shadowColor = '#ffd27a'
      x.shadowBlur = 22
      t.line(way, '#ffd98a', 9)
      t.line(way, '#fffbe8', 4)
    }),
  /** Who will stand here is not known yet. */
  vacant: (w: number, h: number) =>
    layer(w, h, (x) => {
      const p = outline(w, h, 10, 'notch', 4)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#3a3050', '#1c1830'])
      x.fill(p)
      x.strokeStyle = '#a98a58'
      x.lineWidth = 3
      x.stroke(p)
      text(x, '？', w / 2, h / 2, { size: h * 0.5, font: 'Brush', color: alpha('#e8c98a', 0.75), align: 'center' })
    }),
  /** The way from one round to the next, as long as its picture. */
  wire: (w: number, h: number, { d, lit: on = false }: { d: string; lit?: boolean }) =>
    layer(w, h, (x) => {
      x.lineJoin = 'round'
      x.lineCap = 'round'
      // d is used without scaling, so it must be given in pixels of this picture, with room left
      // for half the line width and the glow.
      const way = P(d)
      if (on) {
        x.shadowColor = '#ffb03c'
        x.shadowBlur = 10
      }
      // The wide stroke must come first; the narrow one on top leaves it visible as an edge, 2 on
      // each side when lit and 2.5 otherwise.
      for (const [wide, color] of on
        ? ([
            [8, '#e08a1c'],
            [4, '#fff0b8'],
          ] as const)
        : ([
            [9, alpha('#0c0a18', 0.85)],
            [4, '#a98a58'],
          ] as const)) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(way)
      }
    }),
  /** A fire as high as somebody's strength beside one's own. */
  strength: (w: number, h: number, { n = 1 }: { n?: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // n runs from 1 to 3; another number finds no colours and throws.
      const [outer, inner] = [
        ['#4fb07a', '#d8f7c0'],
        ['#e8962e', '#ffe9a8'],
        ['#d8321f', '#ffc46a'],
      ][n - 1]!
      // The foot of the fire becomes the origin, so heights below are negative.
      x.translate(w / 2, h - 4)
      x.scale(w / 60, h / 60)
      if (n > 2) glow(x, 0, -24, 30, '#ff6a2a', 0.6)
      // Gives 35, 44 and 53 for n from 1 to 3, out of 60 units of a square picture. All curves
      // take their heights as shares of it, so the flame grows without getting wider.
      const high = 26 + n * 9
      // The weakest fire has no side flames. They come before the main one, which covers their
      // roots.
      for (const s of n > 1 ? [-1, 1] : [])
        t.cut(
          `M${s * 4} 0C${s * 26}-4 ${s * 26}-${high * 0.4} ${s * 18}-${high * 0.72}C${s * 14}-${high * 0.4} ${s * 6}-${high * 0.4} 0-8Z`,
          outer!,
          { rim: 1.8, cut: 0, shade: false },
        )
      t.cut(`M-12 0C-24-${high * 0.3} -10-${high * 0.5} 0-${high}C8-${high * 0.6} 24-${high * 0.34} 12 0Z`, outer!, {
        rim: 2,
        cut: 0,
        shade: false,
      })
      t.fill(`M-6-2C-12-${high * 0.2} -4-${high * 0.34} 0-${high * 0.56}C5-${high * 0.34} 12-${high * 0.2} 6-2Z`, inner!)
    }),
  /** Better or worse than before. */
  rise: (w: number, h: number, { fall = false }: { fall?: boolean }) =>
    layer(w, h, (x) => {
      x.translate(w / 2, h / 2)
      // A negative height turns the arrow upside down about the middle, so one shape serves both
      // ways.
      x.scale(w / 40, ((fall ? -1 : 1) * h) / 40)
      tools(x).cut('M0-18L17 1L7 1L7 17L-7 17L-7 1L-17 1Z', fall ? '#d0452f' : '#4fb07a', { rim: 2.4, cut: 1.4 })
    }),
  // Two curves between a blunt left and a raised right end, with a half clear, paler leaf on top
  // as its shine. Every point is a share of w and h, so it fits any size.
  petal: (w: number, h: number, { color }: { color: string }) =>
    layer(w, h, (x) => {
      x.fillStyle = color
      x.fill(P(`M${w * 0.1} ${h * 0.5}Q${w * 0.4} ${h * 0.04} ${w * 0.92} ${h * 0.4}Q${w * 0.6} ${h * 0.98} ${w * 0.1} ${h * 0.5}Z`))
      x.fillStyle = alpha('#fff6e8', 0.5)
      x.fill(P(`M${w * 0.24} ${h * 0.48}Q${w * 0.46} ${h * 0.24} ${w * 0.76} ${h * 0.38}Q${w * 0.5} ${h * 0.54} ${w * 0.24} ${h * 0.48}Z`))
    }),
  // The glow has half the width as its radius, so it ends at the side borders; the bright core
  // takes 0.13 of the width.
  ember: (w: number, h: number, { color = '#ff8a2c' }: { color?: string }) =>
    layer(w, h, (x) => {
      glow(x, w / 2, h / 2, w / 2, color, 1)
      tools(x).dot(w / 2, h / 2, w * 0.13, '#fff0b8')
    }),
}
