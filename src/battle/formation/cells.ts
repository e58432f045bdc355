/*
 * Paints one place of a formation. Assigning `dataSource` stores the hero and at once draws his
 * figure, plate and wounds, or clears the place when there is none. The lock is set apart through
 * `setState` and doesn't keep a hero from being shown.
 */
import { fights } from '#battle/kinds'
import { showFigure } from '#battle/scene/panel-figure'
import type { Component } from '#kit'
import type { Hero } from '#play/heroes'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import type { ArrayingSmallCellUI } from './formation.layout'

const SIZE = 1.3
/**
 * Must stay the width that `hpBar` has in ArrayingSmallCellUI.
 */
const LIFE_BAR = 94
/** Where several players' heroes stand together, each stands on his player's mark. */
const MARKS = ['arraying_json.arraying_img5', 'arraying_json.arraying_img6', 'arraying_json.arraying_img7'] as const

/** One place of a formation, with the hero who stands there. */
export class ArrayingSmallCell {
  index = 0
  isLock = false
  private info?: Hero | null
  constructor(
    readonly ui: Component & InstanceType<typeof ArrayingSmallCellUI>,
    /** Whose hero he is, from 1; 0: nobody else's. */
    private readonly playerOf: (hero: Hero) => number = () => 0,
  ) {}
  setState(locked: boolean) {
    this.isLock = locked
    this.ui.imgLock.visible = locked
    this.ui.imgPlus.alpha = locked ? 0.35 : 1
  }
  getInfo = () => this.info
  get dataSource(): { info?: Hero | null } {
    return { info: this.info }
  }
  set dataSource({ info }: { info?: Hero | null }) {
    this.info = info
    const { ui } = this
    ui.plateBox.visible = !!info
    // Reset before the hero is drawn, or the place would keep the mark of another player's hero.
    ui.imgPlus.skin = 'arraying_json.spot'
    if (info) this.show(info)
    else showFigure(ui.figureBox)
  }
  private show(info: Hero) {
    const { ui } = this
    const { arrayingDB, fighterSkinDB } = DB.ins
    showFigure(ui.figureBox, fighterSkinDB?.getSkinRes(info.vo.tid, info.vo.wearSkin, 2), { dir: GD.WN, size: SIZE })
    const player = this.playerOf(info)
    // Player 3 gets the last of MARKS; a fourth falls back to the plain spot.
    if (player) ui.imgPlus.skin = MARKS[player - 1] ?? 'arraying_json.spot'
    ui.nameLb.text = `${player ? `P${player}` : ''}${fighterSkinDB?.getSkinName(info.vo.tid, info.vo.wearSkin) || info.fighterName}`
    ui.campImg.skin = `common_json.smallcamp_${info.camp}`
    // A value below 0 hides the bar, while 0 shows it empty.
    ui.hpBox.visible = !!fights.of(arrayingDB.battleType).wounds && info.discHp >= 0
    // A share of the whole: 0.6 gives 56.4, and more than 1 stays at 94.
    ui.hpBar.width = LIFE_BAR * Math.min(1, Math.max(0, info.discHp))
  }
  destroy() {
    showFigure(this.ui.figureBox)
  }
}
