import { MvcResLoader, type ViewBean } from '#mvc'

const fight = {} as ViewBean // nameless: it has limits of its own, and isn't given up with the wheel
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
