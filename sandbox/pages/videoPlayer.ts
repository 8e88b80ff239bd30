import { Content } from '../shared/replies'
import type { Route } from '../shared/router'

/** Stands in for the video site: whatever is asked for, a pizza turns slowly in front of the camera. */
const playerPage = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>Video</title>
<style>
  body { margin: 0; height: 100vh; overflow: hidden; background: radial-gradient(#8a4b1d, #2b1206); }
  img { position: absolute; width: 130vw; left: -15vw; top: calc(50vh - 65vw); border-radius: 50%;
    animation: turn 40s linear infinite, near 12s ease-in-out infinite alternate; }
  @keyframes turn { to { rotate: 360deg } }
  @keyframes near { to { scale: 1.25 } }
</style>
</head>
<body><img src="/uploads/5/farmhouse.webp" alt="Farmhouse pizza"></body>
</html>`

export const videoPlayer: Route[] = [
  { method: 'GET', path: 'sandbox/video/:id', handle: () => new Content('text/html; charset=utf-8', playerPage) },
]
