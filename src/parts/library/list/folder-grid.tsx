import { type RefObject, useState } from 'react'
import type { Folder } from '~/data/library/library'
import { Skeleton } from '~/kit/feedback/skeleton'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { menusOfCards, tickByClick } from './card-behaviour'
import * as styles from './content-list.css'
import { FolderCard } from './folder-card'
import { getFolderMenu } from './item-menus'
import { type ListPlace, nodeOf } from './list-place'
import { readFolders } from './shown-node'

interface Props {
  place: ListPlace
  sortBy: string | undefined
  onCountChange: (count: number) => void
  grid: RefObject<GridApi<Folder> | null>
}

/** The folders of a place. They take no room where there are none. */
export function ClmFolderGrid({ grid, place, sortBy, onCountChange }: Props) {
  const { node, nodeLookup, searchQueries, selection, isPicker, goTo } = place
  // The tree may know already that there are none.
  const [count, setCount] = useState(nodeLookup.get(node.id)?.folders.length)
  const open = (folder: Folder) => goTo(nodeOf(folder, nodeLookup))
  return (
    <div className={count === 0 ? styles.hidden : selection.hasFolders ? styles.tickedFolders : styles.folders}>
      <ItemGrid
        ref={grid}
        aria-label={t('LIBRARY.LABELS.FOLDERS', 'Folders')}
        itemTemplate={FolderCard}
        itemSkeleton={
          <div className={styles.folderSkeleton}>
            <Skeleton height="100%" borderRadius={20} />
          </div>
        }
        itemWidth={158}
        fold={{
          rowCount: 2,
          buttonText: (number) => t('LIBRARY.LABELS.ALL_FOLDERS', 'All {{number}} folders', { number }),
        }}
        paging={{ itemsPerPage: 30 }}
        retrieveItemsAsync={(criteria) => readFolders({ node, searchQueries }, criteria)}
        query={{ sortBy }}
        selection={selection}
        checkBox={selection.hasFolders ? 'onhover' : 'none'}
        onCountChange={(number) => {
          setCount(number)
          onCountChange(number)
        }}
        onDataFailure={() => notificationHelper.showError(t('LIBRARY.ERRORS.FOLDERS', 'Error retrieving folders'))}
        // A picker leads through folders, whatever is ticked.
        onItemClick={(folder, event) => {
          if (isPicker || !tickByClick(folder, event, grid.current, place)) open(folder)
        }}
        {...menusOfCards<Folder>(place, (folder) => getFolderMenu(folder, node))}
      />
    </div>
  )
}
