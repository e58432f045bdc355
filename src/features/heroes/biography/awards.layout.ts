import { AttrUI } from '#cells/hero-stage.layout'
import { rewards } from '#cells/item-cell'
import { AttrRow } from '#cells/raise.layout'
import { blankHint, dusk, sheet } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, row, series, text, use, whole } from '#layout'
import { type Row, setButton } from '#play'

/** What a chapter or a level gives. */
export interface Award extends Row {
  title: string
  note?: string
}
const AwardItem = cell(
  layout(
    611,
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 6 }, [
        row({ w: 420 }, { titleLab: name('', { w: 176 }), noteLb: hint('', { w: 234, align: 'right', size: 21 }) }),
        { rewardBox: rewards(420) },
      ]),
      { opBtn: button('领 取', 'common_json.btn_Small4') },
    ]),
  ),
  (ui, award: Award) => {
    ui.titleLab.text = award.title
    ui.noteLb.text = award.note ?? ''
    ui.rewardBox.dataSource = award.items
    setButton(ui.opBtn, award)
  },
)
const awards = (title: string) => layout(sheet({ title }, [{ awardList: list(AwardItem, { w: 620, h: 780, gap: 10 }) }]))
export const FighterBiogChapterAwardViewUI = awards('奖励预览')
export const FighterBiogLevelAwardViewUI = awards('等级奖励')

export interface AttrCell {
  name: string
  value: string
  /** Still to be won. */
  isMissing?: boolean
}
/** The head of a part, or up to three of its attributes. */
export interface AttrLine {
  title?: string
  link?: string
  tap?: () => void
  attrs?: AttrCell[]
  height: number
}
export const HEAD = 52
export const ATTRS = 70
export const FighterBiogTotalAttrItemUI = layout(611, ATTRS, [
  {
    headBox: box({ x: 0, y: 0, w: 611, h: HEAD }, [
      image('common_json.line', { y: 0, w: 600 }),
      { titleLab: name('', { x: 6, y: 12, w: 440, align: 'left' }) },
      { infoLab: hint('', { y: 6, h: 46, right: 6, w: 130, align: 'right', isHtml: true, touch: 'self' }) },
    ]),
  },
  row(
    { w: 600, gap: 30 },
    series('attr', [1, 2, 3], () => use(AttrUI)),
  ),
])
const FighterBiogTotalAttrItem = cell(FighterBiogTotalAttrItemUI, (ui, { title, link = '', tap, attrs = [], height }: AttrLine) => {
  ui.headBox.visible = !!title
  ui.titleLab.text = title ?? ''
  ui.infoLab.visible = !!link
  ui.infoLab.text = `<u>${link}</u>`
  ui.infoLab.setClickHandler(() => tap?.())
  for (const n of [1, 2, 3] as const) {
    const part = ui[`attr${n}`]
    const one = attrs[n - 1]
    part.visible = !!one
    part.nameLb.text = one?.name ?? ''
    part.valueLb.text = one?.value ?? ''
    part.alpha = one?.isMissing ? 0.45 : 1
  }
  ui.height = height
})
export const FighterBiogTotalAttrUI = layout(
  sheet({ title: '属性详情' }, [{ attrList: list(FighterBiogTotalAttrItem, { w: 620, h: 780, gap: 0, type: 2 }) }]),
)

/** A new level, and what it gives to all heroes. */
export const FighterBiogLevelViewUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 560, w: 640, gap: 14, skin: 'common/bg/itembg.png' }, [
        line({ h: 50, gap: 20 }, [
          name('列传等级', { size: 30 }),
          { curLab: name('', { size: 30 }) },
          image('common_json.btn_common_arrow2', { scale: 0.7 }),
          { nextLab: name('', { size: 36, color: '#9be08a' }) },
        ]),
        { descList: list(AttrRow, { w: 560, h: 130, gap: 8 }) },
      ]),
      {
        descBox: column({ y: 830, gap: 4 }, [
          text('武将列传中有可领取的等级奖励'),
          { gotoLab: name('<u>点击前往</u>', { isHtml: true, touch: 'self', w: 200, align: 'center' }) },
        ]),
      },
      { bottomBox: blankHint(960) },
    ]),
  ]),
)
