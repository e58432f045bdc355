import { App, StringUtils } from '#base'
import { page } from '#hosts/page'
import type { Box, Label } from '#kit'

const PAUSE = 1500
/** How many diamonds the player has at a partner's own store, where there is one. Returns its stop. */
export const watchDiamonds = ({ diamondBox, diamondLb }: { diamondBox: Box; diamondLb: Label }) => {
  const { WQ_SDK: store } = page
  diamondBox.visible = !!store?.DorRickGetDiamondNum
  if (!diamondBox.visible) return () => {}
  const look = () => {
    diamondLb.text = StringUtils.numberToShortString(store!.diamondNum ?? 0)
    store!.DorRickGetDiamondNum!() // there for the next look
  }
  look()
  const key = App.timer.doLoop(PAUSE, look)
  return () => App.timer.clearTimer(key)
}
export const onShowShop = () => page.WQ_SDK?.showDiamondStore?.()
