/*
 * Plays the random draws of part 2, with their own seed.
 */
import { tryDraws } from './draws.fixture'

tryDraws(2)
