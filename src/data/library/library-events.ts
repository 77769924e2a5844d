import { createDomainEvents } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** Something that happened to contents or folders, or to a dialog about them. Each type has only some of the fields. */
export interface LibraryEvent {
  type: ValueOf<typeof ConsoleEventEnums.Library>
  /** "start", "success", "error"; for dialogs "open", "close", "cancel" and the like. */
  state: string
  item?: unknown
  items?: readonly unknown[]
  error?: unknown
  itemsSuccess?: readonly unknown[]
  itemsError?: readonly unknown[]
  /** Those with whom a folder is no longer shared. */
  removedItems?: readonly unknown[]
  /** What is searched for; null leaves the search. */
  q?: string | null
}

export const libraryEvents = createDomainEvents<LibraryEvent>()
