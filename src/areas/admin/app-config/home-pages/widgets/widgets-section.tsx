import { ArrowLeftRight, Ellipsis, Pencil, Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { WidgetType } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { getWidgetNameByType, getWidgetSign } from '~/data/theme/widget-labels'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Thumbnail } from '~/kit/media/thumbnail'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { Menu } from '~/kit/overlays/menu'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { wideStack } from '~/kit/styles/arranging.css'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { readTextIn } from '~/platform/texts/written-texts'
import { findMainColumn } from '../store/edited-homepage'
import type { HomepageStore } from '../store/homepage-store'
import { listWidgetGroups, readOfferedTypes, standsOnce } from './widget-kinds'
import { addWidget, moveToColumn, removeWidget, reorderWidgets, widgetsIn } from './widget-order'
import * as styles from './widgets.css'

/** What stands on the page, column by column. */
export const HomepageEditorWidgets = observer(function HomepageEditorWidgets({ store }: { store: HomepageStore }) {
  const { layout } = store.page
  const { columns } = layout
  const { column = findMainColumn(columns) } = store.place
  const shown = column < columns.length ? column : 0
  const nameOf = (index: number) =>
    (columns[index] && readTextIn(columns[index], 'name', store.language)) ||
    columns[index]?.name ||
    homepageHelper.getDefaultColName(columns.length, index + 1)
  const { result: isOffered } = useLoaded(readOfferedTypes)

  const groups = listWidgetGroups().map(({ name, types }): MenuGroup => ({
    header: name,
    showHeader: true,
    items: types
      .filter((type) => isOffered?.(type))
      .map((type) => ({
        value: type,
        label: getWidgetNameByType(type),
        icon: getWidgetSign(type),
        isDisabled: standsOnce(type) && layout.widgets.some((widget) => widget.type === type),
      })),
  }))
  const add = t('APPCONFIG.WIDGETS.ADD', 'Add a widget')
  return (
    <div className={wideStack}>
      {columns.length > 1 && (
        <Tabs index={shown} onChange={store.showColumn}>
          <TabList aria-label={t('APPCONFIG.HOMEPAGE.COLUMN_COUNT', 'Columns')}>
            {columns.map((_, index) => (
              <Tab key={index}>{nameOf(index)}</Tab>
            ))}
          </TabList>
        </Tabs>
      )}
      <WidgetList store={store} column={shown} nameOf={nameOf} />
      <div>
        <Menu
          title={add}
          items={groups}
          onAction={(type) => store.select(addWidget(store.page.layout, type as WidgetType, shown))}
        >
          <Button category="secondary" size="small" icon={Plus} disabled={!isOffered}>
            {add}
          </Button>
        </Menu>
      </div>
    </div>
  )
})

interface ListProps {
  store: HomepageStore
  column: number
  nameOf(column: number): string
}

const WidgetList = observer(function WidgetList({ store, column, nameOf }: ListProps) {
  const { layout } = store.page
  const widgets = widgetsIn(layout, column)
  const moves = useRowMoves<HTMLUListElement>(widgets.length, (from, to) =>
    reorderWidgets(store.page.layout, column, from, to),
  )
  if (widgets.length === 0) {
    return (
      <EmptyState
        title={t('APPCONFIG.WIDGETS.NONE', 'Nothing stands here yet')}
        text={t('APPCONFIG.WIDGETS.NONE_HINT', 'Add news, a greeting, or what people need every day.')}
      />
    )
  }
  const others = layout.columns.flatMap((_, index) => (index === column ? [] : [index]))
  const menu: MenuGroup[] = [
    {
      items: [
        { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: Pencil },
        ...others.map((index) => ({
          value: String(index),
          label: t('APPCONFIG.HOMEPAGE.ORPHANS.MOVE', 'Move to “{{name}}”', { name: escapeHtml(nameOf(index)) }),
          icon: ArrowLeftRight,
        })),
      ],
    },
    {
      insertDivider: true,
      items: [{ value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: Trash2, isNegative: true }],
    },
  ]
  const act = (id: string, action: string) => {
    if (action === 'edit') store.select(id)
    else if (action === 'delete') removeWidget(store.page.layout, id)
    else moveToColumn(store.page.layout, id, Number(action))
  }
  return (
    <ul ref={moves.list}>
      {widgets.map((widget, index) => {
        const kind = getWidgetNameByType(widget.type)
        const name = readTextIn(widget, 'name', store.language) || widget.name || kind
        const { className, ...row } = moves.rowProps(index)
        return (
          <li key={widget.id} {...row} className={`${className} ${styles.row}`}>
            <RowHandle name={name} {...moves.handleProps(index)} />
            <ListItem
              autoFocus={widget.id === store.place.widgetId}
              className={styles.widget}
              title={name}
              subtitle={name !== kind && kind}
              onClick={() => store.select(widget.id)}
            >
              <Thumbnail size={44} iconPath={getWidgetSign(widget.type)} />
            </ListItem>
            <Menu title={name} align="end" items={menu} onAction={(action) => act(widget.id, action)}>
              <IconButton
                category="iconNeutral"
                size="small"
                icon={Ellipsis}
                iconA11yMessage={t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name })}
              />
            </Menu>
          </li>
        )
      })}
    </ul>
  )
})
