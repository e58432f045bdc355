// HOURS=30 runs the tests that much later: none may depend on the day or hour at which it runs.
const later = Number(process.env.HOURS ?? 0) * 3_600_000
const Now = Date
const now = () => Now.now() + later
if (later)
  globalThis.Date = class extends Now {
    static override now = now
    constructor(...args: []) {
      super(...((args.length ? args : [now()]) as []))
    }
  } as DateConstructor
