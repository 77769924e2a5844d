import { findChangedFields } from '~/platform/changes'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { type ListPage, readPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce, isWithoutAnswer, saveOnce } from '~/platform/requests/lost-answers'
import { type HttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type {
  ReportJob,
  ReportRequest,
  ReportSchedule,
  ReportScheduleListItem,
  ReportTemplate,
  ReportType,
  TemplateRule,
  WrittenReportSchedule,
} from './report'
import { announcingReports } from './report-events'
import { reportingMapper, type SentReport } from './reporting-mapper'

const { mapReportJob, mapReportSchedule, mapReportScheduleList, mapReportTemplate, mapReportType } = reportingMapper

/** What may be written into a template. `parentId` names the one that a new one is made of. */
export type WrittenTemplate = Omit<ReportTemplate, 'id' | 'key' | 'createdBy' | 'updatedAt'>

/** Saved reports, the templates that they are built on, and the files that are made of them. */
export const reportingApiService = {
  /** A `limit` among the criteria is how many lines the file gets at most. */
  createReportJob({ criteria: { limit, ...criteria }, ...request }: ReportRequest): Task<Pick<ReportJob, 'id'>> {
    const url = address`${base()}/jobs`
    return sendOnce({
      url: limit ? withQuery(url, `limit=${Number(limit)}`) : url,
      method: 'POST',
      data: { ...request, criteria },
    })
  },
  getReportJob: (id: string): Task<ReportJob> => read(address`${base()}/jobs/${id}`, mapReportJob),
  getReportJobs: (criteria?: Criteria): Task<ListPage<ReportJob>> =>
    readPage(address`${base()}/jobs`, criteria, mapReportJob),

  getReportType: (key: string): Task<ReportType> => read(address`${base()}/types/${key}`, mapReportType),
  /** What reports are about. Their names are their ids. */
  getReportServices: (): Task<{ id: string; name: string }[]> =>
    read(address`${base()}/types/services`, ({ services }: { services?: string[] }) =>
      (services ?? []).map((name) => ({ id: name, name })),
    ),

  /** Takes the filters "type" and "serviceName". */
  getReportTemplates: (criteria?: Criteria): Task<ListPage<ReportTemplate>> =>
    readPage(address`${base()}/templates`, criteria, mapReportTemplate),
  /** Those that the signed-in person may build reports on. */
  getMyReportTemplates: (criteria?: Criteria): Task<ListPage<ReportTemplate>> =>
    readPage(address`${base()}/templates/me`, criteria, mapReportTemplate),
  getReportTemplate: (id: string): Task<ReportTemplate> => read(address`${base()}/templates/${id}`, mapReportTemplate),
  /** Made once, even when its answer is lost and people try again. */
  createReportTemplate: (template: WrittenTemplate): Task<ReportTemplate> =>
    createOneTemplate(template).map(announcingReports('templates')),
  /** Only what is to be another. */
  patchReportTemplate: (id: string, changes: Partial<WrittenTemplate>): Task<ReportTemplate> =>
    send<SentTemplate>(address`${base()}/templates/${id}`, 'PATCH', changes)
      .map(mapReportTemplate)
      .map(announcingReports('templates')),
  deleteReportTemplate: (id: string): Task<true> =>
    deleteOnce(send(address`${base()}/templates/${id}`, 'DELETE'), () => reportingApiService.getReportTemplate(id)).map(
      announcingReports('templates'),
    ),
  deleteReportTemplates: (templateIds: readonly string[]): Task<unknown> =>
    send(address`${base()}/templates/delete`, 'POST', { templateIds }).map(announcingReports('templates')),
  saveReportTemplatePermissions: (id: string, body: { rules: TemplateRule[] }): Task<ReportTemplate> =>
    send<SentTemplate>(address`${base()}/templates/${id}/permissions`, 'POST', body)
      .map(mapReportTemplate)
      .map(announcingReports('templates')),

  getReportSchedule: (id: string): Task<ReportSchedule> => read(address`${base()}/schedules/${id}`, mapReportSchedule),
  /** Takes the filters "locationids", "ServiceName" and "createdbyuserid". */
  getReportSchedules: (criteria?: Criteria): Task<ListPage<ReportScheduleListItem>> =>
    readPage(address`${base()}/schedules`, criteria, mapReportScheduleList),
  getMyReportSchedules: (criteria?: Criteria): Task<ListPage<ReportScheduleListItem>> =>
    readPage(address`${base()}/schedules/me`, criteria, mapReportScheduleList),
  /** Made once, even when its answer is lost and people try again: two would write to everybody twice. */
  createReportSchedule: (schedule: WrittenReportSchedule): Task<ReportSchedule> =>
    createOneSchedule(schedule).map(announcingReports('reports')),
  /** `reportRequest` always goes along. */
  patchReportSchedule: (
    id: string,
    changes: Partial<WrittenReportSchedule> & Pick<WrittenReportSchedule, 'reportRequest'>,
  ): Task<ReportSchedule> => patchSchedule(id, changes).map(announcingReports('reports')),
  /** With everything, also its plan. */
  copyReportSchedule: (id: string): Task<ReportSchedule> =>
    send<SentSchedule>(address`${base()}/schedules/${id}/copy`, 'POST').map(mapReportSchedule),
  deleteReportSchedule: (id: string): Task<true> =>
    deleteOnce(send(address`${base()}/schedules/${id}`, 'DELETE'), () => reportingApiService.getReportSchedule(id)).map(
      announcingReports('reports'),
    ),

  /** Begins a file of a saved report, which nobody else hears of. */
  generateReport: (id: string): Task<Pick<ReportJob, 'id'>> =>
    send(address`${base()}/schedules/${id}/generate`, 'POST'),
  /** Makes a saved report now, for all who get it. They hear of it once, even when the answer is lost and people try again. */
  runReport({ id, lastRunAt }: Pick<ReportScheduleListItem, 'id' | 'lastRunAt'>): Task<unknown> {
    const run = unsureRuns.get(id) ?? createRun(lastRunAt)
    unsureRuns.set(id, run)
    const answer = run(id)
    const forget = () => unsureRuns.delete(id)
    answer.then(forget, (failure: unknown) => isWithoutAnswer(failure) || forget())
    return answer.map(announcingReports('reports'))
  },
}

const base = configurationService.getReportingUrl

const read = <Answer, Model>(url: HttpRequest['url'], map: (answer: Answer) => Model): Task<Model> =>
  sendOnce<Answer>({ url }).map(map)

const send = <Answer>(url: HttpRequest['url'], method: HttpRequest['method'], data?: object): Task<Answer> =>
  sendOnce<Answer>({ url, method, data })

type SentTemplate = SentReport<ReportTemplate>
type SentSchedule = SentReport<ReportSchedule>

const patchSchedule = (id: string, changes: Partial<WrittenReportSchedule>): Task<ReportSchedule> =>
  send<SentSchedule>(address`${base()}/schedules/${id}`, 'PATCH', changes).map(mapReportSchedule)

const newest = { start: 0, limit: 20, sortBy: '-createdAt' }

const createOneSchedule = createOnce(
  (schedule: WrittenReportSchedule): Task<ReportSchedule> =>
    send<SentSchedule>(address`${base()}/schedules`, 'POST', schedule).map(mapReportSchedule),
  async ({ name }, isNew) => {
    const { items } = await reportingApiService.getMyReportSchedules(newest)
    const found = items.find((one) => one.name === name && isNew(one))
    return found && reportingApiService.getReportSchedule(found.id)
  },
  ({ id }, { before, after }) =>
    patchSchedule(id, { ...findChangedFields(before, after), reportRequest: after.reportRequest }),
)

const createOneTemplate = createOnce(
  (template: WrittenTemplate): Task<ReportTemplate> =>
    send<SentTemplate>(address`${base()}/templates`, 'POST', template).map(mapReportTemplate),
  async ({ name, parentId }, isNew) => {
    const { items } = await reportingApiService.getReportTemplates({ ...newest, sortBy: '-updatedAt' })
    return items.find((one) => one.name === name && one.parentId === parentId && isNew(one))
  },
  ({ id }, { after }) => reportingApiService.patchReportTemplate(id, after),
)

/** Those of which nobody knows yet whether they have worked. */
const unsureRuns = new Map<string, (id: string) => Task<unknown>>()

const createRun = (lastRunAt: string | undefined) =>
  saveOnce(
    (id: string): Task<unknown> => send(address`${base()}/schedules/${id}/run`, 'POST'),
    async (id) => {
      const report = await reportingApiService.getReportSchedule(id)
      return report.lastRunAt === lastRunAt ? undefined : report
    },
  )
