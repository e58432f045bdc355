import { MvcResLoader, type ViewBean } from '#mvc'

const fight = { name: 'BattleMainView' } as ViewBean
let isShown = false
/** The wheel that turns while a fight waits for its pictures, and the finger with it. */
export const BattleResLoading = {
  showLoading() {
    if (!isShown) MvcResLoader.loadingViewClass?.showLoading(fight)
    isShown = true
  },
  removeLoading() {
    if (isShown) MvcResLoader.loadingViewClass?.removeLoading(fight)
    isShown = false
  },
}
