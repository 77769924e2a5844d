import type { User } from '~/data/users/user'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** For one's own profile. Answers it as it was saved. */
    editProfileModal: { resolve: { user: User }; result: User }
    /** Takes the part out of a picture that is wanted, and stays until `save` has it. */
    imageCropModal: {
      resolve: {
        /** Its address. */
        imageSrc: string
        imageName: string
        title: string
        aspect: number
        save(picture: File): Promise<unknown>
      }
      result: void
    }
  }
}

registerDialogs({
  editProfileModal: () => import('./edit-profile-dialog'),
  imageCropModal: () => import('./image-crop-dialog'),
})
