import { ChartColumn, Layers, Newspaper, Settings, Users } from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** Which spaces the directory shows. */
export type SpaceView = 'all' | 'communities' | 'topics'

/** The `type` in an address, in any case. Every other word stands for all. */
export function findSpaceView(type: string | undefined): SpaceView {
  const word = type?.toLowerCase()
  return word === 'communities' || word === 'topics' ? word : 'all'
}

interface Entry {
  id: string
  icon: IconShape
  title: string
  href: string | null
}

/** The side menu: what people look after, and what isn’t there yet has no entry. */
export function listSpaceSections(location: string | undefined): Entry[] {
  const { isAccountOwner, isChannelManagerAdmin, isCommunityModerator, isTopicEditor } = permissionHelper
  const hasInsights = featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppAnalyticsSpacesInsights)
  const list = (id: SpaceView, icon: IconShape, title: string): Entry => ({
    id,
    icon,
    title,
    href: routerService.getHref('spaces.directory', { location, type: id === 'all' ? undefined : id }),
  })
  const entries: [isOffered: boolean, entry: () => Entry][] = [
    [true, () => list('all', Layers, t('SPACES.VIEWS.ALL', 'All Spaces'))],
    [
      isChannelManagerAdmin() || isCommunityModerator(),
      () => list('communities', Users, t('SPACES.VIEWS.COMMUNITIES', 'Communities')),
    ],
    [isChannelManagerAdmin() || isTopicEditor(), () => list('topics', Newspaper, t('SPACES.VIEWS.TOPICS', 'Topics'))],
    [
      hasInsights,
      () => ({
        id: 'insights',
        icon: ChartColumn,
        title: t('SPACES.VIEWS.INSIGHTS', 'Insights'),
        href: routerService.getHref('spaces.insights', { location, charttype: '' }),
      }),
    ],
    [
      isAccountOwner(),
      () => ({
        id: 'settings',
        icon: Settings,
        title: t('COMMON.LABELS.SETTINGS', 'Settings'),
        href: routerService.getHref('spaces.settings', { location }),
      }),
    ],
  ]
  return entries.flatMap(([isOffered, entry]) => (isOffered ? [entry()] : [])).filter(({ href }) => href !== null)
}
