import { ItemJBN2 } from '#cells/item-cell'
import { poster, timeLeft } from '#cells/sale.layout'
import { sheet } from '#framework/layout/frames'
import { button, layout, list } from '#layout'

/** A great hero, for a time. */
export const GoldFighterViewUI = layout(
  sheet({ title: '金将降世' }, [
    poster('sale/poster/guanyu-medal-gold.png'),
    timeLeft(),
    { list: list(ItemJBN2, { w: 580, across: true, gap: 14 }) },
    { btnBuy: button('¥128', 'common_json.btn_Normal4', { w: 260, h: 84 }) },
  ]),
)
