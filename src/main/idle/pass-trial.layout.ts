/*
 * Lays out the trial's button on the battle field and the window with the fight value it takes,
 * its rewards and the progress.
 */
import { ItemJBN2 } from '#cells/item-cell'
import { sheet, strip } from '#framework/layout/frames'
import { button, hint, layout, line, list, number, text, use, whole } from '#layout'
import { MainBtnUI } from '#main/screen/icons.layout'

/** Below the next reward for stages. */
export const MainPassTrialBoxUI = layout(whole({ passTrialBox: use(MainBtnUI, { x: 4, y: 236 }) }))

/**
 * `proText` has to take HTML, because the view colours the progress with a font tag.
 */
export const MainPassTrialViewUI = layout(
  sheet({ title: '关卡试炼' }, [
    hint('推荐战力'),
    strip({ w: 300, h: 54 }, { fightValue: number('common_json.numberline_power', 99_999_999, { interval: -8, align: 'center' }) }),
    hint('获胜奖励'),
    { list: list(ItemJBN2, { w: 550, across: true, gap: 10, showHint: true }) },
    text('获胜后，挂机收益永久提升'),
    { proText: text('关卡进度：99/99', { isHtml: true }) },
    line({ gap: 20 }, { btnHelp: button('', 'share_json.share_help'), btnGo: button('开始试炼') }),
  ]),
)
