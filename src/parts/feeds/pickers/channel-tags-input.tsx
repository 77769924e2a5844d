import { TagInput, type TagInputProps } from '~/kit/fields/tag-input'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import type { Tag } from '~/kit/fields/tags'
import { t } from '~/platform/texts/texts'
import { SuggestedChannel } from './suggested-channel'
import { type ChannelTag, type ChannelTagKinds, findChannelTags, type PostableFeedOptions } from './find-channels'

type FromTagInput =
  | 'placeholder'
  | 'label'
  | 'labelRequired'
  | 'helper'
  | 'hint'
  | 'error'
  | 'disabled'
  | 'maxTags'
  | 'aria-label'

interface Props extends ChannelTagKinds, Pick<TagInputProps<ChannelTag>, FromTagInput> {
  model: readonly Tag<SuggestionRow>[]
  onChange(tags: Tag<SuggestionRow>[]): void
  /** For the feeds that people may post to. */
  options?: PostableFeedOptions
}

/** Several places at which something is published: channels, topics, communities and groups of channels. */
export function BrowseChannelTagsInput({ model, onChange, options, ...properties }: Props) {
  const { usePostableFeedsApi, includeChannels, includeTopics, includeCommunities, includeChannelGroups, ...field } =
    properties
  const kinds = { usePostableFeedsApi, includeChannels, includeTopics, includeCommunities, includeChannelGroups }
  return (
    <TagInput<SuggestionRow>
      placeholder={t('EMPLOYEEAPP.CHANNELS.LABELS.ADD_CHANNEL', 'Add a channel')}
      {...field}
      suggestsAtOnce
      tags={model}
      onChange={onChange}
      retrieveItemsAsync={async (text) => {
        const items = await findChannelTags(text, kinds, options)
        return { items, size: items.length }
      }}
      renderItem={(row, typed) => <SuggestedChannel row={row} typed={typed} />}
    />
  )
}
