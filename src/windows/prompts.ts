import { DB, defineTable } from '#state'
import { promptRow } from './prompt-kinds'

export interface Prompt {
  title: string
  desc: string
  showIcon: string
  /** Seconds on the screen; 0: until the player answers. */
  time: number
  /** Where a tap leads; less than 0: nowhere. */
  system: number
  /** 1: with a title, any other: with two buttons. */
  bgType: number
}
export const { getPromptTop } = defineTable<Prompt>()('promptTop')

declare module '#names' {
  interface Stores {
    promptTopDB: { getTab(kind: number, subKind?: number): Prompt | undefined }
  }
}
DB.ins.promptTopDB = { getTab: (kind, subKind) => getPromptTop(promptRow(kind, subKind)) }
