/*
 * Shows a live ranking of the fighters by damage dealt, damage taken or healing. The rows are made
 * once, in the order of the table, and keep their fighter; an update changes their numbers and
 * slides them to their new places. Kind and folding live outside the class, so the next fight
 * starts as the last one was left.
 */
import { PLAYER, sideOf } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import type { DamageRow } from '#battle/statistics'
import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'
import { set } from '#set'
import { DB } from '#state/db'
import { nameOf } from './names'
import { BattleRankItemUI, MOST, type RankingUI, ROW } from './ranking.layout'

/**
 * The position is the kind. It also picks the statistics in table and the skin of the bar, so all
 * three orders must agree.
 */
const KINDS = ['输出排行', '承伤排行', '治疗排行']
const MEDALS = 3
/**
 * The width of the whole ranking, so that folded parts leave it entirely.
 */
const AWAY = -236
const SLIDE = 200
/** How the player wants it, from one fight to the next: its kind (0 damage dealt, 1 taken, 2 healed), and whether it is out of the way. */
const chosen = { kind: 0, isFolded: false }
const slide = (part: Component, x: number, isAnimated: boolean) => void (isAnimated ? Tween.get(part).to({ x }, SLIDE) : set(part, { x }))

/** One fighter. */
class BattleRankItem extends BattleRankItemUI {
  updateDamage({ value, maxValue, unitId, refId, skinId }: DamageRow, kind: number, rank: number) {
    this.imgBg.skin = `battleNew_json.rank${sideOf(unitId) === PLAYER ? 'Own' : 'Enemy'}`
    this.txtName.text = nameOf(refId)
    this.imgHead.skin = `battleNew/rankHead/${DB.ins.fighterSkinDB?.getSkinRes(refId, skinId) || 'guanyu'}.jpg`
    this.txtValue.text = String(Math.round(value))
    this.txtRank.text = rank > MEDALS ? String(rank) : ''
    this.imgRank.skin = rank > MEDALS ? '' : `battleNew_json.medal${rank}`
    // 30 of 120 fills a quarter. 0 of 0 is NaN and becomes 0, so the bar is empty before anybody
    // has done anything.
    set(this.imgBar, { skin: `battleNew_json.battleNew_rankBar${kind}`, scaleX: Math.min(1, value / maxValue || 0) })
  }
}

/** Who has done how much in a fight, while it plays. */
export class Ranking {
  private rows: BattleRankItem[] = []
  constructor(
    private readonly ui: InstanceType<typeof RankingUI>,
    private readonly entry: BattleCacheData,
  ) {
    const { btnHide, boxRefresh, imgBuffLink, list } = ui
    btnHide.setClickHandler(() => {
      chosen.isFolded = !chosen.isFolded
      this.fold()
    })
    boxRefresh.setClickHandler(() => {
      chosen.kind = (chosen.kind + 1) % KINDS.length
      this.updateRankView()
    })
    this.rows = this.table.map(() => list.ac(new BattleRankItem()))
    // Below the rows that show: with 3 of them at 42 + 96 + 4 = 142, with 6 or more at 238.
    imgBuffLink.y = list.y + ROW * Math.min(MOST, this.rows.length) + 4
    this.updateRankView(false)
    this.fold(false)
  }
  private get table(): readonly DamageRow[] {
    const { battleDB } = DB.ins
    const { type, key } = this.entry
    // Called off the array, so these methods do not get battleDB as their this. No statistics
    // count as an empty table.
    return [battleDB.getDamageMap, battleDB.getDamageMap2, battleDB.getReHpMap][chosen.kind]!(type, key) ?? []
  }
  /** A row that rises passes over the others. */
  updateRankView(isAnimated = true) {
    this.ui.txtKind.text = KINDS[chosen.kind]!
    const { table } = this
    // Sorts a copy, since the rows belong to the table by index. Equal values keep the order of
    // the table.
    const order = [...table].sort((a, b) => b.value - a.value)
    for (const [i, one] of table.entries()) {
      const row = this.rows[i]
      if (!row) continue
      const place = order.indexOf(one)
      const y = ROW * place
      row.updateDamage(one, chosen.kind, place + 1)
      // An update may come in the middle of a slide. The row then goes on from where it is, and
      // its scale is set back if it no longer rises.
      Tween.removeTweens(row)
      if (!isAnimated || y === row.y) set(row, { scaleX: 1, scaleY: 1, y })
      else if (y > row.y) Tween.get(set(row, { scaleX: 1, scaleY: 1 })).to({ y }, SLIDE)
      else {
        row.parent?.addChild(row)
        Tween.get(row).to({ scaleX: 1.15, scaleY: 1.15 }, 70).to({ y }, 100, Ease.cubic.out).to({ scaleX: 1, scaleY: 1 }, 70)
      }
    }
  }
  private fold(isAnimated = true) {
    const { btnHide, rankTitleBox, imgBuffLink } = this.ui
    const x = chosen.isFolded ? AWAY : 0
    // Moves the content within a row, not the row, so folding does not disturb a row on its way up
    // or down. The heads stay.
    for (const part of [rankTitleBox, imgBuffLink, ...this.rows.map(({ boxContent }) => boxContent)]) slide(part, x, isAnimated)
    // Stops at 0 rather than leaving with the rest, or nobody could unfold the ranking.
    slide(btnHide, chosen.isFolded ? 0 : 194, isAnimated)
  }
  /**
   * The ui itself is kept and put back unfolded; the tweens go first, or they would pull the parts
   * away again.
   */
  destroy() {
    const { btnHide, rankTitleBox, imgBuffLink } = this.ui
    for (const target of [btnHide, rankTitleBox, imgBuffLink]) Tween.removeTweens(target)
    for (const row of this.rows) row.destroy()
    this.rows = []
    set(rankTitleBox, { x: 0 })
    set(imgBuffLink, { x: 0 })
    set(btnHide, { x: 194 })
  }
}
