// A painter's own thread. The server itself never paints, so that it can go on answering.
import { parentPort } from 'node:worker_threads'
import { runnerImport } from 'vite'

const { module } = await runnerImport('./realm/content/paint/index.ts')
parentPort.on('message', (job) => {
  try {
    parentPort.postMessage({ files: module.make(job) })
  } catch (error) {
    parentPort.postMessage({ error: String(error?.stack ?? error) })
  }
})
