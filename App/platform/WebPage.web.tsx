import { createElement, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebPageProps } from './WebPage.types'

/** Returns the URL that a page reports for itself. It must belong to the page's own host. */
export function postedUrl(text: string, origin: string): string | undefined {
  try {
    const { url } = JSON.parse(text) as { url?: string }
    return url && new URL(url).origin === origin ? url : undefined
  } catch {
    return undefined
  }
}

export function WebPage({ uri, onUrl, onMessage, onLoaded, style }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const callbacks = useRef({ onMessage, onUrl })
  callbacks.current = { onMessage, onUrl }
  useEffect(() => {
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (source !== frame.current?.contentWindow || typeof data !== 'string') return
      const url = postedUrl(data, origin)
      if (url) callbacks.current.onUrl?.(url)
      else callbacks.current.onMessage?.(data)
    }
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [])

  function loaded() {
    const page = frame.current?.contentWindow
    try {
      // Pages written for the app post their messages through this object.
      if (page)
        Object.assign(page, {
          ReactNativeWebView: { postMessage: (text: string) => callbacks.current.onMessage?.(text) },
        })
      onUrl?.(page?.location.href ?? uri)
    } catch {
      // The URL of a page on another host can't be read, but the page may post it.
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
