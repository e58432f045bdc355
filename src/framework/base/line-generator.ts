interface Spot {
  x: number
  y: number
}

/** The cells of a straight line, one after the other. `x0` and the like lie along its longer way, `y0` across it. */
export class LineGenerator {
  x0 = 0
  y0 = 0
  x1 = 0
  y1 = 0
  dx = -1
  dy = 0
  sx = 1
  sy = 1
  /** 1: the line is wider than high. */
  steep = 1
  /** How far it has strayed from the line. */
  e = 0
  i = 0

  start(from: Spot, to: Spot) {
    const [across, down] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)]
    this.steep = Number(down <= across)
    const [along, aside] = this.steep ? (['x', 'y'] as const) : (['y', 'x'] as const)
    this.x0 = from[along]
    this.y0 = from[aside]
    this.x1 = to[along]
    this.y1 = to[aside]
    this.dx = Math.max(across, down)
    this.dy = Math.min(across, down)
    this.sx = this.x1 > this.x0 ? 1 : -1
    this.sy = this.y1 > this.y0 ? 1 : -1
    this.e = 2 * this.dy - this.dx
    this.i = 0
  }
  hasNext() {
    return this.i <= this.dx
  }
  count() {
    return this.dx + 1
  }
  /** Writes the present cell into `point` and goes on, but never past the end. */
  next(point: Spot, step = 1) {
    this.write(point)
    if (this.i === this.dx) {
      this.i++
      return
    }
    for (let left = step; left > 0 && this.i < this.dx; left--) {
      if (this.e >= 0) {
        this.y0 += this.sy
        this.e -= 2 * this.dx
      }
      this.x0 += this.sx
      this.e += 2 * this.dy
      this.i++
    }
  }
  /** The same from corner to corner first, and straight on after that. */
  next2(point: Spot, step = 1) {
    this.write(point)
    for (let left = step; left > 0; left--) {
      if (this.i < this.dy) this.y0 += this.sy
      this.x0 += this.sx
      this.i++
    }
  }
  private write(point: Spot) {
    point.x = this.steep ? this.x0 : this.y0
    point.y = this.steep ? this.y0 : this.x0
  }
}
