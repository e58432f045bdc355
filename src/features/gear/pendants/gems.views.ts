import { writeName } from '#cells/draw-item'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay } from '#play'
import { DB, factorText, gemUpgradeRows, getGemUpgrade, getItemNew, type Item, inlayCost, Str2Object, tip } from '#state'
import { gemAt, gemLock } from './gems'
import { gemLine, PreciousStoneEmbedViewUI, PreicousStoneUpViewUI, RoleStoneInfoViewUI } from './gems.layout'
import type { GemPlace } from './pendants.module'

const REMOVAL = 30_905
const GEM_SHOP = 3124
const heroOf = (pid: number) => DB.ins.roleDB.getFighterInfo(pid)
const skillOf = (gem: number) => [gemLine(gem, '', () => {})]
const materials = (cost: readonly Item[]) => cost.map(({ id, num }) => ({ item: id, num, tap: () => mvc.open('ItemWayWin', id) }))

/** A gem that a hero has, and what becomes of it. */
export class RoleStoneInfoView extends panel(RoleStoneInfoViewUI)<GemPlace> {
  static NAME = 'RoleStoneInfoView'
  override layer = MvcConst.TOP_LAYER
  override here() {
    const hero = heroOf(this.param.pid)
    return hero && gemAt(hero, this.param.part)
  }
  override draw() {
    const { ui } = this
    const { pid, part } = this.param
    const hero = heroOf(pid)
    if (!hero) return this.close()
    const gem = gemAt(hero, part)
    if (gem) writeName(ui.stoneName, gem)
    else ui.stoneName.text = '宝石'
    const inlay = () => {
      this.close()
      mvc.open('PreciousStoneEmbedView', this.param)
    }
    const lock = gemLock(hero, part)
    ui.stoneItem.dataSource = [gemLine(gem, lock, () => !gem && !lock && inlay())]
    ui.btnStoneDown.visible = !!gem
    ui.btnStoneUp.visible = !!getGemUpgrade(getGemUpgrade(gem)?.guide ?? 0)
    ui.shopLine.visible = mvc.knows('ShopMainView')
    ui.btnStoneDown.setClickHandler(() => this.remove(gem))
    ui.btnStoneUp.setClickHandler(() => {
      this.close()
      mvc.open('PreciousStoneUpView', { pid, stoneid: gem, pos: part })
    })
    ui.shopLine.setClickHandler(() => {
      mvc.closeOver() // the pendant's window lies beneath
      mvc.open('ShopMainView', GEM_SHOP)
    })
  }
  private remove(gem: number) {
    const { pid, part } = this.param
    const price = Str2Object.getRewardByStr(factorText(REMOVAL))
    if (!price) return
    const text = `拆卸该宝石需消耗${getItemNew(price.id)?.name}${price.num}<br/>同时返还${getItemNew(gem)?.name}*1`
    const send = () => ModuleMgr.preciousModule.preciousGemChange(pid, gem, false, part)
    pay([{ id: price.id, num: price.num ?? 0 }], send, { ask: text })
  }
}

/** Gems for one place, those that the player has first. */
export class PreciousStoneEmbedView extends panel(PreciousStoneEmbedViewUI)<GemPlace> {
  static NAME = 'PreciousStoneEmbedView'
  override layer = MvcConst.TOP_LAYER
  private chosen = 0
  override init() {
    super.init()
    this.ui.list.selectHandler = (index) => {
      const { id = 0 } = this.ui.list.dataSource[index] ?? {}
      if (id === this.chosen) return
      this.chosen = id
    }
  }
  override onOpen(param: GemPlace) {
    this.chosen = 0
    super.onOpen(param)
  }
  override draw() {
    const { ui } = this
    const { pid, part } = this.param
    const hero = heroOf(pid)
    if (!hero || gemAt(hero, part)) return this.close()
    const has = (id: number) => DB.ins.bagDB.getItemNumById(id)
    const worth = ({ id, quality }: { id: number; quality: number }) => (has(id) ? quality * 1e6 + id : -id)
    const gems = gemUpgradeRows().sort((a, b) => worth(b) - worth(a))
    const gem = gems.find(({ id }) => id === this.chosen) ?? gems[0]
    if (!gem) return this.close()
    this.chosen = gem.id
    ui.list.dataSource = gems
    ui.list.selectedIndex = gems.indexOf(gem)
    ui.skillList.dataSource = skillOf(gem.id)
    ui.cost.dataSource = materials(gem.consumeEquip.slice(0, 1))
    ui.btnUp.setClickHandler(() => {
      if (hero.vo.gemItemIds?.some(({ value }) => value === gem.id)) return tip('已镶嵌相同类型宝石')
      pay(inlayCost(gem), () => ModuleMgr.preciousModule.preciousGemChange(pid, gem.id, true, part))
    })
  }
}

/** Makes a gem into the next, in the bag or where a hero has it. */
export class PreciousStoneUpView extends panel(PreicousStoneUpViewUI)<{ pid: number; stoneid: number; pos?: number }> {
  static NAME = 'PreciousStoneUpView'
  override layer = MvcConst.TOP_LAYER // it is also opened over a pendant's window
  override lv = MvcConst.VIEW_LV_3
  /** In the bag, more of the next one; those that it takes may still be coming. */
  override here() {
    const { pid, stoneid, pos = 0 } = this.param
    const hero = heroOf(pid)
    return hero ? gemAt(hero, pos) : DB.ins.bagDB.getItemNumById(getGemUpgrade(stoneid)?.guide ?? 0)
  }
  override draw() {
    const { ui } = this
    const { pid, stoneid, pos = 0 } = this.param
    const { consume = [], guide = 0 } = getGemUpgrade(stoneid) ?? {}
    if (!getGemUpgrade(guide)) return this.close()
    ui.now.dataSource = skillOf(stoneid)
    ui.next.dataSource = skillOf(guide)
    // The one that he has counts.
    const cost = consume.map(({ id, num }) => ({ id, num: pid && id === stoneid ? num - 1 : num })).filter(({ num }) => num > 0)
    ui.cost.dataSource = materials(cost)
    ui.btnGo.setClickHandler(() => pay(cost, () => ModuleMgr.preciousModule.preciousGemUp(pid, stoneid, pos)))
  }
}
