/*
 * Lays out the lineups of the team ladder: the window where two lords meet with three teams each,
 * and the sheet where one's own three teams wait for an attack. Both build on the same small cells
 * for a place and an artifact, which draw themselves from plain data. The views hand over Place,
 * Artifact and Team objects and set the handlers of the other buttons.
 */
import { drawHero } from '#cells/cards'
import { drawArtifact } from '#features/gear/artifacts/artifacts.layout'
import type { ArtifactInfo } from '#features/gear/artifacts/artifacts.store'
import { NewRoleEquipItemUI } from '#features/heroes/hero/hero.layout'
import { FOOT, foot, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, number, tab, text, use, whole } from '#layout'
import { mvc } from '#mvc'
import '#battle/formation/formation.pictures'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './teams-ladder.pictures'

/** A hero as small as he can be read. */
const HeroUI = layout(92, 94, [
  { qualityImg: image('common_json.quality0', { w: 86, h: 86 }), cardIcon: icon(72) },
  { maskImg: image('common_json.bagbg', { bottom: 8, w: 80 }), starBox: box({ x: -7, bottom: 6, w: 100, h: 20, scale: 0.7 }, []) },
  { campIcon: image('common_json.smallcamp_1', { x: 2, y: 0, w: 28, h: 28 }) },
  { descLabel: count('', { right: 4, y: 0, w: 64, size: 21, align: 'right' }) },
])
/** A cell of a lineup. */
export interface Place {
  /** -1: no place of this formation; 0: open and empty. */
  refId: number
  /**
   * This and the two below count only with a refId above 0; the cell does not look at them
   * otherwise.
   */
  level?: number
  star?: number
  skin?: number
}
/**
 * Three pictures lie on one another and the sign of refId picks one: -1 shows the small closed
 * mark, 0 the empty slot, 101 the hero.
 */
export const TopBattlePlaceItem = cell(
  layout(92, 94, [
    { openImg: image('common_json.slot', { w: 82, h: 82 }), closedImg: image('common_json.common_bottom', { w: 40, h: 40, alpha: 0.5 }) },
    { hero: use(HeroUI) },
  ]),
  (ui, { refId, level, star, skin }: Place) => {
    ui.openImg.visible = refId === 0
    ui.closedImg.visible = refId < 0
    ui.hero.visible = refId > 0
    // Without a hero the hidden part may keep its last picture, as it is drawn anew before it is
    // seen again.
    if (refId > 0) drawHero(ui.hero, { tid: refId, level, stars: star, skin })
  },
)
/** Somebody's artifact; those of others tell only what they do in a fight. */
export interface Artifact {
  /**
   * Left out for an empty place, which then cannot be tapped.
   */
  info?: ArtifactInfo
  /**
   * Must be set for one's own artifacts, or their window opens in the form meant for those of
   * others.
   */
  isOwn?: boolean
}
export const TopBattleArtifactItemUI = layout(82, 82, { place: use(NewRoleEquipItemUI, { scale: 0.82 }) })
/**
 * ArtifactInfoView takes two shapes: the artifact itself for one's own, or an object with data and
 * type 1 for somebody else's. An empty place is still drawn, only without a tap.
 */
export const TopBattleArtifactItem = cell(TopBattleArtifactItemUI, (ui, { info, isOwn }: Artifact) => {
  const tap = info && (() => mvc.open('ArtifactInfoView', isOwn ? info : { data: info, type: 1 }))
  drawArtifact(ui.place, info, { tap })
})
/** A team as both sides see it. */
export interface Lineup {
  /**
   * Cells of 92 by 94 with a gap of 3 stand three by three in the lists of 290 by 288, as 3 × 94 +
   * 2 × 3 = 288. So nine places fill the field, and those the formation lacks have to be given
   * too, with -1.
   */
  places: Place[]
  /**
   * Three fit into the width of 270: 3 × 82 + 2 × 6 = 258.
   */
  artifacts: Artifact[]
  /**
   * Already written out as text; the cells show it as it is.
   */
  power: string
  formation: string
  icon: string
}

/** The teams that meet, and the strip of names above them. */
const BOARDS = 830
/**
 * The height of that strip. The lords, the rival's picture and the sign between them are measured
 * up from it, so they move along when it changes. The scene takes all the height above the foot
 * and the 830 of the boards, so on a taller screen only the scene grows.
 */
const NAMES = 78
/** Where both lords stand. */
const feet = { bottom: NAMES + 8, w: 0, h: 0, touch: 'none' } as const
/**
 * The places for the second and third team open like a menu under team1, at 64 and 128, and stay
 * hidden until then. They cover part of teamBox, so they have to come after it among the children
 * to lie on top.
 */
const picker = (n: 2 | 3) => ({ x: 320, y: 64 * (n - 1), w: 270, visible: false }) as const
/** Both sides of a match, fight by fight: the others' team above, one's own below it. */
export const TopBattleClashWinUI = layout(
  whole([
    image('common/bg/backdrop.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ x: 0, right: 0, y: 0, bottom: FOOT + BOARDS, touch: 'none' }, [
      image('arena_json.clash', { x: -120, right: -120, y: -90, bottom: 0 }),
      { roleImg: box({ x: 150, ...feet }, []), roleImg1: box({ x: 570, ...feet }, []) },
      { rivalImg: image('topBattle/bg/img_painting.png', { right: 40, bottom: NAMES - 6, w: 220, h: 232 }) },
      image('arena_json.duel', { bottom: NAMES + 30, w: 120, h: 120 }),
      strip({ x: 0, right: 0, bottom: 0, h: NAMES }, [
        { iconImg: icon(70, { x: 8 }), iconImg1: icon(70, { right: 8 }) },
        {
          roleName: name('', { x: 82, y: 6, w: 260, align: 'left', size: 25 }),
          roleName1: name('', { right: 82, y: 6, w: 260, align: 'right', size: 25 }),
        },
        {
          serverName: hint('', { x: 82, y: 42, w: 260, align: 'left', size: 21 }),
          serverName1: hint('', { right: 82, y: 42, w: 260, align: 'right', size: 21 }),
        },
      ]),
    ]),
    box({ bottom: FOOT, w: 720, h: BOARDS }, [
      { tabBtn: tab('第一场,第二场,第三场', 'common_json.tab_12', { y: 6, w: 500 }) },
      box({ x: 12, y: 50, w: 696, h: 370, skin: 'rank_json.rank_step1' }, [
        {
          roleBox: box({ w: 660, h: 300 }, [
            { placeList1: list(TopBattlePlaceItem, { x: 4, y: 6, w: 290, h: 288, gap: 3 }) },
            column({ x: 320, y: 6, w: 330, h: 288, gap: 14 }, [
              { powerTxt1: number('common_json.numberline_power', '', { w: 320, align: 'center' }) },
              line({ gap: 10 }, [{ matImg1: image('', { w: 64, h: 64 }) }, { matTxt1: name('', { size: 25 }) }]),
              { artList1: list(TopBattleArtifactItem, { w: 270, h: 82, gap: 6, across: true }) },
            ]),
          ]),
        },
        {
          queBox: box({ w: 660, h: 300, visible: false }, [
            image('arena_json.unknown', { y: 20, w: 130, h: 130 }),
            { des: text('此人来历不明，阵容唯有交锋时方能知晓', { y: 190, w: 600, size: 25, align: 'center' }) },
            { btnCheck: button('窥探阵容', 'common_json.btn_Normal4', { y: 186, w: 230 }) },
          ]),
        },
      ]),
      box({ x: 12, y: 424, w: 696, h: 400, skin: 'rank_json.rank_step2' }, [
        { placeList: list(TopBattlePlaceItem, { x: 4, y: 6, w: 290, h: 288, gap: 3 }) },
        {
          team1: button('', 'common_json.btn_15', { x: 320, y: 0, w: 270 }),
          btnSwitch: button('', 'common_json.btn_common_arrow2', { x: 598, y: 4, ansTime: 500 }),
        },
        {
          teamBox: column({ x: 320, y: 72, w: 330, h: 222, gap: 6 }, [
            { powerTxt: number('common_json.numberline_power', '', { w: 320, align: 'center' }) },
            line({ gap: 10 }, [{ matImg: image('', { w: 64, h: 64 }) }, { matTxt: name('', { size: 25 }) }]),
            { artList: list(TopBattleArtifactItem, { w: 270, h: 82, gap: 6, across: true }) },
          ]),
        },
        { team2: button('', 'common_json.btn_16', picker(2)), team3: button('', 'common_json.btn_16', picker(3)) },
      ]),
    ]),
    foot([
      line({ w: 600, gap: 14 }, [
        {
          adjustBtn: button('调整阵容', 'common_json.btn_15', { w: 166 }),
          oneBtn: button('一键上阵', 'common_json.btn_Small4', { w: 166 }),
        },
        { challengeBtn: button('开 战', 'common_json.btn_9', { w: 210 }) },
      ]),
    ]),
  ]),
)

/** One of the three teams that wait for an attack. */
export interface Team {
  label: string
  /**
   * Handed on as it is; the cell puts its places and artifacts straight into the two lists.
   */
  lineup: Lineup
  /** What its button does: edit it, or change its place. */
  mode: 'edit' | 'pick' | 'place' | 'none'
  /**
   * One handler for whichever button is shown, so it has to fit the mode given with it.
   */
  tap: () => void
}
/**
 * The three buttons share one spot, and the cell shows one at most. The field of places takes the
 * left half, with the same size as in the window of the match.
 */
export const TopBattleArrayingItemUI = layout(628, 300, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 300 }),
  { placeList: list(TopBattlePlaceItem, { x: 10, y: 6, w: 290, h: 288, gap: 3 }) },
  {
    teamTxt: name('', { x: 320, y: 12, w: 110, align: 'left' }),
    powerLab: text('', { right: 14, y: 14, w: 190, size: 24, align: 'right' }),
  },
  { matImg: image('', { x: 324, y: 56, w: 60, h: 60 }), matTxt: name('', { x: 394, y: 70, w: 210, align: 'left', size: 24 }) },
  { artList: list(TopBattleArtifactItem, { x: 320, y: 124, w: 270, h: 82, gap: 6, across: true }) },
  {
    btnEmbattle: button('布 阵', 'common_json.btn_15', { x: 380, y: 222 }),
    btnSwitch: button('调 换', 'common_json.btn_Normal4', { x: 380, y: 222, visible: false }),
    btnAck: button('换到这里', 'common_json.btn_Small4', { x: 380, y: 222, w: 170, visible: false }),
  },
])
/**
 * Fills one team's row. The label is green only while the teams can be edited, and takes the usual
 * brown as soon as their order is being changed.
 */
export const TopBattleArrayingItem = cell(TopBattleArrayingItemUI, (ui, team: Team) => {
  const { power, icon, formation, places, artifacts } = team.lineup
  ui.teamTxt.text = team.label
  ui.teamTxt.color = team.mode === 'edit' ? '#4c8b72' : '#634537'
  ui.powerLab.text = power
  ui.matImg.skin = icon
  ui.matTxt.text = formation
  ui.placeList.dataSource = places
  ui.artList.dataSource = artifacts
  // Pairs each mode with its button; as const keeps the modes as literal types, so a misspelt one
  // fails the type check in the comparison.
  for (const [mode, btn] of [
    ['edit', ui.btnEmbattle],
    ['pick', ui.btnSwitch],
    ['place', ui.btnAck],
  ] as const) {
    // With none no pair matches, and all three hide.
    btn.visible = mode === team.mode
    // The hidden buttons get the handler too, so none keeps that of a team drawn here before.
    btn.setClickHandler(team.tap)
  }
})
/**
 * Three rows of 300 with two gaps of 8 make exactly the 916 of the list, so all three teams are
 * seen without scrolling.
 */
export const TopBattleArrayingWinUI = layout(
  sheet({ title: '防守布阵' }, [
    { list: list(TopBattleArrayingItem, { w: 628, h: 916, gap: 8 }) },
    { adjustBtn: button('调整顺序', 'common_json.btn_Normal4', { w: 230 }) },
  ]),
)
