// Builds the client and opens the realm beside it.
import { spawn } from 'node:child_process'
import { build } from 'vite'

/** `folder`: what is built for a tool must not replace the client for a host. */
export const openBuilt = async ({ pages, folder = 'dist', plugins, minify } = {}) => {
  await build({ logLevel: 'error', plugins, build: { outDir: folder, minify, rollupOptions: pages && { input: pages } } })
  const realm = spawn('node', ['realm/start.mjs'], {
    env: { ...process.env, PORT: '0', CLIENT: folder, NODE_ENV: 'test' },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  process.on('exit', () => realm.kill()) // also after a failure
  const port = await new Promise((ready, fail) => {
    realm.stdout.on('data', (text) => ready(/port: (\d+)/.exec(text)?.[1]))
    realm.on('exit', () => fail(new Error('the realm has not opened')))
  })
  return { address: `http://localhost:${port}`, close: () => realm.kill() }
}
