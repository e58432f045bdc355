import { mvc } from '#mvc'
import type { CityRow } from './land-war.tables'

declare module '#names' {
  interface Views {
    LandWarCityView: CityRow
    /** 1: to attack the city, 2: to move into it. */
    LandWarDispatchView: { type: number; cityId: number }
    LandWarMinimapView: undefined
    LandWarRankMainView: undefined
    LandWarFightTaskView: undefined
    LandWarShopLimitView: undefined
    LandWarIntroduceView: undefined
    LandWarBPMainView: undefined
  }
}
mvc.later(() => import('./city-window.views'), 'LandWarCityView')
mvc.later(() => import('./dispatch.views'), 'LandWarDispatchView')
mvc.later(() => import('./minimap.views'), 'LandWarMinimapView')
mvc.later(() => import('./merits.views'), 'LandWarRankMainView', 'LandWarFightTaskView', 'LandWarShopLimitView', 'LandWarIntroduceView')
mvc.later(() => import('./pass.views'), 'LandWarBPMainView')
