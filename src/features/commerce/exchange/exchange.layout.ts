import { ItemJBN2 } from '#cells/item-cell'
import { popup } from '#framework/layout/frames'
import { button, hint, image, layout, list, name, series, stack, text } from '#layout'
import './exchange.pictures'

/** No question has more answers. */
export const ANSWERS = [1, 2, 3, 4, 5] as const
export const QuestionViewUI = layout(
  popup({ title: '问卷调查', gap: 12 }, [
    image('exchange/bg/question.png'),
    { numLb: hint('第99问，共99问') },
    { askLb: text('', { w: 580, lines: 2, align: 'center' }) },
    stack({ gap: 8 }, [series('answer', [...ANSWERS], () => button('', 'common_json.btn_10', { w: 460 }))]),
    name('答完全部，即可领取'),
    { rewardlist: list(ItemJBN2, { w: 580, across: true, align: 'center' }) },
  ]),
)
