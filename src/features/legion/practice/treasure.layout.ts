/*
 * Lays out the windows for chests, rewards, gifts and gift records, together with the cells of
 * their lists. A view hands each list plain row objects with finished texts and a function for the
 * tap, and the cell only copies them onto its parts. Parts that share a place, such as two pages
 * or a button and its mark, are told apart by visibility, which the views and cells switch.
 */
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { rewards } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { LegionPracticeTreasureItem } from '#features/legion/home/chest.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, line, list, name, panel, redDot, tab, text, use } from '#layout'
import { RankRewardItem } from '#windows/rank.layout'
import './practice.pictures'

interface Camp {
  camp: number
  red: boolean
  tap: () => void
}
const CampCell = cell(
  layout(84, 92, [
    { halo: image('common_json.halo', { w: 84, h: 84, visible: false }), campImg: image('common_json.camp_1', { w: 64, h: 64 }) },
    { red: redDot({ x: 56 }) },
  ]),
  (ui, { camp, red, tap }: Camp) => {
    // The camp number is part of the picture's name, camp 5 giving common_json.camp_5, so a new
    // camp needs a picture named alike.
    ui.campImg.skin = `common_json.camp_${camp}`
    // The halo comes from the cell's own selection and not from the row, so the row need not know
    // which camp is chosen.
    ui.halo.visible = ui.selected
    ui.red.visible = red
    ui.setClickHandler(tap)
  },
)
/**
 * The button and the mark both sit at the right edge; the cell shows only one of them at a time.
 */
export const LegionPracticePassRewardItemUI = layout(628, 118, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 118 }),
  { diffLb: name('', { x: 14, w: 150, size: 25 }), list: rewards(290) },
  {
    btnGet: button('领 取', 'common_json.btn_Small4', { right: 14 }),
    gotImg: image('legionPractice_json.got', { right: 40, visible: false }),
  },
])
export interface PassReward {
  name: string
  items: { id: number; num: number }[]
  /**
   * Not yet passed, ready to be claimed, and already claimed. The store tests for claimed first,
   * so that wins over passed.
   */
  state: 'wait' | 'take' | 'done'
  take: () => void
}
/**
 * Sets every switch for every state, so a row that goes from take to done loses its button and
 * gains the mark. In wait the button stays visible but disabled. Within the function, name is the
 * row's text and not the layout helper of that name.
 */
export const LegionPracticePassRewardItem = cell(LegionPracticePassRewardItemUI, (ui, { name, items, state, take }: PassReward) => {
  ui.diffLb.text = name
  ui.list.dataSource = items
  ui.btnGet.visible = state !== 'done'
  ui.btnGet.disabled = state === 'wait'
  ui.gotImg.visible = state === 'done'
  ui.btnGet.setClickHandler(take)
})
/**
 * The pages lie in one box of 628 by 700 and the second starts hidden; the view's draw chooses
 * between them by tab index, so the tab names must keep their order. The title given here is
 * replaced there too.
 */
export const LegionPracticeTreasureViewUI = layout(
  sheet({ title: '幻境宝藏', gap: 10 }, [
    { topTabs: tab('阵营宝藏,通关奖励') },
    box({ w: 628, h: 700 }, [
      {
        treasureBox: box({ w: 628, h: 700 }, [
          { campTabs: list(CampCell, { x: 0, y: 6, w: 90, h: 500, gap: 6 }) },
          image('legion/bg/vault.png', { right: 0, y: 0 }),
          { list: list(LegionPracticeTreasureItem, { right: 5, y: 6, w: 510, h: 678, gap: 0 }) },
        ]),
      },
      { passBox: box({ w: 628, h: 700, visible: false }, [{ passList: list(LegionPracticePassRewardItem, { w: 628, gap: 6 }) }]) },
    ]),
  ]),
)
/** What getting through a difficulty brings, and what the places of the ranking do. */
export const LegionPracticeRewardViewUI = layout(
  sheet({ title: '通关奖励', gap: 10 }, [
    { tab: tab('通关奖励,排名奖励') },
    box({ w: 628, h: 36 }, { headLb1: hint('难度', { x: 14, w: 150, align: 'center' }), headLb2: hint('奖励', { x: 180, w: 290 }) }),
    box({ w: 628, h: 700 }, [
      { passList: list(LegionPracticePassRewardItem, { y: 0, w: 628, h: 700, gap: 5 }) },
      { rankList: list(RankRewardItem, { y: 0, w: 612, h: 700, gap: 5, visible: false }) },
    ]),
  ]),
)
/** Somebody who could use an order. */
export interface Friend {
  head: string
  playerId: number
  level: string
  playerName: string
  fightValue: string
  /**
   * Orders received against the most allowed, as finished text such as 1/3.
   */
  times: string
  /**
   * True when the member can get no more, but also for every row once the player has no gifts
   * left.
   */
  isFull: boolean
  give: () => void
}
/**
 * The level stands under the face, name and strength in the middle, and the count and button at
 * the right.
 */
export const LegionPracticeGiveItemUI = layout(628, 106, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 106 }),
  { headItem: use(HeadItemCell2UI, { x: 12, scale: 0.8 }), levelLb: count('', { x: 12, y: 72, w: 88, align: 'center', size: 21 }) },
  { nameLb: name('', { x: 112, y: 14, w: 240, align: 'left', size: 25 }), fightLb: hint('', { x: 112, y: 56, w: 240, align: 'left' }) },
  { timesLb: text('', { x: 358, w: 100, align: 'center' }), btnGive: button('赠 送', 'common_json.btn_17', { right: 12, w: 140 }) },
])
const LegionPracticeGiveItem = cell(LegionPracticeGiveItemUI, (ui, friend: Friend) => {
  headOf(ui.headItem).setDateByHead(friend.head, friend.playerId)
  ui.levelLb.text = friend.level
  ui.nameLb.text = friend.playerName
  ui.fightLb.text = friend.fightValue
  ui.timesLb.text = friend.times
  // Only greyed, not disabled like the claim button of a pass reward, because give itself has a
  // tip for each limit.
  ui.btnGive.gray = friend.isFull
  ui.btnGive.setClickHandler(friend.give)
})
/**
 * The number in leftLb is only a filler until the view writes the gifts that are left. The column
 * heads are placed by hand, so they have to move along with the parts of the row.
 */
export const LegionPracticeGiveViewUI = layout(
  sheet({ title: '赠送', gap: 8 }, [
    box({ w: 628, h: 36 }, [hint('主公', { x: 30, w: 90 }), hint('信息', { x: 112, w: 200 }), hint('受赠次数', { x: 350, w: 120 })]),
    { list: list(LegionPracticeGiveItem, { w: 628, h: 640, gap: 1 }) },
    line({ gap: 40 }, { leftLb: text('今日剩余赠送次数：99'), linkLb: button('赠送记录', 'common_json.btn_16') }),
  ]),
)
/** The gifts of a day: beneath the date one line for each. */
export const LegionPracticeGiveRecordItemUI = layout(560, 40, [{ dateLb: name('', { y: 0, w: 300, size: 25 }) }])
/**
 * The panel starts empty, and the view adds a group for each day. The notice for an empty list
 * takes the same box and is hidden at first.
 */
export const LegionPracticeGiveRecordViewUI = layout(
  sheet({ title: '赠送记录' }, [
    box({ w: 600, h: 640 }, { recordPanel: panel({ w: 600, h: 640 }), noneBox: use(ShowNoneViewUI, { visible: false }) }),
  ]),
)
