/*
 * Draws the fields that say whom a checkpoint asks and how binding it is for them. It keeps no
 * state: everything shown is read from the rule, and each choice goes to onChange as a partial
 * rule for the owner to merge. The choice of people goes through readAsked and chooseAsked,
 * because it is spread over several fields of the rule. That choice then decides which of the
 * other fields appear.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import { RadioGroup } from '~/kit/fields/radio-group'
import { MultiSelect, Select } from '~/kit/fields/select'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { type Asked, chooseAsked, readAsked } from './checkpoint-draft'

const { AttendeeCompliance, AttendeeUserType, CheckpointType, OrganizerCompliance, RuleAppliesTo } = ReservationEnums

interface Props {
  rule: ReservationRule
  onChange: (changed: Partial<ReservationRule>) => void
}

/** Whom a checkpoint asks, and what follows for those who don't do it. */
export const AskedFields = observer(function AskedFields({ rule, onChange }: Props) {
  // The default only serves the display. A rule without a checkpoint stays without one until
  // somebody chooses.
  const { type, checkpoint = CheckpointType.AtReservation, externalSubTypes } = rule
  // Services get fewer choices: no question about which reservations, no visitors and no removal
  // of attendance. This matches changeCheckpointType, which resets those fields when a rule
  // becomes a service. It also leaves attendeeUserTypes undefined, which readAsked takes for
  // users, one of the two options that a service still has.
  const isService = type === 'Service'
  // Decides which fields follow. Visitor types need visitors among those asked, the organizer's
  // field goes when only visitors are asked, and the field for the others goes when only the
  // organizer is. With "All", the three appear together.
  const asked = readAsked(rule)
  const required = { value: 'Required', label: t('RESERVATIONS.RULES.REQUIRED', 'Required') }
  const optional = { value: 'Optional', label: t('RESERVATIONS.RULES.OPTIONAL', 'Optional') }
  // One list made of two enums: users and visitors are attendee types, while the organizer is a
  // value of appliesTo. The const assertion keeps the literal values, so that they fit the Asked
  // type of the select.
  const people = {
    all: { value: 'All', label: t('RESERVATIONS.RULES.ASKED_ALL', 'All') },
    users: { value: AttendeeUserType.User, label: t('RESERVATIONS.RULES.ASKED_USERS', 'Orvanti Users Only') },
    visitors: { value: AttendeeUserType.External, label: t('RESERVATIONS.RULES.ASKED_VISITORS', 'Visitors Only') },
    organizer: {
      value: RuleAppliesTo.OrganizerOnly,
      label: t('RESERVATIONS.RULES.ASKED_ORGANIZER', 'Organizer Only'),
    },
  } as const
  // Where the rule names no compliance, both selects show Optional without writing it. Visitor
  // types are merged into externalSubTypes, so entries under its other keys survive a change.
  return (
    <>
      {!isService && (
        <RadioGroup
          label={t('RESERVATIONS.RULES.DUE', 'Which reservations')}
          options={[
            { value: CheckpointType.AtReservation, label: t('RESERVATIONS.RULES.EVERY', 'All of them') },
            {
              value: CheckpointType.OnDemand,
              label: t('RESERVATIONS.RULES.WHERE_CHOSEN', 'Those for which the organizer chooses it'),
            },
          ]}
          value={checkpoint}
          onChange={(chosen) => onChange({ checkpoint: chosen })}
        />
      )}
      <Select<Asked>
        label={t('RESERVATIONS.RULES.ASKED', 'Who is asked')}
        options={
          isService ? [people.users, people.organizer] : [people.all, people.users, people.visitors, people.organizer]
        }
        value={asked}
        onChange={(chosen) => onChange(chooseAsked(rule, chosen))}
      />
      {(asked === 'All' || asked === AttendeeUserType.External) && (
        <VisitorTypes
          value={externalSubTypes?.visitor ?? []}
          onChange={(visitor) => onChange({ externalSubTypes: { ...externalSubTypes, visitor } })}
        />
      )}
      {asked !== AttendeeUserType.External && (
        <Select
          label={t('RESERVATIONS.RULES.ORGANIZER', 'For the organizer it is')}
          options={[required, optional]}
          value={rule.organizerCompliance ?? OrganizerCompliance.Optional}
          onChange={(organizerCompliance) => onChange({ organizerCompliance })}
        />
      )}
      {asked !== RuleAppliesTo.OrganizerOnly && (
        <Select
          label={t('RESERVATIONS.RULES.ATTENDEES', 'For the others it is')}
          options={[
            required,
            ...(isService
              ? []
              : [
                  {
                    value: AttendeeCompliance.RemoveAttendance,
                    label: t('RESERVATIONS.RULES.REMOVE_ATTENDANCE', 'Remove Attendance'),
                    hint: t('RESERVATIONS.RULES.REMOVE_ATTENDANCE_HINT', 'Whoever doesn’t do it can’t come.'),
                  },
                ]),
            optional,
          ]}
          value={rule.attendeeCompliance ?? AttendeeCompliance.Optional}
          onChange={(attendeeCompliance) => onChange({ attendeeCompliance })}
        />
      )}
    </>
  )
})

interface TypesProps {
  value: readonly string[]
  onChange: (types: string[]) => void
}

/** Those that the organisation has now. Others that the rule names stay in it. */
const VisitorTypes = observer(function VisitorTypes({ value, onChange }: TypesProps) {
  // Asks for the current configuration once, when the field appears. The void matters: React takes
  // what an effect returns for its cleanup, and a promise isn't one.
  useEffect(() => void eaVisitorsService.refreshVisitorUserConfiguration(), [])
  const types = visitorChoices.getVisitorTypesItems()
  // Names in the rule that the list doesn't have. With "Guest" and "Courier" in the rule and only
  // "Guest" in the list, "Courier" is left over and becomes an option under its own name. Without
  // that, a chosen value would have no option to show it. The same holds while the list is still
  // empty.
  const gone = value.filter((name) => !types.some((type) => type.value === name))
  return (
    <MultiSelect
      label={t('RESERVATIONS.RULES.VISITOR_TYPES', 'Which visitors')}
      placeholder={t('RESERVATIONS.RULES.ALL_PLACES', 'All')}
      options={[...types, ...gone.map((name) => ({ value: name, label: name }))]}
      value={value}
      onChange={onChange}
    />
  )
})
