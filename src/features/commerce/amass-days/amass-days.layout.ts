import { sheetTabs } from '#cells/page-tabs'
import { NARROW, poster, rungLine } from '#cells/sale.layout'
import { popup } from '#framework/layout/frames'
import { box, hint, layout, list, row, space } from '#layout'

/** Packs that are bought day by day, each day's better than the last, at several prices. */
export const AmassDayViewUI = layout(
  popup({ title: '连购豪礼' }, [
    poster('sale/poster/machao-royalChest-red.png'),
    box({ w: NARROW, h: 56 }, { btnList: sheetTabs({ y: 0, w: NARROW }) }),
    row({ w: NARROW }, [{ tipTxt: hint('98元购买天数：7/7') }, space(), { timeTxt: hint('剩余时间：29天23时59分') }]),
    { list: list(rungLine(NARROW), { w: NARROW, h: 5 * 126, gap: 0 }) },
  ]),
)
