import { useEffect, useEffectEvent } from 'react'
import type { Channel } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import { findEditableChannels } from '~/data/channels/editable-channels'
import type { Feed } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import { ComboBox, type ComboBoxProps } from '~/kit/fields/combo-box'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isNotFound } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { SuggestedChannel } from './suggested-channel'
import { kindOf, pictureOfFeed } from './find-channels'

/** A channel that was chosen. "No channel" has the empty id and no source. */
export interface ChosenChannel extends SuggestionRow {
  id: string
  name: string
  kind: StandIn
  imageSrc?: string
  source?: Channel | Feed
}

interface Options {
  placeholder?: string
  allowEmptyValue?: boolean
  /** Such as "Live,Playlist,Signs"; playlists unless given. */
  channelTypes?: string
  minPermission?: string
  /** Also those that reach nobody yet. */
  includeUnpublished?: boolean
  sortBy?: string
  /** `false` offers "No channel" above all. */
  excludeNoChannel?: boolean
}

type FromComboBox = 'label' | 'labelRequired' | 'helper' | 'hint' | 'error' | 'disabled' | 'aria-label'

interface Props extends Pick<ComboBoxProps<ChosenChannel>, FromComboBox> {
  model: ChosenChannel | null
  onChange(channel: ChosenChannel | null): void
  /** A channel of which only the id is known. Its record comes through `onLoad`. */
  channelId?: string
  onLoad?(channel: ChosenChannel): void
  onLoading?(isLoading: boolean): void
  channelGroupId?: string
  options?: Options
}

/** One channel that people may change, found while they type. Those of the current location come first. */
export function BrowseChannelTypeahead({
  model,
  onChange,
  channelId,
  onLoad,
  onLoading,
  channelGroupId,
  options = {},
  ...field
}: Props) {
  const prompt = options.placeholder ?? t('EMPLOYEEAPP.CHANNELS.LABELS.SELECT_CHANNEL', 'Choose a channel')
  useGivenChannel(channelId, onLoad, onLoading)
  return (
    <ComboBox<SuggestionRow>
      {...field}
      value={model}
      onChange={(chosen) => onChange(isChannel(chosen) ? chosen : null)}
      retrieveItemsAsync={async (text) => {
        const items = await findChannels(text.trim(), { channelGroupId, options })
        return { items, size: items.length }
      }}
      renderItem={(row, typed) => <SuggestedChannel row={row} typed={typed} />}
      renderStart={(row) => isChannel(row) && <Thumbnail kind={row.kind} imageSrc={row.imageSrc} size={24} />}
      placeholder={prompt}
      mobileLabel={prompt}
      allowEmptyValue={options.allowEmptyValue}
    />
  )
}

const isChannel = (row: SuggestionRow | null): row is ChosenChannel => row !== null && 'kind' in row

async function findChannels(
  keywords: string,
  { channelGroupId, options }: Required<Pick<Props, 'options'>> & Pick<Props, 'channelGroupId'>,
): Promise<SuggestionRow[]> {
  const { channelTypes, minPermission, includeUnpublished, sortBy, excludeNoChannel = true } = options
  const { items } = await findEditableChannels(
    criteriaHelper.withFilters(
      { maxResults: 20, keywords, sortBy },
      {
        includesourceobject: true,
        publishto: includeUnpublished ? undefined : 'users:any,usergroups:any,userlocations:any',
        type: channelTypes ?? RAZEnums.ChannelType.Playlist,
        minpermission: minPermission,
        channelgroups: channelGroupId || undefined,
      },
    ),
  )
  const channels = items.map(toChosen)
  if (keywords) return channels
  const name = t('EMPLOYEEAPP.CHANNELS.LABELS.RECENTLY_UPDATED', 'Recently updated')
  const heading = channels.length > 0 ? [{ id: 'recent', name, _isGroup: true }] : []
  return [...(excludeNoChannel ? [] : [noChannel()]), ...heading, ...channels]
}

const noChannel = (): ChosenChannel => ({
  id: RAZEnums.Guid.Empty,
  name: t('EMPLOYEEAPP.CHANNELS.LABELS.NO_CHANNEL', 'No channel'),
  kind: 'channel',
})

const toChosen = (channel: Channel): ChosenChannel => ({
  id: channel.id,
  name: channel.name,
  kind: kindOf(channel.type),
  imageSrc: getChannelPicture(channel),
  source: channel,
})

/** Looks a channel up that the caller knows only by its id. */
function useGivenChannel(channelId: string | undefined, onLoad: Props['onLoad'], onLoading: Props['onLoading']): void {
  const report = useEffectEvent((channel: ChosenChannel) => onLoad?.(channel))
  const reportWait = useEffectEvent((isLoading: boolean) => onLoading?.(isLoading))
  useEffect(() => {
    if (!channelId) return undefined
    let isOver = false
    async function load(id: string) {
      reportWait(true)
      const channel = await readChannel(id).catch(() => undefined)
      if (isOver) return
      reportWait(false)
      // What the caller has stays: a lost connection is no reason to save that there is no channel.
      if (channel) report(channel)
      else notificationHelper.showError(t('EMPLOYEEAPP.CHANNELS.ERRORS.RETRIEVE', 'Error retrieving channel.'))
    }
    if (channelId === RAZEnums.Guid.Empty) report(noChannel())
    else void load(channelId)
    return () => {
      isOver = true
    }
  }, [channelId])
}

/** People can read some channels only as feeds, and others are none. One that doesn't exist is no channel. */
async function readChannel(id: string): Promise<ChosenChannel> {
  try {
    const feed = await feedClient.getFeedById(id)
    return { id, name: feed.name, kind: kindOf(feed.subType), imageSrc: pictureOfFeed(feed), source: feed }
  } catch {
    const channel = await channelService.getChannel(id).catch((failure: unknown) => {
      if (isNotFound(failure)) return null
      throw failure
    })
    return channel ? toChosen(channel) : noChannel()
  }
}
