import { tellNone } from '#cells/places'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import type { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc, type Views } from '#mvc'
import { AttributeUtils, BagConst, DB, tip } from '#state'
import { celebration } from '#windows/celebration'
import { type Wearable, wearWin } from '#windows/wear'
import {
  drawSmallPlace,
  drawSoul,
  GeneralSoulMainViewUI,
  GeneralSoulPanelUI,
  GeneralSoulProViewUI,
  GeneralSoulResultViewUI,
  GeneralSoulShowTipsViewUI,
  GeneralSoulUpPrevViewUI,
  nameOf,
} from './hero-souls.layout'
import type { Place } from './hero-souls.module'
import { type GeneralSoulData, SOUL_TYPE } from './hero-souls.store'
import { fighterSoulTRows, getFighterSoulT } from './hero-souls.tables'
import { PLACES, RISE } from './rules'

const ON_HERO = 1
const PREVIEW = 3
/** Up to this star its line shows without scrolling. */
const SEEN = 4
const typeOf = ({ config }: GeneralSoulData) => `类型：${SOUL_TYPE[(config?.type ?? 1) - 1] ?? ''}`

/** All souls there are. */
export class GeneralSoulMainView extends panel(GeneralSoulMainViewUI) {
  static NAME = 'GeneralSoulMainView'
  override init() {
    super.init()
    this.ui.btnPro.setClickHandler(() => mvc.open('GeneralSoulProView'))
  }
  override draw() {
    const { generalSoulDB: db } = DB.ins
    this.ui.lvLb.text = `武魂殿等级：${db.fighterSoulLevel}`
    this.ui.list.dataSource = db.all.map((soul) => ({ soul, tap: () => mvc.open('GeneralSoulShowTipsView', { data: soul, type: 2 }) }))
  }
}

/** One soul with what all its stars bring. */
export class GeneralSoulShowTipsView extends panel(GeneralSoulShowTipsViewUI)<{ data: GeneralSoulData; type: number; place?: Place }> {
  static NAME = 'GeneralSoulShowTipsView'
  override layer = MvcConst.TOP_LAYER
  override onOpen(param: Views['GeneralSoulShowTipsView']) {
    super.onOpen(param)
    if (param.type !== PREVIEW && param.data.star > SEEN) this.ui.descLb.scrollToBottom()
  }
  override draw() {
    const { ui } = this
    const { data: soul, type, place } = this.param
    const { config, isActive, wearPids, tableId } = soul
    if (type === ON_HERO && place && !wearPids.includes(place.pid)) return this.close() // it has just been taken off
    const star = type === PREVIEW ? -1 : soul.star
    drawSoul(ui.item, soul, star)
    ui.nameLb.text = config?.name ?? ''
    const [price] = type === PREVIEW || isActive ? [] : (soul.starConfig?.cost ?? [])
    ui.typeLb.text = price ? `${typeOf(soul)}　激活：${DB.ins.bagDB.getItemNumById(price.id)}/${price.num}` : typeOf(soul)
    ui.curDesc.text = (type === PREVIEW ? config?.star[0] : soul.starConfig)?.des ?? ''
    ui.descLb.text = Object.entries(config?.star ?? {})
      .map(([n, { desS }]) => (Number(n) === star ? `<font color="#6dc9a4">${desS}</font>` : desS))
      .join('<br/>')
    ui.btnBox.visible = type !== PREVIEW
    ui.btnOff.visible = ui.btnChange.visible = type === ON_HERO
    ui.btnAct.visible = !isActive
    ui.btnUp.visible = isActive
    ui.btnAct.showPoint = ui.btnUp.showPoint = soul.canAdvance
    const leave = (next: () => void) => () => {
      this.close()
      next()
    }
    ui.btnAct.setClickHandler(leave(() => ModuleMgr.generalSoulModule.sendActSoul(tableId)))
    ui.btnUp.setClickHandler(() => {
      if (!soul.nextStarConfig) return tip('该武魂已满星')
      leave(() => mvc.open('GeneralSoulUpPrevView', soul))()
    })
    if (!place) return
    ui.btnOff.setClickHandler(leave(() => ModuleMgr.generalSoulModule.sendPutOff(place.pid, tableId, place.slot)))
    ui.btnChange.setClickHandler(leave(() => mvc.open('GeneralSoulChangeView', place)))
  }
}

/** Stays open, so that several stars can be won. */
export class GeneralSoulUpPrevView extends panel(GeneralSoulUpPrevViewUI)<GeneralSoulData> {
  static NAME = 'GeneralSoulUpPrevView'
  override layer = MvcConst.VIEW_TOP_LAYER
  override draw() {
    const { ui, param: soul } = this
    const { nextStarConfig: next, starConfig: now } = soul
    drawSoul(ui.item, soul)
    ui.nameLb.text = nameOf(soul)
    ui.typeLb.text = typeOf(soul)
    ui.proLabel.text = `【升星效果】${(next ?? now)?.desS ?? ''}`
    drawRaise(ui.raise, {
      of: soul,
      now: now?.attr ?? [],
      next: next?.attr,
      cost: next?.cost,
      label: '升 星',
      top: '该武魂已满星',
      send: () => ModuleMgr.generalSoulModule.sendUpSoul(soul.tableId, soul.star),
    })
  }
}
/** A soul has woken, or won a star. */
export class GeneralSoulResultView extends celebration(GeneralSoulResultViewUI, 'activation_success')<{
  data: GeneralSoulData
  type: number
}> {
  static NAME = 'GeneralSoulResultView'
  override onOpen(param: { data: GeneralSoulData; type: number }) {
    super.onOpen(param)
    if (param.type === RISE) (this.ui.boxBone.childAt(0) as DBPlayer).url = 'starUp_1'
  }
  override draw() {
    const { ui } = this
    const { data: soul, type } = this.param
    ui.lItem.visible = ui.arrow.visible = type === RISE
    drawSoul(ui.lItem, soul, soul.star - 1)
    drawSoul(ui.rItem, soul)
    ui.rName.text = nameOf(soul)
    ui.descLabel.text = soul.starConfig?.des ?? ''
  }
}

const crowd = ({ wearPids, starConfig }: GeneralSoulData) => `附身人数：${wearPids.length}/${starConfig?.limit ?? 1}`
const thing = (soul: GeneralSoulData): Pick<Wearable, 'item' | 'name' | 'quality'> => ({
  item: DB.ins.generalSoulDB.itemOf(soul),
  name: nameOf(soul),
  quality: soul.config?.quality,
})
/** Souls for a hero's places: the one that is chosen, first. */
export class GeneralSoulChangeView extends wearWin({
  title: '武魂更换',
  above: GeneralSoulPanelUI,
  tabs: [`全部,${SOUL_TYPE}`],
  note: '武魂升星后可提升附身人数上限',
})<Place> {
  static NAME = 'GeneralSoulChangeView'
  override draw() {
    const { pid, slot: chosen } = this.param
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    if (!hero) return this.close()
    const above = this.ui.above!
    above.nameTxt.text = `${hero.fighterName}-武魂更换`
    for (const [i, star] of PLACES.entries()) {
      const slot = i + 1
      const isOpen = hero.vo.stars >= star
      drawSmallPlace(above[`slot${slot as 1}`], {
        soul: DB.ins.generalSoulDB.soulAt(hero, slot),
        isOpen,
        isChosen: slot === chosen,
        tap: () => (isOpen ? this.turn(slot) : tip(`${star}星解锁`)),
      })
    }
    super.draw()
  }
  private turn(slot: number) {
    this.param = { ...this.param, slot }
    this.ui.list.scrollTo(0, 0)
  }
  override offer() {
    const { param: place } = this
    const [type] = this.chosen
    const { generalSoulModule } = ModuleMgr
    const { generalSoulDB: db, roleDB } = DB.ins
    const hero = roleDB.getFighterInfo(place.pid)!
    const here = db.soulAt(hero, place.slot)
    const isWorn = ({ wearPids }: GeneralSoulData) => wearPids.includes(place.pid)
    const slotOf = ({ tableId }: GeneralSoulData) => hero.vo.fighterSoulData?.find(({ value }) => value === tableId)?.key ?? place.slot
    const rank = (soul: GeneralSoulData) => Number(soul === here) * 2 + Number(isWorn(soul))
    return {
      rows: db.all
        .filter((soul) => soul.isActive && (!type || soul.config?.type === type))
        .sort((a, b) => rank(b) - rank(a) || b.getPower() - a.getPower())
        .map((soul) => {
          const put = () =>
            soul.canInsert
              ? generalSoulModule.sendPutOn(place.pid, soul.tableId, place.slot)
              : mvc.open('GeneralSoulChangeRobView', { ...place, data: soul })
          const worn = isWorn(soul)
          return {
            ...thing(soul),
            name: `${nameOf(soul)}${worn ? '(已穿戴)' : ''}`,
            lines: [soul.starConfig?.desS ?? '', crowd(soul)],
            label: worn ? '卸 下' : '附 身',
            tap: worn ? () => generalSoulModule.sendPutOff(place.pid, soul.tableId, slotOf(soul)) : put,
          }
        }),
      none: '没有可附身的武魂，先到武魂殿激活吧',
      go: { label: '武魂殿', tap: () => mvc.open('GeneralSoulMainView') },
    }
  }
}
/** The soul possesses as many as it can: from whom is it taken? */
export class GeneralSoulChangeRobView extends wearWin({ title: '武魂更换', hasNow: true })<Place & { data: GeneralSoulData }> {
  static NAME = 'GeneralSoulChangeRobView'
  override here() {
    const { pid, slot } = this.param
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    return hero && DB.ins.generalSoulDB.soulAt(hero, slot)?.tableId
  }
  override offer() {
    const { data: soul, ...place } = this.param
    return {
      now: {
        ...thing(soul),
        name: `${nameOf(soul)}  ${crowd(soul)}`,
        lines: [soul.starConfig?.des ?? '', '该武魂当前穿戴人数已满', '（提高武魂星级可增加穿戴人数）'],
      },
      rows: soul.wearPids.flatMap((pid) => {
        const hero = DB.ins.roleDB.getFighterInfo(pid)
        if (!hero) return []
        const { tid, stars, level } = hero.vo
        return {
          item: { id: tid, num: 1, type: BagConst.ItemType_Hero, extra: stars },
          name: hero.fighterName,
          lines: [`${level}级`],
          label: '抢来穿',
          tap: () => ModuleMgr.generalSoulModule.sendPutOn(place.pid, soul.tableId, place.slot, pid),
        }
      }),
      none: '该武魂已空闲',
    }
  }
}

/** What the hall of souls gives every hero. */
export class GeneralSoulProView extends panel(GeneralSoulProViewUI) {
  static NAME = 'GeneralSoulProView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    const level = DB.ins.generalSoulDB.fighterSoulLevel
    const row = getFighterSoulT(level)
    ui.soulLvTxt.text = row?.des ?? `武魂殿等级：${level}`
    ui.proList.dataSource = AttributeUtils.mergeAttrs(row?.attr ?? []).map(({ id, num }) => ({ id, num }))
    ui.lvList.dataSource = fighterSoulTRows().filter(({ extraDes }) => extraDes)
    ui.proList.visible = ui.tabList.selectedIndex <= 0
    ui.lvList.visible = !ui.proList.visible
    const shown = ui.proList.visible ? ui.proList : ui.lvList
    tellNone(ui.noneBox, shown.length ? '' : '暂无加成')
  }
}
