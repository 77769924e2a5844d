import { ArrowLeftRight, Ellipsis, Eye, EyeOff, Pencil, Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CommunityWidget } from '~/data/feeds/community'
import { getWidgetNameByType, getWidgetSign } from '~/data/theme/widget-labels'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { PageSection } from '~/kit/layout/page-parts'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Thumbnail } from '~/kit/media/thumbnail'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { Menu } from '~/kit/overlays/menu'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'
import type { CommunityTabProps } from '../community/community-tabs'
import { makeCommunityWidget, useCommunityWidgetsEditor } from './use-community-widgets-editor'
import { WidgetEditorSidebar } from './widget-editor-sidebar'
import * as styles from './widgets.css'

type WidgetsEditor = ReturnType<typeof useCommunityWidgetsEditor>

/** What stands above the posts of a community, and beside them. */
const CommunityWidgetsTab = observer(function CommunityWidgetsTab({ community }: CommunityTabProps) {
  const editor = useCommunityWidgetsEditor(community)
  const columns = listColumns()
  // Most widgets stand beside the posts.
  const [shown, setShown] = useState(columns.length - 1)
  const [opened, setOpened] = useState<{ widget: CommunityWidget; isNew: boolean }>()
  const add = (type: string) =>
    setOpened({ widget: makeCommunityWidget(type, columns[shown]?.columnIndex ?? 2), isNew: true })
  const addLabel = t('EMPLOYEEAPP.COMMUNITY.WIDGETS.ADD', 'Add a widget')
  return (
    <PageSection title={t('EMPLOYEEAPP.COMMUNITY.LABELS.WIDGETS', 'Widgets')}>
      <div className={form}>
        <Tabs index={shown} onChange={setShown}>
          <div className={styles.top}>
            <TabList aria-label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.PLACES', 'Where they appear')}>
              {columns.map(({ columnIndex, label }) => (
                <Tab key={columnIndex}>{label}</Tab>
              ))}
            </TabList>
            <Menu title={addLabel} align="end" items={listNewWidgets()} onAction={add}>
              <Button category="secondary" size="small" icon={Plus}>
                {t('COMMON.ACTIONS.ADD', 'Add')}
              </Button>
            </Menu>
          </div>
          <TabPanels>
            {columns.map(({ columnIndex }) => (
              <TabPanel key={columnIndex}>
                <WidgetColumn
                  editor={editor}
                  columnIndex={columnIndex}
                  onEdit={(widget) => setOpened({ widget, isNew: false })}
                />
              </TabPanel>
            ))}
          </TabPanels>
        </Tabs>
      </div>
      {opened && (
        <WidgetEditorSidebar
          {...opened}
          onApply={(widget) => {
            editor.apply(widget)
            setOpened(undefined)
          }}
          onCancel={() => setOpened(undefined)}
        />
      )}
      <DraftSaveBar draft={editor.draft} />
    </PageSection>
  )
})
export default CommunityWidgetsTab

const listColumns = () => [
  { columnIndex: 1, label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.FEED', 'Feed') },
  { columnIndex: 2, label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SIDEBAR', 'Sidebar') },
]

const hasInsights = () => featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppAnalyticsSpacesInsights)

const listNewWidgets = () =>
  ['Shortcuts', 'Banner', 'WebFrame', ...(hasInsights() ? ['Stats'] : [])].map((type) => ({
    value: type,
    label: getWidgetNameByType(type),
    icon: getWidgetSign(type),
  }))

interface ColumnProps {
  editor: WidgetsEditor
  columnIndex: number
  onEdit(widget: CommunityWidget): void
}

const WidgetColumn = observer(function WidgetColumn({ editor, columnIndex, onEdit }: ColumnProps) {
  const widgets = editor.inColumn(columnIndex)
  const moves = useRowMoves<HTMLUListElement>(widgets.length, (from, to) => editor.reorder(columnIndex, from, to))
  if (widgets.length === 0) {
    return (
      <EmptyState
        title={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.NONE', 'Nothing here yet')}
        text={t(
          'EMPLOYEEAPP.COMMUNITY.WIDGETS.NONE_TEXT',
          'Add links that members need often, a picture or a web page.',
        )}
      />
    )
  }
  const act = (widget: CommunityWidget, action: string) => {
    if (action === 'edit') onEdit(widget)
    else if (action === 'move') editor.moveTo(columnIndex === 1 ? 2 : 1, widget)
    else if (action === 'delete') editor.remove(widget)
    else editor.setDisabled(widget, action === 'hide')
  }
  return (
    <ul ref={moves.list}>
      {widgets.map((widget, index) => {
        const { type, isDisabled } = widget
        const kind = getWidgetNameByType(type)
        const name = widget.name || kind
        const { className, ...row } = moves.rowProps(index)
        const more = t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name })
        return (
          <li key={widget.id} {...row} className={`${className} ${styles.row}`}>
            <RowHandle name={name} {...moves.handleProps(index)} />
            <ListItem
              className={isDisabled ? styles.disabled : styles.widget}
              title={name}
              subtitle={isDisabled ? t('EMPLOYEEAPP.COMMUNITY.WIDGETS.HIDDEN', 'Hidden') : name !== kind && kind}
              onClick={() => onEdit(widget)}
            >
              <Thumbnail size={44} iconPath={getWidgetSign(type)} />
            </ListItem>
            <Menu title={name} align="end" items={menuOf(widget)} onAction={(action) => act(widget, action)}>
              <IconButton category="iconNeutral" size="small" icon={Ellipsis} iconA11yMessage={more} />
            </Menu>
          </li>
        )
      })}
    </ul>
  )
})

function menuOf({ type, columnIndex, isDisabled }: CommunityWidget): MenuGroup[] {
  const isOutOfUse = type === 'Stats' && !hasInsights()
  return [
    {
      items: [
        { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: Pencil },
        isDisabled
          ? {
              value: 'show',
              label: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.SHOW', 'Show'),
              icon: Eye,
              isDisabled: isOutOfUse,
            }
          : { value: 'hide', label: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.HIDE', 'Hide'), icon: EyeOff },
        {
          value: 'move',
          label:
            columnIndex === 1
              ? t('EMPLOYEEAPP.COMMUNITY.WIDGETS.TO_SIDEBAR', 'Move to the sidebar')
              : t('EMPLOYEEAPP.COMMUNITY.WIDGETS.TO_FEED', 'Move to the feed'),
          icon: ArrowLeftRight,
        },
      ],
    },
    {
      insertDivider: true,
      items: [{ value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: Trash2, isNegative: true }],
    },
  ]
}
