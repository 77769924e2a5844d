import { ListFilter } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { CountBadge } from '~/kit/media/badges'
import { t } from '~/platform/texts/texts'

/** Opens the filters of a list, and says how many are set. */
export const FiltersButton = ({ filterCount, onClick }: { filterCount: number; onClick: () => void }) => (
  <Button category="blind" size="small" icon={ListFilter} onClick={onClick}>
    {t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
    {filterCount > 0 && <CountBadge status="neutral">{filterCount}</CountBadge>}
  </Button>
)
