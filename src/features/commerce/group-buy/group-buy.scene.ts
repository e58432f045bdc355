import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import { TeamShopMainViewUI as Shop } from './group-buy.layout'

const JADE = 2
const TIERS = [
  { times: 100, tenths: 9 },
  { times: 300, tenths: 8 },
  { times: 600, tenths: 7 },
  { times: 999, tenths: 5 },
]
export const TeamShopMainView = () => {
  const ui = new Shop()
  ui.timeLb.text = '活动时间：2026-12-25--2026-12-30'
  ui.buyNumLb.text = '128650'
  ui.backNumLb.text = '3280'
  ui.backNumImg.skin = ImgUrlUtil.getMiddleItemById(JADE)
  ui.paoBarImg.width = 300
  for (const [i, one] of [ui.item1, ui.item2, ui.item3, ui.item4].entries()) {
    one.img.skin = ImgUrlUtil.getMiddleItemById(JADE)
    one.lb1.text = String(500 * (i + 1))
    one.lb2.text = `${(i + 1) * 5}万次`
  }
  ui.list.dataSource = items.slice(0, 8).map((item, i) => {
    const bought = [420, 60, 1200, 640][i % 4]!
    const need = bought > 999 ? '当前商品已达最大折扣' : `还差${TIERS.find(({ times }) => times > bought)!.times - bought}人激活下一档折扣`
    return {
      item,
      bought,
      tiers: TIERS,
      left: i === 3 ? 0 : 9,
      coin: JADE,
      full: 12_880,
      now: [10_304, 12_880, 6440, 9016][i % 4]!,
      need,
      tap: () => {},
    }
  })
  return ui
}
