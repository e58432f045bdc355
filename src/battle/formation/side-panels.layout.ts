/*
 * Lays out the side panels of the formation editor (camp bonus, beauties, formations, kept teams)
 * and fills their list cells. A `layout` fixes sizes, places and the names of the parts; a `cell`
 * adds a function that writes one row of data into those parts. The views in side-panels.ts hand
 * arrays of `Bonus`, `Attendant`, `FormationChoice` or `KeptTeam` to the lists as `dataSource`,
 * and a cell draws one entry. Cells decide nothing about the game: a tap goes back through the
 * callback that came with the row, or through a button that the view itself has wired.
 */
import type { CampAttrRow, CampRank } from '#battle/battle.tables'
import { EDGE } from '#battle/battle-type'
import { getSkillNew } from '#cells/cards'
import { GainCell } from '#cells/raise.layout'
import { nothing } from '#cells/small-cells.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, list, name, row, series, stack, text, use } from '#layout'
import './formation.pictures'

/** The camps of a team around the bonus that they give. */
const POINTS = [
  [49, 0],
  [98, 36],
  [79, 96],
  [19, 96],
  [0, 36],
] as const
/**
 * `series` makes the small icons imgCampLine1 to imgCampLine5, and the index `i`, which starts at
 * 0, picks their corner: imgCampLine3 takes POINTS[2], so x 79 and y 96. The big icon is centred,
 * as (136 - 52) / 2 = 42.
 */
export const CampFighterNumBoxUI = layout(136, 136, [
  { imgBg: image('common_json.slot', { w: 136, h: 136 }) },
  { imgCampIcon: icon(52, { x: 42, y: 42 }) },
  series('imgCampLine', [1, 2, 3, 4, 5], (_, i) => icon(38, { x: POINTS[i]![0], y: POINTS[i]![1] })),
])

/**
 * `step` has to equal a key of `row.condition`: the highlight in the cell and the sum in
 * CampAttrView both find the step by that key.
 */
export interface Bonus {
  row: CampAttrRow
  /** The step that is reached, or 0. */
  step: number
}
export const CampAttrCellUI = layout(
  610,
  row({ skin: 'common_json.row' }, [
    { imgCamp: icon(76) },
    stack(
      { w: 400, gap: 4 },
      { txtName: name('', { w: 400, align: 'left' }), txtAttr: text('', { w: 400, isHtml: true, lines: 3, size: 22 }) },
    ),
    { imgActive: image('campAttr_json.campAttr_actived') },
  ]),
)
export const CampAttrCell = cell(CampAttrCellUI, (ui, { row, step }: Bonus) => {
  ui.imgCamp.skin = `campAttr_json.campAttr_campBig${row.id}`
  ui.txtName.text = row.name
  // Keys of an object are strings, so `threshold` becomes a number before it is compared. With
  // keys 2, 3 and 5 and a `step` of 3, three lines result and just the second is wrapped in green,
  // which needs `isHtml` on txtAttr.
  const steps = Object.entries(row.condition).map(([threshold, { text }]) =>
    Number(threshold) === step ? `<font color="#4c8a71">${text}</font>` : text,
  )
  // May be false, undefined or a length; only its truth counts. The extra line needs a row of more
  // than one camp and a filled `unact`.
  const rests = row.camp.length > 1 && row.unact?.length
  ui.txtAttr.text = [...steps, ...(rests ? ['本加成激活时，神/魔加成不会同时生效'] : [])].join('\n')
  ui.imgActive.visible = step > 0
})
/** Which camps beat which, and what that is worth. */
export const CampAttrRelationCellUI = layout(
  610,
  row({ skin: 'common_json.row' }, [
    image('campAttr_json.campAttr_ke1'),
    column({ gap: 8 }, [
      name('阵营克制'),
      text(`种族克制效果\n伤害+${EDGE.harm}%\n命中+${EDGE.hit}%`, { w: 180, lines: 3, align: 'center' }),
    ]),
    image('campAttr_json.campAttr_ke2'),
  ]),
)
/**
 * listAttr and emptyLb share one box, so the view has to hide emptyLb whenever the list has
 * entries.
 */
export const CampAttrViewUI = layout(
  sheet({ title: '阵营加成' }, [
    { numBox: use(CampFighterNumBoxUI) },
    { panelAttr: list(CampAttrCell, { w: 620, h: 500, gap: 6 }) },
    use(CampAttrRelationCellUI),
    name('阵营激活属性统计'),
    box({ w: 600, h: 72 }, { listAttr: list(GainCell, { w: 600, gap: 4 }), emptyLb: hint('暂未激活阵营属性') }),
  ]),
)

/** A beauty who may stand by the team, alone or with those she is linked to. */
export interface Attendant {
  /** Her name, and what else decides. */
  title: string
  /**
   * A bare file name: the cell adds the folder and .png, unlike `KeptTeam.heads`, which holds
   * whole paths.
   */
  icon: string
  skillId: number
  skillName: string
  skillLv: number
  /** Of her group; in it, only the first is chosen, for all. */
  group: string
  /**
   * Has to be true for one without a group as well, since the buttons show for leads alone.
   */
  isLead: boolean
  /** Her head says whether she leads. */
  isMarked?: boolean
  isOn: boolean
  /**
   * Both buttons call it, so it has to know by itself whether to put her in or to take her out.
   */
  tap?: () => void
}
export const ArrayingBeautyItem = cell(
  layout(
    610,
    row({ skin: 'common_json.row' }, [
      box(
        { w: 106, h: 106 },
        {
          headDi: image('common_json.quality4'),
          headIcon: icon(92),
          headType: image('arraying_json.arraying_img10', { x: 0, y: 0 }),
        },
      ),
      stack(
        { w: 310, gap: 2 },
        {
          nameLb: hint('', { w: 310, align: 'left' }),
          skillName: name('', { w: 310, align: 'left' }),
          skillDesc: text('', { w: 310, lines: 2, size: 21 }),
        },
      ),
      box(
        { w: 150, h: 96 },
        {
          groupLb: hint('', { w: 150, lines: 3, size: 21 }),
          upBtn: button('装 配', 'common_json.btn_Small4'),
          downBtn: button('取消装配', 'common_json.btn_16'),
        },
      ),
    ]),
  ),
  (ui, { title, icon, skillId, skillName, skillLv, group, isLead, isMarked, isOn, tap }: Attendant) => {
    ui.nameLb.text = title
    ui.headIcon.skin = `item/head/${icon}.png`
    // A lone beauty is a lead too, so `group` is asked as well: the lead of a group gets quality5,
    // the others quality4.
    ui.headDi.skin = `common_json.quality${isLead && group ? 5 : 4}`
    ui.headType.visible = !!isMarked
    ui.headType.skin = `arraying_json.arraying_img${isLead ? 10 : 11}`
    ui.skillName.text = `${skillName}    LV.${skillLv}`
    ui.skillDesc.text = getSkillNew(skillId)?.des ?? ''
    ui.groupLb.text = isLead ? '' : `${group}·美人连携\n组合中`
    // This condition and the next exclude each other, and both fail for a member who doesn't lead.
    // She shows groupLb in the same box instead, which leaves the choice to her lead.
    ui.upBtn.visible = isLead && !isOn
    ui.downBtn.visible = isLead && isOn
    for (const button of [ui.upBtn, ui.downBtn]) button.setClickHandler(() => tap?.())
  },
)
/** Also for those who take a place in a group. */
export const ArrayingBeautyViewUI = layout(sheet({ title: '美人更换' }, [{ list: list(ArrayingBeautyItem, { w: 620, h: 700, gap: 8 }) }]))

export interface FormationChoice {
  tab: CampRank
  isUsed: boolean
  /** What opens it; empty once it is open. */
  lock: string
}
export const ChangeArrayingCellUI = layout(184, 250, [
  { bg: image('common_json.row', { w: 184, h: 250 }) },
  {
    imgIcon: icon(120, { y: 24 }),
    txtContent: name('', { y: 156, w: 170 }),
    imgState: image('changeArraying_json.changeArraying_leftImg', { x: 6, y: 6 }),
  },
  { imgMask: image('common/bg/common_roleMask.png', { w: 184, h: 250 }), txtLvl: count('', { y: 196, w: 172, lines: 2, size: 22 }) },
  { imgSelected: image('common_json.chosen', { w: 184, h: 250, visible: false }) },
])
/**
 * `lock` is flag and label at once: a text such as 30级解锁 shows the mask and is written with it,
 * while an empty one hides the mask and clears the label.
 */
export const ChangeArrayingCell = cell(ChangeArrayingCellUI, (ui, { tab, isUsed, lock }: FormationChoice) => {
  ui.imgIcon.skin = `arraying/${tab.icon}.png`
  ui.txtContent.text = tab.name
  ui.imgState.visible = isUsed
  ui.imgMask.visible = !!lock
  ui.txtLvl.text = lock
  ui.imgSelected.visible = ui.selected
})
/**
 * Selecting a cell applies nothing yet; ChangeArrayingView reads the selection when btnOK is
 * tapped.
 */
export const ChangeArrayingViewUI = layout(
  sheet({ title: '更换阵法' }, [
    text('不同阵型将对战斗策略有不同的影响'),
    { cellList: list(ChangeArrayingCell, { w: 606, h: 250, gap: 8, across: true, showHint: true }) },
    hint('点击上方阵法图标进行更换'),
    { btnOK: button('启用阵型') },
  ]),
)

export interface KeptTeam {
  name: string
  formation?: CampRank
  heads: string[]
  use: () => void
}
/** A small head in a team's row. */
export const TeamHead = cell(layout(58, 58, { img: icon(58) }), (ui, skin: string) => {
  ui.img.skin = skin
})
/** A team that the player keeps for some kind of fight. */
export const ArrayingTeamCellUI = layout(
  610,
  row({ skin: 'common_json.row', gap: 10 }, [
    stack({ w: 92, gap: 2 }, { frontIcon: icon(70), frontLabel: hint('', { w: 92 }) }),
    column({ w: 318, gap: 6, align: 'left' }, [
      { nameLabel: name('', { w: 318, align: 'left' }) },
      { frontList: list(TeamHead, { w: 310, h: 58, gap: 4, across: true, align: 'left', touch: 'none' }) },
    ]),
    { btnUse: button('使 用', 'common_json.btn_Small4') },
  ]),
)
export const ArrayingTeamCell = cell(ArrayingTeamCellUI, (ui, { name, formation, heads, use }: KeptTeam) => {
  // A team may come without a formation; icon and label are then blanked, so that nothing set for
  // another team stays.
  ui.frontIcon.skin = formation ? `arraying/${formation.icon}.png` : ''
  ui.frontLabel.text = formation?.name ?? ''
  ui.nameLabel.text = name
  // Each string becomes one TeamHead, so empty places have to be dropped before the row is made.
  ui.frontList.dataSource = heads
  ui.btnUse.setClickHandler(use)
})
export const ArrayingTeamViewUI = layout(
  sheet({ title: '编队' }, [
    text('将其他战斗的阵容用于此处'),
    box({ w: 620, h: 640 }, { list: list(ArrayingTeamCell, { w: 620, h: 640, gap: 8 }), emptyLb: nothing('暂无其他编队') }),
  ]),
)
