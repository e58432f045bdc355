import { air } from '#cells/air.layout'
import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { FOOT, foot, standing, strip } from '#framework/layout/frames'
import { box, button, checkBox, count, icon, image, layout, line, series, use, whole } from '#layout'
import type { Item } from '#state'
import { CELLS, placeOf } from './dragon'
import './recharge-raffle.pictures'

const SEAT = 146
export const rechargeRaffleItemBUI = layout(SEAT, SEAT, [
  image('rechargeRaffle_json.seat'),
  { imgSel: image('rechargeRaffle_json.light', { x: -25, y: -25, visible: false }) },
  { item: use(ItemCellUI, { scale: 0.74 }) },
  { imgSign: image('rechargeRaffle_json.great', { y: -8, visible: false }), imgGet: image('common_json.gou', { visible: false }) },
])
export const drawPrize = (
  ui: InstanceType<typeof rechargeRaffleItemBUI>,
  { item, isGreat, isTaken }: { item: Item; isGreat: boolean; isTaken: boolean },
) => {
  drawItem(ui.item, item)
  ui.imgSign.visible = isGreat
  ui.imgGet.visible = ui.item.gray = isTaken
}

const place = (n: number) => {
  const { x, y } = placeOf(n)
  return { x: x - SEAT / 2, y: y - SEAT / 2 }
}
const board = (kind: 'A' | 'B') =>
  layout(
    whole([
      standing(`rechargeRaffle/bg/bg${kind}.jpg`),
      air('spark', { bottom: FOOT + 116 }),
      image(`rechargeRaffle_json.title${kind}`, { x: 10, y: 4 }),
      { imgHelp: image('share_json.share_help', { right: 18, y: 24, touch: 'self' }) },
      strip({ right: 70, y: 24, w: 300, h: 46, touch: 'none' }, [{ timeLb: count('剩余时间：29天23时59分', { w: 290, align: 'center' }) }]),
      box({ bottom: FOOT + 170, w: 700, h: 690, touch: 'through' }, [
        { stage: box({ x: 350, y: 350, w: 0, h: 0, touch: 'none' }, []) },
        series('item', CELLS, (n) => use(rechargeRaffleItemBUI, place(n))),
        { pearls: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
      ]),
      {
        tipsBox: strip({ bottom: FOOT + 118, w: 440, h: 50, touch: 'none' }, [count('抽满九次，大奖必得', { size: 26 })]),
      },
      box({ bottom: FOOT + 8, w: 700, h: 104, skin: 'common/bg/itembg.png', rim: 0 }, [
        { tips2: count('再累计充值99999/99999元可获得1次抽奖次数', { y: 14, w: 660, align: 'center', isHtml: true }) },
        { limitTips: count('免费次数：99', { x: 40, bottom: 16, w: 200, isHtml: true }) },
        { tips3: count('首次抽奖需消耗', { bottom: 16, w: 200, align: 'center' }) },
        { btnSkip: checkBox('跳过动画', { right: 30, bottom: 12 }) },
      ]),
      foot([]),
      { btnGet: button('抽奖一次', 'common_json.btn_9', { bottom: 24, w: 380, h: 88 }) },
      { costBox: line({ bottom: 47, w: 270, h: 44, gap: 8, touch: 'none' }, { imgIcon: icon(42), costLb: count('99', { size: 28 }) }) },
    ]),
  )
export const rechargeRaffleViewAUI = board('A')
/** Its last prize is sure. */
export const rechargeRaffleViewBUI = board('B')
