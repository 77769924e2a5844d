import { observable, runInAction } from 'mobx'
import { readPlaces } from '~/data/reservations/places/place-saving'
import {
  resourceAdministrationClient,
  type UpsertedResource,
} from '~/data/reservations/places/resource-administration-client'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { announceAtEnd, announcingResources } from '~/data/reservations/places/resource-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isJustMade, isWithoutAnswer, saveOnce } from '~/platform/requests/lost-answers'
import { createTask } from '~/platform/requests/task'
import { cellsOf, type ImportedPlace, type ImportedPlaces } from './imported-places'
import { type PlaceSite, writePlace } from './written-places'

const rowsAtATime = 20

/**
 * Sends the rows of a workbook, some at a time. Those that are stored leave the list. After a failure, `run` once more sends
 * the rest: nothing is made twice, even if an answer got lost.
 */
export function createPlaceImport(places: ImportedPlaces, getSite: () => PlaceSite) {
  const state = observable({
    isRunning: false,
    /** From 0 to 1. */
    progress: 0,
    /** So many rows have left the list. */
    storedCount: 0,
  })
  const context: ImportContext = { getSite, made: [] }
  let waiting: Chunk[] | undefined
  let isStopped = false

  return {
    state,
    async run(): Promise<ImportOutcome> {
      waiting ??= divide(places.list.rows, context)
      const chunks = [...waiting]
      let reason: unknown
      runInAction(() => (state.isRunning = true))
      await announceAtEnd(async () => {
        for (const [index, chunk] of chunks.entries()) {
          if (isStopped) break
          runInAction(() => (state.progress = (index + 1) / chunks.length))
          try {
            // People may have taken some out since the last try.
            const rows = chunk.rows.filter((row) => places.list.rows.includes(row))
            await chunk.send(rows)
            waiting = waiting?.filter((one) => one !== chunk)
            runInAction(() => {
              rows.forEach(places.remove)
              state.storedCount += rows.length
            })
          } catch (failure) {
            reason = failure
            // The others would wait for an answer as long, and in vain.
            if (isWithoutAnswer(failure)) break
          }
        }
      })
      runInAction(() => Object.assign(state, { isRunning: false, progress: 0 }))
      return { isDone: waiting.length === 0, isStopped, reason }
    },
    /** Lets what is on its way arrive, and sends no more. */
    stop(): void {
      isStopped = true
    },
  }
}

interface ImportOutcome {
  /** Every row is stored. */
  isDone: boolean
  /** People didn't want the rest any more. */
  isStopped: boolean
  /** Why the last that failed isn't stored. */
  reason?: unknown
}

interface ImportContext {
  getSite(): PlaceSite
  /** New places that are stored. Nobody says with which ids. */
  made: UpsertedResource[]
}

interface Chunk {
  rows: readonly ImportedPlace[]
  send(rows: readonly ImportedPlace[]): PromiseLike<unknown>
}

const divide = (rows: readonly ImportedPlace[], context: ImportContext): Chunk[] =>
  Array.from({ length: Math.ceil(rows.length / rowsAtATime) }, (_, index) =>
    createChunk(rows.slice(index * rowsAtATime, (index + 1) * rowsAtATime), context),
  )

function createChunk(rows: readonly ImportedPlace[], { getSite, made }: ImportContext): Chunk {
  /** New places as they went out last, by their row. */
  const sent = new Map<ImportedPlace, UpsertedResource>()
  /** Of those that got there although no answer came. */
  const foundIds = new Map<ImportedPlace, string>()
  const idOf = (row: ImportedPlace) => foundIds.get(row) ?? row.values.id

  async function save(wanted: readonly ImportedPlace[]): Promise<true> {
    const present = await readPlaces(wanted.flatMap((row) => idOf(row) || []))
    const records = wanted.map((row) => {
      const id = idOf(row)
      const place = present.find((one) => one.id.toLowerCase() === id?.toLowerCase())
      const record = writePlace({ ...cellsOf(row), id }, place, getSite())
      if (!id) sent.set(row, record)
      return record
    })
    const changed = records.filter(({ id, ...said }) => !id || Object.keys(said).length > 0)
    if (changed.length > 0) await resourceAdministrationClient.upsertResources(changed)
    made.push(...sent.values())
    return true
  }

  /** What got there is known by its name and where it is. Only what is missing of it goes out again. */
  async function findSaved(wanted: readonly ImportedPlace[]): Promise<true | undefined> {
    const unsure = [...sent].filter(([row]) => !foundIds.has(row))
    const found = await findMade(
      unsure.map(([, record]) => record),
      made,
    )
    unsure.forEach(([row], index) => {
      const id = found[index]
      if (id) foundIds.set(row, id)
    })
    if (!wanted.every(idOf)) return undefined
    await save(wanted)
    return announcingResources(
      ConsoleEventEnums.Resources.ResourceUpdate,
      wanted.flatMap((row) => idOf(row) ?? []),
    )(true)
  }

  const send = saveOnce(
    (wanted: readonly ImportedPlace[]) => createTask<true>(({ resolve }) => resolve(save(wanted))),
    findSaved,
  )
  return { rows, send }
}

/** The ids of places that were made just now, each in the order of its record. */
async function findMade(
  records: readonly UpsertedResource[],
  madeBefore: readonly UpsertedResource[],
): Promise<(string | undefined)[]> {
  const sites = [...new Set(records.map(siteOf))]
  const newest = new Map(await Promise.all(sites.map(async (site) => [site, await readNewest(site, records)] as const)))
  const taken = new Set<string>()
  return records.map((record) => {
    const isAlike = (one: UpsertedResource) => one.name === record.name && siteOf(one) === siteOf(record)
    const alike = (newest.get(siteOf(record)) ?? []).filter(({ id, name }) => name === record.name && !taken.has(id))
    // Others of the same name may have come with the rows before.
    const id = alike.length > madeBefore.filter(isAlike).length ? alike[0]?.id : undefined
    if (id) taken.add(id)
    return id
  })
}

const siteOf = ({ floorId, networkId }: UpsertedResource) => floorId ?? networkId

async function readNewest(site: string | null | undefined, records: readonly UpsertedResource[]) {
  const isFloor = records.some(({ floorId }) => floorId === site)
  const filters = isFloor ? { floorid: site } : { networkid: site, includesubnetworks: true }
  const criteria = criteriaHelper.createCriteria({ limit: 100, sortBy: '-updatedAt', filters })
  return (await resourceClient.getResources(criteria, true)).items.filter(isJustMade)
}
