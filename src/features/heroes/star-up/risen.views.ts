import { drawHero } from '#cells/cards'
import { stamp } from '#cells/motion'
import { Tween } from '#engine/tween'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { getGeneralStarPhase, getGeneralStarPhaseStep } from '#features/heroes/roster/heroes.tables'
import type { Image } from '#kit'
import type { DBPlayer } from '#media'
import { ModuleMgr } from '#mvc'
import { asItems, attrRows, DB } from '#state'
import { celebration } from '#windows/celebration'
import { NewRoleStarTipsUI } from './risen.layout'

const TURNING = 60
const TIER = 5
/** When the new star begins to fall, when it has landed, and when the numbers come. */
const FALLS = 320
const LANDS = 530
const TELLS = 830

type Attrs = readonly { key: number; value: number }[]
export interface Risen {
  info: FighterInfo
  /** His stars now; left out: `word` says what he has won. */
  stars?: number
  word?: string
  /** His stars before, if they have changed without winning one. */
  from?: number
  before: Attrs
  /** Only these attributes; left out: all that he has. */
  only?: readonly number[]
}

/** A hero has risen: dark, he himself, the new star, the words, the numbers, one after the other. */
export const riseWin = (bone: string) =>
  class Rise<Param> extends celebration(NewRoleStarTipsUI, bone, TURNING)<Param> {
    override fanfare = 0
    private told = false
    /** What there is to tell; read again whenever the server has said more. */
    risen(): Risen | undefined {
      return undefined
    }
    override onOpen(param: Param) {
      super.onOpen(param)
      ModuleMgr.guideModule?.onNextStep('CLICK_REWARD_CLOSE')
      const { rays, roleImg, curWin, attrList, starBox } = this.ui
      const { stars = 0 } = this.risen() ?? {}
      const star = this.stars()[(stars - 1) % TIER]
      if (star) star.alpha = 0 // its place is kept
      curWin.alpha = 0
      Tween.get(rays).to({ alpha: 1 }, 260)
      Tween.get(this.ui)
        .wait(FALLS)
        .call(() => {
          if (!star) return
          starBox.commitMeasure() // on a slow phone they haven't closed up yet, and would do so around this one while it is large
          star.alpha = 1
          stamp(star, 300, 4)
        })
        .wait(LANDS - FALLS)
        .call(() => {
          const { x, y } = roleImg
          Tween.get(roleImg)
            .to({ x: x - 7, y: y + 9 }, 30)
            .to({ x: x + 5, y: y - 4 }, 40)
            .to({ x, y }, 60)
          curWin.alpha = 1
          stamp(curWin, 220, 1.3)
        })
        .wait(TELLS - LANDS)
        .call(() => {
          this.told = true
          this.draw()
          Tween.get(attrList).to({ alpha: 1 }, 200)
        })
    }
    private stars(): Image[] {
      const { star1, star2, star3, star4, star5 } = this.ui
      return [star1, star2, star3, star4, star5]
    }
    override draw() {
      const now = this.risen()
      if (!now) return
      const { info, stars = 0, word = '', from = info.vo.stars, before, only } = now
      const { ui } = this
      const { tid, wearSkin: skin, level } = info.vo
      ui.roleImg.skin = `role/newbig/${DB.ins.fighterSkinDB.getSkinRes(tid, skin)}.png`
      drawHero(ui.preWin, { tid, skin, level, stars: stars ? stars - 1 : from })
      drawHero(ui.curWin, { tid, skin, level, stars: stars || info.vo.stars })
      ui.skillName2.text = word
      for (const [i, star] of this.stars().entries()) {
        star.skin = `newrolestar_json.bigStar${Math.max(1, Math.ceil(stars / TIER))}`
        if (i > (stars - 1) % TIER || !stars) star.visible = false
      }
      if (!this.told) return
      const rows = attrRows(asItems(before), info.attributes2())
      ui.attrList.dataSource = only
        ? rows.filter(({ id }) => only.includes(id))
        : rows.sort((a, b) => +(b.next > b.num) - +(a.next > a.num))
    }
  }

/** His next star. */
export class NewRoleStarTipsView extends riseWin('starUp_1')<FighterInfo> {
  static NAME = 'NewRoleStarTipsView'
  override risen = () => ({ info: this.param, stars: this.param.vo.stars, before: DB.ins.newRoleDB.lastStarAttr })
}

interface Step {
  /** 1: a step is taken (`star2`); else all of them, and a star is won. */
  type: number
  info: FighterInfo
  star2?: number
  star?: number
}
/** Heroes who rise in steps. */
export class NewRoleStarSecondSuccView extends riseWin('starUp_1')<Step> {
  static NAME = 'NewRoleStarSecondSuccView'
  override onOpen(param: Step) {
    super.onOpen(param)
    if (param.type === 1) (this.ui.boxBone.childAt(0) as DBPlayer).url = 'elevation_success'
  }
  override risen() {
    const { type, info, star2 = 0, star = 0 } = this.param
    const phase = DB.ins.newRoleDB.getStarLib2(info.vo.tid, info.vo.stars)
    const before = DB.ins.newRoleDB.lastStarAttr
    const idsOf = (list?: readonly { id: number }[]) => list?.map(({ id }) => id) // the last star has no steps: all attributes show
    if (type !== 1) return { info, stars: star, before, only: idsOf(getGeneralStarPhase(phase)?.starAttr) }
    const step = getGeneralStarPhaseStep(phase, star2)
    return { info, word: step?.name, before, only: idsOf(step?.starAttrS) }
  }
}
