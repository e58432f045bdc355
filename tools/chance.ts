// Tests throw the same dice in each run: what fails once fails again. CHANCE=any throws others.
import { rng } from '../realm/art/random'

Math.random = rng(process.env.CHANCE ?? 'tests')
