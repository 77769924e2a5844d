import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { ImageGeneration, ImageGenerationContext } from '~/data/ai/image-client'
import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { fold } from '../core/fold'
import { messagesOfJob, startJob } from '../core/message-stream'
import type { Call, Operation } from '../core/service'
import { newRecord } from '../core/table'
import { keepFile } from '../workspaces/workspace'

interface Wish {
  prompt: string
  quantity: number
  context?: Partial<ImageGenerationContext>
}

const motifs = ['harbour', 'workshop', 'canteen', 'lake', 'market', 'coffee', 'terrace', 'lounge', 'bicycle']

/** Pictures after a while: photos that were taken before, those that the wish names first. Hands are too hard. */
export const pictureOperations = {
  'POST /generations/images': async (call) => {
    const { prompt, quantity, context } = call.body<Wish>()
    const wish = fold(`${prompt} ${context?.sourceText ?? ''}`)
    const topic = MessageStreamingConstants.Topics.ImageGenerationJob
    if (/\bhands?\b/.test(wish)) return startJob(call, topic, [{}, {}, failure])
    const fitting = motifs.filter((motif) => wish.includes(motif))
    const unwanted = fold(context?.itemsToRemove ?? '')
    const others = motifs.filter((motif) => !fitting.includes(motif) && !(unwanted && unwanted.includes(motif)))
    const imageLibraryContents = await keepPhotos([...fitting, ...others].slice(0, quantity), call)
    return startJob(call, topic, [{}, {}, {}, {}, { result: { imageLibraryContents } }])
  },

  'GET /generations/images/:jobId': (call): ImageGeneration => {
    const { jobId = '' } = call.params
    const newest = messagesOfJob(call, jobId).at(-1) as (ImageGeneration & { result?: ImageGeneration }) | undefined
    return { jobId, status: newest?.status ?? 'Processing', message: newest?.message, ...newest?.result }
  },
} satisfies Record<string, Operation>

const failure = {
  status: JobStreamingEnums.Status.Failed,
  message: 'Hands come out wrong each time. Please wish for something else.',
}

/** They lie in a workspace, from where every other service takes them. */
async function keepPhotos(names: string[], call: Call) {
  const { id } = call.data.workspaces.add({
    ...newRecord(),
    personId: call.me.id,
    files: [],
    listing: [],
    archives: [],
  })
  const photos = await Promise.all(
    names.map((name) => readFile(join(import.meta.dirname, `../files/${name}-photo.jpg`))),
  )
  return photos.map((photo) => {
    const file = { name: '0.jpg', type: 'image/jpeg', content: new Uint8Array(photo) }
    const { remoteUrl } = keepFile(file, call.data.workspaces.get(id), call)
    return { contentUrl: remoteUrl, thumbnailUrl: remoteUrl }
  })
}
