import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import * as styles from './spinner.css'

interface Props {
  size?: 'small' | 'large'
  /** The colour around it unless given. */
  color?: string
  /** What screen readers say. Leave it out where something beside the spinner says it already. */
  a11ytext?: string
  className?: string
}

export function Spinner({ size = 'small', color, a11ytext, className = '' }: Props) {
  return (
    <>
      <span
        aria-hidden
        className={`${styles.spinner} ${size === 'large' ? styles.large : ''} ${className}`}
        style={{ color }}
      />
      {a11ytext && <VisuallyHidden>{a11ytext}</VisuallyHidden>}
    </>
  )
}
