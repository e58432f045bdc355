import { feast } from '#cells/feast.layout'
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ItemJBN2, rewards } from '#cells/item-cell'
import { FOOT, foot, rule, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, list, name, panel, price, redDot, row, whole } from '#layout'
import { type Row, setButton } from '#play'
import { head } from './themed-activity.layout'

/** One fight of a chapter. */
export interface Stage {
  tier: number
  state: 'done' | 'now' | 'later'
  /** Its picture. */
  skin: string
  tap: () => void
}
export const SubjectActAssistCellUI = layout(84, 104, [
  { imgBg: image('subjectAct_json.subjectAct_img18', { bottom: 0, w: 84, h: 84 }) },
  { txtNum: name('', { bottom: 24, w: 60, align: 'center', size: 30 }) },
  { imgGeted: image('common_json.gou', { bottom: 20 }), imgSel: image('common_json.hintArrow', { y: -6 }) },
])
export const SubjectActAssistCell = cell(SubjectActAssistCellUI, (ui, { tier, state, skin, tap }: Stage) => {
  ui.imgBg.skin = skin
  ui.txtNum.text = String(tier)
  ui.imgGeted.visible = state === 'done'
  ui.imgSel.visible = state === 'now'
  ui.setClickHandler(tap)
})

const BANNER = 156
/** A chapter of the road; every second one is turned round. */
const chapter = (side: 'x' | 'right', far: 'x' | 'right') =>
  layout(720, BANNER, [
    { imgBgBottom: image('subjectAct/bg/sujectAct_zzSelDi1.png', { x: 4, w: 712, h: 156 }) },
    { imgBg: image('subjectAct_json.subjectAct_zzIcon1_1', { [side]: 66, y: 0 }) },
    { imgBg2: image('subjectAct_json.subjectAct_zzTitle1_1', { [side]: 4, y: 0 }) },
    { imgNameBg: image('subjectAct_json.subjectAct_zzPage1_1', { [side]: 14, y: 8 }) },
    { txtName: count('', { [side]: 23, y: 14, w: 30, h: 128, lines: 4, size: 27 }) },
    { imgYTG: image('subjectAct_json.won', { [side]: 136, y: 40, visible: false }) },
    { list: list(SubjectActAssistCell, { [side]: 314, y: 26, w: 276, h: 104, across: true, gap: 10 }) },
    {
      iconBox: box({ [far]: 16, y: 32, w: 92, h: 92, touch: 'self' }, [image('item/big/chest.png', { w: 86, h: 86 })]),
      imgRed: redDot({ [far]: 14, y: 42 }),
    },
  ])
export const SubjectActAssistItemUI = chapter('x', 'right')
export const SubjectActAssistItem2UI = chapter('right', 'x')
export const ROAD = 997
/** The s-th chapter from the bottom. */
export const chapterAt = (s: number) => ROAD - (s + 1) * (BANNER + 30) - 60

export const SubjectActAssistViewUI = layout([
  ...feast('subjectAct/bg/zz01.jpg'),
  whole([...head(), box({ x: 0, right: 0, y: 176, bottom: FOOT, touch: 'through' }, [{ itemPanel: panel({ w: 720, h: 950 }) }]), foot([])]),
])

export const SubjectActAssistFightViewUI = layout(
  sheet({ title: '挑战', gap: 14 }, [
    name('敌方阵容'),
    { list: list(legionBattleRoleHead, { w: 628, h: 118, across: true, gap: 2 }) },
    { powerBox: strip({ w: 320, h: 46 }, [{ txtPower: price('战力：12.34亿') }]) },
    rule(),
    name('挑战奖励'),
    { listReward: list(ItemJBN2, { w: 560, across: true, gap: 10, showHint: true }) },
    { btnOK: button('挑 战') },
  ]),
)
export const SubjectActAssistRewardItemUI = layout(
  628,
  row({ skin: 'common_json.row', gap: 12 }, [
    column({ align: 'left', gap: 6 }, [{ txtName: hint('通关桃园结义获得奖励', { w: 410, align: 'left' }) }, { list: rewards(410) }]),
    { btnOK: button('领 取', 'common_json.btn_Small4', { w: 150 }) },
  ]),
)
export const SubjectActAssistRewardItem = cell(SubjectActAssistRewardItemUI, (ui, chapter: Row & { name: string }) => {
  ui.txtName.text = `通关${chapter.name}获得奖励`
  ui.list.dataSource = chapter.items
  setButton(ui.btnOK, chapter)
})
export const SubjectActAssistRewardViewUI = layout(
  sheet({ title: '通关奖励' }, [{ list: list(SubjectActAssistRewardItem, { w: 628, h: 760, gap: 8 }) }]),
)
