import { buildSetting } from '../config/buildSettings'

/** The player starts at once without sound, repeats the video and shows no controls. */
export function videoEmbedUrl(videoId: string): string {
  const id = encodeURIComponent(videoId)
  const player = buildSetting('VIDEO_EMBED_URL') ?? 'https://www.youtube.com/embed/{id}'
  // The player only repeats lists, so the video becomes a list of itself.
  return `${player.replace('{id}', id)}?autoplay=1&mute=1&loop=1&playlist=${id}&controls=0&fs=0&playsinline=1`
}
