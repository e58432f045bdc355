/*
 * Draws the wood and the smaller windows around it, and turns clicks into requests. Windows read
 * the shared store, ask the module to act, and draw again from what the store then holds.
 * ForestMainView is the hub: ForestEventWin only confirms a tool and sends FOREST_USEDRUG back to
 * it, and ForestSelectWin sends FOREST_EXIT when it closes without a party. The main view also
 * paces the change of foes, so for a moment the store may be ahead of what it shows.
 */
import { App, StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { film, flash } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import { Tween } from '#engine/tween'
import { SALES } from '#features/commerce/vip/vip.module'
import { panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, getFighter, inOrder, shortOf } from '#play'
import { ask, DB, GD, PC, tip } from '#state'
import { CommonRankWin } from '#windows/rank'
import {
  ForestAttrWinUI,
  ForestEventWinUI,
  ForestGetEventWinUI,
  ForestMainViewUI,
  ForestRewardWinUI,
  ForestSelectWinUI,
} from './forest.layout'
import type { Find } from './forest.module'
import { getAncientForest, hpOf, type Sent } from './forest.store'
import { EVENT, SECRET } from './rules'

/**
 * Both are read once, as these lines run. The module is imported above by type alone, so whoever
 * loads the views must have loaded forest.module first.
 */
const db = DB.ins.forestDB
const module = ModuleMgr.forestModule
/**
 * Width of a full life bar: a hero with 50% left gets 79.
 */
const LIFE = 158
/**
 * The fourth tool in the row; 1 to 3 are the drugs. ForestEventWin gets the same numbers as its
 * parameter.
 */
const BOW = 4
const DYING = 900
const LABELS = { fight: '挑 战', next: '进入下一层', shut: '未解锁', over: '已通关' }
const short = StringUtils.numberToShortString
const modelOf = (tid: number) => getFighter(tid)?.modelId ?? ''

/** The path through the wood: the player's heroes, and whoever bars it. */
export class ForestMainView extends panel(ForestMainViewUI) {
  static NAME = 'ForestMainView'
  static ID = PC.FOREST
  override lv = MvcConst.VIEW_LV_1
  /**
   * Place in db.partners, or -1 when nobody there has life left.
   */
  private selectIdnex = -1
  /** Who stands in the clearing; he dies before the next one comes. */
  private standing = 0
  /**
   * The timer that runs while a fallen foe lies there, 0 otherwise. Until it ends, drawFoe()
   * leaves the clearing alone and goClick() refuses.
   */
  private dying = 0
  /**
   * Set by drawFoe() along with the button's label, and read by goClick() to decide what a click
   * does.
   */
  private state: keyof typeof LABELS = 'fight'
  /** How many players have cleared what opens the next part; nothing until the server has told. */
  private others: { of: number; count?: number } = { of: 0 }
  /** The same of how strong the one is who bars the way, by his fight. */
  private power = { of: 0, value: 0 }
  override init() {
    super.init()
    const { ui } = this
    drift(
      ui.airBox,
      { skin: 'weather_json.firefly', count: 22, pace: [0.5, -1.2], sway: 26, size: [0.5, 1.2], area: [-120, 300, 960, 1100] },
      { skin: 'weather_json.leaf', count: 12, pace: [1.4, 3], sway: 30, turn: 4, size: [0.7, 1.3] },
    )
    ui.attrBtn.setClickHandler(() => mvc.open('ForestAttrWin'))
    ui.rewardBtn.setClickHandler(() => mvc.open('ForestRewardWin'))
    ui.rankBtn.setClickHandler(() => mvc.open('ForestRankWin'))
    ui.shopBtn.setClickHandler(() => mvc.open('ForestShopWin'))
    ui.addBtn.setClickHandler(() => ModuleMgr.vipModule.askVipView(SALES.vip))
    ui.goBtn.setClickHandler(() => this.goClick())
    ui.checkbtn.selected = db.isJump
    ui.checkbtn.setClickHandler(() => {
      db.isJump = ui.checkbtn.selected
    })
    for (const [i, tool] of [ui.drug1, ui.drug2, ui.drug3, ui.skillBtn].entries()) {
      tool.icon.skin = (['forest_json.drug1', 'forest_json.drug2', 'forest_json.drug3', 'forest_json.bow'] as const)[i]!
      tool.setClickHandler(() => mvc.open('ForestEventWin', i + 1))
    }
    ui.roleList.selectHandler = (index) => this.onRoleSelect(index)
  }
  override onOpen() {
    // onClose() stops the timer but leaves its number in dying. Were it not reset here, drawFoe()
    // would go on waiting for a timer that no longer runs.
    this.standing = this.dying = 0
    this.others = { of: 0 }
    this.power = { of: 0, value: 0 }
    super.onOpen()
    mvc.on('FOREST_USEDRUG', this.onUse, this)
    mvc.on('FOREST_ROLE_RESUR', this.heal, this)
    mvc.on('FOREST_EXIT', this.close, this)
    module.getInfo()
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.dying)
    Tween.removeTweens(this.ui.arrowBox)
  }
  /**
   * The index may still point at somebody who has since fallen, so life is checked at each
   * reading.
   */
  private get chosen(): Sent | undefined {
    const one = db.partners[this.selectIdnex]
    return one && hpOf(one) > 0 ? one : undefined
  }

  // ---- What the player does

  private onRoleSelect(index: number) {
    const one = db.partners[index]
    if (!one || index === this.selectIdnex) return
    // A living hero is picked at once. A fallen one can't be picked, but may be raised if a rise
    // is left.
    if (hpOf(one) > 0) this.selectIdnex = index
    else if (db.risesLeft > 0) ask(`是否复活该武将，您目前有${db.risesLeft}次复活机会`, { yes: () => module.raise(one.pid) })
    else tip('目前没有复活机会')
  }
  private goClick() {
    if (this.state === 'over') return tip('已通关最大关卡')
    // While a foe lies fallen, state still holds what was true before, so this comes ahead of the
    // checks that follow from it.
    if (this.dying) return tip('敌人正在前往战场，请稍后')
    if (this.state === 'shut') return tip('未解锁')
    if (this.state === 'next') return mvc.open('ForestAwardShop')
    if (!this.chosen) return tip('请上阵武将')
    module.fight(this.chosen.pid, db.isJump)
  }
  /**
   * Comes from ForestEventWin after the player has confirmed. The bow needs a living foe and no
   * hero; a drug needs a living hero and one in stock.
   */
  private onUse(thing: number) {
    if (thing === BOW) {
      if (!db.foe.hp) return tip('当前不存在敌人')
      return module.shoot((percent) => this.useArrow(percent))
    }
    const { chosen } = this
    if (!chosen) return tip('请选择武将')
    if (!db.drugs(thing)) return tip('数量不足')
    // The pid is fixed now, so the flash lands on the healed hero even if another is picked before
    // the answer.
    module.useDrug(chosen.pid, thing, () => this.heal(chosen.pid))
  }
  private heal(pid: number) {
    // Cells stand in the order of the partners. An unknown pid gives -1, finds no cell and shows
    // nothing.
    const index = db.partners.findIndex((one) => one.pid === pid)
    const cell = this.ui.roleList.cells[index]
    if (cell) flash(cell.cureBox, 'UI2024_1')
  }
  /** An arrow flies, and what it has done is told when it hits. */
  private useArrow(percent: number) {
    const { arrowBox, enemy } = this.ui
    // With the window closed there is nothing to animate, but what follows the shot must still
    // happen.
    if (!this.isOpen) return module.afterKill()
    arrowBox.visible = true
    arrowBox.position.set(680, 920)
    flash(arrowBox, 'UI2024_2', { scale: 1.2 })
    // The hit is told on landing; the foe then jerks aside and back, and afterKill() runs after
    // that, so new data doesn't replace him in mid-movement.
    Tween.get(arrowBox)
      .to({ x: 332, y: 560 }, 200)
      .call(() => {
        arrowBox.visible = false
        tip(`敌人血量-${percent}%`)
        Tween.get(enemy)
          .to({ x: 104 }, 50)
          .wait(90)
          .to({ x: 110 }, 40)
          .call(() => module.afterKill())
      })
  }

  // ---- What shows

  override draw() {
    const { ui } = this
    const { info } = db
    // Nothing can be drawn before the first answer; onOpen() has asked for it.
    if (!info) return
    const isChoosing = mvc.getView('ForestSelectWin')?.isOpen || DB.ins.isInBattleScene // the week may end during a fight
    if (!db.partners.length && !isChoosing) {
      mvc.closeAbove() // what the player looked at as the week ended belonged to the old party
      mvc.open('ForestSelectWin')
    }
    // When the chosen hero has fallen, the first living one steps in. If all have fallen this
    // gives -1, and drawRole() hides the figure.
    if (!this.chosen) this.selectIdnex = db.selectHole()
    ui.roleList.dataSource = db.partners.map((one) => ({ ...one, hp: hpOf(one), canRise: db.canRise }))
    ui.roleList.selectedIndex = this.selectIdnex
    // The store's count is a plain difference and can drop below zero if the privilege shrinks
    // after rises were used.
    ui.resurTxt.text = `可复活次数：${Math.max(0, db.risesLeft)}`
    for (const [i, tool] of [ui.drug1, ui.drug2, ui.drug3].entries()) tool.numLb.text = `×${db.drugs(i + 1)}`
    ui.skillBtn.numLb.text = `×${db.shotsLeft}`
    ui.rewardBtn.showPoint = db.checkRed()
    countdown(ui.timeLb, info.resetTime, (left) => `重置倒计时：${TimeUtils.format4(left)}`)
    this.drawRole()
    this.drawFoe()
  }
  private drawRole() {
    const { ui, chosen } = this
    ui.roleBox.visible = !!chosen
    if (!chosen) return
    const { tid, skin, fightValue } = chosen
    // Falls back to the hero's own model when there is no skin picture.
    showFigure(ui.role, DB.ins.fighterSkinDB?.getSkinRes(tid, skin, 2) ?? modelOf(tid), { dir: GD.WN, size: 1.7 })
    ui.roleName.text = getFighter(tid)?.name ?? ''
    ui.rolePower.text = short(fightValue)
    ui.roleMask.width = (hpOf(chosen) / 100) * LIFE
  }
  /** Whoever has fallen lies there for a moment; then comes the next one. */
  private drawFoe() {
    const { ui } = this
    const { tid, hp, name = '', sign = 1, battleId = 0 } = db.foe
    if (this.dying) return
    // Somebody was shown, and the store now names another or gives him no life. Say 303 stands
    // here and the store moves on to 304: 303 falls, draws leave the clearing alone for 900, then
    // the timer's draw brings in 304.
    if (this.standing && (this.standing !== tid || !hp)) {
      // Cleared first, so that the draw after the timer passes this branch instead of letting him
      // fall again.
      this.standing = 0
      flash(ui.dieBox, 'BX1020_1', { scale: 1.6 })
      showFigure(ui.enemy)
      this.dying = App.timer.doOnce(DYING, () => {
        this.dying = 0
        this.draw()
      })
      return
    }
    ui.enemyBox.visible = ui.checkbtn.visible = hp > 0
    ui.layerTxt.text = hp ? name : '林间空地'
    // With nobody barring the way, the button depends on whether the next part is open.
    this.state = hp ? 'fight' : this.nextState()
    ui.goBtn.label = LABELS[this.state]
    ui.goBtn.gray = this.state === 'over' || this.state === 'shut'
    ui.tipTxt.visible = this.state === 'shut'
    film(ui.nextBox, 'next', this.state === 'next' ? 'UI2026_1' : '', { scale: 1.5 })
    if (!hp) return
    this.standing = tid
    ui.nameImg.skin = `forest_json.sign_${sign}`
    ui.powerTxt.text = this.powerText(battleId)
    ui.enemyMask.width = (hp / 100) * LIFE
    showFigure(ui.enemy, modelOf(tid), { dir: GD.SW, size: 1.5 })
  }
  private powerText(battle: number) {
    // The battle is noted before asking, so redraws in the meantime don't ask again.
    if (this.power.of !== battle) {
      this.power = { of: battle, value: 0 }
      module.askPower(battle, (value) => {
        // An answer for an earlier foe may come late and must not be shown for the present one.
        if (this.power.of !== battle) return
        this.power.value = value
        this.draw()
      })
    }
    return this.power.value ? `战力${short(this.power.value)}` : ''
  }
  /**
   * Decides in order: no row for a next part means 'over', no days left means 'next', and only
   * then does the number of players who cleared a layer matter.
   */
  private nextState(): keyof typeof LABELS {
    const next = (db.info?.difficulty ?? 0) + 1
    const row = getAncientForest(next)
    if (!row) return 'over'
    const days = db.daysUntil(next)
    if (!days) return 'next'
    const [part = 0, layer = 0, need = 0] = row.limit2
    // Asked once for each next part while the view is open; the answer draws again, and that draw
    // finds the count here.
    if (this.others.of !== next) {
      this.others = { of: next }
      module.askCleared(part, layer, (count) => {
        this.others = { of: next, count }
        this.draw()
      })
    }
    // -1 stands for not yet told: the way stays shut and the tip stays empty until the number
    // arrives.
    const { count = -1 } = this.others
    if (count > need) return 'next'
    this.ui.tipTxt.text = count < 0 ? '' : `${days}天后或全服通关(${count}/${need})人解锁`
    return 'shut'
  }
}

/**
 * Places in a party. The upper list is filled up to this number with empty entries of id 0.
 */
const MOST = 5
export class ForestSelectWin extends panel(ForestSelectWinUI) {
  static NAME = 'ForestSelectWin'
  override layer = MvcConst.TIP_LAYER
  /**
   * Picked heroes in the order of picking. They live in this window alone until save() sends them.
   */
  private pids: number[] = []
  override init() {
    super.init()
    const { ui } = this
    ui.escBtn.setClickHandler(() => {
      if (!this.pids.length) return tip('尚未上阵武将')
      this.pids = []
    })
    ui.goBtn.setClickHandler(() => this.save())
  }
  override onOpen() {
    this.pids = []
    super.onOpen()
  }
  /** Without a party there is nothing to do in the wood. */
  override onClose() {
    super.onClose()
    // The main view listens for this and closes too. If a party exists, as when draw() closes the
    // window, nothing is sent.
    if (!db.partners.length) mvc.send('FOREST_EXIT')
  }
  private save() {
    if (!this.pids.length) return tip('尚未上阵武将')
    // The window doesn't close here. It waits until the store has partners, which draw() notices.
    module.upPartner(this.pids)
  }
  private choose(pid: number) {
    const { roleDB } = DB.ins
    const tidOf = (one: number) => roleDB.getFighterInfo(one)?.vo.tid
    // A second tap takes a hero out, so this comes before the other checks; otherwise he would
    // clash with himself as the same tid. A sixth hero is passed over silently.
    if (this.pids.includes(pid)) this.pids = this.pids.filter((one) => one !== pid)
    else if (this.pids.some((one) => tidOf(one) === tidOf(pid))) return tip('不可上阵相同武将')
    else if (this.pids.length < MOST) this.pids.push(pid)
  }
  override draw() {
    if (db.partners.length) return this.close() // they are on their way
    const { ui, pids } = this
    const heroes = DB.ins.newRoleDB.getSortCards(true).filter(({ vo }) => vo.pid > 0)
    // Keeps the order of picking, and leaves out a pid that is no longer among the heroes.
    const party = pids.flatMap((pid) => heroes.find(({ vo }) => vo.pid === pid) ?? [])
    ui.selectList.dataSource = Array.from({ length: MOST }, (_, i) => {
      const { vo } = party[i] ?? {}
      return vo ? { ...vo, id: vo.tid, star: vo.stars, skinId: vo.wearSkin, tap: () => this.choose(vo.pid) } : { id: 0 }
    })
    ui.powerS.text = short(party.reduce((sum, hero) => sum + hero.getPower(), 0))
    ui.roleList.dataSource = heroes.map((hero) => ({
      hero,
      selected: pids.includes(hero.vo.pid),
      kept: false,
      tap: () => this.choose(hero.vo.pid),
    }))
  }
}

/**
 * Asks before a tool is used. It spends nothing itself: it checks the money for the bow, closes,
 * and leaves stock, foe and hero to the main view's onUse().
 */
export class ForestEventWin extends panel(ForestEventWinUI)<number> {
  static NAME = 'ForestEventWin'
  override layer = MvcConst.TOP_LAYER
  override init() {
    super.init()
    this.ui.useBtn.setClickHandler(() => {
      const { param } = this
      if (param === BOW && shortOf([{ id: GD.Value_CCY, num: db.shotPrice }])) return tip('玉币不足')
      this.close()
      mvc.send('FOREST_USEDRUG', param)
    })
  }
  override draw() {
    const { ui, param: thing } = this
    const isBow = thing === BOW
    const { shotsLeft } = db
    ui.titleLabel.text = isBow ? '诸葛连弩' : `${GRADES[thing - 1]}药剂`
    // The cast serves the type alone; thing 2 still gives drug2.
    ui.icon.skin = isBow ? 'forest_json.bow' : `forest_json.drug${thing as 1}`
    ui.txt.text = isBow
      ? `使用诸葛连弩可直接秒杀普通敌人，精英敌人血量-50%，首领血量-30%\n(剩余次数：${shotsLeft})`
      : `恢复当前派出武将${db.healOf(thing)}%生命值`
    // The price shows for the bow while shots are left; drugs come from the player's stock and
    // cost nothing here.
    ui.box.visible = isBow && shotsLeft > 0
    ui.iconImg.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
    ui.moneyTxt.text = String(db.shotPrice)
    ui.useBtn.label = isBow && !shotsLeft ? '无次数' : '使 用'
    ui.useBtn.disabled = isBow && !shotsLeft
  }
}

/**
 * Both lists are read at number minus one, so drug 2 is '中级'. ForestEventWin above may use them,
 * as its draw() runs after these lines.
 */
const GRADES = ['初级', '中级', '高级']
const TRAITS = ['攻击', '防御', '暴击']
/** What the last one left behind flies to where it is kept. */
export class ForestGetEventWin extends panel(ForestGetEventWinUI)<Find> {
  static NAME = 'ForestGetEventWin'
  override layer = MvcConst.TOP_LAYER
  override init() {
    super.init()
    this.ui.bannerBox.ac(new DBPlayer('getReward', 1))
    this.ui.blank_bg.setClickHandler(() => this.fly())
  }
  override onOpen(find: Find) {
    super.onOpen(find)
    const { ui } = this
    const { type, subId } = find
    const at = subId - 1
    // fly() hides both and moves the icon, so a window opened again must be put back first.
    ui.blank_bg.visible = ui.baseBox.visible = true
    ui.iconImg.position.set(300, 556)
    film(ui.boneBox, 'found', 'UI2013_1', { scale: 1.9 })
    if (type === EVENT.drug) this.show(`${GRADES[at]}药剂`, `forest_json.drug${subId as 1}`)
    else if (type === EVENT.goods) this.show('神秘商店', 'forest_json.shop')
    else this.show(`武将${TRAITS[at]}+1%`, 'forest_json.attr')
    // Finding the shop also fetches what it has.
    if (type === EVENT.goods) module.shopInfo(SECRET)
  }
  private show(words: string, skin: `forest_json.${'drug1' | 'drug2' | 'drug3' | 'shop' | 'attr'}`) {
    this.ui.nameTxt.text = words
    this.ui.iconImg.skin = skin
  }
  /** The button behind which it is kept. */
  private get button() {
    const { type, subId } = this.param
    const main = mvc.getView('ForestMainView') as ForestMainView | undefined
    const ui = main?.isOpen ? main.ui : undefined
    // Undefined while the main view is closed; fly() then closes without a flight.
    return type === EVENT.drug ? ui?.[`drug${subId as 1 | 2 | 3}`] : type === EVENT.goods ? ui?.shopBtn : ui?.attrBtn
  }
  private fly() {
    const { ui, button } = this
    if (!button) return this.close()
    // The button belongs to another window, so its centre goes through global coordinates into
    // this one's. Half the icon is taken off below to lay centre on centre: a centre at x 400 and
    // an icon 100 wide end at 350.
    const { x, y } = ui.toLocal(button.toGlobal({ x: button.width / 2, y: button.height / 2 }))
    ui.blank_bg.visible = ui.baseBox.visible = false
    Tween.get(ui.iconImg as { x: number; y: number })
      .to({ x: x - ui.iconImg.width / 2, y: y - ui.iconImg.height / 2 }, 200)
      .call(() => this.close())
  }
  override onClose() {
    super.onClose()
    Tween.removeTweens(this.ui.iconImg)
    // Asked on closing, with or without a flight, so the find is on show before the wood moves on.
    module.getInfo()
  }
}

export class ForestAttrWin extends panel(ForestAttrWinUI) {
  static NAME = 'ForestAttrWin'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui } = this
    const lines = [
      [ui.attrTxt1, ui.valueTxt1],
      [ui.attrTxt2, ui.valueTxt2],
      [ui.attrTxt3, ui.valueTxt3],
    ]
    // Row, TRAITS and db.bonuses share one index, so the attribute keys in the factor table must
    // stand as attack, defence, crit. A missing bonus shows as 0%.
    for (const [i, [name, value]] of lines.entries()) {
      name!.text = `武将${TRAITS[i]}`
      value!.text = `+${db.bonuses[i] ?? 0}%`
    }
    ui.tipTxt.text = `使用诸葛连弩直接秒杀本关敌人（剩余次数：${db.shotsLeft}）`
  }
}

export class ForestRewardWin extends panel(ForestRewardWinUI) {
  static NAME = 'ForestRewardWin'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.drawGoal(0)
  }
  override draw() {
    // Goals are built anew at each draw, since progress and claims both change. In part 2 at layer
    // 3 with the foe alive, progress is one full part plus 2.
    this.ui.list.dataSource = inOrder(db.getGoals())
  }
}

export class ForestRankWin extends CommonRankWin {
  static override NAME = 'ForestRankWin'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    // The list reaches show() when the server answers, after the window is already open.
    module.askRanking((list) => this.show({ list, str: '第#层' }))
  }
}
