import { observer } from 'mobx-react-lite'
import { FeedPicker } from '~/parts/feeds/feed-picker'
import { hasCommunities } from '~/data/extensions/built-in-extensions'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'

const { Topic, Community, Playlist } = FeedEnums.FeedSubType

/** Where people find it. Pages belong to topics and stories to channels; communities take both. */
export const PlacesField = observer(function PlacesField({ error = false }: { error?: boolean }) {
  const { postType, details } = useEditing()
  const communities = hasCommunities() ? [Community] : []
  return (
    <FeedPicker
      label={
        postType === 'page'
          ? communities.length > 0
            ? t('PAGES.EDIT.PLACES', 'Topics and communities')
            : t('PAGES.EDIT.TOPICS', 'Topics')
          : t('EMPLOYEEAPP.STORIES.LABELS.POSTED_IN', 'Posted in')
      }
      error={error && t('PAGES.EDIT.NO_PLACE', 'It needs a place where people find it.')}
      feedTypes={postType === 'page' ? [Topic, ...communities] : [Playlist, ...communities]}
      postTypes={[postType === 'page' ? FeedEnums.PostType.Page : FeedEnums.PostType.Story]}
      feedIds={details.fields.feedIds}
      onChange={(feeds) => details.change({ feedIds: feeds.map(({ id }) => id) })}
    />
  )
})
