import { table } from './rows'

/** Which two currencies the top bar shows. */
export const currencyDisplay = table()({ 0: { judge: [1, 2] } })
