import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { User } from './user'

type Person = Pick<User, 'id'>
export type UserEvent = DomainEvent<ValueOf<typeof ConsoleEventEnums.Users>, Person | readonly Person[]>

/** What the screens that show people share. Whoever has changed somebody says so here, and each reads them again. */
export const userUIService = { ...createDomainEvents<UserEvent>() }
