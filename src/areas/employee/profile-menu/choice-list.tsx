import { Check } from 'lucide-react'
import type { ComponentType } from 'react'
import { Icon } from '~/kit/icons/icon'
import { SearchableGrid } from '~/kit/lists/grid/searchable-grid'
import { ListItem } from '~/kit/lists/items/list-item'
import type { RetrieveItems } from '~/kit/lists/store/list-record'
import { t } from '~/platform/texts/texts'
import * as styles from './choice-list.css'

interface Named {
  id: string
  name: string
}

interface Props<Item extends Named> {
  'aria-label': string
  retrieveItemsAsync: RetrieveItems<Item>
  chosenId: string | undefined
  onChoose(item: Item): void
  /** Stands before the name. */
  Picture: ComponentType<Named>
}

/** One of many records that a server keeps. */
export const ChoiceList = <Item extends Named>({ chosenId, onChoose, Picture, ...list }: Props<Item>) => (
  <SearchableGrid
    options={{
      gridOptions: { ...list, itemWidth: 'full', itemTemplate: createRow(Picture, chosenId), onItemClick: onChoose },
    }}
  />
)

const createRow =
  (Picture: ComponentType<Named>, chosenId: string | undefined) =>
  ({ item: { id, name } }: { item: Named }) => (
    <ListItem title={name} className={styles.row}>
      <Picture id={id} name={name} />
      {id === chosenId && (
        <Icon path={Check} className={styles.tick} aria-label={t('PROFILE.SETTINGS.CHOSEN', 'Chosen')} />
      )}
    </ListItem>
  )
