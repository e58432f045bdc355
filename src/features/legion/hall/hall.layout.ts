import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { exhibit, FOOT, foot, sheet } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, button, cell, count, hint, image, layout, line, list, name, passage, price, stack, text, title, use, whole } from '#layout'
import { MainBtnUI } from '#main/screen/icons.layout'
import '#features/legion/home/home.pictures'
import './hall.pictures'

export interface Member {
  playerId: number
  head: string
  titleWear: number
  wearHeadFrame: number
  /** 1 leads the legion, 2 helps him, 3 are all others. */
  position: number
  playerName: string
  /** By his rank; empty for the usual one. */
  nameColor: string | number
  vip: string
  level: number
  totalOffer: string
  todayOffer: string
  /** "在线", or for how long he has been away. */
  online: string
  /** Only for those who may. */
  manage?: () => void
}
const HIGH = 122
export const LegionHallItem = cell(
  layout(684, HIGH, [
    { rowImg: image('common_json.row', { x: 0, y: 0, w: 684, h: HIGH }), emptyLb: hint('虚位以待') },
    {
      memberBox: box({ x: 0, y: 0, w: 684, h: HIGH }, [
        { headItem: use(HeadItemCell2UI, { x: 14, scale: 0.86 }) },
        { levelLb: count('', { x: 14, y: 84, w: 95, align: 'center' }) },
        line({ x: 122, y: 14, w: 400, h: 42, gap: 10, align: 'left' }, [
          { postionImg: image('legionhall_json.legionhall_postion1') },
          { nameLb: name('', { w: 210 }), vipLb: price('') },
        ]),
        line({ x: 122, y: 66, w: 396, h: 36, gap: 6, align: 'left' }, [
          hint('总贡献'),
          { totalLb: price('', { size: 23 }) },
          hint(' 今日'),
          { todayLb: price('', { size: 23 }) },
        ]),
        stack({ right: 14, w: 152, h: HIGH - 12, gap: 0 }, [
          { onlineLb: text('', { size: 22, isHtml: true, align: 'center' }) },
          { btnManage: button('管 理', 'common_json.btn_16', { w: 140 }) },
        ]),
      ]),
    },
  ]),
  (ui, member: Member | undefined) => {
    ui.memberBox.visible = !!member
    ui.emptyLb.visible = !member
    ui.rowImg.alpha = member ? 1 : 0.4
    if (!member) return
    const head = headOf(ui.headItem)
    head.setDateByHead(member.head, member.playerId, member.titleWear)
    head.showFrame(member.wearHeadFrame)
    ui.postionImg.skin = `legionhall_json.legionhall_postion${member.position}` as Skin
    ui.nameLb.text = member.playerName
    ui.nameLb.color = member.nameColor
    ui.vipLb.text = member.vip
    ui.levelLb.text = `${member.level}级`
    ui.totalLb.text = member.totalOffer
    ui.todayLb.text = member.todayOffer
    ui.onlineLb.text = member.online
    ui.btnManage.visible = !!member.manage
    ui.btnManage.setClickHandler(() => member.manage?.())
  },
)

/** What the hall offers, according to one's office. */
export interface HallTool {
  icon: Skin
  name: string
  red?: boolean
  tap: () => void
}
const Tool = cell(
  layout(86, 84, { btn: use(MainBtnUI, { x: 0, y: 0, scale: 0.93, touch: 'none' }) }),
  (ui, { icon, name, red = false, tap }: HallTool) => {
    ui.btn.iconImg.skin = icon
    ui.btn.nameLb.text = name
    ui.btn.redDot.visible = red
    ui.setClickHandler(tap)
  },
)

/** Friends at one table, and below it everybody's name. */
const TABLE = 512
export const LegionHallViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ y: 0, w: 720, h: 560 }, [
      image('legionhall/bg/hall.jpg', { x: -120, y: 0 }),
      { steamBox: box({ x: 0, y: 0, w: 720, h: 560, touch: 'none' }, []) },
      image('legion_json.flag', { x: 301, y: 84, w: 118, h: 196 }),
      { signLb: title('', { x: 320, y: 128, w: 80, h: 86, size: 62 }) },
    ]),
    box({ y: 0, w: 400, h: 92 }, [image('legion_json.name'), { nameLb: title('', { y: 12, w: 222, h: 60, size: 40 }) }]),
    box({ x: 14, y: 92, w: 222, h: 192, skin: 'common/bg/common_bg23.png', rim: [18, 12, 14, 12] }, [
      name('公告', { y: 0, size: 24, align: 'center', w: 186 }),
      { noticeLb: passage(4, { y: 38, w: 190, size: 22 }) },
      { btnNotice: image('legionhall_json.pen', { right: 0, y: -6 }) },
    ]),
    box({ right: 14, y: 92, w: 222, h: 192, skin: 'common/bg/itembg.png', rim: [24, 16, 24, 16] }, [
      stack({ gap: 4, align: 'left' }, [
        { levelLb: text('', { size: 23 }) },
        { sizeLb: text('', { size: 23 }) },
        { rankLb: text('', { size: 23 }) },
        { fightLb: text('', { size: 23 }) },
      ]),
    ]),
    box({ x: 0, right: 0, y: TABLE, bottom: FOOT - 10, skin: 'common/bg/common_bg23.png', rim: [16, 14, 16, 14] }, [
      { list: list(LegionHallItem, { w: 684, gap: 6 }) },
    ]),
    foot([{ tools: list(Tool, { w: 602, h: 84, gap: 0, across: true, align: 'left' }) }]),
  ]),
)

/** What an officer may do with a member. */
export const LegionHallManagerUI = layout(
  sheet({ title: '管理设置' }, [
    exhibit(580, { headItem: use(HeadItemCell2UI) }, { nameLb: name(), tips: text('', { lines: 2, isHtml: true }) }),
    { btnTransfer: button('转让团长', 'common_json.btn_Normal4', { w: 320 }) },
    { btnPost: button('提升为副团长', 'common_json.btn_15', { w: 320 }) },
    { btnKick: button('踢出军团', 'common_json.btn_9', { w: 320 }) },
  ]),
)
export const LegionHallExitViewUI = layout(
  sheet({ title: '提示' }, [
    { tips: text('', { w: 600, lines: 2, align: 'center' }) },
    hint('退出军团后,将在24小时内无法加入其它军团(首次退出不受惩罚)', { w: 600, lines: 2 }),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)
