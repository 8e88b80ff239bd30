/*
 * Shows a video without controls, so `paused` alone decides whether it plays.
 */
import { useVideoPlayer, VideoView as PlayerView } from 'expo-video'
import { useEffect } from 'react'
import type { VideoViewProps } from './VideoView.types'

/** Plays a video file once, with sound. */
export function VideoView({ uri, paused = false, style }: VideoViewProps) {
  const player = useVideoPlayer(uri)
  // A new `uri` gives a new player, which starts paused, so the effect depends on the player too.
  useEffect(() => (paused ? player.pause() : player.play()), [player, paused])
  return <PlayerView player={player} nativeControls={false} contentFit="contain" style={style} />
}
