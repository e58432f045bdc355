/*
 * Registers the window for loading on demand, its icon and its kind of battle. The store is
 * imported first, because the icon shows only while `fighterPushDB.open` holds someone.
 */
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import '#features/events/activity-control/activity-control.module'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, PC } from '#state'
import './hero-push.store'

declare module '#names' {
  interface Views {
    FighterPushView: undefined
  }
}
mvc.later(() => import('./hero-push.views'), PC.FIGHTERPUSH, 'FighterPushView')
spots.add(`icon/${PC.FIGHTERPUSH}`, { func: PC.FIGHTERPUSH, shown: () => DB.ins.fighterPushDB.open.length > 0 })
fights.add(BattleType.FIGHTERPUSH, { isClosed: true, skip: () => true })
