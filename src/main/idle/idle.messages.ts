import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_4 } from '#net/records'

export const idle = messages({
  // args: 1, scene
  ENTER_SCENE: { id: 10305051, send: 'aoi_EnterScene', args: [num, num], reply: { sceneId: num } },
  KILL_SINGLE_MONSTER: { id: 10305052, send: 'fight_KillSingleMonster' },
  RAPID_COMBAT_ONE_KEY: { id: 10305053, send: 'income_RapidCombatOneKey', reply: { times: num, rewards: list(s_4) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof idle> {}
}
