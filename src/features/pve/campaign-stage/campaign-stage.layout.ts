import { showFigure } from '#battle/scene/panel-figure'
import { land } from '#features/pve/land/land.layout'
import { FOOT, foot, nameplate, strip } from '#framework/layout/frames'
import { box, button, cell, count, image, layout, line, list, name, series, use, whole } from '#layout'
import { countdown } from '#play'
import { GD } from '#state'
import './campaign-stage.pictures'

export interface Stage {
  id: number
  isNow: boolean
  /** The server second at which it opens; 0: nobody knows yet. */
  opens: number
  text: (left: number) => string
  tap: () => void
}
const BattleStormItem = cell(
  layout(330, 440, [
    { bgImg: image('battleStorm/bg/bg_1.png') },
    {
      lockBox: strip({ bottom: 26, w: 300, h: 50 }, { tipLab: count('', { w: 290, align: 'center', size: 22 }) }),
      entryBtn: button('进 入', 'common_json.btn_New4', { bottom: 24 }),
    },
  ]),
  (ui, { id, isNow, opens, text, tap }: Stage) => {
    ui.bgImg.skin = `battleStorm/bg/bg_${id}.png`
    ui.bgImg.gray = !isNow
    ui.entryBtn.visible = isNow
    ui.lockBox.visible = !isNow
    countdown(ui.tipLab, opens, text, '未开启')
    ui.entryBtn.setClickHandler(tap)
  },
)
export const BattleStormMainViewUI = layout([
  { bgImg: land('battleStorm/bg/bg.jpg') },
  whole([nameplate('征战天下'), { list: list(BattleStormItem, { w: 700, y: 120, bottom: FOOT + 10, gap: 20 }) }, foot([])]),
])

const BattleStormBaseItemUI = layout(300, 300, [
  { ledgeImg: image('battleStorm/bg/ledge.png', { y: 110, w: 300, h: 180 }) },
  { roleBox: box({ x: 150, y: 190, w: 0, h: 0, touch: 'none' }, []) },
])
/** Who holds each branch: the names of their models. */
type Chapter = readonly string[]
const drawGuard = (ui: InstanceType<typeof BattleStormBaseItemUI>, model?: string) =>
  showFigure(ui.roleBox, model, { dir: GD.ES, size: 1.4 })
const BattleStormChapterItem = cell(
  layout(700, 310, [
    {
      chooseBox: line({ gap: 40 }, [series('baseItem', [1, 2], () => use(BattleStormBaseItemUI))]),
      onlyBox: box({ w: 300, h: 300 }, { baseItem: use(BattleStormBaseItemUI) }),
    },
    { hardBox: line({ y: 0, gap: 290 }, [image('battleStorm_json.difficulty1'), image('battleStorm_json.difficulty2')]) },
  ]),
  (ui, guards: Chapter) => {
    const isChoice = guards.length > 1
    ui.chooseBox.visible = ui.hardBox.visible = isChoice
    ui.onlyBox.visible = !isChoice
    drawGuard(ui.baseItem1, isChoice ? guards[0] : '')
    drawGuard(ui.baseItem2, isChoice ? guards[1] : '')
    drawGuard(ui.baseItem, isChoice ? '' : guards[0])
    ui.touch = 'none'
  },
)
export const BattleStormChapterViewUI = layout([
  { bgImg: land('battleStorm/bg/bg.jpg') },
  whole([
    nameplate('战役'),
    { list: list(BattleStormChapterItem, { w: 700, y: 120, bottom: FOOT, gap: -30 }) },
    foot([
      line({ x: 10, gap: 16 }, [
        { scoreLab: name('积分：99999', { w: 210, align: 'left', size: 26 }) },
        { rankBtn: button('排 行', 'common_json.btn_15', { w: 160 }), resetBtn: button('重 置', 'common_json.btn_10', { w: 160 }) },
      ]),
    ]),
  ]),
])
