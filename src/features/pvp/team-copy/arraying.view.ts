import { getArtifactNew } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import { FormationGround } from '#battle/formation/ground'
import { arrange } from '#battle/formation/rules'
import { CampFighterNumBox } from '#battle/formation/side-panels'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, PC, tip } from '#state'
import { EACH, fightText, MOST } from './rules'
import { NewTeamArrayingViewUI } from './team-copy.layout'
import type { Lent } from './team-copy.store'

const { NEWTEAM_COPY: KIND, MAIN_INS_FIGHT: MAIN } = BattleType
const db = DB.ins.newteamDB
const isSame = (one: Lent, other: Lent) => one.vo.pid === other.vo.pid && one.extendsNum === other.extendsNum

/** Where the leader chooses five out of the heroes of all three. A hero stands either in the lineup or in the pool. */
export class NewTeamArrayingView extends panel(NewTeamArrayingViewUI) {
  static NAME = 'NewTeamArrayingView'
  override isBare = true
  private ground!: FormationGround
  private camps!: CampFighterNumBox
  /** In the order in which they were chosen. */
  private lineup: Lent[] = []
  /** By cell. */
  private standing: readonly (Lent | undefined)[] = []
  private formation = DB.ins.arrayingDB.formationOf(undefined)
  private members = ''
  private artifacts: readonly number[] = []

  override init() {
    super.init()
    const { ui } = this
    this.ground = new FormationGround(
      ui.formation,
      ui.imgBg,
      { move: (from, to) => this.move(from, to), down: (hero) => mvc.send('ARRAYING_DOWN', hero) },
      (hero) => db.getFighterTeamId(hero as Lent),
    )
    this.camps = new CampFighterNumBox(ui.campAttrNumBox)
    ui.campAttrNumBox.imgBg.visible = false
    ui.btnOneKeyUp2.setClickHandler(() => this.onOneKeyUp())
    ui.btnFighter.setClickHandler(() => this.fight())
    ui.boxCampAttr.setClickHandler(() => mvc.open('CampAttrView', this.team))
    ui.btnArtifact.setClickHandler(() => mvc.open('ArtifactArrangeView', { type: KIND, parm: 1, ids: [...this.artifacts] }))
    ui.imgArraying.setClickHandler(() =>
      mvc.open('ChangeArrayingView', {
        curUseingCampData: this.formation,
        callBack: ({ tab }) => {
          this.formation = tab
          this.refreshItem()
          this.draw()
        },
      }),
    )
  }
  override onOpen() {
    const { arrayingDB } = DB.ins
    this.formation = arrayingDB.formationOf(arrayingDB.getParamData(KIND, 1) ?? arrayingDB.getParamData(MAIN, 1))
    this.gather()
    this.fill()
    super.onOpen()
    mvc.on('UPDATE_MULTIINS_INFO', this.onMembers, this)
    mvc.on('ARRAYING_DOWN', (hero) => this.oneDown(hero as Lent), this)
    mvc.on('ARTIFACT_ARRANGEINFO', this.updateArtifactInfo, this)
    if (DB.ins.isOpenFunc(PC.ARTIFACT)) ModuleMgr.artifactModule?.getArtifactArrangeInfo(KIND, false)
  }
  override onClose() {
    super.onClose()
    this.ground.destroy()
  }

  // ---- Who stands where

  private gather() {
    db.gather()
    this.members = String(db.getPlayerIds())
  }
  /** Somebody has come or gone: those who are still here stay in the lineup. */
  private onMembers() {
    if (String(db.getPlayerIds()) === this.members) return
    const before = this.lineup
    this.gather()
    this.lineup = before.flatMap((hero) => db.pool.find((one) => isSame(one, hero)) ?? [])
    for (const hero of this.lineup) this.leavePool(hero)
    this.refreshItem()
  }
  private leavePool({ extendsNum, vo }: Lent) {
    const heroes = db.teamInfos.get(extendsNum) ?? []
    db.teamInfos.set(
      extendsNum,
      heroes.filter((one) => one.vo.pid !== vo.pid),
    )
  }
  private intoPool(hero: Lent) {
    db.teamInfos.get(hero.extendsNum)?.push(hero)
  }
  private countOf = (owner = 0) => this.lineup.filter(({ extendsNum }) => extendsNum === owner).length
  private hasSame = ({ vo }: Lent) => this.lineup.some((one) => one.vo.tid === vo.tid)
  private up(hero: Lent) {
    this.lineup.push(hero)
    this.leavePool(hero)
  }
  /** The strongest two of each, as long as there is room. */
  private fill() {
    this.lineup = []
    const { sortByRuleInArraying } = DB.ins.arrayingDB
    for (const hero of [...db.pool].sort(
      (a, b) => db.getPlayerId(a.extendsNum) - db.getPlayerId(b.extendsNum) || sortByRuleInArraying(a, b),
    ))
      if (this.lineup.length < MOST && this.countOf(hero.extendsNum) < EACH && !this.hasSame(hero)) this.up(hero)
    this.refreshItem()
  }
  /** Finds everybody a place anew. */
  private refreshItem() {
    const heroes = [...this.lineup].sort((a, b) => (a.tab.fightType ?? 0) - (b.tab.fightType ?? 0))
    this.standing = arrange(heroes, this.formation) as readonly (Lent | undefined)[]
  }

  // ---- What the player does

  private oneUp(hero: Lent) {
    if (this.lineup.length >= MOST) return tip('已上满武将')
    if (this.countOf(hero.extendsNum) >= EACH) return tip('每个玩家最多只能上阵两名武将')
    if (this.hasSame(hero)) return tip('不可上阵同名武将')
    this.up(hero)
    this.refreshItem()
  }
  private oneDown(hero: Lent) {
    if (!this.lineup.includes(hero)) return
    this.lineup = this.lineup.filter((one) => one !== hero)
    this.intoPool(hero)
    this.refreshItem()
  }
  private move(from: number, to: number) {
    const standing = [...this.standing]
    ;[standing[from], standing[to]] = [standing[to], standing[from]]
    this.standing = standing
  }
  private onOneKeyUp() {
    if (this.lineup.length >= MOST) return tip('最多上阵5个武将')
    for (const hero of this.lineup) this.intoPool(hero)
    this.fill()
  }
  private fight() {
    const sent = Array.from(this.standing).flatMap((hero, i) => (hero ? { cell: i + 1, owner: hero.extendsNum, pid: hero.vo.pid } : []))
    if (!sent.length) return tip('至少上阵一个武将')
    ModuleMgr.battleModule.showBattle(KIND, fightText(db.multiInsInfo.insId, sent))
    this.close()
  }
  private updateArtifactInfo(ids: readonly number[] = []) {
    this.artifacts = ids
  }

  // ---- What it shows

  private get team() {
    const heroes = this.standing.filter((hero) => !!hero)
    const { playerId } = DB.ins.playerInfo
    // Heroes of others may bear the numbers of the player's own.
    return { tids: heroes.map(({ vo }) => vo.tid), pids: heroes.map(({ vo, extendsNum }) => (extendsNum === playerId ? vo.pid : 0)) }
  }
  override draw() {
    const { ui, formation, lineup, team } = this
    this.ground.show(this.standing, formation)
    ui.imgArraying.skin = formation ? `arraying/${formation.icon}.png` : ''
    ui.txtCampName.text = formation?.name ?? ''
    this.camps.updateInfo(team.tids, team.pids)
    ui.txtFightValue1.value = lineup.reduce((sum, hero) => sum + hero.getPower(), 0)
    const { lab1, lab2, lab3 } = ui.topView
    for (const [i, label] of [lab1, lab2, lab3].entries()) label.text = `${this.countOf(db.playIds[i])}/${EACH}`
    ui.cellList.dataSource = db.pool.map((info) => ({
      info,
      state: 0,
      tap: () => this.oneUp(info),
      mark: `newTeam_json.p${db.getFighterTeamId(info) as 1}`,
    }))

    const artifact = this.artifacts.find((id) => id > 0)
    ui.btnArtifact.visible = DB.ins.isOpenFunc(PC.ARTIFACT)
    ui.imgArtifactBg.skin = `arraying_json.arraying_btnArtifact${artifact ? 2 : ''}`
    ui.imgArtifact.visible = !!artifact
    ui.imgArtifact.skin = artifact ? ImgUrlUtil.getItemIcon(getArtifactNew(artifact)?.showIcon) : ''
  }
}
