import { air } from '#cells/air.layout'
import { strip } from '#framework/layout/frames'
import { box, button, column, hint, icon, image, layout, name, row, text, whole } from '#layout'
import './guide.pictures'

/** An adviser says why. */
export const NewGuideTipsUI = layout(
  640,
  row({ skin: 'guide_json.board', gap: 14 }, [
    image('guide_json.adviser'),
    { descLb: text('', { align: 'left', verticalAlign: 'middle', lines: 3 }) },
  ]),
)

/** Ends a guide that the player doesn't want. In the middle it covers no entrance. */
export const GuideSkipUI = layout(whole({ skipImg: button('跳过引导', 'guide_json.guide_img11', { y: 250 }) }))

/** Greets a new player with the hero who has joined him. */
export const WelcomeUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  box({ y: 230, w: 660, h: 800, skin: 'common/bg/itembg.png' }, [
    image('welcome_json.welcome_bg', { y: 20 }),
    air('petal', { x: 30, right: 30, y: 20, h: 630, bottom: undefined }),
    image('welcome_json.title', { y: 36 }),
    { img: image('', { x: 0, y: 130, w: 580, h: 530, touch: 'none' }) },
    box(
      { right: 50, y: 190, w: 72, h: 210, skin: 'welcome_json.welcom_namebg' },
      { nameLb: name('', { w: 40, lines: 4, align: 'center', verticalAlign: 'middle' }) },
    ),
    strip({ bottom: 116, w: 596, h: 52 }, { wordsLb: name('', { w: 580, h: 44 }) }),
    { btn: button('开启征程', 'common_json.btn_9', { bottom: 8, w: 260 }) },
  ]),
])

/** Announces a function that has just opened. */
export const FunOpenTipUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  {
    boneBox: box({ x: 360, y: 360, w: 0, h: 0, touch: 'none' }, []),
    imgIcon: icon(150, { y: 450 }),
    boneBoxUp: box({ x: 360, y: 360, w: 0, h: 0, touch: 'none' }, []),
  },
  column(
    { y: 620, w: 560, gap: 20, skin: 'common/bg/itembg.png' },
    {
      eDesc: text('', { lines: 3, align: 'center', verticalAlign: 'middle', isHtml: true }),
      btnGo: button('前 往'),
      closeLabel: hint('30秒后自动关闭'),
    },
  ),
])

/** Somebody tells a story, one line after another. */
export const NewGuideStoryUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  whole([
    { roleBox: box({ bottom: 290, w: 700, h: 640, touch: 'none' }, []) },
    {
      guideBox: box({ x: 20, right: 20, bottom: 90, h: 220, skin: 'guide_json.guide_img5' }, [
        column({ gap: 6, align: 'left' }, { nameLab: name('', { align: 'left' }), descLabel: text('', { lines: 3, align: 'left' }) }),
      ]),
    },
    { nextImg: image('guide_json.guide_img7', { right: 36, bottom: 100 }) },
    { imgJump: button('跳过', 'guide_json.guide_img11', { right: 24, y: 130 }) },
  ]),
])
