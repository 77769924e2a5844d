import type { ImportRequest, ServerImportJob, ServerManifest } from '~/data/channels/channel-import'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { unpack } from '../core/zip'
import { isGroupNameTaken } from './changes'
import { channel as newChannel } from './channel'
import type { ExportedPackage } from './manifest'

declare module '../core/data' {
  interface Records {
    channelImports: ChannelImport
  }
}

/** Channels on their way in. Each time that somebody asks, one more has arrived. */
export interface ChannelImport extends Stored, ImportRequest {
  personId: string
  package: ExportedPackage
  /** The ids that channels and groups got here, by those that they had. */
  arrived: Record<string, string>
  hasFailed?: boolean
}

export const packageName = 'channels.json'

/** Reads what was exported: by its code, or from a ZIP file in a workspace. */
export async function fetchPackage(importLink: string, { data }: Pick<Call, 'data'>): Promise<ExportedPackage> {
  const workspaceId = /\/workspace\/([^/]+)\/files/.exec(importLink)?.[1]
  const found = workspaceId ? readZip(workspaceId, data) : await readCode(importLink)
  if (!found || !Array.isArray(found.channels)) throw new Refusal(400, 'There are no channels in it.')
  return found
}

async function readCode(importLink: string): Promise<ExportedPackage | undefined> {
  if (!/^https?:\/\//.test(importLink)) return undefined
  try {
    const manifest: ServerManifest = await (await fetch(importLink)).json()
    return await (await fetch(manifest.downloadUrl ?? '')).json()
  } catch {
    return undefined
  }
}

function readZip(workspaceId: string, data: Data): ExportedPackage | undefined {
  const file = data.workspaces.get(workspaceId).files.at(-1)
  try {
    return file && JSON.parse(unpack(Buffer.from(file.content), packageName))
  } catch {
    return undefined
  }
}

/** Takes the next channel in, and the groups after the last one. */
export function goOn(job: ChannelImport, call: Call): ChannelImport {
  const { data } = call
  if (job.hasFailed) return job
  const next = job.package.channels.find(({ id }) => !job.arrived[id])
  if (!next) return isWhole(job) ? job : addGroups(job, call)
  if (next.isDamaged) return data.channelImports.change(job.id, { hasFailed: true })

  const { networkId, channelGroupIds } = job
  const { accountId, id: createdByUserId } = call.me
  const arriving = { ...newChannel({ ...next }), ...newRecord(), networkId, accountId, createdByUserId }
  const { id } = data.channels.add(arriving)
  for (const groupId of channelGroupIds)
    data.channelGroups.change(groupId, { channelIds: [...data.channelGroups.get(groupId).channelIds, id] })
  return data.channelImports.change(job.id, { arrived: { ...job.arrived, [next.id]: id } })
}

function addGroups(job: ChannelImport, call: Call): ChannelImport {
  const { networkId } = job
  const arrived = { ...job.arrived }
  const { accountId, id: createdByUserId } = call.me
  for (const { id, name: wanted, caption, backgroundColor, channelIds } of job.package.channelGroups ?? []) {
    const name = isGroupNameTaken(wanted, call) ? `${wanted} (${new Date().toLocaleDateString('en')})` : wanted
    const members = channelIds.flatMap((id) => arrived[id] ?? [])
    const group = { ...newRecord(), name, caption, backgroundColor, networkId, accountId, createdByUserId }
    arrived[id] = call.data.channelGroups.add({ ...group, channelIds: members, publishTo: [] }).id
  }
  return call.data.channelImports.change(job.id, { arrived })
}

const isWhole = ({ package: { channels, channelGroups = [] }, arrived }: ChannelImport) =>
  [...channels, ...channelGroups].every(({ id }) => arrived[id])

export function showImport(job: ChannelImport): ServerImportJob {
  const { id, networkId, libraryId, folderId, channelGroupIds, importLink, createdAt, updatedAt, arrived } = job
  const hasBegun = Object.keys(arrived).length > 0
  const status = job.hasFailed ? 'Failed' : isWhole(job) ? 'Success' : hasBegun ? 'InProgress' : 'Pending'
  return {
    id,
    status,
    networkId,
    libraryId,
    folderId,
    channelGroupIds,
    importLink,
    createdAt,
    startedAt: createdAt,
    ...((job.hasFailed || isWhole(job)) && { completedAt: updatedAt }),
    tasks: [
      ...job.package.channels.map((channel) => ({
        channelId: arrived[channel.id] ?? channel.id,
        channelName: channel.name,
        channelType: channel.type,
        type: 'Channel',
        ...showProgress(channel.id, job),
      })),
      ...(job.package.channelGroups ?? []).map((group) => ({
        channelGroupId: arrived[group.id] ?? group.id,
        channelGroupName: group.name,
        type: 'ChannelGroup',
        ...showProgress(group.id, job),
      })),
    ],
  }
}

function showProgress(id: string, { arrived, hasFailed }: ChannelImport) {
  const isHere = Boolean(arrived[id])
  const status = isHere ? 'Success' : hasFailed ? 'Failed' : 'Pending'
  return { status, total: 1, current: isHere ? 1 : 0, unit: 'channels' }
}
