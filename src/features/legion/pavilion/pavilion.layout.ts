import { seat } from '#cells/disc.layout'
import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { FOOT, foot, heading, sheet } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, text, use, whole } from '#layout'
import './pavilion.pictures'

/** What a member wishes for. */
export interface Wish {
  playerName: string
  position: string
  /** The hero. */
  item: { id: number; num: number }
  fighterName: string
  schedule: number
  full: number
  /** He has helped the player lately. */
  isHelper: boolean
  assist: () => void
}
const BOARD = 224
const BAR = 180
const bar = (w: number) => ({
  track: image('common_json.rateBg', { w }),
  imgBar: image('common_json.rate', { x: 0, w }),
  txtProgress: count('', { w, align: 'center', h: 28 }),
})
export const JuxianItemUI = layout(BOARD, 344, [
  image('juxian_json.board', { x: 0, y: 0 }),
  { txtName: name('', { y: 50, w: 198, h: 32, size: 23 }), txtPostion: hint('', { y: 80, w: 190, align: 'center', size: 21 }) },
  { cell: use(ItemCellUI, { y: 110, scale: 0.9 }), txtLvl: count('', { y: 180, w: 90 }) },
  { txtFighterName: name('', { y: 214, w: 190, size: 24 }) },
  box({ y: 244, w: BAR, h: 28, touch: 'none' }, bar(BAR)),
  { btnOK: button('助 愿', 'common_json.btn_Small4', { y: 272, w: 160 }) },
  {
    tipBox: box(
      { y: 184, w: 112, h: 34, skin: 'common_json.common_bottom', rim: 2 },
      { txtTip: hint('最近受赠', { w: 106, size: 21, align: 'center' }) },
    ),
  },
])
export const JuxianItem = cell(JuxianItemUI, (ui, wish: Wish) => {
  ui.txtName.text = wish.playerName
  ui.txtPostion.text = wish.position
  drawItem(ui.cell, wish.item)
  ui.txtFighterName.text = wish.fighterName
  ui.imgBar.width = BAR * Math.min(1, wish.schedule / wish.full)
  ui.imgBar.visible = wish.schedule > 0
  ui.txtProgress.text = `${wish.schedule}/${wish.full}`
  ui.tipBox.visible = wish.isHelper
  ui.btnOK.disabled = wish.schedule >= wish.full
  ui.btnOK.setClickHandler(wish.assist)
})

/** One's own wish lies in the moon, those of friends hang below it. */
export const JuxianMainViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ y: 0, w: 720, h: 600, touch: 'none' }, [image('juxian/bg/wishes.jpg', { x: -120, y: -200 })]),
    { skyBox: box({ y: 0, w: 720, h: 600, touch: 'none' }, []) },
    { titleLb: heading('聚贤阁', { w: 200 }), btnHelp: button('', 'share_json.share_help', { x: 226, y: 24 }) },
    {
      btnRecord: seat('记录', 'juxian_json.record', { right: 12, y: 198 }),
      btnRank: seat('排行', 'juxian_json.rank', { right: 12, y: 96 }),
    },
    box({ y: 100, w: 340, h: 420 }, [
      { itemCell: use(ItemCellUI, { y: 44, scale: 1.5 }), imgAdd: image('common_json.plus', { y: 92, w: 76, h: 76 }) },
      box({ y: 232, w: 300, h: 44, skin: 'common_json.common_bottom' }, { txtName: text('', { w: 270, align: 'center' }) }),
      box({ y: 288, w: 260, h: 30 }, bar(260)),
      { btnOK: button('领 取', 'common_json.btn_Normal4', { y: 332, w: 190, visible: false }) },
    ]),
    box({ x: 0, right: 0, y: 520, bottom: FOOT }, [
      { list: list(JuxianItem, { w: 704, gap: 10 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
    foot([line({ w: 560, gap: 12 }, [{ icon1: icon(48), txtCount1: price('') }, text(' '), { icon2: icon(48), txtCount2: price('') }])]),
  ]),
)

/** Who has helped, and when. */
const Record = cell(
  layout(620, 64, [
    image('common_json.row', { x: 0, y: 0, w: 620, h: 64 }),
    { timeLb: hint('', { x: 20, w: 200 }), nameLb: text('', { x: 220, w: 384, isHtml: true }) },
  ]),
  (ui, record: { time: string; text: string }) => {
    ui.timeLb.text = record.time
    ui.nameLb.text = record.text
  },
)
export const JuxianRecordViewUI = layout(
  sheet({ title: '助愿记录' }, [
    box({ w: 620, h: 680 }, [{ list: list(Record, { w: 620, gap: 4 }), noneBox: use(ShowNoneViewUI, { visible: false }) }]),
  ]),
)

/** A hero who could be wished for. */
export interface Choice {
  id: number
  name: string
  level: string
  pieces: string
  isKnown: boolean
  isChosen: boolean
  tap: () => void
}
export const JuxianPrayItemUI = layout(148, 204, [
  image('common_json.row', { x: 0, y: 0, w: 148, h: 204 }),
  { cell: use(ItemCellUI, { y: 8, touch: 'none' }), txtLvl: count('', { y: 92, w: 112, align: 'right', size: 21 }) },
  { txtName: name('', { y: 124, w: 140, h: 34, size: 24 }), txtCount: hint('', { y: 160, w: 140, align: 'center', size: 21 }) },
  { imgGou: image('common_json.gou', { right: 6, y: 6 }) },
])
const JuxianPrayItem = cell(JuxianPrayItemUI, (ui, { id, name, level, pieces, isKnown, isChosen, tap }: Choice) => {
  drawItem(ui.cell, { id, num: 1 })
  ui.cell.gray = !isKnown
  ui.txtLvl.text = level
  ui.txtName.text = name
  ui.txtCount.text = pieces
  ui.imgGou.visible = isChosen
  ui.setClickHandler(tap)
})
export const JuxianPrayViewUI = layout(
  sheet({ title: '选择祈愿武将', gap: 12 }, [
    { siftBox: box({ w: 620, h: 66 }, []) },
    { list: list(JuxianPrayItem, { w: 620, h: 640, gap: 8 }) },
    hint('只能选择祈愿已经拥有的武将', { w: 600, align: 'center' }),
    { btnOK: button('确 认') },
  ]),
)
