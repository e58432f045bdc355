import { type Air, air, wheel } from '#cells/air.layout'
import { resources } from '#engine/resources'
import { Skeleton, type SkeletonPack } from '#engine/skeleton'
import { standing } from '#framework/layout/frames'
import { lookOf, type Skin } from '#framework/pictures'
import { type Box, Image } from '#kit'
import { box, image } from '#layout'
import './card-table.pictures'
import { packOf } from './reveal'

/** The lit stage behind a whole screen, with the set of a draw, and what is in its air. */
export const theatre = (set: Skin = 'draw/stage/recruit.jpg', kind: Air = 'spark') => [standing(set), air(kind, { bottom: 460 })] as const
/** What may be won hovers above a round of wood, before a wheel so large: all in a box as high as the wheel and 60 more. */
export const altar = (side: number) =>
  [
    image('draw_json.pool', { bottom: -16, w: 470, h: 120 }),
    image('feast_json.dais', { bottom: 0, w: 400, h: 140 }),
    wheel('draw_json.bagua', side, { y: 0, alpha: 0.85 }),
  ] as const
/** The name of what is drawn there, beside the stage. */
export const banner = (skin: Skin) => image(skin, { x: 23, y: 150 })
/** A stage between what stands above and beneath it. Whoever greets from there is as large as the screen allows. */
export const stageFor = (set: { y: number; bottom: number }) => box({ x: 0, right: 0, touch: 'none', ...set }, [])
/** His height at full size, hats included. */
const TALL = 865
const LARGEST = 0.74

const greets = new WeakMap<Box, string>()
const DARK = 0x1a0f0a
/** A hero who greets the player from a stage, once his figure has come, or as a shadow; without one the stage is empty. */
export const greet = (stage: Box, hero = '', isShadow = false) => {
  const who = `${hero}${isShadow} ${stage.width} ${stage.height}` // in another window he stands elsewhere
  if (greets.get(stage) === who) return
  greets.set(stage, who)
  const clear = () => {
    for (const one of stage.removeChildren()) one.destroy()
  }
  if (!hero) return clear()
  resources.borrowLast<SkeletonPack>(packOf(hero), 'skeleton').then((pack) => {
    if (stage.destroyed || greets.get(stage) !== who) return
    clear()
    const x = stage.width / 2 - 40
    const y = stage.height
    const pool = stage.addChild(new Image('draw_json.pool'))
    const { width, height } = lookOf('draw_json.pool')
    pool.position.set(x - width / 2, y - height / 2)
    const one = stage.addChild(new Skeleton(pack))
    one.position.set(x, y)
    one.scale.set(Math.min(LARGEST, stage.height / TALL))
    if (isShadow) one.tint = DARK
    one.play('idle', 0)
  }, console.error)
}
