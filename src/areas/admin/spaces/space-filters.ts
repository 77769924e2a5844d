/*
 * Holds the filters and orders that the lists of spaces offer. The names of the filters are also
 * parameters of the directory's route, so a change here has to be made there as well. Labels are
 * made with each call, not once when the module loads.
 */
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import { t } from '~/platform/texts/texts'

/** Ids of people, separated by commas. */
export const ownerFilter = 'createdByUserIds'

export const getSpaceFilters = (): ListFilter<'privacytype' | 'hasLibrary' | typeof ownerFilter>[] => [
  spacesPrivacyFilter(),
  spacesFileFilter(),
  // The bar leaves it to its `SpacesOwnerFilter`.
  { name: ownerFilter, items: [] },
]

const any = () => ({ value: 'any', label: t('COMMON.LABELS.ANY', 'Any') })

const spacesPrivacyFilter = () => ({
  name: 'privacytype' as const,
  label: t('SPACES.FILTERS.PRIVACY', 'Privacy'),
  items: [
    any(),
    { value: 'Public', label: t('SPACES.PRIVACY.PUBLIC', 'Public'), icon: 'icon-unlock' },
    { value: 'Private', label: t('SPACES.PRIVACY.PRIVATE', 'Private'), icon: 'icon-lock' },
  ],
})

/**
 * The values are texts, not booleans, as they travel in the url.
 */
const spacesFileFilter = () => ({
  name: 'hasLibrary' as const,
  label: t('SPACES.FILTERS.FILES', 'Files'),
  items: [
    any(),
    { value: 'false', label: t('SPACES.FILES.STANDARD', 'Standard'), icon: 'icon-content-page' },
    { value: 'true', label: t('SPACES.LABELS.LIBRARY', 'Document Library'), icon: 'icon-folder-open' },
  ],
})

/**
 * A minus in front turns the order around, so "-updatedAt" puts the latest change first.
 */
export const getSpaceOrders = () => [
  { value: '-updatedAt', label: t('SPACES.ORDERS.LATEST', 'Changed last') },
  { value: 'name', label: t('SPACES.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('SPACES.ORDERS.NAME_REVERSED', 'Name, Z to A') },
]
