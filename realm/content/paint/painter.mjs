// Paints for the server, which can go on answering meanwhile.
import { runnerImport } from 'vite'

const { module } = await runnerImport('./realm/content/paint/index.ts')
/** The server may have ended while this one painted: then nobody waits for it. */
const tell = (answer) => process.send(answer, (error) => error && process.exit())
process.on('message', (job) => {
  try {
    tell({ files: module.make(job) })
  } catch (error) {
    tell({ error: String(error?.stack ?? error) })
  }
})
process.on('disconnect', () => process.exit())
