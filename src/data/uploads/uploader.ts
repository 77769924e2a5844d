import type { Flow, FlowChunk, FlowFile } from '@flowjs/flow.js'
import { generateGuid } from '~/platform/guids'
import { change, isRecord } from '~/platform/records'
import { configurationService } from '~/platform/requests/configuration-service'
import { isWebPage } from '~/platform/requests/request-service'
import { authenticationService } from '~/platform/session/authentication-service'
import { t } from '~/platform/texts/texts'
import { findRefusal } from './file-checks'
import { takePreview } from './previews'
import { uploadList } from './upload-list'
import { createUploadedFile, type UploadedFile, type UploadOptions } from './uploaded-file'

export interface Uploader {
  /** Sends files in chunks, also after the page element that they were chosen with has gone. */
  addFiles(files: readonly File[]): Promise<void>
  /** Where they go. */
  setTarget(address: string): void
}

/** A file with those that were chosen together with it. */
interface Upload {
  file: UploadedFile
  batch: UploadedFile[]
  isAnnounced: boolean
}

export function createUploader(options: UploadOptions): Uploader {
  const uploads = new Map<FlowFile, Upload>()
  const ended = new WeakSet<UploadedFile[]>()
  let starting: Promise<void> | undefined
  let flow: Flow | undefined
  let batch: UploadedFile[] = []
  let target = ''

  /** Made when `fileAdded` asks for it, before anybody else. */
  const uploadOf = (sent: FlowFile): Upload => {
    const known = uploads.get(sent)
    if (known) return known
    const file = createUploadedFile(sent.file, {
      id: sent.uniqueIdentifier,
      showUploadPanel: options.showUploadPanel ?? false,
      cancel() {
        // A file that isn't under way only leaves the list.
        if (file.status !== 'uploading') return uploadList.remove(file)
        sent.cancel()
        // The uploader doesn't know files yet while it tells of them.
        handlers.fileRemoved(sent)
      },
    })
    const upload = { file, batch, isAnnounced: false }
    uploads.set(sent, upload)
    return upload
  }
  const filesOf = (sent: FlowFile[]) => sent.map((one) => uploadOf(one).file)

  /** With the file's preview if it comes in time, but always before callers hear how the upload went. */
  function announce(upload: Upload): void {
    if (upload.isAnnounced) return
    upload.isAnnounced = true
    options.onFileAdded?.({ file: upload.file })
  }

  function reportEnd(files: UploadedFile[]): void {
    if (ended.has(files) || files.some(({ status }) => status === 'uploading')) return
    ended.add(files)
    const having = (wanted: UploadedFile['status']) => files.filter(({ status }) => status === wanted)
    options.onFilesUploadComplete?.(having('success'), having('error'))
  }

  const handlers = {
    fileAdded(sent: FlowFile): boolean {
      const taken = [...uploads.values()].map(({ file }) => file)
      const error = findRefusal(sent.file, options, { taken, together: batch })
      const upload = uploadOf(sent)
      const { file } = upload
      batch.push(file)
      if (error) change(file, { status: 'error', error })
      uploadList.add(file)
      if (error) announce(upload)
      else void takePreview(file).then(() => file.status !== 'cancelled' && announce(upload))
      return !error
    },
    filesAdded(sent: FlowFile[]): void {
      if (sent.length > 0) options.onFilesAdded?.({ files: filesOf(sent) })
    },
    filesSubmitted(sent: FlowFile[]): void {
      if (sent.length === 0) return
      sent.filter((one) => uploadOf(one).file.status === 'cancelled').forEach((one) => one.cancel())
      flow?.upload()
      options.onFilesSubmitted?.({ files: filesOf(sent) })
    },
    fileProgress(sent: FlowFile): void {
      change(uploadOf(sent).file, { fractionDone: sent.progress() })
      options.onFileProgress?.(flow?.progress() ?? 0)
    },
    fileSuccess(sent: FlowFile, answer: string): void {
      if (sent.chunks.some((chunk) => isWebPage(chunk.message()))) return handlers.fileError(sent, answer)
      const upload = uploadOf(sent)
      // A library folder answers "<content id>_<name>", with the quotation marks.
      const contentId = answer.split('_')[0]?.slice(1)
      change(upload.file, { status: 'success', fractionDone: 1, serverResponse: answer, contentId })
      announce(upload)
      options.onFileUpload?.(upload.file)
      reportEnd(upload.batch)
    },
    fileError(sent: FlowFile, answer: string): void {
      const upload = uploadOf(sent)
      const error = readFailure(answer)
      change(upload.file, { status: 'error', error })
      announce(upload)
      options.onFileError?.(upload.file, error)
      reportEnd(upload.batch)
    },
    fileRemoved(sent: FlowFile): void {
      const { file, batch: others } = uploadOf(sent)
      // An upload for one file gives up the one before, which may have arrived long ago.
      if (file.status !== 'uploading') return
      change(file, { status: 'cancelled' })
      uploadList.closeWhenDone()
      reportEnd(others)
    },
  }

  async function start(): Promise<void> {
    const { default: FlowUploader } = await import('@flowjs/flow.js')
    let headers = {}
    const started: Flow = new FlowUploader({
      chunkSize: 1024 * 1024,
      forceChunkSize: true,
      // In turn, so that the last answer is the one to the whole file.
      simultaneousUploads: 1,
      testChunks: false,
      successStatuses: [200, 201, 202, 204],
      progressCallbacksInterval: 200,
      singleFile: options.singleFile ?? false,
      generateUniqueIdentifier: generateGuid,
      target: () => target,
      headers: () => headers,
      async preprocess(chunk: FlowChunk) {
        headers = await makeHeaders(target)
        // Somebody may have cancelled it meanwhile.
        if (started.files.includes(chunk.fileObj)) chunk.preprocessFinished()
      },
    })
    for (const [event, handler] of Object.entries(handlers)) started.on(event, handler)
    flow = started
  }

  /** The uploader's own code didn't arrive, as happens without a network. */
  function refuseAll(files: readonly File[]): void {
    starting = undefined
    const error = readFailure('')
    const refused = files.map((one) => {
      const file = createUploadedFile(one, {
        id: generateGuid(),
        showUploadPanel: options.showUploadPanel ?? false,
        cancel: () => uploadList.remove(file),
      })
      change(file, { status: 'error', error })
      uploadList.add(file)
      options.onFileAdded?.({ file })
      options.onFileError?.(file, error)
      return file
    })
    reportEnd(refused)
  }

  return {
    async addFiles(files) {
      if (files.length === 0) return
      try {
        await (starting ??= start())
      } catch {
        return refuseAll(files)
      }
      batch = []
      flow?.addFiles(files)
      // Unless one was taken, nothing else tells of the end.
      reportEnd(batch)
    },
    setTarget: (address) => (target = address),
  }
}

/** Made for each chunk: a long upload outlives its access token. */
async function makeHeaders(target: string): Promise<Record<string, string>> {
  const accept = { Accept: 'application/json' }
  if (!configurationService.isOurs(target)) return accept
  // Without credentials the server refuses the chunk, which ends the file like any refusal.
  return { ...accept, ...(await authenticationService.getHeaderToken().catch(() => ({}))) }
}

function readFailure(answer: string): string {
  const unknown = t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')
  try {
    const said: unknown = JSON.parse(answer)
    return isRecord(said) && typeof said.ExceptionMessage === 'string' ? said.ExceptionMessage || unknown : unknown
  } catch {
    return unknown
  }
}
