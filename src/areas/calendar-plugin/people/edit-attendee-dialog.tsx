import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { NameFields } from '~/parts/visitors/name-fields'
import { VisitorPurposesDropdown, VisitorTypesDropdown } from '~/parts/visitors/visitor-dropdowns'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { comesAsVisitor } from '../meeting/meeting'
import {
  changeAttendanceType,
  enterVisitor,
  findUsualVisit,
  hasVisitorDetails,
  splitName,
  validateVisitorForm,
} from './attendee-form'
import { nameAttendance } from './attendee-menu'

const { InPerson, Virtual, Visitor } = ReservationEnums.AttendanceType

/** How somebody comes, and who they are if they come as a visitor. */
export default observer(function CalendarPluginEditAttendeeModal({
  resolve: { model, options = {} },
  close,
  dismiss,
  guard,
}: DialogProps<'calendarPluginEditAttendeeModal'>) {
  const { visitorControlsEnabled = false, visitPurpose, inviteAsVisitor = false } = options
  const [chosen, setChosen] = useState(() =>
    inviteAsVisitor ? changeAttendanceType(model.attendee, Visitor) : model.attendee,
  )
  const [chosenPurpose, setChosenPurpose] = useState(visitPurpose)
  // Whoever was asked to invite somebody hasn't done so yet.
  const [isChanged, setIsChanged] = useState(inviteAsVisitor)
  const [areGapsShown, setAreGapsShown] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  useEffect(
    () => guard(isChanged ? () => askToGiveUp(inviteAsVisitor) : undefined),
    [guard, isChanged, inviteAsVisitor],
  )

  const isVisitor = chosen.externalType === Visitor
  const usual = findUsualVisit()
  const attendee = isVisitor ? { externalSubType: usual.type, ...splitName(chosen), ...withoutGaps(chosen) } : chosen
  const purpose = isVisitor ? chosenPurpose || usual.purpose : visitPurpose
  const { firstNameValid, lastNameValid } = validateVisitorForm(attendee, purpose)
  const change = (next: typeof chosen) => {
    setChosen(next)
    setIsChanged(true)
  }
  const fillIn = (details: Partial<typeof chosen>) => {
    change({ ...attendee, ...details })
    setAreGapsShown(true)
  }
  const onAttendanceTypeChange = (type: string) => {
    change(changeAttendanceType(chosen, type))
    // Nobody has had the time to fill them in.
    setAreGapsShown(false)
  }
  const onSave = async () => {
    setIsSaving(true)
    try {
      close({ attendee: { ...model, attendee: await enterVisitor(attendee) }, purpose })
    } catch {
      setIsSaving(false)
      notificationHelper.showError(
        t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_CREATE_ERROR', 'The visitor couldn’t be entered. Please try again.'),
      )
    }
  }

  const { name, email } = model.attendee
  return (
    <>
      <ModalHeader subtitle={email === name ? undefined : email}>
        <bdi>{name}</bdi>
      </ModalHeader>
      <ModalBody className={wideStack}>
        <RadioGroup
          label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.HOW_THEY_COME', 'Takes part')}
          options={[
            InPerson,
            Virtual,
            ...((visitorControlsEnabled && !model.isOrganizer) || comesAsVisitor(model) ? [Visitor] : []),
          ].map((value) => ({ value, label: nameAttendance(value) }))}
          value={isVisitor ? Visitor : (attendee.attendanceType ?? InPerson)}
          onChange={onAttendanceTypeChange}
        />
        {isVisitor && (
          <>
            <NameFields
              names={attendee}
              errors={
                areGapsShown
                  ? { firstName: !firstNameValid && missing(), lastName: !lastNameValid && missing() }
                  : undefined
              }
              isRequired
              onChange={fillIn}
            />
            <VisitorTypesDropdown
              label={t('EMPLOYEEAPP.VISITORS.LABELS.COMES_AS', 'Comes as')}
              model={attendee.externalSubType}
              onChange={(externalSubType) => fillIn({ externalSubType })}
            />
            <VisitorPurposesDropdown
              label={t('EMPLOYEEAPP.VISITORS.LABELS.COMES_FOR', 'Comes for')}
              model={purpose}
              onChange={(purpose) => {
                setChosenPurpose(purpose)
                setIsChanged(true)
              }}
            />
          </>
        )}
      </ModalBody>
      <ModalFooter growButtons>
        <Button category="blind" disabled={isSaving} onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={isVisitor && !hasVisitorDetails(attendee, purpose)} loading={isSaving} onClick={onSave}>
          {inviteAsVisitor ? t('PLUGIN.CALENDAR.PEOPLE.INVITE', 'Invite') : t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
})

const missing = () => t('COMMON.ERRORS.REQUIRED', 'This is needed.')

/** What is missing is no answer; what somebody has emptied is. */
const withoutGaps = <Given extends object>(given: Given): Given =>
  Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)) as Given

const askToGiveUp = (isInvitation: boolean): Promise<boolean> =>
  modalService.confirm(
    isInvitation
      ? {
          title: t('PLUGIN.CALENDAR.LABELS.VISITOR_INVITE_INCOMPLETE', 'The invitation isn’t finished'),
          content: t(
            'PLUGIN.CALENDAR.MESSAGES.VISITOR_INVITE_INCOMPLETE',
            'Continue without inviting them as a visitor?',
          ),
          confirmLabel: t('COMMON.ACTIONS.CONTINUE', 'Continue'),
          cancelLabel: keepEditing(),
        }
      : {
          title: t('COMMON.LABELS.UNSAVED_CHANGES_HEADER', 'You have unsaved changes'),
          content: t('PLUGIN.CALENDAR.MESSAGES.ATTENDEE_UNSAVED_CHANGES', 'They come as before if you leave now.'),
          confirmLabel: t('COMMON.ACTIONS.LEAVE', 'Leave'),
          cancelLabel: keepEditing(),
        },
  )

const keepEditing = () => t('PLUGIN.CALENDAR.PEOPLE.KEEP_EDITING', 'Keep editing')
