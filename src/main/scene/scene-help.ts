/*
 * Slides two sides of cloud over the land and apart again, and can lay a blocker over the screen
 * that keeps touches from what lies beneath. showCloud builds the sides afresh at each call, and
 * hideCloud waits out the rest of their way in before it sends them off and destroys them. The
 * sides and their times live in one shared instance, so both calls have to go through ins(). The
 * notices mark the end of a run, not its beginning.
 */
import { engineTime } from '#base'
import { STAGE } from '#engine/stage'
import { Ease, Tween } from '#engine/tween'
import { Box, Component, Image } from '#kit'
import { MvcConst, mvc, RootContainer } from '#mvc'
import { Setup } from '#res'
import { set } from '#set'
import '#main/screen/screen.pictures'

declare module '#names' {
  interface Notices {
    /** The land is covered. */
    SHOW_CLOUD_OK: []
    HIDE_CLOUD_OK: []
  }
}
const CLOSE = 864
const OPEN = 1000
/** Where the banks of a side lie, by shares of the screen's height. */
const BANKS = [-0.12, 0.2, 0.52]

/** What helps from one land to the next: clouds that close over it and open again, and what keeps fingers off meanwhile. */
export class SceneHelp {
  private static one?: SceneHelp
  static ins() {
    SceneHelp.one ??= new SceneHelp()
    return SceneHelp.one
  }
  private readonly blocker = set(new Component(), { touch: 'self' })
  private readonly clouds = set(new Box(), { touch: 'none' })
  private sides: Box[] = []
  private closedAt = 0
  private isShown = false

  private get stage() {
    const { wpx, hpx } = Setup
    return { x: -wpx, y: -hpx, width: STAGE.width + 2 * wpx, height: STAGE.height + 2 * hpx }
  }
  disableOperation(isOff: boolean) {
    if (isOff) RootContainer.getInstance().addChild(MvcConst.TOP_LAYER, set(this.blocker, this.stage))
    else this.blocker.removeFromParent()
  }

  private bank(from: number) {
    const { width, height } = this.stage
    const side = this.clouds.ac(new Box())
    for (const [i, share] of BANKS.entries()) {
      // The left side spans -0.14 to 0.78 of the width and the right one 0.22 to 1.14, so they
      // overlap in the middle and leave no gap.
      const look = { x: from * 0.36 * width - 0.14 * width, y: share * height, width: 0.92 * width, height: 0.6 * height }
      side.ac(set(new Image('mainCity_json.cloud'), { ...look, x: look.x + (i % 2) * 0.06 * width }))
    }
    return side
  }
  /** Below the main screen's own controls: those stay at hand. */
  showCloud() {
    const { clouds, stage } = this
    this.drop()
    clouds.position.set(stage.x, stage.y)
    RootContainer.getInstance().viewBottomLayer.addChildAt(clouds, 0)
    this.isShown = true
    this.closedAt = engineTime() + CLOSE
    this.sides = [0, 1].map((side) => set(this.bank(side), { x: side ? stage.width : -stage.width }))
    for (const [i, side] of this.sides.entries()) {
      const come = Tween.get(side).to({ x: 0 }, CLOSE, Ease.sine.in)
      // Both sides arrive together, and one alone tells so: the notice goes out once.
      if (i) come.call(() => mvc.send('SHOW_CLOUD_OK'))
    }
  }
  /** They close before they open. */
  hideCloud() {
    // A second call while they open ends here too: they vanish at once, and no HIDE_CLOUD_OK
    // follows.
    if (!this.isShown) return this.drop()
    this.isShown = false
    const { width } = this.stage
    for (const [i, side] of this.sides.entries()) {
      // Asked 300 ms after showCloud, a side waits the other 564 first, so its way out doesn't
      // pull against its way in.
      const go = Tween.get(side)
        .wait(Math.max(0, this.closedAt - engineTime()))
        .to({ x: i ? width : -width }, OPEN, Ease.sine.out)
      if (i)
        go.call(() => {
          this.drop()
          mvc.send('HIDE_CLOUD_OK')
        })
    }
  }
  private drop() {
    for (const side of this.sides.splice(0)) {
      Tween.removeTweens(side)
      side.destroy()
    }
    this.clouds.removeFromParent()
  }
}
