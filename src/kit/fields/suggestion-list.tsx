import { Check, CornerDownRight, RotateCw } from 'lucide-react'
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { useInViewport } from '~/kit/layout/use-in-viewport'
import { useTranslations } from '~/kit/translations'
import * as entryStyles from './list-entry.css'
import * as styles from './suggestion-list.css'
import { type SuggestionRow, isHeading, textOfRow } from './suggestions'
import { type Entry, entryId, type useSuggestionList } from './use-suggestion-list'

export type SuggestionListProps<Row extends SuggestionRow> = ReturnType<typeof useSuggestionList<Row>>['listProps']

/** Rows, what can be done besides choosing one, and how the search stands. */
export function SuggestionList<Row extends SuggestionRow>({
  listId,
  entries,
  active,
  mark,
  pick,
  isChosen,
  found,
  typed,
  renderItem = (row, typed) => <PlainRow row={row} typed={typed} />,
  emptyText,
}: SuggestionListProps<Row>) {
  const { translate } = useTranslations()
  const activeId = active && entryId(listId, active.key)
  useEffect(() => {
    if (activeId) document.getElementById(activeId)?.scrollIntoView({ block: 'nearest' })
  }, [activeId])

  const isEmpty = found.rows?.length === 0 && !found.isLoading && !found.hasFailed
  const content = (entry: Entry<Row>): ReactNode => {
    if (entry.kind === 'row') return renderItem(entry.row, typed)
    if (entry.kind === 'retry') {
      const isRest = Boolean(found.rows?.length)
      return (
        <WithIcon icon={RotateCw}>
          {isRest ? translate('The rest didn’t load. Try again') : translate('Try again')}
        </WithIcon>
      )
    }
    if (entry.kind === 'text')
      return <WithIcon icon={CornerDownRight}>{translate('Use “{{text}}”', { text: typed })}</WithIcon>
    return <WithIcon icon={entry.item.icon}>{entry.item.label}</WithIcon>
  }
  const draw = (entry: Entry<Row>, index: number) => {
    if (entry.kind === 'row' && isHeading(entry.row)) {
      return (
        <div key={`heading ${index}`} role="presentation" className={entryStyles.heading}>
          {textOfRow(entry.row)}
        </div>
      )
    }
    const isTicked = entry.kind === 'row' && isChosen(entry.row)
    return (
      <div
        key={entry.key}
        id={entryId(listId, entry.key)}
        role="option"
        aria-selected={isTicked}
        aria-disabled={entry.isOff || undefined}
        data-active={entry === active || undefined}
        className={`${entryStyles.entry} ${entry.kind === 'row' ? '' : styles.action}`}
        onPointerMove={() => entry !== active && !entry.isOff && mark(entry)}
        onClick={() => pick(entry)}
      >
        {content(entry)}
        {isTicked && <Icon path={Check} className={entryStyles.tick} />}
      </div>
    )
  }
  const isBelow = (entry: Entry<Row>) => entry.kind === 'text' || entry.kind === 'footer'
  const below = entries.filter(isBelow)

  return (
    <section aria-label={translate('Suggestions')} className={styles.suggestions}>
      <div role="status">
        {found.hasFailed && !found.rows?.length && (
          <p className={styles.message}>{translate('The list didn’t load')}</p>
        )}
        {isEmpty && (
          <p className={styles.message}>
            {(typeof emptyText === 'function' ? emptyText(typed) : emptyText) ?? translate('Nothing found')}
          </p>
        )}
      </div>
      <div
        role="listbox"
        id={listId}
        aria-label={translate('Suggestions')}
        aria-busy={found.isLoading}
        className={styles.list}
        // What is pressed here must not take the focus out of the input.
        onMouseDown={(event) => event.preventDefault()}
      >
        <div role="presentation" className={found.isOutdated ? styles.outdated : undefined}>
          {!found.rows && found.isLoading && <RowSkeletons count={3} />}
          {entries.filter((entry) => !isBelow(entry)).map(draw)}
          {found.hasMore && <MoreRows key={entries.length} onSeen={found.showMore} />}
        </div>
        {below.length > 0 && (
          <div role="presentation" className={styles.below}>
            {below.map(draw)}
          </div>
        )}
      </div>
    </section>
  )
}

/** The text of a row with what was typed marked in it. */
export function MatchedText({ text, typed }: { text: string; typed: string }) {
  const match = typed && new RegExp(typed.replaceAll(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'i').exec(text)
  if (!match) return text
  const end = match.index + match[0].length
  return (
    <>
      {text.slice(0, match.index)}
      <b className={styles.match}>{text.slice(match.index, end)}</b>
      {text.slice(end)}
    </>
  )
}

const PlainRow = ({ row, typed }: { row: SuggestionRow; typed: string }) => (
  <WithIcon icon={row.icon} className={entryStyles.icon}>
    <MatchedText text={textOfRow(row)} typed={typed} />
  </WithIcon>
)

const WithIcon = ({ icon, className, children }: { icon?: IconShape; className?: string; children: ReactNode }) => (
  <>
    {icon && <Icon path={icon} className={className} />}
    <span className={entryStyles.text}>{children}</span>
  </>
)

function MoreRows({ onSeen }: { onSeen: () => void }) {
  const { ref, isInViewport } = useInViewport()
  const tell = useEffectEvent(onSeen)
  // Once for each time it is drawn: below the rows that came, the list draws a new one.
  useEffect(() => {
    if (isInViewport) tell()
  }, [isInViewport])
  return (
    <div ref={ref} role="presentation">
      <RowSkeletons count={1} />
    </div>
  )
}

const RowSkeletons = ({ count }: { count: number }) =>
  Array.from({ length: count }, (_, index) => (
    <div key={index} className={entryStyles.entry} role="presentation">
      <Skeleton width={28} height={28} circle />
      <SkeletonText width="60%" />
    </div>
  ))
