import { BattleType } from '#battle/battle-type'
import { RoleEntity } from '#battle/scene/game-entity'
import type { Component } from '#kit'
import { mvc } from '#mvc'
import { set } from '#set'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import type { Hero } from './arraying-vo'
import type { ArrayingSmallCellUI } from './formation.layout'

declare module '#names' {
  interface Notices {
    /** Puts a hero into the team, or takes him out. */
    ARRAYING_UP: [fighter: Hero]
    ARRAYING_DOWN: [fighter: Hero]
    /** Empties a cell, from 0. */
    ARRAYING_DOWN2: [index: number]
  }
  interface Asked {
    formationCells: {
      newteamDB: { playIds: number[]; getFighterTeamId(fighter: Hero): number }
    }
  }
}

const SIZE = 1.3
const LIFE_BAR = 94
const WITH_LIFE: readonly number[] = [BattleType.RELIC, BattleType.MYSTERY]
/** `type` 1: a tap takes the hero out. `mode` 3: several players' heroes stand together, each on his player's mark. */
const [OWN, SHARED] = [1, 3]

/** One place of a formation, with the hero who stands there. */
export class ArrayingSmallCell {
  index = 0
  isLock = false
  readonly extendBg = ['arraying_json.arraying_img5', 'arraying_json.arraying_img6', 'arraying_json.arraying_img7'] as const
  private info?: Hero | null
  private figure?: RoleEntity
  private model = ''
  constructor(
    readonly ui: Component & InstanceType<typeof ArrayingSmallCellUI>,
    private readonly type = OWN,
    private readonly mode = 1,
  ) {
    mvc.on('ARRAYING_DOWN2', this.empty, this)
  }
  private empty(index: number) {
    if (index === this.index) this.dataSource = {}
  }
  /** For owners that let the cells hear taps themselves. */
  tap() {
    if (this.type === OWN && this.info) mvc.send('ARRAYING_DOWN', this.info)
  }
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
    ui.imgPlus.skin = 'arraying_json.spot'
    if (info) this.show(info)
    else this.leave()
  }
  private show(info: Hero) {
    const { ui } = this
    this.stand(info)
    const { newteamDB, arrayingDB, fighterSkinDB } = DB.ins
    const player = this.mode === SHARED ? (newteamDB?.getFighterTeamId(info) ?? 0) : 0
    if (player) ui.imgPlus.skin = this.extendBg[player - 1] ?? 'arraying_json.spot'
    ui.nameLb.text = `${player ? `P${player}` : ''}${fighterSkinDB?.getSkinName(info.vo.tid, info.vo.wearSkin) || info.fighterName}`
    ui.campImg.skin = `common_json.smallcamp_${info.camp}`
    ui.hpBox.visible = WITH_LIFE.includes(arrayingDB.battleType) && info.discHp >= 0
    ui.hpBar.width = LIFE_BAR * Math.min(1, Math.max(0, info.discHp))
  }
  private leave() {
    this.figure?.destroy()
    this.figure = undefined
    this.model = ''
  }
  private stand({ vo }: Hero) {
    const model = DB.ins.fighterSkinDB?.getSkinRes(vo.tid, vo.wearSkin, 2) ?? ''
    if (this.figure && model === this.model) return
    this.model = model
    this.figure ??= this.ui.figureBox.addChild(set(new RoleEntity(), { scal: SIZE }))
    this.figure.setEntityInfo({ key: model, isUI: true, posType: 1 })
    this.figure.changeActionAndDirection(GD.Idle, GD.WN)
  }
  destroy() {
    this.leave()
    mvc.off('ARRAYING_DOWN2', this.empty, this)
  }
}
