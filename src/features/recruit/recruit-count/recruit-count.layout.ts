import { chests } from '#cells/goals.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { namedLeaf, rule, sheet } from '#framework/layout/frames'
import { button, hint, layout, line, list, name, text } from '#layout'

export const TimeLimitedRecruitViewUI = layout(
  namedLeaf('招募有礼', [
    { timeLab: hint('', { align: 'center' }) },
    name('招募五星武将'),
    chests(600),
    { maxImg: hint('', { align: 'center' }) },
    rule(),
    { condLab: text('', { align: 'center' }) },
    { rewardList2: list(ItemJBN2, { w: 400, across: true }) },
    { rewardBtn: button('领 取', 'common_json.btn_19') },
    rule(),
    line({ gap: 30 }, { packBtn: button('激活奖励', 'common_json.btn_Normal4'), opBtn: button('前往招募') }),
  ]),
)
export const TimeLimitedRewardViewUI = layout(
  sheet({ title: '激活奖励' }, [
    {
      descLab: text('', { isHtml: true, w: 600, align: 'center' }),
      descLab2: text('', { isHtml: true, w: 600, lines: 2, align: 'center' }),
    },
    { rewardList: list(ItemJBN2, { w: 480, across: true }) },
    { countLb: hint('', { w: 400, align: 'center' }) },
    { opBtn: button('30元', 'common_json.btn_Normal4') },
  ]),
)
