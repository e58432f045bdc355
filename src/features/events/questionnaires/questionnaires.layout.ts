import { rewards } from '#cells/item-cell'
import { popup } from '#framework/layout/frames'
import { button, image, layout, name, text } from '#layout'
import './questionnaires.pictures'

export const QuestionNewViewUI = layout(
  popup({ title: '问卷调查', gap: 16 }, [
    image('question/bg/question_bg2.png'),
    { titleLb: text('', { w: 580, lines: 4, isHtml: true, align: 'center' }) },
    name('完成问卷调查，可领取以下奖励'),
    { rewardlist: rewards(580) },
    { btnGet: button('前 往') },
  ]),
)
