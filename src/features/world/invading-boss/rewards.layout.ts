/*
 * Lays out the sheets for lucky players, server rewards and personal goals, with the cells that
 * fill their rows. Names given in a layout, such as `list` or `rankLb`, become the members of `ui`
 * that cells and views write to. A view puts prepared rows into a list's `dataSource`, and the
 * cell shows them without working anything out. Anything that depends on the store is therefore
 * settled before it gets here.
 */
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { rule, sheet } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, price, row, text, use } from '#layout'
import type { Item } from '#state'
import './invading-boss.pictures'

/** One whom fortune smiled upon. */
export const invadeHeadItemUI = layout(168, 150, [
  { head: use(HeadItemCell2UI, { y: 0 }) },
  { nameLb: hint('', { y: 114, w: 168, align: 'center' }) },
])
export const InvadeHeadItem = cell(
  invadeHeadItemUI,
  (ui, { playerId, playerName, head }: { playerId: number; playerName: string; head: string }) => {
    ui.nameLb.text = playerName
    // The head needs the id as well as the picture, so both travel in the row.
    headOf(ui.head).setDateByHead(head, playerId)
  },
)
/** What some of those who took part are sent when a period ends, and who was sent it last. */
export const invadeLuckViewUI = layout(
  sheet({ title: '幸运大礼', gap: 14 }, [
    { tips: text('每期活动结束时，从本期参与过的玩家中随机抽取一批幸运儿,可获得幸运大礼，幸运大礼以邮件方式发放', { w: 580, lines: 3 }) },
    { list: list(ItemJBN2, { w: 470, across: true, gap: 18 }) },
    rule(),
    hint('上期活动幸运儿名单'),
    box({ w: 600, h: 222 }, [
      { headList: list(InvadeHeadItem, { w: 600, across: true, gap: 20 }) },
      { nonBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)

/**
 * A row of the reward preview, ready to show.
 */
interface Grade {
  level: number
  /**
   * Both bounds as one finished text, such as 10亿~20亿.
   */
  harm: string
  reward: Item[]
  /**
   * True for the grade reached and all those below it, not for the highest alone.
   */
  isReached: boolean
}
/** What all are sent when the server has hurt the invader so much. */
export const invadeRewardItemUI = layout(
  611,
  row({ skin: 'common_json.row', gap: 8 }, [
    { rankLb: price('10档', { w: 70, align: 'center' }), valLb: text('98.65亿~100亿', { w: 170, lines: 2, align: 'center' }) },
    { list: list(ItemJBN2, { w: 320, across: true, gap: 8 }) },
  ]),
)
export const InvadeRewardItem = cell(invadeRewardItemUI, (ui, { level, harm, reward, isReached }: Grade) => {
  ui.rankLb.text = `${level}档`
  ui.valLb.text = harm
  ui.list.dataSource = reward
  // Both cases are set, so a row filled a second time does not stay pale.
  ui.alpha = isReached ? 1 : 0.86
})
export const invadeRewardViewUI = layout(
  sheet({ title: '奖励预览', gap: 10 }, [
    line({ w: 600, h: 34, gap: 90 }, [hint('档次'), hint('全服累积伤害'), hint('奖励')]),
    { list: list(InvadeRewardItem, { w: 611, h: 560 }) },
    rule(),
    line({ w: 600, h: 40, gap: 16 }, [name('当前达到的档次奖励'), { rankLb: price('10档') }]),
    box({ w: 600, h: 100 }, [
      { rewardList: list(ItemJBN2, { w: 460, across: true, gap: 12 }) },
      { tips2: hint('全服累积伤害未达标', { w: 400, align: 'center', visible: false }) },
    ]),
    { tips: hint('活动结束后，奖励通过邮件发放', { w: 460, align: 'center' }) },
  ]),
)

/** A goal for what one player alone has done. */
export const invadeTargetItemUI = layout(
  611,
  row({ skin: 'common_json.row', gap: 10 }, [
    column({ gap: 4 }, [
      row({ h: 40 }, { title: name('本期累计伤害达到100亿'), valLb: price('98.65亿/100亿', { w: 180, align: 'right' }) }),
      { list: list(ItemJBN2, { w: 410, across: true, gap: 8, align: 'left' }) },
    ]),
    box(
      { w: 150, h: 70 },
      { btnGet: button('领 取', 'common_json.btn_Small4', { w: 140 }), imgGet: image('common_json.gou', { visible: false }) },
    ),
  ]),
)
/**
 * A goal as its row shows it. The three states exclude one another: `take` can be claimed now,
 * `done` has been claimed, and `shut` is everything else.
 */
export interface Target {
  words: string
  progress: string
  items: Item[]
  state: 'take' | 'shut' | 'done'
  /**
   * Called by the button whatever the state, so it must itself deal with a goal that cannot be
   * claimed.
   */
  take: () => void
}
/**
 * Each property is written for every state, so nothing remains from an earlier filling: `take`
 * gives a live button with a point, `shut` a gray one, `done` the image in place of the button.
 */
const InvadeTargetItem = cell(invadeTargetItemUI, (ui, { words, progress, items, state, take }: Target) => {
  ui.title.text = words
  ui.valLb.text = progress
  ui.list.dataSource = items
  ui.btnGet.visible = state !== 'done'
  ui.btnGet.label = state === 'take' ? '领 取' : '未达成'
  ui.btnGet.gray = state === 'shut'
  ui.btnGet.showPoint = state === 'take'
  ui.imgGet.visible = state === 'done'
  // Set anew with each filling, because `take` belongs to this row's goal; an older one would
  // claim another.
  ui.btnGet.setClickHandler(take)
})
export const InvadeTargetViewUI = layout(
  sheet({ title: '挑战目标' }, [
    image('invade/bg/target.png'),
    { list: list(InvadeTargetItem, { w: 611, h: 640 }) },
    { btnAll: button('一键领取', 'common_json.btn_19', { w: 240 }) },
  ]),
)
