import { showFigure } from '#battle/scene/panel-figure'
import { ImgUrlUtil } from '#cells/img-url-util'
import { SiftConfig } from '#cells/sift'
import { drawStars } from '#cells/stars'
import { campBar } from '#features/heroes/hub/hero-page'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import type { Box, Image, Label } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { canSpend, pay, setButton } from '#play'
import { getFighter } from '#play/players'
import { DB, GD, tip } from '#state'
import './hero-event.module'
import { FighterWuSunViewUI, FighterZhiHuanGiftViewUI, FighterZhiHuanMuBiaoViewUI } from './trial.layout'

const db = DB.ins.fighterActStarDB
/** Styles of the bars of camps. */
const OWN = 21
const OTHERS = 22
const SIZE = 1.5

/** One of the player's heroes leaves, another one comes with his stars. */
export class FighterWuSunZhiHuanView extends panel(FighterWuSunViewUI) {
  static NAME = 'FighterWuSunZhiHuanView'
  override isClickBlank = true
  private camp = 0
  private chosen?: FighterInfo
  /** Who he was when he was chosen. */
  private tid = 0
  private target = 0
  override init() {
    super.init()
    const { campBox, addBox, zhiHuanBtn, btn } = this.ui
    SiftConfig.ins.setSiftCampArr(OWN, [0, ...Object.keys(db.tryRow?.camp ?? {}).map(Number)])
    campBar(campBox, OWN, (camp) => {
      this.camp = camp
    })
    addBox.setClickHandler(() => this.onTarget())
    zhiHuanBtn.setClickHandler(() => this.onTarget())
    btn.setClickHandler(() => this.onExchange())
  }
  override onOpen() {
    this.choose()
    super.onOpen()
    ModuleMgr.fighterActStarModule.getZhiHuanInfo()
  }
  private choose(hero?: FighterInfo) {
    this.chosen = hero
    this.tid = hero?.vo.tid ?? 0
    this.target = 0
  }
  /** Who fights, is locked or linked to another stays: he is told how he gets free. */
  private onHero(hero: FighterInfo) {
    if (!canSpend(hero)) {
      if (!DB.ins.newRoleDB.isFighterLimit(hero, true)) tip('该武将无法进行置换')
      return
    }
    this.choose(hero === this.chosen ? undefined : hero)
  }
  private onTarget() {
    const { chosen } = this
    if (!chosen) return tip('请先选择要置换的武将')
    const choose = (tid: number) => {
      if (this.chosen === chosen) this.target = tid
      this.draw()
    }
    mvc.open('FighterZhiHuanMuBiaoView', { pid: chosen.vo.pid, choose })
  }
  private onExchange() {
    const { chosen, target } = this
    if (!db.exchangesLeft) return tip('置换次数不足')
    if (!chosen) return tip('请先选择要置换的武将')
    if (!target) return tip('请先选择需要置换的武将')
    pay(db.tryRow?.costItem.slice(0, 1) ?? [], () => ModuleMgr.fighterActStarModule.zhiHuan(chosen.vo.pid, target))
  }
  private stand(n: 1 | 2, tid = 0, stars = 0, skin = 0) {
    const { ui } = this
    const parts: { box: Box; name: Box; camp: Image; text: Label; badge: Box } = {
      box: ui[`roleBox${n}`],
      name: ui[`nameBox${n}`],
      camp: ui[`imgCamp${n}`],
      text: ui[`txtName${n}`],
      badge: ui[`starBox${n}`],
    }
    const row = getFighter(tid)
    parts.name.visible = !!row
    showFigure(parts.box, row && DB.ins.fighterSkinDB.getSkinRes(tid, skin, 2), { dir: n === 1 ? GD.ES : GD.SW, size: SIZE })
    if (!row) return
    parts.camp.skin = `common_json.smallcamp_${row.camp}`
    parts.text.text = row.name
    drawStars(parts.badge, stars)
  }
  override draw() {
    const { ui } = this
    const heroes = db.getExchangeable(this.camp)
    // He may have left, or has become another one.
    if (this.chosen && (this.chosen.vo.tid !== this.tid || !db.getExchangeable().includes(this.chosen))) this.choose()
    const { chosen, target } = this
    const { tid, stars = 0, wearSkin } = chosen?.vo ?? {}
    this.stand(1, tid, stars, wearSkin)
    this.stand(2, target, stars)
    ui.addBox.visible = !target
    ui.zhiHuanBtn.visible = target > 0
    ui.lb.text = `置换次数：${db.exchangesLeft}/${db.tryRow?.limit ?? 0}`
    const [cost] = db.tryRow?.costItem ?? []
    ui.costBox.visible = !!cost && target > 0
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(cost?.id)
    ui.costLb.text = cost ? `${DB.ins.bagDB.getItemNumById(cost.id)}/${cost.num}` : ''
    ui.list.dataSource = heroes.map((hero) => ({
      hero: { tid: hero.vo.tid, stars: hero.vo.stars, level: hero.vo.level, skin: hero.vo.wearSkin },
      selected: hero === chosen,
      tap: () => this.onHero(hero),
    }))
    ui.noneLb.visible = !heroes.length
  }
}

/** Who comes in his place. */
export class FighterZhiHuanMuBiaoView extends panel(FighterZhiHuanMuBiaoViewUI)<{ pid: number; choose: (tid: number) => void }> {
  static NAME = 'FighterZhiHuanMuBiaoView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  private camp = 0
  private target = 0
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      if (!this.target) return tip('请先选择需要置换的武将')
      this.param.choose(this.target)
      this.close()
    })
  }
  private get hero() {
    return DB.ins.roleDB.getFighterInfo(this.param.pid)
  }
  override onOpen(param: { pid: number; choose: (tid: number) => void }) {
    this.param = param
    const { hero } = this
    if (hero && !this.ui.campBox.children.length) {
      SiftConfig.ins.setSiftCampArr(OTHERS, db.getTargets(hero).camps)
      campBar(this.ui.campBox, OTHERS, (camp) => {
        this.camp = camp
      })
    }
    super.onOpen(param)
  }
  override draw() {
    const { hero } = this
    if (!hero) return this.close()
    const { level, stars } = hero.vo
    const fits = (tid: number) => !this.camp || getFighter(tid)?.camp === this.camp
    this.ui.list.dataSource = db
      .getTargets(hero)
      .heroes.filter(fits)
      .map((tid) => ({
        hero: { tid, level, stars },
        selected: tid === this.target,
        tap: () => {
          this.target = tid
        },
      }))
  }
}

/** The pack beside it. */
export class FighterActZhiHuanGiftView extends panel(FighterZhiHuanGiftViewUI) {
  static NAME = 'FighterActZhiHuanGiftView'
  override isClickBlank = true
  override onOpen() {
    super.onOpen()
    ModuleMgr.fighterActStarModule.getZhiHuanInfo()
  }
  override draw() {
    const { ui } = this
    const pack = db.getPack()
    ui.bg.skin = `fighterActStar/bg/${db.tryRow?.pic}.png`
    ui.numLine.value = db.tryRow?.tag ?? 0
    ui.list.dataSource = pack.items
    ui.limitLb.text = pack.limit
    setButton(ui.btn, pack)
  }
}
