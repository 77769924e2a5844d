export interface PictureSize {
  width: number
  height: number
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

/** On white, where there is a colour to see through to: JPEG would make it black. */
export function drawOnCanvas(
  picture: HTMLImageElement | HTMLVideoElement,
  { width, height }: PictureSize,
  contentType = 'image/jpeg',
): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser can’t draw pictures.')
  if (contentType === 'image/jpeg') {
    context.fillStyle = 'white'
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** Makes the longest side at most this long. Small pictures stay as they are. */
export function shrinkTo(longest: number, { width, height }: PictureSize): PictureSize {
  const present = Math.max(width, height)
  if (present <= longest) return { width, height }
  return { width: Math.floor((width * longest) / present), height: Math.floor((height * longest) / present) }
}
