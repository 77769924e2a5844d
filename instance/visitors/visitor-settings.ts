/*
 * Serves what an account has settled about its visitors: the types and purposes to choose from,
 * the extra questions, and the switches. Choices and questions lie in tables of their own, while
 * the switches lie on the account and are laid over defaults whenever they are read. Each list is
 * wrapped by `inOrder`, which sorts its pages and renumbers it after a move. Adding or changing a
 * question through its own route runs the collection's operation and then answers with the
 * configuration that `showConfiguration` puts together afresh.
 */
import type { ServerVisitorConfig, VisitorChoice, VisitorQuestion } from '~/data/visitors/visitor-settings'
import { type Collection, collection } from '../core/collection'
import { accountOf, isOfSameAccount, type Account } from '../core/accounts'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { idOfLocation, isAskedOf } from './questions'
import type { Call, Operations } from '../core/service'
import { newRecord, merge, type Stored, type Table } from '../core/table'

type Choice = Stored & Omit<VisitorChoice, 'id'>
type Field = Stored & Omit<VisitorQuestion, 'id'>

declare module '../core/data' {
  interface Records {
    visitorTypes: Choice
    visitPurposes: Choice
    visitorFields: Field
  }
}

declare module '../core/accounts' {
  interface Account {
    /** What it has settled about visitors, where that isn't as usual. */
    visitors?: Partial<Configuration>
  }
}

/**
 * The three lists are read from their own tables, so the type of what lies on the account leaves
 * them out.
 */
type Configuration = Omit<ServerVisitorConfig, 'visitorFields' | 'visitorTypes' | 'visitorPurposes'>

/**
 * What the account has settled replaces the defaults one level deep: its own `notification` takes
 * the place of both switches at once. An account without settings gets the defaults as they are,
 * since spreading undefined adds nothing.
 */
export const visitorSettingsOf = ({ visitors }: Pick<Account, 'visitors'>): Configuration => ({
  isVisitorPhotoRequired: false,
  isVisitorEmailRequired: false,
  retentionPolicies: [],
  isHostPrivacyEnabled: false,
  notification: { isEmailNotificationEnabled: true, isPushNotificationEnabled: true },
  ...visitors,
})

const choices = (kind: 'visitorTypes' | 'visitPurposes') =>
  inOrder(
    collection(kind, {
      show: showChoice,
      search: ['label'],
      mayChange: mayChangeSettings,
      settable: ['key', 'label', 'name', 'isDisabled', 'order'],
      // Without a key, one is made from the label: "Job Interview" becomes "job-interview", as
      // each run of characters that are neither letters nor digits turns into one hyphen. Choices
      // count from 1, so with four in the table the new one gets 5, unless an order was sent.
      create: (sent, { data, me }): Choice => ({
        ...newRecord(),
        accountId: me.accountId,
        key: sent.key ?? (sent.label ?? '').toLowerCase().replaceAll(/[^\p{L}\p{N}]+/gu, '-'),
        label: sent.label ?? '',
        isDisabled: false,
        order: data[kind].all().length + 1,
        ...sent,
      }),
    }),
    (data) => data[kind],
    1,
  )

const fields = inOrder(
  collection('visitorFields', {
    show: (field): VisitorQuestion => field,
    mayChange: mayChangeSettings,
    // Questions count from 0, unlike the choices, so the number of those already there is the next
    // position: the third gets 2.
    create: (sent, { data, me }): Field => ({
      ...newRecord(),
      accountId: me.accountId,
      order: data.visitorFields.all().length,
      ...sent,
    }),
  }),
  (data) => data.visitorFields,
  0,
)

export const settingCollections = {
  '/configurations/me/visitpurposes': choices('visitPurposes'),
  '/configurations/me/visitortypes': choices('visitorTypes'),
}

export const visitorSettingOperations: Operations = {
  'GET /users/me/configuration/visitpurposes': (call) =>
    settingCollections['/configurations/me/visitpurposes'].page(call, offered(call.data.visitPurposes.all())),
  'GET /users/me/configuration/visitortypes': (call) =>
    settingCollections['/configurations/me/visitortypes'].page(call, offered(call.data.visitorTypes.all())),

  'GET /configurations/me': (call) => showConfiguration(call),
  'GET /users/me/configurations': (call) => showConfiguration(call),
  'PATCH /configurations/me': (call) => {
    // Asked here because the account and the questions are changed straight in their tables below,
    // past the `mayChange` of the collection.
    if (!mayChangeSettings(undefined, call)) throw new Refusal(403)
    const { visitorFields, ...changes } = call.body<Partial<ServerVisitorConfig>>()
    const account = accountOf(call.me, call.data)
    call.data.accounts.change(account.id, { visitors: merge(visitorSettingsOf(account), changes) })
    // Questions have their own table, so they are taken out of the body and changed one by one;
    // those that the body doesn't name aren't touched.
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

/**
 * Only the questions heed the query. With `locationid` those asked at that place remain; without
 * it their locations are emptied before `isAskedOf` looks at them, while `visitortype` is passed
 * on either way. Disabled types and purposes stay in, unlike in the lists under `/users/me`.
 */
function showConfiguration({ data, query, me }: Call): ServerVisitorConfig {
  const { visitortype: visitorType, locationid: placeId } = query
  // Whoever names no place wants to see them all.
  const isAsked = (field: Field) =>
    isAskedOf(placeId ? field : { ...field, locations: [] }, { visitorType, placeId }, data)
  const own = <Item extends Ordered>(items: Item[]) => sorted(items.filter((item) => isOfSameAccount(item, me)))
  return {
    ...visitorSettingsOf(accountOf(me, data)),
    visitorFields: own(data.visitorFields.all())
      .filter(isAsked)
      .map(({ locations = [], ...field }) => ({
        ...field,
        locations: locations.flatMap((one) => {
          // A location that isn't found leaves `id` undefined, and the empty list then makes it
          // vanish from the answer.
          const { id, name, type } = data.locations.find(idOfLocation(one)) ?? {}
          return id ? { id, name, type } : []
        }),
      })),
    visitorPurposes: own(data.visitPurposes.all()),
    visitorTypes: own(data.visitorTypes.all()),
  }
}

/** A list that people put in order themselves. Where one goes, the others make room. */
function inOrder<Item extends Ordered>(
  items: Collection<Item>,
  tableIn: (data: Data) => Table<Item>,
  firstOrder: number,
): Collection<Item> {
  // Sorting comes before the page is cut, so the order holds across pages. Without a choice of
  // rows the whole table is taken.
  const page: Collection<Item>['page'] = (call, wanted = tableIn(call.data).all()) => items.page(call, sorted(wanted))
  // The ordinary change runs first; if it throws, nothing is renumbered. The others move only when
  // an `order` was sent.
  const patch = (call: Call) => {
    const answer = items.operations['PATCH /:id']?.(call)
    const { order } = call.body<{ order?: number }>()
    if (order === undefined) return answer
    const table: Table<Ordered> = tableIn(call.data)
    const others = sorted(table.all()).filter(({ id }) => id !== call.params.id)
    // The moved one is put in among the others, and then all are numbered anew. With A, B, C at 1,
    // 2, 3 and C sent to 1, C goes in at index 0, which gives C 1, A 2, B 3. An order below the
    // first is held at index 0, and one beyond the end puts it last.
    others.toSpliced(Math.max(0, order - firstOrder), 0, table.get(call.params.id)).forEach(({ id }, index) => {
      table.change(id, { order: firstOrder + index })
    })
    return answer
  }
  // `page` is replaced as well as `GET /`, since other routes call it directly and would otherwise
  // get an unsorted list.
  return { ...items, page, operations: { ...items.operations, 'GET /': (call) => page(call), 'PATCH /:id': patch } }
}

type Ordered = Stored & { order?: number }

/**
 * Those without an order count as 0, and equal ones keep their places, as the sort is stable. The
 * list given stays untouched.
 */
const sorted = <Item extends Ordered>(items: Item[]): Item[] =>
  items.toSorted((one, other) => (one.order ?? 0) - (other.order ?? 0))

function showChoice(choice: Choice): Choice {
  return choice
}

const offered = (choices: Choice[]) => choices.filter(({ isDisabled }) => !isDisabled)

function mayChangeSettings(_: unknown, { me }: Call): boolean {
  return hasRight(me, 'visitors.rw')
}
