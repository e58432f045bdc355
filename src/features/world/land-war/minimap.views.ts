/*
 * Draws the war on a small map, with a marker for each city, a pin at the player's garrison and a
 * list of camps by score. `init` builds lands and markers once from the city table, and `draw`
 * only recolours them from the store, finding each marker by its city id. Opening asks for the
 * main info anew.
 */
import { StringUtils } from '#base'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state'
import { LandWarMinimapCityUI, LandWarMinimapViewUI } from './land-war.layout'
import { type CityRow, landWarCityRows } from './land-war.tables'
import { centreOf, Lands } from './war-map'

const db = DB.ins.landWarDB
const SCALE = 0.225
const SIDE = 26
const ALLY = 1

class LandWarMinimapCity extends LandWarMinimapCityUI {
  constructor(readonly conf: CityRow) {
    super()
    const { x, y } = centreOf(conf)
    // Shrinks the city's middle to the small map, then steps back half a marker to centre it: a
    // middle at 1280 gives 288 - 13 = 275.
    this.position.set(x * SCALE - SIDE / 2, y * SCALE - SIDE / 2)
  }
  /** Who holds it; a camp's home flies its flag. */
  setCamp(camp: number) {
    const { id, identify } = this.conf
    set(this.campFlag, { visible: !!identify, skin: `landWar_json.camp${camp}` })
    set(this.imgCamp, { visible: !identify, skin: `landWar_json.miniCamp${camp}` })
    this.shopIcon.visible = id === db.shopCityId
  }
}

/** The whole war in small, and how the camps stand. A tap on a city leads there. */
export class LandWarMinimapView extends panel(LandWarMinimapViewUI) {
  static NAME = 'LandWarMinimapView'
  override layer = MvcConst.TIP_LAYER
  private lands!: Lands
  private readonly cities = new Map<number, LandWarMinimapCity>()
  override init() {
    super.init()
    const { ui } = this
    const rows = landWarCityRows()
    this.lands = ui.landBox.addChild(
      new Lands(
        rows.map((row) => ({ id: row.id, ...centreOf(row) })),
        ui.landBox.width,
      ),
    )
    for (const row of rows) {
      const city = ui.mapBox.ac(new LandWarMinimapCity(row))
      city.setClickHandler(() => {
        mvc.send('LANDWAR_CLICK_MINIMAP_CITY', row.id)
        this.close()
      })
      this.cities.set(row.id, city)
    }
    // Added after the markers, so that the pin lies above them.
    ui.mapBox.ac(ui.myLoacate)
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.landWarModule.sendMainInfo()
  }
  override draw() {
    const { ui } = this
    // The holder known to the store goes first; the table's own `alliance` fills in for a city the
    // store can't tell of.
    const owners = landWarCityRows().map(({ id, alliance }) => [id, db.getCitysVo(id)?.alliance ?? alliance] as const)
    this.lands.hold(owners)
    for (const [id, camp] of owners) this.cities.get(id)!.setCamp(camp)
    // Copied before sorting, because `sort` works in place and would reorder the store's own
    // array.
    ui.list.dataSource = [...db.formationDatas]
      .sort((a, b) => b.score - a.score)
      .map((one) => {
        const isAlly = db.getCampRelateWithMine(one.camp) === ALLY
        return { ...one, serverName: one.serverName + (isAlly ? StringUtils.getColorHtmlString(' [联盟]', 'b36628') : '') }
      })
    const station = this.cities.get(db.myGarrisonCellId)
    const { myLoacate: pin } = ui
    pin.visible = !!station
    // Centres the pin on the marker and rests its foot on the marker's top edge: a pin 20 wide
    // moves 3 to the right.
    if (station) pin.position.set(station.x + Math.floor((SIDE - pin.width) / 2), station.y - pin.height)
  }
}
