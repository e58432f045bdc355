import { Image, Label } from '#kit'
import { set } from '#set'
import './chat.pictures'
import { FACE } from './settings'

const MARK = 'face:'
const SIZE = 40
/** A place as large as a face, which tells its name. */
const place = `<a href="${MARK}$1"><font size="${SIZE}">\u3000</font></a>`

/** A text with faces among its words. */
export class FaceLabel extends Label {
  private readonly faces: Image[] = []
  /** Markup; what players have typed goes through `plain` first. */
  says(markup: string) {
    set(this as FaceLabel, { isHtml: true, text: markup.replace(FACE, place) })
  }
  override refresh() {
    super.refresh()
    const places = this.words.links.filter(({ link }) => link.startsWith(MARK))
    while (this.faces.length < places.length) this.faces.push(this.ac(set(new Image(), { width: SIZE, height: SIZE, touch: 'none' })))
    for (const [i, face] of this.faces.entries()) {
      const at = places[i]
      face.visible = !!at
      if (!at) continue
      face.skin = `icon/chat/face${at.link.slice(MARK.length)}.png`
      face.position.set(this.words.x + at.x + (at.width - SIZE) / 2, this.words.y + at.y + (at.height - SIZE) / 2)
    }
  }
}
