/*
 * Declares the layouts of the workshop's pages and windows, and the cells that fill their lists.
 * The names given to controls here are those by which views reach them through `ui`, so a name
 * can't change on one side alone. A cell draws itself from one entry of its list's `dataSource`
 * and keeps no state: what is chosen, barred or taken is decided by the view, which also supplies
 * what a tap does.
 */
import { CostItem2UI } from '#cells/costs.layout'
import { writeName } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ItemCell } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { BENEATH, exhibit, leaf, sheet } from '#framework/layout/frames'
import { box, button, cell, checkBox, column, hint, icon, image, layout, line, list, name, row, series, space, text, use } from '#layout'
import { tellItem } from '#play'
import { getFighter } from '#play/players'
import { DB, type PreciousDataVo } from '#state'
import { attrEntry, skillEntry } from './entries.layout'
import { PreciousSkillItem } from './pendants.layout'
import { drawPendant } from './pendants.store'
import { drawPendantSkill } from './skills'
import { wordsOf } from './words'

/** The hero on whom it hangs. */
export const wearerOf = ({ vo }: PreciousDataVo) => getFighter(DB.ins.roleDB.getFighterInfo(vo!.wear)?.tab.id ?? 0)?.name ?? ''
/**
 * One row of the pendant list. The page makes these objects anew when it draws, so `isChosen` is a
 * snapshot and a change shows with the next drawing.
 */
export interface Choice {
  pendant: PreciousDataVo
  isChosen: boolean
  /** It doesn't go with those that are chosen. */
  isBarred?: boolean
  tap: () => void
}
/** A pendant with all that it gives, and who wears it. Its picture tells more. */
export const PreciousSelItemUI = layout(620, [
  row({ w: 620, skin: 'common_json.row', gap: 14 }, [
    { item: use(ItemCellUI) },
    column({ align: 'left', gap: 2 }, { nameLb: name('', { w: 394 }), linesLb: hint('', { w: 394, lines: 3, isHtml: true }) }),
    { checkBox: checkBox('', { touch: 'none' }) },
  ]),
])
const PreciousSelItem = cell(PreciousSelItemUI, (ui, { pendant, isChosen, isBarred, tap }: Choice) => {
  drawPendant(ui.item, pendant)
  // The picture has a tap of its own, which tells about the pendant; the handler of the row
  // chooses it.
  ui.item.setClickHandler(() => tellItem(pendant))
  ui.item.keepsTaps = true
  writeName(ui.nameLb, pendant.itemId)
  const wearer = wearerOf(pendant)
  // Added after `writeName` has set the name, as it would be overwritten before. For a pendant
  // that nobody wears `wearerOf` gives '' and the brackets are left out.
  if (wearer) ui.nameLb.text += `（${wearer}）`
  ui.linesLb.text = wordsOf(pendant).join('\n')
  ui.checkBox.selected = isChosen
  ui.checkBox.visible = !isBarred
  // A barred row is pale and has no check box, yet its tap still reaches the page, which can say
  // why it is refused.
  ui.alpha = isBarred ? 0.55 : 1
  ui.setClickHandler(tap)
})
export const PreciousSelViewUI = layout(
  sheet({ title: '玉佩选择' }, [
    { numLb: hint('已选择：5/5') },
    box({ w: 628, h: 860 }, [{ list: list(PreciousSelItem, { gap: 6 }) }, { nonBox: use(ShowNoneViewUI) }]),
    { btnGo: button('确  定') },
  ]),
)

/** Five in a ring, and in its middle what they become. */
const SPOTS = { 1: [267, 4], 2: [440, 104], 3: [374, 262], 4: [160, 262], 5: [94, 104] } as const
/**
 * The lock juts 6 over the top right corner and takes its own taps, apart from the item below it.
 */
const PreciousItem1UI = layout(114, 114, {
  item: use(ItemCellUI), // a tap tells what would burn
  imgLock: image('precious_json.precious_lock2', { right: -6, y: -6, touch: 'self' }),
})
/**
 * The series gives the controls `slot1` to `slot5`, which the page reaches by number. The product
 * between them takes no touches, as it is only a preview.
 */
export const PreciousSubPage1UI = layout(
  leaf(
    [
      box({ w: 648, h: 384, skin: 'precious_json.precious_altar', rim: 0 }, [
        series('slot', [1, 2, 3, 4, 5], (n) => use(PreciousItem1UI, { x: SPOTS[n][0], y: SPOTS[n][1] })),
        { product: use(ItemCellUI, { x: 267, y: 146, touch: 'none' }) },
        { btnSkill: button('技能预览', 'common_json.btn_15', { x: 10, y: 10 }) },
        { btnHelp: button('', 'share_json.share_help', { right: 10, y: 10 }) },
      ]),
      row({ h: 62, w: 620 }, [hint('祝福值', { w: 80 }), rate(340), { btnLuck: button('奖 励', 'common_json.btn_Small4') }]),
      box([{ list: list(PreciousSelItem, { gap: 6 }) }, { nonBox: use(ShowNoneViewUI) }]),
      box({ h: 40 }, { tipsLb: hint('放入五枚相同的玉佩', { w: 600, align: 'center' }), costBox: use(CostItem2UI) }),
      { btnGo: button('合 成') },
    ],
    BENEATH,
  ),
)

/**
 * Shared by both halves, their titles and the entries in them, so that the columns line up. Change
 * it here and all of them follow.
 */
const HALF = 316
const PreciousForgeAttr1 = attrEntry(HALF)
const PreciousForgeSkill1 = skillEntry(HALF)
/**
 * The title is what stands there at first; pages write their own into `nowLb` and `nextLb`, be it
 * the name of a pendant.
 */
const side = (title: string) => hint(title, { y: 0, w: HALF, align: 'center' })
/** One pendant: as it is, and as it will be. Refining and customising look the same. */
export const PreciousSubPage2UI = layout(
  leaf(
    [
      box({ w: 640, h: 168 }, [
        exhibit(640, { item: use(ItemCellUI) }, { nameLb: name(), wearerLb: hint() }),
        { btnChange: button('更 换', 'common_json.btn_Small4', { right: 28 }) },
      ]),
      box({ h: 62, w: 640 }, [
        { progressBox: line({ w: 420, h: 40, x: 0, gap: 8, align: 'left' }, [hint('幸运值'), rate(300)]) },
        { skillLine: button('技能预览', 'common_json.btn_15', { right: 56 }), btnHelp: button('', 'share_json.share_help', { right: 0 }) },
      ]),
      box({ h: 430 }, [
        {
          /** What shows once a pendant is chosen. */
          leftBox: box([
            box({ x: 0, w: HALF }, [
              { nowLb: side('当 前') },
              {
                attrList1: list(PreciousForgeAttr1, { y: 36, h: 146, gap: 2 }),
                skillList1: list(PreciousForgeSkill1, { y: 196, h: 222, gap: 6 }),
              },
            ]),
            box({ right: 0, w: HALF }, [
              { nextLb: side('重铸后') },
              {
                attrList2: list(PreciousForgeAttr1, { y: 36, h: 146, gap: 2 }),
                skillList2: list(PreciousForgeSkill1, { y: 196, h: 222, gap: 6 }),
              },
            ]),
          ]),
        },
        { nonBox: use(ShowNoneViewUI) },
      ]),
      space(),
      { costBox: use(CostItem2UI) },
      { btnBox: line({ w: 640, h: 76, gap: 30 }, { btnSave: button('保 存', 'common_json.btn_19'), btnGo: button('高级重铸') }) },
    ],
    BENEATH,
  ),
)

/**
 * Serves both lists of a picking window. In the upper one `isChosen` stays false, so that the
 * chosen skills aren't ticked a second time.
 */
interface SkillCard {
  /** 0: none has been chosen yet. */
  skill: number
  isChosen: boolean
  /** Another place has it already. */
  isTaken: boolean
}
export const PreciousWishSkillUI = layout(144, 150, [
  { halo: image('common_json.chosen', { y: 0, w: 104, h: 104 }), icon: icon(82, { y: 11 }) },
  { imgSel: image('common_json.gou', { right: 18, y: 0 }), skillName: name('', { y: 108, w: 142, h: 36, size: 23, align: 'center' }) },
])
const PreciousWishSkill = cell(PreciousWishSkillUI, (ui, { skill, isChosen, isTaken }: SkillCard) => {
  drawPendantSkill(skill, { icon: ui.icon, name: ui.skillName })
  // Has to come after `drawPendantSkill`, which sets the same skin and would wipe out the plus.
  if (!skill) ui.icon.skin = 'common_json.plus'
  ui.halo.visible = ui.imgSel.visible = isChosen
  // Grey is only a look: the card still takes taps, and the window answers that the skill is
  // taken.
  ui.icon.gray = isTaken
})
/** So many skills out of these: what has been chosen lies above. */
const skillPick = (title: string, tips: string, label: string) =>
  layout(
    sheet({ title }, [
      text(tips, { w: 620, lines: 2, align: 'center' }),
      box({ w: 500, h: 174, skin: 'common_json.row' }, { chosen: list(PreciousWishSkill, { w: 460, h: 150, across: true, gap: 8 }) }),
      { list: list(PreciousWishSkill, { w: 620, h: 470, gap: 8 }) },
      { btnGo: button(label) },
    ]),
  )
/**
 * The 3 in the text has to agree with the `num` and `least` that `picker` gets for this window.
 */
export const PreciousWishViewUI = skillPick('幸运重铸', '此次重铸必从下面3个中随机（长按可查看技能信息）', '开始重铸')
/**
 * Comes from the same function as the wish layout and so has the same controls. `picker` relies on
 * that: its parameter has the type of the wish layout.
 */
export const PreciousCustomSkillViewUI = skillPick('技能定制', '长按可查看技能信息', '确 定')
export const PreciousCustomAttrViewUI = layout(
  sheet({ title: '属性定制' }, [{ attrList: list(attrEntry(560), { w: 560, h: 300, gap: 14 }) }, { btnGo: button('确 定') }]),
)
/**
 * Its list expects objects with a `skill`, not bare ids.
 */
export const PreciousAdvanceSkillViewUI = layout(
  sheet({ title: '稀有技能' }, [hint('可获得的稀有技能'), { list: list(PreciousSkillItem, { w: 600, h: 560, gap: 6 }) }]),
)
/**
 * `tips` is for what is needed and `tips2` for what there is; both start empty and are written by
 * the view.
 */
export const PreciousLuckTipsViewUI = layout(
  sheet({ title: '祝福值' }, [
    column({ gap: 8 }, { tips: text('', { w: 570, align: 'center' }), tips2: hint('', { w: 570, align: 'center' }) }),
    { list: list(ItemCell, { w: 560, h: 114, gap: 14, across: true }) },
    { getBtn: button('领 取') },
  ]),
)
