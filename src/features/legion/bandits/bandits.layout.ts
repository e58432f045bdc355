import { seat } from '#cells/disc.layout'
import { rate } from '#cells/goals.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { rewards } from '#cells/item-cell'
import { drawMedal } from '#cells/medal'
import { FOOT, foot, heading, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, text, use, whole } from '#layout'
import './bandits.pictures'

/** A layer of the lair, known by the head of its boss. */
export interface Layer {
  id: number
  icon: string
  state: 'beaten' | 'now' | 'locked'
  tap: () => void
}
export const LegionJiaoFeiItemUI = layout(128, 166, [
  { qualityImg: image('common_json.quality5', { y: 4 }), bossImg: icon(88, { y: 13 }) },
  { selectImg: image('common_json.chosen', { y: -2 }) },
  { doneImg: image('legionjf_json.beaten', { y: 16 }), lockImg: image('common_json.lock', { y: 20 }) },
  { stepLab: count('第999层', { bottom: 6, w: 126, align: 'center' }) },
])
export const LegionJiaoFeiItem = cell(LegionJiaoFeiItemUI, (ui, { id, icon, state, tap }: Layer) => {
  ui.stepLab.text = `第${id}层`
  ui.bossImg.skin = icon
  ui.bossImg.gray = ui.qualityImg.gray = state !== 'now'
  ui.doneImg.visible = state === 'beaten'
  ui.lockImg.visible = state === 'locked'
  ui.selectImg.visible = state === 'now'
  ui.setClickHandler(tap)
})

const PANEL = 374
/** Where the ground of the picture reaches the panel. */
const HORIZON = 1220
export const LegionJiaoFeiMainViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PANEL - 40, w: 720, h: 20, touch: 'none' }, [
      image('legionjf/bg/lair.jpg', { x: -120, y: -HORIZON }),
      { fireBox: box({ x: 0, y: 0, w: 720, h: 20 }, []) },
      { bossImg: image('role/newbig/dongzhuo.png', { x: 90, y: -535, w: 540, h: 554 }) },
    ]),
    { titleLb: heading('军团剿匪', { w: 250 }), btnHelp: button('', 'share_json.share_help', { x: 282, y: 24 }) },
    { btnRank: seat('排行', 'legionjf_json.rank', { right: 12, y: 96 }) },
    { btnBuff: seat('助威', 'legionjf_json.buff', { right: 12, y: 198 }) },
    box({ bottom: FOOT + PANEL - 2, w: 460, h: 88, skin: 'common_json.common_bottom' }, [
      { nameLb: name('', { y: 0, w: 430 }) },
      box({ y: 38, w: 420, h: 30 }, [rate(420)]),
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      { list: list(LegionJiaoFeiItem, { y: 6, w: 664, h: 166, across: true, gap: 6, showHint: true }) },
      box({ y: 182, w: 660, h: 48 }, [
        strip({ w: 660, h: 44 }, [{ countLb: text('', { x: 14, w: 250, size: 24 }) }, { buffLb: text('', { x: 330, w: 320, size: 24 }) }]),
        { btnAdd: button('', 'common_json.btn_add', { x: 260 }) },
      ]),
      line({ y: 240, w: 640, h: 92, gap: 14 }, [hint('挑战奖励'), { awardList: rewards(400) }]),
    ]),
    foot([line({ w: 560, gap: 30 }, { btnSweep: button('扫 荡', 'common_json.btn_10'), btnGo: button('挑 战', 'common_json.btn_9') })]),
  ]),
)

const question = [{ btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }] as const
export const LegionJiaoFeiBuffUI = layout(
  sheet({ title: '提示' }, [
    text('是否消耗提升全族伤害buff', { w: 600, align: 'center' }),
    line({ gap: 10 }, [text('消耗:'), { costImg: icon(40), costLb: price() }]),
    line({ gap: 40 }, question),
  ]),
)
const asks = () =>
  layout(sheet({ title: '提示' }, [{ tips: text('', { w: 600, lines: 2, align: 'center', isHtml: true }) }, line({ gap: 40 }, question)]))
export const LegionJiaoFeiBuyUI = asks()
export const LegionJiaoFeiSweepUI = asks()

/** Who has done most damage; others may honour him for it. */
export interface Fighter {
  rank: number
  playerName: string
  damage: string
  worshipTimes: number
  /** Missing where he can't be honoured. */
  worship?: () => void
}
export const LegionJiaoFeiRankItem3 = cell(
  layout(620, 92, [
    image('common_json.row', { x: 0, y: 0, w: 620, h: 92 }),
    { imgRank: image('rank_json.rank_imgRank1', { x: 14, w: 62, h: 62 }), rankLb: price('', { x: 14, w: 62, align: 'center', size: 30 }) },
    { nameLab: name('', { x: 92, y: 10, w: 340, align: 'left', size: 25 }), damageLab: hint('', { x: 92, y: 50, w: 340, align: 'left' }) },
    box(
      { right: 12, w: 150, h: 76 },
      { btnWorship: button('膜拜', 'common_json.btn_16', { x: 0, w: 104 }), countLab: text('', { x: 106, w: 44 }) },
    ),
  ]),
  (ui, { rank, playerName, damage, worshipTimes, worship }: Fighter) => {
    drawMedal(ui.imgRank, ui.rankLb, rank)
    ui.nameLab.text = playerName
    ui.damageLab.text = `累积伤害:${damage}`
    ui.countLab.text = String(worshipTimes)
    ui.btnWorship.gray = !worship
    ui.btnWorship.setClickHandler(() => worship?.())
  },
)
export const LegionJiaoFeiRankViewUI = layout(
  sheet({ title: '伤害排行', gap: 12 }, [
    box({ w: 620, h: 230 }, [
      image('legionjf_json.ring'),
      { headimg2: use(HeadItemCell2UI, { x: 60, y: 62 }), headLab2: count('', { x: 14, y: 184, w: 200, align: 'center' }) },
      { headimg1: use(HeadItemCell2UI, { y: 24, scale: 1.2 }), headLab1: count('', { y: 176, w: 200, align: 'center' }) },
      { headimg3: use(HeadItemCell2UI, { x: 450, y: 62 }), headLab3: count('', { x: 406, y: 184, w: 200, align: 'center' }) },
    ]),
    { list: list(LegionJiaoFeiRankItem3, { w: 620, h: 560, gap: 10 }) },
    box({ w: 620, h: 64, skin: 'common_json.common_bottom' }, [
      { imgRank: image('rank_json.rank_imgRank1', { x: 0, w: 50, h: 50 }), rankLb: text('', { x: 0, w: 90 }) },
      { nameLab: name('', { x: 96, w: 220, size: 24, align: 'left' }), damageLab: text('', { right: 0, w: 260, size: 23 }) },
    ]),
  ]),
)
