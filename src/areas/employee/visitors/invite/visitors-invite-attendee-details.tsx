import { observer } from 'mobx-react-lite'
import { type FocusEvent, useState } from 'react'
import { TextButton } from '~/kit/buttons/text-button'
import { wideStack } from '~/kit/styles/arranging.css'
import { NameFields } from '~/parts/visitors/name-fields'
import { VisitorTypesDropdown } from '~/parts/visitors/visitor-dropdowns'
import { VisitorField } from '~/parts/visitors/visitor-field'
import { t } from '~/platform/texts/texts'
import type { InviteForm } from './invite-form'
import type { InviteeList } from './invitee-list'
import { describeError, findLocks, type Invitee, type InviteeError, isBlank, isKnown } from './invitee'
import * as styles from './invite.css'

interface Props {
  invite: InviteForm
  list: InviteeList
  invitee: Invitee
  /** The type stands behind "More", unless it is wrong. */
  isBrief?: boolean
  /** Nobody has been chosen yet, and that comes first. */
  isFirst?: boolean
}

/** One visitor: somebody who is known, or an address with a name. */
export const VisitorsInviteAttendeeDetails = observer(function VisitorsInviteAttendeeDetails({
  invite: { form },
  list,
  invitee,
  isBrief = false,
  isFirst = false,
}: Props) {
  const { key, user } = invitee
  const [isWithoutAddress, setIsWithoutAddress] = useState(false)
  const { left, leave } = useLeftFields()
  const errors = form.faults.get(key) ?? []
  const locks = findLocks(invitee)
  const isComplete = isKnown(invitee) && Object.values(locks).every(Boolean)

  /** What is missing counts once people have gone on. */
  const find = (field: string, ...possible: InviteeError[]) => {
    const error = possible.find((one) => errors.includes(one))
    const isEarly = error?.endsWith('Required') && !left.has(field) && !list.state.isStrict
    return error && !isEarly ? describeError(error) : undefined
  }
  const write = (typed: Parameters<InviteeList['onAttendeeDetailsChange']>[1]) =>
    list.onAttendeeDetailsChange(key, typed)
  return (
    <div className={wideStack} onBlur={leave}>
      <div data-field="email">
        <VisitorField
          label={t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor')}
          helper={
            isBlank(invitee) &&
            !form.isEmailRequired &&
            !isWithoutAddress && (
              <TextButton className={styles.besideLabel} onClick={() => setIsWithoutAddress(true)}>
                {t('EMPLOYEEAPP.VISITORS.ACTIONS.WITHOUT_ADDRESS', 'Without an address')}
              </TextButton>
            )
          }
          value={user?.hasUnregisteredEmail && form.isEmailRequired ? null : user}
          onChange={(choice) => list.onVisitorChange(key, choice)}
          allowEmptyValue
          autoFocus={isFirst}
          error={find('email', 'emailInvalid', 'emailDuplicate', 'emailOfHost', 'emailRequired')}
        />
      </div>
      {(isWithoutAddress || !isBlank(invitee)) && !isComplete && (
        <>
          <div className={styles.names}>
            <NameFields
              names={invitee}
              errors={{
                firstName: find('firstName', 'firstNameRequired', 'firstNameExceededLength'),
                lastName: find('lastName', 'lastNameRequired', 'lastNameExceededLength'),
              }}
              locked={{ firstName: locks.disableFirstName, lastName: locks.disableLastName }}
              onChange={write}
            />
          </div>
          {(!isBrief || errors.includes('visitorTypeInvalid')) && (
            <InviteeType list={list} invitee={invitee} error={find('visitorType', 'visitorTypeInvalid')} />
          )}
        </>
      )}
    </div>
  )
})

interface TypeProps {
  list: InviteeList
  invitee: Invitee
  error?: string
}

/** As what somebody comes. */
export const InviteeType = observer(function InviteeType({ list, invitee, error }: TypeProps) {
  const { disableVisitorType } = findLocks(invitee)
  return (
    <VisitorTypesDropdown
      label={t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type')}
      model={invitee.visitorType}
      disabled={disableVisitorType}
      error={error}
      onChange={(visitorType) => list.onAttendeeDetailsChange(invitee.key, { visitorType })}
    />
  )
})

/** The fields that people have been in, and gone on from. */
function useLeftFields() {
  const [left, setLeft] = useState<ReadonlySet<string>>(new Set())
  const leave = ({ target, relatedTarget }: FocusEvent) => {
    const field = target.closest<HTMLElement>('[data-field]')
    const name = field?.dataset.field
    if (name && !left.has(name) && !field.contains(relatedTarget)) setLeft(new Set([...left, name]))
  }
  return { left, leave }
}
