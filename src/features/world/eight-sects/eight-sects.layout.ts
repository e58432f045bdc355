import { StringUtils } from '#base'
import { disc } from '#cells/disc.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawStars } from '#cells/stars'
import '#cells/cells.pictures'
import { dark, FOOT, foot, heading, paper, tools } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, list, name, price, row, whole } from '#layout'
import { tellItem } from '#play'
import type { Item } from '#state'
import './eight-sects.pictures'

/** One who stands on the way to the sect's hall. */
export interface Stage {
  sid: number
  /** His picture, and the grade of its frame. */
  head: string
  grade: number
  stars: number
  isBeaten: boolean
}
export const FactionChallengeMainItemUI = layout(112, 146, [
  { imgSel: image('common_json.chosen', { x: 0, y: 0, w: 112, h: 112, visible: false }) },
  { qualityImg: image('common_json.quality0', { x: 4, y: 4, w: 104, h: 104 }), headImage: image('', { x: 12, y: 12, w: 88, h: 88 }) },
  { starBox: box({ x: 6, y: 82, w: 100, h: 20, touch: 'none' }, []), doneImg: image('common_json.gou', { x: 34, y: 34 }) },
  { stageLb: hint('', { x: 0, y: 112, w: 112, h: 32, align: 'center' }) },
])
export const FactionChallengeMainItem = cell(FactionChallengeMainItemUI, (ui, { sid, head, grade, stars, isBeaten }: Stage) => {
  ui.headImage.skin = ImgUrlUtil.getItemIcon(head)
  ui.qualityImg.skin = `common_json.quality${grade}`
  drawStars(ui.starBox, stars)
  ui.stageLb.text = `第${StringUtils.numToChn(sid)}关`
  ui.imgSel.visible = ui.selected
  ui.doneImg.visible = ui.headImage.gray = isBeaten
})
/** A reward, large. */
export const FactionChallengeItemUI = layout(143, 145, [
  {
    itemBg: image('common_json.slot', { x: 11, y: 0, w: 120, h: 120 }),
    itemIcon: image('', { x: 20, y: 8, w: 104, h: 104, touch: 'self' }),
  },
  { itemCount: price('', { x: 0, y: 114, w: 143, h: 30, align: 'center' }) },
])
export const FactionChallengeItem = cell(FactionChallengeItemUI, (ui, { id, num }: Item) => {
  ui.itemIcon.skin = ImgUrlUtil.getMiddleItemById(id)
  ui.itemCount.text = `×${num}`
  ui.setClickHandler(() => tellItem({ id, num }))
})

const SHEET = 400
export const FactionChallengeMainViewUI = layout([
  { bgImg: image('factionChallenge/bg/sect1.jpg', { x: 0, y: 0, touch: 'self' }) },
  whole([
    { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
    box({ x: 0, right: 0, y: 180, bottom: FOOT + SHEET - 2, touch: 'none' }, [
      image('factionChallenge_json.ring', { bottom: 6 }),
      { roleBox: box({ bottom: 50, w: 440, h: 418 }, []) },
      box({ bottom: 0, w: 300, h: 48, skin: 'common_json.common_bottom' }, { roleName: name('', { w: 270, align: 'center' }) }),
    ]),
    heading('八派论武'),
    box(
      { x: 0, y: 88, w: 340, h: 44, skin: 'common_json.common_bottom' },
      { txtTime: hint('剩余时间：6天23:59:59', { w: 310, align: 'center' }) },
    ),
    { imgName: image('factionChallenge_json.fc_imgTitle_1', { x: 30, y: 146 }) },
    paper({ h: SHEET, touch: 'self', rim: 0 }, [
      column({ y: 18, bottom: 24, w: 680, gap: 12 }, [
        { list: list(FactionChallengeMainItem, { w: 660, across: true, gap: 20 }) },
        row({ gap: 16 }, [
          { rewardList: list(FactionChallengeItem, { w: 430, across: true, gap: 0 }) },
          column({ w: 232, gap: 6 }, [{ txtTips: price('首胜可得', { w: 220, align: 'center' }) }, { btnGo: button('挑 战') }]),
        ]),
      ]),
    ]),
    foot([
      tools([disc('btnDetail', 'factionChallenge_json.btnDetail', '阵容'), disc('btnVideo', 'factionChallenge_json.btnVideo', '录像')]),
    ]),
  ]),
])

/** A new sect calls: its gate opens. */
export const FactionChallengeOpenViewUI = layout([
  { blank_bg2: dark(0.5) },
  {
    showBox: box({ y: 110, w: 680, h: 980 }, [
      { gateImg: image('factionChallenge/bg/gate.png', { y: 0 }) },
      { imgName: image('factionChallenge_json.fc_imgTitle_1', { y: 240 }) },
      { leaf1: image('factionChallenge_json.leaf', { x: 112, y: 173 }), leaf2: image('factionChallenge_json.leaf', { x: 340, y: 173 }) },
      box({ y: 650, w: 640, h: 310, skin: 'common/bg/itembg.png' }, [
        column({ gap: 8 }, [
          hint('新的门派开启论武，胜者可得'),
          { list: list(FactionChallengeItem, { w: 476, across: true, gap: 12 }) },
          { btnGo: button('前往挑战') },
        ]),
      ]),
      { closeBtn: button('', 'common_json.btn_close', { right: 4, y: 0 }) },
    ]),
  },
])
