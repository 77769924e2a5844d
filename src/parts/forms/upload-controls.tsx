/*
 * Draws the controls for files and for a photo, which upload what people choose at once and keep
 * in the answer only what has arrived. `useWorkspaceUpload` holds the files that are on their way
 * or have failed. When it calls back, the control passes the arrived file and `isUploading` to the
 * form through `onChange`. What people see therefore joins two sources, the answer and the
 * upload's own files. Photos are turned, and shrunk if they are too large, before they are sent.
 */
import { Camera, Upload, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { contentHelper } from '~/data/library/content-helper'
import { imageConversionHelper } from '~/data/library/image-conversion-helper'
import { toAcceptFilter } from '~/data/uploads/file-checks'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { photoUploadHelper } from '~/kit/media/camera/photo-upload-helper'
import { mediaQueries } from '~/kit/styles/tokens'
import { DropArea } from '~/parts/uploads/drop-area'
import { FileRow, UploadedFileRow } from '~/parts/uploads/file-row'
import { PictureBox, removeLabel } from '~/parts/uploads/picture-box'
import { type SentFile, useWorkspaceUpload } from '~/parts/uploads/workspace-upload'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { readRefusal } from '~/platform/requests/failure-texts'
import { imagePreview } from '~/platform/requests/media-addresses'
import { requiresCameraUpload } from '~/platform/session/surroundings'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { type ControlProps, promptOf } from './field-controls'
import { listIn, partsIn } from './form-field'
import * as styles from './upload-controls.css'

export const FileUploadControl = observer(function FileUploadControl(props: ControlProps) {
  const { input, field, disabled, onChange } = props
  // `dropText` is among the settings that `prepareUpload` writes, which tells them apart from
  // those of other fields.
  const settings = input.inputOptions && 'dropText' in input.inputOptions ? input.inputOptions : undefined
  const { maxfiles, maxFileSize, acceptedFileTypes } = settings ?? {}
  const isSingle = maxfiles === 1
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)

  // A function, since the upload calls back later and needs the answer as it is then. When two
  // files arrive one after the other, the second joins a list that has the first already; a list
  // remembered from drawing would lose it.
  const readFiles = () => listIn(input.model?.value).filter(isSentFile)
  const files = readFiles()
  const upload = useWorkspaceUpload(({ arrived, isUploading }) => {
    // A single file replaces the earlier one only when it has arrived, so the old answer holds
    // until then. A call without `arrived` leaves the files as they are and passes on
    // `isUploading`.
    const others = isSingle && arrived ? [] : readFiles()
    onChange({ value: arrived ? [...others, arrived] : others, isUploading })
  })
  // Files with another status, such as failed ones, stay listed but take up no place.
  const underWay = upload.files.filter(({ status }) => status === 'uploading').length
  // With a limit of 3, two files there and one on its way, nothing more can be chosen. A field for
  // a single file is never full, as the next one replaces it.
  const isFull = !isSingle && maxfiles !== undefined && files.length + underWay >= maxfiles
  const send = (chosen: File[]) => {
    // A single file takes the place of the one before.
    if (isSingle) upload.stop()
    // The places left for this choice: with a limit of 3, one file there and one on its way, that
    // is 1. For a single file no number is passed, as `singleFile` says it.
    const maxFiles = isSingle || maxfiles === undefined ? undefined : maxfiles - files.length - underWay
    upload.send(chosen, { acceptedFileTypes, maxFileSize, maxFiles, singleFile: isSingle })
  }
  // Files are told apart by their paths, which are the keys of their rows too. Uploads go on when
  // a file is removed, so the answer has to keep saying whether there are some.
  const remove = (file: SentFile) =>
    onChange({ value: files.filter(({ path }) => path !== file.path), isUploading: underWay > 0 })

  // Files of the answer come first, then those of the upload. For a picture, the upload is asked
  // first, and an icon chosen by file name steps in when it has none.
  return (
    <FieldFrame {...field} isGroup error={shownError(props)}>
      {(names) => (
        <div {...names} role="group" className={styles.files}>
          {!disabled && (
            <DropArea onFiles={send} disabled={isFull} isInvalid={Boolean(shownError(props))}>
              {canDrop && <span className={styles.dropText}>{settings?.dropText}</span>}
              <FileTrigger
                acceptedFileTypes={[toAcceptFilter({ acceptedFileTypes })]}
                allowsMultiple={!isSingle}
                onSelect={(chosen) => chosen && send([...chosen])}
              >
                <Button category="blind" size="small" icon={Upload} disabled={isFull}>
                  {canDrop ? settings?.browseText : t('FORMS.UPLOAD.CHOOSE', 'Choose files')}
                </Button>
              </FileTrigger>
            </DropArea>
          )}
          {files.length + upload.files.length > 0 && (
            <ul>
              {files.map((file) => (
                <FileRow
                  key={file.path}
                  name={file.name}
                  picture={upload.findPicture(file.path) ?? contentHelper.getMediaIconByFilename(file.name)}
                  state={file.size !== undefined && <span className={styles.caption}>{filesize(file.size)}</span>}
                >
                  {!disabled && <RemoveButton name={file.name} onClick={() => remove(file)} />}
                </FileRow>
              ))}
              {upload.files.map((file) => (
                <UploadedFileRow key={file.id} file={file} onRemove={() => upload.remove(file)} />
              ))}
            </ul>
          )}
          {disabled && files.length === 0 && (
            <span className={styles.caption}>{t('FORMS.UPLOAD.NO_FILES', 'No files')}</span>
          )}
        </div>
      )}
    </FieldFrame>
  )
})

export const PhotoControl = observer(function PhotoControl(props: ControlProps) {
  const { input, field, disabled, onChange } = props
  /** The files of its tablet are nobody’s business. */
  const isAtReception = kioskHost.isEnabled()
  // Read from `options` directly, since the preparation of a photo writes no `inputOptions`.
  const { maxFileSize, supportedFileTypes: acceptedFileTypes = ['image'] } = input.options ?? {}
  const { photoContentUrl, photoContentId } = partsIn<{ photoContentUrl: string; photoContentId: string }>(
    input.model?.value,
  )
  // An arrived photo replaces the whole value, so an earlier `photoContentId` goes with it.
  // Otherwise the value is handed back as it was and only `isUploading` changes.
  const upload = useWorkspaceUpload(({ arrived, isUploading }) =>
    onChange({ value: arrived ? { photoContentUrl: arrived.path } : input.model?.value, isUploading }),
  )
  const [file] = upload.files
  /** Why there is no photo from the camera. */
  const [refusal, setRefusal] = useState<string>()
  // Takes the first file and ignores an empty choice. The earlier upload is stopped before the
  // wait for `fitPhoto`, or it could still arrive while the new photo is being prepared.
  const send = async ([photo]: File[]) => {
    if (!photo) return
    setRefusal(undefined)
    upload.stop()
    upload.send([await fitPhoto(photo, maxFileSize)], { acceptedFileTypes, maxFileSize, singleFile: true })
  }
  // A photo from the camera goes through `send` like a chosen one. The second function hears of
  // the camera's failures alone, not of those in `send`.
  const takePhoto = () =>
    photoUploadHelper.takePhoto({ showPhotoCountdownTimer: true, mirrorCamera: isAtReception }).then(
      ({ files }) => send(files),
      (reason: unknown) => setRefusal(readRefusal(reason)),
    )
  // The address goes before the id, which is used only when there is no address.
  const picture = photoContentUrl
    ? (upload.findPicture(photoContentUrl) ?? photoContentUrl)
    : imagePreview(photoContentId)
  // A refusal by the camera hides the other errors until the next photo is sent.
  const error = refusal ?? file?.error ?? shownError(props)

  // At reception the camera is the only way to a photo, since choosing files is off there.
  // Removing puts back the value that an unanswered photo starts with, so `photoContentId` is
  // dropped as well.
  return (
    <FieldFrame {...field} isGroup error={error}>
      {(names) => (
        <div {...names} role="group">
          <PictureBox
            name={t('FORMS.UPLOAD.PHOTO', 'Photo')}
            kind="user"
            picture={picture}
            file={file}
            acceptedFileTypes={acceptedFileTypes}
            chooseLabel={
              picture
                ? t('FORMS.UPLOAD.CHANGE_PHOTO', 'Change')
                : // What is written there speaks of taking one too, which has a button of its own.
                  (!requiresCameraUpload() && promptOf(input)) || t('FORMS.UPLOAD.CHOOSE_PHOTO', 'Choose a photo')
            }
            disabled={disabled}
            isInvalid={Boolean(error)}
            canChooseFile={!isAtReception}
            onFiles={(files) => void send(files)}
            onStop={upload.stop}
            onRemove={() => onChange({ value: { photoContentUrl: null } })}
          >
            {(isAtReception || requiresCameraUpload()) && (
              <Button category="blind" size="small" icon={Camera} onClick={() => void takePhoto()}>
                {t('COMMON.ACTIONS.TAKE_PHOTO', 'Take a photo')}
              </Button>
            )}
          </PictureBox>
        </div>
      )}
    </FieldFrame>
  )
})

/**
 * The label holds the file's name, as in “Remove Floor plan.pdf”, so that screen readers can tell
 * the buttons of several rows apart.
 */
const RemoveButton = ({ name, onClick }: { name: string; onClick: () => void }) => (
  <IconButton category="iconNeutral" size="small" icon={X} iconA11yMessage={removeLabel(name)} onClick={onClick} />
)

/** That something is still being sent is no news until people want to go on. */
const shownError = ({ form, input, field }: ControlProps) =>
  input.model?.isUploading && !form.isChecked ? undefined : field.error

/**
 * An entry without a path, or with an empty one, doesn't count as a file that has arrived.
 */
const isSentFile = (file: unknown): file is SentFile => Boolean(partsIn<SentFile>(file).path)

/** Phones take photos of many megabytes, more than a portrait needs. */
async function fitPhoto(chosen: File, maxFileSize = Infinity): Promise<File> {
  // Turned before it is measured, as the turned photo is the one that is sent.
  const photo = await photoUploadHelper.processPhotoRotation(chosen)
  // A photo of exactly the limit passes. Without a limit the comparison is with `Infinity`, so
  // nothing is ever shrunk.
  if (photo.size <= maxFileSize) return photo
  const address = URL.createObjectURL(photo)
  try {
    // The smaller copy isn't measured again here. `send` passes `maxFileSize` on with it, so the
    // limit still applies to the upload.
    const { img } = await contentHelper.resizeImage(address, { maxSize: 1280 })
    return new File([await imageConversionHelper.imageUrlToBlob(img)], 'photo.jpg', { type: 'image/jpeg' })
  } catch {
    // It goes on as it is, and is refused for its size.
    return photo
  } finally {
    // The browser holds on to the photo until its address is revoked. The results are awaited
    // inside `try`, so this runs only after the address has been read.
    URL.revokeObjectURL(address)
  }
}
