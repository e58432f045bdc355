import '#cells/cells.pictures'
import '#cells/sale.pictures'
import { sideDiscs } from '#cells/side-discs'
import { countsStrip } from '#features/recruit/card-table/counts'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { banner, stageFor, theatre } from '#features/recruit/card-table/host'
import { foot, popup } from '#framework/layout/frames'
import { box, button, cell, checkBox, count, icon, image, layout, line, list, name, row, tab, text, use, whole } from '#layout'
import type { ItemInfo } from '#state/item-info'
import { SmallPrize } from '#windows/prize'
import './camp.pictures'

const orb = (camp: 1 | 2 | 3 | 5, x: number) => image(`shogun_json.orb${camp}`, { x, y: 16, w: 128, h: 128, touch: 'self' })
const ScoreUI = layout(124, 44, { scoreBox: line({ gap: 6 }, { icon: icon(40), numLb: count('9999') }) })
const score = () => use(ScoreUI, { touch: 'self' })
/** Heroes of one camp: its seal is chosen first. */
export const ShogunRecruitViewUI = layout(
  whole([
    ...theatre('draw/stage/camps.jpg'),
    { stage: stageFor({ y: 270, bottom: 470 }) },
    banner('shogun_json.title'),
    { tipBtn: button('', 'share_json.share_help', { x: 108, y: 180 }) },
    row({ y: 140, w: 400, h: 44 }, { score0: score(), score1: score(), score2: score() }),
    box({ y: 184, w: 400, h: 84, skin: 'draw_json.bubble' }, { txtDesc: text('', { isHtml: true, lines: 2, align: 'center', w: 366 }) }),
    { counts: countsStrip(), sides: sideDiscs(2, { right: 8, bottom: 640 }) },
    box({ w: 680, bottom: 296, h: 160 }, [
      { selectImg: image('common_json.chosen', { w: 160, h: 160, visible: false }) },
      { imgC1: orb(1, 30), imgC2: orb(2, 194), imgC3: orb(3, 358), imgC5: orb(5, 522) },
    ]),
    drawBar({ bottom: 160 }),
    foot([line({ w: 560, gap: 26 }, { checkBoxJump: checkBox('跳过动画'), imgDetail: button('奖励预览', 'common_json.btn_15') })]),
  ]),
)

const HEAD = 46
const ROW = 150
const IN_A_ROW = 5
export interface Group {
  name: string
  items: ItemInfo[]
  height: number
}
export const groupOf = (name: string, items: ItemInfo[]): Group => ({
  name,
  items,
  height: HEAD + ROW * Math.ceil(items.length / IN_A_ROW),
})
const ShogunRecruitRewardItem = cell(
  layout(620, HEAD + ROW, [
    { nameLb: name('', { y: 4, w: 600, align: 'center' }), list: list(SmallPrize, { y: HEAD, w: 620, h: ROW, gap: 6 }) },
  ]),
  (ui, { name, items, height }: Group) => {
    ui.height = height
    ui.list.height = height - HEAD
    ui.nameLb.text = name
    ui.list.dataSource = items
  },
)
/** Who may come, by camp. */
export const ShogunRecruitRewardViewUI = layout(
  popup({ title: '预览奖励' }, [
    image('sale/poster/zhaoyun-plaque-red.png'),
    { tab: tab('魏国阵营,蜀国阵营,吴国阵营,神魔阵营') },
    { list: list(ShogunRecruitRewardItem, { w: 620, h: 2 * (HEAD + ROW), gap: 0, type: 2 }) },
  ]),
)
