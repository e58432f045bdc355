import { drawTask } from '#cells/goals'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { anyToTake, inOrder } from '#play'
import { DB } from '#state'
import { InsPassViewUI } from './battle-pass.layout'
import { dressOf } from './dresses'
import { PASS } from './kinds'
import { getLevelShow, headsOf, nameOf, WAYS } from './looks'
import { stepsOf } from './steps'
import { drawEnd } from './tracks'

const db = DB.ins.battlePassDB
/** One of the common passes: its levels, those first from which something can be had. */
export class InsPassView extends page(InsPassViewUI) {
  /** What its levels count. */
  protected unit = '级'
  protected get kind() {
    return this.openSecParam as number
  }
  override init() {
    super.init()
    const { ui, kind } = this
    ui.goLine.setClickHandler(() => WAYS[kind]?.go())
    ui.jointBtn.setClickHandler(() => mvc.open('TowerWarJointView', kind))
    ui.btnBuy.setClickHandler(() => db.openBuy(kind))
    ui.btnAuto.setClickHandler(() => ModuleMgr.battlePassModule.getBattlePassReward(kind))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.battlePassModule.getBattlePassInfo(this.kind)
  }
  override draw() {
    const { ui, kind } = this
    const info = db.infoMap.get(kind) // nothing until the server has told
    const { isBuy = 0, point = 0 } = info ?? {}
    const rows = db.rowsOf(kind)
    const reached = rows.findLast((row) => row.reached)
    const next = rows.find((row) => !row.reached) ?? rows.at(-1)
    ui.bannerImg.skin = `sale/bill/${dressOf(kind).bill}.png`
    ui.titleLabel.text = nameOf(kind)
    drawEnd(ui.endTime, kind)
    const level = reached && getLevelShow(kind, reached.lv).replace('\n', '').replace(/^\d+$/, `$&${this.unit}`)
    ui.levelLb.text = level ?? (info ? '尚未升级' : '')
    const heads = headsOf(kind)
    ui.freeLb.text = heads.free
    ui.wayLb.text = heads.way
    ui.soldLb.text = heads.sold
    drawTask(ui, { value: point, target: next?.need ?? 0 })
    ui.goLine.visible = !!WAYS[kind]
    ui.goLine.label = WAYS[kind]?.label ?? ''
    const benefits = db.benefitsOf(kind)
    ui.jointBtn.visible = benefits.length > 0
    ui.jointBtn.showPoint = anyToTake(benefits)
    ui.list.dataSource = stepsOf(kind, inOrder(rows))
    ui.buyBox.visible = !isBuy
    ui.btnAuto.visible = !!isBuy
    ui.btnAuto.gray = !anyToTake(rows)
    ui.rewardList.dataSource = db.termsOf(kind)?.atOnce[0] ?? []
    ui.btnBuy.label = db.priceOf(kind)
  }
}

/** Its levels are told by their points. */
export class TigerBattlePassView extends InsPassView {
  protected override unit = '分'
  protected override get kind() {
    return PASS.tiger
  }
}
export class StarPassView1 extends InsPassView {
  protected override get kind() {
    return PASS.career
  }
}
export class StarPassView2 extends InsPassView {
  protected override get kind() {
    return PASS.royal
  }
}
const PAGES: Record<number, typeof InsPassView> = {
  [PASS.tiger]: TigerBattlePassView,
  [PASS.career]: StarPassView1,
  [PASS.royal]: StarPassView2,
}
export const pageOf = (kind: number) => PAGES[kind] ?? InsPassView
