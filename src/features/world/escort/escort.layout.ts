import { disc } from '#cells/disc.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { FOOT, foot, nameplate, tools } from '#framework/layout/frames'
import { box, button, column, hint, icon, image, layout, line, list, name, price, row, series, stack, tab, text, use, whole } from '#layout'
import './escort.pictures'

/** One of the carts on the road. */
export const EscortCarUI = layout(150, 210, [
  { dustImg: image('escort_json.dust', { x: 30, y: 160, alpha: 0.8 }) },
  { carImg: image('escort_json.car1', { x: 0, y: 0 }) },
  { robbedBox: box({ x: 45, y: 66, w: 60, h: 60, visible: false, touch: 'none' }, [image('escort_json.robbed')]) },
])
/** The first two are large and near; their owners' heads stand above them. */
const SLOTS = [
  [186, 366, 1],
  [384, 312, 1],
  [296, 146, 0.78],
  [186, 96, 0.7],
  [372, 20, 0.6],
] as const
const SHEET = 436
export const EscortMainViewUI = layout(
  whole([
    { roadBox: box({ w: 0, y: -80, bottom: 0, touch: 'none' }, []) },
    image('escort/bg/dusk.png', { x: 0, right: 0, y: -80, bottom: 0 }),
    box({ w: 720, y: 96, h: 610, touch: 'through' }, [
      // what is further away is drawn first
      series('car', [5, 4, 3, 2, 1], (n) => use(EscortCarUI, { x: SLOTS[n - 1]![0], y: SLOTS[n - 1]![1], scale: SLOTS[n - 1]![2] })),
      series('headBox', [1, 2], (n, i) =>
        box({ x: SLOTS[i]![0] + 40, y: SLOTS[i]![1] - 74, w: 70, h: 90, visible: false, touch: 'none' }, [
          image('escort_json.pin', { x: 0, y: 0 }),
          series('head', [n], () => use(HeadItemCell2UI, { x: 10, y: 10, scale: 0.46 })),
        ]),
      ),
      { noCarBox: box({ y: 250, w: 380, h: 56, skin: 'common_json.common_bottom', visible: false }, [hint('路上暂无粮车')]) },
    ]),
    nameplate('押运粮草', 'btnHelp'),
    stack({ x: 4, y: 110, h: 370, gap: 4 }, [
      { actBox: box({ w: 112, h: 120 }, [disc('lbAct', 'escort_json.btnRight', '特权')]) },
      disc('btnInvite', 'escort_json.btnInvite', '助战'),
    ]),
    stack({ right: 4, y: 110, h: 370, gap: 4 }, [
      disc('btnRank', 'escort_json.btnRank', '排行'),
      disc('btnReport', 'escort_json.btnReport', '战报'),
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: SHEET + 50, touch: 'through' }, [
      box({ x: 0, right: 0, bottom: 0, h: SHEET, skin: 'common/bg/common_bg23.png', touch: 'self', rim: 0 }, [
        column({ y: 14, bottom: 20, w: 690, gap: 4 }, [
          row({ gap: 14 }, [
            { imgCar: image('escort/bg/escortCarImg_1.png', { w: 284, h: 208 }) },
            column({ gap: 6 }, [
              { txtTime: text('押运时间：120分钟', { w: 370, isHtml: true, align: 'center' }) },
              { list: list(ItemJBN2, { w: 376, across: true, gap: 6 }) },
              { txtDiscount: hint('每天18点后解锁粮车消耗降低', { w: 376, align: 'center' }) },
            ]),
          ]),
          {
            unlockBox: line({ h: 40, gap: 12 }, [
              { txtTimes: price('押运次数：10/10'), txtRecover: hint('(接取次数恢复时间：01:59:59)', { isHtml: true }) },
            ]),
          },
          box({ w: 690, h: 116, touch: 'through' }, [
            { noteLb: hint('', { w: 660, align: 'center' }) },
            {
              lockBox: box({ w: 240, h: 110 }, [
                line({ y: 0, h: 36, gap: 4 }, { imgUnlock: icon(36), txtUnlock: price('99999') }),
                { btnUnlock: button('解 锁', 'common_json.btn_Normal4', { bottom: 0, w: 232, h: 74 }) },
              ]),
            },
            line({ gap: 40 }, [
              {
                raiseBox: box({ w: 240, h: 110 }, [
                  { costBox: line({ y: 0, h: 36, gap: 4 }, { imgCost: icon(36), txtCost: price('99999') }) },
                  { btn_raise: button('升 级', 'common_json.btn_Normal4', { bottom: 0, w: 232, h: 74 }) },
                ]),
              },
              {
                startBox: box({ w: 240, h: 110 }, [
                  { lbStart: name('可以出发', { y: 0, w: 230, h: 34, align: 'center' }) },
                  { btn_escort: button('开始押运', 'common_json.btn_9', { bottom: 0, guide: '开始押运' }) },
                ]),
              },
            ]),
          ]),
        ]),
      ]),
      box({ y: 0, w: 700, h: 56, touch: 'through' }, [
        { tab: tab('竹木粮车,铜皮粮车,白银粮车,黄金粮车,御赐粮车', 'common_json.tab_12', { x: 0, w: 700, y: 0 }) },
        series('lock_', [0, 1, 2, 3, 4], (i) => image('escort_json.now', { x: 6 + i * 140, y: -30, visible: false })),
      ]),
    ]),
    foot([
      tools([
        disc('btnArray', 'escort_json.btnArray', '布阵'),
        disc('btnEscort', 'escort_json.btnCar', '我的粮车'),
        disc('btnRob', 'escort_json.btnRob', '劫粮'),
      ]),
    ]),
  ]),
)
