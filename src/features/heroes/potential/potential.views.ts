/*
 * Shows a hero's potential and lets the player train it, raise its star, choose skills for its
 * places and reset it. The views keep little themselves: the hero on the screen, the training
 * timer, the skills being chosen and the refund all lie in potentialDB, and requests go out
 * through potentialModule. Drawing looks the hero up again with current(), because his record may
 * have been replaced since the window opened. A press of the main button leads through go() to
 * step(), which decides between a training and a star and pays for it.
 */
import { App } from '#base'
import { CostItem2 } from '#cells/costs'
import { drawHeroPage } from '#cells/hero-stage'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawStars } from '#cells/stars'
import { current, LENT } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { Net } from '#net/socket'
import { type Hero, pay, shortOf, tellShort } from '#play'
import { DB, factorPrice, factorText, tip } from '#state'
import { celebration } from '#windows/celebration'
import { RefundWin } from '#windows/refund'
import { PAGE, PotentialSelSkillViewUI, PotentialSkillTipUI, PotentialSuccViewUI, PotentialViewUI } from './potential.layout'
import { getPotential, getPotentialS, getPotentialStar } from './potential.tables'
import { numOf, trainedOf } from './rules'

const HELP = 52001
/**
 * The share is in hundredths of a percent: 8000 is shown as 80%.
 */
const FACTOR = { share: 22005, fee: 22006 }
/** Automatic training looks so often whether the next one can go out. */
const EVERY = 100

/** Trains what lies in a hero: three attributes, then a star, with places for skills. */
export class PotentialView extends panel(PotentialViewUI)<Hero> {
  static NAME = 'PotentialView'

  override init() {
    super.init()
    const { btnHelp, btnReset, btnOK, btnSkill, autoCheckBox } = this.ui
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    btnReset.setClickHandler(() => (DB.ins.potentialDB.isAutoUp ? tip('请先停止提升') : mvc.open('PotentialResetView', this.param.vo.pid)))
    btnSkill.setClickHandler(() => this.choose())
    btnOK.setClickHandler(() => this.go())
    autoCheckBox.setClickHandler(() => this.breakOff())
    // The listener outlives a closed window and goes only with onDestroy, which must name the same
    // method and owner to take it off.
    Net.cmds.on('SOCEKT_CLOSE', this.breakOff, this)
  }
  override onDestroy() {
    super.onDestroy()
    Net.cmds.off('SOCEKT_CLOSE', this.breakOff, this)
  }
  override onOpen(hero: Hero) {
    // The timer is shared through potentialDB and step() reads this.param, so a loop left running
    // would go on with the new hero unasked.
    this.halt()
    DB.ins.potentialDB.currFighterInfo = hero
    DB.ins.newRoleDB.isPopBreak = false
    super.onOpen(hero)
  }
  override onClose() {
    super.onClose()
    this.halt()
    DB.ins.newRoleDB.isPopBreak = true
    if (DB.ins.giftPushDB) DB.ins.giftPushDB.moduleFlag = false
  }
  /**
   * An arrow field, because drawPlaces hands it on as a bare function and it still needs its view.
   */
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
    const isFull = potentialDB.isFullAttr(pid)
    // The top star alone is not the end: a hero at star 5 with 10 trained still has training to
    // do, and only full bars there gray the button.
    const isTop = isFull && potentialDB.isMaxStar(data.id, data.star)
    drawHeroPage(ui, hero, PAGE)
    ui.txtName.text = `${data.star}星潜能`
    ui.starBox.visible = data.star > 0
    drawStars(ui.starBox, data.star)
    ui.btnReset.visible = potentialDB.checkCanReset(hero) && !failureTime
    // Each entry reads "attribute#picture#picture", and the first two parts are used here. The
    // total adds training and star: 200 trained and 300 from the star show 500. The key in `of`
    // changes with hero, attribute and star.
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
    // A training shows just the first entry of its cost, though step() pays the whole list.
    const cost = isTop ? [] : isFull ? row.costS : row.costL.slice(0, 1)
    new CostItem2(ui.cost).setData(cost)
    ui.autoCheckBox.visible = !isFull
    // The order matters: full bars win over the tick and a running loop, since the press then
    // means a star.
    ui.btnOK.label = isTop ? '已满星' : isFull ? '升星' : potentialDB.isAutoUp ? '停止' : ui.autoCheckBox.selected ? '自动提升' : '提升'
    ui.btnOK.gray = isTop
    ui.btnOK.showPoint = isFull && !isTop && !shortOf(cost)
  }
  private drawPlaces(hero: Hero) {
    const { potentialDB } = DB.ins
    const { id, star: now } = hero.vo.potentialData
    const open = potentialDB.getSelectedNumLimit(id, now)
    // With one place open, place 2 is shut and names the first star whose `hole` reaches 2. A tap
    // on a shut place tells that star, on a filled one shows its skill, and on an empty one opens
    // the choice.
    this.ui.list.dataSource = potentialDB.getMainShowSkillList(id, now).map(({ location: place, skillId: skill }) => {
      const isShut = place > open
      const star = potentialDB.starOf(id, ({ hole }) => hole >= place)
      const [name = '', icon = ''] = getPotentialS(skill)?.res ?? []
      const tap = () => (isShut ? tip(`潜能${star}星解锁`) : skill ? mvc.open('PotentialSkillTip', skill) : this.choose())
      const change = skill && !isShut ? this.choose : undefined
      return { icon, name: isShut ? `${star}星解锁` : name, isEmpty: !isShut && !skill, isShut, tap, change }
    })
  }

  private go() {
    const { potentialDB: db } = DB.ins
    // While the loop runs the button reads 停止, so a press only stops it.
    if (db.isAutoUp) return this.endAuto()
    // With full bars the tick is ignored and no loop starts; the press then asks for a star.
    if (this.ui.autoCheckBox.selected && !db.isFullAttr(this.param.vo.pid))
      db.timer = App.timer.doLoop(EVERY, () => {
        if (db.msgSendTime) this.step(true)
      })
    // The first training goes out at once instead of waiting for the loop, and counts as automatic
    // only if a loop has just been started.
    this.step(db.isAutoUp)
  }
  private halt() {
    App.timer.clearTimer(DB.ins.potentialDB.timer)
    // isAutoUp goes by the number alone, so an old one left here would still read as running.
    DB.ins.potentialDB.timer = -1
  }
  /** The tick is gone, or the line. */
  private breakOff() {
    // Without this check a tap that sets the tick would lose it again at once, as endAuto clears
    // it.
    if (DB.ins.potentialDB.isAutoUp) this.endAuto()
  }
  private endAuto() {
    // Timer and tick go first, because draw() takes the button's label from both.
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
    const { pid, potentialData: data } = hero.vo
    const isFull = potentialDB.isFullAttr(pid)
    // Comes before any payment: a loop must never spend the star's cost, which is left to a press.
    if (isFull && isAuto) return this.endAuto()
    if (isFull && potentialDB.isMaxStar(data.id, data.star)) return tip('已满星')
    const short = (missing: { id: number }) => {
      // The loop is ended before the player is told, or it would come back with the same message
      // at its next look.
      this.endAuto()
      tellShort(missing)
    }
    const { potentialModule } = ModuleMgr
    // The callback of a training may come after the window has closed, so it looks at isOpen
    // before it ends the loop and draws.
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
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => ModuleMgr.potentialModule.requestSelSkillList())
  }
  override onOpen(hero: Hero) {
    DB.ins.potentialDB.currFighterInfo = hero
    // Needs currFighterInfo from the line above: the list is built from that hero's filled places,
    // so unsent choices from an earlier visit are dropped.
    DB.ins.potentialDB.resetTemplateSkillSelectList()
    super.onOpen(hero)
  }
  override draw() {
    const { potentialDB: db } = DB.ins
    const hero = current(this.param)
    if (!hero) return this.close()
    const { id, star: now } = hero.vo.potentialData
    const most = db.getSelectedNumLimit(id, now)
    this.ui.txtNum.text = `可选择个数：${db.getSelectedNum()}/${most}`
    this.ui.list.dataSource = db.getShowSkillList(id, now).map((entry) => {
      const { skillId, star, isUnLock, isSelected } = entry
      const [name = '', icon = ''] = getPotentialS(skillId)?.res ?? []
      // The count is read at the tap, so with two of two chosen a third is refused, while a chosen
      // one can still be taken out.
      const tap = () => {
        if (isSelected) db.deleteSelect(entry)
        else if (db.getSelectedNum() < most) db.addSelect(entry)
        else tip('已达到选择上限')
      }
      const tell = () => void (isUnLock && mvc.open('PotentialSkillTip', skillId))
      return { icon, name, isChosen: isSelected, lock: isUnLock ? '' : `${star}星解锁`, tap, tell }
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
    // The star has already risen here, so the row before it is star - 1; going from 1 place to 2
    // gives +1.
    const [before, now] = [getPotentialStar(id, star - 1), getPotentialStar(id, star)]
    if (!before || !now) return
    const places = now.hole - before.hole
    const more = now.skill
      .filter((one) => !before.skill.includes(one))
      .map((one) => `<font color="#6dc9a4">【${getPotentialS(one)?.res[0]}】</font>`)
    // Parts with nothing to say are empty and filtered out, so no blank lines appear between the
    // others.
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
    // Emptied before the window opens, so the refund of the hero asked about earlier is not shown
    // while this one's is on its way.
    DB.ins.potentialDB.refund = []
    super.onOpen(pid)
    ModuleMgr.potentialModule.requesResetShow(pid)
  }
  override offer() {
    const hero = DB.ins.roleDB.getFighterInfo(this.param)
    // No offer is made once the hero is gone or has nothing trained and no skill set.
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
