export interface DisplayOptions {
  /** Pixels of the display. Only both together count; without them it is Full HD. */
  displayWidth?: number
  displayHeight?: number
}

interface Size {
  width: number
  height: number
}

/** The size of a display, which "portrait" turns, whatever it was before. */
export function getDisplaySize({ displayWidth = 0, displayHeight = 0 }: DisplayOptions = {}, orientation = ''): Size {
  const isGiven = displayWidth > 0 && displayHeight > 0
  const [width, height] = isGiven ? [displayWidth, displayHeight] : [1920, 1080]
  return orientation === 'portrait' ? { width: height, height: width } : { width, height }
}

/** The size of a display that hangs as its configuration says: "InversePortrait". Nothing for words that nobody knows. */
export function getHangingSize(orientation: string | null | undefined): Required<DisplayOptions> | undefined {
  if (orientation?.endsWith('Portrait')) return { displayWidth: 1080, displayHeight: 1920 }
  return orientation?.endsWith('Landscape') ? { displayWidth: 1920, displayHeight: 1080 } : undefined
}

/** By how much a display is scaled to fill a place, a little over its edges. 0 while the place has no size. */
export function getFrameScale(display: Size, place: Size): number {
  const [width, height] = [Math.trunc(place.width), Math.trunc(place.height)]
  if (width === 0 || height === 0) return 0
  const isWider = display.width / display.height >= width / height
  return overscan * (isWider ? width / (display.width + 1) : height / display.height)
}

/** No line of the ground may show at the edges. */
const overscan = 1.005
