import { App } from '#base'
import { CookieUtils } from '#media'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB } from '#state'

declare module '#names' {
  interface Notices {
    /** Red dots of the main screen have changed. */
    MAINBTN_RED: []
  }
}

/** Many notices in a row are answered once: a thousand dots take longer to ask than all else takes to draw. */
const PAUSE = 500
const known = new Map<string, boolean>()
let timer = -1
/** What the player has been to and left as it was he knows of. Its dot stays dark until it has gone out: what every day has needs none. */
const COOKIE = 'known'
const KEPT = 30 * 86_400_000
let left: { of: number; places: Set<string> } | undefined
const leftBy = (of: number) => {
  if (left?.of !== of) left = { of, places: new Set(CookieUtils.getCookie(COOKIE + of)?.split(' ')) }
  return left.places
}
const keep = (change: 'add' | 'delete', place: string) => {
  const { playerId } = DB.ins.playerInfo
  const places = leftBy(playerId)
  if (places.has(place) === (change === 'add')) return
  places[change](place)
  CookieUtils.SetCookie(COOKIE + playerId, [...places].join(' '), KEPT)
}
/** The player goes there. */
export const visit = (place: string) => {
  if (!isRed(place)) return
  keep('add', place)
  mvc.send('MAINBTN_RED')
}

const look = () => {
  timer = -1
  let isNew = false
  for (const [place, was] of known) {
    const is = spots.red(place)
    known.set(place, is)
    isNew ||= is !== was
    if (was && !is) keep('delete', place)
  }
  if (isNew) mvc.send('MAINBTN_RED')
}
mvc.onAny(() => {
  if (timer < 0 && known.size) timer = App.timer.doOnce(PAUSE, look)
})

/** The red dot of a place, as it was half a second ago at most. */
export const isRed = (place: string) => {
  const is = known.get(place) ?? spots.red(place)
  known.set(place, is)
  return is && !leftBy(DB.ins.playerInfo.playerId).has(place)
}
