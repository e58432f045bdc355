// What game and realm agree on.

/** Exactly eight digits: short numbers get noughts in front, long ones lose their end. */
export const digitsOf = (number: number) => String(number).padStart(8, '0').slice(0, 8)
/** How many of the last digits a ticket shares with a winning number. */
export const matching = (ticket: number, winner: number) => {
  const one = digitsOf(ticket)
  const other = digitsOf(winner)
  let count = 0
  while (count < 8 && one[7 - count] === other[7 - count]) count++
  return count
}
