import { seat } from '#cells/disc.layout'
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ItemJBN2 } from '#cells/item-cell'
import { FOOT, foot, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  image,
  layout,
  line,
  list,
  name,
  panel,
  price,
  row,
  series,
  text,
  use,
  whole,
} from '#layout'
import './legion-battle.pictures'

const stars = (size: number) => series('star', [0, 1, 2], () => image('legionBattle_json.lgb_star0', { w: size, h: size }))

/** A keep on the map: what stands there, who holds it, and how far it has been taken. */
export const legionBattlePointUI = layout(256, 316, [
  { flagImg: image('legionBattle_json.lgb_flagA', { x: 119, y: 0 }), buildImg: image('legionBattle_json.lgb_buildA', { y: 40 }) },
  { imgSign: image('legionBattle_json.ruin', { x: 168, y: 60, visible: false }) },
  line({ y: 174, w: 130, h: 36, gap: 0 }, stars(36)),
  box({ y: 206, w: 250, h: 110, skin: 'common_json.common_bottom', rim: [8, 4, 8, 4] }, [
    { legionLb: hint('', { y: 0, w: 232, align: 'center', size: 21 }) },
    { nameLb: name('', { y: 28, w: 232, h: 32, size: 23 }) },
    { powerLb: text('', { y: 62, w: 232, size: 21, align: 'center' }) },
  ]),
  strip({ x: 10, y: 132, w: 42, h: 42 }, { numLb: price('', { w: 42 }) }),
])

/** One of the three who have won most merit. */
export interface Hero {
  place: number
  name: string
  merit: string
}
export const LegionBattleRankItem = cell(
  layout(232, 62, [
    { rankImg: image('rank_json.rank_imgRank1', { x: 0, w: 50, h: 50 }) },
    {
      nameLb: name('', { x: 52, y: 2, w: 178, h: 30, size: 22, align: 'left' }),
      meritLb: hint('', { x: 52, y: 32, w: 178, align: 'left', size: 21 }),
    },
  ]),
  (ui, { place, name, merit }: Hero) => {
    ui.rankImg.skin = `rank_json.rank_imgRank${place}`
    ui.nameLb.text = name
    ui.meritLb.text = merit
  },
)

const STRIP = 72
export const legionBattleViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box(
      { y: 0, w: 720, h: 1280, touch: 'none' },
      [-80, 1200].map((y) => image('legionBattle/bg/lgb_bg1.jpg', { x: -120, y })),
    ),
    { bgPanel: panel({ x: 0, right: 0, y: 0, bottom: FOOT + STRIP - 12 }) },
    {
      maskBox: box({ x: 0, right: 0, y: -80, bottom: FOOT, touch: 'self' }, [
        image('common_json.black', { x: 0, right: 0, y: 0, bottom: 0, alpha: 0.6 }),
        column({ w: 700, h: 740, gap: 10 }, [
          image('legionBattle/bg/eve.png'),
          {
            bannerBg: box(
              { w: 560, h: 220, skin: 'common/bg/common_bg23.png' },
              { tips: text('', { w: 500, lines: 3, size: 30, isHtml: true, align: 'center' }) },
            ),
          },
          { btnArray: button('布置防守', 'common_json.btn_9', { w: 260 }) },
        ]),
      ]),
    },
    {
      versusBox: box({ y: 0, w: 720, h: 128 }, [
        image('legionBattle_json.versus', { x: -120, y: 0 }),
        { nameLeft: name('', { x: 16, y: 2, w: 270, h: 40 }), nameRight: name('', { x: 434, y: 2, w: 270, h: 40 }) },
        { serveL: count('', { x: 16, y: 40, w: 270, size: 21, align: 'center' }) },
        { serveR: count('', { x: 434, y: 40, w: 270, size: 21, align: 'center' }) },
        line({ x: 16, y: 66, w: 270, h: 44, gap: 6 }, [image('legionBattle_json.lgb_star1'), { starLN: price('', { size: 30 }) }]),
        line({ x: 434, y: 66, w: 270, h: 44, gap: 6 }, [image('legionBattle_json.lgb_star1'), { starRN: price('', { size: 30 }) }]),
      ]),
    },
    {
      warBar: box({ y: 126, w: 700, h: 48, skin: 'common_json.common_bottom', rim: [14, 2, 14, 2] }, [
        { numLb: text('', { x: 0, w: 220, size: 23, isHtml: true }) },
        { timeLb: text('', { x: 224, w: 400, size: 23, isHtml: true, align: 'center' }) },
      ]),
    },
    { btnHelp: button('', 'share_json.share_help', { right: 18, y: 128, scale: 0.9 }) },
    column({ x: 8, y: 190, w: 92, h: 430, gap: 12 }, [
      { btnReward: seat('宝箱', 'legionBattle_json.reward') },
      { btnAchieve: seat('成就', 'legionBattle_json.achieve') },
      { btnBattle: seat('对阵', 'legionBattle_json.pairs') },
      { btnLog: seat('日志', 'legionBattle_json.log') },
    ]),
    {
      imgBuff: box(
        { right: 10, y: 180, w: 250, h: 46, skin: 'common_json.common_bottom', touch: 'self' },
        {
          buffTitle: text('', { w: 222, size: 23, align: 'center' }),
        },
      ),
    },
    {
      buffContext: box({ right: 10, y: 230, w: 300, h: 150, skin: 'common/bg/itembg.png', visible: false }, [
        { levelLb: name('', { y: 0, w: 240 }), attrLb: text('', { y: 38, w: 240, lines: 2, align: 'center' }) },
      ]),
    },
    box({ x: 0, right: 0, bottom: FOOT - 3, h: STRIP, skin: 'common_json.common_bottom', rim: [8, 4, 8, 4] }, [
      { listRank: list(LegionBattleRankItem, { w: 704, across: true, gap: 4 }) },
    ]),
    foot([
      line({ gap: 6, w: 600 }, [
        { btnChange: seat('敌我', 'legionBattle_json.change') },
        { btnRank: seat('排行', 'legionBattle_json.rank') },
        { btnShop: seat('商店', 'legionBattle_json.shop') },
        { btnChallenge: button('挑 战', 'common_json.btn_9') },
      ]),
    ]),
  ]),
)

/** How hard to fight: each difficulty has its banner. */
export const legionBattleFlagUI = layout(176, 290, [
  { flagImg: image('legionBattle_json.lgb_flag1', { y: 0 }) },
  { phaseLb: name('', { y: 84, w: 130 }), valLb: price('', { y: 118, w: 130, size: 30 }) },
  { imgBreak: image('legionBattle_json.broken', { y: 50, visible: false }) },
  {
    btnGo: button('挑 战', 'common_json.btn_New4', { bottom: 8 }),
    btnSweep: button('扫 荡', 'common_json.btn_Small4', { bottom: 8, w: 160, visible: false }),
  },
])
export const legionBattelDetailViewUI = layout(
  sheet({ title: '据点信息', gap: 12 }, [
    row({ w: 624, gap: 14 }, [
      { roleList: list(legionBattleRoleHead, { w: 380, h: 240, gap: 4 }) },
      column({ w: 228, gap: 12 }, [
        row({ w: 228, gap: 10 }, [
          box({ w: 56, h: 56, skin: 'common_json.common_bottom', rim: 4 }, { rankLb: price('', { w: 48, size: 30, align: 'center' }) }),
          { nameLb: name('', { w: 162, align: 'left' }) },
        ]),
        { powerLb: name('', { w: 228, size: 25, align: 'left' }), showLb: hint('', { w: 228, isHtml: true }) },
        { imgDetail: button('挑战记录', 'common_json.btn_15') },
      ]),
    ]),
    { tips: hint('难度越高，敌方属性加成越多', { w: 620, align: 'center' }) },
    box({ w: 628, h: 330 }, [
      series('s', [0, 1, 2], (_, i) => image('legionBattle_json.lgb_star0', { x: 20 + 210 * i + 67, y: 0 })),
      series('flag', [0, 1, 2], (_, i) => use(legionBattleFlagUI, { x: 17 + 210 * i, y: 38 })),
    ]),
    { numLb: text('', { w: 620, align: 'center', isHtml: true }) },
    { list: list(ItemJBN2, { w: 590, across: true, showHint: true }) },
  ]),
)

/** A keep of the enemy as one line. */
export interface Keep {
  id: number
  player: string
  power: string
  /** How many of its difficulties have been taken. */
  challenge: number
  isRuin: boolean
  go: () => void
}
export const legionBattleChallengeCellUI = layout(628, 150, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 150 }),
  { buildImg: image('legionBattle_json.lgb_buildA', { x: 10, y: 8, w: 150, h: 109 }) },
  line({ x: 20, y: 110, w: 130, h: 34, gap: 0 }, stars(34)),
  {
    nameLb: name('', { x: 172, y: 22, w: 290, align: 'left', size: 25 }),
    powerLb: text('', { x: 172, y: 66, w: 290, align: 'left', size: 23 }),
  },
  { tipLb: hint('扫荡废墟提升增益', { x: 172, y: 102, w: 290, align: 'left', size: 21 }) },
  { btnGo: button('挑 战', 'common_json.btn_New4', { right: 14, w: 150 }) },
])
export const LegionBattleChallengeCell = cell(legionBattleChallengeCellUI, (ui, { player, power, challenge, isRuin, go }: Keep) => {
  ui.buildImg.skin = isRuin ? 'legionBattle_json.lgb_breakA' : 'legionBattle_json.lgb_buildA'
  for (const [i, star] of [ui.star0, ui.star1, ui.star2].entries()) star.skin = `legionBattle_json.lgb_star${challenge > i ? 1 : 0}`
  ui.nameLb.text = player
  ui.powerLb.text = power
  ui.tipLb.visible = isRuin
  ui.btnGo.label = isRuin ? '扫 荡' : '挑 战'
  ui.btnGo.skin = isRuin ? 'common_json.btn_Small4' : 'common_json.btn_New4'
  ui.btnGo.setClickHandler(go)
})
export const legionBattleChallengeViewUI = layout(
  sheet({ title: '据点挑战' }, [
    { numLb: text('', { w: 620, align: 'center', isHtml: true }) },
    { list: list(LegionBattleChallengeCell, { w: 628, h: 780 }) },
  ]),
)
