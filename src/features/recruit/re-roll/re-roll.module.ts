import '#features/recruit/recruit/recruit.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepFresh, spots } from '#play'
import { ask, BagConst, DB, PC, tip } from '#state'
import './re-roll.messages'
import type { Ten } from './re-roll.store'
import './re-roll.store'

declare module '#names' {
  interface Notices {
    CRAZYRECRUIT_INFO: []
    /** The last ten are kept. */
    CRAZYRECRUIT_SAVE: []
    CRAZYRECRUIT_REPLACE: []
  }
  interface Modules {
    crazyRecruitModule: CrazyRecruitModule
  }
}
const ICON = 2180
const WARNING = '当前还未保存结果，请主公保存心仪武将。当次数消耗光时，还未保存。主公可领取最后一次抽取结果'
const FIRST = 10
const KNOWN = 2
/** In place of a place: a new one, or the last ten. */
export const NEW = -1

const idsOf = (ten: Ten) => String(ten.map(({ id }) => id))

const db = DB.ins.crazyRecruitDB
mvc.later(() => import('./re-roll.views'), 'CrazyRecruitView', 'CrazyRecruitSaveView')
spots.add(`icon/${ICON}`, {
  func: PC.CRAZY_RECRUIT,
  shown: () => !db.checkAllReceiveFinish(),
  red: db.checkRed,
  open: () => ModuleMgr.crazyRecruitModule.openView(),
})

export class CrazyRecruitModule extends Module {
  /** The last ten, as far as the player has seen them; nothing until the server has told. */
  private seen?: string
  private readonly drawn = new Draw<Reply<'CRAZY_RECRUIT_START'>>(({ round, recruitTimes, rewards }) => {
    db.updateRecruitTimes(round, recruitTimes, rewards)
    mvc.send('CRAZYRECRUIT_INFO')
    this.showTen(rewards)
  })
  override init() {
    Net.cmds.on(MsgConst.S_CRAZY_RECRUIT_GET_INFO, this.responseInfo, this)
  }
  override takeServer = keepFresh({ func: PC.CRAZY_RECRUIT, ask: () => this.requestInfo(), on: ['ACTIVE_INFO'] })
  openView() {
    db.updateOnceRed(false)
    mvc.open('CrazyRecruitView')
  }
  requestInfo = () => MsgFun.crazyrecruit_CrazyRecruitGetInfo()
  responseInfo({ roundInfoList }: Reply<'CRAZY_RECRUIT_GET_INFO'>) {
    const { claimed } = db
    db.roundInfoList = [...roundInfoList].sort((a, b) => a.round - b.round)
    const last = db.lastTen(db.curRound)
    if (this.seen === undefined) db.updateOnceRed()
    // The player took one home, or drew, but the line broke before the answer came.
    else if (db.claimed > claimed) this.closeChoice()
    else if (last.length && idsOf(last) !== this.seen) this.showTen(last)
    this.seen = idsOf(last)
    mvc.send('CRAZYRECRUIT_INFO')
  }
  private closeChoice() {
    mvc.closeView('CrazyRecruitSaveView')
    mvc.closeView('RecruitPreview')
  }
  /** Warns before the first ten of a round. */
  readyRequestRecruitStart(round: number) {
    const start = () => this.requestRecruitStart(round)
    if (db.getResRecruitTimes(round) === FIRST && !db.getSaveList(round).length) ask(WARNING, { yes: start })
    else start()
  }
  requestRecruitStart = (round: number) => this.drawn.ask(request(MsgFun.crazyrecruit_CrazyRecruitStart, round))
  /** `pos`: whom the last ten replace; below 0: nobody. */
  requestRecruitSave = (round: number, pos: number) =>
    MsgFun.crazyrecruit_CrazyRecruitSave(round, pos, () => {
      this.requestInfo()
      if (pos < 0) tip('保存成功')
      mvc.send(pos < 0 ? 'CRAZYRECRUIT_SAVE' : 'CRAZYRECRUIT_REPLACE')
    })
  requestRecruitReceiveReward = (round: number, index: number) =>
    MsgFun.crazyrecruit_CrazyRecruitObtain(round, index, () => {
      this.requestInfo()
      this.closeChoice()
    })

  /** The last ten, and what can be done with them. */
  showTen(rewards: Ten, isJump = DB.ins.recruitDB.isJumpCrazyRecruitEffect) {
    this.seen = idsOf(rewards)
    const isOnly = (round: number) => db.getResRecruitTimes(round) <= 0 && !db.getSaveList(round).length
    const foot = (close: () => void) => {
      const round = db.curRound
      const left = db.getResRecruitTimes(round)
      const isSaved = !db.lastTen(round).length
      const again = { label: '再抽十次', tap: () => this.readyRequestRecruitStart(round) }
      const save = {
        label: isSaved || db.getResSaveTimes(round) > 0 ? '保存结果' : '替换',
        tap: () => {
          if (isSaved) return tip('本次奖励已经保存')
          if (db.getResSaveTimes(round) > 0) return this.askToSave(round)
          close()
          mvc.open('CrazyRecruitSaveView', { name: '当前结果', key: NEW, recordData: { rewards } })
        },
      }
      const receive = { label: '领 取', tap: () => this.askToTake(round, NEW) }
      const leave = { label: '暂时离开', isQuiet: true, tap: close }
      return {
        note: `剩余次数：<font color='#14e231'>${10 * left}次</font>`,
        choices: isOnly(round) ? [leave, receive] : [leave, save, ...(left > 0 ? [again] : [])],
      }
    }
    const skipped = () => {
      DB.ins.recruitDB.isJumpCrazyRecruitEffect = true
    }
    const rested = () => {
      if (isOnly(db.curRound)) this.askToTake(db.curRound, NEW)
    }
    const heroes = rewards.map((one) => ({ ...one, type: BagConst.ItemType_Hero }))
    ModuleMgr.recruitModule.showPreview({ rewards: heroes, states: rewards.map(() => KNOWN), isJump, skipped, rested, foot })
  }
  private askToSave = (round: number) =>
    ask('保存结果后，结果无法更改，请主公仔细考虑', { yes: () => this.requestRecruitSave(round, NEW), button: '保存' })
  /** Each round gives one ten only, and ends with it. */
  askToTake(round: number, index: number) {
    const left = 10 * db.getResRecruitTimes(round)
    const loss = left > 0 ? `本轮还可抽取${left}次，领取后将作废。` : ''
    ask(`每轮只能领取一组武将，${loss}是否确认领取？`, { yes: () => this.requestRecruitReceiveReward(round, index), button: '领取' })
  }
}
ModuleMgr.crazyRecruitModule = new CrazyRecruitModule()
