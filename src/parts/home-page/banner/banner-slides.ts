import type { ComponentType } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { postFiltersOf } from '~/data/posts/post-filter'
import type { BannerGraphic } from '~/data/theme/theme'
import { themeService } from '~/data/theme/theme-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { loadCode } from '~/platform/code-loader'
import { isEmpty } from '~/platform/guids'
import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { getContentUrl, imagePreview } from '~/platform/requests/media-addresses'
import { configurationService } from '~/platform/requests/configuration-service'
import { linksHelper } from '~/platform/router/links-helper'
import { isPlatformVersionCompatible } from '~/platform/session/platform-version'
import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { BannerMedia, BannerOptions } from './banner-options'

export type BannerSlide = { id: string } & (
  | { type: 'post'; post: FeedPost }
  | { type: 'picture'; url: string }
  | { type: 'film'; url: string; previewUrl: string | undefined }
  | { type: 'page'; url: string }
  /** One of the caller's own. */
  | { type: 'custom'; Template: ComponentType<{ data: unknown }>; data: unknown }
)

const { High } = RAZEnums.ImageProfile
const { getPosts, getMyPromotedPosts, getMyPromotedPostsCursor } = postClient

/** Everything that a banner shows, in its order. Empty when it has nothing to show, rejects when that can't be read. */
export async function readBannerSlides(options: BannerOptions): Promise<BannerSlide[]> {
  const { contentType, mediaCollection = [], filter, templates = {}, data } = options
  const chosen: Banner = contentType ? { type: contentType, url: options.url } : await readAccountBanner()
  const { type = '', url, channelId, contents = [] } = chosen
  switch (type) {
    case 'Feed':
      return readPostSlides(getPosts, '-publishedAt', channelId ? { ...filter, feedIds: [channelId] } : filter)
    case 'FeaturedPost':
    case 'FeaturedPosts':
      return readPostSlides(
        isPlatformVersionCompatible(cursorSince) ? getMyPromotedPostsCursor : getMyPromotedPosts,
        '-promotedat',
        filter,
      )
    case 'Link':
    case 'Html':
    case 'Default':
    case 'Content':
      if (url) return showPage(completeAddress(url))
      return contents[0]?.contentId ? readContent(contents[0].contentId) : []
    case 'Media':
      return mediaCollection[0] ? readMedia(mediaCollection[0]) : []
    default: {
      const Template = templates[type]
      return Template ? [{ id: type, type: 'custom', Template, data }] : []
    }
  }
}

type Banner = Partial<Omit<BannerGraphic, 'type'>> & { type?: string }

/** What the account has chosen for the top of its app, or what comes with the app. */
async function readAccountBanner(): Promise<Banner> {
  try {
    const { banner } = (await themeService.getAccountTheme()).portal
    const isOpen = banner?.type === 'Default' && !banner.url && !banner.contents.length
    return isOpen
      ? { ...banner, url: address`${configurationService.getInstanceBaseUrl()}/connect-banner/` }
      : (banner ?? {})
  } catch (failure) {
    notificationHelper.showError(
      t('EMPLOYEEAPP.HOME.ERRORS.THEME', 'Error getting your account theme. Please try again.'),
    )
    throw failure
  }
}

/** Servers from this version on hand out featured posts by cursor. */
const cursorSince = '8.3.0-ac.3'

async function readPostSlides(
  read: (criteria: Criteria) => PromiseLike<{ items: FeedPost[] }>,
  sortBy: string,
  filter: BannerOptions['filter'],
): Promise<BannerSlide[]> {
  const filters = filter && postFiltersOf(filter)
  // Some of them may be documents, whose code then has come, too. Who needs it in vain hears of it.
  void Promise.all([loadCode(loadPreview), loadCode(loadTokens)]).catch(() => {})
  const { items } = await read({ start: 0, limit: filter?.maxResults || 6, sortBy, filters })
  const slides = await Promise.all(items.map(showPost))
  return slides.flat()
}

/** A post that only stands for a content of the library shows that content. */
async function showPost(post: FeedPost): Promise<BannerSlide[]> {
  if (post.postType !== FeedEnums.PostType.Content) return [{ id: post.id, type: 'post', post }]
  // One that can't be read is no reason to miss the others.
  const slides = post.content?.id ? await showContent(post.content).catch(() => []) : []
  return slides.map((slide) => ({ ...slide, id: post.id }))
}

/** Whatever isn't said to be something else may be a film. Only the library knows, which isn't open to everybody. */
async function readMedia(media: BannerMedia): Promise<BannerSlide[]> {
  const { contentId: id = '', contentType, thumbnailUrl, workspaceUrl, contentUrl } = media
  // Just uploaded, in the editor's preview.
  if (workspaceUrl) return [{ id: workspaceUrl, type: 'film', url: workspaceUrl, previewUrl: workspaceUrl }]
  if (isEmpty(id)) return contentUrl ? [{ id: contentUrl, type: 'picture', url: contentUrl }] : []
  if (contentType) return showContent({ id, type: contentType, contentUrl, thumbnailUrl })
  return [{ id, type: 'film', url: getContentUrl(id), previewUrl: imagePreview(id, High) }]
}

async function readContent(id: string): Promise<BannerSlide[]> {
  // Most banners show posts and pictures, and do without the library.
  const { libraryService } = await import('~/data/library/library-service')
  const content = await libraryService.getContent(id)
  return content ? showContent(content) : []
}

interface ShownContent {
  id: string
  type?: string
  contentUrl?: string
  thumbnailUrl?: string
}

async function showContent(content: ShownContent): Promise<BannerSlide[]> {
  const { id, thumbnailUrl } = content
  const { type, url } = await findPreview(content)
  if (type === 'image') return [{ id, type: 'picture', url }]
  if (type === 'video') return [{ id, type: 'film', url, previewUrl: thumbnailUrl ?? imagePreview(id, High) }]
  return showPage(type === 'card' ? await openCard(id) : url, id)
}

const loadPreview = () => import('~/data/library/content-preview')
const loadTokens = () => import('~/platform/session/content-token-service')

/** Pictures and films need no more than their id. For anything else more code has to come, and few banners show that. */
async function findPreview(content: ShownContent) {
  const { id, type } = content
  if (type?.toLowerCase() === 'image') return { type: 'image', url: imagePreview(id, High) ?? '' }
  if (type?.toLowerCase() === 'video') return { type: 'video', url: getContentUrl(id) }
  const { getContentPreview } = await loadCode(loadPreview)
  return getContentPreview(content)
}

/** With what the card needs to know who looks at it. Without that it still shows something. */
async function openCard(id: string): Promise<string> {
  const url = `${getContentUrl(id)}/index.html`
  try {
    const { contentTokenService } = await loadCode(loadTokens)
    const info = await contentTokenService.generateTokenInfo({ id, type: 'card', url, context: 'preview' }, true)
    return info.url
  } catch {
    return url
  }
}

/** The app doesn't show itself in a frame. */
const showPage = (url: string, id = url): BannerSlide[] =>
  isAllowedAddress(url, 'frame') && !linksHelper.isEmployeeAppUrl(url) ? [{ id, type: 'page', url }] : []
