import { DestroyUtils } from './maps'

type Class<T extends object> = new () => T
interface Pool {
  idle: Set<object>
  max: number
}
/** For classes that nobody has registered. */
const MAX = 100

const pools = new Map<Class<object>, Pool>()
const poolOf = (kind: Class<object>) => {
  const pool = pools.get(kind) ?? { idle: new Set(), max: MAX }
  pools.set(kind, pool)
  return pool
}

/** Keeps what is shown by the dozen for its next use. It comes back as it was left: who takes it sets all that shows. */
export const PoolMgr = {
  /** Classes stay registered: some are before the game begins. */
  init() {
    for (const { idle } of pools.values()) idle.clear()
  },
  regClass(kind: Class<object>, max: number) {
    poolOf(kind).max = max
  },
  create<T extends object>(kind: Class<T>): T {
    const { idle } = poolOf(kind)
    for (const one of idle) {
      idle.delete(one)
      return one as T
    }
    return new kind()
  },
  /** What is idle already stays so once; what has been destroyed, with the view it lay in, is no use to anybody. */
  release<T extends object>(one: T, kind: Class<T>) {
    const { idle, max } = poolOf(kind)
    if (idle.has(one) || (one as { destroyed?: boolean }).destroyed) return
    if (idle.size < max) idle.add(one)
    else DestroyUtils.destroy(one)
  },
}
