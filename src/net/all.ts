// Loads the whole message table, wherever its parts lie.
import.meta.glob('../**/*.messages.ts', { eager: true })
