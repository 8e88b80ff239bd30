import { Content } from '../shared/replies'
import { get, type Route } from '../shared/router'

/** Stands in for the video site: every id shows the same flickering oven. */
const playerPage = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>Video</title>
<style>
  body { margin: 0; height: 100vh; overflow: hidden; background: #4a1c10; }
  img { width: 100%; height: 100%; object-fit: cover; transform-origin: 50% 60%;
    animation: flicker 1.7s ease-in-out infinite alternate, near 14s ease-in-out infinite alternate; }
  @keyframes flicker { 40% { filter: brightness(1.1) } 55% { filter: brightness(0.98) } to { filter: brightness(1.06) } }
  @keyframes near { to { scale: 1.25 } }
</style>
</head>
<body><img src="/uploads/5/blog-oven.webp" alt="A pizza before the oven"></body>
</html>`

export const videoPlayer: Route[] = [
  get('sandbox/video/:id', () => new Content('text/html; charset=utf-8', playerPage)),
]
