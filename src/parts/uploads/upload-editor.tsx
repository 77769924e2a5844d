import { CloudUpload, EllipsisVertical } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Button as AriaButton } from 'react-aria-components/Button'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { contentHelper } from '~/data/library/content-helper'
import { libraryUploads } from '~/data/library/library-uploads'
import { describeWrongTypes, isFileTypeAccepted } from '~/data/uploads/file-checks'
import { previewFile } from '~/data/uploads/previews'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldError } from '~/kit/fields/field-frame'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Menu } from '~/kit/overlays/menu'
import { mediaQueries } from '~/kit/styles/tokens'
import type { UploadEditorProps } from '~/parts/library/editing/editor-tabs'
import { generateGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import * as styles from './upload-editor.css'
import { useFileDrop } from './use-file-drop'

/** A file that waits until people save. */
interface PendingFile {
  id: string
  /** Under the name that people have given it. */
  file: File
  /** As it was called on the device. */
  filename: string
}

/** The files that are to become contents: to choose, to rename and to take out again. */
export function ClmUploadEditor({ options = {}, onUploadChange }: UploadEditorProps) {
  const [pending, setPending] = useState<readonly PendingFile[]>([])
  const [problem, setProblem] = useState<string>()
  const { singleFile = false, maxFiles = Infinity, acceptedExt = [], acceptedFileTypes = [] } = options
  const isOpen = acceptedExt.length === 0 && acceptedFileTypes.length === 0
  const accepted = isOpen
    ? { acceptedExt: contentHelper.getSupportedFileExtensions() }
    : { acceptedExt, acceptedFileTypes }
  const limit = singleFile ? 1 : maxFiles || Infinity

  /** For what people begin now and end later, such as a choice of files. */
  const newest = useRef(pending)
  const change = (next: readonly PendingFile[]) => {
    newest.current = next
    setPending(next)
    onUploadChange(next.map(({ file }) => file))
  }
  const onFilesAdded = (chosen: readonly File[]) => {
    if (chosen.length === 0) return
    const refused = chosen.filter((file) => !isFileTypeAccepted(file, accepted))
    const empty = chosen.filter((file) => file.size === 0 && !refused.includes(file))
    const added = chosen
      .filter((file) => !refused.includes(file) && !empty.includes(file))
      .map((file) => ({ id: generateGuid(), file, filename: file.name }))
    const all = singleFile && added.length > 0 ? added : [...newest.current, ...added]
    setProblem(
      refused.length > 0
        ? describeWrongTypes(refused, accepted)
        : explain(empty, all.length > limit ? limit : undefined),
    )
    if (added.length > 0) change(all.slice(0, limit))
  }
  const openFileBrowser = () =>
    void libraryUploads.openFileBrowser({ ...accepted, singleFile: limit === 1 }).then(onFilesAdded)
  useOnceAtFirst(options.autoOpenFileBrowser === true, openFileBrowser)

  const rename = async ({ id, file, filename }: PendingFile) => {
    const given = await modalHelper
      .openRenameModal({
        name: contentHelper.getFilenameWithoutExt(file.name),
        options: {
          title: t('UPLOADS.LABELS.RENAME', 'Rename file'),
          placeholder: t('UPLOADS.LABELS.NAME', 'Enter name here'),
          minLength: 0,
          maxLength: 255,
        },
      })
      .catch(() => undefined)
    if (given === undefined) return
    const name = given ? `${given}.${contentHelper.getContentExtension(filename)}` : filename
    const renamed = new File([file], name, { type: file.type, lastModified: file.lastModified })
    change(newest.current.map((one) => (one.id === id ? { ...one, file: renamed } : one)))
  }
  const onContextMenuClick = (value: string, item: PendingFile) => {
    if (value === 'rename') void rename(item)
    if (value === 'remove') change(pending.filter(({ id }) => id !== item.id))
  }

  const { isTarget, dropProps } = useFileDrop(onFilesAdded)
  return (
    <div className={styles.editor} data-drop-target={isTarget || undefined} {...dropProps}>
      {pending.length === 0 ? (
        <AddFiles isAlone onPress={openFileBrowser} />
      ) : (
        <ul className={styles.tiles} aria-label={t('UPLOADS.LABELS.FILES', 'Files')}>
          {(pending.length < limit || singleFile) && (
            <li>
              <AddFiles onPress={openFileBrowser} />
            </li>
          )}
          {pending.map((item) => (
            <FileTile key={item.id} item={item} onAction={(value) => onContextMenuClick(value, item)} />
          ))}
        </ul>
      )}
      {problem && (
        <p role="alert" className={styles.problem}>
          <FieldError>{problem}</FieldError>
        </p>
      )}
    </div>
  )
}

/** Browsers may refuse to open the chooser without a tap. */
function useOnceAtFirst(isWanted: boolean, act: () => void): void {
  const hasActed = useRef(false)
  const actOnce = useEffectEvent(() => {
    if (!hasActed.current) act()
    hasActed.current = true
  })
  useEffect(() => {
    if (isWanted) actOnce()
  }, [isWanted])
}

function AddFiles({ isAlone = false, onPress }: { isAlone?: boolean; onPress: () => void }) {
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)
  return (
    <AriaButton className={`${styles.adder} ${isAlone ? styles.alone : ''}`} onPress={onPress}>
      <Icon path={CloudUpload} size={32} />
      <span className={styles.adderText}>
        {isAlone && canDrop
          ? t('UPLOADS.ACTIONS.DROP_OR_CHOOSE', 'Drop files here, or choose them')
          : t('UPLOADS.ACTIONS.ADD_FILES', 'Add files')}
      </span>
    </AriaButton>
  )
}

function FileTile({ item: { file, filename }, onAction }: { item: PendingFile; onAction: (value: string) => void }) {
  const [preview, setPreview] = useState<string>()
  const look = useEffectEvent((isWanted: () => boolean) => previewFile(file, isWanted))
  useEffect(() => {
    let isGone = false
    void look(() => !isGone).then((address) => !isGone && setPreview(address))
    return () => {
      isGone = true
    }
  }, [])
  const isPicture = preview !== undefined && /^(data|blob):/.test(preview)
  const name = contentHelper.getFilenameWithoutExt(file.name)
  return (
    <li className={styles.tile}>
      <img
        className={`${styles.thumbnail} ${isPicture ? '' : styles.icon}`}
        src={preview ?? contentHelper.getMediaIconByFilename(filename)}
        alt=""
      />
      <div className={styles.words}>
        <span className={styles.name} title={file.name}>
          {name}
        </span>
        <Menu
          title={name}
          items={[
            { value: 'rename', label: t('COMMON.ACTIONS.RENAME', 'Rename') },
            { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), isNegative: true },
          ]}
          onAction={onAction}
        >
          <IconButton
            category="iconNeutral"
            size="small"
            icon={EllipsisVertical}
            iconA11yMessage={t('UPLOADS.ACTIONS.MORE', 'More about {{name}}', { name })}
          />
        </Menu>
      </div>
    </li>
  )
}

function explain(empty: readonly File[], limit: number | undefined): string | undefined {
  if (empty.length > 0) {
    const reason = t('UPLOADS.ERRORS.EMPTY', 'There is nothing in this file.')
    return empty.map(({ name }) => `${name} · ${reason}`).join(' ')
  }
  return limit ? t('UPLOADS.ERRORS.LIMIT', 'Only the first files were taken, up to {{limit}}.', { limit }) : undefined
}
