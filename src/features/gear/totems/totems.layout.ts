import { air } from '#cells/air.layout'
import { rate } from '#cells/goals.layout'
import { GrownCell } from '#cells/hero-stage.layout'
import { NewRoleStarCostItem } from '#cells/material.layout'
import { RaiseUI } from '#cells/raise.layout'
import { backdrop, ink, ledge } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, button, cell, column, count, hint, image, layout, line, list, name, redDot, row, tabButton, text, use, whole } from '#layout'
import { DB, type Item } from '#state'
import { attrText, getAttrName } from '#state/texts'
import './totems.pictures'

const look = (camp: number) => (camp === 4 ? 5 : camp)
const totemPicture = (camp: number) => `totems_json.totem_icon${look(camp)}` as Skin
export const polePicture = (camp: number) => `totems/pole${look(camp)}.png` as Skin

interface Camp {
  camp: number
  isChosen: boolean
  red: boolean
  tap: () => void
}
const TotemBagItem = cell(
  layout(104, 132, [
    { selectImg: image('common_json.halo', { y: 0, w: 104, h: 104 }), campImg: image('totems_json.totem_icon1', { y: 8, w: 88, h: 88 }) },
    { nameLb: count('', { y: 98, w: 104, h: 34, align: 'center' }), redImg: redDot({ right: 4, y: 2 }) },
  ]),
  (ui, { camp, isChosen, red, tap }: Camp) => {
    ui.campImg.skin = totemPicture(camp)
    ui.selectImg.visible = isChosen
    ui.nameLb.text = DB.ins.newRoleDB.nameDic[camp] ?? ''
    ui.redImg.visible = red
    ui.setClickHandler(tap)
  },
)

/** What a stage gives, and what the next one will. */
export interface StageLine extends Item {
  next?: number
  /** More with every level of the totem. */
  isGrowth: boolean
}
const TotemsAttrItem = cell(
  layout(600, 36, [
    row({ w: 600, gap: 10 }, [
      { nameLb: text('', { w: 190, align: 'right' }), nowLb: text('', { w: 120 }) },
      box({ w: 40 }, { arrow: image('common_json.btn_common_arrow2', { w: 28, h: 28 }) }),
      { nextLb: text('', { w: 190, color: '#2c7a3f' }) },
    ]),
  ]),
  (ui, { id, num, next, isGrowth }: StageLine) => {
    ui.touchEnabled = false // a drag belongs to the list
    ui.nameLb.text = `${isGrowth ? '每级' : ''}${getAttrName(id)?.name ?? ''}：`
    ui.nowLb.text = `+${attrText(id, num)}`
    ui.arrow.visible = next !== undefined
    ui.nextLb.text = next === undefined ? '' : `+${attrText(id, next)}`
  },
)

/** The paper below the totem. */
const PAGE = 540
const page = { y: 82, w: 660, h: PAGE - 92 }
export const TotemViewUI = layout(
  whole([
    backdrop(),
    ledge(
      PAGE,
      [
        box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, { bgImg: image('newrolemain/bg/newrolemain_bg_camp1.jpg', { x: -120, y: 0 }) }),
        { fireBox: box({ x: 0, bottom: 140, w: 720, h: 0, touch: 'none' }, []) },
        { imgCamp: image('totems/pole1.png', { bottom: 118, w: 200, h: 314 }) },
        air('spark', { y: 160 }),
        { campList: list(TotemBagItem, { x: 20, y: 16, w: 580, h: 132, gap: 12, across: true, align: 'left' }) },
        { tips: button('', 'share_json.share_help', { right: 20, y: 28 }) },
        box({ bottom: 10, w: 700, h: 122, skin: 'common/bg/itembg.png', rim: 0 }, [
          { totalAttrLab: name('', { y: 10, w: 400, align: 'center' }) },
          {
            attrList: list(GrownCell, { y: 48, w: 660, h: 62, gap: 24, across: true }),
            noneLb: hint('图腾升级后，本阵营武将获得加成', { y: 62, w: 660, align: 'center' }),
          },
        ]),
      ],
      [
        {
          heirBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, [
            ink({ bottom: 12 }),
            { descLabel: text('', { y: 40, w: 600, align: 'center' }) },
          ]),
        },
        {
          opTab: line(
            { y: 16, w: 660, h: 56, gap: 8 },
            {
              upTab: tabButton('升 级', 'common_json.tab_12', { w: 200, h: 56 }),
              stepTab: tabButton('进 阶', 'common_json.tab_12', { w: 200, h: 56 }),
            },
          ),
        },
        {
          upBox: box(page, [
            column({ y: 0, w: 660, gap: 10 }, [{ lvLabel: name('', { w: 400, align: 'center' }) }, rate(560), { raise: use(RaiseUI) }]),
          ]),
        },
        {
          stepBox: box(page, [
            line({ y: 0, w: 660, h: 40, gap: 24 }, { curStepLabel: name(''), lvLimitLabel: hint('') }),
            { stageList: list(TotemsAttrItem, { y: 46, w: 620, h: 150, gap: 2 }) },
            { costListStep: list(NewRoleStarCostItem, { y: 204, w: 660, h: 150, gap: 14, across: true }) },
            { stepBtn: button('进 阶', 'common_json.btn_9', { y: 362, w: 280 }) },
          ]),
        },
      ],
    ),
  ]),
)
