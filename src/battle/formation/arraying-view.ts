/*
 * Lets the player put heroes on the cells of a formation, for one or more teams and one or more
 * kinds of battle, and then saves the lineup or goes on to the fight. `onOpen` completes the
 * request and fills the store, then `begin` selects a tab; that leads through `selectType` and
 * `selectTeam`, which lays out the team. Drags, taps and other windows change `arrayingDB`, and
 * `draw` reads everything back from there. The view itself keeps only the request, the filter, the
 * listed heroes, the artifacts and a note of the untouched team. Closing throws away the team
 * being edited.
 */
import { StringUtils } from '#base'
import { getArtifactNew } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { ImgUrlUtil } from '#cells/img-url-util'
import { FighterSiftView } from '#cells/sift'
import { panel } from '#framework/live'
import { turn } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import type { Hero } from '#play/heroes'
import { set } from '#set'
import { DB } from '#state/db'
import { PC } from '#state/function-ids'
import { tip } from '#state/say'
import { ArrayingViewVO } from './arraying-vo'
import { ArrayingViewUI, type Condition } from './formation.layout'
import { FormationGround } from './ground'
import type { Standing } from './lineups'
import { CampFighterNumBox } from './side-panels'

declare module '#names' {
  interface Notices {
    /** The artifacts of a lineup, three for each team. */
    ARTIFACT_ARRANGEINFO: [ids: number[]]
    /** He shall join the team that the editor shows, or leave it. */
    ARRAYING_UP: [hero: Hero]
    ARRAYING_DOWN: [hero: Hero]
  }
}

const SIFT = 3
/**
 * Places for each team in the flat list of ids.
 */
const ARTIFACTS = 3
/** With more tabs than this their names take two lines. */
const NARROW = 4
/** From this stage on a finger points at the fight button, or at the one that fills free places. */
const POINTED = 30_201
/**
 * By place in the list: only the first three cards get a guide text, later ones find undefined.
 */
const GUIDES = ['点击第一个武将放置', '点击第二个武将放置', '布阵第三个武将']

/** Where the player arranges his teams. What it shows is what the store holds: every change goes there first. */
export class ArrayingView extends panel(ArrayingViewUI)<Views['ArrayingView']> {
  static NAME = 'ArrayingView'
  override isBare = true
  /**
   * The request with its defaults filled in; `onOpen` replaces it each time.
   */
  private vo = new ArrayingViewVO()
  /** Each on its own tab. */
  private types: readonly number[] = []
  private ground!: FormationGround
  private sift = new FighterSiftView(SIFT)
  private chosen = { campIndex: 0, fighterIndex: 0 }
  /** In the order in which they were listed last: a tap mustn't shuffle them. */
  private offered: readonly Hero[] = []
  /**
   * The teams' artifacts one after the other, three places each: team 2 has indices 3 to 5.
   */
  private aIds: number[] = []
  /** The team as it was before the player touched it. */
  private begun = ''
  private camps!: CampFighterNumBox

  override init() {
    super.init()
    const { ui, sift } = this
    this.ground = new FormationGround(ui.formation, ui.imgBg, {
      move: (from, to) => this.move(from, to),
      // Sent as a notice, so that a hero dragged off the ground leaves by the same way as one sent
      // down from elsewhere.
      down: (hero) => mvc.send('ARRAYING_DOWN', hero),
    })
    ui.formation.cell1.guide = '调整武将位置：把位置2武将调到位置4'
    this.camps = new CampFighterNumBox(ui.campAttrNumBox)
    ui.campAttrNumBox.imgBg.visible = false
    ui.siftBox.ac(sift)
    // The kinds unfold upwards, over the ground.
    sift.ui.position.set(0, -sift.ui.campBox.y)
    sift.ui.arrowBtn.position.set(sift.ui.campBox.width + 16, sift.ui.campBox.y + 12)
    sift.selectHandler = (choice) => {
      this.chosen = choice
      this.list()
    }

    ui.tab.selectHandler = (index: number) => this.selectType(index)
    ui.teamTab.selectHandler = (index: number) => this.selectTeam(index)
    ui.imgArraying.setClickHandler(() =>
      mvc.open('ChangeArrayingView', {
        curUseingCampData: DB.ins.arrayingDB.formationOf(this.team),
        callBack: ({ tab }) => this.change(() => DB.ins.arrayingDB.changeFormation(tab)),
      }),
    )
    ui.boxCampAttr.setClickHandler(() => mvc.open('CampAttrView', { tids: this.team?.tids ?? [], pids: this.team?.pids ?? [] }))
    ui.btnTeam.setClickHandler(() =>
      mvc.open('ArrayingTeamView', {
        shown: this.team,
        // Goes to the store without `lay`, so `begun` keeps the earlier team. A lineup that comes
        // late then finds a difference and leaves the chosen team alone.
        callBack: (team) => this.change(() => DB.ins.arrayingDB.begin(this.type, DB.ins.arrayingDB.curKey, team)),
      }),
    )
    ui.btnArtifact.setClickHandler(() => this.chooseArtifacts())
    ui.beautyBox.setClickHandler(() => mvc.open('ArrayingBeautyView', this.type))
    ui.addBtn.setClickHandler(() => this.vo.favoured?.tell())
    ui.btnOK.setClickHandler(() => this.onBtnOK())
    // Saves the type of the tab that is shown; `false` says that no fight follows.
    ui.btnSave.setClickHandler(() => ModuleMgr.arrayingModule.edit(this.type, false, this.aIds))
    ui.btnOneKeyDown.setClickHandler(() => DB.ins.arrayingDB.allDown())
    for (const button of [ui.btnOneKeyUp, ui.btnOneKeyUp2]) button.setClickHandler(() => this.onBtnOneKeyUp())
    ui.btnOneKeyUse.setClickHandler(() => ModuleMgr.arrayingModule.useForAll(this.type))

    mvc.on('ARRAYING_UP', this.oneUp, this)
    mvc.on('ARRAYING_DOWN', this.oneDown, this)
    mvc.on('ARRAYING_UPDATE_INFO', this.backInfo, this)
    mvc.on('ARRAYING_EDIT_INFO', this.onSaved, this)
    mvc.on('ARTIFACT_ARRANGEINFO', this.updateArtifactInfo, this)
    mvc.on('CHAPTER_INSID', this.goOn, this)
  }
  /** A stage may have been won although its fight got lost with the line: the next one is fought from here. */
  private goOn() {
    const stage = DB.ins.worldMapDB?.getCurInsTab()
    // Only for a story fight that was opened with a stage. An editor that was opened just to save
    // has no `battleParam` and stays as it is.
    if (this.vo.battleType !== B.MAIN_INS_FIGHT || !this.vo.battleParam || !stage) return
    // The team tabs were made for the old stage, so a stage with another number of battles can't
    // be edited here. A missing or empty `battleId` counts as one battle.
    if ((stage.battleId?.length || 1) !== this.vo.teamNum) return this.close()
    // Both copies must change: `btnFightFun` gets the view's, while `point` reads the store's.
    this.vo.battleParam = DB.ins.arrayingDB.battleParam = String(stage.insId)
  }
  /**
   * Read from the store each time, so that after a change of tab every method works on the new
   * type.
   */
  private get type() {
    return DB.ins.arrayingDB.arrayingType
  }
  /**
   * Undefined until `selectTeam` has laid the team out, hence the `?.` wherever it is used.
   */
  private get team() {
    const { arrayingDB } = DB.ins
    return arrayingDB.getTempEditParam(this.type, arrayingDB.curKey)
  }

  // ---- What it edits

  override onOpen(param: Views['ArrayingView']) {
    const { arrayingDB, battleDB, newRoleDB, worldMapDB } = DB.ins
    // The request comes plain or wrapped in `vo`. Defaults go first; a key that is passed as
    // undefined still overrides its default.
    const vo = { ...new ArrayingViewVO(), ...('vo' in param ? param.vo : param) }
    // A lineup may be kept under another type than the fight's; without one, both are the same.
    vo.arrayingType ||= vo.battleType
    // Three teams without names become '队伍1,队伍2,队伍3'.
    vo.teamTabLabels ||= Array.from({ length: vo.teamNum }, (_, i) => `队伍${i + 1}`).join(',')
    this.vo = vo
    const { arrayingBattleTypeList, arrayingEscortTypeList } = arrayingDB
    const { TYPE2, TYPE4 } = ArrayingViewVO
    this.types = vo.type === TYPE2 ? arrayingBattleTypeList : vo.type === TYPE4 ? arrayingEscortTypeList : [vo.arrayingType]
    const { battleType, arrayingType, battleParam } = vo
    // Must come before `begin`, as the tab handlers it sets off read type, key and teams from the
    // store.
    set(arrayingDB, { viewVO: vo, keys: vo.teamNum, battleType, arrayingType, battleParam, curKey: 1 })
    arrayingDB.fighterCardList = vo.fighterInfoList ?? newRoleDB?.getSortCardsInArraying(undefined, arrayingType) ?? []
    battleDB.battleId = battleType
    super.onOpen(param)
    this.begin()
    // Teams that the last stage asked for are gone by the next.
    const isOld = worldMapDB?.getCurInsTab()?.battleId?.length === 1 && arrayingDB.getParamList(B.MAIN_INS_FIGHT).length > 1
    if (arrayingType === B.MAIN_INS_FIGHT && isOld) ModuleMgr.arrayingModule.getInfo(1, B.MAIN_INS_FIGHT)
  }
  private begin() {
    const { ui, vo, types } = this
    const names = vo.type === ArrayingViewVO.TYPE2 ? [] : vo.tabLabels.split(',') // each lineup that is kept has a name of its own
    ui.tab.labels = types.map((type, i) => names[i] ?? fights.of(type).title).join(',')
    // Five tabs make it 76 high, four leave it at 56. A single type needs no tabs, and its name
    // goes into the title instead.
    set(ui.tab, { visible: types.length > 1, height: types.length > NARROW ? 76 : 56 })
    ui.titleLabel.text = types.length > 1 ? '布阵' : (names[0] ?? '')
    ui.teamTab.labels = vo.teamTabLabels
    ui.teamTab.visible = vo.teamNum > 1
    // Starts the chain that lays out the team. A type that isn't in the list gives -1 and falls
    // back to the first tab.
    ui.tab.selectedIndex = Math.max(0, types.indexOf(vo.arrayingType))
    // Runs after the tab is chosen, so the opener's callback finds the type and team set.
    vo.initCallBack?.()
    ModuleMgr.guideModule?.onNextStep('ARRANG_CHALLENGE')
  }
  /** A lineup that comes late takes the place of what the player hasn't touched. */
  private backInfo() {
    const { arrayingDB } = DB.ins
    const { curKey } = arrayingDB
    const kept = arrayingDB.getParamData(this.type, curKey)
    // Compared as text, such as '1,2,3,0,4,0,0,5,0'. A team that was changed and then put back the
    // same counts as untouched and is replaced too.
    if (kept && String(this.team?.pids) === this.begun) this.lay(curKey, kept)
    this.list()
  }
  private lay(key: number, source?: Standing) {
    DB.ins.arrayingDB.begin(this.type, key, source)
    // Text and not the array itself, so that later moves in the team can't alter the note.
    this.begun = String(this.team?.pids)
  }
  private selectType(index: number) {
    const { arrayingDB } = DB.ins
    const { artifacts } = this.vo
    const type = this.types[index] ?? this.vo.arrayingType
    // Teams are looked up by type and key. Clearing them on a change of type makes `selectTeam`
    // lay out the new type's own lineup.
    if (type !== arrayingDB.arrayingType) arrayingDB.clearTempList()
    arrayingDB.arrayingType = type
    this.aIds = [...(artifacts ?? [])]
    // Artifacts that the opener fixed are kept. Otherwise the list stays empty until
    // `ARTIFACT_ARRANGEINFO` brings them.
    if (!artifacts) ModuleMgr.artifactModule?.getArtifactArrangeInfo(type, false)
    // Leads on to `selectTeam`, so each change of type starts at the team that the opener asked
    // for.
    this.ui.teamTab.selectedIndex = this.vo.selectIndex
  }
  private selectTeam(index: number) {
    DB.ins.arrayingDB.curKey = index + 1
    // A team that was already edited on its tab keeps its changes when the player comes back to
    // it.
    if (!this.team) this.lay(index + 1, this.vo.standing)
    // Reset together with the filter's own display, or the list would follow a choice that is no
    // longer shown.
    this.chosen = { campIndex: 0, fighterIndex: 0 }
    this.sift.resetView()
    this.list()
    this.point()
  }
  private list() {
    const { campIndex, fighterIndex } = this.chosen
    const { arrayingDB, newRoleDB } = DB.ins
    // Worked out only here and not in `draw`, so heroes keep their places in the list while the
    // player taps them in and out.
    this.offered =
      newRoleDB?.getCardsByCampInArraying(arrayingDB.fighterCardList, this.type, arrayingDB.curKey, campIndex, fighterIndex) ?? []
  }
  /** Says that more heroes could fight, or leads a beginner on. */
  private point() {
    const { vo, ui, team } = this
    const { arrayingDB } = DB.ins
    if (vo.type !== ArrayingViewVO.TYPE1) return
    const { fighterCardList, curKey } = arrayingDB
    const best = arrayingDB.getOneKeyUpFighterInfoList(fighterCardList, this.type, curKey, vo.teamNum, vo.fighterMaxNum)
    // Compares numbers and not heroes: five weak ones are full where the automatic choice would
    // also place five.
    const isFull = (team?.fighterNum ?? 0) >= best.length
    if (isFull) ModuleMgr.guideModule?.goNextStep('CLICK_UP_ALL') // that tap would change nothing
    const isPointed = this.type === B.MAIN_INS_FIGHT && Number(arrayingDB.battleParam) >= POINTED
    // With four placed and five possible the tip points at the filling button. With all five
    // placed, a stage such as 30203 gets the finger on the fight button, and a lower one gets
    // nothing.
    if ((vo.newRoleTip || isPointed) && vo.btnOneKeyType === 1 && !isFull)
      mvc.open('CommonTipsView', { comp: ui.btnOneKeyUp, desc: '有新武将可上阵', isshow: true, isAuto: true })
    else if (isPointed) mvc.open('CommonTipsView', { comp: ui.btnOK, desc: '', isshow: true, hideTipsBox: true })
  }

  // ---- What it shows

  override draw() {
    const { ui, vo, team, type } = this
    const { arrayingDB } = DB.ins
    const formation = arrayingDB.formationOf(team)
    this.ground.show(arrayingDB.heroesOf(team), formation)
    ui.imgArraying.skin = formation ? `arraying/${formation.icon}.png` : ''
    ui.txtCampName.text = formation?.name ?? ''
    ui.powerLb.text = StringUtils.numberToShortString(arrayingDB.getTeamPower(team))
    this.camps.updateInfo(team?.tids ?? [], team?.pids)
    this.drawList()
    this.drawSlots()

    const conditions = this.conditions()
    ui.boxCondition.visible = conditions.length > 0
    ui.listCondition.dataSource = conditions

    // Asked for the shown type and team; the label also decides in `onBtnOK` whether the tap leads
    // to the next team.
    const { label, state } = arrayingDB.getBtnFightState(type)
    const { isSaving } = ModuleMgr.arrayingModule
    // Gray still takes taps, which then tell what is missing. Only a save under way really
    // disables the button, so a second tap can't send the lineup twice.
    set(ui.btnOK, { visible: vo.showBtnFight, label, gray: !state, disabled: isSaving, guide: vo.showBtnFight ? '点击挑战按钮' : '' })
    // Shown only without a fight button, since fighting saves the lineup as well.
    set(ui.btnSave, { visible: vo.showBtnSave && !vo.showBtnFight, label: vo.btnSaveLabel || '保存', disabled: isSaving })
    ui.btnOneKeyUp.visible = ui.btnOneKeyDown.visible = vo.btnOneKeyType === 1
    ui.btnOneKeyUp2.visible = vo.btnOneKeyType === 2
    ui.btnOneKeyUse.visible = vo.type === ArrayingViewVO.TYPE2 && type === B.MAIN_INS_FIGHT
    ui.addBtn.visible = !!vo.favoured
    ui.btnTeam.visible = !vo.fixedId // who must stay can't make room
  }
  private drawList() {
    const { arrayingDB } = DB.ins
    const { isSaving } = ModuleMgr.arrayingModule
    const { curKey, keys } = arrayingDB
    // The list may be older than the store, so heroes whose card is no longer found there are left
    // out.
    const here = this.offered.filter(({ vo }) => arrayingDB.getFighterCard(vo.pid))
    this.ui.cellList.dataSource = here.map((info, i) => {
      const { can, key } = arrayingDB.getFighterInTeam(info, this.type, curKey, keys)
      // State 0 can join, 2 stands in the team that is shown, and 1 is held back for another
      // reason, such as standing in another team.
      return {
        info,
        state: can ? 0 : key === curKey ? 2 : 1,
        busy: isSaving ? 0 : this.vo.busy?.(info.vo.pid), // a fight that is about to show may have put him on guard
        canWake: !!this.vo.wake,
        guide: GUIDES[i],
        // The same tap brings a hero in or sends him out; the store decides which in `oneUp`.
        tap: () => mvc.send('ARRAYING_UP', info),
      }
    })
  }
  private drawSlots() {
    const { ui, type } = this
    const { artifactDB, artifactSkinDB, beautyDB, arrayingDB } = DB.ins
    ui.btnArtifact.visible = DB.ins.isOpenFunc(PC.ARTIFACT)
    const first = ARTIFACTS * (arrayingDB.curKey - 1)
    // The first filled place stands for all three on the button. Team 2 looks at indices 3 to 5,
    // and ids of 0 or less are empty places.
    const artifact = this.aIds.slice(first, first + ARTIFACTS).find((id) => id > 0)
    const owned = artifactDB?.getArtifactInfoById(artifact ?? 0)
    // The icon of the owned artifact's skin comes first, then the one from the table.
    const artifactIcon = (owned && artifactSkinDB?.getArtifactIcon(owned)) || getArtifactNew(artifact ?? 0)?.showIcon
    ui.imgArtifactBg.skin = `arraying_json.arraying_btnArtifact${artifact ? 2 : ''}`
    ui.imgArtifact.skin = ImgUrlUtil.getItemIcon(artifactIcon)

    ui.beautyBox.visible = !!beautyDB && DB.ins.isOpenFunc(PC.BEAUTY_ID)
    const duty = beautyDB?.beautyBattleInfo[type]
    // Type 1 names the beauty directly. Otherwise the id leads to an entry of `mutualInfo`, whose
    // first beauty gives the icon.
    const beauty = duty?.type === 1 ? duty.id : beautyDB?.mutualInfo[duty?.id ?? 0]?.[0]
    const icon = beauty && beautyDB?.mainListInfo.get(beauty)?.mutualHeadIcon
    // The plus sign shows whenever no icon was found, whether nobody is assigned or her data
    // hasn't come yet.
    ui.beautyAdd.visible = !icon
    ui.beautyIcon.skin = ImgUrlUtil.getFashionHeadUrl(icon)
  }
  /** What the fight asks of the team. */
  private conditions(): Condition[] {
    const { asks = [], fighterMaxNum } = this.vo
    // A limit of 4 gets a line; 5 or more gets none.
    const limits = fighterMaxNum < 5 ? [{ text: `本层最多可上阵武将：${fighterMaxNum}` }] : []
    return [...limits, ...asks.map((ask) => DB.ins.arrayingDB.answerTo(ask))]
  }

  // ---- What the player does

  /** Shows at once what another window has changed. */
  private change(act: () => void) {
    act()
    this.draw()
  }
  private oneUp(fighter: Hero) {
    const { arrayingDB } = DB.ins
    arrayingDB.oneUp(fighter)
    // The guide moves only once the team may fight, and then passes its three placing steps
    // together.
    if (!arrayingDB.getBtnFightState(this.type).state) return
    for (const n of [0, 1, 2]) ModuleMgr.guideModule?.goNextStep(`ARRANG_INDEX_${n}`)
  }
  private oneDown(fighter: Hero) {
    DB.ins.arrayingDB.oneDown(fighter)
  }
  private move(from: number, to: number) {
    // Has to be read before the swap: afterwards the hero who was moved stands there himself.
    const isSwap = !!DB.ins.arrayingDB.heroesOf(this.team)[to]
    DB.ins.arrayingDB.swap(from, to)
    if (isSwap) ModuleMgr.guideModule?.goNextStep('ARRANG_MOVE_GENERAL')
  }
  private onBtnOneKeyUp() {
    const { arrayingDB } = DB.ins
    mvc.getView('CommonTipsView')?.close()
    // Sorts a copy, because `sort` works in place and would shuffle the store's own list.
    arrayingDB.oneKeyUp([...arrayingDB.fighterCardList].sort(arrayingDB.sortByRuleInArraying))
    this.sift.resetView()
    this.list()
    ModuleMgr.guideModule?.goNextStep('CLICK_UP_ALL')
  }
  private onBtnOK() {
    const { vo, aIds } = this
    const { arrayingDB } = DB.ins
    const { label, state } = arrayingDB.getBtnFightState(this.type)
    // This is where a tap on the gray button ends: it names what is missing, and nothing is sent.
    if (!state) return tip(arrayingDB.whatIsMissing(this.type))
    const { teamTab } = this.ui
    if (label === arrayingDB.LABEL_NEXT)
      turn(teamTab, () => {
        // `curKey` counts from 1 and tabs from 0, so the key of the present team is the index of
        // the next: from team 1 it selects index 1, which is team 2.
        teamTab.selectedIndex = arrayingDB.curKey
      })
    else if (vo.btnFightFun) {
      // An opener with a fight function of its own gets the lineup's type and artifacts and does
      // the sending itself.
      const { arrayingType: type, teamNum, battleParam: param, isNoNpc } = vo
      vo.btnFightFun({ type, teamNum, aIds, param, isNoNpc })
    } else ModuleMgr.arrayingModule.edit(vo.arrayingType, true, aIds)
    ModuleMgr.guideModule?.onNextStep('ARRANG_CHALLENGE')
  }
  /**
   * The parameter hides the imported `fights` inside this method.
   */
  private onSaved(fights: boolean) {
    // Silent when a fight follows, and while another save is still under way.
    if (!fights && !ModuleMgr.arrayingModule.isSaving) tip('保存成功')
  }
  private updateArtifactInfo(ids?: number[]) {
    // A notice without ids leaves the present ones. The copy keeps this list apart from the
    // sender's.
    if (ids) this.aIds = [...ids]
  }
  private chooseArtifacts() {
    const { type, aIds, vo } = this
    // Artifacts that the opener fixed can't be exchanged, so the tap does nothing then.
    if (!vo.artifacts) mvc.open('ArtifactArrangeView', { type, parm: DB.ins.arrayingDB.curKey, ids: [...aIds] })
  }

  override onClose() {
    super.onClose()
    this.ground.destroy()
    mvc.getView('CommonTipsView')?.close()
    // Without this the next opening would find the abandoned team and go on with it, where
    // `selectTeam` should lay out a new one.
    DB.ins.arrayingDB.clearTempList()
    DB.ins.arrayingDB.fighterCardList = []
  }
}
