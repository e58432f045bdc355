import type * as Tables from '#features/commerce/exchange/exchange.store'
import { FIRST, MORE, TAXES } from '#features/commerce/exchange/rules'
import { factors } from '../factors'
import { functionIcon } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN } from '../things'

/** Ways stand in the order of their numbers: what helps at once stands above what takes a while. */
const FIRST_AID = 2
extend(functionOpen, { [TAXES]: { name: '预征赋税', playerLv: 8 } })
extend(system, { [FIRST_AID]: { name: '预征赋税', functionId: TAXES, linkID: TAXES, gives: [COIN] } })
extend(factors, { [FIRST]: { value: '10' }, [MORE]: { value: '2' } })
const { id: _, ...look } = functionIcon[150]!
extend(functionIcon, { 32: look }) // all questionnaires have one look

/** What the land pays at a time, by the highest level for which that holds. */
const LEVELS = [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 120, 150, 200]
export const tax = table<typeof Tables.getTax>()(Object.fromEntries(LEVELS.map((level) => [level, { coin: 500 + 75 * level }])))

export const questionnaireList = table<typeof Tables.getQuestionnaireList>()({
  1: {
    id: {
      1: { ask: '本月征战，主公最满意何处？', answers: ['武将养成', '活动与奖励', '与人争锋', '军团与好友'] },
      2: { ask: '哪一处最望改进？', answers: ['战斗节奏', '奖励多寡', '界面与操作', '画面与音乐', '并无不足'] },
      3: { ask: '主公可愿邀好友同来？', answers: ['已有好友同行', '愿意', '暂且不必'] },
    },
  },
  2: {
    id: {
      1: { ask: '主公平日何时上阵？', answers: ['清晨', '午间', '傍晚', '深夜'] },
      2: { ask: '主公最常用哪一阵营？', answers: ['魏', '蜀', '吴', '群雄', '随缘而定'] },
      3: { ask: '近来战事难易如何？', answers: ['轻而易举', '恰到好处', '颇为吃力'] },
    },
  },
})
/** A year of them, one for each month, with two lists of questions in turn. */
const begun = new Date()
const first = (month: number) => new Date(Date.UTC(begun.getUTCFullYear(), begun.getUTCMonth() + month, 1)).toISOString().slice(0, 10)
export const questionnaire = table<typeof Tables.getQuestionnaire>()(
  Object.fromEntries(
    Array.from({ length: 12 }, (_, i) => [
      Number(first(i).slice(0, 7).replace('-', '')),
      { type: 1 + (Number(first(i).slice(5, 7)) % 2), beginTime: `${first(i)} 00:00:00`, endTime: `${first(i + 1)} 00:00:00` },
    ]),
  ),
)
