export type HtmlElement = { tag: string; href?: string; src?: string; children: HtmlNode[] }
export type HtmlNode = string | HtmlElement

const skippedTags = 'script|style|title|template|textarea|select|svg|math|iframe|object|noscript'
const skippedContent = new RegExp(`<!--.*?(?:-->|$)|<(${skippedTags})\\b.*?(?:</\\1\\s*>|$)`, 'gis')
const tokens = /<(\/?)([a-z][a-z0-9]*)((?:"[^"]*"|'[^']*'|[^"'>])*)>|<[!?/][^>]*>|[^<]+|</gi
const voidTags = new Set(['br', 'hr', 'img', 'input', 'meta', 'link', 'wbr'])

const entities = new Map(
  Object.entries({
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    nbsp: '\u00a0',
    ndash: '–',
    mdash: '—',
    lsquo: '‘',
    rsquo: '’',
    ldquo: '“',
    rdquo: '”',
    hellip: '…',
    bull: '•',
    middot: '·',
    deg: '°',
    times: '×',
    frac12: '½',
    copy: '©',
    reg: '®',
    trade: '™',
  }),
)

/** Accepts broken HTML like browsers do. Of all attributes only `href` and `src` are kept. */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: 'div', children: [] }
  const open = [root]
  for (const [text, closes, name, attributes] of html.replace(skippedContent, '').matchAll(tokens)) {
    const innermost = open[open.length - 1]!
    if (!name) {
      // Skips declarations and empty end tags.
      if (!/^<[!?/]/.test(text)) innermost.children.push(decodeEntities(text))
      continue
    }
    const tag = name.toLowerCase()
    if (closes) {
      const depth = open.findLastIndex(element => element.tag === tag)
      if (depth > 0) open.length = depth
      continue
    }
    // Paragraphs and list items often lack their end tag.
    if ((tag === 'p' || tag === 'li') && innermost.tag === tag) open.pop()
    const element = {
      tag,
      href: readAttribute(attributes, 'href'),
      src: readAttribute(attributes, 'src'),
      children: [],
    }
    open[open.length - 1]!.children.push(element)
    if (!voidTags.has(tag)) open.push(element)
  }
  return root.children
}

function readAttribute(attributes: string | undefined, name: string): string | undefined {
  const found = new RegExp(`(?:^|\\s)${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"'>]+))`, 'i').exec(attributes ?? '')
  const value = found && (found[1] ?? found[2] ?? found[3])
  return value ? decodeEntities(value).trim() : undefined
}

const decodeEntities = (text: string) =>
  text.replace(/&(?:#x([0-9a-f]{1,6})|#(\d{1,7})|([a-z]+\d*));/gi, (entity, hex, number, name) => {
    if (name) return entities.get(name) ?? entity
    const code = hex ? parseInt(hex, 16) : Number(number)
    return code <= 0x10ffff ? String.fromCodePoint(code) : entity
  })
