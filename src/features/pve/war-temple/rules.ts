// What game and realm agree on.

/** "id_number_fights" */
export const readChallenge = (param: string) => {
  const [id = 0, num = 0, count = 0] = param.split('_').map(Number)
  return { id, num, count }
}
/** How many fights one can choose. */
export const COUNTS = [1, 5, 10] as const
