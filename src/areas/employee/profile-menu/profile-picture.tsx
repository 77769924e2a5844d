/*
 * Draws the person's face and name with buttons to change or remove the picture. A new picture
 * passes from browse through upload to saveAvatar: the chosen file is put into a workspace first,
 * and only the address it got there is handed to ownProfile. Removing asks first, then takes the
 * same last step. Failures of uploading and saving end as toasts.
 */
import { Camera } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { libraryUploads } from '~/data/library/library-uploads'
import { workspaceService } from '~/data/uploads/workspace-service'
import { ownProfile } from '~/data/users/own-profile'
import type { User } from '~/data/users/user'
import { Button } from '~/kit/buttons/button'
import { OwnFace } from '~/parts/users/profile-button'
import { useAccentColor } from '~/parts/users/use-accent-color'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './profile-picture.css'

/** Who the person is to others: their face, which they can change, and their name. */
export const ProfilePicture = observer(function ProfilePicture({ user }: { user: User }) {
  const accentColor = useAccentColor()
  const [isBusy, setIsBusy] = useState(false)

  // The work has to deal with its own failures: a rejection would skip the last line and leave
  // both buttons busy. saveAvatar and replacePicture each catch theirs.
  const during = async (work: Promise<unknown>) => {
    setIsBusy(true)
    await work
    setIsBusy(false)
  }
  const remove = async () => {
    // A confirmation that ends in a rejection counts as a no, so nothing is saved.
    const isConfirmed = await modalService
      .openConfirmation({
        title: t('PROFILE.PICTURE.REMOVE', 'Remove your picture?'),
        content: t('PROFILE.PICTURE.REMOVE_TEXT', 'Colleagues will see your initials instead.'),
        confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
        isDestructive: true,
      })
      .catch(() => false)
    if (isConfirmed) await during(saveAvatar(user, ''))
  }
  const browse = async () => {
    const files = await libraryUploads.openFileBrowser(pictures)
    if (files.length > 0) await during(replacePicture(user, files))
  }
  return (
    <div className={styles.person}>
      <OwnFace size={80} tint={accentColor} />
      <div className={styles.words}>
        <p className={styles.name}>{user.name}</p>
        <div className={styles.actions}>
          <Button category="secondary" size="small" icon={Camera} loading={isBusy} onClick={browse}>
            {user.thumbnail ? t('PROFILE.PICTURE.CHANGE', 'Change picture') : t('PROFILE.PICTURE.ADD', 'Add a picture')}
          </Button>
          {user.thumbnail && (
            <Button category="blindSubtle" size="small" disabled={isBusy} onClick={remove}>
              {t('COMMON.ACTIONS.REMOVE', 'Remove')}
            </Button>
          )}
        </div>
      </div>
    </div>
  )
})

/**
 * Used for the file browser and again for the upload, so both work by the same limits.
 */
const pictures = { acceptedExt: ['.jpeg', '.jpg', '.webp', '.png'], singleFile: true }

/**
 * Only the upload is inside the try: its failure gets its own message and leaves the saved picture
 * alone, while saveAvatar reports for itself, so nobody sees two toasts.
 */
async function replacePicture(user: User, files: readonly File[]): Promise<void> {
  let address: string
  try {
    address = await upload(files)
  } catch {
    notificationHelper.showError(t('PROFILE.ERRORS.UPLOAD', 'Failed to upload the file. Please try again.'))
    return
  }
  await saveAvatar(user, address)
}

/** Answers where the picture lies now, for the server to take it from. */
async function upload(files: readonly File[]): Promise<string> {
  const workspace = await workspaceService.createWorkspace()
  if (!workspace) throw new Error('The server made no workspace.')
  const { filesUploaded } = await libraryUploads.uploadFileToWorkspace(workspace, files, { ...pictures, silent: true })
  // An empty list leaves this undefined, and the throw below ends in the catch of replacePicture.
  const [picture] = filesUploaded
  if (!picture) throw new Error('The picture didn’t arrive.')
  return picture.workspaceItem.remoteUrl
}

/**
 * Resolves even when saving failed, which lets during reach its end.
 */
const saveAvatar = (user: User, address: string) =>
  ownProfile.saveAvatar(user, address).catch(() => notificationHelper.showError())
