import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { getContentUrl, imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { PictureBox } from './picture-box'
import { type LibraryPlace, useWorkspaceUpload } from './workspace-upload'

interface Props extends FieldTexts {
  /** The address of the picture, or else the content that it is, or else a thumbnail of whatever the host has. */
  contentUrl?: string | null
  contentId?: string | null
  contentThumbnail?: { thumbnailURL?: string | null } | null
  /** Where new pictures become contents. Without it they go into a workspace, from which the host's service takes them. */
  place?: LibraryPlace
  /** What the button says; "Choose a picture" unless given. */
  browseText?: string
  disabled?: boolean
  /** A picture is on its way. One of the next two follows, and until then the form isn't complete. */
  onStart?(): void
  /**
   * It takes the place of the one before. One of the two is set. If nobody saves it, its workspace can go; the server
   * drops that after a while anyway.
   */
  onSuccess(picture: { contentId: string | null; contentUrl: string | null; workspaceId?: string }): void
  /** It was refused or stopped, and the one before stays. */
  onError?(): void
  /** Somebody has taken the picture away. */
  onDelete?(): void
  /** May ask first. When it rejects, the picture stays. */
  onBeforeDelete?(): Promise<unknown>
}

/** A picture of a record: to drop, to choose and to take away. The record is the host's, and so is saving it. */
export const ClmImageUploader = observer(function ClmImageUploader({
  contentUrl,
  contentId,
  contentThumbnail,
  place,
  browseText,
  disabled = false,
  onStart,
  onSuccess,
  onError,
  onDelete,
  onBeforeDelete,
  ...texts
}: Props) {
  const isUnderWay = useRef(false)
  const upload = useWorkspaceUpload(({ isUploading, arrived, file }) => {
    const wasUnderWay = isUnderWay.current
    isUnderWay.current = isUploading && !arrived
    if (arrived) return onSuccess(place ? { contentId: file?.contentId ?? null, contentUrl: null } : ofAddress(arrived))
    if (isUploading && !wasUnderWay) onStart?.()
    if (!isUploading && wasUnderWay) onError?.()
  })
  const [file] = upload.files
  const address = contentUrl || (contentId ? getContentUrl(contentId) : undefined)
  const picture =
    (address && upload.findPicture(address)) || contentUrl || imagePreview(contentId) || contentThumbnail?.thumbnailURL

  const onFilesDrop = ([chosen]: File[]) => {
    if (!chosen) return
    upload.stop()
    upload.send([chosen], { acceptedFileTypes: ['image'], singleFile: true }, place)
  }
  const deleteClick = async () => {
    try {
      await onBeforeDelete?.()
    } catch {
      return
    }
    upload.stop()
    onDelete?.()
  }
  const error = file?.error ?? texts.error
  return (
    <FieldFrame {...texts} error={error} isGroup disabled={disabled}>
      {(names) => (
        <div {...names} role="group">
          <PictureBox
            name={typeof texts.label === 'string' ? texts.label : t('UPLOADS.LABELS.PICTURE', 'Picture')}
            picture={picture}
            file={file}
            chooseLabel={browseText ?? t('UPLOADS.ACTIONS.CHOOSE_PICTURE', 'Choose a picture')}
            disabled={disabled}
            isInvalid={Boolean(error)}
            onFiles={onFilesDrop}
            onStop={upload.stop}
            onRemove={() => void deleteClick()}
          />
        </div>
      )}
    </FieldFrame>
  )
})

const ofAddress = ({ path, workspaceId }: { path: string; workspaceId?: string }) => ({
  contentId: null,
  contentUrl: path,
  workspaceId,
})
