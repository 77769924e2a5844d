import { configurationService } from '~/platform/requests/configuration-service'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'

/**
 * Takes out of a pasted text the pictures that are written into it, as files to upload: in the text they would fill the
 * device's storage. Those that only the other program can read are gone, and so are the dots that mails hold to hear who
 * reads them.
 */
export function takePictures(content: RichTextContent): { text: RichTextContent; files: File[] } {
  const files: File[] = []
  const blocks = content.blocks?.filter((block) => {
    const entity = block.type === 'atomic' ? content.entityMap?.[block.entityRanges?.[0]?.key ?? -1] : undefined
    if (entity?.type !== 'image') return true
    if ([entity.data?.width, entity.data?.height].some((size) => size === '1' || size === '0')) return false
    const addresses = (entity.data?.images ?? []).map(({ url = '' }) => url)
    files.push(...addresses.flatMap((address) => readDataAddress(address) ?? []))
    return addresses.every((address) => isAllowedAddress(address, 'frame'))
  })
  return { text: { ...content, blocks }, files }
}

function readDataAddress(address: string): File | undefined {
  const [, type = '', data = ''] = /^data:(image\/[\w.+-]+);base64,(.+)$/s.exec(address) ?? []
  if (!data) return undefined
  try {
    const bytes = Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0))
    return pictureFile(bytes, type)
  } catch {
    return undefined
  }
}

const pictureFile = (content: BlobPart, type: string) =>
  new File([content], `picture.${type.replace('image/', '').replace(/\+.*/, '')}`, { type })

/** The organisation's own pictures as files, for texts that have no place for them. Those of others can't be read from here. */
export async function readOwnPictures(objects: readonly RichTextEntity[]): Promise<File[]> {
  const pictures = objects.flatMap(({ type, data }) => (type === 'image' ? (data?.images ?? []) : []))
  const files = await Promise.all(pictures.map(({ url = '' }) => readPicture(url).catch(() => undefined)))
  return files.filter((file) => file !== undefined)
}

async function readPicture(address: string): Promise<File | undefined> {
  if (new URL(address, window.location.href).origin !== configurationService.getBaseUrl()) return undefined
  const answer = await fetchInTime(address)
  const picture = await answer.blob()
  return answer.ok && picture.type.startsWith('image/') ? pictureFile(picture, picture.type) : undefined
}
