import { Pencil, Plus, Trash2 } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { connectorEvents } from '~/data/feed-connectors/connector-events'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { PageAction } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { EditorAction } from '~/parts/editing/editor-page'
import { type Dialogs, modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useOpenChannel } from '../editor/open-channel'
import { type ConnectorRow, getConnectorColumns, toRow } from './connector-columns'

/** The outside sources whose posts come into a channel. They are set up elsewhere; here people say which posts they want. */
export default function EditPlaylistConnectors() {
  const { id, playlist } = useOpenChannel()
  const table = useRef<TableApi<ConnectorRow>>(null)
  useEffect(() => connectorEvents.subscribe(() => void table.current?.reloadData(1)), [])
  const add = t('CONNECTORS.ACTIONS.ADD', 'Add connector')
  const onAdd = () => void editRules({ feedId: id })
  const remove = async ({ name, output: { connectorId, outputId } }: ConnectorRow) => {
    if (!(await confirmRemoval(name))) return
    try {
      await feedConnectorApiService.deleteFeedConnector(connectorId, outputId, id)
    } catch {
      notificationHelper.showError(
        t('CONNECTORS.ERRORS.DELETE', 'There was an error deleting the connector. Please try again.'),
      )
      return
    }
    notificationHelper.showSuccess(
      t('CONNECTORS.MESSAGES.DELETED', 'The ‘{{name}}’ connector was successfully deleted.', {
        name: escapeHtml(name),
      }),
    )
    // Its posts have gone too.
    void playlist.read()
  }

  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={onAdd}>
          {add}
        </PageAction>
      </EditorAction>
      <ItemTable<ConnectorRow>
        ref={table}
        aria-label={t('CHANNELS.LABELS.CONNECTORS', 'Connectors')}
        columns={getConnectorColumns()}
        showHeader
        paging={{ currentPage: 1, itemsPerPage: 25 }}
        retrieveItemsAsync={(criteria) =>
          feedConnectorApiService
            .getFeedOutputs(id, criteriaHelper.withFilters(criteria, { IncludeSources: true }))
            .map(({ items, size }) => ({ items: items.map(toRow), totalItems: size }))
        }
        emptyState={
          <EmptyState
            title={t('CONNECTORS.EMPTY.TITLE', 'Nothing comes in from outside')}
            text={t('CONNECTORS.EMPTY.TEXT', 'Connectors bring posts of other services into this channel.')}
            buttonText={add}
            onButtonClick={onAdd}
          />
        }
        onItemClick={({ output }) => void editRules({ ...output, feedId: id })}
        actionMenus={[
          {
            items: [
              { value: 'edit', label: t('CONNECTORS.ACTIONS.EDIT_RULES', 'Edit rules'), icon: Pencil },
              { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: Trash2, isNegative: true },
            ],
          },
        ]}
        onActionMenuItemClick={(row, action) =>
          void (action === 'edit' ? editRules({ ...row.output, feedId: id }) : remove(row))
        }
      />
    </>
  )
}

/** Of one that is there, or of a new one in this channel. */
const editRules = (model: Dialogs['editConnectorModal']['resolve']['model']) =>
  modalService.ask({ component: 'editConnectorModal', size: 'edit-connector', resolve: { model } })

const confirmRemoval = (name: string): Promise<boolean> =>
  modalService.confirm({
    title: t('CONNECTORS.DELETE.TITLE', 'Delete Connector'),
    content: t(
      'CONNECTORS.DELETE.TEXT',
      'You are about to delete the ‘{{name}}’ connector. This will delete all your posts via this connector. Do you wish to proceed?',
      { name: escapeHtml(name) },
    ),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
