import { said } from './said'

export const NoticeModule = {
  ins: {
    confirm: (_ticked: boolean) => {},
    showTips: (text: string) => void said.push(text),
    showAlert(text: string, _buttons: string, confirm: (ticked: boolean) => void) {
      said.push(text)
      this.confirm = confirm
    },
    jumpView: (system: number) => void said.push(`jump ${system}`),
  },
}
