import { createElement, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebPageProps } from './WebPage.types'

export function WebPage({ uri, onAddress, onMessage, onLoaded, style }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const tell = useRef(onMessage)
  tell.current = onMessage
  useEffect(() => {
    const receive = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') tell.current?.(data)
    }
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [])

  function loaded() {
    const page = frame.current?.contentWindow
    try {
      // Pages written for the app post their messages through this object.
      if (page) Object.assign(page, { ReactNativeWebView: { postMessage: (text: string) => tell.current?.(text) } })
      onAddress?.(page?.location.href ?? uri)
    } catch {
      // A page of another host doesn't tell where it is.
    }
    onLoaded?.()
  }
  return (
    <View style={[styles.page, style]}>
      {createElement('iframe', {
        ref: frame,
        src: uri,
        title: 'Web page',
        onLoad: loaded,
        style: { flex: 1, border: 0, width: '100%', height: '100%' },
      })}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
