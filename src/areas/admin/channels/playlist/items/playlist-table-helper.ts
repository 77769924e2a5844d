import type { Channel } from '~/data/channels/channel'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { EditedChannel, PlayoutRecord, ScheduleOptions } from '~/data/library/editing/content-editing'
import { isSingleContentZone } from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'

const { ChannelType, ZoneType } = RAZEnums

/**
 * The ways to put something into a playlist, or into one part of its screen. They resolve with true once it is there, with
 * false when people change their mind, and reject when it didn't get there.
 */
export const playlistTableHelper = {
  /** Files from this device. */
  openUploadContentModal(playlistChannel: Playlist, zone?: FullZone): Promise<boolean> {
    const { maxSelection, contentTypes, schedule } = describePlace(zone)
    return whenAdded(() =>
      clmLibraryService.openContentEditor({
        content: { id: 'upload', type: 'upload', _isCreate: true },
        channel: asEdited(playlistChannel, zone),
        options: {
          ...schedule,
          uploadOptions: {
            autoOpenFileBrowser: true,
            maxFiles: maxSelection,
            acceptedFileTypes: contentTypes,
            singleFile: maxSelection === 1,
          },
        },
      }),
    )
  },

  /** Something new from a template, something from the library, or either of them when neither is asked for. */
  openAddContentModal(
    playlistChannel: Playlist,
    zone?: FullZone,
    showTemplates?: boolean,
    showBrowse?: boolean,
  ): Promise<boolean> {
    const { schedule, ...place } = describePlace(zone)
    return whenAdded(() =>
      clmLibraryService.openCreateBrowseModal({
        channel: asEdited(playlistChannel, zone),
        librarySettings: {},
        options: {
          title: t('PLAYLISTS.ADDING.TITLE', 'Add Content to {{name}}', { name: playlistChannel.name }),
          addToChannel: true,
          showChannelList: true,
          showTemplates,
          showBrowse,
          ...place,
          ...schedule,
        },
      }),
    )
  },

  /** A text that runs along the screen. With an item, that one is changed. */
  async openCreateTickerModal(
    channel: Pick<Channel, 'id'>,
    zoneId: string | undefined,
    item?: PlaylistItem,
  ): Promise<boolean> {
    const isSaved = await modalService.ask({ component: 'playlistTickerModal', resolve: { channel, zoneId, item } })
    return isSaved === true
  },
}

/** How many more contents a part of the screen takes. Undefined without a limit; a single content is replaced. */
export function countFreePlaces(zone: FullZone | undefined): number | undefined {
  if (!zone) return undefined
  if (zone.type === ZoneType.Content) return 1
  return zone.maxItems ? Math.max(0, zone.maxItems - (zone.totalItems ?? 0)) : undefined
}

function describePlace(zone: FullZone | undefined) {
  const schedule: Pick<ScheduleOptions, 'zonesDropdownOptions' | 'playoutPropertiesOptions'> = {
    ...(zone && { zonesDropdownOptions: { isDisabled: true, zoneId: zone.zoneId } }),
    ...(isSingleContentZone(zone) && {
      playoutPropertiesOptions: { hideTransition: true, hideFrequency: true, hideScheduling: true },
    }),
  }
  return {
    schedule,
    zoneName: zone && (zone.displayName ?? zone.name),
    foldersSelectable: (!zone || zone.type === ZoneType.Playlist) && mayPlayFolders(),
    maxSelection: countFreePlaces(zone),
    contentTypes: zone?.settings?.contentTypes ?? [],
  }
}

/** Some accounts play only single contents. */
const mayPlayFolders = () =>
  String(featureService.getFeature(FeatureEnums.Feature.ChannelPlaylistSources)).toLowerCase() !== 'content'

/** The channel as the library's dialogs know it. */
function asEdited(playlistChannel: Playlist, zone: FullZone | undefined): EditedChannel {
  const { id, name, deviceTemplate, defaultPlayout } = playlistChannel
  const playout = zone ? zone.settings?.defaultPlayoutProperties : defaultPlayout
  return {
    id,
    name,
    type: ChannelType.Playlist,
    deviceTemplate,
    ...(zone && { zoneId: zone.zoneId, zoneName: zone.name }),
    ...(playout && { playoutProperties: toRecord(playout) }),
  }
}

const toRecord = ({ transition, aspectRatio, frequency, duration }: NonNullable<Playlist['defaultPlayout']>) =>
  playlistHelper.convertItemPlayoutProperties({ transition, aspectRatio, frequency, duration }) satisfies PlayoutRecord

/**
 * Dialogs end before files have gone up; their answer says when these have arrived. People can also leave what they make
 * in the library, and then no channel has got anything.
 */
async function whenAdded(openDialog: () => Promise<unknown>): Promise<boolean> {
  let isAdded = false
  const stop = clmLibraryService.subscribe(({ type, state }) => {
    if (type === ConsoleEventEnums.Library.ContentPublish && state === 'success') isAdded = true
  })
  try {
    const answer = await openDialog()
    if (isRecord(answer)) await answer.uploadPromise
    return isAdded
  } finally {
    stop()
  }
}
