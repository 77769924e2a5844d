import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import type { BroadcastFullItem } from '~/data/broadcasts/broadcast'
import { countDevicesReached, countPeopleReached, type Reach } from '~/data/broadcasts/reach'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Card, Fact, Facts } from '~/kit/layout/card'
import { MessagePage } from '~/kit/layout/message-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { loginToGuestPage } from '~/platform/session/guest-pages'
import { isLoggedIn } from '~/platform/session/login-details'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { GuestPage, GuestPageLoading } from '../shell/guest-page'
import { GuestsReservationsError } from '../shell/guests-reservations-error'
import { useBroadcastLink } from './use-broadcast-link'

/** Where the public link of a broadcast leads: whoever has it can start and stop the broadcast. */
export default function GuestsBroadcastActivation() {
  const { id, command } = useCurrentStateAndParams().params
  return id ? <BroadcastLink key={id} id={id} command={command ?? undefined} /> : <MissingId />
}

function MissingId() {
  useEffect(() => void notificationHelper.showError(t('GUESTS.BROADCAST.INVALID_ID', 'Invalid broadcast id')), [])
  return <GuestsReservationsError errorCode="404" />
}

function BroadcastLink({ id, command }: { id: string; command?: string }) {
  const { broadcast, refusal, isActive, isBusy, reload, askPasscode, confirm } = useBroadcastLink(id, command)
  if (refusal) {
    return (
      <MessagePage title={refusal.title} desc={refusal.desc} icon={refusal.icon}>
        {refusal.wants === 'login' && (
          <Button fullWidth onClick={loginToGuestPage}>
            {t('GUESTS.LOGIN', 'Log in')}
          </Button>
        )}
        {refusal.wants === 'passcode' && (
          <Button fullWidth onClick={() => void askPasscode()}>
            {t('GUESTS.ACTIONS.ENTER_PASSCODE', 'Enter passcode')}
          </Button>
        )}
        {refusal.wants === 'another try' && (
          <Button fullWidth onClick={reload}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        )}
      </MessagePage>
    )
  }
  if (!broadcast) return <GuestPageLoading />
  return (
    <GuestPage
      title={broadcast.content?.title || t('EMPLOYEEAPP.BROADCASTS.LABELS.UNTITLED', 'Notice')}
      lead={
        isActive
          ? t('GUESTS.BROADCAST.RUNS', 'This broadcast is running now.')
          : t('GUESTS.BROADCAST.RUNS_NOT', 'This broadcast isn’t running.')
      }
      actions={
        <Button
          category="onDeep"
          size="jumbo"
          fullWidth
          loading={isBusy}
          onClick={() => void confirm(isActive ? 'deactivate' : 'activate')}
        >
          {isActive
            ? t('GUESTS.BROADCAST.ACTIONS.DEACTIVATE', 'Deactivate broadcast')
            : t('GUESTS.BROADCAST.ACTIONS.ACTIVATE', 'Activate broadcast')}
        </Button>
      }
    >
      {isLoggedIn() && permissionHelper.isNetworkAdmin() && <WhomItReaches broadcast={broadcast} />}
    </GuestPage>
  )
}

/** For administrators: they can judge whether it is the right one. */
function WhomItReaches({ broadcast }: { broadcast: BroadcastFullItem }) {
  const { result, hasFailed, reload } = useLoaded(() =>
    Promise.all([
      countDevicesReached(broadcast.deviceTargetConfiguration),
      countPeopleReached(broadcast.userTargetConfiguration),
    ]),
  )
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  const [devices, people] = result ?? []
  return (
    <Card title={t('GUESTS.BROADCAST.REACHES', 'Whom it reaches')}>
      <Facts>
        <Fact name={t('GUESTS.BROADCAST.DEVICES', 'Devices')}>{writeReach(devices)}</Fact>
        <Fact name={t('GUESTS.BROADCAST.USERS', 'Users')}>{writeReach(people)}</Fact>
      </Facts>
    </Card>
  )
}

const writeReach = (reach: Reach | undefined) =>
  reach ? [reach.total, ...reach.displays].join(' · ') : <SkeletonText width="60%" />
