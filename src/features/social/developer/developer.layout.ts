import { ItemCell } from '#cells/item-cell'
import { popup, rule } from '#framework/layout/frames'
import { box, button, cell, column, hint, input, layout, line, list, name, row } from '#layout'

const WIDE = 620
interface Command {
  name: string
  code: string
  tap: () => void
}
const TestItem = cell(
  layout(300, 84, [
    {
      bg: box(
        { w: 300, h: 84, skin: 'common_json.row', rim: 0 },
        { nameLb: name('', { y: 10, w: 270, h: 34 }), codeLb: hint('', { y: 44, w: 270, h: 30, align: 'center' }) },
      ),
    },
  ]),
  (ui, { name, code, tap }: Command) => {
    ui.nameLb.text = name
    ui.codeLb.text = code
    ui.setClickHandler(tap)
  },
)
const field = <const N extends string>(label: N, tiplabel: string, w: number) =>
  box({ w, h: 54, skin: 'common_json.common_bottom', rim: 0 }, {
    [label]: input(tiplabel, { w: w - 24, h: 44, align: 'center' }),
  } as Record<N, ReturnType<typeof input>>)
const act = (label: string) => button(label, 'common_json.btn_Small4', { w: 150 })

export const TestViewUI = layout(
  popup({ title: 'GM指令', gap: 14 }, [
    {
      idLb: hint('', { w: WIDE, align: 'center' }),
      sysTimeLb: hint('', { w: WIDE, align: 'center' }),
      openTimeLb: hint('', { w: WIDE, align: 'center' }),
    },
    { list: list(TestItem, { w: WIDE, h: 360 }) },
    rule(),
    row({ w: WIDE, gap: 16 }, [field('inputLabel', '输入指令', 440), { sendBtn: act('发 送') }]),
    row({ w: WIDE, gap: 16 }, [field('taskID', '输入任务ID', 440), { taskBtn: act('设 置') }]),
    row({ w: WIDE, gap: 16 }, [field('insType', '输入副本类型', 295), field('insID', '输入副本ID', 295)]), // for commands to come
    row({ w: WIDE, gap: 16 }, [field('jumpIdText', '输入跳转ID', 440), { jumpBtn: act('跳 转') }]),
    line({ w: WIDE, h: 74, gap: 16 }, { getBtn: act('获得物品'), channelNoticeBtn: act('公 告'), record: act('用户协议') }),
  ]),
)
export const GetGoodsUI = layout(
  popup({ title: '获得物品', gap: 16 }, [
    row({ w: WIDE, gap: 16 }, [hint('id/name'), field('idLbl', '1001 / 礼包', 240), hint('num', { w: 60 }), field('numLbl', '数量', 180)]),
    { list: list(ItemCell, { w: 560, h: 600, gap: 16 }) },
    column([hint('支持模糊搜索')]),
  ]),
)
