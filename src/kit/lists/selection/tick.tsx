import * as styles from './tick.css'

interface Props {
  label: string
  isTicked: boolean
  /** Some of what it stands for is ticked. */
  isPartly?: boolean
  disabled?: boolean
  /** Why it is disabled. */
  title?: string
  tabIndex?: number
  onChange: (isTicked: boolean) => void
}

/** A check box without words, light enough for long lists. */
export const Tick = ({ label, isTicked, isPartly = false, disabled, title, tabIndex, onChange }: Props) => (
  <input
    ref={(box) => {
      if (box) box.indeterminate = isPartly
    }}
    type="checkbox"
    className={styles.tick}
    aria-label={label}
    checked={isTicked}
    onChange={(event) => onChange(event.target.checked)}
    {...{ disabled, title, tabIndex }}
  />
)
