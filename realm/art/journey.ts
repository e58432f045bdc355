import { CHASE } from './chase'
import { DRIFTS } from './drift'
import { HEIGHTS } from './heights'
import { hero } from './heroes'
import { brushChar, glow, layer, ramp } from './kit'
import { LANDS } from './lands'
import { MARKS } from './marks'
import { MARSH } from './marsh'
import { OBSERVATORY } from './observatory'
import { shadowOf, stand } from './portrait'
import { REBELS } from './rebels'
import { RUINS } from './ruin'
import { rimmed } from './scene'
import { SHRINE } from './shrine'
import { TOTEM } from './totem'
import { TOWERS_SEEN } from './towers'

/** The eight gates of the stone formation: where each leads, and how high up that lies. */
const GATES = [
  ['休', 'inn', -70],
  ['生', 'wood', 420],
  ['伤', 'embers', 420],
  ['杜', 'stones', 380],
  ['景', 'ruins', 110],
  ['死', 'storm', 250],
  ['惊', 'yellow', 240],
  ['开', 'peaks', 330],
] as const
const GROUNDS = { ...HEIGHTS, ...LANDS, ...SHRINE }
interface Scroll {
  of: keyof typeof GROUNDS
  y?: number
  text?: string
  hero?: string
  veiled?: boolean
}
/** Towers to climb and lands to cross. */
export const JOURNEY = {
  ...TOWERS_SEEN,
  ...DRIFTS,
  ...CHASE,
  ...REBELS,
  ...TOTEM,
  ...OBSERVATORY,
  ...MARSH,
  ...RUINS,
  ...MARKS,
  /** A ground behind a whole screen, the stage in its middle. */
  journey: (w: number, h: number, { of, ...set }: { of: keyof typeof GROUNDS }) =>
    layer(w, h, (x) => {
      x.translate((w - 720) / 2, (h - 1280) / 2)
      GROUNDS[of](x, set)
    }),
  /** An upright strip of a land, with its name and whoever holds it: only his shadow shows while he is `veiled`. */
  landScroll: (w: number, h: number, { of, y = 0, text: words = '', hero: id = '', veiled = false }: Scroll) => {
    const view = layer(w, h, (x) => {
      const scale = h / 1280
      x.save()
      x.translate(w / 2 - 360 * scale, -y * scale)
      x.scale(scale, scale)
      GROUNDS[of](x, {})
      x.restore()
      x.fillStyle = ramp(x, 0, h * 0.5, 0, h, ['rgba(16,8,10,0)', 'rgba(16,8,10,.8)'])
      x.fillRect(0, h * 0.5, w, h * 0.5)
      if (id) {
        const tall = Math.min(h * 0.62, w * 1.35)
        const figure = stand({ ...hero(id), flags: false }, tall, tall)
        const middle = w * (veiled ? 0.5 : 0.64) // beside his name
        glow(x, middle, h * 0.62, w * 0.5, '#ffdf9a', 0.4)
        x.drawImage(veiled ? shadowOf(figure) : figure, middle - tall / 2, h * 0.87 - tall)
      }
      x.shadowColor = '#1a0a08'
      x.shadowBlur = 12
      for (const [i, sign] of [...words].entries()) {
        const word = brushChar(sign, w * 0.32, { color: '#fff3cf', dry: 0.4 })
        x.drawImage(word, w * (id && !veiled ? 0.24 : 0.5) - word.width / 2, h * 0.03 + i * w * 0.36)
      }
    })
    return rimmed(w, h, view)
  },
  /** What lies behind one of the gates, with its character unless it is `plain`. */
  gateView: (w: number, h: number, { n = 1, plain = false, nameless = false }: { n?: number; plain?: boolean; nameless?: boolean }) => {
    const [sign, of, y] = GATES[(n - 1) % GATES.length]!
    const view = layer(w, h, (x) => {
      x.save()
      x.scale(w / 720, w / 720)
      x.translate(0, -y)
      GROUNDS[of](x, {})
      x.restore()
      if (plain) return
      x.fillStyle = ramp(x, 0, 0, w, 0, ['rgba(16,8,10,.82)', 'rgba(16,8,10,.5)', 'rgba(16,8,10,0)', 'rgba(16,8,10,.3)'])
      x.fillRect(0, 0, w, h)
      if (nameless) return
      const word = brushChar(sign, h * 0.72, { color: '#fff3cf', dry: 0.5 })
      x.globalAlpha = 0.9
      x.drawImage(word, w * 0.66 - word.width / 2, (h - word.height) / 2)
    })
    return rimmed(w, h, view)
  },
}
