import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type ConnectorEventType = ValueOf<typeof ConsoleEventEnums.Connectors>

/**
 * What happened to connectors, also to what they bring into single channels. `feedConnectorApiService` says so once the
 * server has done it: screens only listen.
 */
export const connectorEvents = createDomainEvents<DomainEvent<ConnectorEventType, { id: string }>>()

/** For the answer to a change: sendChange(…).map(announcingConnector(ConnectorUpdate, id)) */
export const announcingConnector =
  (type: ConnectorEventType, id: string) =>
  <Answer>(answer: Answer): Answer => {
    connectorEvents.fireEvent({ type, state: 'success', item: { id } })
    return answer
  }
