import { drawHero } from '#cells/cards'
import { drawRate } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { screen } from '#framework/layout/frames'
import { button, cell, column, hint, image, layout, line, list, name, row, text, use } from '#layout'
import type { strategyPictures } from './strategy.pictures'
import './strategy.pictures'

export interface Member {
  tid: number
  stars: number
  level: number
  skin?: number
  tap: () => void
}
const StrategyRoleCell = cell(
  layout(116, 128, { item: use(NewRoleBagCellUI, { scale: 0.88 }), imgSel: image('common_json.chosen', { y: -4, w: 116, h: 116 }) }),
  (ui, { tap, ...hero }: Member) => {
    drawHero(ui.item, hero)
    ui.item.txtName.text = ''
    ui.imgSel.visible = ui.selected
    ui.setClickHandler(tap)
  },
)

export interface Way {
  picture: keyof typeof strategyPictures
  name: string
  advice: string
  mine: number
  max: number
  guide: string
  go: () => void
}
const WIDE = 640
const StrategyTypeCell = cell(
  layout(
    WIDE,
    row({ skin: 'common_json.row', gap: 14 }, [
      { icon: image('strategy_json.level') },
      column({ align: 'left', gap: 2 }, [{ typeName: name('', { w: 370 }), desLb: hint('', { w: 370 }) }, rate(370)]),
      { btnGo: button('前 往', 'common_json.btn_Small4', { w: 124 }) },
    ]),
  ),
  (ui, { picture, name, advice, mine, max, guide, go }: Way) => {
    ui.icon.skin = picture
    ui.typeName.text = name
    ui.desLb.text = advice
    drawRate(ui, mine, max)
    if (!max) ui.rateLb.text = '时机未到'
    ui.btnGo.guide = guide
    ui.btnGo.setClickHandler(go)
  },
)
/** Where each hero of the main lineup stands, and where he can be raised. */
export const StrategyMainViewUI = layout(
  screen({ title: '新手攻略', gap: 10 }, [
    name('战斗阵容'),
    { roleList: list(StrategyRoleCell, { w: WIDE, h: 128, across: true, gap: 10 }) },
    line({ w: WIDE, h: 40, gap: 20 }, { roleLb: name('当前角色：', { w: 300 }), hintLb: text('评分/本服最高') }),
    rate(600),
    { typeList: list(StrategyTypeCell, { w: WIDE, gap: 8 }) },
  ]),
)
