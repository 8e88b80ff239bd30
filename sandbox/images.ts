import { serveFolder } from './shared/files'
import type { Content } from './shared/replies'
import type { SandboxRequest } from './shared/request'

/** Dishes, banners and stories; and the app's own pictures, for logos and payment marks. */
const folders = [serveFolder('sandbox/images'), serveFolder('App/Assets/Images')]

const imagePaths = /^(uploads|images\/vemo|payments|assets\/images\/merchant_images)\//

/** The picture that an address means: under all picture bases only the file's name counts. */
export async function findImage({ path, headers }: SandboxRequest): Promise<Content | undefined> {
  if (!imagePaths.test(path)) return undefined
  const name = path.slice(path.lastIndexOf('/') + 1).replace(/^thumb_\d+x\d+_/, '')
  for (const find of folders) {
    const image = await find({ path: name, headers })
    if (image) return image
  }
  return undefined
}
