/*
 * Lays out the hero's screen and draws its two recurring pieces, the disc for a way to grow or a
 * tool, and the place for something worn. Discs get their note, red dot and action from `spots`
 * under a path built from their id, so features can hang themselves in without a change here.
 * Places are drawn by `drawPlace` from plain data. The heights below are shared, so that the
 * hero's picture, the places and the page fit above one another.
 */
import { film } from '#cells/films'
import { stage } from '#cells/hero-stage.layout'
import { pageTabs } from '#cells/page-tabs'
import { drawStars } from '#cells/stars'
import { FOOT, foot, heading, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, number, redDot, series, stack, use, whole } from '#layout'
import { spots, type Worn } from '#play'
import { set } from '#set'
import '#cells/cells.pictures'
import './hero.pictures'

// What hangs in the four places, in this order: `hero/growth/soul`. Each feature brings its own; what isn't there leaves no gap.
export const GROWTH = {
  potential: '潜能',
  soul: '战魂',
  quenching: '淬炼',
  stones: '星石',
  wake: '觉醒',
  skin: '皮肤',
  talent: '天赋',
  arts: '神通',
}
/**
 * The keys serve as the ends of paths and as names of pictures, so renaming one means changing the
 * registrations and pictures too.
 */
export const TOOLS = { lock: '锁定', rank: '排行', rebirth: '重生' }
export const SLOTS = ['mount', 'flag', 'deputy'] as const
/**
 * These numbers are part of the paths under which pages register, such as `hero/tab/6` for the
 * treasures. They name a tab and don't tell where it stands.
 */
export const LEVEL = 0
export const SKILLS = 1
export const STARS = 2
export const TACTICS = 3
export const SOULS = 4
export const MOVES = 5
export const TREASURE = 6
/**
 * The order from left to right. It can't be taken from the names below: JavaScript lists
 * whole-number keys in ascending order, which would put 6 last, however they are written.
 */
export const TABS = [LEVEL, SKILLS, STARS, TREASURE, TACTICS, SOULS, MOVES] as number[]
const TAB_NAMES = {
  [LEVEL]: '升级',
  [SKILLS]: '技能',
  [STARS]: '升星',
  [TREASURE]: '宝物',
  [TACTICS]: '战法',
  [SOULS]: '武魂',
  [MOVES]: '招式',
}

/** A way to grow, or a tool: a disc with its name. */
export type Disc = keyof typeof GROWTH | keyof typeof TOOLS
/**
 * One lookup for both kinds of disc. The two sets must share no key, or the tool's name would win.
 */
const NAMES: Record<string, string> = { ...GROWTH, ...TOOLS }
const DiscUI = layout(88, 92, {
  img: image('newrole_json.potential', { y: 2 }),
  nameLb: count('', { y: 58, w: 88, h: 34, size: 23 }),
  red: redDot({ right: 0, y: 0, w: 30, h: 30 }),
})
/**
 * For the tool `lock` the path is `hero/tool/lock` and the picture `newrole_json.lock`.
 */
export const DiscCell = cell(DiscUI, (ui, { place, id }: { place: 'growth' | 'tool'; id: Disc }) => {
  const spot = `hero/${place}/${id}`
  ui.img.skin = `newrole_json.${id}`
  // A note from the feature goes before the fixed name, as with the lock, whose text tells its
  // state. An empty note falls back to the name.
  ui.nameLb.text = spots.note(spot) || NAMES[id] || ''
  ui.red.visible = spots.red(spot)
  ui.setClickHandler(() => spots.open(spot))
})

/** One of the hero's places: what he wears there, or what belongs there. */
export const NewRoleEquipItemUI = layout(100, 100, [
  { quaImg: image('newrole_json.place_1'), equipIcon: icon(76), iconEffBox: box({ x: 50, y: 50, w: 0, h: 0, touch: 'none' }, []) },
  { maskImg: image('common_json.bagbg', { y: 74, visible: false }), starList: box({ y: 74, w: 96, h: 22 }, []) },
  { valLb: count('', { x: 6, y: 3, w: 88, h: 30, size: 21, align: 'left' }) },
  {
    campIcon: image('common_json.smallcamp_1', { x: 2, y: 34, scale: 0.8, visible: false }),
    typeIcon: image('common_json.fighter_1', { right: 2, y: 34, scale: 0.66, visible: false }),
  },
  { addImg: image('common_json.plus', { right: 2, bottom: 2, scale: 0.62, visible: false }) },
  { condLabel: hint('', { w: 94, h: 92, lines: 3, size: 21, align: 'center', verticalAlign: 'middle', color: '#f0d8a8' }) },
  { redImg: redDot({ right: -7, y: -7, w: 30, h: 30 }), effmc: box({ x: 50, y: 50, w: 0, h: 0, touch: 'none' }, []) },
])
interface Place extends Worn {
  /**
   * Picks the picture of the empty place: 1 gives `place_1`, and `mount` gives `place_mount`.
   */
  id: number | string
  red?: boolean
  /** Left out: a tap does nothing. */
  tap?: () => void
}
/**
 * Sets each part anew from the data, with defaults for what is left out, so a place that is drawn
 * again keeps nothing of what it showed before.
 */
export const drawPlace = (
  ui: InstanceType<typeof NewRoleEquipItemUI>,
  { id, icon = '', moving = '', q = 1, mark = '', stars, camp = 0, kind = 0, lock = '', red = false, tap }: Place,
) => {
  const worn = icon || moving
  // Frames count from 0 and qualities from 1: quality 5 gets `quality4`, while 0 and 1 both get
  // `quality0`.
  const skin = worn ? `common_json.quality${Math.max(1, q) - 1}` : `newrole_json.place_${id}`
  // A lock dims the frame even where something is worn, though its text shows only on an empty
  // place.
  set(ui.quaImg, { skin, width: 100, height: 100, alpha: lock ? 0.7 : 1 })
  // A moving picture takes the place of the still one, so the two don't lie on top of each other.
  ui.equipIcon.skin = moving ? '' : icon
  film(ui.iconEffBox, 'icon', moving)
  ui.valLb.text = mark
  set(ui.campIcon, { visible: camp > 0, skin: camp ? `common_json.smallcamp_${camp}` : '' })
  set(ui.typeIcon, { visible: kind > 0, skin: kind ? `common_json.fighter_${kind}` : '' })
  ui.condLabel.text = worn ? '' : lock
  // The plus invites a tap, so it needs an empty place, no lock and a handler.
  ui.addImg.visible = !worn && !lock && !!tap
  ui.redImg.visible = red
  // The dark band lies behind the stars and goes when there are none, be it 0 or left out.
  ui.maskImg.visible = !!stars
  drawStars(ui.starList, stars)
  ui.setClickHandler(() => tap?.())
  ui.touch = tap ? 'self' : 'none' // whoever has a handler would feel the finger
}

/**
 * Places are 100 high, so steps of 125 leave gaps of 25. The third row ends at 350, within the 364
 * of `SLOT_ROWS`.
 */
const ROWS = [0, 125, 250]
/** What is left of a screen's height belongs to the hero. */
export const PAGE = 376
/**
 * Height of the bar with the ways to grow, between the places and the page.
 */
export const SHELF = 100
export const SLOT_ROWS = 364
/**
 * Places, bar and page stack up from the foot to 364 + 100 + 376 = 840. The area for tapping the
 * hero ends above that same sum, so a change to one of these constants moves both. The columns of
 * places mirror each other: the left starts at 24, the right ends at 596 + 100 = 696, which is 24
 * from the edge of 720. Odd numbers go left and even ones right, with 1 beside 2.
 */
export const NewRoleCultivateViewUI = layout(
  whole([
    stage(),
    // His face, between all that can be tapped.
    { touchBg: box({ w: 440, y: 172, bottom: FOOT + PAGE + SHELF + SLOT_ROWS }, []) },
    box({ w: 720, y: 0, h: 180, touch: 'through' }, [
      { campIcon: image('common_json.camp_1', { x: 20, y: 18 }) },
      { nameLabel: heading('', { x: 84, w: 280 }) },
      line({ x: 22, y: 80, w: 400, h: 44, gap: 10, align: 'left' }, [
        { starBox: box({ w: 150, h: 36 }, []) },
        { fighterIcon: image('common_json.fighter_1', { touch: 'self' }) },
        { zzNumTxt: count('资质120') },
        { pzImg: image('common_json.fight_pz1', { scale: 0.85 }) },
      ]),
      {
        trialBox: strip({ x: 22, y: 130, w: 330, h: 44, visible: false }, [
          line({ gap: 8 }, { trialLb: hint('试用剩余：29天23时59分'), imgTrialHelp: button('', 'share_json.share_help', { scale: 0.8 }) }),
        ]),
      },
      { toolList: list(DiscCell, { right: 8, y: 64, w: 300, h: 96, across: true, gap: 6, align: 'right' }) },
    ]),
    stack({ x: 0, right: 0, bottom: FOOT - 10, h: SLOT_ROWS + SHELF + PAGE, gap: 0, verticalAlign: 'bottom' }, [
      {
        equipBox: box({ x: 0, right: 0, h: SLOT_ROWS, touch: 'through' }, [
          { dais: image('newrole_json.dais', { x: 0, right: 0, bottom: -10, h: 150 }) },
          box({ w: 720, touch: 'through' }, [
            series('item', [1, 3, 5], (_, i) => use(NewRoleEquipItemUI, { x: 24, y: ROWS[i]! })),
            series('item', [2, 4, 6], (_, i) => use(NewRoleEquipItemUI, { x: 596, y: ROWS[i]! })),
            stack({ y: 0, w: 440, h: 350, gap: 14, verticalAlign: 'bottom' }, [
              {
                capBox: strip({ w: 330, h: 56 }, [
                  count('战力', { x: 18, w: 54 }),
                  { capNum: number('common_json.numberline_power', '', { x: 78, w: 234, align: 'center' }) },
                ]),
                wornBox: line(
                  { h: 100, gap: 43 },
                  { mount: use(NewRoleEquipItemUI), flag: use(NewRoleEquipItemUI), deputy: use(NewRoleEquipItemUI) },
                ),
              },
            ]),
            { upBox: box({ x: 360, y: 40, w: 0, h: 0, touch: 'none' }, []) },
            {
              btnLeft: button('', 'common_json.btn_common_arrow1', { x: 142, y: 120 }),
              btnRight: button('', 'common_json.btn_common_arrow2', { right: 142, y: 120 }),
            },
          ]),
        ]),
        growthBox: box({ h: SHELF }, [
          image('common_json.bottomBar', { x: 0, right: 0, y: 0, bottom: -8 }),
          { growthList: list(DiscCell, { y: 4, w: 712, h: 92, across: true, gap: 1 }) },
        ]),
        pageBox: box({ h: PAGE }, [image('common/bg/common_bg23.png', { x: 0, right: 0, y: 0, bottom: 0 }), { mc: box({ w: 720 }, []) }]),
      },
    ]),
    foot({ tabs: pageTabs('hero/tab', TAB_NAMES, { [STARS]: '升星页签' }, { wide: 88, right: -18 }) }, '点击返回'),
  ]),
)
