import { observable, runInAction } from 'mobx'
import { contentHelper } from '~/data/library/content-helper'
import { libraryUploads } from '~/data/library/library-uploads'
import { describeWrongTypes, isFileTypeAccepted } from '~/data/uploads/file-checks'
import { readWorkspaceItem, type UploadedFile } from '~/data/uploads/uploaded-file'
import { workspaceService } from '~/data/uploads/workspace-service'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { PostAttachment, PostDraft } from '../post'
import { offeredExtensions, shownExtensions } from './file-kinds'

type EmbedType = NonNullable<PostAttachment['embedType']>

/** A file that belongs to a post while somebody writes that. It changes in place. */
export interface WrittenAttachment {
  readonly id: string
  readonly name: string
  readonly size: number
  /** Such as "Image". */
  readonly contentType: string
  embedType: EmbedType
  /** What people have chosen; missing for one that the post had before. */
  readonly file?: File
  pictureUrl?: string
  state: 'uploading' | 'uploaded' | 'failed' | 'refused'
  /** Why it failed or was refused, for people. */
  problem?: string
  /** Tells how far it is. */
  upload?: UploadedFile
  /** Where it waits for the post. The server keeps it for a day. */
  workspaceUrl?: string
  expiredAt?: string
  /** The content that it is already, and what it is to the post. */
  contentId?: string
  key?: string
}

export type Attachments = ReturnType<typeof createAttachments>

/** How many files a post may offer, unless a composer says otherwise. Pictures and films don't count. */
const usualDownloads = 5

const extensionsFor = (embedType: EmbedType) => (embedType === 'Inline' ? shownExtensions : offeredExtensions)

/** The files of one post. They go up at once and in order, while people write on. */
export function createAttachments(given: WrittenAttachment[] = [], maxDownloads = usualDownloads) {
  const attachments = observable({
    items: observable.array<WrittenAttachment>(
      given.map((one) => observable(one, {}, { deep: false })),
      { deep: false },
    ),

    get isReady(): boolean {
      return attachments.items.every(({ state }) => state === 'uploaded')
    },
    get isOverMaxFiles(): boolean {
      return attachments.items.filter(({ embedType }) => embedType === 'Download').length >= maxDownloads
    },
    /** Shown where people choose files. */
    get maxFileError(): string | undefined {
      return attachments.isOverMaxFiles
        ? t('EMPLOYEEAPP.POSTS.ERRORS.MAX_FILES', 'You have reached the max number ({{number}}) of files.', {
            number: maxDownloads,
          })
        : undefined
    },

    add(files: readonly File[], embedType: EmbedType): void {
      const added = files.map((file) => createAttachment(file, embedType))
      const room = maxDownloads - attachments.items.filter((one) => one.embedType === 'Download').length
      const fitting = embedType === 'Download' ? added.slice(0, Math.max(room, 0)) : added
      runInAction(() => attachments.items.push(...fitting))
      void send(fitting.filter(({ state }) => state === 'uploading'))
    },

    removeAttachment(attachment: WrittenAttachment): void {
      attachment.upload?.cancel()
      // If it hasn't begun to go up, it never will.
      change(attachment, { state: 'refused' })
      runInAction(() => attachments.items.remove(attachment))
      forgetPicture(attachment)
    },

    tryAgain(attachment: WrittenAttachment): void {
      change(attachment, { state: 'uploading', problem: undefined })
      // Goes on where it stopped, if it got as far as that.
      if (attachment.upload?.tryAgain) attachment.upload.tryAgain()
      else void send([attachment])
    },

    canEmbed: ({ name }: WrittenAttachment, embedType: EmbedType): boolean =>
      isFileTypeAccepted({ name, type: '' }, { acceptedExt: extensionsFor(embedType) }) &&
      (embedType === 'Inline' || !attachments.isOverMaxFiles),

    embed(attachment: WrittenAttachment, embedType: EmbedType): void {
      if (attachments.canEmbed(attachment, embedType)) change(attachment, { embedType })
    },

    /** For a post that is given up. */
    stop(): void {
      for (const attachment of attachments.items) {
        attachment.upload?.cancel()
        forgetPicture(attachment)
      }
    },
  })
  return attachments
}

function createAttachment(file: File, embedType: EmbedType): WrittenAttachment {
  const { name, size } = file
  const accepted = { acceptedExt: extensionsFor(embedType) }
  const isAccepted = isFileTypeAccepted(file, accepted)
  const contentType = contentHelper.getContentTypeByFilename(name)
  const isPicture = contentType === 'Image' && isFileTypeAccepted(file, { acceptedExt: shownExtensions })
  return observable<WrittenAttachment>(
    {
      id: generateGuid(),
      name,
      size,
      contentType,
      embedType,
      file,
      pictureUrl: isPicture ? URL.createObjectURL(file) : undefined,
      state: isAccepted ? 'uploading' : 'refused',
      problem: isAccepted ? undefined : describeWrongTypes([file], accepted),
      upload: undefined,
      workspaceUrl: undefined,
      expiredAt: undefined,
      contentId: undefined,
      key: undefined,
    },
    {},
    { deep: false },
  )
}

/** Together, one after the other. Each tells for itself how it went. */
async function send(attachments: readonly WrittenAttachment[]): Promise<void> {
  if (attachments.length === 0) return
  const find = (file: UploadedFile) => attachments.find((one) => one.file === file.file)
  const fail = (attachment: WrittenAttachment | undefined, problem = '') => {
    if (attachment?.state !== 'uploading') return
    change(attachment, {
      state: 'failed',
      problem: problem || t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.'),
    })
  }
  try {
    const workspace = await workspaceService.createWorkspace()
    if (!workspace) throw new Error('The server made no workspace.')
    const { expiredAt } = workspace
    await libraryUploads.uploadFileToWorkspace(
      workspace,
      attachments.flatMap(({ file }) => file ?? []),
      {
        silent: true,
        onFilesAdded: ({ files }) =>
          files.forEach((upload) => {
            const attachment = find(upload)
            if (attachment?.state === 'uploading') change(attachment, { upload })
            else upload.cancel()
          }),
        onFileUpload(file) {
          const attachment = find(file)
          if (!attachment) return
          change(attachment, { state: 'uploaded', workspaceUrl: readWorkspaceItem(file).remoteUrl, expiredAt })
        },
        onFileError: (file, problem) => fail(find(file), problem),
      },
    )
  } catch {
    // The others tell for themselves.
    attachments.filter(({ upload }) => !upload).forEach((attachment) => fail(attachment))
  }
}

function forgetPicture({ pictureUrl }: WrittenAttachment): void {
  if (pictureUrl?.startsWith('blob:')) URL.revokeObjectURL(pictureUrl)
}

/** As a post sends them. The cover goes first, and isn't said to be shown anywhere. */
export function getAttachmentsForAPI(
  cover: WrittenAttachment | undefined,
  attachments: readonly WrittenAttachment[],
): NonNullable<PostDraft['attachments']> {
  const where = ({ workspaceUrl, contentId }: WrittenAttachment) => (workspaceUrl ? { workspaceUrl } : { contentId })
  return [
    ...(cover ? [where(cover)] : []),
    ...attachments.map((attachment) => ({
      embedType: attachment.embedType,
      ...where(attachment),
      ...(attachment.key && { key: attachment.key }),
    })),
  ]
}

/** What the post is, by what it shows. Files that it only offers don't count. */
export function getPostTypeFromAttachments(attachments: readonly WrittenAttachment[]) {
  const [first, second] = attachments.filter(({ embedType }) => embedType === 'Inline')
  if (second) return 'MediaCollection'
  return first?.contentType === 'Image' || first?.contentType === 'Video' ? first.contentType : 'Text'
}
