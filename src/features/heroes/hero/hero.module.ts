import { mvc } from '#mvc'
import type { Hero } from '#play'

declare module '#names' {
  interface Notices {
    /** The hero's screen shows another one. */
    HERO_TURNED: []
  }
  interface Views {
    /** `index`: the tab that shows first. */
    NewRoleCultivateView: { info: Hero; index?: number; initCallBack?: () => void; showGuide?: number }
  }
}

mvc.later(() => import('./hero.views'), 'NewRoleCultivateView')
