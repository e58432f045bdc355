import { DeviceUtils } from '#base'
import { platform } from '#hosts/sdk'
import type { Component } from '#kit'
import { mvc } from '#mvc'
import { tip } from '#state'
import type { UnrulePathMgr } from './arrow-paths'
import { followFinger } from './held'
import { LandWarEditorPointUI, type LandWarMainViewUI } from './land-war.layout'
import { type CityRow, getLandWarCity, getLandWarCityPathLink } from './land-war.tables'
import { MarchArrow, type WarMap } from './war-map'

/** Only those who make the game have it. */
export const isEditable = () => DeviceUtils.isLocation && !platform()?.isMini()

interface Host {
  ui: InstanceType<typeof LandWarMainViewUI>
  map: WarMap
  paths: UnrulePathMgr
  /** Whether a finger pulls the map. */
  bgDrag: (on: boolean) => void
  /** Cities show their numbers, and a tap on one chooses its city. */
  numberCities: (on: boolean) => void
  locateCity: (city: number) => void
  /** The ways on which the player can march, once the editor has gone. */
  redraw: () => void
}
const SIDE = 64
const ACROSS = 4
const INTERVAL = 160
const TEST = 'test'

/** For those who lay out the map: shows the ways between cities, and tries new ones through points that the finger moves. */
export class PathEditor {
  isOpen = false
  private readonly points: InstanceType<typeof LandWarEditorPointUI>[] = []
  private count = 0
  private city = 0
  private drags = true
  private hidden: Component[] = []
  constructor(private readonly host: Host) {
    const { ui } = host
    ui.btnEditor.visible = true
    ui.btnEditor.setClickHandler(() => this.openEditor())
    ui.btnCloseEditor.setClickHandler(() => this.closeEditor())
    ui.btnCandrag.setClickHandler(() => this.drag(!this.drags))
    ui.btnAddPoint.setClickHandler(() => this.addBeside())
    ui.btnRemovePoint.setClickHandler(() => this.removeTestPoint())
    ui.btnClearPoint.setClickHandler(() => this.clearTestPoint())
    ui.btnTest.setClickHandler(() => this.test())
    ui.btnTracePoint.setClickHandler(() => this.traceTestPoint())
    ui.btnTransPoint.setClickHandler(() => this.transTestPoint())
    ui.btnTestLocate.setClickHandler(() => host.locateCity(this.city))
    ui.ecpClose.setClickHandler(() => this.clearEcpBox())
    mvc.on('LANDWAR_CITY_PATH_EDITOR', this.onEditorPath, this)
  }
  /** With its map. */
  destroy() {
    mvc.off('LANDWAR_CITY_PATH_EDITOR', this.onEditorPath, this)
    this.closeEditor(true)
  }

  openEditor() {
    const { ui, map } = this.host
    this.isOpen = true
    this.hidden = [ui.btnEditor, ui.tBox, ui.mBox, ui.footBox, ui.logBox, ui.btnLogOpen, ui.btnLogClose, ui.logWord].filter(
      ({ visible }) => visible,
    )
    for (const part of this.hidden) part.visible = false
    ui.editorView.visible = map.ui.editorBox.visible = true
    this.clearEcpBox()
    this.drag(false)
    this.host.numberCities(true)
  }
  /** `silent`: the map goes, too. */
  closeEditor(silent = false) {
    if (!this.isOpen) return
    const { ui, map } = this.host
    this.isOpen = false
    this.clearEcpBox()
    this.clearTestPoint()
    ui.editorView.visible = map.ui.editorBox.visible = false
    for (const part of this.hidden) part.visible = true
    this.drag(true)
    this.host.numberCities(false)
    if (!silent) this.host.redraw()
  }
  private drag(on: boolean) {
    this.drags = on
    this.host.ui.btnCandrag.label = on ? '锁定背景' : '解锁背景'
    this.host.bgDrag(on)
  }

  // ---- Points

  private get way() {
    return this.points.flatMap(({ x, y }) => [x + SIDE / 2, y + SIDE / 2])
  }
  /** By its middle. */
  private addTestPoint(x: number, y: number) {
    const point = this.host.map.ui.editorBox.ac(new LandWarEditorPointUI())
    point.position.set(Math.floor(x - SIDE / 2), Math.floor(y - SIDE / 2))
    point.num.text = String(++this.count)
    this.points.push(point)
    point.touch = 'self'
    followFinger(point, { x: SIDE / 2, y: SIDE / 2 })
  }
  /** Where they are seen, whatever part of the map shows, and not on each other. */
  private addBeside() {
    const { ui, map } = this.host
    const { x, y } = map.ui.editorBox.toLocal({ x: ui.width / 2, y: ui.height / 2 }, ui)
    this.addTestPoint(x + SIDE * ((this.count % ACROSS) - 1), y)
  }
  private removeTestPoint() {
    this.points.pop()?.destroy()
    this.count = this.points.length
  }
  private clearTestPoint() {
    for (const point of this.points.splice(0)) point.destroy()
    this.count = 0
  }
  // ---- Ways

  private addTestPath(way: readonly number[], name = TEST) {
    this.host.paths.addPath(name, way, this.host.map.ui.pathBox, MarchArrow, INTERVAL)
  }
  private test() {
    const { paths } = this.host
    if (paths.hasPath(TEST)) paths.removePath(TEST)
    else if (this.points.length < 2) tip('测试坐标点必须要有2个或以上才能运行')
    else this.addTestPath(this.way)
  }
  /** As the table has it. */
  private traceTestPoint() {
    DeviceUtils.copyStr(`[${this.way}]`)
    tip(`已复制${this.points.length}个坐标点`)
  }
  /** The same way back. */
  private transTestPoint() {
    const back = this.points.map(({ x, y }) => [x + SIDE / 2, y + SIDE / 2] as const).reverse()
    this.clearTestPoint()
    for (const [x, y] of back) this.addTestPoint(x, y)
  }
  private onEditorPath(row: CityRow) {
    if (!this.isOpen || row.id === this.city) return
    const { ui } = this.host
    this.city = row.id
    ui.ecpName.text = `${row.name}\n${row.id}`
    ui.ecpList.dataSource = [
      ...row.link.map((to) => ({ word: `${getLandWarCity(to)?.name ?? ''}${to}`, tap: () => this.edit(row.id, to) })),
      { word: '预览', tap: () => this.preview(row) },
    ]
    ui.ecpBox.visible = true
    this.host.locateCity(row.id)
  }
  private clearEcpBox() {
    this.city = 0
    this.host.ui.ecpBox.visible = false
  }
  /** A way as it is, with its points ready to be moved. */
  private edit(from: number, to: number) {
    const way = getLandWarCityPathLink(from, to)?.linkPath
    if (!way) return
    this.clearTestPoint()
    this.host.paths.removeAllPath()
    for (let i = 0; i + 1 < way.length; i += 2) this.addTestPoint(way[i]!, way[i + 1]!)
    this.addTestPath(way)
  }
  /** All ways that begin here. */
  private preview({ id, link }: CityRow) {
    this.clearTestPoint()
    this.host.paths.removeAllPath()
    for (const to of link) this.addTestPath(getLandWarCityPathLink(id, to)?.linkPath ?? [], `${id}_${to}`)
  }
}
