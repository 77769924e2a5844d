/*
 * Shows the grants of one kind in a table, with a location filter, and lets people add, edit and
 * delete them. The chosen location decides both what is read and where a new grant starts. Rows
 * are read page by page and wrap the whole grant, so editing and deleting work from the row
 * without another request. After a change the table is reloaded through its ref instead of being
 * patched in place.
 */
import { Plus } from 'lucide-react'
import { type ReactNode, useRef } from 'react'
import { PageAction } from '~/kit/layout/admin-page'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { cutOff } from '~/kit/styles/text.css'
import { EditorAction } from '~/parts/editing/editor-page'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { toLocationId } from '~/parts/locations/location-id'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { RecordIcon } from '~/parts/records/record-icon'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { deleteGrants } from './delete-grants'
import { type Grant, type GrantKind, namePermissions, nameOneGranted, findFace, nameGranted } from './grant'

interface Props {
  kind: GrantKind
  /** Both come from `useListQuery`. */
  bar: ListBarProps
  list: Pick<ItemTableProps<Row>, 'query' | 'onSortChange' | 'onClearSearch'>
  /**
   * Opens the area's own dialog, which holds a `GrantForm`: for this one, or for a new one at the location on show.
   * Undefined when nothing is saved.
   */
  openGrant(request: { item?: Grant; location: { id: string } }): Promise<unknown>
}

/**
 * Who may do what, and where. It stands in a tab of a `SettingsPage`, whose main button adds others. The page's state
 * declares a quiet `location`.
 */
export function GrantList({ kind, bar, list, openGrant }: Props) {
  const { networkId, locationFilter } = useLocationFilter({ clears: [], hasAll: true })
  // Used for new grants even while all locations are on show, and as the filter for kinds that can
  // only be listed by location.
  const locationId = toLocationId(networkId)
  const table = useRef<TableApi<Row>>(null)
  const { texts } = kind
  const edit = async (item?: Grant) => {
    // Null counts as saved, because creating and patching may answer with null. Only undefined
    // leaves the table as it is.
    if ((await openGrant({ item, location: { id: locationId } })) !== undefined) void table.current?.reloadData()
  }
  const remove = async (rows: Row[]) => {
    const grants = rows.map(({ grant }) => grant)
    // A refusal or a failure ends here, so the rows stay checked and can be tried again.
    if (!(await deleteGrants(grants, kind))) return
    // The checked rows are gone by now, so the selection is dropped before the table reads again.
    table.current?.toggleCheckAll(false)
    void table.current?.reloadData()
  }
  // With all locations chosen, most kinds are read without a location. One with
  // `isListedByLocation` still sends `locationId`, as its server can't list without one.
  const isEverywhere = networkId === allLocationsId && !kind.isListedByLocation
  // Names, faces and e-mail addresses come from each target's `sourceObject`. Without it,
  // `nameOneGranted` would call everybody somebody who has left.
  const filters = { locationid: isEverywhere ? undefined : locationId, includesourceobject: true }
  // One grant makes one row, so `size` passes through unchanged and still fits the paging.
  const readRows = (criteria: ListCriteria) =>
    kind
      .getGrants(criteriaHelper.withFilters(criteria, filters))
      .map(({ items, size }) => ({ items: items.map(toRow), size }))
  // The table has the network id as its key, so another location mounts a new table, and no rows
  // or checks carry over from the last one.
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void edit()}>
          {texts.add}
        </PageAction>
      </EditorAction>
      <ListBar
        {...bar}
        searchPlaceholder={t('GRANTS.SEARCH', 'Name of a person or group')}
        locationFilter={locationFilter}
      />
      <ItemTable
        {...list}
        key={networkId}
        ref={table}
        aria-label={t('GRANTS.LIST', 'Who may do what')}
        columns={getColumns(kind)}
        showHeader
        checkBox="onhover"
        selectAll="all"
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        retrieveItemsAsync={readRows}
        onDataFailure={() => notificationHelper.showError(texts.failed)}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={<EmptyState imageSrc="images/smcta/no-users.svg" title={texts.none} text={texts.noneHint} />}
        onItemClick={({ grant }) => void edit(grant)}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(row, action) => void (action === 'edit' ? edit(row.grant) : remove([row]))}
        groupActionMenus={[{ items: [deleteAction()] }]}
        onGroupActionMenuItemClick={(rows) => void remove(rows)}
      />
    </>
  )
}

interface Row {
  id: string
  name: string
  grant: Grant
}

const toRow = (grant: Grant): Row => ({ id: grant.id, name: nameGranted(grant.targets), grant })

/**
 * Built for each kind, because the last column needs the kind's options to turn permission values
 * into labels.
 */
const getColumns = (kind: GrantKind): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, grant } }) => (
      <ListItem size="cell" title={name} subtitle={describeTargets(grant)}>
        <Faces grant={grant} />
      </ListItem>
    ),
  },
  {
    name: 'locationName',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    // `bdi` keeps a name written from right to left from disturbing the text around it.
    template: ({ item }) => <bdi className={cutOff}>{item.grant.locationName}</bdi>,
  },
  {
    name: 'permissions',
    label: t('GRANTS.MAY', 'May'),
    // Some may do eight things.
    width: '2fr',
    template: ({ item }) => namePermissions(item.grant, kind),
  },
]

function Faces({ grant: { targets } }: { grant: Grant }): ReactNode {
  const [first, ...others] = targets
  // A grant without targets gets no picture, though its row stays and can still be edited or
  // deleted.
  if (!first) return null
  // With three targets, all three are handed to the stack, which is told to show at most two
  // avatars.
  if (others.length > 0) {
    const items = targets.map((target) => ({ id: target.id, text: nameOneGranted(target), url: findFace(target) }))
    return <AvatarStack items={items} size={32} maxAvatars={2} />
  }
  // A group gets its icon only; a person also hands on a name and a thumbnail, which may be null.
  const isGroup = first.type === 'UserGroup'
  return (
    <RecordIcon
      kind={isGroup ? 'user-group' : 'user'}
      icon={isGroup ? null : { name: nameOneGranted(first), thumbnail: findFace(first) }}
    />
  )
}

/** Tells which one it is. Several names say enough. */
function describeTargets({ targets: [first, ...others] }: Grant): string | undefined {
  // One person gets an e-mail address and one group the words "User Group"; two targets or none
  // get no second line.
  if (!first || others.length > 0) return undefined
  if (first.type === 'UserGroup') return t('GRANTS.GROUP', 'User Group')
  // Not every source object has an e-mail field, hence the check with `in`. A person without a
  // source object gets no second line either.
  return first.sourceObject && 'email' in first.sourceObject ? first.sourceObject.email : undefined
}
