import { observable } from 'mobx'
import type { ChannelManifest, ExportZip } from '~/data/channels/channel-import'
import { channelImportService } from '~/data/channels/channel-import-service'
import { downloadService } from '~/data/downloads/download-service'
import { getSafeFilename } from '~/data/library/file-types'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change } from '~/platform/records'
import { askPatiently } from '~/platform/requests/ask-patiently'
import { t } from '~/platform/texts/texts'

/** Has the server make one file of what is exported, and saves that on the device. */
export function createExportPacking({ id: manifestId, channels }: ChannelManifest) {
  const state = observable({ step: 'idle' as 'idle' | 'packing' | 'failed', progress: 0 })
  let stop = () => {}
  const fail = () => change(state, { step: 'failed' })

  async function hear({ status, downloadUrl, current = 0, total }: ExportZip): Promise<void> {
    if (total) change(state, { progress: current / total })
    if (status === 'InProgress') return
    if (status === 'Failed' || !downloadUrl) return fail()
    try {
      const place = await downloadService.downloadFile(downloadUrl, `${getSafeFilename(nameOf(channels))}.zip`)
      change(state, { step: 'idle' })
      if (place) await mobileAppHelper.openLocalFile(place)
    } catch {
      fail()
    }
  }

  return {
    state,
    async start(): Promise<void> {
      change(state, { step: 'packing', progress: 0 })
      try {
        const { id } = await channelImportService.createExportZipFile(manifestId)
        const ask = () => channelImportService.getExportZipFile(manifestId, id)
        stop = askPatiently({ ask, onNews: (zip) => void hear(zip), onLost: fail })
      } catch {
        fail()
      }
    },
    stop: () => stop(),
  }
}

const nameOf = (entries: ChannelManifest['channels']) =>
  entries.length === 1 && entries[0] ? entries[0].name : t('COMMON.RESOURCES.CHANNELS', 'Channels')
