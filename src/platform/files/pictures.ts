export interface PictureSize {
  width: number
  height: number
}

/** A part of a picture, in its own pixels. */
export interface PictureSection extends PictureSize {
  x: number
  y: number
}

/** Rejects when the address has no picture that browsers can read. */
export function loadPicture(address: string, crossOrigin: 'anonymous' | null = null): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const picture = new Image()
    picture.addEventListener('load', () => resolve(picture))
    picture.addEventListener('error', () => reject(new Error('This picture can’t be read.')))
    picture.crossOrigin = crossOrigin
    picture.src = address
  })
}

/**
 * Upright, however the camera was held: browsers see to that themselves. On white, where there is a colour to see through
 * to: JPEG would make it black. A picture that is too large for a phone's canvas comes out smaller than asked. With a
 * `section`, only that part of it.
 */
export function drawOnCanvas(
  picture: HTMLImageElement | HTMLVideoElement,
  size: PictureSize,
  contentType = 'image/jpeg',
  section?: PictureSection,
): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), fitCanvas(size))
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser can’t draw pictures.')
  if (contentType === 'image/jpeg') {
    context.fillStyle = 'white'
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  if (section) {
    const { x, y, width, height } = section
    context.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height)
  } else context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** The picture in a canvas as a file's bytes. `quality` goes from 0 to 1. */
export const encodeCanvas = (canvas: HTMLCanvasElement, contentType: string, quality?: number): Promise<Blob> =>
  new Promise((resolve, reject) => {
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('This picture can’t be converted.'))),
      contentType,
      quality,
    )
  })

/** Pixels. iPhones leave a larger canvas empty. */
const largestCanvas = 16_000_000

/** The same proportions, small enough for every canvas. */
function fitCanvas({ width, height }: PictureSize): PictureSize {
  const scale = Math.min(1, Math.sqrt(largestCanvas / (width * height || 1)))
  return scale < 1 ? { width: Math.floor(width * scale), height: Math.floor(height * scale) } : { width, height }
}

/** Makes the longest side at most this long. Small pictures stay as they are. */
export function shrinkTo(longest: number, { width, height }: PictureSize): PictureSize {
  const present = Math.max(width, height)
  if (present <= longest) return { width, height }
  return { width: Math.floor((width * longest) / present), height: Math.floor((height * longest) / present) }
}
