import { ItemJBN2 } from '#cells/item-cell'
import { button, column, hint, image, layout, list, name, text } from '#layout'
import './chapter.pictures'

/** A chapter of the story is won: its name, how the story goes on, and the prize. */
export const ChapterEndUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ y: 230, w: 640, gap: 16, skin: 'common/bg/itembg.png' }, [
    { landImg: image('story/bg/land1.jpg') },
    { chapterLb: hint('第十章 · 终') },
    { nameLb: name('', { size: 48 }) },
    { storyLb: text('', { lines: 3, w: 540 }) },
    { rewardList: list(ItemJBN2, { w: 560, h: 91, across: true, gap: 14, align: 'center' }) },
    { nextLb: hint('下一章：三顾茅庐') },
    { btnGo: button('领取赏赐', 'common_json.btn_9', { w: 260 }) },
  ]),
])
