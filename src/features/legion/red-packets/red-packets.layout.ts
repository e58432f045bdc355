/*
 * Lays out the window for the legion's red packets: a frame with three tabs above an empty box,
 * and a page for each tab to go into it, for sending, taking and the ranking of givers. The two
 * lists have cells that turn a plain row object into labels, pictures and a tap. Texts and
 * pictures that depend on the player's data start empty or with a filler.
 */
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { rewards } from '#cells/item-cell'
import { drawMedal } from '#cells/medal'
import { topTabs } from '#cells/page-tabs'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, text, use } from '#layout'
import './red-packets.pictures'

/**
 * The empty box of the window and all three pages take this size, so a page fills the box exactly.
 */
const WIDE = 628
const HIGH = 790
/**
 * The tab keys 0, 1 and 2 stand for sending, taking and ranking, and mc stays empty here because
 * the pages are layouts of their own.
 */
export const LegionRedPackViewUI = layout(
  sheet({ title: '军团红包', gap: 10 }, [
    { tabs: topTabs('legion/518', { 0: '发红包', 1: '抢红包', 2: '红包榜' }, { w: 480 }) },
    { mc: box({ w: WIDE, h: HIGH }, []) },
  ]),
)

/** Three kinds to choose from; the middle one is the one that is sent. */
export const LegionRedPackTab1UI = layout(WIDE, HIGH, [
  image('legionredpack/bg/feast.png', { y: 0 }),
  { rainBox: box({ y: 0, w: WIDE, h: 330, touch: 'none' }, []) },
  { redpack1: image('legionredpack_json.redpack1', { x: 62, y: 98, touch: 'self' }) },
  { redpack3: image('legionredpack_json.redpack3', { x: 406, y: 98, touch: 'self' }) },
  { redpack2: image('legionredpack_json.redpack2', { y: 62, touch: 'self' }) },
  {
    btnLeft: button('', 'common_json.btn_common_arrow1', { x: 8, y: 176 }),
    btnRight: button('', 'common_json.btn_common_arrow2', { right: 8, y: 176 }),
  },
  { timesLb: text('今日还可以发30次', { y: 346, w: 500, align: 'center' }) },
  box({ y: 388, w: 300, h: 40 }, [image('common_json.line', { y: 10 }), name('红包信息', { w: 130, size: 25 })]),
  line({ y: 436, w: 600, h: 40, gap: 40 }, [
    line({ gap: 6 }, [text('花费'), { priceImg: icon(38), priceLb: price('') }]),
    line({ gap: 6 }, [text('内含'), { valueImg: icon(38), valueLb: price('') }]),
  ]),
  { countLb: text('', { y: 480, w: 560, align: 'center' }) },
  { desLb: hint('', { y: 514, w: 560, lines: 2, align: 'center' }) },
  line({ y: 584, w: 600, h: 96, gap: 12 }, [text('发布者奖励:'), { list: rewards(388) }]),
  { btnSend: button('发红包', 'common_json.btn_9', { bottom: 28, w: 280 }) },
])

/** A friend's packet, with his face on the seal. */
export interface Packet {
  head: string
  playerName: string
  /**
   * Shown in front of totalCount, so 3 and 10 read 3/10.
   */
  drawCount: number
  totalCount: number
  /**
   * Decides between the button and the mark, and greys the packet.
   */
  isTaken: boolean
  take: () => void
}
/**
 * The mark lies in the upper right corner and the button at the bottom, so neither covers the
 * other; the cell still shows just one of them.
 */
export const LegionRedPackItem2UI = layout(200, 280, [
  { packetImg: image('legionredpack_json.packet', { x: 0, y: 0 }), headItem: use(HeadItemCell2UI, { y: 42, scale: 0.88 }) },
  { nameLb: count('', { y: 143, w: 186, align: 'center' }), countLb: count('', { y: 172, w: 186, align: 'center', size: 21 }) },
  {
    btnGet: button('领  取', 'common_json.btn_Normal4', { bottom: 14, w: 150 }),
    takenImg: image('legionredpack_json.taken', { right: 6, y: 6, w: 70, h: 70, visible: false }),
  },
])
export const LegionRedPackItem = cell(LegionRedPackItem2UI, (ui, { head, playerName, drawCount, totalCount, isTaken, take }: Packet) => {
  // A packet carries no player id, so 0 is passed in its place.
  headOf(ui.headItem).setDateByHead(head, 0)
  ui.nameLb.text = playerName
  ui.countLb.text = `红包数量:${drawCount}/${totalCount}`
  ui.btnGet.visible = !isTaken
  // One flag sets both, so the mark and the grey paper always go together, and a packet not yet
  // taken gets its colour back.
  ui.takenImg.visible = ui.packetImg.gray = isTaken
  ui.btnGet.setClickHandler(take)
})
/**
 * The notice for an empty list starts hidden and has to be switched on when there are no packets.
 */
export const LegionRedPackTab2UI = layout(WIDE, HIGH, [
  { list: list(LegionRedPackItem, { w: WIDE, h: HIGH, gap: 10, align: 'left' }) },
  { noneBox: use(ShowNoneViewUI, { visible: false }) },
])

/** Who has given most. */
export interface Giver {
  rank: number
  playerName: string
  /**
   * Finished text, like count below; the cell only puts the words in front.
   */
  value: string
  count: string
}
/**
 * The medal and the number share the same place at the left, and drawMedal gets both of them
 * together with the rank.
 */
export const LegionRedPackRankItemUI = layout(WIDE, 90, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 90 }),
  { imgRank: image('rank_json.rank_imgRank1', { x: 14, w: 60, h: 60 }), rankLb: price('', { x: 14, w: 60, align: 'center', size: 30 }) },
  { nameLb: name('', { x: 92, w: 232, align: 'left', size: 25 }) },
  {
    valueLb: text('', { x: 330, y: 12, w: 286, size: 22, align: 'left' }),
    countLb: hint('', { x: 330, y: 48, w: 286, align: 'left', size: 22 }),
  },
])
/**
 * Within the function, count is the giver's number of packets and not the layout helper imported
 * under that name.
 */
const LegionRedPackRankItem = cell(LegionRedPackRankItemUI, (ui, { rank, playerName, value, count }: Giver) => {
  drawMedal(ui.imgRank, ui.rankLb, rank)
  ui.nameLb.text = playerName
  ui.valueLb.text = `发送红包总价值：${value}`
  ui.countLb.text = `发送红包：${count}`
})
/**
 * The best giver's box is 250 high and the list starts at 262, a space of 12 like that between its
 * rows. The list takes what remains of the page, 790 - 262 = 528, so a change to the upper box
 * means moving both numbers.
 */
export const LegionRedPackTab3UI = layout(WIDE, HIGH, [
  box({ y: 0, w: WIDE, h: 250 }, [
    image('legionredpack/bg/giver.png', { y: 0 }),
    { headItem: use(HeadItemCell2UI, { y: 56, scale: 1.1 }), vipLb: count('', { x: 392, y: 92, w: 100, size: 30 }) },
    { nameLb: count('', { y: 184, w: 300, align: 'center', size: 27 }) },
    { btnLook: button('查看玩家', 'common_json.btn_16', { right: 18, bottom: 16, w: 140 }) },
  ]),
  { list: list(LegionRedPackRankItem, { y: 262, w: WIDE, h: HIGH - 262, gap: 12 }) },
])
