import { drawTask } from '#cells/goals'
import type { Label } from '#kit'
import { ModuleMgr } from '#mvc'
import { anyToTake } from '#play'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import type { relicBattlePassViewUI } from './battle-pass.layout'

/** An event's pass ends with it, if the server names no end of its own. */
export const drawEnd = (label: Label, kind: number) => {
  const info = DB.ins.battlePassDB.infoMap.get(kind)
  const end = info?.endTime || DB.ins.activityNewDB.endOf(kind)
  if (end && Number.isFinite(end)) drawTimeLeft(label, end)
  else label.text = info ? '长期有效' : ''
}

type Parts = 'endTime' | 'levelLb' | 'rateImg' | 'rateLb' | 'list' | 'btnBuy1' | 'btnBuy2' | 'btnAuto'
/** A pass that sells two tiers: how far the player has come, its levels, and what the tiers cost. */
export const drawTracks = (ui: Pick<InstanceType<typeof relicBattlePassViewUI>, Parts>, kind: number) => {
  const db = DB.ins.battlePassDB
  const info = db.infoMap.get(kind) // nothing until the server has told
  const rows = db.rowsOf(kind)
  drawEnd(ui.endTime, kind)
  ui.levelLb.text = info ? `${rows.findLast(({ reached }) => reached)?.lv ?? 0}级` : ''
  drawTask(ui, { value: info?.point ?? 0, target: (rows.find(({ reached }) => !reached) ?? rows.at(-1))?.need ?? 0 })
  ui.list.dataSource = db.tracksOf(kind)
  ui.btnAuto.gray = !anyToTake(rows)
  ui.btnAuto.setClickHandler(() => ModuleMgr.battlePassModule.getBattlePassReward(kind))
  for (const [tier, button] of [ui.btnBuy1, ui.btnBuy2].entries()) {
    const isBought = db.isBought(kind, tier)
    button.label = isBought ? '已购买' : db.priceOf(kind, tier)
    button.gray = isBought
    button.setClickHandler(() => db.openBuy(kind, tier))
  }
}
