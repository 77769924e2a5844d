import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEventSummary } from '~/data/visitors/visit'
import { visitClient } from '~/data/visitors/visit-client'
import { TextButton } from '~/kit/buttons/text-button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useLookingAgain } from '~/kit/layout/use-looking-again'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { onComingBack } from '~/platform/browser/coming-back'
import type { Criteria } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import * as styles from './visitors-page.css'

/** How many visitors there are of each status, among those that the list shows. */
export function VisitorCounts(properties: Pick<Props, 'criteria' | 'isReception'>) {
  const [last, setLast] = useState<VisitorsEventSummary>()
  return <StatusCount key={JSON.stringify(properties.criteria)} {...properties} last={last} onLoad={setLast} />
}

interface Props {
  criteria: Criteria
  /** Whoever sits beside the tablet sees at once who checks in there. */
  isReception: boolean
  /** Stays until the new ones are here. */
  last: VisitorsEventSummary | undefined
  onLoad: (summary: VisitorsEventSummary) => void
}

function StatusCount({ criteria, isReception, last, onLoad }: Props) {
  const {
    result: summary,
    hasFailed,
    reload,
  } = useLoaded(
    () => visitClient.getEventSummary(criteria),
    (newest) => newest && onLoad(newest),
    last,
  )
  const countAgain = useEffectEvent(reload)
  useEffect(() => eaVisitorsService.subscribe(({ state }) => state === 'success' && countAgain()), [])
  useEffect(() => onComingBack(() => countAgain()), [])
  useLookingAgain(() => isReception && reload(), 60)

  return (
    <CountCard summary={summary}>
      {hasFailed && (
        <p role="alert">
          {t('EMPLOYEEAPP.VISITORS.LABELS.COUNTS_NOT_LOADED', 'The newest numbers didn’t load.')}{' '}
          <TextButton onClick={reload}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
        </p>
      )}
    </CountCard>
  )
}

/** Dashes stand for what nobody knows yet. */
export function CountCard({ summary, children }: { summary?: VisitorsEventSummary; children?: ReactNode }) {
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const counts = [
    { label: t('EMPLOYEEAPP.VISITORS.LABELS.EXPECTED', 'Expected'), count: summary?.totalExpected },
    { label: t('EMPLOYEEAPP.VISITORS.LABELS.NOT_CONFIRMED', 'Not confirmed'), count: summary?.totalNotConfirmed },
    { label: t('EMPLOYEEAPP.VISITORS.LABELS.CHECKED_IN', 'Checked in'), count: summary?.totalCheckedIn },
    { label: t('EMPLOYEEAPP.VISITORS.LABELS.CHECKED_OUT', 'Checked out'), count: summary?.totalCheckedOut },
    {
      label: t('EMPLOYEEAPP.VISITORS.LABELS.TOTAL_VISITORS', '{{count | one: Total Visitor | other: Total Visitors}}', {
        count: summary?.totalVisitors ?? 0,
      }),
      count: summary?.totalVisitors,
    },
  ]
  return (
    <section className={styles.countCard} aria-label={t('EMPLOYEEAPP.VISITORS.LABELS.COUNTS', 'Visitors by status')}>
      {/* On a phone the last ones are reached by keyboard, too. */}
      <dl className={styles.counts} tabIndex={isWide ? undefined : 0}>
        {counts.map(({ label, count }) => (
          <div key={label} className={styles.count}>
            <dt className={styles.countName}>{label}</dt>
            <dd className={styles.number}>{count ?? '–'}</dd>
          </div>
        ))}
      </dl>
      {children}
    </section>
  )
}
