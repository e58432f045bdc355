import { set } from '#set'

export const TypeofUtils = {
  isNumber: (value: unknown): value is number => typeof value === 'number',
}

export const JSUtils = {
  /** Runs a script that has come as text. It may do all that the game may: only the game's own files are to be trusted so far. */
  addJS(text: string) {
    const script = set(document.createElement('script'), { text })
    document.head.append(script)
    script.remove()
  },
}
