/*
 * Renders the fields for the values of the single types of rules. The inputs hold no state: they
 * show the model they are given and report only the fields that change, which the caller has to
 * merge into the value. Where the model lacks a field they show a default, mostly without writing
 * it until somebody changes something. An emptied number is reported as undefined where the rule
 * needs one, which makes it incomplete, and as 0 where none means no limit.
 */
import type { ReactNode } from 'react'
import type { RuleValue } from '~/data/reservations/rules/reservation-rule'
import { Checkbox, CheckboxGroup } from '~/kit/fields/checkbox'
import { DurationField } from '~/kit/fields/duration-field'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { HoursField } from '~/parts/playlists/hours-field'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './rule-editor.css'

const { ZombieAction } = ReservationEnums

export interface ValueInputProps {
  /**
   * May lack any field, as with a kind just chosen or an old record. The inputs therefore read
   * each one with a fallback.
   */
  model: RuleValue
  /**
   * Gets a part of the value, not all of it. A field that is present but undefined clears the old
   * one when the caller spreads it over the value.
   */
  onChange: (changed: RuleValue) => void
}

/** Minutes, up to days. None lifts a limit that holds above the place. */
export const ReservationRuleInputDuration = ({ label, model, onChange }: ValueInputProps & { label: string }) => (
  <>
    <DurationField
      label={label}
      units={['days', 'hours', 'minutes']}
      disabled={model.minutes === 0}
      value={model.minutes ? model.minutes * 60 : null}
      onChange={(seconds) => onChange({ minutes: seconds === null ? undefined : Math.round(seconds / 60) })}
    />
    <Checkbox
      label={t('RESERVATIONS.RULES.NO_LIMIT', 'No limit here')}
      hint={t('RESERVATIONS.RULES.NO_LIMIT_HINT', 'Also where the places above have one.')}
      checked={model.minutes === 0}
      onChange={({ target }) => onChange({ minutes: target.checked ? 0 : undefined })}
    />
  </>
)

/**
 * The unit goes along with every number: the select shows percent when none is stored, and the
 * number would otherwise be saved without saying of what. So 50 entered into an empty value gives
 * { capacity: 50, unit: 'percentage' }. A percentage ends at 100, a count of people has no upper
 * end. 0 is a real capacity and stays, while an emptied field becomes undefined and leaves the
 * rule incomplete.
 */
export const ReservationRuleInputCapacity = ({ model, onChange }: ValueInputProps) => (
  <div className={styles.pair}>
    <NumberField
      label={t('RESERVATIONS.RULES.CAPACITY', 'At most')}
      min={0}
      max={model.unit === 'count' ? undefined : 100}
      value={model.capacity ?? null}
      onChange={(capacity) => onChange({ capacity: capacity ?? undefined, unit: model.unit ?? 'percentage' })}
    />
    <Select
      label={t('RESERVATIONS.RULES.CAPACITY_UNIT', 'Of what')}
      options={[
        { value: 'percentage', label: '%', hint: t('RESERVATIONS.RULES.OF_SEATS', 'Of the seats') },
        { value: 'count', label: t('RESERVATIONS.RULES.PERSON', 'Person') },
      ]}
      value={model.unit ?? 'percentage'}
      onChange={(unit) => onChange({ unit })}
    />
  </div>
)

/**
 * The hours are replaced as a whole list with each change. An empty list leaves the rule
 * incomplete, since isRuleComplete wants at least one entry, and the field is told not to offer
 * clearing.
 */
export const ReservationRuleInputDayparting = ({ model, onChange }: ValueInputProps) => (
  <HoursField
    label={t('RESERVATIONS.RULES.HOURS', 'When it can be booked')}
    emptyText={t('RESERVATIONS.RULES.NO_HOURS', 'No hours are chosen yet.')}
    dialog={{
      title: t('RESERVATIONS.RULES.SETUP_AVAILABILITY', 'Setup Availability'),
      placeholder: t('RESERVATIONS.RULES.SELECT_HOURS', 'Select the timeblocks where reservations will be permitted'),
    }}
    hours={model.daypartings ?? []}
    canClear={false}
    onChange={(daypartings) => onChange({ daypartings })}
  />
)

/** For a series. Nothing, or 0, for as many as people like. */
export const ReservationRuleInputRecurrence = ({ model, onChange }: ValueInputProps) => (
  <div className={styles.pair}>
    <NumberField
      label={t('RESERVATIONS.RULES.DATES', 'Dates at most')}
      placeholder={t('RESERVATIONS.RULES.ANY_NUMBER', 'Any number')}
      min={0}
      value={model.maxOccurrences || null}
      onChange={(number) => onChange({ maxOccurrences: number ?? 0 })}
    />
    <NumberField
      label={t('RESERVATIONS.RULES.DAYS', 'Days from first to last')}
      placeholder={t('RESERVATIONS.RULES.ANY_NUMBER', 'Any number')}
      min={0}
      value={model.maxLength || null}
      onChange={(number) => onChange({ maxLength: number ?? 0 })}
    />
  </div>
)

/**
 * Unlike the numbers for a series above, nothing doesn't mean any number here: an emptied field is
 * reported as undefined and the rule is incomplete until there is a number again.
 */
export const ReservationRuleInputConcurrent = ({ model, onChange }: ValueInputProps) => (
  <NumberField
    label={t('RESERVATIONS.RULES.AT_A_TIME', 'Reservations that one person may have at a time')}
    min={1}
    value={model.maxReservations ?? null}
    onChange={(number) => onChange({ maxReservations: number ?? undefined })}
  />
)

interface RadioProps {
  label: ReactNode
  /**
   * A plain yes or no, not the whole value. The caller picks the field it comes from, be it
   * `enabled` or `isAllowed`, and supplies the default if it is missing.
   */
  model: boolean
  onChange: (isAllowed: boolean) => void
}

/**
 * The options are strings, so the boolean is written as 'true' or 'false' and compared with 'true'
 * on the way back. Passing the chosen string on as it is would make 'false' count as yes.
 */
export const ReservationRuleInputRadio = ({ label, model, onChange }: RadioProps) => (
  <RadioGroup
    label={label}
    options={[
      { value: 'true', label: t('RESERVATIONS.RULES.ALLOW', 'Allow') },
      { value: 'false', label: t('RESERVATIONS.RULES.DISALLOW', 'Disallow') },
    ]}
    value={String(model)}
    onChange={(chosen) => onChange(chosen === 'true')}
  />
)

/**
 * A missing isAllowed shows as allowed, and the passcode field is there then, which matches what
 * isRuleComplete asks for. Typing is cleaned at once: everything but the letters a to z and digits
 * goes, and the rest becomes upper case, so "ab-1 2" turns into "AB12", just long enough with four
 * characters. Disallowing guests only hides the passcode. It stays in the value and is back when
 * guests are allowed again.
 */
export const ReservationRuleInputGuestAccess = ({ model, onChange }: ValueInputProps) => (
  <>
    <ReservationRuleInputRadio
      label={t('RESERVATIONS.RULES.GUESTS', 'Guests who scan the code at the place')}
      model={model.isAllowed ?? true}
      onChange={(isAllowed) => onChange({ isAllowed })}
    />
    {model.isAllowed !== false && (
      <Input
        label={t('RESERVATIONS.RULES.PASSCODE', 'Passcode')}
        labelRequired
        autoComplete="off"
        hint={t(
          'RESERVATIONS.RULES.PASSCODE_HINT',
          'The passcode must be a minimum of 4 characters and can contain a combination of numbers and letters. No special characters or symbols. All characters will be automatically converted to uppercase',
        )}
        value={model.passcode ?? ''}
        onChange={({ target }) => onChange({ passcode: target.value.replaceAll(/[^\da-z]/gi, '').toUpperCase() })}
      />
    )}
  </>
)

/**
 * The values of the options are what the rule stores; the labels can change freely. With no action
 * ticked, the rule is incomplete, because it would restrict nothing.
 */
export const ReservationRuleInputInPersonQrCodeActions = ({ model, onChange }: ValueInputProps) => (
  <CheckboxGroup
    label={t(
      'RESERVATIONS.RULES.ONLY_AT_PLACE',
      'What people can only do at the place, after they have scanned its code',
    )}
    options={[
      { value: 'Create', label: t('RESERVATIONS.RULES.ACTIONS.CREATE', 'Create') },
      { value: 'Edit', label: t('RESERVATIONS.RULES.ACTIONS.EDIT', 'Edit/Extend') },
      { value: 'Cancel', label: t('RESERVATIONS.RULES.ACTIONS.CANCEL', 'Cancel') },
      { value: 'CheckIn', label: t('RESERVATIONS.RULES.ACTIONS.CHECK_IN', 'Check-In') },
      { value: 'End', label: t('RESERVATIONS.RULES.ACTIONS.END', 'End') },
    ]}
    value={model.actions ?? []}
    onChange={(actions) => onChange({ actions })}
  />
)

/**
 * Each field depends on the one before. Who lets visitors in is asked only if they are allowed,
 * and what happens if nobody does only if somebody has to: with 'Gatekeeper' the third field
 * shows, with 'None' or no confirmation it doesn't. Hidden answers aren't cleared, since only the
 * changed field is reported, so they return when the earlier answer is changed back.
 */
export const ReservationRuleInputDropin = ({ model, onChange }: ValueInputProps) => (
  <>
    <ReservationRuleInputRadio
      label={t('RESERVATIONS.RULES.DROP_IN', 'Visitors without an invitation')}
      model={model.isAllowed ?? true}
      onChange={(isAllowed) => onChange({ isAllowed })}
    />
    {model.isAllowed !== false && (
      <Select
        label={t('RESERVATIONS.RULES.CONFIRMATION', 'Who lets them in')}
        options={[
          { value: 'None', label: t('COMMON.LABELS.NONE', 'None') },
          { value: 'Gatekeeper', label: t('RESERVATIONS.RULES.FACILITATOR', 'Facilitator') },
          { value: 'Any', label: t('RESERVATIONS.RULES.HOST_OR_FACILITATOR', 'Host or Facilitator') },
        ]}
        value={model.confirmation ?? 'None'}
        onChange={(confirmation) => onChange({ confirmation })}
      />
    )}
    {model.isAllowed !== false && model.confirmation && model.confirmation !== 'None' && (
      <Select
        label={t('RESERVATIONS.RULES.NOBODY_CONFIRMS', 'If nobody does')}
        options={[
          {
            value: 'None',
            label: t('COMMON.LABELS.NONE', 'None'),
            hint: t('RESERVATIONS.RULES.GO_ON', 'They go on waiting.'),
          },
          {
            value: 'Cancel',
            label: t('COMMON.ACTIONS.CANCEL', 'Cancel'),
            hint: t('RESERVATIONS.RULES.VISIT_ENDS', 'The visit is canceled.'),
          },
        ]}
        value={model.timeoutAction ?? 'None'}
        onChange={(timeoutAction) => onChange({ timeoutAction })}
      />
    )}
  </>
)

/**
 * The number of missed dates is asked only for actions that cancel. The comparison is by prefix,
 * so an action whose value begins with that of AutoCancel counts too, where equality would leave
 * it out. It needs an action in the model: the select shows AutoCancel for a missing one, but the
 * number would stay hidden. Drafts have one, because both openRule and the start values fill it
 * in. An emptied number becomes undefined and makes the rule incomplete.
 */
export const ReservationRuleInputCheckin = ({ model, onChange }: ValueInputProps) => (
  <>
    <Select
      label={t('RESERVATIONS.RULES.NOBODY_COMES', 'If nobody checks in')}
      options={[
        { value: ZombieAction.None, label: t('COMMON.LABELS.NONE', 'None') },
        { value: ZombieAction.AutoCancel, label: t('RESERVATIONS.RULES.AUTO_CANCEL', 'Auto Cancel') },
        { value: ZombieAction.AutoCheckin, label: t('RESERVATIONS.RULES.AUTO_CHECK_IN', 'Auto Check-in') },
        {
          value: ZombieAction.AutoCancelIfNoVirtualConference,
          label: t(
            'RESERVATIONS.RULES.AUTO_CANCEL_UNLESS_ONLINE',
            'Auto-Cancel, if virtual conference link is not provided',
          ),
        },
      ]}
      value={model.action ?? ZombieAction.AutoCancel}
      onChange={(action) => onChange({ action })}
    />
    {model.action?.startsWith(ZombieAction.AutoCancel) && (
      <NumberField
        label={t('RESERVATIONS.RULES.MISSED_DATES', 'Missed dates after which a series ends')}
        min={1}
        value={model.skipEventAutoCount ?? null}
        onChange={(number) => onChange({ skipEventAutoCount: number ?? undefined })}
      />
    )}
    <Select
      label={t('RESERVATIONS.RULES.SOMEBODY_COMES', 'When somebody checks in')}
      options={[
        { value: 'None', label: t('COMMON.LABELS.NONE', 'None') },
        { value: 'StartMeeting', label: t('RESERVATIONS.RULES.START_MEETING', 'Start Meeting') },
      ]}
      value={model.checkinAction ?? 'None'}
      onChange={(checkinAction) => onChange({ checkinAction })}
    />
  </>
)
