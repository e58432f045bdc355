import { flag, list, num, record } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_88 } from '#net/records'

/** `isLock`: she is with the player. */
const beauty = record({
  id: num,
  isLock: flag,
  dateLv: num,
  dateExp: num,
  giftLv: num,
  skillLv: num,
  favorLv: num,
})
/** Who stands by the player, by kind of battle. */
const placed = record({ battleType: num, type: num, id: num })

export const beauties = messages({
  BEAUTY_INFO: { id: 10311101, send: 'beauty_BeautyInfo', reply: { list: list(beauty), groups: list(s_88), lineups: list(placed) } },
  BEAUTY_DATA_MSG: { id: 10311102, reply: { list: list(beauty) } },
  BEAUTY_DATE: { id: 10311103, send: 'beauty_BeautyDate', args: [num] },
  // args: beauty, how many
  BEAUTY_GIFT: { id: 10311104, send: 'beauty_BeautyGift', args: [num, num] },
  BEAUTY_SKILL_UP: { id: 10311105, send: 'beauty_BeautySkillUp', args: [num] },
  BEAUTY_FAVOR: { id: 10311106, send: 'beauty_BeautyFavor', args: [num] },
  // args: kind of battle, 1 a beauty or 2 a group, its id or 0
  BEAUTY_BATTLE: { id: 10311107, send: 'beauty_BeautyBattle', args: [num, num, num], reply: { groups: list(s_88), lineups: list(placed) } },
  // args: group, beauties; none dissolve it
  BEAUTY_GROUP: { id: 10311108, send: 'beauty_BeautyGroup', args: [num, list(num)], reply: { groups: list(s_88), lineups: list(placed) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof beauties> {}
}
