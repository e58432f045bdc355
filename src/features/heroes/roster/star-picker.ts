import type { Views } from '#names'
import { HeroPickWin } from '#windows/hero-pick'
import type { StarCosts } from './materials'

/** Heroes for one of a star's demands. Whoever asks `costs` learns which one it is, and hears of each choice. */
export const starPicker = (name: string, costs: StarCosts) =>
  class extends HeroPickWin {
    static override NAME = name
    override onOpen(param: Views['HeroPickWin']) {
      costs.selectedStarCostVO = costs.choice?.slots[param.slot]
      super.onOpen(param)
    }
    protected override changed() {
      costs.tellChosen()
    }
  }
