/** Channels or groups that were exported, to be downloaded, or imported by others with its address as their code. */
export interface ChannelManifest extends ManifestDetails {
  /** Channels, or groups: never both. */
  channels: ManifestEntry[]
}

export interface ServerManifest extends ManifestDetails {
  channels?: ManifestEntry[]
  channelGroups?: Omit<ManifestEntry, 'type'>[]
}

interface ManifestDetails {
  id: string
  /** From then on the code leads nowhere. */
  expiredAt?: string
  gatewayUrl?: string
  /** What others paste as their code. */
  importUrl?: string
  downloadUrl?: string
}

export interface ManifestEntry {
  id: string
  name: string
  contentCount?: number
  /** In bytes. */
  contentSize?: number
  /** "Group", or the channel's type. */
  type: string
}

/** What is to be exported. */
export type ExportedChannels = { channels: { id: string; type?: string }[] } | { channelGroups: { id: string }[] }

/** How ZIP files and imports stand. Servers have more words for it, such as "Pending". */
export type JobStatus = 'InProgress' | 'Success' | 'Failed'

/** A ZIP file in the making. */
export interface ExportZip extends Omit<ServerExportZip, 'status'> {
  status: JobStatus
}

export interface ServerExportZip {
  id: string
  manifestId: string
  status: string
  /** `current` of `total` is done. */
  total?: number
  current?: number
  unit?: string
  totalFiles?: number
  filesProcessed?: number
  remainingFiles?: number
  currentFileName?: string
  /** Where the file is, once it's ready. */
  downloadUrl?: string
  startTime?: string
  endTime?: string
  timestamp?: string
  logs?: unknown
}

export interface ImportRequest {
  /** A manifest's `importUrl`, or where a ZIP file was uploaded. */
  importLink: string
  networkId: string
  libraryId?: string | null
  /** The empty id, or null, at the top of the library. */
  folderId?: string | null
  /** The groups that the channels join. */
  channelGroupIds: string[]
}

export interface ImportJob extends JobDetails {
  status: JobStatus
  tasks: ImportTask[]
}

export interface ServerImportJob extends JobDetails {
  status: string
  tasks?: ServerImportTask[]
}

interface JobDetails extends Partial<ImportRequest> {
  id: string
  createdAt?: string
  startedAt?: string
  completedAt?: string
  expiredAt?: string
}

/** One channel, or one group, on its way in. */
export interface ImportTask extends TaskDetails {
  status: JobStatus
}

export interface ServerImportTask extends TaskDetails {
  status: string
  channelGroupId?: string
  channelGroupName?: string
  /** "ChannelGroup" for a group. */
  type?: string
}

interface TaskDetails {
  channelId?: string
  channelType?: string
  channelName?: string
  /** Of a group. */
  logs?: unknown
  total?: number
  current?: number
  unit?: string
  estimatedEndTime?: string
}
