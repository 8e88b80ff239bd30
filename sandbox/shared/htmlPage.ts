import { fontFaces } from './fonts'

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }

/** Makes text from requests safe in a page. */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, character => entities[character]!)

export const htmlPage = (title: string, body: string, style = '') => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  ${fontFaces}
  body { margin: 0; background: #f6f8f6; color: #333; font: 16px/1.55 Figtree, system-ui, sans-serif; }
  main { max-width: 640px; margin: 0 auto; padding: 28px 20px 48px; }
  h1 { color: #006630; font-size: 26px; line-height: 1.2; margin: 0 0 16px; }
  h2 { font-size: 18px; margin: 28px 0 6px; }
  p { margin: 0 0 12px; }
  a { color: #006630; }
  ${style}
</style>
</head>
<body><main>${body}</main></body>
</html>`
