import { memo, type ReactNode, type Ref, useCallback, useEffect, useRef, useState } from 'react'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { kindOfHit } from '~/data/search/hit-words'
import { keyOfHit, nameOfHit } from '~/data/search/shown-hits'
import { useGrowingRows } from '~/kit/lists/rows/use-growing-rows'
import { HitRow, SearchRowSkeleton } from '~/parts/search/hits/result-rows'
import { labelOfType } from '~/parts/search/hits/type-labels'
import * as styles from './search-result-list.css'
import { ForgetButton } from './search-suggestions'

export interface HitHandlers {
  /** A hit is about to be opened. */
  onNavigate(hit: SearchHit): void
  /** The search has to make room for it. */
  onClose(): void
  /** The pointer or the keyboard is on it. */
  onPoint(hit: SearchHit): void
}

interface Props extends HitHandlers {
  hits: readonly SearchHit[]
  isLoading?: boolean
  isFetchingNextPage?: boolean
  hasNextPage?: boolean
  onLoadMore?(): void
  /** For a list of what people have opened. */
  onForget?(hit: SearchHit): void
  'aria-label'?: string
}

/** So many rows before the end, the next ones are asked for. */
const rowsAhead = 10

/** What was found, however much it is: only the rows in sight are drawn. */
export function SearchResultList({ hits, isLoading, isFetchingNextPage, hasNextPage = false, ...properties }: Props) {
  const { onLoadMore, onForget, 'aria-label': label, ...handlers } = properties
  const container = useRef<HTMLUListElement>(null)
  const [focused, setFocused] = useState(-1)
  const { rows, margin } = useGrowingRows(
    {
      container,
      count: hits.length,
      usualSize: 64,
      keptIndex: focused,
      getItemKey: useCallback((index: number) => (hits[index] ? keyOfHit(hits[index]) : index), [hits]),
    },
    hasNextPage,
  )
  useEffect(() => {
    const isNearEnd = (rows.range?.endIndex ?? -1) >= hits.length - rowsAhead
    if (isNearEnd && hasNextPage && !isLoading && !isFetchingNextPage) onLoadMore?.()
  })
  return (
    <>
      <ul
        ref={container}
        aria-label={label}
        aria-busy={isLoading}
        className={styles.rows}
        style={{ height: rows.getTotalSize() }}
      >
        {rows.getVirtualItems().map(({ key, index, start }) => {
          const hit = hits[index]
          return (
            hit && (
              <SearchResultListItem
                key={key}
                ref={rows.measureElement}
                index={index}
                top={start - margin}
                onPoint={() => handlers.onPoint(hit)}
                onFocus={() => setFocused(index)}
              >
                <UnchangedRow item={hit} onNavigate={handlers.onNavigate} onClose={handlers.onClose} />
                {onForget && (
                  <ForgetButton name={nameOfHit(hit) || labelOfType(kindOfHit(hit))} onClick={() => onForget(hit)} />
                )}
              </SearchResultListItem>
            )
          )
        })}
      </ul>
      {isLoading && hits.length === 0 && [1, 2, 3].map((row) => <SearchRowSkeleton key={row} />)}
      {(isLoading || isFetchingNextPage) && <SearchRowSkeleton />}
    </>
  )
}

/** While people scroll, rows only move. */
const UnchangedRow = memo(HitRow)

interface ItemProps {
  index: number
  top: number
  onPoint(): void
  onFocus(): void
  ref: Ref<HTMLLIElement>
  children: ReactNode
}

const SearchResultListItem = ({ index, top, onPoint, onFocus, ref, children }: ItemProps) => (
  <li
    ref={ref}
    data-index={index}
    data-entry
    className={styles.row}
    style={{ top }}
    onPointerMove={onPoint}
    onFocus={() => {
      onFocus()
      onPoint()
    }}
  >
    {children}
  </li>
)
