// Where rebels have dug themselves in: cliffs, stakes, and steps from one fort to the next.
import { alpha, brushChar, dark, glow, layer, light, P, ramp, rng, tools } from './kit'

export const REBELS = {
  /** A ledge of rock behind stakes. `open`: torches burn. Somebody may stand on its middle, 96 below the upper edge. */
  stronghold: (w: number, h: number, { open = true }: { open?: boolean }) =>
    layer(w, h, (x) => {
      const [t, r, cx] = [tools(x), rng('stronghold'), w / 2]
      const [rock, wood] = open ? ['#6a5a68', '#9a6234'] : ['#3c3444', '#4f3c36']
      const top = 88
      const cliff = P(
        `M4 ${top + 18}Q${cx} ${top - 16} ${w - 4} ${top + 18}L${w - 22} ${top + 62}L${w - 60} ${top + 84}L${w - 78} ${h - 26}L${w - 140} ${h - 6}L${cx + 20} ${h - 30}L${cx - 30} ${h - 4}L110 ${h - 34}L70 ${top + 88}L24 ${top + 66}Z`,
      )
      x.fillStyle = ramp(x, 0, top, 0, h, [light(rock, 0.25), rock, dark(rock, 0.5)])
      x.fill(cliff)
      x.save()
      x.clip(cliff)
      for (let i = 0; i < 26; i++)
        t.line(
          `M${r() * w} ${top}l${r.range(-16, 16)} ${r.range(40, h)}`,
          alpha(i % 3 ? '#1a1420' : '#d8c8d8', i % 3 ? 0.35 : 0.16),
          r.range(2, 6),
        )
      x.restore()
      t.line(cliff, '#15101a', 3)
      // stakes on both sides, none before whoever stands there
      for (const s of [-1, 1])
        for (let i = 0; i < 7; i++) {
          const px = cx + s * (86 + i * 15)
          const foot = top + 16 + i * 2
          const high = 62 + ((i * 37) % 17)
          t.cut(
            P(`M${px - 8} ${foot}L${px - 7} ${foot - high}L${px} ${foot - high - 15}L${px + 7} ${foot - high}L${px + 8} ${foot}Z`),
            i % 2 ? wood : light(wood, 0.1),
            { rim: 1.6, cut: 0 },
          )
        }
      for (const s of [-1, 1]) {
        t.line(`M${cx + s * 78} ${top - 18}L${cx + s * 186} ${top - 8}`, '#2b140d', 9)
        t.line(`M${cx + s * 78} ${top - 18}L${cx + s * 186} ${top - 8}`, dark(wood, 0.1), 5)
        const [px, py] = [cx + s * 80, top - 44]
        t.line(`M${px} ${top + 12}L${px} ${py}`, '#2b140d', 8)
        if (!open) continue
        glow(x, px, py - 14, 48, '#ff8a30', 0.95)
        t.fill(
          P(
            `M${px - 11} ${py + 2}C${px - 16} ${py - 16} ${px - 4} ${py - 22} ${px + 2} ${py - 40}C${px + 6} ${py - 24} ${px + 16} ${py - 16} ${px + 11} ${py + 2}Z`,
          ),
          '#f6922c',
        )
        t.fill(
          P(
            `M${px - 5} ${py + 2}C${px - 8} ${py - 10} ${px} ${py - 14} ${px + 1} ${py - 24}C${px + 4} ${py - 14} ${px + 8} ${py - 8} ${px + 5} ${py + 2}Z`,
          ),
          '#fff0a8',
        )
      }
    }),
  /** A ladder of ropes that hangs from its upper left corner down to the right. */
  ropeLadder: (w: number, h: number, { open = true }: { open?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const [rope, wood] = open ? ['#e0b060', '#b5793f'] : ['#7a6a64', '#5f4a44']
      const slant = w - 52
      for (let i = 0; i < 10; i++) {
        const k = (i + 0.6) / 10
        const [px, py] = [8 + slant * k, 6 + (h - 12) * k]
        t.line(`M${px} ${py}L${px + 36} ${py + 2}`, '#2b140d', 11)
        t.line(`M${px} ${py}L${px + 36} ${py + 2}`, wood, 7)
      }
      for (const dx of [9, 43]) {
        t.line(`M${dx} 4L${dx + slant} ${h - 6}`, '#2b140d', 6)
        t.line(`M${dx} 4L${dx + slant} ${h - 6}`, rope, 3)
      }
    }),
  /** Whose head is wanted: a strip of cloth with the rebels' sign, torn by the wind. */
  rebelFlag: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.line(`M9 ${h - 2}L9 4`, '#2b140d', 7)
      t.cut(
        P(
          `M10 10Q${w * 0.5} 2 ${w - 4} 14L${w - 14} ${h * 0.3}L${w - 5} ${h * 0.5}L${w - 20} ${h * 0.68}Q${w * 0.4} ${h * 0.6} 10 ${h * 0.72}Z`,
        ),
        '#c9982f',
        { rim: 2 },
      )
      const word = brushChar('乱', h * 0.42, { color: '#3a1408', dry: 0.5 })
      x.drawImage(word, w * 0.46 - word.width / 2, h * 0.38 - word.height / 2)
    }),
}
