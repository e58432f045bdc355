/*
 * Describes the rows and windows of the team battle, from finding a team and setting it up to
 * opponents, ranking, reports and rewards. A row pairs a layout, which fixes where things stand,
 * with a drawing function, which copies one plain object into it. Those objects bring finished
 * texts and their own callbacks, so the rows ask no store and decide little beyond what is
 * visible, gray or labelled. The windows place lists, buttons and boxes under names; filling them
 * and switching between boxes that overlap is left to the code that uses them.
 */
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ItemJBN2 } from '#cells/item-cell'
import { drawMedal } from '#cells/medal'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { SettingArtifactItem } from '#features/gear/artifacts/artifacts.layout'
import { sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, input, layout, line, list, name, price, redDot, row, tab, text, use } from '#layout'
import type { Item } from '#state/items'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import { LONGEST_NAME } from './rules'
import { drawMember, type Member, ThreeBattleHeadItem, ThreeBattleHeadItemUI } from './three-player-battle.layout'
import './three-player-battle.pictures'

/**
 * The width shared by the windows' boxes and most rows. Positions inside the rows are counted
 * against it, so a change here means checking them as well.
 */
const WIDE = 628
/**
 * The members of a team side by side. Callers choose only the place: the size is spread in after
 * `set` and so can't be overridden.
 */
const heads = (set: { x: number; y: number }) => list(ThreeBattleHeadItem, { ...set, w: 322, h: 108, gap: 5, across: true, align: 'left' })

/** A team that can be joined. */
export interface Offer {
  name: string
  power: string
  members: Member[]
  /**
   * Only the value: the row itself puts 等级： before it, as it puts 战力： before `limit`.
   */
  level: string
  limit: string
  /**
   * 'open' offers the button, 'asked' turns it gray with another label, and 'full' puts a picture
   * in its stead.
   */
  state: 'open' | 'asked' | 'full'
  tap: () => void
}
/**
 * The button and the picture for a full team lie over each other on the right, so the drawing
 * function must show just one of them.
 */
export const ThreeBattleTeamTabItem1UI = layout(WIDE, 214, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 214 }),
  { nameLb: name('', { x: 18, y: 12, w: 320, align: 'left' }), teamAct: price('', { right: 18, y: 12, w: 250, align: 'right' }) },
  { teamList: heads({ x: 14, y: 54 }) },
  { lvLb: hint('', { x: 18, y: 172, w: 250, align: 'left' }), actNumLb: hint('', { x: 280, y: 172, w: 330, align: 'left' }) },
  { btn: button('申 请', 'common_json.btn_New4', { right: 20, y: 84 }), maxImg: image('threeBattle_json.full', { right: 66, y: 76 }) },
])
/**
 * Sets each property on every draw, also back to its usual value. A cell drawn first with an
 * 'asked' offer and then with an 'open' one would otherwise stay gray.
 */
export const ThreeBattleHallTab1Item = cell(ThreeBattleTeamTabItem1UI, (ui, { name, power, members, level, limit, state, tap }: Offer) => {
  ui.nameLb.text = name
  ui.teamAct.text = power
  ui.teamList.dataSource = members
  ui.lvLb.text = `等级：${level}`
  ui.actNumLb.text = `战力：${limit}`
  ui.btn.visible = state !== 'full'
  ui.maxImg.visible = state === 'full'
  ui.btn.label = state === 'asked' ? '已申请' : '申 请'
  ui.btn.gray = state === 'asked'
  // Set whatever the state is, so `tap` belongs to the offer drawn last and not to an earlier one.
  ui.btn.setClickHandler(tap)
})
export interface Invitation {
  name: string
  power: string
  members: Member[]
  /**
   * Called with true for 同意 and with false for 拒绝.
   */
  answer: (isYes: boolean) => void
}
/**
 * Both buttons are there at once, as an invitation has no state of its own: it waits for one of
 * two answers.
 */
export const ThreeBattleTeamTabItem2UI = layout(WIDE, 176, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 176 }),
  { nameLb: name('', { x: 18, y: 12, w: 320, align: 'left' }), teamAct: price('', { right: 18, y: 12, w: 250, align: 'right' }) },
  { teamList: heads({ x: 14, y: 56 }) },
  {
    btn1: button('同 意', 'common_json.btn_Small4', { x: 346, y: 80 }),
    btn2: button('拒 绝', 'common_json.btn_16', { x: 484, y: 80, w: 132 }),
  },
])
export const ThreeBattleHallTab2Item = cell(ThreeBattleTeamTabItem2UI, (ui, { name, power, members, answer }: Invitation) => {
  ui.nameLb.text = name
  ui.teamAct.text = power
  ui.teamList.dataSource = members
  ui.btn1.setClickHandler(() => answer(true))
  ui.btn2.setClickHandler(() => answer(false))
})
/** A seat of one's own team. */
export const ThreeBattleTeamTabItem3UI = layout(WIDE, 244, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 244 }),
  {
    haveBox: box({ w: WIDE, h: 244, touch: 'through' }, [
      { headItem: use(ThreeBattleHeadItemUI, { x: 18, y: 10 }) },
      { nameLb: name('', { x: 136, y: 10, w: 330, align: 'left' }), teamAct: text('', { x: 136, y: 48, w: 330, align: 'left' }) },
      { awayLb: hint('', { x: 136, y: 86, w: 330, align: 'left' }) },
      { list: list(legionBattleRoleHead, { y: 126, w: 628, h: 116, gap: 0, across: true }) },
      { outBtn: button('踢 出', 'common_json.btn_16', { right: 18, y: 30, w: 130 }) },
    ]),
  },
  {
    noneBox: box({ w: WIDE, h: 244, touch: 'through' }, [
      { addBtn: button('', 'threeBattle_json.seat', { y: 40 }) },
      hint('点击可查看申请列表或邀请玩家加入队伍', { y: 160, w: 560, align: 'center' }),
      { red: redDot({ x: 354, y: 36 }) },
    ]),
  },
])
/**
 * The three tabs share one box of 870, in which only the first tab's list and the button for a new
 * team are visible at the start. list1 ends at 780 to leave room for that button, while list2 may
 * go down to 860. The three seats take 3 * 244 + 2 * 6 = 744, which leaves 126 for the row of
 * buttons at the bottom.
 */
export const ThreeBattleTeamHallViewUI = layout(
  sheet({ title: '组队大厅', gap: 10 }, [
    box({ w: WIDE, h: 56 }, [
      { tabBtn: tab('队伍大厅,受邀队伍,我的队伍', 'common_json.tab_12', { x: 0 }) },
      { inviteRed: redDot({ x: 282, y: -6 }), ownRed: redDot({ x: 432, y: -6 }) },
    ]),
    box({ w: WIDE, h: 870 }, [
      {
        list1: list(ThreeBattleHallTab1Item, { w: WIDE, h: 780, y: 0, gap: 8 }),
        list2: list(ThreeBattleHallTab2Item, { w: WIDE, h: 860, y: 0, gap: 8, visible: false }),
      },
      { createBtn: button('组建队伍', 'common_json.btn_9', { bottom: 0 }) },
      {
        teamBox: box({ w: WIDE, h: 870, visible: false }, [
          column(
            { y: 0, w: WIDE, gap: 6 },
            { seat1: use(ThreeBattleTeamTabItem3UI), seat2: use(ThreeBattleTeamTabItem3UI), seat3: use(ThreeBattleTeamTabItem3UI) },
          ),
          line({ bottom: 8, gap: 14 }, [
            { editBtn: button('设 置', 'common_json.btn_15'), leaveBtn: button('退 出', 'common_json.btn_10', { w: 170 }) },
            { signBtn: button('报 名', 'common_json.btn_9', { w: 210 }) },
          ]),
        ]),
      },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)

/** What a team is called, and what it asks of those who apply. */
const choice = <L extends string>(title: string, lb: L) =>
  row({ w: 600, gap: 14 }, [
    text(title, { w: 130 }),
    { [`${lb}Less`]: button('', 'common_json.btn_common_arrow1') } as { readonly [K in `${L}Less`]: ReturnType<typeof button> },
    box({ w: 300, h: 56, skin: 'common_json.common_bottom' }, { [`${lb}Lb`]: text('', { w: 260, align: 'center' }) } as {
      /**
       * A computed key widens to any string, so the casts give the names back to the type: 'level'
       * yields levelLess, levelLb and levelMore. Without them a misspelt name would pass the
       * compiler.
       */
      readonly [K in `${L}Lb`]: ReturnType<typeof text>
    }),
    { [`${lb}More`]: button('', 'common_json.btn_common_arrow2') } as { readonly [K in `${L}More`]: ReturnType<typeof button> },
  ])
/**
 * Only the name is typed in, up to LONGEST_NAME characters. Level and power are texts between two
 * arrows, so their values come from the code behind the arrows.
 */
export const ThreeBattleTeamSetViewUI = layout(
  sheet({ title: '队伍设置', gap: 24 }, [
    row({ w: 600, gap: 14 }, [
      text('队伍名称', { w: 130 }),
      box({ w: 440, h: 60, skin: 'common_json.common_bottom' }, { nameInput: input('请输入队伍名称', { w: 400, maxChars: LONGEST_NAME }) }),
    ]),
    choice('等级要求', 'level'),
    choice('战力要求', 'power'),
    hint('满足要求的主公方可申请入队', { w: 600, align: 'center' }),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)

/** Somebody who wants to join, or could be invited. */
export interface Player {
  member: Member
  name: string
  power: string
  /**
   * Chooses the buttons: true shows 同意 and 拒绝, false shows 邀请.
   */
  isAsking: boolean
  /**
   * Matters only while isAsking is false, as the button it changes is hidden otherwise. Leaving it
   * out means not invited.
   */
  isInvited?: boolean
  /**
   * For somebody who applies it tells yes or no; for somebody to be invited it is called with true
   * only.
   */
  answer: (isYes: boolean) => void
}
/**
 * All three buttons stand at the right edge, the one for inviting over the other two. The pair
 * just fits side by side: 10 + 118 = 128, and the next begins at 136.
 */
export const ThreeBattlePlayerItemUI = layout(600, 128, [
  image('common_json.row', { x: 0, y: 0, w: 600, h: 128 }),
  { item: use(ThreeBattleHeadItemUI, { x: 14, y: 8 }) },
  {
    nameLb: name('', { x: 132, y: 24, w: 210, align: 'left', size: 24 }),
    teamAct: text('', { x: 132, y: 66, w: 210, size: 23, align: 'left' }),
  },
  {
    tongYiBtn: button('同 意', 'common_json.btn_Small4', { right: 136, w: 118 }),
    juJueBtn: button('拒 绝', 'common_json.btn_16', { right: 10, w: 118 }),
  },
  { yaoQingBtn: button('邀 请', 'common_json.btn_15', { right: 14, w: 150 }) },
])
/**
 * One row for both lists of the window. Its handlers are all set each time, since the hidden
 * buttons can't be tapped anyway.
 */
export const ThreeBattlePlayerItem1 = cell(ThreeBattlePlayerItemUI, (ui, { member, name, power, isAsking, isInvited, answer }: Player) => {
  drawMember(ui.item, member)
  ui.nameLb.text = name
  ui.teamAct.text = power
  ui.tongYiBtn.visible = ui.juJueBtn.visible = isAsking
  ui.yaoQingBtn.visible = !isAsking
  ui.yaoQingBtn.label = isInvited ? '已邀请' : '邀 请'
  // isInvited may be undefined, hence the `!!` for a plain boolean.
  ui.yaoQingBtn.gray = !!isInvited
  ui.tongYiBtn.setClickHandler(() => answer(true))
  ui.juJueBtn.setClickHandler(() => answer(false))
  ui.yaoQingBtn.setClickHandler(() => answer(true))
})
/**
 * The same cell under a second name: a change to the one changes the other.
 */
export const ThreeBattlePlayerItem2 = ThreeBattlePlayerItem1
/**
 * Both lists lie in the same place and differ only in whether they are visible at first.
 */
const players = (visible: boolean) => list(ThreeBattlePlayerItem1, { w: 600, h: 660, gap: 8, visible })
/**
 * The first tab holds those who apply, the second those who can be invited, and list1 and list2
 * follow that order. The text for an empty list starts out blank and has to be set before noneBox
 * is shown.
 */
export const ThreeBattlePlayerViewUI = layout(
  sheet({ title: '玩家列表' }, [
    box({ w: 600, h: 56 }, [{ tabBtn: tab('申请列表,邀请玩家', 'common_json.tab_12', { x: 0 }), red: redDot({ x: 130, y: -6 }) }]),
    box({ w: 600, h: 660 }, [
      { list1: players(true), list2: players(false) },
      {
        noneBox: box({ w: 400, h: 150, visible: false }, [
          image('common_json.nothing', { y: 0 }),
          { noneLbTips: hint('', { y: 108, w: 400, align: 'center' }) },
        ]),
      },
    ]),
    { btn: button('一键清空', 'common_json.btn_10') },
  ]),
)

/** A seat in the order of fights. */
export const ThreeBattleArrayItemUI = layout(WIDE, 244, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 244 }),
  { nameLb: name('', { x: 20, y: 18, w: 300, align: 'left' }), teamAct: text('', { x: 20, y: 62, w: 300, align: 'left' }) },
  { shenQiList: list(SettingArtifactItem, { right: 14, y: 12, w: 312, h: 100, gap: 6, across: true }) },
  { list: list(legionBattleRoleHead, { y: 122, w: 628, h: 116, gap: 0, across: true }) },
])
/**
 * Lies in the gap between two seats. A seat is 244 high and the next begins at 306, so the first
 * button stands at 244 and the second, below the seat from 306 to 550, at 550.
 */
const swap = (y: number) => button('对 调', 'common_json.btn_16', { x: 239, y })
/**
 * The seats stand in the order of fights from top to bottom. btn3 lies between the first two and
 * btn4 between the last two, so the first and the third have no button of their own for changing
 * places. The last seat ends at 612 + 244 = 856, the height of the box.
 */
export const ThreeBattleArrayViewUI = layout(
  sheet({ title: '组队布阵' }, [
    box({ w: WIDE, h: 856 }, [
      {
        item1: use(ThreeBattleArrayItemUI, { x: 0, y: 0 }),
        item2: use(ThreeBattleArrayItemUI, { x: 0, y: 306 }),
        item3: use(ThreeBattleArrayItemUI, { x: 0, y: 612 }),
      },
      { btn3: swap(244), btn4: swap(550) },
    ]),
    line(
      { gap: 40 },
      { btn1: button('个人布阵', 'common_json.btn_15', { w: 220 }), btn2: button('保存调整', 'common_json.btn_Normal4', { w: 220 }) },
    ),
  ]),
)

/** A team that can be fought. */
export interface Foe {
  name: string
  power: string
  score: string
  members: Member[]
  /**
   * Called on a tap of 挑战; the row passes nothing, so the callback must know its team already.
   */
  fight: () => void
}
/**
 * The score stands right above the button, and the heads keep to the left half: they end at 14 +
 * 322 = 336.
 */
export const ThreeBattleActItemUI = layout(WIDE, 176, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 176 }),
  { nameLb: name('', { x: 18, y: 12, w: 300, align: 'left' }), teamAct: text('', { right: 18, y: 14, w: 280, size: 24, align: 'right' }) },
  { list: heads({ x: 14, y: 56 }) },
  {
    scoreLb: text('', { right: 14, y: 62, w: 250, size: 24, align: 'center' }),
    btn: button('挑 战', 'common_json.btn_New4', { right: 54, y: 102 }),
  },
])
export const ThreeBattleActItem = cell(ThreeBattleActItemUI, (ui, { name, power, score, members, fight }: Foe) => {
  ui.nameLb.text = name
  ui.teamAct.text = power
  ui.scoreLb.text = score
  ui.list.dataSource = members
  ui.btn.setClickHandler(fight)
})
/**
 * The line of text above the list is blank until it is set.
 */
export const ThreeBattleActViewUI = layout(
  sheet({ title: '挑战列表' }, [
    { lb: text('', { w: 600, align: 'center' }) },
    { list: list(ThreeBattleActItem, { w: WIDE, h: 740, gap: 8 }) },
    { btn: button('刷 新', 'common_json.btn_15', { w: 220 }) },
  ]),
)

export interface Ranked {
  /**
   * The place as a number, from which drawMedal decides between picture and text.
   */
  rank: number
  name: string
  power: string
  score: string
  members: Member[]
}
/**
 * The medal and the strip with the number share the left edge; drawRanked shows one or the other.
 */
export const ThreeBattleRankItem1UI = layout(WIDE, 150, [
  { bgImg: image('common_json.row', { x: 0, y: 0, w: WIDE, h: 150 }) },
  { rankImg: image('share_json.share_rank1', { x: 12 }) },
  {
    rankLbBox: strip({ x: 8, w: 76, h: 44 }, { rankLb: price('', { w: 74, size: 25, align: 'center' }) }),
  },
  { teamName: name('', { x: 96, y: 6, w: 290, h: 34, align: 'left', size: 25 }) },
  { list: heads({ x: 94, y: 38 }) },
  {
    actLb: text('', { right: 12, y: 50, w: 190, size: 23, align: 'right' }),
    scoreLb: text('', { right: 12, y: 88, w: 190, size: 23, align: 'right' }),
  },
])
/**
 * Stands apart from the cell because the ranking window also holds myItem, which has this layout
 * but isn't a row of a list.
 */
export const drawRanked = (ui: InstanceType<typeof ThreeBattleRankItem1UI>, { rank, name, power, score, members }: Ranked) => {
  drawMedal(ui.rankImg, ui.rankLb, rank)
  // Must come after drawMedal, as it reads whether the medal is visible and shows the strip only
  // without one.
  ui.rankLbBox.visible = !ui.rankImg.visible
  ui.teamName.text = name
  ui.list.dataSource = members
  ui.actLb.text = power
  ui.scoreLb.text = score
}
export const ThreeBattleRankItem1 = cell(ThreeBattleRankItem1UI, drawRanked)
export const ThreeBattleRankItem2 = cell(
  layout(WIDE, 106, [
    image('common_json.row', { x: 0, y: 0, w: WIDE, h: 106 }),
    { rankImg: image('share_json.share_rank1', { x: 32 }), rankLabel: name('', { x: 6, w: 130, size: 25 }) },
    { rewardList: list(ItemJBN2, { x: 144, w: 470, gap: 6, across: true, align: 'left' }) },
  ]),
  (ui, { rank, str, itemInfos }: { rank: number; str: string; itemInfos: Item[] }) => {
    // The label has no strip behind it here, so nothing has to be switched after drawMedal, unlike
    // in drawRanked.
    drawMedal(ui.rankImg, ui.rankLabel, rank, str)
    ui.rewardList.dataSource = itemInfos
  },
)
/**
 * The ranking keeps the bottom free for one's own row: 664 + 150 = 814 of 830. The rewards have no
 * such row, so their list takes the full height.
 */
export const ThreeBattleRankUI = layout(
  sheet({ title: '排行榜', gap: 10 }, [
    { tabBtn: tab('队伍排行,排行奖励', 'common_json.tab_12', { w: WIDE }) },
    box({ w: WIDE, h: 830 }, [
      {
        rankBox: box({ w: WIDE, h: 830 }, [
          { rankList: list(ThreeBattleRankItem1, { y: 0, w: WIDE, h: 664, gap: 6 }), myItem: use(ThreeBattleRankItem1UI, { bottom: 0 }) },
        ]),
      },
      { rewardBox: box({ w: WIDE, h: 830, visible: false }, { reawrdList: list(ThreeBattleRankItem2, { w: WIDE, h: 830, gap: 6 }) }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)

/**
 * One team in a report. Numbers come as finished texts, so signs and captions have to be in them
 * already.
 */
interface Side {
  name: string
  power: string
  rank: string
  score: string
  gain: string
  members: Member[]
}
export interface Report {
  /**
   * The attackers first, then the defenders, whichever of them is one's own team.
   */
  sides: readonly [Side, Side]
  isAttack: boolean
  /**
   * Speaks of the attackers and not of one's own team: with isAttack false and this true, the
   * defenders, and so one's own side, have lost.
   */
  isAttackWon: boolean
  time: string
}
/** The attackers above, the defenders below them. */
const side = <N extends 1 | 2>(n: N) => {
  // The heads begin 36 below the name and are 108 high, so the upper side ends at 44 + 36 + 108 =
  // 188, before the lower one begins at 208. That one ends at 352, within the row's 372.
  const y = n === 1 ? 44 : 208
  // Adds the side's number to the name, so 'list' becomes list1 or list2. The cast keeps that
  // exact name in the type, which a computed key would lose.
  const one = <K extends string, P>(key: K, part: P) => ({ [key + n]: part }) as { readonly [S in `${K}${N}`]: P }
  return [
    one('teamName', name('', { x: 18, y, w: 270, align: 'left', size: 24 })),
    one('list', heads({ x: 14, y: y + 36 })),
    one('img', image('threeBattle_json.threeBattle_Img31', { x: 354, y: y + 60 })),
    one('actLb', text('', { right: 14, y: y + 4, w: 300, size: 23, align: 'right' })),
    one('rankLb', text('', { right: 14, y: y + 42, w: 190, size: 23, align: 'right' })),
    one('scoreLb', text('', { right: 14, y: y + 76, w: 190, size: 23, align: 'right' })),
    one('addFen', text('', { right: 14, y: y + 110, w: 190, size: 23, align: 'right' })),
  ] as const
}
export const ThreeBattleReportItemUI = layout(WIDE, 372, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 372 }),
  { timeLb: hint('', { x: 18, y: 8, w: 300, align: 'left' }), battleType: image('threeBattle_json.threeBattle_Img33', { x: 340, y: 168 }) },
  ...side(1),
  ...side(2),
])
export const ThreeBattleReportItem = cell(
  ThreeBattleReportItemUI,
  (ui, { sides: [first, second], isAttack, isAttackWon, time }: Report) => {
    ui.timeLb.text = time
    // The sides get opposite pictures: if the attackers have won, the upper one gets 31 and the
    // lower one 30, otherwise the other way round.
    ui.img1.skin = `threeBattle_json.threeBattle_Img${isAttackWon ? 31 : 30}`
    ui.img2.skin = `threeBattle_json.threeBattle_Img${isAttackWon ? 30 : 31}`
    // Four cases: for an attack, 33 if it was won and 32 if not; for a defence, 34 if the
    // attackers have won and 35 if not.
    ui.battleType.skin = `threeBattle_json.threeBattle_Img${isAttack ? (isAttackWon ? 33 : 32) : isAttackWon ? 34 : 35}`
    ui.teamName1.text = first.name
    ui.teamName2.text = second.name
    ui.list1.dataSource = first.members
    ui.list2.dataSource = second.members
    ui.actLb1.text = first.power
    ui.actLb2.text = second.power
    ui.rankLb1.text = first.rank
    ui.rankLb2.text = second.rank
    ui.scoreLb1.text = first.score
    ui.scoreLb2.text = second.score
    ui.addFen1.text = first.gain
    ui.addFen2.text = second.gain
  },
)
export const ThreeBattleReportViewUI = layout(
  sheet({ title: '战报' }, [
    box({ w: WIDE, h: 880 }, [
      { list: list(ThreeBattleReportItem, { w: WIDE, h: 880, gap: 8 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)

export interface Reward {
  items: Item[]
  need: number
  count: number
  /**
   * -1: not reached yet, 0: can be claimed, 1: claimed. It isn't worked out from `count` and
   * `need` here, so the caller must keep the three in step.
   */
  stage: -1 | 0 | 1
  claim: () => void
}
export const ThreeBattleRewardItemUI = layout(WIDE, 140, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 140 }),
  { lb1: name('', { x: 18, y: 8, w: 130, align: 'left', size: 24 }), lb2: hint('', { x: 154, y: 8, w: 150, align: 'left' }) },
  { list: list(ItemJBN2, { x: 14, y: 48, w: 420, gap: 6, across: true, align: 'left' }) },
  { btn: button('领 取', 'common_json.btn_Small4', { right: 18, w: 150 }), getImg: image('threeBattle_json.getted', { right: 50 }) },
])
/**
 * With need 10, count 4 and stage -1 the row reads 挑战10次 and (4/10), over a gray button 未达成. At
 * stage 0 the button reads 领取, and at stage 1 the picture takes its place.
 */
export const ThreeBattleRewardItem = cell(ThreeBattleRewardItemUI, (ui, { items, need, count, stage, claim }: Reward) => {
  ui.lb1.text = `挑战${need}次`
  ui.lb2.text = `(${count}/${need})`
  ui.list.dataSource = items
  ui.btn.visible = stage < 1
  ui.btn.gray = stage < 0
  ui.btn.label = stage < 0 ? '未达成' : '领 取'
  ui.getImg.visible = stage === 1
  ui.btn.setClickHandler(claim)
})
export const ThreeBattleRewardViewUI = layout(
  sheet({ title: '挑战奖励' }, [{ list: list(ThreeBattleRewardItem, { w: WIDE, h: 800, gap: 8 }) }]),
)
