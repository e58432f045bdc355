import { set } from '#set'

// What the console says, over the game, on devices that have none.
const LINES = 200
const box = document.createElement('pre')
set(box.style, {
  position: 'fixed',
  inset: '50% 0 0',
  margin: '0',
  overflow: 'auto',
  background: '#000c',
  color: '#fff',
  font: '12px monospace',
})
box.onclick = () => {
  box.hidden = true
}
document.body.append(box)
for (const name of ['log', 'info', 'warn', 'error'] as const) {
  const own = console[name]
  console[name] = (...values: unknown[]) => {
    own(...values)
    const text = values.map((value) => (value instanceof Error ? value.stack : String(value))).join(' ')
    box.textContent = [`${name} ${text}`, ...(box.textContent ?? '').split('\n')].slice(0, LINES).join('\n')
  }
}
/** A tap puts it away. */
export const show = () => {
  box.hidden = false
}
