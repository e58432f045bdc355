import { DB, getVipAccess } from '#state'
import type { NewVipMainViewUI } from './vip.layout'

type Line = Pick<InstanceType<typeof NewVipMainViewUI>, 'vipImg' | 'proImg' | 'proLab' | 'vipBox' | 'numImg' | 'vipImg2' | 'maxImg'>
const FULL = 522

/** How far it is to the next VIP level. */
export const drawVip = ({ vipImg, proImg, proLab, vipBox, numImg, vipImg2, maxImg }: Line) => {
  const { vip } = DB.ins.playerInfo
  const { vipexp } = DB.ins.vipDB
  const next = getVipAccess(vip + 1)
  vipImg.value = vip
  proImg.width = next ? Math.min(1, vipexp / next.total) * FULL : FULL
  proImg.visible = proImg.width > 0
  proLab.text = next ? `${vipexp}/${next.total}` : '已满级'
  vipBox.visible = !!next
  maxImg.visible = !next
  numImg.text = String((next?.total ?? 0) - vipexp)
  vipImg2.text = String(vip + 1)
}
