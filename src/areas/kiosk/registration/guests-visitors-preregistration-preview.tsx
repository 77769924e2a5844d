import { toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { writeVisitPlace, writeVisitTime } from '~/data/visitors/visit-words'
import type { Visitor } from '~/data/visitors/visitor'
import type { VisitorConfig } from '~/data/visitors/visitor-settings'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { Button } from '~/kit/buttons/button'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { Card, Fact, Facts } from '~/kit/layout/card'
import { Avatar } from '~/kit/media/avatar'
import { wideRow } from '~/kit/styles/arranging.css'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { t } from '~/platform/texts/texts'
import { GuestPage, OtherWay } from '../shell/guest-page'
import { AccountLogo } from './account-logo'
import { findDeclinedCheckpoint, findVisitorStep, findOwnSteps, type VisitorStep } from './visitor-step'
import { type OwnAnswers, readOwnAnswers } from './own-answers'
import { attendanceClick, OwnAttendance } from './own-attendance'
import { OwnCheckpoints } from './own-checkpoints'
import { readStanding } from './visit-standing'
import { VisitorCode } from './visitor-code'
import { otherAnswers } from './registration.css'

interface Props {
  visitor: Visitor
  invite: VisitorsEvent
  /** For the place and the type of visitor. */
  config: Pick<VisitorConfig, 'visitorFields'>
  onCompletePreregistrationClick: () => void
  /** Something has changed on the server. */
  onReload: () => void
}

/** A visitor's own page: what comes next, and what they have told so far. */
export const GuestsVisitorsPreregistrationPreview = observer(function GuestsVisitorsPreregistrationPreview({
  visitor,
  invite,
  config,
  onCompletePreregistrationClick,
  onReload,
}: Props) {
  const [showsCode, setShowsCode] = useState(false)
  const isSelf = guestAccessHelper.isGuestMode()
  const standing = readStanding(invite, visitor.id)
  const { entry, attendance, allowAttendanceChange } = standing
  const answers = readOwnAnswers(visitor, config.visitorFields)
  // Where registration was switched off, nobody misses anything.
  const owed = standing.isRegistrationComplete ? undefined : answers
  const next = findVisitorStep(standing, answers, isSelf)
  const step = showsCode && canWait.has(next) ? 'code' : next
  const host = invite.hosts[0]?.name

  const openCheckpointModal = (): void => {
    // Some of them may be done even if the dialog was dismissed.
    void eaVisitorsService
      .openCheckpointModal(findOwnSteps(entry).map((checkpoint) => toJS(checkpoint)))
      .then(onReload, onReload)
  }
  const actions: Partial<Record<VisitorStep, ReactNode>> = {
    answer: (
      <>
        <LargeButton onClick={() => attendanceClick(entry, invite, 'accept')}>
          {t('GUESTS.REGISTRATION.ACCEPT', 'Accept invitation')}
        </LargeButton>
        <div className={otherAnswers}>
          <OtherWay onClick={() => attendanceClick(entry, invite, 'tentative')}>
            {t('GUESTS.REGISTRATION.MAYBE', 'Maybe')}
          </OtherWay>
          <OtherWay onClick={() => attendanceClick(entry, invite, 'decline')}>
            {t('GUESTS.REGISTRATION.DECLINE', 'Decline')}
          </OtherWay>
        </div>
      </>
    ),
    details: (
      <LargeButton onClick={onCompletePreregistrationClick}>
        {t('GUESTS.REGISTRATION.COMPLETE', 'Complete my details')}
      </LargeButton>
    ),
    checkpoints: (
      <LargeButton onClick={openCheckpointModal}>
        {t('GUESTS.REGISTRATION.GO_THROUGH', 'Go through it now')}
      </LargeButton>
    ),
    code: <VisitorCode accesscode={entry?.registrationCode} />,
    leave: <VisitorCode accesscode={entry?.registrationCode} />,
  }

  return (
    <GuestPage
      title={titles[step](host || t('GUESTS.REGISTRATION.YOUR_HOST', 'Your host'))}
      lead={
        <>
          {!isSelf && (
            <p>
              {t('GUESTS.REGISTRATION.NOT_YOURS', '{{name}} sees this page. Only they can answer the invitation.', {
                name: visitor.firstName || visitor.email || '',
              })}
            </p>
          )}
          <p>{writeLead(step, host, owed, findDeclinedCheckpoint(entry)?.reservationRule?.name)}</p>
        </>
      }
      logo={<AccountLogo />}
      actions={
        (actions[step] || canWait.has(next)) && (
          <>
            {actions[step]}
            {canWait.has(next) && (
              <OtherWay onClick={() => setShowsCode(!showsCode)}>
                {showsCode
                  ? t('GUESTS.REGISTRATION.HIDE_CODE', 'Hide my code')
                  : t('GUESTS.REGISTRATION.SHOW_CODE', 'Show my code')}
              </OtherWay>
            )}
          </>
        )
      }
    >
      <Card title={t('GUESTS.REGISTRATION.VISIT', 'Your visit')}>
        <Facts>
          <Fact name={t('GUESTS.REGISTRATION.WHEN', 'When')}>{writeVisitTime(invite)}</Fact>
          <Fact name={t('GUESTS.REGISTRATION.WHERE', 'Where')}>{writeVisitPlace(invite)}</Fact>
          {host && <Fact name={t('EMPLOYEEAPP.VISITORS.LABELS.HOST', 'Host')}>{host}</Fact>}
        </Facts>
      </Card>
      {isSelf && allowAttendanceChange && attendance && standing.isInInvite && (
        <OwnAttendance entry={entry} visit={invite} attendance={attendance} />
      )}
      {standing.isInInvite && (
        <>
          <OwnCheckpoints entry={entry} visit={invite} isSelf={isSelf} onReload={onReload} />
          <OwnDetails
            visitor={visitor}
            answers={answers.preRegResponse.filter(({ text }) => text || owed)}
            onChange={standing.isDone ? undefined : onCompletePreregistrationClick}
          />
        </>
      )}
    </GuestPage>
  )
})

/** The tablet asks for it too, so nobody has to do it before they can show their code. */
const canWait = new Set<VisitorStep>(['details', 'checkpoints'])

const LargeButton = ({ onClick, children }: { onClick: () => void; children: ReactNode }) => (
  <Button category="onDeep" size="jumbo" fullWidth onClick={onClick}>
    {children}
  </Button>
)

function OwnDetails({
  visitor,
  answers,
  onChange,
}: {
  visitor: Visitor
  answers: OwnAnswers['preRegResponse']
  onChange?: () => void
}) {
  const name = [visitor.firstName, visitor.lastName].filter(Boolean).join(' ')
  return (
    <Card
      title={t('GUESTS.REGISTRATION.DETAILS', 'Your details')}
      action={
        onChange && (
          <Button category="secondary" size="small" onClick={onChange}>
            {t('COMMON.ACTIONS.EDIT', 'Edit')}
          </Button>
        )
      }
    >
      <div className={wideRow}>
        <Avatar url={visitor.thumbnail} text={name} size={56} isDecorative />
        <b dir="auto">{name}</b>
      </div>
      {answers.length > 0 && (
        <Facts>
          {answers.map(({ id, displayName = '', text }) => (
            <Fact key={id} name={displayName}>
              {text ? <InlineMarkup text={text} /> : t('GUESTS.REGISTRATION.MISSING', 'Still missing')}
            </Fact>
          ))}
        </Facts>
      )}
    </Card>
  )
}

const titles: Record<VisitorStep, (host: string) => string> = {
  cancelled: () => t('GUESTS.REGISTRATION.CANCELLED', 'This visit was canceled'),
  over: () => t('GUESTS.REGISTRATION.OVER', 'This visit is over'),
  unconfirmed: () => t('GUESTS.REGISTRATION.UNCONFIRMED', 'Your visit isn’t confirmed yet'),
  leave: () => t('GUESTS.REGISTRATION.CHECKED_IN', 'You are checked in'),
  answer: (host) => t('GUESTS.REGISTRATION.INVITES', '{{host}} invites you', { host }),
  declined: () => t('GUESTS.REGISTRATION.DECLINED', 'You aren’t coming'),
  refused: () => t('GUESTS.REGISTRATION.REFUSED', 'You can’t come in without it'),
  details: () => t('GUESTS.REGISTRATION.INCOMPLETE', 'A few details are missing'),
  checkpoints: () => t('GUESTS.REGISTRATION.TO_DO', 'Something to do before you come'),
  code: () => t('GUESTS.REGISTRATION.READY', 'Show this code when you arrive'),
}

function writeLead(
  step: VisitorStep,
  name: string | undefined,
  owed: OwnAnswers | undefined,
  declined = '',
): string | undefined {
  const host = name || t('GUESTS.REGISTRATION.WITHIN_YOUR_HOST', 'your host')
  switch (step) {
    case 'cancelled':
      return t('GUESTS.REGISTRATION.CANCELLED_TEXT', 'Speak to {{host}} if you still want to come.', { host })
    case 'over':
      return t('GUESTS.REGISTRATION.OVER_TEXT', 'Thank you for coming.')
    case 'unconfirmed':
      return t('GUESTS.REGISTRATION.UNCONFIRMED_TEXT', 'Before you can come in, {{host}} has to say yes.', { host })
    case 'leave':
      return t('GUESTS.REGISTRATION.CODE_TO_LEAVE', 'Scan/Enter QR Code at the Kiosk to check-out')
    case 'declined':
      return t('GUESTS.REGISTRATION.DECLINED_TEXT', 'If you have changed your mind, say so below.')
    case 'refused':
      return t('GUESTS.REGISTRATION.REFUSED_TEXT', 'You have declined “{{name}}”. Please speak to {{host}}.', {
        name: declined,
        host,
      })
    case 'code':
      if (owed?.hasHostFieldsOutstanding) {
        return t(
          'GUESTS.REGISTRATION.HOST_OWES',
          'Before you come, {{host}} has to answer something about your visit.',
          { host },
        )
      }
      return owed?.hasKiosksFieldsOutstanding
        ? t('GUESTS.REGISTRATION.KIOSK_ASKS', 'The tablet at the reception will ask you a little more.')
        : t('GUESTS.REGISTRATION.HOLD_CODE', 'Hold it before the tablet at the reception.')
    default:
      return undefined
  }
}
