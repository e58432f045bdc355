import { storage } from '#base'

const PREFIX = 'cookie:'

/** Small reminders that outlast the session and expire. */
export const CookieUtils = {
  /** `time`: milliseconds from now. */
  SetCookie: (name: string, value: string, time: number) => storage.set(PREFIX + name, `${Date.now() + time} ${value}`),
  getCookie(name: string) {
    const text = storage.get(PREFIX + name)
    if (text === undefined) return
    const end = text.indexOf(' ')
    if (Number(text.slice(0, end)) > Date.now()) return text.slice(end + 1)
    CookieUtils.delCookie(name)
  },
  delCookie: (name: string) => storage.remove(PREFIX + name),
  clearAll() {
    for (const name of storage.names()) if (name.startsWith(PREFIX)) storage.remove(name)
  },
}
