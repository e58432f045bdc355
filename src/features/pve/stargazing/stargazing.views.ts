import { TimeUtils } from '#base'
import { CostItem } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { film, flash, pause } from '#cells/films'
import { reach } from '#cells/goals'
import { Tween } from '#engine/tween'
import { RecruitTenAlert } from '#features/recruit/card-table/card-table.views'
import { page } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { countdown, pay, tapPrize, tellItem } from '#play'
import { set } from '#set'
import { DB } from '#state'
import { tabWin } from '#windows/tab-win'
import { RingLight } from './ring-light'
import { KINDS, type Kind, STARS } from './rules'
import { Sky } from './sky'
import { MIDDLE, markAt, StarTowerViewUI, seatOf, starTowerTab1UI, starTowerTab2UI } from './stargazing.layout'

const db = DB.ins.starTowerDB
const module = ModuleMgr.starTowerModule
const SEATS = [0, 1, 2, 3, 4, 5, 6, 7] as const
const BAR = 438
const LOOK = {
  1: { seat: 11, lit: 12, gleam: 'UI2020_2', word: '观星' },
  2: { seat: 13, lit: 14, gleam: 'UI2020_3', word: '观日' },
} as const
/** In milliseconds, how long new prizes take from the sphere to their seats. */
const DEALT = 150

const pageOf = (kind: Kind) =>
  class StarTowerTab extends page(kind === 1 ? starTowerTab1UI : starTowerTab2UI) {
    private light!: RingLight
    private costs!: readonly CostItem[]
    override init() {
      super.init()
      const { ui } = this
      drift(ui.airBox, { skin: 'weather_json.star', count: 3, pace: [34, 15], area: [-300, -300, 1500, 900], size: [1, 2] })
      ui.skyBox.ac(new Sky(kind))
      for (const i of SEATS) {
        ui[`item${i}`].imgBg.skin = `starTower_json.startower_img${LOOK[kind].seat}`
        ui[`item${i}`].imgSel.skin = `starTower_json.startower_img${LOOK[kind].lit}`
      }
      this.costs = [ui.costItem1, ui.costItem2, ui.refreshCost].map((one) => new CostItem(one))
      this.light = new RingLight(ui, SEATS.length, (at) => {
        for (const i of SEATS) {
          const { imgSel, effBox } = ui[`item${i}`]
          imgSel.visible = i === at
          if (i === at) flash(effBox, LOOK[kind].gleam, { scale: 1.1 })
          else pause(effBox, LOOK[kind].gleam)
        }
      })
      ui.btnOne.label = `${LOOK[kind].word}1次`
      ui.btnMul.label = `${LOOK[kind].word}10次`
      if (kind === 1) ui.btnOne.guide = '观星一次'
      ui.btnOne.setClickHandler(() => this.ask(1))
      ui.btnMul.setClickHandler(() => this.ask(10))
      ui.btnRefresh.setClickHandler(() => module.refreshInfo(kind, () => this.deal()))
    }
    /** New prizes come out of the sphere. */
    private deal() {
      if (this.ui.destroyed) return // they may come after the player has left
      for (const [i, { x, y }] of SEATS.map(seatOf).entries()) {
        const seat = this.ui[`item${i as 0}`]
        Tween.removeTweens(seat)
        seat.position.set(MIDDLE.x, MIDDLE.y)
        Tween.get(seat as { x: number; y: number }).to({ x, y }, DEALT)
      }
    }
    private ask(count: 1 | 10) {
      if (!module.drawn[kind].isBusy) pay([db.costOf(kind, count)], () => module.getReward(kind, count))
    }
    override onTabOpen() {
      super.onTabOpen()
      module.getStarTowerInfo(kind)
      this.light.wander()
      module.drawn[kind].play = ({ girds }, end) => {
        this.light.run((girds.at(-1) ?? 1) - 1, end)
        return () => this.light.wander()
      }
      if (kind === 1) ModuleMgr.guideModule?.goNextStep('TONGQUETAI_STARBUILDING')
    }
    override onTabClose() {
      super.onTabClose()
      module.drawn[kind].close()
      this.light.out()
    }
    override draw() {
      const { ui } = this
      const info = db.infos[kind]
      const prizes = info?.gridInfos ?? []
      for (const i of SEATS) {
        const { item, imgGet } = ui[`item${i}`]
        const prize = prizes[i] && { id: prizes[i].key, num: prizes[i].value }
        drawItem(item, prize)
        item.setClickHandler(() => prize && tellItem(prize))
        item.gray = imgGet.visible = !!info?.notAvailableGrids.includes(i + 1)
      }
      this.drawTargets(info?.point ?? 0)
      const [one, ten, refresh] = this.costs as [CostItem, CostItem, CostItem]
      one.setData(db.priceText(kind, 1))
      ten.setData(db.priceText(kind, 10))
      const token = db.costOf(kind, 1).id
      drawItem(ui.cItem, { id: token, num: 1 })
      ui.currency.text = String(DB.ins.bagDB.getItemNumById(token))
      const [price] = db.refreshCost(kind)
      ui.refreshCost.visible = !!price
      if (price) refresh.setData(`[1,${price.id},${price.num}]`)
      ui.btnRefresh.showPoint = !!info && !price
      countdown(ui.timeLb, db.freeAt(kind), (left) => `${TimeUtils.format4(left)}后免费`, info ? '本次免费' : '')
    }
    private drawTargets(point: number) {
      const { ui } = this
      const targets = db.targets(kind, (id) => module.getTargetReward(kind, id))
      const most = targets.at(-1)?.demand ?? 0
      ui.barLb.text = `${point}/${most}`
      const stops = targets.map(({ demand: need }, i) => ({ need, x: markAt(i) }))
      set(ui.bar, { visible: point > 0, width: reach(point, stops, BAR) })
      for (const [i, mark] of [ui.barItem0, ui.barItem1, ui.barItem2, ui.barItem3, ui.barItem4].entries()) {
        const target = targets[i]
        mark.visible = !!target
        if (!target) continue
        drawItem(mark.item, target.items[0])
        mark.valLb.text = String(target.demand)
        mark.imgGet.visible = false // the item bears its tick
        mark.redDot.visible = target.state === 'take'
        film(mark.effBox, 'ready', target.state === 'take' ? 'UI2020_1' : '', { scale: 0.8 })
        mark.setClickHandler(() => tapPrize(target))
      }
    }
  }
export const StarTowerTab1 = pageOf(1)
export const StarTowerTab2 = pageOf(2)

/** What the light has rested on. */
export class StarTowerRewardView extends RecruitTenAlert {
  static override NAME = 'StarTowerRewardView'
  override isNeedSoundEffect = false
}

export class StarTowerView extends tabWin(StarTowerViewUI, 'star-tower', [...KINDS]) {
  static NAME = 'StarTowerView'
  static ID = STARS
  override isBare = true // the points stand there
}
