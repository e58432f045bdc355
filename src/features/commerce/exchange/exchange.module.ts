import { App } from '#base'
import { SETTING_TYPE } from '#features/social/settings/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { PointNotes } from '#net/http'
import { MsgFun, type Reply } from '#net/messages'
import { askForJade, GlobalFuc, keepFresh, offer, oneByOne, spots } from '#play'
import { set } from '#set'
import { DB, GD, getParameterSec } from '#state'
import './exchange.messages'
import './exchange.store'
import { AT_ONCE, TAXES } from './rules'

declare module '#names' {
  interface Modules {
    exchangeModule: ExchangeModule
  }
  interface Notices {
    /** A questionnaire has been answered. */
    QUESTION_GET: []
  }
  interface Views {
    QuestionView: undefined
  }
}
mvc.later(() => import('./exchange.views'), 'QuestionView')

const db = DB.ins.exchangeDB
// Whoever lacks copper is led here.
spots.add(`route/${TAXES}`, { func: TAXES, open: () => ModuleMgr.exchangeModule.buyGold() })
// One questionnaire at a time: those on pages of their own wait, unless one of them has something to give.
spots.add('icon/32', {
  shown: () => !!db.currCfg && !DB.ins.questionNewDB?.canReceiveAll(),
  red: () => true,
  end: () => db._endTime / 1000,
  open: () => ModuleMgr.exchangeModule.onClick(),
})

export class ExchangeModule extends Module {
  private readonly step = oneByOne()
  private readonly keep = keepFresh({ func: TAXES, ask: () => MsgFun.exchange_BuyGoldInfo(this.take) })
  override init() {
    mvc.on('DAILY_RESET', () => App.render.callLater(() => db.currCfg ?? this.setIcon())) // one may have ended, and the next begun
  }
  /** The tables are in by now. */
  override takeServer() {
    db.init()
    this.keep()
  }
  private take = ({ times, left }: Reply<'BUY_GOLD_INFO'>) => void set(db, { buyGoldTimes: times, left })
  /** Asks how many times the land is to pay ahead of time. Each may bring a multiple. */
  buyGold() {
    const { coin = 0 } = db.getCurrTax() ?? {}
    offer({
      items: [{ id: GD.Value_coin, num: coin }],
      about: '命治下郡县预缴赋税，每次皆有机会翻倍。当日征收越多，所费越高。',
      price: [db.costOf(1)],
      total: (count) => [db.costOf(count)],
      left: Math.min(db.left, AT_ONCE),
      tips: { done: '今日已无税可征' },
      many: true,
      short: askForJade,
      take: (count) => {
        db.baseNumArr.push(...Array<number>(count).fill(coin)) // the gains come before the next purchase
        MsgFun.exchange_BuyGold(count, this.take, undefined, () => void db.baseNumArr.splice(-count))
      },
    }).tap()
  }

  /** There is an icon while a questionnaire runs that the player hasn't answered. */
  setIcon() {
    db.initQuestion()
  }
  onClick() {
    mvc.open('QuestionView')
  }
  /** `answers`: the places of those that were chosen. The game server only has to know that he is through. */
  sendQuestion(answers: number[] = []) {
    const { currCfg } = db
    if (!currCfg) return
    this.step((back, refused) => {
      PointNotes.questionnaire(currCfg.id, answers.join())
      MsgFun.login_ConstantSetting(SETTING_TYPE.QUESTION, currCfg.id, '', back, this, refused)
    }, this.getBack)
  }
  getBack = ({ type, value }: Reply<'CONSTANT_SETTING'>) => {
    if (type !== SETTING_TYPE.QUESTION) return
    const { questionnaire } = DB.ins.settingDB
    if (!questionnaire.includes(value)) questionnaire.push(value)
    GlobalFuc.showReward2((getParameterSec(0, 38) ?? '').split(';'))
    db.removeQuestion()
    mvc.send('QUESTION_GET')
  }
}
ModuleMgr.exchangeModule = new ExchangeModule()
