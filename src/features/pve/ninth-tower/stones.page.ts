/*
 * Draws one chapter as a path of ten stages, with the lord walking to the chosen one, its rewards
 * and conditions beside it and three boxes for stars. `init` builds the path and sets the handlers
 * that stay; `draw` then paints everything from `impDB`, which holds the chosen chapter and stage.
 * Taps change the choice in that store or send requests through the module. The page itself
 * remembers just where the lord stands and which boxes shake, both refreshed while drawing.
 */
import { StringUtils } from '#base'
import { getDefeatCondition } from '#battle/battle.tables'
import { live } from '#cells/lively'
import { Walker } from '#features/pve/land/walker'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { GlobalFuc } from '#play'
import { DB, tip } from '#state'
import { NinthTowerPathUI, ninthTowerChapterViewUI, standAt } from './ninth-tower.layout'
import './ninth-tower.module'
import { STAGES } from './ninth-tower.store'

const db = DB.ins.impDB
const module = ModuleMgr.impModule
const HELP = 42_401
/** Of the lord, as he walks. */
const MODEL = 2
/**
 * As literal types these numbers let names such as `box1` or `item10` be checked against the
 * layout.
 */
const THREE = [1, 2, 3] as const
const TEN = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const
/** A box that can be opened shakes: so far to either side, so many beats from one to the other. */
const SHAKE = 9
const PACE = 2
const BAR = 372
const star = (isEarned: boolean) => `immortalPalace_json.imp_img${isEarned ? 9 : 8}` as const

/** A chapter: the way through its ten stages. */
export class NinthTowerChapterView extends page(ninthTowerChapterViewUI) {
  private readonly path = new NinthTowerPathUI()
  /**
   * Without a lead's model, "liubei" walks instead.
   */
  private readonly lord = new Walker(DB.ins.leadDB?.getModel(MODEL) || 'liubei')
  /** Where he stands: "chapter stage". */
  private place = ''
  /** Of the boxes, which can be opened. */
  private readonly ready = new Set<number>()

  override init() {
    super.init()
    const { ui, path } = this
    ui.itemPanel.ac(path)
    path.walkBox.ac(this.lord)
    for (const stage of TEN) {
      const item = path[`item${stage}`]
      // The first stage has no line, as none comes before it; the others alternate between the
      // picture and its mirror image.
      item.imgLine.visible = stage > 1
      item.imgLine.skin = `immortalPalace_json.imp_img${stage % 2 ? 25 : 26}`
      item.setClickHandler(() => this.choose(stage))
    }
    for (const box of THREE) {
      const { imgBox } = ui[`box${box}`]
      // Turns the box about its centre. The position moves by the same half size as the pivot, so
      // the box stays in place: one 80 wide at x 10 gets pivot 40 and x 50.
      imgBox.pivot.set(imgBox.width / 2, imgBox.height / 2)
      imgBox.position.set(imgBox.x + imgBox.width / 2, imgBox.y + imgBox.height / 2)
      live(imgBox, (beat) => {
        // The quarter turn of phase keeps whole beats away from the zero points: beats 0 to 3 give
        // about 6.4, 6.4, -6.4 and -6.4 degrees. A box that isn't ready is set back upright.
        imgBox.rotation = this.ready.has(box) ? SHAKE * Math.sin((beat * Math.PI) / PACE + Math.PI / 4) : 0
      })
    }
    ui.btnGo.guide = '石兵八阵挑战'
    ui.btnGo.setClickHandler(() => {
      // A grey button still takes taps here and answers with the reason.
      if (ui.btnGo.gray) return tip('本关已得三星')
      ModuleMgr.guideModule?.goNextStep('CLICK_NINE_TOWER_CHALLENGE')
      module.toFight()
    })
    ui.btnSweep.setClickHandler(() => this.sweep())
    ui.btnAdd.setClickHandler(() => this.buy())
    ui.btnTips.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.imgReward.setClickHandler(() => mvc.open('NinthTowerGetView', db.nowNinthChapter))
  }
  override onTabOpen() {
    // Clearing the place makes the next `drawPath` set him down and scroll anew, even if chapter
    // and stage are the same as before.
    this.place = ''
    super.onTabOpen()
  }
  private choose(stage: number) {
    const next = db.nextStage(db.nowNinthChapter)
    // Cleared stages and the next one may be chosen. With 1 and 2 cleared, next is 3: a tap on 3
    // is taken, one on 4 gets the message.
    if (stage > next) return tip(`尚未通关第${next}关`)
    db.ninthTier = stage
  }
  private sweep() {
    const { nowNinthChapter: chapter, ninthTier } = db
    // Stars are checked before the sweeps left, so nobody is offered a purchase for a stage that
    // can't be swept yet.
    if (!db.isWhole(chapter, ninthTier)) tip('三星通关后方可扫荡')
    else if (db.ninthTimes > 0) module.ninthSweep(chapter, ninthTier)
    else this.buy()
  }
  private buy() {
    const { left, tap } = db.sale()
    if (left) mvc.open('NinthTowerTimesAddView')
    else tap() // says why not
  }
  override draw() {
    const { ui } = this
    const { nowNinthChapter: chapter, stage } = db
    this.path.visible = ui.btnGo.visible = ui.btnSweep.visible = !!stage
    if (!stage) return // no chapter has opened yet
    ui.title.text = `第${chapter}章`
    this.drawPath()
    this.drawStage(stage)
    this.drawBoxes()
    const { state } = db.completionOf(chapter)
    ui.imgReward.skin = `immortalPalace_json.imp_reward${state === 'done' ? 2 : 1}`
    ui.imgRed.visible = state === 'take'
  }
  private drawPath() {
    const { nowNinthChapter: chapter, ninthTier } = db
    for (const stage of TEN) {
      const item = this.path[`item${stage}`]
      const stars = db.starsAt(chapter, stage)
      item.imgStatue.skin = `immortalPalace_json.imp_state${stage === STAGES ? 2 : 1}${stage === ninthTier ? 1 : 0}`
      item.numLb.text = `第${chapter}-${stage}关`
      for (const n of THREE) item[`s${n}`].skin = star((stars[n - 1] ?? 0) > 0)
    }
    const place = `${chapter} ${ninthTier}`
    // Statues and stars are painted before this return, since they can change while he stays put.
    // Past it, the panel scrolls, which would otherwise undo the player's own scrolling at each
    // redraw.
    if (place === this.place) return
    const [before] = this.place.split(' ').map(Number)
    // He walks within a chapter but is set down at once in another: from "2 4" to "2 5" he walks,
    // from "2 5" to "3 1" he doesn't.
    if (before === chapter) this.lord.go([standAt(ninthTier)])
    else this.lord.stand(standAt(ninthTier))
    this.place = place
    this.scroll()
  }
  /** The stage that is chosen stands in the middle. */
  private scroll() {
    const { itemPanel } = this.ui
    const [, y] = standAt(db.ninthTier)
    // Keeps the view inside the path. With a panel of 600 on a path of 2000, y 100 gives 0, y 1000
    // gives 700 and y 1900 stops at 1400. A path shorter than the panel gives 0.
    itemPanel.scrollTo(0, Math.max(0, Math.min(y - itemPanel.height / 2, this.path.height - itemPanel.height)))
  }
  private drawStage({ condition, power, firstRewards, sweepRewards }: NonNullable<typeof db.stage>) {
    const { ui } = this
    const { nowNinthChapter: chapter, ninthTier } = db
    const stars = db.starsAt(chapter, ninthTier)
    const isWhole = db.isWhole(chapter, ninthTier)
    ui.fightLb.text = StringUtils.numberToShortString(power)
    ui.chapterLb.value = ninthTier
    for (const n of THREE) {
      // A stage may ask for fewer than three things; a place without an id loses its text and its
      // star.
      const id = condition[n - 1]
      ui[`limitLb${n}`].text = id ? (getDefeatCondition(id)?.described ?? '') : ''
      ui[`s${n}`].visible = !!id
      ui[`s${n}`].skin = star((stars[n - 1] ?? 0) > 0)
    }
    ui.btnGo.label = isWhole ? '已三星通关' : '挑 战'
    // More than looks: the click handler from `init` reads this flag to refuse the fight.
    ui.btnGo.gray = isWhole
    ui.list.dataSource = GlobalFuc.showReward(firstRewards, false)
    ui.sweepList.dataSource = sweepRewards
    ui.sweepLb.text = `剩余次数：${db.ninthTimes}`
    ui.btnSweep.gray = !isWhole
  }
  private drawBoxes() {
    const { ui } = this
    const { nowNinthChapter: chapter } = db
    const boxes = db.boxesOf(chapter, (box) => module.getNinthReward(chapter, box))
    const stars = db.starsOf(chapter)
    const most = db.mostStars(chapter)
    // The full length stands for the highest target among the boxes: 5 of 30 stars give 62 of 372.
    // More stars than that don't stretch the bar, and without boxes the 1 avoids a division by
    // zero.
    ui.bar.width = BAR * Math.min(1, stars / (most || 1))
    ui.bar.visible = stars > 0
    ui.barLb.text = `${stars}/${most}`
    // Emptied first, so that a box just claimed stops shaking; the callbacks from `init` read this
    // same set.
    this.ready.clear()
    for (const [i, box] of boxes.entries()) {
      // The cast relies on a chapter having no more than three boxes, in the order of the cells.
      // The request and the preview use the row's own id instead.
      const n = (i + 1) as 1 | 2 | 3
      if (box.state === 'take') this.ready.add(n)
      const cell = ui[`box${n}`]
      cell.boxLb.text = String(box.target)
      cell.imgBox.skin = `immortalPalace_json.imp_box${n}${box.state === 'done' ? 1 : 0}`
      // Set again at each draw, so a tap acts on the state that is shown: claim what is ready,
      // otherwise look inside.
      cell.imgBox.setClickHandler(() => (box.state === 'take' ? box.tap() : mvc.open('NinthTowerBoxPreView', box.id)))
    }
  }
}
