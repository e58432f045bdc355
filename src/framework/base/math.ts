import { Point } from './geometry'
import { RandomUtils } from './random'

const TURN = 2 * Math.PI

/** `getRadian` counts angles with y upward; the others with y downward, as on the stage. */
export const MathUtils = {
  PI_divideBy180: Math.PI / 180,
  PI_divide180: 180 / Math.PI,
  getRadian: (x1: number, y1: number, x2: number, y2: number) => -Math.atan2(y2 - y1, x2 - x1),
  /** Of the way from the second point to the first. */
  radian: (x1: number, y1: number, x2: number, y2: number) => Math.atan2(y1 - y2, x1 - x2),
  angle: (x1: number, y1: number, x2: number, y2: number) => MathUtils.rToA(MathUtils.radian(x1, y1, x2, y2)),
  aToR: (angle: number) => angle * MathUtils.PI_divideBy180,
  rToA: (radian: number) => radian * MathUtils.PI_divide180,
  plusAngle: (angle: number) => (angle + 360) % 360,
  /** Between -180 and 180. */
  halfAngle(angle: number) {
    const rest = angle % 360
    return rest > 180 ? rest - 360 : rest < -180 ? rest + 360 : rest
  },
  correctRadians: (radians: number) => (radians < 0 ? radians + TURN : radians >= TURN ? radians - TURN : radians),
  convertVectorToRadians: ({ x, y }: { x: number; y: number }) => MathUtils.correctRadians(Math.atan2(y, x)),
  distance: (x1: number, y1: number, x2: number, y2: number) => Math.hypot(x2 - x1, y2 - y1),
  isInCircle: (x: number, y: number, cx: number, cy: number, r: number) => MathUtils.distance(x, y, cx, cy) <= r,
  isInRect: (x: number, y: number, cx: number, cy: number, w: number, h: number) => Math.abs(x - cx) <= w / 2 && Math.abs(y - cy) <= h / 2,

  isInteger: (value: number) => value % 1 === 0,
  toFixed(value: number | string, digits = 0) {
    const number = Number(value)
    if (typeof value === 'string' && Number.isNaN(number)) throw new Error('该字符串不能正确转换成数值类型')
    return Number(number.toFixed(digits))
  },
  /** Cuts the text, since 4.35 × 100 is a little less than 435. */
  toFixedNo(value: number, digits = 0) {
    if (Number.isInteger(value)) return value
    const [whole, decimals = ''] = Math.abs(value) < 1e-6 ? ['0'] : String(value).split('.')
    return Number(`${whole}.${decimals.slice(0, digits)}`)
  },
  precision: (value: number, digits = 10) => (Number.isNaN(value) ? 0 : Number(value.toFixed(digits))),
  numberAsHexString: (value: number, minDigits = 1) => (value >>> 0).toString(16).toUpperCase().padStart(minDigits, '0'),

  rotatePos: (x: number, y: number, sin: number, cos: number, clockwise: boolean) =>
    clockwise ? new Point(x * cos + y * sin, y * cos - x * sin) : new Point(x * cos - y * sin, y * cos + x * sin),
  /** The speeds of two masses after they have met head-on. */
  momentumConservation(u: number, w: number, M: number, N: number) {
    const after = ((M - N) * u + 2 * N * w) / (M + N)
    return [after, u - w + after] as const
  },
  /** A real number from `min` up to, not including, `max + step`. */
  random: (min: number, max: number, step = 1) => min + Math.random() * (max + step - min),
  oneTwo: () => RandomUtils.random(0, 1) === 1,
  /** The numbers from `a` to `b`; `includeStart` and `includeEnd` speak of the lower and the upper bound. */
  rangedArray(a: number, b: number, step = 1, includeStart = false, includeEnd = false) {
    const first = Math.min(a, b) + (includeStart ? 0 : step)
    const last = Math.max(a, b) - (includeEnd ? 0 : step)
    const range = Array.from({ length: Math.floor((last - first) / step) + 1 }, (_, i) => first + i * step)
    return a > b ? range.reverse() : range
  },
  /** Points on the straight way from `start` to `end`, 32 apart or less, without the last `skip`. */
  findLine(end?: { x: number; y: number } | null, skip = 0, start?: { x: number; y: number } | null) {
    if (!end || !start) return
    const steps = Math.ceil(MathUtils.distance(start.x, start.y, end.x, end.y) / 32)
    const at = (share: number) => [start.x + (end.x - start.x) * share, start.y + (end.y - start.y) * share] as const
    return Array.from({ length: steps - skip + 1 }, (_, i) => at(i / (steps || 1)))
  },
}
