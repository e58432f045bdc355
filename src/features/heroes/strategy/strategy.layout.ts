import { drawHero } from '#cells/cards'
import { drawItem, writeName } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { HeroPlace } from '#cells/hero-place'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { leaf, screen, sheet } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, passage, row, text, use } from '#layout'
import type { strategyPictures } from './strategy.pictures'
import './strategy.pictures'

export const StrategyMainViewUI = layout([
  screen({ title: '新手攻略', tabs: { tabs: pageTabs('strategy', ['评分', '阵容', '资源', '问答'], {}, { wide: 130 }) } }, []),
  { mc: box([]) },
])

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
  /** Nothing before the server has told. */
  max?: number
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
    drawRate(ui, mine, max ?? 0)
    if (!max) ui.rateLb.text = max === 0 ? '时机未到' : ''
    ui.btnGo.guide = guide
    ui.btnGo.setClickHandler(go)
  },
)
/** Where each hero of the main lineup stands, and where he can be raised. */
export const StrategyPage1UI = layout(
  leaf([
    name('战斗阵容'),
    { roleList: list(StrategyRoleCell, { w: WIDE, h: 128, across: true, gap: 10 }) },
    line({ w: WIDE, h: 40, gap: 20 }, { roleLb: name('当前角色：', { w: 300 }), hintLb: text('评分/本服最高') }),
    rate(600),
    { typeList: list(StrategyTypeCell, { w: WIDE, gap: 8 }) },
  ]),
)

const look = () => button('查 看', 'common_json.btn_Small4', { w: 124 })
export interface Team {
  title: string
  heroes: { id: number; star: number }[]
  /** How many of them the player has. */
  owned: number
  tap: () => void
}
const TeamCell = cell(
  layout(
    WIDE,
    column({ skin: 'common_json.row', gap: 6 }, [
      { titleLb: name('', { w: 580 }) },
      { roleList: list(HeroPlace, { w: 580, h: 116, across: true, gap: 10, align: 'left', touch: 'none' }) },
      row({ w: 580, gap: 14 }, [rate(430), { btnCheck: look() }]),
    ]),
  ),
  (ui, { title, heroes, owned, tap }: Team) => {
    ui.titleLb.text = title
    ui.roleList.dataSource = heroes
    drawRate(ui, owned, heroes.length)
    ui.rateLb.text = `完成度：${Math.round((100 * owned) / heroes.length)}%`
    ui.btnCheck.setClickHandler(tap)
  },
)
/** Lineups that are worth having. */
export const StrategyPage2UI = layout(leaf([{ list: list(TeamCell, { w: WIDE, gap: 10 }) }]))
export const StrategyTeamViewUI = layout(
  sheet({ title: '阵容' }, [
    { titleLb: name('', { w: 600, align: 'center' }) },
    { roleList: list(HeroPlace, { w: 600, h: 116, across: true, gap: 10, align: 'center' }) },
    hint('阵容描述'),
    { descLb: passage(8, { w: 600 }) },
  ]),
)

const AssetCell = cell(
  layout(
    WIDE,
    row({ skin: 'common_json.row', gap: 14 }, [
      { item: use(ItemCellUI, { scale: 0.8 }) },
      column({ align: 'left', gap: 2 }, { nameLb: name('', { w: 360 }), desLb: hint('', { w: 360, lines: 2 }) }),
      { btnCheck: look() },
    ]),
  ),
  (ui, { id, des, tap }: { id: number; des: string; tap: () => void }) => {
    drawItem(ui.item, { id, num: 1 })
    writeName(ui.nameLb, id)
    ui.desLb.text = des
    ui.btnCheck.setClickHandler(tap)
  },
)
/** Things of which players never have enough. */
export const StrategyPage3UI = layout(leaf([{ list: list(AssetCell, { w: WIDE, gap: 10 }) }]))

const AnswerCell = cell(
  layout(WIDE, row({ skin: 'common_json.row', gap: 14 }, { titleLb: text('', { w: 450, align: 'left' }), btnCheck: look() })),
  (ui, { title, tap }: { title: string; tap: () => void }) => {
    ui.titleLb.text = title
    ui.btnCheck.setClickHandler(tap)
  },
)
export const StrategyPage4UI = layout(leaf([{ list: list(AnswerCell, { w: WIDE, gap: 10 }) }]))
