import type { MyPacksReply } from '../../records/pack'
import { GET_MY_PACKS_API } from '../api/ApiUrls'
import { postPacksRequest } from './postPacksRequest'

/** Loads the bought packs: all of them, or those with units left. */
export const loadMyPacks = (action?: 'active') =>
  postPacksRequest<MyPacksReply>(GET_MY_PACKS_API(), action ? { action } : {})
