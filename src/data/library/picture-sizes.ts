import { loadPicture, type PictureSize } from '~/platform/files/pictures'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { getContentExtension } from './file-types'

/** The natural size of a picture. Rejects when it can't be read, or when a drawing doesn't say its size. */
export const getImageSize = (address: string): Promise<PictureSize> =>
  getContentExtension(address).toLowerCase() === 'svg' || address.startsWith('data:image/svg')
    ? getSvgSize(address)
    : getImgSize(address)

export async function getImgSize(address: string): Promise<PictureSize> {
  const { naturalWidth: width, naturalHeight: height } = await loadPicture(address)
  return { width, height }
}

/** In the drawing's own units. */
export async function getSvgSize(address: string): Promise<PictureSize> {
  const response = await fetchInTime(address)
  if (!response.ok) throw new Error('This drawing can’t be read.')
  const size = getSvgDimensions(new DOMParser().parseFromString(await response.text(), 'image/svg+xml').documentElement)
  if (!size) throw new Error('This drawing has no size.')
  return size
}

/** Nothing when the drawing doesn't say its size. A percentage is none. */
export function getSvgDimensions(drawing: Element): PictureSize | undefined {
  const [, , boxWidth, boxHeight] =
    drawing
      .getAttribute('viewBox')
      ?.trim()
      .split(/[\s,]+/) ?? []
  const own = sizeOf(drawing.getAttribute('width'), drawing.getAttribute('height'))
  return own ?? sizeOf(boxWidth, boxHeight)
}

function sizeOf(...lengths: (string | null | undefined)[]): PictureSize | undefined {
  const [width = 0, height = 0] = lengths.map((length) => (length?.trim().endsWith('%') ? 0 : parseFloat(length ?? '')))
  return width > 0 && height > 0 ? { width, height } : undefined
}
