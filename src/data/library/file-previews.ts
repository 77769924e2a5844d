import { drawOnCanvas, loadPicture, shrinkTo } from '~/platform/files/pictures'
import {
  canGenerateThumbnail,
  getContentExtension,
  getContentTypeByFilename,
  getMediaIconByFilename,
} from './file-types'
import { translateContentType } from './labels'

/** A file that somebody has chosen. */
export type ChosenFile = File & {
  /** Set when a picture of it was made here. */
  generatedThumbnail?: boolean
}

export interface FilePreview {
  file: ChosenFile
  /** A picture to show: of the file itself, or the icon of its type. */
  url: string
  /** Why no picture of a video could be taken. */
  error?: unknown
}

/** The longest side of a thumbnail, unless callers ask for another. */
const usualSize = 250
/** Milliseconds. A browser that can't play a video may never say so. */
const patienceWithVideos = 5000

/** Always answers something to show. `maxRes` is the longest side of a picture that is taken from a video. */
export async function getFilePreview(file: ChosenFile, options: { maxRes?: number } = {}): Promise<FilePreview> {
  const type = file.type || `${typeWordOf(file.name)}/${getContentExtension(file.name)}`
  const icon = {
    file,
    url: type.includes('oviotdriver') ? 'images/iot/file-zip.svg' : getMediaIconByFilename(file.name),
  }
  if (/^image(?!\/(tif|targa|tga|dds))/.test(type)) return readPicture(file).catch(() => icon)
  if (type.startsWith('video') && canGenerateThumbnail(file.name)) {
    return takeVideoPicture(file, options.maxRes).catch((error: unknown) => ({ ...icon, error }))
  }
  return icon
}

/** A small JPEG of a picture, as a data address. It is never larger than the picture. */
export async function resizeImage(
  address: string,
  { maxSize = 0 }: { maxSize?: number } = {},
): Promise<{ img: string }> {
  if (!address) return Promise.reject()
  try {
    const picture = await loadPicture(address, 'anonymous')
    const size = { width: picture.naturalWidth, height: picture.naturalHeight }
    return { img: encode(drawOnCanvas(picture, shrinkTo(maxSize > 0 ? maxSize : usualSize, size))) }
  } catch {
    return Promise.reject()
  }
}

const typeWordOf = (name: string) => translateContentType(getContentTypeByFilename(name)).stringValue

async function readPicture(file: ChosenFile): Promise<FilePreview> {
  const url = await readAsAddress(file)
  // Damaged files, and the formats of some cameras, can be read but not shown.
  await loadPicture(url)
  file.generatedThumbnail = true
  return { file, url }
}

const readAsAddress = (file: File): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(String(reader.result)))
    reader.addEventListener('error', () => reject(reader.error))
    reader.readAsDataURL(file)
  })

/** From a second after the start, since many videos begin in black. */
async function takeVideoPicture(file: ChosenFile, maxRes = usualSize): Promise<FilePreview> {
  const video = Object.assign(document.createElement('video'), { muted: true, playsInline: true, preload: 'auto' })
  const address = URL.createObjectURL(file)
  try {
    await new Promise((resolve, reject) => {
      const fail = () => reject(new Error('No picture can be taken from this video.'))
      setTimeout(fail, patienceWithVideos)
      video.addEventListener('error', fail)
      video.addEventListener('seeked', resolve)
      video.addEventListener('loadeddata', () => {
        video.currentTime = Math.min(1, video.duration / 2 || 0)
      })
      video.src = address
      video.load()
    })
    const size = { width: video.videoWidth, height: video.videoHeight }
    const url = encode(drawOnCanvas(video, shrinkTo(maxRes, size)))
    file.generatedThumbnail = true
    return { file, url }
  } finally {
    video.removeAttribute('src')
    URL.revokeObjectURL(address)
  }
}

/** A canvas without any width or height has no picture. */
function encode(canvas: HTMLCanvasElement): string {
  const address = canvas.toDataURL('image/jpeg', 0.5)
  if (address.length <= 'data:image/jpeg;base64'.length) throw new Error('This picture is empty.')
  return address
}
