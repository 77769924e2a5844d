import { Settings2 } from 'lucide-react'
import type { Community } from '~/data/feeds/community'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { t } from '~/platform/texts/texts'
import type { SpaceTab, SpaceTabProps } from '../space-editor'

export interface CommunityTabProps extends SpaceTabProps {
  /** As it was read last. */
  community: Community
}

const panels = {
  general: lazyPart(() => import('./community-general')),
}

/** What can be settled in a community. Each tab reads and saves for itself: see `useCommunityDraft`. */
export const listCommunityTabs = (): SpaceTab<{ community: Community }>[] => [
  {
    value: 'general',
    label: t('EMPLOYEEAPP.COMMUNITY.LABELS.GENERAL', 'General'),
    icon: Settings2,
    Panel: panels.general,
  },
]
