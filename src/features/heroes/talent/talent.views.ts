import { CostItem2 } from '#cells/costs'
import { drawHeroPage } from '#cells/hero-stage'
import { current, LENT } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { type Hero, pay, tellItem } from '#play'
import { ask, counted, DB, getItemNew, type Item, tip } from '#state'
import {
  PAGE,
  type Talent,
  TalentActiveViewUI,
  TalentChangeViewUI,
  TalentLevelupViewUI,
  TalentMainViewUI,
  TalentTipsViewUI,
  TalentUnlockViewUI,
  type TierRow,
} from './talent.layout'
import { priceOf, resetPrice, SMALL_CHANGE, stateOf, type Tier, tiersOf } from './talent.store'
import { getFighterMifa, getFighterMifaLv } from './talent.tables'

interface Step {
  info: Hero
  star: number
  id: number
}
declare module '#names' {
  interface Views {
    TalentMainView: Hero
    TalentUnlockView: { info: Hero; ids: number[]; index: number; star: number }
    TalentActiveView: Step
    TalentLevelupView: Step
    TalentChangeView: Step & { level: number }
    TalentTipsView: number
  }
}
const HELP = 201001
const talentAt = (id: number, level: number, suffix = ''): Talent => {
  const { icon = '', name = '' } = getFighterMifa(id) ?? {}
  return { icon, name: `${name}${suffix}`, desc: getFighterMifaLv(id, level)?.desc ?? '' }
}
/** A tap tells what it is. */
const drawPrice = (ui: InstanceType<typeof TalentMainViewUI>['costBox'], cost: readonly Item[]) => {
  new CostItem2(ui).setData(cost)
  ui.setClickHandler(() => cost[0] && tellItem(cost[0]))
}

/** A hero's talents, a row for each tier. */
export class TalentMainView extends panel(TalentMainViewUI)<Hero> {
  static NAME = 'TalentMainView'
  override layer = MvcConst.TIP_LAYER
  /** By the stars of an opened tier, which of its talents is described. */
  private readonly chosen = new Map<number, number>()
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.resetBtn.setClickHandler(() => this.reset(this.param))
  }
  override onOpen(hero: Hero) {
    this.chosen.clear()
    super.onOpen(hero)
  }
  override draw() {
    const hero = current(this.param)
    if (!hero) return this.close() // spent, or his time has run out
    drawHeroPage(this.ui, hero, PAGE)
    const tiers = tiersOf(hero)
    this.ui.list.dataSource = tiers.map((tier) => this.rowOf(hero, tier))
    drawPrice(this.ui.costBox, tiers[0] ? priceOf(tiers[0].ids[0]!) : [])
  }
  private rowOf(hero: Hero, tier: Tier): TierRow {
    const { star, ids } = tier
    const { state, id: chosen, level } = stateOf(hero, tier)
    const shown = state === 'open' ? (this.chosen.get(star) ?? ids[0]!) : chosen
    const { desc } = talentAt(shown, level)
    const { talentDB } = DB.ins
    const act = (open: () => void) => () => (hero.vo.failureTime ? tip(LENT) : open())
    const unlock = act(() => mvc.open('TalentUnlockView', { info: hero, ids, index: 0, star }))
    const activate = act(() => mvc.open('TalentActiveView', { info: hero, id: shown, star }))
    const levelUp = act(() => mvc.open('TalentLevelupView', { info: hero, id: chosen, star }))
    const taps = {
      'few stars': () => () => tip(`武将${star}星解锁`),
      shut: (id: number) => () => mvc.open('TalentTipsView', id),
      open: (id: number) => () => void this.chosen.set(star, id),
      chosen: (id: number) => (id === chosen ? levelUp : act(() => mvc.open('TalentChangeView', { info: hero, id, level, star }))),
    }
    const next = state === 'chosen' && !!getFighterMifaLv(chosen, level + 1)
    return {
      slots: ids.slice(0, 3).map((id) => ({
        ...talentAt(id, 1),
        level: id === chosen ? `${level}/${Object.keys(getFighterMifa(id)?.lv ?? {}).length}` : '',
        isShut: state === 'few stars' || state === 'shut',
        isChosen: id === shown,
        red: id === chosen && talentDB.checkUpRed(hero, star),
        tap: taps[state](id),
      })),
      desc: {
        'few stars': `武将${star}星解锁`,
        shut: '',
        open: desc,
        chosen: desc,
      }[state],
      price: state === 'shut' ? priceOf(ids[0]!)[0] : undefined,
      button: { 'few stars': '', shut: '解 锁', open: '激 活', chosen: next ? '升 级' : '满 级' }[state],
      red: !hero.vo.failureTime && talentDB.canOpen(hero, tier),
      tap: { 'few stars': undefined, shut: unlock, open: activate, chosen: levelUp }[state],
    }
  }
  private reset(hero: Hero) {
    if (hero.vo.failureTime) return tip(LENT)
    if (!hero.vo.mifa?.length) return tip('该武将天赋还没解锁')
    const cost = resetPrice(hero)
    ask(`是否消耗${cost.num}${getItemNew(cost.id)?.name}重置所有天赋？`, {
      yes: () => pay([cost], () => ModuleMgr.talentModule.sendReset(hero.vo.pid)),
    })
  }
}

/** A window for one step with a talent. It closes once that is done. */
const stepWin = <P extends { info: Hero }>(layout: typeof TalentUnlockViewUI) =>
  class StepWin extends panel(layout)<P> {
    override layer = MvcConst.TOP_LAYER
    protected show(talents: Talent[], cost: readonly Item[], about: number, go: () => void) {
      this.ui.list.dataSource = talents
      drawPrice(this.ui.costBox, cost)
      this.ui.preViewBtn.setClickHandler(() => mvc.open('TalentTipsView', about))
      this.ui.btnOk.setClickHandler(go)
    }
  }

export class TalentUnlockView extends stepWin<{ info: Hero; ids: number[]; index: number; star: number }>(TalentUnlockViewUI) {
  static NAME = 'TalentUnlockView'
  private chosen = 0
  override onOpen(param: { info: Hero; ids: number[]; index: number; star: number }) {
    this.chosen = Math.max(0, param.index)
    super.onOpen(param)
  }
  override draw() {
    const { info, ids, star } = this.param
    const hero = current(info)
    if (!hero || stateOf(hero, { star, ids }).state !== 'shut') return this.close() // it has just been opened
    const id = ids[this.chosen]!
    const cost = priceOf(id)
    const talents = ids.map((one, index) => ({
      ...talentAt(one, 1),
      selected: index === this.chosen,
      tap: () => {
        this.chosen = index
      },
    }))
    this.show(talents, cost, id, () => {
      if (!hero.getTalentCanUnlock(star)) return tip('请先解锁上一层天赋')
      pay(cost, () => ModuleMgr.talentModule.sendUnlock(info.vo.pid, star), {
        ask: cost[0] && `是否消耗${counted(cost)}解锁天赋?`,
      })
    })
  }
}
export class TalentActiveView extends stepWin<Step>(TalentActiveViewUI) {
  static NAME = 'TalentActiveView'
  override draw() {
    const { info, id, star } = this.param
    const hero = current(info)
    if (!hero || hero.getTalentById(id)) return this.close()
    this.show([talentAt(id, 1)], [], id, () => ModuleMgr.talentModule.sendChange(info.vo.pid, star, id))
  }
}
/** Stays open, so that several levels can be won. */
export class TalentLevelupView extends stepWin<Step>(TalentLevelupViewUI) {
  static NAME = 'TalentLevelupView'
  override draw() {
    const { info, id, star } = this.param
    const hero = current(info)
    if (!hero) return this.close()
    const level = Number(hero.getTalentById(id)?.valueStr) || 1
    const next = getFighterMifaLv(id, level + 1)
    const cost = next ? priceOf(id, level + 1) : []
    this.ui.lvLabel.text = `${level}级天赋`
    this.ui.btnOk.label = next ? '升 级' : '已满级'
    this.show([talentAt(id, level, ` Lv.${level}`), ...(next ? [talentAt(id, level + 1, ` Lv.${level + 1}`)] : [])], cost, id, () =>
      next ? pay(cost, () => ModuleMgr.talentModule.sendLevelup(info.vo.pid, star)) : tip('该天赋已满级'),
    )
  }
}
export class TalentChangeView extends stepWin<Step & { level: number }>(TalentChangeViewUI) {
  static NAME = 'TalentChangeView'
  override draw() {
    const { info, id, star, level } = this.param
    const hero = current(info)
    if (!hero || hero.getTalentById(id)) return this.close()
    const cost = getFighterMifaLv(id, level)?.reset.slice(0, 1) ?? SMALL_CHANGE
    this.ui.lvLabel.text = `${level}级天赋`
    this.show([talentAt(id, level, ` Lv.${level}`)], cost, id, () =>
      pay(cost, () => ModuleMgr.talentModule.sendChange(info.vo.pid, star, id)),
    )
  }
}
export class TalentTipsView extends panel(TalentTipsViewUI)<number> {
  static NAME = 'TalentTipsView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const levels = Object.keys(getFighterMifa(this.param)?.lv ?? {}).map(Number)
    this.ui.list.dataSource = levels.map((level) => talentAt(this.param, level, ` Lv.${level}`))
  }
}
