import { ImgUrlUtil } from '#cells/img-url-util'
import './artifacts.pictures'
import '#battle/formation/formation.pictures'
import { air } from '#cells/air.layout'
import { rate } from '#cells/goals.layout'
import { topTabs } from '#cells/page-tabs'
import { RaiseUI } from '#cells/raise.layout'
import { drawPlace, NewRoleEquipItemUI } from '#features/heroes/hero/hero.layout'
import { change, exhibit, scenery, sheet, tip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  checkBox,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  passage,
  row,
  series,
  text,
  title,
  use,
} from '#layout'
import { mvc } from '#mvc'
import type { ArtifactInfo } from './artifacts.store'
import { ArtifactRedPoint } from './red-points'

interface Look {
  tap?: () => void
  red?: boolean
}
/** An artifact in its frame, with stars and level; without one an empty place. */
export const drawArtifact = (ui: InstanceType<typeof NewRoleEquipItemUI>, info?: ArtifactInfo, { tap, red }: Look = {}) => {
  const { starLevel = 0, strengthenLevel = 0 } = info?.levels ?? {}
  drawPlace(ui, {
    id: 'artifact',
    icon: info ? ImgUrlUtil.getItemIcon(info.look.showIcon) : '',
    q: (info?.quality ?? 10) / 10,
    stars: starLevel,
    mark: strengthenLevel ? String(strengthenLevel) : '',
    red,
    tap,
  })
}

/** An artifact that somebody fights with, or the empty place of one, in a list. Those of others tell only what they do in a fight. */
export const SettingArtifactItemUI = layout(100, 100, { place: use(NewRoleEquipItemUI) })
export const SettingArtifactItem = cell(SettingArtifactItemUI, (ui, info?: ArtifactInfo) => {
  drawArtifact(ui.place, info, { tap: info && (() => mvc.open('ArtifactInfoView', info.vo ? info : { data: info, type: 1 })) })
})

export const artifactSelItemUI = layout(116, 120, {
  place: use(NewRoleEquipItemUI, { y: 10 }),
  chosen: image('common_json.chosen', { y: 4, w: 112, h: 112 }),
  lock: image('common_json.lock', { y: 38, w: 44, h: 44 }),
})
const ArtifactSelItem = cell(
  artifactSelItemUI,
  (ui, { info, isChosen, tap }: { info: ArtifactInfo; isChosen: boolean; tap: () => void }) => {
    drawArtifact(ui.place, info, { tap, red: ArtifactRedPoint.checkArtifactSingleCardRedPoint(info) })
    ui.place.quaImg.gray = ui.place.equipIcon.gray = ui.lock.visible = !info.vo
    ui.chosen.visible = isChosen
  },
)
const small = (label: string) => button(label, 'common_json.btn_Small4', { w: 118 })
const STRIP = { x: 14, w: 692, skin: 'common_json.common_bottom' } as const
export const ArtifactForgeMainViewUI = layout(
  scenery(
    {
      ground: 'artifact/bg/artifact_bg1.jpg',
      paper: 412,
      tabs: line(
        { gap: 24 },
        { btnTalent: button('天 赋', 'common_json.btn_15'), btnSet: button('上 阵', 'common_json.btn_15', { guide: '穿戴神器' }) },
      ),
    },
    [
      image('artifact_json.lotus', { y: 236 }),
      air('spark', { y: 130 }),
      { effBox: box({ y: 128, w: 380, h: 380 }, { imgShow: image('artifact/sword.png', { w: 380, h: 380 }) }) }, // before the gate
      { imgLock: image('common_json.lock', { y: 290 }) },
      { nameLb: title('', { x: 28, y: 12, w: 332, h: 62, size: 40, align: 'left' }) },
      { powerLb: count('', { x: 30, y: 78, w: 300, align: 'left' }) },
      line({ right: 12, y: 72, w: 380, h: 62, gap: 8 }, { btnSkin: small('皮 肤'), btnBack: small('回 退'), btnSplit: small('分 解') }),
      { list: list(ArtifactSelItem, { x: 10, y: 132, bottom: 190, w: 116, gap: 2 }) },
      box(
        { ...STRIP, bottom: 100, h: 88 },
        { skillIcon: icon(70, { x: 6 }), skillLb: count('', { x: 90, w: 570, h: 72, lines: 2, align: 'left', verticalAlign: 'middle' }) },
      ),
      box({ ...STRIP, bottom: 12, h: 84 }, [
        box({ x: 10, w: 440, h: 30 }, [rate(440)]),
        { btnStarUp: button('升 星', 'common_json.btn_17', { right: 4 }) },
      ]),
    ],
    [
      { mc: box({ y: 0, w: 640, h: 400 }, []) },
      box({ y: 12, w: 640, h: 62, touch: 'through' }, { tabs: topTabs('artifact', ['强化', '神锻'], { x: 0, w: 310 }) }),
    ],
  ),
)
const state = (w: number) => hint('', { x: 320, y: 24, w, align: 'center' })
export const artifactForgePage1UI = layout(640, 400, [
  { stateLb: state(190), btnSel: checkBox('批量', { right: 0, y: 22 }) },
  { raise: use(RaiseUI, { y: 82 }) },
])
export const artifactForgePage3UI = layout(640, 400, [{ stateLb: state(320) }, { raise: use(RaiseUI, { y: 82 }) }])

const RelicUI = layout(380, 380, { effBox: box({ w: 380, h: 380 }, { imgShow: image('artifact/sword.png', { w: 380, h: 380 }) }) })
/** Its talent: how far it has come, what it gives, one infusion or as many as complete its level. */
export const ArtifactTalentViewUI = layout(
  sheet({ title: '神器天赋' }, [
    exhibit(600, { relic: use(RelicUI, { scale: 0.34 }) }, { nameLb: name(), phaseLb: hint(), rateBox: rate(390) }),
    { raise: use(RaiseUI) },
    { btnAuto: button('一键注灵', 'common_json.btn_15') },
  ]),
)
export const ArtifactInfoViewUI = layout(
  tip({ w: 640 }, [
    exhibit(560, { item: use(NewRoleEquipItemUI) }, { nameLb: name(), typelb: hint('类型:神器'), pointlb: hint() }),
    { descLb: passage(9) },
  ]),
)
export const ArtifactSkillDetailViewUI = layout(
  tip({ w: 640 }, [
    row({ w: 560, gap: 18, align: 'left' }, [
      { skillIcon: icon(82) },
      column({ gap: 4, align: 'left' }, { nameLb: name('', { w: 420 }), tips: hint('', { w: 420 }) }),
    ]),
    { descLb: passage(7) },
  ]),
)

const artifactSkillItemUI = layout(200, 146, {
  place: use(NewRoleEquipItemUI, { y: 2 }),
  nameLb: name('', { y: 108, w: 200, align: 'center', size: 26 }),
})
/** What an artifact does in fights at a star; a tap tells more. */
export const drawSkillAt = (ui: InstanceType<typeof artifactSkillItemUI>, info: ArtifactInfo, star: number) => {
  const { icon = '', name = '' } = info.skillAt(star) ?? {}
  const tap = () => mvc.open('ArtifactSkillDetailView', { info })
  drawPlace(ui.place, { id: 'artifact', icon: ImgUrlUtil.getSkillUrl(icon), q: info.quality / 10, stars: star, tap })
  ui.nameLb.text = name
}
export const ArtifactStarUpViewUI = layout(
  sheet({ title: '升星' }, [
    change(600, { item1: use(artifactSkillItemUI) }, { item2: use(artifactSkillItemUI) }),
    { skillLb: text('', { w: 580, lines: 2, align: 'center' }) },
    { raise: use(RaiseUI) },
  ]),
)
interface Placeable {
  info: ArtifactInfo
  /** Another team has it, and loses it to this one. */
  isElsewhere: boolean
  guide: string
  look: () => void
  move: () => void
}
const ArtifactArrangeCell = cell(
  layout(145, 212, {
    item: use(NewRoleEquipItemUI, { y: 8 }),
    imgLock: image('common_json.lock', { y: 36, w: 44, h: 44 }),
    imgStudying: image('common_json.gou', { right: 14, y: 4, touch: 'none' }),
    imgTeam: image('arraying_json.arraying_team1', { right: 14, y: 4, touch: 'none' }),
    nameLb: hint('', { y: 112, w: 143, align: 'center' }),
    btnUp: button('上 阵', 'common_json.btn_Small4', { y: 146 }),
    txtLock: hint('未解锁', { y: 158, w: 120, align: 'center' }),
  }),
  (ui, { info, isElsewhere, guide, look }: Placeable) => {
    const [sleeps, isPlaced] = [info.arrangeState < 0, info.arrangeState > 0]
    drawArtifact(ui.item, info, { tap: look })
    ui.item.quaImg.gray = ui.item.equipIcon.gray = ui.imgLock.visible = ui.txtLock.visible = sleeps
    ui.imgStudying.visible = isPlaced
    ui.imgTeam.visible = isElsewhere
    ui.nameLb.text = info.look.name
    ui.btnUp.visible = !sleeps
    ui.btnUp.label = isPlaced ? '卸 下' : '上 阵'
    ui.btnUp.guide = guide
    ui.btnUp.setClickHandler(() => mvc.send('ARTIFACTARRAYING_SEL', info.sortIdx))
  },
)
const SlotUI = layout(174, 180, {
  cdTime: hint('', { y: 0, w: 170, align: 'center' }),
  item: use(NewRoleEquipItemUI, { y: 38 }),
  txtName: hint('', { y: 144, w: 172, align: 'center' }),
})
export const ArtifactArrangeViewUI = layout(
  sheet({ title: '神器上阵' }, [
    name('拥有神器', { w: 600, align: 'center' }),
    { list: list(ArtifactArrangeCell, { w: 620, h: 430, gap: 6 }) },
    name('上阵神器', { w: 600, align: 'center' }),
    box({ w: 600, h: 204, skin: 'common_json.common_bottom' }, [
      line(
        { w: 570, h: 180, gap: 20 },
        series('item', [1, 2, 3], () => use(SlotUI)),
      ),
    ]),
    { tips: hint('战斗中根据装备顺序在指定回合开始时释放', { w: 600, align: 'center' }) },
  ]),
)
