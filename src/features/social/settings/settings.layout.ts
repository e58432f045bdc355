import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { rule, sheet } from '#framework/layout/frames'
import { box, button, cell, hint, icon, image, input, layout, line, list, name, price, stack, tab, tabButton, text, use } from '#layout'
import './settings.pictures'

/** A lamp that burns while something is heard. */
const lamp = <const N extends string>(label: N, words: string, skin: 'setting_json.effect' | 'setting_json.music') =>
  [
    { [label]: tabButton('', skin, { y: 0, touch: 'none' }) } as Record<N, ReturnType<typeof tabButton>>,
    name(words, { y: 172, w: 200, h: 40, size: 28, align: 'center' }),
  ] as const
const way = <const N extends string>(
  label: N,
  words: string,
  skin: 'setting_json.dress' | 'setting_json.name' | 'setting_json.code' | 'setting_json.news',
) =>
  box({ w: 150, h: 166 }, [
    { [label]: button('', skin, { y: 0 }) } as Record<N, ReturnType<typeof button>>,
    text(words, { y: 124, w: 146, align: 'center' }),
  ])
const Province = cell(
  layout(142, 52, [
    image('common_json.common_bottom', { x: 0, y: 0, w: 142, h: 52 }),
    { nameLb: text('', { w: 130, size: 24, align: 'center' }) },
  ]),
  (ui, province: string) => {
    ui.nameLb.text = province
  },
)
/** What the player has chosen of a list that unfolds beneath it. */
export const SettingComBoxUI = layout(420, 56, [
  box({ w: 420, h: 56, skin: 'common_json.common_bottom' }, [
    hint('籍贯', { x: 10, w: 80, align: 'left' }),
    { nameLab: name('未设置', { w: 200, size: 25, align: 'center' }), btn: image('common_json.foldDown', { right: 6 }) },
  ]),
])
export const SettingViewUI = layout(
  sheet({ title: '设置', gap: 18 }, [
    line(
      { w: 600, h: 222, gap: 60 },
      {
        btnItem2: box({ w: 220, h: 222, touch: 'self' }, lamp('btn2', '音乐', 'setting_json.music')),
        btnItem1: box({ w: 220, h: 222, touch: 'self' }, lamp('btn1', '音效', 'setting_json.effect')),
      },
    ),
    rule(),
    line({ w: 620, h: 166, gap: 6 }, [
      way('btnDress', '装扮', 'setting_json.dress'),
      way('btnName', '改名', 'setting_json.name'),
      way('btnCode', '礼包码', 'setting_json.code'),
      way('renewBtn', '公告', 'setting_json.news'),
    ]),
    stack({ gap: 18 }, [
      {
        provinceBox: use(SettingComBoxUI, { touch: 'self' }),
        provinces: list(Province, { w: 620, h: 230, gap: 8 }),
      },
      {
        papersBox: line(
          { w: 620, h: 62, gap: 20 },
          {
            btnUseSerivce: button('服务协议', 'common_json.btn_16', { w: 190 }),
            btnPrivacy: button('隐私政策', 'common_json.btn_16', { w: 190 }),
          },
        ),
        zhuxiao: button('注 销', 'common_json.btn_10', { w: 260 }),
        versionLb: hint('', { w: 600, align: 'center' }),
      },
    ]),
  ]),
)

/** What the player is called, or whether he is a man or a woman. */
export const SettingNameSexViewUI = layout(
  sheet({ title: '更改资料' }, [
    { tab: tab('昵称,性别') },
    box({ w: 600, h: 190 }, [
      {
        nameBox: box(
          { w: 440, h: 64, skin: 'common_json.common_bottom' },
          { txtInput: input('请输入新昵称', { w: 400, maxChars: 6, align: 'center' }) },
        ),
      },
      {
        boxSex: box({ w: 600, h: 190 }, [
          { headItem: use(HeadItemCell2UI, { y: 0, touch: 'none' }) },
          { txtTip: text('是否更改为男性?', { bottom: 6, w: 500, align: 'center' }) },
        ]),
      },
    ]),
    { spendmc1: line({ gap: 8 }, [hint('消耗'), { icon1: icon(40), onePrize: price('5000/200') }]) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('更改昵称') }),
  ]),
)
