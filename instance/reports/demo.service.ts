/*
 * Shows the reports that have a recurrence and lets a visitor start one at once through a small
 * form. Each button sends a schedule's id back to the POST operation, which hands it to runReport
 * and then redirects.
 */
import { html } from 'hono/html'
import { readForm, seeOther } from '../core/forms'
import { defineService, type OpenCall } from '../core/service'
import { page } from '../sign-in/page'
import { nextReportAt, runDueReports, runReport } from './run-reports'

/** Planned reports, for whoever doesn't want to wait until they are due. */
export const service = defineService({
  meanwhile: runDueReports,
  openOperations: {
    'GET /reports': showReports,
    'POST /reports': async ({ data, request }) => {
      const { report } = await readForm(request)
      // The redirect follows whether or not a report ran, and a form without an id starts nothing.
      if (report) runReport(report, data)
      return seeOther('/demo/')
    },
  },
})

function showReports({ data }: OpenCall) {
  // Reports made by hand have null here, so they have no next time to show.
  const planned = data.reportSchedules.all().filter(({ recurrence }) => recurrence)
  return page(
    'Planned reports',
    undefined,
    html`
      <header>
        <h1>Planned reports</h1>
        <p>They go out on time by themselves. Their mails are behind the scenes.</p>
      </header>
      <section class="panel">
        <ul>
          ${planned.map(
            (report) =>
              html`<li>
                <span>${report.name}, next at ${nextReportAt(report)?.slice(0, 16).replace('T', ' ') ?? '–'} UTC</span>
                <form method="post" action="/demo/reports">
                  <button name="report" value="${report.id}">Make “${report.name}” due</button>
                </form>
              </li>`,
          )}
        </ul>
      </section>
    `,
  )
}
