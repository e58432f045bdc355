/*
 * Lets the player choose heroes to dismiss, begin anew or set back, and asks once more before it
 * happens. A page opens an alert with a kind and a list of heroes; the alert asks the module for a
 * preview, checks the heroes again on OK, and only then pays and sends the operation. Dismissal
 * takes many heroes and keeps its choice in tongquetaiDB, while the other two pages keep one hero
 * in a field of their own.
 */
import { drawHero } from '#cells/cards'
import { drawCost } from '#cells/material.layout'
import { type FighterInfo, isSpirit } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { canSpend, GlobalFuc, isDear, namesOf, pay } from '#play'
import { DB, getItemNew, type Item, tip } from '#state'
import { heroPage } from './hero-page'
import {
  TongquetaiAlertUI,
  TongquetaiBackAlertUI,
  TongquetaiBackViewUI,
  TongquetaiReliveViewUI,
  TongquetaiXianJiViewUI,
} from './hub.layout'
import { type Giving, type Preview, RETURN } from './hub.module'
import { STARS } from './hub.store'

const CAMPS = 13
const guide = (step: string) => ModuleMgr.guideModule?.goNextStep(step)

/** Heroes are let go for what they are worth. */
export class TongquetaiXianJiView extends heroPage(TongquetaiXianJiViewUI, CAMPS) {
  override init() {
    super.init()
    const { tongquetaiDB: db } = DB.ins
    this.ui.btnOk.guide = '点击遣散'
    this.ui.btnAll.setClickHandler(() => {
      // The checkboxes are named after the values in STARS, so a value added there needs a star
      // box of that number in the layout. starList is set first, because the update after it takes
      // no arguments.
      db.starList = STARS.filter((star) => this.ui[`star${star}`].selected)
      db.updateSelectedCardList()
      if (!db.getSelectedList().length) tip('没有满足条件的武将')
    })
    this.ui.btnOk.setClickHandler(() => {
      const heroes = db.getSelectedList()
      if (heroes.length) mvc.open('TongquetaiAlert', { kind: RETURN.dismissal, heroes })
      else tip('请选择一个武将')
    })
  }
  protected override clear() {
    DB.ins.tongquetaiDB.setSelectedList([])
  }
  override draw() {
    const { tongquetaiDB: db } = DB.ins
    db.cardList = DB.ins.newRoleDB.getCardsByCamp(this.camp, -1, false)
    const chosen = db.getSelectedList()
    db.setSelectedList(chosen) // else a lock taken off would let him go after all
    this.ui.txtNum.text = `已选择：${chosen.length}`
    const spare = db.cardList.filter(canSpend)
    // The guide points at the first spendable hero who isn't dear, else at the first spendable
    // one. With A dear and B not, it is B; with A alone, it is A.
    const first = spare.find((hero) => !isDear(hero)) ?? spare[0]
    this.show(db.cardList, '没有武将', (hero) => ({
      selected: db.isInSelectedList(hero.vo.pid),
      guide: hero === first ? '选择遣散武将' : '',
      tap: () => {
        if (!db.mayReturn(hero)) return
        if (db.isInSelectedList(hero.vo.pid)) db.deleteSelected(hero)
        else db.addSelected(hero)
        guide('TONGQUETAI_DISMISS_ITEM_ONE')
      },
    }))
  }
}

/** A page on which one hero is chosen, and a button asks what shall become of him. */
const onePage = (Layout: typeof TongquetaiReliveViewUI, kind: Giving['kind'], none: string, fits: (hero: FighterInfo) => boolean) =>
  class extends heroPage(Layout, CAMPS) {
    private selectedCard?: FighterInfo
    override init() {
      super.init()
      this.ui.btnOk.setClickHandler(() => {
        if (this.selectedCard) mvc.open('TongquetaiBackAlert', { kind, heroes: [this.selectedCard] })
        else tip('请选中一个武将')
      })
    }
    protected override clear() {
      this.selectedCard = undefined
    }
    override draw() {
      const heroes = DB.ins.newRoleDB.getCardsByCamp(this.camp, -1).filter(fits)
      // A hero who has left, isn't in this camp or no longer fits is dropped before the price is
      // drawn. Heroes are compared as objects, not by pid.
      if (!heroes.includes(this.selectedCard!)) this.selectedCard = undefined
      this.drawPrice(this.selectedCard)
      // Such heroes stay in the list, flagged as kept, instead of being filtered out, and their
      // tap still goes through mayReturn.
      this.show(heroes, none, (hero) => ({
        kept: DB.ins.newRoleDB.isFighterLimit(hero) || !!hero.vo.failureTime || (!!hero.vo.linkPid && !isSpirit(hero)),
        isOnly: true,
        selected: hero === this.selectedCard,
        tap: () => {
          if (!DB.ins.tongquetaiDB.mayReturn(hero, true)) return
          this.selectedCard = hero === this.selectedCard ? undefined : hero
        },
      }))
    }
    protected drawPrice(hero?: FighterInfo) {
      drawCost(this.ui, hero && priceOf(kind, hero))
    }
  }
/**
 * Undefined means free. Dismissal has no price here, rebirth is priced by level, and going back
 * costs rollBackCost only once the free times are used up: with 2 left the result is undefined.
 */
const priceOf = (kind: Giving['kind'], { vo }: FighterInfo): Item | undefined => {
  const { tongquetaiDB: db, playerInfo } = DB.ins
  if (kind === RETURN.rebirth) return db.getReliveCost(vo.level)
  return kind === RETURN.rollBack && !playerInfo.partnerResetFreeNum ? db.rollBackCost : undefined
}
/**
 * The lowest star count that fits: a hero of 7 is listed, one of 6 is not.
 */
const BACK_FROM = 7
/**
 * isGrown is read from the store while this module loads, so tongquetaiDB must be in place by
 * then, and it has to work when called without its object.
 */
export class TongquetaiReliveView extends onePage(
  TongquetaiReliveViewUI,
  RETURN.rebirth,
  '没有可重生的武将',
  DB.ins.tongquetaiDB.isGrown,
) {}
export class TongquetaiBackView extends onePage(
  TongquetaiBackViewUI,
  RETURN.rollBack,
  '没有可回退的武将',
  (hero) => hero.vo.stars >= BACK_FROM && !isSpirit(hero), // a spirit has his partner's stars
) {
  protected override drawPrice(hero?: FighterInfo) {
    super.drawPrice(hero)
    const { partnerResetFreeNum: free } = DB.ins.playerInfo
    const { txtFreeTimes } = this.ui as InstanceType<typeof TongquetaiBackViewUI>
    txtFreeTimes.text = free ? `剩余免费次数：${free}` : ''
  }
}

const TEXTS = {
  [RETURN.dismissal]: {
    name: '遣散',
    words: '以下武将未进行过任何培养时，遣散可获得将魂和武将经验。若武将有培养，则会返还升级消耗的材料、突破消耗的材料、升星消耗的升星石。',
  },
  [RETURN.rebirth]: { name: '重生', words: '' },
  [RETURN.rollBack]: { name: '回退', words: '' },
}
/** What comes back, and the last chance to keep the heroes as they are. */
const giving = <UI extends InstanceType<typeof TongquetaiAlertUI>>(layout: new () => UI) =>
  class extends panel(layout)<Giving> {
    pids: number[] = []
    override init() {
      super.init()
      this.ui.btnOk.setClickHandler(() => this.give())
      mvc.on('TONGQUETAI_GETREWARD', this.updateInfo, this)
    }
    override onOpen(param: Giving) {
      super.onOpen(param)
      const { kind, heroes } = param
      const { titleLabel, txtTip1, txtTip2, itemBox } = this.ui
      const { name, words } = TEXTS[kind]
      const cost = priceOf(kind, heroes[0]!)
      const price = cost?.num ? `需要消耗${cost.num}${getItemNew(cost.id)?.name}` : '免费'
      titleLabel.text = `武将${name}`
      // Empty words fall through to the question about the price. A cost of 50 gives 需要消耗50 and
      // the item's name; no cost, or a num of 0, gives 免费.
      txtTip2.text = words || `本次${name}${price}，是否继续`
      txtTip1.text = `${namesOf(heroes)}${name}后将返还以下材料：`
      itemBox.dataSource = []
      this.pids = heroes.map(({ vo }) => vo.pid)
      ModuleMgr.tongquetaiModule.requestGetReward(this.pids, kind)
    }
    /** An answer for those asked about before comes too late. */
    updateInfo({ rewards }: Preview, pids: readonly number[]) {
      // Compared by identity, not by content: each opening makes a new pids array, and the module
      // has to hand back the very one it was given. A copy with the same numbers would be ignored.
      if (pids === this.pids) this.ui.itemBox.dataSource = GlobalFuc.showReward(rewards, false)
    }
    give() {
      const { kind, heroes } = this.param
      this.close()
      // Some may have left, been locked or sent to fight since they were chosen.
      const { roleDB, tongquetaiDB } = DB.ins
      // One hero who fails stops the whole lot; there is no partial operation.
      if (!heroes.every((hero) => roleDB.getFighterInfo(hero.vo.pid) && tongquetaiDB.mayReturn(hero, kind !== RETURN.dismissal))) return
      if (kind === RETURN.rebirth && !heroes.some(tongquetaiDB.isGrown)) return tip('该武将无需重生') // he has begun anew meanwhile
      // Priced again, as his level or the free times may have changed since the question was
      // shown. When it is free, pay gets an empty list and the operation goes the same way.
      const cost = priceOf(kind, heroes[0]!)
      const pids = heroes.map(({ vo }) => vo.pid)
      pay(cost ? [cost] : [], () => ModuleMgr.tongquetaiModule.operation(pids, kind))
      if (kind === RETURN.dismissal) guide('TONGQUETAI_DISMISS_OK')
    }
  }
export class TongquetaiAlert extends giving(TongquetaiAlertUI) {
  static NAME = 'TongquetaiAlert'
}
/** The same before one hero begins anew or goes back. */
export class TongquetaiBackAlert extends giving(TongquetaiBackAlertUI) {
  static NAME = 'TongquetaiBackAlert'
  override onOpen(param: Giving) {
    super.onOpen(param)
    const { tab, vo, fighterName } = param.heroes[0]!
    drawHero(this.ui.hero.card, { tid: tab.id, stars: vo.stars, skin: vo.wearSkin, level: vo.level })
    this.ui.heroLb.text = fighterName
  }
}
