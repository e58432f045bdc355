/*
 * Shows the guide's overlays and windows with sample data, one exported function for each scene.
 * The pointing scenes return a ground with buttons and lay an overlay over one of them once the
 * ground is on stage; the others prepare what their window reads, open it through mvc and return
 * its container.
 */
import { App } from '#base'
import { box, button, layout } from '#layout'
import '#main/tasks/tasks.module'
import { ModuleMgr, mvc } from '#mvc'
import { fighter } from '#realm/tables/fighter'
import { taskGuide } from '#realm/tables/main/taskGuide'
import { items, ownHeroes, sampleRows } from '#samples'
import { set } from '#set'
import { DB, type GuideStep } from '#state'
import './previews.module'
import { FunOpenTip as Announcement } from './fun-open.views'
import { GuideInfo } from './guide.store'
import { GuideView } from './guide-view'
import './host-guide.module'
import { WxGuideView as HostGuide } from './host-guide.views'
import { NewGuideView } from './new-guide-view'
import { NewGuideStory as Story, WelcomeView as Welcome } from './story.views'

// Registered up front, since the scenes below read a window's container right after opening it.
mvc.reg(Story, Welcome, Announcement, HostGuide)
sampleRows({ fighter })
const words = '征途漫漫，粮草先行。主公若得闲暇，不妨到封地走一走，看看田里的收成，再问问百姓的冷暖。'

const GroundUI = layout([
  box({ skin: 'common/bg/backdrop.jpg' }, []),
  {
    high: button('出战', 'common_json.btn_9', { x: 30, y: 150 }),
    wide: button('前往下一个关卡', 'common_json.btn_9', { x: 60, y: 560, w: 600 }),
    low: button('', 'common_json.btn_back', { x: 4, y: 1190 }),
  },
])
class Ground extends GroundUI {
  /**
   * The overlays are shared instances outside this ground, so they would outlast it if they
   * weren't hidden here.
   */
  override onDestroy() {
    for (const view of [GuideView, NewGuideView]) view.getInstance().hideGuide()
  }
}
const point = (where: 'high' | 'wide' | 'low', guideType = 2, drag?: Pick<GuideStep, 'startPos' | 'endPos'>) => {
  const ui = new Ground()
  const cfg = { type: '', icon: '', guideType, desc: words, ...drag }
  // Here the mere presence of drag picks the view, and its positions are spread into cfg.
  const show = () => (drag ? NewGuideView : GuideView).getInstance().showGuide(set(new GuideInfo(), { taskId: 1, step: 2, cfg }), ui[where])
  // Waits for the deferred call after being added; a ground destroyed by then must not bring up an
  // overlay that nothing would hide again.
  ui.on('added', () => App.render.callLater(() => ui.destroyed || show()))
  return ui
}
export const GuideTop = () => point('high')
export const GuideWide = () => point('wide')
export const GuideBottom = () => point('low')
export const GuideFinger = () => point('high', 0)
export const GuideDrag = () => point('wide', 2, { startPos: [120, 1100], endPos: [360, 640] })
export const NewGuideStory = () => {
  mvc.open('NewGuideStory', { taskId: 1, step: 1, type: '', words: taskGuide[1]!.guideStep[1]!.chatDes ?? '' })
  return mvc.getView('NewGuideStory')!.container!
}
export const WelcomeView = () => {
  const first = { getSortCards: () => ownHeroes().filter(({ vo }) => vo.tid === 402) }
  // Only getSortCards is replaced, the rest is reached through the prototype. The replacement
  // stays after the scene, and each further call wraps it once more.
  DB.ins.newRoleDB = Object.assign(Object.create(DB.ins.newRoleDB), first) // other scenes go on asking for the rest
  mvc.open('WelcomeView')
  return mvc.getView('WelcomeView')!.container!
}
export const WxGuideView = () => {
  // The item is spread last, so a type or extra of its own wins over 2 and 0.
  ModuleMgr.hostGuideModule.info = { claimed: 0, rewards: items.slice(0, 3).map((one) => ({ type: 2, extra: 0, ...one })) }
  mvc.open('WxGuideView')
  return mvc.getView('WxGuideView')!.container!
}
export const FunOpenTip = () => {
  mvc.open('FunOpenTip', { level: 6, days: 1, des: words, icon: 'tower-war', type: 1, para: 1 })
  return mvc.getView('FunOpenTip')!.container!
}
