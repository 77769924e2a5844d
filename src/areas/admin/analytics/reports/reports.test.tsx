import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { act } from 'react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { booking } from '~instance/reservations/booking'
import { bookingReport } from '~instance/reports/place-reports'
import { customTemplate, reportSchedule, requestOf, systemTemplate } from '~instance/reports/report'
import { runDueReports } from '~instance/reports/run-reports'
import { place } from '~instance/places/place'
import type { ReportSchedule } from '~/data/reports/report'
import { reportFiles } from '~/data/reports/report-files'
import { reportingMapper } from '~/data/reports/reporting-mapper'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { registerRoutes, routerService } from '~/platform/router/router'
import { definedRoutes } from '~/platform/router/route-table'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'
import { createReportEditor } from './report-editor'

beforeAll(() => registerRoutes(definedRoutes))
afterEach(async () => {
  await closeDialogs()
  vi.restoreAllMocks()
})

const template = systemTemplate(bookingReport, 'Reservations', {
  criteria: {
    period: { value: { pattern: 'lastweek', timeZone: 'Europe/London' }, state: 'Visible' },
    withoutCancelled: { value: true, state: 'Visible' },
  },
})
const days = { startAt: '2026-11-02T00:00:00.000', endAt: '2026-11-08T23:59:59.999', timeZone: 'Asia/Kolkata' }
const report = reportSchedule(template, {
  name: 'Rooms of the week',
  authorId: maya.id,
  locationId: harbourHouse.id,
  reportRequest: requestOf(template, { period: days }),
  recipients: [maya.id],
})
const base = { locations, people: [maya, hannah, jonas], reportTemplates: [template], reportSchedules: [report] }

const openEditor = async () =>
  createReportEditor({ report: await reportingApiService.getReportSchedule(report.id), template })
const addPerson = (editor: ReturnType<typeof createReportEditor>, { id, displayName }: typeof jonas) =>
  act(() => void editor.state.draft?.recipients.push({ id, name: displayName }))

test('two people add somebody each: both are there, and nothing else has changed', async () => {
  const { data } = await startInstance({ ...base, as: maya })
  const [one, other] = [await openEditor(), await openEditor()]
  // Answers that nobody touches come back from the form as they are.
  one.answer([...one.state.inputs])
  expect(one.isDirty()).toBe(false)
  addPerson(one, hannah)
  addPerson(other, jonas)
  expect([await one.save(), await other.save()]).toEqual([true, true])
  const { recipients, reportRequest } = data.reportSchedules.get(report.id)
  expect(recipients.toSorted()).toEqual([maya.id, hannah.id, jonas.id].toSorted())
  // Some servers answer who gets it as they were told.
  const sent = { ...(await reportingApiService.getReportSchedule(report.id)), recipients: [maya.id] }
  const third = createReportEditor({ report: reportingMapper.mapReportSchedule(sent), template })
  addPerson(third, hannah)
  expect(third.state.draft?.recipients.map(({ id }) => id)).toEqual([maya.id, hannah.id])
  // The template would leave out cancelled ones, which somebody has switched off, and the days stay those of Jaipur.
  expect(reportRequest.criteria).toEqual({ period: days })
})

test('a column stays, although each of two people has taken out another', async () => {
  const columns = ['Title', 'Place']
  const stored = { ...report, reportRequest: { ...report.reportRequest, columns } }
  const { data } = await startInstance({ ...base, reportSchedules: [stored], as: maya })
  const editors = [await openEditor(), await openEditor()]
  for (const [index, editor] of editors.entries()) {
    editor.chooseColumns(columns.slice(index, index + 1))
    // oxlint-disable-next-line no-await-in-loop
    await editor.save()
  }
  expect(data.reportSchedules.get(report.id).reportRequest.columns).toEqual(['Place'])
})

test('what a template locks stays as it is, also in what is sent', async () => {
  const locked = customTemplate(template, 'At the mill', {
    criteria: {
      ...template.criteria,
      period: { value: { pattern: 'lastweek', timeZone: 'Asia/Kolkata' }, state: 'Visible' },
      location: { value: millYard.id, state: 'Locked' },
    },
  })
  const { data } = await startInstance({ ...base, reportTemplates: [template, locked], as: maya })
  const editor = createReportEditor()
  expect(editor.isOpen('edit')).toBe(false)
  editor.choose(locked)
  expect(editor.state.inputs.find(({ id }) => id === 'location')?.isHidden).toBe(true)
  expect(await editor.save()).toBe(true)
  expect(data.reportSchedules.all().at(-1)?.reportRequest.criteria).toMatchObject({
    location: millYard.id,
    // Last week is that of the author.
    period: { pattern: 'lastweek', timeZone: timeZoneHelper.getCurrentTimeZone().value },
    withoutCancelled: true,
  })
  const elsewhere = { ...requestOf(locked), criteria: { location: harbourHouse.id } }
  await expect(reportingApiService.createReportJob(elsewhere)).rejects.toMatchObject({ error: { status: 403 } })
})

test('a new report whose answer gets lost is there once, and so is one that is run', async () => {
  const { data, network } = await startInstance({ ...base, as: maya })
  const editor = createReportEditor()
  editor.choose(template)
  addPerson(editor, jonas)
  network.troubles = [{ request: 'POST /api/v3/reporting/schedules', effect: 'is done, but its answer is lost' }]
  expect(await editor.save()).toBe(true)
  expect(data.reportSchedules.all()).toHaveLength(2)
  await reportingApiService.runReport({ id: report.id })
  expect(data.mails.all()).toHaveLength(1)
})

test('a planned report goes out once, by the clocks of its own zone, with a line for each booking', async () => {
  const birch = place({ name: 'Birch', locationId: harbourHouse.id })
  const yesterday = new Date(Date.now() - 24 * 3_600_000)
  const startAt = yesterday.toISOString()
  const endAt = new Date(yesterday.getTime() + 3_600_000).toISOString()
  const plan: ReportSchedule['recurrence'] = {
    pattern: { type: 'Daily', interval: 1 },
    range: { type: 'Numbered', numberOfOccurrences: 2 },
    // A moment ago in London was five and a half hours later in Jaipur.
    startAt: new Date(Date.now() - 60_000 + 5.5 * 3_600_000).toISOString().slice(0, 19),
    startTimezone: 'Asia/Kolkata',
  }
  const planned = {
    ...report,
    recurrence: plan,
    recipients: [hannah.id, jonas.id],
    plannedSince: yesterday.toISOString(),
    reportRequest: requestOf(template, { period: { pattern: 'last1day:currentday' } }),
  }
  const bookings = ['Plans', 'Glazes'].map((title) =>
    booking({ title, resourceIds: [birch.id], attendeeIds: [jonas.id], startAt, endAt }),
  )
  const { data } = await startInstance({ ...base, places: [birch], bookings, reportSchedules: [planned], as: maya })
  await reportingApiService.getReportSchedules({})
  runDueReports(data)
  expect(data.mails.all().flatMap(({ recipients }) => recipients)).toEqual([hannah.email, jonas.email])
  expect(data.reportJobs.all()[0]?.lines?.map(({ Title }) => Title)).toEqual(['Plans', 'Glazes'])
})

test('a file arrives once, as the server made it, though the line breaks meanwhile', async () => {
  const { network } = await startInstance({ ...base, as: maya })
  const saved: Blob[] = []
  vi.spyOn(URL, 'createObjectURL').mockImplementation((blob) => `blob:${saved.push(blob as Blob)}`)
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation(() => {})
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  network.troubles = [{ request: 'GET /api/v3/reporting/jobs', effect: 'gets lost every third time' }]
  reportFiles.make('Rooms of the week', () => reportingApiService.generateReport(report.id))
  await waitFor(() => expect(reportFiles.files[0]?.status).toBe('Saved'))
  expect(saved).toHaveLength(1)
  expect(await saved[0]?.slice(0, 2).text()).toBe('PK')
  reportFiles.close()
})

test('nobody sees more by somebody else’s report than by their own', async () => {
  const reportOn = (name: string, criteria: Record<string, string>) =>
    reportSchedule(template, {
      name,
      authorId: maya.id,
      locationId: millYard.id,
      reportRequest: requestOf(template, criteria),
    })
  const [everywhere, atTheMill] = [reportOn('Everywhere', {}), reportOn('At the mill', { location: millYard.id })]
  const places = [harbourHouse, millYard].map(({ id, name }) => place({ name, locationId: id }))
  const bookings = places.map(({ id }) => booking({ resourceIds: [id], attendeeIds: [jonas.id] }))
  const { data } = await startInstance({
    ...base,
    places,
    bookings,
    reportSchedules: [everywhere, atTheMill],
    as: hannah,
  })
  await reportingApiService.generateReport(everywhere.id)
  expect(data.reportJobs.all()[0]?.lines).toHaveLength(1)

  const addMe = ({ id, reportRequest }: typeof report, change = reportRequest) =>
    reportingApiService.patchReportSchedule(id, { recipients: [hannah.id], reportRequest: change })
  const refusal = { error: { status: 403 } }
  await expect(addMe(everywhere)).rejects.toMatchObject(refusal)
  await expect(addMe(atTheMill, everywhere.reportRequest)).rejects.toMatchObject(refusal)
  expect(await addMe(atTheMill)).toMatchObject({ recipients: [{ id: hannah.id }] })
})

test('the list shows the reports of one’s own locations, and those that failed', async () => {
  const atTheMill = reportSchedule(template, {
    name: 'Rooms at the mill',
    authorId: maya.id,
    locationId: millYard.id,
    lastRunAt: new Date().toISOString(),
    lastRunStatus: 'Failed',
  })
  const { network } = await startInstance({ ...base, reportSchedules: [report, atTheMill], as: hannah })
  await act(() => routerService.navigate('analytics.reporting.reports', { type: 'Reservations' }))
  drawScreens()
  const row = await screen.findByRole('row', { name: /Rooms at the mill/ })
  expect(within(row).getByText(/^Failed/)).toBeTruthy()
  expect(screen.queryByText('Rooms of the week')).toBeNull()

  network.troubles = [{ request: 'GET /api/v3/reporting/schedules/', effect: 'fails' }]
  await userEvent.click(within(row).getByText('Rooms at the mill'))
  const dialog = await screen.findByRole('dialog')
  await within(dialog).findByText('Error getting the report schedule')
  expect(within(dialog).queryByRole('button', { name: 'Save' })).toBeNull()
  network.troubles = []
  await userEvent.click(within(dialog).getByRole('button', { name: 'Try again' }))
  await within(dialog).findByRole('button', { name: 'Save' })
})

test('whoever saves by the menu while a name is unknown is led to it, and nothing is saved without it', async () => {
  const { data } = await startInstance({ ...base, as: maya })
  const before = data.reportSchedules.get(report.id)
  pretendDesk()
  await act(() => routerService.navigate('analytics.reporting.reports', { type: undefined }))
  drawScreens()
  await userEvent.click(await screen.findByText(report.name))
  await userEvent.click(await screen.findByRole('button', { name: 'When and for whom' }))
  const field = await screen.findByRole('combobox', { name: /Who gets it/ })
  await userEvent.type(field, 'Nobody')
  await userEvent.click(screen.getByRole('button', { name: 'More' }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Save and download' }))
  await waitFor(() => expect(document.activeElement).toBe(field))
  expect(data.reportSchedules.get(report.id)).toEqual(before)
  expect(reportFiles.files).toEqual([])
})
