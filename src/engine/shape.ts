import { Color, FillGradient, Graphics } from 'pixi.js'
import { Display, type Point } from './display'

/** A fill that changes from the centre outwards; its last stop goes on beyond the radius. */
export interface Radial {
  x: number
  y: number
  radius: number
  stops: readonly (readonly [share: number, color: number, alpha: number])[]
}

/** The gradient is drawn into a square, whose outermost points go on beyond it: they must hold the last stop already. */
const EDGE = 0.98

/** Drawn surfaces and lines. Its own alpha is that of all of them. */
export class Shape extends Display {
  readonly #pen = this.addChild(new Graphics())
  #gradients: FillGradient[] = []
  protected override natural(size: 'width' | 'height') {
    return Math.max(0, this.#pen.bounds[size === 'width' ? 'maxX' : 'maxY'])
  }
  /** Takes away from what lies below, down to the nearest container that is cached as a picture. */
  get erase() {
    return this.#pen.blendMode === 'erase'
  }
  set erase(value: boolean) {
    this.#pen.blendMode = value ? 'erase' : 'normal'
  }
  clear() {
    this.#pen.clear()
    for (const one of this.#gradients.splice(0)) one.destroy()
    return this
  }
  rect(x: number, y: number, width: number, height: number, fill: number | Radial, alpha = 1) {
    this.#pen.rect(x, y, width, height)
    return this.#fill(fill, alpha)
  }
  circle(x: number, y: number, radius: number, fill: number | Radial, alpha = 1) {
    this.#pen.circle(x, y, radius)
    return this.#fill(fill, alpha)
  }
  /** Its corners, one after the other. */
  polygon(points: Point[], fill: number, alpha = 1) {
    this.#pen.poly(points)
    return this.#fill(fill, alpha)
  }
  line(x1: number, y1: number, x2: number, y2: number, width = 1, color = 0, alpha = 1) {
    this.#pen.moveTo(x1, y1).lineTo(x2, y2).stroke({ width, color, alpha, cap: 'round' })
    return this
  }
  #fill(fill: number | Radial, alpha: number) {
    if (typeof fill === 'number') this.#pen.fill({ color: fill, alpha })
    else {
      const { x, y, radius, stops } = fill
      const colorStops = [...stops]
        .sort((one, other) => other[2] - one[2]) // the one that comes last also lies beneath all: it mustn't darken the rest
        .map(([share, color, strength]) => ({ offset: share * EDGE, color: new Color(color).setAlpha(strength) }))
      const gradient = new FillGradient({
        type: 'radial',
        textureSpace: 'global',
        center: { x, y },
        outerRadius: radius / EDGE,
        colorStops,
      })
      this.#gradients.push(gradient)
      this.#pen.fill({ fill: gradient, alpha })
    }
    return this
  }
  override destroy() {
    if (this.destroyed) return
    const gradients = this.#gradients
    super.destroy()
    for (const one of gradients) one.destroy()
  }
}
