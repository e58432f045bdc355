import { App } from '#base'
import { mvc } from '#mvc'
import { spots } from '#play'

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

const look = () => {
  timer = -1
  let isNew = false
  for (const [place, was] of known) {
    const is = spots.red(place)
    known.set(place, is)
    isNew ||= is !== was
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
  return is
}
