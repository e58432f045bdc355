import { BattleType } from '#battle/battle-type'
import { ArrayingViewVO } from '#battle/formation/arraying-vo'
import { fights } from '#battle/kinds'
import { CHANNEL } from '#features/social/chat/settings'
import { Module, ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, renewOpen, spots } from '#play'
import { set } from '#set'
import { ask, DB, PC, plain, tip } from '#state'
import { PROMPT } from '#windows/prompt-kinds'
import { type Cart, type EscortDB, escortRows, getEscort, hasLineup, type Invitation } from './escort.store'
import { INVITED } from './rules'

declare module '#names' {
  interface Notices {
    ESCORT_MAIN_INFO: []
    ESCORT_MY_CAR_LIST: []
    ESCORT_ROB_CAR_LIST: []
    ESCORT_HELPERS: []
    /** The quality that can be had now. */
    ESCORT_UNLOCK_CAR: [quality: number]
    /** The quality of the next run. */
    ESCORT_RAISE_CAR: [quality: number]
    ESCORT_CAR_ASSISTANCE_INFO: [guard: Reply<'ESCORT_GET_ASSIST_INFO'>]
    ESCORT_RANK_INFO: []
    /** Runs wait again, or no longer. */
    ESCORT_TIMES_TIPS: []
    /** The player has seen, or is to see, that runs wait for him. */
    ESCORT_SHOW_RP: []
  }
  interface Modules {
    escortModule: EscortModule
  }
  interface Stores {
    escortDB: EscortDB
  }
  interface Views {
    EscortMainView: undefined
    EscortCarView: undefined
    EscortRobView: undefined
    EscortDetailView: Cart
    EscortAssistanceView: undefined
    /** Who guards a cart, by its number. */
    EscortAssistanceChoiceView: number
    EscortAlertView: { member: Invitation['member']; data: Pick<Invitation, 'quality'> }
    EscortReportView: Reply<'ESCORT_MAIN'>['battlerecords']
    EscortRankView: undefined
    EscortPrivilegeView: undefined
  }
}
mvc.later(() => import('./escort.views'), PC.ESCORT, 'EscortMainView', 'EscortPrivilegeView')
mvc.later(() => import('./carts.views'), 'EscortCarView', 'EscortRobView', 'EscortDetailView')
mvc.later(() => import('./helpers.views'), 'EscortAssistanceView', 'EscortAssistanceChoiceView', 'EscortAlertView')
mvc.later(() => import('./reports.views'), 'EscortReportView', 'EscortRankView')

const db = DB.ins.escortDB
const { ESCORT, ESCORT_DEF, ESCORT_ROB } = BattleType
spots.add('epic/6', { func: PC.ESCORT, red: () => db.checkMyCarAward() || (db.showEscortTimes && db.checkEscortTimesRp()) })
spots.add(`route/${INVITED}`, {
  func: PC.ESCORT,
  open() {
    if (ModuleMgr.escortModule.answerNext()) return
    mvc.open('EscortMainView')
    tip('邀请已失效')
  },
})
fights.add(ESCORT, {
  title: '劫粮',
  func: PC.ESCORT,
  isClosed: true,
  skip: () => true,
  editor: () => ({ showBtnSave: true, type: ArrayingViewVO.TYPE4, tabLabels: '护送,协助,劫镖' }),
  home: () => mvc.open('EscortMainView'),
})

/** Nothing lies over the legion's camp: there sit those who would help, and no chat tells them of it. */
const isInCamp = () => {
  const { viewNum, cityOpen } = DB.ins.otherDB
  return !!mvc.getView('LegionMainView')?.isOpen && viewNum === 1 + Number(cityOpen) && !mvc.hasViewByLayer(MvcConst.TIP_LAYER)
}

export class EscortModule extends Module {
  /** Invitations no longer open a window by themselves; the chat still tells of them. */
  noTips = false
  override init() {
    Net.cmds.on(MsgConst.S_ESCORT_MAIN, (info: Reply<'ESCORT_MAIN'>) => {
      const didWait = db.checkEscortTimesRp()
      db.setMainInfo(info)
      mvc.send('ESCORT_MAIN_INFO')
      if (db.checkEscortTimesRp() !== didWait) mvc.send('ESCORT_TIMES_TIPS')
      if (this.isFighting) this.call()
    })
    Net.cmds.on(MsgConst.S_ESCORT_OWN_CARTS, ({ carts }: Reply<'ESCORT_OWN_CARTS'>) => {
      const known = new Map(db.myCarList.map(({ cartId, robberyPlayerIds }) => [cartId, robberyPlayerIds.length]))
      const isRobbed = carts.some(({ cartId, robberyPlayerIds }) => robberyPlayerIds.length > (known.get(cartId) ?? Infinity))
      db.myCarList = carts
      if (isRobbed) ModuleMgr.popitemModule.showPromptTop(PROMPT.cart)
      mvc.send('ESCORT_MY_CAR_LIST')
    })
    Net.cmds.on(MsgConst.S_ESCORT_HELPERS, ({ helpers }: Reply<'ESCORT_HELPERS'>) => {
      const tied = helpers.filter(({ assistTime }) => assistTime).map(({ playerId }) => playerId)
      const lost = db.helpers?.find(({ playerId, assistTime }) => assistTime > 0 && !tied.includes(playerId)) // or he has left the game
      if (lost && !helpers.some(({ assistTime }) => assistTime < 0)) tip(`${plain(lost.playerName)}未能前来助战`)
      db.helpers = helpers
      mvc.send('ESCORT_HELPERS')
    })
    Net.cmds.on(MsgConst.S_ESCORT_INVITED, this.invited, this)
  }
  override takeServer = keepFresh({
    func: PC.ESCORT,
    ask: () => {
      this.sendMainInfo()
      renewOpen({ EscortRankView: this.sendRankInfo }) // a new week has begun
    },
    fights: [ESCORT],
    on: ['SUPERCARD_INFO'],
    due: () => db.nextTurn,
  })
  /** Also for the carts on the road. */
  sendMainInfo() {
    MsgFun.escort_EscortMainInfo()
    this.sendMycarList()
    this.sendRobcarList()
  }
  sendMycarList = () => MsgFun.escort_EscortOwnCartList()
  sendRobcarList = (others = false) =>
    MsgFun.escort_EscortPreyList(others, ({ carts }) => {
      db.robCarList = carts
      mvc.send('ESCORT_ROB_CAR_LIST')
    })
  setShowEscortTimesRp(on: boolean) {
    db.showEscortTimes = on
    mvc.send('ESCORT_SHOW_RP')
  }

  // ---- Runs

  sendGoEscort(qualities = escortRows().length) {
    if (!hasLineup(ESCORT_DEF, true)) return tip('先设置防守阵容')
    const { remainTimes = 0, nowQuality = 0 } = db.escortMainInfo ?? {}
    if (remainTimes <= 0) return tip('走镖次数不足')
    const go = () =>
      MsgFun.escort_EscortEscortSupplies(() => {
        tip('粮车已启程')
        this.sendMainInfo()
      })
    if (nowQuality >= qualities) go()
    else ask(`此次接取粮车的品质为${getEscort(nowQuality)?.name ?? ''}`, { yes: go })
  }
  sendGetAward = (cart: number) => MsgFun.escort_EscortTakeReward(cart, this.sendMycarList)
  sendOneKeyGet = () => MsgFun.escort_EscortTakeReward(0, this.sendMycarList)
  sendUnlockcCar = () => MsgFun.escort_EscortUnlock(({ quality }) => this.changed('ESCORT_UNLOCK_CAR', quality))
  sendRaiseCar = () => MsgFun.escort_EscortRaise(({ quality }) => this.changed('ESCORT_RAISE_CAR', quality))
  private changed(notice: 'ESCORT_UNLOCK_CAR' | 'ESCORT_RAISE_CAR', quality: number) {
    mvc.send(notice, quality)
    this.sendMainInfo()
  }

  // ---- Robberies

  sendRob(cart: number) {
    if (!hasLineup(ESCORT_ROB, true)) return tip('先设置劫镖阵容')
    if (!db.escortMainInfo?.remainRobberyTimes) return tip('劫镖次数不足')
    ModuleMgr.battleModule.showBattle(ESCORT, cart)
  }
  sendRankInfo = () =>
    MsgFun.escort_EscortRank(({ ranks, myRank }) => {
      set(db, { ranks, myRank })
      mvc.send('ESCORT_RANK_INFO')
    })

  // ---- Comrades

  sendHelpers = () => MsgFun.escort_EscortHelperList()
  sendInviteAssist = (member: number) => MsgFun.escort_EscortInvite(member, this.sendHelpers)
  sendCarAssistanceInfo = (cart: number) =>
    MsgFun.escort_EscortGetAssistInfo(cart, (guard) => mvc.send('ESCORT_CAR_ASSISTANCE_INFO', guard))
  sendReplyAssist(inviter: number, agrees: boolean) {
    db.forget(inviter)
    const next = () => this.call() // it waits for the answer: without one the line is dead, and the player would never hear of it
    MsgFun.escort_EscortReplyInvite(inviter, agrees, next, this, next)
  }
  private invited(told: Reply<'ESCORT_INVITED'>) {
    db.updateInvitedList(told)
    const { playerId, playerName } = told.member
    const cart = getEscort(db.getEscortInvtedData(playerId)?.quality ?? 0)?.name ?? '粮车'
    DB.ins.chatDB?.addNews(CHANNEL.legion, `${plain(playerName)}请你协助护送${cart}！ <clk=${INVITED}>前往答复</clk>`)
    mvc.send('CHAT_UPDATE')
    this.call()
  }
  private isCalling = false
  /** He robs somebody himself, and hears of it afterwards. */
  private isFighting = false
  private call() {
    this.isFighting = !!mvc.getView('EscortMainView')?.isOpen && !!mvc.getView('BattleMainView')?.isOpen
    if (this.isFighting || this.isCalling || this.noTips || !db.waiting.length) return
    if (mvc.getView('EscortMainView')?.isOpen) return void this.answerNext() // he is on the road himself
    this.isCalling = true
    const run = () => {
      this.isCalling = false
      if (!this.noTips) this.answerNext()
    }
    mvc.announce(run, () => ModuleMgr.guideModule.isQuiet || isInCamp())
  }
  /** Shows the invitation that ends first, if there is one. */
  answerNext() {
    const [first] = db.waiting
    if (first) mvc.open('EscortAlertView', { member: first.member, data: { quality: first.quality } })
    return !!first
  }
}
ModuleMgr.escortModule = new EscortModule()
