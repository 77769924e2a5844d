import {
  Flag,
  FolderOpen,
  LayoutDashboard,
  Mail,
  MessagesSquare,
  Palette,
  PenLine,
  Settings2,
  ShieldCheck,
  ThumbsUp,
  Users,
} from 'lucide-react'
import type { Community } from '~/data/feeds/community'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { AppsTab, EmailTab } from '../publishing-tabs'
import type { SpaceTab, SpaceTabProps } from '../space-editor'

export interface CommunityTabProps extends SpaceTabProps {
  /** As it was read last. */
  community: Community
}

const panels = {
  general: lazyPart(() => import('./community-general')),
  members: lazyPart(() => import('./community-members')),
  design: lazyPart(() => import('./community-design')),
  content: lazyPart(() => import('./community-content')),
  documentLibrary: lazyPart(() => import('../library/document-library-tab')),
  widgets: lazyPart(() => import('../widgets/community-widgets-tab')),
  social: lazyPart(() => import('./community-social')),
  permissions: lazyPart(() => import('./community-permissions')),
  reporting: lazyPart(() => import('./community-reporting')),
  email: ({ community }: CommunityTabProps) => <EmailTab space={community} spaceType="Community" />,
  enterpriseMessaging: ({ community }: CommunityTabProps) => <AppsTab space={community} spaceType="Community" />,
}

/** What can be settled in a community. Each tab reads and saves for itself: see `useCommunityDraft`. */
export function listCommunityTabs({
  canMail,
  permission,
}: {
  canMail: boolean
  permission?: string
}): SpaceTab<{ community: Community }>[] {
  // Moderators may change much, but neither who runs it nor who else hears of it.
  const runs = permissionHelper.canDelete(permission)
  const publishes = featureService.isFeatureSupported(PlatformEnums.Features.ChannelEmailNotification)
  return [
    {
      value: 'general',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.GENERAL', 'General'),
      icon: Settings2,
      Panel: panels.general,
    },
    {
      value: 'members',
      label: t('COMMON.LABELS.MEMBERS', 'Members'),
      icon: Users,
      Panel: panels.members,
    },
    { value: 'design', label: t('EMPLOYEEAPP.COMMUNITY.LABELS.DESIGN', 'Design'), icon: Palette, Panel: panels.design },
    {
      value: 'content',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.CONTENT', 'Content'),
      icon: PenLine,
      Panel: panels.content,
    },
    {
      value: 'documentLibrary',
      label: t('LIBRARY.LABELS.DOCUMENT_LIBRARY', 'Document library'),
      icon: FolderOpen,
      isHidden: !featureService.isFeatureSupported(PlatformEnums.Features.DocumentLibrary),
      Panel: panels.documentLibrary,
    },
    {
      value: 'widgets',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.WIDGETS', 'Widgets'),
      icon: LayoutDashboard,
      Panel: panels.widgets,
    },
    {
      value: 'social',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.SOCIAL', 'Social'),
      icon: ThumbsUp,
      Panel: panels.social,
    },
    {
      value: 'permissions',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.PERMISSIONS', 'Permissions'),
      icon: ShieldCheck,
      isHidden: !runs,
      Panel: panels.permissions,
    },
    {
      value: 'reporting',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.REPORTING', 'Reported posts'),
      icon: Flag,
      isHidden: true,
      Panel: panels.reporting,
    },
    {
      value: 'email',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.EMAIL', 'Email'),
      icon: Mail,
      isHidden: !publishes || !canMail || !runs,
      Panel: panels.email,
    },
    {
      value: 'enterpriseMessaging',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.APPS', 'Apps'),
      icon: MessagesSquare,
      isHidden: !publishes || !runs,
      Panel: panels.enterpriseMessaging,
    },
  ]
}
