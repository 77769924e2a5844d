import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { mapItems } from '~/platform/requests/list-page'
import { imagePreview } from '~/platform/requests/media-addresses'
import type {
  ChangeSet,
  FileFilter,
  Playlist,
  PlaylistItem,
  PlaylistSource,
  ServerPlaylistItem,
  ServerPlaylistSource,
  TagRuleTemplate,
} from './playlist'
import { readPlayoutDate } from './playout'
import type { PlayoutFrequency, PlayoutProperty, PlayoutTagRule, PlayoutWindow } from './playout-property'
import { templateMapper, type ServerDeviceTemplate } from './template-mapper'

export type ServerPlaylist = Omit<Playlist, 'deviceTemplate' | 'defaultPlayout'> & {
  deviceTemplate?: ServerDeviceTemplate | null
  defaultPlayout?: object | null
}

/** Makes the console's records of what the server sends. */
export const playlistMapper = {
  mapPlaylist: ({ deviceTemplate, defaultPlayout, ...sent }: ServerPlaylist): Playlist => ({
    ...sent,
    ...(deviceTemplate && { deviceTemplate: templateMapper.mapTemplate(deviceTemplate) }),
    ...(defaultPlayout && { defaultPlayout: playlistMapper.mapPlayoutProperty(defaultPlayout) }),
  }),

  mapPlaylistItem({
    createdAt,
    updatedAt,
    contentMetadata = [],
    playoutSchedule,
    inheritedPlayoutProperties,
    ...sent
  }: ServerPlaylistItem): PlaylistItem {
    const postType = contentMetadata.findLast(({ key }) => key === 'PostType')
    return {
      ...sent,
      name: sent.name ?? '',
      type: sent.type ?? '',
      contentId: sent.contentId ?? '',
      contentTags: sent.contentTags ?? [],
      sourceId: sent.sourceId ?? '',
      sourceType: sent.sourceType ?? RAZEnums.PlaylistSourceType.Content,
      contentURL: resolveURL(sent.contentURL),
      thumbnailURL: imagePreview(sent.contentId, RAZEnums.ImageProfile.Medium, updatedAt),
      zoneId: readZoneId(sent.zoneId),
      position: sent.position ?? 0,
      disabled: sent.disabled ?? false,
      created: createdAt,
      updated: updatedAt,
      publishingMessages: sent.publishingMessages ?? [],
      changeSets: mapChangeSets(sent.changeSets),
      playoutSchedule: {
        duration: null,
        transition: null,
        aspectRatio: null,
        schedule: null,
        ...withoutUndefined(playlistMapper.mapPlayoutProperty(playoutSchedule)),
      },
      ...(inheritedPlayoutProperties && {
        inheritedPlayoutProperties: playlistMapper.mapPlayoutProperty(inheritedPlayoutProperties),
      }),
      metadata: contentMetadata,
      ...(postType && { isPost: true, subType: postType.value }),
    }
  },

  mapSource: ({ filters = [], playoutProperties, changesets, ...sent }: ServerPlaylistSource): PlaylistSource => ({
    ...sent,
    name: sent.name ?? '',
    type: sent.type ?? RAZEnums.PlaylistSourceType.Content,
    zoneId: readZoneId(sent.zoneId),
    filters: filters[0] ? playlistMapper.mapFileFilter(filters[0]) : null,
    playoutProperties: playoutProperties ? playlistMapper.mapPlayoutProperty(playoutProperties) : null,
    changeSets: mapChangeSets(changesets),
  }),

  /** An empty record for nothing. */
  mapPlayoutProperty(reply: object | null | undefined): PlayoutProperty {
    const sent: PlayoutProperty = reply ?? {}
    if (Object.keys(sent).length === 0) return {}
    const { duration, transition, audio, aspectRatio, schedule, frequency, playoutTagRule } = sent
    return {
      duration,
      transition,
      audio,
      aspectRatio,
      schedule: schedule ? mapWindow(schedule) : null,
      frequency: frequency ? mapFrequency(frequency) : null,
      playoutTagRule: playoutTagRule ? mapTagRules(playoutTagRule) : null,
    }
  },

  mapFileFilter: ({ contentType, orientation, maxItems, dateRange, tags }: Partial<FileFilter>): FileFilter => ({
    contentType: contentType ?? null,
    orientation: orientation ?? 0,
    maxItems: Math.min(maxItems ?? 100, largestFolder),
    dateRange: dateRange ?? null,
    tags: tags ?? [],
  }),

  mapTagRuleTemplate: (sent: Partial<TagRuleTemplate> & { id: string }): TagRuleTemplate => ({
    ...sent,
    name: sent.name ?? '',
    ...mapTagRules(sent),
  }),
}

/** As the template names its zones. */
const readZoneId = (id: string | number | undefined) => (id === undefined ? undefined : String(id))

/** No folder brings more items than this into a playlist. */
export const largestFolder = 1000

/** Answers are for those who asked: one to a colleague would stand in front of somebody's own. */
const mapChangeSets = (sent: ChangeSet[] | undefined): ChangeSet[] =>
  mapItems(sent, ({ parameters = [], ...changeSet }: ChangeSet) => ({ ...changeSet, parameters })).filter(
    ({ status, createdByUserId }) =>
      status === RAZEnums.ChangeSetStatus.Pending || createdByUserId === permissionHelper.getCurrentUserId(),
  )

const mapTagRules = <Sent extends Partial<PlayoutTagRule>>(sent: Sent): Sent & Pick<PlayoutTagRule, 'tagRules'> => ({
  ...sent,
  tagRules: sent.tagRules ?? [],
})

/** An empty condition stays empty, since that follows what is above. */
const mapFrequency = ({ playout, unit, condition = 'none' }: Partial<PlayoutFrequency>): PlayoutFrequency => ({
  playout: playout || 1,
  unit: (unit?.toLowerCase() || 'hour') as PlayoutFrequency['unit'],
  condition: condition.toLowerCase() as PlayoutFrequency['condition'],
})

/** Null for one that says nothing. */
function mapWindow({ daypartings, ...dates }: PlayoutWindow): PlayoutWindow | null {
  const [startDate, endDate] = [dates.startDate, dates.endDate].map(readPlayoutDate)
  if (!startDate && !endDate && !daypartings) return null
  return {
    ...(startDate && { startDate: asWallClock(startDate) }),
    ...((startDate || endDate) && { endDate: endDate ? asWallClock(endDate) : null }),
    ...(daypartings && { daypartings }),
  }
}

/** The server marks these as UTC, but means what a display's own clock shows. */
const asWallClock = (date: string) => date.replace('Z', '')

/** The server knows itself by a name that nobody else can reach. */
const resolveURL = (url: string | null | undefined): string | null =>
  url ? url.replace(/http:\/\/localhost(?=\/|$)/, () => configurationService.getInstanceBaseUrl()) : null

const withoutUndefined = <T extends object>(record: T): Partial<T> =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as Partial<T>
