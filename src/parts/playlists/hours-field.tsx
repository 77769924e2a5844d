import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { WeekHours } from '~/kit/pickers/week-hours'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import type { Dayparting } from '~/platform/time/dayparting'
import * as styles from './playout.css'

interface Props {
  /** Leave it out below a heading that says the same. */
  label?: string
  hint?: ReactNode
  /** What holds without any hours. */
  emptyText: string
  /** What the dialog says in which people change them. */
  dialog?: { title: string; placeholder: string }
  hours: readonly Dayparting[]
  isReadOnly?: boolean
  /** False for hours that are only taken over from elsewhere. */
  canClear?: boolean
  onChange(hours: Dayparting[]): void
  /** Further buttons. */
  children?: ReactNode
}

/** The hours of a week in which something holds, at a glance. They are changed in a dialog. */
export function HoursField({
  label,
  hint,
  emptyText,
  dialog: options,
  hours,
  isReadOnly = false,
  canClear = hours.length > 0,
  onChange,
  children,
}: Props) {
  const openDaypartingModal = async () => {
    const daypartings = await modalService.ask({
      component: 'daypartingModal',
      size: 'dayparting',
      resolve: { model: { daypartings: hours, options } },
    })
    if (daypartings) onChange(daypartings)
  }
  return (
    <FieldFrame isGroup label={label} hint={hint}>
      {(names) => (
        <div {...names} role="group" className={styles.panels}>
          {hours.length > 0 ? <WeekHours value={hours} readOnly /> : <p className={styles.note}>{emptyText}</p>}
          {!isReadOnly && (
            <div className={styles.actions}>
              <Button category="secondary" size="small" onClick={() => void openDaypartingModal()}>
                {hours.length > 0
                  ? t('PLAYOUT.ACTIONS.EDIT_HOURS', 'Change the hours')
                  : t('PLAYOUT.ACTIONS.ADD_HOURS', 'Choose hours')}
              </Button>
              {canClear && (
                <Button category="blind" size="small" onClick={() => onChange([])}>
                  {t('COMMON.ACTIONS.CLEAR', 'Clear')}
                </Button>
              )}
              {children}
            </div>
          )}
        </div>
      )}
    </FieldFrame>
  )
}
