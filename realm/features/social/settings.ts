/*
 * Answers the requests with which a player fills in questionnaires, stores client settings and
 * texts, changes his head, name or sex, and redeems codes. What he has set is kept in his own
 * settings record. A new name or sex is paid for with RENEWAL before anything changes, and changes
 * of name, head and sex end in showToAll, so that friends and legion are told once the new value
 * stands.
 */
import { KEY, SETTING_TYPE } from '#features/social/settings/kinds'
import { set } from '#set'
import { answers, claim, type Me, own, refuse } from '../../server/play'
import { questionnaire as questionnaires } from '../../tables/events/questionnaire'
import { THANKS } from '../../tables/parameter'
import { RENEWAL } from '../../tables/social/settings'
import { everOwned, everybodyGains } from '../heroes/heroes'
import { legionOf, tellInfo } from '../legion/legions'
import { showAnew } from './friends'
import { checkName, MAN, WOMAN } from './player'

const { QUESTION, CLIENT, VALUE } = SETTING_TYPE
const LONGEST = 100
const MOST = 200
const settings = own('settings', () => ({
  questionnaire: [] as number[],
  /** What the player has set, and what the client remembers, by key. */
  sets: {} as Record<number, number>,
  values: {} as Record<number, string>,
  codes: [] as string[],
}))
const CODES: Record<string, { id: number; num: number }[]> = { SANGUO666: [{ id: 1001, num: 1 }], TAOYUAN: [{ id: 2, num: 200 }] }
/**
 * Keys and values go out as one text: { 3: 1, 5: 0 } becomes 3_1,5_0.
 */
const setsText = (me: Me) =>
  Object.entries(settings(me).sets)
    .map((pair) => pair.join('_'))
    .join()
/** Friends and comrades see at once that he has another name or head. */
const showToAll = (me: Me) => {
  showAnew(me.player.id)
  const legion = legionOf(me)
  if (legion) tellInfo(me, legion)
}

export default answers({
  CONSTANT_INFO(me) {
    const { questionnaire, values } = settings(me)
    return {
      questionnaire,
      clientSets: setsText(me),
      values: Object.entries(values).map(([key, valueStr]) => ({ key: Number(key), value: 0, valueStr })),
    }
  },
  CONSTANT_SETTING(me, type, value, text) {
    const { questionnaire, sets, values } = settings(me)
    // The sets need no part in this count, because their keys must come from KEY.
    if (text.length > LONGEST || Object.keys(values).length + questionnaire.length > MOST) refuse('tooLong')
    if (type === QUESTION && !questionnaire.includes(value)) {
      if (!questionnaires[value]) refuse('unknown')
      questionnaire.push(value)
      // Thanks come with the first answer alone; a repeated questionnaire skips this block and
      // still gets its reply.
      me.give(THANKS.map(([, id, num]) => ({ id, num })))
    }
    if (type === CLIENT && !Object.values(KEY).includes(value)) refuse('unknown')
    // Text that is no number is stored as 0.
    if (type === CLIENT) sets[value] = Number(text) || 0
    if (type === VALUE) values[value] = text
    return { type, value, strValue: type === CLIENT ? setsText(me) : text }
  },
  UPDATE_PLAYER_HEAD(me, _zero, _also, head) {
    const hero = /^\d+$/.test(head) && everOwned(me).includes(Number(head))
    // A head is either the number of a hero he has ever owned or the plain one of his present sex.
    if (!hero && head !== `sex:${me.player.sex}:`) refuse('unknown')
    me.player.head = head
    showToAll(me)
    return { head }
  },
  PLAYER_RENAME(me, name) {
    checkName(me, name)
    // The name is checked before this payment, so a refused name costs nothing.
    me.take([RENEWAL])
    me.player.name = name
    showToAll(me)
    return { name }
  },
  /** A head of his own changes with him. */
  PLAYER_CHANGE_SEX(me) {
    const { player } = me
    me.take([RENEWAL])
    const sex = player.sex === WOMAN ? MAN : WOMAN
    set(player, { sex, head: player.head.startsWith('sex:') ? `sex:${sex}:` : player.head })
    showToAll(me)
    everybodyGains(me) // each has looks of heroes that the other hasn't
    return { sex, head: player.head }
  },
  /** An unknown code brings nothing. */
  ACTIVE_CODE_GET(me, code) {
    // A plain lookup would let an inherited name such as toString pass for a code.
    if (!Object.hasOwn(CODES, code)) return { list: [] }
    claim(settings(me).codes, code)
    return { id: 1, list: me.give(CODES[code]!) }
  },
})
