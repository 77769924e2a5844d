import * as styles from './progress-bar.css'

interface Props {
  /** From 0 to 1. */
  value: number
  /** What is under way, for screen readers. */
  label: string
  className?: string
}

export function ProgressBar({ value, label, className = '' }: Props) {
  const percent = Math.round(Math.min(Math.max(value, 0), 1) * 100)
  return (
    <div role="progressbar" aria-label={label} aria-valuenow={percent} className={`${styles.bar} ${className}`}>
      <span className={styles.done} style={{ width: `${percent}%` }} />
    </div>
  )
}
