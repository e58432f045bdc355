import { StringUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { panel } from '#framework/live'
import { stay } from '#kit'
import { ModuleMgr } from '#mvc'
import { getFighter, setButton } from '#play'
import { DB, GD, PC } from '#state'
import { LIST, NewDailyFBViewUI } from './daily-copies.layout'

const db = DB.ins.newdailyDB
const module = ModuleMgr.newDailyCopyModule
const GROUNDS = 4

export class NewDailyCopyView extends panel(NewDailyFBViewUI)<number | undefined> {
  static NAME = 'NewDailyCopyView'
  static ID = PC.DAILYINS_ID
  /** Where its kind stands among the tabs. Stays when the player comes back from a fight. */
  private static at = 0
  /** The tab whose stages it has turned to. */
  private turned = -1
  override init() {
    super.init()
    this.ui.listType.selectHandler = (index) => this.turnTo(index)
  }
  override onOpen(func?: number) {
    const at = db.getAllTab().findIndex(([first]) => first?.func === func)
    if (at >= 0) NewDailyCopyView.at = at
    this.turned = -1
    super.onOpen(func)
  }
  private get stages() {
    return db.getAllTab()[NewDailyCopyView.at] ?? []
  }
  private turnTo(at: number) {
    if (at === NewDailyCopyView.at) return
    const func = db.getAllTab()[at]?.[0]?.func
    if (func && DB.ins.isOpenFunc(func, true)) NewDailyCopyView.at = at
    else stay()
  }
  override draw() {
    const { ui, stages } = this
    const { at } = NewDailyCopyView
    const type = stages[0]?.intType ?? 0
    ui.listType.dataSource = db.getAllTab().map(([first]) => ({
      name: first ? db.nameOf(first) : '',
      red: !!first && db.checkTempRedPoint(first.intType),
      isClosed: !first || !DB.ins.isOpenFunc(first.func),
    }))
    ui.listType.selectedIndex = at
    ui.bgImg.skin = `newdaily/bg/${((at % GROUNDS) + 1) as 1}.jpg`
    const best = db.best(stages)
    const next = stages.findLast(({ difficulty }) => difficulty > (best?.difficulty ?? 0)) ?? stages[0]
    showFigure(ui.rolemc, getFighter(next?.showFighter ?? 0)?.modelId, { dir: GD.SW, size: 2.3 })
    ui.descLab.text = next ? `${next.name}守将　战力<font color='#8fe0b0'>${StringUtils.numberToShortString(next.value)}</font>` : ''
    const { free, more } = db.timesLeft(type)
    ui.timesLabel.text = `今日免费次数：${free}　可购买次数：${more}`
    ui.contentList.dataSource = stages.map((stage) => {
      const fight = () => module.toFight(stage)
      const row = db.rowOf(stage, fight, () => module.requestNormalInsSweep(type, stage.insId))
      const isPast = row.isWon && stage !== best
      const state = !row.isWon && row.state === 'take' && stage !== next ? 'open' : row.state // one dot is enough
      return {
        ...row,
        state,
        difficulty: stage.difficulty,
        name: stage.name,
        isPast,
        cost: row.isWon && row.state === 'open' ? stage.cost[0] : undefined,
      }
    })
    ui.boxSweep.visible = !!best
    ui.contentList.height = best ? LIST.short : LIST.long
    if (best)
      setButton(ui.btnSweepAll, {
        ...db.sweepAll(best, (times) => module.requestNormalInsSweep(type, best.insId, times)),
        label: '一键扫荡',
      })
    if (at === this.turned) return
    this.turned = at
    ui.contentList.vMoveToIndex(Math.max(0, (best ? stages.indexOf(best) : stages.length) - 2)) // to the stage that comes next
  }
}
