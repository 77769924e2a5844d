import { modalService } from '~/platform/dialogs'
import type { User } from './user'
import { userEvents } from './user-events'

interface EditedUser extends Pick<User, 'id'> {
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

/** What the screens that show people share. Its events say what happened to them. */
export const userUIService = {
  ...userEvents,

  openUserEditModal: (model: EditedUser) =>
    modalService.openCustom({ component: 'umEditUser', size: 'lg', resolve: { model } }),
}
