import { drawHero, drawLargeCard } from '#cells/cards'
import { NewRoleBagCellUI, NewRoleBagCommonCellUI } from '#cells/hero-card.layout'
import { banner, stageFor, theatre } from '#features/recruit/card-table/host'
import { FOOT, foot, sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, text, use, whole } from '#layout'
import './re-roll.pictures'

/** A place for a ten, with its best hero on it. */
export const CrazyRecruitCardItemUI = layout(196, 270, {
  item: use(NewRoleBagCommonCellUI),
  card: image('draw_json.back', { w: 178, h: 262 }),
})
export const CrazyRecruitCardItem = cell(
  CrazyRecruitCardItemUI,
  (ui, { id, star, tap }: { id?: number; star?: number; tap: () => void }) => {
    ui.item.visible = !!id
    ui.card.visible = !id
    if (id) drawLargeCard(ui.item, { tid: id, stars: star })
    ui.setClickHandler(tap)
  },
)
export const CrazyRecruitViewUI = layout(
  whole([
    ...theatre('draw/stage/again.jpg', 'leaf'),
    { stage: stageFor({ y: 160, bottom: 590 }) },
    banner('crazyRecruit_json.title'),
    box({ y: 64, w: 560, h: 96, skin: 'draw_json.bubble' }, [
      { descLb: text('每轮可抽取多次十连，保存心仪的结果，\n最终领取其中一组十名武将。', { w: 530, lines: 2, align: 'center' }) },
    ]),
    column({ x: 40, right: 40, bottom: FOOT + 20, h: 400, gap: 16 }, [
      { list: list(CrazyRecruitCardItem, { w: 620, h: 270, gap: 14 }) },
      { timesLb: count('剩余次数：100次', { isHtml: true, w: 600, align: 'center' }) },
      line(
        { gap: 30 },
        {
          lastBtn: button('上次结果', 'common_json.btn_15'),
          takeBtn: button('领 取', 'common_json.btn_Small4'),
          drawBtn: button('抽取十次', 'common_json.btn_New4'),
        },
      ),
    ]),
    foot([]),
  ]),
)

export const CrazyRecruitSaveCellUI = layout(110, 100, { hero: use(NewRoleBagCellUI, { y: 0, scale: 0.82 }) })
const CrazyRecruitSaveCell = cell(CrazyRecruitSaveCellUI, (ui, { id, star }: { id: number; star: number }) =>
  drawHero(ui.hero, { tid: id, stars: star || undefined }),
)
export interface SavedTen {
  name: string
  heroes: { id: number; star: number }[]
  selected: boolean
  tap: () => void
}
export const CrazyRecruitSaveItemUI = layout(616, 268, [
  { imgBg: image('common_json.row', { w: 616, h: 268 }), imgSelected: image('common_json.chosen', { w: 616, h: 268 }) },
  { txtDesc: text('', { y: 10, w: 400, align: 'center' }) },
  { list: list(CrazyRecruitSaveCell, { y: 48, w: 592, h: 208, touch: 'none' }) },
])
const CrazyRecruitSaveItem = cell(CrazyRecruitSaveItemUI, (ui, { name, heroes, selected, tap }: SavedTen) => {
  ui.txtDesc.text = name
  ui.list.dataSource = heroes
  ui.imgSelected.visible = selected
  ui.setClickHandler(tap)
})
export const CrazyRecruitSaveViewUI = layout(
  sheet({ title: '暂存结果' }, [
    { txtDesc: hint('保存结果后，结果无法更改，请主公仔细考虑', { w: 600, align: 'center' }) },
    { list: list(CrazyRecruitSaveItem, { w: 620, h: 740 }) },
    { btnOK: button('领 取') },
  ]),
)
