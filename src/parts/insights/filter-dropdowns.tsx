import { Select } from '~/kit/fields/select'
import { t } from '~/platform/texts/texts'

interface Props {
  /** "true", "false", or nothing for all. */
  value: string | undefined
  onChange(value: string): void
}

export const FollowerFilterDropdown = (properties: Props) => (
  <YesNoFilter
    {...properties}
    label={t('EMPLOYEEAPP.ANALYTICS.FILTERS.READERS', 'Readers')}
    all={t('COMMON.LABELS.ALL_USERS', 'All people')}
    yes={t('COMMON.LABELS.FOLLOWERS', 'Followers')}
    no={t('COMMON.LABELS.NON_FOLLOWERS', 'Not followers')}
  />
)

export const FeaturedFilterDropdown = (properties: Props) => (
  <YesNoFilter
    {...properties}
    label={t('EMPLOYEEAPP.ANALYTICS.FILTERS.POSTS', 'Posts')}
    all={t('EMPLOYEEAPP.ANALYTICS.FILTERS.ALL_POSTS', 'All posts')}
    yes={t('EMPLOYEEAPP.ANALYTICS.FILTERS.FEATURED_POSTS', 'Featured posts')}
    no={t('EMPLOYEEAPP.ANALYTICS.FILTERS.NON_FEATURED_POSTS', 'Posts that aren’t featured')}
  />
)

interface YesNoProps extends Props {
  label: string
  all: string
  yes: string
  no: string
}

const YesNoFilter = ({ label, all, yes, no, value = 'all', onChange }: YesNoProps) => (
  <Select
    label={label}
    options={[
      { value: 'all', label: all },
      { value: 'true', label: yes },
      { value: 'false', label: no },
    ]}
    value={value}
    onChange={(chosen) => onChange(chosen === 'all' ? '' : chosen)}
  />
)
