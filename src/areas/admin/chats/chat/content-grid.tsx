import { ListVideo } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { Channel } from '~/data/channels/channel'
import type { CollabChat, CollabPost } from '~/data/chats/chat'
import { chatEvents } from '~/data/chats/chat-events'
import { collabPostService } from '~/data/chats/collab-post-service'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar, type ListFilter } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { stack } from '~/kit/styles/arranging.css'
import { deleteAction } from '~/parts/records/usual-actions'
import { askToDelete } from '~/platform/ask-to-delete'
import { isEmpty } from '~/platform/guids'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { ClbCardContentPost } from '../posts/content-card'
import * as styles from './chat.css'

interface Props {
  chat: CollabChat
  isReadOnly: boolean
}

/** What a chat was told, those told last first. */
export function ClbContentGrid({ chat, isReadOnly }: Props) {
  const grid = useRef<GridApi<PostRow>>(null)
  const [query, setQuery] = useState<ListQuery>({})
  const [findChannel] = useState(createChannelFinder)
  useEffect(() => chatEvents.subscribe(() => void grid.current?.reloadData()), [])

  const readPosts = async (criteria: ListCriteria) => {
    const hours = Number(criteriaHelper.getFilterValue(criteria, 'hours', usualHours))
    const now = Date.now()
    const { items, size } = await collabPostService.getPosts({
      start: criteria.start,
      limit: criteria.limit,
      filters: [
        ...(criteria.filters ?? []).filter(({ key }) => key === 'channelid'),
        { key: 'startdate', value: new Date(now - hours * 3_600_000).toISOString() },
        { key: 'enddate', value: new Date(now).toISOString() },
        { key: 'subscriptionid', value: chat.id },
      ],
    })
    const rows = items.map(async (post): Promise<PostRow> => ({
      id: post.id,
      name: post.name ?? '',
      post,
      channel: await findChannel(post.channelId),
    }))
    return { items: await Promise.all(rows), size }
  }
  return (
    <div className={stack}>
      <ListBar
        aria-label={t('COLLAB.POSTS.FILTERS', 'Which posts')}
        value={query}
        onChange={setQuery}
        filters={[filterByAge()]}
      >
        <ChannelsFilter key={chat.channels?.map(({ id }) => id).join()} chat={chat} query={query} onChange={setQuery} />
      </ListBar>
      <ItemGrid<PostRow>
        ref={grid}
        aria-label={t('COLLAB.CHAT.POSTS', 'Posts')}
        itemTemplate={PostCard}
        paging={{ type: 'virtual', itemsPerPage: 24 }}
        query={query}
        onClearSearch={() => setQuery({})}
        retrieveItemsAsync={readPosts}
        emptyState={
          <EmptyState
            title={t('COLLAB.POSTS.NONE', 'Nothing was posted here in the last seven days')}
            text={t('COLLAB.POSTS.NONE_HINT', 'What is new in the chat’s channels appears here.')}
          />
        }
        onItemClick={({ id }) => void routerService.navigate('clb.posts.preview', { postid: id, chatid: chat.id })}
        contextMenu={isReadOnly ? [] : [deleteAction()]}
        onContextMenuClick={(_, { post }) => void deletePost(post)}
      />
    </div>
  )
}

interface PostRow extends GridRecord {
  id: string
  name: string
  post: CollabPost
  channel: Channel | undefined
}

const PostCard = ({ item: { post, channel } }: { item: PostRow }) => (
  <ClbCardContentPost post={post} overline={channel && readableName(channel.name)} />
)

/** Reads each channel once, however many posts came from it. Posts are there without it, too. */
function createChannelFinder() {
  const known = new Map<string, Promise<Channel | undefined>>()
  return (id = ''): Promise<Channel | undefined> => {
    if (!id || isEmpty(id)) return Promise.resolve(undefined)
    const reading =
      known.get(id) ??
      collabSubscriptionService.getChatChannels({ channels: [{ id }] }).then(
        ({ items }) => items[0],
        () => {
          known.delete(id)
          return undefined
        },
      )
    known.set(id, reading)
    return reading
  }
}

const usualHours = 168

const filterByAge = (): ListFilter => ({
  name: 'hours',
  items: [
    { value: String(usualHours), label: t('COLLAB.POSTS.WEEK', 'Last 7 days') },
    { value: '24', label: t('COLLAB.POSTS.DAY', 'Last 24 hours') },
    { value: '720', label: t('COLLAB.POSTS.MONTH', 'Last 30 days') },
    { value: '8760', label: t('COLLAB.POSTS.YEAR', 'Last 365 days') },
  ],
})

interface FilterProps {
  chat: CollabChat
  query: ListQuery
  onChange(query: ListQuery): void
}

/** Several of the channels that the chat follows. */
function ChannelsFilter({ chat, query, onChange }: FilterProps) {
  const { result } = useLoaded(() => collabSubscriptionService.getChatChannels(chat))
  const channels = result?.items ?? []
  const others = (query.filters ?? []).filter(({ key }) => key !== 'channelid')
  const value = query.filters?.find(({ key }) => key === 'channelid')?.value
  const chosen = Array.isArray(value) ? value.map(String) : []
  const title = t('COLLAB.CHAT.CHANNELS', 'Channels')
  if (channels.length < 2) return null
  const drawChannels = () => (
    <div className={styles.choices}>
      <CheckboxGroup
        aria-label={title}
        options={channels.map((channel) => ({ value: channel.id, label: readableName(channel.name) }))}
        value={chosen}
        onChange={(ids) =>
          onChange({ filters: ids.length > 0 ? [...others, { key: 'channelid', value: ids }] : others })
        }
      />
    </div>
  )
  return (
    <PanelFilter
      icon={ListVideo}
      title={title}
      name={chosen.length > 0 ? itemCount(chosen.length, 'channel') : title}
      isOn={chosen.length > 0}
      picker={drawChannels}
    />
  )
}

async function deletePost({ id, name = '' }: CollabPost): Promise<void> {
  const isSure = await askToDelete(
    t('COLLAB.POSTS.DELETE_QUESTION', 'You are about to delete the post <b>{{name}}</b>. Do you wish to proceed?', {
      name: escapeHtml(name),
    }),
  )
  if (!isSure) return
  const isDeleted = await collabPostService.deletePost(id).catch(() => false)
  if (isDeleted) notificationHelper.showSuccess(t('COLLAB.POSTS.DELETED', 'Post was successfully deleted.'))
  else notificationHelper.showError(t('COLLAB.POSTS.NOT_DELETED', 'Error deleting post. Please try again.'))
}
