import { TimeUtils } from '#base'
import { foot, heading } from '#framework/layout/frames'
import { box, cell, hint, image, layout, line, list, redDot, text, whole } from '#layout'
import { countdown } from '#play/countdown'
import { Setup } from '#res'
import type { Bout, Entry } from './bouts'
import './hub.pictures'

export interface Contest extends Bout {
  entry: Entry
  isRed: boolean
  tap: () => void
}
const FIELD = { x: 18, y: 150, w: 404, h: 50, skin: 'common_json.common_bottom', rim: 0 } as const
const ROW = 206
/** Each beam hides the lower edge of the picture above it. */
export const PVPMergeItemUI = layout(720, ROW, [
  { itemIcon: image('pvpMerge/bg/bout1.png', { x: 0, y: 0 }) },
  { timeTxt: text('', { x: 24, y: 98, w: 360, size: 25, isHtml: true, align: 'left' }) },
  {
    infoBox: box({ ...FIELD, visible: false }, [
      { rankBox: line({ x: 4, w: 140, gap: 4 }, [image('pvpMerge_json.rank'), { rankTxt: text('', { size: 24 }) }]) },
      { danBox: line({ x: 150, w: 246, gap: 4 }, [image('pvpMerge_json.dan'), { danTxt: text('', { size: 24 }) }]) },
      {
        defBox: box({ x: 144, w: 256, h: 50 }, [
          { defTxt: hint('可布阵更强的防守阵容', { x: 0, w: 222, size: 21 }) },
          image('arena_json.up', { right: 2 }),
        ]),
      },
    ]),
  },
  { infoBox2: box(FIELD, { descLabel: text('介绍', { w: 350, size: 24, isHtml: true, align: 'center' }) }) },
  { flagImg: image('pvpMerge_json.flag', { x: 318, y: 30, visible: false }), redImg: redDot({ right: 8, y: 14 }) },
])
/** What the guide calls some of them. */
const GUIDES: Record<number, string> = { 1: '点击无双演武', 2: '点击巅峰争霸', 3: '点击巅峰夺魁' }
export const PVPMergeItem = cell(
  PVPMergeItemUI,
  (ui, { entry, time = '', end = 0, rank, dan, isWeak, desc, isOn, isRed, tap }: Contest) => {
    ui.itemIcon.skin = `pvpMerge/bg/bout${entry}.png`
    ui.guide = GUIDES[entry] ?? ''
    countdown(ui.timeTxt, end, (left) => `${time}<font color="#8df0b7">${TimeUtils.format4(left)}</font>`, time)
    ui.infoBox.visible = rank !== undefined
    ui.infoBox2.visible = rank === undefined
    ui.rankTxt.text = rank ?? ''
    ui.danBox.visible = dan !== undefined
    ui.danTxt.text = dan ?? ''
    ui.defBox.visible = !!isWeak
    ui.descLabel.text = desc ?? ''
    ui.flagImg.visible = !!isOn
    ui.redImg.visible = isRed
    ui.setClickHandler(tap)
  },
)
const MOST = 5
const HIGH = 250
/** Two fight in the ring if there is room below the list: fewer contests leave more, and so do tall phones. */
export const hasRing = (contests: number) => 2 * Setup.hpx + ROW * (MOST - contests) > HIGH
export const PVPMergeViewUI = layout([
  { bgImg: image('arena/bg/ring.jpg', { x: -120, y: -160, touch: 'self' }) },
  whole([
    image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.35 }),
    {
      ringBox: box({ bottom: 156, w: 200, h: 0, touch: 'none' }, [
        { leftBox: box({ x: 0, w: 0, h: 0 }, []), rightBox: box({ x: 200, w: 0, h: 0 }, []) },
      ]),
    },
    heading('竞技场'),
    { list: list(PVPMergeItem, { x: 0, right: 0, y: 92, bottom: 132, gap: 0 }) },
    { lifeBox: box({ x: 0, right: 0, y: 0, bottom: 132, touch: 'none' }, []) },
    foot([]),
  ]),
])
