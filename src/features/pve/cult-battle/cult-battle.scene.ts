/*
 * Opens each window of the cult battle with sample data, for looking at it without a real server.
 * show() returns a function that sets the fake answers, the stored info and the weekday, then
 * opens the window and hands back its container. The data has to be in place before the window
 * opens, because it draws from the store.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { cultTier } from '#realm/tables/pve/cultBattle'
import { player, sampleRows } from '#samples'
import { DB, ItemInfo } from '#state'
import './cult-battle.module'
import * as views from './cult-battle.views'
import * as cards from './win.views'

// Registered at once instead of loaded on demand, so that getView finds the window right after
// open.
mvc.reg(...Object.values(views), ...Object.values(cards))
sampleRows({ battle, cultTier, factors, fighter, itemNew, monsterNew })
const db = DB.ins.cultBattleDB
const won = { fight: 1, lvId: 4, grade: 1, isFirst: 1 }
const first = { playerId: 1, playerName: player, playerHead: 'guanyu', playerLevel: 99 }
const show =
  <N extends keyof Views & `Cult${string}`>(name: N, param: Views[N], day = 1) =>
  () => {
    const tiers = [1, 3, 2, 1, 5].map((value, i) => ({ key: i + 1, value }))
    // Only the card window gets an unturned card. With an lvId in the main view's info, deal()
    // would open the cards on top of it.
    const info = { residueActNum: 5, residueBuyActNum: 3, allActNum: 5, tiers, won: { ...won, lvId: name === 'CultBattleWinView' ? 4 : 0 } }
    server.answer = (sender) => {
      if (sender.endsWith('DrawCard')) return undefined
      if (sender.endsWith('Info')) return info
      // Tier 5 has only its lvId, as spreading `false` adds nothing: a tier that nobody has
      // cleared yet.
      if (sender.endsWith('FirstList')) return { list: [1, 2, 3, 4, 5].map((lvId) => ({ lvId, ...(lvId < 5 && first) })) }
      return { list: [3, 2, 2, 1, 1, 1, 1].map((value, i) => ({ key: i + 1, value })) }
    }
    db.cultBattleInfo = info
    // The weekday decides whether cards bring double.
    DB.ins.serverTimeDB.getNowDay = () => day
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const CultBattleMainView = show('CultBattleMainView', undefined)
export const CultBattleActView = show('CultBattleActView', 6)
export const CultBattleFirstAwdView = show('CultBattleFirstAwdView', undefined)
export const CultBattleAllAwdView = show('CultBattleAllAwdView', undefined)
export const CultBattleWinView = show('CultBattleWinView', won, 6)
export const CultFirstGetAwdView = show('CultFirstGetAwdView', { rewardList: [new ItemInfo(2, 100), new ItemInfo(1013, 5)] })
