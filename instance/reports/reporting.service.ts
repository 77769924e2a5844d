/*
 * Handles the administrators' side of reporting: report types, templates, saved schedules and the
 * jobs that produce files. Templates limit what a request may ask for, schedules keep such a
 * request together with recipients and a plan, and jobs hold the resulting lines until they are
 * downloaded. Requests pass through templateFor, which picks a usable template, and settled, which
 * checks its locks, before they are stored or run. Since a schedule is read with its author's
 * rights, changes by somebody else are checked first by refuseToShowMore.
 */
import { isDeepStrictEqual } from 'node:util'
import type {
  ReportJob as ServerJob,
  ReportRequest,
  ReportScheduleListItem,
  ReportTemplate as ServerTemplate,
  TemplateRule,
  WrittenReportSchedule,
} from '~/data/reports/report'
import { ReportEnums } from '~/platform/enums/report-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { pageOf, withoutWords } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { type Call, defineService } from '../core/service'
import { newRecord, omit, pick } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { forAdministrators } from '../people/roles'
import type { ReportJob, ReportSchedule, ReportTemplate } from './report'
import { locationEntry } from './report-type'
import { authorOf, beginJob, nextReportAt, pathOfFile, reportTypes, runDueReports, runReport } from './run-reports'

const { ReportJobStatus, TargetType } = ReportEnums

/** A file is ready when somebody has asked so often. */
const pollsNeeded = 3

/** Reports that administrators set up, and the templates that owners prepare for them. */
export const service = defineService({
  meanwhile: runDueReports,
  operations: forAdministrators({
    'GET /types/services': () => ({ services: reportTypes.map(({ serviceName }) => serviceName) }),
    'GET /types/:key': ({ params }) => {
      // Types are found by their key, and their columns are all offered as enabled.
      const type = reportTypes.find(({ key }) => key === params.key)
      if (!type) throw new Refusal(404)
      return {
        ...pick(type, ['key', 'serviceName', 'criteriaSchema']),
        columns: type.columns.map((fieldName) => ({ fieldName, isEnabled: true })),
      }
    },

    'GET /templates': (call) =>
      pageOf(templatesFor(insistOnOwner(call)), withoutWords(call), {}, (one) => showTemplate(one, call)),
    'GET /templates/me': (call) =>
      pageOf(
        templatesFor(call).filter((one) => mayUse(one, call)),
        withoutWords(call),
        {},
        (one) => showTemplate(one, call),
      ),
    // Also one that has been hidden or deleted since, for the reports that were built on it.
    'GET /templates/:id': (call) => showTemplate(findTemplate(call), call),
    'POST /templates': (call) => {
      // The parent id is taken out of the body, since it chooses the template to copy and isn't a
      // field to change.
      const { parentId, ...sent } = insistOnOwner(call).body<Partial<ServerTemplate>>()
      const parent = call.data.reportTemplates.get(parentId)
      const record = newRecord()
      // The order of the spreads decides who wins: the parent's fields first, then what was sent,
      // then the new identity. Neither the parent nor the sender can therefore set the id, key,
      // type or owner.
      const made = {
        ...parent,
        ...readTemplate(sent, parent),
        ...record,
        key: record.id,
        type: 'Custom' as const,
        parentId: parent.id,
        parentKey: parent.key,
        accountId: call.me.accountId,
        createdById: call.me.id,
      }
      return showTemplate(call.data.reportTemplates.add(made), call)
    },
    'PATCH /templates/:id': (call) => {
      // Of a system template only the state can change. If a new name is sent along with "Hidden",
      // the template is hidden and the name is ignored.
      const template = findTemplate(insistOnOwner(call))
      const sent = call.body<Partial<ServerTemplate>>()
      const changes = template.type === 'System' ? pick(sent, ['state']) : readTemplate(sent, template)
      return showTemplate(call.data.reportTemplates.change(template.id, changes), call)
    },
    'POST /templates/:id/permissions': (call) => {
      // The sent rules replace the old ones entirely; an empty list opens the template to
      // everybody.
      const { rules } = insistOnOwner(call).body<{ rules: TemplateRule[] }>()
      return showTemplate(call.data.reportTemplates.change(findTemplate(call).id, { rules: rules.map(readRule) }), call)
    },
    'DELETE /templates/:id': (call) => removeTemplate(call, call.params.id),
    'POST /templates/delete': (call) => {
      // Each id goes through the same checks as a single deletion, so the right is asked for
      // inside removeTemplate.
      const { templateIds } = call.body<{ templateIds: string[] }>()
      templateIds.forEach((id) => removeTemplate(call, id))
      return { result: true }
    },

    'GET /schedules': (call) => pageOfSchedules(schedulesFor(call), call),
    'GET /schedules/me': (call) =>
      pageOfSchedules(
        schedulesFor(call).filter(({ authorId }) => authorId === call.me.id),
        call,
      ),
    'GET /schedules/:id': (call) => showSchedule(findSchedule(call), call),
    'POST /schedules': (call) => {
      // Defaults come first, then the checked fields, then what the server decides, such as author
      // and location. Without a name the report is called after its template. The plan counts from
      // the moment of creation, so earlier dates of its recurrence aren't made up for.
      const { me, data, login } = call
      const sent = call.body<Partial<WrittenReportSchedule>>()
      const template = templateFor(sent.reportRequest, call)
      const record = newRecord()
      const schedule: ReportSchedule = {
        ...record,
        notification: { subject: '', message: '' },
        recipients: [],
        history: { type: 'Latest' },
        recurrence: null,
        ...readSchedule(sent, call),
        name: sent.name ?? template.name,
        reportRequest: settled(sent.reportRequest, template),
        templateId: template.id,
        accountId: me.accountId,
        authorId: me.id,
        locationId: login.networkId ?? me.homeNetworkId,
        plannedSince: record.createdAt,
      }
      return showSchedule(data.reportSchedules.add(schedule), call)
    },
    'PATCH /schedules/:id': (call) => {
      const before = findSchedule(call)
      const { reportRequest, ...sent } = call.body<Partial<WrittenReportSchedule>>()
      // Has to run before anything is stored. The request is put back beside the other fields,
      // because a new request and new recipients are judged together.
      refuseToShowMore(before, { ...sent, reportRequest }, call)
      // Passing the schedule as it was lets it keep a template that is hidden or deleted by now,
      // and locked values that it already had. Without a new request neither template nor request
      // is touched.
      const template = reportRequest && templateFor(reportRequest, call, before)
      const changed = call.data.reportSchedules.change(before.id, {
        ...readSchedule(sent, call),
        ...(template && { templateId: template.id, reportRequest: settled(reportRequest, template, before) }),
        // What a new plan says about the past doesn't count.
        ...('recurrence' in sent && { plannedSince: new Date().toISOString() }),
      })
      return showSchedule(changed, call)
    },
    'POST /schedules/:id/copy': (call) => {
      // The copy belongs to whoever makes it, and starts without a past: the last run is dropped
      // and the plan counts from now. Request, recipients and recurrence are taken over.
      const { me, data } = call
      const original = omit(findSchedule(call), ['lastRunAt', 'lastRunStatus'])
      const record = newRecord()
      const copy = { ...original, ...record, authorId: me.id, plannedSince: record.createdAt }
      return showSchedule(data.reportSchedules.add(copy), call)
    },
    'DELETE /schedules/:id': (call) => call.data.reportSchedules.remove(findSchedule(call).id),
    'POST /schedules/:id/generate': (call) => {
      const schedule = findSchedule(call)
      const author = authorOf(schedule, call.data)
      if (!author) throw new Refusal(400, 'Whoever made this report isn’t here any more.')
      // The file is made with the author's rights only if the caller could see all of it anyway.
      // Otherwise the caller's own rights apply, and the file may hold fewer lines than the
      // author's.
      const eyes = maySeeAllOf(schedule, call) ? author : call
      return showJob(beginJob(schedule.reportRequest, eyes, { fileName: schedule.name, askedById: call.me.id }), call)
    },
    'POST /schedules/:id/run': (call) => {
      // Run needs only the id, and a false result becomes the refusal below.
      if (!runReport(findSchedule(call).id, call.data))
        throw new Refusal(400, 'The service that this report is about doesn’t answer any more.')
      return { result: true }
    },

    'POST /jobs': (call) => {
      // Nothing has been saved before, so there is no older request whose locked values could be
      // kept.
      const request = call.body<ReportRequest>()
      const template = templateFor(request, call)
      // A missing limit gives null, which Number turns into 0.
      const limit = Number(new URL(call.request.url).searchParams.get('limit'))
      return showJob(beginJob(settled(request, template), call, { fileName: template.name, limit }), call)
    },
    'GET /jobs': (call) =>
      pageOf(
        call.data.reportJobs.all().filter(({ askedById }) => askedById === call.me.id),
        call,
        {},
        (one) => showJob(one, call),
      ),
    'GET /jobs/:id': (call) => {
      // Somebody else's job gets a 404 rather than a 403, so the answer doesn't tell that it
      // exists.
      const { id, polls, askedById } = call.data.reportJobs.get(call.params.id)
      if (askedById !== call.me.id) throw new Refusal(404)
      // Asking is what moves a job along: the raised count is stored, and showJob reads the status
      // from it. The list of jobs leaves the count alone.
      return showJob(call.data.reportJobs.change(id, { polls: polls + 1 }), call)
    },
  }),
})

/**
 * Gives the call back, so that the check can stand inside the expression that uses it.
 */
function insistOnOwner(call: Call): Call {
  if (!hasRight(call.me, '#')) throw new Refusal(403)
  return call
}

/**
 * System templates are shared by all accounts; the others are seen only within their own.
 */
const templatesFor = ({ data, me }: Call): ReportTemplate[] =>
  data.reportTemplates.all().filter((one) => one.type === 'System' || isOfSameAccount(one, me))

/**
 * Owners get any template of their account, hidden ones included, and others only those they may
 * use.
 */
function findTemplate(call: Call, wanted = call.params.id): ReportTemplate {
  const template = templatesFor(call).find(({ id }) => id === wanted)
  if (template && (hasRight(call.me, '#') || mayUse(template, call))) return template
  // The last resort is for old reports: if a schedule that the caller can see was built on this
  // template, it is looked up among all that ever existed. Without such a schedule the answer is
  // 404.
  const isInUse = schedulesFor(call).some(({ templateId }) => templateId === wanted)
  const gone = isInUse && call.data.reportTemplates.ever().find(({ id }) => id === wanted)
  if (!gone) throw new Refusal(404)
  return gone
}

/** Without a rule everybody. Owners, too, are offered only what is meant for them. */
function mayUse({ state, rules: [rule] }: ReportTemplate, { me }: Pick<Call, 'me'>): boolean {
  // Only the first filter of the first rule counts. Its targets are alternatives: one that names
  // the person or one of their groups is enough, and without targets everybody is meant. A hidden
  // template is refused in either case.
  const targets = rule?.filters[0]?.criteria ?? []
  const isMeant = targets.length === 0 || targets.some(({ value }) => value === me.id || me.groupIds.includes(value))
  return state === 'Visible' && isMeant
}

/**
 * Works for new templates and for changes, so absent fields are left alone: a missing name is
 * fine, a blank one isn't. Fields outside this list are dropped.
 */
function readTemplate(sent: Partial<ServerTemplate>, before: ReportTemplate): Partial<ReportTemplate> {
  const { rules, ...changes } = pick(sent, [
    'name',
    'description',
    'state',
    'criteria',
    'columns',
    'columnsState',
    'rules',
  ])
  if (changes.name?.trim() === '') throw new Refusal(400, 'A template needs a name.')
  // A required criterion that is locked without a value could never be filled in by anybody.
  // Locking "Which days" with no period is refused for this reason.
  const missing = before.criteriaSchema.find(
    ({ name, validation }) =>
      validation?.isRequired && changes.criteria?.[name]?.state === 'Locked' && !changes.criteria[name]?.value,
  )
  if (missing) throw new Refusal(400, `“${missing.displayName}” is locked, and has no value.`)
  return { ...changes, ...(rules && { rules: rules.map(readRule) }) }
}

/** Whom they name is looked up each time. */
const readRule = ({ filters }: TemplateRule): TemplateRule => ({
  filters: filters.map(({ criteria }) => ({
    criteria: criteria.map(({ operator, targetType, value }) => ({ operator, targetType, value })),
  })),
})

/**
 * A removed template is still found through ever(), so the reports built on it can go on showing
 * its name and using it.
 */
function removeTemplate(call: Call, id: string | undefined): void {
  const template = findTemplate(insistOnOwner(call), id)
  if (template.type === 'System') throw new Refusal(400, 'This template belongs to the system.')
  call.data.reportTemplates.remove(template.id)
}

/**
 * Adds names and pictures to the targets of the rules for display. They aren't stored when a
 * client sends them back, because readRule keeps only operator, type and value.
 */
function showTemplate({ createdById, rules, ...template }: ReportTemplate, call: Call): ServerTemplate {
  const { data } = call
  return {
    ...omit(template, ['accountId']),
    createdBy: data.people.find(createdById)?.displayName,
    rules: rules.map(({ filters }) => ({
      filters: filters.map(({ criteria }) => ({
        criteria: criteria.map((target) => {
          // The person is looked up only for user targets. One that is gone gets no name, but the
          // target itself stays in the answer.
          const person = target.targetType === TargetType.UserId ? data.people.find(target.value) : undefined
          const group = data.userGroups.find(target.value)
          return {
            ...target,
            ...(person && { user: { name: person.displayName, avatar: pictureOf(person, call) ?? undefined } }),
            ...(group && { userGroup: { name: group.name } }),
          }
        }),
      })),
    })),
  }
}

/** Whoever administers a location looks after the reports there, whoever has made them. */
const schedulesFor = ({ me, data }: Call): ReportSchedule[] =>
  data.reportSchedules
    .all()
    .filter((one) => isOfSameAccount(one, me) && (one.authorId === me.id || administers(me, one.locationId, data)))

/**
 * A schedule that exists but lies outside the caller's locations looks the same as one that
 * doesn't exist.
 */
function findSchedule(call: Call): ReportSchedule {
  const schedule = schedulesFor(call).find(({ id }) => id === call.params.id)
  if (!schedule) throw new Refusal(404)
  return schedule
}

/** Whether a report, which holds what its author may see, has nothing that is hidden from whoever asks. */
function maySeeAllOf(schedule: ReportSchedule, { me, data }: Call): boolean {
  // The caller sees everything if the author is gone, is the caller, or has no right that the
  // caller lacks.
  const author = authorOf(schedule, data)?.me
  if (!author || author.id === me.id || author.rights.every((right) => hasRight(me, right))) return true
  // For a report about a place it is enough to administer the chosen location. The entry is
  // compared by identity, so a report type must list the shared locationEntry itself; a copy with
  // another label wouldn't be recognised here.
  const { reportTypeKey, criteria } = schedule.reportRequest
  const isAboutPlace = reportTypes.some(
    (one) => one.key === reportTypeKey && one.criteriaSchema.includes(locationEntry),
  )
  return isAboutPlace && administers(me, String(criteria.location ?? ''), data)
}

/** Nobody gets to see more by changing somebody else's report, or by sending it to themselves. */
function refuseToShowMore(
  before: ReportSchedule,
  { reportRequest = before.reportRequest, recipients = [] }: Partial<WrittenReportSchedule>,
  call: Call,
): void {
  // Only criteria and columns count as content, and missing columns equal an empty list. Renaming
  // a report or giving it another plan therefore passes.
  const contentOf = ({ criteria, columns = [] }: ReportRequest) => [criteria, columns]
  const isOther = !isDeepStrictEqual(contentOf(reportRequest), contentOf(before.reportRequest))
  // Taking recipients away is no reason to refuse; a single new one is.
  const isForMore = recipients.some((id) => !before.recipients.includes(id))
  // Both the old and the new request have to be visible in full. Otherwise somebody who
  // administers one location could point a colleague's report at another.
  const maySee = [before, { ...before, reportRequest }].every((one) => maySeeAllOf(one, call))
  if ((isOther || isForMore) && !maySee)
    throw new Refusal(403, 'This report holds more than you may see. Copy it, and change your own.')
}

/** Reports keep theirs, also when nobody may build on it any more. */
function templateFor(request: ReportRequest | undefined, call: Call, before?: ReportSchedule): ReportTemplate {
  // Requests name their template by key, whereas schedules keep its id.
  const isWanted = ({ key }: ReportTemplate) => key === request?.reportTemplateKey
  // The schedule's present template is tried first, without asking whether it is still offered.
  // Any other has to exist now and be open to the caller: the first failure gives 400, the second
  // 403.
  const own = call.data.reportTemplates.ever().find(({ id }) => id === before?.templateId)
  if (own && isWanted(own)) return own
  const template = templatesFor(call).find(isWanted)
  if (!template) throw new Refusal(400, 'This template doesn’t exist any more.')
  if (!mayUse(template, call)) throw new Refusal(403)
  return template
}

/** What a template locks nobody changes. Reports that are older keep what they had. */
function settled(
  request: ReportRequest | undefined,
  { key, reportTypeKey, criteria, criteriaSchema }: ReportTemplate,
  before?: ReportSchedule,
): ReportRequest {
  // Goes through the schema rather than the sent values, so a lock on a criterion is checked even
  // if the request doesn't mention it.
  const sent = request?.criteria ?? {}
  for (const { name, displayName } of criteriaSchema) {
    const { state, value } = criteria[name] ?? {}
    // Values may be objects, such as a period, so they are compared as JSON, with a missing one as
    // null. "Displays that are off" locks the status to "Offline", so "Online" is refused; it also
    // locks the location without a value, so naming any location is refused.
    const allowed = [value, before?.reportRequest.criteria[name]].map((one) => JSON.stringify(one ?? null))
    if (state === 'Locked' && !allowed.includes(JSON.stringify(sent[name] ?? null)))
      throw new Refusal(403, `The template says what “${displayName}” is.`)
  }
  // Both keys come from the template, so a request can't combine one template with another report
  // type.
  return { reportTemplateKey: key, reportTypeKey, criteria: sent, columns: request?.columns }
}

/**
 * Serves creation and change alike, so only fields that were sent are checked.
 */
function readSchedule(sent: Partial<WrittenReportSchedule>, { data }: Call): Partial<WrittenReportSchedule> {
  const changes = pick(sent, ['name', 'notification', 'recipients', 'history', 'recurrence'])
  // A name may be left out, but if it is sent it can't be blank.
  if ('name' in changes && !changes.name?.trim()) throw new Refusal(400, 'A report needs a name.')
  // One unknown id is enough to refuse the whole list.
  if (changes.recipients?.some((id) => !data.people.find(id))) throw new Refusal(400, 'Nobody knows one of them.')
  return changes
}

/**
 * Account, author, location and the start of the plan stay on the server.
 */
function showSchedule(schedule: ReportSchedule, call: Call) {
  const { recipients, ...shown } = omit(schedule, ['accountId', 'authorId', 'locationId', 'plannedSince'])
  return {
    ...shown,
    recipients: recipients.flatMap((id) => {
      // Recipients who are gone are left out of the answer, but their ids remain in the record.
      const person = call.data.people.find(id)
      return person ? [{ id, name: person.displayName, avatar: pictureOf(person, call) ?? undefined }] : []
    }),
  }
}

/**
 * Names are filled in before paging, because the search runs over template and author names too.
 * The location is carried along only for the filter and removed from each item at the end.
 */
const pageOfSchedules = (schedules: ReportSchedule[], call: Call) =>
  pageOf(
    schedules.map((one) => listSchedule(one, call.data)),
    call,
    {
      search: ['name', 'templateName', 'createdBy'],
      filters: {
        // A schedule matches if its own location or one above it was chosen, so picking a parent
        // location also finds the reports of the places below.
        locationIds: ({ locationId }, ids) =>
          [locationId, ...withLocationsAbove(locationId, call.data)].some((id) => ids.includes(id)),
      },
    },
    (item) => omit(item, ['locationId']),
  )

/** With what lists are searched by. */
type ListedSchedule = ReportScheduleListItem & { createdByUserId: string; locationId: string }

/**
 * The next run isn't stored, but worked out from the schedule each time it is listed.
 */
function listSchedule(schedule: ReportSchedule, data: Data): ListedSchedule {
  // Deleted templates are searched as well, so older reports keep showing their template and
  // service.
  const template = data.reportTemplates.ever().find(({ id }) => id === schedule.templateId)
  return {
    ...pick(schedule, ['createdAt', 'lastRunAt', 'lastRunStatus']),
    id: schedule.id,
    name: schedule.name,
    templateName: template?.name,
    serviceName: template?.serviceName,
    nextRunAt: nextReportAt(schedule),
    createdBy: data.people.find(schedule.authorId)?.displayName,
    createdByUserId: schedule.authorId,
    locationId: schedule.locationId,
  }
}

/**
 * The status isn't stored either: it follows from the number of polls and from whether there are
 * lines.
 */
function showJob(job: ReportJob, { origin }: Pick<Call, 'origin'>): ServerJob {
  const { id, polls, lines } = job
  // A count of 0 is pending, 1 and 2 are processing, and from 3 on the outcome is shown.
  if (polls < pollsNeeded) return { id, status: polls === 0 ? ReportJobStatus.Pending : ReportJobStatus.Processing }
  // An empty list of lines still counts as completed, and its file has only headings; missing
  // lines mean failure. The link is made absolute with the origin of the current call.
  return lines ? { id, status: ReportJobStatus.Completed, result: origin + pathOfFile(job) } : { id, status: 'Failed' }
}
