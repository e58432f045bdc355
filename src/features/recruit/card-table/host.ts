import { Skeleton } from '#engine/skeleton'
import type { Box } from '#kit'
import { fetchHero } from './reveal'

const greets = new WeakMap<Box, string>()
/** A hero who greets the player from a stage, once his figure has come; without one the stage is empty. */
export const greet = (stage: Box, hero = '') => {
  if (greets.get(stage) === hero) return
  greets.set(stage, hero)
  const clear = () => {
    for (const one of stage.removeChildren()) one.destroy()
  }
  if (!hero) return clear()
  fetchHero(hero).then((pack) => {
    if (stage.destroyed || greets.get(stage) !== hero) return
    clear()
    const one = stage.addChild(new Skeleton(pack))
    one.position.set(stage.width / 2 - 40, stage.height)
    one.scale.set(0.74)
    one.play('idle', 0)
  }, console.error)
}
