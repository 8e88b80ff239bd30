import { useVideoPlayer, VideoView as PlayerView } from 'expo-video'
import type { VideoViewProps } from './VideoView.types'

/** Plays a video file once, at once and with its sound. The whole picture fits inside. */
export function VideoView({ uri, style }: VideoViewProps) {
  const player = useVideoPlayer(uri, fresh => fresh.play())
  return <PlayerView player={player} nativeControls={false} contentFit="contain" style={style} />
}
