import { Children, type ReactNode, useMemo, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { FONT_STYLE } from '../config/brand'
import { Image } from '../platform/Image'
import { isOpenableUrl } from '../platform/isOpenableUrl'
import { openUrl } from '../platform/outsideLinks'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'
import { type HtmlElement, type HtmlNode, parseHtml } from './htmlTree'

type HtmlTextProps = {
  html: string
  /** Applies to paragraphs and list items. Headings are larger. */
  style?: StyleProp<TextStyle>
}

/** Shows HTML from the server. Scripts are dropped, and only URLs that pass `isOpenableUrl` are opened. */
export function HtmlText({ html, style }: HtmlTextProps) {
  const nodes = useMemo(() => parseHtml(html), [html])
  const { fontSize = 14, ...rest } = StyleSheet.flatten(style) ?? {}
  return <Flow nodes={nodes} style={{ ...rest, fontSize, lineHeight: rest.lineHeight ?? fontSize * 1.45 }} />
}

const blocks = new Set(
  (
    'address article aside blockquote center dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr img li ' +
    'main ol p pre section table tbody td tfoot th thead tr ul'
  ).split(' '),
)
const hasBlock = (node: HtmlNode): boolean =>
  typeof node !== 'string' && (blocks.has(node.tag) || node.children.some(hasBlock))

type FlowProps = { nodes: HtmlNode[]; style: TextStyle }

/** Puts blocks below one another. Text between two blocks becomes a paragraph. */
function Flow({ nodes, style }: FlowProps) {
  const parts: (HtmlElement | HtmlNode[])[] = []
  for (const node of nodes) {
    const last = parts[parts.length - 1]
    if (hasBlock(node)) parts.push(node as HtmlElement)
    else if (Array.isArray(last)) last.push(node)
    else parts.push([node])
  }
  return (
    <View style={styles.flow}>
      {parts.map((part, index) =>
        Array.isArray(part) ? (
          <Paragraph key={index} nodes={part} style={style} />
        ) : (
          <Block key={index} element={part} style={style} />
        ),
      )}
    </View>
  )
}

const hasText = (node: HtmlNode): boolean => (typeof node === 'string' ? /\S/.test(node) : node.children.some(hasText))

function Paragraph({ nodes, style }: FlowProps) {
  if (!nodes.some(hasText)) return null
  return <AppText style={style}>{renderInlineNodes(trimNodes(nodes))}</AppText>
}

/** Removes blanks and line breaks at both ends, which would show as an indent or an empty line. */
function trimNodes(nodes: HtmlNode[]): HtmlNode[] {
  const isGap = (node: HtmlNode) => (typeof node === 'string' ? !node.trim() : node.tag === 'br')
  const first = nodes.findIndex(node => !isGap(node))
  const last = nodes.findLastIndex(node => !isGap(node))
  return nodes
    .slice(first, last + 1)
    .map((node, index) => (index === 0 && typeof node === 'string' ? node.trimStart() : node))
}

const renderInlineNodes = (nodes: HtmlNode[]): ReactNode => Children.toArray(nodes.map(renderInline))

function renderInline(node: HtmlNode, index: number): ReactNode {
  if (typeof node === 'string') return node.replace(/[ \t\r\n]+/g, ' ')
  if (node.tag === 'br') return '\n'
  const { href, tag } = node
  const isLink = tag === 'a' && href && isOpenableUrl(href)
  const textStyle = isLink ? styles.link : inlineStyles.get(tag)
  if (!textStyle) return renderInlineNodes(node.children)
  return (
    <AppText key={index} style={textStyle} {...(isLink && { role: 'link', onPress: () => void openUrl(href) })}>
      {renderInlineNodes(node.children)}
    </AppText>
  )
}

function Block({ element, style }: { element: HtmlElement; style: TextStyle }) {
  const { tag, src, children } = element
  if (tag === 'hr') return <View style={styles.divider} />
  if (tag === 'img') return src && isOpenableUrl(src) ? <HtmlImage source={src} /> : null
  if (tag === 'ul' || tag === 'ol') return <List element={element} style={style} />
  const flow = <Flow nodes={children} style={{ ...style, ...headingStyle(tag, style), ...inlineStyles.get(tag) }} />
  return tag === 'blockquote' ? <View style={styles.quote}>{flow}</View> : flow
}

function List({ element, style }: { element: HtmlElement; style: TextStyle }) {
  const entries = element.children.filter(node => typeof node !== 'string')
  return (
    <View style={styles.list}>
      {entries.map((entry, index) => (
        <View key={index} style={styles.entry}>
          <AppText style={style}>{element.tag === 'ol' ? `${index + 1}.` : '•'}</AppText>
          <View style={styles.entryText}>
            <Flow nodes={entry.tag === 'li' ? entry.children : [entry]} style={style} />
          </View>
        </View>
      ))}
    </View>
  )
}

function HtmlImage({ source }: { source: string }) {
  const [aspectRatio, setAspectRatio] = useState(2)
  return (
    <Image
      source={source}
      contentFit="contain"
      onLoad={event => setAspectRatio(event.source.width / event.source.height)}
      style={[styles.image, { aspectRatio }]}
    />
  )
}

function headingStyle(tag: string, { fontSize = 14 }: TextStyle): TextStyle | undefined {
  const scale = headings.get(tag)
  return scale ? { ...bold, fontSize: fontSize * scale, lineHeight: fontSize * scale * 1.3 } : undefined
}

const headings = new Map([
  ['h1', 1.6],
  ['h2', 1.4],
  ['h3', 1.25],
  ['h4', 1.1],
  ['h5', 1],
  ['h6', 1],
])

const bold: TextStyle = { fontFamily: FONT_STYLE.INTER_BOLD }
const italic: TextStyle = { fontStyle: 'italic' }
const inlineStyles = new Map<string, TextStyle>([
  ['b', bold],
  ['strong', bold],
  ['th', bold],
  ['dt', bold],
  ['i', italic],
  ['em', italic],
  ['u', { textDecorationLine: 'underline' }],
  ['s', { textDecorationLine: 'line-through' }],
  ['del', { textDecorationLine: 'line-through' }],
])

const styles = StyleSheet.create({
  flow: { gap: 8 },
  list: { gap: 5 },
  entry: { flexDirection: 'row', gap: 8 },
  entryText: { flex: 1 },
  quote: { paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: Colors.appColor },
  divider: { height: 1, backgroundColor: Colors.separator_color },
  image: { width: '100%', borderRadius: 8 },
  link: { color: Colors.appColor, textDecorationLine: 'underline' },
})
