import { imageDataRGBA } from 'stackblur-canvas'

/** What people can do to a picture. The scales are those of its form. */
export interface PictureLook {
  /** Pixels. */
  width: number
  height: number
  /** From 0 to 100; 50 leaves it as it is. */
  contrast: number
  brightness: number
  /** Percent. */
  grayscale: number
  /** Degrees. */
  hueRotate: number
  /** Pixels of the picture, as the next two. */
  borderRadius: number
  borderWidth: number
  blur: number
  borderColor: string
}

export const plainLook = (width: number, height: number): PictureLook => ({
  width,
  height,
  contrast: 50,
  brightness: 50,
  grayscale: 0,
  hueRotate: 0,
  borderRadius: 0,
  borderWidth: 0,
  blur: 0,
  borderColor: '#ffffff',
})

/** iPhones draw nothing on a larger canvas. */
const mostPixels = 16_000_000

/**
 * Draws a picture with a look, in its own size or, for a preview, at most so wide. Pixel by pixel, since Safari has no
 * filters for canvases.
 */
export function drawLook(source: HTMLImageElement, look: PictureLook, widest = Infinity): HTMLCanvasElement {
  const scale = Math.min(1, widest / look.width, Math.sqrt(mostPixels / (look.width * look.height)))
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(look.width * scale))
  canvas.height = Math.max(1, Math.round(look.height * scale))
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('This device can’t draw pictures.')
  const { width, height } = canvas

  pen.drawImage(source, 0, 0, width, height)
  if (isFiltered(look)) {
    const pixels = pen.getImageData(0, 0, width, height)
    mixColors(pixels.data, look)
    const blurred = look.blur > 0 ? imageDataRGBA(pixels, 0, 0, width, height, Math.round(look.blur * scale)) : pixels
    pen.putImageData(blurred, 0, 0)
  }
  if (look.borderRadius > 0) {
    // Leaves only what lies in it.
    pen.globalCompositeOperation = 'destination-in'
    pen.beginPath()
    pen.roundRect(0, 0, width, height, look.borderRadius * scale)
    pen.fill()
    pen.globalCompositeOperation = 'source-over'
  }
  if (look.borderWidth > 0) {
    // Half of a line lies outside of its path.
    const line = look.borderWidth * scale
    pen.lineWidth = line
    pen.strokeStyle = look.borderColor
    pen.beginPath()
    pen.roundRect(line / 2, line / 2, width - line, height - line, Math.max(0, look.borderRadius * scale - line / 2))
    pen.stroke()
  }
  return canvas
}

const isFiltered = ({ contrast, brightness, grayscale, hueRotate, blur }: PictureLook) =>
  contrast !== 50 || brightness !== 50 || grayscale > 0 || hueRotate % 360 !== 0 || blur > 0

/** How much of red, green and blue, and how much light, each of the three gets. */
type Mixture = [Row, Row, Row]
type Row = [red: number, green: number, blue: number, light: number]

function mixColors(data: Uint8ClampedArray, look: PictureLook): void {
  const [[rr, rg, rb, rl], [gr, gg, gb, gl], [br, bg, bb, bl]] = mixtureFor(look)
  for (let place = 0; place < data.length; place += 4) {
    const red = data[place] ?? 0
    const green = data[place + 1] ?? 0
    const blue = data[place + 2] ?? 0
    data[place] = rr * red + rg * green + rb * blue + rl
    data[place + 1] = gr * red + gg * green + gb * blue + gl
    data[place + 2] = br * red + bg * green + bb * blue + bl
  }
}

function mixtureFor({ contrast, brightness, grayscale, hueRotate }: PictureLook): Mixture {
  const strength = contrast / 50
  const light = brightness / 50
  return [
    scaling(strength, 127.5 * (1 - strength)),
    scaling(light, 0),
    towardsGrey(1 - grayscale / 100),
    turning((hueRotate * Math.PI) / 180),
  ].reduce((first, second) => join(second, first))
}

const scaling = (factor: number, light: number): Mixture => [
  [factor, 0, 0, light],
  [0, factor, 0, light],
  [0, 0, factor, light],
]

/** How bright each colour looks to people. */
const weights = [0.213, 0.715, 0.072] as const

const matrix = (cell: (row: number, column: number) => number): Mixture => {
  const row = (index: number): Row => [cell(index, 0), cell(index, 1), cell(index, 2), 0]
  return [row(0), row(1), row(2)]
}

const towardsGrey = (rest: number): Mixture =>
  matrix((row, column) => (weights[column] ?? 0) * (1 - rest) + (row === column ? rest : 0))

/** As CSS turns the hue, which keeps the brightness. */
function turning(angle: number): Mixture {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const sines = [
    [-0.213, -0.715, 0.928],
    [0.143, 0.14, -0.283],
    [-0.787, 0.715, 0.072],
  ]
  return matrix((row, column) => {
    const weight = weights[column] ?? 0
    return weight + cos * ((row === column ? 1 : 0) - weight) + sin * (sines[row]?.[column] ?? 0)
  })
}

/** The mixture that does the first, and then the second. */
function join(second: Mixture, first: Mixture): Mixture {
  const row = ([red, green, blue, light]: Row): Row => {
    const sum = (place: 0 | 1 | 2 | 3) => red * first[0][place] + green * first[1][place] + blue * first[2][place]
    return [sum(0), sum(1), sum(2), sum(3) + light]
  }
  return [row(second[0]), row(second[1]), row(second[2])]
}
