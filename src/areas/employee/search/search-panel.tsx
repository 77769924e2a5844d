import { t } from '~/platform/texts/texts'
import { moveByArrows } from './arrow-keys'
import { SearchFilterBar } from './search-filter-bar'
import { SearchFindings } from './search-findings'
import * as styles from './search-panel.css'
import { useTabs } from './use-tabs'

/** What the field finds, below it. It stays while something opened from it lies above. */
export const SearchPanel = ({ onClose }: { onClose(): void }) => (
  <section
    aria-label={t('EMPLOYEEAPP.SEARCH.LABELS.SEARCH_RESULTS', 'Search results')}
    className={styles.panel}
    onKeyDownCapture={moveByArrows}
  >
    <SearchFilterBar tabs={useTabs()} />
    <div className={styles.body}>
      <SearchFindings isPanel onClose={onClose} />
    </div>
  </section>
)
