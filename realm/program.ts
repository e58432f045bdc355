// The realm beside a built client, as a program of its own.
import { readdirSync, readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { extname, join, relative, sep } from 'node:path'
import { close, content } from './content'
import { connect, realm, save } from './server'

const FOLDER = process.env.CLIENT ?? 'dist'
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.woff2': 'font/woff2',
}
/** Only what lies in the folder now has an address. */
const files = new Map(
  readdirSync(FOLDER, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .map((file) => [`/${relative(FOLDER, file).split(sep).join('/')}`, file]),
)

const server = createServer((request, response) => {
  if (content(request, response) || realm(request, response)) return
  const [path = ''] = request.url!.split('?')
  if (path === '/') return response.writeHead(302, { location: '/realm/pages/host.html' }).end()
  const file = files.get(path)
  if (!file) return response.writeHead(404).end()
  response.writeHead(200, { 'content-type': TYPES[extname(file)] ?? 'application/octet-stream' }).end(readFileSync(file))
})
server.on('upgrade', (request, socket, head) => connect(request, socket, head) || socket.destroy())
server.listen(Number(process.env.PORT ?? 8080), () => console.log('The realm is open at', server.address()))

const end = () => {
  save()
  close()
  process.exit()
}
process.on('SIGINT', end)
process.on('SIGTERM', end)
