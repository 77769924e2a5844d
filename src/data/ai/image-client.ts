import type { ImageGenerationSize } from '~/platform/enums/insight-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { t } from '~/platform/texts/texts'

/** A picture that was made for somebody. The server keeps it for a while. */
export interface MadePicture {
  contentUrl: string
  thumbnailUrl?: string
}

export interface ImageGeneration {
  /** There once the pictures are. */
  imageLibraryContents?: MadePicture[]
  /** Makes them, until then. */
  jobId?: string
  /** "Failed" when it couldn't. */
  status?: string
  message?: string
}

export interface ImageGenerationContext {
  /** What the picture is to illustrate. */
  sourceText: string
  colorScheme: string
  imageStyle: string
  /** What it must not show. */
  itemsToRemove: string
}

export type ImageSize = ValueOf<typeof ImageGenerationSize>

export const createImageGenerationContext = (
  sourceText: string,
  imageStyle: string,
  colorScheme: string,
  itemsToRemove: string,
): ImageGenerationContext => ({ sourceText, colorScheme, imageStyle, itemsToRemove })

const service = configurationService.getContentIntelligenceServiceUrl

const secondsBetweenLooks = 5
const failedToGenerate = () => t('EMPLOYEEAPP.AI.ERRORS.IMAGE', 'Failed to generate image. Please try again later.')

/** Pictures that are made from a few words. */
export const imageClient = {
  /** Answers once the pictures are there, which takes as long as it takes. Cancelled, it no longer looks for them. */
  generateImages: (
    prompt: string,
    quantity: number,
    size: ImageSize | undefined,
    context: ImageGenerationContext,
    skipPromptRevision?: boolean,
  ): Task<ImageGeneration> =>
    createTask((work) => {
      const request = sendHttpRequest<ImageGeneration>({
        url: address`${service()}/generations/images`,
        method: 'POST',
        data: { prompt, quantity, size, context, skipRevisedPromptGeneration: skipPromptRevision },
        multiplex: true,
      })
      let stop = request.cancel
      request.then((answer) => {
        const { imageLibraryContents, jobId, message } = answer
        if (imageLibraryContents) return work.resolve(answer)
        if (!jobId) return work.reject(message || failedToGenerate())
        const look = () => (stop = imageClient.retryGettingGeneratedImages(jobId, work.resolve, work.reject))
        if (!jobsStreamingService.getStatus().isStarted) return look()
        stop = jobsStreamingService.subscribe(MessageStreamingConstants.Topics.ImageGenerationJob, jobId, {
          complete: (made: ImageGeneration) => (made.imageLibraryContents ? work.resolve(made) : look()),
          error: ({ status, message }) =>
            status === JobStreamingEnums.TimeoutStatus ? look() : work.reject(message || failedToGenerate()),
        })
      }, work.reject)
      return () => stop()
    }),

  getGeneratedImages: (operationId: string): Task<ImageGeneration> =>
    sendHttpRequest({ url: address`${service()}/generations/images/${operationId}` }),

  /** Looks every few seconds until the pictures are there. Returns what ends that. */
  retryGettingGeneratedImages(
    operationId: string,
    resolve: (generation: ImageGeneration) => void,
    reject: (failure: unknown) => void,
  ): () => void {
    let timer: ReturnType<typeof setTimeout>
    let request: Task<ImageGeneration>
    const look = () => {
      request = imageClient.getGeneratedImages(operationId)
      request.then((generation) => {
        if (generation.imageLibraryContents) resolve(generation)
        else if (generation.status === JobStreamingEnums.Status.Failed) reject(generation.message || failedToGenerate())
        else timer = setTimeout(look, secondsBetweenLooks * 1000)
      }, reject)
    }
    look()
    return () => {
      clearTimeout(timer)
      request.cancel()
    }
  },
}
