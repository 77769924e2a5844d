import { randomUUID } from 'node:crypto'
import type { ExportedChannels, ServerExportZip, ImportRequest } from '~/data/channels/channel-import'
import { Refusal } from '../core/refusal'
import { defineService, type Call, type OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import { answerFile } from '../core/uploads'
import { zip } from '../core/zip'
import { findGroup } from './channels'
import { type ChannelImport, fetchPackage, goOn, packageName, showImport } from './import'
import { answerManifest, findManifest, type Manifest, packManifest, showManifest } from './manifest'
import { insistOn, mayCreate } from './rights'

/** A ZIP file is ready when somebody has asked so often. */
const pollsNeeded = 3

/** Takes channels out of the organisation, and others in. */
export const service = defineService({
  operations: {
    'POST /manifests': (call) => answerManifest(call.body<ExportedChannels>(), call),
    'POST /manifests/:id/zips': (call) => {
      const manifest = findManifest(call.params.id, call)
      const archive = { id: randomUUID(), polls: 0 }
      call.data.channelManifests.change(manifest.id, { zips: [...manifest.zips, archive] })
      return showZip(manifest, archive, call)
    },
    'GET /manifests/:id/zips/:zipId': (call) => {
      const manifest = findManifest(call.params.id, call)
      const zips = manifest.zips.map((one) => (one.id === call.params.zipId ? { ...one, polls: one.polls + 1 } : one))
      const archive = zips.find(({ id }) => id === call.params.zipId)
      if (!archive) throw new Refusal(404)
      call.data.channelManifests.change(manifest.id, { zips })
      return showZip(manifest, archive, call)
    },

    'POST /jobs': async (call) => {
      const { importLink, networkId, libraryId, folderId, channelGroupIds = [] } = call.body<ImportRequest>()
      if (!mayCreate('channel', networkId, call)) throw new Refusal(403)
      channelGroupIds.forEach((id) => insistOn('rwd', findGroup(id, call), call))
      const found = await fetchPackage(importLink, call)
      if (found.channelGroups?.length && !mayCreate('group', networkId, call)) throw new Refusal(403)
      const place = { importLink, networkId, libraryId, folderId, channelGroupIds }
      const job = { ...newRecord(), ...place, personId: call.me.id, package: found, arrived: {} }
      return showImport(call.data.channelImports.add(job))
    },
    'GET /jobs/:id': (call) => showImport(goOn(findJob(call), call)),
    'DELETE /jobs/:id': (call) => call.data.channelImports.remove(findJob(call).id),
  },
  /** For other organisations, who know the code. */
  openOperations: {
    'GET /manifests/:id': (call) => showManifest(findManifest(call.params.id, call), call),
    'GET /manifests/:id/package': (call) => packManifest(findManifest(call.params.id, call), call),
    'GET /manifests/:id/zips/:zipId/file': (call) => {
      const content = Buffer.from(JSON.stringify(packManifest(findManifest(call.params.id, call), call), null, 2))
      const archive = new Uint8Array(zip([{ path: packageName, content }]))
      const headers = { 'Content-Disposition': 'attachment; filename="channels.zip"' }
      return answerFile({ type: 'application/zip', content: archive }, headers)
    },
  },
})

function findJob({ data, me, params }: Call<'/:id'>): ChannelImport {
  const job = data.channelImports.get(params.id)
  if (job.personId !== me.id) throw new Refusal(404)
  return job
}

function showZip(
  { id: manifestId, createdAt }: Manifest,
  archive: Manifest['zips'][number],
  call: OpenCall,
): ServerExportZip {
  const { id, polls } = archive
  const isReady = polls >= pollsNeeded
  return {
    id,
    manifestId,
    status: isReady ? 'Success' : polls > 1 ? 'InProgress' : 'Pending',
    total: pollsNeeded,
    current: Math.min(polls, pollsNeeded),
    startTime: createdAt,
    ...(isReady && {
      downloadUrl: `${call.apiUrl}channelimport/manifests/${manifestId}/zips/${id}/file`,
    }),
  }
}
