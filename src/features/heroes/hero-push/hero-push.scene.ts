/*
 * Opens the window on sample rows. They load first, because the window closes itself when no hero
 * is open.
 */
import { mvc } from '#mvc'
import { activityControl } from '#realm/tables/activityControl'
import { fighterPush } from '#realm/tables/heroes/fighterPush'
import { sampleRows } from '#samples'
import './hero-push.module'
import { FighterPushView as View } from './hero-push.views'

sampleRows({ activityControl, fighterPush })
mvc.reg(View)
export const FighterPushView = () => {
  mvc.open(View)
  return mvc.getView(View)!.ui
}
