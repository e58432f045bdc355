import { createHash, createHmac, timingSafeEqual } from 'node:crypto'
import { settings } from './settings'

const same = (a: string, b: string) => {
  const [left, right] = [Buffer.from(a), Buffer.from(b)]
  return left.length === right.length && timingSafeEqual(left, right)
}

const DAYS = 3 * 86_400
/** Machine time: moving the realm's clock sends nobody home. */
export const now = () => Math.floor(Date.now() / 1000)

/** Signs what a login has proved, so that the next server needn't ask again. */
export const sign = (...parts: (string | number)[]) =>
  createHmac('sha256', settings.key)
    .update(JSON.stringify(parts.map(String)))
    .digest('hex')
/** So much may lie between: a player may come back late, and his device's clock may be hours off. */
export const isRecent = (time: number) => Math.abs(now() - time) < DAYS
/** Whether it is our signature of these parts, made at `time` and not too long ago. */
export const isSigned = (signature: string, time: number, ...parts: (string | number)[]) =>
  isRecent(time) && same(signature, sign(time, ...parts))

/** How host pages sign. */
export const pageSign = (...parts: (string | number)[]) =>
  createHash('md5')
    .update([...parts, settings.pageKey].join(''))
    .digest('hex')
export const isPageSigned = (signature: string, ...parts: (string | number)[]) => same(signature, pageSign(...parts))
