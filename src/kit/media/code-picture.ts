import { encodeCode } from './encoded-code'

/** A code as a picture of its own, for files: a data address. It has 1024 pixels each way. */
export function drawCodePicture(text: string): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: pixels, height: pixels })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser can’t draw pictures.')
  const { side, bars } = encodeCode(text)
  // Squares of a whole number of pixels stay sharp.
  const size = Math.floor(pixels / side)
  const margin = Math.floor((pixels - side * size) / 2)
  context.fillStyle = 'white'
  context.fillRect(0, 0, pixels, pixels)
  context.fillStyle = 'black'
  for (const { x, y, width } of bars) context.fillRect(margin + x * size, margin + y * size, width * size, size)
  return canvas.toDataURL('image/png')
}

const pixels = 1024
