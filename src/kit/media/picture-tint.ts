import { colord } from 'colord'

/** So long a page waits for its colour; then it takes the organisation's. */
const longestWait = 1500

/**
 * The colour that a picture is remembered by, as the `--tint` of what is drawn around it. None for a picture in greys,
 * for one whose server doesn't share it, and for one that takes too long.
 */
export async function tintOfPicture(url: string): Promise<string | undefined> {
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  picture.src = url
  const isThere = picture.decode().then(
    () => true,
    () => false,
  )
  const isLate = new Promise<false>((resolve) => setTimeout(resolve, longestWait, false))
  return (await Promise.race([isThere, isLate])) ? strongestColor(readPixels(picture)) : undefined
}

/** Few enough to look at each, and to blur what is small. */
const [width, height] = [36, 24]

function readPixels(picture: HTMLImageElement): Uint8ClampedArray {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d', { willReadFrequently: true })
  context?.drawImage(picture, 0, 0, width, height)
  return context?.getImageData(0, 0, width, height).data ?? new Uint8ClampedArray()
}

interface Hue {
  weight: number
  red: number
  green: number
  blue: number
}

/** Strong colours count more than wide skies. */
function strongestColor(pixels: Uint8ClampedArray): string | undefined {
  const hues = new Map<number, Hue>()
  for (let index = 0; index < pixels.length; index += 4) {
    const [red = 0, green = 0, blue = 0] = pixels.slice(index, index + 3)
    const weight = ((Math.max(red, green, blue) - Math.min(red, green, blue)) / 255) ** 2
    const key = Math.round(colord({ r: red, g: green, b: blue }).hue() / 24) % 15
    const hue = hues.get(key) ?? { weight: 0, red: 0, green: 0, blue: 0 }
    hues.set(key, {
      weight: hue.weight + weight,
      red: hue.red + red * weight,
      green: hue.green + green * weight,
      blue: hue.blue + blue * weight,
    })
  }
  const strongest = [...hues.values()].toSorted((one, other) => other.weight - one.weight)[0]
  if (!strongest || strongest.weight < 1) return undefined
  const { weight, red, green, blue } = strongest
  return colord({ r: red / weight, g: green / weight, b: blue / weight }).toHex()
}
