import { ListTree, Mail, MessagesSquare, Palette, Settings2, ShieldCheck, ThumbsUp, Users } from 'lucide-react'
import type { Topic } from '~/data/feeds/topic'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { AppsTab, EmailTab } from '../publishing-tabs'
import type { SpaceTab, SpaceTabProps } from '../space-editor'

export interface TopicTabProps extends SpaceTabProps {
  /** As it was read last. */
  topic: Topic
}

const Social = lazyPart(() => import('~/parts/feeds/settings/topic-social-form'))
const Permissions = lazyPart(() => import('~/parts/feeds/settings/topic-permission-form'))

const panels = {
  general: lazyPart(() => import('./topic-general')),
  members: lazyPart(() => import('./topic-members')),
  design: lazyPart(() => import('./topic-design')),
  sitemap: lazyPart(() => import('./topic-sitemap')),
  social: ({ topic }: TopicTabProps) => <Social topic={topic} />,
  permissions: ({ topic }: TopicTabProps) => <Permissions id={topic.id} />,
  email: ({ topic }: TopicTabProps) => <EmailTab space={topic} spaceType="Topic" />,
  enterpriseMessaging: ({ topic }: TopicTabProps) => <AppsTab space={topic} spaceType="Topic" />,
}

/** What can be settled in a topic. Each tab reads and saves for itself: see `useTopicDraft`. */
export function listTopicTabs({
  canMail,
  permission,
}: {
  canMail: boolean
  permission?: string
}): SpaceTab<{ topic: Topic }>[] {
  const publishes = featureService.isFeatureSupported(PlatformEnums.Features.ChannelEmailNotification)
  // Only those who run it give rights, and tell others of it.
  const runs = permissionHelper.canDelete(permission)
  return [
    {
      value: 'general',
      label: t('EMPLOYEEAPP.COMMUNITY.LABELS.GENERAL', 'General'),
      icon: Settings2,
      Panel: panels.general,
    },
    { value: 'members', label: t('COMMON.LABELS.MEMBERS', 'Members'), icon: Users, Panel: panels.members },
    { value: 'design', label: t('EMPLOYEEAPP.COMMUNITY.LABELS.DESIGN', 'Design'), icon: Palette, Panel: panels.design },
    {
      value: 'sitemap',
      label: t('EMPLOYEEAPP.TOPIC_PAGE.LABELS.SITEMAP', 'Sitemap'),
      icon: ListTree,
      Panel: panels.sitemap,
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
