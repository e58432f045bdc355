/*
 * Lays out the screens for finding, ranking, founding and renaming a legion. One row widget serves
 * both the list of legions to join and the ranking for members; its Legion entry brings the texts,
 * the state of the application and the callbacks. Both of those screens are put together from the
 * same ground, recruiting picture and paper box, and differ in their offsets and in what stands at
 * the bottom.
 */
import '#features/legion/home/home.pictures'
import { FOOT, foot, heading, popup, sheet } from '#framework/layout/frames'
import { box, button, cell, hint, icon, image, input, layout, line, list, name, price, row, text, title, whole } from '#layout'
import './membership.pictures'

/** A legion that could be joined, under its own flag. */
export interface Legion {
  /**
   * Ranks below 4 are shown as a picture, the others as a number.
   */
  rank: number
  groupName: string
  nameColor: string | number
  level: number
  /** Red once it is full. */
  size: string
  /**
   * Comes without a label, as does leaderName; the cell puts "战力：" and "团长：" in front.
   */
  totalFight: string
  leaderName: string
  needs: string
  isApplyed: boolean
  /**
   * The one handler of the button, whether it reads 申请加入 or 取消申请, so the caller has to tell the
   * two apart by isApplyed.
   */
  tap: () => void
  /** Runs as it is drawn. */
  seen?: () => void
}
const HIGH = 112
/**
 * The middle lines end at 506 and the right column begins at 510, so they don't touch. imgRank and
 * rankLb stand in the same corner, and the cell shows one of them. appliedImg lies over the last
 * 56 of the name's line.
 */
export const ArmyListItemUI = layout(692, HIGH, [
  image('common_json.row', { x: 0, y: 0, w: 692, h: HIGH }),
  image('legion_json.flag', { x: 70, y: 6, w: 62, h: 103 }),
  { signLb: title('', { x: 79, y: 28, w: 44, h: 46, size: 34 }) },
  { imgRank: image('legion_json.legion_armyRank1', { x: 10 }), rankLb: price('', { x: 8, w: 58, align: 'center', size: 30 }) },
  line({ x: 142, y: 6, w: 364, h: 38, gap: 10, align: 'left' }, { nameLb: name('', { size: 27 }), levelLb: price('', { size: 23 }) }),
  line(
    { x: 142, y: 44, w: 364, h: 30, gap: 14, align: 'left' },
    { sizeLb: text('', { size: 22, isHtml: true }), fightLb: text('', { size: 22 }) },
  ),
  { leaderLb: hint('', { x: 142, y: 74, w: 364, align: 'left', size: 22 }) },
  { needLb: hint('', { right: 12, y: 8, w: 170, align: 'center', size: 21 }) },
  { btnApply: button('申请加入', 'common_json.btn_Small4', { right: 12, bottom: 8, w: 166 }) },
  { appliedImg: image('legion_json.applied', { x: 450, y: 6, w: 56, h: 56, visible: false }) },
])
/**
 * Sets both looks in full, applied or not, so that a row drawn again after a change doesn't keep
 * the label or skin of before.
 */
export const ArmyListItem = cell(ArmyListItemUI, (ui, legion: Legion) => {
  const { rank, groupName, isApplyed } = legion
  ui.imgRank.visible = rank < 4
  // Rank 3 takes legion_armyRank3. From 4 on the skin isn't touched, so no picture is asked for by
  // such a number.
  if (rank < 4) ui.imgRank.skin = `legion_json.legion_armyRank${rank}`
  ui.rankLb.visible = rank > 3
  ui.rankLb.text = String(rank)
  ui.signLb.text = [...groupName][0] ?? ''
  ui.nameLb.text = groupName
  ui.nameLb.color = legion.nameColor
  ui.levelLb.text = `Lv.${legion.level}`
  ui.sizeLb.text = legion.size
  ui.fightLb.text = `战力：${legion.totalFight}`
  ui.leaderLb.text = `团长：${legion.leaderName}`
  ui.needLb.text = legion.needs
  ui.appliedImg.visible = isApplyed
  ui.btnApply.label = isApplyed ? '取消申请' : '申请加入'
  ui.btnApply.skin = isApplyed ? 'common_json.btn_10' : 'common_json.btn_Small4'
  ui.btnApply.setClickHandler(legion.tap)
  // Comes last, when the row is complete. It runs on every draw, so the callback must bear being
  // called repeatedly for the same legion.
  legion.seen?.()
})

/** Those who look for friends stand before the gate. */
const gate = (y: number) => box({ y, w: 720, h: 420, touch: 'none' }, [image('legion/bg/recruiting.jpg', { x: -120, y: 0 })])
const ground = () => image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, touch: 'self' })
/**
 * What the paper has in common on both screens; each adds its own y and bottom.
 */
const PAPER = { x: 0, right: 0, skin: 'common/bg/common_bg23.png', rim: 10 } as const
/**
 * `bottom` is the room kept free below the list: 82 for the line of buttons, which is 76 high, and
 * 4 where nothing follows.
 */
const legions = (bottom: number) => list(ArmyListItem, { y: 4, bottom, w: 692, gap: 3 })

/** Between the main screen's bars. */
const TOP = 112
/**
 * How far below TOP the paper begins. The picture runs from 42 to 462 and the paper starts at 362,
 * so it covers the lowest 100.
 */
const SCENE = 250
const BAR = 112
/**
 * The offsets at top and bottom keep the title and the paper clear of the main screen's bars. The
 * list ends above the two buttons, which therefore stay in place while it scrolls.
 */
export const ArmyListUI = layout(
  whole([
    ground(),
    gate(TOP - 70),
    box({ y: TOP + 6, w: 330, h: 66, skin: 'common/bg/winTitle3.png', rim: 0 }, [title('军团列表', { w: 270 })]),
    box({ ...PAPER, y: TOP + SCENE, bottom: BAR }, [
      { list: legions(82) },
      line(
        { bottom: 0, w: 660, h: 76, gap: 40 },
        { btnCreate: button('创建军团', 'common_json.btn_Normal4', { w: 232 }), btnApplyAll: button('一键申请') },
      ),
    ]),
  ]),
)
/** For members: a screen of its own. */
export const ArmyRankingUI = layout(
  whole([
    ground(),
    gate(0),
    heading('军团排名'),
    box({ ...PAPER, y: SCENE + 40, bottom: FOOT - 10 }, [{ list: legions(4) }]),
    foot([row({ w: 590, gap: 20 }, { myNameLb: text('所属军团:'), myRankLb: text('排名:999', { w: 150 }) })]),
  ]),
)

/** A new legion's flag is raised while its name is written. */
export const ArmyCreateUI = layout(
  popup({ title: '创建军团', gap: 14 }, [
    box({ w: 620, h: 270 }, [
      image('legion/bg/recruiting.jpg', { w: 620, h: 270 }),
      image('legion_json.flag', { y: 30, w: 120, h: 200 }),
      { signLb: title('', { y: 74, w: 82, h: 90, size: 64 }) },
    ]),
    box(
      { w: 440, h: 60, skin: 'common_json.common_bottom' },
      { nameInput: input('请输入军团名称', { w: 400, maxChars: 6, align: 'center' }) },
    ),
    { desLb: hint('可招收20名成员', { w: 500, align: 'center', isHtml: true }) },
    line({ gap: 8 }, { vipLb: text('VIP3仅需'), vipCostLb: price('300可创建军团') }),
    line({ gap: 6 }, { costImg: icon(38), costLb: price('500') }),
    { btnOK: button('创 建') },
  ]),
)
/**
 * Allows 6 characters, the same limit as when a legion is created; the two inputs should change
 * together.
 */
export const ArmyNameSetUI = layout(
  sheet({ title: '军团改名' }, [
    row({ w: 560, gap: 10 }, [
      text('军团命名:'),
      box({ w: 400, h: 60, skin: 'common_json.common_bottom' }, { nameInput: input('请输入新名字', { w: 366, maxChars: 6 }) }),
    ]),
    line({ gap: 10 }, [text('消耗：'), { costImg: icon(64), costLb: price('1/1') }]),
    { btnOK: button('确 定') },
  ]),
)
