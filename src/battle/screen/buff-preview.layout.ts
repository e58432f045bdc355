/*
 * Draws the two buff panels: one with both sides' fighters in columns, one with the buffs of a
 * single fighter in detail. The cells only show the data handed to them and look up names, texts
 * and icons by buff id. Taps are passed in as callbacks, so nothing here opens a panel or reads
 * the fight.
 */
import { getBuffNew, getNpcNew } from '#battle/battle.tables'
import type { Fighter } from '#battle/events'
import { drawHero } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { nothing } from '#cells/small-cells.layout'
import { sheet } from '#framework/layout/frames'
import { box, cell, column, count, hint, icon, layout, line, list, name, row, tab, text, use } from '#layout'
import { getFighter } from '#play/players'
import './buff.pictures'

export interface BuffCount {
  buffId: number
  num: number
}
/**
 * Used by the small icon and by the detail row, so a buff has the same picture in both.
 */
const skinOf = (buffId: number) => `buff/${getBuffNew(buffId)?.icon}.png`

export const BuffPreviewIcon = cell(
  layout(40, 40, { imgIcon: icon(40), txtNum: count('', { right: 0, bottom: 0, w: 36, align: 'right', size: 21 }) }),
  (ui, { buffId, num }: BuffCount) => {
    ui.imgIcon.skin = skinOf(buffId)
    // A single buff shows no number, three of a kind show 3. Writing the empty text also clears
    // what an earlier buff left in the cell.
    ui.txtNum.text = num > 1 ? String(num) : ''
  },
)

export interface FighterBuffs {
  fighter: Fighter
  harmful: BuffCount[]
  helpful: BuffCount[]
  tap: () => void
}
/**
 * A function, because each fighter needs two separate lists. Four icons fill a row exactly: 4 × 40
 * and 3 gaps of 8 make 184.
 */
const icons = () => list(BuffPreviewIcon, { w: 184, h: 40, gap: 8, across: true, align: 'left', touch: 'none' })
/** A fighter, what harms him, and what helps him. */
export const BuffPreviewItemUI = layout(
  306,
  row({ skin: 'common_json.row', gap: 6 }, [
    { itemCell: use(NewRoleBagCellUI, { scale: 0.66, touch: 'none' }) },
    column({ gap: 6 }, { list1: icons(), list2: icons() }),
  ]),
)
export const BuffPreviewItem = cell(BuffPreviewItemUI, (ui, { fighter, harmful, helpful, tap }: FighterBuffs) => {
  const { refId, skinId, star, level } = fighter
  // The id may belong to a hero or to an NPC, and heroes are asked first. With neither, the empty
  // object keeps the destructuring from throwing and camp stays undefined.
  const { camp } = getFighter(refId) ?? getNpcNew(refId) ?? {}
  // Zero stars are passed on as undefined, so they count as not given.
  drawHero(ui.itemCell, { tid: refId, skin: skinId, stars: star || undefined, level, camp })
  // Here list1 and list2 part harm from help. In BuffPreviewUI the same names part the two sides.
  ui.list1.dataSource = harmful
  ui.list2.dataSource = helpful
  ui.setClickHandler(tap)
})
const fighters = () => list(BuffPreviewItem, { w: 306, h: 636, gap: 6 })
export const BuffPreviewUI = layout(
  sheet({ title: '战斗状态' }, [
    row({ w: 626 }, [
      column({ w: 306, gap: 8 }, { txtName1: name(), list1: fighters() }),
      column({ w: 306, gap: 8 }, { txtName2: name(), list2: fighters() }),
    ]),
    hint('点击武将查看状态详情'),
  ]),
)

export interface BuffDetail extends BuffCount {
  /** In which it was added. */
  round: number
}
export const BuffPreviewDetailItem = cell(
  layout(
    600,
    row({ skin: 'common_json.row' }, [
      { imgIcon: icon(64) },
      column({ align: 'left', gap: 4 }, [
        line({ gap: 12, align: 'left' }, { txtName: name(), txtRound: hint() }),
        { txtDes: text('', { wordWrap: true }) },
      ]),
    ]),
  ),
  (ui, { buffId, num, round }: BuffDetail) => {
    const { name: called = '', des = '' } = getBuffNew(buffId) ?? {}
    ui.imgIcon.skin = skinOf(buffId)
    ui.txtName.text = num > 1 ? `${called}×${num}` : called
    // Round 0 means that no action was found that added the buff, so it is shown as there from the
    // start.
    ui.txtRound.text = round ? `第${round}回合` : '开场'
    ui.txtDes.text = des
  },
)
export const BuffPreviewDetaiViewUI = layout(
  sheet({ title: '状态详情' }, [
    { tab: tab('全部状态,增益状态,负面状态') },
    box({ w: 620, h: 430 }, { list: list(BuffPreviewDetailItem, { w: 620, h: 430, gap: 8 }), emptyLb: nothing('暂无状态') }),
  ]),
)
