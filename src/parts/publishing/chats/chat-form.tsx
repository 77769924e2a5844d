import { History, MessagesSquare, Plus, Settings, TriangleAlert, X } from 'lucide-react'
import { useRef } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { AppPublishingTarget } from '~/data/publishing/app-publishing'
import { nameOfChat } from '~/data/publishing/chat-settings'
import { publishingHelper } from '~/data/publishing/publishing-helper'
import { publishingService } from '~/data/publishing/publishing-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { Thumbnail } from '~/kit/media/thumbnail'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { tableHelper } from '~/parts/records/table-options'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ChatSource } from '../dialogs'
import type { PublishingFormProps } from '../forms'
import { useReloadOnChange } from '../use-reload-on-change'
import { chatRowEnd } from './chats.css'

/** The chats that hear of what is new in a channel. */
export default function RazPublishingFormApp({ source, isReadOnly }: PublishingFormProps<ChatSource>) {
  const { result: appCount, hasFailed, reload } = useLoaded(countApps)
  if (appCount === undefined && hasFailed)
    return <LoadFailure text={t('PUBLISHING.CHAT.NO_APPS_LOADED', 'The chat apps didn’t load.')} onTryAgain={reload} />
  if (appCount === undefined) return <Skeleton height={240} borderRadius={radii.lg} />
  if (appCount === 0) return <NoApps isReadOnly={isReadOnly} onConnected={reload} />
  return <Chats key={source.id} {...{ source, isReadOnly }} />
}

const countApps = () => publishingService.getAppPublishingTargetsApps({ maxResults: 0 }).map(({ size }) => size)

const NoApps = ({ isReadOnly, onConnected }: { isReadOnly: boolean; onConnected(): void }) => (
  <EmptyState
    title={t('PUBLISHING.CHATS.NO_APPS', 'No chat app is connected yet.')}
    text={t('PUBLISHING.CHATS.NO_APPS_HINT', 'Once there is one, its chats can hear of what is new here.')}
  >
    {!isReadOnly && (
      <Button
        icon={Plus}
        onClick={() => void modalHelper.openCreatePassportModal('publishing').then(onConnected, () => {})}
      >
        {t('PUBLISHING.CHATS.CONNECT', 'Connect a chat app')}
      </Button>
    )}
  </EmptyState>
)

interface ChatRow extends AppPublishingTarget {
  name: string
  /** Missing for those who only look. */
  onSettingsClick?: () => void
  onRemove?: () => void
}

function Chats({ source, isReadOnly }: PublishingFormProps<ChatSource>) {
  const table = useRef<TableApi<ChatRow>>(null)
  useReloadOnChange(table)

  const openAppPublishingModal = async (app?: AppPublishingTarget) => {
    const options = { source, mode: app ? ('edit' as const) : ('add' as const), app }
    try {
      await modalService.openCustom({
        component: 'razAppPublishingModal',
        size: 'app-publishing',
        resolve: { options },
      })
    } catch {
      return
    }
    notificationHelper.showSuccess()
    void table.current?.reloadData()
  }
  const remove = async (rows: ChatRow[]) => {
    if (!(await askToRemove(rows))) return
    await deleteApps(rows)
    table.current?.toggleCheckAll(false)
    void table.current?.reloadData()
  }
  const toRow = (chat: AppPublishingTarget): ChatRow => {
    const row = { ...chat, name: nameOfChat(chat) }
    if (isReadOnly) return row
    return { ...row, onSettingsClick: () => void openAppPublishingModal(chat), onRemove: () => void remove([row]) }
  }
  const readChats = (criteria: ListCriteria) =>
    publishingService
      .getAppPublishingTargets(criteriaHelper.withFilters(criteria, { channelid: source.id }))
      .map(({ items, size }) => ({ size, items: items.map(toRow) }))

  return (
    <PageSection>
      <div className={wrappingRow}>
        {!isReadOnly && (
          <Button icon={Plus} onClick={() => void openAppPublishingModal()}>
            {t('PUBLISHING.CHATS.ADD', 'Add a chat')}
          </Button>
        )}
        <Button
          category="blind"
          icon={History}
          onClick={() => publishingHelper.openPostHistoryModal(source, isReadOnly)}
        >
          {t('PUBLISHING.CHATS.HISTORY', 'What was posted')}
        </Button>
      </div>
      <SearchableTable<ChatRow>
        ref={table}
        options={{
          searchPlaceholder: t('PUBLISHING.CHATS.SEARCH', 'Search chats'),
          typeLabel: 'chat',
          sortItems: [
            {
              label: t('COMMON.SORTING.RECENT', 'Recent'),
              value: source.spaceType ? '-lastContentPostedAt' : '-updateDate',
            },
            { label: t('COMMON.LABELS.NAME', 'Name'), value: 'name' },
          ],
          onGroupActionMenuItemClick: isReadOnly ? undefined : (rows) => void remove(rows),
          tableOptions: {
            ...tableHelper.getBasicTableOptions<ChatRow>(undefined, ['remove']),
            'aria-label': t('PUBLISHING.TABS.CHATS', 'Chats'),
            columns: isReadOnly ? [sign, name, appName] : [sign, name, appName, end],
            checkBox: isReadOnly ? 'none' : 'onhover',
            retrieveItemsAsync: readChats,
            emptyState: <EmptyState text={t('PUBLISHING.CHATS.NONE', 'No chat hears of what is new here yet.')} />,
          },
        }}
      />
    </PageSection>
  )
}

const askToRemove = (rows: ChatRow[]): Promise<boolean> =>
  modalService.confirm({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content:
      rows.length === 1
        ? t(
            'PUBLISHING.CHATS.QUESTION_REMOVE',
            'You are about to remove publishing to {{chat}}. Do you wish to proceed?',
            { chat: escapeHtml(rows[0]?.name ?? '') },
          )
        : t(
            'PUBLISHING.CHATS.QUESTION_REMOVE_SEVERAL',
            'You are about to remove publishing to {{number}} chats. Do you wish to proceed?',
            { number: rows.length },
          ),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
  })

/** All at once; people hear one answer. */
async function deleteApps(rows: ChatRow[]): Promise<void> {
  const answers = await Promise.allSettled(rows.map((row) => publishingService.deleteAppPublishingTarget(row)))
  if (answers.every(({ status }) => status === 'fulfilled')) notificationHelper.showSuccess()
  else notificationHelper.showError(t('PUBLISHING.ERRORS.CHATS_NOT_REMOVED', 'Error removing one or more chats'))
}

const sign: TableColumn<ChatRow> = {
  name: 'thumbnail',
  template: () => <Thumbnail iconPath={MessagesSquare} size={40} />,
}
const name: TableColumn<ChatRow> = { name: 'name', template: ({ item }) => <bdi>{readableName(item.name)}</bdi> }
const appName: TableColumn<ChatRow> = { name: 'appDisplayName' }

const end: TableColumn<ChatRow> = {
  name: 'end',
  width: 220,
  template: ({ item }) => (
    <span className={chatRowEnd}>
      {item.appPassportStatus === 'Active' ? (
        <Button
          category="blind"
          size="small"
          icon={Settings}
          aria-label={t('PUBLISHING.CHATS.CONFIGURE_NAMED', 'Configure {{name}}', { name: item.name })}
          onClick={item.onSettingsClick}
        >
          {t('PUBLISHING.CHATS.CONFIGURE', 'Configure')}
        </Button>
      ) : (
        <Button
          category="blind"
          size="small"
          icon={TriangleAlert}
          href={routerService.getHref('integrations.passport') ?? undefined}
        >
          {t('PUBLISHING.CHATS.NOT_ACTIVE', 'Not active')}
        </Button>
      )}
      <IconButton
        icon={X}
        category="iconNeutral"
        size="small"
        iconA11yMessage={t('PUBLISHING.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name: item.name })}
        onClick={item.onRemove}
      />
    </span>
  ),
}
