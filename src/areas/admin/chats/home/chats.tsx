import { Trash2 } from 'lucide-react'
import { useEffect, useRef } from 'react'
import type { CollabChat, CollabProvider } from '~/data/chats/chat'
import { chatEvents } from '~/data/chats/chat-events'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar, type ListFilter } from '~/kit/lists/bar/list-bar'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { Thumbnail } from '~/kit/media/thumbnail'
import { stack } from '~/kit/styles/arranging.css'
import { useWayBackHere } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { titleOfAccount, titleOfChat } from '../chat-names'
import { mayFollowThrough } from '../chat-roles'
import * as styles from './chats.css'

/** The chats that follow channels. New ones come from the tools themselves, whose bot leads here. */
export default function ClbChats() {
  const { result: accounts = [] } = useLoaded(readAccounts)
  const { query, show } = useChatQuery()
  const grid = useRef<GridApi<ChatItem>>(null)
  useEffect(() => chatEvents.subscribe(() => void grid.current?.reloadData()), [])

  /** Without its account, only the server knows. */
  const mayRemove = ({ chat }: ChatItem) => {
    const account = accounts.find(({ id }) => id === chat.providerId)
    return account === undefined || mayFollowThrough(account)
  }
  return (
    <div className={stack}>
      <ListBar
        value={query}
        onChange={show}
        filters={[filterByTool(), filterByAccount(accounts)]}
        searchPlaceholder={t('COLLAB.CHATS.SEARCH', 'Search chats')}
      />
      <ItemGrid<ChatItem>
        ref={grid}
        aria-label={t('COLLAB.TABS.CHATS', 'Chats')}
        itemTemplate={ChatCard}
        itemWidth={280}
        paging={{ type: 'virtual', itemsPerPage: 24 }}
        query={query}
        onClearSearch={() => show({})}
        retrieveItemsAsync={readChats}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/collab/ctas/chats-cta.svg"
            title={t('COLLAB.CHATS.NONE', 'No chat follows a channel yet')}
            text={t('COLLAB.CHATS.NONE_HINT', 'Ask our bot in a chat, and follow the link that it answers.')}
          />
        }
        onItemClick={({ id }) => void routerService.navigate('clb.chat', { id })}
        contextMenu={(item) => (mayRemove(item) ? [removeAction()] : [])}
        onContextMenuClick={(_, { chat }) => void removeChat(chat)}
      />
    </div>
  )
}

interface ChatItem extends GridRecord {
  id: string
  name: string
  chat: CollabChat
}

const readChats = (criteria: ListCriteria) =>
  collabSubscriptionService.getChats(criteria).map(({ items, size }) => ({
    size,
    items: items.map((chat): ChatItem => ({ id: chat.id, name: titleOfChat(chat), chat })),
  }))

const readAccounts = () =>
  collabProviderService.getProviders({ start: 0, limit: 100 }).map(({ items }): CollabProvider[] => items)

/** Links from outside know the names that the address has; the server knows others. */
function useChatQuery() {
  const { keywords, provider, accountid } = useWayBackHere('clb.home.chats')
  const chosen = [
    { key: 'providertype', value: provider },
    { key: 'providerid', value: accountid },
  ]
  const query: ListQuery = {
    keywords: typeof keywords === 'string' ? keywords : '',
    sortBy: 'name',
    filters: chosen.flatMap(({ key, value }) => (typeof value === 'string' && value ? [{ key, value }] : [])),
  }
  const show = ({ keywords: typed, filters = [] }: ListQuery) => {
    const valueOf = (name: string) => filters.find(({ key }) => key === name)?.value
    const parameters = { provider: valueOf('providertype'), accountid: valueOf('providerid') }
    void routerService.changeParameters(
      {
        keywords: typed || null,
        provider: parameters.provider ? String(parameters.provider) : null,
        accountid: parameters.accountid ? String(parameters.accountid) : null,
      },
      'replace',
    )
  }
  return { query, show }
}

const any = () => ({ value: 'all', label: t('COMMON.LABELS.ANY', 'Any') })

const filterByTool = (): ListFilter => ({
  name: 'providertype',
  label: t('COLLAB.CHATS.TOOL', 'Chat tool'),
  items: [
    any(),
    ...collabProviderService.getAllSupportedProviders().map(({ id, name }) => ({ value: id, label: name })),
  ],
})

const filterByAccount = (accounts: readonly CollabProvider[]): ListFilter => ({
  name: 'providerid',
  label: t('COLLAB.CHATS.ACCOUNT', 'Account'),
  items:
    accounts.length > 1
      ? [any(), ...accounts.map((account) => ({ value: account.id, label: titleOfAccount(account) }))]
      : [],
})

function ChatCard({ item: { name, chat } }: { item: ChatItem }) {
  const { channels = [], memberCount, provider } = chat
  const members =
    memberCount && t('COLLAB.CHATS.MEMBERS', '{{count | one: # member | other: # members}}', { count: memberCount })
  return (
    <div className={styles.card}>
      <span className={styles.ground} style={{ background: provider?.bgColor }}>
        <Thumbnail imageSrc={chat.icon || provider?.logoUrl} kind="app" size={40} />
      </span>
      <span className={styles.words}>
        <bdi className={styles.name}>{name}</bdi>
        <span className={styles.note}>
          {[itemCount(channels.length, 'channel'), members].filter(Boolean).join(' · ')}
        </span>
      </span>
    </div>
  )
}

const removeAction = () => ({
  value: 'remove',
  label: t('COMMON.ACTIONS.REMOVE', 'Remove'),
  icon: Trash2,
  isNegative: true,
})

async function removeChat(chat: CollabChat): Promise<void> {
  const isSure = await modalService.confirm({
    title: t('COLLAB.CHATS.REMOVE', 'Remove Chat Group'),
    content: t(
      'COLLAB.CHATS.REMOVE_QUESTION',
      "You are about to remove the '{{name}}' chat group. Do you wish to proceed?",
      { name: escapeHtml(titleOfChat(chat)) },
    ),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  })
  if (!isSure) return
  const isRemoved = await collabSubscriptionService.removeChat(chat.id).catch(() => false)
  if (isRemoved) notificationHelper.showSuccess()
  else notificationHelper.showError(t('COLLAB.CHATS.NOT_REMOVED', 'Error removing the chat.'))
}
