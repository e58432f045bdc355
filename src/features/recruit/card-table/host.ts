import { Skeleton } from '#engine/skeleton'
import type { Box } from '#kit'
import { fetchHero } from './reveal'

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
    one.scale.set(0.74)
    if (isShadow) one.tint = DARK
    one.play('idle', 0)
  }, console.error)
}
