import { rule, sheet } from '#framework/layout/frames'
import { box, button, hint, layout, line, name, stack, tabButton, text } from '#layout'
import './settings.pictures'

/** A lamp that burns while something is heard. */
const lamp = <const N extends string>(label: N, words: string, skin: 'setting_json.effect' | 'setting_json.music') =>
  [
    { [label]: tabButton('', skin, { y: 0, touch: 'none' }) } as Record<N, ReturnType<typeof tabButton>>,
    name(words, { y: 172, w: 200, h: 40, size: 28, align: 'center' }),
  ] as const
const way = <const N extends string>(label: N, words: string, skin: 'setting_json.dress' | 'setting_json.code' | 'setting_json.news') =>
  box({ w: 180, h: 166 }, [
    { [label]: button('', skin, { y: 0 }) } as Record<N, ReturnType<typeof button>>,
    text(words, { y: 124, w: 176, align: 'center' }),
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
    line({ w: 620, h: 166, gap: 24 }, [
      way('btnDress', '装扮', 'setting_json.dress'),
      way('btnCode', '礼包码', 'setting_json.code'),
      way('renewBtn', '公告', 'setting_json.news'),
    ]),
    stack({ gap: 18 }, [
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
