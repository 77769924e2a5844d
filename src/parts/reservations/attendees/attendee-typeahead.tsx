import { CircleMinus, CirclePlus, EllipsisVertical, Pencil } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { userService } from '~/data/users/user-service'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { IconButton } from '~/kit/buttons/icon-button'
import { Badge } from '~/kit/feedback/badge'
import { ComboBox, type ComboBoxProps } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { TypedValue } from '~/kit/fields/suggestions'
import { CardRow } from '~/kit/layout/card'
import { Avatar } from '~/kit/media/avatar'
import { Menu } from '~/kit/overlays/menu'
import { grow, row, stack } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { loadOnce } from '~/platform/load-once'
import { listFacts } from '~/platform/texts/phrases'
import { validateEmail } from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'
import {
  type BookedPlace,
  type BookingAttendee,
  assignPlace,
  calculateAttendanceSummary,
  isSamePerson,
  listAttendees,
} from './booking-attendee'
import { type AttendeeSuggestion, findColleagues, findColleaguesAndVisitors } from './find-attendees'

const { InPerson, Virtual, Visitor } = ReservationEnums.AttendanceType

interface AttendeeOptions {
  /** The places that are being booked. */
  resources?: readonly BookedPlace[]
  /** A concierge books for somebody else. */
  isConcierge?: boolean
  /** false: nobody can say how people take part. */
  alowAttendanceType?: boolean
  /** false: people can be removed, but none added. */
  showAttendeeSearch?: boolean
}

/** What a form for visitors starts with. */
export interface VisitorKeywords extends Partial<Omit<BookingAttendee, 'name' | 'attendanceType'>> {
  fullName?: string
  thumbnail?: string | null
  visitorPurpose?: string
  attendance?: string
  /** They are in the list already. */
  isEditing?: boolean
}

interface Props extends Pick<FieldTexts, 'label' | 'helper'>, Pick<ComboBoxProps<AttendeeSuggestion>, 'opensAtOnce'> {
  /** Those who come. Put back what `onChange` gets. */
  model: readonly BookingAttendee[]
  onChange: (attendees: BookingAttendee[]) => void
  options?: AttendeeOptions
  /** How many can be there in person. Missing, nobody counts. */
  availableCapacity?: number
  isRecurrence?: boolean
  /** For as long as nobody can say where and when they come. */
  areVisitorsOnline?: boolean
  isBuildingPass?: boolean
  visitorPurpose?: string
  /** The caller's forms for visitors, who come back through `model`. Without them, no visitor is offered. */
  onAddNewVisitor?: (keywords: VisitorKeywords) => void
  onAddKnownVisitor?: (keywords: VisitorKeywords) => void
  onRemoveVisitor?: (visitor: BookingAttendee) => void
}

/** Who comes to a booking: colleagues, people known by their address, and visitors where they may mix. */
export const AttendeeTypeahead = observer(function AttendeeTypeahead(props: Props) {
  const { model, onChange, options = {}, availableCapacity, label, helper } = props
  const { onAddNewVisitor, onAddKnownVisitor, visitorPurpose, areVisitorsOnline = false } = props
  const places = options.resources ?? []
  const attendees = listAttendees(model, places)
  const attendanceOf = ({ attendanceType }: BookingAttendee) =>
    areVisitorsOnline && attendanceType === Visitor ? Virtual : attendanceType
  const [invalidEmail, setInvalidEmail] = useState<string>()
  const { isMixed, allowsAddresses } = findMode(props)
  const [visitorSettings] = useState(() => loadOnce(() => visitorSettingsClient.getUserConfiguration()))
  const findVisitorsToo = async (text: string) => {
    // Some hosts keep their visitors to themselves.
    const { isHostPrivacyEnabled } = await visitorSettings.load()
    return findColleaguesAndVisitors(text, Boolean(isHostPrivacyEnabled))
  }

  const add = (chosen: AttendeeSuggestion | TypedValue | null) => {
    setInvalidEmail(undefined)
    if (!chosen) return
    const text = chosen.value?.trim() ?? ''
    if (!chosen.id && !validateEmail(text)) return setInvalidEmail(text)
    if (isVisitor(chosen)) return onAddKnownVisitor?.(describeVisitor(chosen))
    const attendee = chosen.id ? asAttendee(chosen) : byAddress(text)
    if (attendees.some((one) => isSamePerson(one, attendee))) return undefined
    return onChange([...attendees, assignPlace(attendee, places)])
  }
  const remove = (attendee: BookingAttendee) => {
    if (attendee.attendanceType === Visitor) props.onRemoveVisitor?.(attendee)
    onChange(attendees.filter((one) => !isSamePerson(one, attendee)))
  }
  const edit = async (attendee: BookingAttendee) => {
    if (attendee.isNewVisitor !== undefined) {
      const keywords = describeListedVisitor(attendee, visitorPurpose)
      return attendee.isNewVisitor ? onAddNewVisitor?.(keywords) : onAddKnownVisitor?.(keywords)
    }
    const answer = await modalService.ask({
      component: 'eaEditAttendeeModal',
      kind: 'drawer',
      windowClass: 'modal-side-drawer-right modal-ea-edit-attendee',
      resolve: { model: { item: attendee, resources: [...places] } },
    })
    if (answer === 'remove') return remove(attendee)
    if (answer) onChange(attendees.map((one) => (isSamePerson(one, attendee) ? { ...one, ...answer } : one)))
    return undefined
  }

  return (
    <div className={stack}>
      {options.showAttendeeSearch !== false && (
        <ComboBox<AttendeeSuggestion>
          label={label}
          helper={helper}
          opensAtOnce={props.opensAtOnce}
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_IS_COMING', 'Who’s coming')}
          placeholder={
            availableCapacity === undefined || availableCapacity > 1
              ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_ATTENDEES', 'Add people')
              : t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_ATTENDEE', 'Add somebody')
          }
          error={
            invalidEmail &&
            t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_ADDRESS', 'Choose a colleague, or type a complete email address.')
          }
          value={null}
          onChange={add}
          allowCustomValues={allowsAddresses}
          isCustomValue={validateEmail}
          retrieveItemsAsync={(text) => (isMixed ? findVisitorsToo(text) : findColleagues(text))}
          renderItem={(person, typed) => <Suggestion person={person} typed={typed} />}
          footerItems={
            isMixed && onAddNewVisitor
              ? [
                  {
                    label: t('EMPLOYEEAPP.VISITORS.ACTIONS.ADD_NEW_VISITOR', 'Invite a visitor'),
                    icon: CirclePlus,
                    onClick: ({ keywords }) =>
                      onAddNewVisitor(validateEmail(keywords) ? { email: keywords } : { fullName: keywords }),
                  },
                ]
              : []
          }
        />
      )}
      {attendees.length > 0 && (
        <>
          <Summary attendanceTypes={attendees.map(attendanceOf)} availableCapacity={availableCapacity} />
          <ul>
            {attendees.map((attendee) => (
              <AttendeeRow
                key={attendee.id ?? attendee.email ?? attendee.name}
                attendee={attendee}
                attendance={nameAttendance(attendanceOf(attendee))}
                hasPlace={places.length > 1}
                canEdit={options.alowAttendanceType !== false}
                onAction={(key) => void (key === 'edit' ? edit(attendee) : remove(attendee))}
              />
            ))}
          </ul>
        </>
      )}
    </div>
  )
})

/** Where visitors and colleagues may mix, visitors have to pass the caller's forms, so no address is simply taken. */
function findMode({ options = {}, isRecurrence, isBuildingPass, onAddNewVisitor, onAddKnownVisitor }: Props) {
  const configuration = browseReservationUIService.getReservationConfiguration()
  const areVisitorsOn =
    configuration?.isMixVisitorAttendeeEnabled &&
    configuration.resourceReservationConfiguration.isVisitorReservationEnabled
  const hasForms = Boolean(onAddNewVisitor || onAddKnownVisitor)
  const mayMix = hasForms && Boolean(areVisitorsOn) && !isRecurrence && (options.resources?.length ?? 0) <= 1
  return { isMixed: mayMix && !isBuildingPass && !options.isConcierge, allowsAddresses: !mayMix }
}

const isVisitor = (chosen: AttendeeSuggestion | TypedValue): chosen is AttendeeSuggestion =>
  'type' in chosen && chosen.type === Visitor

const describeVisitor = ({ id, name, firstName, lastName, email, iconModel }: AttendeeSuggestion): VisitorKeywords => ({
  id,
  fullName: name,
  firstName,
  lastName,
  email,
  thumbnail: iconModel.thumbnail,
})

/** Of a visitor who is on the list and changes there. */
export const describeListedVisitor = (
  { id, email, firstName, lastName, name, visitorType, attendanceType, isNewVisitor, iconModel }: BookingAttendee,
  visitorPurpose?: string,
): VisitorKeywords => ({
  id,
  email,
  firstName,
  lastName,
  fullName: name,
  visitorType,
  visitorPurpose,
  isEditing: true,
  attendance: attendanceType,
  ...(!isNewVisitor && { thumbnail: iconModel?.thumbnail }),
})

function asAttendee({ id, name, email, user }: AttendeeSuggestion): BookingAttendee {
  const { defaultAttendanceType } = browseReservationUIService.getReservationConfiguration() ?? {}
  return {
    id,
    userId: id,
    name,
    email,
    user,
    attendanceType: defaultAttendanceType === Virtual ? Virtual : InPerson,
    iconModel: { name, thumbnail: userService.getUserAvatar(id) },
  }
}

const byAddress = (email: string): BookingAttendee => ({
  id: email,
  name: email,
  email,
  attendanceType: Virtual,
  iconModel: { name: email },
})

const Suggestion = ({ person, typed }: { person: AttendeeSuggestion; typed: string }) => (
  <span className={`${row} ${grow}`}>
    <Avatar url={person.iconModel.thumbnail} text={person.name} size={28} isDecorative />
    <span className={`${grow} ${cutOff}`} dir="auto">
      <MatchedText text={person.name} typed={typed} />
    </span>
    <span className={`${soft} ${cutOff}`}>
      {person.type === Visitor ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor') : person.user?.department}
    </span>
  </span>
)

interface SummaryProps {
  attendanceTypes: (string | undefined)[]
  availableCapacity?: number
}

function Summary({ attendanceTypes, availableCapacity }: SummaryProps) {
  const { inPerson, virtual, seated } = calculateAttendanceSummary(attendanceTypes)
  const missing = availableCapacity === undefined ? 0 : seated - availableCapacity
  return (
    <p role="status" className={soft}>
      {t('EMPLOYEEAPP.RESERVATIONS.LABELS.ATTENDANCE', '{{inPerson}} in person, {{virtual}} online', {
        inPerson,
        virtual,
      })}
      {missing > 0 &&
        ` · ${t('EMPLOYEEAPP.RESERVATIONS.LABELS.TOO_MANY', '{{number}} more than there are seats', { number: missing })}`}
    </p>
  )
}

interface RowProps {
  attendee: BookingAttendee
  /** How they take part. */
  attendance: string
  hasPlace: boolean
  canEdit: boolean
  onAction: (key: string) => void
}

function AttendeeRow({ attendee, attendance, hasPlace, canEdit, onAction }: RowProps) {
  const { name, resources = [], iconModel, isWatchlistMatch } = attendee
  const place = hasPlace && listFacts(resources.map((assigned) => assigned.name))
  return (
    <CardRow
      picture={<Avatar url={iconModel?.thumbnail} text={name} size={40} isDecorative />}
      title={name}
      subtitle={
        isWatchlistMatch ? (
          <Badge tone="bad">{t('EMPLOYEEAPP.VISITORS.LABELS.ON_WATCHLIST', 'On the watchlist')}</Badge>
        ) : (
          [attendance, place].filter(Boolean).join(' · ')
        )
      }
    >
      <Menu
        title={name}
        align="end"
        items={[
          ...(canEdit ? [{ value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: Pencil }] : []),
          { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: CircleMinus },
        ]}
        onAction={onAction}
      >
        <IconButton
          category="iconNeutral"
          size="small"
          icon={EllipsisVertical}
          iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHANGE_ATTENDEE', 'Change how {{name}} comes', { name })}
        />
      </Menu>
    </CardRow>
  )
}

function nameAttendance(attendanceType: string | undefined): string {
  if (attendanceType === Virtual) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIRTUAL', 'Online')
  if (attendanceType === Visitor) return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor')
  return t('EMPLOYEEAPP.RESERVATIONS.LABELS.IN_PERSON', 'In person')
}
