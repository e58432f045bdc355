// Fights on their real screen, with every figure and clip but without a picture. Only the results close by themselves.
import '#samples'
import { frame } from '#engine/clock'
import { resources } from '#engine/resources'
import { BoneMgr, MovieMgr } from '#media'
import { mvc } from '#mvc'
import { buffNew } from '#realm/tables/battle/buffNew'
import { effectnew } from '#realm/tables/battle/effectnew'
import { effectshownew } from '#realm/tables/battle/effectshownew'
import { fightRes } from '#realm/tables/battle/fightRes'
import { skillNew } from '#realm/tables/battle/skillNew'
import { setTabDatas } from '#state/tables'
import './battle.module'
import { DB } from '#state/db'
import type { BattleCacheData } from './entry'
import { figures } from './scene/battle-scene'
import { PlainFigure } from './scene/figure'
import { BattleMainView } from './screen/battle-main-view'
import * as cutIns from './screen/cut-ins'

setTabDatas({ buffNew, effectnew, effectshownew, fightRes, skillNew })
mvc.reg(BattleMainView, ...Object.values(cutIns))

// Films, heads and grounds would only take time.
resources.picture = () => undefined as never
figures.make = (fighter) => new PlainFigure(fighter)
BoneMgr.ins().load = async () => undefined
MovieMgr.getInstance().load = (_name, _url, _onLoad, onError) => void (typeof onError === 'function' && onError(''))

/** Screens that told how a fight ended. */
export const results: string[] = []
const open = mvc.open as (name: string, param: unknown) => void
Object.assign(mvc, {
  open(name: string, param: unknown) {
    if (name in cutIns || name === 'BattleMainView') return open(name, param)
    results.push(name)
    mvc.send('BATTLE_END', param as BattleCacheData)
  },
})
/** The fight on the screen. */
export const onScreen = () => (mvc.getView('BattleMainView')?.openFlag ? DB.ins.battleDB.curBattleCacheData : undefined)
/** In large steps: what happens must not depend on how many pictures a phone draws. */
export const playOn = (ms: number) => {
  for (let left = ms; left > 0; left -= 250) frame(Math.min(250, left))
}
