import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepFresh, oneByOne, spots } from '#play'
import { DB, tip } from '#state'
import './mini-events.messages'
import { InteractDB, LOTS } from './mini-events.store'

declare module '#names' {
  interface Notices {
    INTERACT_INFO_UPDATE: []
    /** How long the next of so many stays. */
    INTERACT_BTN_UDPATE: [left: number, count: number]
    /** He goes on asking, or has more lots. */
    INTERACT_ANSWER_BACK: [reply: Reply<'ANSWER_GAME_OPER'>]
    INTERACT_AUGRU_UPDATE: []
  }
  interface Modules {
    interactModule: InteractModule
  }
  interface Stores {
    interactDB: InteractDB
  }
  interface Views {
    InteractMainView: undefined
  }
}
export const INTERACT = 810
/** What a reply says of its event: it goes on, or is over. */
const GOES_ON = 1
/** What may be done: answer or draw a lot; take one's leave. */
export const PLAY = 1
const LEAVE = 2
mvc.later(() => import('./mini-events.views'), INTERACT, 'InteractMainView')

const db = new InteractDB()
DB.ins.interactDB = db
const isAny = () => db.getEvents().length > 0
spots.add('icon/810', { func: INTERACT, shown: isAny, red: isAny, count: () => db.getEvents().length, end: db.getNextTimer })

export class InteractModule extends Module {
  private readonly step = oneByOne()
  /** The open page shakes the lots first. */
  readonly lot = new Draw<Reply<'AUGRU_GAME_OPER'>>((drawn) => {
    this.goOn(drawn, drawn.augruGameDatas)
    if (drawn.type === GOES_ON) mvc.send('INTERACT_AUGRU_UPDATE')
  })
  override takeServer = keepFresh({ func: INTERACT, ask: () => this.getInfo(), due: db.getNextTimer })
  override init() {
    Net.cmds.on(MsgConst.S_SMALL_GAME_INFO, db.setInfo, db)
  }
  getInfo = () => MsgFun.smallGame_smallGameInfo()

  private goOn({ type, actId }: { type: number; actId: number }, event: Reply<'AUGRU_GAME_OPER'>['augruGameDatas']) {
    if (type === GOES_ON) db.addEventVo(event)
    else db.removeEvent(actId)
  }
  /** `choice`: of the answers. */
  questionOpera = (id: number, operation: number, choice = 0) =>
    this.step(request(MsgFun.smallGame_AnswerGameOper, id, operation, choice), (reply) => {
      if (operation === PLAY) tip(reply.answerGameData.values.at(-1) ? '对答如流，先生颔首称善！' : '答错了，先生捻须一笑')
      this.goOn(reply, reply.answerGameData)
      if (reply.type === GOES_ON) mvc.send('INTERACT_ANSWER_BACK', reply)
    })
  getReward = (id: number, index: number) =>
    this.step(request(MsgFun.smallGame_AnswerGameReward, index + 1, id), ({ actId }) => db.removeEvent(actId))
  augruOpera(id: number, operation: number) {
    if (this.lot.isBusy) return // he would take the lot that is still being shaken, not the one he sees
    if (operation === PLAY) this.lot.ask(request(MsgFun.smallGame_AugruGameOper, id, PLAY))
    else this.step(request(MsgFun.smallGame_AugruGameOper, id, operation), (reply) => this.goOn(reply, reply.augruGameDatas))
  }
  /** The player takes his leave, with what his lot has promised. */
  removeEvent(id: number) {
    const event = db.getInteractVo(id)
    if (event?.type === LOTS) this.augruOpera(id, LEAVE)
    else if (event) this.questionOpera(id, LEAVE)
  }
}
ModuleMgr.interactModule = new InteractModule()
