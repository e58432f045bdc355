type Load<T = unknown> = () => Promise<T>

const there = new Map<Load, unknown>()
const coming = new Map<Load, Promise<unknown>>()
const waits = new Set<Promise<void>>()

/** The game's own code that comes when it is needed. */
export const code = {
  /** Runs at once with what has come before, else when it comes. What fails is fetched anew by the next who asks. */
  take<T>(load: Load<T>, run: (part: T) => void, fail?: () => void) {
    if (there.has(load)) return run(there.get(load) as T)
    const part = (coming.get(load) as Promise<T> | undefined) ?? load()
    coming.set(load, part)
    const wait = part
      .then((part) => {
        there.set(load, part)
        run(part)
      })
      .catch((error) => {
        console.error(error)
        fail?.()
      })
      .finally(() => {
        coming.delete(load)
        waits.delete(wait)
      })
    waits.add(wait)
  },
  get busy() {
    return waits.size > 0
  },
  settled: () => Promise.all(waits),
}
