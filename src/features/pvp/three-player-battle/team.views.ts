import { StringUtils } from '#base'
import { getArtifactNew } from '#battle/battle.tables'
import { tellNone } from '#cells/places'
import { ArtifactInfo } from '#features/gear/artifacts/artifacts.store'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { steadyRows, whenClean } from '#play'
import { DB, tip } from '#state'
import { LEVELS, POWERS, readSeats, SEATS, seats, seatText } from './rules'
import * as layouts from './team.layout'
import { drawMember } from './three-player-battle.layout'
import { PHASE, type ThreePlayerVO } from './three-player-battle.store'

const db = DB.ins.threeBattleDB
const module = ModuleMgr.threeBattleModule
const short = StringUtils.numberToShortString
const powerText = (power: number) => `战力：${short(power)}`
const heroesOf = ({ fighterList }: ThreePlayerVO) => fighterList.map((lineupData) => ({ lineupData }))

const TEAMS = 0
const INVITATIONS = 1
const OWN = 2
/** Where a player finds his team, and sees to it. */
export class ThreeBattleTeamHallView extends panel(layouts.ThreeBattleTeamHallViewUI) {
  static NAME = 'ThreeBattleTeamHallView'
  private hadTeam = false
  private readonly steady = steadyRows()
  private readonly steadyTeams = steadyRows()
  private readonly steadySeats = steadyRows()
  override init() {
    super.init()
    const { ui } = this
    ui.createBtn.setClickHandler(() => void (module.mayForm() && mvc.open('ThreeBattleTeamSetView')))
    ui.editBtn.setClickHandler(() => void (module.mayForm() && module.mayLead() && mvc.open('ThreeBattleTeamSetView')))
    ui.leaveBtn.setClickHandler(() => module.leave())
    ui.signBtn.setClickHandler(() => module.signUp())
    mvc.on('THREEBATTLE_MYTEAM_UPDATE', this.onTeam, this)
  }
  /** Whoever has found a team sees it. */
  private onTeam() {
    if (db.hasTeam && !this.hadTeam) this.ui.tabBtn.selectedIndex = OWN
    this.hadTeam = db.hasTeam
  }
  override onOpen() {
    this.ui.tabBtn.selectedIndex = db.hasTeam ? OWN : db.yaoQingRed ? INVITATIONS : TEAMS
    super.onOpen()
    this.hadTeam = db.hasTeam
    module.getMyTeamInfo()
  }
  override draw() {
    const { ui } = this
    const { hasTeam, teamHallList, teamYaoQingMeList } = db
    const tab = ui.tabBtn.selectedIndex
    ui.list1.visible = tab === TEAMS
    ui.list2.visible = tab === INVITATIONS
    ui.teamBox.visible = tab === OWN && hasTeam
    ui.createBtn.visible = tab !== INVITATIONS && !hasTeam
    ui.inviteRed.visible = db.yaoQingRed
    ui.ownRed.visible = db.shenQingRed
    const none = [!teamHallList?.length && '暂无队伍', !teamYaoQingMeList.length && '暂无队伍邀请', !hasTeam && '您还没有队伍']
    tellNone(ui.noneBox, (teamHallList && none[tab]) || '')
    if (tab === TEAMS) this.drawTeams()
    if (tab === INVITATIONS) this.drawInvitations()
    if (tab === OWN) this.drawOwn()
  }
  private drawTeams() {
    const { teamHallList = [] } = db
    const steady = this.steadyTeams(teamHallList.map(({ id }) => id))
    this.ui.list1.dataSource = teamHallList.map((team) => {
      const { name, actVue, myTeamInfo: members, lvLimit, actLimit, isShenQing } = team
      return {
        name,
        power: powerText(actVue),
        members: seats(members),
        state: members.length === SEATS ? 'full' : isShenQing ? 'asked' : 'open',
        level: lvLimit ? `${lvLimit}级` : '无限制',
        limit: actLimit ? short(actLimit) : '无限制',
        tap: steady(() => module.teamShenQing(team)),
      }
    })
  }
  private drawInvitations() {
    const steady = this.steady(db.teamYaoQingMeList.map(({ id }) => id))
    this.ui.list2.dataSource = db.teamYaoQingMeList.map(({ id, name, actVue, myTeamInfo: members }) => ({
      name,
      power: powerText(actVue),
      members,
      answer: steady((isYes: boolean) => module.teamYaoQingMe(id, isYes)),
    }))
  }
  private drawOwn() {
    const { ui } = this
    const { isBaoMing, myTeamInfo: members } = db.myTeamInfo
    const sendAway = this.steadySeats(members.map(({ id }) => id))((id: number) => module.tiChuPlayer(id))
    for (const [i, seat] of [ui.seat1, ui.seat2, ui.seat3].entries()) drawSeat(seat, sendAway, members[i])
    ui.signBtn.label = isBaoMing ? '已报名' : '报 名'
    ui.signBtn.gray = isBaoMing || !db.myIsCap
    ui.signBtn.showPoint = db.isPhase(PHASE.team) && db.myIsCap && !isBaoMing
    ui.leaveBtn.gray = isBaoMing
    ui.editBtn.gray = !db.myIsCap
  }
}
const drawSeat = (ui: InstanceType<typeof layouts.ThreeBattleTeamTabItem3UI>, sendAway: (id: number) => void, member?: ThreePlayerVO) => {
  ui.haveBox.visible = !!member
  ui.noneBox.visible = !member
  ui.red.visible = db.shenQingRed
  ui.addBtn.setClickHandler(() => void (module.mayForm() && module.mayLead() && mvc.open('ThreeBattlePlayerView')))
  if (!member) return
  const { id, name, actVue, away } = member
  drawMember(ui.headItem, member)
  ui.nameLb.text = name
  ui.teamAct.text = powerText(actVue)
  ui.awayLb.text = DB.ins.friendDB.getOnlineTxt(away)
  ui.list.dataSource = heroesOf(member)
  ui.outBtn.visible = db.myIsCap && id !== DB.ins.playerInfo.playerId
  ui.outBtn.gray = db.myTeamInfo.isBaoMing
  ui.outBtn.setClickHandler(() => sendAway(id))
}

/** A team to be formed, or the own one's name and what it asks for. */
export class ThreeBattleTeamSetView extends panel(layouts.ThreeBattleTeamSetViewUI) {
  static NAME = 'ThreeBattleTeamSetView'
  override layer = MvcConst.TIP_LAYER
  private level = 0
  private power = 0
  override init() {
    super.init()
    const { ui } = this
    const turn = (what: 'level' | 'power', count: number, step: number) => () => {
      this[what] = (this[what] + step + count) % count
    }
    ui.levelLess.setClickHandler(turn('level', LEVELS.length, -1))
    ui.levelMore.setClickHandler(turn('level', LEVELS.length, 1))
    ui.powerLess.setClickHandler(turn('power', POWERS.length, -1))
    ui.powerMore.setClickHandler(turn('power', POWERS.length, 1))
    ui.btnOK.setClickHandler(() => this.save())
  }
  override onOpen() {
    const { name, lvLimit, actLimit } = db.myTeamInfo
    this.level = Math.max(0, LEVELS.indexOf(lvLimit))
    this.power = Math.max(0, POWERS.indexOf(actLimit))
    if (name) this.ui.nameInput.text = name
    super.onOpen()
  }
  private save() {
    const { text, tiplabel } = this.ui.nameInput
    const name = text.trim()
    if (!name || name === tiplabel) return tip('请输入队伍名称')
    whenClean(name, 'name', () => module.setTeam(name, LEVELS[this.level]!, POWERS[this.power]!))
  }
  override draw() {
    const [level, power] = [LEVELS[this.level]!, POWERS[this.power]!]
    this.ui.levelLb.text = level ? `${level}级` : '无限制'
    this.ui.powerLb.text = power ? short(power) : '无限制'
  }
}

/** Who would like to join, and who could be invited. */
export class ThreeBattlePlayerView extends panel(layouts.ThreeBattlePlayerViewUI)<number | undefined> {
  static NAME = 'ThreeBattlePlayerView'
  override layer = MvcConst.TIP_LAYER
  private readonly steady = steadyRows()
  override init() {
    super.init()
    this.ui.btn.setClickHandler(() => (this.isInviting ? module.getYaoQingList() : module.oneKeyremove()))
  }
  private get isInviting() {
    return this.ui.tabBtn.selectedIndex > 0
  }
  override onOpen(tab?: number) {
    this.ui.tabBtn.selectedIndex = tab ? 1 : 0
    super.onOpen(tab)
    module.getYaoQingList()
  }
  override draw() {
    const { ui, isInviting } = this
    const answer = this.steady(db.shenQingList.map(({ id }) => id))(module.shenQingPlayer)
    const lineOf = (isAsking: boolean) => (member: ThreePlayerVO) => ({
      member,
      name: member.name,
      power: powerText(member.actVue),
      isAsking,
      isInvited: member.extue,
      answer: (isYes: boolean) => (isAsking ? answer(member.id, isYes) : member.extue || module.invite(member.id)),
    })
    ui.red.visible = db.shenQingRed
    ui.list1.visible = !isInviting
    ui.list2.visible = isInviting
    ui.list1.dataSource = db.shenQingList.map(lineOf(true))
    ui.list2.dataSource = db.yaoQingList.map(lineOf(false))
    ui.btn.label = isInviting ? '刷新' : '一键清空'
    ui.noneBox.visible = !(isInviting ? db.yaoQingList : db.shenQingList).length
    ui.noneLbTips.text = isInviting ? '暂无邀请信息' : '暂无申请信息'
  }
}

/** In which order members fight, and with whom. */
export class ThreeBattleZuDuiView extends panel(layouts.ThreeBattleArrayViewUI) {
  static NAME = 'ThreeBattleZuDuiView'
  override layer = MvcConst.TIP_LAYER
  private order: number[] = []
  override init() {
    super.init()
    const { ui } = this
    const swap = (seat: number) => () => {
      const [one, other] = this.order.slice(seat, seat + 2) as [number, number]
      this.order.splice(seat, 2, other, one)
    }
    ui.btn1.setClickHandler(() => {
      module.editLineup()
      this.close()
    })
    ui.btn2.setClickHandler(() => {
      if (!module.mayLead()) return
      if (seatText(this.order) === this.saved) tip('当前阵容未改变')
      else module.setPosition(seatText(this.order))
    })
    ui.btn3.setClickHandler(swap(0))
    ui.btn4.setClickHandler(swap(1))
  }
  /** As the server has it. */
  private get saved() {
    return seatText(db.myTeamInfo.myTeamInfo.map(({ id }) => id))
  }
  override onOpen() {
    this.order = readSeats(this.saved)
    super.onOpen()
  }
  override draw() {
    const { ui } = this
    const { myTeamInfo: members } = db.myTeamInfo
    // Somebody may have come or gone since, and the captain has put them in another order.
    const ids = members.map(({ id }) => id)
    const mine = db.myIsCap ? this.order : []
    this.order = [...mine.filter((id) => ids.includes(id)), ...ids.filter((id) => !mine.includes(id))]
    for (const [i, item] of [ui.item1, ui.item2, ui.item3].entries()) {
      const member = members.find(({ id }) => id === this.order[i])
      item.visible = !!member
      if (member) drawFighter(item, member)
    }
    ui.btn3.visible = db.myIsCap && this.order.length > 1
    ui.btn4.visible = db.myIsCap && this.order.length > 2
  }
}
const drawFighter = (ui: InstanceType<typeof layouts.ThreeBattleArrayItemUI>, member: ThreePlayerVO) => {
  const { name, actVue, shenQiList } = member
  ui.nameLb.text = name
  ui.teamAct.text = powerText(actVue)
  ui.list.dataSource = heroesOf(member)
  const artifacts = shenQiList.flatMap((id) => getArtifactNew(id) ?? []).map((row) => new ArtifactInfo(row))
  ui.shenQiList.dataSource = [0, 1, 2].map((i) => artifacts[i])
}
