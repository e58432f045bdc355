import { ModuleMgr } from '#mvc'

/** A line that shows for a moment. */
export const tip = (text: string) => ModuleMgr.noticeModule.showTips(text)

const unasked = new Set<string>() // lasts for the login

export interface Question {
  yes: () => void
  /** Offers "本次登录不再提示", and remembers it under this name. */
  once?: string
  /** What the answer is called. */
  button?: string
}
/** Whether the player still wants to hear it. */
export const isAsked = (once: string) => !unasked.has(once)
/** A question that the player may also turn down. */
export const ask = (text: string, { yes, once = '', button = '确定' }: Question) => {
  if (!isAsked(once)) return yes()
  const answer = (_: unknown, ticked: boolean) => {
    if (ticked) unasked.add(once)
    yes()
  }
  ModuleMgr.noticeModule.showAlert(text, `取消#${button}${once && '#本次登录不再提示'}`, [null, answer], [null, answer])
}

/** "甲×5、乙、丙、丁等9名武将": a question names what it is about, but not without end, nor the same again and again. */
export const listed = (names: readonly string[], unit: string) => {
  const kinds = [...new Set(names)].map((name) => {
    const count = names.filter((one) => one === name).length
    return count > 1 ? `${name}×${count}` : name
  })
  return kinds.length > 4 ? `${kinds.slice(0, 4).join('、')}等${names.length}${unit}` : kinds.join('、')
}
