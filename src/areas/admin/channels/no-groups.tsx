import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'

export const NoGroups = () => (
  <EmptyState
    title={t('CHANNELS.GROUPS.LABELS.NONE', 'No groups here yet')}
    text={t('CHANNELS.GROUPS.LABELS.NONE_YET', 'A group bundles channels, so that they are published in one go.')}
  />
)
