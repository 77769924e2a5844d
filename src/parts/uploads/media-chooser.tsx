import { Ellipsis, FolderOpen, Sparkles, SquarePlus, Upload, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { hasAiFeature } from '~/data/ai/ai-features'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { translateContentType } from '~/data/library/labels'
import { getContentTypeFilterList } from '~/data/library/library-menu'
import { toAcceptFilter } from '~/data/uploads/file-checks'
import {
  type MediaFile,
  mediaOfContent,
  mediaOfPicture,
  mediaOfUpload,
  nameOfMedia,
  pictureOfMedia,
} from '~/data/uploads/media-file'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { Menu } from '~/kit/overlays/menu'
import { mediaQueries } from '~/kit/styles/tokens'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { DropArea } from './drop-area'
import { FileRow, UploadedFileRow } from './file-row'
import * as styles from './media-chooser.css'
import { useMediaList } from './media-list'
import { removeLabel } from './picture-box'
import { useWorkspaceUpload } from './workspace-upload'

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
  fileExtensions: acceptedExt = [],
  fileTypes = [],
  hideThumbnail = false,
  showsWholePicture,
  allowLibraryBrowse = true,
  allowUpload = true,
  aiOptions,
  disabled = false,
  ...texts
}: Props) {
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)
  const { result: hasAiPictures = false } = useLoaded(async () =>
    aiOptions ? hasAiFeature(PlatformEnums.Features.AiContentLibraryGenerative) : false,
  )
  const isSingle = maxFiles < 2
  const accepted = { acceptedExt, acceptedFileTypes: acceptedExt.length > 0 ? [] : fileTypes }

  const upload = useWorkspaceUpload(({ arrived, file }) => {
    if (arrived && file) media.add(mediaOfUpload(file, arrived.path), isSingle)
  })
  const media = useMediaList(value, onChange, upload.stop)
  const underWay = upload.files.filter(({ status }) => status === 'uploading').length
  const isProcessing = underWay > 0 || media.isPreparing
  const tell = useEffectEvent((isBusy: boolean) => onProcessing?.(isBusy))
  useEffect(() => void tell(isProcessing), [isProcessing])

  const room = isSingle ? 1 : maxFiles - value.length - underWay
  const isFull = room <= 0
  const onFilesDrop = (chosen: File[]) => {
    if (isSingle) upload.stop()
    // Those that were refused before have said why.
    upload.files.filter(({ status }) => status === 'error').forEach(upload.remove)
    upload.send(chosen.slice(0, room), { ...accepted, singleFile: isSingle })
  }
  const browseLibrary = async (isCreate: boolean) => {
    const answer = await clmLibraryService.openCreateBrowseModal({
      ...(isCreate && { librarySettings: {} }),
      options: {
        title: t('LIBRARY.LABELS.SELECT_CONTENT', 'Select Content'),
        showTemplates: isCreate,
        showBrowse: !isCreate,
        hidePlayoutProperties: true,
        ...(Number.isFinite(maxFiles) && { maxSelection: room }),
        ...(fileTypes.length > 0 && { contentTypes: wordsOf(fileTypes) }),
        ...(acceptedExt.length > 0 && { contentExtensions: acceptedExt }),
      },
    })
    contentsIn(answer)
      .slice(0, room)
      .forEach((content) => media.add(mediaOfContent(content), isSingle))
  }
  const onAIImageUploaded = (address: string) =>
    media.add(mediaOfPicture(address, media.findNewest().length + 1), isSingle)
  const makePicture = async () => {
    const { initialPrompt = '', imageSize = 'largeLandscape' } = aiOptions ?? {}
    const options = { autoLoad: false, initialPrompt, imageSize }
    const address = await modalService.ask({ component: 'cimMediaPromptModal', resolve: { options } })
    if (address) onAIImageUploaded(address)
  }

  const deleteClick = (file: MediaFile) => {
    onDelete?.(file)
    media.change(media.findNewest().filter(({ id }) => id !== file.id))
  }
  const moves = useRowMoves<HTMLUListElement>(value.length, (from, to) => {
    const moved = value[from]
    if (moved) media.change(value.toSpliced(from, 1).toSpliced(to, 0, moved))
  })

  const others = [
    ...(allowLibraryBrowse
      ? [{ value: 'create', label: t('LIBRARY.ACTIONS.CREATE_CONTENT', 'Create something new'), icon: SquarePlus }]
      : []),
    ...(aiOptions && hasAiPictures
      ? [{ value: 'picture', label: t('LIBRARY.ACTIONS.MAKE_PICTURE', 'Have a picture made'), icon: Sparkles }]
      : []),
  ]
  return (
    <FieldFrame {...texts} hint={texts.hint ?? describeFormats(accepted)} isGroup disabled={disabled}>
      {(names) => (
        <div {...names} role="group" className={styles.chooser}>
          {!disabled && (
            <DropArea onFiles={onFilesDrop} disabled={isFull || !allowUpload} isInvalid={Boolean(texts.error)}>
              {canDrop && allowUpload && (
                <span className={styles.dropText}>
                  {isSingle
                    ? t('UPLOADS.LABELS.DROP_FILE', 'Drop a file here')
                    : t('UPLOADS.LABELS.DROP', 'Drop files here')}
                </span>
              )}
              {allowUpload && (
                <FileTrigger
                  acceptedFileTypes={[toAcceptFilter(accepted)]}
                  allowsMultiple={!isSingle}
                  onSelect={(chosen) => chosen && onFilesDrop([...chosen])}
                >
                  <Button category="blind" size="small" icon={Upload} disabled={isFull}>
                    {isSingle
                      ? t('UPLOADS.ACTIONS.CHOOSE_FILE', 'Choose a file')
                      : t('FORMS.UPLOAD.CHOOSE', 'Choose files')}
                  </Button>
                </FileTrigger>
              )}
              {allowLibraryBrowse && (
                <Button
                  category="blind"
                  size="small"
                  icon={FolderOpen}
                  disabled={isFull}
                  onClick={() => void browseLibrary(false)}
                >
                  {t('LIBRARY.ACTIONS.FROM_LIBRARY', 'From the library')}
                </Button>
              )}
              {others.length > 0 && (
                <Menu
                  items={others}
                  title={texts.label}
                  onAction={(action) => void (action === 'create' ? browseLibrary(true) : makePicture())}
                >
                  <IconButton
                    category="iconNeutral"
                    size="small"
                    icon={Ellipsis}
                    disabled={isFull}
                    iconA11yMessage={t('UPLOADS.ACTIONS.OTHER_WAYS', 'Other ways to a file')}
                  />
                </Menu>
              )}
            </DropArea>
          )}
          {value.length + upload.files.length > 0 && (
            <ul ref={moves.list}>
              {value.map((file, index) => (
                <FileRow
                  key={file.id}
                  {...moves.rowProps(index)}
                  name={nameOfMedia(file)}
                  hasPicture={!hideThumbnail}
                  isPictureWhole={showsWholePicture}
                  picture={pictureOfMedia(file)}
                  start={
                    value.length > 1 &&
                    !disabled && <RowHandle name={nameOfMedia(file)} {...moves.handleProps(index)} />
                  }
                >
                  {!disabled && (
                    <IconButton
                      category="iconNeutral"
                      size="small"
                      icon={X}
                      iconA11yMessage={removeLabel(nameOfMedia(file))}
                      onClick={() => deleteClick(file)}
                    />
                  )}
                </FileRow>
              ))}
              {upload.files.map((file) => (
                <UploadedFileRow key={file.id} file={file} onRemove={() => upload.remove(file)} />
              ))}
            </ul>
          )}
        </div>
      )}
    </FieldFrame>
  )
})

/** The small words of these types, each once. */
const wordsOf = (types: readonly string[]) => [
  ...new Set(types.map((type) => translateContentType(type).stringValue).filter(Boolean)),
]

/** The dialog also offers folders, which are no files. */
function contentsIn(answer: unknown): Content[] {
  const content = isRecord(answer) ? answer.content : undefined
  const isContent = (item: unknown): item is Content => isRecord(item) && item._dtoType === 'libraryContent'
  return Array.isArray(content) ? content.filter(isContent) : []
}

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
