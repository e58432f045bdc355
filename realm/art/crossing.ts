// What the first screen shows before its mountains: three heroes on their way, and the game's name on the moon.
import { hero } from './heroes'
import { brushChar, layer, type Pen } from './kit'
import { ACTION, cutParts, drawPuppet, type Pose } from './puppet'
import { boat, cloud } from './scene'
import { stamp } from './ui'

const SCALE = 1.12
const stand = (x: Pen, id: string, px: number, py: number, pose: Pose, flip = false) => {
  const figure = layer(700, 700, (y) => {
    y.translate(350, 560)
    if (flip) y.scale(-1, 1)
    drawPuppet(y, cutParts(hero(id), SCALE), pose)
  })
  x.save()
  x.shadowColor = '#ffe6a8'
  x.shadowBlur = 10
  x.drawImage(figure, px - 350, py - 560)
  x.restore()
}

export const CROSSING = {
  /** Made for 720 by 400. */
  crossing: (w: number, h: number) =>
    layer(w, h, (x) => {
      stand(x, 'guanyu', 196, 312, ACTION.idle.pose(0.4))
      stand(x, 'zhangfei', 528, 312, ACTION.idle.pose(0.2), true)
      stand(x, 'liubei', 358, 308, ACTION.idle.pose(0.1))
      boat(x, 356, 302, SCALE)
      for (const [px, py, s] of [
        [70, 356, 1.5],
        [330, 370, 1.9],
        [640, 354, 1.6],
      ] as const)
        cloud(x, px, py, s, '#1f4654', '#d9b368')
    }),
  /** Made for 460 by 330: two great characters and a seal. */
  gameName: (w: number, h: number, { signs, seal }: { signs: string; seal: string }) =>
    layer(w, h, (x) => {
      for (const [i, sign] of [...signs].entries()) {
        const word = brushChar(sign, 218, { color: '#1a0d0a', dry: 0.6, seed: sign, bleed: 0.2 })
        x.drawImage(word, 118 + i * 204 - word.width / 2, 146 - word.height / 2)
      }
      x.drawImage(stamp(seal, 68), 380, 262)
    }),
}
