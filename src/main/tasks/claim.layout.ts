import type { Button, Image } from '#kit'
import { box, button, image } from '#layout'
import { type Row, setButton } from '#play'
import './tasks.pictures'

/** A task's button. Once its reward has been taken, a seal stands in its place. */
export const claim = (label: string) =>
  box({ w: 160 }, { getBtn: button(label, 'common_json.btn_Small4'), claimedImg: image('taskMain_json.claimed') })
export const drawClaim = (ui: { getBtn: Button; claimedImg: Image }, row: Row) => {
  setButton(ui.getBtn, row)
  ui.getBtn.visible = row.state !== 'done'
  ui.claimedImg.visible = row.state === 'done'
}
