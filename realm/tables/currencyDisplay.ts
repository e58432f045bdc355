import { table } from './rows'

/** Which two currencies the top bar shows. */
export const currencyDisplay = table()({ 1: { judge: [1, 2] }, 2: { judge: [29, 2] } })
