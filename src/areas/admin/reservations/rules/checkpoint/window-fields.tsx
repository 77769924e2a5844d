/*
 * Draws the fields for when a checkpoint opens and closes, and for how long answers can be
 * changed. The rule counts in minutes and the duration fields in seconds, so lengths are
 * multiplied by 60 on the way in and divided on the way out. Changes are reported at once, even
 * when half typed. A separate call tells the parent when people are done with a pair of window
 * fields, which is the time to look at opening and closing together.
 */
import type { FocusEvent } from 'react'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { Checkbox } from '~/kit/fields/checkbox'
import { DurationField, type DurationUnit } from '~/kit/fields/duration-field'
import { Select } from '~/kit/fields/select'
import { t } from '~/platform/texts/texts'
import * as styles from '../editor/rule-editor.css'
import { chooseOpening, readWindow } from './checkpoint-window'

interface Props {
  rule: ReservationRule
  onChange: (changed: Partial<ReservationRule>) => void
}

const units: readonly DurationUnit[] = ['days', 'hours', 'minutes']
/**
 * 5400 seconds give 90 minutes, and 90 seconds round up to 2. An emptied field gives null, which
 * counts as 0.
 */
const toMinutes = (seconds: number | null) => Math.round((seconds ?? 0) / 60)

/**
 * Any option but the one before the start reads as “after”, including the one that counts from the
 * opening.
 */
const howLong = (option: string) =>
  option === 'BeforeEventStart'
    ? t('RESERVATIONS.RULES.HOW_LONG_BEFORE', 'How long before')
    : t('RESERVATIONS.RULES.HOW_LONG_AFTER', 'How long after')

/** From when until when people can do it. */
export function WindowFields({ rule, onChange, onLeave }: Props & { onLeave: () => void }) {
  const { validFrom, validFromOption, validTo, validToOption } = readWindow(rule)
  const isImmediate = validFromOption === 'Immediately'
  // Here the length comes from the preparation time of the menu that ServiceFields wrote, so the
  // field is locked and a hint says why. With another way of closing it can be edited again.
  const followsMenu = rule.type === 'Service' && validToOption === 'BeforeEventStart'
  // On the way from days to minutes, a length is only half typed.
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => {
    // In React, blur also reaches the parent element, so this runs when the focus moves between
    // fields of the same pair. Only a move out of the pair counts. When nothing else takes the
    // focus, relatedTarget is null, which isn't contained either, so that counts as leaving.
    if (!currentTarget.contains(relatedTarget as Node | null)) onLeave()
  }
  // Shared by both selects. Closing before the start is disabled while the rule opens after the
  // start, since it would close before it opens.
  const beforeStart = {
    value: 'BeforeEventStart',
    label: t('RESERVATIONS.RULES.BEFORE_START', 'Before the start'),
  } as const
  const afterStart = {
    value: 'AfterEventStart',
    label: t('RESERVATIONS.RULES.AFTER_START', 'After the start'),
  } as const
  return (
    <>
      <div className={styles.pair} onBlur={leave}>
        <Select
          label={t('RESERVATIONS.RULES.OPENS', 'It opens')}
          options={[
            { value: 'Immediately', label: t('RESERVATIONS.RULES.IMMEDIATELY', 'As soon as somebody has booked') },
            beforeStart,
            afterStart,
          ]}
          value={validFromOption}
          onChange={(option) => {
            // A chosen option is complete at once, so there is no need to wait for a blur. The
            // change has to be reported first, because what happens on leaving should work on the
            // rule with the new option in it.
            onChange(chooseOpening(rule, option))
            onLeave()
          }}
        />
        {!isImmediate && (
          <DurationField
            label={howLong(validFromOption)}
            units={units}
            value={validFrom * 60}
            onChange={(seconds) => onChange({ validFrom: toMinutes(seconds) })}
          />
        )}
      </div>
      <div className={styles.pair} onBlur={leave}>
        <Select
          label={t('RESERVATIONS.RULES.CLOSES', 'It closes')}
          options={[
            afterStart,
            { ...beforeStart, disabled: validFromOption === 'AfterEventStart' },
            { value: 'AfterCheckpointValid', label: t('RESERVATIONS.RULES.AFTER_OPENING', 'After it has opened') },
          ]}
          value={validToOption}
          onChange={(option) => {
            // Only the option is sent, so the number stays: 30 minutes before the start turn into
            // 30 minutes after it, unless the parent adjusts them on leaving.
            onChange({ validToOption: option })
            onLeave()
          }}
        />
        <DurationField
          label={howLong(validToOption)}
          hint={followsMenu && t('RESERVATIONS.RULES.FOLLOWS_MENU', 'As long as the menu takes to prepare.')}
          units={units}
          disabled={followsMenu}
          value={validTo * 60}
          onChange={(seconds) => onChange({ validTo: toMinutes(seconds) })}
        />
      </div>
    </>
  )
}

/** Until when people can change what they have answered or ordered. */
export function AnswerTimeFields({ rule, onChange }: Props) {
  // These stand in for a rule that has no such settings yet: answers are fixed, and the limit
  // would be 30 minutes before the start.
  const { allowResponseEditing = false, editableUntil = 30, editableUntilOption = 'BeforeEventStart' } = rule
  // Ticking the box writes the limit too, so the rule holds what the fields show even if nobody
  // touches them. Unticking writes the same values, so an earlier limit of 120 minutes is back at
  // 30 when the box is ticked again.
  return (
    <>
      <Checkbox
        label={t('RESERVATIONS.RULES.EDITABLE', 'People can change their answers')}
        checked={allowResponseEditing}
        onChange={({ target }) =>
          onChange({
            allowResponseEditing: target.checked,
            editableUntil: 30,
            editableUntilOption: 'BeforeEventStart',
          })
        }
      />
      {allowResponseEditing && (
        <div className={styles.pair}>
          <Select
            label={t('RESERVATIONS.RULES.EDITABLE_UNTIL', 'Until')}
            options={[
              { value: 'BeforeEventStart', label: t('RESERVATIONS.RULES.BEFORE_START', 'Before the start') },
              { value: 'AfterEventStart', label: t('RESERVATIONS.RULES.AFTER_START', 'After the start') },
            ]}
            value={editableUntilOption}
            onChange={(option) => onChange({ editableUntilOption: option })}
          />
          <DurationField
            label={howLong(editableUntilOption)}
            units={units}
            value={editableUntil * 60}
            onChange={(seconds) => onChange({ editableUntil: toMinutes(seconds) })}
          />
        </div>
      )}
    </>
  )
}
