// What game and realm agree on.

/** Those who hold the camps, in their order; the last two only stand where the difficulty has them. */
export const CAMPS = [1, 2, 3, 5, 6] as const
/** Camps of the first yard. Once they have fallen, the second one opens. */
export const isOuter = (camp: number) => camp <= 3
/** Factors: how many orders a member may give a day, and how many he may get. */
export const GIFTS = 17_132
export const PRESENTS = 17_133

/** "camp_difficulty": against whom a fight goes. */
export const foeText = (camp: number, difficulty: number) => `${camp}_${difficulty}`
export const readFoe = (text: string) => {
  const [camp = 0, difficulty = 0] = text.split('_').map(Number)
  return { camp, difficulty }
}
/** What a ranking tells of a member: what he has done, how many camps fell to him, and his look. */
export const meritText = (value: number, breaks: number, fashion: number, sex: number) => [value, breaks, fashion, sex].join('-')
export const readMerit = (text: string) => {
  const [value = 0, breaks = 0, fashion = 1, sex = 1] = text.split('-').map(Number)
  return { value, breaks, fashion, sex }
}
