import { App, homeDay, storage } from '#base'
import { TouchEvent } from '#engine/touch'
import { MvcConst, mvc } from '#mvc'
import { DB } from '#state'

/** Who is above the first level and not above the second, and hasn't tapped for so many seconds, may want to know what to do next. */
const ST_MIN_LV = 30
const ST_MAX_LV = 100
const ST_TIME = 180
/** Of each player who uses this device. */
const key = () => `${DB.ins.playerInfo.playerId}stop`
/** The player wants to be left alone for the rest of the day. */
export const silence = () => storage.set(key(), String(homeDay()))
/** A clock that once was ahead doesn't silence the days until then. */
const isSilent = () => homeDay() === Number(storage.get(key()))

let timer = -1
const offer = () => {
  const { isBattle, isGuiding, otherDB } = DB.ins
  const isElsewhere = otherDB.viewNum > Number(otherDB.cityOpen) || mvc.hasViewByLayer(MvcConst.TIP_LAYER)
  if (!isBattle && !isGuiding && !isElsewhere) mvc.open('StopTipsView')
}
/** Each tap begins the rest anew. */
export const watchRest = () =>
  App.stage.on(TouchEvent.TOUCH_TAP, () => {
    App.timer.clearTimer(timer)
    const { playerInfo, otherDB } = DB.ins
    if (!playerInfo || otherDB.isStopTips || playerInfo.level <= ST_MIN_LV || playerInfo.level > ST_MAX_LV || isSilent()) return
    timer = App.timer.doOnce(ST_TIME * 1000, offer)
  })
