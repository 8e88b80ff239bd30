import { renderAsync } from '@resvg/resvg-js'
import sharp from 'sharp'
import { Content } from '../shared/replies'
import { get, type Route } from '../shared/router'
import { drawTile, TILE_SIZE } from './mapDrawing'

const font = {
  fontFiles: ['node_modules/@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf'],
  loadSystemFonts: false,
  defaultFontFamily: 'Figtree',
}

/** Renders the tile at twice its size, for screens with a high resolution. */
async function renderTile(zoom: number, column: number, row: number): Promise<Buffer> {
  const fitTo = { mode: 'width', value: TILE_SIZE * 2 } as const
  const image = await renderAsync(drawTile(zoom, column, row), { font, fitTo })
  return sharp(image.asPng()).png({ palette: true, effort: 3 }).toBuffer()
}

const MAX_CACHED = 500
const cache = new Map<string, Promise<Buffer>>()

export const mapTiles: Route[] = [
  get('sandbox/tiles/:zoom/:column/:row.png', async ({ params }) => {
    const [zoom = -1, column = -1, row = -1] = [params.zoom, params.column, params.row].map(Number)
    const isLineOnMap = (line: number) => Number.isInteger(line) && line >= 0 && line < 2 ** zoom
    if (!Number.isInteger(zoom) || zoom > 20 || !isLineOnMap(column) || !isLineOnMap(row))
      return new Content('text/plain', 'There is no such tile.', {}, 404)
    const key = `${zoom}/${column}/${row}`
    const tile = cache.get(key) ?? renderTile(zoom, column, row)
    if (cache.size > MAX_CACHED) cache.clear()
    cache.set(key, tile)
    return new Content('image/png', await tile, { 'Cache-Control': 'public, max-age=86400' })
  }),
]
