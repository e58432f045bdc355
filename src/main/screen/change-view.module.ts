import { App } from '#base'
import { Ease, Tween } from '#engine/tween'
import { Box, Image } from '#kit'
import { Module, ModuleMgr, MvcConst, mvc, RootContainer } from '#mvc'
import { set } from '#set'

declare module '#names' {
  interface Notices {
    /** What the clouds covered is there. */
    CLOSE_YUN_EFF: []
  }
  interface Modules {
    changeViewModule: ChangeViewModule
  }
}

const WAIT = 200
const COME = 300
const CLOSE = 260
const GO = 250
/** Should the city never come. */
const LONGEST = 8000
/** Three banks of cloud: where they wait, and where they meet. */
const BANKS = [
  { from: 2000, to: 900 },
  { from: 1700, to: 350 },
  { from: -1200, to: -330 },
]

/** Clouds close over one tab and open over the city. */
export class ChangeViewModule extends Module {
  private cloudBox?: Box
  private isCloudEff = false
  private timer = -1
  override init() {
    mvc.on('CLOSE_YUN_EFF', this.cloudEff2, this)
  }
  private get banks() {
    if (!this.cloudBox) {
      this.cloudBox = set(new Box(), { touch: 'none' })
      for (const _ of BANKS) this.cloudBox.ac(set(new Image('mainCity_json.cloud'), { width: 1550, height: 1000 }))
    }
    this.cloudBox.x = -415
    return this.cloudBox.children as Image[]
  }
  /** Covers the screen, opens the view, and tells so. */
  showCloudEff(view: 'MainCityView', done: () => void) {
    const banks = this.banks
    RootContainer.getInstance().addChild(MvcConst.TOP_LAYER, this.cloudBox!)
    this.isCloudEff = this.cloudBox!.visible = true
    this.cloudBox!.touch = 'self' // a tap on another tab meanwhile would be undone
    this.timer = App.timer.doOnce(LONGEST, this.cloudEff2, this, null, this.timer)
    for (const [i, bank] of banks.entries()) {
      const { from, to } = BANKS[i]!
      Tween.removeTweens(bank)
      set(bank, { y: from, alpha: 0.5 })
      const come = Tween.get(bank)
        .wait(WAIT)
        .to({ y: from + (to - from) * 0.85, alpha: 0.8 }, COME, Ease.sine.out)
        .to({ y: to, alpha: 1 }, CLOSE)
      if (i) continue
      come.call(() => {
        mvc.open(view)
        done()
      })
    }
  }
  private cloudEff2() {
    if (!this.isCloudEff) return
    this.isCloudEff = false
    this.cloudBox!.touch = 'none'
    for (const [i, bank] of this.banks.entries()) {
      const go = Tween.get(bank).to({ y: BANKS[i]!.from, alpha: 0 }, GO)
      if (!i) go.call(this.endCloudEff, this)
    }
  }
  endCloudEff() {
    for (const bank of this.banks) Tween.removeTweens(bank)
    this.cloudBox!.visible = false
  }
  /** On the battle field the finger points to the fight itself. */
  endWarEff() {
    const { falseGuideModule } = ModuleMgr
    if (falseGuideModule?.toWarStep !== 1) return
    falseGuideModule.toWarStep = 2
    falseGuideModule.showToWar()
  }
}
ModuleMgr.changeViewModule = new ChangeViewModule()
