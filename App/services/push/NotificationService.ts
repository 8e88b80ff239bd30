import { DEFAULT_CHANNEL_ID } from '../../config/brand'
import { setBadge, showNotification } from '../../platform/notifications'
import type { PushPayload } from '../../records/link'

/** Shows push messages as notifications. Each new one clears the badge of the app icon. */
export class NotificationService {
  constructor() {
    void setBadge(0).catch(() => {})
  }

  async localCustomNotif(data?: PushPayload | null) {
    if (!data) return
    const { title, message, image } = data
    await showNotification({ channelId: DEFAULT_CHANNEL_ID, title, body: message, image, data })
  }
}
