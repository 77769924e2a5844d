import { Plus } from 'lucide-react'
import { useRef, useState } from 'react'
import type { Audience } from '~/data/audiences/audience'
import { audienceClient } from '~/data/audiences/audience-client'
import { networkService } from '~/data/locations/network-service'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import { cutOff } from '~/kit/styles/text.css'
import { RecordIcon } from '~/parts/records/record-icon'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { askToDelete } from '~/platform/ask-to-delete'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { escapeHtml } from '~/platform/texts/markup'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

interface Props {
  bar: ListBarProps
  list: Pick<ItemTableProps<Row>, 'query' | 'onSortChange' | 'onClearSearch'>
}

export function AudienceList({ bar, list }: Props) {
  const [count, setCount] = useState<number>()
  const table = useRef<TableApi<Row>>(null)
  const remove = async (audience: Audience) => {
    if (await deleteAudience(audience)) void table.current?.reloadData()
  }
  const title = t('AUDIENCES.TITLE', 'Audiences')
  const add = t('AUDIENCES.ACTIONS.NEW', 'New audience')
  return (
    <AdminPage
      title={title}
      count={count === undefined ? undefined : writeCount(count)}
      action={
        <PageAction icon={Plus} onClick={() => open('new')}>
          {add}
        </PageAction>
      }
    >
      <ListBar {...bar} searchPlaceholder={t('AUDIENCES.SEARCH', 'Name or description')} />
      <ItemTable
        {...list}
        ref={table}
        aria-label={title}
        columns={getColumns()}
        showHeader
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={readRows}
        onDataLoad={(_, found) => setCount(found)}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-users.svg"
            title={t('AUDIENCES.NONE', 'There are no audiences yet')}
            text={t(
              'AUDIENCES.NONE_HINT',
              'Put people together once, and publish to them wherever you choose who gets something.',
            )}
            buttonText={add}
            onButtonClick={() => open('new')}
          />
        }
        onItemClick={({ id }) => open(id)}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={({ id, audience }, action) => void (action === 'delete' ? remove(audience) : open(id))}
      />
    </AdminPage>
  )
}

/** The first one is the usual one. */
export const audienceOrders = () => [
  { label: t('COMMON.LABELS.NAME', 'Name'), value: 'name' },
  { label: t('COMMON.LABELS.RECENT', 'Recent'), value: '-updatedAt' },
]

interface Row {
  id: string
  name: string
  audience: Audience
  /** As far as the person can find out. */
  location: string
}

const open = (path: string) => void routerService.navigate('audiences', { path })

async function readRows(criteria: ListCriteria) {
  const { items, size } = await audienceClient.getAudiences(criteria)
  const names = await nameLocations(items.flatMap(({ networkId }) => networkId ?? []))
  const toRow = (audience: Audience): Row => ({
    id: audience.id,
    name: audience.name,
    audience,
    location: audience.networkId
      ? (names.get(audience.networkId) ?? '')
      : t('AUDIENCES.LABELS.EVERYWHERE', 'Everywhere'),
  })
  return { items: items.map(toRow), size }
}

/** A list without the names of places is better than none. */
async function nameLocations(ids: readonly string[]): Promise<Map<string, string>> {
  const unique = [...new Set(ids)]
  if (unique.length === 0) return new Map()
  const filters = [{ key: 'ids', value: unique.join() }]
  const found = await networkService.getNetworks({ filters, limit: unique.length }).catch(() => undefined)
  return new Map(found?.items.map(({ id, name }) => [id, name]))
}

async function deleteAudience({ id, name }: Audience): Promise<boolean> {
  const isSure = await askToDelete(
    t(
      'AUDIENCES.CONFIRM_DELETE',
      'You are about to delete the audience <b>{{name}}</b>. What is published to it won’t reach these people anymore. Do you want to proceed?',
      { name: escapeHtml(name) },
    ),
  )
  return isSure && tellOutcome(audienceClient.deleteAudience(id))
}

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, audience } }) => (
      <ListItem size="cell" title={name} subtitle={audience.description}>
        <RecordIcon kind="audience" />
      </ListItem>
    ),
  },
  {
    name: 'location',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    template: ({ item }) => <bdi className={cutOff}>{item.location}</bdi>,
  },
  {
    name: 'userCount',
    label: t('AUDIENCES.LABELS.REACHES', 'Reaches'),
    template: ({ item }) => itemCount(item.audience.userCount ?? 0, 'user'),
  },
]
