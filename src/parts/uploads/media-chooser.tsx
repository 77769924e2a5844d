import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ComponentProps, useEffect, useEffectEvent } from 'react'
import { hasAiFeature } from '~/data/ai/ai-features'
import { translateContentType } from '~/data/library/labels'
import { getContentTypeFilterList } from '~/data/library/library-menu'
import {
  type MediaFile,
  mediaOfContent,
  mediaOfPicture,
  mediaOfUpload,
  nameOfMedia,
  pictureOfMedia,
} from '~/data/uploads/media-file'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { t } from '~/platform/texts/texts'
import { chooseContents } from './choose-contents'
import { FileRow, UploadedFileRow } from './file-row'
import * as styles from './media-chooser.css'
import { useMediaList } from './media-list'
import { removeLabel } from './picture-box'
import { WaysToFiles } from './ways-to-files'
import { useWorkspaceUpload, type WorkspaceUpload } from './workspace-upload'

interface Props extends FieldTexts {
  value: readonly MediaFile[]
  /** Gets all files in their order. */
  onChange(files: MediaFile[]): void
  /** Before `onChange`. */
  onDelete?(file: MediaFile): void
  /** While files are on their way the form isn't complete. */
  onProcessing?(isProcessing: boolean): void
  /** With 1 or less, a new file takes the place of the one before. As many as people like unless given. */
  maxFiles?: number
  /** With their dot. They count before the types. */
  fileExtensions?: readonly string[]
  /** Types of contents, such as "image". */
  fileTypes?: readonly string[]
  hideThumbnail?: boolean
  /** For logos: a square cut out of one says nothing. */
  showsWholePicture?: boolean
  /** Whether contents of the library can be taken too. */
  allowLibraryBrowse?: boolean
  /** `false`: only those. */
  allowUpload?: boolean
  /** Offers to let a picture be made, and begins with this wish. */
  aiOptions?: { initialPrompt?: string; imageSize?: string }
  disabled?: boolean
}

/** Files for something that people make: from their device, from the library, or made by a machine. */
export const MediaChooser = observer(function MediaChooser({
  value,
  onChange,
  onDelete,
  onProcessing,
  maxFiles = Infinity,
  fileExtensions = [],
  fileTypes = [],
  hideThumbnail = false,
  showsWholePicture,
  allowLibraryBrowse = true,
  allowUpload = true,
  aiOptions,
  disabled = false,
  ...texts
}: Props) {
  const { result: hasAiPictures = false } = useLoaded(async () =>
    aiOptions ? hasAiFeature(PlatformEnums.Features.AiContentLibraryGenerative) : false,
  )
  const isSingle = maxFiles < 2
  const accepted = { acceptedExt: fileExtensions, acceptedFileTypes: fileExtensions.length > 0 ? [] : fileTypes }

  const upload = useWorkspaceUpload(({ arrived, file }) => {
    if (arrived && file) media.add(mediaOfUpload(file, arrived.path), isSingle)
  })
  const media = useMediaList(value, onChange, upload.stop)
  const underWay = upload.files.filter(({ status }) => status === 'uploading').length
  const isProcessing = underWay > 0 || media.isPreparing
  const tell = useEffectEvent((isBusy: boolean) => onProcessing?.(isBusy))
  useEffect(() => void tell(isProcessing), [isProcessing])

  const room = isSingle ? 1 : maxFiles - value.length - underWay
  const send = (chosen: File[]) => {
    if (isSingle) upload.stop()
    // Those that were refused before have said why.
    upload.files.filter(({ status }) => status === 'error').forEach(upload.remove)
    upload.send(chosen.slice(0, room), { ...accepted, singleFile: isSingle })
  }
  const browseLibrary = async (isNew: boolean) => {
    const most = Number.isFinite(maxFiles) ? room : undefined
    const contents = await chooseContents({ isNew, most, fileTypes, fileExtensions })
    contents.slice(0, room).forEach((content) => media.add(mediaOfContent(content), isSingle))
  }
  const makePicture = async () => {
    const { initialPrompt = '', imageSize = 'largeLandscape' } = aiOptions ?? {}
    const options = { autoLoad: false, initialPrompt, imageSize }
    const address = await modalService.ask({ component: 'cimMediaPromptModal', resolve: { options } })
    if (address) media.add(mediaOfPicture(address, media.findNewest().length + 1), isSingle)
  }
  return (
    <FieldFrame {...texts} hint={texts.hint ?? describeFormats(accepted)} isGroup disabled={disabled}>
      {(names) => (
        <div {...names} role="group" className={styles.chooser}>
          {!disabled && (
            <WaysToFiles
              {...{ accepted, isSingle }}
              label={texts.label}
              isFull={room <= 0}
              isInvalid={Boolean(texts.error)}
              onFiles={allowUpload ? send : undefined}
              onBrowse={allowLibraryBrowse ? () => void browseLibrary(false) : undefined}
              onCreate={allowLibraryBrowse ? () => void browseLibrary(true) : undefined}
              onMakePicture={aiOptions && hasAiPictures ? () => void makePicture() : undefined}
            />
          )}
          {value.length + upload.files.length > 0 && (
            <ChosenFiles
              files={value}
              upload={upload}
              look={{ hasPicture: !hideThumbnail, isPictureWhole: showsWholePicture }}
              isFixed={disabled}
              onArrange={media.change}
              onRemove={(file) => {
                onDelete?.(file)
                media.change(media.findNewest().filter(({ id }) => id !== file.id))
              }}
            />
          )}
        </div>
      )}
    </FieldFrame>
  )
})

interface ChosenFilesProps {
  files: readonly MediaFile[]
  upload: WorkspaceUpload
  look: Pick<ComponentProps<typeof FileRow>, 'hasPicture' | 'isPictureWhole'>
  isFixed: boolean
  onArrange(files: readonly MediaFile[]): void
  onRemove(file: MediaFile): void
}

/** In their order, and below them those that are on their way. */
const ChosenFiles = observer(function ChosenFiles(properties: ChosenFilesProps) {
  const { files, upload, look, isFixed, onArrange, onRemove } = properties
  const moves = useRowMoves<HTMLUListElement>(files.length, (from, to) => {
    const moved = files[from]
    if (moved) onArrange(files.toSpliced(from, 1).toSpliced(to, 0, moved))
  })
  return (
    <ul ref={moves.list}>
      {files.map((file, index) => {
        const name = nameOfMedia(file)
        return (
          <FileRow
            key={file.id}
            {...moves.rowProps(index)}
            {...look}
            name={name}
            picture={pictureOfMedia(file)}
            start={files.length > 1 && !isFixed && <RowHandle name={name} {...moves.handleProps(index)} />}
          >
            {!isFixed && (
              <IconButton
                category="iconNeutral"
                size="small"
                icon={X}
                iconA11yMessage={removeLabel(name)}
                onClick={() => onRemove(file)}
              />
            )}
          </FileRow>
        )
      })}
      {upload.files.map((file) => (
        <UploadedFileRow key={file.id} file={file} onRemove={() => upload.remove(file)} />
      ))}
    </ul>
  )
})

function describeFormats({ acceptedExt, acceptedFileTypes }: Record<string, readonly string[]>): string | undefined {
  if (acceptedExt?.length) {
    const formats = acceptedExt.join(', ')
    return t('UPLOADS.LABELS.FORMATS', 'Please upload supported file format: {{formats}}', { formats })
  }
  const types = acceptedFileTypes?.map(nameType).join(' / ')
  return types ? t('UPLOADS.LABELS.TYPES', 'Supported file types: {{types}}', { types }) : undefined
}

/** As the library calls them all: "Images" for "image". */
const nameType = (type: string): string => {
  const word = translateContentType(type).stringValue
  return getContentTypeFilterList(true).find(({ value }) => value === word)?.label ?? type
}
