/** Which two currencies the top bar shows. */
export const currencyDisplay = { 1: { id: 1, judge: [1, 2] }, 2: { id: 2, judge: [29, 2] } }
