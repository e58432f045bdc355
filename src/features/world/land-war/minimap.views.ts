import { StringUtils } from '#base'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state'
import { LandWarMinimapCityUI, LandWarMinimapViewUI } from './land-war.layout'
import { getLandWarCity, landWarCityRows } from './land-war.tables'
import { centreOf, Lands } from './war-map'

const db = DB.ins.landWarDB
const SCALE = 0.225
const SIDE = 26
const ALLY = 1

/** The whole war in small, and how the camps stand. A tap on a city leads there. */
export class LandWarMinimapView extends panel(LandWarMinimapViewUI) {
  static NAME = 'LandWarMinimapView'
  override layer = MvcConst.TIP_LAYER
  private lands!: Lands
  private readonly cities = new Map<number, InstanceType<typeof LandWarMinimapCityUI>>()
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
      const { x, y } = centreOf(row)
      const city = ui.mapBox.ac(set(new LandWarMinimapCityUI(), { x: x * SCALE - SIDE / 2, y: y * SCALE - SIDE / 2 }))
      city.setClickHandler(() => {
        mvc.send('LANDWAR_CLICK_MINIMAP_CITY', row.id)
        this.close()
      })
      this.cities.set(row.id, city)
    }
    ui.mapBox.ac(ui.myLoacate)
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.landWarModule.sendMainInfo()
  }
  override draw() {
    const { ui } = this
    const owners = landWarCityRows().map(({ id, alliance }) => [id, db.getCitysVo(id)?.alliance ?? alliance] as const)
    this.lands.hold(owners)
    for (const [id, camp] of owners) {
      const { campFlag, imgCamp, shopIcon } = this.cities.get(id)!
      const isBase = !!getLandWarCity(id)?.identify
      set(campFlag, { visible: isBase, skin: `landWar_json.camp${camp}` })
      set(imgCamp, { visible: !isBase, skin: `landWar_json.miniCamp${camp}` })
      shopIcon.visible = id === db.shopCityId
    }
    ui.list.dataSource = [...db.formationDatas]
      .sort((a, b) => b.score - a.score)
      .map((one) => {
        const isAlly = db.getCampRelateWithMine(one.camp) === ALLY
        return { ...one, serverName: one.serverName + (isAlly ? StringUtils.getColorHtmlString(' [联盟]', 'b36628') : '') }
      })
    const station = this.cities.get(db.myGarrisonCellId)
    const { myLoacate: pin } = ui
    pin.visible = !!station
    if (station) pin.position.set(station.x + Math.floor((SIDE - pin.width) / 2), station.y - pin.height)
  }
}
