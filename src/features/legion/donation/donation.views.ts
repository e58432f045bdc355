import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { getBlocLevel } from '#features/legion/membership/membership.tables'
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { goal, shortOf } from '#play'
import { DB, getItemNew, PC, tip } from '#state'
import { LegionMateriaViewUI } from './donation.layout'
import { donations, legionConsecrateRows } from './donation.tables'
import { SupplyCart } from './supply-cart'

const COUNT = '#e0ac79'
const MORE = '#6dc9a4'
const REACHED = '#116a00'
const MISSING = '#d4383b'
const WORDS: Record<number, string> = { 1: '滴水成川，聚沙成塔', 2: '战斗永不停歇', 3: '我们军团是不可战胜的' }
const colored = (color: string, text: number | string) => `<font color="${color}">${text}</font>`

export class LegionMaterialView extends panel(LegionMateriaViewUI) {
  static NAME = 'LegionMaterialView'
  static ID = PC.LEGIONMATERIA
  override init() {
    super.init()
    this.ui.cartBox.ac(new SupplyCart())
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.legionMaterialModule.requestLegionMaterialInfo()
  }
  private get chests() {
    const { donationPoint: points = 0, receivedrewards = [] } = DB.ins.legionMainDB.legionMaterialVo ?? {}
    return legionConsecrateRows().map(({ id, num, award }) => ({
      need: num,
      ahead: '宝箱奖励自动发放',
      tips: `活跃值达到${num}后，可领取奖励(${colored(points < num ? MISSING : REACHED, points)}/${num})`,
      ...goal({
        items: award,
        value: points,
        target: num,
        claimed: receivedrewards.includes(id),
        claim: () => ModuleMgr.legionMaterialModule.requestLegionMaterialBox(id),
      }),
    }))
  }
  override draw() {
    const { ui } = this
    const { legionMainDB: db, armyDB } = DB.ins
    const { level = 1, size = 0 } = armyDB.armyData?.data ?? {}
    const [now, next] = [level, level + 1].map((one) => getBlocLevel(one)?.personNum)
    ui.levelLb.text = `军团等级:${colored(COUNT, level)}`
    ui.sizeLb.text = `成员:${colored(COUNT, `${size}/${now ?? size}`)}`
    ui.nextLb.text = `下一等级:人数上限提升至${colored(MORE, next ?? now ?? size)}人`
    const points = db.legionMaterialVo?.donationPoint ?? 0
    ui.pointLb.text = String(points)
    drawChests(ui, points, this.chests)
    ui.list.dataSource = donations().map(({ kind, cost, gains }, i) => ({
      kind,
      words: WORDS[kind] ?? '',
      icon: ImgUrlUtil.getMiddleItemById(cost.id),
      cost: cost.num,
      rewards: gains,
      isDone: db.hasGiven(i),
      red: !i && !db.hasGiven(i),
      give() {
        if (shortOf([cost])) tip(`${getItemNew(cost.id)?.name}不足`)
        ModuleMgr.legionMaterialModule.requestLegionMaterialDonate(kind) // the server decides
      },
    }))
  }
}
