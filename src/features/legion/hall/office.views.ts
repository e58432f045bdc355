/*
 * Runs the windows of an office: answering applicants, setting terms for recruits, calling for
 * them, renaming, writing the announcement and sending mail. Each draws from `armyDB` and sends
 * its requests through the legion modules, so the database is not changed here directly. Calls and
 * mails share a base that redraws each second, to keep the cool-down on their button current.
 */
import { StringUtils, TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import type { Applicant as Row } from '#features/legion/membership/membership.store'
import { NEEDS, RENAMING } from '#features/legion/membership/settings'
import { typedIn } from '#features/legion/membership/texts'
import { panel } from '#framework/live'
import type { Button, Component } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { nameColor, pay, steadyRows, whenClean } from '#play'
import { DB, factorText, GD, priceIn, tip } from '#state'
import * as layouts from './office.layout'

const { TIP_LAYER } = MvcConst
/**
 * Says whom an answer is for. `ONE` goes with a player's id, `ALL` with a 0 in its place. The
 * answer itself is a separate argument that uses the same two numbers, so the order of the
 * arguments matters.
 */
const ONE = 1
const ALL = 2
const AGREE = 1
const REFUSE = 2
type Steady = ReturnType<ReturnType<typeof steadyRows>>

/** Who would like to join. */
export class LegionHallApply extends panel(layouts.LegionHallApplyUI) {
  static NAME = 'LegionHallApply'
  /**
   * Belongs to the window and not to a single draw, since it has to carry over from one set of
   * rows to the next. When a row moves up under the finger, a tap 200 ms after the last one is not
   * sent for the newcomer.
   */
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { armyModule } = ModuleMgr
    this.ui.btnAgreeAll.setClickHandler(() => armyModule.doApplyAsk(ALL, 0, AGREE))
    this.ui.btnRefuseAll.setClickHandler(() => armyModule.doApplyAsk(ALL, 0, REFUSE))
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.armyModule.askApplicants()
  }
  private lineOf = ({ head, playerId, playerName, vip, level, fightValue }: Row, steady: Steady): layouts.Applicant => {
    // Returns a handler and sends nothing yet. It is bound to the player's id and not to the row
    // number, so it can't slip to another applicant when the list changes.
    const answer = (yes: 1 | 2) => steady(() => ModuleMgr.armyModule.doApplyAsk(ONE, playerId, yes))
    return {
      head,
      playerId,
      playerName,
      nameColor: nameColor(vip),
      level: `${level}级`,
      fightValue: `战力：${StringUtils.numberToShortString(fightValue)}`,
      agree: answer(AGREE),
      refuse: answer(REFUSE),
    }
  }
  override draw() {
    const { ui } = this
    const { applyList } = DB.ins.armyDB
    // The ids go in row order, and the rows below are built from the same list, so both must keep
    // matching.
    const steady = this.steady(applyList.map(({ playerId }) => playerId))
    ui.list.dataSource = applyList.map((one) => this.lineOf(one, steady))
    // With nobody waiting, an answer to all would have no one to reach.
    ui.btnAgreeAll.disabled = ui.btnRefuseAll.disabled = !applyList.length
    tellNone(ui.noneBox, applyList.length ? '' : '当前没有申请人')
  }
}

/** Who may come. */
export class LegionHallSetting extends panel(layouts.LegionHallSettingUI) {
  static NAME = 'LegionHallSetting'
  override layer = TIP_LAYER
  /**
   * Kept as 0 or 1, the form in which it is sent.
   */
  private needsCheck = 0
  /**
   * An index into `NEEDS` and not a level.
   */
  private need = 0
  override init() {
    super.init()
    const { ui } = this
    // Adding the length keeps the index from going negative, as `%` keeps the sign in JavaScript.
    // From 0, a step of -1 lands on the last entry, so the levels go round both ways.
    const turn = (step: number) => () => {
      this.need = (this.need + step + NEEDS.length) % NEEDS.length
    }
    // With only two choices, both arrows do the same.
    const flip = () => {
      this.needsCheck = 1 - this.needsCheck
    }
    ui.checkLeft.setClickHandler(flip)
    ui.checkRight.setClickHandler(flip)
    ui.levelLeft.setClickHandler(turn(-1))
    ui.levelRight.setClickHandler(turn(1))
    ui.btnOK.setClickHandler(() => ModuleMgr.legionMainModule.setZhao(this.needsCheck, NEEDS[this.need]!))
  }
  override onOpen() {
    const { autoJoin = 0, needLevel = 0 } = DB.ins.armyDB.armyData ?? {}
    this.needsCheck = autoJoin ? 1 : 0
    // A level that isn't in `NEEDS` gives -1, which is raised to 0, the first entry. The fields
    // are set before `super.onOpen()`, so anything it draws already has the legion's own settings.
    this.need = Math.max(0, NEEDS.indexOf(needLevel))
    super.onOpen()
  }
  override draw() {
    const level = NEEDS[this.need]!
    this.ui.checkLb.text = this.needsCheck ? '需要验证' : '不需要验证'
    this.ui.levelLb.text = level ? `${level}级` : '没有等级限制'
  }
}

/** Barred until a server second, with the time left on it. */
const coolDown = (button: Button, end = 0) => {
  // Without a known end the difference is far below zero and the button is free. It is free at
  // exactly 0 too.
  const left = end - DB.ins.serverTimeDB.nowServerSecond
  button.disabled = left > 0
  button.label = left > 0 ? `冷却时间:${TimeUtils.diffTimeFormat('mm:ss', left)}` : '确 认'
}
/** A window with such a button. */
const cooling = <UI extends Component>(layout: new () => UI) =>
  class Cooling extends panel(layout) {
    override layer = TIP_LAYER
    override onOpen() {
      super.onOpen()
      // The time left changes without any news from the server, so the window has to redraw
      // itself.
      this.every(1000, () => this.draw())
    }
  }

/** What a call for recruits costs, in jade coins. */
const RECRUITING = 300
export class LegionHallSend extends cooling(layouts.LegionHallSendUI) {
  static NAME = 'LegionHallSend'
  override init() {
    super.init()
    const { ui } = this
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
    ui.btnOK.setClickHandler(() => {
      ModuleMgr.legionMainModule.askZhao()
      this.close()
    })
  }
  override draw() {
    this.ui.costLb.text = `${DB.ins.ccy}/${RECRUITING}`
    coolDown(this.ui.btnOK, DB.ins.armyDB.armyData?.nextSendRecruitTime)
  }
}

export class LegionHallChangeName extends panel(layouts.LegionHallChangeNameUI) {
  static NAME = 'LegionHallChangeName'
  override layer = TIP_LAYER
  private readonly cost = priceIn(factorText(RENAMING))
  override init() {
    super.init()
    const { ui, cost } = this
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(cost.id)
    ui.btnOK.setClickHandler(() => {
      // An empty name brings the message and stops here, before anything is paid.
      const name = typedIn(ui.nameInput, '名字不能为空')
      if (name) pay([cost], () => ModuleMgr.legionMainModule.changeName(name))
    })
  }
  override onOpen() {
    // The window closes when the rename is announced and not on the tap, so until then the typed
    // name stays.
    mvc.on('ARMY_CHANGENAME', this.close, this)
    super.onOpen()
  }
  override here() {
    return DB.ins.armyDB.armyData?.data.groupName
  }
  override draw() {
    const { id, num } = this.cost
    this.ui.costLb.text = `${DB.ins.bagDB.getItemNumById(id)}/${num}`
  }
}

/** The announcement: officers write it, and everybody reads it who comes home for the first time in a day. */
export class LegionHallChangeNotice extends panel(layouts.LegionHallChangeNoticeUI) {
  static NAME = 'LegionHallChangeNotice'
  override layer = TIP_LAYER
  override init() {
    super.init()
    const { ui } = this
    const { legionMainDB, armyDB } = DB.ins
    // Kept for the handler below, which compares the new text with it.
    const notice = armyDB.armyData?.data.notice ?? ''
    ui.noticeInput.tiplabel = notice // gives way to the new one as soon as he begins to write
    // One flag sets the whole mode: a first reading of the day has no button, no hint and no
    // editing, and any other opening is for writing.
    ui.btnOK.visible = ui.hintLb.visible = ui.noticeInput.editable = !legionMainDB.isFirst
    // Comes after the mode is set, because marking the notice as read may change the flag the mode
    // depends on.
    if (legionMainDB.isFirst) legionMainDB.setNoticePush(true)
    ui.btnOK.setClickHandler(() => {
      const text = ui.noticeInput.text.trim()
      // An unchanged text ends quietly, and only then is an empty one reported. A legion without a
      // notice therefore gets no message for leaving it empty.
      if (text === notice.trim()) return
      if (!text) return tip('公告不能为空')
      whenClean(text, 'name', () => ModuleMgr.legionMainModule.changeNotic(text)) // to hosts it is no talk: all read it
    })
  }
  override onOpen() {
    mvc.on('ARMY_CHANGENAME', this.close, this)
    super.onOpen()
  }
}

export class LegionHallMailView extends cooling(layouts.LegionHallMailViewUI) {
  static NAME = 'LegionHallMailView'
  override init() {
    super.init()
    const { mailInput, btnSend } = this.ui
    btnSend.setClickHandler(() => {
      const { text, tiplabel } = mailInput
      // Text equal to the prompt counts as nothing written, and the prompt itself then serves as
      // the reminder.
      if (text === tiplabel) return tip(tiplabel)
      ModuleMgr.legionMainModule.sendMail(text)
    })
  }
  override draw() {
    // Without legion data the title simply lacks a name, and the missing end time leaves the
    // button free.
    const { data, nextSendMailTime } = DB.ins.armyDB.armyData ?? {}
    this.ui.titleLb.text = `[军团邮件]-${data?.groupName ?? ''}`
    coolDown(this.ui.btnSend, nextSendMailTime)
  }
}
