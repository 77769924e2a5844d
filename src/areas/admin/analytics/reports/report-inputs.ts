import dayjs from 'dayjs'
import type { CriteriaSchemaEntry, ReportTemplate } from '~/data/reports/report'
import type { DayInstants } from '~/kit/pickers/day-instants'
import { type FieldType, type FormField, listIn, partsIn } from '~/parts/forms/form-field'
import { isRecord } from '~/platform/records'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'

/** A question about what a report should hold. */
export interface ReportFormInput extends FormField {
  /** By whose clocks its days are meant: those of whoever chose them first. */
  timeZone?: string
}

type Criteria = Readonly<Record<string, unknown>>

/** The questions of a template, in their order and without answers. */
export const convertSchemaToFormInputs = (schema: readonly CriteriaSchemaEntry[]): ReportFormInput[] =>
  schema.map((entry) => {
    const { name, displayName, placeholder, validation } = entry
    return {
      id: name,
      displayName,
      placeholder,
      isRequired: validation?.isRequired ?? false,
      options: { placeholder },
      ...describeType(entry),
    }
  })

/** A form for the author of a report. Without `stored`, for a new one, it begins with what the template proposes. */
export function createReportInputs({ criteriaSchema, criteria }: ReportTemplate, stored?: Criteria): ReportFormInput[] {
  return convertSchemaToFormInputs(criteriaSchema).map((input) => {
    const { state, value } = criteria[input.id] ?? {}
    const isLocked = state === 'Locked'
    // What somebody has emptied isn't stored, and mustn't come back.
    const own = stored?.[input.id] ?? (stored && !isLocked ? undefined : value)
    const answered = { ...answer(input, own), isHidden: isLocked }
    // The days that a template proposes are those of whoever makes the report.
    return stored || isLocked ? answered : { ...answered, timeZone: undefined }
  })
}

/** A form for whoever prepares a template for others. */
export const createTemplateInputs = ({ criteriaSchema, criteria }: ReportTemplate): ReportFormInput[] =>
  convertSchemaToFormInputs(criteriaSchema).map((input) => {
    const { state, value } = criteria[input.id] ?? {}
    const isLocked = state === 'Locked'
    return { ...answer(input, value), locked: isLocked, readOnly: isLocked }
  })

/** What is sent of the answers. Nothing of those that are empty, "no" or "all". */
export const generateReportRequestCriteria = (inputs: readonly ReportFormInput[]): Record<string, unknown> =>
  Object.fromEntries(
    inputs.flatMap((input) => {
      const value = readAnswer(input, inputs)
      return value === undefined ? [] : [[input.model?.id ?? input.id, value]]
    }),
  )

const sources: Readonly<Record<string, FieldType>> = {
  User: 'UserDropdown',
  Location: 'LocationDropdown',
  Visitor: 'VisitorDropdown',
}

function describeType({ type, placeholder, options = {} }: CriteriaSchemaEntry): Pick<FormField, 'type' | 'options'> {
  switch (type) {
    case 'Dropdown': {
      const source = sources[String(options.source)]
      return source ? { type: source } : { type: 'Dropdown', options: { placeholder, ...options } }
    }
    case 'Toggle':
      return { type: 'ToggleButton' }
    case 'Text':
    case 'Number':
      return { type: 'TextBox' }
    case 'DateRange':
      return listIn(options.customSourceValues).length > 0
        ? { type: 'PresetDateRange', options }
        : { type: 'DateRange', options: { placeholder: placeholder ?? 'Select start and end date' } }
    default:
      return { type: type as FieldType }
  }
}

/** With what is stored, as its control wants it. */
function answer(input: ReportFormInput, stored: unknown): ReportFormInput {
  if (stored === undefined || stored === null || stored === '') return input
  const { timeZone } = partsIn<{ timeZone: string }>(stored)
  return { ...input, ...(timeZone && { timeZone }), model: { id: input.id, value: toFormValue(input.type, stored) } }
}

interface StoredDays {
  startAt?: string
  endAt?: string
  pattern?: string
}

function toFormValue(type: FieldType | undefined, stored: unknown): unknown {
  const { startAt, endAt, pattern } = partsIn<StoredDays>(stored)
  switch (type) {
    case 'UserDropdown':
    case 'LocationDropdown':
      return { id: stored }
    case 'VisitorDropdown':
      // The field takes one.
      return { id: listIn(stored).length === 1 ? listIn(stored)[0] : stored }
    case 'DateRange':
      return { startDate: startAt, endDate: endAt }
    case 'PresetDateRange':
      // Without a zone, dates are read by the clocks of this device: people see the same days everywhere.
      if (startAt) return { startDate: dayjs(startAt).toDate(), endDate: endAt && dayjs(endAt).toDate() }
      return { pattern: pattern ?? stored }
    default:
      return stored
  }
}

function readAnswer({ type, model, timeZone }: ReportFormInput, inputs: readonly ReportFormInput[]): unknown {
  const value = model?.value
  if (!value) return undefined
  switch (type) {
    case 'UserDropdown':
    case 'LocationDropdown': {
      const { id } = partsIn<{ id: string }>(value)
      return id === 'all' ? undefined : id
    }
    case 'VisitorDropdown': {
      const { id } = partsIn<{ id: string | string[] }>(value)
      return id?.length ? [id].flat() : undefined
    }
    case 'DateRange': {
      const { startDate, endDate } = partsIn<DayInstants>(value)
      return startDate && endDate
        ? { startAt: dayjs(startDate).toISOString(), endAt: dayjs(endDate).toISOString() }
        : undefined
    }
    case 'PresetDateRange': {
      const { startDate, endDate, pattern } = partsIn<DayInstants & { pattern: string }>(value)
      const zone = { timeZone: findTimeZone(inputs) ?? timeZone ?? timeZoneHelper.getCurrentTimeZone().value }
      if (pattern) return { pattern, ...zone }
      return startDate && endDate ? { startAt: writeClock(startDate), endAt: writeClock(endDate), ...zone } : undefined
    }
    default:
      return isRecord(value) && Object.keys(value).length === 0 ? undefined : value
  }
}

/** Where the report itself asks whose clocks are meant. */
const findTimeZone = (inputs: readonly ReportFormInput[]) =>
  inputs
    .filter(({ type }) => type === 'TimeZone')
    .map(({ model }) => model?.value)
    .findLast((value) => typeof value === 'string' && value !== '')

const writeClock = (moment: DayInstants['startDate']) => dayjs(moment).format('YYYY-MM-DDTHH:mm:ss.SSS')
