import type { Content } from '~/data/library/content'
import { libraryActions } from '~/data/library/library-actions'
import { libraryUploads } from '~/data/library/library-uploads'
import type { ContentOptions } from '~/data/library/new-contents'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type {
  ChannelNote,
  ReceivingChannel,
  EditedChannel,
  NotedPromise,
  PlayoutRecord,
  ScheduleChoice,
} from './content-editing'
import { toPlayoutProperty } from './save-playout'

interface Upload {
  files: readonly File[]
  /** What all of them get. */
  contentOptions: ContentOptions
  /** Where they are to play. */
  channel?: ReceivingChannel
  playout?: PlayoutRecord
}

/**
 * Makes contents of files, and adds each to a channel as soon as it is there. It goes on whatever becomes of the screen
 * that began it: the upload pane shows how far it is, and what can be tried again.
 */
export function uploadContents({ files, contentOptions, channel, playout }: Upload): NotedPromise<Content[]> {
  const listeners = new Set<(note: ChannelNote) => void>()
  const created = new Map<string, Content>()

  const uploading = libraryUploads.uploadFilesToLibrary(
    files,
    {
      showUploadPanel: true,
      async onContentCreated({ content, file }) {
        created.set(content.id, content)
        if (!channel) return
        const tell = (event: ChannelNote['event']) =>
          listeners.forEach((listener) => listener({ event, content, channel }))
        change(file, { statusMessage: describeTarget(channel) })
        tell('content-adding-to-channel')
        await addToChannel(channel, content, playout)
        tell('content-added-to-channel')
      },
    },
    contentOptions,
  )
  const result = uploading.then(
    () => [...created.values()],
    (failure: unknown) => {
      // Some are in the library, though the channel has refused them.
      if (created.size > 0) return [...created.values()]
      throw failure
    },
  )
  // The pane has said it already.
  result.catch(() => {})
  return Object.assign(result, {
    onNote(listener: (note: ChannelNote) => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  })
}

/** Rejects with a text that names the channel. */
export async function addToChannel(
  channel: ReceivingChannel,
  content: Content,
  playout?: PlayoutRecord,
): Promise<void> {
  const { id, name = '', zoneId } = channel
  const isOwn = playout?.schedule || playout?.displayProperties
  try {
    await libraryActions.addContentsToChannels(
      [{ id, zoneId: zoneId ?? undefined }],
      [content],
      isOwn ? toPlayoutProperty(playout) : undefined,
    )
  } catch {
    throw t('LIBRARY.ERRORS.ADD_TO_CHANNEL', 'It is in the library, but the channel {{name}} didn’t take it.', { name })
  }
}

/**
 * Where a new content is to play: in the channel that somebody chose on the schedule tab, else in that for which the
 * editor was opened. Only the latter has a zone already.
 */
export function findTarget(opened?: EditedChannel, choice?: ScheduleChoice): ReceivingChannel | undefined {
  if (!choice) return opened && { id: opened.id, name: opened.name, zoneId: opened.zoneId }
  if (!choice.channel) return undefined
  const { id, name } = choice.channel
  return { id, name, zoneId: choice.zoneId ?? (opened?.id === id ? opened.zoneId : undefined) }
}

const describeTarget = ({ name }: ReceivingChannel): string =>
  name
    ? t('UPLOADS.LABELS.ADDING_TO_CHANNEL', 'Adding file to {{name}} channel', { name })
    : t('UPLOADS.LABELS.ADDING_TO_A_CHANNEL', 'Adding file to channel')
