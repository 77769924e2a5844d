import { isFilled } from '~/platform/records'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type {
  ChannelManifest,
  ExportedChannels,
  ExportZip,
  ImportJob,
  ImportRequest,
  ImportTask,
  JobStatus,
  ServerExportZip,
  ServerImportJob,
  ServerImportTask,
  ServerManifest,
} from './channel-import'

/** Takes channels from one organisation to another. An answer without content is a failure. */
export const channelImportService = {
  createChannelManifest: (selection: ExportedChannels): Task<ChannelManifest> =>
    askFor({ url: address`${base()}/manifests`, method: 'POST', data: selection }, mapManifest),
  /** The code is an address that somebody has pasted. It gets none of our credentials. */
  getChannelManifest: (codeUrl: string): Task<ChannelManifest> =>
    isHttpAddress(codeUrl)
      ? askFor({ url: codeUrl, excludeToken: true }, (sent: ServerManifest) =>
          mapManifest({ importUrl: codeUrl, ...sent }),
        )
      : createTask(({ reject }) => reject(new Error('The code is no web address.'))),

  createExportZipFile: (manifestId: string): Task<ExportZip> =>
    askFor({ url: address`${base()}/manifests/${manifestId}/zips`, method: 'POST' }, mapZip),
  getExportZipFile: (manifestId: string, zipId: string): Task<ExportZip> =>
    askFor({ url: address`${base()}/manifests/${manifestId}/zips/${zipId}` }, mapZip),

  createImportJob: (data: ImportRequest): Task<ImportJob> =>
    askFor({ url: address`${base()}/jobs`, method: 'POST', data }, mapJob),
  getJobStatus: (jobId: string): Task<ImportJob> => askFor({ url: address`${base()}/jobs/${jobId}` }, mapJob),
  deleteImportJob: (jobId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/jobs/${jobId}`, method: 'DELETE' }),
}

const base = configurationService.getChannelImportUrl

const isHttpAddress = (code: string): code is Address =>
  /^https?:\/\/\S+$/i.test(code) && isAllowedAddress(code, 'frame')

const askFor = <Sent extends object, Item>(request: HttpRequest, map: (sent: Sent) => Item): Task<Item> =>
  sendHttpRequest<Sent | null>(request).map((sent) => {
    if (!isFilled(sent)) throw new Error('The server has nothing to say.')
    return map(sent)
  })

/** With groups in it, the channels are only theirs. */
const mapManifest = ({ channelGroups = [], channels = [], ...manifest }: ServerManifest): ChannelManifest => ({
  ...manifest,
  channels: channelGroups.length > 0 ? channelGroups.map((group) => ({ ...group, type: 'Group' })) : channels,
})

const mapZip = (zip: ServerExportZip): ExportZip => ({ ...zip, status: readStatus(zip.status, zip.endTime) })

const mapJob = ({ tasks = [], ...job }: ServerImportJob): ImportJob => ({
  ...job,
  status: readStatus(job.status, job.completedAt),
  tasks: tasks.map(mapTask),
})

/** A word that nobody knows, such as one for a job that waits for its turn, is no end as long as the end has no time. */
function readStatus(word: string, endedAt?: string): JobStatus {
  if (/fail|error|cancel/i.test(word)) return 'Failed'
  return /^(succe|complete|finish|done)/i.test(word) || endedAt ? 'Success' : 'InProgress'
}

function mapTask({ channelGroupId, channelGroupName, type, logs, ...task }: ServerImportTask): ImportTask {
  return {
    ...task,
    status: readStatus(task.status),
    channelId: task.channelId ?? channelGroupId,
    channelType: task.channelType ?? type,
    channelName: task.channelName ?? channelGroupName,
    ...(type === 'ChannelGroup' && { logs }),
  }
}
