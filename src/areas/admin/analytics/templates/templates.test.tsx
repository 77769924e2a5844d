import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, expect, test } from 'vitest'
import { bookingReport } from '~instance/reports/place-reports'
import { customTemplate, systemTemplate } from '~instance/reports/report'
import { person } from '~instance/people/person'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { definedRoutes } from '~/platform/router/route-table'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya, millYard } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'
import { createTemplateDraft, findLockedGap, findTemplateChanges } from './template-draft'

beforeAll(() => registerRoutes(definedRoutes))

const system = systemTemplate(bookingReport, 'Reservations')
const atTheMill = customTemplate(system, 'Rooms at the mill', {
  criteria: { location: { value: millYard.id, state: 'Locked' } },
  rules: [{ filters: [{ criteria: [{ operator: 'Equals', targetType: 'UserId', value: hannah.id }] }] }],
})
const isla = person({ firstName: 'Isla', lastName: 'Macrae', rights: [`networks.${millYard.id}.#`] })
const base = { locations, people: [maya, hannah, isla], reportTemplates: [system, atTheMill] }

test('a copy is for the same people, and others don’t find it', async () => {
  const { signInAs } = await startInstance({ ...base, as: maya })
  await act(() => routerService.navigate('analytics.reporting.settings.reporttemplates'))
  drawScreens()
  const row = await screen.findByRole('row', { name: /Rooms at the mill/ })
  await userEvent.click(within(row).getByRole('button', { name: /More|Actions|Menu/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Copy' }))
  const dialog = await screen.findByRole('dialog')
  await within(dialog).findByText('Hannah Vogt')
  await userEvent.click(within(dialog).getByRole('button', { name: 'Save' }))
  await screen.findByRole('row', { name: /Rooms at the mill \(copy\)/ })
  await userEvent.type(screen.getByRole('searchbox'), 'mill')
  await waitFor(() => expect(screen.queryByRole('row', { name: /^Reservations/ })).toBeNull())
  screen.getByRole('row', { name: /Rooms at the mill \(copy\)/ })

  const findNames = async () => (await reportingApiService.getMyReportTemplates({})).items.map(({ name }) => name)
  await signInAs(hannah)
  expect(await findNames()).toEqual(['Reservations', 'Rooms at the mill', 'Rooms at the mill (copy)'])
  await signInAs(isla)
  expect(await findNames()).toEqual(['Reservations'])
})

test('two owners prepare one template, and each finds what the other has changed', async () => {
  await startInstance({ ...base, as: maya })
  const read = () => reportingApiService.getReportTemplate(atTheMill.id)
  const before = createTemplateDraft(await read(), false)
  const save = async (changes: Partial<typeof before>) =>
    reportingApiService.patchReportTemplate(
      atTheMill.id,
      findTemplateChanges(await read(), { before, after: { ...before, ...changes } }),
    )
  await save({
    inputs: before.inputs.map((input) =>
      input.id === 'withoutCancelled' ? { ...input, locked: true, model: { id: input.id, value: true } } : input,
    ),
  })
  await save({ description: 'For the house team.', targets: [] })
  expect(await read()).toMatchObject({
    description: 'For the house team.',
    rules: [],
    criteria: {
      location: { value: millYard.id, state: 'Locked' },
      withoutCancelled: { value: true, state: 'Locked' },
    },
  })
})

test('what must be answered can be left to the author of a report, or locked with an answer', () => {
  const draft = createTemplateDraft(atTheMill, false)
  expect(findLockedGap(draft)).toBeUndefined()
  const locked = draft.inputs.map((input) => ({ ...input, locked: true }))
  expect(findLockedGap({ ...draft, inputs: locked })).toBe('Which days')
})

test('whoever doesn’t own the organisation is led to the reports', async () => {
  await startInstance({ ...base, as: hannah })
  await act(() => routerService.navigate('analytics.reporting.settings'))
  expect(router.globals.current.name).toBe('analytics.reporting.reports')
})
