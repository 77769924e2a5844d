import { CalendarPlus, History, type LucideIcon, PenLine, Search, UserPlus, X } from 'lucide-react'
import { quickActionHelper } from '~/data/quick-actions'
import type { QuickActionKey } from '~/data/search/quick-actions'
import type { QuickActionItem } from '~/data/search/universal-search-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { Chip } from '~/kit/fields/chip'
import * as entryStyles from '~/kit/fields/list-entry.css'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import * as styles from './search-findings.css'

interface Props {
  /** What people have looked for before. */
  recentQueries?: readonly string[]
  /** Words that the server knows, of those that begin so. */
  suggestions?: readonly string[]
  quickActions?: readonly QuickActionItem[]
  /** One of the words was chosen. */
  onClickQuery(query: string): void
  /** Of what people have looked for before. */
  onForgetQuery?(query: string): void
  onClose(): void
}

/** What people may mean besides the hits: words to look for, and things to do. */
export function SearchSuggestions({
  recentQueries = [],
  suggestions = [],
  quickActions = [],
  onClickQuery,
  onForgetQuery,
  onClose,
}: Props) {
  return (
    <>
      {suggestions.length > 0 && (
        <div
          data-entry
          role="group"
          aria-label={t('EMPLOYEEAPP.SEARCH.LABELS.SUGGESTIONS', 'Suggestions')}
          className={scrollSideways}
        >
          {suggestions.map((suggestion) => (
            <Chip
              key={suggestion}
              className={styles.suggestion}
              iconProps={{ path: Search }}
              onClick={() => onClickQuery(suggestion)}
            >
              {suggestion}
            </Chip>
          ))}
        </div>
      )}
      {quickActions.map(({ id, name }) => (
        <EntryButton
          key={id}
          icon={iconsOfActions[id]}
          onClick={() => {
            onClose()
            void quickActionHelper[id]()
          }}
        >
          {name}
        </EntryButton>
      ))}
      {recentQueries.map((query) => (
        <EntryButton
          key={query}
          icon={History}
          end={onForgetQuery && <ForgetButton name={query} onClick={() => onForgetQuery(query)} />}
          onClick={() => onClickQuery(query)}
        >
          <bdi>{query}</bdi>
        </EntryButton>
      ))}
    </>
  )
}

const iconsOfActions: Record<QuickActionKey, LucideIcon> = {
  createPost: PenLine,
  createReservation: CalendarPlus,
  inviteVisitor: UserPlus,
  createEventPost: CalendarPlus,
}

interface EntryProps {
  icon: IconShape
  onClick(): void
  /** A further button in its row. */
  end?: React.ReactNode
  children: React.ReactNode
}

/** Something to do, in a row among the hits. */
export const EntryButton = ({ icon, onClick, end, children }: EntryProps) => (
  <div data-entry className={styles.entryRow}>
    <button type="button" className={`${entryStyles.entry} ${styles.entryButton}`} onClick={onClick}>
      <Icon path={icon} className={entryStyles.icon} />
      <span className={entryStyles.words}>{children}</span>
    </button>
    {end}
  </div>
)

/** Takes a single one out of what people have looked for or opened. */
export const ForgetButton = ({ name, onClick }: { name: string; onClick(): void }) => (
  <IconButton
    category="iconNeutral"
    size="small"
    icon={X}
    iconA11yMessage={t('COMMON.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name })}
    onClick={onClick}
  />
)
