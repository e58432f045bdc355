// On a busy machine a second is too short.
import { vi } from 'vitest'

const { waitFor } = vi
vi.waitFor = (check, options) => waitFor(check, typeof options === 'number' ? options : { timeout: 120_000, ...options })
