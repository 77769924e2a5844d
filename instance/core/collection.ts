import { isOfSameAccount } from './accounts'
import type { Records, Tables } from './data'
import { cursorPageOf, pageOf, type Choice } from './lists'
import { Refusal } from './refusal'
import type { Call, Operations } from './service'
import { merge, omit, pick, type Table } from './table'

export interface Rules<Item, Shown> extends Choice<Shown> {
  /** What clients see of a record. */
  show(item: Item, call: Call): Shown
  /** Without it, everybody who has signed in sees all of their account's. */
  maySee?(item: Item, call: Call): boolean
  /** Also asked before one is added. Without it, nobody may. */
  mayChange?(item: Item, call: Call): boolean
  /** The fields that clients may set; without it, all. */
  settable?: (keyof Item)[]
  /** What is wrong with which field of a record as somebody wants it to be. */
  faultsIn?(item: Item, call: Call): Record<string, string>
  /** Makes a record of what somebody sent, beginning with `newRecord()`. Without it, nobody can add any. */
  create?(sent: Partial<Item>, call: Call): Item
}

export interface Collection<Item> {
  operations: Operations
  /** A page of these records, or of all. */
  page(call: Call, items?: Item[]): unknown
  cursorPage(call: Call, cursorName: 'nextPage' | 'nextPageCursor', items?: Item[]): unknown
}

/**
 * What clients can do with the records of a table: list and read them and, where the rules allow it, add, change and
 * remove. Parameters in the collection's path choose by the field of that name: "/feeds/:feedId/members" has the
 * members whose `feedId` is the one in the path.
 */
export function collection<Kind extends keyof Records, Shown extends { id: string }>(
  kind: Kind,
  {
    show,
    maySee = () => true,
    mayChange = () => false,
    settable,
    faultsIn,
    create,
    ...choice
  }: Rules<Records[Kind], Shown>,
): Collection<Records[Kind]> {
  type Item = Records[Kind]
  const tableIn = (data: Tables): Table<Item> => data[kind]

  const isHere = (item: Item, call: Call) =>
    isOfSameAccount(item, call.me) &&
    maySee(item, call) &&
    Object.entries(placeOf(call)).every(([field, value]) => Reflect.get(item, field) === value)

  const showAll = (call: Call, items = tableIn(call.data).all()) =>
    items.filter((item) => isHere(item, call)).map((item) => show(item, call))

  function find(call: Call): Item {
    const item = tableIn(call.data).get(call.params.id)
    if (!isHere(item, call)) throw new Refusal(404)
    return item
  }

  function allowed(item: Item, call: Call): Item {
    if (!mayChange(item, call)) throw new Refusal(403)
    return item
  }

  function sentIn(call: Call): Partial<Item> {
    const sent = call.body<Partial<Item> | undefined>() ?? {}
    return settable ? pick(sent, settable) : sent
  }

  /** Without all that clients may set: a PUT brings the whole record. */
  function emptied(item: Item): Partial<Item> {
    const fields = settable ?? Object.keys(omit(item, ['id', 'createdAt', 'updatedAt', 'picture', 'accountId']))
    return Object.fromEntries(fields.map((field) => [field, undefined])) as Partial<Item>
  }

  /** Asks before and after, so that nobody moves a record to where they have no rights. */
  function change(call: Call, changesTo: (item: Item) => Partial<Item>): Shown {
    const item = allowed(find(call), call)
    const changes = changesTo(item)
    sound(allowed({ ...item, ...changes }, call), call)
    return show(tableIn(call.data).change(item.id, changes), call)
  }

  function sound(item: Item, call: Call): Item {
    const errors = faultsIn?.(item, call) ?? {}
    if (Object.keys(errors).length > 0) throw new Refusal(400, { errors })
    return item
  }

  const page: Collection<Item>['page'] = (call, items) => pageOf(showAll(call, items), call, choice)

  return {
    page,
    cursorPage: (call, cursorName, items) => cursorPageOf(showAll(call, items), call, choice, cursorName),
    operations: {
      'GET /': (call) => page(call),
      'GET /:id': (call) => show(find(call), call),
      'POST /': (call) => {
        if (!create) throw new Refusal(403)
        const item = { ...create(sentIn(call), call), ...placeOf(call) }
        return show(tableIn(call.data).add(sound(allowed(item, call), call)), call)
      },
      'PUT /:id': (call) => change(call, (item) => ({ ...emptied(item), ...placeOf(call), ...sentIn(call) })),
      'PATCH /:id': (call) => change(call, (item) => merge(item, sentIn(call))),
      'DELETE /:id': (call) => tableIn(call.data).remove(allowed(find(call), call).id),
      // All or none of those whose ids are sent.
      'DELETE /': (call) =>
        (call.body<string[] | undefined>() ?? [])
          .map((id) => allowed(find({ ...call, params: { ...call.params, id } }), call))
          .forEach(({ id }) => tableIn(call.data).remove(id)),
    },
  }
}

/** The parameters in the collection's own path. */
const placeOf = ({ params }: Call) => Object.fromEntries(Object.entries(params).filter(([name]) => name !== 'id'))
