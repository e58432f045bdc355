/*
 * Describes the leaderboard windows and the rows of their lists: the hall of rankings, a single
 * ranking with its podium, the targets and the first to reach them. Most rows pair a layout with
 * an interface of ready-made values and a function that writes them into the ui. Sorting, wording
 * and the handling of taps are left to whoever supplies the data. Since a row may be drawn again
 * with other data, these functions also write the empty case, so that nothing of the former entry
 * remains.
 */
import { drawHero } from '#cells/cards'
import { seat } from '#cells/disc.layout'
import { drawItem } from '#cells/draw-item'
import { headOf } from '#cells/head-cell'
import { commonTitleItemUI, HeadItemCell2UI } from '#cells/head-cell.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { drawMedal } from '#cells/medal'
import { CommonRankCell } from '#cells/rank-cell'
import { nothing } from '#cells/small-cells.layout'
import { BLOCK, FEET, PLACE, type PLACES, podium, SPOTS } from '#features/pvp/hub/podium'
import { FOOT, foot, heading, paper, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  count,
  hint,
  image,
  layout,
  list,
  name,
  price,
  redDot,
  series,
  tabButton,
  text,
  title,
  use,
  whole,
} from '#layout'
import { getFighter } from '#play/players'
import type { Item } from '#state/items'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './leaderboards.pictures'

/** One tab for each kind of ranking. */
export interface Kind {
  label: string
  isRed: boolean
}
/**
 * The button takes no touch, leaving the tap to the row around it. Its selected look therefore has
 * to be copied from the row when drawn.
 */
export const RankTabItemUI = layout(118, 104, {
  btn: tabButton('', 'common_json.tongue', { x: 0, y: 0, w: 118, h: 104, touch: 'none' }),
  red: redDot({ x: 90, y: 26 }),
})
export const RankTabItem = cell(RankTabItemUI, (ui, { label, isRed }: Kind) => {
  ui.btn.label = label
  ui.btn.selected = ui.selected
  ui.red.visible = isRed
})
/**
 * Stands in the foot of both the hall and the single ranking, so a change here moves the tabs in
 * both.
 */
const tabList = { tabList: list(RankTabItem, { x: 0, right: 24, y: -28, h: 104, gap: 0, across: true, align: 'left', showHint: true }) }

/** A ranking in the hall, with whoever leads it. */
export interface Board {
  /** "kind_number" */
  banner: string
  title: string
  head: string
  name: string
  value: string
  /** Missing where no targets bring anything. */
  isRed?: boolean
  tap: () => void
}
/**
 * The banner picture here is a first filling; drawing replaces it with the board's own.
 */
export const RankTypeItemUI = layout(330, 336, [
  { bannerImg: image('rank_json.banner1_1', { y: 0 }) },
  { titleTxt: title('', { y: 30, w: 280, h: 46, size: 38 }) },
  image('rank_json.laurel', { y: 74, w: 164, h: 164 }),
  { headItem: use(HeadItemCell2UI, { y: 104, scale: 0.96 }) },
  strip({ y: 218, w: 272, h: 66 }, [
    { nameTxt: name('', { y: 2, w: 260, h: 32, size: 23 }), des: hint('', { y: 34, w: 260, h: 29, size: 21, align: 'center' }) },
  ]),
  { rewardBox: box({ right: 20, y: 78, w: 70, h: 70 }, [image('rank_json.chest'), { redPoint: redDot() }]) },
])
/**
 * `isRed` has three states: undefined hides the chest, false shows it without a dot, true shows it
 * with one.
 */
export const RankTypeItem = cell(RankTypeItemUI, (ui, { banner, title, head, name, value, isRed, tap }: Board) => {
  // A banner of "1_1" gives rank_json.banner1_1, so a picture must exist for each value passed in.
  ui.bannerImg.skin = `rank_json.banner${banner}`
  ui.titleTxt.text = title
  headOf(ui.headItem).setDateByHead(head, 0)
  headOf(ui.headItem).setCanTouch(false) // the whole banner answers
  ui.nameTxt.text = name
  ui.des.text = value
  ui.rewardBox.visible = isRed !== undefined
  ui.redPoint.visible = !!isRed
  ui.setClickHandler(tap)
})
/**
 * Shared by the hall and the single ranking, each with its own offset.
 */
const FAME = 'rank/bg/fame.jpg'
/**
 * Two banners of 330 with a gap of 12 take 672 of the list's 690 width, and three rows of 336 with
 * two gaps fill its height of 1032 exactly. Changing the size of a banner means changing the list
 * too. airBox starts empty and takes no touch, so what is put there doesn't catch taps.
 */
export const RankViewUI = layout([
  { imgDi: image(FAME, { x: -120, y: -180, touch: 'self' }) },
  whole([
    { airBox: box({ x: 0, right: 0, y: 96, bottom: 0, touch: 'none' }, []) },
    image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.3 }),
    heading('排行榜'),
    { tipBtn: button('', 'share_json.share_help', { x: 240, y: 22 }) },
    box({ x: 0, right: 0, y: 92, bottom: 152, touch: 'through' }, { list: list(RankTypeItem, { w: 690, h: 1032, gap: 12 }) }),
    foot([tabList]),
  ]),
])

/**
 * Height of the sheet under the podium. The podium and the background are placed from it and move
 * along, but the lists on the sheet have a fixed height of 388 and need adjusting by hand.
 */
const PAPER = 520
/** Whoever holds one of the first places, on his block. */
const holder = (n: (typeof PLACES)[number]) => {
  // Places count from 1, SPOTS from 0.
  const [x, y] = SPOTS[n - 1]!
  // Each series here has the place as its single number, so the three calls for 2, 3 and 1
  // together yield names such as role1, role2 and role3. Stars and medal are measured from BLOCK.y
  // and follow the block when it is moved. The title starts hidden.
  return box({ x, y, w: PLACE[0], h: PLACE[1] }, [
    box({ ...BLOCK, skin: `rank_json.rank_step${n}` }, [
      series('nameBox', [n], () =>
        box({ y: 18, w: 196, h: 160, touch: 'through' }, [
          series('nameTxt', [n], () => count('', { y: 0, w: 196, h: 34, size: 25, align: 'center' })),
          series('titleTxt', [n], () => hint('', { y: 34, w: 196, h: 30, size: 21, align: 'center' })),
          series('likeBox', [n], () =>
            box({ y: 68, w: 196, h: 60, touch: 'through' }, [
              series('like', [n], () => button('', 'rank_json.like')),
              image('arena_json.liked', { x: 38, w: 32, h: 32 }),
              series('likeTxt', [n], () => count('', { x: 76, w: 80, align: 'center' })),
            ]),
          ),
        ]),
      ),
    ]),
    series('role', [n], () => box(FEET, [])),
    series('starBox', [n], () => box({ x: 66, y: BLOCK.y - 26, w: 100, h: 20, touch: 'none' }, [])),
    series('titleItem', [n], () => use(commonTitleItemUI, { x: 52, y: 0, scale: 0.6, visible: false })),
    image(`share_json.share_rank${n}`, { x: 82, y: BLOCK.y + 6, w: 68, h: 68 }),
  ])
}
/** Nobody holds it yet: the shadow of whoever will. */
const vacancy = (n: (typeof PLACES)[number]) => {
  // The same spot as the holder's, so that the two cover each other when one takes the other's
  // turn.
  const [x, y] = SPOTS[n - 1]!
  // The shadow on the first place is larger. Subtracting its side from BLOCK.y + 22 below puts the
  // lower edge 22 under the block's top, whichever size it has.
  const side = n > 1 ? 205 : 230
  // One numbered box around block, shadow and medal lets a place's whole vacancy be shown or
  // hidden at once.
  return box({ x, y, w: PLACE[0], h: PLACE[1] }, [
    series('vacant', [n], () =>
      box({ x: 0, y: 0, w: PLACE[0], h: PLACE[1], touch: 'none' }, [
        box({ ...BLOCK, skin: `rank_json.rank_step${n}` }, [hint('虚位以待', { y: 50, w: 196, align: 'center' })]),
        image(`rank_json.rank_nobody${n}`, { y: BLOCK.y + 22 - side, w: side, h: side }),
        image(`share_json.share_rank${n}`, { x: 82, y: BLOCK.y + 6, w: 68, h: 68 }),
      ]),
    ),
  ])
}
export const LegionRankItemUI = layout(660, 112, [
  image('common_json.row', { x: 0, y: 0, w: 660, h: 112 }),
  { rankImg: image('share_json.share_rank1', { x: 16 }), rankLab: price('', { x: 12, w: 78, align: 'center', size: 28 }) },
  { groupLab: name('', { x: 106, y: 16, w: 300, align: 'left' }), leaderLab: hint('', { x: 106, y: 60, w: 300, align: 'left' }) },
  { levelLab: text('', { x: 410, y: 18, w: 100, size: 24, align: 'left' }), memberLab: hint('', { x: 410, y: 60, w: 110, align: 'left' }) },
  { capLab: text('', { right: 12, w: 136, size: 24, align: 'right' }) },
])
/**
 * Level, members and power are finished texts and are shown as they come, also for a vacant row,
 * so the caller has to leave them empty there.
 */
export interface Legion {
  rank: number
  /** Left out: nobody stands there. */
  name?: string
  leader: string
  level: string
  members: string
  power: string
  tap: () => void
}
export const LegionRankItem = cell(LegionRankItemUI, (ui, { rank, name, leader, level, members, power, tap }: Legion) => {
  drawMedal(ui.rankImg, ui.rankLab, rank)
  // Without a name the row reads as vacant, and the leader's line is emptied with it.
  ui.groupLab.text = name ?? '虚位以待'
  ui.leaderLab.text = name ? `团长:${leader}` : ''
  // Set for vacant rows too, so `tap` must cope with a place nobody holds.
  ui.setClickHandler(tap)
  ui.levelLab.text = level
  ui.memberLab.text = members
  ui.capLab.text = power
})
/** A hero among those of all players. */
export interface RankedHero {
  rank: number
  /** Left out: nobody stands there. */
  tid?: number
  stars?: number
  skin?: number
  owner: string
  color?: string | number
  power: string
  tap: () => void
}
/**
 * A missing tid becomes 0 and stands for a vacant place: card and owner hint are hidden and the
 * name gives way to the vacancy text.
 */
export const HeroRankItem = cell(
  layout(640, 128, [
    image('common_json.row', { x: 0, y: 0, w: 640, h: 128 }),
    { rankImg: image('share_json.share_rank1', { x: 18 }), rankLab: price('', { x: 14, w: 78, align: 'center', size: 28 }) },
    { hero: use(NewRoleBagCellUI, { x: 108, y: 15, scale: 0.86, touch: 'none' }) },
    { nameLab: name('', { x: 230, y: 14, w: 230, align: 'left', size: 25 }) },
    { ownerHint: hint('拥有者:', { x: 230, y: 50, w: 200, align: 'left', size: 21 }) },
    { ownerLab: text('', { x: 230, y: 78, w: 230, align: 'left', size: 23 }) },
    { powerLab: text('', { right: 14, w: 160, size: 23, align: 'center' }) },
  ]),
  (ui, { rank, tid = 0, stars, skin, owner, color = '', power, tap }: RankedHero) => {
    drawMedal(ui.rankImg, ui.rankLab, rank)
    ui.hero.visible = ui.ownerHint.visible = tid > 0
    // Skipped for a vacant place; the card keeps its former hero but is hidden by the line above.
    if (tid) drawHero(ui.hero, { tid, stars, skin })
    // A tid that getFighter doesn't know leaves the name empty, which is different from a vacant
    // place.
    ui.nameLab.text = tid ? (getFighter(tid)?.name ?? '') : '虚位以待'
    ui.ownerLab.text = owner
    // Written each time, with an empty default, so that one owner's color doesn't pass to the
    // next.
    ui.ownerLab.color = color
    ui.powerLab.text = power
    ui.setClickHandler(tap)
  },
)
/**
 * The strip for the player's own standing, used under the players' and the legions' lists alike.
 * It starts at 520 - 22 - 82 = 416 on the sheet, 6 below the lists, which end at 22 + 388 = 410.
 */
const OWN = { bottom: 22, w: 676, h: 82, skin: 'common/bg/itembg.png', rim: [22, 6, 22, 6] as const } as const
/** One ranking: its first three can be liked, everybody else stands below them. */
export const RankWinUI = layout([
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PAPER - 30, w: 720, h: 20, touch: 'none' }, [image(FAME, { x: -120, y: -1300 })]),
    { gloryBox: box({ ...podium(FOOT + PAPER - 92), touch: 'none' }, []) },
    box(podium(FOOT + PAPER - 92), [vacancy(2), vacancy(3), vacancy(1)]),
    box(podium(FOOT + PAPER - 92), [series('fighter', [2], holder), series('fighter', [3], holder), series('fighter', [1], holder)]),
    { titleLabel: heading(), tipBtn: button('', 'share_json.share_help', { x: 262, y: 22 }) },
    { btnAward: seat('目标', 'arena_json.prizes', { right: 8, y: 84 }) },
    paper({ h: PAPER, rim: 0 }, [
      {
        listBox: box({ w: 700, h: PAPER }, [
          { list: list(CommonRankCell, { y: 22, w: 640, h: 388, gap: 6 }) },
          { heroList: list(HeroRankItem, { y: 22, w: 640, h: 388, gap: 6, visible: false }) },
          box(OWN, [
            { rankLv: name('', { x: 0, w: 300, align: 'left' }), roleName: hint('', { x: 300, w: 120 }) },
            { powerTxt: text('', { right: 0, w: 230, lines: 2, size: 22, align: 'right', verticalAlign: 'middle' }) },
          ]),
        ]),
      },
      {
        legionBox: box({ w: 700, h: PAPER, visible: false }, [
          { legionList: list(LegionRankItem, { y: 22, w: 660, h: 388, gap: 6 }) },
          box(OWN, [
            { legionRank: name('', { x: 0, w: 100, align: 'left' }), legionName: name('', { x: 104, w: 240, align: 'left', size: 25 }) },
            {
              legionLv: text('', { x: 346, w: 84, size: 23, align: 'left' }),
              legionNum: text('', { x: 432, w: 80, size: 23, align: 'left' }),
            },
            { legionPower: text('', { right: 0, w: 118, size: 23, align: 'right' }) },
            { nullBox: hint('您尚未加入军团', { w: 400, align: 'center', visible: false }) },
          ]),
        ]),
      },
    ]),
    foot([tabList]),
  ]),
])

/** A goal that pays everybody once somebody has reached it. */
export interface Target {
  title: string
  prize: Item
  /** Missing while nobody has. */
  first?: { head: string; name: string; id: number; color?: string | number }
  /**
   * Runs from the button beside the first achiever, which is hidden while there is none.
   */
  look: () => void
  isClaimed: boolean
  claim: () => void
}
/**
 * The achiever's box and the vacancy text lie in the same area and must not show together. Head
 * and name stand outside hasBox, so hiding that box alone wouldn't hide them.
 */
export const RankAwardItemUI = layout(628, 176, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 176 }),
  { titleLb: text('', { x: 18, y: 8, w: 592, size: 24, align: 'left' }) },
  { item: use(ItemCellUI, { x: 16, y: 50, scale: 0.96 }) },
  {
    hasBox: box({ x: 150, y: 46, w: 300, h: 126, touch: 'through' }, [
      image('rank_json.laurel', { x: -2, y: 0, w: 122, h: 122 }),
      hint('首位达成', { x: 126, y: 8, w: 170, align: 'left' }),
      { checkBtn: button('查看', 'common_json.btn_16', { x: 126, y: 70, w: 120, h: 52 }) },
    ]),
  },
  { head: use(HeadItemCell2UI, { x: 170, y: 70, scale: 0.72 }), nameTxt: name('', { x: 276, y: 84, w: 176, size: 22, align: 'left' }) },
  { noTxt: hint('虚位以待', { x: 150, y: 94, w: 300, align: 'center' }) },
  { getBtn: button('领 取', 'common_json.btn_Small4', { right: 14, y: 82 }), getImg: image('rank_json.getted', { right: 36, y: 62 }) },
])
export const RankAwardItem = cell(RankAwardItemUI, (ui, { title, prize, first, isClaimed, claim, look }: Target) => {
  ui.titleLb.text = title
  drawItem(ui.item, prize)
  ui.hasBox.visible = ui.head.visible = ui.nameTxt.visible = !!first
  ui.noTxt.visible = !first
  ui.nameTxt.text = first?.name ?? ''
  // Also called without an achiever, with id 0; the head is hidden by then.
  headOf(ui.head).setDateByHead(first?.head, first?.id ?? 0)
  ui.nameTxt.color = first?.color ?? ''
  ui.checkBtn.setClickHandler(look)
  // The prize can be claimed once somebody has reached the goal and until it has been taken. With
  // an achiever and isClaimed false the button and its dot show; after claiming, the mark takes
  // their place; with neither, both stay away.
  ui.getBtn.visible = ui.getBtn.showPoint = !!first && !isClaimed
  ui.getImg.visible = isClaimed
  ui.getBtn.setClickHandler(claim)
})
/**
 * The button below the list claims everything at once. It shares the name getBtn with the button
 * in each row but belongs to the window's own ui.
 */
export const RankAwardWinUI = layout(
  sheet({ title: '目标奖励' }, [
    { list: list(RankAwardItem, { w: 628, h: 780, gap: 8 }) },
    { getBtn: button('一键领取', 'common_json.btn_Normal4', { w: 260 }) },
  ]),
)
/**
 * `time` is a finished text, and `place` counts from 1 as for the other medals.
 */
export interface Achiever {
  place: number
  id: number
  head: string
  name: string
  time: string
}
export const RankAwardFiveItemUI = layout(600, 108, [
  image('common_json.row', { x: 0, y: 0, w: 600, h: 108 }),
  { imgRank: image('share_json.share_rank1', { x: 16 }), rankLb: price('', { x: 14, w: 74, align: 'center', size: 28 }) },
  { head: use(HeadItemCell2UI, { x: 100, scale: 0.8 }) },
  { nameLb: name('', { x: 206, y: 18, w: 370, align: 'left', size: 25 }), timeLb: hint('', { x: 206, y: 58, w: 370, align: 'left' }) },
])
export const RankAwardFiveItem = cell(RankAwardFiveItemUI, (ui, { place, id, head, name, time }: Achiever) => {
  drawMedal(ui.imgRank, ui.rankLb, place)
  headOf(ui.head).setDateByHead(head, id)
  ui.nameLb.text = name
  ui.timeLb.text = time
})
/**
 * List and empty note share one box, so the window's code has to switch the note. Five rows of 108
 * with four gaps of 6 take 564 of the 570, so all five fit without scrolling.
 */
export const RankAwardFiveWinUI = layout(
  sheet({ title: '前五名达成的玩家' }, [
    box({ w: 600, h: 570 }, [{ list: list(RankAwardFiveItem, { w: 600, h: 570, gap: 6 }) }, { tips: nothing('暂无数据') }]),
  ]),
)
