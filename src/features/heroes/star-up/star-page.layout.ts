/*
 * Lays out the page of stars and two windows about its steps: one step before it is taken, and the
 * list of what the steps bring. The page holds the controls for a star, for steps and for a link
 * at once, partly over the same ground, so whoever draws it must show one set and hide the others.
 * The cells fill themselves from the rows they are given, and the same attribute cell serves both
 * windows. An attribute whose gain is still unknown has its own look, as the numbers may come
 * after the window has opened.
 */
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { MaterialCell } from '#cells/material.layout'
import { sheet } from '#framework/layout/frames'
import { alarm, box, button, cell, column, hint, icon, image, layout, line, list, name, price, redDot, row, use } from '#layout'
import { attrText, getAttrName } from '#state/texts'
import './star-page.pictures'

/**
 * Height of the page. The three sets of buttons begin at 282 and are 84 high, so they end at 366
 * and leave 10 below them.
 */
const PAGE = 376
/** The price of a step beside its button. */
const cost = () => line({ w: 196, h: 44, gap: 6, align: 'left' }, { costImg: icon(42), costLab: price('', { isHtml: true, size: 25 }) })

/** A step between two stars. Its light shows once it is taken. */
const StepCell = cell(
  layout(126, 150, [
    { track: image('common_json.line', { x: -63, y: 42, w: 126 }) },
    { iconBg: image('newrolestar_json.step', { y: 0 }), imgRed: redDot({ right: 12, y: 0 }) },
    { txtName: hint('', { y: 98, w: 124, h: 34 }) },
  ]),
  (ui, step: { name: string; first: boolean; active: boolean; red: boolean; tap: () => void }) => {
    // The track starts at -63 and is as wide as the cell, 126, so it runs from the middle of this
    // step back towards the one before. The first has nothing to be joined to.
    ui.track.visible = !step.first
    ui.iconBg.gray = !step.active
    ui.track.alpha = step.active ? 1 : 0.4
    ui.txtName.text = step.name
    ui.imgRed.visible = step.red
    // What a tap does comes with the row: the view that made it decides between a word to the
    // player and a window.
    ui.setClickHandler(step.tap)
  },
)

/** The page of stars: what the next one takes. Some heroes are raised in steps; spirits are linked to another hero. */
export const NewRoleStarViewUI = layout(720, PAGE, [
  line(
    { y: 14, w: 640, h: 40, gap: 16 },
    {
      curStarBox: box({ w: 104, h: 30, scale: 1.25 }, []),
      arrow: image('common_json.btn_common_arrow2', { scale: 0.7 }),
      nextStarBox: box({ w: 104, h: 30, scale: 1.25 }, []),
    },
  ),
  { descLab3: hint('', { y: 56, w: 640, h: 34 }) },
  image('common_json.line', { y: 90, w: 660 }),
  { contentBox: list(MaterialCell, { w: 690, y: 118, h: 150, across: true, gap: 7 }) },
  {
    upStarBox2: box({ x: 0, y: 104, w: 720, h: 170, touch: 'through' }, [
      { steps: list(StepCell, { x: 20, y: 14, w: 520, h: 150, across: true, gap: 4 }) },
      { fighterItem: use(NewRoleBagCellUI, { x: 560, y: 4 }) },
    ]),
    sDesc: hint('通过上方建立连接可提升灵武将的星级', { y: 246, w: 600, h: 34 }),
    sBox: line(
      { y: 98, w: 560, h: 144, gap: 40 },
      { selectItem: use(NewRoleBagCellUI), lockImg2: image('common_json.link'), addItem: use(NewRoleBagCellUI) },
    ),
  },
  { noneTips: name('已达最高星级', { y: 170, w: 500, h: 50 }), trialLb2: alarm('试用武将，无法操作', { y: 300, w: 500, h: 44 }) },
  {
    bottomBox: box({ w: 720, y: 282, h: 84, touch: 'through' }, [
      { costBox: box({ x: 34, w: 200 }, cost()) },
      { starBtn: button('升 星', 'common_json.btn_9', { w: 280, guide: '吞噬' }) },
      { btnOneKey: button('一键添加', 'common_json.btn_16', { right: 34 }) },
    ]),
    secondBox: box({ w: 720, y: 282, h: 84, touch: 'through' }, [
      { btnAdd: button('加 成', 'common_json.btn_16', { x: 34 }) },
      { starBtn2: button('升 星', 'common_json.btn_9', { w: 280 }) },
      { txtTip: hint('点击各悟性可以分别激活，当激活四个悟性阶段可完成升星', { x: 226, y: 6, w: 400, lines: 2 }) },
      { btnHelp: button('', 'share_json.share_help', { right: 30 }) },
    ]),
    linkButtons: line(
      { w: 400, y: 282, h: 84 },
      { btnLink: button('建立链接', 'common_json.btn_9', { w: 280 }), btnUnLink: button('取消链接', 'common_json.btn_9', { w: 280 }) },
    ),
  },
])

/**
 * One attribute and what it adds. `num` is left out as long as the server's answer is awaited.
 */
const AttrCell = cell(
  layout(
    256,
    38,
    row({ w: 256, gap: 6 }, [{ nameLb: hint('', { w: 120, align: 'left' }), valueLb: price('', { w: 126, align: 'left' }) }]),
  ),
  (ui, { id, num }: { id: number; num?: number }) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    // The test is for undefined and not for falsehood: 0 is a known gain and must be written as a
    // number, not as something still to come.
    ui.valueLb.text = num === undefined ? '…' : `+${attrText(id, num)}`
  },
)
/** One step before it is taken: what it brings and what it takes. */
export const NewRoleStarSecondActiveViewUI = layout(
  sheet({ title: '悟性' }, [
    { txtName: name() },
    { listAttr: list(AttrCell, { w: 540, h: 38 }) },
    { contentBox: list(MaterialCell, { w: 628, h: 150, across: true, gap: 7 }) },
    line({ w: 300, h: 44, gap: 6 }, { costImg: icon(42), costLab: price('', { isHtml: true }) }),
    row({ w: 560, gap: 40 }, { addBtn: button('一键添加', 'common_json.btn_15'), okBtn: button('激 活') }),
  ]),
)
/**
 * The list inside takes the rows that `Previews.gains` makes, so a step can show its name and
 * light at once and its numbers later.
 */
const StepRow = cell(
  layout(
    600,
    row({ skin: 'common_json.row' }, [
      { icon: image('newrolestar_json.step') },
      column({ align: 'left', gap: 4 }, { txtName: name(), listAttr: list(AttrCell, { w: 440, h: 38 }) }),
    ]),
  ),
  (ui, { name, active, attrs }: { name: string; active: boolean; attrs: { id: number; num?: number }[] }) => {
    ui.icon.gray = !active
    ui.txtName.text = name
    ui.listAttr.dataSource = attrs
  },
)
/** What every step of a phase brings. */
export const NewRoleStarSecondProViewUI = layout(sheet({ title: '加成' }, [{ list: list(StepRow, { w: 600, h: 560, gap: 7 }) }]))
