import { Upload } from 'lucide-react'
import { useRef } from 'react'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import { PageAction } from '~/kit/layout/admin-page'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableOptions, TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { TemplateDrawing } from '~/parts/playlists/template-drawing'
import { getTemplateLabel } from '~/parts/playlists/template-selector'
import { useListQuery } from '~/parts/records/use-list-query'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { RazChannelsSettings } from './settings-page'
import { actOnTemplate, openTemplate } from './template-actions'
import { RazTemplateChannelCount } from './template-channels'
import { chooseTemplateFiles } from './template-files'
import * as styles from './templates-page.css'

/** How the screens of channels can be divided. */
export default function SettingsDeviceTemplates() {
  const table = useRef<TableApi<Row>>(null)
  const onChange = () => void table.current?.reloadData()
  const { bar, list } = useListQuery('channels.settings.devicetemplate', [], [])
  const title = t('CHANNELS.SETTINGS.TEMPLATES', 'Display Templates')
  return (
    <RazChannelsSettings
      action={
        <PageAction icon={Upload} onClick={() => chooseTemplateFiles({ onChange })}>
          {t('TEMPLATES.ACTIONS.UPLOAD', 'Upload templates')}
        </PageAction>
      }
    >
      <ListBar {...bar} aria-label={title} searchPlaceholder={t('TEMPLATES.LABELS.SEARCH', 'Name of a template')} />
      <ItemTable
        {...initTable()}
        {...list}
        ref={table}
        aria-label={title}
        retrieveItemsAsync={getTemplates}
        onItemClick={openTemplate}
        onActionMenuItemClick={(template, action) => actOnTemplate(action, template, onChange)}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('TEMPLATES.LABELS.NONE', 'No templates here yet')}
            text={t('TEMPLATES.LABELS.NONE_HINT', 'A template divides a screen into zones. Upload one as a file.')}
          />
        }
      />
    </RazChannelsSettings>
  )
}

type Row = DeviceTemplate & TableRecord

const getTemplates = (criteria: ListCriteria) =>
  playlistService
    .getTemplates(
      criteriaHelper.withFilters(criteria, {
        includeDisabledTemplates: true,
        includeTotalChannels: true,
        includeDefaultTemplate: true,
      }),
    )
    .map(({ items, size }) => ({ items: items.map(toRow), size }))

const toRow = (template: DeviceTemplate): Row => ({
  ...template,
  rowClass: template.isDisabled ? styles.rowDisabled : undefined,
  _ActionMenu: deviceTemplateHelper.getDeviceTemplateContextMenu(template),
})

const initTable = (): Pick<ItemTableOptions<Row>, 'columns' | 'showHeader' | 'sortable' | 'paging'> => ({
  columns: columns(),
  showHeader: true,
  sortable: true,
  paging: { type: 'paged', itemsPerPage: 20 },
})

const columns = (): TableColumn<Row>[] => [
  {
    name: 'thumbnail',
    template: ({ item }) => <TemplateDrawing template={item} isThumbnail />,
  },
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    sortable: true,
    template: ({ item }) => getTemplateLabel(item),
  },
  {
    name: 'appliedto',
    label: t('TEMPLATES.LABELS.APPLIED_TO', 'Applied to'),
    cellClass: 'hide-column-sm',
    template: ({ item }) => <RazTemplateChannelCount deviceTemplate={item} />,
  },
]
