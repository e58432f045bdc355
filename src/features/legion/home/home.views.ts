/*
 * Shows the legion's camp and the list of its fights from live data. Both views reach the features
 * behind them by place names such as `legion/511/war`: `spots` supplies red dots, notes and
 * conditions, and opens what was tapped. `init` sets handlers and adds the moving parts, while
 * `draw` brings texts, dots and rows up to date. What a place does is thus decided by whoever
 * registered it, not here.
 */
import { SkyLamps } from '#cells/drift'
import { GameFilter } from '#cells/game-filter'
import { solid } from '#cells/solid'
import { TouchEvent } from '#engine/touch'
import { panel } from '#framework/live'
import type { Image } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots } from '#play'
import { DB, getFunctionOpen, tip, wayOf } from '#state'
import { type Activity, LegionMergeMainViewUI } from './activities.layout'
import { CampFire, enliven } from './camp'
import { LegionMainViewUI } from './home.layout'

/** Rows of the hubs' table. */
const HUB = 5
const RANKING = 1
const LEGIONS = 3
const SHOP = 3121

/** The legion's camp. What stands in it lies at `legion/<function>`. */
export class LegionMainView extends panel(LegionMainViewUI) {
  static NAME = 'LegionMainView'
  override lv = MvcConst.VIEW_LV_1
  private get houses() {
    const { build1, build2, build3, build4, build6, build7 } = this.ui
    // The gap keeps the index in step with the table's row: `build6` has to be at index 5 to get
    // the sixth id and the sixth name.
    return [build1, build2, build3, build4, undefined, build6, build7].flatMap((ui, i) => {
      // A missing entry becomes NaN, which drops the building just as 0 does: it gets no handler
      // and no red dot.
      const id = Number(DB.ins.bottomDB.getBuilds(HUB)?.[i])
      return ui && id ? { ui, place: `legion/${wayOf(id)?.functionId ?? id}`, name: DB.ins.bottomDB.legion_position[i + 1]!.name } : []
    })
  }
  override init() {
    super.init()
    const { ui } = this
    enliven(ui.lifeBox, [ui.flag1.cloth, ui.flag2.cloth])
    ui.skyBox.ac(new SkyLamps(6, 300))
    for (const { ui: house, place, name } of this.houses) {
      solid(house.buildImg)
      const enter = () => {
        // Looked up at the tap, not in `init`, so a place registered or opened later works at
        // once. A spot without `func` has no condition.
        const spot = spots.get(place)
        if (!spot || (spot.func && !getFunctionOpen(spot.func))) tip(`${name}尚未开放`)
        else spots.open(place)
      }
      house.buildImg.setClickHandler(enter)
      house.plateBox.setClickHandler(enter)
      this.light(house.buildImg, place)
    }
    ui.btnRedPack.setClickHandler(() => spots.open('legion/518'))
    ui.btnRank.setClickHandler(() => mvc.open('RankWin', { type: RANKING, id: LEGIONS }))
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
  }
  /** A building that is open glows under the finger. */
  private light(building: Image, place: string) {
    const { TOUCH_BEGIN, TOUCH_END, TOUCH_RELEASE_OUTSIDE, TOUCH_CANCEL } = TouchEvent
    building.on(TOUCH_BEGIN, () => {
      // The -1 stands for a place nobody has registered. Being truthy, it is put to `isOpenFunc`
      // and doesn't pass as a place without a condition.
      const { func } = spots.get(place) ?? { func: -1 }
      if (!func || DB.ins.isOpenFunc(func)) building.filters = GameFilter.createGradientGlowFilter()
    })
    // The finger may also leave the building or the touch be broken off; without those cases the
    // glow would stay.
    for (const type of [TOUCH_END, TOUCH_RELEASE_OUTSIDE, TOUCH_CANCEL])
      building.on(type, () => {
        building.filters = []
      })
  }
  override onOpen() {
    super.onOpen()
    // Without an argument this only works out `isFirst` and stores nothing, so it has to come
    // before the check below.
    DB.ins.legionMainDB.setNoticePush()
    ModuleMgr.guideModule?.goNextStep('ARMY_APPLY') // who is in a legion needs none
    if (DB.ins.legionMainDB.isFirst) mvc.open('LegionHallChangeNotice')
  }
  override onClose() {
    super.onClose()
    if (DB.ins.legionMainDB.isFirst) mvc.closeView('LegionHallChangeNotice') // still on its way, it would open over wherever he has gone
  }
  override draw() {
    const { ui } = this
    const { groupName = '' } = DB.ins.armyDB.armyData?.data ?? {}
    ui.nameLb.text = groupName
    // Spreading splits by whole characters, so one that takes two code units isn't cut in half. An
    // empty name leaves the flags blank.
    for (const { signLb } of [ui.flag1, ui.flag2]) signLb.text = [...groupName][0] ?? ''
    for (const { ui: house, place } of this.houses) house.redDot.visible = spots.red(place)
    ui.btnRedPack.visible = spots.row('legion', [518]).length > 0
    ui.btnRedPack.redDot.visible = spots.red('legion/518')
  }
}

/**
 * The order here is the order on the screen. `of` is also the last part of the place and the name
 * of the picture.
 */
const ACTIVITIES: Pick<Activity, 'of' | 'name'>[] = [
  { of: 'war', name: '军团争霸' },
  { of: 'practice', name: '试炼之地' },
  { of: 'bandits', name: '军团剿匪' },
]
/** The legion's fights: what lies at `legion/511/<name>`, whose note has a line for each side. */
export class LegionMergeMainView extends panel(LegionMergeMainViewUI) {
  static NAME = 'LegionMergeMainView'
  constructor() {
    super()
    this.setUIRes('legion_json') // of those around the fire
    for (const { of } of ACTIVITIES) this.setUIRes(`legion/bg/${of}.png`) // else some would begin without their place
  }
  override init() {
    super.init()
    // Added here and not in `draw`, which would put in another fire each time it runs.
    this.ui.fireBox.ac(new CampFire())
  }
  override draw() {
    this.ui.list.dataSource = ACTIVITIES.map((activity) => {
      const place = `legion/511/${activity.of}`
      const { func } = spots.get(place) ?? { func: -1 }
      // The note '5\n20:30' would give left '5' and right '20:30'. One without a line break leaves
      // the right side empty, as does a fight that isn't open.
      const [left = '', right = ''] = !func || DB.ins.isOpenFunc(func) ? spots.note(place).split('\n') : ['未开启']
      return { ...activity, left, right, red: spots.red(place), tap: () => spots.open(place) }
    })
  }
}
