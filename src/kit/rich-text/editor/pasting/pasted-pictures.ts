import { isAllowedAddress } from '~/platform/texts/addresses'
import type { RichTextContent } from '~/platform/texts/rich-text'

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
    return new File([bytes], `picture.${type.replace('image/', '').replace(/\+.*/, '')}`, { type })
  } catch {
    return undefined
  }
}
