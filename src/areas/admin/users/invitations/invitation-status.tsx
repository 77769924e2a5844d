import type { InvitationStatus } from '~/data/users/invitation'
import { userAdminService } from '~/data/users/user-admin-service'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import type { InvitationOutcome } from './invitation-progress'

/** The invitations of a batch that have come equally far, with what is wrong with those that weren't sent. */
export default function UmInvitationStatusModal({ resolve }: DialogProps<'umInvitationStatusModal'>) {
  const { jobId, status: outcome, isLoginUsernameFormatDisabled } = resolve.model
  const title = titles[outcome]()
  const columns: TableColumn<Row>[] = [
    { name: 'name', label: t('USERS.LABELS.PERSON', 'Person') },
    ...(isLoginUsernameFormatDisabled
      ? []
      : [{ name: 'userName', label: t('USERS.LABELS.USERNAME', 'Username') } as const]),
    ...(outcome === 'error'
      ? [{ name: 'reason', label: t('USERS.LABELS.REASON', 'Reason'), width: '2fr' } as const]
      : []),
  ]
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody isTall>
        <ItemTable
          aria-label={title}
          showHeader
          columns={columns}
          paging={{ type: 'paged', currentPage: 1, itemsPerPage: 10 }}
          emptyState={
            <EmptyState
              imageSrc="images/smcta/no-users.svg"
              title={t('USERS.INVITE.NOBODY', 'Nobody is here anymore')}
              text={t('USERS.INVITE.NOBODY_HINT', 'Their invitations have come further meanwhile.')}
            />
          }
          retrieveItemsAsync={(criteria) =>
            userAdminService
              .getBatchInvitationStatus(jobId, criteriaHelper.withFilters(criteria, { statuses: statuses[outcome] }))
              .map((page) => ({ ...page, items: page.items.map(toRow) }))
          }
        />
      </ModalBody>
    </>
  )
}

interface Row {
  id: string
  name: string
  userName: string
  reason: string
}

const toRow = ({ id, email, phoneNumber, userName, status }: InvitationStatus): Row => ({
  id,
  name: email || phoneNumber || userName || '–',
  userName: userName ?? '',
  reason: reasons[status]?.() ?? '',
})

const titles: Readonly<Record<InvitationOutcome, () => string>> = {
  error: () => t('USERS.INVITE.FAILED_TITLE', 'Invitations Failed'),
  completed: () => t('USERS.INVITE.SENT_TITLE', 'Invitations Sent'),
  processing: () => t('USERS.INVITE.WAITING_TITLE', 'Invitations Being Processed'),
}

const reasons: Readonly<Record<string, () => string>> = {
  ErrorInvalidUserName: () => t('USERS.INVITE.BAD_USERNAME', 'The username can’t be used.'),
  ErrorEmailExists: () =>
    t('USERS.INVITE.EMAIL_EXISTS', 'Somebody with this email address is here or invited already.'),
  ErrorInvalidEmail: () => t('USERS.INVITE.BAD_EMAIL', 'This isn’t a whole email address.'),
  ErrorInvalidUserGroups: () => t('USERS.INVITE.BAD_GROUPS', 'They can’t be put into one of the user groups.'),
  ErrorInvalidNetwork: () => t('USERS.INVITE.BAD_LOCATION', 'You can’t invite people to this location.'),
  ErrorInvalidRoles: () => t('USERS.INVITE.BAD_ROLE', 'You can’t give this role.'),
  ErrorInvalidPhoneNumber: () => t('USERS.INVITE.BAD_PHONE', 'This isn’t a whole phone number with its country code.'),
  ErrorSaving: () => t('USERS.INVITE.NOT_SAVED', 'The server couldn’t save this person. Please invite them again.'),
  ErrorSending: () => t('USERS.INVITE.NOT_SENT', 'The invitation couldn’t be sent. Please invite them again.'),
  ErrorDuplicatedPhoneNumber: () => t('USERS.INVITE.PHONE_EXISTS', 'Somebody else has this phone number.'),
  ErrorInvalidCustomAttribute: () =>
    t('USERS.INVITE.BAD_ATTRIBUTE', 'One of their profile fields has a value that can’t be kept.'),
  ErrorUserNameExists: () => t('USERS.INVITE.USERNAME_EXISTS', 'Somebody else has this username.'),
  ErrorPendingJoinAccount: () => t('USERS.INVITE.ASKS_ELSEWHERE', 'They have asked to join another account.'),
  ErrorEmailUserNameMismatch: () => t('USERS.INVITE.MISMATCH', 'The username must be the same as the email address.'),
  ErrorMissingMandatoryField: () =>
    t('USERS.INVITE.MISSING', 'The email address, the phone number or a required profile field is missing.'),
}

const statuses: Readonly<Record<InvitationOutcome, string>> = {
  error: Object.keys(reasons).join(','),
  completed: 'done',
  processing: 'pending,created',
}
