import { list, num, record, text } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2, s_4 } from '#net/records'

const first = record({ lvId: num, playerId: num, playerName: text, playerHead: text, playerLevel: num })
const tries = { residueActNum: num, residueBuyActNum: num }

export const cultBattle = messages({
  // tiers: their grades; won: the fight whose card is still to be turned
  CULT_BATTLE_INFO: {
    id: 10313301,
    send: 'cultBattle_CultBattleInfo',
    reply: { ...tries, allActNum: num, tiers: list(s_2), won: record({ fight: num, lvId: num, grade: num, isFirst: num }) },
  },
  CULT_BATTLE_BUY_TIMES: { id: 10313302, send: 'cultBattle_CultBattleBuyTimes', reply: tries },
  CULT_BATTLE_SWEEP: { id: 10313303, send: 'cultBattle_CultBattleSweep', args: [num], reply: tries },
  // args: its place; the others are what lay on the rest, in their order
  CULT_BATTLE_DRAW_CARD: { id: 10313304, send: 'cultBattle_CultBattleDrawCard', args: [num], reply: { item: s_4, others: list(s_4) } },
  CULT_BATTLE_FIRST_LIST: { id: 10313305, send: 'cultBattle_CultBattleFirstList', reply: { list: list(first) } },
  // 1: nobody has cleared it, 2: can be claimed, 3: claimed
  CULT_BATTLE_ALL_AWARD_LIST: { id: 10313306, send: 'cultBattle_CultBattleAllAwardList', reply: { list: list(s_2) } },
  CULT_BATTLE_GET_ALL_AWARD: { id: 10313307, send: 'cultBattle_CultBattleGetAllAward', args: [num], reply: { lvId: num } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof cultBattle> {}
}
