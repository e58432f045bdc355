import { film } from '#cells/films'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { setButton } from '#play'
import { set } from '#set'
import { ask, DB, tip } from '#state'
import { cardWin } from '#windows/card-win'
import { poolWin } from '#windows/pool-win'
import { drawTimeLeft, NamedPack, prizeWin, TaskLine } from '#windows/prize-win'
import { tabWin } from '#windows/tab-win'
import { ARTIFACTS, CALL, CARD, WISHES } from './rules'
import {
  largeOf,
  TreasureCallViewUI,
  TreasureCardCallViewUI,
  TreasureMainViewUI,
  TreasurePackViewUI,
  TreasureSelectViewUI,
} from './treasure-hunt.layout'

const db = DB.ins.treasureDB
/** The top bar goes on showing what is spent on hunts. */
const TOKENS = -1

export class TreasureMainView extends tabWin(TreasureMainViewUI, 'treasure-hunt') {
  static NAME = 'TreasureMainView'
  /** `tab`: a place among the tabs. */
  override typeFor(tab?: unknown) {
    const types = this.offered()
    return types[Math.min(Number(tab) || 0, types.length - 1)]
  }
  override onOpen(tab?: unknown) {
    mvc.on('TREASURE_INFO', this.showTokens, this)
    super.onOpen(tab)
  }
  /** The top bar tells of the tokens that are spent here. */
  private showTokens() {
    this.setCurrencyDisplayId(db.tokensOf(this.type))
  }
  override turnTo(type: number) {
    const isOpening = this.type < 0
    super.turnTo(type)
    this.showTokens()
    if (!isOpening) mvc.send('CHANGE_CURRENCY_ID', this.currencyDisplayId)
  }
}

export class TreasurePreview extends poolWin('奖励预览', (type: number) => db.getTreasureDrawTabListByType(type)) {
  static NAME = 'TreasurePreview'
}
const end = () => db.resTime
export class TreasureAchieveView extends prizeWin(TaskLine, {
  title: '寻宝成就',
  end,
  lines: db.getAchTabShowList,
  asks: () => ModuleMgr.treasureModule.treasureTaskInfo(),
}) {
  static NAME = 'TreasureAchieveView'
}
export class TreasureGiftView extends prizeWin(NamedPack, { title: '添宝礼包', end, lines: db.getGiftList }) {
  static NAME = 'TreasureGiftView'
}

/** Luck calls one of the best things of a pool. */
export class TreasureCallView extends panel(TreasureCallViewUI)<number> {
  static NAME = 'TreasureCallView'
  override currencyDisplayId = TOKENS
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      if (!db.hasLuck(this.param)) return tip('幸运值不够')
      if (!db.canCall(this.param)) return tip(`VIP${db.callFrom}方可召唤`)
      this.close()
      ModuleMgr.treasureModule.treasureDraw(db.getDrawIdToGetInfo(this.param), CALL, 1)
    })
  }
  override draw() {
    const { ui, param: type } = this
    ui.titleLabel.text = `${type === ARTIFACTS ? '神器' : '幸运'}积分召唤`
    ui.txtDesc.text = `消耗${db.luckNeeded}幸运值可进行召唤，必出橙品`
    ui.list.dataSource = db.getBest(type)
    ui.txtDesc2.text = `VIP${db.callFrom}方可召唤`
    ui.btnOK.gray = !db.canCall(type)
  }
}

/** What the luck hunt is for. */
export class TreasureSelectView extends panel(TreasureSelectViewUI) {
  static NAME = 'TreasureSelectView'
  override currencyDisplayId = TOKENS
  private picked: ReturnType<typeof db.getWishTabData>
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      if (this.picked) ModuleMgr.treasureModule.wishFor(this.picked, () => this.close())
      else this.close()
    })
  }
  override onOpen() {
    this.picked = undefined
    this.ui.tab.selectedIndex = Number(db.getWishType() === WISHES[1])
    super.onOpen()
  }
  override draw() {
    const now = this.picked ?? db.getWishTabData()
    this.ui.list.dataSource = db.getTreasureWishTabList(WISHES[this.ui.tab.selectedIndex] ?? WISHES[0]).map((wish) => ({
      item: wish.item,
      selected: wish.type === now?.type && wish.id === now.id,
      tap: () => {
        this.picked = wish
      },
    }))
  }
}

const HALF_TURN = 160
/** Luck turns cards. */
export class TreasureCardCallView extends panel(TreasureCardCallViewUI) {
  static NAME = 'TreasureCardCallView'
  override currencyDisplayId = TOKENS
  override init() {
    super.init()
    this.ui.btnReset.setClickHandler(() => ModuleMgr.treasureModule.treasureCardReset())
  }
  override onOpen() {
    super.onOpen()
    const { turned, treasureCardInfo } = ModuleMgr.treasureModule
    turned.play = (reply, end) => this.turn(reply, end)
    treasureCardInfo()
  }
  override onClose() {
    super.onClose()
    ModuleMgr.treasureModule.turned.close()
  }
  private turn({ card }: Reply<'LUCKY_TREASURE_CARD_DRAW'>, end: () => void) {
    const { list2 } = this.ui
    const back = list2.getSelectedCellByIndex(list2.dataSource.findIndex(({ place }) => place === card.value))?.imgBg
    if (!back) {
      end()
      return () => {}
    }
    Tween.get(back)
      .to({ x: back.width / 2, scaleX: 0 }, HALF_TURN, Ease.sine.in)
      .call(end)
    return () => {
      Tween.removeTweens(back)
      set(back, { x: 0, scaleX: 1 })
    }
  }
  override draw() {
    const { ui } = this
    const prizes = db.getCardPrizes()
    ui.txtNum.text = `我的幸运值：${db.cardInfo?.luckyScore ?? 0}`
    ui.prizes.dataSource = prizes
    ui.list2.dataSource = (db.cardInfo?.luckyTreasureCard ?? []).map(({ key, value: place }) => ({
      place,
      item: prizes.find(({ id }) => id === key)?.item,
      tap: () => this.flip(key, place),
    }))
  }
  private flip(card: number, place: number) {
    if (card) return
    if ((db.cardInfo?.luckyScore ?? 0) < db.luckNeeded) return tip('幸运值不够')
    ask(`消耗${db.luckNeeded}幸运值翻牌召唤`, { yes: () => ModuleMgr.treasureModule.treasureCardDraw(place) })
  }
}

/** One pack at a time; with the next hunt another one takes its place. */
const packWin = (title: string, pack: typeof db.getSingleGift) =>
  class extends panel(TreasurePackViewUI) {
    override draw() {
      const { ui } = this
      const gift = pack()
      if (!gift) return this.close()
      const [best] = gift.items
      ui.titleLabel.text = title
      film(ui.effBox, 'show', gift.show, { scale: 0.68 })
      ui.imgShow.visible = !gift.show
      ui.imgShow.skin = gift.skin ?? (best ? largeOf(best) : '')
      ui.txtName.text = gift.name
      ui.list.dataSource = gift.items
      ui.txtOldPrice.text = `原价：¥${gift.oldPrice}`
      ui.txtNowPrice.text = `现价：${gift.cost}`
      ui.txtLimit.text = gift.limit
      drawTimeLeft(ui.txtTime, end())
      setButton(ui.btnOK, gift)
    }
  }
export class TreasureBuyView extends packWin('添宝特惠', db.getSingleGift) {
  static NAME = 'TreasureBuyView'
  override currencyDisplayId = TOKENS
}
export class TreasureBigGiftView extends packWin('添宝大礼', db.getGreatGift) {
  static NAME = 'TreasureBigGiftView'
  override currencyDisplayId = TOKENS
}

/** The card that makes hunting cheaper. */
export class TreasureTQView extends cardWin('添宝特权', CARD, true) {
  static NAME = 'TreasureTQView'
  override currencyDisplayId = TOKENS
}
