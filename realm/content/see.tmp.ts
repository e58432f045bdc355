import { writeFileSync } from 'node:fs'
import { layer, createCanvas } from '../art/kit'
import { effectClip, figureClip } from './paint/clips'
import { skeleton } from './paint/skeletons'
import { pack, trim } from './paint/sheet'
import { Skeleton } from '../../src/engine/skeleton'
import { Texture, Rectangle } from 'pixi.js'

export const clips = (names: string[], out: string) => {
  const rows = names.map((n) => { const t = performance.now(); const c = n.includes(':') ? figureClip(...(n.split(':') as [string, string, string])) : effectClip(n); console.log(n, c.pictures.length, c.w, c.h, Math.round(performance.now() - t)); return c })
  const H = rows.reduce((a, c) => a + Math.min(240, c.pictures[0]!.height) + 8, 0)
  const s = layer(1500, H, (x) => {
    x.fillStyle = '#7c6c54'; x.fillRect(0, 0, 1500, H)
    let y = 0
    for (const c of rows) {
      const k = Math.min(1, 240 / c.pictures[0]!.height, 1500 / c.pictures.length / c.pictures[0]!.width * 1)
      c.pictures.forEach((p, i) => { x.drawImage(p, i * p.width * k, y, p.width * k, p.height * k); x.fillStyle = 'red'; x.fillRect(i * p.width * k + c.w / 2 * k - 2, y + c.h / 2 * k - 2, 4, 4) })
      y += Math.min(240, c.pictures[0]!.height) + 8
    }
  })
  writeFileSync(out, s.toBuffer('image/png'))
}
export const bones = (jobs: [string, string, number[]][], out: string, W = 300, H = 300, k = 0.45, oy = 0.9) => {
  const s = layer(W * Math.max(...jobs.map((j) => j[2].length)), H * jobs.length, (x) => {
    x.fillStyle = '#7c6c54'; x.fillRect(0, 0, 4000, 4000)
    jobs.forEach(([name, anim, frames], row) => {
      const t0 = performance.now()
      const { data, atlas, picture } = skeleton(name)
      if (!row) writeFileSync(out.replace('.png', '-atlas.png'), picture.toBuffer('image/png'))
      console.log(name, picture.width, picture.height, JSON.stringify(data).length, Math.round(performance.now() - t0))
      const cuts = new Map(atlas.SubTexture.map((t) => [t.name, t]))
      const textures = new Map(atlas.SubTexture.map((t) => { const tex = new Texture({ label: t.name, orig: new Rectangle(0, 0, t.frameWidth, t.frameHeight), trim: new Rectangle(-t.frameX!, -t.frameY!, t.width, t.height) }); return [t.name, tex] }))
      const sk = new Skeleton({ data, textures, picture: undefined } as never, name)
      frames.forEach((f, col) => {
        sk.gotoAndStopByFrame(anim, f)
        x.save(); x.beginPath(); x.rect(col * W, row * H, W, H); x.clip()
        x.translate((col + 0.5) * W, row * H + H * oy); x.scale(k, k)
        for (const c of sk.children as any[]) {
          if (!c.visible) continue
          c.updateLocalTransform?.()
          const m = c.localTransform, t = cuts.get(c.texture.label)!
          x.save(); x.transform(m.a, m.b, m.c, m.d, m.tx, m.ty); x.globalAlpha = Math.max(0, Math.min(1, c.alpha))
          x.drawImage(picture, t.x, t.y, t.width, t.height, -t.frameX!, -t.frameY!, t.width, t.height)
          x.restore()
        }
        x.restore()
      })
    })
  })
  writeFileSync(out, s.toBuffer('image/png'))
}
