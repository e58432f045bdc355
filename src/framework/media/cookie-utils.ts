const PREFIX = 'cookie:'
/** Where the browser keeps nothing, cookies last as long as the page. */
const memory = new Map<string, string>()
const store = () => {
  try {
    return globalThis.localStorage ?? undefined
  } catch {} // forbidden by the player's settings
}
const names = () => {
  const kept = store()
  const all = kept ? Array.from({ length: kept.length }, (_, i) => kept.key(i)!) : []
  return [...all.filter((name) => name.startsWith(PREFIX)), ...memory.keys()]
}

/** Small reminders that outlast the session and expire. */
export const CookieUtils = {
  /** `time`: milliseconds from now. */
  SetCookie(name: string, value: string, time: number) {
    const text = `${Date.now() + time} ${value}`
    CookieUtils.delCookie(name)
    try {
      const kept = store()
      if (kept) kept.setItem(PREFIX + name, text)
      else memory.set(PREFIX + name, text)
    } catch {
      memory.set(PREFIX + name, text) // it is full
    }
  },
  getCookie(name: string) {
    const text = memory.get(PREFIX + name) ?? store()?.getItem(PREFIX + name)
    if (text == null) return
    const end = text.indexOf(' ')
    if (Number(text.slice(0, end)) > Date.now()) return text.slice(end + 1)
    CookieUtils.delCookie(name)
  },
  delCookie(name: string) {
    memory.delete(PREFIX + name)
    store()?.removeItem(PREFIX + name)
  },
  clearAll() {
    for (const name of names()) CookieUtils.delCookie(name.slice(PREFIX.length))
  },
}
