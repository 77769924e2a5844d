import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import { visitorLookup } from '~/data/visitors/visitor-lookup'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { joinName } from '~/platform/texts/names'
import { validateEmail } from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'
import { NameFields } from './name-fields'
import { VisitorPurposesDropdown, VisitorTypesDropdown } from './visitor-dropdowns'

/** Somebody from outside who is to come to a booking, or to take part from afar. */
export interface BookedVisitor {
  /** Of a known visitor. */
  id?: string
  firstName: string
  lastName: string
  email: string
  thumbnail?: string | null
  /** See `AttendanceType`. */
  attendanceType: string
  visitorType: string
  visitorPurpose: string
  isNewVisitor: boolean
}

export interface VisitorFormModel {
  /** What is known already. */
  visitor: Partial<BookedVisitor>
  /** They are on the list, and change there. */
  isEditing: boolean
  /** Of the others on the list: nobody comes twice. */
  takenEmails: readonly string[]
}

const { Virtual, Visitor } = ReservationEnums.AttendanceType

/** A visitor to a booking: new, known from before, or on the list already. */
export default observer(function VisitorForm({ resolve, close, dismiss, guard }: DialogProps<'visitorFormModal'>) {
  const { model } = resolve
  const { visitor, write, isDirty, findByEmail } = useVisitor(model.visitor)
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])

  const isKnown = visitor.id !== undefined
  // Nobody has to read again, in fields, whom they have just chosen.
  const chosen: Partial<BookedVisitor> = model.visitor.id === undefined ? {} : model.visitor
  const isVisitor = visitor.attendanceType === Visitor
  const emailError = checkEmail(visitor, model.takenEmails)
  // Some are known by one name only.
  const hasName = isKnown || Boolean(visitor.firstName.trim() && visitor.lastName.trim())
  const isComplete = !emailError && (!isVisitor || (hasName && Boolean(visitor.visitorType && visitor.visitorPurpose)))

  return (
    <>
      <ModalHeader subtitle={chosen.email}>{writeTitle(model)}</ModalHeader>
      <ModalBody className={wideStack}>
        {chosen.email && emailError ? (
          <BannerAlert type="warning" message={emailError} />
        ) : (
          isKnown &&
          !model.isEditing && (
            <BannerAlert
              message={t('EMPLOYEEAPP.VISITORS.LABELS.KNOWN_VISITOR', '{{name}} has been here before.', {
                name: joinName(visitor),
              })}
            />
          )
        )}
        {!chosen.email && (
          <Input
            type="email"
            label={t('COMMON.LABELS.EMAIL', 'Email')}
            labelRequired={isEmailRequired(visitor)}
            value={visitor.email}
            error={visitor.email ? emailError : undefined}
            onChange={({ target }) => write({ email: target.value })}
            onBlur={findByEmail}
          />
        )}
        <Select
          label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.HOW_THEY_COME', 'Takes part')}
          options={[
            { value: Visitor, label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.AS_VISITOR', 'As a visitor') },
            { value: Virtual, label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIRTUAL', 'Online') },
          ]}
          value={visitor.attendanceType}
          onChange={(attendanceType) => write({ attendanceType })}
        />
        {isVisitor && !(chosen.firstName && chosen.lastName) && (
          <NameFields names={visitor} locked={{ firstName: isKnown, lastName: isKnown }} isRequired onChange={write} />
        )}
        {isVisitor && (
          <>
            <VisitorTypesDropdown
              label={t('EMPLOYEEAPP.VISITORS.LABELS.COMES_AS', 'Comes as')}
              model={visitor.visitorType}
              onChange={(visitorType) => write({ visitorType })}
            />
            <VisitorPurposesDropdown
              label={t('EMPLOYEEAPP.VISITORS.LABELS.COMES_FOR', 'Comes for')}
              model={visitor.visitorPurpose}
              onChange={(visitorPurpose) => write({ visitorPurpose })}
            />
          </>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isComplete} onClick={() => close({ ...visitor, email: visitor.email.trim() })}>
          {model.isEditing ? t('COMMON.ACTIONS.SAVE', 'Save') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
})

function useVisitor(given: Partial<BookedVisitor>) {
  const [typed, setTyped] = useState<Partial<BookedVisitor>>({})
  /** What somebody who is known came as before. */
  const [usualType, setUsualType] = useState<string>()
  useEffect(() => void visitorConfiguration.refreshVisitorUserConfiguration(), [])
  const knownAddress = given.id && !given.visitorType ? given.email : undefined
  useEffect(() => {
    if (!knownAddress) return
    void visitorLookup.getAttendeeFromVisitorDirectory(knownAddress).then((found) => setUsualType(found?.visitorType))
  }, [knownAddress])
  const visitor: BookedVisitor = {
    firstName: '',
    lastName: '',
    email: '',
    attendanceType: Visitor,
    // What most visitors are stands there already.
    visitorType: findType(usualType) ?? eaVisitorsTypesHelper.getVisitorTypes()[0]?.value ?? '',
    visitorPurpose: eaVisitorsTypesHelper.getVisitPurposes()[0]?.value ?? '',
    isNewVisitor: given.id === undefined && typed.id === undefined,
    ...withoutGaps(given),
    ...typed,
  }

  const newest = useRef('')
  const write = (changes: Partial<BookedVisitor>) => {
    // Another address is somebody else's.
    const isOther = changes.email !== undefined && typed.id !== undefined
    setTyped({ ...typed, ...(isOther && { id: undefined, isNewVisitor: true }), ...changes })
    newest.current = (changes.email ?? visitor.email).trim()
  }
  const findByEmail = async () => {
    const email = visitor.email.trim()
    if (visitor.id !== undefined || !validateEmail(email)) return
    newest.current = email
    const found = await visitorLookup.getAttendeeFromVisitorDirectory(email)
    if (!found || newest.current !== email) return
    const { id, firstName = '', lastName = '', visitorType, thumbnail } = found
    const type = findType(visitorType)
    setTyped((typed) => ({
      ...typed,
      id,
      firstName,
      lastName,
      thumbnail,
      ...(type && { visitorType: type }),
      isNewVisitor: false,
    }))
  }
  return { visitor, write, isDirty: Object.keys(typed).length > 0, findByEmail: () => void findByEmail() }
}

/** Types that the organisation no longer has count for nobody. */
const findType = (type: string | undefined) =>
  type && eaVisitorsTypesHelper.isVisitorTypeValid(type) ? type : undefined

const withoutGaps = (given: Partial<BookedVisitor>): Partial<BookedVisitor> =>
  Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined && value !== ''))

/** Some organisations let visitors come without one. Who takes part from afar is known by it alone. */
const isEmailRequired = ({ attendanceType }: BookedVisitor) =>
  attendanceType !== Visitor || visitorConfiguration.get()?.isVisitorEmailRequired !== false

function checkEmail(visitor: BookedVisitor, takenEmails: readonly string[]): string | undefined {
  const email = visitor.email.trim().toLowerCase()
  if (!email && !isEmailRequired(visitor)) return undefined
  if (!validateEmail(email)) return t('COMMON.ERRORS.NO_EMAIL', 'That isn’t a complete email address.')
  return takenEmails.some((taken) => taken.toLowerCase() === email)
    ? t('EMPLOYEEAPP.VISITORS.ERRORS.ON_LIST_ALREADY', 'They are on the list already.')
    : undefined
}

function writeTitle({ visitor, isEditing }: VisitorFormModel): string {
  if (isEditing || visitor.id) return joinName(visitor) || t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor')
  return t('EMPLOYEEAPP.VISITORS.ACTIONS.ADD_NEW_VISITOR', 'Invite a visitor')
}
