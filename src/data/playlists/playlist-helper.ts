import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel } from '~/platform/texts/phrases'
import { formatScheduleDateRange } from '~/platform/time/schedules'
import { addSourcesOnce } from './add-sources'
import type { FileFilter, NewPlaylistSource } from './playlist'
import { readOption } from './playout'
import { getAspectRatios, getOptionLabel, getTransitions } from './playout-options'
import type { PlayoutFrequency, PlayoutProperty, PlayoutWindow, TagRule } from './playout-property'
import type { PlayoutChoice } from './write-playout'

const { PlaylistSourceType, TagRuleOperator, TagRuleType } = RAZEnums

/** Playout properties as the content editor has them, in two groups. */
export interface PlayoutGroups {
  displayProperties: Pick<PlayoutProperty, 'transition' | 'aspectRatio' | 'frequency' | 'audio'>
  schedule: Pick<PlayoutProperty, 'duration' | 'playoutTagRule'> & PlayoutWindow
}

type AddedToPlaylist = (
  | Pick<Content, '_dtoType' | 'id' | 'name'>
  | (Pick<Folder, '_dtoType' | 'id' | 'name' | 'libraryId'> & { filters?: Partial<FileFilter> })
  | LocalContent
) & {
  accountId?: string
  playoutProperties?: PlayoutChoice
}

/** Made only for this playlist, such as a ticker. It lies in no library. */
interface LocalContent {
  isLocal: true
  id?: string
  name: string
  description?: string
  type: string
  _dtoType?: undefined
}

export const playlistHelper = {
  /** "Play 3 times an hour". Nothing while it simply plays when its turn comes. */
  getFrequencyLabel(frequency: PlayoutFrequency | null | undefined): string | undefined {
    const { condition, unit } = frequency ?? {}
    const playout = frequency?.playout ?? 1
    const often = unit === 'minute' || unit === 'day' ? `a ${unit}` : 'an hour'
    if (condition === 'exactly') return `Play ${itemCount(playout, 'time')} ${often}`
    if (condition === 'atmost') return `Play at most ${itemCount(playout, 'time')} ${often}`
    if (condition === 'xloop') return `Play every ${itemCount(playout, 'playback loop')}`
    return condition === 'airtime' ? `Play ${playout}% of airtime` : undefined
  },

  /** Markup that says on which displays something plays: "Requires 'lobby' and 'kitchen'". */
  getTagRulesLabel(
    tagRules: readonly TagRule[] | null | undefined,
    contentTags?: readonly string[] | null,
  ): string | undefined {
    const first = tagRules?.[0]
    if (!tagRules || !first || first.valueType === TagRuleType.None) return undefined
    if (first.valueType === TagRuleType.ContentTag)
      return contentTags?.length ? `Requires ${quote(contentTags, first, escapeHtml)}` : ''
    return tagRules.map((rule) => writeTagRule(rule, escapeHtml)).join('<br>')
  },

  getTransitionLabel: (transition: string | null | undefined): string | undefined =>
    getOptionLabel(getTransitions(), transition) ?? (transition || undefined),
  getAspectRatioLabel: (aspectRatio: string | null | undefined): string | undefined =>
    getOptionLabel(getAspectRatios(), aspectRatio) ?? (aspectRatio || undefined),

  /** As the content editor takes them. `joinPlayoutProperties` is the way back. */
  convertItemPlayoutProperties: ({ schedule, ...flat }: PlayoutProperty): PlayoutGroups => ({
    displayProperties: {
      transition: flat.transition,
      aspectRatio: readOption(flat.aspectRatio),
      frequency: flat.frequency,
      audio: flat.audio,
    },
    schedule: {
      duration: flat.duration,
      playoutTagRule: flat.playoutTagRule,
      ...(schedule && {
        startDate: schedule.startDate,
        endDate: schedule.endDate,
        daypartings: schedule.daypartings,
      }),
    },
  }),

  joinPlayoutProperties: ({ displayProperties, schedule }: PlayoutGroups): PlayoutProperty => {
    const { duration, playoutTagRule, ...window } = schedule
    return { ...displayProperties, duration, playoutTagRule, schedule: window }
  },

  /** Adds contents, and folders with whatever lies in them, all with one request. Nothing is sent for an empty list. */
  async addContentToPlaylist(
    channelId: string,
    items: readonly AddedToPlaylist[] | undefined,
    zoneId?: string,
  ): Promise<unknown> {
    if (!items?.length) return undefined
    return addSourcesOnce({ channelId, sources: items.map((item) => makeSource(item, zoneId)) })
  },
}

/** A rule by the tags of displays, as a text: "Excludes 'kiosk'". */
export const writeTagRule = (rule: TagRule, write = (tag: string) => tag): string =>
  `${isIncluding(rule) ? 'Includes' : 'Excludes'} ${quote(rule.values ?? [], rule, write)}`

const quote = (tags: readonly string[], { operator }: TagRule, write: (tag: string) => string) =>
  arrayToLabel(
    tags.map((tag) => `'${write(tag)}'`),
    operator === TagRuleOperator.Equal || operator === TagRuleOperator.NotEqual ? 'and' : 'or',
  )

export const isIncluding = ({ operator }: TagRule) =>
  operator === TagRuleOperator.Equal || operator === TagRuleOperator.Contain

function makeSource(item: AddedToPlaylist, zoneId: string | undefined): NewPlaylistSource {
  const { name, accountId, playoutProperties } = item
  const { schedule, ...properties } = playoutProperties ?? {}
  const shared = {
    name,
    accountId,
    ...(playoutProperties && {
      playoutProperties: {
        ...properties,
        ...(schedule && { schedule: { ...schedule, ...formatScheduleDateRange(schedule) } }),
      },
    }),
    ...(zoneId && { zoneId }),
  }
  if ('isLocal' in item && item.isLocal)
    return { ...shared, type: PlaylistSourceType.Content, isLocal: true, content: item }
  if (item._dtoType === 'libraryFolder') {
    const { id, libraryId, filters } = item
    return {
      ...shared,
      type: PlaylistSourceType.Folder,
      libraryId,
      folderId: id,
      ...(filters && { filters: [filters] }),
    }
  }
  return { ...shared, type: PlaylistSourceType.Content, contentId: item.id }
}
