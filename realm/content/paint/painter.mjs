// Paints for the server, which can go on answering meanwhile.
import { runnerImport } from 'vite'

const { module } = await runnerImport('./realm/content/paint/index.ts')
process.on('message', (job) => {
  try {
    process.send({ files: module.make(job) })
  } catch (error) {
    process.send({ error: String(error?.stack ?? error) })
  }
})
process.on('disconnect', () => process.exit())
