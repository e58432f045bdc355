import { App } from '#base'
import type { CampRank } from '#battle/battle.tables'
import type { Display, Point } from '#engine/display'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { act } from '#kit'
import type { Hero } from '#play/heroes'
import { ArrayingSmallCell } from './cells'
import { type CommonFormationViewUI, FOOT } from './formation.layout'
import { openCells } from './lineups'

/** How far from a hero's feet his body reaches, how far from them a finger still takes him, and how far from a place he is dropped on it. */
const BODY = { side: 44, above: 160, below: 12 }
const REACH = { side: 97, above: 106, below: 44 }
const DROP = { side: 97, above: 70, below: 70 }
const within = ({ x, y }: Point, { side, above, below }: typeof REACH) => Math.abs(x) < side && y > -above && y < below

interface Acts {
  /** From one cell to another; who stands there comes back. */
  move(from: number, to: number): void
  /** A tap, or a way that ends beside the open places. */
  down(hero: Hero): void
}

/** The nine places of a formation, on which a finger moves the heroes about. */
export class FormationGround {
  private readonly cells: ArrayingSmallCell[]
  private readonly homes: Point[]
  private drag?: { finger: number; cell: ArrayingSmallCell; from: Point; depth: number; moved: boolean }
  constructor(
    private readonly ui: InstanceType<typeof CommonFormationViewUI>,
    /** Hears the finger. */
    background: Display,
    private readonly acts: Acts,
    /** Whose hero he is, where several players' heroes stand together. */
    playerOf?: (hero: Hero) => number,
  ) {
    const boxes = [ui.cell0, ui.cell1, ui.cell2, ui.cell3, ui.cell4, ui.cell5, ui.cell6, ui.cell7, ui.cell8]
    this.homes = boxes.map(({ x, y }) => ({ x, y }))
    this.cells = boxes.map((box, index) => Object.assign(new ArrayingSmallCell(box, playerOf), { index }))
    background.on(TouchEvent.TOUCH_BEGIN, this.lift, this)
  }
  /** The heroes by cell. */
  show(heroes: readonly (Hero | null | undefined)[], formation?: CampRank) {
    const open = openCells(formation)
    for (const cell of this.cells) {
      cell.setState(!open.includes(cell.index + 1))
      cell.dataSource = { info: heroes[cell.index] }
    }
  }

  private readonly touches = [
    [TouchEvent.TOUCH_MOVE, this.pull],
    [TouchEvent.TOUCH_END, this.drop],
    [TouchEvent.TOUCH_CANCEL, this.letGo],
  ] as const
  /** Of cells that lie near enough, the nearest. */
  private nearest(cells: readonly ArrayingSmallCell[], at: Point, reach: typeof REACH) {
    const way = ({ index }: ArrayingSmallCell) => ({ x: at.x - this.homes[index]!.x, y: at.y - this.homes[index]!.y })
    const far = (cell: ArrayingSmallCell) => Math.hypot(way(cell).x, way(cell).y)
    return cells.filter((cell) => within(way(cell), reach)).sort((a, b) => far(a) - far(b))[0]
  }
  private lift({ pointerId, stageX, stageY }: TouchInfo) {
    if (this.drag) return
    const { cellBox } = this.ui
    const finger = cellBox.toLocal({ x: stageX, y: stageY })
    const at = { x: finger.x - FOOT.x, y: finger.y - FOOT.y }
    const standing = this.cells.filter((one) => !one.isLock && one.getInfo())
    // Whoever stands in front hides those behind him.
    const cell = standing.findLast((one) => this.nearest([one], at, BODY)) ?? this.nearest(standing, at, REACH)
    if (!cell) return
    this.drag = { finger: pointerId, cell, from: { x: stageX, y: stageY }, depth: cellBox.getChildIndex(cell.ui), moved: false }
    cellBox.setChildIndex(cell.ui, cellBox.children.length - 1)
    for (const [type, act] of this.touches) App.stage.on(type, act, this)
  }
  private pull({ pointerId, stageX, stageY }: TouchInfo) {
    const { finger, cell, from } = this.drag!
    if (pointerId !== finger) return
    const { x, y } = this.homes[cell.index]!
    const { a, d } = this.ui.cellBox.worldTransform
    this.drag!.moved ||= stageX !== from.x || stageY !== from.y
    cell.ui.position.set(x + (stageX - from.x) / a, y + (stageY - from.y) / d)
  }
  private drop({ pointerId, stageX, stageY }: TouchInfo) {
    const { finger, cell, from, moved } = this.drag!
    if (pointerId !== finger) return
    const { x, y } = cell.ui
    this.letGo()
    const hero = cell.getInfo()
    if (!hero) return // he was taken out from elsewhere meanwhile
    const isTap = !moved || (stageX === from.x && stageY === from.y)
    const target = isTap ? undefined : this.nearest(this.cells, { x, y }, DROP)
    if (target === cell) return
    act(this.ui, () => (target && !target.isLock ? this.acts.move(cell.index, target.index) : this.acts.down(hero)))
  }
  private letGo() {
    for (const [type, act] of this.touches) App.stage.off(type, act, this)
    if (!this.drag) return
    const { cell, depth } = this.drag
    this.drag = undefined
    const { x, y } = this.homes[cell.index]!
    cell.ui.position.set(x, y)
    this.ui.cellBox.setChildIndex(cell.ui, depth)
  }
  destroy() {
    this.letGo()
    for (const cell of this.cells) cell.destroy()
  }
}
