import { ArrayingCell, CommonFormationViewUI } from '#battle/formation/formation.layout'
import { CampFighterNumBoxUI } from '#battle/formation/side-panels.layout'
import { showFigure } from '#battle/scene/panel-figure'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN2, ItemJBN3 } from '#cells/item-cell'
import { FOOT, foot, heading, ink, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  number,
  price,
  row,
  series,
  text,
  use,
  whole,
} from '#layout'
import { GD } from '#state/constants'
import type { Item } from '#state/items'
import '#battle/formation/formation.pictures'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './team-copy.pictures'

/** The cave, with its seal above whatever stands on a panel so high. */
const cave = (panel: number) => [
  image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
  box({ bottom: FOOT + panel - 30, w: 720, h: 20, touch: 'none' }, [image('newTeam/bg/cave.jpg', { x: -120, y: -1280 })]),
]

/** A copy behind its gate. */
export interface Copy {
  name: string
  /** Of whom the team fights there. */
  figure: string
  isOpen: boolean
  items: Item[]
  isPassed: boolean
  tap: () => void
}
export const NewTeamItemUI = layout(226, 456, [
  image('newTeam_json.gate', { y: 6 }),
  { selectImg: image('newTeam_json.chosen', { y: 0, visible: false }) },
  { modelBox: box({ x: 113, y: 304, w: 0, h: 0, touch: 'none' }, []) },
  {
    condBox: box({ y: 130, w: 170, h: 96 }, [
      image('common_json.lock', { y: 0, w: 60, h: 60 }),
      hint('未开启', { y: 62, w: 160, align: 'center' }),
    ]),
  },
  strip({ y: 320, w: 222, h: 46 }, { condLab: name('30级开启', { w: 212, size: 23 }) }),
  { goodsList: list(ItemJBN3, { y: 372, w: 222, scale: 0.86, gap: 2, across: true }), getImg: image('newTeam_json.getted', { y: 368 }) },
])
export const NewTeamItem = cell(NewTeamItemUI, (ui, { name, figure, isOpen, items, isPassed, tap }: Copy) => {
  showFigure(ui.modelBox, figure, { dir: GD.SW, size: 1.9 })
  ui.selectImg.visible = ui.selected
  ui.condBox.visible = !isOpen
  ui.condLab.text = name
  ui.goodsList.visible = !isPassed
  ui.getImg.visible = isPassed
  ui.goodsList.dataSource = items
  ui.setClickHandler(tap)
})
const LOBBY = 250
/** Where a copy is chosen and a team for it begins. */
export const NewTeamViewUI = layout(
  whole([
    ...cave(LOBBY),
    { lifeBox: box({ w: 720, y: 0, bottom: FOOT + LOBBY, touch: 'none' }, []) },
    heading('试炼副本'),
    { helpBtn: button('', 'share_json.share_help', { x: 276, y: 22 }) },
    { copyList: list(NewTeamItem, { bottom: FOOT + LOBBY + 40, w: 700, h: 456, gap: 11, across: true }) },
    {
      leftBtn: button('', 'common_json.btn_common_arrow1', { x: 0, bottom: FOOT + LOBBY + 506 }),
      rightBtn: button('', 'common_json.btn_common_arrow2', { right: 0, bottom: FOOT + LOBBY + 506 }),
    },
    { mc: box({ w: 0, h: 0, touch: 'none' }, []) },
    box({ x: 0, right: 0, bottom: FOOT - 10, h: LOBBY, skin: 'common/bg/itembg.png' }, [
      box({ w: 664, h: 212 }, [
        hint('概率掉落', { x: 0, y: 0, w: 140, align: 'left' }),
        { goodsList: list(ItemJBN2, { x: 0, y: 36, w: 664, gap: 8, across: true, align: 'left', showHint: true }) },
        hint('队伍', { x: 0, y: 150, w: 70, align: 'left' }),
        { noneBox: box({ x: 70, y: 138, w: 280, h: 56 }, text('当前没有队伍', { w: 270 })) },
        { teamLabel: name('', { x: 76, y: 150, w: 300, size: 24, align: 'left' }) },
        { limitLabel: text('奖励次数：10/10', { right: 0, y: 150, w: 280, align: 'right' }) },
      ]),
    ]),
    foot([
      line({ w: 600, gap: 30 }, { sweepBtn: button('快速扫荡', 'common_json.btn_10'), createBtn: button('创建队伍', 'common_json.btn_9') }),
    ]),
  ]),
)

/** One of the team; or so many seconds until somebody takes the free place. */
export type Seat =
  | { wait: number }
  | { head: string; name: string; level: string; power: string; isLeader: boolean; isAway: boolean; remove?: () => void; tap?: () => void }
export const NewTeamRoomItemUI = layout(224, 316, [
  {
    stoneBox: box({ x: 0, y: 0, w: 224, h: 316, skin: 'rank_json.rank_step2' }, [
      { freeImg: image('common_json.slot', { y: 14 }), roleImg: use(HeadItemCell2UI, { y: 8, scale: 1.1 }) },
      { nameLabel: name('', { y: 136, w: 186, h: 32, size: 23 }), lvLabel: hint('', { y: 168, w: 186, size: 22, align: 'center' }) },
      { capLabel: text('', { y: 200, w: 186, size: 22, align: 'center' }) },
    ]),
    awayLabel: strip({ y: 52, w: 120, h: 40 }, name('离线', { w: 100, size: 23 })),
  },
  { headFlag: image('newTeam_json.captain', { y: 18 }), exitBtn: button('', 'common_json.btn_close3', { right: 6, y: 54 }) },
])
export const NewTeamRoomItem = cell(NewTeamRoomItemUI, (ui, seat: Seat) => {
  const member = 'wait' in seat ? undefined : seat
  const { head = '', isLeader = false, isAway = false, remove, tap } = member ?? {}
  ui.stoneBox.skin = `rank_json.rank_step${isLeader ? 1 : 2}`
  ui.freeImg.visible = !member
  ui.roleImg.visible = !!member
  headOf(ui.roleImg).setDateByHead(head, 0)
  ui.roleImg.gray = isAway
  ui.nameLabel.text = member?.name ?? '虚位以待'
  ui.lvLabel.text = member ? `等级:${member.level}` : '正在招募队友'
  ui.capLabel.text = 'wait' in seat ? `约${seat.wait}秒` : `战力:${seat.power}`
  ui.awayLabel.visible = isAway
  ui.headFlag.visible = isLeader
  ui.exitBtn.visible = !!remove
  ui.exitBtn.setClickHandler(() => remove?.())
  ui.stoneBox.setClickHandler(() => tap?.())
})
const ROOM = 350
/** Three who stand together before what they will fight. */
export const NewTeamRoomViewUI = layout(
  whole([
    ...cave(ROOM),
    { lifeBox: box({ w: 720, y: 0, bottom: FOOT + ROOM, touch: 'none' }, []) },
    heading('试炼房间'),
    { helpBtn: button('', 'share_json.share_help', { x: 276, y: 22 }) },
    box({ bottom: FOOT + ROOM + 70, w: 720, h: 20, touch: 'none' }, [
      image('arena_json.shadow', { y: -28, w: 420 }),
      { modelBox: box({ x: 360, y: 0, w: 0, h: 0 }, []) },
    ]),
    box({ bottom: FOOT + ROOM + 8, w: 420, h: 56, skin: 'common_json.common_bottom' }, { nameLabel: name('', { w: 390, size: 30 }) }),
    { mc: box({ w: 0, h: 0, touch: 'none' }, []) },
    box({ x: 0, right: 0, bottom: FOOT - 10, h: ROOM, skin: 'common/bg/itembg.png', rim: 0 }, [
      { teamList: list(NewTeamRoomItem, { w: 696, h: 316, gap: 12, across: true }) },
    ]),
    foot([
      line({ w: 600, gap: 14 }, [
        { exitBtn: button('退出队伍', 'common_json.btn_10', { w: 176 }), changeBtn: button('更换阵容', 'common_json.btn_15', { w: 170 }) },
        { starBtn: button('开始战斗', 'common_json.btn_9', { w: 210 }) },
      ]),
    ]),
  ]),
)

/** How many heroes each of the three has lent to the lineup. */
export const NewTeamArrayingTabUI = layout(420, 56, [
  row(
    { gap: 14, w: 420 },
    series('owner', [1, 2, 3], (n) =>
      strip({ w: 130, h: 52 }, [
        image(`newTeam_json.p${n}`, { x: 6 }),
        series('lab', [n], () => price('2/2', { x: 56, w: 66, align: 'center' })),
      ]),
    ),
  ),
])
const BOARD = { x: 0, right: 0, y: 654, bottom: 120 }
export const NewTeamArrayingViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0 }),
    box({ y: 0, w: 720, h: 20 }, { imgBg: image('newTeam/bg/cave.jpg', { x: -120, y: -520, touch: 'self' }) }),
    box({ y: 0, w: 720, h: BOARD.y }, [
      {
        formation: use(CommonFormationViewUI, { x: 152, y: 218, touch: 'none' }),
        imgArraying: icon(92, { x: 26, y: 158, touch: 'self' }),
        txtCampName: count('', { x: 4, y: 250, w: 136, h: 30, size: 24 }),
        boxCampAttr: box({ x: 4, y: 284, w: 136, h: 136, touch: 'self' }, { campAttrNumBox: use(CampFighterNumBoxUI, { touch: 'none' }) }),
        btnArtifact: box(
          { x: 26, y: 440, w: 92, h: 92, touch: 'self' },
          { imgArtifactBg: image('arraying_json.arraying_btnArtifact'), imgArtifact: icon(78, { visible: false }) },
        ),
      },
      { topView: use(NewTeamArrayingTabUI, { y: 88 }) },
      strip(
        { right: 8, y: 20, w: 236, h: 50 },
        { txtFightValue1: number('common_json.numberline_power', '', { w: 226, align: 'center', scale: 0.86 }) },
      ),
    ]),
    heading('合力布阵'),
    box(BOARD, [
      { imgBg2: image('common/bg/baseWin_bg30.png', { touch: 'self' }) },
      ink({ bottom: 30 }),
      { cellList: list(ArrayingCell, { x: 35, right: 35, y: 40, bottom: 34, gap: 0 }) },
    ]),
    foot([
      line(
        { w: 560, gap: 30 },
        { btnOneKeyUp2: button('一键上阵', 'common_json.btn_Normal4', { w: 210 }), btnFighter: button('开 战', 'common_json.btn_9') },
      ),
    ]),
  ]),
)
