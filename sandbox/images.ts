import { serveFolder } from './shared/files'
import type { Content } from './shared/replies'
import type { SandboxRequest } from './shared/request'

/** Images of the sandbox, and the app's own for logos and payment methods. */
const folders = [serveFolder('sandbox/images'), serveFolder('App/Assets/Images')]

const imagePaths = /^(uploads|images\/vemo|payments|assets\/images\/merchant_images)\//

/** Finds the image of a URL. Under all image URLs only the file name counts. */
export async function findImage({ path, headers }: SandboxRequest): Promise<Content | undefined> {
  if (!imagePaths.test(path)) return undefined
  const name = path.slice(path.lastIndexOf('/') + 1).replace(/^thumb_\d+x\d+_/, '')
  for (const find of folders) {
    const image = await find({ path: name, headers })
    if (image) return image
  }
  return undefined
}
