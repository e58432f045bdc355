import { App, storage } from '#base'
import { ModuleMgr, mvc } from '#mvc'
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
/** By place, what made it red when it was last asked. */
const known = new Map<string, string[]>()
let timer = -1
/** What the player has been to and left as it was he knows of. Its dot stays dark until it has gone out: what every day has needs none. */
const KNOWN = 'known'
let left: { of: number; places: Set<string> } | undefined
const leftBy = (of: number) => {
  if (left?.of !== of) left = { of, places: new Set(storage.get(KNOWN + of)?.split(' ')) }
  return left.places
}
const keep = (change: 'add' | 'delete', places: string[]) => {
  const { playerId } = DB.ins.playerInfo
  const all = leftBy(playerId)
  const changed = places.filter((place) => all.has(place) !== (change === 'add'))
  if (!changed.length) return
  for (const place of changed) all[change](place)
  storage.set(KNOWN + playerId, [...all].join(' ')) // no cookie: those are forgotten with the day
}
/** The player goes there. What turns red below it later on still shows. Whom the guide leads hasn't had time to look round. */
export const visit = (place: string) => {
  if (!isRed(place) || ModuleMgr.guideModule?.currInfo.cfg) return
  keep('add', spots.reds(place))
  mvc.send('MAINBTN_RED')
}

const look = () => {
  timer = -1
  if (mvc.getView('BattleMainView')?.isOpen) return // a slow phone would falter in the fight, whose end comes here again
  let isNew = false
  for (const [place, before] of known) {
    const now = spots.reds(place)
    known.set(place, now)
    isNew ||= String(now) !== String(before)
    keep(
      'delete',
      before.filter((one) => !now.includes(one)),
    )
  }
  if (isNew) mvc.send('MAINBTN_RED')
}
mvc.onAny(() => {
  if (timer < 0 && known.size) timer = App.timer.doOnce(PAUSE, look)
})

/** The red dot of a place, as it was half a second ago at most; during a fight, as it was before. */
export const isRed = (place: string) => {
  const reds = known.get(place) ?? spots.reds(place)
  known.set(place, reds)
  const { playerId } = DB.ins.playerInfo
  return reds.some((one) => !leftBy(playerId).has(one))
}
