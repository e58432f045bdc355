import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { getFighter } from '#play/players'
import { DB } from '#state'
import { TenRepeatViewUI } from './ten-draw.layout'
import { getMethodofTriads } from './ten-draw.store'

declare module '#names' {
  interface Views {
    TenRepeatView: undefined
  }
}
/** Ten heroes a card. The best of those who were drawn last shows on it. */
export class TenRepeatView extends panel(TenRepeatViewUI) {
  static NAME = 'TenRepeatView'
  override lv = MvcConst.VIEW_LV_1
  override draw() {
    const { tenRepeatDB: db } = DB.ins
    this.ui.list.dataSource = db.dataList.map(({ id }) => {
      const heroes = db.heroesOf(id)
      const starsOf = (tid: number) => getFighter(tid)?.initialStar ?? 0
      const [best = getMethodofTriads(id)?.fighterId ?? 0] = [...heroes].sort((a, b) => starsOf(b) - starsOf(a))
      return {
        tid: best,
        stars: starsOf(best),
        note: db.conditionText(id),
        label: !heroes.length ? '十连抽' : db.canTake(id) ? '领 取' : '查 看',
        taken: db.isFinished(id),
        red: db.isWaiting(id),
        tap: () => (heroes.length ? db.showRecruitView(id, heroes, true) : ModuleMgr.tenRepeatModule.requestTenRepeatRecruit(id)),
      }
    })
  }
}
