import { consoleFrame } from '~/data/extensions/console-frame'
import { ownProfile } from '~/data/users/own-profile'
import { userUIService } from '~/data/users/user-ui-service'
import { useDialogAddress } from '~/parts/screens/use-dialog-address'
import { permissionHelper } from '~/platform/permissions/permission-helper'

/** Opens the editor of whom the address names, and answers how to put somebody there. `onGone` hears whom people have deleted there. */
export const useUserEditor = (onGone: (id: string) => void): ((id: string) => void) =>
  useDialogAddress({
    list: 'users.userlibrary',
    editing: 'users.userlibrary.user',
    parameter: 'userid',
    open: (id) => userUIService.openUserEditModal({ id }),
    onAnswer(answer, id) {
      if ('operation' in answer) onGone(id)
      else if (id === permissionHelper.getCurrentUserId()) showOwnChanges()
    },
  })

/** Menu, picture and rights are those of the signed-in person. */
function showOwnChanges(): void {
  ownProfile.refresh().catch(() => {})
  void consoleFrame.reload()
}
