// Questionnaires: the game lists them, a page of their own asks, and their rewards come by mail.
import { post } from '../features/social/mail'
import { surveys } from '../texts/surveys'
import { LEVEL, own, turn } from './play'
import { isSigned, now, sign } from './sign'
import type { Player } from './world'

const OPEN = 0
const READY = 1
const CLAIMED = 2
const states = own('surveys', () => ({}) as Record<number, number>)
/** Who has seen something of the game. */
const EXPERIENCED = 10

/** Those that the player hasn't been rewarded for, each with a page that knows him. */
export const questionnaires = (player: Player, claimed: number) => {
  if (states({ player })[claimed] === READY)
    turn(player, (me) => {
      states(me)[claimed] = CLAIMED
      post(me, '问卷答谢;三国书吏', '蒙主公赐教，特备薄礼相谢。', ...surveys[claimed]!.award)
      return undefined
    })
  if ((player.values[LEVEL] ?? 1) < EXPERIENCED) return []
  const time = now()
  return Object.entries(surveys)
    .map(([key, { award }]) => {
      const id = Number(key)
      const proof = new URLSearchParams({
        player: String(player.id),
        survey: key,
        time: String(time),
        sign: sign(time, 'survey', player.id, id),
      })
      return { id, url: `/dot/survey.do?${proof}`, state: states({ player })[id] ?? OPEN, tableData: [{ award }] }
    })
    .filter(({ state }) => state !== CLAIMED)
}

const page = (title: string, content: string) =>
  `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{margin:0;padding:24px;background:#f4e8cc;color:#3a2416;font:18px/1.7 serif}main{max-width:560px;margin:auto}h1{text-align:center}
fieldset{margin:0 0 20px;padding:12px 16px;border:1px solid #b98a3a;background:#fbf4e2}legend{font-weight:700}label{display:block;padding:6px 0}
button{display:block;width:100%;padding:14px;border:0;background:#a8301f;color:#fbeecb;font:700 20px serif}</style><main><h1>${title}</h1>${content}</main></html>`
/** The page of a questionnaire, or its thanks. Nothing that came with the request is written on it. */
export const surveyPage = (query: Partial<Record<string, string>>, playerOf: (id: number) => Player | undefined) => {
  const [id, survey] = [Number(query.player), Number(query.survey)]
  const player = playerOf(id)
  const row = Object.hasOwn(surveys, survey) ? surveys[survey] : undefined
  if (!player || !row || !isSigned(query.sign ?? '', Number(query.time), 'survey', id, survey))
    return page('问卷已失效', '<p>请返回游戏，重新打开问卷。</p>')
  const { title, questions } = row
  const isDone = questions.every(({ answers }, i) => Number(query[`q${i}`] ?? -1) in answers)
  if (isDone || states({ player })[survey]) {
    states({ player })[survey] ??= READY
    return page(title, '<p>多谢主公赐教！请返回游戏领取奖励。</p>')
  }
  const fields = questions.map(
    ({ ask, answers }, i) =>
      `<fieldset><legend>${ask}</legend>${answers.map((one, n) => `<label><input type="radio" required name="q${i}" value="${n}"> ${one}</label>`).join('')}</fieldset>`,
  )
  return page(title, `<form method="post">${fields.join('')}<button>提 交</button></form>`)
}
