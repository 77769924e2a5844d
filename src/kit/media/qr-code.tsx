import { create } from 'qrcode'
import { hexColors } from '~/kit/styles/tokens'

interface Props {
  /** An address, or any text of at most a few lines. */
  text: string
  /** What people reach with it, for screen readers. */
  label: string
  size?: number
}

/** Without so many squares of white around it, phones don't find the code. */
const margin = 4

/** A code for the cameras of phones. Its library is large: load it with `lazyPart`. */
export default function QrCode({ text, label, size = 200 }: Props) {
  const { size: length, data } = create(text, { errorCorrectionLevel: 'M' }).modules
  const squares = [...data].flatMap((isDark, place) =>
    isDark ? `M${margin + (place % length)} ${margin + Math.floor(place / length)}h1v1h-1z` : [],
  )
  const side = length + 2 * margin
  return (
    <svg role="img" aria-label={label} width={size} height={size} viewBox={`0 0 ${side} ${side}`}>
      <rect width={side} height={side} fill={hexColors.neutral0} />
      <path d={squares.join('')} fill={hexColors.neutral900} shapeRendering="crispEdges" />
    </svg>
  )
}
