/** What a mini-game's host offers behind the "…" over the game. */
import { alpha, C, dark, glow, layer, P, type Pen, ramp, text, tools } from './kit'
import { SCENE } from './scene'
import { box, disc } from './shapes'
import { paperFill } from './ui'

/** What lies in the menu, each with its sign and ground. */
const CHOICES = [
  { word: '收藏', color: '#d99a3a', sign: 'M0 -18L5 -6L18 -5L8 4L11 17L0 10L-11 17L-8 4L-18 -5L-5 -6Z' },
  { word: '桌面', color: '#3f80b0', sign: 'M-15 -15h12v12h-12ZM3 -15h12v12h-12ZM-15 3h12v12h-12ZM3 3h12v12h-12Z' },
  { word: '浮窗', color: '#4c9a72', sign: 'M-17 -13h34v26h-34ZM-13 -9v18h26v-18ZM0 -1h11v8h-11Z' },
  { word: '转发', color: '#c2452f', sign: 'M-16 13C-15 -2 -6 -8 3 -8L3 -17L18 -3L3 11L3 2C-5 2 -11 5 -16 13Z' },
] as const
/**
 * Width of the phone's screen and of the menu in it. The body adds 16 on either side, so a canvas
 * needs 376 to show it whole.
 */
const WIDE = 344
/**
 * Radius of a sign's disc. Four columns of 86 leave 20 between discs 66 wide.
 */
const ICON = 33

/**
 * Here `chosen` counts from 0; a number outside the list lights none of the signs.
 */
const menu = (x: Pen, left: number, top: number, high: number, chosen: number) => {
  const t = tools(x)
  const sheet = box(left, top, WIDE, high, 18)
  x.save()
  // Clipped before the pen moves, since the sheet is measured from the canvas's corner and the
  // paper from its own.
  x.clip(sheet)
  x.translate(left, top)
  paperFill(x, WIDE, high, box(0, 0, WIDE, high, 18))
  x.restore()
  for (const [i, { word, color, sign }] of CHOICES.entries()) {
    const isChosen = i === chosen
    const [cx, cy] = [left + (WIDE / CHOICES.length) * (i + 0.5), top + 64]
    if (isChosen) glow(x, cx, cy, ICON * 1.9, '#ffb53a', 0.9, ICON * 0.8)
    t.fill(disc(cx, cy, ICON), isChosen ? color : alpha(color, 0.45))
    t.line(disc(cx, cy, ICON), isChosen ? C.gold : alpha(dark(color, 0.5), 0.35), isChosen ? 5 : 2)
    x.save()
    x.translate(cx, cy)
    x.fillStyle = isChosen ? C.lamp : alpha(C.lamp, 0.8)
    // By even and odd, the inner outline of the third sign is a hole and the small one inside it
    // is filled again, whichever way they run.
    x.fill(P(sign), 'evenodd')
    x.restore()
    text(x, word, cx, top + 126, { size: 24, align: 'center', color: isChosen ? C.ink : alpha(C.ink, 0.6) })
  }
}
export const PHONE = {
  /** `choice`, from 1: what the player is told to tap, after the "…" at the upper right. */
  phoneMenu: (w: number, h: number, { choice }: { choice: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const left = (w - WIDE) / 2
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#4a2a22', '#241210'])
      x.fillRect(0, 0, w, h)
      // Ends 62 below the canvas, so the phone runs out of the picture and its lower corners never
      // show.
      const body = box(left - 16, 22, WIDE + 32, h + 40, 40)
      x.save()
      x.shadowColor = 'rgba(10,4,2,.7)'
      x.shadowBlur = 30
      t.fill(body, '#1a100e')
      x.restore()
      x.save()
      // Holds both the game and the veil over it within the rounded screen; the rim is drawn after
      // the restore, so it isn't cut.
      x.clip(box(left, 38, WIDE, h, 26))
      x.drawImage(SCENE.gorge(WIDE, h, { mood: 'dawn', seed: 'phone' }), left, 38)
      x.fillStyle = 'rgba(24,10,6,.38)'
      x.fillRect(left, 38, WIDE, h)
      x.restore()
      t.line(body, alpha(C.gold, 0.6), 2)

      // The pill is 104 wide and ends 16 short of the screen's right edge. The glow sits behind
      // its dots, not behind the round sign beside them.
      const [px, py] = [left + WIDE - 120, 58]
      glow(x, px + 30, py + 20, 62, '#ffb53a', 0.95)
      const pill = box(px, py, 104, 40, 20)
      t.fill(pill, 'rgba(30,14,10,.85)')
      t.line(pill, C.lamp, 2)
      for (const [i, r] of [4, 6, 4].entries()) t.dot(px + 18 + i * 14, py + 20, r, C.lamp)
      t.line(`M${px + 60} ${py + 10}V${py + 30}`, alpha(C.lamp, 0.5), 2)
      t.line(disc(px + 80, py + 20, 10), C.lamp, 3)
      t.dot(px + 80, py + 20, 4, C.lamp)

      // From counting by 1 to counting by 0. The sheet reaches 28 below the canvas, which hides
      // its lower corners of 18.
      menu(x, left, h - 172, 200, choice - 1)
    }),
}
