import { headOf } from '#cells/head-cell'
import { commonTitleItemUI, HeadItemCell2UI } from '#cells/head-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { folding, foot, heading, ledge, strip } from '#framework/layout/frames'
import type { Cell } from '#kit'
import {
  box,
  button,
  cell,
  column,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  price,
  type Renderer,
  redDot,
  text,
  use,
  whole,
} from '#layout'
import type { Item } from '#state'
import './settings.pictures'

/** Something to be seen with. */
export interface Look {
  id: number
  name: string
  /** How it is won. */
  way: string
  isOwned: boolean
  /** In full colour before it is the player's: he can pay for it. */
  isNear?: boolean
  isWorn: boolean
  red: boolean
  /** What its cell shows: a head, which may have a frame around it, or a picture. */
  head?: string
  frame?: number
  picture?: string
  /** Only for a time, and when that ends. */
  isShort?: boolean
  end?: number
  gains?: Item[]
  cost?: Item[]
  /** On the stage, in place of the face in the mirror: who stands there, and what he wears or stands before. */
  figure?: string
  title?: number
  card?: boolean
  wear: () => void
  /** Pays for it. */
  unlock?: () => void
  /** The player looks at it. */
  seen?: () => void
}
const marks = (y: number, w: number) =>
  ({
    boxMask: image('common_json.lock', { right: 4, y: y - 48, w: 46, h: 46, visible: false }),
    imgUseing: strip({ y: y - 34, w, h: 32, visible: false, touch: 'none' }, hint('使用中', { w: w - 8, align: 'center' })),
  }) as const
export const SettingHeadCellUI = layout(128, 132, [
  image('setting_json.setting_headBg', { y: 4 }),
  { headBox: use(HeadItemCell2UI, { y: 11, touch: 'none' }) },
  marks(124, 104),
  {
    imgLimitTime: image('settingMain_json.settingMain_img11', { x: 6, y: 8, visible: false }),
    imgSelected: image('settingMain_json.settingMain_imgSelected', { x: -4, y: -3, w: 136, h: 138, visible: false }),
    imgRed: redDot({ x: 100, y: 2 }),
  },
])
const SettingHeadCell = cell(SettingHeadCellUI, (ui, { head = '', frame = 0, isOwned, isNear, isWorn, isShort, red }: Look) => {
  const face = headOf(ui.headBox)
  face.setDateByHead(head, 0, 0, 0, 0, false, false)
  face.showFrame(frame)
  ui.headBox.gray = !isOwned && !isNear
  ui.boxMask.visible = !isOwned && !isNear
  ui.imgUseing.visible = isWorn
  ui.imgLimitTime.visible = !!isShort
  ui.imgSelected.visible = ui.selected
  ui.imgRed.visible = red
})
export const SettingTitleCellUI = layout(216, 128, [
  image('settingMain_json.titleBg', { y: 6 }),
  { titleItem: image('', { y: 13, w: 196, h: 90, touch: 'none' }) },
  marks(118, 120),
  { imgSel: image('common_json.chosen', { x: -2, y: 0, w: 220, h: 128, visible: false }), redDot: redDot({ x: 190, y: 2 }) },
])
const SettingTitleCell = cell(SettingTitleCellUI, (ui, { picture, isOwned, isWorn, red }: Look) => {
  ui.titleItem.skin = picture ?? ''
  ui.titleItem.gray = !isOwned
  ui.boxMask.visible = !isOwned
  ui.imgUseing.visible = isWorn
  ui.imgSel.visible = ui.selected
  ui.redDot.visible = red
})

export const PAPER = 518
const WIDE = 672
/** At this size the card behind somebody is nearly as wide as the screen. */
export const WIDEST = 1.2
/** What is tried on, before the mirror or on the stage; what there is; and what it takes. */
const page = <C extends Cell>(Piece: Renderer<C>) =>
  layout(
    whole(
      folding(
        'paper',
        ledge(
          PAPER,
          [
            {
              podium: box({ bottom: 0, w: 0, h: 0, touch: 'none' }, [
                { cardImg: image('card/slips.png', { x: -275, y: -472, w: 550, h: 482, visible: false }) },
                {
                  mirrorBox: box({ x: -165, y: -400, w: 330, h: 400 }, [
                    image('settingMain/bg/mirror.png', { x: 0, y: 0 }),
                    { headItem: use(HeadItemCell2UI, { y: 68, scale: 1.62 }) },
                  ]),
                  boxEntity: box({ x: 0, y: -26, w: 0, h: 0 }, []),
                  titleItem: use(commonTitleItemUI, { x: -109, y: -518, visible: false }),
                },
              ]),
            },
          ],
          [
            {
              txtName: name('', { x: 30, y: 22, w: 330, h: 44, size: 32, align: 'left' }),
              timeLb: hint('', { right: 30, y: 28, w: 310, h: 34, align: 'right' }),
            },
            {
              txtDesc: hint('', { x: 30, y: 66, w: 330, h: 32, align: 'left' }),
              txtAttr: text('', { right: 30, y: 64, w: 330, h: 34, size: 23, isHtml: true, align: 'right' }),
            },
            image('common_json.line', { y: 102, w: 560 }),
            column({ y: 126, gap: 14 }, [
              { list: list(Piece, { w: WIDE, h: 274, gap: 8 }) },
              line({ w: 640, h: 84, gap: 30 }, [
                { spendmc: line({ w: 220, h: 48, gap: 6 }, { icon1: icon(42), onePrize: price('') }) },
                { btnChange: button('更 换', 'common_json.btn_9', { w: 260 }) },
                {
                  boxUsed: box(
                    { w: 260, h: 60, skin: 'common_json.common_bottom', visible: false },
                    text('已使用', { w: 200, align: 'center' }),
                  ),
                },
              ]),
            ]),
          ],
        ),
      ),
    ),
  )
export const ChangeHeadViewUI = page<Cell<Look>>(SettingHeadCell)
export const ChangeTitleViewUI = page<Cell<Look>>(SettingTitleCell)

const TABS = ['头像', '主角皮肤', '武将形象', '活动头像', '称号', '头像框', '个人信息']
/** Where players dress to be seen. */
export const SettingDressViewUI = layout([
  whole([{ bgImg: image('settingMain/bg/wardrobe.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) }]),
  { mc: box([]) },
  whole([{ titleLabel: heading('装扮', { w: 116 }) }, foot([{ tabs: pageTabs('SettingDressView', TABS, {}, { wide: 142, right: 0 }) }])]),
])
