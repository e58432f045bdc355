/*
 * Lays out the windows that go with an office, plus the announcement that every member reads. Each
 * is a titled sheet, and the keys in braces name the elements that the views fill in and attach
 * handlers to. The pictures are imported for their effect alone. Texts given here, such as the
 * cool-down labels, stand until a view's `draw` replaces them.
 */
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, hint, icon, image, input, layout, line, list, name, price, row, text, use } from '#layout'
import './hall.pictures'

/** Somebody who would like to join. */
export interface Applicant {
  /**
   * The fields hold what the row shows, already formatted: `level` and `fightValue` are strings
   * because the unit or the caption is part of them.
   */
  head: string
  playerId: number
  playerName: string
  nameColor: string | number
  level: string
  fightValue: string
  /**
   * The handlers arrive ready bound to this applicant, so the cell never needs to know how an
   * answer is sent.
   */
  agree: () => void
  refuse: () => void
}
/**
 * Both buttons are placed from the right edge. Refusing takes up 10 to 124, so agreeing starts at
 * 132 and leaves a gap of 8. Its left side lies at 628 - 132 - 114 = 382, just clear of the
 * strength text, which ends at 370.
 */
export const ArmyApplyItemUI = layout(628, 108, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 108 }),
  { headItem: use(HeadItemCell2UI, { x: 12, scale: 0.8 }) },
  { nameLb: name('', { x: 112, y: 14, w: 240, align: 'left', size: 25 }), levelLb: hint('', { x: 112, y: 58, w: 90, align: 'left' }) },
  { fightLb: hint('', { x: 200, y: 58, w: 170, align: 'left' }) },
  {
    btnAgree: button('同 意', 'common_json.btn_Small4', { right: 132, w: 114 }),
    btnRefuse: button('拒 绝', 'common_json.btn_10', { right: 10, w: 114, h: 62 }),
  },
])
/**
 * Writes every element for each applicant, an empty colour included, so nothing of another
 * applicant remains if a cell is filled a second time.
 */
export const ArmyApplyItem = cell(ArmyApplyItemUI, (ui, one: Applicant) => {
  headOf(ui.headItem).setDateByHead(one.head, one.playerId)
  ui.nameLb.text = one.playerName
  ui.nameLb.color = one.nameColor
  ui.levelLb.text = one.level
  ui.fightLb.text = one.fightValue
  ui.btnAgree.setClickHandler(one.agree)
  ui.btnRefuse.setClickHandler(one.refuse)
})
/**
 * The list and the empty notice share one box, and the notice starts hidden. Six rows of 108 with
 * five gaps of 6 need 678, which just fits the height of 680.
 */
export const LegionHallApplyUI = layout(
  sheet({ title: '申请列表' }, [
    box({ w: 628, h: 680 }, [{ list: list(ArmyApplyItem, { w: 628, gap: 6 }), noneBox: use(ShowNoneViewUI, { visible: false }) }]),
    line(
      { gap: 40 },
      { btnRefuseAll: button('一键拒绝', 'common_json.btn_10'), btnAgreeAll: button('一键同意', 'common_json.btn_19', { w: 232, h: 74 }) },
    ),
  ]),
)

/** Who may come. */
export const LegionHallSettingUI = layout(
  sheet({ title: '招募设置', gap: 24 }, [
    row({ w: 600, gap: 14 }, [
      text('验证设置:', { w: 130 }),
      { checkLeft: button('', 'common_json.btn_common_arrow1') },
      box({ w: 300, h: 56, skin: 'common_json.common_bottom' }, { checkLb: text('', { w: 260, align: 'center' }) }),
      { checkRight: button('', 'common_json.btn_common_arrow2') },
    ]),
    row({ w: 600, gap: 14 }, [
      text('招募要求', { w: 130 }),
      { levelLeft: button('', 'common_json.btn_common_arrow1') },
      box({ w: 300, h: 56, skin: 'common_json.common_bottom' }, { levelLb: text('', { w: 260, align: 'center' }) }),
      { levelRight: button('', 'common_json.btn_common_arrow2') },
    ]),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)
/**
 * The confirm button is 300 wide because it also has to hold the cool-down text. The cost is left
 * empty here and comes from the view.
 */
export const LegionHallSendUI = layout(
  sheet({ title: '提示' }, [
    text('是否确定发布招募公告', { w: 600, align: 'center' }),
    line({ gap: 10 }, [text('消耗:'), { costImg: icon(40), costLb: price() }]),
    line(
      { gap: 40 },
      { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('冷却时间:59:59', 'common_json.btn_9', { w: 300 }) },
    ),
  ]),
)
/**
 * The input stops at 6 characters, while an empty name is turned away by the view. The price is
 * filled in there too, as the amount owned over the amount needed.
 */
export const LegionHallChangeNameUI = layout(
  sheet({ title: '军团改名' }, [
    row({ w: 560, gap: 10 }, [
      text('军团命名：'),
      box({ w: 400, h: 60, skin: 'common_json.common_bottom' }, { nameInput: input('请输入新名字', { w: 366, maxChars: 6 }) }),
    ]),
    line({ gap: 10 }, [text('改名消耗:'), { costImg: icon(40), costLb: price() }]),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)

/** What everybody reads who comes home for the first time today. */
export const LegionHallChangeNoticeUI = layout(
  sheet({ title: '军团公告' }, [
    box({ w: 620, h: 380 }, [
      image('legionhall/bg/letter.png'),
      { noticeInput: input('', { y: 40, w: 520, h: 300, maxChars: 120, wordWrap: true, size: 26, leading: 8 }) },
    ]),
    { hintLb: hint('点击公告文本可修改') },
    { btnOK: button('确 认') },
  ]),
)
/**
 * The limit of 40 characters is written twice, in the input and in the hint below it, so change
 * both together. The input's prompt matters as well: the view compares the text with it to tell
 * whether anything was written.
 */
export const LegionHallMailViewUI = layout(
  sheet({ title: '编辑邮件' }, [
    { titleLb: name('', { w: 600, size: 25 }) },
    box({ w: 620, h: 380 }, [
      image('legionhall/bg/letter.png'),
      { mailInput: input('请输入邮件内容', { y: 40, w: 520, h: 300, maxChars: 40, wordWrap: true, size: 26, leading: 8 }) },
    ]),
    hint('限制40个字以内'),
    { btnSend: button('冷却时间:59:59', 'common_json.btn_9', { w: 300 }) },
  ]),
)
