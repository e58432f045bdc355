import type { MovesItemVo } from '#cells/moves-cell'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { heroOnScreen } from '#play'
import { ask, attrText, DB, getAttrName, ItemInfo, tip } from '#state'
import { celebration } from '#windows/celebration'
import { wearWin } from '#windows/wear'
import {
  drawAbout,
  drawMove,
  drawSuitSkill,
  NewMovesCheckAttrView1UI,
  NewMovesCheckAttrViewUI,
  NewMovesCheckInfoViewUI,
  NewMovesIllustraViewUI,
  NewRoleMovesInfoViewUI,
  NewRoleMovesJuexViewUI,
  NewRoleMovesSuccessUI,
} from './moves.layout'
import { OFF } from './moves.module'
import { attrsAt, getStrongLv, PLACES, topLevelOf } from './moves.store'
import { getMoves, getMovesAttr, getMovesH, getMovesWake, movesHRows } from './moves.tables'
import { AWAKENS, grown } from './rules'
import { attrLines, suitWords, wakingLibrary } from './words'

const EMPTY = 1
const REPLACE = 2
const TRIAL_HELP = 307001
/** The record as it is now; nothing: only shown, or spent meanwhile. */
const current = ({ id }: MovesItemVo) => DB.ins.movesDB.movesListInfo.get(id)

/** One move, and what can be done with it. */
export class NewRoleMovesInfoView extends panel(NewRoleMovesInfoViewUI)<[MovesItemVo, boolean, boolean]> {
  static NAME = 'NewRoleMovesInfoView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui } = this
    const [vo, hasButtons, mayLock] = this.param
    const own = current(vo)
    if (vo.id && !own) return this.close()
    drawAbout(ui.about, own ?? vo)
    const wearer = own && DB.ins.roleDB.getFighterInfo(own.wearGeneralPid)
    const isLent = !!wearer?.vo.failureTime
    const canAct = hasButtons && !!own && !isLent
    for (const button of [ui.strongBtn, ui.jueXingBtn1, ui.btnUp, ui.btnDown]) button.visible = canAct
    ui.lockBtn.visible = !!own && mayLock && !isLent
    ui.trialBox.visible = isLent
    ui.btnBox.visible = canAct || ui.lockBtn.visible
    ui.strongBox.visible = canAct || isLent
    ui.imgTrialHelp.setClickHandler(() => mvc.open('TipsShow', TRIAL_HELP))
    if (!own) return
    const { movesDB } = DB.ins
    ui.lockBtn.label = own.isLock ? '解 锁' : '锁 定'
    ui.strongBtn.showPoint = movesDB.strongRed(own)
    ui.jueXingBtn1.showPoint = movesDB.getWakeRed(own)
    ui.btnUp.showPoint = movesDB.getWearRed(own, own.pos)
    ui.lockBtn.setClickHandler(() => ModuleMgr.newRoleMovesModule.lock(own.id, !own.isLock))
    ui.strongBtn.setClickHandler(() => {
      if (own.strongLv >= topLevelOf(own)) return tip('已达最大等级')
      this.turnTo(() => mvc.open('NewRoleMovesStrongView', own))
    })
    ui.jueXingBtn1.setClickHandler(() => {
      if (own.star !== AWAKENS) return tip(own.star < AWAKENS ? '五星可觉醒' : '该招式已觉醒')
      this.turnTo(() => mvc.open('NewRoleMovesJuexView', own.pos))
    })
    ui.btnUp.setClickHandler(() => this.turnTo(() => mvc.open('NewRoleMovesSelectView', [REPLACE, own.pos])))
    ui.btnDown.setClickHandler(() => this.turnTo(() => ModuleMgr.newRoleMovesModule.upOrDownMoves(OFF, own.wearGeneralPid, [own.id])))
  }
  private turnTo(next: () => void) {
    this.close()
    next()
  }
}

/** Moves for one of his places. */
export class NewRoleMovesSelectView extends wearWin({
  title: '招式穿戴',
  tabs: ['全部,望梅止渴,七擒七纵,虎入羊群,横行无忌,髀肉复生,智取陈仓'],
})<[action: number, pos: number]> {
  static NAME = 'NewRoleMovesSelectView'
  override here() {
    return DB.ins.movesDB.curGenUpMap.get(this.param[1])?.id
  }
  override offer() {
    const [action, pos] = this.param
    const { movesDB, roleDB } = DB.ins
    const hero = heroOnScreen()
    const worn = movesDB.curGenUpMap.get(pos)
    const family = movesDB.typeId[this.chosen[0] ?? 0]
    const choices = movesDB.movesListInfo
      .values()
      .filter((move) => move.pos === pos && move.wearGeneralPid !== roleDB.fighterPid)
      .filter(({ witchClass }) => !family || witchClass === family)
    const better = !!worn && movesDB.getWearRed(worn, pos)
    const free = ({ wearGeneralPid }: MovesItemVo) => Number(better && !wearGeneralPid)
    choices.sort((a, b) => free(b) - free(a) || b.fighterValue - a.fighterValue)
    const [wear, look] = action === EMPTY ? ['穿 戴', '查 看'] : ['替 换', '对 比']
    return {
      rows: choices.map((move, i) => ({
        item: new ItemInfo(move.tableId, 1, false, move.id),
        lines: [attrLines(move).main, ...attrLines(move).lesser].slice(0, 3),
        wearer: move.wearGeneralPid,
        label: wear,
        red: better && !i,
        tap: () => hero && this.wear(hero.vo.pid, move),
        look: {
          label: look,
          tap: () => (worn ? mvc.open('NewMovesCheckInfoView', [move, worn]) : mvc.open('NewRoleMovesInfoView', [move, false, false])),
        },
      })),
      none: '当前未拥有招式',
    }
  }
  private wear(pid: number, move: MovesItemVo) {
    const wear = () => ModuleMgr.newRoleMovesModule.wear(pid, move)
    if (move.wearGeneralPid) ask('当前选择招式已被其他武将穿戴，是否确定替换？', { yes: wear })
    else wear()
  }
}

export class NewMovesCheckInfoView extends panel(NewMovesCheckInfoViewUI)<[MovesItemVo, MovesItemVo]> {
  static NAME = 'NewMovesCheckInfoView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const [other, worn] = this.param.map((vo) => current(vo) ?? vo) as [MovesItemVo, MovesItemVo]
    const { tab } = heroOnScreen() ?? {}
    this.ui.headIcon.skin = tab ? `item/head/${tab.rid ?? tab.modelId}.png` : ''
    this.ui.wearerLb.text = `${tab?.name ?? ''}穿戴中`
    drawAbout(this.ui.myItem, worn)
    drawAbout(this.ui.item, other)
  }
}

export class NewRoleMovesJuexView extends panel(NewRoleMovesJuexViewUI)<number> {
  static NAME = 'NewRoleMovesJuexView'
  override draw() {
    const move = DB.ins.movesDB.curGenUpMap.get(this.param)
    const row = move && getMovesWake(move.tableId)
    if (!row) return this.close() // taken off, or awake
    const { to, cost } = row
    drawMove(this.ui.lastItem, move)
    drawMove(this.ui.nextItem, DB.ins.movesDB.getIllustraData(to, move.strongLv, move.exp), true)
    const { attrM: key = 0, star = 0 } = getMoves(to) ?? {}
    drawRaise(this.ui.raise, {
      of: this,
      now: attrsAt(move),
      next: attrsAt({ ...move, mainArr: { ...move.mainArr, key } }, getStrongLv(move.exp, star)),
      cost,
      label: '觉 醒',
      send: () => ModuleMgr.newRoleMovesModule.wake(move.id),
    })
  }
}
/** A move has awakened: before, now, and what has come to it. */
export class NewRoleMovesWakeSuccess extends celebration(NewRoleMovesSuccessUI, 'elevation_success')<number> {
  static NAME = 'NewRoleMovesWakeSuccess'
  override draw() {
    const { movesDB } = DB.ins
    const move = movesDB.movesListInfo.get(this.param)
    if (!move) return
    drawMove(this.ui.lastItem, movesDB.getIllustraData(move.initialTableId, move.strongLv, move.exp))
    drawMove(this.ui.nextItem, move, true)
    const baseOf = (library: number) => movesDB.getAttrStrById(library, move.mainArr.value)
    this.ui.lastMainAttr.text = baseOf(getMoves(move.initialTableId)?.attrM ?? 0)
    this.ui.nextAttr.text = baseOf(move.mainArr.key)
    this.ui.wakeLb.text = attrLines(move).waking
  }
}

/** All moves there are, by stars and suits. */
export class NewMovesIllustraView extends panel(NewMovesIllustraViewUI) {
  static NAME = 'NewMovesIllustraView'
  override init() {
    super.init()
    const last = movesHRows().length
    this.ui.tab.labels = movesHRows()
      .map(({ star }, i) => (i + 1 < last ? `${star}星` : '觉醒'))
      .join()
    this.ui.tab.selectHandler = () => {
      this.ui.list.scrollTo(0, 0)
    }
  }
  override draw() {
    const suits = getMovesH(1 + this.ui.tab.selectedIndex)?.id ?? {}
    this.ui.list.dataSource = Object.entries(suits).map(([suit, { contain: ids }]) => ({ suit: Number(suit), ids }))
  }
}

/** What all four moves of the hero on screen give together. */
export class NewMovesCheckAttrView extends panel(NewMovesCheckAttrViewUI) {
  static NAME = 'NewMovesCheckAttrView'
  override draw() {
    const hero = heroOnScreen()
    if (!hero) return this.close()
    const { movesDB } = DB.ins
    const worn = movesDB.curGenUpMap
    this.ui.list.dataSource = PLACES.map((pos) => ({ pos, move: worn.get(pos) }))
    const suits = movesDB.suitsOf(hero)
    const told = [...new Set(suits.map(({ suit }) => suit))].map((suit) => suitWords(suit, hero))
    this.ui.suitLb.text = told.length
      ? told.map(({ name, lines }) => `【${name}】<br/>${lines.join('　')}`).join('<br/>')
      : '2件套：未激活<br/>4件套：未激活'
    const skill = told.find(({ skill }) => skill.isOn)?.skill
    const { skillIcon, skillLb, skillNone } = this.ui
    skillIcon.visible = skillLb.visible = !!skill
    skillNone.visible = !skill
    if (skill) drawSuitSkill(this.ui, skill)
  }
}

const LESSER = 1
const WAKING = 2
/** What a move can draw from its libraries. */
export class NewMovesCheckAttrView1 extends panel(NewMovesCheckAttrView1UI)<[MovesItemVo, number]> {
  static NAME = 'NewMovesCheckAttrView1'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override isNeedSoundEffect = false
  override draw() {
    const [vo, kind] = this.param
    const { build1, build2, build3 } = getMoves(vo.tableId) ?? {}
    const libraries = kind === WAKING ? [wakingLibrary(vo)] : [build1, build2, build3]
    const entries = [...new Set(libraries)].flatMap((library) => Object.values((library && getMovesAttr(library)?.sid) || {}))
    this.ui.list.dataSource = entries.map((entry) => {
      const { id, num } = grown(entry, 0)
      return { name: getAttrName(id)?.name ?? '', value: attrText(id, num) }
    })
    this.ui.lbBox.visible = kind === LESSER
  }
}
