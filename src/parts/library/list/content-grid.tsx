import type { ReactNode, RefObject } from 'react'
import type { Content } from '~/data/library/content'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { aspectOf } from '../content-kinds'
import { t } from '~/platform/texts/texts'
import { menusOfCards, tickByClick } from './card-behaviour'
import { ContentCard } from './content-card'
import * as styles from './content-list.css'
import { getContentMenu } from './item-menus'
import type { ListPlace } from './list-place'
import { openContent } from './open-content'
import { readContents } from './shown-node'

interface Props {
  grid: RefObject<GridApi<Content> | null>
  place: ListPlace
  filters: ListQuery | undefined
  emptyState: ReactNode
  onClearSearch: (() => void) | undefined
  onCountChange: (count: number) => void
}

/** The contents of a place, in rows of pictures. */
export function ClmContentGrid({ grid, place, filters, ...props }: Props) {
  const { node, searchQueries, selection, isPicker } = place
  const retrieve = (criteria: ListCriteria) =>
    readContents({ node, searchQueries }, criteria).map((page) =>
      isPicker ? { ...page, items: page.items.map((content) => markUnfit(content, selection.isFitting)) } : page,
    )
  return (
    <div className={styles.contents}>
      <ItemGrid
        {...props}
        ref={grid}
        aria-label={t('LIBRARY.LABELS.CONTENTS', 'Contents')}
        direction="rows"
        aspectOf={aspectOf}
        itemTemplate={ContentCard}
        paging={{ itemsPerPage: 60 }}
        retrieveItemsAsync={retrieve}
        query={filters}
        selection={selection}
        checkBox="onhover"
        onItemClick={(content, event) => {
          if (tickByClick(content, event, grid.current, place)) return
          if (place.onOpen) place.onOpen(content)
          else openContent(content, () => grid.current?.getItems() ?? [])
        }}
        {...menusOfCards<Content>(place, (content) => getContentMenu(content, node))}
      />
    </div>
  )
}

/** People see in a picker what they can't choose, but paler. */
const markUnfit = (content: Content, isFitting: (content: Content) => boolean) =>
  isFitting(content) ? content : { ...content, customClass: 'item-disabled' }
