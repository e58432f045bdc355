import { disc } from '#cells/disc.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ItemJBN2, ItemJBN5 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { air, land } from '#features/pve/land/land.layout'
import { FOOT, foot, nameplate, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, row, series, text, use, whole } from '#layout'
import type { Item } from '#state/items'
import './cult-battle.pictures'

/** A fort of the rebels as the list shows it. */
export interface Tier {
  lvId: number
  isOpen: boolean
  /** 1 is the best; 0: none yet. */
  grade: number
  canSweep: boolean
  /** What opens it, with room for the grade's seal. */
  need: string
  needGrade: number
  hero: string
  /** On which side of the way it lies. */
  x: number
  isLast: boolean
  items: readonly Item[]
  tap: () => void
}
const WIDE = 720
const HIGH = 416
/** From its inner edge a ladder hangs down to the next fort. Mirrored, it turns about the middle of the way. */
export const CultBattleMainItemUI = layout(WIDE, HIGH, [
  {
    mainBox: box({ x: 0, y: 0, w: 400, h: HIGH, touch: 'through' }, [
      { fortImg: image('cultBattle/bg/fort1.png', { x: 0, y: 176 }) },
      { roleIcon: image('zhaomu/zhangjiao.png', { y: 0, w: 242, h: 285 }) },
      { lvLb: count('第99关', { x: 62, y: 284, w: 120, align: 'left', size: 27 }) },
      {
        pingFenBox: row({ x: 8, y: 118, w: 134, h: 58, skin: 'common_json.common_bottom', rim: [10, 4, 6, 4], gap: 4 }, [
          hint('评分', { w: 48 }),
          box(
            { w: 50, h: 50 },
            { typeImg1: image('cultBattle_json.cultBattle_typeImg1'), noneTypeLb: text('无', { w: 46, align: 'center' }) },
          ),
        ]),
      },
      {
        itemBox: box({ y: 338, w: 270, h: 70, touch: 'none' }, { itemList: list(ItemJBN5, { w: 270, h: 68, across: true, gap: 6 }) }),
        btn: button('挑 战', 'common_json.btn_New4', { right: 54, y: 274, w: 146 }),
      },
      {
        unLockBox: strip({ y: 290, w: 330, h: 56 }, [
          {
            descLb: count('', { x: 54, w: 266, h: 50, align: 'left', size: 23, isHtml: true }),
            typeImg: image('cultBattle_json.cultBattle_typeImg1', { x: 167, w: 38, h: 38 }),
          },
        ]),
      },
    ]),
  },
  { jianTouImg: image('cultBattle_json.cultBattle_img5', { x: WIDE / 2, y: 276 }) },
])
export const CultBattleMainItem = cell(
  CultBattleMainItemUI,
  (ui, { lvId, isOpen, grade, canSweep, need, needGrade, hero, x, isLast, items, tap }: Tier) => {
    ui.touch = 'through' // forts reach over their neighbours
    ui.mainBox.x = x
    ui.fortImg.skin = `cultBattle/bg/fort${isOpen ? 1 : 0}.png`
    ui.jianTouImg.visible = !isLast
    ui.jianTouImg.skin = `cultBattle_json.cultBattle_img${isOpen ? 5 : 25}`
    ui.jianTouImg.scaleX = x > 100 ? -1 : 1
    ui.roleIcon.skin = `zhaomu/${hero}.png`
    ui.lvLb.text = `第${lvId}关`
    ui.roleIcon.visible = ui.pingFenBox.visible = ui.btn.visible = ui.itemBox.visible = ui.lvLb.visible = isOpen
    ui.unLockBox.visible = !isOpen
    ui.descLb.text = need
    ui.typeImg.skin = `cultBattle_json.cultBattle_typeImg${needGrade}`
    ui.typeImg1.visible = grade > 0
    ui.typeImg1.skin = `cultBattle_json.cultBattle_typeImg${grade || 1}`
    ui.noneTypeLb.visible = !grade
    ui.btn.label = canSweep ? '扫 荡' : '挑 战'
    ui.btn.skin = canSweep ? 'common_json.btn_15' : 'common_json.btn_New4'
    ui.itemList.dataSource = items
    ui.btn.setClickHandler(tap)
  },
)
export const CultBattleMainViewUI = layout([
  { bgImg: land('cultBattle/bg/cultBattle_bg1.jpg') },
  { airBox: air() },
  whole([
    { list: list(CultBattleMainItem, { w: WIDE, y: 0, bottom: FOOT - 12, gap: -210, runsOn: true }) },
    nameplate('乱党征讨', 'tipsBtn'),
    disc('btn1', 'cultBattle_json.first', '首通', { right: 6, y: 90 }),
    { mainFunBox: box([]) },
    foot([
      { actLb: name('挑战次数：99', { x: 30, w: 210, align: 'left', size: 26 }) },
      strip({ right: 76, w: 300, h: 46 }, { actBuyLb: text('今日可购买次数：99/99', { w: 290, align: 'center' }) }),
      { addNumBtn: button('', 'common_json.btn_add', { right: 10 }) },
    ]),
  ]),
])

/** What the first victory brings; `isFirst`: it has been paid. */
export interface FirstAward {
  itenInfo: Item
  isFirst: number
}
export const CultBattleActItemUI = layout(114, 114, { cell: use(ItemCellUI), imgSel: image('cultBattle_json.got') })
export const CultBattleActItem = cell(CultBattleActItemUI, (ui, { itenInfo, isFirst }: FirstAward) => {
  drawItem(ui.cell, itenInfo)
  ui.imgSel.visible = isFirst > 0
})
export const CultBattleActViewUI = layout(
  sheet({ title: '第99关' }, [
    box({ w: 628, h: 230, rim: 0 }, [
      image('cultBattle_json.field'),
      image('cultBattle_json.flag', { x: 60, bottom: 20 }),
      { roleBox: box({ x: 314, y: 206, w: 0, h: 0 }, []) },
      strip({ right: 12, bottom: 12, w: 220, h: 40 }, { actNumLb: count('挑战次数：99', { w: 210, align: 'center' }) }),
    ]),
    name('敌方阵容'),
    { roleList: list(legionBattleRoleHead, { w: 628, h: 118, across: true, gap: 2 }) },
    row({ w: 620, gap: 10 }, [
      column({ w: 305, gap: 6 }, [name('通关奖励'), { rwdList: list(ItemJBN2, { w: 300, h: 114, across: true, gap: 5, showHint: true }) }]),
      column({ w: 305, gap: 6 }, [
        name('首通奖励'),
        { firstList: list(CultBattleActItem, { w: 300, h: 114, across: true, gap: 8, showHint: true }) },
      ]),
    ]),
    { actBtn: button('挑 战') },
  ]),
)

/** Who was the first on the whole server. */
interface First {
  lvId: number
  playerId: number
  playerName: string
  playerHead: string
  playerLevel: number
  items: readonly Item[]
}
export const CultBattleFirstAwdItemUI = layout(
  624,
  row({ skin: 'common_json.row', gap: 10 }, [
    { lvLb: name('第99关', { w: 90, size: 24 }), head: use(HeadItemCell2UI, { scale: 0.74 }) },
    column(
      { w: 190, gap: 2 },
      { nameLb: name('', { w: 182, lines: 2, size: 23, align: 'left' }), lvTxt: hint('99级', { w: 182, align: 'left' }) },
    ),
    { awdList: list(ItemJBN5, { w: 206, h: 68, across: true, gap: 4, align: 'left', showHint: true }) },
  ]),
)
const CultBattleFirstAwdItem = cell(
  CultBattleFirstAwdItemUI,
  (ui, { lvId, playerId, playerName, playerHead, playerLevel, items }: First) => {
    ui.lvLb.text = `第${lvId}关`
    ui.head.visible = !!playerId
    if (playerId) headOf(ui.head).setDateByHead(playerHead, playerId)
    ui.nameLb.text = playerId ? playerName : '虚位以待'
    ui.lvTxt.text = playerId ? `${playerLevel}级` : ''
    ui.awdList.dataSource = items
  },
)
export const CultBattleFirstAwdViewUI = layout(
  sheet({ title: '全服首通' }, [
    line({ h: 120, gap: 14 }, [disc('allAwdBtn', 'cultBattle_json.all', '宝箱'), hint('点击宝箱查看', { w: 420, align: 'left' })]),
    box({ w: 628, h: 32 }, [
      hint('关卡', { x: 10, w: 90, align: 'center' }),
      hint('首通玩家', { x: 110, w: 290, align: 'center' }),
      hint('奖励', { x: 410, w: 206, align: 'center' }),
    ]),
    { list: list(CultBattleFirstAwdItem, { w: 628, h: 600, gap: 5 }) },
    hint('奖励通过邮件发放'),
  ]),
)

export const CultBattleWinItemUI = layout(190, 280, [
  { card: image('cultBattle_json.cultBattle_img8', { w: 190, h: 280, touch: 'self' }) },
  {
    getBox: box({ w: 190, h: 280, touch: 'none' }, [
      image('cultBattle_json.cultBattle_img9', { w: 190, h: 280 }),
      column({ w: 178, gap: 10 }, { itemCell: use(ItemCellUI), nameLb: text('', { w: 170, align: 'center', size: 22 }) }),
    ]),
    isGetImg: image('cultBattle_json.got', { right: 6, y: 8 }),
    dobuleBox: image('cultBattle_json.double', { right: 8, y: 10 }),
  },
])
export const drawCard = (ui: InstanceType<typeof CultBattleWinItemUI>, item: Item) => {
  drawItem(ui.itemCell, item)
  writeName(ui.nameLb, item.id)
}
const winCards = (of: readonly (1 | 2 | 3 | 4 | 5 | 6)[]) =>
  line(
    { gap: 18 },
    series('item', of, () => use(CultBattleWinItemUI)),
  )
/** A victory's grade, what it brought the first time, and six cards of which one may be turned. */
export const CultBattleBWinViewUI = layout([
  whole([
    column({ w: 700, gap: 16 }, [
      line({ h: 172, gap: 30 }, [name('本次评价', { size: 34 }), { typeImg: image('cultBattle_json.grade1') }]),
      {
        awdBox: column({ w: 640, gap: 8 }, [name('首通奖励'), { awdList: list(ItemJBN2, { w: 620, h: 92, across: true, gap: 8 }) }]),
      },
      name('翻牌奖励'),
      winCards([1, 2, 3]),
      winCards([4, 5, 6]),
      {
        lbBox: strip({ w: 420, h: 84 }, [
          column(
            { gap: 2 },
            {
              numLb: count('可翻牌次数：1', { fixed: true, w: 400, align: 'center', size: 24 }),
              timeLb: count('10秒后自动翻牌', { w: 400, align: 'center', size: 24 }),
            },
          ),
        ]),
      },
    ]),
  ]),
])

/** Between the banner and the prizes of a first victory. */
export const CultFirstGetAwdViewUI = layout(720, 44, [
  line({ w: 560 }, [image('common_json.line', { w: 190 }), name('首通奖励'), image('common_json.line', { w: 190 })]),
])
