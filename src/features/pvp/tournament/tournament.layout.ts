import { air } from '#cells/air.layout'
import { drawHero } from '#cells/cards'
import { seat } from '#cells/disc.layout'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { drawMedal } from '#cells/medal'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import type { HeroDetails } from '#features/heroes/hero-info/hero-info.module'
import { BLOCK, FEET, PLACE, podium } from '#features/pvp/hub/podium'
import { DuelItem, PlacePrizeItem } from '#features/pvp/hub/rows.layout'
import { blankHint, dusk, FOOT, foot, heading, popup, sheet, strip, tools } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  count,
  hint,
  icon,
  image,
  input,
  layout,
  line,
  list,
  name,
  number,
  price,
  tab,
  text,
  title,
  use,
  whole,
} from '#layout'
import { mvc } from '#mvc'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './tournament.pictures'

const COURT = 'arena/bg/court.jpg'
/** One of the first three of last time. */
export const HegemonyShowItemUI = layout(...PLACE, [
  {
    blockBox: box(BLOCK, [
      { nameLab: count('', { y: 30, w: 196, size: 25, align: 'center' }) },
      {
        likeBox: box({ y: 76, w: 150, h: 54 }, [
          { likeBtn: button('999', 'hegemony_json.like') },
          image('hegemony_json.hegemony_imgLike1', { x: -7, touch: 'none' }),
        ]),
      },
    ]),
  },
  { bonesBox: box(FEET, []) },
  { rankImg: image('newarena_json.newarena_rank1', { x: 82, y: BLOCK.y + 8, w: 68, h: 68 }) },
])
const PANEL = 300
/** The tournament as a page of the arena: its champions, and the way in. */
export const HegemonyMainViewUI = layout([
  whole([
    box({ bottom: FOOT + PANEL - 30, w: 720, h: 20, touch: 'none' }, [image(COURT, { x: -120, y: -1300 })]),
    { gloryBox: box({ ...podium(FOOT + PANEL - 110), touch: 'none' }, []) },
    { rankBox: box(podium(FOOT + PANEL - 110), []) },
    heading('巅峰争霸'),
    strip({ x: 18, y: 76, w: 364, h: 40 }, { timeLabel: text('', { w: 350, size: 23, isHtml: true, align: 'center' }) }),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      box({ w: 664 }, [
        { rankLabel: name('当前排名：9999', { x: 10, y: 0, w: 310, align: 'left' }) },
        { bestLabel: text('历史最高：9999', { x: 330, y: 2, w: 324, align: 'right' }) },
        { tipsLabel: text('', { y: 48, w: 640, lines: 2, size: 25, align: 'center' }) },
        { enterBtn: button('进入争霸', 'common_json.btn_9', { y: 130, w: 300, guide: '进入争霸' }) },
        { treeBtn: seat('赛程', 'arena_json.lineup', { x: 20, y: 126 }), prizeBtn: seat('奖励', 'arena_json.prizes', { x: 552, y: 126 }) },
        hint('每周最强者登上王座，受万人敬仰', { y: 222, w: 640, size: 21, align: 'center' }),
      ]),
    ]),
  ]),
])

/** The tournament on a screen of its own. Its pages lie between the stage's name and the way back. */
export const PAGE = [720, 980] as const
export const HegemonyContentViewUI = layout([
  { imgBg: image(COURT, { x: -120, y: -170, touch: 'self' }) },
  whole(image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.5 })),
  air('spark'),
  whole([
    {
      ringBox: box({ bottom: FOOT + 40, w: 180, h: 0, touch: 'none' }, [
        { leftBox: box({ x: 10, w: 0, h: 0 }, []), rightBox: box({ x: 170, w: 0, h: 0 }, []) },
      ]),
    },
    { contentBox: box({ y: 158, w: 720, h: 980, touch: 'through' }, []) },
    { barrageBox: box({ y: 178, w: 720, h: 805, touch: 'none' }, []) },
    { topLab2: title('', { right: 20, y: 158, w: 310, h: 56, size: 42, align: 'right' }) },
    { tabBtn: tab('我的战斗,我的下注,32强,排行榜', 'common_json.tab_12', { y: 98, w: 680 }) },
    { topLab: title('', { x: 24, y: 8, w: 420, h: 48, size: 42, align: 'left' }) },
    { timeLab: text('', { x: 24, y: 56, w: 420, size: 24, align: 'left' }) },
    { helpBtn: button('', 'share_json.share_help', { right: 24, y: 98 }) },
    foot([
      tools(
        [
          { rewardBtn: seat('奖励', 'arena_json.prizes'), shopBtn: seat('商店', 'arena_json.shop') },
          { chatBtn: seat('弹幕', 'hegemony_json.btn_hegemony5'), switchBtn: seat('开关', 'hegemony_json.btn_hegemony4') },
        ],
        { x: 4, right: 196 },
      ),
      { opBtn: button('我的布阵', 'common_json.btn_9', { right: 2, w: 190 }) },
    ]),
  ]),
])

/** A place of a lineup: a hero, or the ground on which none stands. */
export const HegemonyBattleCardItemUI = layout(106, 116, [
  { lockImg: image('hegemony_json.hegemony_arraya1', { w: 96, h: 96 }) },
  { headCell: use(NewRoleBagCellUI, { scale: 0.8 }) },
])
const HegemonyBattleCardItem = cell(HegemonyBattleCardItemUI, (ui, hero: HeroDetails | undefined) => {
  ui.headCell.visible = !!hero
  ui.lockImg.visible = !hero
  ui.setClickHandler(() => void (hero && mvc.open('FighterInfoWin', hero)))
  if (hero) drawHero(ui.headCell, { tid: hero.fighterId, level: hero.level, stars: hero.star })
  ui.headCell.txtName.visible = false
})
const CARD = 344
/** One side of a fight: who leads it, how strong it is, and how it stands. */
const card = () =>
  layout(CARD, 580, [
    box({ x: 0, y: 70, w: CARD, h: 510, skin: 'common/bg/itembg.png' }, []),
    { headImg: use(HeadItemCell2UI, { y: 2 }), markImg: image('arena_json.won', { x: 274, y: 76, w: 52, h: 52, visible: false }) },
    { levelLab: count('', { y: 92, w: 110, align: 'center' }) },
    { nameLab: name('', { y: 124, w: 316, size: 25 }) },
    line({ y: 156, h: 32, gap: 6 }, [{ arrayImg: image('', { w: 32, h: 32 }), campLab: hint('鱼鳞阵') }]),
    { capLine: number('common_json.numberline_power', '', { x: 60, y: 186, w: 224, align: 'center', scale: 0.8 }) },
    { arrayList: list(HegemonyBattleCardItem, { y: 228, w: 322, h: 350, gap: 0 }) },
  ])
export const HegemonyBattleMyCardUI = card()
export const HegemonyBattleArmyCardUI = card()
const sides = (y: number) => ({ myCard: use(HegemonyBattleMyCardUI, { x: 10, y }), armyCard: use(HegemonyBattleArmyCardUI, { x: 366, y }) })
const clash = (y: number, h: number) => image('arena_json.clash', { x: -120, y, h })

export const HegemonyMyBattleViewUI = layout(...PAGE, [
  {
    fightBox: box({ x: 0, y: 0, w: 720, h: 760 }, [
      clash(0, 330),
      sides(150),
      { headImg: image('arena_json.duel', { y: 172, w: 96, h: 96 }) },
    ]),
  },
  line({ y: 780, h: 96, gap: 40 }, [
    { recordBtn: button('挑战记录', 'common_json.btn_15', { w: 230 }) },
    { lookBtn: button('观看战斗', 'common_json.btn_Normal4', { w: 230 }) },
  ]),
  { noneBox: use(ShowNoneViewUI, { y: 400, visible: false }) },
])
/** As long as the whole bar of one side. */
export const ODDS = 300
export const HegemonyMyQuizViewUI = layout(...PAGE, [
  clash(0, 250),
  sides(70),
  { headImg: image('arena_json.duel', { y: 92, w: 96, h: 96 }) },
  box({ x: 10, y: 660, w: 700, h: 310, skin: 'common/bg/itembg.png' }, [
    {
      myName: name('', { x: 0, y: 0, w: 300, size: 25, align: 'left' }),
      armyName: name('', { right: 0, y: 0, w: 300, size: 25, align: 'right' }),
    },
    image('common_json.rateBg', { x: 12, y: 44, w: ODDS * 2 + 20, h: 34 }),
    {
      proImg: image('arena_json.mine', { x: 20, y: 50, w: ODDS, h: 22 }),
      proImg2: image('arena_json.theirs', { x: 324, y: 50, w: ODDS, h: 22 }),
    },
    {
      myRate: text('赔率:1.8', { x: 0, y: 88, w: 300, size: 25, align: 'left' }),
      armyRate: text('赔率:2.4', { right: 0, y: 88, w: 300, size: 25, align: 'right' }),
    },
    {
      quizBtn1: button('支 持', 'common_json.btn_15', { x: 20, y: 132, w: 230 }),
      quizBtn2: button('支 持', 'common_json.btn_New4', { right: 20, y: 132, w: 230 }),
    },
    line({ y: 214, gap: 8 }, ['拥有:', { costImg: icon(44), countLab: price('999999') }]),
    { lookBtn: button('', 'hegemony_json.look', { y: 136 }) },
  ]),
])
export const HegemonyNoneViewUI = layout(...PAGE, [
  box({ y: 330, w: 640, h: 220, skin: 'common/bg/itembg.png' }, [
    { descLab: text('本周本服无双演武128强玩家自动参加', { y: 20, w: 580, lines: 2, size: 28, align: 'center' }) },
    { timeLab: price('', { y: 116, w: 580, size: 32, align: 'center' }) },
  ]),
])

/** The match on which everybody bets; before the tournament, when it begins. */
export const HegemonyQuizPageUI = layout(...PAGE, [
  { bets: use(HegemonyMyQuizViewUI, { x: 0, y: 0 }), none: use(HegemonyNoneViewUI, { x: 0, y: 0 }) },
])

/** A place of the tournament's ranking. */
export interface Ranked {
  rank: number
  id: number
  head: string
  name: string
  power: string
  score: string
  likes: number
  isLiked: boolean
  /** Missing on one's own row. */
  like?: () => void
}
export const HegemonyRankItemUI = layout(672, 112, [
  image('common_json.row', { x: 0, y: 0, w: 672, h: 112 }),
  { imgRank: image('share_json.share_rank1', { x: 14, w: 68, h: 68 }), rankLb: price('', { x: 10, w: 78, align: 'center', size: 30 }) },
  { headImg: use(HeadItemCell2UI, { x: 96, scale: 0.84 }) },
  { nameLb: name('', { x: 204, y: 12, w: 290, align: 'left', size: 25 }) },
  {
    powerTxt: text('', { x: 204, y: 46, w: 290, size: 23, align: 'left' }),
    pointLab: hint('', { x: 204, y: 76, w: 290, align: 'left', size: 22 }),
  },
  {
    opBtn: button('', 'hegemony_json.like', { right: 14 }),
    ttipimg: image('hegemony_json.hegemony_imgLike0', { right: 120, touch: 'none' }),
  },
])
export const HegemonyRankItem = cell(HegemonyRankItemUI, (ui, { rank, id, head, name, power, score, likes, isLiked, like }: Ranked) => {
  drawMedal(ui.imgRank, ui.rankLb, rank)
  headOf(ui.headImg).setDateByHead(head, id)
  ui.nameLb.text = name
  ui.powerTxt.text = `战斗力:${power}`
  ui.pointLab.text = `分数:${score}`
  ui.opBtn.visible = ui.ttipimg.visible = !!like
  ui.opBtn.label = String(likes)
  ui.opBtn.gray = isLiked
  ui.ttipimg.skin = `hegemony_json.hegemony_imgLike${isLiked ? 1 : 0}`
  ui.opBtn.setClickHandler(() => like?.())
})
export const HegemonyMyRankViewUI = layout(...PAGE, [
  image('shareBg/bg/share_imgBg.png', { x: 10, y: 0, w: 700, h: 844 }),
  { rankList: list(HegemonyRankItem, { x: 24, y: 16, w: 672, h: 812, gap: 5 }) },
  box({ x: 10, y: 850, w: 700, h: 124, skin: 'common/bg/itembg.png' }, [
    {
      imgRank: image('share_json.share_rank1', { x: 0, w: 68, h: 68 }),
      rankLb: price('未上榜', { x: 0, w: 84, align: 'center', size: 25 }),
    },
    { headImg: use(HeadItemCell2UI, { x: 92, scale: 0.78 }) },
    { nameLb: name('', { x: 194, y: 8, w: 240, align: 'left', size: 25 }), pointLab: hint('', { x: 194, y: 46, w: 240, align: 'left' }) },
    hint('我的排名', { right: 0, y: 8, w: 208, align: 'right' }),
    { powerTxt: text('', { right: 0, y: 46, w: 240, size: 23, align: 'right' }) },
  ]),
])

export const HegemonyRewardViewUI = layout(sheet({ title: '排名奖励' }, [{ list: list(PlacePrizeItem, { w: 628, h: 860 }) }]))

const records = { w: 628, h: 860, gap: 10 }
const none = { noneBox: use(ShowNoneViewUI, { visible: false }) }
export const HegemonyBattleRecordViewUI = layout(
  sheet({ title: '挑战记录' }, [box({ w: 628, h: 860 }, [{ recordList: list(DuelItem, records) }, none])]),
)
export const HegemonyMyQuizRecordViewUI = layout(
  sheet({ title: '下注记录' }, [box({ w: 628, h: 860 }, [{ recordList: list(DuelItem, records) }, none])]),
)

const BACK = '点击空白区域返回'
export const HegemonyMyQuizResultViewUI = layout([
  dusk(),
  { effMc: box({ x: 360, y: 560, w: 0, h: 0, touch: 'none' }, []) },
  title('竞猜获胜', { y: 270, w: 500, size: 64, h: 90 }),
  box({ y: 480, w: 160, h: 160 }, [use(ItemCellUI, { scale: 1.3 }), image('hegemony_json.hegemony_img32', { w: 110, h: 110 })]),
  { itemName: name('竞猜币', { y: 660, w: 400 }), numLab: price('', { y: 704, w: 400, size: 40, align: 'center' }) },
  blankHint(860, BACK),
])
/** The three best, when the last fight is over. */
export const HegemonyResultViewUI = layout([
  dusk(),
  { gloryBox: box({ x: 0, y: 240, w: 720, h: 700, touch: 'none' }, []) },
  title('巅峰加冕', { y: 190, w: 640, h: 110, size: 84 }),
  box({ y: 640, w: 232, h: 250, skin: 'rank_json.rank_step1' }, { lab1: name('', { y: 40, w: 196, size: 26 }) }),
  box({ x: 12, y: 700, w: 232, h: 190, skin: 'rank_json.rank_step2' }, { lab2: name('', { y: 30, w: 196, size: 25 }) }),
  box({ x: 476, y: 724, w: 232, h: 166, skin: 'rank_json.rank_step3' }, { lab3: name('', { y: 26, w: 196, size: 25 }) }),
  { headImg1: use(HeadItemCell2UI, { y: 470, scale: 1.5 }), headImg2: use(HeadItemCell2UI, { x: 62, y: 562, scale: 1.2 }) },
  { headImg3: use(HeadItemCell2UI, { x: 526, y: 586, scale: 1.2 }) },
  image('share_json.share_rank1', { y: 620 }),
  image('share_json.share_rank2', { x: 93, y: 680 }),
  image('share_json.share_rank3', { x: 557, y: 704 }),
  box({ y: 910, w: 640, h: 60, skin: 'common_json.common_bottom' }, { timeLab: text('', { w: 600, align: 'center' }) }),
  blankHint(990, BACK),
])

export const HegemonyBarrageTipsViewUI = layout(
  popup({ title: '发送弹幕' }, [
    box(
      { w: 600, h: 120, skin: 'common_json.common_bottom' },
      { txtInput: input('请输入内容', { w: 560, align: 'center', maxChars: 40 }) },
    ),
    hint('限制40个字以内', { w: 500, align: 'center' }),
    line({ gap: 8 }, ['消耗：', { iconImg: icon(44), countLab: price() }]),
    { okBtn: button('发 送') },
  ]),
)
