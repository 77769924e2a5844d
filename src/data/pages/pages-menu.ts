import { hasCommunities } from '~/data/extensions/built-in-extensions'
import type { Topic } from '~/data/feeds/topic'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { Page } from './page'

export type PageMenuAction = 'edit' | 'merge' | 'publish' | 'unpublish' | 'remove' | 'delete'
export type TopicMenuAction = 'edit' | 'delete'

interface MenuEntry<Action extends string> {
  value: Action
  label: string
  icon: string
  isNegative?: boolean
}

interface PageMenuOptions {
  /** The list is that of a topic: there people take pages out of it, and delete them elsewhere. */
  topicId?: string
  canMerge?: boolean
}

const { Published, NotPublished } = PagesEnums.PublishStatus

/** What somebody may do with a page. A planned or an expired one is published in its editor, where its window is. */
export function getPageContextMenu(
  { permission, title, publishStatus, variations }: Page,
  { topicId, canMerge = false }: PageMenuOptions = {},
): MenuEntry<PageMenuAction>[] {
  const mayWrite = permissionHelper.canWrite(permission)
  const mayPublish = mayWrite && Boolean(title)
  const entries: [isOffered: boolean, entry: MenuEntry<PageMenuAction>][] = [
    [mayWrite, { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon-edit' }],
    [
      // The merged page has one text for each language.
      mayWrite && canMerge && variations !== undefined && variations.items.length <= 1,
      { value: 'merge', label: t('PAGES.ACTIONS.MERGE', 'Merge pages'), icon: 'icon-content-merge' },
    ],
    [
      mayPublish && publishStatus === NotPublished,
      { value: 'publish', label: t('COMMON.ACTIONS.PUBLISH', 'Publish'), icon: 'icon-publish' },
    ],
    [
      mayPublish && publishStatus === Published,
      { value: 'unpublish', label: t('COMMON.ACTIONS.UNPUBLISH', 'Unpublish'), icon: 'icon-eye-disabled' },
    ],
    [
      topicId !== undefined && mayFilePages(topicId),
      { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: 'icon-circle-minus' },
    ],
    [
      topicId === undefined && permissionHelper.canDelete(permission),
      { value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: 'icon-trash', isNegative: true },
    ],
  ]
  return entries.flatMap(([isOffered, entry]) => (isOffered ? [entry] : []))
}

/** What they may do with all of these at once. */
export function getBatchPageMenu(pages: readonly Page[], topicId?: string): MenuEntry<PageMenuAction>[] {
  const canMerge = pages.length > 1 && hasManyLanguages()
  const [first = [], ...others] = pages.map((page) => getPageContextMenu(page, { topicId, canMerge }))
  return first.filter(
    ({ value }) => value !== 'edit' && others.every((menu) => menu.some((entry) => entry.value === value)),
  )
}

export const getTopicContextMenu = ({ permission }: Pick<Topic, 'permission'>): MenuEntry<TopicMenuAction>[] => [
  ...(permissionHelper.canWrite(permission)
    ? [{ value: 'edit' as const, label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon-edit' }]
    : []),
  ...(permissionHelper.canDelete(permission)
    ? [
        {
          value: 'delete' as const,
          label: t('COMMON.ACTIONS.DELETE', 'Delete'),
          icon: 'icon-trash',
          isNegative: true,
        },
      ]
    : []),
]

/** Whether somebody may put pages into a topic, and take them out. */
export const mayFilePages = (topicId: string): boolean =>
  permissionHelper.isTopicEditor(topicId) || permissionHelper.isChannelManagerAdmin()

export const hasManyLanguages = (): boolean => featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage)

/** An entry of the menu beside the lists. */
export interface PagesPlace {
  /** Which pages or topics, or the topic whose pages they are. */
  id: string
  section: 'topics' | 'pages' | 'currentTopic'
  name: string
  icon?: string
  sref: 'pages.directory.topics' | 'pages.directory.pages'
}

/** Besides places, lines between them, and the heading of the topics that follow. */
export type SideMenuItem = PagesPlace | { id: 'hr' } | { id: 'header'; name: string }

const line = { id: 'hr' } as const

export function getPagesSideMenu(): SideMenuItem[] {
  const topics = (id: string, name: string, icon: string): PagesPlace => ({
    id,
    section: 'topics',
    name,
    icon,
    sref: 'pages.directory.topics',
  })
  const pages = (id: string, name: string, icon: string): PagesPlace => ({
    id,
    section: 'pages',
    name,
    icon,
    sref: 'pages.directory.pages',
  })
  const hasTopics = !hasCommunities()
  return [
    ...(hasTopics
      ? [
          topics('all', t('PAGES.VIEWS.ALL_TOPICS', 'All Topics'), 'icon-pound'),
          topics('published', t('PAGES.VIEWS.PUBLISHED_TOPICS', 'Published Topics'), 'icon-published'),
          topics('unpublished', t('PAGES.VIEWS.UNPUBLISHED_TOPICS', 'Unpublished Topics'), 'icon-not-published'),
          line,
        ]
      : []),
    pages('all', t('PAGES.VIEWS.ALL_PAGES', 'All Pages'), 'icon-menu-article-line'),
    pages('published', t('PAGES.VIEWS.PUBLISHED_PAGES', 'Published Pages'), 'icon-published'),
    pages('unpublished', t('PAGES.VIEWS.UNPUBLISHED_PAGES', 'Unpublished Pages'), 'icon-not-published'),
    pages('scheduled', t('PAGES.VIEWS.SCHEDULED_PAGES', 'Scheduled Pages'), 'icon-calendar'),
    pages('expired', t('PAGES.VIEWS.EXPIRED_PAGES', 'Expired Pages'), 'icon-history'),
    line,
    ...(hasTopics ? [{ id: 'header' as const, name: t('PAGES.VIEWS.RECENT_TOPICS', 'FILTER BY RECENT TOPICS') }] : []),
  ]
}
