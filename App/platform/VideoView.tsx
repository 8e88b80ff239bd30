import { useVideoPlayer, VideoView as PlayerView } from 'expo-video'
import { useEffect } from 'react'
import type { VideoViewProps } from './VideoView.types'

/** Plays a video file once, at once and with its sound. The whole picture fits inside. */
export function VideoView({ uri, paused = false, style }: VideoViewProps) {
  const player = useVideoPlayer(uri)
  useEffect(() => (paused ? player.pause() : player.play()), [player, paused])
  return <PlayerView player={player} nativeControls={false} contentFit="contain" style={style} />
}
