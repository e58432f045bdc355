/*
 * Draws one city's window from its table row, the store's city info and the server's clock. onOpen
 * takes the row, starts listening and asks the server for the garrison; until that is in the
 * store, the city getter falls back on what the map knows. draw passes the city on to the camp and
 * the buttons, while a timer redraws the times alone each second. Taps go to the land war module
 * or open the dispatch window.
 */
import { StringUtils, TimeUtils } from '#base'
import { headOf } from '#cells/head-cell'
import { growUp } from '#cells/hero-stage'
import { flames } from '#cells/shine'
import { panel } from '#framework/live'
import type { Button } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { DB, tip } from '#state'
import { describe, warning } from './city-texts'
import { LandWarCityViewUI } from './city-window.layout'
import type { LandWarCityVo, LandWarPlayerData } from './land-war.store'
import { type CityRow, getLandWarCity } from './land-war.tables'

const db = DB.ins.landWarDB
const module = ModuleMgr.landWarModule
const PAGE = 3
/** A city on the tallest phones, and what is left above it at least. */
const CITY = { w: 700, h: 494 }
const SKY = 10
/**
 * What getCampRelateWithMine gives for the player's own camp. ALLIED is a friend's, and 0, tested
 * as falsy below, one that isn't on his side.
 */
const OWN = -1
const ALLIED = 1
const FIRES = ['landWar_json.fire0', 'landWar_json.fire1', 'landWar_json.fire2'] as const

/** A city up close: whose it is, what it is good for, who camps before it, and what the player can do about it. */
export class LandWarCityView extends panel(LandWarCityViewUI)<CityRow> {
  static NAME = 'LandWarCityView'
  private page = 0
  private row!: CityRow
  constructor() {
    super()
    for (const camp of [1, 2, 3]) this.setUIRes(`landWar_json.army${camp}`) // else the garrison would begin without its tents
  }
  override init() {
    super.init()
    const { ui } = this
    flames(ui.fireBox, FIRES, [50, 112])
    ui.btnLeft.setClickHandler(() => this.turn(-1))
    ui.btnRight.setClickHandler(() => this.turn(1))
    // The choice lives in the store, from where onOpen ticks the box again.
    ui.cbx.setClickHandler(() => {
      db.jumpBattle = ui.cbx.selected
    })
  }
  override onOpen(row: CityRow) {
    // Row and page are set before super.onOpen, as draw reads both; a page left from the last city
    // would open this one in the middle of its garrison.
    this.row = row
    this.page = 0
    this.ui.cbx.selected = db.jumpBattle
    super.onOpen(row)
    mvc.on('LANDWAR_CITY_INFO_UPDATE', this.askAgain, this)
    this.every(1000, () => this.drawTimes())
    module.sendCityInfo(row.id)
  }
  /** Once the player has moved, the window shows where he stands now. */
  private askAgain(hasMoved: boolean) {
    // A station that has no row leaves the window at the city it shows.
    if (hasMoved) this.row = getLandWarCity(db.myGarrisonCellId) ?? this.row
    module.sendCityInfo(this.row.id)
  }
  private turn(step: number) {
    // The range isn't checked here: drawCamp limits the page from above, and hides the left button
    // on page 0.
    this.page += step
  }
  /** With its garrison once the server has told of that; else as the map knows it. */
  private get city() {
    const { id } = this.row
    // The store holds the info of one city at a time, which may still be the one looked at before;
    // hence the ids are compared.
    return db.selectCityInfo?.id === id ? db.selectCityInfo : db.getCitysVo(id)
  }

  override draw() {
    const { ui, row, city } = this
    ui.imgCity.skin = `landWarCity/bg/${row.icon}.png`
    growUp(ui.imgCity, CITY, SKY)
    // A city with identify set shows no count, and drawButtons doesn't call it full either.
    ui.cityName.text = row.identify ? row.name : `${row.name} (${city?.garrison ?? 0}/${row.garrison})`
    ui.cityDesc.text = describe(row, { id: row.id, alliance: city?.alliance ?? row.alliance })
    ui.warnBox.visible = db.isSurround(row.id)
    ui.warnTxt.text = ui.warnBox.visible ? warning(row) : ''
    this.drawTimes()
    this.drawCamp(city?.players ?? [])
    this.drawButtons(city)
  }
  private drawTimes() {
    const { ui, city } = this
    // Both are in milliseconds, like the server's clock. A city not known yet counts as 0, which
    // hides how long it has been held.
    const { occupyTime = 0, warEndTime = 0 } = city ?? {}
    const now = DB.ins.serverTimeDB.nowServerTime
    const isAtWar = db.isWarState(warEndTime)
    ui.cityInfoBox.visible = occupyTime > 0 || isAtWar
    ui.occupyTime.visible = occupyTime > 0
    ui.fightTime.visible = isAtWar
    ui.occupyTime.text = `占领：${TimeUtils.format5((now - occupyTime) / 1000)}`
    ui.fightTime.text = `交战：${TimeUtils.format5((warEndTime - now) / 1000)}`
  }
  private drawCamp(players: readonly LandWarPlayerData[]) {
    const { ui } = this
    // Five players make two pages: on page 1 slice(3) leaves two, and the third tent is hidden. An
    // empty garrison still has one page, else the next line would set the page to -1.
    const pages = Math.max(1, Math.ceil(players.length / PAGE))
    this.page = Math.min(this.page, pages - 1)
    // The constructor asks for the tents of 1 to 3, so a city without a holder borrows those of 1.
    const alliance = this.city?.alliance || 1
    const shown = players.slice(PAGE * this.page)
    for (const [i, tent] of [ui.camp1, ui.camp2, ui.camp3].entries()) {
      const player = shown[i]
      tent.visible = !!player
      if (!player) continue
      tent.tentImg.skin = `landWar_json.army${alliance}`
      tent.nameLb.text = player.playerName
      tent.powerLb.text = `战力${StringUtils.numberToShortString(player.totalFightValue)}`
      const head = headOf(tent.head)
      head.setDateByHead(player.head, player.playerId, player.titleWear)
      head.showFrame(player.wearHeadFrame)
    }
    ui.noneBox.visible = !players.length && !this.city?.garrison // who they are, the server tells a moment later
    ui.pageBox.visible = pages > 1
    ui.btnLeft.visible = this.page > 0
    ui.btnRight.visible = this.page < pages - 1
    ui.pageTxt.text = `${this.page + 1}/${pages}`
  }
  private drawButtons(city?: LandWarCityVo) {
    const { ui, row } = this
    const relation = db.getCampRelateWithMine(city?.alliance ?? row.alliance)
    const { myGarrisonCellId: station } = db
    // A road counts for the player's side alone and a strike for the others alone, so at most one
    // of these two holds.
    const isReached = !!relation && db.isCrossPath(station, row.id)
    const isTarget = !relation && db.canAtkCity(row.id)
    const full = relation && !row.identify && (city?.garrison ?? 0) >= row.garrison ? '城中驻军已满' : ''
    const far = relation ? '驻地与此城之间没有己方道路' : row.identify ? '大本营不可进攻' : '只能进攻与驻地相邻的城池'
    // A gray button can still be tapped and then tells why. Being off duty stops the tap before
    // either the reason or the act; an empty reason lets the act go ahead.
    const set = (button: Button, why: string, act: () => void) => {
      button.gray = !!why
      button.setClickHandler(() => {
        if (db.isOffDuty(true)) return
        if (why) tip(why)
        else act()
      })
    }
    set(ui.btnAtk, relation ? '不可进攻己方城池' : isTarget ? '' : far, () => module.sendAtkCity(row.id))
    const stationed = row.id === station ? '主公已驻扎在此城' : ''
    // The first reason that applies is told. A city of his side with 30 of 30 inside reads as full
    // if a road leads there, and as having no road if none does.
    set(ui.btnStation, stationed || (relation ? (isReached ? full : far) : '只能入驻己方城池'), () => module.sendMoveCity(row.id))
    const barred = row.identify ? '大本营无需调遣' : relation === ALLIED ? '不可向盟友的城池调遣' : ''
    set(ui.btnDispatch, barred || (isReached || isTarget ? full : far), () =>
      mvc.open('LandWarDispatchView', { type: relation === OWN ? 2 : 1, cityId: row.id }),
    )
  }
}
