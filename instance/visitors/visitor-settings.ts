import type { ServerVisitorConfig, VisitorChoice, VisitorField } from '~/data/visitors/visitor-settings'
import { collection } from '../core/collection'
import { setting } from '../core/data'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { newRecord, merge, type Stored } from '../core/table'

type Choice = Stored & Omit<VisitorChoice, 'id'>
type Field = Stored & Omit<VisitorField, 'id'>

declare module '../core/data' {
  interface Records {
    visitorTypes: Choice
    visitPurposes: Choice
    visitorFields: Field
  }
  interface Settings {
    visitorConfiguration: Omit<ServerVisitorConfig, 'visitorFields' | 'visitorTypes' | 'visitorPurposes'>
  }
}

const configuration = setting('visitorConfiguration', {
  isVisitorPhotoRequired: false,
  isVisitorEmailRequired: false,
  retentionPolicies: [],
  isHostPrivacyEnabled: false,
  notification: { isEmailNotificationEnabled: true, isPushNotificationEnabled: true },
})

const choices = (kind: 'visitorTypes' | 'visitPurposes') =>
  collection(kind, {
    show: showChoice,
    search: ['label'],
    mayChange: mayChangeSettings,
    settable: ['key', 'label', 'name', 'isDisabled', 'order'],
    create: (sent, { data }): Choice => ({
      ...newRecord(),
      key: sent.key ?? (sent.label ?? '').toLowerCase().replaceAll(/\W+/g, '-'),
      label: sent.label ?? '',
      isDisabled: false,
      order: data[kind].all().length + 1,
      ...sent,
    }),
  })

const fields = collection('visitorFields', {
  show: (field): VisitorField => field,
  mayChange: mayChangeSettings,
  create: (sent, { data }): Field => ({ ...newRecord(), order: data.visitorFields.all().length, ...sent }),
})

export const settingCollections = {
  '/configurations/me/visitpurposes': choices('visitPurposes'),
  '/configurations/me/visitortypes': choices('visitorTypes'),
}

export const settingOperations: Operations = {
  'GET /users/me/configuration/visitpurposes': (call) =>
    settingCollections['/configurations/me/visitpurposes'].page(call, offered(call.data.visitPurposes.all())),
  'GET /users/me/configuration/visitortypes': (call) =>
    settingCollections['/configurations/me/visitortypes'].page(call, offered(call.data.visitorTypes.all())),

  'GET /configurations/me': (call) => showConfiguration(call),
  'GET /users/me/configurations': (call) => showConfiguration(call),
  'PATCH /configurations/me': (call) => {
    if (!mayChangeSettings(undefined, call)) throw new Refusal(403)
    const { visitorFields, ...changes } = call.body<Partial<ServerVisitorConfig>>()
    Object.assign(configuration(call.data), merge(configuration(call.data), changes))
    visitorFields?.forEach(({ id, ...field }) => call.data.visitorFields.change(id, field))
    return showConfiguration(call)
  },
  'POST /configurations/me/visitorfields': (call) => {
    fields.operations['POST /']?.(call)
    return showConfiguration(call)
  },
  'PATCH /configurations/me/visitorfields/:id': (call) => {
    fields.operations['PATCH /:id']?.(call)
    return showConfiguration(call)
  },
  'DELETE /configurations/me/visitorfields/:id': (call) => fields.operations['DELETE /:id']?.(call),
  'POST /configurations/me/visitorfields/delete': (call) => {
    fields.operations['DELETE /']?.(call)
    return { result: true }
  },
}

function showConfiguration({ data, query }: Call): ServerVisitorConfig {
  const { visitortype: type } = query
  const isAsked = ({ visitorTypes = [] }: Field) => !type || visitorTypes.length === 0 || visitorTypes.includes(type)
  return {
    ...configuration(data),
    visitorFields: data.visitorFields.all().filter(isAsked),
    visitorPurposes: data.visitPurposes.all(),
    visitorTypes: data.visitorTypes.all(),
  }
}

function showChoice(choice: Choice): Choice {
  return choice
}

const offered = (choices: Choice[]) => choices.filter(({ isDisabled }) => !isDisabled)

function mayChangeSettings(_: unknown, { me }: Call): boolean {
  return hasRight(me, 'visitors.rw')
}
