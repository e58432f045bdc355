import { ItemJBN3 } from '#cells/item-cell'
import { blankHint } from '#framework/layout/frames'
import { box, column, hint, image, layout, line, list, name, text } from '#layout'

/** The player has overtaken somebody, or has been overtaken. */
export const PlaceChangeUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 16 }, [
    {
      contentBox: box({ w: 660, h: 400 }, [
        { bg: image('common/bg/baseWin_bg30.png', { x: 0, y: 0, right: 0, bottom: 0, touch: 'self' }) },
        { boxBone: box({ y: 0, w: 0, h: 0, touch: 'none' }, []) },
        line({ y: 76, w: 590, h: 100, gap: 22 }, [
          { nameLb1: text('', { w: 170, size: 30, align: 'center' }) },
          image('common_json.btn_common_arrow2'),
          { nameLb2: name('', { w: 190, size: 40, align: 'center' }), imgArrow: image('share_json.share_arrowUp', { w: 72, h: 60 }) },
        ]),
        {
          box: box({ y: 180, w: 590, h: 190 }, [
            text('排名奖励', { y: 0, w: 300, align: 'center' }),
            { list: list(ItemJBN3, { y: 40, w: 540, across: true, gap: 14, showHint: true }) },
            { noteLb: hint('', { y: 138, w: 400, align: 'center' }) },
          ]),
        },
      ]),
      bottomBox: blankHint(),
    },
  ]),
])
