import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Invitation } from '~/data/users/invitation'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { Select } from '~/kit/fields/select'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { FieldPair } from '~/kit/layout/page-parts'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useLoaded } from '~/kit/layout/use-loaded'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { FooterNote } from '~/parts/editing/stepped-body'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import type { DialogProps } from '~/platform/dialogs'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { toHome, toPlace } from '../editors/places/home-place'
import { findPlaceForRole, getRolesToAdd, hasPlace } from '../editors/rights/role-list'
import { FirstHomeField } from './first-home-field'
import { ImportSection } from './import-section'
import { createInvites, toInvitation } from './imported-invites'
import { announceInvitations, openInvitationStatusPane } from './invitation-progress'
import { createInvitationSender } from './send-invitations'
import { readSignInWays, type SignInWays, takesPhoneNumbers } from './sign-in-ways'
import { checkTypedInvite, inviteTyped } from './typed-invites'

/** Invites people into the account, by what identifies them. */
export default function UmInviteUsers(dialog: DialogProps<'umInviteUsers'>) {
  const { result: ways } = useLoaded(readSignInWays)
  return ways ? <InviteForm {...dialog} ways={ways} /> : <DialogSkeleton />
}

const InviteForm = observer(function InviteForm({
  ways,
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'umInviteUsers'> & { ways: SignInWays }) {
  const [manualInvites, setManualInvites] = useState<readonly Tag[]>([])
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const { isUnsettled } = useUnsettledFields()
  const [place, setPlace] = useState(() => findFirstPlace(resolve.place))
  const [role, setRole] = useState(noRole)
  const [isSending, setIsSending] = useState(false)
  const [invites] = useState(() => createInvites(ways))
  const [inviteOnce] = useState(createInvitationSender)
  const { homeNetworkId } = toHome(place)
  const roles = [{ value: noRole, name: noRole, label: t('USERS.ROLES.NO_ROLE', 'No role') }, ...getRolesToAdd([])]
  const { rows, faultyRows } = invites.list
  // Who is in the file as well is invited with what that says of them.
  const typed = manualInvites.map(({ value = '' }) => inviteTyped(value)).filter((invite) => !invites.has(invite))
  const count = typed.length + rows.length
  const good = manualInvites.filter(({ invalid }) => !invalid)
  const bad = manualInvites.length - good.length
  const hindrance = isUnsettled
    ? t('USERS.INVITE.CHECKING', 'Still checking who can be invited …')
    : bad + faultyRows.length > 0
      ? t('USERS.INVITE.WAITS', '{{count | one: # person | other: # people}} can’t be invited like this.', {
          count: bad + faultyRows.length,
        })
      : !homeNetworkId && t('USERS.INVITE.NO_HOME', 'Select where they are at home.')
  const isDirty = count > 0 || isUnsettled
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])

  const send = async () => {
    setIsSending(true)
    const invitations = [
      ...typed.map((invite) => ({ ...invite, ...writePlace(place, role) })),
      ...rows.map((invite) => ({
        ...toInvitation(invite),
        ...writePlace(invite.details.location ?? place, invite.details.role ?? role),
      })),
    ]
    try {
      const { job, invitedBefore } = await inviteOnce(invitations)
      if (job) openInvitationStatusPane(job, invitedBefore)
      else sayInvited()
      guard(undefined)
      close()
    } catch (failure) {
      tellFailure(failure, sayFailed())
      setIsSending(false)
    }
  }
  return (
    <>
      <ModalHeader>{t('USERS.ACTIONS.INVITE', 'Invite people')}</ModalHeader>
      <ModalBody className={widerStack}>
        <TagInput
          autoFocus={isDesk}
          label={
            takesPhoneNumbers(ways)
              ? t('USERS.INVITE.ADDRESSES_OR_NUMBERS', 'Email addresses or phone numbers')
              : t('USERS.INVITE.ADDRESSES', 'Email addresses')
          }
          hint={t('USERS.INVITE.PASTE', 'You can paste a whole list.')}
          placeholder={t('USERS.INVITE.ADD', 'Add a person')}
          invalidText={t(
            'USERS.INVITE.INVALID',
            'Not everybody can be invited. Tap a red entry to see why, or remove it.',
          )}
          tags={manualInvites}
          onChange={setManualInvites}
          checkTag={({ value = '' }) => checkTypedInvite(value, ways)}
        />
        <FieldPair>
          <FirstHomeField place={place} onChange={setPlace} />
          <Select label={t('USERS.LABELS.ROLE', 'Role')} options={roles} value={role} onChange={setRole} />
        </FieldPair>
        <ImportSection {...{ invites, ways, place, role, roles }} />
      </ModalBody>
      <ModalFooter>
        <FooterNote>
          {count > 0 && hindrance}
          {bad > 0 && !isUnsettled && (
            // Below a hundred addresses nobody would find it.
            <>
              {' '}
              <TextButton onClick={() => setManualInvites(good)}>
                {t('USERS.INVITE.REMOVE_INVALID', 'Remove {{count | one: # red entry | other: # red entries}}', {
                  count: bad,
                })}
              </TextButton>
            </>
          )}
        </FooterNote>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          type="button"
          disabled={count === 0 || Boolean(hindrance)}
          loading={isSending}
          onClick={() => void send()}
        >
          {count === 0
            ? t('USERS.INVITE.SEND_NONE', 'Send invitations')
            : t('USERS.INVITE.SEND', 'Send {{count | one: # invitation | other: # invitations}}', { count })}
        </Button>
      </ModalFooter>
    </>
  )
})

const noRole = 'none'

/** Where somebody is at home, and what they may do there. */
function writePlace(place: ChosenNetwork, role: string): Pick<Invitation, 'homeNetworkId' | 'roles'> {
  const { homeNetworkId } = toHome(place)
  if (role === noRole) return { homeNetworkId, roles: [] }
  return { homeNetworkId, roles: [{ name: role, ...(hasPlace({ value: role }) && { networkId: homeNetworkId }) }] }
}

/** Otherwise where the signed-in person works, if they look after it. */
function findFirstPlace(place: DialogProps<'umInviteUsers'>['resolve']['place']): ChosenNetwork {
  const { networkId, networkName } = place ?? findPlaceForRole()
  return networkId ? toPlace({ homeNetworkId: networkId, homeNetworkName: networkName }) : {}
}

/** After a lost answer nobody can say how far the invitations are, only that they are made. */
function sayInvited(): void {
  announceInvitations()
  notificationHelper.showSuccess(t('USERS.INVITE.DONE', 'The invitations are on their way.'))
}

const sayFailed = () => t('USERS.INVITE.FAILED', 'The invitations couldn’t be sent. Please try again.')
