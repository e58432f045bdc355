// Tests run at noon of the same Friday in Beijing, whenever they are run. HOURS=30 makes it that much later: none may depend on the day or hour.
const Now = Date
const loaded = Now.now()
const start = Date.UTC(2026, 11, 25, 4) + Number(globalThis.process?.env.HOURS ?? 0) * 3_600_000
const now = () => start + Now.now() - loaded
globalThis.Date = class extends Now {
  static override now = now
  constructor(...args: []) {
    super(...((args.length ? args : [now()]) as []))
  }
} as DateConstructor
