import { set } from '#set'
import type { Display } from './display'
import { stage } from './stage'

export interface Typing {
  value: string
  /** 0: no limit. */
  maxChars?: number
  /** The characters that may be typed, as in "A-Z 0-9 a-z"; empty: all. */
  restrict?: string
  multiline?: boolean
  /** The first key replaces it all. */
  isOffer?: boolean
  style: { font: string; color: string; textAlign: string }
  /** While the player types. Returns what stands there now. */
  change?: (value: string) => string
  done: (value: string) => void
}

/**
 * Cuts a text down to what a field takes. A character that needs two units isn't halved, and where only some may be typed, the wide
 * digits and letters of a Chinese keyboard count as plain ones.
 */
export const admit = (text: string, { maxChars = 0, restrict = '' }: Pick<Typing, 'maxChars' | 'restrict'>) => {
  const inRange = restrict.replace(/[\\\]^]/g, '\\$&')
  const allowed = restrict ? text.normalize('NFKC').replace(new RegExp(`[^${inRange}]`, 'gu'), '') : text
  return maxChars ? [...allowed].slice(0, maxChars).join('') : allowed
}

/** Between what is typed and the keyboard. */
const AIR = 12
/** The number of a key that has gone into a Chinese word. Some browsers tell by it alone of the Enter that has just ended one. */
const OF_A_WORD = 229
/** So long the tap that opens a field goes on: it would also place the cursor there. */
const TAP = 500

/** Lays an input of the page over a text while the player types. Returns what ends it. */
export const typeOver = (text: Display, { value, style, change, done, ...limits }: Typing) => {
  const input = set(document.createElement(limits.multiline ? 'textarea' : 'input'), { value })
  const canvas = stage.canvas!
  const place = () => {
    canvas.style.translate = ''
    const view = stage.place
    const scale = view.width / stage.stageWidth
    const { a, d, tx, ty } = text.worldTransform
    const covered = Math.max(0, view.top + (ty + text.height * d) * scale + AIR - stage.view.height)
    if (covered) canvas.style.translate = `0 ${-covered}px` // the keyboard lies over it
    set(input.style, {
      position: 'fixed',
      left: `${view.left + tx * scale}px`,
      top: `${view.top + ty * scale - covered}px`,
      width: `${text.width}px`,
      height: `${text.height}px`,
      transform: `scale(${a * scale}, ${d * scale})`,
      transformOrigin: '0 0',
      boxSizing: 'border-box',
      padding: '0',
      border: '0',
      outline: '0',
      resize: 'none',
      background: 'transparent',
      ...style,
    })
  }
  const close = () => {
    window.removeEventListener('resize', place)
    window.removeEventListener('pointerdown', settle, true)
    stage.endTyping()
    canvas.style.translate = ''
    input.remove()
    done(admit(input.value, limits))
  }
  place()
  window.addEventListener('resize', place)
  document.body.append(input)
  const take = () => {
    const kept = admit(input.value, limits)
    if (kept !== input.value) input.value = kept
    const left = change?.(kept)
    if (left && left !== kept && kept.startsWith(left)) input.value = left // its owner has cut it; what he has mended waits for the end
  }
  let isHalf = false
  const typed = (event: Event) => {
    isHalf = (event as InputEvent).isComposing ?? false
    if (!isHalf) take() // half a Chinese word is not yet a character
  }
  /** On phones a button beside the field hears the finger before the keyboard goes: it finds the last word there, too. */
  const settle = () => isHalf && take()
  window.addEventListener('pointerdown', settle, true)
  input.addEventListener('input', typed)
  input.addEventListener('compositionend', typed)
  input.addEventListener('keydown', (event) => {
    const { key, keyCode, isComposing } = event as KeyboardEvent
    if (key === 'Enter' && !isComposing && keyCode !== OF_A_WORD && !limits.multiline) input.blur() // Enter also ends a Chinese word
  })
  input.addEventListener('blur', close, { once: true })
  input.focus()
  if (limits.isOffer) {
    const opened = performance.now()
    input.select()
    input.addEventListener('mousedown', (event) => event.timeStamp - opened < TAP && event.preventDefault())
  }
  stage.isTyping = true
  place() // again, since another field that has just lost the keyboard has put the game back
  return () => input.blur()
}
