/*
 * Lays out the window: tabs, a picture between two arrows, the text, and the reward with its
 * button.
 */
import { rewards } from '#cells/item-cell'
import { popup } from '#framework/layout/frames'
import { box, button, column, hint, image, layout, name, row, tab, text } from '#layout'
import './guide.pictures'

/**
 * The tabs match PAGES in the view by position. The keys become the fields of its `ui`.
 */
export const WxGuideUI = layout(
  popup({ title: '操作指南' }, [
    { pages: tab('收藏,桌面,浮窗,分享') },
    box({ w: 620, h: 400 }, [
      { img1: image('wxguide/bg/wxguide1.jpg') },
      { leftBtn: button('', 'wxguide_json.back', { x: 0 }), rightBtn: button('', 'wxguide_json.next', { right: 0 }) },
    ]),
    column({ w: 620, gap: 8 }, { nameLb: name(), stepLb: text('', { lines: 3 }) }),
    hint('阅读小程序操作指南获取丰厚奖励'),
    row({ w: 620, skin: 'common_json.row' }, [{ cellBox: rewards(380) }, { btn: button('领 取') }]),
  ]),
)
