import { box, button, column, image, layout, name, row, text, whole } from '#layout'
import './guide.pictures'

/** An adviser says why. */
export const NewGuideTipsUI = layout(
  640,
  row({ skin: 'guide_json.board', gap: 14 }, [
    image('guide_json.adviser'),
    { descLb: text('', { align: 'left', verticalAlign: 'middle', lines: 3 }) },
  ]),
)

/** Ends a guide that the player doesn't want. */
export const GuideSkipUI = layout(whole({ skipImg: button('跳过引导', 'guide_json.guide_img11', { right: 20, y: 130 }) }))

/** Somebody tells a story, one line after another. */
export const NewGuideStoryUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  whole([
    { roleBox: box({ x: 10, bottom: 290, w: 700, h: 640, touch: 'none' }, []) },
    {
      guideBox: box({ x: 20, right: 20, bottom: 90, h: 220, skin: 'guide_json.guide_img5' }, [
        column({ gap: 6, align: 'left' }, { nameLab: name('', { align: 'left' }), descLabel: text('', { lines: 3, align: 'left' }) }),
      ]),
    },
    { nextImg: image('guide_json.guide_img7', { right: 36, bottom: 100 }) },
    { imgJump: button('跳过', 'guide_json.guide_img11', { right: 24, y: 130 }) },
  ]),
])
