/*
 * Lays out the cut-ins, the line-up of several teams and the talk before a fight. Parts that slide
 * in are mostly parked outside the stage; the views then move them by the names given here, so a
 * renamed part has to change there too. Most pictures start empty, because the view sets them when
 * it opens.
 */
import { TeamHead } from '#battle/formation/side-panels.layout'
import { box, button, cell, column, count, image, layout, list, name, text, whole } from '#layout'
import './battle.pictures'

/** The middle of the two bands that every cut-in draws across the screen. */
const BANDS = { x: 357, y: 555, w: 1, h: 1 }
/**
 * A function, so that each layout gets boxes of its own instead of sharing one pair.
 */
const bands = () => ({ boxBottom: box(BANDS, []), boxTop: box(BANDS, []) })
/**
 * Far enough to the left to hide the widest part that waits there, the 720 of the list of
 * beauties: its right edge lies at -180. Negated, it parks a part on the right.
 */
const GONE = -900

export const BattleArtifactSkillWarnViewUI = layout([
  bands(),
  { boxIcon: box({ x: GONE, y: 345, w: 420, h: 420 }, { imgIcon: image('', { w: 420, h: 420 }) }) },
  { boxName: box({ x: GONE, y: 490, w: 440, h: 130 }, { imgName: image('', { w: 440, h: 130 }) }) },
])
/**
 * Used by the cell below and by the fetching ahead; a path changed in one place alone would be
 * fetched in vain.
 */
export const beautyPicture = (icon: string) => `battleNew/beauty/${icon}.png`
/** A beauty who takes part. */
export const BattleBeautySkillWarnItem = cell(layout(132, 190, { imgBeauty: image('', { w: 132, h: 190 }) }), (ui, icon: string) => {
  ui.imgBeauty.skin = beautyPicture(icon)
})
export const BattleBeautySkillWarnViewUI = layout([
  bands(),
  { list: list(BattleBeautySkillWarnItem, { x: GONE, y: 400, w: 720, h: 190, gap: 4, across: true, align: 'left' }) },
  { imgSkillName: image('', { x: GONE, y: 556, w: 440, h: 130 }) },
])
/**
 * Has no bands, so the films of the bands are passed over for it. The film of the beast hangs on
 * effBox, a single point near the middle.
 */
export const BattleGodBeastSkillWarnViewUI = layout([
  { effBox: box({ x: 360, y: 560, w: 1, h: 1 }, []) },
  {
    imgSkillNameBg: image('battleNew_json.band', { x: GONE, y: 760, w: 524, h: 110 }),
    imgSkillName: image('', { x: GONE, y: 750, w: 440, h: 130 }),
  },
])
export const BattleBossShowViewUI = layout([
  bands(),
  {
    boxIcon: box({ x: -273, y: 251, w: 560, h: 530 }, [
      { imgRole: image('role/battleResult/zhangfei.png', { x: -100, y: 0, w: 560, h: 530 }) },
      image('battleNew_json.band', { x: 460, y: 366, w: 240, h: 50 }),
      { txtName: name('', { x: 464, y: 366, w: 232, h: 50, size: 32 }) },
    ]),
  },
  { boxName: box({ x: GONE, y: 472, w: 400, h: 150 }, [image('battleNew_json.strong', { x: 0, y: 0 })]) },
])
/** A skill as its caster calls it. */
export const SceneSkillTextUI = layout([
  {
    contentBox: box({ x: GONE, y: 520, w: 410, h: 100 }, [
      { imgBg: image('battleNew_json.band', { w: 410, h: 100 }) },
      { imgHead: image('', { x: 16, y: 10, w: 80, h: 80 }), imgSkillName: image('', { x: 118, y: 19, w: 250, h: 62 }) },
    ]),
  },
])

/** All heads of a team on its strip. */
export const BattleMulTeamItemUI = layout(314, 96, [
  image('battleNew_json.band', { w: 314, h: 96 }),
  { heads: list(TeamHead, { w: 306, h: 58, gap: 4, across: true, touch: 'none' }) },
])
/**
 * One row of the list is one team, given as the paths of its heads.
 */
const BattleMulTeamItem = cell(BattleMulTeamItemUI, (ui, heads: string[]) => {
  ui.heads.dataSource = heads
})
const TeamNumber = cell(layout(72, 96, { txt: count('', { w: 72, size: 24 }) }), (ui, text: string) => {
  ui.txt.text = text
})
/**
 * Shared by the three lists so that a team, its number and its enemy stay on one line. Four rows
 * of 96 with three gaps of 12 fill the 420 exactly.
 */
const TEAMS = { y: 480, h: 420 } as const
/** Several teams, each beside the one that it meets. */
export const BattleMulShowViewUI = layout([
  whole([image('common_json.black', { x: 0, right: 0, y: 0, bottom: 0, alpha: 0.55 })]),
  image('battleNew_json.pairs', { y: 290 }),
  {
    txtName1: name('', { x: 6, y: 432, w: 314, h: 40, size: 28 }),
    txtName2: name('', { right: 6, y: 432, w: 314, h: 40, size: 28 }),
  },
  {
    own: list(BattleMulTeamItem, { x: GONE, ...TEAMS, w: 314, gap: 12 }),
    numbers: list(TeamNumber, { x: 324, ...TEAMS, w: 72, gap: 12 }),
    enemies: list(BattleMulTeamItem, { x: -GONE, ...TEAMS, w: 314, gap: 12 }),
  },
])

/** What is said before a great fight. */
export const BattleGuideStoryViewUI = layout([
  { blank_bg: image('common_json.black', { x: 0, right: 0, y: 0, bottom: 0, alpha: 0.75, touch: 'self' }) },
  whole([
    { roleImg: image('', { x: 40, bottom: 300, w: 640, h: 606, touch: 'none' }) },
    {
      guideBox: box({ x: 20, right: 20, bottom: 90, h: 220, skin: 'common_json.row', touch: 'self' }, [
        column({ gap: 8, align: 'left' }, { nameLab: name('', { align: 'left' }), descLabel: text('', { lines: 3, align: 'left' }) }),
      ]),
    },
    { imgJump: button('跳过', 'common_json.btn_16', { right: 24, y: 130 }) },
  ]),
])
