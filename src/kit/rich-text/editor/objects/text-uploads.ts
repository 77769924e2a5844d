import { observable, runInAction } from 'mobx'
import { createContext, use } from 'react'
import { forEachFew } from '~/platform/promises'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { filesize } from '~/platform/texts/phrases'
import { type EntityData, createBlockKey } from '~/platform/texts/rich-text'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { changeEntityData } from '../block-commands'
import type { EditorAccess, EditorPlugin } from '../editor-plugin'
import { atomicType } from '../schema'
import { dataOf } from './object-data'

/**
 * Brings a file to where the server takes it from when the text is saved, and answers that address. Hears how much has gone up,
 * from 0 to 1. Rejects with a text for people.
 */
export type SendFile = (file: File, onProgress: (fraction: number) => void) => PromiseLike<string>

/** Only the first ones count. */
export interface TextUploadOptions {
  /** Without it, nobody can add files. */
  sendFile?: SendFile
  /** How many files are still on their way. A text that is saved before then lacks them. */
  onUploadingFile?(count: number): void
  /** Hears of files that can't be taken, in place of the toast. */
  onUploadFileError?(message: string, file: File): void
  /** How many go up at a time. */
  concurrentUploads?: number
}

/** Of films and files to download, in bytes. */
export const maxFileSize = 3_000_000_000

/** A file that somebody has put into a text. It changes in place. */
interface WrittenFile {
  readonly file: File
  /** Shows a picture or a film before the server has it. */
  readonly previewUrl?: string
  fraction: number
  isUnderWay: boolean
  /** Why it didn't go up. */
  problem?: string
}

export type TextUploads = ReturnType<typeof createTextUploads>

/**
 * The files of one text. They stand in it at once, by their ids, and get their address when they have gone up: also where
 * an undo has taken them out meanwhile, and a redo brings them back.
 */
export function createTextUploads({
  sendFile,
  onUploadingFile,
  onUploadFileError = (message) => void notificationHelper.showError(message),
  concurrentUploads = 2,
}: TextUploadOptions) {
  const files = observable.map<string, WrittenFile>({}, { deep: false })
  const addresses = new Map<string, string>()
  let editor: EditorAccess | undefined

  async function send(id: string): Promise<void> {
    const file = files.get(id)
    if (!file || !sendFile) return
    try {
      addresses.set(id, await sendFile(file.file, (fraction) => change(file, { fraction })))
      change(file, { isUnderWay: false })
      editor?.setEditorState(editor.getEditorState())
    } catch (failure) {
      const problem = readFailure(failure) ?? t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')
      change(file, { isUnderWay: false, problem })
    }
    tell()
  }
  const tell = () => onUploadingFile?.([...files.values()].filter(({ isUnderWay }) => isUnderWay).length)

  return {
    canSend: sendFile !== undefined,

    /** Begins to send what isn't too large, and answers under which ids the text has it. */
    add(chosen: readonly File[], maxFileSize: number): { id: string; file: File }[] {
      const batch = Date.now()
      const added = chosen.flatMap((file) => {
        if (file.size <= maxFileSize) return [{ id: `${batch}-${createBlockKey()}`, file }]
        const size = filesize(maxFileSize)
        onUploadFileError(t('UPLOADS.ERRORS.TOO_LARGE', 'Files can be up to {{size}}.', { size }), file)
        return []
      })
      runInAction(() => {
        for (const { id, file } of added) {
          const previewUrl = /^(image|video)\//.test(file.type) ? URL.createObjectURL(file) : undefined
          const state = { file, previewUrl, fraction: 0, isUnderWay: true, problem: undefined }
          files.set(id, observable<WrittenFile>(state, {}, { deep: false }))
        }
      })
      tell()
      void forEachFew(added, ({ id }) => send(id), concurrentUploads)
      return added
    },

    /** Nothing for what had gone up before the text was opened. */
    find: (id: string | undefined): WrittenFile | undefined => files.get(id ?? ''),

    tryAgain(id: string): void {
      const file = files.get(id)
      if (!file) return
      change(file, { isUnderWay: true, problem: undefined, fraction: 0 })
      tell()
      void send(id)
    },

    /** Writes into the text where its files are. */
    plugin: {
      initialize: (access) => void (editor = access),
      onChange(state) {
        if (addresses.size === 0 || editor?.getEditorRef()?.composing) return state
        return state.doc.children.reduce((current, block) => {
          const data = block.type === atomicType ? dataOf(block) : {}
          const filled = fillIn(data, addresses)
          return filled ? changeEntityData(current, block, filled, { allowUndo: false }) : current
        }, state)
      },
    } satisfies EditorPlugin,
  }
}

/** Nothing where no address was missing. */
function fillIn(data: EntityData, addresses: ReadonlyMap<string, string>): EntityData | undefined {
  let isFilled = false
  const fill = <Item extends { id?: string; url?: string }>(item: Item): Item => {
    const url = item.url ? undefined : addresses.get(item.id ?? '')
    isFilled ||= url !== undefined
    return url ? { ...item, url } : item
  }
  const { images, files, linkTiles } = data
  const filled = {
    // A film is an object by itself.
    ...fill(data),
    ...(images && { images: images.map(fill) }),
    ...(files && { files: files.map(fill) }),
    ...(linkTiles && { linkTiles: linkTiles.map((tile) => ({ ...tile, image: tile.image && fill(tile.image) })) }),
  }
  return isFilled ? filled : undefined
}

export const TextUploadsContext = createContext<TextUploads>(createTextUploads({}))

export const useTextUploads = (): TextUploads => use(TextUploadsContext)
