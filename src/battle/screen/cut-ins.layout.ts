import { box, cell, image, layout, list, name } from '#layout'
import './battle.pictures'

/** The middle of the two bands that every cut-in draws across the screen. */
const BANDS = { x: 357, y: 555, w: 1, h: 1 }
const bands = () => ({ boxBottom: box(BANDS, []), boxTop: box(BANDS, []) })
const GONE = -900

export const BattleArtifactSkillWarnViewUI = layout([
  bands(),
  { boxIcon: box({ x: GONE, y: 345, w: 420, h: 420 }, { imgIcon: image('', { w: 420, h: 420 }) }) },
  { boxName: box({ x: GONE, y: 490, w: 440, h: 130 }, { imgName: image('', { w: 440, h: 130 }) }) },
])
/** A beauty who takes part. */
export const BattleBeautySkillWarnItem = cell(
  layout(132, 190, { imgBeauty: image('battleNew/beauty/diaochan.png') }),
  (ui, icon: string) => {
    ui.imgBeauty.skin = `battleNew/beauty/${icon}.png`
  },
)
export const BattleBeautySkillWarnViewUI = layout([
  bands(),
  { list: list(BattleBeautySkillWarnItem, { x: GONE, y: 400, w: 720, h: 190, gap: 4, across: true, align: 'left' }) },
  { imgSkillName: image('', { x: GONE, y: 556, w: 440, h: 130 }) },
])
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
