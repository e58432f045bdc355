import { flames } from '#cells/shine'
import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { Image } from '#kit'
import { set } from '#set'

/** Where the neck lies on the body and on the head, and the ear's root on the head. */
const NECK = [262, 430] as const
const NAPE = [322, 160] as const
const ROOT = [226, 76] as const
const SWAY = 2100
const FLAP = 900

/** The war elephant. It sways its head, and now and then an ear. */
export class Beast extends Display {
  constructor() {
    super()
    this.touch = 'none'
    this.addChild(new Image('invade/bg/beast.png'))
    const head = this.addChild(set(new Display(), { x: NECK[0], y: NECK[1] }))
    head.addChild(set(new Image('invade/bg/head.png'), { x: -NAPE[0], y: -NAPE[1] }))
    const ear = head.addChild(set(new Image('invade_json.ear'), { x: ROOT[0] - NAPE[0], y: ROOT[1] - NAPE[1] }))
    Tween.get(head, { loop: true }).to({ rotation: 3 }, SWAY, Ease.sine.inOut).to({ rotation: -2 }, SWAY, Ease.sine.inOut)
    Tween.get(ear, { loop: true })
      .to({ scaleX: 0.72 }, FLAP / 2, Ease.sine.inOut)
      .to({ scaleX: 1 }, FLAP, Ease.sine.inOut)
      .wait(SWAY)
  }
}

/** The tops of the torches on the ground, as shares of it, and how large they burn. */
const TORCHES = [
  [0.17, 0.476, 1],
  [0.83, 0.476, 1],
  [0.07, 0.538, 1.3],
  [0.93, 0.538, 1.3],
] as const
/** The ground's width by its height. It keeps its shape: on narrow screens its sides lie beyond them. */
const SHAPE = 960 / 1560
const FLAMES = ['invade_json.fire0', 'invade_json.fire1', 'invade_json.fire2'] as const
/** Flames on the torches of the ground. What it returns keeps them there, however large the ground becomes. */
export const fires = (host: Display, ground: Image) => {
  const { width, height } = ground
  const xOf = (across: number) => width / 2 + (across - 0.5) * SHAPE * height
  flames(host, FLAMES, ...TORCHES.map(([across, down, size]) => [xOf(across), down * height + 7 * size, size] as const))
  return () => {
    host.position.set(ground.x, ground.y)
    host.scale.set(ground.width / width)
  }
}
