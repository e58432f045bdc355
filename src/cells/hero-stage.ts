import { fileOf } from '#framework/kit/settings'
import { FOOT } from '#framework/layout/frames'
import type { Box, Image, Label } from '#kit'
import { DBPlayer } from '#media'
import { getFighter } from '#play/players'
import { Setup } from '#res'
import { set } from '#set'
import { DB } from '#state/db'

interface Stage {
  bgImg: Image
  roleImg: Image
  gdBox: Box
}
const PORTRAIT = { w: 760, h: 780 }
/** Beneath the currencies. */
const TOP = 76
const GROUND = { w: 960, h: 900 }
/** Where a moving portrait has its feet, unless the hero's row says otherwise. */
const FEET = { x: 360, y: 811 }

/** The ground of a camp, behind whoever stands above a page; returns the room that he has. */
export const drawGround = (bgImg: Image, camp: number, page: number) => {
  const [w, h] = [720 + 2 * Setup.wpx, 1280 + 2 * Setup.hpx - Setup.notch]
  const room = h - page
  // Its disc lies behind his head, above the middle; it reaches from the camera's strip to below the page's edge.
  const ground = Math.max(1, w / GROUND.w, (0.54 * room + 24) / (GROUND.h / 2), (0.46 * room + Setup.notch) / (GROUND.h / 2))
  set(bgImg, {
    skin: `newrolemain/bg/newrolemain_bg_camp${camp}.jpg`,
    width: GROUND.w * ground,
    height: GROUND.h * ground,
    x: (w - GROUND.w * ground) / 2,
    y: room * 0.46 - (GROUND.h * ground) / 2,
  })
  return { w, room }
}
/** Something in the middle of the design that stands on its foot: as large as it is painted, if there is so much room beneath `top`. */
export const growUp = (picture: Image, most: { w: number; h: number }, top: number) => {
  const foot = picture.y + picture.height
  const size = Math.min(1, (foot - top) / most.h)
  set(picture, { width: most.w * size, height: most.h * size, x: 360 - (most.w * size) / 2, y: foot - most.h * size })
}
/** Shows somebody. Nobody stands under another's name until his own picture has come. */
export const portray = (image: Image, skin: string) => {
  if (image.skin === skin) return
  image.alpha = 0
  image.setLoadComplete(() => {
    image.alpha = 1
  })
  image.skin = skin
  image.refresh() // asks for it now: turned back within one picture, it would wait for ever
}
/** Shows a hero as large as the screen allows: he fills what the page beneath him leaves free. `least`: of his own size. */
export const drawStage = ({ bgImg, roleImg, gdBox }: Stage, { tid, skin = 0 }: { tid: number; skin?: number }, page: number, least = 1) => {
  const row = getFighter(tid)
  const { fighterSkinDB } = DB.ins
  const { w, room } = drawGround(bgImg, row?.camp ?? 1, page)
  const scale = Math.min(1.34, Math.max(least, (room - 60) / 640))
  const portrait = `role/newbig/${fighterSkinDB?.getSkinRes(tid, skin)}.png`
  portray(roleImg, portrait)
  set(roleImg, {
    width: PORTRAIT.w * scale,
    height: PORTRAIT.h * scale,
    x: (w - PORTRAIT.w * scale) / 2,
    y: TOP + (scale - 1) * 60,
  })
  const moving = (row?.gdNew && fighterSkinDB?.getSkinGD(tid, skin)) || ''
  gdBox.visible = !!moving
  roleImg.visible = true
  if (!moving) return
  const known = gdBox.childAt(0) as DBPlayer | undefined
  const player = known ?? gdBox.ac(new DBPlayer(moving))
  player.standIn = fileOf(portrait)
  if (player.url !== moving) player.url = moving
  // Until he moves, his picture stands there.
  const show = () => {
    const isThere = player.lastLoadUrl.endsWith(`/${moving}`)
    player.visible = isThere
    roleImg.visible = !isThere
  }
  player.loadComplete = show
  show()
  const size = (Number(row!.gdScale) || 1) * scale
  const { x, y } = { x: Number(row!.gdOffsetX) || FEET.x, y: Number(row!.gdOffsetY) || FEET.y }
  set(gdBox, { x: w / 2 + (x - 360) * scale, y: TOP + (scale - 1) * 60 + (y - TOP) * scale, scaleX: -size, scaleY: size })
}
/** So much smaller he shows his whole face above the highest of these pages. */
const SMALL = 0.76
/** Somebody above a page about him, as high as told. */
export const drawHeroPage = (ui: Stage & { heroLb: Label }, { vo }: { vo: { tid: number; wearSkin?: number } }, page: number) => {
  drawStage(ui, { tid: vo.tid, skin: vo.wearSkin }, FOOT + page, SMALL)
  ui.heroLb.text = getFighter(vo.tid)?.name ?? ''
}
