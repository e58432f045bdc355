import { Tween } from '#engine/tween'
import type { Point } from '#features/pve/land/walker'
import type { Component } from '#kit'

/** Lets the boat cross the water, bow first. Its middle comes to lie where told. */
export const sail = (boat: Component, [x, y]: Point) => {
  Tween.removeTweens(boat)
  if (!boat.pivot.x) {
    const w = boat.width / 2
    const h = boat.height / 2
    boat.pivot.set(w, h) // else it would jump aside as it turns
    boat.position.set(boat.x + w, boat.y + h)
  }
  boat.scaleX = x < boat.x ? -1 : 1
  const far = Math.hypot(x - boat.x, y - boat.y)
  Tween.get(boat as { x: number; y: number }).to({ x, y }, far * 3.4)
}
