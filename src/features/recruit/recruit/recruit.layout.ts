import '#features/recruit/card-table/card-table.pictures'
import { sideDiscs } from '#cells/side-discs'
import { countsStrip } from '#features/recruit/card-table/counts'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { banner, stageFor, theatre } from '#features/recruit/card-table/host'
import { exhibit, foot, sheet } from '#framework/layout/frames'
import { box, button, cell, checkBox, count, hint, image, layout, line, list, redDot, row, text, title, whole } from '#layout'
import { spots } from '#play'

export interface Card {
  skin: 'draw_json.banner1' | 'draw_json.banner2'
  name: string
  red: boolean
  selected: boolean
  tap: () => void
}
const ChouKaSmallTypeCell = cell(
  layout(340, 136, [
    { pic: image('draw_json.banner1', { w: 330, h: 124 }), nameLb: title('', { size: 44, w: 300 }) },
    { selImg: image('common_json.chosen', { w: 340, h: 136 }), redImg: image('common_json.redDot', { right: 4, y: 4 }) },
  ]),
  (ui, { skin, name, red, selected, tap }: Card) => {
    ui.pic.skin = skin
    ui.nameLb.text = name
    ui.redImg.visible = red
    ui.selImg.visible = selected
    ui.setClickHandler(tap)
  },
)

const NAMES = ['', '招募', '限时', '许愿']
/** Ways to recruit, as discs over the stage. */
export const ChouKaTypeCellUI = layout(104, 118, [
  { selImg: image('common_json.halo', { y: 0, w: 100, h: 100 }), iconImg: image('draw_json.type1', { y: 4 }) },
  { nameLb: count('', { bottom: 0, w: 100, align: 'center' }), red: redDot({ x: 76, y: 4 }) },
])
const ChouKaTypeCell = cell(ChouKaTypeCellUI, (ui, type: number) => {
  ui.iconImg.skin = `draw_json.type${type as 1}`
  ui.nameLb.text = NAMES[type] ?? ''
  ui.selImg.visible = ui.selected
  ui.red.visible = spots.red(`recruit/${type}`)
})
/** The lit stage of all recruiting. */
export const choukaMainViewUI = layout([
  whole(theatre()),
  { mc: box([]) },
  whole([
    { tabs: list(ChouKaTypeCell, { y: 122, w: 420, h: 118, across: true }) },
    foot([line({ w: 560, gap: 26 }, { check: checkBox('跳过动画'), check2: checkBox('自动遣散1/3星') })], '点击返回'),
  ]),
])

/** How far the points have come towards the next chest. */
export const RING = 46
/** Who may come stands on the stage, the two cards lie before it. */
export const choukaView1UI = layout(
  whole([
    { effBox: stageFor({ y: 200, bottom: 436 }), stage: stageFor({ y: 316, bottom: 452 }) },
    { titleImg: banner('draw_json.title2') },
    {
      tipBox: box(
        { y: 250, w: 470, h: 62, skin: 'draw_json.bubble' },
        { txtTip: text('再招募10次必出5星武将', { isHtml: true, align: 'center', w: 440 }) },
      ),
    },
    { tips: button('', 'share_json.share_help', { x: 108, y: 180 }) },
    { counts: countsStrip(), sides: sideDiscs(3, { right: 8, bottom: 642 }) },
    {
      boxBox: box({ right: 8, bottom: 510, w: 124, h: 126 }, [
        { ring: box({ y: 2, w: 2 * RING, h: 2 * RING, touch: 'none' }, []) },
        { glowImg: image('common_json.halo', { y: -4, w: 104, h: 104 }), boxImg: image('draw_json.chest', { y: 12, w: 72, h: 72 }) },
        { boxRed: redDot({ x: 92, y: 0 }), present: count('99999/20000', { bottom: 2, w: 122, align: 'center' }) },
      ]),
    },
    drawBar({ bottom: 294 }),
    { cardList: list(ChouKaSmallTypeCell, { bottom: 140, w: 700, h: 140, across: true, gap: 4 }) },
  ]),
)

export const ChouKaRewardWinUI = layout(
  sheet({ title: '积分招募' }, [
    exhibit(600, { IconImg: image('draw_json.chest') }, { tips1: text('', { lines: 3 }), tips3: hint() }),
    row({ w: 300 }, { getBtn: button('领 取') }),
  ]),
)
