import { type Ref, useEffect, useEffectEvent } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { type RegistrationApi, VisitorSidebarRegistration } from '~/parts/visitors/visitor-sidebar-registration'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'

interface Props {
  details: VisitorDetailsReading
  readOnly: boolean
  showMissing?: boolean
  onIsDirty: (isDirty: boolean) => void
  onSaved?: () => void
  ref?: Ref<RegistrationApi>
}

type VisitorDetailsReading = ReturnType<typeof useVisitorDetails>

/**
 * Reads what is known of a visitor, and what they are asked. Where they come to and as what may bring questions of its own.
 */
export function useVisitorDetails(visitorId: string, about: { locationid?: string; visitortype?: string } = {}) {
  const details = useLoaded(async () => {
    const [{ visitorFields }, visitor] = await Promise.all([
      visitorsApiService.getConfiguration(criteriaHelper.withFilters({}, about)),
      visitorsApiService.getVisitor(visitorId),
    ])
    return visitor && { visitor, visitorFields }
  })
  const readAgain = useEffectEvent(details.reload)
  useEffect(
    () =>
      eaVisitorsService.subscribe(({ type, state }) => {
        if (type === ConsoleEventEnums.Visitors.VisitorUpdate && state === 'success') readAgain()
      }),
    [],
  )
  return details
}

/** What is known of a visitor, for those who look after them. */
export function VisitorDetails({ details, readOnly, showMissing, onIsDirty, onSaved, ref }: Props) {
  const { result, hasFailed, reload } = details
  if (result) {
    return (
      <VisitorSidebarRegistration
        ref={ref}
        model={result}
        options={{ readOnly, showMissing }}
        onIsDirty={onIsDirty}
        onSaved={onSaved}
      />
    )
  }
  if (hasFailed || result === null) {
    return (
      <LoadFailure
        text={t('EMPLOYEEAPP.VISITORS.LABELS.DETAILS_NOT_LOADED', 'The visitor’s details didn’t load.')}
        onTryAgain={reload}
      />
    )
  }
  return (
    <div className={wideStack} role="status" aria-label={t('COMMON.LABELS.LOADING', 'Loading')}>
      <SkeletonText width="40%" />
      <SkeletonText width="90%" />
      <SkeletonText width="40%" />
      <SkeletonText width="90%" />
    </div>
  )
}
