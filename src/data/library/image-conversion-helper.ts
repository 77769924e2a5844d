import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { drawOnCanvas, encodeCanvas, loadPicture } from '~/platform/files/pictures'

/** Makes pictures of another type, in their own size. What can't be read as a picture rejects. */
export const imageConversionHelper = {
  /** `quality` goes from 0 to 1; without one (or with 0) it is the best. */
  async imageUrlToJPG(address: string, quality?: number): Promise<File> {
    const picture = await imageConversionHelper.imageUrlToBlob(address)
    const converted = await imageConversionHelper.blobToContentType(picture, 'image/jpeg', quality || 1)
    const [name] = address.split(/[?#]/)[0]?.split('/').at(-1)?.split('.') ?? []
    return imageConversionHelper.blobToFile(converted, `${name || 'image'}.jpg`)
  },

  async imageUrlToBlob(address: string): Promise<Blob> {
    const response = await fetchInTime(address)
    return response.blob()
  },

  async blobToContentType(blob: Blob, contentType: string, quality?: number): Promise<Blob> {
    const address = URL.createObjectURL(blob)
    try {
      const picture = await loadPicture(address)
      const size = { width: picture.naturalWidth, height: picture.naturalHeight }
      return await encodeCanvas(drawOnCanvas(picture, size, contentType), contentType, quality)
    } finally {
      URL.revokeObjectURL(address)
    }
  },

  blobToFile: (blob: Blob, name: string): File => new File([blob], name),
}
