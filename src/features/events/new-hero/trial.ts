/** Whose trial it is: the event of a new hero, or a page of a hero's own event. */
export const TRIAL = { newHero: 1, heroEvent: 2 }
