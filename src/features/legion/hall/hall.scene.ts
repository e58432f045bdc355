/*
 * Builds the hall's three windows with fixed sample content, so they can be looked at without a
 * server or a membership. Each function creates the bare layout, fills the labels that the real
 * view would fill in `draw`, and returns it.
 */
import { Smoke } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { player } from '#samples'
import { type HallTool, LegionHallExitViewUI, LegionHallManagerUI, LegionHallViewUI, type Member } from './hall.layout'

/**
 * The same markup and colours that `onlineText` produces, written out by hand, so a change there
 * has to be repeated here.
 */
const AWAY = [
  '<font color="#4c8b72">在线</font>',
  '离线<font color="#c34343">59</font>分钟',
  '离线<font color="#c34343">23</font>小时',
  '离线<font color="#c34343">99</font>天',
]
const heads = ['liubei', 'zhouyu', 'diaochan', 'guanyu', 'sex:1', 'zhaoyun', 'sunshangxiang', 'caocao']
/**
 * The index decides the variety. Row 0 has position 1, rows 1 and 2 have position 2, and the rest
 * fall back to 3. Rows 0 to 2 are online, then `i % 4` takes over: row 3 shows days, row 4 online,
 * row 5 minutes. Row 3 also goes without a vip level, and row 0 without a manage action, like the
 * viewer's own line.
 */
const member = (head: string, i: number): Member => ({
  playerId: 1_000_010 + i,
  head,
  titleWear: 0,
  wearHeadFrame: 0,
  position: [1, 2, 2][i] ?? 3,
  playerName: player,
  nameColor: i % 3 ? '' : '#a5281d',
  vip: i === 3 ? '' : `V${12 - i}`,
  level: 999 - i,
  totalOffer: '9999万',
  todayOffer: String(9999 - i),
  online: AWAY[i < 3 ? 0 : i % 4]!,
  manage: i ? () => {} : undefined,
})
const tool = (icon: HallTool['icon'], name: string, red = false) => ({ icon, name, red, tap: () => {} })
/** As its leader sees it. */
export const LegionHallView = () => {
  const ui = new LegionHallViewUI()
  ui.steamBox.ac(new Smoke({ x: 360, y: 372 }, { alpha: 0.6 }))
  ui.nameLb.text = '桃园结义军团'
  ui.signLb.text = '桃'
  ui.noticeLb.text =
    '每晚八点半军团争霸，请各位兄弟准时上线！先打据点，再扫荡废墟。捐献别忘了领宝箱，每天的祈愿互相帮一把，人人都能凑齐武将。'
  ui.levelLb.text = '等级：15级'
  ui.sizeLb.text = '成员：30/30'
  ui.rankLb.text = '排名：第99名'
  ui.fightLb.text = '战力：99999万'
  ui.list.dataSource = heads.map(member)
  ui.tools.dataSource = [
    tool('legionhall_json.apply', '申请', true),
    tool('legionhall_json.setting', '设置'),
    tool('legionhall_json.recruit', '招募'),
    tool('legionhall_json.mail', '邮件'),
    tool('legionhall_json.name', '改名'),
    tool('legionhall_json.list', '军团'),
    tool('legionhall_json.exit', '退出'),
  ]
  return ui
}
export const LegionHallManager = () => {
  const ui = new LegionHallManagerUI()
  headOf(ui.headItem).setDateByHead('sex:1', 1)
  ui.nameLb.text = player
  ui.tips.text = `你要对[${player}]玩家执行的操作`
  return ui
}
export const LegionHallExitView = () => {
  const ui = new LegionHallExitViewUI()
  ui.tips.text = '是否确定退出军团桃园结义军团'
  return ui
}
