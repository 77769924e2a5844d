import { encodeQR } from 'qr'
import { hexColors } from '~/kit/styles/tokens'

interface Props {
  /** An address, or any text of at most a few lines. */
  text: string
  /** What people reach with it, for screen readers. */
  label: string
  size?: number
}

/** So many squares of white around it, since phones don't find a code without. */
const border = 4

/** A code for the cameras of phones. Load it with `lazyPart`: it brings a library. */
export default function QrCode({ text, label, size = 200 }: Props) {
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border })
  const squares = rows.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])))
  const side = rows.length
  return (
    <svg role="img" aria-label={label} width={size} height={size} viewBox={`0 0 ${side} ${side}`}>
      <rect width={side} height={side} fill={hexColors.neutral0} />
      <path d={squares.join('')} fill={hexColors.neutral900} shapeRendering="crispEdges" />
    </svg>
  )
}
