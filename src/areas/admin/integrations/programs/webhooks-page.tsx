import { Plus } from 'lucide-react'
import { useEffect, useRef } from 'react'
import type { WebhookSubscription } from '~/data/webhooks/webhook'
import { webhookEvents, webhookService } from '~/data/webhooks/webhook-service'
import { Badge } from '~/kit/feedback/badge'
import { PageAction } from '~/kit/layout/admin-page'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { EditorAction } from '~/parts/editing/editor-page'
import { useListQuery } from '~/parts/records/use-list-query'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { modalService } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { askThenSend } from './token-actions'

/** Addresses elsewhere that are told what happens here. */
export default function IntegrationsWebhooks() {
  const { bar, list } = useListQuery('integrations.webhook', [], [], '-createdAt')
  const table = useRef<TableApi<WebhookSubscription>>(null)
  useEffect(() => webhookEvents.subscribe(() => void table.current?.reloadData()), [])
  const add = t('WEBHOOKS.ADD', 'Add webhook')
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => edit()}>
          {add}
        </PageAction>
      </EditorAction>
      <ListBar {...bar} searchPlaceholder={t('WEBHOOKS.SEARCH', 'Name or address')} />
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('INTEGRATIONS.TABS.WEBHOOKS', 'Webhooks')}
        columns={getColumns()}
        showHeader
        sortable
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={webhookService.getSubscriptions}
        onDataFailure={() =>
          notificationHelper.showError(
            t('WEBHOOKS.NOT_LOADED', 'An error occurred while retrieving the webhooks. Please try again.'),
          )
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('WEBHOOKS.NONE', 'No program hears what happens here')}
            text={t('WEBHOOKS.NONE_HINT', 'A webhook calls an address elsewhere when a visitor comes, say.')}
            buttonText={add}
            onButtonClick={() => edit()}
          />
        }
        onItemClick={edit}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(webhook, action) => (action === 'delete' ? void remove(webhook) : edit(webhook))}
      />
    </>
  )
}

const edit = (model?: WebhookSubscription) =>
  void modalService.ask({ component: 'integrationsEditWebhook', resolve: { model: model && deepCopy(model) } })

const remove = ({ id, name }: WebhookSubscription) =>
  askThenSend({
    title: t('WEBHOOKS.DELETE_TITLE', 'Delete webhook'),
    content: t('WEBHOOKS.DELETE_TEXT', '{{name}} won’t hear anything from here anymore.', {
      name: `<b>${escapeHtml(readableName(name))}</b>`,
    }),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    send: () => webhookService.deleteSubscription(id),
    failure: t('WEBHOOKS.NOT_DELETED', 'The webhook wasn’t deleted. Please try again.'),
  })

const getColumns = (): TableColumn<WebhookSubscription>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    width: '3fr',
    template: ({ item: { name, callbackUrl } }) => (
      <ListItem size="cell" title={name} subtitle={<bdi>{callbackUrl}</bdi>} />
    ),
  },
  {
    name: 'webhookTypeCount',
    label: t('WEBHOOKS.EVENTS', 'Events'),
    class: 'hide-column-sm',
    template: ({ item }) => ovuiQuantity(item.webhookTypeCount),
  },
  {
    name: 'totalRequestCount',
    label: t('WEBHOOKS.CALLS', 'Calls'),
    class: 'hide-column-sm',
    template: ({ item }) => ovuiQuantity(item.totalRequestCount),
  },
  {
    name: 'failedRequestCount',
    label: t('WEBHOOKS.FAILURES', 'Failed calls'),
    class: 'hide-column-sm',
    template: ({ item }) => ovuiQuantity(item.failedRequestCount),
  },
  {
    name: 'lastRequestStatus',
    label: t('WEBHOOKS.LAST_CALL', 'Last call'),
    template: ({ item }) => <LastCall status={item.lastRequestStatus} />,
  },
]

/** Some servers say it in a word of their own, in place of a number. */
function LastCall({ status }: { status: string | number | undefined }) {
  if (!status) return <Badge>{t('WEBHOOKS.NO_CALL', 'None yet')}</Badge>
  if (Number.isNaN(Number(status))) return <Badge>{status}</Badge>
  return Number(status) >= 400 ? (
    <Badge tone="bad">{t('WEBHOOKS.FAILED', 'Failed ({{status}})', { status })}</Badge>
  ) : (
    <Badge tone="good">{t('WEBHOOKS.ANSWERED', 'Answered')}</Badge>
  )
}
