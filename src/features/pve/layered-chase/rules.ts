/** Waves after which a layer's first conqueror gets something. */
export const CHECKPOINTS: readonly number[] = [3, 6, 10]
export const LAST = 10
/** After these the player is given advice, and chooses one of three. */
export const ADVISED: readonly number[] = [3, 6]
/** "第12层 3关" of 1203. */
export const scoreWords = (score: number) => `第${Math.floor(score / 100)}层 ${score % 100}关`
