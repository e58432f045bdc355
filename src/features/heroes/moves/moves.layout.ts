/*
 * Holds the layouts of the windows about moves, together with the functions that fill their shared
 * parts. `drawMove` fills a single place and is used by nearly everything else here; `drawAbout`
 * builds on it for the full description of a move, in a wide and a narrow form. The words come
 * from `./words`, the moves from `movesDB`. Helpers such as `skill` and `aboutUI` return pieces
 * with fixed names, and the drawing functions rely on those names.
 */
import { writeName } from '#cells/draw-item'
import { type MovesItemVo, NewRoleMovesMainItem } from '#cells/moves-cell'
import { NewRoleMovesMainItemUI } from '#cells/moves-cell.layout'
import { RaiseUI } from '#cells/raise.layout'
import { PAGE } from '#features/heroes/hero/hero.layout'
import { blankHint, change, dusk, exhibit, rule, sheet, tip } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  cell,
  column,
  hint,
  icon,
  image,
  type Kids,
  layout,
  line,
  list,
  name,
  row,
  series,
  tab,
  text,
  use,
  whole,
} from '#layout'
import { mvc } from '#mvc'
import { DB } from '#state'
import { attrLines, bookLines, suitOf, suitWords, wakingHint, wakingLibrary } from './words'

/** Shows a move, or an empty place, that only stands there; `tells`: a tap tells more of it. */
export const drawMove = (ui: InstanceType<typeof NewRoleMovesMainItemUI>, vo?: MovesItemVo, tells = false, pos = vo?.pos) => {
  // The controller is made once for each piece of layout and kept in its `tag`, so later draws
  // reuse it.
  ui.tag ??= new NewRoleMovesMainItem(ui)
  const one = ui.tag as NewRoleMovesMainItem
  // `pos` is the move's own place unless the caller gives one. An empty place needs it given, or
  // it shows neither sign nor name.
  one.setData(vo, pos, false)
  if (!pos) ui.typeImg.skin = 'common_json.quality0' // else it bears the sign of the first place
  ui.addImg.visible = false
  ui.lbBox.visible = !!pos // where any move fits, an empty place has no name
  ui.touch = 'self' // it may have had nothing to tell before
  if (!tells) one.closeItemTouch()
}

/**
 * The text gets what the icon of 68 and the gap of 14 leave: 494 of 576.
 */
const skill = (w: number) =>
  row({ w, gap: 14, align: 'left' }, [{ skillIcon: icon(68) }, { skillLb: hint('', { w: w - 82, lines: 3, verticalAlign: 'middle' }) }])
const WIDE = 600
const help = () => button('', 'share_json.share_help', { scale: 0.8 })
/**
 * 130 is held back for the move and the gap, so a width of 306 leaves 176 for the words.
 */
const beside = (w: number) =>
  row({ w, gap: 14, align: 'left' }, [
    { item: use(NewRoleMovesMainItemUI) },
    column(
      { gap: 2, align: 'left' },
      { nameLb: name('', { w: w - 130 }), posLb: hint('', { w: w - 130 }), lvLb: hint('', { w: w - 130 }) },
    ),
  ])
/** Where there is room for it, the move stands in the light. */
const head = (w: number) =>
  w < WIDE
    ? beside(w)
    : (exhibit(w, { item: use(NewRoleMovesMainItemUI) }, { nameLb: name(), posLb: hint(), lvLb: hint() }) as unknown as ReturnType<
        typeof beside
      >)
/** Everything about one move, as wide as its window allows. */
const aboutUI = (width: number) => {
  // The text keeps 24 clear of the card: 576 in the wide form, 282 in the narrow one, where the
  // awakening line may take two lines.
  const w = width - 24
  // The `const` type parameter keeps the names of the kids, so that `ui.mainLb` and the others
  // stay typed.
  const card = <const K extends Kids>(kids: K) => column({ w: width, gap: 2, align: 'left', skin: 'common_json.row' }, kids)
  return layout(
    width,
    column({ gap: 8 }, [
      head(width),
      card([
        { mainLb: text('', { w, isHtml: true }) },
        line({ w, h: 40, align: 'left' }, [hint('副属性'), { secondBtn: help() }]),
        { secondLb: text('', { w, lines: 3, isHtml: true }) },
      ]),
      card([
        line({ w, h: 40, align: 'left' }, [hint('觉醒属性'), { jueXingbtn: help() }]),
        { jueXingLb: text('', { w, lines: w < 400 ? 2 : 1, isHtml: true }) },
      ]),
      card([{ suitLb: hint('', { w, lines: 3, isHtml: true }) }, skill(w)]),
    ]),
  )
}
const NewRoleMovesInfoBoxUI = aboutUI(WIDE)
/**
 * Comes from the same function as the wide form and so has the same names, which lets `drawAbout`
 * fill either. 306 is the width of one column in the comparison.
 */
const NarrowAboutUI = aboutUI(306)
/**
 * Fills the description from the player's own copy if he holds one with this id, and otherwise
 * from what the book says of the move. A move from the book has no level line, and its suit is
 * told without a wearer.
 */
export const drawAbout = (ui: InstanceType<typeof NewRoleMovesInfoBoxUI>, vo: MovesItemVo) => {
  const { movesDB, roleDB } = DB.ins
  const own = movesDB.movesListInfo.get(vo.id)
  const { main, lesser, waking } = own ? attrLines(own) : bookLines(vo)
  drawMove(ui.item, vo)
  writeName(ui.nameLb, vo.tableId)
  ui.posLb.text = `部位：${movesDB.getStr(vo.pos)}`
  ui.lvLb.text = own ? `等级：${vo.strongLv}` : ''
  ui.mainLb.text = main
  ui.secondLb.text = lesser.join('<br/>')
  // A move without an awakened attribute shows a hint here in place of an empty line.
  ui.jueXingLb.text = waking || wakingHint(vo)
  const { name, gains, skill } = suitWords(suitOf(vo), own && roleDB.getFighterInfo(own.wearGeneralPid))
  ui.suitLb.text = [`【${name}】`, ...gains].join('<br/>')
  drawSuitSkill(ui, skill)
  // The help button goes when there is no library of awakening attributes to open for this move.
  ui.jueXingbtn.visible = !!wakingLibrary(vo)
  // Both buttons open the same window: 1 asks for the lesser attributes, 2 for the awakening ones.
  // They are set at each draw, since they hold on to `vo`.
  ui.secondBtn.setClickHandler(() => mvc.open('NewMovesCheckAttrView1', [vo, 1]))
  ui.jueXingbtn.setClickHandler(() => mvc.open('NewMovesCheckAttrView1', [vo, 2]))
}
/**
 * Asks for no more than the icon and the label, so any layout that contains `skill` can be passed.
 * An inactive skill is grey but can still be tapped for its description.
 */
export const drawSuitSkill = (
  ui: Pick<InstanceType<typeof NewRoleMovesInfoBoxUI>, 'skillIcon' | 'skillLb'>,
  { id: skillId, icon, text, isOn }: ReturnType<typeof suitWords>['skill'],
) => {
  ui.skillIcon.skin = icon
  ui.skillIcon.gray = !isOn
  ui.skillIcon.setClickHandler(() => mvc.open('CommonSkillTip', { skillId, typeStr: '套装技能' }))
  ui.skillLb.text = text
}

/** The four places stand at both sides, as he wears them. */
const place = (x: number) => ({ x, y: 26 })
/**
 * Two places stand left and two right, with the buttons between them. Names start 6 to the left of
 * their place and are 126 wide, the distance between neighbours, so they meet without overlapping:
 * 28 to 154, then 154 to 280.
 */
export const NewRoleMovesViewUI = layout(720, PAGE, [
  series('item', [1, 2, 3, 4], (_, i) => use(NewRoleMovesMainItemUI, place([34, 160, 446, 572][i]!))),
  series('name', [1, 2, 3, 4], (_, i) => hint('', { x: [34, 160, 446, 572][i]! - 6, y: 142, w: 126, h: 34, align: 'center' })),
  { lookBtn: button('总属性', 'common_json.btn_Small4', { y: 38 }), btn1: button('图 鉴', 'common_json.btn_Small4', { y: 108 }) },
  row({ y: 182, w: 660, h: 104, skin: 'common_json.row' }, [{ suitLb: text('', { w: 600, lines: 2, isHtml: true }) }]),
  {
    downBtn: button('一键卸下', 'common_json.btn_16', { x: 34, y: 298 }),
    upBtn: button('一键穿戴', 'common_json.btn_17', { right: 34, y: 298 }),
  },
  line({ y: 298, w: 300, h: 66, gap: 12 }, { btn2: button('合 成', 'common_json.btn_15'), tipsBtn: button('', 'share_json.share_help') }),
])

/**
 * The button for strengthening and the line for heroes on trial share one box, and so the same
 * space.
 */
export const NewRoleMovesInfoViewUI = layout(
  sheet({ title: '招 式', gap: 12 }, [
    { about: use(NewRoleMovesInfoBoxUI) },
    {
      btnBox: line(
        { w: 620, h: 64, gap: 12 },
        {
          lockBtn: button('锁 定', 'common_json.btn_Small4'),
          btnDown: button('卸 下', 'common_json.btn_Small4'),
          btnUp: button('替 换', 'common_json.btn_Small4'),
          jueXingBtn1: button('觉 醒', 'common_json.btn_Small4'),
        },
      ),
      strongBox: box({ w: 620, h: 76 }, [
        { strongBtn: button('强 化') },
        { trialBox: line({ w: 620, h: 44 }, [alarm('试用武将的招式不可操作'), { imgTrialHelp: help() }]) },
      ]),
    },
  ]),
)
/**
 * Two columns of 306 and a gap of 16 fill the 628 exactly; a change to the narrow form's width has
 * to be made here too.
 */
export const NewMovesCheckInfoViewUI = layout(
  sheet({ title: '对 比' }, [
    row({ w: 628, gap: 16 }, [
      column({ gap: 10 }, [
        line({ w: 306, h: 56, gap: 8, align: 'left' }, { headIcon: icon(54), wearerLb: name('') }),
        { myItem: use(NarrowAboutUI) },
      ]),
      column({ gap: 10 }, [name('所选招式', { w: 306, h: 56 }), { item: use(NarrowAboutUI) }]),
    ]),
  ]),
)

export const NewRoleMovesJuexViewUI = layout(
  sheet({ title: '招式觉醒' }, [
    change(600, { lastItem: use(NewRoleMovesMainItemUI) }, { nextItem: use(NewRoleMovesMainItemUI) }),
    hint('觉醒后可随机获得一条觉醒属性'),
    { raise: use(RaiseUI) },
  ]),
)
/**
 * Sets the move before and after its awakening side by side, with the main attribute below them in
 * the same order and then the attribute that was won.
 */
export const NewRoleMovesSuccessUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 520, w: 640, gap: 14, skin: 'common/bg/itembg.png' }, [
        line({ w: 560, h: 120, gap: 40 }, [
          { lastItem: use(NewRoleMovesMainItemUI) },
          image('common_json.btn_common_arrow2'),
          { nextItem: use(NewRoleMovesMainItemUI) },
        ]),
        hint('主属性'),
        line({ w: 560, h: 40 }, [
          { lastMainAttr: text() },
          image('common_json.btn_common_arrow2', { w: 28, h: 28 }),
          { nextAttr: text('', { color: '#79F6B4' }) },
        ]),
        hint('激活觉醒属性'),
        { wakeLb: text('', { w: 560, align: 'center' }) },
      ]),
      { bottomBox: blankHint(1060) },
    ]),
  ]),
)

/**
 * Four of these with gaps of 16 take 4 × 118 + 48 = 520 of the row's 560.
 */
const NewMovesIllustraItem1UI = layout(118, 152, {
  item: use(NewRoleMovesMainItemUI, { y: 0 }),
  ownLb: hint('', { y: 116, h: 34, align: 'center' }),
})
/** A suit with its four moves, and how many of each the player has. */
export const NewMovesIllustraItemUI = layout(
  626,
  column({ skin: 'common_json.row', gap: 4 }, [
    { suitName: name('', { w: 560 }) },
    row(
      { w: 560, gap: 16 },
      series('entry', [1, 2, 3, 4], () => use(NewMovesIllustraItem1UI)),
    ),
  ]),
)
const NewMovesIllustraItem = cell(NewMovesIllustraItemUI, (ui, { suit, ids }: { suit: number; ids: readonly number[] }) => {
  const { movesDB } = DB.ins
  ui.suitName.text = suitWords(suit).name
  for (const n of [1, 2, 3, 4] as const) {
    const id = ids[n - 1]
    const entry = ui[`entry${n}`]
    // Set both ways, so that a row drawn again for a suit with more moves gets its places back.
    entry.visible = !!id
    if (!id) continue
    drawMove(entry.item, movesDB.getIllustraData(id), true)
    // Must follow `drawMove`, which shows the name box for any move with a place.
    entry.item.lbBox.visible = false
    // Counts the copies by kind: three held moves with this `tableId` give 3, whatever their level
    // and whether worn or not.
    entry.ownLb.text = `拥有：${movesDB.movesListInfo.values().filter(({ tableId }) => tableId === id).length}`
  }
})
export const NewMovesIllustraViewUI = layout(
  sheet({ title: '招式图鉴' }, [
    { tab: tab('3星,4星,5星,觉醒', 'common_json.tab_12', { w: 620 }) },
    { list: list(NewMovesIllustraItem, { w: 626, h: 760 }) },
  ]),
)

const PlaceRow = cell(
  layout(
    306,
    row({ gap: 10, skin: 'common_json.row' }, [
      { item: use(NewRoleMovesMainItemUI, { scale: 0.8 }) },
      column({ gap: 4, align: 'left' }, { posLb: hint(), attrLb: text('', { lines: 2, size: 22, isHtml: true }) }),
    ]),
  ),
  (ui, { pos, move }: { pos: number; move?: MovesItemVo }) => {
    // `pos` is passed on its own because an empty place has no move to take it from, yet should
    // still bear its sign.
    drawMove(ui.item, move, false, pos)
    ui.posLb.text = DB.ins.movesDB.getStr(pos)
    ui.attrLb.text = move ? attrLines(move).main : '无'
  },
)
/**
 * Two place rows and a gap make 306 + 8 + 306 = 620, the width of the list. Below, the suit's
 * skill and the hint on how to get one lie in the same box.
 */
export const NewMovesCheckAttrViewUI = layout(
  sheet({ title: '招式属性' }, [
    { list: list(PlaceRow, { w: 620, h: 266, gap: 8 }) },
    rule(),
    { suitLb: text('', { w: 600, lines: 4, isHtml: true }) },
    box({ w: 600, h: 104 }, [skill(600), { skillNone: hint('四件同套招式可激活套装技能', { w: 600, align: 'center' }) }]),
  ]),
)

/**
 * The columns start at 20 and 280, as do the headings in `NewMovesCheckAttrView1UI`; they have to
 * be moved together.
 */
export const NewMovesCheckAttrItem1UI = layout(460, 40, [
  {
    img: image('common_json.common_bottom', { w: 460, h: 40 }),
    nameLb: text('', { x: 20, w: 260, align: 'left' }),
    valueLb: text('', { x: 280, w: 160, align: 'right' }),
  },
])
const NewMovesCheckAttrItem1 = cell(NewMovesCheckAttrItem1UI, (ui, { name, value }: { name: string; value: string }) => {
  ui.nameLb.text = name
  ui.valueLb.text = value
})
/**
 * The heading stands outside the list, so it stays in place while the rows scroll.
 */
export const NewMovesCheckAttrView1UI = layout(
  tip({}, [
    box({ w: 460, h: 40 }, [hint('属性', { x: 20, w: 260, align: 'left' }), hint('属性值', { x: 280, w: 160, align: 'right' })]),
    { list: list(NewMovesCheckAttrItem1, { w: 460, h: 440, gap: 4 }) },
    { lbBox: hint('不同星级副属性数量、数值上限不同，副属性在属性库中随机一条', { w: 460, lines: 2 }) },
  ]),
)
