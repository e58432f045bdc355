import { type Drift, drift } from '#cells/drift'
import { Walkers } from '#cells/folk'
import { panel } from '#framework/live'
import type { Box, Image } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots } from '#play'
import { DB, getFunctionOpen, getTaskGuideFunctionGuideStep, PC, tip, wayOf } from '#state'
import { CityGround } from './city-ground'
import { isRed, visit } from './dots'
import { atSpot, type House, Houses } from './houses'
import { EpicMainViewUI, FiefMainViewUI, type HubLine, MansionMainViewUI, TrialMainViewUI } from './hubs.layout'
import { type HubRow, practice2Rows, practiceRows } from './hubs.store'
import { TOWN } from './screen.pictures'
import { WALKS } from './town'

const funcOf = (way: number) => wayOf(way)?.functionId ?? way
/** The way to a feature, or to the function itself if nobody has named a way. `place`: where its red dots are. */
const enter = (place: string, id: number, name: string) => {
  visit(place)
  const func = funcOf(id)
  if (!getFunctionOpen(func)) return tip(`${name}尚未开放`)
  if (wayOf(id)) ModuleMgr.noticeModule.jumpView(id)
  else if (DB.ins.isOpenFunc(func, true)) mvc.open(func)
}
const isOpen = (id: number) => DB.ins.isOpenFunc(funcOf(id))

/** `hub`: where the features have put their red dots. A server may number its rows otherwise than they do. */
const linesOf = (hub: 'trial' | 'epic', rows: HubRow[], guides: Record<number, string>): HubLine[] =>
  rows.map(({ id, funs, name, desc, reward }) => {
    const place = `${hub}/${spots.row(hub).find((one) => spots.get(`${hub}/${one}`)?.func === funcOf(funs))}`
    const spot = spots.get(place)
    const title = wayOf(funs)?.name || name
    const open = isOpen(funs)
    return {
      banner: `trialMain/bg/${hub}${id}.png`,
      name: title,
      des: desc,
      note: open ? (spot?.note?.() ?? '') : '未开启',
      items: reward,
      isOpen: open,
      isRed: open && isRed(place),
      corner: open ? (spot?.corner?.() ?? '') : '',
      isFighting: open && !!spot?.underWay?.(),
      guide: guides[id] ?? '',
      tap: () => enter(place, funs, title),
    }
  })
/** Keys of the guide by the row's place in the whole table: a closed one above must not send it elsewhere. */
const byRow = (rows: HubRow[], guides: Record<number, string>) =>
  Object.fromEntries(Object.entries(guides).map(([cell, guide]) => [rows[Number(cell)]?.id ?? 0, guide]))

/** Lays what is as large as the town over all of a box, as pictures lie behind a screen. */
const spread = (land: Box, { width, height }: Box | Image) => {
  const cover = Math.max(width / TOWN.width, height / TOWN.height)
  land.scale.set(cover)
  land.position.set((width - TOWN.width * cover) / 2, (height - TOWN.height * cover) / 2)
}
/** Trials that a player fights alone. */
export class TrialMainView extends panel(TrialMainViewUI) {
  static NAME = 'TrialMainView'
  override lv = MvcConst.VIEW_LV_1
  private ground!: CityGround
  override init() {
    super.init()
    this.ground = this.ui.mapBox.ac(new CityGround())
  }
  override onOpen() {
    super.onOpen()
    this.showNext()
    ModuleMgr.guideModule?.goNextStep('CLICK_GOTO_TRIAL')
  }
  override draw() {
    spread(this.ground, this.ui.mapBox)
    const rows = practiceRows()
    const guides = {
      0: '点击每日副本',
      1: '点击黄天秘境',
      2: '点击乱世逐鹿',
      3: '点击仙宫',
      4: '点击前朝遗迹',
      5: '点击远古之森',
      6: '点击图腾试炼',
      7: '点击云梦泽',
    }
    this.ui.list.dataSource = linesOf('trial', rows, byRow(rows, guides))
  }
  /** The guide may point to a row further down. */
  private showNext() {
    const { level, cfg, step = 0 } = (ModuleMgr.guideModule?.currInfo ?? {}) as { level?: number; cfg?: object; step?: number }
    if (!level || !cfg) return
    const { icon } = (getTaskGuideFunctionGuideStep(level, step + 1) ?? {}) as { icon?: string }
    const { list } = this.ui
    const at = list.dataSource.findIndex(({ guide }) => guide && guide === icon)
    if (at > 1) list.vMoveToIndex(at)
  }
}

/** These are left out while they are closed; all others can be seen coming. */
const HIDDEN: number[] = [PC.TIGER_BATTLE, PC.LAND_WAR, PC.ESCORT, PC.BATTLE_STORM]
/** Contests between players. */
export class EpicMainView extends panel(EpicMainViewUI) {
  static NAME = 'EpicMainView'
  static ID = PC.EPIC_ID
  override lv = MvcConst.VIEW_LV_1
  override draw() {
    const all = practice2Rows()
    const guides = byRow(all, {
      1: '点击南蛮入侵',
      2: '点击国战',
      3: '点击宝矿之争',
      4: '点击乱党征讨',
      5: '点击护送粮草',
      6: '点击百战神殿',
    })
    const rows = all.filter(({ funs }) => !HIDDEN.includes(funcOf(funs)) || isOpen(funs))
    this.ui.list.dataSource = linesOf('epic', rows, guides)
    this.ui.jianTouImg.visible = rows.length > 4
  }
}

/** Over the mountains behind the houses. */
const SKY: Drift[] = [
  { skin: 'weather_json.cloud', count: 4, pace: [1.2, 0], size: [0.7, 1.3], alpha: 0.8, area: [-220, 10, 1160, 90] },
  { skin: 'weather_json.crane', count: 2, pace: [3, 0], size: [0.4, 0.6], sway: 14, area: [-220, 50, 1160, 70] },
]
/** Houses on the land of a hub, what passes above them, and who walks on the land's roads. */
const settle = ({ imgBg, contentBox }: { imgBg: Image; contentBox: Box }, houses: House[]) => {
  drift(contentBox, ...SKY)
  const people = imgBg.addChild(new Walkers('copy/bg/folk.png', WALKS, 0.72))
  const all = new Houses(contentBox, houses)
  return () => {
    spread(people, imgBg)
    all.draw()
  }
}
const HUB = 6
const FIEF_SKINS = ['shop', 'tower', 'forge', 'crystal', 'stable'] as const
const FIEF_GUIDES = ['添宝阁', undefined, '点击神器', '共鸣水晶']
/** The fief: each building leads to a feature. */
export class FiefMainView extends panel(FiefMainViewUI) {
  static NAME = 'FiefMainView'
  override lv = MvcConst.VIEW_LV_1
  private settled!: () => void
  override init() {
    super.init()
    const { position, getBuilds } = DB.ins.bottomDB
    const builds = (getBuilds(HUB) ?? []).slice(0, Object.keys(position).length).map((text, i): House => {
      const place = position[i + 1]!
      const id = Number.parseInt(text, 10)
      place.systemid = id
      const name = wayOf(id)?.name || place.name.replaceAll('\n', '') || '马厩'
      const link = wayOf(id)?.linkID ?? id
      return {
        skin: FIEF_SKINS[i]!,
        name,
        guide: FIEF_GUIDES[i],
        x: Math.min(place.x + 145, 570), // no wall beyond the edge
        y: place.y + 215,
        scale: 1.3,
        isOpen: () => isOpen(id),
        isRed: () => isRed(`fief/${link}`),
        enter: () => enter(`fief/${link}`, id, name),
      }
    })
    this.settled = settle(this.ui, builds)
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.guideModule?.goNextStep('CLICK_LAND')
  }
  override draw() {
    this.settled()
  }
}

const ROOMS = [
  atSpot('mansion/three-kingdoms', { skin: 'tower', name: '三国志', x: 180, y: 430, scale: 1.3 }),
  atSpot('mansion/artifact', { skin: 'terrace', name: '神器', x: 540, y: 430, scale: 1.3 }),
  atSpot('mansion/holy-beast', { skin: 'gate', name: '神兽', x: 180, y: 1090, scale: 1.3 }),
  atSpot('mansion/beauty', { skin: 'mansion', name: '美人', x: 360, y: 762, scale: 1.3 }),
  atSpot('mansion/affair', { skin: 'tavern', name: '政务', x: 540, y: 1090, scale: 1.3 }),
]
/** The lord's own house. */
export class MansionMainView extends panel(MansionMainViewUI) {
  static NAME = 'MansionMainView'
  static ID = PC.MANSION_ID
  override lv = MvcConst.VIEW_LV_1
  private settled!: () => void
  override init() {
    super.init()
    this.settled = settle(this.ui, ROOMS)
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.guideModule?.goNextStep('SGZ_BTN')
  }
  override draw() {
    this.settled()
  }
}
