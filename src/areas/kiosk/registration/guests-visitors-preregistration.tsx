import { useCurrentStateAndParams } from '@uirouter/react'
import { observable } from 'mobx'
import { useEffect, useEffectEvent, useState } from 'react'
import { findVisitLocation } from '~/data/visitors/visit-location'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { Button } from '~/kit/buttons/button'
import { Card } from '~/kit/layout/card'
import { MessagePage } from '~/kit/layout/message-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { forgetScrollPlace } from '~/kit/layout/use-scroll-place'
import { GuestsVisitorsPreregistrationForm } from '~/parts/visitors/guests-visitors-preregistration-form'
import { onComingBack } from '~/platform/browser/coming-back'
import { deepCopy } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isForbidden, isGone } from '~/platform/requests/request-service'
import { loginToGuestPage } from '~/platform/session/guest-pages'
import { isLoggedIn } from '~/platform/session/login-details'
import { t } from '~/platform/texts/texts'
import { GuestFrame, GuestPageLoading } from '../shell/guest-page'
import { GuestsReservationsError } from '../shell/guests-reservations-error'
import { GuestsVisitorsPreregistrationPreview } from './guests-visitors-preregistration-preview'
import { formCard } from './registration.css'

/** Where the link in an invitation leads: the visitor answers it, tells of themselves, and has their code for the door. */
export default function GuestsVisitorsPreregistration() {
  const { visitorid, eventId } = useCurrentStateAndParams().params
  if (!visitorid || !eventId) return <GuestsReservationsError errorCode="404" />
  if (!isLoggedIn()) return <WithoutLogin />
  return <OwnVisit key={`${visitorid} ${eventId}`} visitorId={visitorid} eventId={eventId} />
}

/** The link in the mail brings a login along. Somebody has come by another way, such as a bookmark. */
const WithoutLogin = () => (
  <MessagePage
    title={t('GUESTS.REGISTRATION.NO_LOGIN', 'Open the link in your invitation')}
    desc={t('GUESTS.REGISTRATION.NO_LOGIN_TEXT', 'It leads to your visit. If you work here, log in to see this page.')}
    icon="images/lgcta/no-permissions.svg"
  >
    <Button category="secondary" fullWidth onClick={loginToGuestPage}>
      {t('GUESTS.LOGIN', 'Log in')}
    </Button>
  </MessagePage>
)

function OwnVisit({ visitorId, eventId }: { visitorId: string; eventId: string }) {
  const [showForm, setShowForm] = useState(false)
  const turnTo = (isForm: boolean) => {
    forgetScrollPlace()
    setShowForm(isForm)
  }
  const [isSaved, setIsSaved] = useState(false)
  const { result, hasFailed, failure, reload } = useLoaded(
    () => readVisit(visitorId, eventId),
    () => {
      // Until now the page would have said that something is still missing.
      if (isSaved) turnTo(false)
      setIsSaved(false)
    },
  )
  // Meanwhile somebody may have checked in at the tablet, or their host has changed something.
  const catchUp = useEffectEvent(() => {
    if (!showForm) reload()
  })
  useEffect(() => onComingBack(() => catchUp()), [])

  if (hasFailed && isForbidden(failure)) return <GuestsReservationsError errorCode="403" />
  if (result === null || (hasFailed && isGone(failure))) {
    return (
      <MessagePage
        title={t('GUESTS.REGISTRATION.GONE', 'This visit isn’t there anymore')}
        desc={t('GUESTS.REGISTRATION.GONE_TEXT', 'Ask your host for a new invitation if you still want to come.')}
        icon="images/lgcta/404.svg"
      />
    )
  }
  if (!result) {
    return hasFailed ? (
      <MessagePage
        title={t('GUESTS.REGISTRATION.NOT_LOADED', 'Your visit didn’t load')}
        desc={t('GUESTS.REGISTRATION.NOT_LOADED_TEXT', 'Check your connection. What you have told us is safe.')}
        icon="images/lgcta/ice-cream.svg"
      >
        <Button fullWidth onClick={reload}>
          {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
        </Button>
      </MessagePage>
    ) : (
      <GuestPageLoading />
    )
  }
  const { visitor, invite, config } = result
  if (!showForm) {
    return (
      <GuestsVisitorsPreregistrationPreview
        visitor={visitor}
        invite={invite}
        config={config}
        onCompletePreregistrationClick={() => turnTo(true)}
        onReload={reload}
      />
    )
  }
  return (
    <GuestFrame>
      <Card title={t('GUESTS.REGISTRATION.DETAILS', 'Your details')} className={formCard}>
        <GuestsVisitorsPreregistrationForm
          visitor={visitor}
          config={config}
          onCancel={() => turnTo(false)}
          onSave={() => {
            setIsSaved(true)
            reload()
          }}
        />
      </Card>
    </GuestFrame>
  )
}

/** Null when one of them is gone. What is asked depends on where somebody goes, and as what. */
async function readVisit(visitorId: string, eventId: string) {
  const [visitor, visit] = await Promise.all([
    visitorsApiService.getVisitor(visitorId),
    visitorsApiService.getEvent(eventId),
  ])
  if (!visitor || !visit) return null
  const config = await visitorsApiService.getConfiguration(
    criteriaHelper.withFilters({}, { locationid: findVisitLocation(visit), visitortype: visitor.visitorType }),
  )
  return { visitor, invite: observable(deepCopy(visit)), config }
}
