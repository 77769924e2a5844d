import { Layers2, Monitor, X } from 'lucide-react'
import { useRef } from 'react'
import type { PublishedSource } from '~/data/publishing/editor-source'
import type { PublishTarget } from '~/data/publishing/publish-to'
import type { PublishingTarget } from '~/data/publishing/publishing-target'
import { publishingService } from '~/data/publishing/publishing-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { ExplainedChip } from '~/kit/fields/explained-chip'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { tableHelper } from '~/parts/records/table-options'
import { criteriaHelper } from '~/platform/requests/criteria'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useReloadOnChange } from '../use-reload-on-change'
import { type PublishedRow, toPublishedRow } from './published-row'
import { removeTargets } from './remove-targets'
import type { Side } from './side'
import * as styles from './target-list.css'

interface Props {
  side: Side
  source: PublishedSource
  isReadOnly: boolean
  /** It is published to all there are, so the list has these, and nothing of it can be removed. */
  isPublishedToAll: boolean
  /** Nothing could be published to. */
  isNothingThere: boolean
  onFirstPage?: () => void
  onSaved: (targets: PublishTarget[]) => void
}

/** What was chosen, and what comes with groups of channels: single ones, groups and places. */
export function TargetList({
  side,
  source,
  isReadOnly,
  isPublishedToAll,
  isNothingThere,
  onFirstPage,
  onSaved,
}: Props) {
  const table = useRef<TableApi<PublishedRow>>(null)
  useReloadOnChange(table)
  const isFixed = isReadOnly || isPublishedToAll
  const texts = side.texts()

  const toRow = (item: PublishingTarget): PublishedRow => {
    const row = toPublishedRow(item, source)
    if (isFixed || row.origin) return { ...row, isSelectable: false }
    return { ...row, onRemove: () => startRemoving([row]) }
  }
  const readRows = (criteria: ListCriteria) => {
    const asked = criteriaHelper.withFilters(criteria, { includetargetobject: true })
    const found = isPublishedToAll
      ? side.findReached(source.id, asked)
      : publishingService.getSourceTargets(
          source.id,
          criteriaHelper.withFilters(asked, {
            targettypes: criteriaHelper.getFilterValue(criteria, 'targettypes', side.targetTypes),
            resolvemembership: true,
          }),
        )
    return found.map(({ items, size }) => ({ size, items: items.map(toRow) }))
  }
  const remove = async (rows: PublishedRow[]) => {
    const targets = rows.map(({ target }) => target)
    onSaved(await removeTargets(source, targets))
    table.current?.toggleCheckAll(false)
    tellWhatStays(rows)
  }
  const startRemoving = (rows: PublishedRow[]) => void remove(rows).catch(() => {})

  return (
    <SearchableTable<PublishedRow>
      ref={table}
      onTableDataLoad={onFirstPage}
      options={{
        searchPlaceholder: texts.searchPlaceholder,
        // Several displays may hide behind one entry.
        typeLabel: isPublishedToAll ? texts.noun : 'entry',
        filters: isPublishedToAll ? [] : [{ name: 'targettypes', items: side.types() }],
        sortItems: [
          { label: t('COMMON.SORTING.RECENT', 'Recent'), value: '-updateDate' },
          { label: t('COMMON.LABELS.NAME', 'Name'), value: 'name' },
        ],
        onGroupActionMenuItemClick: isFixed ? undefined : startRemoving,
        tableOptions: {
          ...tableHelper.getBasicTableOptions<PublishedRow>(undefined, ['remove']),
          columns: [
            // A phone has room for all of them.
            ...side.columns().map((column) => ({ ...column, cellClass: undefined })),
            description,
            end,
          ],
          checkBox: isFixed ? 'none' : 'onhover',
          'aria-label': texts.title,
          retrieveItemsAsync: readRows,
          emptyState: isNothingThere ? (
            <side.NothingThere />
          ) : (
            <EmptyState
              imageSrc={side.kind === 'device' ? 'images/smcta/no-devices.svg' : 'images/smcta/no-users.svg'}
              text={texts.nothing(source.type)}
            />
          ),
        },
      }}
    />
  )
}

/** People would otherwise press again. */
function tellWhatStays(rows: PublishedRow[]): void {
  const staying = rows.filter(({ groups }) => groups.length > 0)
  if (staying.length === 0) return void notificationHelper.showSuccess()
  notificationHelper.showInfo(
    t('PUBLISHING.TARGETS.STAYS', 'It’s removed. {{names}} can still be reached, through {{groups}}.', {
      names: escapeHtml(arrayToLabel(staying.map(({ name }) => name))),
      groups: escapeHtml(arrayToLabel([...new Set(staying.flatMap(({ groups }) => groups))])),
    }),
  )
}

const description: TableColumn<PublishedRow> = {
  name: 'descLabel',
  width: '1.5fr',
  cellClass: styles.description,
  template: ({ item: { descLabel, descNote } }) =>
    (descLabel || descNote) && (
      <>
        {descLabel}
        {descNote && <span className={styles.note}>{descNote}</span>}
      </>
    ),
}

/** Removes what was chosen here, and says of the rest where it comes from. */
const end: TableColumn<PublishedRow> = {
  name: 'origin',
  width: 240,
  template: ({ item: { name, origin, groups, onRemove } }) => (
    <span className={styles.end}>
      {origin && (
        <ExplainedChip text={origin.reason} iconProps={{ path: groups.length > 0 ? Layers2 : Monitor }}>
          {origin.label}
        </ExplainedChip>
      )}
      {onRemove && (
        <IconButton
          icon={X}
          category="iconNeutral"
          size="small"
          iconA11yMessage={t('PUBLISHING.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name })}
          onClick={onRemove}
        />
      )}
    </span>
  ),
}
