/** How far the player has come, as far as functions open by it. The main tasks fill it in. */
export const progress: {
  /** The last main stage cleared. */
  chapter?(): number | undefined
  /** The one to fight next. */
  nextStage?(): number | undefined
  /** The current main task. */
  task?(): number
  /** Previews of functions whose reward has been taken. */
  claimedPreviews?(): number[] | undefined
} = {}
