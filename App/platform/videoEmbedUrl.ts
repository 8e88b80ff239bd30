import { buildSetting } from '../config/buildSettings'

/** The video site's player for one video: starts at once without sound, repeats, and shows nothing but the picture. */
export function videoEmbedUrl(videoId: string): string {
  const id = encodeURIComponent(videoId)
  const player = buildSetting('VIDEO_EMBED_URL') ?? 'https://www.youtube.com/embed/{id}'
  // Only a list repeats, so the video becomes a list of itself.
  return `${player.replace('{id}', id)}?autoplay=1&mute=1&loop=1&playlist=${id}&controls=0&fs=0&playsinline=1`
}
