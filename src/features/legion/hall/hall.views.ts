/*
 * Runs the hall itself, the window for managing one member and the window for leaving. The hall
 * asks for the members when it opens and again on each group update, and draws from what `armyDB`
 * holds. Tapping a manageable member passes his record to the manager window, and both smaller
 * windows send their choice through `memberManage` and close without looking at the result.
 */
import { StringUtils } from '#base'
import { Smoke } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { withPlaces } from '#cells/places'
import type { MemberRecord } from '#features/legion/membership/membership.store'
import { getBlocLevel } from '#features/legion/membership/membership.tables'
import { isOfficer, MANAGE, OFFICE } from '#features/legion/membership/settings'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { nameColor } from '#play'
import { DB } from '#state'
import { plain, roughly } from '#state/texts'
import { type HallTool, LegionHallExitViewUI, LegionHallManagerUI, LegionHallViewUI, type Member } from './hall.layout'

const HERE = '#4c8b72'
const AWAY = '#c34343'
/** Whether somebody is here, or for how long he has been away. */
export const onlineText = (lastTime: number, now = DB.ins.serverTimeDB.nowServerSecond) => {
  if (lastTime <= 0) return `<font color="${HERE}">在线</font>`
  const [count, unit] = roughly(now - lastTime)
  return `离线<font color="${AWAY}">${count}</font>${unit}`
}

/** With a card if he has one. */
const rename = () => {
  const { armyDB, bagDB } = DB.ins
  mvc.open(bagDB.getItemNumById(armyDB.nameCard) ? 'armyNameSet' : 'LegionHallChangeName')
}

/** Everybody in the legion, and what each office may do for it. */
export class LegionHallView extends panel(LegionHallViewUI) {
  static NAME = 'LegionHallView'
  override isBare = true
  override init() {
    super.init()
    this.ui.steamBox.ac(new Smoke({ x: 360, y: 372 }, { alpha: 0.6 }))
    this.ui.btnNotice.setClickHandler(() => mvc.open('LegionHallChangeNotice'))
  }
  override onOpen() {
    // Taken off the module and called bare, so it must work without its `this`.
    const { askMemberInfo } = ModuleMgr.legionMainModule
    // An update can also mean that the player has just left, and then there are no members to ask
    // for.
    mvc.on('LEGION_GROUP_UPDATE_INFO', () => void (DB.ins.armyDB.hasAramy() && askMemberInfo()), this)
    super.onOpen()
    askMemberInfo()
  }
  /**
   * The record is spread first so that the formatted values replace the raw ones. Whoever hides
   * his vip level also gets no name colour, because the colour is worked out from that level.
   */
  private lineOf = (member: MemberRecord): Member => {
    const { position = OFFICE.none } = DB.ins.armyDB.armyData ?? {}
    const { playerId, vip, hideVipLevel, totalOffer, todayOffer, lastTime } = member
    // Nobody manages himself: even an officer's own line gets no action.
    const isOwn = playerId === DB.ins.playerInfo.playerId
    return {
      ...member,
      nameColor: hideVipLevel ? '' : nameColor(vip),
      vip: hideVipLevel ? '' : `V${vip}`,
      totalOffer: StringUtils.numberToShortString(totalOffer),
      todayOffer: StringUtils.numberToShortString(todayOffer),
      online: onlineText(lastTime),
      manage: isOfficer(position) && !isOwn ? () => mvc.open('LegionHallManager', member) : undefined,
    }
  }
  /**
   * A plain member gets two tools, a vice six and the leader seven, since only the leader may
   * rename. The red mark is read while the list is built, so it changes with the next draw.
   */
  private tools(): HallTool[] {
    const { armyData, checkRedPointApply } = DB.ins.armyDB
    const tool = (icon: HallTool['icon'], name: string, tap: () => void, red = false) => ({ icon, name, tap, red })
    const office = [
      tool('legionhall_json.apply', '申请', () => mvc.open('LegionHallApply'), checkRedPointApply()),
      tool('legionhall_json.setting', '设置', () => mvc.open('LegionHallSetting')),
      tool('legionhall_json.recruit', '招募', () => mvc.open('LegionHallSend')),
      tool('legionhall_json.mail', '邮件', () => mvc.open('LegionHallMailView')),
    ]
    return [
      ...(isOfficer(armyData?.position) ? office : []),
      ...(armyData?.position === OFFICE.leader ? [tool('legionhall_json.name', '改名', rename)] : []),
      tool('legionhall_json.list', '军团', () => mvc.open('armyRanking')),
      tool('legionhall_json.exit', '退出', () => mvc.open('LegionHallExitView')),
    ]
  }
  override draw() {
    const { ui } = this
    const { armyData, members } = DB.ins.armyDB
    // It has to stop before `data` is taken apart, as the legion's fields may be absent for
    // somebody without a position.
    if (!armyData?.position) return // it is about to close
    const { groupName, notice, level, size, rank, fightValue } = armyData.data
    ui.nameLb.text = groupName
    // Spreading the string splits it by code points, so a rare character outside the basic plane
    // isn't cut in half. An empty name gives an empty sign.
    ui.signLb.text = [...groupName][0] ?? ''
    // Players write this text, so its markup is escaped: a `<` is shown as a character instead of
    // starting a tag.
    ui.noticeLb.text = plain(notice)
    ui.levelLb.text = `等级：${level}级`
    // If the table has no row for the level, the size stands in as the limit, so 3 members read
    // 3/3. With a row that allows 20 they read 3/20.
    ui.sizeLb.text = `成员：${size}/${getBlocLevel(level)?.personNum ?? size}`
    ui.rankLb.text = `排名：${rank ? `第${rank}名` : '未上榜'}`
    ui.fightLb.text = `战力：${StringUtils.numberToShortString(fightValue)}`
    ui.btnNotice.visible = isOfficer(armyData.position)
    ui.list.dataSource = members.length ? withPlaces(ui.list, members.map(this.lineOf)) : [] // the server hasn't told yet
    ui.tools.dataSource = this.tools()
  }
}

/**
 * Works on the record it was opened with, so the name, the label and the target of each action
 * come from that one member.
 */
export class LegionHallManager extends panel(LegionHallManagerUI)<MemberRecord> {
  static NAME = 'LegionHallManager'
  override layer = MvcConst.TIP_LAYER
  private manage(what: number) {
    ModuleMgr.legionMainModule.memberManage(what, 0, this.param.playerId)
    this.close()
  }
  override draw() {
    const { ui, param } = this
    // Decides both the label and the action of `btnPost`. The two must change together, or the
    // button would do the opposite of what it says.
    const isVice = param.position === OFFICE.vice
    const head = headOf(ui.headItem)
    head.setDateByHead(param.head, param.playerId, param.titleWear)
    ui.nameLb.text = plain(param.playerName)
    ui.tips.text = `你要对[${plain(param.playerName)}]玩家执行的操作`
    ui.btnPost.label = isVice ? '降职为成员' : '提升为副团长'
    ui.btnTransfer.setClickHandler(() => this.manage(MANAGE.transfer))
    ui.btnPost.setClickHandler(() => this.manage(isVice ? MANAGE.demote : MANAGE.promote))
    ui.btnKick.setClickHandler(() => this.manage(MANAGE.expel))
  }
}

export class LegionHallExitView extends panel(LegionHallExitViewUI) {
  static NAME = 'LegionHallExitView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      // The office is read on the tap and not on opening, so a leadership that changes hands
      // meanwhile still sends the right kind of leaving.
      const isLeader = DB.ins.armyDB.armyData?.position === OFFICE.leader
      const what = isLeader ? MANAGE.leaderLeaves : MANAGE.leave
      ModuleMgr.legionMainModule.memberManage(what, 0, DB.ins.playerInfo.playerId)
      this.close()
    })
  }
  override draw() {
    this.ui.tips.text = `是否确定退出军团${DB.ins.armyDB.armyData?.data.groupName ?? ''}`
  }
}
