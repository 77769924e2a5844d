import { Plus } from 'lucide-react'
import { useRef } from 'react'
import type { NetworkNotificationConfiguration } from '~/data/reservations/settings/notification-configuration'
import { notificationConfigurationClient } from '~/data/reservations/settings/notification-configuration-client'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { Thumbnail } from '~/kit/media/thumbnail'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { modalService } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { criteriaHelper } from '~/platform/requests/criteria'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { toLocationId } from '~/parts/locations/location-id'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { askToDelete } from '~/platform/ask-to-delete'

/** Locations and floors with notifications of their own. */
export function TemplateList() {
  const { networkId, locationFilter } = useLocationFilter({ clears: [], hasAll: true })
  const table = useRef<TableApi<Row>>(null)
  const locationId = toLocationId(networkId)

  const open = async (model?: NetworkNotificationConfiguration) => {
    const saved = await modalService.ask({
      component: 'notificationTemplateEditor',
      size: 'notification-template-editor',
      resolve: { model },
    })
    if (saved !== undefined) void table.current?.reloadData()
  }
  const remove = async ({ template }: Row) => {
    if (await deleteTemplate(template)) void table.current?.reloadData()
  }
  return (
    <PageSection
      title={t('RESERVATIONS.TEMPLATES.TITLE', 'Single locations')}
      action={
        <Button category="secondary" size="small" icon={Plus} onClick={() => void open()}>
          {t('RESERVATIONS.TEMPLATES.ADD', 'Add location')}
        </Button>
      }
    >
      <div>
        <LocationFilter {...locationFilter} />
      </div>
      <ItemTable
        key={locationId}
        ref={table}
        aria-label={t('RESERVATIONS.TEMPLATES.LIST', 'Locations with notifications of their own')}
        columns={getColumns()}
        showHeader
        paging={{ type: 'virtual', itemsPerPage: 50 }}
        retrieveItemsAsync={(criteria) => getNotificationTemplates(locationId, criteria)}
        emptyState={
          <EmptyState
            title={t('RESERVATIONS.TEMPLATES.NONE', 'The same is sent everywhere')}
            text={t('RESERVATIONS.TEMPLATES.NONE_HINT', 'Give a location or a floor texts and a look of its own.')}
          />
        }
        onItemClick={({ template }) => void open(template)}
        onActionMenuItemClick={(row, action) => void (action === 'edit' ? open(row.template) : remove(row))}
      />
    </PageSection>
  )
}

interface Row {
  id: string
  name: string
  template: NetworkNotificationConfiguration
  _ActionMenu: { items: ReturnType<typeof getMenu> }[]
}

/** The one of the whole account comes first. */
const getNotificationTemplates = (locationId: string, criteria: ListCriteria) =>
  notificationConfigurationClient
    .getNetworkNotificationConfigurations(locationId, criteriaHelper.withFilters(criteria, { sort: 'createdAt' }))
    .map(({ items, size }) => ({
      items: items.toSorted((one, other) => Number(isGlobal(other)) - Number(isGlobal(one))).map(toRow),
      size,
    }))

const isGlobal = ({ parentId }: NetworkNotificationConfiguration) => isEmpty(parentId)

const toRow = (template: NetworkNotificationConfiguration): Row => ({
  id: template.networkId,
  name: template.networkName ?? '',
  template,
  _ActionMenu: [{ items: getMenu(template) }],
})

/** All others go back to what the whole account has, so that one stays. */
const getMenu = (template: NetworkNotificationConfiguration) => [
  editAction(),
  ...(isGlobal(template) ? [] : [deleteAction()]),
]

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    template: ({ item: { name, template } }) => (
      <ListItem size="cell" title={name} subtitle={template.parentName}>
        <Thumbnail imageSrc={template.imageUrl} kind="building" size={40} />
      </ListItem>
    ),
  },
  {
    name: 'sent',
    label: t('RESERVATIONS.TEMPLATES.SENT', 'Sent there'),
    template: ({ item: { template } }) =>
      listFacts([
        template.isEmailNotificationEnabled && t('RESERVATIONS.NOTIFICATIONS.EMAIL', 'Emails'),
        template.isWeeklyDigestEnabled && t('RESERVATIONS.NOTIFICATIONS.DIGEST', 'Weekly digest'),
        template.isEnterpriseMessagingEnabled && t('RESERVATIONS.NOTIFICATIONS.CHAT', 'Chat'),
      ]) || t('RESERVATIONS.TEMPLATES.NOTHING', 'Nothing'),
  },
  {
    name: 'subNetworkNames',
    label: t('RESERVATIONS.TEMPLATES.ALSO_FOR', 'Also for'),
    cellClass: 'hide-column-sm',
    template: ({ item: { template } }) => listFacts(template.subNetworkNames ?? []),
  },
]

async function deleteTemplate({ networkId, networkName = '' }: NetworkNotificationConfiguration): Promise<boolean> {
  const isSure = await askToDelete(
    t(
      'RESERVATIONS.TEMPLATES.CONFIRM_DELETE',
      'People at <b>{{name}}</b> will get what is usual in your organization. Its own texts are lost.',
      { name: escapeHtml(networkName) },
    ),
  )
  return isSure && tellOutcome(notificationConfigurationClient.deleteNetworkNotificationConfiguration(networkId))
}
