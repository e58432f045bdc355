/** Tasks of this type count in `param`, all others in hundredths, in `num`. */
export const PLAIN = 2600
