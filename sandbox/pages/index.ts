import { fonts } from '../shared/fonts'
import type { Route } from '../shared/router'
import { brandPages } from './brandPages'
import { geocoder } from './geocoder'
import { mapTiles } from './mapTiles'
import { paymentProvider } from './paymentProvider'
import { videoPlayer } from './videoPlayer'
import { whatsappChat } from './whatsappChat'

/** The brand's website, and the services of others that the app uses. */
export const pages: Route[] = [
  ...brandPages,
  ...whatsappChat,
  ...mapTiles,
  ...geocoder,
  ...paymentProvider,
  ...videoPlayer,
  ...fonts,
]
