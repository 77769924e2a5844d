import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'

/** How a device fetches what it plays. */
export interface DeviceDiagnostics {
  lastStatusUpdateEntries?: StatusUpdateEntry[] | null
  /** With "ADM" another device hands the contents on, and each entry names it. */
  updateMethod?: string
  /** Of the content that came last. */
  lastSyncContentId?: string | null
}

export interface StatusUpdateEntry {
  timestamp: string
  updateByDeviceName?: string
  updateByDeviceId?: string
  isSuccess: boolean
  /** The device's own words, which may look like markup. */
  errorMessage?: string | null
  contentId?: string | null
}

export const ceBrokerService = {
  getDeviceDiagnostics: (deviceId: string): Task<DeviceDiagnostics> =>
    sendHttpRequest({ url: address`${base()}/${deviceId}/diagnostics` }),
  /** Lets a device forget all contents and fetch them anew. Anything but true means that it hasn't. */
  resetContent: (deviceId: string): Task<boolean> =>
    sendForResult({ url: address`${base()}/${deviceId}/resetcontent`, method: 'POST' }),
}

const base = configurationService.getDeviceBaseUrl
