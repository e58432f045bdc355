import { pass } from '#base'
import { tapOn } from '#engine/touch'
import { mvc } from '#mvc'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './land-war.module'
import { LandWarCity } from './city'
import { LandWarMainViewUI } from './land-war.layout'
import { landWarCityRows } from './land-war.tables'
import { LandWarMainView } from './map.views'
import { ready, show, tables } from './war.fixture'
import { centreOf, WarMap } from './war-map'

sampleRows(tables)
mvc.reg(LandWarMainView)
const open = () => {
  const view = show('LandWarMainView') as LandWarMainView
  for (let i = 0; i < 100; i++) pass(33) // until arrows run along all ways
  return view
}
const at = (city: number) => () => {
  const view = open()
  view.locateCity(city, false)
  return view.ui
}
export const LandWarMain = at(7)
export const LandWarHome = at(1)
export const LandWarWest = at(2)
export const LandWarCoast = at(3)
/** What has happened slides in over the map. */
export const LandWarLog = () => {
  const view = open()
  view.showLogView(true)
  return view.ui
}
/** Somebody lays out the ways between the cities. */
export const LandWarEditor = () => {
  const { ui } = open()
  tapOn(ui.btnEditor)
  mvc.send('LANDWAR_CITY_PATH_EDITOR', landWarCityRows()[6]!)
  return ui
}
const ACROSS = 15
const STEP = 168
/** As many cities and armies as a map may ever hold: 200 and 500. */
export const LandWarCrowd = () => {
  ready()
  const ui = new LandWarMainViewUI()
  const rows = landWarCityRows()
  const crowd = Array.from({ length: 200 }, (_, i) => ({
    ...rows[i % rows.length]!,
    id: i + 1,
    identify: 0,
    garrison: 5,
    alliance: 1 + ((i >> 3) % 5),
    location: { x: 10 + (i % ACROSS) * STEP, y: 10 + Math.floor(i / ACROSS) * STEP },
  }))
  const map = new WarMap(crowd.map((row) => ({ id: row.id, ...centreOf(row) })))
  map.lands.hold(crowd.map(({ id, alliance }) => [id, alliance]))
  for (const [i, row] of crowd.entries()) {
    const city = map.ui.cityBox.ac(new LandWarCity())
    city.setConf(row)
    city.setVo({ id: row.id, alliance: row.alliance, garrison: i % 2 ? 5 : 2, players: [], occupyTime: 0, warEndTime: 0 })
  }
  ui.bgPanel.addChild(map)
  return Object.assign(ui, { map })
}

/** A city under siege, with all that can hang on one. */
export const LandWarSiege = () => {
  ready()
  const city = new LandWarCity()
  city.setConf({ ...landWarCityRows()[3]!, name: '虎牢关' })
  const { nowServerTime } = DB.ins.serverTimeDB
  city.setVo({ id: 4, alliance: 2, garrison: 24, players: [], occupyTime: nowServerTime - 86_399_000, warEndTime: nowServerTime + 1 })
  city.canAttack(true)
  city.showAmong(true)
  city.warBox.visible = true
  return city
}
