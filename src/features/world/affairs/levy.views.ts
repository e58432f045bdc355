import { StringUtils } from '#base'
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB, tip } from '#state'
import { celebration } from '#windows/celebration'
import { affairLevyRows, getAffairFight, getAffairLevy } from './affairs.tables'
import { AffairFightViewUI, AffairLevyFightSuccViewUI, AffairLevyViewUI, type Village } from './levy.layout'

const db = DB.ins.affairDB
const module = ModuleMgr.affairModule

export class AffairFightView extends panel(AffairFightViewUI) {
  static NAME = 'AffairFightView'
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => module.fightBandits())
  }
  override draw() {
    this.ui.txtDesc.text = getAffairFight(db.msgInfo?.fightId ?? 0)?.text ?? ''
  }
}

/** Won one after the other, they pay what they owe once a day. */
export class AffairLevyView extends panel(AffairLevyViewUI) {
  static NAME = 'AffairLevyView'
  private stateOf(id: number): Village['state'] {
    if (db.getLevyOccupyIds().includes(id)) return db.checkLevyHaveTimesById(id) ? 'paid' : 'owes'
    return db.checkLevyCanUnLock(id) ? 'foe' : 'closed'
  }
  private enter(id: number) {
    const state = this.stateOf(id)
    if (state === 'owes') module.requestAffairLevy(id)
    else if (state === 'foe') module.attack(id)
    else tip(state === 'paid' ? '今日已征收' : '请先攻下前一处村庄')
  }
  override draw() {
    this.ui.list.dataSource = affairLevyRows().map(({ id, name, num, tex: share, icon }) => ({
      icon,
      name,
      share,
      people: StringUtils.numberToShortString(num),
      state: this.stateOf(id),
      go: () => this.enter(id),
    }))
  }
}

export class AffairLevyFightSuccView extends celebration(AffairLevyFightSuccViewUI, 'affairLevy', 60) {
  static NAME = 'AffairLevyFightSuccView'
  override draw() {
    const { name = '', reward2 = [] } = getAffairLevy(db.selectLevyId) ?? {}
    this.ui.txtDesc.text = `解锁${name}`
    this.ui.list.dataSource = [...reward2]
  }
}
