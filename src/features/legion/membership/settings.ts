/** Parameters of legions, and their sections: what it costs to found one, to how many one may apply, and the card that renames one. */
export const ARMY = 11
export const SECTION = { cost: 1, applications: 2, card: 18 }
/** A factor: what a new name costs without the card. */
export const RENAMING = 19_015

export const OFFICE = { none: 0, leader: 1, vice: 2, member: 3 }
export const isOfficer = (position = OFFICE.none) => position === OFFICE.leader || position === OFFICE.vice
/** What can be done with a member; the last and the fourth with oneself, as the leader or not. */
export const MANAGE = { transfer: 1, promote: 2, demote: 3, leave: 4, expel: 5, leaderLeaves: 6 }
/** How long things may be, in characters. */
export const LONGEST = { name: 6, notice: 120, mail: 40 }
/** Levels that a legion may ask of those who apply. */
export const NEEDS = [0, 20, 30, 40, 50, 60, 70]
export const PAGE = 5
