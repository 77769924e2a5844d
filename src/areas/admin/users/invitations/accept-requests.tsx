import { useState } from 'react'
import type { TargetTag } from '~/data/targets/target'
import type { User } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import { getUserRoleItemsForUserRequests, mayGiveRole } from '~/data/users/user-roles'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { reportBatch } from '~/platform/requests/batch-result'
import { isConflict } from '~/platform/requests/request-service'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { toHome, toPlace } from '../editors/places/home-place'
import { listGroups } from '../editors/places/list-groups'
import { findPlaceForRole, isPlain, nameOfRole } from '../editors/rights/role-list'
import { FirstHomeField } from './first-home-field'

/** Lets people in who have asked to join: where they are at home, what they may do, and which groups they are in. */
export default function UmAcceptUserRequest({ resolve, close, dismiss }: DialogProps<'umAcceptUserRequest'>) {
  const { item, status, isBatch, requestId } = resolve.model
  const users = 'id' in item ? [item] : item
  const [first] = users
  const [present] = useState(() => listGroups(users))
  const [place, setPlace] = useState(() => findFirstPlace(users))
  const [role, setRole] = useState(noRole)
  const [groups, setGroups] = useState<readonly TargetTag[]>(isBatch ? [] : present)
  const [isSaving, setIsSaving] = useState(false)
  const { homeNetworkId } = toHome(place)

  const accept = async () => {
    if (!homeNetworkId) return
    setIsSaving(true)
    const welcome = {
      requestIds: requestId,
      networkId: homeNetworkId,
      groupIds: groups.map(({ id }) => id),
      roles: role === noRole ? [] : [role],
    }
    try {
      const { result } = await userAdminService.processJoinAccountRequest(welcome, status, isBatch, requestId)
      const refused = reportBatch(result, users, sayDone(users.length))
      if (refused.length < users.length) return close(refused)
    } catch (failure) {
      tellFailure(failure, sayFailed())
      // A colleague has answered: there is nothing left to choose.
      if (isConflict(failure)) return close([])
    }
    setIsSaving(false)
  }
  return (
    <>
      <ModalHeader subtitle={users.length === 1 ? emailBesideName(first) : arrayToLabel(users.map(({ name }) => name))}>
        {first && users.length === 1
          ? t('USERS.ACCEPT.ONE', 'Let {{name}} in', { name: first.name })
          : t('USERS.ACCEPT.ALL', 'Let {{users}} in', { users: itemCount(users.length, 'user') })}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <FirstHomeField place={place} onChange={setPlace} />
        <Select
          label={t('USERS.LABELS.ROLE', 'Role')}
          hint={t('USERS.ACCEPT.ROLE_HINT', 'Whoever has no role sees what is meant for them.')}
          options={[
            { value: noRole, label: t('USERS.ROLES.NO_ROLE', 'No role') },
            ...getUserRoleItemsForUserRequests().filter(({ value }) => mayGiveRole(value)),
          ]}
          value={role}
          onChange={setRole}
        />
        <UserTagsInput
          label={t('USERS.LABELS.GROUPS', 'User groups')}
          options={{ searchType: 'usergroup', minPermission: 'rw' }}
          model={groups}
          onChange={setGroups}
        />
        {groups.map((group) => (
          <RolesOfGroup key={group.id} {...group} />
        ))}
        {isBatch && present.length > 0 && (
          <p className={soft}>
            {t('USERS.ACCEPT.PRESENT', 'Some of them are already in {{groups}}.', {
              groups: arrayToLabel(present.map(({ name }) => name)),
            })}
          </p>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!homeNetworkId} loading={isSaving} onClick={() => void accept()}>
          {t('USERS.ACTIONS.ACCEPT', 'Accept')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Whoever gets no role here may get one with a group. */
function RolesOfGroup({ id, name }: Pick<TargetTag, 'id' | 'name'>) {
  const { result } = useLoaded(() => userService.getUserGroup(id))
  const roles = (result?.roles ?? []).filter((role) => !isPlain(role))
  return roles.length === 0 ? null : (
    <p role="status">
      {t('USERS.ACCEPT.GROUP_ROLES', 'With “{{group}}” comes a role: {{roles}}', {
        group: name,
        roles: arrayToLabel([...new Set(roles.map(nameOfRole))]),
      })}
    </p>
  )
}

const noRole = 'none'

/** Where they have asked to be, if that is one place that the signed-in person looks after; else where that person works. */
function findFirstPlace([first, ...others]: readonly User[]): ChosenNetwork {
  if (!first) return {}
  const isCommon = others.every(({ homeNetworkId }) => homeNetworkId === first.homeNetworkId)
  const { networkId, networkName } = findPlaceForRole(isCommon ? first : { ...first, homeNetworkId: undefined })
  return isEmpty(networkId) ? {} : toPlace({ homeNetworkId: networkId, homeNetworkName: networkName })
}

/** Whoever has given no name is called by it already. */
const emailBesideName = (user: User | undefined) => (user?.email === user?.name ? undefined : user?.email)

const sayDone = (count: number) =>
  t('USERS.ACCEPT.DONE', 'You have successfully approved {{count | one: # user | other: # users}}.', { count })

const sayFailed = () =>
  t(
    'USERS.ACCEPT.FAILED',
    'Failed to approve the users. Please try again. You may also resend the invites via Pending Users',
  )
