import { DebugWinUI as Debug } from './debug-win.layout'

export const DebugWinUI = () => {
  const ui = new Debug()
  ui.serverList.dataSource = Array.from({ length: 12 }, (_, i) => ({ name: `开发服 十二号 ${i + 1}` }))
  ui.userList.dataSource = Array.from({ length: 3 }, (_, i) => ({ name: `developer-${i + 1}` }))
  return ui
}
