import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { PlacePrizeItem, placePrizeHeads } from '#features/pvp/hub/rows.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, hint, image, layout, line, list, name, redDot, tab, text, title, use } from '#layout'
import { plain } from '#state/texts'
import { BattleFightGrid } from './battlefield-contest.layout'

const WIDE = 628
export const BattleFightRankAwardViewUI = layout(
  sheet({ title: '排行奖励', gap: 10 }, [
    { tabBtn: tab('军团排行,个人排行', 'common_json.tab_12', { w: WIDE }) },
    placePrizeHeads(),
    { preList: list(PlacePrizeItem, { w: WIDE, h: 780, gap: 6 }) },
    hint('奖励通过邮件发放'),
  ]),
)

/** One of the player's own robberies. */
export interface Robbery {
  name: string
  head: string
  isWon: boolean
  isRead: boolean
  age: string
  tap: () => void
}
export const BattleFightRecordItemUI = layout(WIDE, 128, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 128 }),
  { headItem: use(HeadItemCell2UI, { x: 20, scale: 0.84, touch: 'none' }) },
  { bottomImg: image('arena_json.won', { x: 98, y: 8 }) },
  {
    resultLab: name('', { x: 160, y: 18, w: 230, align: 'left' }),
    timeLab: hint('', { x: 400, y: 22, w: 160, align: 'right', size: 22 }),
  },
  { contentLab: text('', { x: 160, y: 66, w: 400, isHtml: true, align: 'left', size: 23 }) },
  { tipsImg: redDot({ right: 4, y: 2 }), gotoImg: image('common_json.btn_common_arrow2', { right: 16, w: 40, h: 40 }) },
])
export const BattleFightRecordItem = cell(BattleFightRecordItemUI, (ui, { name, head, isWon, isRead, age, tap }: Robbery) => {
  headOf(ui.headItem).setDateByHead(head, 0)
  headOf(ui.headItem).setCanTouch(false)
  ui.bottomImg.skin = isWon ? 'arena_json.won' : 'arena_json.lost'
  ui.resultLab.text = isWon ? '抢夺成功' : '抢夺失败'
  ui.contentLab.text = `您抢夺<font color='#b64747'>${plain(name)}</font>${isWon ? '成功' : '失败'}`
  ui.timeLab.text = age
  ui.tipsImg.visible = ui.gotoImg.visible = !isRead
  ui.setClickHandler(tap)
})
export const BattleFightRecordViewUI = layout(
  sheet({ title: '抢夺记录', gap: 14 }, [
    box({ w: WIDE, h: 760 }, [
      { recordList: list(BattleFightRecordItem, { w: WIDE, h: 760, gap: 8 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
    line({ gap: 40 }, { deleteBtn: button('删除已读', 'common_json.btn_10'), readBtn: button('全部已读', 'common_json.btn_9') }),
  ]),
)

/** One of them alone: both sides, and whom the other one had. */
export const BattleFightRecordInfoViewUI = layout(
  sheet({ title: '抢夺记录', gap: 12 }, [
    { resultLab: title('', { w: 400 }) },
    box({ w: WIDE, h: 176 }, [
      { headImg: use(HeadItemCell2UI, { x: 98, y: 8, touch: 'none' }), headImg2: use(HeadItemCell2UI, { x: 420, y: 8, touch: 'none' }) },
      { flagImg: image('arena_json.won', { x: 190, y: 0 }), flagImg2: image('arena_json.lost', { x: 512, y: 0 }) },
      image('arena_json.duel', { y: 26, w: 72, h: 72 }),
      { nameLab: name('', { x: 14, y: 130, w: 278 }), nameLab2: name('', { x: 336, y: 130, w: 278 }) },
    ]),
    { descLab: text('', { w: 580, isHtml: true, align: 'center' }) },
    box({ w: 600, h: 128 }, { teamList: list(BattleFightGrid, { w: 580, h: 120, gap: 10, across: true }) }),
    { playLab: hint('<u>播放录像</u>', { isHtml: true, h: 44, touch: 'self' }), timeLab: hint('', { w: 400, align: 'center' }) },
  ]),
)
