import { ToggleButton } from 'react-aria-components/ToggleButton'
import { ToggleButtonGroup } from 'react-aria-components/ToggleButtonGroup'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { FieldFrame } from '~/kit/fields/field-frame'
import { writeShortWeekday, writeWeekday } from '~/platform/time/day-names'
import * as styles from './weekday-buttons.css'

interface Props {
  label: string
  /** The English names of all seven days, as the records write them. */
  week: readonly string[]
  value: readonly string[]
  /** Gets at least one, in the order of the week. */
  onChange: (days: string[]) => void
  disabled?: boolean
}

/** Any days of the week, each a button. */
export const WeekdayButtons = ({ label, week, value, onChange, disabled }: Props) => (
  <FieldFrame isGroup label={label}>
    {(names) => (
      <ToggleButtonGroup
        {...names}
        className={styles.days}
        selectionMode="multiple"
        disallowEmptySelection
        isDisabled={disabled}
        selectedKeys={value}
        onSelectionChange={(keys) => onChange(week.filter((day) => keys.has(day)))}
      >
        {week.map((day) => (
          <ToggleButton key={day} id={day} className={styles.day}>
            <span aria-hidden>{writeShortWeekday(day)}</span>
            <VisuallyHidden>{writeWeekday(day)}</VisuallyHidden>
          </ToggleButton>
        ))}
      </ToggleButtonGroup>
    )}
  </FieldFrame>
)
