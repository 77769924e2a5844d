import { Camera } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { libraryUploads } from '~/data/library/library-uploads'
import { pictureFiles, uploadPicture } from '~/data/library/picture-upload'
import { Button } from '~/kit/buttons/button'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './profile-picture.css'

interface Props {
  name: string
  /** The person as others see them, 80 pixels wide. */
  face: ReactNode
  hasPicture: boolean
  readOnly?: boolean
  /** Gets the address of the new picture, which lies in a workspace until it is saved. */
  onChange(address: string): unknown
  onRemove(): unknown
  /** A picture is on its way, or has come: whoever saves meanwhile would lose it. */
  onUploadingChange?(isUploading: boolean): void
}

/** Who the person is to others: their face, which can be changed, and their name. */
export const ProfilePicture = observer(function ProfilePicture({
  name,
  face,
  hasPicture,
  readOnly = false,
  onChange,
  onRemove,
  onUploadingChange,
}: Props) {
  const [isBusy, setIsBusy] = useState(false)
  const during = async (work: unknown) => {
    setIsBusy(true)
    await work
    setIsBusy(false)
  }
  const browse = async () => {
    const files = await libraryUploads.openFileBrowser(pictureFiles)
    if (files.length === 0) return
    onUploadingChange?.(true)
    await during(upload(files).then((address) => address && onChange(address)))
    onUploadingChange?.(false)
  }
  return (
    <div className={styles.person}>
      {face}
      <div className={styles.words}>
        <p className={styles.name}>{name}</p>
        {!readOnly && (
          <div className={styles.actions}>
            <Button category="secondary" size="small" icon={Camera} loading={isBusy} onClick={browse}>
              {hasPicture ? t('PROFILE.PICTURE.CHANGE', 'Change picture') : t('PROFILE.PICTURE.ADD', 'Add a picture')}
            </Button>
            {hasPicture && (
              <Button category="blindSubtle" size="small" disabled={isBusy} onClick={() => during(onRemove())}>
                {t('COMMON.ACTIONS.REMOVE', 'Remove')}
              </Button>
            )}
          </div>
        )}
      </div>
    </div>
  )
})

/** Answers where the picture lies now, for the server to take it from. Nothing, with a toast, when it didn't arrive. */
async function upload(files: readonly File[]): Promise<string | undefined> {
  try {
    return await uploadPicture(files)
  } catch {
    notificationHelper.showError(t('PROFILE.ERRORS.UPLOAD', 'Failed to upload the file. Please try again.'))
    return undefined
  }
}
