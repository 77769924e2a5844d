import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type PassportEventType = ValueOf<typeof ConsoleEventEnums.Passports>

/** What happened to passports. `passportService` says so once the server has done it: screens only listen. */
export const passportEvents = createDomainEvents<DomainEvent<PassportEventType, { id: string }>>()

/** For the answer to a change: sendChange(…).map(announcingPassport(PassportUpdate, id)) */
export const announcingPassport =
  (type: PassportEventType, id: string) =>
  <Answer>(answer: Answer): Answer => {
    passportEvents.fireEvent({ type, state: 'success', item: { id } })
    return answer
  }
