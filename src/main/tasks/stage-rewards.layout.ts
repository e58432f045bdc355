/*
 * Lays out two views of the stage rewards: a full list with a button per row, and a strip of
 * milestones with one shared button. Both cells draw from the store's StageReward, whose state
 * decides what can be claimed.
 */
import { drawItem } from '#cells/draw-item'
import { drawTask } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { sheet } from '#framework/layout/frames'
import { button, cell, column, layout, list, name, row, text, use } from '#layout'
import { claim, drawClaim } from './claim.layout'
import type { StageReward } from './tasks.store'

/**
 * The guide finds its target by this text, so it goes to the first row's button in one sheet and
 * to the single button in the other.
 */
const FIRST = '通关奖励领取'
const WIDE = 400
export const challangeProcessCellUI = layout(
  620,
  row({ skin: 'common_json.row' }, [
    column({ align: 'left', gap: 6 }, [{ nameLb: name(), items: rewards(WIDE) }, rate(WIDE)]),
    claim('领 取'),
  ]),
)
export const ChallangeProcessCell = cell(challangeProcessCellUI, (ui, reward: StageReward & { isFirst: boolean }) => {
  ui.nameLb.text = reward.name
  ui.items.dataSource = reward.items
  drawTask(ui, reward)
  drawClaim(ui, reward)
  // Rows other than the first get an empty name, so the guide's name stays on one button.
  ui.getBtn.guide = reward.isFirst ? FIRST : ''
})
export const challangeProcessViewUI = layout(
  sheet({ title: '关卡奖励' }, [{ list: list(ChallangeProcessCell, { w: 620, h: 760 }), allBtn: button('一键领取') }]),
)

const Milestone = cell(
  layout(150, [column({ gap: 6 }, { item: use(ItemCellUI), numLb: text('通关99关', { align: 'center', isHtml: true }) })]),
  (ui, reward: StageReward) => {
    drawItem(ui.item, reward.items[0])
    // A claimed reward shows isGetBox, one ready to take shows openImg, and one not yet reached
    // shows neither.
    ui.item.isGetBox.visible = reward.state === 'done'
    ui.item.openImg.visible = reward.state === 'take'
    ui.numLb.text = `通关<font color='#4c8b72'>${reward.target}</font>关`
  },
)
export const challengePrimeViewUI = layout(
  sheet({ title: '关卡奖励' }, [
    { list: list(Milestone, { w: 620, across: true, gap: 4 }) },
    rate(460),
    { btnGo: button('领 取', 'common_json.btn_9', { guide: FIRST }) },
  ]),
)
