import { modalService } from '~/platform/dialogs'
import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { User } from './user'

type Person = Pick<User, 'id'>
export type UserChange = DomainEvent<ValueOf<typeof ConsoleEventEnums.Users>, Person | readonly Person[]>

interface EditedUser extends Person {
  /** People change their own details, from the profile menu. */
  fromUserProfile?: boolean
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    umEditUser: {
      resolve: { model: EditedUser }
      /** The person as they are now, or how they have left. */
      result: Pick<User, 'id' | 'homeNetworkId'> | { operation: 'delete' | 'withdrawInvite' }
    }
  }
}

/** What the screens that show people share. Whoever has changed somebody says so here, and each reads them again. */
export const userUIService = {
  ...createDomainEvents<UserChange>(),

  openUserEditModal: (model: EditedUser) =>
    modalService.openCustom({ component: 'umEditUser', size: 'lg', resolve: { model } }),
}
