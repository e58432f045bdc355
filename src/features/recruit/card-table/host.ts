import { Skeleton } from '#engine/skeleton'
import type { Skin } from '#framework/pictures'
import type { Box } from '#kit'
import { box, image } from '#layout'
import './card-table.pictures'
import { fetchHero } from './reveal'

/** The lit stage behind a whole screen, with the set of a draw. */
export const theatre = (set: Skin = 'draw_json.theatreLit') => image(set, { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' })
/** The name of what is drawn there, beside the stage. */
export const banner = (skin: Skin) => image(skin, { x: 23, y: 150 })
/** A stage between what stands above and beneath it. Whoever greets from there is as large as the screen allows. */
export const stageFor = (set: { y: number; bottom: number }) => box({ x: 0, right: 0, touch: 'none', ...set }, [])
/** His height at full size, hats included. */
const [TALL, LARGEST] = [865, 0.74]

const greets = new WeakMap<Box, string>()
const DARK = 0x1a0f0a
/** A hero who greets the player from a stage, once his figure has come, or as a shadow; without one the stage is empty. */
export const greet = (stage: Box, hero = '', isShadow = false) => {
  const who = `${hero}${isShadow}`
  if (greets.get(stage) === who) return
  greets.set(stage, who)
  const clear = () => {
    for (const one of stage.removeChildren()) one.destroy()
  }
  if (!hero) return clear()
  fetchHero(hero).then((pack) => {
    if (stage.destroyed || greets.get(stage) !== who) return
    clear()
    const one = stage.addChild(new Skeleton(pack))
    one.position.set(stage.width / 2 - 40, stage.height)
    one.scale.set(Math.min(LARGEST, stage.height / TALL))
    if (isShadow) one.tint = DARK
    one.play('idle', 0)
  }, console.error)
}
