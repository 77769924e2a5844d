import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'

/** In place of the rooms and desks that a search didn't find. */
export const NoSuchPlaces = ({
  onClear,
}: {
  /** Missing where nothing narrows the search. */ onClear?: () => void
}) => (
  <EmptyState
    imageSrc="images/smcta/no-search-results.svg"
    title={t('EMPLOYEEAPP.PLACES.LABELS.NO_PLACES', 'No such place here')}
    text={t('EMPLOYEEAPP.PLACES.LABELS.NO_PLACES_HINT', 'Try another building, or fewer filters.')}
    buttonText={t('COMMON.ACTIONS.CLEAR_ALL', 'Clear all')}
    onButtonClick={onClear}
  />
)
