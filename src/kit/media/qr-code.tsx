import { useMemo } from 'react'
import { hexColors } from '~/kit/styles/tokens'
import { encodeCode } from './encoded-code'

interface Props {
  /** An address, or any text of at most a few lines. */
  text: string
  /** What people reach with it, for screen readers. */
  label: string
  /** As wide as its class says, unless given. */
  size?: number
  /** Has to be much darker than the ground: see `isReadableCode`. */
  color?: string
  ground?: string
  className?: string
}

/** A code for the cameras of phones. Load it with `lazyPart`: it brings a library. */
export default function QrCode({
  text,
  label,
  size = 200,
  color = hexColors.neutral900,
  ground = hexColors.neutral0,
  className,
}: Props) {
  const { side, path } = useMemo(() => drawCode(text), [text])
  const width = className ? undefined : size
  return (
    <svg
      role="img"
      aria-label={label}
      width={width}
      height={width}
      viewBox={`0 0 ${side} ${side}`}
      className={className}
    >
      <rect width={side} height={side} fill={ground} />
      <path d={path} fill={color} shapeRendering="crispEdges" />
    </svg>
  )
}

function drawCode(text: string) {
  const { side, bars } = encodeCode(text)
  return { side, path: bars.map(({ x, y, width }) => `M${x} ${y}h${width}v1h-${width}z`).join('') }
}
