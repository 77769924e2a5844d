import { createDomainEvents } from '~/platform/domain-events'

/** Says whether saved reports have changed, or their templates. `reportingApiService` tells it: screens only listen. */
export const reportEvents = createDomainEvents<'reports' | 'templates'>()

/** For the answer to a change: sendChange(…).map(announcingReports('reports')) */
export const announcingReports =
  (kind: 'reports' | 'templates') =>
  <Answer>(answer: Answer): Answer => {
    reportEvents.fireEvent(kind)
    return answer
  }
