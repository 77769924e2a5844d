import { ArrowDownUp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { Menu } from '~/kit/overlays/menu'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import type { ListTools } from './item-columns'

/** The order in which everything plays. It is the channel's, and not only how somebody looks at the list. */
export const SortMenu = observer(function SortMenu({ store, changes }: ListTools) {
  const { sorting, maySort } = store.state
  const orders = getOrders()
  // Servers may know more orders.
  const label = orders.find(({ value }) => value === sorting)?.label ?? sorting
  if (!maySort) return null
  return (
    <Menu
      title={t('PLAYLISTS.SORTING.TITLE', 'Order')}
      align="end"
      items={orders.map((order) => ({ ...order, isSelected: order.value === sorting }))}
      onAction={(value) => {
        const chosen = orders.find((order) => order.value === value)
        if (chosen) void changes.chooseSorting(chosen.value)
      }}
    >
      <BarButton icon={ArrowDownUp} hasMenu>
        {label}
      </BarButton>
    </Menu>
  )
})

const { Custom, Name, Newest, Oldest } = RAZEnums.Sorting

const getOrders = () => [
  { value: Name, label: t('PLAYLISTS.SORTING.NAME', 'Name') },
  {
    value: Custom,
    label: t('PLAYLISTS.SORTING.CUSTOM', 'Custom'),
    hint: t('PLAYLISTS.SORTING.CUSTOM_HINT', 'Drag them into any order.'),
  },
  { value: Newest, label: t('PLAYLISTS.SORTING.NEWEST', 'Newest') },
  { value: Oldest, label: t('PLAYLISTS.SORTING.OLDEST', 'Oldest') },
]
