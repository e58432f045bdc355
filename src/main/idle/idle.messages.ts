/*
 * Describes the server calls of idle play: each entry ties a key to its number, the name under
 * which MsgFun sends it, and the fields of its reply, if it has any. IncomeModule calls them by
 * the `send` name and types its handlers by the key, as in Reply<'INCOME_RECEIVE'>.
 */
import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_4 } from '#net/records'

export const idle = messages({
  // args: 1, scene
  ENTER_SCENE: { id: 10305051, send: 'aoi_EnterScene', again: true, args: [num, num], reply: { sceneId: num } },
  KILL_SINGLE_MONSTER: { id: 10305052, send: 'fight_KillSingleMonster', again: true },
  RAPID_COMBAT_ONE_KEY: { id: 10305053, send: 'income_RapidCombatOneKey', reply: { times: num, rewards: list(s_4) } },
  // `time`: seconds for which income has added up
  INCOME_INFO: { id: 10305054, send: 'income_IncomeInfo', reply: { time: num, rewards: list(s_4) } },
  INCOME_RECEIVE: { id: 10305055, send: 'income_IncomeReceive', reply: { time: num, rewards: list(s_4) } },
  RAPID_COMBAT: { id: 10305056, send: 'income_RapidCombat', reply: { rewards: list(s_4) } },
  RAPID_COMBAT_INFO: { id: 10305057, send: 'income_RapidCombatInfo', reply: { free: num, bought: num } },
  LEVEL_TEST_INFO: { id: 10305058, send: 'income_LevelTestInfo', reply: { id: num, bonus: num } },
})

declare module '#net/messages' {
  // Merges these entries into the shared table, so their keys and reply types are known wherever
  // messages are used.
  interface Table extends Part<typeof idle> {}
}
