/*
 * Shows pendants: one in detail with what can be done with it, the list from which a hero's place
 * is filled, and tips on attribute ranges and skills. The detail window hands its own parameter on
 * to the change list, so both read the same hero and part. A pendant that has a record is looked
 * up in the bag again at drawing, because the object passed in may be old. Wearing and taking off
 * go through preciousModule; ways to the forge, the shop or the change list close the detail
 * window first.
 */
import { writeName } from '#cells/draw-item'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { wearOrder } from '#play'
import { DB, getTreasureQuality, getTreasureSkill, PreciousDataVo, tip, valueAt } from '#state'
import type { ChangeEquipInfo } from '#state/item-info'
import { SkillTipWin } from '#windows/help'
import { type Wearable, wearWin } from '#windows/wear'
import { gemAt, gemLock, gemPlaceOf } from './gems'
import { gemLine } from './gems.layout'
import { GRADES, PreciousAttrPreViewUI, PreciousInfoVewUI } from './pendants.layout'
import { CUSTOM, FORGE, REFINE } from './pendants.module'
import { attrOf, drawPendant, isCustomisable, isRecastable } from './pendants.store'
import { getTreasureRefine } from './pendants.tables'
import { CLASH, checkSameTreasureSkill, getPreciousSkillUrl } from './skills'
import { gradeOf, SkillsWin } from './skills-win'
import { wordsOf } from './words'

const ON_HERO = 3
const IN_BAG = 2
/**
 * Parts 5 and 6 are a hero's pendant places 1 and 2: the part less 4 is the key in `treasure`.
 */
const PLACES_BEFORE = 4
const GEM_SHOP = 3124
const LENT_HELP = 307_001
/**
 * An item that is no PreciousDataVo is wrapped by its item id alone and stands for a kind; where
 * there is no record, the detail window shows hints instead of rolled values. Without an item the
 * result is undefined.
 */
const pendantOf = ({ itemInfo }: ChangeEquipInfo) =>
  itemInfo && (itemInfo instanceof PreciousDataVo ? itemInfo : new PreciousDataVo(itemInfo.itemId))
/** What was shown may have become another since. */
const nowOf = (pendant: PreciousDataVo) => (pendant.vo && DB.ins.bagDB.getPreciousByMid(pendant.vo.treasureId)) || pendant
const heroOf = (pid = 0) => DB.ins.roleDB.getFighterInfo(pid)

export class PreciousInfoView extends panel(PreciousInfoVewUI)<ChangeEquipInfo> {
  static NAME = 'PreciousInfoView'
  override layer = MvcConst.TOP_LAYER
  /** Who wears it. */
  override here() {
    const pendant = pendantOf(this.param)
    return pendant && nowOf(pendant).vo?.wear
  }
  override init() {
    super.init()
    const { attrLine, skillLine, shopLine, imgTrialHelp } = this.ui
    imgTrialHelp.setClickHandler(() => mvc.open('TipsShow', LENT_HELP))
    attrLine.setClickHandler(() => mvc.open('PreciousAttrPreView', pendantOf(this.param)!.itemId))
    skillLine.setClickHandler(() => mvc.open('PreciousSkillPreView'))
    shopLine.setClickHandler(() => {
      this.close()
      mvc.open('ShopMainView', GEM_SHOP)
    })
  }
  override draw() {
    const { ui } = this
    const { type, pid = 0, part = 0, openType = 0 } = this.param
    const shown = pendantOf(this.param)
    if (!shown?.etab) return this.close()
    const pendant = nowOf(shown)
    const { vo, etab } = pendant
    // The wearer comes before the hero passed in; wear 0 falls through to pid.
    const hero = heroOf(vo?.wear || pid)
    drawPendant(ui.item, pendant)
    writeName(ui.nameLb, pendant.itemId)
    ui.kindLb.text = vo?.refine ? `玉佩　精炼${vo.refine}重` : '玉佩'
    ui.powerLb.text = vo ? `战力：${vo.fightValue}` : ''
    ui.attrList.dataSource = vo ? vo.attr.map((entry) => ({ attr: attrOf(pendant, entry) })) : [{ hint: '随机属性及属性值' }]
    const help = { skin: 'share_json.share_help', tap: () => tip(CLASH) } as const
    ui.skillList.dataSource = vo
      ? vo.skill.map(({ value: skill }) => ({
          skill,
          mark: hero && checkSameTreasureSkill(hero, skill, { pendant: vo.treasureId }) ? help : undefined,
        }))
      : [{ name: '随机技能' }]

    const onHero = type === ON_HERO && !!hero
    const place = gemPlaceOf(part)
    ui.stoneItem.visible = onHero
    if (onHero) ui.stoneItem.dataSource = [gemLine(gemAt(hero, place), gemLock(hero, place), () => this.openGem(place))]
    ui.shopLine.visible = onHero && mvc.knows('ShopMainView')
    ui.imgTrialHelp.visible = onHero && !!hero?.vo.failureTime // why nothing can be done with it

    // All of this must hold: no openType, a record, no failureTime on the hero if there is one,
    // and a pendant shown on a hero or in the bag. Otherwise the whole row of actions stays empty.
    const canAct = !openType && !!vo && !hero?.vo.failureTime && (onHero || type === IN_BAG)
    const { preciousModule: module } = ModuleMgr
    const id = vo?.treasureId ?? 0
    const leadTo = (page: number) => () => {
      this.close()
      module.openForge(page, id)
    }
    const change = () => {
      this.close()
      mvc.open('PreciousChangeView', this.param)
    }
    // The order here is that of the buttons. A pendant shown from the bag can offer the first four
    // at most, since the last two need onHero.
    const actions: [isOffered: boolean, label: string, tap: () => void][] = [
      [!!getTreasureRefine(pendant.itemId) && DB.ins.isOpenFunc(REFINE), '精 炼', leadTo(FORGE.refine)],
      [type === IN_BAG && isCustomisable(pendant) && DB.ins.isOpenFunc(CUSTOM), '定 制', leadTo(FORGE.custom)],
      [!!etab!.newId && !vo?.wear, '合 成', leadTo(FORGE.combine)],
      [isRecastable(pendant), '重 铸', leadTo(FORGE.recast)],
      [onHero && !!vo?.wear, '卸 下', () => module.preciousDown(id, vo!.wear)],
      [onHero, '更 换', change],
    ]
    // What is not offered becomes an empty array and vanishes in the flattening; with no action
    // left the rule is hidden as well.
    ui.actions.dataSource = actions.flatMap(([isOffered, label, tap]) => (canAct && isOffered ? { label, tap } : []))
    ui.rule.visible = ui.actions.visible = ui.actions.dataSource.length > 0
  }
  private openGem(part: number) {
    const pid = this.param.pid ?? 0
    const hero = heroOf(pid)
    if (!hero) return
    const lock = gemLock(hero, part)
    // A lock counts while the place is empty; a gem already set can still be opened.
    if (lock && !gemAt(hero, part)) return tip(`${lock}开启宝石插槽`)
    mvc.open(gemAt(hero, part) ? 'RoleStoneInfoView' : 'PreciousStoneEmbedView', { pid, part })
  }
}

/** The place for a gem beside an empty place: no pendant's window leads to it. */
const gemThing = (pid: number, part: number): Wearable[] => {
  const hero = heroOf(pid)
  const gem = hero && gemAt(hero, part)
  if (gem) {
    const { name = '', des = '' } = DB.ins.preciousDB.getGemSkill(gem) ?? {}
    return [{ item: { id: gem, num: 1 }, lines: [name, des], label: '宝 石', tap: () => mvc.open('RoleStoneInfoView', { pid, part }) }]
  }
  if (!hero || hero.vo.failureTime || gemLock(hero, part)) return []
  const tap = () => mvc.open('PreciousStoneEmbedView', { pid, part })
  const { name, text = '' } = gemLine(gem ?? 0, '', tap)
  return [{ name, lines: [text], label: '镶 嵌', tap }]
}
/** Pendants that a hero could wear in one place, after the one that he has there. */
export class PreciousChangeView extends wearWin({ title: '玉佩更换', worn: '装备中' })<ChangeEquipInfo> {
  static NAME = 'PreciousChangeView'
  /** Who wore them as it opened: what is taken off stays where it is, else the finger would lie on another one. */
  private wearers = new Map<number, number>()
  override onOpen(param: ChangeEquipInfo) {
    // Filled before super.onOpen, so that the map is ready for any drawing that it starts.
    this.wearers = new Map(DB.ins.preciousDB.getAll().map(({ vo }) => [vo!.treasureId, vo!.wear]))
    super.onOpen(param)
  }
  private get worn() {
    const { pid, part = 0 } = this.param
    return valueAt(heroOf(pid)?.vo.treasure, part - PLACES_BEFORE)
  }
  /** Whoever has taken off what lay there still looks for something better. */
  override here() {
    // Taking a pendant off leaves this value as it was, because the empty place falls back to the
    // one from before. Another pendant in the place changes it, and the window closes.
    return this.worn || this.before
  }
  override offer() {
    const { pid = 0, part = 0 } = this.param
    const place = part - PLACES_BEFORE
    const { preciousModule: module } = ModuleMgr
    const first = DB.ins.bagDB.getPreciousByMid(Number(this.before ?? 0))
    // The order asks who wore a pendant at opening, not who wears it now; one that has come in
    // since counts as free.
    const pendants = wearOrder(
      DB.ins.preciousDB.getAll(),
      first,
      ({ vo }) => this.wearers.get(vo!.treasureId) ?? 0,
      ({ etab }) => etab!.quality,
      ({ vo }) => vo!.skill.length,
      ({ point }) => point,
    ).map((pendant): Wearable => {
      const { treasureId, wear } = pendant.vo!
      return {
        item: (cell) => drawPendant(cell, pendant),
        name: pendant.name,
        quality: pendant.itemQuality,
        lines: wordsOf(pendant),
        wearer: wear,
        label: wear ? '脱 下' : '穿 戴',
        // It is taken off its present wearer, who may be another hero than pid; a free one goes to
        // this hero's place.
        tap: () => (wear ? module.preciousDown(treasureId, wear) : module.preciousUp(treasureId, pid, place)),
      }
    })
    return { rows: [...(first ? [] : gemThing(pid, gemPlaceOf(part))), ...pendants], none: '暂无可替换法宝' }
  }
}

export class PreciousAttrPreView extends panel(PreciousAttrPreViewUI)<number> {
  static NAME = 'PreciousAttrPreView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    writeName(this.ui.titleLb1, this.param)
    // A kind without a quality row or a range gives an empty list.
    this.ui.list.dataSource = getTreasureQuality(this.param)?.range ?? []
  }
}

export class PreciousSkillPreView extends SkillsWin {
  static NAME = 'PreciousSkillPreView'
}

/** One skill of a pendant, or a tactic. */
export class PreciousSkillView extends SkillTipWin<number> {
  static NAME = 'PreciousSkillView'
  about() {
    const skillId = this.param
    // A skill without a row is graded as type 1. Grades count from 1, hence the step back into
    // GRADES.
    const grade = gradeOf(getTreasureSkill(skillId) ?? { type: 1 })
    return { skillId, icon: getPreciousSkillUrl(skillId), typeStr: `${GRADES[grade - 1]}技能` }
  }
}
