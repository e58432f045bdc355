import './artifacts.pictures'
import { CostItem2UI } from '#cells/costs.layout'
import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { amountLine } from '#cells/number-step.layout'
import { topTabs } from '#cells/page-tabs'
import { RaiseUI } from '#cells/raise.layout'
import { drawPlace, PlaceUI } from '#features/heroes/hero/hero.layout'
import { popup, screen, sheet, tip } from '#framework/layout/frames'
import { box, button, cell, checkBox, column, hint, icon, image, layout, line, list, name, passage, row, series, text, use } from '#layout'
import type { Item } from '#state'
import type { ArtifactInfo } from './artifacts.store'

interface Look {
  tap?: () => void
  red?: boolean
}
/** An artifact in its frame, with stars and level; without one an empty place. */
export const drawArtifact = (ui: InstanceType<typeof PlaceUI>, info?: ArtifactInfo, { tap, red }: Look = {}) => {
  const { starLevel = 0, strengthenLevel = 0 } = info?.levels ?? {}
  drawPlace(ui, {
    ...{ id: 'artifact', icon: info ? `item/big/${info.look.showIcon}.png` : '', q: (info?.quality ?? 10) / 10 },
    ...{ stars: starLevel, mark: strengthenLevel ? String(strengthenLevel) : '', red, tap },
  })
}

const HallCell = cell(
  layout(116, 120, {
    place: use(PlaceUI, { y: 10 }),
    chosen: image('common_json.chosen', { y: 4, w: 112, h: 112 }),
    lock: image('common_json.lock', { y: 38, w: 44, h: 44 }),
  }),
  (ui, { info, isChosen, tap }: { info: ArtifactInfo; isChosen: boolean; tap: () => void }) => {
    drawArtifact(ui.place, info, { tap, red: info.red })
    ui.place.quaImg.gray = ui.place.equipIcon.gray = ui.lock.visible = !info.vo
    ui.chosen.visible = isChosen
  },
)
export const ArtifactForgeMainViewUI = layout(
  screen({ title: '神器', gap: 8 }, [
    { list: list(HallCell, { w: 640, h: 120, across: true, gap: 14 }) },
    box({ w: 648, h: 280, rim: 0 }, [
      { ground: image('artifact_json.ground_1', { touch: 'none' }) },
      {
        effBox: box({ x: 18, y: 8, w: 260, h: 200 }, { imgShow: image('artifact/sword.png', { w: 200, h: 200 }) }),
        imgLock: image('common_json.lock', { x: 110, y: 70 }),
        btnSkin: button('皮 肤', 'common_json.btn_Small4', { x: 84, y: 214 }),
      },
      box({ x: 296, w: 340, h: 260, skin: 'common_json.common_bottom' }, [
        column({ gap: 4 }, [
          { nameLb: name('', { w: 300, align: 'center' }), powerLb: hint('', { w: 300, align: 'center' }) },
          row({ w: 308, gap: 8 }, [{ skillIcon: icon(76) }, { skillLb: hint('', { w: 220, lines: 3 }) }]),
          rate(300),
        ]),
      ]),
    ]),
    line(
      { w: 640, h: 64, gap: 12 },
      {
        btnStarUp: button('升 星', 'common_json.btn_17'),
        btnSet: button('上 阵', 'common_json.btn_16', { guide: '穿戴神器' }),
        btnBack: button('回 退', 'common_json.btn_16'),
        btnSplit: button('分 解', 'common_json.btn_16'),
      },
    ),
    row({ w: 640, gap: 10 }, [
      { tabs: topTabs('artifact', ['强化', '神锻'], { w: 310 }) },
      { stateLb: hint('', { w: 190, align: 'center' }) },
      { btnSel: checkBox('批量') },
    ]),
    { raise: use(RaiseUI) },
  ]),
)

export const ArtifactInfoViewUI = layout(
  tip({ w: 640 }, [
    row({ w: 560, gap: 18, align: 'left' }, [
      { item: use(PlaceUI) },
      column(
        { gap: 2, align: 'left' },
        { nameLb: name('', { w: 420 }), typelb: hint('类型:神器', { w: 420 }), pointlb: hint('', { w: 420 }) },
      ),
    ]),
    { descLb: passage(9) },
  ]),
)
export const ArtifactSkillDetailViewUI = layout(
  tip({ w: 640 }, [
    row({ w: 560, gap: 18, align: 'left' }, [
      { skillIcon: icon(82) },
      column({ gap: 4, align: 'left' }, { nameLb: name('', { w: 420 }), tips: hint('', { w: 420 }) }),
    ]),
    { descLb: passage(7) },
  ]),
)

export const ArtifactStarUpViewUI = layout(
  sheet({ title: '升星' }, [
    line({ w: 600, h: 130, gap: 30 }, [
      { item1: use(PlaceUI) },
      { arrow: image('common_json.btn_common_arrow2') },
      { item2: use(PlaceUI) },
    ]),
    { skillLb: text('', { w: 580, lines: 2, align: 'center' }) },
    { raise: use(RaiseUI) },
  ]),
)
const Stuff = cell(ItemCellUI, (ui, one: Item) => drawItem(ui, one))
export const ArtifactReturnCheckViewUI = layout(
  sheet({ title: '神器回退' }, [
    { descLb: text('', { w: 600, lines: 2, isHtml: true, align: 'center' }) },
    { list: list(Stuff, { w: 604, h: 114, gap: 22, across: true }) },
    line({ w: 600, h: 80, gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnGo: button('确 定') }),
  ]),
)
export const ArtifactMulTimesViewUI = layout(
  popup({ title: '批量培养' }, [
    { autoLb: hint('请选择数量', { w: 400, align: 'center' }) },
    amountLine('btnSubTen', 'btnMinus', 'txtNum', 'btnAdd', 'btnAddTen'),
    { cost: use(CostItem2UI) },
    { btnGo: button('确 定') },
  ]),
)

const ArrangeCell = cell(
  layout(145, 212, {
    item: use(PlaceUI, { y: 8 }),
    imgLock: image('common_json.lock', { y: 36, w: 44, h: 44 }),
    nameLb: hint('', { y: 112, w: 143, align: 'center' }),
    btnUp: button('上 阵', 'common_json.btn_Small4', { y: 146 }),
    txtLock: hint('未解锁', { y: 158, w: 120, align: 'center' }),
  }),
  (ui, { info, isPlaced, tap, look }: { info: ArtifactInfo; isPlaced: boolean; tap: () => void; look: () => void }) => {
    drawArtifact(ui.item, info, { tap: look })
    ui.item.quaImg.gray = ui.item.equipIcon.gray = ui.imgLock.visible = ui.txtLock.visible = !info.vo
    ui.nameLb.text = info.look.name
    ui.btnUp.visible = !!info.vo
    ui.btnUp.label = isPlaced ? '卸 下' : '上 阵'
    ui.btnUp.setClickHandler(tap)
  },
)
const SlotUI = layout(174, 180, {
  cdTime: hint('', { y: 0, w: 170, align: 'center' }),
  item: use(PlaceUI, { y: 38 }),
  txtName: hint('', { y: 144, w: 172, align: 'center' }),
})
export const ArtifactArrangeViewUI = layout(
  sheet({ title: '神器上阵' }, [
    name('拥有神器', { w: 600, align: 'center' }),
    { list: list(ArrangeCell, { w: 620, h: 430, gap: 6 }) },
    name('上阵神器', { w: 600, align: 'center' }),
    line(
      { w: 600, h: 180, gap: 20 },
      series('item', [1, 2, 3], () => use(SlotUI)),
    ),
    { tips: hint('战斗中根据装备顺序在指定回合开始时释放', { w: 600, align: 'center' }) },
  ]),
)
