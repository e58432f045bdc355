import { set } from '#set'

// What the console says, over the game, on devices that have none.
const LINES = 200
const box = set(document.createElement('pre'), { hidden: true })
set(box.style, {
  position: 'fixed',
  inset: '50% 0 0',
  margin: '0',
  overflow: 'auto',
  background: '#000c',
  color: '#fff',
  font: '12px monospace',
})
/** Whoever taps "+1" over and over gets here too. He may overlook it. */
const OFFER = 5000
const tag = set(document.createElement('button'), { textContent: 'LOG', hidden: true })
set(tag.style, { position: 'fixed', top: '0', left: '50%', opacity: '0.5' })
tag.onclick = () => set(box, { hidden: false })
box.onclick = () => set(box, { hidden: true })
document.body.append(box, tag)
for (const name of ['log', 'info', 'warn', 'error'] as const) {
  const own = console[name]
  console[name] = (...values: unknown[]) => {
    own(...values)
    const text = values.map((value) => (value instanceof Error ? value.stack : String(value))).join(' ')
    box.textContent = [`${name} ${text}`, ...(box.textContent ?? '').split('\n')].slice(0, LINES).join('\n')
  }
}
let leaving = 0
/** For a while a tag leads to it. A tap puts it away. */
export const show = () => {
  tag.hidden = false
  clearTimeout(leaving)
  leaving = window.setTimeout(() => set(tag, { hidden: true }), OFFER)
}
