/*
 * Lays out the roster screen: a frame with tabs whose middle box takes the current page, the page
 * with the player's heroes, and the cell for one card. The cell draws either a hero or an empty
 * place, depending on whether it is given one; rank, lineup and red dot come from the stores at
 * drawing time. The box for the sifting bar is left empty here and filled by the view.
 */
import { drawLargeCard } from '#cells/cards'
import { NewRoleBagCommonCellUI } from '#cells/hero-card.layout'
import { pageTabs } from '#cells/page-tabs'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { backdrop, FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, list, redDot, text, use, whole } from '#layout'
import { type Hero, spots } from '#play'
import { DB } from '#state'
import './roster-screen.pictures'

/** The pages by their numbers; other features bring the last two. */
export const TABS = ['武将', '图鉴', '缘分', '羁绊', '图腾']
export const NewRoleMainViewUI = layout([
  whole([backdrop()]),
  { mc: box([]) },
  whole([foot({ tabs: pageTabs('roster', TABS) }, '点击返回')]), // no page may lie over the way back
])

const LAST_RANK = 10
const GUIDES = ['选择第一个武将', '选择第二个武将', '选择第三个武将']
/** One of the player's heroes, or a place for a further one. */
export const NewRoleBagCell2UI = layout(178, 276, [
  { placeImg: image('newrolebag_json.place', { x: 3, y: 8 }), commonUI: use(NewRoleBagCommonCellUI, { y: 0 }) },
  {
    rankBox: strip({ y: 242, w: 130, h: 32 }, { txtRank: hint('', { size: 21, w: 120 }) }),
    redImg: redDot({ x: 147, y: 0, w: 30, h: 30 }),
  },
])
/**
 * Cells are used again for other entries, so each property is set for both cases. An empty place
 * also takes no touch.
 */
export const NewRoleBagCell2 = cell(NewRoleBagCell2UI, (ui, hero?: Hero) => {
  const { arrayingDB, roleDB } = DB.ins
  const rank = hero ? roleDB.getFighterRank(hero.vo.pid) : 0
  // Until the lineup's store exists nobody counts as fighting, and without fighting a hero shows
  // no red dot, even if something could be done for him.
  const fights = !!hero && !!arrayingDB?.isInMainInsArraying(hero)
  ui.commonUI.visible = ui.touchEnabled = !!hero
  ui.placeImg.visible = !hero
  ui.redImg.visible = fights && spots.red('hero', hero)
  // Rank 0 means none, so only 1 to 10 are shown.
  ui.rankBox.visible = rank > 0 && rank <= LAST_RANK
  ui.txtRank.text = `全服第${rank}`
  // Only the first three cells have a name for the guide; a cell without an id looks up -1 and
  // gets an empty one.
  ui.guide = (hero && GUIDES[ui.id ?? -1]) ?? ''
  if (hero) drawLargeCard(ui.commonUI, { ...hero.vo, skin: hero.vo.wearSkin, camp: hero.camp, fights, trial: hero.vo.failureTime > 0 })
})

/** Above the bar with the tabs. */
const STRIP = 64
const ArrayingBtnUI = layout(92, 88, [
  image('newrolebag_json.newrolebag_btnArraying'),
  count('布阵', { bottom: -2, w: 92, h: 34, size: 23 }),
])
/**
 * The list ends where the lower strip begins: the strip starts at FOOT - 12 and is 64 high, so its
 * top is at FOOT + 52, which is FOOT + STRIP - 12.
 */
export const NewRoleBagViewUI = layout(
  whole([
    box({ w: 720, y: 106, bottom: FOOT + STRIP - 12, touch: 'through' }, [
      { cellList: list(NewRoleBagCell2, { w: 712, gap: 0 }), noneShowBox: use(ShowNoneViewUI, { y: 300, visible: false }) },
    ]),
    box({ w: 720, y: 8, h: 160, touch: 'through' }, [
      { siftBox: box({ x: 0, y: 0, w: 600, h: 160 }, []), btnArraying: use(ArrayingBtnUI, { right: 14, y: 0 }) },
    ]),
    strip({ x: 0, right: 0, bottom: FOOT - 12, h: STRIP }, [
      box({ w: 720 }, [
        { txtSize: text('', { right: 72, w: 260, align: 'right' }), tipBtn: button('', 'share_json.share_help', { right: 14 }) },
      ]),
    ]),
  ]),
)
