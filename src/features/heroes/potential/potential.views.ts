import { App } from '#base'
import { CostItem2 } from '#cells/costs'
import { drawHeroPage } from '#cells/hero-stage'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawStars } from '#cells/stars'
import { current, LENT } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { type Hero, pay, shortOf, tellShort } from '#play'
import { DB, factorPrice, factorText, tip, valueAt } from '#state'
import { celebration } from '#windows/celebration'
import { RefundWin } from '#windows/refund'
import { PAGE, PotentialSelSkillViewUI, PotentialSkillTipUI, PotentialSuccViewUI, PotentialViewUI } from './potential.layout'
import { getPotential, getPotentialS, getPotentialStar } from './potential.tables'
import { numOf, trainedOf } from './rules'

const HELP = 52001
const FACTOR = { share: 22005, fee: 22006 }
/** Automatic training looks so often whether the next one can go out. */
const EVERY = 100

/** Trains what lies in a hero: three attributes, then a star, with places for skills. */
export class PotentialView extends panel(PotentialViewUI)<Hero> {
  static NAME = 'PotentialView'
  private timer = -1

  override init() {
    super.init()
    const { btnHelp, btnReset, btnOK, btnSkill } = this.ui
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    btnReset.setClickHandler(() => (this.isAuto ? tip('请先停止提升') : mvc.open('PotentialResetView', this.param.vo.pid)))
    btnSkill.setClickHandler(() => this.choose())
    btnOK.setClickHandler(() => this.go())
  }
  override onOpen(hero: Hero) {
    this.halt()
    DB.ins.newRoleDB.isPopBreak = false
    super.onOpen(hero)
  }
  override onClose() {
    super.onClose()
    this.halt()
    DB.ins.newRoleDB.isPopBreak = true
    if (DB.ins.giftPushDB) DB.ins.giftPushDB.moduleFlag = false
  }
  private get isAuto() {
    return this.timer >= 0
  }
  private choose = () => {
    const hero = current(this.param)
    if (hero?.vo.failureTime) tip(LENT)
    else if (hero) mvc.open('PotentialSelSkillView', hero)
  }

  override draw() {
    const { potentialDB } = DB.ins
    const { ui } = this
    const hero = current(this.param)
    const row = hero && potentialDB.rowOf(hero)
    if (!hero || !row) return this.close() // spent, or his time has run out
    const { pid, potentialData: data, failureTime } = hero.vo
    const isFull = potentialDB.isFullAttr(hero)
    const isTop = isFull && potentialDB.isMaxStar(hero)
    drawHeroPage(ui, hero, PAGE)
    ui.txtName.text = `${data.star}星潜能`
    ui.starBox.visible = data.star > 0
    drawStars(ui.starBox, data.star)
    ui.btnReset.visible = potentialDB.checkCanReset(hero) && !failureTime
    ui.bars.dataSource = (getPotential(data.id)?.icon ?? []).map((entry, i) => {
      const [attribute, icon = ''] = entry.split('#')
      const id = Number(attribute)
      const value = trainedOf(data, id)
      return {
        of: `${pid} ${id} ${data.star}`,
        id,
        icon,
        value,
        max: numOf(row.max, id),
        total: value + numOf(row.attr, id),
        film: `UI2030_${i + 1}`,
      }
    })
    this.drawPlaces(hero)
    ui.trialBox.visible = !!failureTime
    ui.upBox.visible = !failureTime
    const cost = isTop ? [] : isFull ? row.costS : row.costL.slice(0, 1)
    new CostItem2(ui.cost).setData(cost)
    ui.autoCheckBox.visible = !isFull
    ui.btnOK.label = isTop ? '已满星' : isFull ? '升星' : this.isAuto ? '停止' : ui.autoCheckBox.selected ? '自动提升' : '提升'
    ui.btnOK.gray = isTop
    ui.btnOK.showPoint = isFull && !isTop && !shortOf(cost)
  }
  private drawPlaces(hero: Hero) {
    const { potentialDB } = DB.ins
    const { skills } = hero.vo.potentialData
    const places = Array.from({ length: potentialDB.getMaxStarTab(hero)?.hole ?? 0 }, (_, i) => i + 1)
    const open = potentialDB.rowOf(hero)?.hole ?? 0
    this.ui.list.dataSource = places.map((place) => {
      const skill = valueAt(skills, place)
      const isShut = place > open
      const star = potentialDB.starOf(hero, ({ hole }) => hole >= place)
      const [name = '', icon = ''] = getPotentialS(skill)?.res ?? []
      const tap = () => (isShut ? tip(`潜能${star}星解锁`) : skill ? mvc.open('PotentialSkillTip', skill) : this.choose())
      const change = skill && !isShut ? this.choose : undefined
      return { icon, name: isShut ? `${star}星解锁` : name, isEmpty: !isShut && !skill, isShut, tap, change }
    })
  }

  private go() {
    if (this.isAuto) return this.endAuto()
    const hero = current(this.param)
    if (this.ui.autoCheckBox.selected && hero && !DB.ins.potentialDB.isFullAttr(hero))
      this.timer = App.timer.doLoop(EVERY, () => {
        if (ModuleMgr.potentialModule.isReady) this.step(true)
      })
    this.step(this.isAuto)
  }
  private halt() {
    App.timer.clearTimer(this.timer)
    this.timer = -1
  }
  private endAuto() {
    this.halt()
    this.ui.autoCheckBox.selected = false
    this.draw()
  }
  /** One training, or, once all is full, the next star. */
  private step(isAuto: boolean) {
    const { potentialDB } = DB.ins
    const hero = current(this.param)
    const row = hero && potentialDB.rowOf(hero)
    if (!hero || !row) return this.endAuto()
    const { pid } = hero.vo
    const isFull = potentialDB.isFullAttr(hero)
    if (isFull && isAuto) return this.endAuto()
    if (isFull && potentialDB.isMaxStar(hero)) return tip('已满星')
    const short = (missing: { id: number }) => {
      this.endAuto()
      tellShort(missing)
    }
    const { potentialModule } = ModuleMgr
    pay(
      isFull ? row.costS : row.costL,
      () => (isFull ? potentialModule.requestUpStar(pid) : potentialModule.requestUpgrade(pid, () => this.isOpen && this.endAuto())),
      { short },
    )
  }
}

/** As many skills as there are places. */
export class PotentialSelSkillView extends panel(PotentialSelSkillViewUI)<Hero> {
  static NAME = 'PotentialSelSkillView'
  override lv = MvcConst.VIEW_LV_3
  private chosen: number[] = []
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => ModuleMgr.potentialModule.requestSelSkillList(this.param.vo.pid, this.chosen))
  }
  override onOpen(hero: Hero) {
    this.chosen = hero.vo.potentialData.skills.flatMap(({ value }) => (value > 0 ? value : []))
    super.onOpen(hero)
  }
  override draw() {
    const { potentialDB } = DB.ins
    const hero = current(this.param)
    if (!hero) return this.close()
    const most = potentialDB.rowOf(hero)?.hole ?? 0
    this.ui.txtNum.text = `可选择个数：${this.chosen.length}/${most}`
    this.ui.list.dataSource = [...new Set(potentialDB.getMaxStarTab(hero)?.skill)].map((id) => {
      const [name = '', icon = ''] = getPotentialS(id)?.res ?? []
      const star = potentialDB.starOf(hero, ({ skill }) => skill.includes(id))
      const isShut = hero.vo.potentialData.star < star
      const tap = () => {
        if (this.chosen.includes(id)) this.chosen = this.chosen.filter((one) => one !== id)
        else if (this.chosen.length < most) this.chosen.push(id)
        else tip('已达到选择上限')
      }
      const tell = () => void (isShut || mvc.open('PotentialSkillTip', id))
      return { icon, name, isChosen: this.chosen.includes(id), lock: isShut ? `${star}星解锁` : '', tap, tell }
    })
  }
}
export class PotentialSkillTip extends panel(PotentialSkillTipUI)<number> {
  static NAME = 'PotentialSkillTip'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const { res: [name = '', icon = ''] = [], type = '', des = '' } = getPotentialS(this.param) ?? {}
    this.ui.skillIcon.skin = ImgUrlUtil.getSkillUrl(icon)
    this.ui.skillName.text = name
    this.ui.skillType.text = type
    this.ui.skillDesc.text = des
  }
}

/** What a new star has brought. */
export class PotentialSuccView extends celebration(PotentialSuccViewUI, 'starUp')<Hero> {
  static NAME = 'PotentialSuccView'
  override draw() {
    const { id, star } = this.param.vo.potentialData
    const [before, now] = [getPotentialStar(id, star - 1), getPotentialStar(id, star)]
    if (!before || !now) return
    const places = now.hole - before.hole
    const more = now.skill
      .filter((one) => !before.skill.includes(one))
      .map((one) => `<font color="#6dc9a4">【${getPotentialS(one)?.res[0]}】</font>`)
    this.ui.txtEffect.text = [
      places > 0 ? `潜能技能格子+${places}` : '',
      star > 1 ? '技能效果提升' : '',
      more.length ? `可选技能增加${more.join('/')}` : '',
    ]
      .filter(Boolean)
      .join('<br/>')
    this.ui.attrList.dataSource = now.attr
  }
}

export class PotentialResetView extends RefundWin<number> {
  static NAME = 'PotentialResetView'
  override onOpen(pid: number) {
    DB.ins.potentialDB.refund = []
    super.onOpen(pid)
    ModuleMgr.potentialModule.requesResetShow(pid)
  }
  override offer() {
    const hero = DB.ins.roleDB.getFighterInfo(this.param)
    if (!hero || !DB.ins.potentialDB.checkCanReset(hero)) return
    return {
      thing: { item: { id: hero.tab.id, num: 1, extra: hero.vo.stars } },
      title: '潜能重置',
      question: `潜能重置后将返还${Number(factorText(FACTOR.share)) / 100}%消耗材料`,
      back: DB.ins.potentialDB.refund,
      cost: [factorPrice(FACTOR.fee)],
      label: '重 置',
      stays: true,
      send: () => ModuleMgr.potentialModule.requesReset(this.param),
    }
  }
}
