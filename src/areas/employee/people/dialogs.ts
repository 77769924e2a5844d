import type { User } from '~/data/users/user'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** For one's own profile. Answers it as it was saved. */
    editProfileModal: { resolve: { user: User }; result: User }
    /** Chooses the part of a picture that is wanted. */
    imageCropModal: { resolve: { file: File; title: string; aspect: number }; result: Blob }
  }
}

registerDialogs({})
