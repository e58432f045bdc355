/*
 * Lays out the window of recommended heroes: a large picture with a button for the fight, a row of
 * heads, and a row of ways to get the hero. The cells draw themselves from their data, so the
 * window has only to set the two lists and the picture.
 */
import { popup } from '#framework/layout/frames'
import { box, button, cell, image, layout, list } from '#layout'
import { ModuleMgr } from '#mvc'
import { getSystem } from '#state'
import '#cells/cells.pictures'
import './hero-push.pictures'
import type { getFighterPush } from './hero-push.tables'

type Pushed = NonNullable<ReturnType<typeof getFighterPush>>
export const FighterPushItemUI = layout(118, 118, [
  { imgBg: image('common_json.quality5', { w: 110, h: 110 }), imgHead: image('', { w: 94, h: 94 }) },
  { imgSelected: image('common_json.chosen', { visible: false }) },
])
/**
 * Frame and mark swap with the selection, so one of the two shows at a time.
 */
const FighterPushItem = cell(FighterPushItemUI, (ui, { tagIcon }: Pushed) => {
  ui.imgHead.skin = `fighterPush/bg/${tagIcon}.png`
  ui.imgBg.visible = !ui.selected
  ui.imgSelected.visible = ui.selected
})
/**
 * The data is just a system's number, which gives both the label and the target of the jump.
 */
const FighterPushBtn = cell(layout(170, 66, { btn: button('', 'common_json.btn_15') }), (ui, way: number) => {
  ui.btn.label = getSystem(way)?.name ?? ''
  ui.btn.setClickHandler(() => ModuleMgr.noticeModule.jumpView(way))
})
export const FighterPushViewUI = layout(
  popup({ title: '名将推荐' }, [
    box({ h: 420 }, [
      { imgBg: image('', { w: 620, h: 420 }), btnPreview: button('战斗演示', 'common_json.btn_17', { right: 16, bottom: 12 }) },
    ]),
    { heads: list(FighterPushItem, { w: 620, h: 118, gap: 21, across: true }) },
    { list: list(FighterPushBtn, { w: 620, h: 66, gap: 21, across: true }) },
  ]),
)
