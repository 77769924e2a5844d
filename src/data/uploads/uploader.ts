import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { readRefusal } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import { findRefusal } from './file-checks'
import { takePreview } from './previews'
import { sendFile, UnwantedFile } from './send-file'
import { createTurns } from './turns'
import { uploadList } from './upload-list'
import { createUploadedFile, type UploadedFile, type UploadOptions } from './uploaded-file'

export interface Uploader {
  /** Sends files in chunks, also after the page element that they were chosen with has gone. */
  addFiles(files: readonly File[]): void
  setTarget(target: UploadAddress): void
}

/** Where files go. A function says it for each file, when its turn has come. */
export type UploadAddress = string | ((file: UploadedFile) => Promise<string>)

/**
 * Sends files to the server, one at a time. A line that breaks only delays them. What has failed can be tried again for as
 * long as it stands in a list, unless the file itself is why.
 */
export function createUploader(options: UploadOptions): Uploader {
  const taken: UploadedFile[] = []
  const announced = new WeakSet<UploadedFile>()
  const stopping = new WeakMap<UploadedFile, AbortController>()
  const turns = createTurns()
  let target: UploadAddress = ''

  function take(given: File): UploadedFile {
    const file = createUploadedFile(given, {
      id: generateGuid(),
      showUploadPanel: options.showUploadPanel ?? false,
      cancel() {
        // A file that isn't under way only leaves the list.
        if (file.status !== 'uploading') return uploadList.remove(file)
        change(file, { status: 'cancelled' })
        stopping.get(file)?.abort()
        uploadList.closeWhenDone()
      },
    })
    return file
  }

  /** With the file's preview if it comes in time, but always before callers hear how the upload went. */
  function announce(file: UploadedFile): void {
    if (announced.has(file) || file.status === 'cancelled') return
    announced.add(file)
    options.onFileAdded?.({ file })
  }

  function tellProgress(): void {
    const sent = taken.filter(({ status }) => status === 'uploading' || status === 'success')
    const sizeOf = (files: UploadedFile[]) => files.reduce((sum, { size }) => sum + size, 0)
    const done = sent.reduce((sum, { size, fractionDone }) => sum + size * fractionDone, 0)
    options.onFileProgress?.(done / (sizeOf(sent) || 1))
  }

  async function bringUp(file: UploadedFile, signal: AbortSignal): Promise<void> {
    const serverResponse = await sendFile(file.file, {
      findTarget: () => (typeof target === 'string' ? target : target(file)),
      turns,
      signal,
      onProgress(fractionDone) {
        change(file, { fractionDone })
        tellProgress()
      },
      onWait: (isWaiting) => change(file, { isWaiting }),
    })
    // A library folder answers "<content id>_<name>", with the quotation marks.
    const contentId = serverResponse.split('_')[0]?.slice(1)
    const isProcessing = options.processFileCallback !== undefined
    change(file, { status: 'success', fractionDone: 1, serverResponse, contentId, isProcessing })
    announce(file)
    options.onFileUpload?.(file)
  }

  async function process(file: UploadedFile): Promise<void> {
    if (!options.processFileCallback) return
    change(file, { status: 'success', isProcessing: true })
    await options.processFileCallback(file)
    change(file, { isProcessing: false, statusMessage: undefined })
  }

  /** Goes on where the file stands, and never rejects. */
  async function run(file: UploadedFile): Promise<void> {
    const stop = new AbortController()
    stopping.set(file, stop)
    const stopped = new Promise<void>((resolve) => stop.signal.addEventListener('abort', () => resolve()))
    const work = async () => {
      if (file.serverResponse === undefined) await bringUp(file, stop.signal)
      await process(file)
    }
    try {
      await Promise.race([work(), stopped])
    } catch (failure) {
      if (stop.signal.aborted) return
      const isUnwanted = failure instanceof UnwantedFile
      const error = isUnwanted
        ? failure.message
        : (readRefusal(failure) ?? t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.'))
      const errorProcess = file.serverResponse !== undefined
      const ended = { isProcessing: false, isWaiting: false, statusMessage: undefined }
      change(file, {
        ...ended,
        status: 'error',
        error,
        errorProcess,
        tryAgain: isUnwanted ? undefined : () => void tryAgain(file),
      })
      announce(file)
      options.onFileError?.(file, error)
    }
  }

  async function tryAgain(file: UploadedFile): Promise<void> {
    change(file, { status: 'uploading', error: undefined, errorProcess: false, tryAgain: undefined })
    const isThere = file.serverResponse !== undefined && (await options.isStillThere?.(file)) !== false
    if (!isThere) change(file, { serverResponse: undefined, fractionDone: 0 })
    await runAll([file])
  }

  /** Tells of the end once for the whole batch, to which refused files belong too. */
  async function runAll(files: UploadedFile[], batch = files): Promise<void> {
    if (files.length > 0) options.onFilesSubmitted?.({ files })
    await Promise.all(files.filter(({ status }) => status === 'uploading').map(run))
    const having = (wanted: UploadedFile['status']) => batch.filter(({ status }) => status === wanted)
    options.onFilesUploadComplete?.(having('success'), having('error'))
  }

  return {
    addFiles(given) {
      if (given.length === 0) return
      const before = taken.filter(({ status }) => status === 'uploading')
      const together: UploadedFile[] = []
      for (const one of given) {
        const error = findRefusal(one, options, { taken, together })
        const file = take(one)
        if (error) change(file, { status: 'error', error })
        together.push(file)
        taken.push(file)
        uploadList.add(file)
        if (error) announce(file)
        else void takePreview(file).then(() => announce(file))
      }
      const accepted = together.filter(({ status }) => status === 'uploading')
      if (options.singleFile && accepted.length > 0) before.forEach((file) => file.cancel())
      if (accepted.length > 0) options.onFilesAdded?.({ files: accepted })
      void runAll(accepted, together)
    },
    setTarget: (next) => (target = next),
  }
}
