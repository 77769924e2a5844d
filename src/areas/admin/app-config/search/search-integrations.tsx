import { Plus } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { FederatedConnectionGroup } from '~/data/search/federated-connection-group'
import { connectionGroupEvents, federatedSearchClient } from '~/data/search/federated-search-client'
import { PageAction } from '~/kit/layout/admin-page'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { EditorAction } from '~/parts/editing/editor-page'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { modalService } from '~/platform/dialogs'
import { FederatedPassportMode } from '~/platform/enums/federated-search-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** The outside places in which people can search, and who can. */
export default function SearchIntegrations({ onLoaded }: { onLoaded?(): void }) {
  const table = useRef<TableApi<FederatedConnectionGroup>>(null)
  useEffect(() => connectionGroupEvents.subscribe(() => void table.current?.reloadData()), [])
  const add = t('APPCONFIG.SEARCH_PAGE.ADD', 'Add connection')
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => edit()}>
          {add}
        </PageAction>
      </EditorAction>
      <ItemTable
        ref={table}
        aria-label={t('APPCONFIG.SEARCH', 'Outside search')}
        columns={getColumns()}
        showHeader
        checkBox="none"
        retrieveItemsAsync={federatedSearchClient.getFederatedConnectionGroups}
        onDataLoad={onLoaded}
        emptyState={
          <EmptyState
            title={t('APPCONFIG.SEARCH_PAGE.NONE', 'People search only here')}
            text={t('APPCONFIG.SEARCH_PAGE.NONE_HINT', 'Connect a site, and they find its documents too.')}
            buttonText={add}
            onButtonClick={() => edit()}
          />
        }
        onItemClick={edit}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(group, action) => (action === 'delete' ? void remove(group) : edit(group))}
      />
    </>
  )
}

const edit = (data?: FederatedConnectionGroup) =>
  void modalHelper
    .openSearchIntegrationsEditModal({ data, onToast: ({ message }) => notificationHelper.showSuccess(message) })
    .catch(() => {})

async function remove({ id, name }: FederatedConnectionGroup): Promise<void> {
  const isSure = await modalService.confirm({
    title: t('APPCONFIG.SEARCH_PAGE.DELETE', 'Delete connection'),
    content: t('APPCONFIG.SEARCH_PAGE.DELETE_TEXT', 'Nobody will find anything through {{name}} anymore.', {
      name: `<b>${escapeHtml(readableName(name))}</b>`,
    }),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  if (!isSure) return
  try {
    await federatedSearchClient.deleteFederatedConnectionGroup(id)
  } catch (reason) {
    tellFailure(reason, t('APPCONFIG.SEARCH_PAGE.NOT_DELETED', 'The connection wasn’t deleted. Please try again.'))
  }
}

const getColumns = (): TableColumn<FederatedConnectionGroup>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    width: '3fr',
    template: ({ item }) => <ListItem size="cell" title={item.name} subtitle={describePlace(item)} />,
  },
  {
    name: 'audiences',
    label: t('APPCONFIG.SEARCH_PAGE.FOR', 'For'),
    width: '2fr',
    template: ({ item: { audiences = [] } }) =>
      audiences.length > 0
        ? arrayToLabel(
            audiences.map(({ id, name = id }) => name),
            'and',
          )
        : t('COMMON.LABELS.EVERYBODY', 'Everybody'),
  },
  {
    name: 'passportPreference',
    label: t('APPCONFIG.SEARCH_PAGE.ACCOUNT', 'Account'),
    width: '2fr',
    class: 'hide-column-sm',
    template: ({ item: { passportPreference, passport } }) =>
      passportPreference === FederatedPassportMode.UseAdminPassport
        ? (passport?.name ?? t('APPCONFIG.SEARCH_PAGE.NO_ACCOUNT', 'None'))
        : t('APPCONFIG.SEARCH_PAGE.OWN', 'Each their own'),
  },
]

const describePlace = ({ provider, sourceGroup }: FederatedConnectionGroup): string =>
  [provider?.name, sourceGroup?.name ?? sourceGroup?.displayName].filter(Boolean).join(' · ')
