import { LoginViewUI as Login } from './login.layout'

export const LoginViewUI = () => {
  const ui = new Login()
  ui.newBox.visible = ui.xinqu.visible = ui.remen2.visible = true
  ui.sever_label.text = '一百零八服 桃园结义'
  ui.sever_label2.text = '一百零九服 卧龙出山'
  ui.checkBox.selected = true
  ui.txtBeiAn.text = '增值电信业务经营许可证 备案号 0000000'
  return ui
}
