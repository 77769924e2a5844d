import { type Confirmation, modalService } from '~/platform/dialogs'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { isRecord } from '~/platform/records'
import { type BatchAnswer, reportBatch } from '~/platform/requests/batch-result'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { User } from './user'
import { userAdminService } from './user-admin-service'
import { userDialogs } from './user-dialogs'
import type { UserGroup } from './user-group'
import { getNameLabel } from './user-labels'

type People = User | readonly User[]

/**
 * What is done with people from lists and editors: each asks first, and says how it went. It resolves with the ids of
 * those whom the server has refused, and rejects when people change their mind or nothing was done at all.
 */
export const userActions = {
  suspendUser: (users: People) =>
    act(users, {
      question: {
        title: t('USERS.SUSPEND.TITLE', 'Suspend Confirmation'),
        content: t('USERS.SUSPEND.TEXT', 'You are about to suspend {{names}}. Do you wish to proceed?', {
          names: getNameLabel(users),
        }),
        confirmLabel: t('USERS.ACTIONS.SUSPEND', 'Suspend'),
        isDestructive: true,
      },
      changeOne: ({ id }) => userAdminService.updateUserStatus(id, 'suspended'),
      changeAll: (people) => userAdminService.batchUpdateUsers(people.map(({ id }) => ({ id, status: 'suspended' }))),
      sayDone: (name) => t('USERS.SUSPEND.DONE', '{{name}} has been suspended.', { name }),
      sayAllDone: (count) =>
        t('USERS.SUSPEND.ALL_DONE', '{{count | one: # user has | other: # users have}} been suspended.', { count }),
      sayFailed: (name) => t('USERS.SUSPEND.FAILED', 'Failed to suspend {{name}}', { name }),
      sayAllFailed: () => t('USERS.SUSPEND.ALL_FAILED', 'Failed to suspend the users'),
    }),

  reactivateUser: (users: People) =>
    act(users, {
      question: {
        title: t('USERS.REACTIVATE.TITLE', 'Reactivate Confirmation'),
        content: t('USERS.REACTIVATE.TEXT', 'You are about to reactivate {{names}}. Do you wish to proceed?', {
          names: getNameLabel(users),
        }),
        confirmLabel: t('USERS.ACTIONS.REACTIVATE', 'Reactivate'),
      },
      changeOne: ({ id }) => userAdminService.updateUserStatus(id, 'active'),
      changeAll: (people) => userAdminService.batchUpdateUsers(people.map(({ id }) => ({ id, status: 'active' }))),
      sayDone: (name) => t('USERS.REACTIVATE.DONE', '{{name}} has been reactivated.', { name }),
      sayAllDone: (count) =>
        t('USERS.REACTIVATE.ALL_DONE', '{{count | one: # user has | other: # users have}} been reactivated.', {
          count,
        }),
      sayFailed: (name) => t('USERS.REACTIVATE.FAILED', 'Failed to reactivate {{name}}', { name }),
      sayAllFailed: () => t('USERS.REACTIVATE.ALL_FAILED', 'Failed to reactivate the users'),
    }),

  deleteUser: (users: People) =>
    act(users, {
      question: {
        title: t('USERS.DELETE.TITLE', 'Delete Confirmation'),
        content: t('USERS.DELETE.TEXT', 'You are about to delete {{names}}. Do you wish to proceed?', {
          names: getNameLabel(users),
        }),
        confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
        isDestructive: true,
      },
      changeOne: ({ id }) => userAdminService.deleteUser(id),
      changeAll: (people) => userAdminService.deleteUsers(people.map(({ id }) => id)),
      sayDone: (name) => t('USERS.DELETE.DONE', '{{name}} has been deleted.', { name }),
      sayAllDone: (count) =>
        t('USERS.DELETE.ALL_DONE', '{{count | one: # user has | other: # users have}} been deleted.', { count }),
      sayFailed: (name) => t('USERS.DELETE.FAILED', 'Failed to delete {{name}}', { name }),
      sayAllFailed: () => t('USERS.DELETE.ALL_FAILED', 'Failed to delete the users'),
    }),

  /** Takes invitations back: whoever was invited is gone. */
  withdrawInvitations: (users: People) =>
    act(users, {
      question: {
        title: t('USERS.WITHDRAW.TITLE', 'Withdraw Invitation'),
        content: t(
          'USERS.WITHDRAW.TEXT',
          'You are about to withdraw the invitation to {{names}}. Do you wish to proceed?',
          { names: getNameLabel(users, 'email') },
        ),
        isDestructive: true,
      },
      changeOne: ({ id }) => userAdminService.withdrawInvitation(id),
      changeAll: (people) => userAdminService.withdrawInvitations(people.map(({ id }) => id)),
      sayDone: (_, email) => t('USERS.WITHDRAW.DONE', 'Your invitation to {{email}} has been withdrawn', { email }),
      sayAllDone: (count) =>
        t('USERS.WITHDRAW.ALL_DONE', '{{count | one: # invitation has | other: # invitations have}} been withdrawn.', {
          count,
        }),
      sayFailed: (name) => t('USERS.WITHDRAW.FAILED', 'Failed to withdraw the invitation to {{name}}', { name }),
      sayAllFailed: () => t('USERS.WITHDRAW.ALL_FAILED', 'Failed to withdraw the invitations'),
    }),

  /** Invites people again who haven't joined yet. With `isEmailChanged` the invitation goes to the one person's new address. */
  resendInvitations: (users: People, isEmailChanged = false) =>
    act(users, {
      changeOne: ({ id, email }) =>
        userAdminService.resendInvitation({ userIds: [id], ...(isEmailChanged && { email }) }),
      changeAll: (people) => userAdminService.resendInvitation({ userIds: people.map(({ id }) => id) }),
      sayDone: (name, email) =>
        t('USERS.RESEND.DONE', 'A new invitation is on its way to {{name}}.', { name: email || name }),
      sayAllDone: (count) =>
        t('USERS.RESEND.ALL_DONE', '{{count | one: # new invitation is | other: # new invitations are}} on the way.', {
          count,
        }),
      sayFailed: (name) => t('USERS.RESEND.FAILED', 'Failed to invite {{name}} again', { name }),
      sayAllFailed: () => t('USERS.RESEND.ALL_FAILED', 'Failed to invite the users again'),
    }),

  /** Answers people who ask to join. Who is accepted gets a place, roles and groups in a dialog of its own. */
  async processRequest(
    requests: People,
    status: ValueOf<typeof ApprovalEnums.JoinAccountRequest>,
  ): Promise<readonly string[]> {
    if (status === ApprovalEnums.JoinAccountRequest.Approve) return userDialogs.openAcceptUserRequestModal(requests)
    const count = 'id' in requests ? 1 : requests.length
    await modalService.openConfirmation({
      title: t('USERS.DECLINE.TITLE', 'Decline Request Confirmation'),
      content: t(
        'USERS.DECLINE.TEXT',
        'You are about to decline {{count | one: # user request | other: # user requests}}. Do you wish to proceed?',
        { count },
      ),
      confirmLabel: t('USERS.ACTIONS.DECLINE', 'Decline'),
      isDestructive: true,
    })
    const isBatch = !('id' in requests)
    const people = isBatch ? requests : [requests]
    const ids = people.map(({ id }) => id)
    const { result } = await orSayWhy(
      userAdminService.processJoinAccountRequest(
        isBatch ? { requestIds: ids } : requests,
        status,
        isBatch,
        isBatch ? ids : requests.id,
      ),
      t('USERS.DECLINE.FAILED', 'Failed to reject the users'),
    )
    return reportBatch(
      result,
      people,
      t('USERS.DECLINE.DONE', 'You have successfully rejected {{count | one: # user | other: # users}}.', { count }),
    )
  },

  /** Asks in a dialog that also looks into the group's library. */
  async deleteUserGroup(group: Pick<UserGroup, 'id' | 'name'>): Promise<void> {
    await modalService.openCustom({ component: 'umDeleteUsergroupModal', resolve: { model: group } })
    try {
      await userAdminService.deleteUserGroup(group.id)
    } catch (failure) {
      notificationHelper.showError(reasonOf(failure))
      throw failure
    }
    notificationHelper.showSuccess(
      t('USERS.GROUPS.DELETED', '{{name}} has been deleted.', { name: escapeHtml(group.name) }),
    )
  },
}

interface Action {
  question?: Confirmation
  changeOne(person: User): PromiseLike<unknown>
  changeAll(people: readonly User[]): PromiseLike<BatchAnswer>
  sayDone(name: string, email: string): string
  sayAllDone(count: number): string
  sayFailed(name: string): string
  sayAllFailed(): string
}

async function act(users: People, action: Action): Promise<readonly string[]> {
  const people = [users].flat() as readonly User[]
  const [person] = people
  if (!person) return []
  if (action.question) await modalService.openConfirmation(action.question)
  const name = escapeHtml(person.name)
  if (people.length > 1) {
    const { result } = await orSayWhy(action.changeAll(people), action.sayAllFailed())
    return reportBatch(result, people, action.sayAllDone(people.length))
  }
  await orSayWhy(insistOnDone(action.changeOne(person)), action.sayFailed(name))
  notificationHelper.showSuccess(action.sayDone(name, escapeHtml(person.email ?? '')))
  return []
}

/** Some requests are the same for one person as for many, and say only in their answer that nothing was done. */
async function insistOnDone(change: PromiseLike<unknown>): Promise<void> {
  const answer = await change
  const refused = isRecord(answer) && Array.isArray(answer.result) ? (answer.result as { message: string }[]) : []
  if (refused[0]) throw refused[0].message
}

async function orSayWhy<Answer>(change: PromiseLike<Answer>, title: string): Promise<Answer> {
  try {
    return await change
  } catch (failure) {
    sayWhy(failure, title)
    throw failure
  }
}

const sayWhy = (failure: unknown, title: string) =>
  notificationHelper.showError(reasonOf(failure) ?? t('COMMON.LABELS.TRY_AGAIN', 'Please try again.'), title)

function reasonOf(failure: unknown): string | undefined {
  const reason = readFailure(failure)
  return reason && escapeHtml(reason)
}
