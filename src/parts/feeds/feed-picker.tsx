import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { t } from '~/platform/texts/texts'
import { knownFeeds, type PickedFeed } from './known-feeds'
import { BrowseChannelTagsInput } from './pickers/channel-tags-input'
import type { ChannelTagKinds } from './pickers/find-channels'

type TagsInput = ComponentProps<typeof BrowseChannelTagsInput>
interface Props extends Omit<TagsInput, keyof ChannelTagKinds | 'model' | 'options' | 'onChange'> {
  /** The picker finds their names. */
  feedIds: readonly string[]
  onChange(feeds: PickedFeed[]): void
  /** Only such feeds are offered. */
  feedTypes?: readonly ValueOf<typeof FeedEnums.FeedSubType>[]
  /** Only feeds that take all of these. */
  postTypes?: readonly FeedPost['postType'][]
}

/** Topics, communities and channels in which the person may post, each found by its name. */
export const FeedPicker = observer(function FeedPicker(props: Props) {
  const { feedIds, onChange, feedTypes, postTypes, ...field } = props
  const chosenBefore = knownFeeds.useNamed(feedIds)
  return (
    <BrowseChannelTagsInput
      placeholder={
        feedTypes?.every((type) => type === FeedEnums.FeedSubType.Topic)
          ? t('PAGES.TOPICS.TYPE_TO_ADD', 'Type to add topics')
          : t('POSTS.PUBLISH.ADD_PLACE', 'Add a place')
      }
      {...field}
      usePostableFeedsApi
      options={{ feedTypes, postTypes }}
      model={chosenBefore}
      onChange={(tags) => {
        const chosen = tags.flatMap(({ id, name = '' }) => (id ? [{ id, name }] : []))
        knownFeeds.keep(chosen.filter(({ id }) => !feedIds.includes(id)))
        onChange(chosen)
      }}
    />
  )
})
