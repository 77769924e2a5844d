import { address } from '~/platform/requests/address'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { FileListingEntry, Workspace, WorkspaceItem, ZipTask } from './workspace'

/** A workspace takes files in chunks at its `uploadUrl`, hands them to other services, and packs them into archives. */
export const workspaceService = {
  /** Resolves with nothing when the server made none. */
  createWorkspace: (workspace?: Partial<Workspace>): Task<Workspace | undefined> =>
    sendHttpRequest<Workspace | ''>({ url: address`${base()}`, method: 'POST', data: workspace }).map(mapWorkspace),

  getWorkspace: (workspaceId: string): Task<Workspace | undefined> =>
    sendHttpRequest<Workspace | ''>({ url: address`${base()}/${workspaceId}` }).map(mapWorkspace),

  deleteWorkspace: (workspaceId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${workspaceId}`, method: 'DELETE' }),

  getWorkspaceFileListing: (workspaceId: string): Task<ListPage<WorkspaceItem>> =>
    readPage<WorkspaceItem>(address`${base()}/${workspaceId}/filelisting`),

  addFilesToWorkspace: (workspaceId: string, files: readonly FileListingEntry[]): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${workspaceId}/filelisting`, method: 'POST', data: files }),

  removeFilesFromWorkspace: (workspaceId: string, files: readonly FileListingEntry[]): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${workspaceId}/filelisting`, method: 'DELETE', data: files }),

  /** Begins to pack all files of the workspace. `getZipTaskStatus` tells how far it has come. */
  createZipTask: (workspaceId: string): Task<ZipTask> =>
    sendHttpRequest({ url: address`${base()}/${workspaceId}/ziptasks`, method: 'POST', data: {} }),

  getZipTaskStatus: (workspaceId: string, taskId: string): Task<ZipTask> =>
    sendHttpRequest({ url: address`${base()}/${workspaceId}/ziptasks/${taskId}` }),
}

const base = configurationService.getWorkspaceUrl

function mapWorkspace(sent: Workspace | ''): Workspace | undefined {
  if (!sent) throw new Error('The server answered without a workspace.')
  if (Object.keys(sent).length === 0) return undefined
  return { ...sent, uploadUrl: sent.uploadUrl ? completeUploadUrl(sent.uploadUrl) : '' }
}

/** Servers leave out the scheme, and write a slash too many where their API begins. */
function completeUploadUrl(sent: string): string {
  const url = new URL(sent, configurationService.getInstanceBaseUrl())
  url.pathname = url.pathname.replace('//api', '/api')
  return url.href
}
