import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { drawItem } from '#cells/draw-item'
import { Tween } from '#engine/tween'
import { set } from '#set'
import { DB } from '#state/db'
import type { BattleMainViewUI } from './battle-main.layout'

type UI = InstanceType<typeof BattleMainViewUI>
const BAR = 428
const COME = 3000
const STAY = 600

/** What the enemy has taken so far. */
const damageIn = ({ type, key }: BattleCacheData) => {
  const { battleDB } = DB.ins
  const taken = battleDB.getDamageMap2(type, key) ?? []
  return Math.round(taken.reduce((sum, { unitId, value }) => sum + (battleDB.isAway(unitId) ? 0 : value), 0))
}
/** What only some kinds of battle tell, drawn anew whenever something has happened. */
export const drawSpecial = (ui: UI, entry: BattleCacheData) => {
  const { status, prize, tool } = fights.of(entry.type)
  const now = status?.(entry, damageIn(entry))
  ui.specialBox.visible = !!now
  ui.specialLb.text = now?.text ?? ''
  set(ui.specialBar, { visible: now?.share !== undefined, width: BAR * Math.max(0.05, Math.min(1, now?.share ?? 0)) })

  const isOffered = !!tool && !entry.isRePlay
  set(ui.toolBtn, { visible: isOffered, label: tool?.label ?? '' })
  ui.toolBtn.setClickHandler(() => tool?.open())

  const next = prize?.(entry)
  ui.prizeBox.visible = !!next
  ui.prizeBox.setClickHandler(() => next?.tap?.())
  if (!next) return
  drawItem(ui.prizeCell, next)
  set(ui.prizeLb, { text: next.text, color: next.isReady ? '#0fe82d' : '#ffffff' })
}
export const tellOpening = ({ txtWaveNum: txt }: UI, entry: BattleCacheData, speed: number) => {
  const text = fights.of(entry.type).opening?.(entry)
  if (!text) return
  Tween.get(set(txt, { text, alpha: 0 }))
    .to({ alpha: 1 }, COME / speed)
    .wait(STAY / speed)
    .to({ alpha: 0 }, COME / speed)
}
