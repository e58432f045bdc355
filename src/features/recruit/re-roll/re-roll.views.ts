import { greet } from '#features/recruit/card-table/host'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { DB, tip } from '#state'
import { CrazyRecruitSaveViewUI, CrazyRecruitViewUI } from './re-roll.layout'
import { NEW } from './re-roll.module'
import { getCrazyRecruit, type Ten } from './re-roll.store'

/** `toIndex`: the ten to begin with. Else the last ten, which take the place of others. */
interface Saved {
  toIndex?: number
  name?: string
  key?: number
  recordData?: { rewards: Ten }
}
declare module '#names' {
  interface Views {
    CrazyRecruitView: undefined
    CrazyRecruitSaveView: Saved
  }
}
const db = DB.ins.crazyRecruitDB
/** Whose shadow waits until a ten has been kept. */
const NOBODY = 'guanyu'

export class CrazyRecruitView extends panel(CrazyRecruitViewUI) {
  static NAME = 'CrazyRecruitView'
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { drawBtn, lastBtn, takeBtn } = this.ui
    drawBtn.setClickHandler(() => ModuleMgr.crazyRecruitModule.readyRequestRecruitStart(db.curRound))
    lastBtn.setClickHandler(() => ModuleMgr.crazyRecruitModule.showTen(db.lastTen(db.curRound), true))
    takeBtn.setClickHandler(() => mvc.open('CrazyRecruitSaveView', { toIndex: 0 }))
  }
  override draw() {
    if (db.checkAllReceiveFinish()) return this.close()
    const { ui } = this
    const { curRound: round } = db
    const cards = db.getSaveCardList(round)
    const left = db.getResRecruitTimes(round)
    const [best] = [...cards].sort((a, b) => b.star - a.star)
    greet(ui.stage, getFighter(best?.id ?? 0)?.modelId ?? NOBODY, !best)
    ui.timesLb.text = `第${round}轮　剩余次数：<font color='#14e231'>${10 * left}次</font>`
    ui.list.dataSource = Array.from({ length: getCrazyRecruit(round)?.saves ?? 0 }, (_, i) => {
      const card = cards[i]
      return { ...card, tap: () => void (card && mvc.open('CrazyRecruitSaveView', { toIndex: card.key })) }
    })
    ui.drawBtn.visible = left > 0
    ui.lastBtn.visible = db.lastTen(round).length > 0
    ui.lastBtn.showPoint = db.isToChoose(round) && !cards.length
    ui.takeBtn.visible = cards.length > 0
    ui.takeBtn.showPoint = db.isToChoose(round)
  }
}

/** Tens that were kept: one of them is taken home, or makes room for the last. */
export class CrazyRecruitSaveView extends panel(CrazyRecruitSaveViewUI)<Saved> {
  static NAME = 'CrazyRecruitSaveView'
  private chosen = 0
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => this.confirm())
  }
  override onOpen(param: Saved) {
    this.chosen = param.toIndex ?? NEW
    super.onOpen(param)
    mvc.on('CRAZYRECRUIT_REPLACE', this.close, this) // else the same ten could take two places
  }
  override draw() {
    const { name = '', recordData } = this.param
    if (recordData && !db.lastTen(db.curRound).length) return this.close() // they have their place, though the line broke before the answer
    const row = (name: string, ten: Ten, key: number) => ({
      name,
      heroes: ten.map(({ id, extra }) => ({ id, star: extra })),
      selected: key === this.chosen,
      tap: () => {
        if (key === NEW) return
        this.chosen = key
      },
    })
    const kept = db.getSaveList(db.curRound).map((ten, key) => row(`保存结果${key + 1}`, ten, key))
    this.ui.list.dataSource = recordData ? [{ ...row(name, recordData.rewards, NEW), selected: false }, ...kept] : kept
    this.ui.btnOK.label = recordData ? '替 换' : '领 取'
  }
  private confirm() {
    const { crazyRecruitModule: module } = ModuleMgr
    if (this.chosen === NEW) return tip('请选择要替换的结果')
    if (this.param.recordData) module.requestRecruitSave(db.curRound, this.chosen)
    else module.askToTake(db.curRound, this.chosen)
  }
}
