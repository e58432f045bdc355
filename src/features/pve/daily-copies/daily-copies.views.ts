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

export class NewDailyCopyView extends panel(NewDailyFBViewUI)<number | undefined> {
  static NAME = 'NewDailyCopyView'
  static ID = PC.DAILYINS_ID
  /** Stays when the player comes back from a fight. */
  private static type = 1
  /** The kind whose stages it has turned to. */
  private turned = 0
  override init() {
    super.init()
    this.ui.listType.selectHandler = (index) => this.turnTo(index + 1)
  }
  override onOpen(type?: number) {
    if (type) NewDailyCopyView.type = type
    this.turned = 0
    super.onOpen(type)
  }
  private get stages() {
    return db.getAllTab()[NewDailyCopyView.type - 1] ?? []
  }
  private turnTo(type: number) {
    if (type === NewDailyCopyView.type) return
    const func = db.getAllTab()[type - 1]?.[0]?.func
    if (func && DB.ins.isOpenFunc(func, true)) NewDailyCopyView.type = type
    else stay()
  }
  override draw() {
    const { ui, stages } = this
    const { type } = NewDailyCopyView
    ui.listType.dataSource = db.getAllTab().map(([first], i) => ({
      name: first ? db.nameOf(first) : '',
      red: db.checkTempRedPoint(i + 1),
      isClosed: !first || !DB.ins.isOpenFunc(first.func),
    }))
    ui.listType.selectedIndex = type - 1
    ui.bgImg.skin = `newdaily/bg/${type}.jpg`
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
    if (type === this.turned) return
    this.turned = type
    ui.contentList.vMoveToIndex(Math.max(0, (best ? stages.indexOf(best) : stages.length) - 2)) // to the stage that comes next
  }
}
