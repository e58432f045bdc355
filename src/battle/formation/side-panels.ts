/*
 * Fills the side panels of the formation editor from the player's data and hands his choice back.
 * A view's `draw` reads `param` and the stores in `DB.ins`, turns them into plain rows and sets
 * these as the `dataSource` of a list. Choices leave in two ways: a beauty goes straight to
 * `ModuleMgr.beautyModule`, while a formation or a kept team goes to the opener's `callBack`;
 * after either, the view closes. Rows hold what was true when they were drawn.
 */
import { type CampRank, campAttrRows, getBeautyBase } from '#battle/battle.tables'
import { fights } from '#battle/kinds'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { AttributeUtils } from '#state/attribute-utils'
import { DB } from '#state/db'
import { getMainIns } from '#state/functions.tables'
import { tip } from '#state/say'
import { campsOf, type Heroes, mainBonusesOf, stepOf } from './camp-bonus'
import type { Standing } from './lineups'
import {
  ArrayingBeautyViewUI,
  ArrayingTeamViewUI,
  type Attendant,
  CampAttrViewUI,
  type CampFighterNumBoxUI,
  ChangeArrayingViewUI,
  type FormationChoice,
} from './side-panels.layout'

interface Beauty {
  id: number
  /**
   * A truthy value lets her into the list of ArrayingBeautyView; 0 or false keeps her out.
   */
  isLock: boolean | number
  skillName: string
  skillLv: number
  skillId: number
  mutualHeadIcon: string
}

/** Shows the camps of a team around the bonus that they give. */
export class CampFighterNumBox {
  /**
   * The figure is handed in ready made and nothing else is kept, so CampAttrView can put a new box
   * around the same `ui` in each draw.
   */
  constructor(readonly ui: InstanceType<typeof CampFighterNumBoxUI>) {}
  updateInfo(tids: readonly number[], pids?: readonly number[], counted?: Heroes['counted']) {
    const { ui } = this
    const heroes = { tids, pids, counted }
    const camps = campsOf(heroes)
    for (const n of [1, 2, 3, 4, 5] as const) {
      const camp = camps[n - 1]
      // Written for all five places even if the team is smaller, so that icons from an earlier
      // call are blanked.
      ui[`imgCampLine${n}`].skin = camp ? `campAttr_json.campAttr_campLine${camp}` : ''
    }
    const bonuses = mainBonusesOf(heroes).map(({ id }) => id)
    // Two bonuses share one picture: ids 5 and 6 give campAttr_campBig5_6, a single 5 gives
    // campAttr_campBig5. A third id is left out.
    ui.imgCampIcon.skin = bonuses.length ? `campAttr_json.campAttr_campBig${bonuses.slice(0, 2).join('_')}` : ''
  }
  destroy() {
    this.ui.destroy()
  }
}

/** What the camps of a team give it, and what they could. */
export class CampAttrView extends panel(CampAttrViewUI)<Heroes> {
  static NAME = 'CampAttrView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui, param } = this
    new CampFighterNumBox(ui.numBox).updateInfo(param.tids, param.pids, param.counted)
    const rows = campAttrRows().map((row) => ({ row, step: stepOf(row, param) }))
    ui.panelAttr.dataSource = rows
    // A row adds the attributes of its reached step alone, not those of lower steps too. A step
    // that `condition` has no entry for adds nothing.
    const sum = AttributeUtils.mergeAttrs(rows.flatMap(({ row, step }) => row.condition[step]?.attr ?? []))
    ui.listAttr.dataSource = sum
    ui.emptyLb.visible = !sum.length
  }
}

/**
 * With ALONE the id on duty is a beauty's, with GROUP it is a group's index; `setBattle` takes its
 * id in the same sense.
 */
const ALONE = 1
const GROUP = 2
/** Who of the beauties stands by the lineup of a kind of battle. */
export class ArrayingBeautyView extends panel(ArrayingBeautyViewUI)<number> {
  static NAME = 'ArrayingBeautyView'
  override layer = MvcConst.MAIN_TOP_LAYER
  override draw() {
    const { beautyDB } = DB.ins
    if (!beautyDB) return
    const all = beautyDB.mainListInfo.values().filter(({ isLock }) => isLock)
    const duty = beautyDB.beautyBattleInfo[this.param]
    // An id of 0 means that nobody is on duty. With ALONE, a beauty of a group doesn't count even
    // if her id matches; otherwise all members of the chosen group do.
    const isOn = (id: number, group: number) => !!duty?.id && (duty.type === ALONE ? !group && duty.id === id : duty.id === group)
    const rank = ({ id }: Beauty) => {
      const group = beautyDB.findGroupIndex(id)
      // The chosen come first, then groups by index, then the lone ones. Two lone ones give
      // Infinity - Infinity, which is NaN and falsy, so the sort goes on to `place`.
      return isOn(id, group) ? 0 : group || Number.POSITIVE_INFINITY
    }
    const place = ({ id }: Beauty) => beautyDB.mutualInfo[beautyDB.findGroupIndex(id)]?.indexOf(id) ?? 0 // who leads comes first
    this.ui.list.dataSource = all.sort((a, b) => rank(a) - rank(b) || place(a) - place(b)).map((one) => this.rowOf(one, isOn))
  }
  private rowOf(
    { id, mutualHeadIcon: icon, skillName, skillLv, skillId }: Beauty,
    isOn: (id: number, group: number) => boolean,
  ): Attendant {
    const { beautyDB } = DB.ins
    const group = beautyDB?.findGroupIndex(id) ?? 0
    const isChosen = isOn(id, group)
    const choose = () => {
      // The same tap puts in and takes out. Beauty 7 of group 3 sends (GROUP, 3) if she isn't
      // chosen and (GROUP, 0) if she is; without a group she sends (ALONE, 7) or (ALONE, 0).
      ModuleMgr.beautyModule?.setBattle(group ? GROUP : ALONE, isChosen ? 0 : group || id, this.param)
      this.close()
    }
    return {
      title: getBeautyBase(id)?.name ?? '',
      icon,
      skillName,
      skillLv,
      skillId,
      group: group ? (beautyDB?.getGroupName(group) ?? '') : '',
      isLead: !group || beautyDB?.mutualInfo[group]?.[0] === id,
      isMarked: group > 0,
      isOn: isChosen,
      tap: choose,
    }
  }
}

const BY_LEVEL = 1
/** What keeps a formation closed. */
export const lockOf = ({ condition }: CampRank) => {
  // Just the first condition is looked at, and a formation without one is open.
  const [first] = condition ?? []
  if (!first) return ''
  const { type, value } = first
  // With a value of 30, level 29 gives 30级解锁 and level 30 gives an empty text.
  if (type === BY_LEVEL) return DB.ins.playerInfo.level >= value ? '' : `${value}级解锁`
  // Here `value` is a main stage. The next stage has to lie beyond it: if both are equal, that
  // stage is still to be won. Without task data, 0 is compared, which keeps a positive `value`
  // locked.
  return (DB.ins.taskDB?.taskInfo.data?.nextMainInsId ?? 0) > value ? '' : `通关${getMainIns(value)?.name ?? ''}解锁`
}
/** Another formation for the team. */
export class ChangeArrayingView extends panel(ChangeArrayingViewUI)<{
  callBack: (choice: { tab: CampRank }) => void
  curUseingCampData?: CampRank
}> {
  static NAME = 'ChangeArrayingView'
  override layer = MvcConst.TOP_LAYER
  override init() {
    super.init()
    // Set once, but the selection is read at the moment of the tap.
    this.ui.btnOK.setClickHandler(() => this.choose(this.ui.cellList.selectedInfo))
  }
  override draw() {
    const choices = DB.ins.arrayingDB.getCampRankTabList(this.param.curUseingCampData)
    this.ui.cellList.dataSource = choices.map(({ tab, curUseingCampData: used }) => ({
      tab,
      isUsed: tab.id === used?.id,
      lock: lockOf(tab),
    }))
  }
  /**
   * Either tip leaves the view open for another choice; the callback runs just for a formation
   * that isn't locked.
   */
  private choose(choice?: FormationChoice) {
    if (!choice) return tip('没有选择阵型')
    if (choice.lock) return tip(choice.lock)
    this.param.callBack(choice)
    this.close()
  }
}

/** The teams of other fights, for the one that is prepared. */
export class ArrayingTeamView extends panel(ArrayingTeamViewUI)<{ callBack: (team: Standing) => void; shown: Standing }> {
  static NAME = 'ArrayingTeamView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { arrayingDB, fighterSkinDB } = DB.ins
    const { callBack, shown } = this.param
    // Lineups are compared as joined text, so [1, 2] and [2, 1] are different teams. The shown one
    // is in from the start and so isn't offered.
    const seen = new Set([String(shown?.pids)]) // most kinds begin with the main lineup
    const others = arrayingDB.keptTeams.filter(({ type, team: { pids } }) => {
      const isNew = !!fights.of(type).title && arrayingDB.hasFightInfo(pids) && !seen.has(String(pids))
      // Added whether the team is listed or not, so of equal lineups the first decides. It has to
      // follow the test, or no team would pass.
      seen.add(String(pids))
      return isNew
    })
    this.ui.list.dataSource = others.map(({ type, team }) => ({
      name: `${fights.of(type).title}${arrayingDB.getParamList(type).length > 1 ? `·队伍${team.key}` : ''}`,
      formation: arrayingDB.formationOf(team),
      heads: arrayingDB
        .heroesOf(team)
        .flatMap((hero) => (hero ? `item/head/${fighterSkinDB?.getSkinRes(hero.vo.tid, hero.vo.wearSkin, 2)}.png` : [])),
      use: () => {
        callBack(team)
        this.close()
      },
    }))
    this.ui.emptyLb.visible = !others.length
  }
}
