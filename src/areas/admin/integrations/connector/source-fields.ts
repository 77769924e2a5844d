/*
 * Reads the fields of sources on demand and keeps them by source id for as long as the reader
 * exists. A finished list sits in an observable map, which findFields looks into without asking
 * the server. A running request sits in a plain map, so that callers who come at the same time
 * share it. When it ends it leaves that map, and only a success enters the other.
 */
import { observable, runInAction } from 'mobx'
import type { SourceField } from '~/data/feed-connectors/connector'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import type { FieldQuery, SourceFields } from '~/data/feed-connectors/sources'

type Fields = readonly SourceField[]

/** The fields of sources, each read once while the editor is open. `describe` says what to ask for. */
export function createFieldReader(describe: (sourceId: string) => { connectorId?: string; query: FieldQuery }) {
  const known = observable.map<string, Fields>({}, { deep: false })
  const requests = new Map<string, Promise<Fields>>()
  return {
    findFields: (sourceId: string): Fields | undefined => known.get(sourceId),
    /** Forgets them. An answer that is still on its way comes too late. */
    deleteSourceFields(sourceId: string): void {
      requests.delete(sourceId)
      runInAction(() => known.delete(sourceId))
    },
    getConnectorFields(sourceId: string): Promise<Fields> {
      const earlier = known.get(sourceId)
      if (earlier) return Promise.resolve(earlier)
      const running = requests.get(sourceId)
      if (running) return running
      const { connectorId, query } = describe(sourceId)
      const request: Promise<Fields> = feedConnectorApiService
        .getConnectorFields(connectorId, query)
        .then(({ items }) => listFields(items.find((item) => item.sourceId === sourceId) ?? items[0]))
      requests.set(sourceId, request)
      const end = (fields?: Fields) => {
        // After deleteSourceFields, or once a newer request runs for the same id, the map no
        // longer holds this promise, and the old answer isn't stored. Whoever awaits it still gets
        // it.
        if (requests.get(sourceId) !== request) return
        requests.delete(sourceId)
        if (fields) runInAction(() => known.set(sourceId, fields))
      }
      // A failure isn't kept, so the next call asks again. The returned promise still rejects for
      // its caller.
      request.then(end, () => end())
      return request
    },
  }
}

const listFields = (source: SourceFields | undefined): Fields =>
  (source?.fields ?? [])
    .filter(({ type }) => type !== 'group')
    .map(({ id, displayName }) => ({ value: id, label: displayName }))
    .toSorted((one, other) => one.label.localeCompare(other.label, undefined, { sensitivity: 'base' }))
