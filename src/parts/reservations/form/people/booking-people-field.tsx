import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ComponentProps, useLayoutEffect, useRef, useState } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { Chip } from '~/kit/fields/chip'
import { FieldFrame } from '~/kit/fields/field-frame'
import { AttendeeTypeahead } from '~/parts/reservations/attendees/attendee-typeahead'
import type { BookedPlace, BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { t } from '~/platform/texts/texts'
import { askForVisitor } from './booked-visitor'
import * as styles from './booking-people-field.css'

interface Props {
  attendees: readonly BookingAttendee[]
  onChange: (attendees: readonly BookingAttendee[]) => void
  places: readonly BookedPlace[]
  /** How many can be there in person: Infinity for any number. */
  availableCapacity: number
  isRecurrence: boolean
  areVisitorsOnline: boolean
  isBuildingPass: boolean
  /** A concierge books for others. */
  isConcierge: boolean
  /** Why visitors come. */
  visitPurpose: string
  onPurposeChange: (purpose: string) => void
}

/** Who comes, in one line. More people, seats and visitors are a tap away. */
export const BookingPeopleField = observer(function BookingPeopleField(props: Props) {
  const { attendees, onChange, isBuildingPass } = props
  const [opened, setOpened] = useState<'list' | 'search'>()
  const me = userPreferenceHelper.getCurrentUser()?.id
  const label = t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_IS_COMING', 'Who’s coming')
  if (opened) return <WholeList {...props} label={label} opensAtOnce={opened === 'search'} />
  return (
    <FieldFrame isGroup label={label}>
      {(names) => (
        <div {...names} role="group" className={styles.chips}>
          {attendees.map((attendee) => {
            const { id, email, name, iconModel, isWatchlistMatch } = attendee
            const isMe = id === me
            return (
              <Chip
                key={id ?? email ?? name}
                className={isWatchlistMatch ? styles.match : ''}
                avatarProps={{ text: name, url: iconModel?.thumbnail }}
                deleteButtonA11yLabel={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.REMOVE_ATTENDEE', 'Remove {{name}}', {
                  name,
                })}
                // A pass is for one.
                onClick={isBuildingPass ? undefined : () => setOpened('list')}
                onDelete={
                  isMe || isBuildingPass ? undefined : () => onChange(attendees.filter((one) => one !== attendee))
                }
              >
                {isMe ? t('COMMON.LABELS.YOU', 'You') : name}
              </Chip>
            )
          })}
          {!isBuildingPass && (
            <IconButton
              category="blind"
              size="small"
              icon={Plus}
              iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_ATTENDEES', 'Add people')}
              onClick={() => setOpened('search')}
            />
          )}
        </div>
      )}
    </FieldFrame>
  )
})

type ListProps = Props & Pick<ComponentProps<typeof AttendeeTypeahead>, 'label' | 'opensAtOnce'>

const WholeList = observer(function WholeList({
  attendees,
  onChange,
  onPurposeChange,
  visitPurpose,
  ...props
}: ListProps) {
  const { label, opensAtOnce, places, isRecurrence, areVisitorsOnline, isBuildingPass, isConcierge } = props
  const isCounted = places.length > 0 && props.availableCapacity !== Infinity
  const ask = async (keywords: Parameters<typeof askForVisitor>[0]) => {
    const answer = await askForVisitor(keywords, attendees)
    if (!answer) return
    onChange(answer.attendees)
    if (answer.purpose) onPurposeChange(answer.purpose)
  }
  // What was pressed to get here is gone. The search that opens at once takes the focus afterwards.
  const field = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => field.current?.querySelector<HTMLElement>('input, button')?.focus(), [])
  return (
    <div ref={field}>
      <AttendeeTypeahead
        label={label}
        model={attendees}
        onChange={onChange}
        opensAtOnce={opensAtOnce}
        availableCapacity={isCounted ? props.availableCapacity : undefined}
        isRecurrence={isRecurrence}
        areVisitorsOnline={areVisitorsOnline}
        isBuildingPass={isBuildingPass}
        options={{ resources: places, isConcierge }}
        visitorPurpose={visitPurpose}
        onAddNewVisitor={(keywords) => void ask(keywords)}
        onAddKnownVisitor={(keywords) => void ask(keywords)}
      />
    </div>
  )
})
