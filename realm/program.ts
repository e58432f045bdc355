// The realm beside a built client, as a program of its own.
import { createServer } from 'node:http'
import { close, content } from './content'
import { files } from './files'
import { connect, realm, renumber, save } from './server'

renumber()
const client = files(process.env.CLIENT ?? 'dist')
const server = createServer((request, response) => {
  try {
    if (content(request, response) || realm(request, response)) return
    if (request.url!.split('?')[0] === '/') response.writeHead(302, { location: '/realm/pages/host.html' }).end()
    else client(request, response).catch(console.error)
  } catch (error) {
    console.error(request.method, request.url, error)
    if (!response.headersSent) response.writeHead(400)
    response.end()
  }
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
