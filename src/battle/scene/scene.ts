import { Containers, HashMap } from '#base'
import type { Display } from '#engine/display'
import { Setup } from '#res'
import { GD } from '#state/constants'

/** What stands on a scene. */
export interface Unit extends Display {
  id: string
  /** The scene's layer on which it stands. */
  layer: string
}
const LAYERS = [
  GD.MAP_LAYER,
  GD.MAP_SHADOW_LAYER,
  GD.MAP_MAGIC_LAYER,
  GD.MAP_EFFECT_LAYER,
  GD.MAP_DROP_LAYER,
  GD.ROLE_LAYER,
  GD.EFFECT_LAYER,
  GD.TOP_LAYER,
]

/** The ground on which figures live, in layers. */
export class Scene extends Containers {
  mapContainer!: Display
  shadowContainer!: Display
  magicContainer!: Display
  mapEffectContainer!: Display
  dropContainer!: Display
  roleContainer!: Display
  effectContainer!: Display
  topContainer!: Display
  readonly unitMap = new HashMap<Unit>()

  init() {
    this.setContainers(LAYERS)
    for (const name of LAYERS) {
      const layer = this.getChildContainer(name)
      Object.assign(this, { [name]: layer })
      if (name !== GD.MAP_LAYER) layer.y = -Setup.hpx
    }
    // Who stands lower stands in front.
    this.roleContainer.sortableChildren = true
    this.onInit()
  }
  onInit() {}
  update() {}
  addUnit(unit: Unit) {
    if (!unit.id) {
      unit.id = String(100_000 + Math.random() * 10_000)
      console.error('该元件没有mId:', unit)
    }
    const isNew = !this.unitMap.hasKey(unit.id)
    this.unitMap.put(unit.id, unit)
    if (isNew) this.addContainerChild(unit.layer, unit)
  }
  removeUnitById(id: string, destroy = false) {
    const unit = this.unitMap.remove(id) ?? undefined
    if (unit?.parent === this.getChildContainer(unit?.layer ?? GD.ROLE_LAYER)) unit?.removeFromParent()
    if (destroy) unit?.destroy()
    return unit
  }
  /** It is known by another id from now on. */
  restUnitId(oldId: string, newId: string) {
    const unit = this.unitMap.remove(oldId)
    if (unit) this.unitMap.put(newId, unit)
  }
  getUnitById = (id: string) => this.unitMap.get(id) ?? undefined
  setLocation(x: number, y: number) {
    this.position.set(x, y)
  }
  getLocation() {
    return { x: this.x, y: this.y }
  }
  /** With its units, unless they are to live on. */
  override destroy(withUnits: unknown = true) {
    for (const unit of this.unitMap.values()) {
      unit.removeFromParent()
      if (withUnits) unit.destroy()
    }
    this.unitMap.clear()
    super.destroy()
  }
}
