import { showFigure } from '#battle/scene/panel-figure'
import { disc } from '#cells/disc.layout'
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ItemJBN2 } from '#cells/item-cell'
import { land } from '#features/pve/land/land.layout'
import { FOOT, foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, line, list, name, series, text, use, whole } from '#layout'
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
export const BattleStormItemUI = layout(330, 496, [
  { bgImg: image('battleStorm/bg/bg_1.png') },
  {
    lockBox: strip({ bottom: 26, w: 300, h: 50 }, { tipLab: count('', { w: 290, align: 'center', size: 22 }) }),
    entryBtn: button('进 入', 'common_json.btn_New4', { bottom: 24 }),
  },
])
const BattleStormItem = cell(BattleStormItemUI, (ui, { id, isNow, opens, text, tap }: Stage) => {
  ui.bgImg.skin = `battleStorm/bg/bg_${id}.png`
  ui.bgImg.gray = !isNow
  ui.entryBtn.visible = isNow
  ui.lockBox.visible = !isNow
  countdown(ui.tipLab, opens, text, '未开启')
  ui.entryBtn.setClickHandler(tap)
})
export const BattleStormMainViewUI = layout([
  { bgImg: land('battleStorm/bg/bg.jpg') },
  whole([nameplate('征战天下'), { list: list(BattleStormItem, { w: 700, h: 1010, bottom: FOOT + 4, gap: 16 }) }, foot([])]),
])

/** Who holds a branch of a chapter. */
export interface Guard {
  model: string
  state: 'won' | 'now' | 'later'
  tap: () => void
}
const BattleStormBaseItemUI = layout(300, 300, [
  { ledgeImg: image('battleStorm/bg/ledge.png', { y: 110, w: 300, h: 180 }) },
  { roleBox: box({ x: 150, y: 190, w: 0, h: 0, touch: 'none' }, []) },
  {
    doneImg: image('battleStorm_json.won', { x: 210, y: 60 }),
    fightBtn: button('挑 战', 'common_json.btn_17', { bottom: 6, w: 160 }),
  },
])
/** Each chapter with its branches. */
interface Chapter {
  name: string
  guards: readonly Guard[]
}
const drawGuard = (ui: InstanceType<typeof BattleStormBaseItemUI>, guard?: Guard) => {
  showFigure(ui.roleBox, guard?.model, { dir: GD.ES, size: 1.4 })
  if (!guard) return
  const { state, tap } = guard
  ui.ledgeImg.gray = state === 'later'
  ui.roleBox.alpha = state === 'now' ? 1 : 0.6
  ui.doneImg.visible = state === 'won'
  ui.fightBtn.visible = state === 'now'
  ui.fightBtn.setClickHandler(tap)
}
export const BattleStormChapterItemUI = layout(700, 300, [
  {
    chooseBox: line({ gap: 40 }, [series('baseItem', [1, 2], () => use(BattleStormBaseItemUI))]),
    onlyBox: box({ w: 300, h: 300 }, { baseItem: use(BattleStormBaseItemUI) }),
  },
  { hardBox: line({ x: 235, y: 4, gap: 290 }, [image('battleStorm_json.difficulty1'), image('battleStorm_json.difficulty2')]) },
  strip({ x: 12, y: 40, w: 110, h: 40 }, { nameLb: count('第一章', { w: 104, align: 'center', size: 23 }) }),
])
const BattleStormChapterItem = cell(BattleStormChapterItemUI, (ui, { name, guards }: Chapter) => {
  const isChoice = guards.length > 1
  ui.nameLb.text = name
  ui.chooseBox.visible = ui.hardBox.visible = isChoice
  ui.onlyBox.visible = !isChoice
  drawGuard(ui.baseItem1, isChoice ? guards[0] : undefined)
  drawGuard(ui.baseItem2, isChoice ? guards[1] : undefined)
  drawGuard(ui.baseItem, isChoice ? undefined : guards[0])
})
export const BattleStormChapterViewUI = layout([
  { bgImg: land('battleStorm/bg/bg.jpg') },
  whole([
    { list: list(BattleStormChapterItem, { w: 700, y: 120, bottom: FOOT, gap: 0, runsOn: true }) },
    nameplate('官渡之战', 'btnHelp'),
    foot([
      { scoreLab: name('本周最高 99999', { x: 4, w: 154, lines: 2, align: 'left', size: 24 }) },
      tools(
        [
          disc('rankBtn', 'battleStorm_json.rank', '排行'),
          disc('extractBtn', 'battleStorm_json.chest', '宝藏'),
          disc('resetBtn', 'battleStorm_json.reset', '重置'),
          disc('fighterLibBtn', 'battleStorm_json.heroes', '图鉴'),
        ],
        { x: 164, gap: 0 },
      ),
    ]),
  ]),
])

/** Who waits there, and what beating him brings. */
export const BattleStormFightViewUI = layout(
  sheet({ title: '第一章' }, [
    name('敌方阵容'),
    { roleList: list(legionBattleRoleHead, { w: 628, h: 118, across: true, gap: 2 }) },
    { scoreLb: hint('回合越少，积分越高', { w: 620, align: 'center' }) },
    name('本周首通奖励'),
    { rewardList: list(ItemJBN2, { w: 600, across: true, align: 'center', showHint: true }) },
    { fightBtn: button('挑 战') },
  ]),
)

const Chest = cell(layout(190, 200, { chestImg: image('battleStorm_json.box', { touch: 'self' }) }), (ui, tap: () => void) => {
  ui.chestImg.setClickHandler(tap)
})
export const BattleStormRaffleViewUI = layout(
  sheet({ title: '战役宝藏' }, [
    { tipLb: text('通关本周战役全部章节，即可三箱选一', { w: 600, align: 'center' }) },
    { chestList: list(Chest, { w: 600, h: 200, across: true, gap: 14 }) },
    name('箱中可能有'),
    { rewardList: list(ItemJBN2, { w: 600, across: true, align: 'center', showHint: true }) },
  ]),
)
