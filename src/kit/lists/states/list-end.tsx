import { ChevronLeft, ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useTranslations } from '~/kit/translations'
import type { ListRecord, Paging } from '../store/list-record'
import type { ListStore } from '../store/list-store'
import * as styles from './list-end.css'
import { FailureNotice } from './list-states'

interface Props<Item extends ListRecord> {
  store: ListStore<Item>
  pagingType: Paging['type']
  listName: string | undefined
  /** Stands there while more rows are on their way. */
  skeleton?: ReactNode
}

/** The way to the rows that aren't here. */
export const ListEnd = observer<typeof End>(End)

function End<Item extends ListRecord>({ store, pagingType, listName, skeleton }: Props<Item>) {
  const { translate } = useTranslations()
  const { phase, failure, next, reading, page, pageCount } = store.list
  if (phase !== 'rows') return null
  if (pagingType === 'paged')
    return <Pager {...{ listName, page, pageCount }} onTurn={(page) => void store.turnTo(page)} />
  if (failure?.during === 'more') return <FailureNotice failure={failure} />
  if (!next) return null
  if (pagingType !== 'ondemand')
    return (
      skeleton && (
        <div aria-hidden className={styles.more}>
          {skeleton}
        </div>
      )
    )
  return (
    <div className={styles.end}>
      <Button category="blind" loading={reading === 'more'} onClick={store.readOn}>
        {translate('Show more')}
      </Button>
    </div>
  )
}

interface PagerProps {
  listName: string | undefined
  page: number
  pageCount: number
  onTurn: (page: number) => void
}

/** For a list that somebody else reads page by page. */
export function Pager({ listName, page, pageCount, onTurn }: PagerProps) {
  const { translate } = useTranslations()
  if (pageCount <= 1) return null
  return (
    <nav
      className={styles.end}
      aria-label={listName ? translate('Pages of “{{list}}”', { list: listName }) : translate('Pages')}
    >
      <IconButton
        category="raised"
        size="small"
        icon={ChevronLeft}
        iconA11yMessage={translate('Previous page')}
        disabled={page <= 1}
        onClick={() => onTurn(page - 1)}
      />
      <span className={styles.pageOfPages} role="status">
        {translate('Page {{page}} of {{pageCount}}', { page, pageCount })}
      </span>
      {pagesAround(page, pageCount).map((number, index, numbers) => (
        <span key={number} className={styles.pageNumber}>
          {number - (numbers[index - 1] ?? number) > 1 && <span className={styles.gap}>…</span>}
          <button
            type="button"
            className={styles.pageButton}
            aria-label={translate('Page {{page}}', { page: number })}
            aria-current={number === page ? 'page' : undefined}
            onClick={() => onTurn(number)}
          >
            {number}
          </button>
        </span>
      ))}
      <IconButton
        category="raised"
        size="small"
        icon={ChevronRight}
        iconA11yMessage={translate('Next page')}
        disabled={page >= pageCount}
        onClick={() => onTurn(page + 1)}
      />
    </nav>
  )
}

/** The first, the last, and those next to the one on show. */
const pagesAround = (page: number, pageCount: number): number[] =>
  [...new Set([1, page - 1, page, page + 1, pageCount])].filter((number) => number >= 1 && number <= pageCount)
