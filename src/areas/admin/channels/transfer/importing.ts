import { observable } from 'mobx'
import type { ImportJob, ImportRequest, ImportTask } from '~/data/channels/channel-import'
import { channelImportService } from '~/data/channels/channel-import-service'
import { announceChange, announceTogether } from '~/data/channels/channel-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { askPatiently } from '~/platform/requests/ask-patiently'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Importing {
  step: 'importing' | 'failed'
  tasks: ImportTask[]
  /** In the server's words, where it has some. */
  reason?: string
}

/** Has the server take channels in, and says how far it has come. Calls `leave` when all are there. */
export function createImporting(request: ImportRequest, leave: () => void) {
  const state = observable<Importing>({ step: 'importing', tasks: [], reason: undefined })
  let isStarted = false
  let isCancelled = false
  const announced = new Set<string>()
  let jobId: string | undefined
  let stopAsking = () => {}

  const fail = (reason?: string) => change(state, { step: 'failed', reason })

  function hear(job: ImportJob): void {
    change(state, { tasks: job.tasks })
    void announceTogether(async () => announceArrivals(job))
    if (job.status === 'InProgress') return
    discard()
    if (job.status === 'Failed') return fail()
    leave()
    notificationHelper.showSuccess(
      t('CHANNELS.LABELS.IMPORTED', 'Imported channels: {{number}}', {
        number: job.tasks.filter((task) => !isGroup(task)).length,
      }),
    )
  }

  /** Lists read again only when there is something new for them. */
  function announceArrivals({ tasks, status }: ImportJob): void {
    for (const task of tasks) {
      const { channelId } = task
      if (!channelId || task.status !== 'Success' || announced.has(channelId)) continue
      announced.add(channelId)
      announceChange(isGroup(task) ? ChannelGroupCreate : ChannelCreate, channelId)
    }
    if (status !== 'InProgress') request.channelGroupIds.forEach((id) => announceChange(ChannelGroupUpdate, id))
  }

  /** The server keeps jobs until somebody says that they have done their work. */
  function discard(): void {
    stopAsking()
    if (jobId) channelImportService.deleteImportJob(jobId).catch(() => {})
    jobId = undefined
  }

  function follow({ id, tasks }: ImportJob): void {
    change(state, { tasks })
    stopAsking = askPatiently({ ask: () => channelImportService.getJobStatus(id), onNews: hear, onLost: fail })
  }

  async function start(): Promise<void> {
    change(state, { step: 'importing', tasks: [], reason: undefined })
    try {
      const job = await channelImportService.createImportJob(request)
      jobId = job.id
      if (isCancelled) discard()
      else follow(job)
    } catch (failure) {
      fail(readFailure(failure))
    }
  }

  return {
    state,
    /** The pane may be drawn more than once. */
    startOnce(): void {
      if (!isStarted) void start()
      isStarted = true
    },
    tryAgain(): void {
      discard()
      void start()
    },
    /** What has arrived stays. */
    cancel(): void {
      isCancelled = true
      discard()
      leave()
    },
  }
}

export const countArrived = (tasks: readonly ImportTask[]) => tasks.filter(({ status }) => status === 'Success').length

const isGroup = ({ channelType }: ImportTask) => channelType === 'ChannelGroup'

const { ChannelCreate, ChannelGroupCreate, ChannelGroupUpdate } = ConsoleEventEnums.Channels
