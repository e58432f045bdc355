import { TouchEvent, type TouchInfo } from '#engine/touch'
import { panel } from '#framework/live'
import type { Panel } from '#kit'
import type { View } from '#mvc'
import { fetchJson, query } from '#net/http'
import { set } from '#set'
import { LabelUtil } from '#state/label-util'
import { Session } from '#state/session'
import { LoginRenewViewUI, PlacardLableView } from './notice-board.layout'

type Notices = Record<string, { title?: string; text?: string }>
declare module '#state/session' {
  interface Session {
    noticeData?: Notices
    rechargeData?: Notices
  }
}

export const write = (place: Panel, text: string, { size = 22, heading = '' } = {}) => {
  const block = place.ac(set(new PlacardLableView(), { width: place.width - 16 }))
  block.setText(heading, text, size)
}
const STILL = 5
/** A tap anywhere closes the view; a drag reads on, one up or down already when it is longer than `rise`. */
export const closeOnTap = (view: View, rise = STILL) => {
  const { container } = view
  let begin = { x: 0, y: 0 }
  container!.on(TouchEvent.TOUCH_BEGIN, ({ stageX, stageY }: TouchInfo) => {
    begin = { x: stageX, y: stageY }
  })
  container!.on(TouchEvent.TOUCH_END, ({ stageX, stageY }: TouchInfo) => {
    if (Math.abs(stageX - begin.x) <= STILL && Math.abs(stageY - begin.y) <= rise) view.close()
  })
}
/** Below what a camera takes off the stage. */
export const belowNotch = ({ container }: View) => {
  const { liuhai, hpx } = Session.getInstance()
  container!.y = Math.max(0, liuhai - hpx)
}

/** Under which the web server has them. */
const TYPES = { noticeData: 2, rechargeData: 3 }
const RISES = { noticeData: STILL, rechargeData: 1 }
const read = async (type: number) => {
  const { config, platform } = Session.getInstance()
  const { code, msg = '[]' } = await fetchJson<{ code?: number; msg?: string }>(
    `${config.placardURL}?${query({ channelUID: platform.channelUID, type })}`,
  )
  return code === -1 ? undefined : (JSON.parse(msg) as Notices)
}
/** A board with what the player's channel has to say. It is fetched once. */
export const noticeBoard = (kept: keyof typeof TYPES) =>
  class extends panel(LoginRenewViewUI) {
    override init() {
      super.init()
      belowNotch(this)
      closeOnTap(this, RISES[kept])
      void this.load()
    }
    async load() {
      const session = Session.getInstance()
      try {
        session[kept] ??= await read(TYPES[kept])
      } catch (error) {
        console.error('notices', error)
      }
      if (this.isDestroy) return
      const { title = '', text = '暂无公告' } = Object.values(session[kept] ?? {})[0] ?? {}
      this.ui.maintitle.text = LabelUtil.parseColorHTML(String(title))
      write(this.ui.renewmc, String(text).replaceAll('<br>', '\n'))
      this.draw()
    }
  }
