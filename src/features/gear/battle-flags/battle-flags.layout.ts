import { CostItem2UI } from '#cells/costs.layout'
import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { GainCell, RaiseUI } from '#cells/raise.layout'
import { exhibit, rule, sheet, tip } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, passage, text, use } from '#layout'
import { mvc } from '#mvc'
import { AttributeUtils, DB } from '#state'
import type { FlagVo, Slot } from './battle-flags.store'

const HeadUI = layout(
  600,
  exhibit(600, { item: use(ItemCellUI, { touch: 'none' }) }, { flagName: name(), lvLab: hint(), scoreLab: hint() }),
)
export const drawHead = (ui: InstanceType<typeof HeadUI>, flag: FlagVo, note: string) => {
  const { level, grade } = flag.vo
  drawItem(ui.item, flag)
  ui.flagName.text = flag.name2
  ui.flagName.color = DB.ins.bagDB.getColorByQuatily(flag.itemQuality)
  ui.lvLab.text = `战旗等级：${level}/${flag.gradeTab?.lvMax ?? level}　战旗品级：${grade}`
  ui.scoreLab.text = note
}
const attrs = (h = 76) => list(GainCell, { w: 600, h, gap: 4 })
const AboutUI = layout(
  600,
  column({ gap: 12 }, [
    { head: use(HeadUI) },
    hint('基础属性'),
    { attlist1: attrs() },
    line({ w: 560, h: 66, gap: 20 }, [hint('随机属性'), { typeLine: button('类型预览', 'common_json.btn_16') }]),
    { attlist2: attrs(116) },
  ]),
)
export const drawAbout = (ui: InstanceType<typeof AboutUI>, flag: FlagVo) => {
  drawHead(ui.head, flag, `评分：${flag.vo.fightValue}`)
  ui.attlist1.dataSource = flag.curLvAttList
  ui.attlist2.dataSource = flag.curRandomAttList
  ui.typeLine.setClickHandler(() => mvc.open('BattleFlagAttPreView', flag.gradeTab?.desc ?? ''))
}
export const BattleFlagInfoViewUI = layout(tip({ w: 680 }, { about: use(AboutUI) }))
/** A flag, and what can be done with it. */
export const BattleFlagOperateViewUI = layout(
  tip({ w: 680 }, [
    { about: use(AboutUI) },
    line(
      { w: 580, h: 66, gap: 18 },
      {
        upBtn: button('升 级', 'common_json.btn_16'),
        gradeBtn: button('升 品', 'common_json.btn_16'),
        washBtn: button('洗 练', 'common_json.btn_16'),
      },
    ),
    box({ w: 580, h: 66 }, [
      { wearerLb: hint('', { w: 580, align: 'center' }) },
      {
        wearBox: line(
          { w: 580, h: 66, gap: 18 },
          { offBtn: button('脱 下', 'common_json.btn_16'), changeBtn: button('更 换', 'common_json.btn_16') },
        ),
      },
    ]),
  ]),
)
export const BattleFlagAttPreViewUI = layout(tip({ w: 480 }, [name('随机属性预览'), rule(), { attrLab: passage(7) }]))

/** What a step raises has its own rows; the flag's other attributes stand beneath the head. */
const raising = () => [{ tiplab: hint('', { w: 600, align: 'center' }) }, { raise: use(RaiseUI) }] as const
export const BattleFlagLvUpViewUI = layout(
  sheet({ title: '升 级' }, [{ head: use(HeadUI) }, hint('随机属性'), { randomAttList: attrs() }, ...raising()]),
)
export const BattleFlagGradeUpViewUI = layout(
  sheet({ title: '升 品' }, [{ head: use(HeadUI) }, hint('基础属性'), { baseAttList: attrs() }, ...raising()]),
)

export const BattleFlagWashLibItemUI = layout(620, 66, [
  image('common_json.row', { w: 620, h: 62 }),
  { valueLab: text('', { x: 24, w: 220, align: 'left' }), arrow: image('common_json.btn_common_arrow2', { x: 254, w: 28, h: 28 }) },
  { nextValueLab: text('', { x: 300, w: 220, align: 'left', color: '#2e8b4a' }) },
  { lockImg: image('common_json.lock', { right: 18, w: 46, h: 46, touch: 'self' }) },
])
const BattleFlagWashLibItem = cell(BattleFlagWashLibItemUI, (ui, { now, next, isLock, tap }: Slot & { tap: () => void }) => {
  ui.valueLab.text = AttributeUtils.attributeToString([now])
  ui.arrow.visible = !!next
  ui.nextValueLab.text = AttributeUtils.attributeToString([next])
  ui.lockImg.alpha = isLock ? 1 : 0.35 // it could be locked
  ui.lockImg.setClickHandler(tap)
})
/** Its random attributes, and what a wash makes of them. */
export const BattleFlagWashViewUI = layout(
  sheet({ title: '洗 练' }, [
    { head: use(HeadUI) },
    { list: list(BattleFlagWashLibItem, { w: 620, h: 4 * 76 }) },
    hint('锁定的属性洗练时不会改变'),
    { cost: use(CostItem2UI) },
    box({ w: 620, h: 76 }, [
      line(
        { w: 620, gap: 20 },
        {
          resetBtn: button('放 弃', 'common_json.btn_16'),
          washBtn: button('洗 练', 'common_json.btn_16'), // stays in the middle: a second tap on it would else keep what has come
          saveBtn: button('保 存', 'common_json.btn_16'),
        },
      ),
    ]),
  ]),
)
