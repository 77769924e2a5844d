import type { CSSProperties } from 'react'
import type { ShownSize } from '~/data/library/editing/preview-menus'

interface Size {
  width: number
  height: number
}

export interface SizeChoice {
  resolution: ShownSize
  /** The longer side stands where the shorter one was. */
  isTurned?: boolean
  /** What people have typed, or the size of a channel's zone. */
  customSize?: Partial<Size>
}

/**
 * Where a preview stands in the room that it has: in its true size, which is then scaled until all of it shows. Without a
 * size it takes all the room.
 */
export function calculatePreviewDimensions(
  choice: SizeChoice,
  area: Size,
): {
  frame: CSSProperties
  height: number
  scale: number
} {
  const size = sizeOf(choice)
  const { styles = {}, isResponsive } = choice.resolution
  if (!size || area.width === 0 || area.height === 0) {
    return { frame: { width: '100%', height: '100%', ...styles }, height: area.height, scale: 1 }
  }
  const scale = Math.min(area.width / size.width, area.height / size.height)
  const scaled = { width: size.width * scale, height: size.height * scale }
  const left = (area.width - scaled.width) / 2
  return {
    // A proportion arranges itself in the pixels that there are; a true size is drawn smaller.
    frame: isResponsive
      ? { ...scaled, left, ...styles }
      : { ...size, left, transform: `scale(${scale})`, transformOrigin: '0 0', ...styles },
    height: scaled.height,
    scale: isResponsive ? 1 : scale,
  }
}

function sizeOf({ resolution, isTurned = false, customSize = {} }: SizeChoice): Size | undefined {
  const { isEditable, isByChannel, disableOrientation } = resolution
  const own = isEditable || isByChannel ? customSize : {}
  const width = own.width || resolution.width
  const height = own.height || resolution.height
  if (!width || !height) return undefined
  return isTurned && !disableOrientation ? { width: height, height: width } : { width, height }
}
