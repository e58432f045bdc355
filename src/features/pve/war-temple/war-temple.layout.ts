import { legionBattleRoleHead } from '#cells/hero-cells'
import { ItemJBN2 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { air, land } from '#features/pve/land/land.layout'
import { FOOT, foot, nameplate, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, row, series, tab, text, use, whole } from '#layout'
import './war-temple.pictures'

/** A god of war stands on its foot. */
export const WarTempleRoleItemUI = layout(210, 290, [
  { boxTouch: box({ x: 20, y: 60, w: 170, h: 190, touch: 'self' }, []) },
  { roleBox: box({ x: 105, y: 246, w: 0, h: 0, touch: 'none' }, []) },
  { imgTitle: image('title/frame1.png', { y: 0, w: 174, h: 80 }) },
  { nameBox: strip({ bottom: 0, w: 200, h: 42 }, { txtName: count('', { w: 190, align: 'center', size: 22 }) }) },
])
/** Where their feet are. */
const FEET = { 6: [360, 350], 4: [176, 590], 5: [544, 590], 1: [118, 860], 2: [360, 860], 3: [602, 860] } as const
const seat = (n: keyof typeof FEET) => use(WarTempleRoleItemUI, { x: FEET[n][0] - 105, y: FEET[n][1] - 246 })

const WarTempleConditionItem = cell(
  layout(
    640,
    40,
    row({ gap: 10 }, [{ markImg: image('common_json.gou', { w: 30, h: 30 }) }, { txt: text('', { w: 570, align: 'left' }) }]),
  ),
  (ui, { text: words, isMet }: { text: string; isMet: boolean }) => {
    ui.markImg.skin = isMet ? 'common_json.gou' : 'common_json.lock'
    ui.txt.text = words
    ui.touch = 'none'
  },
)
export const WarTempleMainViewUI = layout([
  { bgImg: land('warTemple/bg/bg.jpg') },
  { airBox: air() },
  series('roleItem', [6, 4, 5, 1, 2, 3], seat),
  whole([
    nameplate('战神殿', 'btnHelp'),
    box({ bottom: FOOT + 6, w: 690, h: 206, skin: 'common/bg/itembg.png' }, [
      column({ gap: 6 }, [name('挑战条件', { size: 26 }), { list: list(WarTempleConditionItem, { w: 630, h: 126, gap: 2 }) }]),
    ]),
    foot([{ txtTimes: name('今日挑战次数：99', { x: 30, w: 400, align: 'left', size: 26 }) }]),
  ]),
])

export const WarTempleFightViewUI = layout(
  sheet({ title: '' }, [
    box({ w: 628, h: 260, rim: 0 }, [
      image('warTemple/bg/hall.png'),
      { roleBox: box({ x: 314, y: 236, w: 0, h: 0 }, []) },
      { imgTitle: image('title/frame1.png', { x: 10, y: 8, w: 174, h: 80 }) },
      strip({ right: 12, bottom: 12, w: 200, h: 40 }, { txtEvolved: count('已进化99次', { w: 190, align: 'center' }) }),
    ]),
    { txtHolder: text('', { w: 600, align: 'center' }) },
    line([name('每胜一场可得')]),
    { list: list(ItemJBN2, { w: 600, h: 92, across: true, gap: 8, showHint: true }) },
    { tabTimes: tab('1次,5次,10次', 'common_json.tab_12') },
    { txtTimes: hint('连续挑战，直至落败；今日剩余99次', { w: 600, align: 'center' }) },
    line({ gap: 40 }, { btnRecord: button('挑战记录', 'common_json.btn_15', { w: 210 }), btnFight: button('挑 战') }),
  ]),
)

export interface Challenge {
  name: string
  power: string
  date: string
  times: string
  heroes: readonly { lineupData: { key: number; value: number; valueStr: string } }[]
  play: () => void
}
export const WarTempleRecordItemUI = layout(
  628,
  column({ skin: 'common_json.row', gap: 6 }, [
    row({ w: 600 }, { txtName: name('', { w: 390, size: 24, align: 'left' }), txtDate: hint('2026-12-31', { w: 190, align: 'right' }) }),
    { list: list(legionBattleRoleHead, { w: 602, h: 118, across: true, gap: -5 }) },
    row({ w: 600, gap: 8 }, [
      { txtPower: text('战力：99999万', { w: 190, align: 'left', size: 22 }) },
      { txtTimes: text('', { w: 240, align: 'left', isHtml: true, size: 22 }) },
      { btnPlay: button('回 放', 'common_json.btn_15', { w: 150 }) },
    ]),
  ]),
)
const WarTempleRecordItem = cell(WarTempleRecordItemUI, (ui, one: Challenge) => {
  ui.txtName.text = one.name
  ui.txtPower.text = one.power
  ui.txtDate.text = one.date
  ui.txtTimes.text = one.times
  ui.list.dataSource = one.heroes
  ui.btnPlay.setClickHandler(one.play)
})
export const WarTempleRecordViewUI = layout(
  sheet({ title: '挑战记录' }, [
    box({ w: 628, h: 700 }, [{ list: list(WarTempleRecordItem, { w: 628, h: 700, gap: 10 }) }, { none: use(ShowNoneViewUI) }]),
  ]),
)
