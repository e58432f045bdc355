// node realm/start.mjs, after vite build
import { runnerImport } from 'vite'

process.env.NODE_ENV ??= 'production'
await runnerImport('./realm/program.ts')
