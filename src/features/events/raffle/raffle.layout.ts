import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, cell, checkBox, count, icon, image, layout, line, list, number, price, series, text, use, whole } from '#layout'
import type { Item } from '#state'
import { SLOTS } from './drum'
import './raffle.pictures'

const GROUND = 'luckReward/bg/bg.jpg'
export const LuckRewardMainViewUI = layout([
  whole([
    image(GROUND, { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
  ]),
  { mc: box([]) },
  whole(foot([{ tabs: pageTabs('luckReward', ['夺宝', '登录礼', '每日礼', '周卡'], {}, { wide: 120 }) }])),
])

export const LuckRewardDrawItemUI = layout(130, 120, [
  { diImg: image('luckReward_json.luckReward_Img18') },
  { itemCell: use(ItemCellUI, { scale: 0.8, touch: 'none' }) },
  {
    bigBox: box({ w: 114, h: 114, touch: 'none' }, [
      image('common_json.quality5', { scale: 0.8 }),
      { img1: image('luckReward_json.raffle01', { scale: 0.8 }), img2: image('luckReward_json.luckReward_raffle02', { bottom: 8 }) },
    ]),
  },
  { superBigImg: image('luckReward_json.luckReward_Img13', { y: -12 }) },
])
const GRADES = ['luckReward_json.luckReward_Img6', 'luckReward_json.luckReward_Img13', 'luckReward_json.luckReward_Img5'] as const
/** A prize and its grade: 0 for the ordinary ones. `icon`: a picture in place of a thing. */
export const drawSlot = (
  ui: InstanceType<typeof LuckRewardDrawItemUI>,
  { item, grade, icon }: { item: Item; grade: number; icon?: string },
) => {
  ui.diImg.skin = grade ? 'luckReward_json.luckReward_Img19' : 'luckReward_json.luckReward_Img18'
  ui.superBigImg.visible = grade > 0
  if (grade) ui.superBigImg.skin = GRADES[grade - 1]!
  ui.bigBox.visible = !!icon
  ui.itemCell.visible = !icon
  if (icon) {
    ui.img1.skin = `luckReward_json.${icon}`
    ui.img2.skin = `luckReward_json.luckReward_${icon}`
  } else drawItem(ui.itemCell, item)
}

export const LuckRewardRecordItemUI = layout(620, 34, { lb: text('', { w: 615, size: 22, isHtml: true }) })
export const LuckRewardRecordItem1 = cell(LuckRewardRecordItemUI, (ui, words: string) => {
  ui.lb.text = words
  ui.touch = 'none'
})

/** The slots stand around the drum, clockwise from the top. */
const MID = { x: 350, y: 320 }
const WIDE = 268
const HIGH = 246
const around = (n: number, w: number, h: number) => {
  const turn = ((n - 1) / 8) * 2 * Math.PI
  return { x: Math.round(MID.x + WIDE * Math.sin(turn) - w / 2), y: Math.round(MID.y - HIGH * Math.cos(turn) - h / 2) }
}
export const LuckRewardTab1UI = layout(
  whole([
    image('luckReward_json.title', { x: 8, y: 6 }),
    { tipsBtn: button('', 'share_json.share_help', { right: 18, y: 16 }) },
    strip({ right: 70, y: 18, w: 306, h: 46, touch: 'none' }, [
      { timeLb: count('活动剩余时间：29天23时59分', { w: 296, align: 'center', isHtml: true, size: 21 }) },
    ]),
    box({ y: 106, w: 400, h: 78, skin: 'common/bg/itembg.png', rim: 0, touch: 'none' }, [
      line({ w: 360, h: 60, gap: 16 }, [
        count('奖池', { size: 30 }),
        { numLb: number('common_json.numberline_power', 99_999_999, { w: 212 }) },
      ]),
    ]),
    box({ x: 0, right: 0, y: 200, bottom: FOOT + 280, touch: 'through' }, [
      box({ w: 700, h: 640, touch: 'through' }, [
        { zhuanPanImg: box({ ...MID, w: 0, h: 0, touch: 'none' }, [image('luckReward_json.drum', { x: -158, y: -158 })]) },
        series('item', SLOTS, (n) => use(LuckRewardDrawItemUI, around(n, 130, 120))),
        series('light', SLOTS, (n) => image('luckReward_json.light', { ...around(n, 166, 156), visible: false })),
        { joy: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
      ]),
    ]),
    { recordBtn: image('luckReward_json.record', { right: 14, bottom: FOOT + 300, touch: 'self' }) },
    { checkBox: checkBox('跳过动画', { x: 14, bottom: FOOT + 300 }) },
    strip({ bottom: FOOT + 172, w: 690, h: 116 }, [{ recordList: list(LuckRewardRecordItem1, { w: 632, h: 104, gap: 1 }) }]),
    { drawNumLb: count('今日玉币夺宝剩余次数：99', { bottom: FOOT + 134, w: 500, align: 'center', isHtml: true }) },
    line({ x: 50, bottom: FOOT + 92, w: 280, h: 38, gap: 6 }, { itemImg1: icon(36), itemLb1: price('1') }),
    line({ right: 50, bottom: FOOT + 92, w: 280, h: 38, gap: 6 }, { itemImg2: icon(36), itemLb2: price('2880') }),
    { oneBtn: button('夺宝一次', 'common_json.btn_Normal4', { x: 50, bottom: FOOT + 6, w: 280, h: 84 }) },
    { tenBtn: button('夺宝十次', 'common_json.btn_9', { right: 50, bottom: FOOT + 6, w: 280, h: 84 }) },
  ]),
)
