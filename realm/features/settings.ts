/*
 * Keeps a player's client settings and questionnaire answers, changes his portrait and redeems
 * gift codes, each request working directly on the player's own stored record.
 */
import { answers, claim, own, refuse } from '../server/play'
import { SHOW } from '../tables/factors'

const [QUESTIONNAIRE, CLIENT] = [4, 5]
const LONGEST = 500
const settings = own('settings', () => ({ questionnaire: [] as number[], clientSets: '', codes: [] as string[] }))
const CODES: Record<string, { id: number; num: number }[]> = { SANGUO666: [{ id: 1001, num: 1 }], TAOYUAN: [{ id: 2, num: 200 }] }

export default answers({
  CONSTANT_INFO: (me) => settings(me),
  CONSTANT_SETTING(me, type, value, text) {
    // The limit holds for any type, even one that stores nothing.
    if (text.length > LONGEST) refuse('tooLong')
    if (type === QUESTIONNAIRE) settings(me).questionnaire.push(value)
    if (type === CLIENT) settings(me).clientSets = text
    return { type, value, strValue: text }
  },
  UPDATE_PLAYER_HEAD(me, _zero, _also, head) {
    if (!/^(\d+|sex:\d+:)$/.test(head)) refuse('unknown')
    // A portrait is a number or a prefix completed with the player's own sex: `sex:3:` becomes
    // `sex:3:1` for sex 1.
    me.player.head = head.startsWith('sex') ? `${head}${me.player.sex}` : head
    return { head: me.player.head }
  },
  ACTIVE_CODE_GET(me, code) {
    const { codes } = settings(me)
    // Looks at own keys only, so that inherited names such as `constructor` don't pass for codes.
    if (!Object.hasOwn(CODES, code)) refuse('code')
    claim(codes, code)
    return { rewards: me.give(CODES[code]!, SHOW.window) }
  },
})
