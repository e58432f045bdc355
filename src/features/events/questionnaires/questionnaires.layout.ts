/*
 * Lays out the popup that invites the player to a questionnaire: a picture, up to three lines of
 * HTML text, the rewards in a row and a button.
 */
import { ItemJBN2 } from '#cells/item-cell'
import { popup } from '#framework/layout/frames'
import { button, image, layout, list, name, text } from '#layout'
import './questionnaires.pictures'

export const QuestionNewViewUI = layout(
  popup({ title: '问卷调查', gap: 16 }, [
    image('question/bg/question_bg2.png'),
    { titleLb: text('', { w: 580, lines: 3, isHtml: true, align: 'center' }) },
    name('完成问卷调查，可领取以下奖励'),
    { rewardlist: list(ItemJBN2, { w: 580, across: true, align: 'center' }) },
    { btnGet: button('前 往') },
  ]),
)
