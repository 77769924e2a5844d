import type { Channel, ChannelGroup, NewChannel } from '~/data/channels/channel'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { liveChannelService } from '~/data/channels/live-channel-service'
import { signsChannelService } from '~/data/channels/signs-channel-service'
import { isPropertyOn } from '~/data/locations/network-properties'
import { networkService } from '~/data/locations/network-service'
import { playlistService } from '~/data/playlists/playlist-service'
import { type ChannelType, RAZEnums, type SignsType } from '~/platform/enums/raz-enums'
import { isGuid } from '~/platform/guids'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

export type NewKind = ChannelType | 'channelgroup'

/** What people say of a new channel, or of a new group. */
export interface NewRecordForm {
  name: string
  color?: string
  thumbnail?: string
  /** The record of an uploaded picture. */
  pictureId?: string
  /** Of a playlist; missing for the usual template. */
  templateId?: string
  /** Of an advanced channel. */
  signType: SignsType
}

/** In the current location unless it says another one. */
export function createRecord(
  kind: NewKind,
  form: NewRecordForm,
  networkId?: string | number,
): Task<Channel | ChannelGroup | null> {
  const { currentNetworkId = '', currentAccountId } = sessionService.getUserSession()
  const base = {
    name: form.name.trim(),
    networkId: isGuid(String(networkId ?? '')) ? String(networkId) : String(currentNetworkId),
    accountId: currentAccountId === undefined ? undefined : String(currentAccountId),
  }
  // Whoever has chosen "None" leaves empty texts behind.
  const [color, thumbnail, pictureId] = [form.color, form.thumbnail, form.pictureId].map(
    (chosen) => chosen || undefined,
  )
  if (kind === 'channelgroup') {
    const look = { backgroundColor: color, backgroundURL: thumbnail, customBackgroundResourceId: pictureId }
    return channelGroupService.createChannelGroup({ ...base, ...look })
  }
  const look = { iconColor: color, customThumbnailWorkspaceUrl: thumbnail, thumbnailURL: thumbnail }
  const channel: NewChannel = { ...base, ...look, customThumbnailResourceId: pictureId }
  if (kind === RAZEnums.ChannelType.Live) return liveChannelService.createChannel(channel)
  if (kind === RAZEnums.ChannelType.Sign) {
    const { Landscape } = RAZEnums.Orientation
    return signsChannelService.createChannel({ ...channel, orientation: Landscape, SignsType: form.signType })
  }
  const { templateId } = form
  const { Feed } = RAZEnums.ThemeType
  return playlistService.createChannel({ ...channel, sources: [], theme: Feed, templateId })
}

/** The kinds of advanced channel that the current location allows. */
export async function readSignTypes(): Promise<{ label: string; value: SignsType }[]> {
  const { Advanced, Basic, DataOnly } = RAZEnums.SignsType
  const types = [{ label: t('CHANNELS.SIGNS.ADVANCED', 'Advanced'), value: Advanced as SignsType }]
  try {
    const { properties } = await networkService.getProperties(String(sessionService.getUserSession().currentNetworkId))
    if (isPropertyOn(properties, 'channels.signs.basic'))
      types.push({ label: t('CHANNELS.SIGNS.BASIC', 'Basic'), value: Basic })
    if (isPropertyOn(properties, 'channels.signs.data'))
      types.push({ label: t('CHANNELS.SIGNS.DATA', 'Data only'), value: DataOnly })
  } catch (failure) {
    console.error('Failed to query location properties', failure)
  }
  return types
}
