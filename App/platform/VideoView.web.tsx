/*
 * Plays a video in the browser without controls, and plays it muted if the browser refuses sound.
 */
import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { VideoViewProps } from './VideoView.types'

export function VideoView({ uri, paused = false, style }: VideoViewProps) {
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    const player = video.current
    if (paused) return player?.pause()
    // Browsers block sound until the customer has pressed something on the page.
    player?.play().catch((refusal: Error) => {
      // Pausing or a new `uri` also rejects a pending `play()`, but with an AbortError: trying
      // again then would restart a video that should be paused.
      if (refusal.name !== 'NotAllowedError' || !player.isConnected) return
      player.muted = true
      player.play().catch(() => {})
    })
  }, [uri, paused])
  return (
    <View style={style}>
      <video ref={video} src={uri} playsInline style={fillParent} />
    </View>
  )
}

const fillParent = { width: '100%', height: '100%', objectFit: 'contain' } as const
