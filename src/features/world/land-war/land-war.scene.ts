import { pass } from '#base'
import { headOf } from '#cells/head-cell'
import { itemNew } from '#realm/tables/itemNew'
import { landWarCity, landWarCityPath } from '#realm/tables/landWar'
import { sampleRows } from '#samples'
import { set } from '#set'
import { UnrulePathMgr } from './arrow-paths'
import {
  LandWarCityUI,
  LandWarEditorPointUI,
  LandWarMainViewUI,
  LandWarMinimapCityUI,
  LandWarMinimapViewUI,
  LandWarMyLocateUI,
} from './land-war.layout'
import { drawCamp, Lands, MarchArrow, WarMap } from './war-map'
import { LandWarLogPanelUI } from './windows.layout'

sampleRows({ itemNew })
const rows = Object.values(landWarCity)
const [HALF, FOOT] = [95, 96]
const places = rows.map(({ id, location: { x, y } }) => ({ id, x: x + HALF, y: y + FOOT }))

type Row = Pick<(typeof rows)[number], 'id' | 'name' | 'icon' | 'identify' | 'location' | 'garrison' | 'alliance'>
const city = ({ id, name, icon, identify, location, garrison, alliance }: Row) => {
  const ui = set(new LandWarCityUI(), location)
  const count = alliance ? 1 + ((id * 7) % garrison) : 0
  ui.cityImg.skin = `landWar_json.${icon}`
  ui.cityName.text = identify ? name : `${name} (${count}/${garrison})`
  drawCamp(ui, alliance, identify ? 1 : count / garrison)
  return ui
}
const STATION = 7
const map = () => {
  const one = new WarMap(places)
  one.lands.hold(rows.map(({ id, alliance }) => [id, alliance]))
  const paths = new UnrulePathMgr()
  for (const row of rows) {
    const ui = one.ui.cityBox.ac(city(row))
    if (!rows[STATION - 1]!.link.includes(row.id) || row.alliance === rows[STATION - 1]!.alliance) continue
    ui.attackImg.visible = true
    paths.addPath(`${STATION}_${row.id}`, landWarCityPath[STATION]!.link[row.id]!.linkPath, one.ui.pathBox, MarchArrow, 160)
  }
  const { x, y } = places[STATION - 1]!
  const me = one.ui.headBox.ac(set(new LandWarMyLocateUI(), { x: x - 35, y: y - 164 }))
  headOf(me.head).setDateByHead('zhaoyun', 1)
  for (let i = 0; i < 100; i++) pass(33)
  return one
}
const open = (id: number) => {
  const ui = new LandWarMainViewUI()
  ui.bgPanel.addChild(map())
  const { x, y } = places[id - 1]!
  ui.bgPanel.scrollTo(x - 360, y - 640)
  ui.btnAtkOrder.label = '进攻令：20'
  ui.btnOutOrder.label = '调动令：20'
  for (const img of [ui.imgAtkOrder, ui.imgOutOrder]) img.skin = 'item/big/tally.png'
  ui.atkOrderTime.text = '恢复时间：00:04:59'
  ui.btnLogClose.visible = false
  return ui
}
export const LandWarMain = () => open(STATION)
export const LandWarCoast = () => open(3)
export const LandWarWest = () => open(2)
/** What has happened slides in over the map. */
export const LandWarLog = () => {
  const ui = open(STATION)
  ui.btnLogOpen.visible = ui.logWord.visible = false
  ui.logBox.visible = ui.btnLogClose.visible = true
  const log = ui.logBox.ac(new LandWarLogPanelUI())
  log.tab.selectedIndex = 1
  log.comboBox.nameLab.text = '仅限盟主'
  log.logList.dataSource = Array.from({ length: 8 }, (_, i) => ({
    time: `12-24 ${20 - i}:59:59`,
    words: "桃园结义大将军攻占<font color='#6dc9a4'>洛阳</font>，我方守军败退",
  }))
  return ui
}
/** Somebody draws the ways between the cities. */
export const LandWarEditor = () => {
  const ui = open(STATION)
  for (const part of [ui.tBox, ui.mBox, ui.footBox, ui.btnLogOpen, ui.logWord]) part.visible = false
  ui.editorView.visible = ui.ecpBox.visible = true
  ui.ecpName.text = '襄阳\n7'
  const one = ui.bgPanel.getContentBox().children.find((child) => child instanceof WarMap)!
  one.ui.editorBox.visible = true
  const { x, y } = places[STATION - 1]!
  for (const [i, turn] of [0, 1, 2, 3].entries())
    one.ui.editorBox.ac(set(new LandWarEditorPointUI(), { x: x + 60 + i * 70, y: y - 40 * turn })).num.text = String(i + 1)
  return ui
}
/** Two cities have just changed hands. */
export const LandWarFall = () => {
  const ui = open(STATION)
  const one = ui.bgPanel.getContentBox().children.find((child) => child instanceof WarMap)!
  for (const [city, camp] of [
    [28, 2],
    [11, 3],
  ] as const) {
    one.lands.fall(city, camp)
    drawCamp(one.ui.cityBox.children[city - 1] as InstanceType<typeof LandWarCityUI>, camp, 0.2)
  }
  return ui
}
const [ACROSS, STEP] = [15, 168]
/** As many cities and armies as a map may ever hold: 200 and 500. */
export const LandWarCrowd = () => {
  const ui = new LandWarMainViewUI()
  const crowd = Array.from({ length: 200 }, (_, i) => ({
    ...rows[i % rows.length]!,
    id: i + 1,
    identify: 0,
    alliance: 1 + ((i >> 3) % 5),
    location: { x: 10 + (i % ACROSS) * STEP, y: 10 + Math.floor(i / ACROSS) * STEP },
  }))
  const one = new WarMap(crowd.map(({ id, location: { x, y } }) => ({ id, x: x + HALF, y: y + FOOT })))
  one.lands.hold(crowd.map(({ id, alliance }) => [id, alliance]))
  for (const [i, row] of crowd.entries()) drawCamp(one.ui.cityBox.ac(city(row)), row.alliance, i % 2 ? 1 : 0.5)
  ui.bgPanel.addChild(one)
  return Object.assign(ui, { map: one })
}
export const LandWarMinimap = () => {
  const ui = new LandWarMinimapViewUI()
  const sides = ['S1285 龙战于野', 'S1286 卧龙出山', 'S1287 江东虎踞'].map((serverName, i) => ({
    serverName,
    camp: i + 1,
    cityNum: 31 - i * 7,
    score: 128_650 - i * 9_870,
  }))
  ui.list.dataSource = sides
  ui.landBox.addChild(new Lands(places, 576)).hold(rows.map(({ id, alliance }) => [id, alliance]))
  for (const row of rows) {
    const one = new LandWarMinimapCityUI()
    one.position.set(row.location.x * 0.225 + 13, row.location.y * 0.225 + 13)
    set(one.imgCamp, { skin: `landWar_json.miniCamp${row.alliance}`, visible: !row.identify })
    set(one.campFlag, { skin: `landWar_json.camp${row.alliance}`, visible: !!row.identify })
    ui.mapBox.ac(one)
  }
  return ui
}

/** A city under siege, with all that can hang on one. */
export const LandWarCity = () => {
  const ui = city({ ...rows[3]!, name: '虎牢关' })
  for (const one of [ui.amongImg, ui.attackImg, ui.warBox, ui.sourceBox, ui.cityTime]) one.visible = true
  ui.sourceImg.visible = false
  ui.sourceBox.y = 20
  ui.souceItem.skin = 'item/big/scroll.png'
  ui.sourceTime.text = '59:59'
  ui.cityTime.text = '已占领23:59:59'
  return ui
}
