import { createServer } from 'node:net'

/** Ends the process with a single line if another program uses this port. */
export const requirePort = (port: number, advice: string) =>
  new Promise<void>((resolve, reject) => {
    const server = createServer()
    server.on('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EADDRINUSE') return reject(error)
      console.error(`Port ${port} is in use. ${advice}`)
      process.exit(1)
    })
    server.listen(port, () => server.close(() => resolve()))
  })

/** Returns the port in `PORT` or the given one, if it is free. */
export async function choosePort(usualPort: number): Promise<number> {
  const port = Number(process.env.PORT) || usualPort
  await requirePort(port, 'Set PORT to use another one.')
  return port
}
