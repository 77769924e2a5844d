import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { LibraryItem } from '~/data/library/library'
import { IconButton } from '~/kit/buttons/icon-button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { LibrarySelection } from '~/parts/library/list/library-selection'
import { readableName } from '~/platform/texts/names'
import { ItemThumbnail } from '../item-thumbnail'
import * as styles from './chosen-items.css'
import { FoldedLine } from './folded-line'

interface Props {
  selection: LibrarySelection
  maxSelection?: number
  /** Spread out. On a phone there is no room for that until people ask. */
  startsOpen?: boolean
}

/** What people have chosen so far, wherever it lies. */
export const ChosenItems = observer(function ChosenItems({ selection, maxSelection, startsOpen = false }: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const items = selection.getItems()
  return (
    <FoldedLine
      startsOpen={startsOpen && isDesk}
      isHidden={items.length === 0}
      summary={<span aria-live="polite">{describeSelection(items, maxSelection)}</span>}
    >
      <ul className={styles.items} aria-label={t('LIBRARY.LABELS.CHOSEN', 'Chosen')}>
        {items.map((item) => (
          <li key={item.id} className={styles.item}>
            <ItemThumbnail item={item} />
            <bdi className={styles.name}>{readableName(item.name)}</bdi>
            <IconButton
              category="iconNeutral"
              size="small"
              icon={X}
              iconA11yMessage={t('LIBRARY.ACTIONS.UNSELECT', 'Don’t take {{name}}', { name: item.name })}
              onClick={() => selection.tick([item], false)}
            />
          </li>
        ))}
      </ul>
    </FoldedLine>
  )
})

/** "2 content items and 1 folder selected (select up to 1 more item)" */
function describeSelection(items: readonly LibraryItem[], maxSelection = 0): string {
  if (items.length === 0) return ''
  const folderCount = items.filter(({ _dtoType }) => _dtoType === 'libraryFolder').length
  const contentCount = items.length - folderCount
  const parts = [
    ...(contentCount > 0 ? [itemCount(contentCount, 'content item')] : []),
    ...(folderCount > 0 ? [itemCount(folderCount, 'folder')] : []),
  ]
  const text = t('LIBRARY.LABELS.SELECTED', '{{items}} selected', { items: arrayToLabel(parts) })
  if (maxSelection <= 0) return text
  const room = maxSelection - items.length
  return room > 0
    ? `${text} ${t('LIBRARY.LABELS.MORE_SELECTION', '(select up to {{items}})', { items: itemCount(room, 'more item') })}`
    : `${text} ${t('LIBRARY.LABELS.MAX_SELECTION', '(max selection)')}`
}
