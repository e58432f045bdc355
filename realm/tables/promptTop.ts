import { promptRow } from '#windows/prompt-kinds'
import type { getPromptTop } from '#windows/prompts'
import { extend, table } from './rows'

const SECONDS = 8
/** What appears at the upper edge of the screen when something calls the player: `system` is where a tap leads. */
export const promptTop = table<typeof getPromptTop>()({} as Record<number, NonNullable<ReturnType<typeof getPromptTop>>>)
export const addPrompt = (
  kind: number,
  system: number,
  [showIcon, title, desc]: readonly [icon: string, title: string, words: string],
  sub?: number,
) => extend(promptTop, { [promptRow(kind, sub)]: { title, desc, showIcon, system, time: SECONDS, bgType: 1 } })
