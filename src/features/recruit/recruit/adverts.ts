import { adapter } from '#hosts/page'
import { PlatformMgr } from '#hosts/platform-mgr'
import { platform, role } from '#hosts/sdk'
import type { Button, Label } from '#kit'
import { HttpUtil, PointNotes, query } from '#net/http'
import { MsgFun, type Reply } from '#net/messages'
import { getParameterSec } from '#state'

/** In the parameter table: the daily limits of kinds 4 to 6, then those of the others as "kind:limit;…". */
const LIMITS = 15
const FIRST = { 4: 27, 5: 28, 6: 29 }
const OTHERS = 30

/** Adverts that a player may watch instead of paying. */
export class Adverts {
  private readonly watched: Record<number, number> = {}
  private limitOf(kind: number) {
    const own = FIRST[kind as 4]
    const others = new Map(
      (getParameterSec(LIMITS, OTHERS) ?? '').split(';').map((pair) => pair.split(':').map(Number) as [number, number]),
    )
    return own ? Number(getParameterSec(LIMITS, own)) || 0 : (others.get(kind) ?? 0)
  }
  left = (kind: number) => Math.max(0, this.limitOf(kind) - (this.watched[kind] ?? 0))
  adverInfoBack = ({ advertTimes }: Reply<'ADVERT_INFO'>) => {
    for (const { key, value } of advertTimes) this.watched[key] = value
  }
  ask = (then = () => {}) =>
    MsgFun.recruit_AdvertInfo((reply) => {
      this.adverInfoBack(reply)
      then()
    })

  /** Only where the host has adverts and some are left for today. */
  initADBtn(button: Button, count: Label, kind: number) {
    const left = this.left(kind)
    button.visible = left > 0 && !!adapter().loadAD
    count.text = `${left}`
    button.setClickHandler(() =>
      PlatformMgr.ins.loadAD(undefined, kind, () => {
        this.submitAD(kind)
        this.ask(() => void (button.destroyed || this.initADBtn(button, count, kind)))
      }),
    )
  }
  /** The publisher counts views. */
  submitAD(type: number) {
    const { playerId, name: playerName, level, vip: vipLevel, serverId } = role()
    const { channelUID } = platform()
    const url = `${PointNotes.config.pointServer ?? ''}advertisement.do`
    HttpUtil.ins.request(`${url}?${query({ channelUID, serverId, playerId, playerName, level, vipLevel, type })}`, 'GET')
  }
}
