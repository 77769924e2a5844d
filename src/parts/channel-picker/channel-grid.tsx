import { X } from 'lucide-react'
import { useRef, useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { SearchableGrid, type SearchableGridApi } from '~/kit/lists/grid/searchable-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { useChannelChoice } from '~/parts/channels/channel-choice'
import type { ChannelItem } from '~/parts/channels/channel-item'
import { ChannelThumbnail } from '~/parts/channels/channel-thumbnail'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import * as styles from './channel-grid.css'

interface Props {
  /** Chosen before: they stand there ticked, and stay so. */
  existingItems: readonly { id: string | number }[]
  /** Only these, as numbers or words. */
  channelTypes?: readonly string[]
  onChange(channels: ChannelItem[]): void
  /** What can be said of a chosen channel, below its name. */
  renderDetails?(channel: ChannelItem): React.ReactNode
}

/** All channels that people may change, to choose several of. Those chosen stand below, whatever people search for next. */
export function ChannelGrid({ existingItems, channelTypes, onChange, renderDetails }: Props) {
  const grid = useRef<SearchableGridApi<ChannelItem>>(null)
  const [chosen, setChosen] = useState<ChannelItem[]>([])
  const choice = useChannelChoice({
    channelTypes,
    chosenId: null,
    onChoose: (item) => grid.current?.toggle(item),
  })
  const isThere = ({ id }: ChannelItem) => existingItems.some((item) => String(item.id) === id)

  const retrieveItemsAsync = async (criteria: ListCriteria) => {
    const page = await choice.grid.retrieveItemsAsync(criteria)
    const items = page.items.map((item) => (isThere(item) ? { ...item, isSelected: true, isSelectable: false } : item))
    return { ...page, items }
  }
  const change = (items: ChannelItem[]) => {
    setChosen(items)
    onChange(items)
  }
  return (
    <>
      <SearchableGrid
        ref={grid}
        options={{
          typeLabel: 'channel',
          searchPlaceholder: choice.searchPlaceholder,
          filters: choice.filters,
          sortItems: choice.orders,
          gridOptions: { ...choice.grid, chosenId: undefined, checkBox: 'always', retrieveItemsAsync },
        }}
        onItemSelection={change}
      />
      {chosen.length > 0 && (
        <ul className={styles.chosen} aria-label={t('CHANNELS.LABELS.CHOSEN', 'Chosen channels')}>
          {chosen.length > 1 && (
            <li className={styles.all}>
              {itemCount(chosen.length, 'channel')}
              <TextButton onClick={() => grid.current?.resetSelection()}>
                {t('CHANNELS.ACTIONS.UNSELECT_ALL', 'Unselect all')}
              </TextButton>
            </li>
          )}
          {chosen.map((item) => (
            <li key={item.id} className={styles.item}>
              <ChannelThumbnail channel={item.sourceItem} />
              <div className={styles.words}>
                <bdi className={styles.name}>{readableName(item.name)}</bdi>
                {renderDetails?.(item)}
              </div>
              <IconButton
                category="iconNeutral"
                size="small"
                icon={X}
                iconA11yMessage={t('CHANNELS.ACTIONS.UNSELECT', 'Don’t take {{name}}', { name: item.name })}
                onClick={() => grid.current?.toggle(item)}
              />
            </li>
          ))}
        </ul>
      )}
    </>
  )
}
