import { FeedEnums } from '~/platform/enums/feed-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'
import type { FeedPost } from '../post'
import { canEdit, isArticle } from '../post-actions'
import { getPostShareLink } from '../post-links'
import { canFeaturePost } from '../post-rights'

export type ManagingAction =
  | 'edit'
  | 'preview'
  | 'copyLink'
  | 'feature'
  | 'unfeature'
  | 'publish'
  | 'unpublish'
  | 'merge'
  | 'delete'

/** One thing that can be done with posts, as every menu takes it. */
export interface ManagingMenuEntry {
  value: ManagingAction
  label: string
  icon: string
  hint?: string
  isDisabled?: boolean
  isNegative?: boolean
}

const { Page, Poll } = FeedEnums.PostType

/** What the person may do with a post, in the menu of its row. */
export const getPostContextMenu = (post: FeedPost): ManagingMenuEntry[] =>
  describeActions(post).filter(({ value }) => value !== 'merge' && fits[value](post))

/** What they may do with all of these at once. */
export const getBatchPostMenu = (posts: readonly FeedPost[]): ManagingMenuEntry[] =>
  posts.length === 0
    ? []
    : describeActions().filter(({ value }) => {
        if (onlyForOne.has(value) || (value === 'merge' && (posts.length < 2 || !hasLanguages()))) return false
        return posts.every(fits[value])
      })

const onlyForOne: ReadonlySet<ManagingAction> = new Set(['edit', 'preview', 'copyLink'])

const fits: Readonly<Record<ManagingAction, (post: FeedPost) => boolean>> = {
  edit: (post) => post.postType !== Poll && canEdit(post),
  preview: isOut,
  copyLink: (post) => isOut(post) && getPostShareLink(post) !== null,
  feature: (post) => !post.isPromoted && canFeaturePost(post),
  unfeature: (post) => post.isPromoted === true && canFeaturePost(post),
  publish: (post) => isArticle(post) && mayWrite(post) && !isOut(post),
  unpublish: (post) => isArticle(post) && mayWrite(post) && isOut(post),
  // The merged page has one text for each language.
  merge: (post) => post.postType === Page && mayWrite(post) && languagesOf(post).size <= 1,
  delete: ({ permission }) => permission?.includes('d') === true,
}

function isOut({ status }: FeedPost): boolean {
  return status === PostEnums.Status.Published
}

const mayWrite = ({ permission }: FeedPost) => permission?.includes('w') === true

const languagesOf = ({ baseLanguage, variations }: FeedPost) =>
  new Set([...(baseLanguage ? [baseLanguage] : []), ...variations.map(({ languageKey }) => languageKey)])

const hasLanguages = () => featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage)

const describeActions = (post?: FeedPost): ManagingMenuEntry[] => [
  { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon-content-edit', ...lockedBy(post) },
  { value: 'preview', label: t('COMMON.ACTIONS.PREVIEW', 'Preview'), icon: 'icon-content-preview' },
  { value: 'copyLink', label: t('COMMON.ACTIONS.COPY_LINK', 'Copy link'), icon: 'icon-content-link' },
  { value: 'feature', label: t('POSTS.ACTIONS.FEATURE', 'Feature'), icon: 'icon-content-featured' },
  { value: 'unfeature', label: t('POSTS.ACTIONS.UNFEATURE', 'Unfeature'), icon: 'icon-unfeature' },
  { value: 'publish', label: t('COMMON.ACTIONS.PUBLISH', 'Publish'), icon: 'icon-content-publish' },
  { value: 'unpublish', label: t('COMMON.ACTIONS.UNPUBLISH', 'Unpublish'), icon: 'icon-content-unpublish' },
  { value: 'merge', label: t('PAGES.ACTIONS.MERGE', 'Merge pages'), icon: 'icon-content-merge' },
  { value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: 'icon-content-delete', isNegative: true },
]

/** What is kept in step with an outside source may have to be changed there. */
function lockedBy({ postOrigin }: Partial<FeedPost> = {}): Pick<ManagingMenuEntry, 'hint' | 'isDisabled'> {
  if (postOrigin?.editingRule !== PostOriginEnums.EditingRule.Readonly) return {}
  const hint = t(
    'COMMON.LABELS.EDIT_SYNCED_READONLY_POST_TOOLTIP',
    'It comes from {{connectorName}}. Change it there.',
    { connectorName: postOrigin.name },
  )
  return { hint, isDisabled: true }
}
