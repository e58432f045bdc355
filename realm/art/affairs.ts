// The lord's hall: where he governs by lamplight. His duties hang before him as painted scrolls.
import { emblem } from './emblem'
import { alpha, brushChar, C, foil, glow, layer, light, outline, Path2D, type Pen, ramp, rng, TAU, text, texture, tools } from './kit'
import { PLACE } from './place'
import { ACTION, cutParts, drawPuppet } from './puppet'
import { birds, hall, MOOD, mist, pine, range, rimmed, SCENE, sky } from './scene'
import { LOOKS } from './town'
import { paperFill } from './ui'

const WOOD = '#5a2c1c'
/**
 * The base stands on the line `foot` with its middle at `cx`, and the shape's offsets are
 * multiplied by `s`, so a candle grows upward from that point. With `s` at 1.25 the tip of the
 * flame is 108 * 1.25 = 135 above the foot. The rim widths are not scaled. The glow goes first so
 * that it stays behind the wax.
 */
const candle = (x: Pen, cx: number, foot: number, s: number) => {
  const t = tools(x)
  glow(x, cx, foot - 92 * s, 150 * s, '#ffc25e', 0.8)
  t.cut(`M${cx - 24 * s} ${foot}L${cx + 24 * s} ${foot}L${cx + 7 * s} ${foot - 15 * s}L${cx - 7 * s} ${foot - 15 * s}Z`, C.gold, {
    rim: 2,
    cut: 0.8,
  })
  t.cut(
    `M${cx - 9 * s} ${foot - 14 * s}L${cx + 9 * s} ${foot - 14 * s}L${cx + 8 * s} ${foot - 70 * s}L${cx - 8 * s} ${foot - 70 * s}Z`,
    '#c8402c',
    { rim: 1.8, cut: 0 },
  )
  // The flame begins at 70 * s, exactly where the wax ends, so no gap shows between them. The
  // paler flame after it is smaller on all sides and has to come second to be seen.
  t.fill(
    `M${cx} ${foot - 108 * s}C${cx + 15 * s} ${foot - 88 * s} ${cx + 10 * s} ${foot - 72 * s} ${cx} ${foot - 70 * s}C${cx - 10 * s} ${foot - 72 * s} ${cx - 15 * s} ${foot - 88 * s} ${cx} ${foot - 108 * s}Z`,
    '#ffb43c',
  )
  t.fill(
    `M${cx} ${foot - 94 * s}C${cx + 7 * s} ${foot - 82 * s} ${cx + 5 * s} ${foot - 73 * s} ${cx} ${foot - 72 * s}C${cx - 5 * s} ${foot - 73 * s} ${cx - 7 * s} ${foot - 82 * s} ${cx} ${foot - 94 * s}Z`,
    '#fff4c8',
  )
}
const lattice = (x: Pen, px: number, py: number, w: number, h: number) => {
  const t = tools(x)
  x.fillStyle = ramp(x, 0, py, 0, py + h, ['#24385c', '#5a6a84', '#c98a5a'])
  x.fillRect(px, py, w, h)
  // Counting from 0 to 4 gives five bars for four panes. The remainder is zero only at the two
  // ends, so those become the thick frame, 11 wide, and the three between stay 5 wide. The next
  // line does the same with seven bars for six rows.
  for (let i = 0; i <= 4; i++) t.line(`M${px + (i * w) / 4} ${py}L${px + (i * w) / 4} ${py + h}`, '#2a120c', i % 4 ? 5 : 11)
  for (let i = 0; i <= 6; i++) t.line(`M${px} ${py + (i * h) / 6}L${px + w} ${py + (i * h) / 6}`, '#2a120c', i % 6 ? 5 : 11)
}

/** What each scroll shows; its middle is (0, 0), 290 by 300. */
const DUTIES: ((x: Pen) => void)[] = [
  (x) => {
    const t = tools(x)
    x.fillStyle = ramp(x, 0, -150, 0, 150, ['#e9cf98', '#f3e2b8', '#d9b578'])
    // This is wider than the 290 that dutyScroll lets through, so the clip there cuts into paint
    // and not into a bare edge.
    x.fillRect(-150, -150, 300, 300)
    for (let row = 0; row < 3; row++) {
      t.line(`M-150 ${-70 + row * 58}L150 ${-70 + row * 58}`, '#6a3a20', 8)
      // Each shelf has its own generator, seeded by its row, so a change to the draws on one shelf
      // leaves the books of the others as they were.
      const r = rng(`books${row}`)
      const foot = -74 + row * 58
      for (let px = -142; px < 130; px += 22) {
        // The height is drawn before the test below it, so an empty place uses up a draw too.
        // About one place in five stays empty. A book is 19 wide in a step of 22, which leaves a
        // gap of 3.
        const high = r.range(24, 40)
        if (r() < 0.8)
          t.cut(
            `M${px} ${foot}L${px} ${foot - high}L${px + 19} ${foot - high}L${px + 19} ${foot}Z`,
            r.pick(['#3f6f8a', '#8a3a2c', '#4f7f5a', '#a9772c']),
            { rim: 1.5, cut: 0 },
          )
      }
    }
    t.cut('M-150 92L150 92L150 150L-150 150Z', '#7a3a22', { rim: 2, cut: 1 })
    emblem(x, 'slips', -30, 64, 130)
    emblem(x, 'brush', 74, 54, 92)
  },
  (x) => {
    const t = tools(x)
    x.save()
    // The scene painters are given a width of 300 and measure from a top left corner, so zero
    // moves there from the middle of the scroll. The restore below brings it back to the middle
    // for the drum.
    x.translate(-150, -150)
    sky(x, 300, 220, MOOD.dawn, { sun: [0.8, 0.24, 20], seed: 'petition' })
    range(x, 'petition', 300, 190, 80, MOOD.dawn, { depth: 0.5, count: 4 })
    x.fillStyle = '#efdcae'
    x.fillRect(0, 184, 300, 130)
    hall(x, 96, 204, 1.5, { floors: 1, bays: 4, roof: '#2d5a5c' })
    x.restore()
    // The posts stand at 34 and 132, and the drum hangs at 83, halfway between them.
    t.line('M34 110L34 -6M132 110L132 -6M26-2L140-2', '#5a2c1c', 9)
    const drum = new Path2D()
    drum.arc(83, 52, 42, 0, TAU)
    t.cut(drum, '#b92b20', { rim: 3, cut: 1.4 })
    const skin = new Path2D()
    skin.arc(83, 52, 30, 0, TAU)
    t.cut(skin, '#f2e0b4', { rim: 2, cut: 0 })
    text(x, '冤', 83, 52, { size: 40, font: 'Heavy', color: '#7a1d14', align: 'center' })
  },
  (x) => {
    const t = tools(x)
    const m = MOOD.night
    x.save()
    x.translate(-150, -150)
    sky(x, 300, 240, m, { sun: [0.24, 0.2, 20], seed: 'den' })
    range(x, 'den', 300, 220, 150, m, { depth: 0.2, count: 4 })
    mist(x, 300, 204, 60, m.mist, 0.5, 'den')
    x.fillStyle = '#2c3a34'
    x.fillRect(0, 216, 300, 90)
    x.restore()
    // Thirteen stakes, 16 wide and 17 apart, with the odd ones 7 higher. The rail is drawn after
    // the loop so that it runs across the front of them.
    for (let i = 0; i < 13; i++)
      t.cut(
        `M${-104 + i * 17} 100L${-104 + i * 17} ${40 - (i % 2) * 7}L${-96 + i * 17} ${28 - (i % 2) * 7}L${-88 + i * 17} ${40 - (i % 2) * 7}L${-88 + i * 17} 100Z`,
        '#8a5a34',
        { rim: 1.6, cut: 0 },
      )
    t.line('M-108 66L122 62', '#3a2018', 6)
    for (const px of [-112, 128]) {
      glow(x, px, 10, 60, '#ff9a3c', 0.85)
      t.line(`M${px} 104L${px} 24`, '#3a2018', 6)
      t.fill(`M${px} -10C${px + 14} 8 ${px + 9} 24 ${px} 26C${px - 9} 24 ${px - 14} 8 ${px} -10Z`, '#ffb43c')
    }
    emblem(x, 'savageMask', 8, 42, 104)
  },
  (x) => {
    const m = MOOD.dusk
    x.save()
    x.translate(-150, -150)
    sky(x, 300, 200, m, { sun: [0.3, 0.4, 26], seed: 'village' })
    range(x, 'village', 300, 180, 90, m, { depth: 0.4, count: 5 })
    x.fillStyle = '#e0b058'
    x.fillRect(0, 174, 300, 140)
    for (let i = 0; i < 9; i++) {
      x.strokeStyle = alpha('#8a5a1c', 0.5)
      x.lineWidth = 2.4
      x.beginPath()
      // The furrows flatten toward the foot: the bend's control point lies 10 above the left end
      // for the first one and only 2 above it for the ninth.
      x.moveTo(0, 190 + i * 13)
      x.quadraticCurveTo(150, 180 + i * 14, 300, 194 + i * 13)
      x.stroke()
    }
    hall(x, 74, 196, 1, { floors: 1, bays: 3, roof: '#7a4a2c' })
    hall(x, 206, 206, 1.2, { floors: 1, bays: 3, roof: '#7a4a2c' })
    pine(x, 272, 214, 0.7, m)
    birds(x, 200, 60, 0.8, alpha(m.line, 0.7), 5, 'levy')
    x.restore()
    emblem(x, 'rice', -66, 92, 96)
    emblem(x, 'coins', 58, 92, 92)
  },
]
/**
 * These stand in the same order as DUTIES, and dutyScroll picks from both by the same reckoning. A
 * fifth duty without a fifth cloth would get the first cloth again.
 */
const CLOTH = ['#2c5f88', '#3f7a5a', '#7c2a1c', '#a06a1c']

/**
 * Each painter takes the width and height of its sheet, with an options object where it can vary,
 * and returns a fresh layer; village and riot pass theirs through `rimmed` first. Many positions
 * are shares of the sheet while thicknesses are fixed pixels, so a new size can shift how parts
 * meet.
 */
export const AFFAIRS = {
  /** Pillars, windows on the evening, and the desk before the player. */
  lordHall: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#3a1a14', '#6a3422', '#4a2218'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#1a0a08', { seed: 'hall', cell: 128, octaves: 5, sx: 1, lo: 0.5, hi: 0.9, max: 0.4, n: 512, scale: 2 })
      glow(x, w / 2, h * 0.42, w * 0.62, '#ffb45a', 0.5)
      for (const px of [0.07, 0.77]) lattice(x, w * px, h * 0.15, w * 0.16, h * 0.42)
      // The pillars are 52 wide at any size, while the windows grow with the sheet. They stay
      // clear of each other only while 0.04 * w is more than 26, so from a width of about 650
      // upward.
      for (const px of [0.27, 0.73]) {
        t.cut(`M${w * px - 26} ${h}L${w * px - 26} 0L${w * px + 26} 0L${w * px + 26} ${h}Z`, '#8a2a1c', { rim: 3, cut: 1.4 })
        t.line(`M${w * px - 12} 0L${w * px - 12} ${h}`, alpha('#ff9a6a', 0.25), 6)
      }
      t.cut(`M-10 ${h * 0.055}L${w + 10} ${h * 0.055}L${w + 10} ${h * 0.105}L-10 ${h * 0.105}Z`, WOOD, { rim: 3, cut: 1.4 })
      for (let i = 0; i < 12; i++) {
        const px = (i + 0.5) * (w / 12)
        t.cut(
          `M${px - 26} ${h * 0.105}L${px + 26} ${h * 0.105}L${px + 12} ${h * 0.123}L${px - 12} ${h * 0.123}Z`,
          i % 2 ? C.azurite : C.malachite,
          { rim: 1.8, cut: 0.8 },
        )
      }
      for (const px of [0.17, 0.83]) {
        // The cord starts inside the beam and ends at 0.17 of the height. The lamp is 46 tall on
        // either side of 0.2, so cord and lamp meet as long as 0.03 * h is at most 46, which holds
        // up to a height of about 1533.
        t.line(`M${w * px} ${h * 0.1}L${w * px} ${h * 0.17}`, '#1a0c08', 4)
        glow(x, w * px, h * 0.2, 130, '#ff9a4a', 0.7)
        const lamp = new Path2D()
        lamp.ellipse(w * px, h * 0.2, 40, 46, 0, 0, TAU)
        t.cut(lamp, '#d8422f', {
          rim: 2.6,
          cut: 1,
          motif: () => {
            for (const d of [-20, 0, 20]) t.line(`M${w * px + d} ${h * 0.16}L${w * px + d} ${h * 0.24}`, alpha('#ffd78a', 0.7), 2)
          },
        })
        t.line(`M${w * px} ${h * 0.232}L${w * px} ${h * 0.262}`, C.gold, 5)
      }
      // the desk, with what a lord needs
      t.cut(`M-20 ${h * 0.87}L${w + 20} ${h * 0.87}L${w + 20} ${h + 20}L-20 ${h + 20}Z`, '#5a2418', { rim: 4, cut: 2 })
      t.line(`M0 ${h * 0.885}L${w} ${h * 0.885}`, C.gold, 4)
      // The candles' feet lie a little below the desk's edge at 0.87, so they seem to stand on the
      // desk. They must come after it, and the shade comes last to darken desk and feet together.
      candle(x, w * 0.2, h * 0.875, 1.25)
      candle(x, w * 0.8, h * 0.875, 1.25)
      x.fillStyle = ramp(x, 0, h * 0.86, 0, h, ['rgba(12,4,4,0)', 'rgba(12,4,4,.7)'])
      x.fillRect(0, h * 0.86, w, h * 0.14)
    }),
  /** A duty of the lord, 1 to 4, as a scroll on its rods. The foot of its paper is bare. */
  dutyScroll: (w: number, h: number, { duty }: { duty: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Adding the length less one turns a duty counted from 1 into an index from 0 and lets it
      // wrap: duty 1 gives (1 + 3) % 4 = 0, duty 4 gives 3, duty 5 gives 0 again.
      const cloth = CLOTH[(duty + CLOTH.length - 1) % CLOTH.length]!
      t.line(`M${w / 2 - 60} 22L${w / 2} 3L${w / 2 + 60} 22`, '#d9b368', 3)
      x.shadowColor = 'rgba(14,4,2,.7)'
      x.shadowBlur = 12
      x.shadowOffsetY = 6
      x.fillStyle = cloth
      x.fillRect(14, 24, w - 28, h - 44)
      // A transparent colour switches the shadow off although blur and offset stay set. Without
      // this, all that follows on this pen would cast one too.
      x.shadowColor = 'transparent'
      x.save()
      x.beginPath()
      x.rect(14, 24, w - 28, h - 44)
      x.clip()
      for (let i = 0; i < 9; i++)
        for (let k = 0; k < 13; k++) {
          x.strokeStyle = alpha(light(cloth, 0.5), 0.3)
          x.lineWidth = 1.4
          x.beginPath()
          // Odd rows move by 20, half a step, so the rings interlock. The pattern has a fixed
          // pitch and reaches no further than x 366 and y 454, so a larger scroll needs more
          // rounds in both loops.
          x.arc(14 + i * 40 + (k % 2) * 20, 34 + k * 34, 12, 0, TAU)
          x.stroke()
        }
      x.restore()
      const paper = new Path2D()
      paper.rect(28, 44, w - 56, h - 84)
      x.save()
      x.clip(paper)
      x.save()
      // The outer save holds the clip, the inner one this move and scale. At a width of 346 the
      // scale is 1: the picture then shows from -145 to 145 across and from -146 downward, which
      // is what the numbers in DUTIES count on.
      x.translate(w / 2, 44 + 146)
      x.scale((w - 56) / 290, (w - 56) / 290)
      DUTIES[(duty + DUTIES.length - 1) % DUTIES.length]!(x)
      x.restore()
      x.restore()
      // The bare foot covers the picture from 270 below the top of the paper, and 44 + 270 = 314
      // is where it is laid. Its height is h - 354, so the scroll must be taller than that; at 460
      // it leaves 106 for writing.
      const foot = layer(w - 56, h - 84 - 270, (y) => {
        const p = new Path2D()
        p.rect(0, 0, w - 56, h)
        paperFill(y, w - 56, h - 84 - 270, p, { burn: 0.2 })
      })
      x.drawImage(foot, 28, 314)
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 2.4
      x.stroke(paper)
      t.line(`M28 314L${w - 28} 314`, '#8d6534', 2)
      // The rods lie on the upper and lower edge of the cloth, so they hide where it ends.
      for (const y of [24, h - 20]) {
        t.cut(`M8 ${y - 7}L${w - 8} ${y - 7}L${w - 8} ${y + 7}L8 ${y + 7}Z`, '#4a2418', { rim: 2, cut: 0.8 })
        for (const px of [7, w - 7]) t.pom(px, y, 8, C.gold)
      }
    }),
  /** A scroll unrolled sideways, to be written on. */
  /** One of the villages that pay him; the later they come, the more houses they have. Made for 288 by 160. */
  village: (w: number, h: number, { n }: { n: number }) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        const r = rng(`village${n}`)
        const mood = n % 3 ? 'dawn' : 'dusk'
        // The background is painted before the scale, in real pixels, and asked for at one and a
        // half times the height, so its lower part falls off the sheet. What follows uses the 288
        // by 160 measure, scaled by width alone, so the sheet should keep that shape.
        x.drawImage(SCENE.battlefield(w, Math.round(h * 1.5), { mood, seed: `village${n}`, horizon: 0.34 }), 0, 0)
        x.scale(w / 288, w / 288)
        const t = tools(x)
        for (const [px, wide] of [
          [18, 76],
          [188, 84],
        ] as const) {
          const field = new Path2D(`M${px} 156L${px + 14} 122L${px + wide} 122L${px + wide + 10} 156Z`)
          x.fillStyle = n % 2 ? '#d9a63c' : '#7fa65a'
          x.fill(field)
          t.line(field, '#4a2c1a', 2)
          // Six equal parts are taken of the near edge and six of the shorter far edge, so the
          // furrows draw together with distance: about 12.7 apart below and 10.3 above for the
          // field 76 wide.
          for (let i = 1; i < 6; i++)
            t.line(`M${px + 6 + (i * wide) / 6} 154L${px + 14 + (i * (wide - 14)) / 6} 124`, alpha('#4a2c1a', 0.5), 1.6)
        }
        pine(x, 40 + r() * 16, 122, 0.62, MOOD[mood])
        // Village 1 has two houses, 2 has three, 4 has four, and from 6 on it stays at five. They
        // are centred on 144, so three of them stand at 98, 144 and 190.
        const houses = Math.min(5, 2 + Math.floor(n / 2))
        for (let i = 0; i < houses; i++) {
          const px = 144 + (i - (houses - 1) / 2) * 46
          hall(x, px, 116 + (i % 2) * 14, 0.54, { floors: n > 6 && i === 1 ? 2 : 1, bays: 2, roof: i % 2 ? '#7c4a2a' : '#4c6f80' })
        }
        pine(x, 262, 130, 0.7, MOOD[mood])
      }),
    ),
  /** People before the lord's gate, who will not be sent away; made for 620 by 270. */
  riot: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        x.drawImage(PLACE.site(w, Math.round(h * 1.25), { of: 'gate', mood: 'dusk', horizon: 0.5 }), 0, 0)
        x.scale(w / 620, w / 620)
        // The order of this list is the order of painting. The first five form the far row,
        // smaller and higher up, and the last five the near row that covers them.
        for (const [i, px] of [296, 376, 458, 540, 592, 262, 336, 418, 500, 570].entries()) {
          const isNear = i > 4
          x.save()
          x.translate(px, isNear ? 266 : 240)
          x.scale(px > 430 ? -1 : 1, 1)
          // The idle pose is copied before the arms are changed, so the shared one keeps its
          // values. The remainders by 3 and 2 vary the arms: a near arm at -150, -138 or -126, and
          // a raised far arm for odd places only.
          const shout = { ...ACTION.idle.pose(0), armN: -150 + 12 * (i % 3), foreN: 12, armF: i % 2 ? -130 : 20, foreF: 16, torso: 6 }
          drawPuppet(x, cutParts(LOOKS[i % LOOKS.length]!, isNear ? 0.56 : 0.46), shout)
          x.restore()
        }
      }),
    ),
  // Cloth, sheet and rods are stacked in that order. The sheet leaves 16 of cloth bare above and
  // below, and the gold lines run in the middle of those strips. The rods reach in to 37, just
  // past the start of the sheet at 36, and so cover its ends.
  handscroll: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.shadowColor = 'rgba(14,4,2,.7)'
      x.shadowBlur = 14
      x.shadowOffsetY = 6
      x.fillStyle = '#7c2a1c'
      x.fillRect(30, 26, w - 60, h - 52)
      x.shadowColor = 'transparent'
      const sheet = layer(w - 72, h - 84, (y) => {
        const p = new Path2D()
        p.rect(0, 0, w, h)
        paperFill(y, w - 72, h - 84, p, { burn: 0.3 })
        // The hills are made faint on the sheet's own pen, so the alpha never reaches the pen that
        // paints the cloth and the rods.
        y.globalAlpha = 0.28
        range(y, 'handscroll', w - 72, h - 84, h * 0.22, MOOD.dawn, { depth: 0.5, count: 7 })
      })
      x.drawImage(sheet, 36, 42)
      for (const y of [34, h - 34]) t.line(`M36 ${y}L${w - 36} ${y}`, '#d9b368', 2.4)
      for (const px of [22, w - 22]) {
        t.cut(`M${px - 15} 14L${px + 15} 14L${px + 15} ${h - 14}L${px - 15} ${h - 14}Z`, '#5a2c1c', { rim: 2.4, cut: 1 })
        t.line(`M${px - 5} 18L${px - 5} ${h - 18}`, alpha('#ffb48a', 0.35), 5)
        for (const y of [10, h - 10]) t.pom(px, y, 10, C.gold)
      }
    }),
  /** A wooden block for one character. */
  typeBlock: (w: number, h: number, { on = false }: { on?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The face is 8 shorter than the sheet to leave room for the block's side, a dark copy of
      // the same outline set 7 lower. When `on`, it shows only 3 of it, so the block looks pressed
      // in.
      const p = outline(w, h - 8, 8, 'cut', 4)
      x.fillStyle = '#2a120a'
      x.save()
      x.translate(0, on ? 3 : 7)
      x.fill(p)
      x.restore()
      t.cut(p, on ? '#e9b34c' : '#c98f54', {
        rim: 2.4,
        cut: 1.2,
        motif: () => {
          for (let i = 1; i < 6; i++)
            t.line(`M0 ${i * 17}C${w * 0.3} ${i * 17 - 7} ${w * 0.6} ${i * 17 + 8} ${w} ${i * 17 - 2}`, alpha('#6a3a1c', 0.35), 2)
        },
      })
    }),
  /** A strip of bamboo for an answer. */
  bambooSlip: (w: number, h: number, { on = false }: { on?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.shadowColor = 'rgba(14,4,2,.6)'
      x.shadowBlur = 6
      x.shadowOffsetY = 4
      const p = outline(w, h - 6, 14, 'cut', 3)
      x.fillStyle = '#5a3a1c'
      x.fill(p)
      // Only the dark fill casts a shadow. The strip is then laid over the same outline with the
      // shadow off, so its rim and grain cast none.
      x.shadowColor = 'transparent'
      t.cut(p, on ? '#f0c25c' : '#dcc07c', {
        rim: 2.4,
        cut: 1.2,
        motif: () => {
          for (const px of [0.12, 0.88]) {
            t.line(`M${w * px} 0L${w * px} ${h}`, alpha('#7a5a24', 0.7), 4)
            t.line(`M${w * px + 6} 0L${w * px + 6} ${h}`, alpha('#fff6d8', 0.6), 2)
          }
          for (let i = 0; i < 6; i++) t.line(`M0 ${i * 17 + 6}L${w} ${i * 17 + 3}`, alpha('#8a6a30', 0.25), 1.6)
        },
      })
      for (const px of [0.05, 0.95]) t.line(`M${w * px} 3L${w * px} ${h - 9}`, C.cinnabar, 5)
    }),
  /** Where a word is missing. */
  blankWord: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.fillStyle = alpha('#b92b20', 0.12)
      x.strokeStyle = '#b92b20'
      x.lineWidth = 2.4
      x.setLineDash([6, 5])
      x.beginPath()
      // The inset of 4 leaves room for half the width of the dashed line, which would otherwise be
      // cut by the edge of the sheet.
      x.rect(4, 4, w - 8, h - 8)
      x.fill()
      x.stroke()
    }),
  /** One great character with its ink still wet, for a moment of joy or grief. */
  greatWord: (w: number, h: number, { text: sign, color = '#c93b2a' }: { text: string; color?: string }) =>
    layer(w, h, (x) => {
      const word = brushChar(sign, h * 0.74, { color, dry: 0.5 })
      // The halo is the shadow of the word, drawn four times so that the soft edge builds up. It
      // has a layer of its own, so the word laid on top at the end casts no shadow.
      const rim = layer(w, h, (y) => {
        y.shadowColor = '#fff0cc'
        y.shadowBlur = 9
        for (let i = 0; i < 4; i++) y.drawImage(word, (w - word.width) / 2, (h - word.height) / 2)
      })
      x.drawImage(rim, 0, 0)
      x.drawImage(word, (w - word.width) / 2, (h - word.height) / 2)
    }),
}
