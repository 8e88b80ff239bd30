import { renderAsync } from '@resvg/resvg-js'
import sharp from 'sharp'
import { Content } from '../shared/replies'
import type { Route } from '../shared/router'
import { drawTile, TILE_SIZE } from './mapDrawing'

const font = {
  fontFiles: ['node_modules/@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf'],
  loadSystemFonts: false,
  defaultFontFamily: 'Figtree',
}

/** Painted twice as large as shown, so that phones show it sharp. */
async function paint(zoom: number, column: number, row: number): Promise<Buffer> {
  const fitTo = { mode: 'width', value: TILE_SIZE * 2 } as const
  const picture = await renderAsync(drawTile(zoom, column, row), { font, fitTo })
  return sharp(picture.asPng()).png({ palette: true, effort: 3 }).toBuffer()
}

const MOST_KEPT = 500
const painted = new Map<string, Promise<Buffer>>()

export const mapTiles: Route[] = [
  {
    method: 'GET',
    path: 'sandbox/tiles/:zoom/:column/:row.png',
    async answer({ params }) {
      const [zoom = -1, column = -1, row = -1] = [params.zoom, params.column, params.row].map(Number)
      const isOnMap = (line: number) => Number.isInteger(line) && line >= 0 && line < 2 ** zoom
      if (!Number.isInteger(zoom) || zoom > 20 || !isOnMap(column) || !isOnMap(row))
        return new Content('text/plain', 'There is no such tile.', {}, 404)
      const key = `${zoom}/${column}/${row}`
      const tile = painted.get(key) ?? paint(zoom, column, row)
      if (painted.size > MOST_KEPT) painted.clear()
      painted.set(key, tile)
      return new Content('image/png', await tile, { 'Cache-Control': 'public, max-age=86400' })
    },
  },
]
