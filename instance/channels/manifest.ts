/*
 * Turns a choice of channels and groups into a stored export that lasts a week, and later into the
 * package that another organisation takes in. The record holds only ids, so showManifest and
 * packManifest look up names, sizes and members afresh on each call. Neither of them looks at the
 * expiry date. That is left to findManifest, through which a request with an id has to go first.
 */
import type { ExportedChannels, ManifestEntry, ServerManifest } from '~/data/channels/channel-import'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call, OpenCall } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { playlistOf } from '../playlists/playlist-items'
import type { Channel, ChannelGroup } from './channel'
import { findAnyChannel, findGroup } from './channels'
import { insistOn } from './rights'

/**
 * Merges into the Records interface, which gives data.channelManifests its type. It creates
 * nothing at run time.
 */
declare module '../core/data' {
  interface Records {
    channelManifests: Manifest
  }
}

/** What somebody has exported. Whoever knows its id may read it, so nobody can guess one. */
export interface Manifest extends Stored {
  channelIds: string[]
  groupIds: string[]
  /**
   * An ISO date, which findManifest parses back into milliseconds.
   */
  expiredAt: string
  /** ZIP files of it, with how often somebody has asked for each. */
  zips: { id: string; polls: number }[]
}

/** What goes from one organisation to another. */
export interface ExportedPackage {
  /**
   * Four fields are certain, and the rest may be missing, so whoever reads a package has to cope
   * without them.
   */
  channels: (Pick<Channel, 'id' | 'name' | 'caption' | 'type'> & Partial<Channel>)[]
  channelGroups: (Pick<ChannelGroup, 'id' | 'name' | 'caption' | 'backgroundColor'> & { channelIds: string[] })[]
}

const aWeek = 7 * 86_400_000

/** Only publishers take channels out of the house. */
export function answerManifest(selection: ExportedChannels, call: Call): ServerManifest {
  const { data, me } = call
  // A selection may lack either key, and the missing one counts as an empty list.
  const channels = 'channels' in selection ? selection.channels.map(({ id }) => findAnyChannel(id, call)) : []
  const groups = 'channelGroups' in selection ? selection.channelGroups.map(({ id }) => findGroup(id, call)) : []
  const subjects = [...channels, ...groups]
  if (subjects.length === 0) throw new Refusal(400, 'Choose what to export.')
  // One subject without full rights refuses the whole export, since nothing has been stored yet.
  subjects.forEach((subject) => insistOn('rwd', subject, call))
  // Looks at channels chosen by themselves. Those that come in through a group are sifted in
  // packManifest.
  if (channels.some(({ subscribedFrom }) => subscribedFrom)) throw new Refusal(400, 'These belong to others.')
  const manifest = data.channelManifests.add({
    ...newRecord(),
    accountId: me.accountId,
    channelIds: channels.map(({ id }) => id),
    groupIds: groups.map(({ id }) => id),
    expiredAt: new Date(Date.now() + aWeek).toISOString(),
    zips: [],
  })
  return showManifest(manifest, call)
}

export function findManifest(id: string, { data }: Pick<Call, 'data'>): Manifest {
  const manifest = data.channelManifests.get(id)
  // In the very millisecond of expiry the export still counts as valid.
  if (Date.parse(manifest.expiredAt) < Date.now()) throw new Refusal(404, 'This export is over.')
  return manifest
}

/** What has been deleted since isn't in it any more. */
export function showManifest(manifest: Manifest, call: OpenCall): ServerManifest {
  const { id, channelIds, groupIds, expiredAt } = manifest
  const { data, origin, apiUrl } = call
  // No slash is put between the two, so apiUrl has to bring its own at the end.
  const address = `${apiUrl}channelimport/manifests/${id}`
  return {
    id,
    expiredAt,
    gatewayUrl: origin,
    importUrl: address,
    downloadUrl: `${address}/package`,
    channels: channelIds.flatMap((one) => data.channels.find(one) ?? []).map((channel) => entryOf(channel, data)),
    channelGroups: groupIds
      .flatMap((one) => data.channelGroups.find(one) ?? [])
      .map((group) => ({ id: group.id, name: group.name, ...sizeOf(group.channelIds, data) })),
  }
}

const entryOf = ({ id, name, type }: Channel, data: Data): ManifestEntry => ({
  id,
  name,
  type,
  ...sizeOf([id], data),
})

function sizeOf(channelIds: string[], data: Data) {
  const items = channelIds.flatMap((id) => data.channels.find(id) ?? []).flatMap((one) => playlistOf(one, { data }))
  // A Set compares objects by identity, so content in several playlists counts once if they hand
  // out the same object. Two items sharing one of 300 bytes and a third with 200 give a count of 2
  // and a size of 500.
  const used = [...new Set(items.flatMap(({ content }) => content ?? []))]
  return { contentCount: used.length, contentSize: used.reduce((sum, { size = 0 }) => sum + size, 0) }
}

export function packManifest(
  { channelIds, groupIds, accountId }: Manifest,
  { data }: Pick<Call, 'data'>,
): ExportedPackage {
  const groups = groupIds.flatMap((id) => data.channelGroups.find(id) ?? [])
  // Chosen channels a and b with a group of b and c give a, b and c, so a channel that was picked
  // twice is packed once.
  const ids = [...new Set([...channelIds, ...groups.flatMap((group) => group.channelIds)])]
  // Ownership is measured against the account that made the manifest, not against the caller, who
  // may be from elsewhere. Fields are named one by one, so targets and public keys stay behind,
  // and a new field of Channel travels only once it is added here.
  return {
    channels: ids
      .flatMap((id) => data.channels.find(id) ?? [])
      .filter((channel) => isOfSameAccount(channel, { accountId }) && !channel.subscribedFrom)
      .map(({ id, name, caption, type, iconColor, live, signs, isDamaged }) => ({
        id,
        name,
        caption,
        type,
        iconColor,
        live,
        signs,
        isDamaged,
      })),
    channelGroups: groups.map(({ id, name, caption, backgroundColor, channelIds: members }) => ({
      id,
      name,
      caption,
      backgroundColor,
      channelIds: members,
    })),
  }
}
