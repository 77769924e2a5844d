import { Icon } from '~/kit/icons/icon'
import { findPraiseType } from '../praise-types'
import * as styles from './praise-badge.css'

interface Props {
  /** Such as "ThankYou". */
  praiseType: string | undefined
  /** In pixels. */
  size?: number
  className?: string
}

/** The sign of a kind of praise, on a rosette. What it means stands beside it. */
export function PraiseBadge({ praiseType, size = 48, className = '' }: Props) {
  const { icon, tint } = findPraiseType(praiseType)
  return (
    <span aria-hidden className={`${styles.badge} ${className}`} style={{ '--tint': tint, width: size, height: size }}>
      <Rosette size={size} className={styles.rosette} />
      <Rosette size={size} className={styles.sheet} />
      <Icon path={icon} size={size / 2} className={styles.sign} />
    </span>
  )
}

const Rosette = ({ size, className }: { size: number; className: string }) => (
  <svg viewBox="0 0 48 48" width={size} height={size} className={className} fill="currentColor">
    <path d={outline} />
  </svg>
)

/** Twelve round petals. */
const outline = drawPetals(12, 20, 24)

function drawPetals(count: number, valley: number, middle: number): string {
  const points = Array.from({ length: count + 1 }, (_, index) => {
    const angle = (index * 2 * Math.PI) / count
    return `${(middle + valley * Math.cos(angle)).toFixed(2)} ${(middle + valley * Math.sin(angle)).toFixed(2)}`
  })
  const radius = (valley * Math.sin(Math.PI / count)).toFixed(2)
  return `M${points[0]} ${points
    .slice(1)
    .map((point) => `A${radius} ${radius} 0 0 1 ${point}`)
    .join(' ')}Z`
}
