import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { appendImage } from '../../platform/appendImage'
import type { PickedImage } from '../../platform/imagePicker'
import type { UploadReply } from '../../records/legacy'
import { API_CALL_TYPE, UPLOAD } from '../../services/api/ApiUrls'
import { toFormData } from '../../services/api/fetchReply'
import { makeApiCall } from '../../services/api/makeApiCall'
import { getUserData } from '../../services/storage/storageHelpers'

/** Returns the file extension in its original case. Some phones give no file name. */
export const extensionOf = ({ path, uri }: PickedImage): string =>
  /\.(\w{2,5})$/.exec(path)?.[1] ?? /^data:image\/(\w+)/.exec(uri)?.[1] ?? 'jpg'

/** Uploads the photo of a list to the current outlet. Rejects if there was no reply or an empty one. */
export async function uploadList(picture: PickedImage): Promise<UploadReply> {
  const { currentStoreData: outlet } = getAppState()
  const outletId = outlet ? outlet.id : ''
  const user = await getUserData()
  const extension = extensionOf(picture)
  const form = toFormData({
    businessId: outletId,
    mobileNo: user?.phone,
    contactMappingId: user?.contactMappingId,
    parentBusinessId: BusinessData.PARENT_ID,
  })
  await appendImage(form, 'file', { uri: picture.uri, name: `photo.${extension}`, type: `image/${extension}` })
  return new Promise((resolve, reject) => {
    const onReply = (reply: UploadReply) => (reply ? resolve(reply) : reject(new Error('Empty reply')))
    void makeApiCall<UploadReply>(API_CALL_TYPE.POST_CALL, UPLOAD(outletId), onReply, reject, form)
  })
}
