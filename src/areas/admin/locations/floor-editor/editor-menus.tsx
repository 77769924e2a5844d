import { observer } from 'mobx-react-lite'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { t } from '~/platform/texts/texts'
import type { EditorView } from './editor-view'
import type { FloorMenu } from './store/drawing-tools'
import type { FloorStore } from './store/floor-store'

interface Props {
  store: FloorStore
  view: EditorView
}

/** What of the floor people edit: its places first. */
export const EditorMenus = observer(function EditorMenus({ store, view }: Props) {
  const menus = listMenus(store)
  return (
    <Tabs
      index={menus.findIndex(({ value }) => value === store.activeMenu)}
      onChange={(index) => {
        const menu = menus[index]?.value
        if (menu) void view.openMenu(menu)
      }}
    >
      <TabList aria-label={t('MAPS.EDITOR.MENUS', 'What to edit')}>
        {menus.map(({ value, label }) => (
          <Tab key={value}>{label}</Tab>
        ))}
      </TabList>
    </Tabs>
  )
})

const listMenus = ({ isPathfindingEnabled }: FloorStore): { value: FloorMenu; label: string }[] => [
  { value: 'resources', label: t('MAPS.EDITOR.PLACES', 'Places') },
  { value: 'zone', label: t('MAPS.EDITOR.ZONES', 'Zones') },
  ...(isPathfindingEnabled ? [{ value: 'path' as const, label: t('MAPS.EDITOR.WAYS', 'Ways') }] : []),
  { value: 'floorPlan', label: t('MAPS.EDITOR.DRAWING', 'Drawing') },
  { value: 'info', label: t('MAPS.EDITOR.ABOUT', 'About') },
]
