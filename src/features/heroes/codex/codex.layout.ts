import { drawLargeCard } from '#cells/cards'
import { NewRoleBagCommonCellUI } from '#cells/hero-card.layout'
import { nothing } from '#cells/small-cells.layout'
import { FOOT, strip } from '#framework/layout/frames'
import { box, button, cell, layout, list, name, text, use, whole } from '#layout'
import { ModuleMgr, mvc } from '#mvc'
import type { FighterRow } from '#play/players'
import { DB } from '#state'

const TO_TAKE = 0
const ACTIVE = 1
const MOST_STARS = 5
/** A hero of the codex: grey until he is activated. */
export const RoleBookItemUI = layout(178, 268, {
  commonCell: use(NewRoleBagCommonCellUI, { y: 0 }),
  btnActive: button('激活', 'common_json.btn_Small4', { y: 196, touch: 'none' }),
})
const RoleBookItem = cell(RoleBookItemUI, (ui, { id, initialStar, fightType }: FighterRow) => {
  const state = DB.ins.newRoleDB.tableStateMap.get(id)
  drawLargeCard(ui.commonCell, { tid: id, stars: Math.min(initialStar, MOST_STARS) })
  ui.commonCell.imgType.visible = true
  ui.commonCell.imgType.skin = `common_json.fighter_${fightType}`
  ui.commonCell.gray = state !== ACTIVE
  ui.btnActive.visible = state === TO_TAKE
  ui.commonCell.starBox.visible = !ui.btnActive.visible
  ui.setClickHandler(() => {
    if (state === TO_TAKE) return ModuleMgr.newRoleModule.getRoleBookActiveReward([id])
    mvc.open('RoleDetailView2', { tid: id })
    mvc.send('HIDE_SIFTFIGHTER_EVENT', 1)
  })
})
/** The name of a grade, or up to four of its heroes. */
export interface BookLine {
  title?: string
  color?: string
  heroes?: FighterRow[]
  height: number
}
export const TITLE = 52
export const CARDS = 268
export const IN_A_LINE = 4
export const RoleBookCellUI = layout(712, CARDS, {
  titleLb: name('', { y: 4, h: 44, size: 30 }),
  cards: list(RoleBookItem, { y: 0, h: CARDS, gap: 0, across: true, align: 'left' }),
})
const RoleBookCell = cell(RoleBookCellUI, (ui, { title = '', color = '', heroes, height }: BookLine) => {
  ui.titleLb.text = title
  ui.titleLb.color = color
  ui.cards.dataSource = heroes
  ui.height = height
})

const STRIP = 84
export const RolesBookViewUI = layout(
  whole([
    box({ w: 720, y: 100, bottom: FOOT + STRIP - 12, touch: 'through' }, [
      { list: list(RoleBookCell, { w: 712, gap: 0, type: 2 }), noneBox: nothing('没有符合条件的武将') },
    ]),
    { siftBox: box({ w: 720, y: 8, h: 160 }, []) },
    strip({ x: 0, right: 0, bottom: FOOT - 12, h: STRIP }, [
      box({ w: 720 }, [{ countLb: text('', { x: 20, w: 240, align: 'left' }), btnGetReward: button('一键领取', 'common_json.btn_19') }]),
    ]),
  ]),
)
