import { chests } from '#cells/goals.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { ABOVE_FOOT, hall, pageWall } from '#cells/sale.layout'
import { paper, rule, sheet, strip } from '#framework/layout/frames'
import { button, column, hint, image, layout, line, list, name, text, whole } from '#layout'

/** How high the sheet with what is to be won lies under the scene. */
const SHEET = 520
export const TimeLimitedRecruitViewUI = layout(
  whole([
    pageWall(),
    hall('sale/hall/guanyu-scroll-red.png', '招募有礼', ABOVE_FOOT + SHEET, [
      strip({ w: 316, h: 40 }, { timeLab: hint('剩余时间：29天23时59分', { w: 300, align: 'center' }) }),
    ]),
    paper({ h: SHEET }, [
      column({ w: 640, gap: 10 }, [
        name('招募五星武将'),
        chests(620),
        { maxImg: hint('', { align: 'center' }) },
        rule(),
        line({ gap: 24 }, [
          { rewardList2: list(ItemJBN2, { w: 190, across: true }) },
          column(
            { w: 260, gap: 8 },
            { condLab: text('再招募99次可领取', { align: 'center' }), rewardBtn: button('领 取', 'common_json.btn_19') },
          ),
        ]),
        line({ gap: 30 }, { packBtn: button('激活奖励', 'common_json.btn_Normal4'), opBtn: button('前往招募') }),
      ]),
    ]),
  ]),
)
export const TimeLimitedRewardViewUI = layout(
  sheet({ title: '激活奖励' }, [
    image('sale/poster/guanyu-scroll-red.png'),
    {
      descLab: text('', { isHtml: true, w: 600, align: 'center' }),
      descLab2: text('', { isHtml: true, w: 600, lines: 2, align: 'center' }),
    },
    { rewardList: list(ItemJBN2, { w: 480, across: true }) },
    { countLb: hint('', { w: 400, align: 'center' }) },
    { opBtn: button('30元', 'common_json.btn_Normal4') },
  ]),
)
