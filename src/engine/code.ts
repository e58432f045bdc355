type Load<T = unknown> = () => Promise<T>

const there = new Map<Load, unknown>()
const coming = new Map<Load, Promise<unknown>>()
const waits = new Set<Promise<void>>()
/** Since when there has always been some on its way, and how long that may last, in milliseconds. */
let since = 0
const LONG = 10_000

/** A net may fail for a moment: before a part is given up, it is fetched again after each of these, in milliseconds. */
const PAUSES = [500, 2000]
const fetchAgain = async (load: Load) => {
  let why: unknown
  for (const pause of PAUSES) {
    await new Promise((go) => setTimeout(go, pause))
    try {
      return await load()
    } catch (error) {
      why = error
    }
  }
  throw why
}

/** The game's own code that comes when it is needed. */
export const code = {
  /**
   * Runs at once with what has come before, else when it comes. What fails is fetched anew by the next who asks. `isThere`: the part has
   * come, but `run` has failed with it.
   */
  take<T>(load: Load<T>, run: (part: T) => void, fail?: (isThere: boolean) => void) {
    if (there.has(load)) return run(there.get(load) as T)
    const part = (coming.get(load) as Promise<T> | undefined) ?? load()
    coming.set(load, part)
    const come = (part: unknown) => {
      there.set(load, part)
      run(part as T)
    }
    const wait = part
      .then(come, () => {
        if (coming.get(load) === part) coming.set(load, fetchAgain(load)) // once for all who wait
        return coming.get(load)!.then(come)
      })
      .catch((error) => {
        console.error(error)
        fail?.(there.has(load))
      })
      .finally(() => {
        coming.delete(load)
        waits.delete(wait)
      })
    if (!waits.size) since = performance.now()
    waits.add(wait)
  },
  get busy() {
    return waits.size > 0
  },
  /** Some of it may never come. */
  get hangs() {
    return code.busy && performance.now() - since > LONG
  },
  settled: () => Promise.all(waits),
}
