import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { address, withQuery, type BaseAddress } from '~/platform/requests/address'
import { askPatiently } from '~/platform/requests/ask-patiently'
import { criteriaHelper } from '~/platform/requests/criteria'
import { mapItems } from '~/platform/requests/list-page'
import { isRefusal, sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import type { StreamMessage } from '~/platform/streams/stream-message'
import { t } from '~/platform/texts/texts'
import type { PostVariations, VariationJob } from './page'
import { variationsMapper } from './page-mapper'

const { mapPostVariations, mapVariationJob } = variationsMapper

/** Milliseconds between two looks at a job of which no messages come. */
const pauseBetweenLooks = 5000
/** Five minutes for a job to begin. */
const mostLooksForNewJob = 60

/** The languages of pages and stories, and the jobs that make them. Both services answer in the same way. */
export function createVariationClient(base: () => BaseAddress, kind: 'pages' | 'stories') {
  const jobsOf = (id: string) => address`${base()}/${kind}/${id}/variations/jobs`

  const getVariationJobs = (id: string): Task<VariationJob[]> =>
    sendHttpRequest<VariationJob[]>({ url: jobsOf(id) }).map((jobs) => mapItems(jobs, mapVariationJob))

  /** Undefined when the server knows of none. */
  const getVariationJobById = (id: string, jobId: string): Task<VariationJob | undefined> =>
    sendHttpRequest<VariationJob[]>({
      url: withQuery(jobsOf(id), criteriaHelper.createQueryParamsURL({ filterbyids: jobId })),
    }).map((jobs) => mapItems(jobs, mapVariationJob)[0])

  return {
    getVariations: (id: string): Task<PostVariations> =>
      sendHttpRequest<PostVariations>({ url: address`${base()}/${kind}/${id}/variations` }).map(mapPostVariations),

    getPublishedVariations: (id: string): Task<PostVariations> =>
      sendHttpRequest<PostVariations>({ url: address`${base()}/${kind}/${id}/variations/published` }).map(
        mapPostVariations,
      ),

    /** For one that has no language yet. */
    createPrimaryVariation: (id: string, languageKey: string): Task<unknown> =>
      sendHttpRequest({
        url: address`${base()}/${kind}/${id}/variations/primary`,
        method: 'POST',
        data: { languageKey },
      }),

    /** From now on, the others are made of this one. */
    setPrimaryVariation: (id: string, languageKey: string): Task<unknown> =>
      sendHttpRequest({
        url: address`${base()}/${kind}/${id}/variations/primary`,
        method: 'PUT',
        data: { languageKey },
      }),

    /** With `autoSync`, they follow what changes in the first one. */
    createVariations: (id: string, languageKeys: string[], autoSync: boolean): Task<Pick<VariationJob, 'jobId'>> =>
      sendHttpRequest({
        url: address`${base()}/${kind}/${id}/variations`,
        method: 'POST',
        data: { languageKeys, autoSync },
      }),

    syncVariations: (id: string, request: { items: { articleId: string }[] }): Task<Pick<VariationJob, 'jobId'>> =>
      sendHttpRequest({ url: address`${base()}/${kind}/${id}/variations/sync`, method: 'POST', data: request }),

    copyVariation: (id: string, variationId: string, title: string): Task<unknown> =>
      sendHttpRequest({
        url: address`${base()}/${kind}/${id}/variations/${variationId}/copy`,
        method: 'POST',
        data: { title },
      }),

    getVariationJobs,
    getVariationJobById,

    /** The job goes on with the other languages. */
    stopJob: (id: string, jobId: string, languageKeys: string[]): Task<unknown> =>
      sendHttpRequest({
        url: address`${base()}/${kind}/${id}/variations/jobs/${jobId}`,
        method: 'DELETE',
        data: { languageKeys },
      }),

    /** Answers the job as it ended, however long it takes. One that the server doesn't know of is over. */
    waitForJobCompletion: (id: string, jobId: string): Task<VariationJob | undefined> =>
      followJob(jobId, {
        ask: () => getVariationJobById(id, jobId),
        isAnswer: (job) => job === undefined || job.progress === 1,
        isHopeless: (job) =>
          job !== undefined && job.items.length > 0 && job.items.every(({ status }) => status === 'Error'),
      }),

    /** Answers the job as soon as the server has begun with it. */
    waitForJobToExist: (id: string, jobId: string): Task<VariationJob | undefined> => {
      let looks = 0
      return followJob(jobId, {
        ask: () => getVariationJobById(id, jobId),
        isAnswer: (job) => job !== undefined,
        isHopeless: () => ++looks > mostLooksForNewJob,
        isFirstMessageEnough: true,
      })
    },
  }
}

interface Wanted {
  ask(): Task<VariationJob | undefined>
  isAnswer(job: VariationJob | undefined): boolean
  /** Nothing more will come of it. */
  isHopeless(job: VariationJob | undefined): boolean
  isFirstMessageEnough?: boolean
}

/** Long texts take longer than a stream may be silent, and some people have none. Then it asks how the job stands. */
const followJob = (jobId: string, { ask, isAnswer, isHopeless, isFirstMessageEnough }: Wanted) =>
  createTask<VariationJob | undefined>((work) => {
    const fail = (reason?: string) =>
      work.reject({
        message: reason ?? t('TRANSLATIONS.ERRORS.JOB', 'The translations couldn’t be made. Please try again later.'),
      })
    const first = ask()
    let stop = first.cancel

    function look(): void {
      stop = askPatiently({
        ask: () =>
          ask().map((job) => ({
            job,
            status: isAnswer(job) ? 'Completed' : isHopeless(job) ? 'Failed' : 'InProgress',
          })),
        pause: pauseBetweenLooks,
        onNews: ({ job, status }) => {
          if (status === 'Completed') work.resolve(job)
          if (status === 'Failed') fail()
        },
        onLost: () => fail(),
      })
    }
    function listen(): void {
      const answer = (message: StreamMessage) => {
        work.resolve(readJobMessage(message))
        // It may come before anybody knows how to stop.
        queueMicrotask(() => stop())
      }
      stop = jobsStreamingService.subscribe(MessageStreamingConstants.Topics.VariationJob, jobId, {
        ...(isFirstMessageEnough && { next: answer }),
        complete: answer,
        error: ({ status, message }) => (status === JobStreamingEnums.TimeoutStatus ? look() : fail(message)),
      })
    }

    first.then(
      (job) => {
        if (isAnswer(job)) work.resolve(job)
        else if (jobsStreamingService.getStatus().isStarted) listen()
        else look()
      },
      // Without a line, the server goes on.
      (failure: unknown) => (isRefusal(failure) ? work.reject(failure) : look()),
    )
    return () => stop()
  })

const readJobMessage = ({ jobId = '', result, ...message }: StreamMessage): VariationJob =>
  mapVariationJob({ progress: 0, items: [], ...message, ...Object(result), jobId })
