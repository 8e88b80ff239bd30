import { CAMPAIGN_RESET_TIME } from '../../config/brand'
import { getCampaignData, saveCampaignData } from '../storage/storageHelpers'

const MINUTE = 60_000

/** Orders count for the campaign whose message was pressed, for some time only. */
export async function expireCampaign() {
  const campaign = await getCampaignData()
  if (!campaign?.timestamp) return
  const lifetime = (campaign.reset_time ?? CAMPAIGN_RESET_TIME) * MINUTE
  if (Date.now() - campaign.timestamp >= lifetime)
    await saveCampaignData({ campaign_id: null, timestamp: null, reset_time: null })
}
