/*
 * Keeps the player's state in the cult battle current and carries out what its windows ask for. A
 * request goes out through MsgFun, its reply is put into the shared CultBattleDB, and a notice
 * tells whoever draws from it. Each answer about the battle also passes through deal(), which
 * opens the card window for a victory whose card is still unturned. Drawing a card goes through
 * `drawn`, whose answer is played by the card window while that is open and otherwise shown as a
 * plain reward.
 */
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepFresh, offer, prepareFight, spots } from '#play'
import { DB, type GetRewardInfo, getItemNew, getObjectLastKey, PC, tip } from '#state'
import './cult-battle.messages'
import { CultBattleDB } from './cult-battle.store'
import { GRADES } from './rules'

declare module '#names' {
  interface Notices {
    CULTBATTLE_INFO_UPDATE: []
    CULTBATTLE_BUYTIMES_UPDATE: []
    CULTBATTLE_FIRSTAWD_UPDATE: []
    CULTBATTLE_ALLAWD_DOT: []
  }
  interface Modules {
    cultBattleModule: CultBattleModule
  }
  interface Stores {
    cultBattleDB: CultBattleDB
  }
  interface Views {
    CultBattleMainView: undefined
    /** The tier. */
    CultBattleActView: number
    CultBattleFirstAwdView: undefined
    CultBattleAllAwdView: undefined
    CultBattleWinView: Reply<'CULT_BATTLE_INFO'>['won']
    CultFirstGetAwdView: GetRewardInfo
  }
}
// These windows come by dynamic import because their files read the store and the module instance
// as they load. Both have to exist by then, which a static import from here would not ensure.
mvc.later(
  () => import('./cult-battle.views'),
  PC.CULTBATTLE_ID,
  'CultBattleMainView',
  'CultBattleActView',
  'CultBattleFirstAwdView',
  'CultBattleAllAwdView',
)
mvc.later(() => import('./win.views'), 'CultBattleWinView', 'CultFirstGetAwdView')

const db = new CultBattleDB()
DB.ins.cultBattleDB = db
spots.add('epic/5', {
  func: PC.CULTBATTLE_ID,
  // Two things light the dot: a server award that can be claimed, and a victory whose card was not
  // turned yet (lvId is not 0).
  red: () => db.cultBattleRed() || !!db.cultBattleInfo?.won.lvId,
  corner: () => (db.cultIsDobule ? '双倍' : ''),
})
fights.add(BattleType.CULT_BATTLE, {
  title: '乱党征讨',
  func: PC.CULTBATTLE_ID,
  // The first row that still holds the current round counts. Round 5 passes over 4 and stops at 6,
  // which is grade 乙; beyond round 20 the last row stays.
  status({ curRound }) {
    const [most, grade] = GRADES.find(([rounds]) => curRound <= rounds) ?? GRADES.at(-1)!
    return { text: `·不超过<font color='#6bf330'>${most}</font>回合胜利：${grade}` }
  },
  // The main view asks for the info when it opens, and deal() needs it open, so coming back here
  // is what brings up the cards.
  home: () => mvc.open('CultBattleMainView'),
})

export class CultBattleModule extends Module {
  /** Of the fights whose cards were dealt. */
  private dealt = 0
  /**
   * Used when the answer comes after the card window was closed: the item is shown by itself, so
   * the player still sees what he got.
   */
  readonly drawn = new Draw<Reply<'CULT_BATTLE_DRAW_CARD'>>(({ item }) => {
    if (!mvc.getView('CultBattleWinView')?.isOpen) GlobalFuc.showReward([item])
  })
  override init() {
    // Whoever put the cards away lets the first one turn: if that is lost with the line, they are dealt again.
    Net.cmds.on('SOCEKT_CLOSE', () => {
      // An open window keeps its fight marked as dealt; otherwise the next info would open it a
      // second time.
      if (!mvc.getView('CultBattleWinView')?.isOpen) this.dealt = 0
    })
  }
  override takeServer = keepFresh({
    func: PC.CULTBATTLE_ID,
    fights: [BattleType.CULT_BATTLE],
    ask: () => {
      this.getCultBattleInfo()
      this.getCultAllAwdInfo()
    },
  })
  getObjectLastKey = getObjectLastKey
  /**
   * The info is stored before the notice goes out, since listeners read the store, and before
   * deal(), which takes it for granted.
   */
  getCultBattleInfo = () =>
    MsgFun.cultBattle_CultBattleInfo((info) => {
      db.cultBattleInfo = info
      mvc.send('CULTBATTLE_INFO_UPDATE')
      this.deal()
    })
  /** A victory's cards wait until the player is back where he set out from, however the fight was left. */
  private deal() {
    const { won } = db.cultBattleInfo!
    // The fight is marked only once its window really opens. If the main view is closed, nothing
    // is remembered and a later info tries again. With fight 1 dealt, further infos about fight 1
    // do nothing, while fight 2 opens the window anew.
    if (!won.lvId || won.fight === this.dealt || !mvc.getView('CultBattleMainView')?.isOpen) return
    this.dealt = won.fight
    mvc.open('CultBattleWinView', won)
  }
  drawCard = (place: number) =>
    this.drawn.ask((back, refused) =>
      MsgFun.cultBattle_CultBattleDrawCard(
        place,
        (reply) => {
          // Setting lvId to 0 marks the card as turned without asking the server again. The copy
          // leaves alone the `won` that was handed to the window, which still looks up the first
          // rewards by its lvId when it closes.
          if (db.cultBattleInfo) db.cultBattleInfo = { ...db.cultBattleInfo, won: { ...db.cultBattleInfo.won, lvId: 0 } }
          mvc.send('CULTBATTLE_INFO_UPDATE')
          back(reply)
        },
        undefined,
        () => {
          // After a failure only the server knows whether the card was taken, so the info is
          // fetched again. An lvId of 0 then closes the window, any other lets the player choose
          // once more.
          refused()
          this.getCultBattleInfo()
        },
      ),
    )
  /**
   * The price depends on how many tries were bought already: with 5 in all and 3 left to buy, 2
   * were. Without info nothing is left to buy.
   */
  buyActTimes() {
    const { price, cultBattleInfo: info } = db
    const row = offer({
      items: [],
      left: info?.residueBuyActNum ?? 0,
      price: price && [price],
      tips: { done: '购买次数达到上限' },
      ask: `是否花费${price?.num} ${getItemNew(price?.id ?? 0)?.name}，购买一次挑战次数？`,
      take: () => MsgFun.cultBattle_CultBattleBuyTimes((now) => db.setTimes(now)),
    })
    row.tap()
  }
  private hasTries() {
    // Info that has not arrived counts as no tries, just like 0.
    if (db.cultBattleInfo?.residueActNum) return true
    tip('挑战次数不足')
    return false
  }
  sweep(tier: number) {
    if (this.hasTries()) MsgFun.cultBattle_CultBattleSweep(tier, (now) => db.setTimes(now))
  }
  toFight(tier: number) {
    if (!this.hasTries()) return
    mvc.closeView('CultBattleActView')
    prepareFight(BattleType.CULT_BATTLE, tier)
  }
  /** 0: he has yet to clear it for the first time. */
  getIsFirst = (tier: number) => db.gradeAt(tier)
  getFirstAwdInfo = () =>
    MsgFun.cultBattle_CultBattleFirstList(({ list }) => {
      db.cultBattleFirstAwdInfo = list
      mvc.send('CULTBATTLE_FIRSTAWD_UPDATE')
    })
  getCultAllAwdInfo = () => MsgFun.cultBattle_CultBattleAllAwardList(({ list }) => db.setStages(list))
  /**
   * The tier named in the reply is marked as claimed, not the one that was asked for.
   */
  getAllAwdItem = (tier: number) => MsgFun.cultBattle_CultBattleGetAllAward(tier, ({ lvId }) => db.take(lvId))
}
ModuleMgr.cultBattleModule = new CultBattleModule()
